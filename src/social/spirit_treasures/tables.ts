import type { ItemPair } from '../../app/cfg/rows'

/** A kind of spirit treasure. Its number is also the number of its picture. */
export interface TreasureRow {
  readonly id: number
  readonly name: string
  readonly quality: number
  /** seconds until the harvest */
  readonly receive: number
  /** harvests a day */
  readonly day_time: number
  /** the fight for the treasure */
  readonly fight_id: number
  /** awards of a harvest: an item, drops, and a number of the gift item */
  readonly reward_1: ItemPair
  readonly reward_2: readonly number[]
  readonly reward_3: number
}

/** A text about the result of a fight. */
export interface FightWordsRow {
  /** 1: the attacker has won */
  readonly status: number
  readonly dec: string
}
