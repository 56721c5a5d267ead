import { UIConfigData, type ViewName } from '../app/registry'
import type { ViewData } from '../app/services'
import { zq } from '../app/zq'
import { uiidOf } from '../ui'

/** Whether this client has the view of a module text: the game tables may know more places than it does. */
export const hasView = (module: number | string): boolean => Number(String(module).split('#')[0]) in UIConfigData

/** Opens another feature's view by its name, or says that it is not open yet; tells whether it opens. */
export function openOther(view: ViewName, data?: ViewData): boolean {
  const uiid = uiidOf(view)
  if (!hasView(uiid)) {
    zq.module.toast('bag.weikaifang', true)
    return false
  }
  return zq.module.open(uiid, data)
}
