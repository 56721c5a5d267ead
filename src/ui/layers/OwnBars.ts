import { zq } from '../../app/zq'
import { Component, register } from '../../engine'
import { ofClient } from '../../framework/client'

const seen = ofClient(() => new Set<OwnBars>())

/** A page that has its own bar at an end hides the game's bar there, as long as the page is seen. */
export class OwnBars extends Component {
  static override readonly saved = ['top', 'bottom', 'back']
  top = false
  bottom = false
  /** its way back stands at the left end of the game's upper bar */
  back = false

  override onEnable(): void {
    seen().add(this)
    makeRoom()
  }

  override onDisable(): void {
    seen().delete(this)
    makeRoom()
  }
}

/** Whether the upper bar leaves its left end to the page in front. */
export const isBackInBar = (): boolean => [...seen()].at(-1)?.back ?? false

function makeRoom(): void {
  const pages = [...seen()]
  zq.gms?.dispatchEvent('OwnBarsChange', isBackInBar())
  zq.layerMgr?.hideTopMenu(pages.some(({ top }) => top))
  zq.layerMgr?.hideBottomMenu(pages.some(({ bottom }) => bottom))
}

register('OwnBars', OwnBars)
