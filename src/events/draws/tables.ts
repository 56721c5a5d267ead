// Tables of the events' draws.
import type { ItemPair } from '../../app/cfg/rows'
import type { EventConfig } from '../tables'

/** Classes of prizes in an award: usual, big and biggest ones. */
export const PrizeClass = { usual: 0, big: 1, biggest: 2 } as const
export type PrizeClass = (typeof PrizeClass)[keyof typeof PrizeClass]

/** A prize of a draw. */
export interface PrizeRow {
  readonly id: number
  readonly cid?: number
  /** item code */
  readonly award?: number
  readonly award_num?: number
  /** class of a big prize, see `PrizeClass` */
  readonly radio?: number
  /** highest number of wins; unlimited when absent */
  readonly left_num?: number
  /** weight of its chance among all prizes that can still be won */
  readonly weight?: number
}

/** An award for a number of draws. */
export interface TargetRow {
  readonly id: number
  readonly cid?: number
  /** number of draws or points */
  readonly schedule: number
  readonly dec?: string
  /** prize that is shown large */
  readonly show?: readonly ItemPair[]
  readonly reward1?: readonly ItemPair[]
  readonly reward?: readonly ItemPair[]
}

export interface DrawConfig extends EventConfig {
  /** item that pays for a draw; older kinds have `property` instead */
  readonly prop?: number
  readonly property?: number
  /** number of draws at once, for players with enough items */
  readonly button?: number
  /** draws until a guaranteed big prize */
  readonly baodi?: number
  /** 1: the draw has no animation to skip */
  readonly effect?: number
}
