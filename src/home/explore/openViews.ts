import { GameUtils } from '../../app/items/GameUtils'
import { UIID, type ViewName } from '../../app/registry'
import { uiidOf } from '../../ui/names'

/** Whether this client has a feature's view, and the player has come far enough for it. */
export function isOpen(view: ViewName): boolean {
  return view in UIID && GameUtils.checkOpenLimit(uiidOf(view), false)
}
