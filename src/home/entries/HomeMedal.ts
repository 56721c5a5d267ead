import { Component, register } from '../../engine'
import { BADGE_CHANGED, RdComp } from '../../ui/red/RdComp'

/** The disc of an entrance is golden while something is new there, and quiet otherwise. */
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
