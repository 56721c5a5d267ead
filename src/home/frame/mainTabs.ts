import { GameUtils } from '../../app/items/GameUtils'
import { models, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { DivinityVar } from '../../mapwar/divinity/DivinityVar'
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

/** In the order in which the tutorial counts them. */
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

/** The main page whose tab stands for a page; 0 for all others. */
export function tabOf(uiid: number): number {
  const isGuild = GuildPages.some((view) => uiidOf(view) === uiid)
  return isGuild ? uiidOf(MainTabSelection.Guild) : isMainPage(uiid) ? uiid : 0
}

const FREE_PLACE = 70051601
const Tag = { none: 0, contest: 7, energy: 8, income: 9 } as const

/** What can be done in the map war, whose way leads through the dungeons. */
export function divinityTag(): number {
  const { DivinityModel } = models
  if (!GameUtils.checkOpenLimit(uiidOf('DivinityPage'), false) || !DivinityModel.checkSeasonOpen()) {
    return Tag.none
  }
  const { Energy, Last_Awards_Time } = DivinityVar.Keys
  const { wakan_limit, on_hook_limit } = DivinityModel.config
  if ((zq.rd.checkRedTimes(FREE_PLACE) ?? 0) > 0) {
    return Tag.contest
  }
  if ((DivinityModel.get(Energy) ?? 0) >= wakan_limit) {
    return Tag.energy
  }
  const waited = zq.timer.getServerTime() - (DivinityModel.get(Last_Awards_Time) ?? 0)
  return waited >= on_hook_limit ? Tag.income : Tag.none
}
