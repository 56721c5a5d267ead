// What the draws of events read.
import type { ItemPair } from '../../app/cfg/rows'
import type { EventConfig } from '../tables'

/** How a prize is told apart in an award: a usual one, a big one, and the biggest. */
export const PrizeClass = { usual: 0, big: 1, biggest: 2 } as const
export type PrizeClass = (typeof PrizeClass)[keyof typeof PrizeClass]

/** A prize among others. */
export interface PrizeRow {
  readonly id: number
  readonly cid?: number
  /** item code */
  readonly award?: number
  readonly award_num?: number
  /** mark of a big prize, see `PrizeClass` */
  readonly radio?: number
  /** how often it can come out in all; any number of times when absent */
  readonly left_num?: number
  /** its chance is its share of the weights of all that can come out */
  readonly weight?: number
}

/** An award for so many draws. */
export interface TargetRow {
  readonly id: number
  readonly cid?: number
  /** draws, or points */
  readonly schedule: number
  readonly dec?: string
  /** the featured prize */
  readonly show?: readonly ItemPair[]
  readonly reward1?: readonly ItemPair[]
  readonly reward?: readonly ItemPair[]
}

export const TargetState = { open: 0, due: 1, claimed: 2 } as const
export type TargetState = (typeof TargetState)[keyof typeof TargetState]

export interface DrawConfig extends EventConfig {
  /** item that pays for a draw; older kinds call it `property` */
  readonly prop?: number
  readonly property?: number
  /** how many are drawn at once by who has so many of them */
  readonly button?: number
  /** draws until one surely brings a big prize */
  readonly baodi?: number
  /** 1: nothing is played, so there is nothing to skip */
  readonly effect?: number
}
