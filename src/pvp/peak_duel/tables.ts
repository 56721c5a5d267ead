import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export interface PeakConfig {
  /** free matches of those who want to qualify, and how many more can be bought */
  readonly challenge_num: number
  readonly buy_num: number
  readonly buy_cost: ItemPair
  /** what can be won: codes alone */
  readonly show_award: readonly number[]
  /** what a match brings, won and lost */
  readonly local_battle_reward?: ItemPair
  readonly local_lost_reward?: ItemPair
  /** points of a won and of a lost match, as the log tells them */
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
  /** 1 every day, 2 for who has qualified, 3 for the place in the end */
  RankAward: Grouped<RankAwardBand>
}

declare module '../../app/registry' {
  interface Tables {
    Peak: PeakTables
  }
}
