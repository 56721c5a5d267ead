import type { ItemPair, Single } from '../../app/cfg/rows'

export interface NewPeaksConfig {
  /** last place of the arena that qualifies for the contest */
  readonly qualification: number
  /** rounds before the bracket, and points for a victory in them */
  readonly session_number: number
  readonly add_integral: number
  /** days of the contest; 1 is Monday */
  readonly weekday: { readonly [day: number]: number }
  /** HHMMSS */
  readonly peak_start_time: number | string
  /** seconds before the end of a round's fights at which results are shown */
  readonly show_result_time: number
  readonly good_limit: number
  /** the item for each point of a won stake, and its amount */
  readonly conversion: ItemPair
  readonly chat_award: readonly ItemPair[]
}
/** A round of the contest, which is also a task for a number of guesses. */
export interface NewPeaksTask {
  readonly id: number
  readonly dec: string
  readonly target: number
  readonly award: readonly ItemPair[]
}
export interface NewPeaksBand {
  /** number of the place's picture: 1 for the champion */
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
