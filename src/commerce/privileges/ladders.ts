// Reads the awards of a track from the player's record, for the client and the world.
import { Ask } from '../../../proto'
import { Claim } from '../../app/claims'
import { DAY } from '../../app/spans'
import type { PrivilegeConfig } from '../tables'
import type { LevelRow } from './tables'

/** Kinds of passes. */
export const PrivilegeIndex = {
  xuedan: 1,
  fengyao: 2,
  huoyue: 3,
  doufa: 4,
  jintie: 5,
  jindi: 6,
  zhanmo: 7,
  tianmo: 8,
  wlrn: 9,
  fmzt: 10,
  wrzj: 11,
  cjzl: 12,
  yxzl: 13,
} as const

/** Requests that claim awards by their stage. Other passes belong to events. */
export const trackClaims = {
  [PrivilegeIndex.xuedan]: Ask.claimStageTrack,
  [PrivilegeIndex.fengyao]: Ask.claimTowerTrack,
  [PrivilegeIndex.huoyue]: Ask.claimPointsTrack,
  [PrivilegeIndex.doufa]: Ask.claimBattleTrack,
  [PrivilegeIndex.jintie]: Ask.claimRockTrack,
  [PrivilegeIndex.jindi]: Ask.claimKunlunTrack,
  [PrivilegeIndex.tianmo]: Ask.claimTrialsTrack,
} as const

export const isTrack = (index: number): index is keyof typeof trackClaims => index in trackClaims

/** goods that are levels of the boss pass */
export const LEVEL_GOODS = 902_015

type StageSheet = 'MainlevelWelfare' | 'TowerWelfare' | 'RockWelfare' | 'ProhibitWelfare' | 'SkyWelfare'
type TimedSheet = 'ActiveWelfare' | 'BattleWelfare' | 'BossWelfare'

export interface Ladder {
  /** of the claim, too */
  readonly index: number
  readonly module: number
  /** beginning of the names of its fields in the settings */
  readonly field: 'mainlevel' | 'tower' | 'active' | 'battle' | 'rock' | 'prohibit' | 'sky' | 'boss'
  /** a level is reached only when the progress is higher than its value */
  readonly isPast?: true
  /** the record keeps the highest level that was claimed, not each one */
  readonly isHighest?: true
}
export interface StageLadder extends Ladder {
  readonly sheet: StageSheet
}
/** A pass for a limited time. A new round follows. */
export interface TimedLadder extends Ladder {
  readonly sheet: TimedSheet
  /** length in seconds of the unit of its duration */
  readonly unit: number
  /** the time counts from midnight of the first day */
  readonly isWholeDays?: true
}

const { xuedan, fengyao, huoyue, doufa, jintie, jindi, zhanmo, tianmo } = PrivilegeIndex
export const STAGE_LADDERS = {
  main: { index: xuedan, module: 34, field: 'mainlevel', sheet: 'MainlevelWelfare', isPast: true, isHighest: true },
  tower: { index: fengyao, module: 35, field: 'tower', sheet: 'TowerWelfare' },
  rock: { index: jintie, module: 71, field: 'rock', sheet: 'RockWelfare', isPast: true },
  kunlun: { index: jindi, module: 84, field: 'prohibit', sheet: 'ProhibitWelfare' },
  trials: { index: tianmo, module: 103, field: 'sky', sheet: 'SkyWelfare' },
} as const satisfies { readonly [name: string]: StageLadder }
export const TIMED_LADDERS = {
  points: { index: huoyue, module: 36, field: 'active', sheet: 'ActiveWelfare', unit: DAY },
  battle: { index: doufa, module: 37, field: 'battle', sheet: 'BattleWelfare', unit: 7 * DAY },
  boss: { index: zhanmo, module: 96, field: 'boss', sheet: 'BossWelfare', unit: DAY, isWholeDays: true },
} as const satisfies { readonly [name: string]: TimedLadder }

/** Keys of the passes for a limited time. */
export const PassKeys = { startTime: 1, exp: 2, isBuy: 3 } as const
const STAGE_BOUGHT = 20

export const isTimed = (ladder: Ladder): ladder is TimedLadder => 'unit' in ladder

export const boughtKey = (ladder: Ladder, stage: number): number =>
  isTimed(ladder) ? PassKeys.isBuy : STAGE_BOUGHT + stage

/** Where the record keeps that a level's award was claimed. */
export function claimKey(ladder: Ladder, { id, cid = 0 }: LevelRow, isPaid: boolean): number {
  if (isTimed(ladder)) {
    return (isPaid ? 1000 : 100) + id
  }
  return ladder.isHighest ? (isPaid ? 100_000 : 1000) + id : (isPaid ? 1000 : 100) * id + cid
}

/** reads a number from a player's record of the track */
type Read = (key: number) => number

export function isClaimed(ladder: Ladder, row: LevelRow, isPaid: boolean, read: Read): boolean {
  const kept = read(claimKey(ladder, row, isPaid))
  return ladder.isHighest ? kept >= (row.cid ?? 0) : kept !== 0
}

export const isReached = ({ isPast }: Ladder, exp: number, progress: number): boolean =>
  isPast ? exp < progress : exp <= progress

export function stateOf(ladder: Ladder, row: LevelRow, isPaid: boolean, progress: number, read: Read): Claim {
  if (!isReached(ladder, row.exp, progress) || (isPaid && !read(boughtKey(ladder, row.id)))) {
    return Claim.pending
  }
  return isClaimed(ladder, row, isPaid, read) ? Claim.claimed : Claim.ready
}

/** The charge that buys a pass. */
export function passOf(ladder: Ladder, config: PrivilegeConfig, stage = 0): number | undefined {
  const unlock = config[`${ladder.field}_unlock`]
  if (typeof unlock !== 'object') {
    return unlock
  }
  const passes = Object.entries(unlock)
  const pass = isTimed(ladder) ? passes.at(-1) : passes.find(([, one]) => one === stage)
  return pass && Number(pass[0])
}

/** Server time at which a pass ends that began at `start`. */
export function endOf({ field, unit, isWholeDays }: TimedLadder, config: PrivilegeConfig, start: number): number {
  const from = isWholeDays ? new Date(start * 1000).setHours(0, 0, 0, 0) / 1000 : start
  return from + (config[`${field}_continue` as 'active_continue'] ?? 0) * unit
}
