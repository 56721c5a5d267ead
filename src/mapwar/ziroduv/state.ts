// What is known of the war: its stages, and a record for each building, player, guild, march and fight.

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

/** First element of `ZiroDuvInfoUpate`. */
export const TdhwInfoUpdataType = { Stage: 1, Own: 2, Build: 3, TeamToDoChange: 4, TeamToDoRemove: 5 } as const
export type TdhwInfoUpdataType = (typeof TdhwInfoUpdataType)[keyof typeof TdhwInfoUpdataType]

/** First element of `ZiroDuvSecondUpdate`. */
export const TdhwSecondUpdateType = { Stage: 1, TeamXingJun: 2, TeamBattle: 3, Revive: 4 } as const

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
  change?: 1 | 2,
]
export type WarNews = readonly [kind: typeof TdhwInfoUpdataType.Stage] | OwnNews | BuildingNews | TeamNews

/** Absent values are not known yet. */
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
  /** 1 while it is attacked */
  state?: number
  initHomeGuildId?: string
  actList?: string[]
  defendList?: string[]
  battleList?: string[]
}

export interface TdhwTeamInfo {
  state?: TdhwTeamState
  time?: number
  /** of the own team: where it stands */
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
  /** of the own player: his guild's home base */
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
  /** length and angle of its line, once it was drawn */
  pathDis?: number
  rotation?: number
}
