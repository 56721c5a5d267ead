import type { ItemPair } from '../../app/cfg/rows'

/** A kind of spirit treasure. Its number also names its picture. */
export interface TreasureRow {
  readonly id: number
  readonly name: string
  readonly quality: number
  /** seconds in which it grows */
  readonly receive: number
  /** harvests a day */
  readonly day_time: number
  /** the fight over it */
  readonly fight_id: number
  /** what a harvest brings: a thing, drops, and so many of the gift item */
  readonly reward_1: ItemPair
  readonly reward_2: readonly number[]
  readonly reward_3: number
}

/** Words for the end of a fight. */
export interface FightWordsRow {
  /** 1: good for whom it speaks of */
  readonly status: number
  readonly dec: string
}
