import { Component, register } from '../../engine'
import { BADGE_CHANGED, RdComp } from '../../ui/red/RdComp'

/** The disc under an icon: golden while the icon has a badge, otherwise plain. */
export class HomeMedal extends Component {
  override onLoad(): void {
    this.node.on(BADGE_CHANGED, this.light, this)
    this.light((this.node.getComponent(RdComp)?.times ?? 0) > 0)
  }

  private light(isLit: boolean): void {
    const gold = this.node.find('icon/gold')
    if (gold) {
      gold.active = isLit
    }
  }
}

register('HomeMedal', HomeMedal)
