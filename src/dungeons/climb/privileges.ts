// Links to the page of privileges, for clients that have this page.
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import { uiidOf } from '../../ui'

const PAGE = 'PrivilegePage'
const addressOf = (tab: number): string => `${uiidOf(PAGE)}#${tab}`

export const offersPrivileges = (tab: number): boolean =>
  hasView(uiidOf(PAGE)) && GameUtils.checkOpenLimit(addressOf(tab), false)

export function openPrivileges(tab: number): void {
  if (GameUtils.checkOpenLimit(addressOf(tab))) {
    zq.module.openModule(addressOf(tab))
  }
}
