// Ways to the page of privileges. They are there once that page is.
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import { type BaseWinComp, uiidOf } from '../../ui'

const PAGE = 'PrivilegePage'
const addressOf = (tab: number): string => `${uiidOf(PAGE)}#${tab}`

export const offersPrivileges = (tab: number): boolean =>
  hasView(uiidOf(PAGE)) && GameUtils.checkOpenLimit(addressOf(tab), false)

/** The player may have come from there: then it lies below. */
export function openPrivileges(from: BaseWinComp, tab: number): void {
  if (!GameUtils.checkOpenLimit(addressOf(tab))) {
    return
  }
  if (zq.module.has(uiidOf(PAGE))) {
    from.close()
  } else {
    zq.module.openModule(addressOf(tab))
  }
}
