import { UIConfigData } from '../../app/registry'
import { zq } from '../../app/zq'
import { DelegateComponent } from '../../ui/layers/DelegateComponent'
import { uiidOf } from '../../ui/names'

/** A page that was closed for a fight, with its data. */
export interface PageBelow {
  readonly uiid: number
  readonly data: unknown
}

/** Closes the page on which a fight began, and tells which one it was: the player goes back there afterwards. */
export function leavePageBelow(scene: number): PageBelow | undefined {
  const page = zq.layerMgr.ui.openList.filter((uiid) => uiid !== scene).at(-1)
  if (page === uiidOf('ZiroDuvMeetWin')) {
    zq.gms.dispatchEvent('ZiroDuvViewActiveState', false)
  }
  if (page === undefined || UIConfigData[page]?.underFight) {
    return undefined
  }
  const data = zq.layerMgr.ui.getByUuid(page)?.getComponent(DelegateComponent)?.viewParams?.params
  zq.layerMgr.remove(page, true)
  return { uiid: page, data }
}
