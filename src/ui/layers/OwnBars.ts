import { zq } from '../../app/zq'
import { Component, register } from '../../engine'

const seen = new Set<OwnBars>()

/** A page that has its own bar at an end hides the game's bar there, as long as the page is seen. */
export class OwnBars extends Component {
  static override readonly saved = ['top', 'bottom']
  top = false
  bottom = false

  override onEnable(): void {
    seen.add(this)
    makeRoom()
  }

  override onDisable(): void {
    seen.delete(this)
    makeRoom()
  }
}

function makeRoom(): void {
  const pages = [...seen]
  zq.layerMgr?.hideTopMenu(pages.some(({ top }) => top))
  zq.layerMgr?.hideBottomMenu(pages.some(({ bottom }) => bottom))
}

register('OwnBars', OwnBars)
