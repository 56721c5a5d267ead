import type { ViewName } from '../../app/registry'
import { uiidOf } from '../../ui/names'

/** The main pages, by the names of their views. */
export const MainTabSelection = {
  Explore: 'ExplorePage',
  Realm: 'RoleRealmPage',
  Partner: 'PartnerPage',
  Equip: 'EquipPage',
  Copy: 'CopyPage',
  Guild: 'GuildMainPage',
  Farm: 'FarmPage',
} as const

export const DefaultSelection = MainTabSelection.Explore
/** both are the guild's tab */
export const GuildPages = ['GuildMainPage', 'GuildEnterPage'] as const

export interface MainTab {
  readonly button: string
  readonly view: ViewName
  readonly red: number
}

/** In the order that the tutorial uses. */
export const MAIN_TABS: readonly MainTab[] = [
  { button: 'btnExplore', view: MainTabSelection.Explore, red: 7001 },
  { button: 'btnFarm', view: MainTabSelection.Farm, red: 7029 },
  { button: 'btnPartner', view: MainTabSelection.Partner, red: 7002 },
  { button: 'btnEquip', view: MainTabSelection.Equip, red: 7003 },
  { button: 'btnCopy', view: MainTabSelection.Copy, red: 7005 },
  { button: 'btnGuild', view: MainTabSelection.Guild, red: 7006 },
]

export const isMainPage = (uiid: number): boolean =>
  Object.values(MainTabSelection).some((view) => uiidOf(view) === uiid)

/** The main page whose tab is chosen for a page; 0 for pages without a tab. */
export function tabOf(uiid: number): number {
  const isGuild = GuildPages.some((view) => uiidOf(view) === uiid)
  return isGuild ? uiidOf(MainTabSelection.Guild) : isMainPage(uiid) ? uiid : 0
}
