import { GameUtils } from '../../app/items/GameUtils'
import { UIID, type ViewName } from '../../app/registry'
import { uiidOf } from '../../ui/names'

/** Whether this client has the feature's view, and the feature is open for the player. */
export function isOpen(view: ViewName): boolean {
  return view in UIID && GameUtils.checkOpenLimit(uiidOf(view), false)
}
