// The way from tasks and goals to their deeds.
import type { ViewName } from '../../src/app/registry'
import type { Measure } from '../measures'

/** deed or state -> the view in which the player gets further with it */
export const DONE_IN = {
  logins: 'TaskWin',
  stage: 'ExplorePage',
  waves: 'ExplorePage',
  income: 'ExploreAwardWin',
  ads: 'ExploreAwardWin',
  torches: 'ExploreTorchWin',
  hatches: 'ExplorePage',
  eggs: 'IncubateWin',
  things: 'BagPage',
  jade: 'ShopWin',
  amass: 'JulingWin',
  heroLevel: 'PartnerPage',
  heroLevels: 'PartnerPage',
  realm: 'RoleRealmPage',
  partners: 'PartnerPage',
  partnerLevel: 'PartnerPage',
  stars: 'PartnerPage',
  starUps: 'PartnerPage',
  lineUp: 'PartnerPage',
  partnerLevels: 'PartnerMainWin',
  breaks: 'PartnerMainWin',
  gearLevel: 'EquipPage',
  gearLevels: 'EquipPage',
  artifactStar: 'EquipPage',
  powers: 'GodtonInfoPage',
  fairies: 'FairyInfoPage',
  matrices: 'MatrixInfoPage',
  preciouses: 'PreciousPage',
  dungeons: 'CopyPage',
  tower: 'TrialTowerPage',
  towerFights: 'TrialTowerPage',
  tree: 'FusangTreePage',
  kunlun: 'KunlunPage',
  mineDepth: 'MiningWin',
  trials: 'NineTrialsWin',
  soulFights: 'BeastSoulCopyPage',
  duels: 'ArenaMainWin',
  matches: 'TierMatchPage',
  guesses: 'TopDuelPage',
  divinityFights: 'DivinityPage',
  worships: 'HeavenSceneWin',
  guildSigns: 'GuildHallWin',
  guildBosses: 'GuildBossPage',
  escorts: 'GuildTransPage',
  vip: 'WelfarePage',
} as const satisfies { readonly [measure in Measure]?: ViewName }

/** The same for goals. No page helps a player to log in on more days: these goals lead to the home page. */
export const GOAL_DONE_IN = { ...DONE_IN, logins: 'ExplorePage' } as const

export const viewOf = (measure: Measure): ViewName | undefined =>
  (DONE_IN as { readonly [measure in Measure]?: ViewName })[measure]
