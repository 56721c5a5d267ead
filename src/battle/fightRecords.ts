import type { BattleInput } from './BattleInput'
import type { BattleReport, BattleStatistics, WaveInfo } from './report/BattleRecord'

/** A fight from its order to its end: the input of the simulation, and the result. */
export interface FightRecord extends BattleInput {
  batch: number
  /** how many batches belong together */
  maxBatch?: number
  /** 1 won; a placeholder before the fight */
  result: number
  /** where the random stream stood at the end */
  end_seed?: number
  /** clock time at which the record was made */
  start_time: number
  /** 1: a stored fight is shown again */
  is_video?: number
  skill_cfg?: unknown
  skill_effect_cfg?: unknown
  status_cfg?: unknown
  status_effect_cfg?: unknown
  /** of an idle fight, when its maker wants it so; those of the local world have neither */
  delFireHurtDieIdxs?: readonly number[]
  idx8Effect?: number
}

/** The report of a fight, for playback. */
export type FightReport = BattleReport<FightRecord>

/** All batches of one challenge. */
export interface FightBatches {
  /** battle type */
  type: string
  res: FightReport[]
  isJump: boolean
}

/** A stretch of the idle battle, or a scripted fight in one go. */
export interface IdleStep extends Partial<Pick<BattleStatistics, 'hurtData' | 'preUnitVo'>> {
  /** on the first step of a fight */
  playerinfos?: FightRecord
  wave_info: WaveInfo[]
  /** once the fight has ended; 0 when its last round left it open */
  result?: number
  /** `EGuaJiSign` */
  sign: number
  fightId: number
  batch: number
  /** where the random stream stands */
  curSeed: number
  preRound?: number
  isInevt?: boolean
}
