import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export interface PeakConfig {
  /** free matches of the qualification, and the most that can be bought */
  readonly challenge_num: number
  readonly buy_num: number
  readonly buy_cost: ItemPair
  /** codes of possible awards, without amounts */
  readonly show_award: readonly number[]
  /** awards of a won and of a lost match */
  readonly local_battle_reward?: ItemPair
  readonly local_lost_reward?: ItemPair
  /** points of a won and of a lost match, as the log shows them */
  readonly add_integral: number | string
  readonly subtract_integral: number | string
  readonly guess_right_award: readonly ItemPair[]
  readonly guess_error_award: readonly ItemPair[]
}
export interface RankAwardBand {
  /** last place of the band */
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}
export interface PeakTables {
  Config: Single<PeakConfig>
  /** 1 for each day, 2 for qualified players, 3 for the final place */
  RankAward: Grouped<RankAwardBand>
}

declare module '../../app/registry' {
  interface Tables {
    Peak: PeakTables
  }
}
