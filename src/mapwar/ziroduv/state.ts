// Types of the war's data: its stages, and a record for each building, player, guild, march and fight.
import type { Message } from '../../../proto'

export const TdhwMathStage = {
  Unkown: 0,
  BaoMing: 1,
  EndBaoMing: 2,
  BattleBef: 3,
  SafeBattle: 4,
  HunBattle: 5,
  EndMath: 6,
} as const
export type TdhwMathStage = (typeof TdhwMathStage)[keyof typeof TdhwMathStage]

export const TdhwTeamState = {
  Unkown: 0,
  Buzhen: 1,
  Revive: 2,
  XingJun: 3,
  Battle: 4,
  Defend: 5,
  View: 6,
} as const
export type TdhwTeamState = (typeof TdhwTeamState)[keyof typeof TdhwTeamState]

export const TdhwTeamStateName: { readonly [state: number]: string } = {
  [TdhwTeamState.Unkown]: '未参战',
  [TdhwTeamState.Buzhen]: '等待布阵',
  [TdhwTeamState.Revive]: '等待复活',
  [TdhwTeamState.XingJun]: '行军中',
  [TdhwTeamState.Battle]: '战斗中',
  [TdhwTeamState.Defend]: '驻扎中',
  [TdhwTeamState.View]: '已出局',
}

/** A building's lists; the server's messages call them `queue_type`. */
export const TdhwBuildTeamType = { Unkown: 0, Attack: 1, Defend: 2, Battle: 3 } as const
export type TdhwBuildTeamType = (typeof TdhwBuildTeamType)[keyof typeof TdhwBuildTeamType]

/** `Jsha`: a player has fallen, `OwnConntBattle`: a fight that concerns the player */
export const TdhwTipsType = { Jsha: 1, OwnConntBattle: 2, BeiZhe: 3, OwnZhen: 4 } as const
export type TdhwTipsType = (typeof TdhwTipsType)[keyof typeof TdhwTipsType]

/** First element of `ZiroDuvInfoUpate`. */
export const TdhwInfoUpdataType = { Stage: 1, Own: 2, Build: 3, TeamToDoChange: 4, TeamToDoRemove: 5 } as const
export type TdhwInfoUpdataType = (typeof TdhwInfoUpdataType)[keyof typeof TdhwInfoUpdataType]

/** First element of `ZiroDuvSecondUpdate`. */
export const TdhwSecondUpdateType = { Stage: 1, TeamXingJun: 2, TeamBattle: 3, Revive: 4 } as const

/** First element of `ZiroDuvSettlementEvent`. */
export const TdhwEvent = {
  Enter: 1,
  SearSel: 2,
  GuildRank: 3,
  RoleRank: 4,
  OwnGuildRank: 5,
  Result: 6,
  Team: 7,
} as const

export type GuildRankRow = Message<'Tdhw_Rank_Guild'>
export type RoleRankRow = Message<'Tdhw_Rank_Role'>
export type MemberRow = Message<'Tdhw_Member'>
export type ReportRow = Message<'Tdhw_Report'>

/** News for windows: answers to their requests, and choices of the player. */
export type SettlementNews =
  | readonly [kind: typeof TdhwEvent.Enter]
  | readonly [kind: typeof TdhwEvent.SearSel, season: number]
  | readonly [kind: typeof TdhwEvent.GuildRank, row: GuildRankRow]
  | readonly [kind: typeof TdhwEvent.RoleRank, row: RoleRankRow]
  | readonly [kind: typeof TdhwEvent.OwnGuildRank, own: Message<'Tdhw_Place'>]
  | readonly [kind: typeof TdhwEvent.Result, result: Message<'Tdhw_Result'>]
  | readonly [kind: typeof TdhwEvent.Team, lineUp: Message<'Tdhw_Formation'>]

/** A building has another owner, or is attacked. */
export type BuildingNews = readonly [
  kind: typeof TdhwInfoUpdataType.Build,
  buildId: number | string,
  guildId: string | null,
  isOwnHome: boolean,
  isOwnHomeAttacked: boolean,
]
/** A team has joined or left one of a building's lists, or a march has changed or ended. */
export type TeamNews = readonly [
  kind: typeof TdhwInfoUpdataType.TeamToDoChange | typeof TdhwInfoUpdataType.TeamToDoRemove,
  buildId: number | string,
  state: TdhwTeamState,
  key: string,
  list?: number,
]
export type OwnNews = readonly [
  kind: typeof TdhwInfoUpdataType.Own,
  state?: TdhwTeamState,
  key?: string,
  /** 1: added, 2: removed */
  change?: 1 | 2,
]
export type WarNews = readonly [kind: typeof TdhwInfoUpdataType.Stage] | OwnNews | BuildingNews | TeamNews

/** Missing values are unknown. */
export interface TdhwMatchState {
  stage?: TdhwMathStage
  season?: number
  time?: number
  start_time?: number
  sign_num?: number
  apply_time?: number
  auto?: number
  map_id?: number
  tiledMapUrl?: string
}

export interface TdhwBuildInfo {
  readonly id: number
  readonly cellStr: string
  readonly typeId: number
  guild_id?: string | null
  head_defend?: readonly number[]
  /** full when absent */
  hp?: number
  /** 1 while the building is attacked */
  state?: number
  initHomeGuildId?: string
  actList?: string[]
  defendList?: string[]
  battleList?: string[]
}

export interface TdhwTeamInfo {
  state?: TdhwTeamState
  time?: number
  /** the place of the player's team */
  buildid?: number
  tBuildId?: number
  sBuildId?: number
  allTime?: number
}

export interface TdhwPlayerInfo {
  role_id?: string
  guild_id?: string
  guild_name?: string
  head?: number
  head_frame?: number
  power?: string
  lives?: number
  role_name?: string
  score?: number
  vit?: number
  isR?: boolean
  /** home base of the player's guild; known only for the player's own record */
  build_id?: number
  teamState?: TdhwTeamInfo
}

export interface TdhwGuildInfo {
  guild_id?: string
  guild_name?: string
  color?: string
  initHomeId?: number
  players?: string[]
}

export interface TdhwXingJunInfo {
  readonly state: typeof TdhwTeamState.XingJun
  time: number
  readonly tBuildId: number
  readonly sBuildId: number
  readonly allTime: number
  /** length and angle of the march's line, once it was drawn */
  pathDis?: number
  rotation?: number
}

export interface TdhwTeamBattleInfo {
  readonly build_id: number
  readonly attacker_id: string
  readonly defender_id: string
  time: number
  readonly allTime: number
}

/** An entry about the player: the own team, a fight, or a march against the player. */
export interface TdhwConntInfo {
  /** of a role, or of a fight */
  readonly tagKey: string
  readonly state: TdhwTeamState
  readonly buildId: number
}

export interface TdhwTipInfo {
  readonly tipType: TdhwTipsType
  readonly attackId?: string
  readonly defenseId?: string
  readonly kill_count: number
}

/** Fights between the same two players share a key: the second one replaces the first. */
export const battleKey = (attacker: string, defender: string): string => `${attacker}_${defender}`
