import type { ItemPair, Single } from '../../app/cfg/rows'

export interface NewPeaksConfig {
  /** last place of the arena from which one takes part */
  readonly qualification: number
  /** rounds until the bracket, and points for a win in them */
  readonly session_number: number
  readonly add_integral: number
  /** days on which it is held, 1 for Monday */
  readonly weekday: { readonly [day: number]: number }
  /** HHMMSS */
  readonly peak_start_time: number | string
  /** so many seconds before the end of its fights a round's results are told */
  readonly show_result_time: number
  readonly good_limit: number
  /** what a point of a won stake pays, and how many of it */
  readonly conversion: ItemPair
  readonly chat_award: readonly ItemPair[]
}
/** A round of the contest, and also a task: so many guesses. */
export interface NewPeaksTask {
  readonly id: number
  readonly dec: string
  readonly target: number
  readonly award: readonly ItemPair[]
}
export interface NewPeaksBand {
  /** names its picture: 1 for the champion */
  readonly rank: number
  readonly rank_award: readonly ItemPair[]
}
export interface NewPeaksTables {
  Config: Single<NewPeaksConfig>
  Task: NewPeaksTask
  RankAward: NewPeaksBand
}

declare module '../../app/registry' {
  interface Tables {
    NewPeaks: NewPeaksTables
  }
}
