import type { ItemPair } from '../app/cfg/rows'

/** Rules among players. */
export interface FriendRules {
  /** friends that a player may have */
  readonly friend_limit: number
  /** seconds between two lists of other recommended players */
  readonly apply_free_cd: number
  /** what a friend's gift brings */
  readonly gift: ItemPair

  /** slots for servants, and the stage behind which each of them opens: from 1 */
  readonly staff_quantity: number
  readonly staff_open: { readonly [slot: number]: number }
  /** seconds between two lists of other candidates */
  readonly catch_cd: number
  /** share of a servant's income that goes to his overlord, and the thing that it is paid in */
  readonly work_award: number
  readonly work_award_id: number
  /** trainings a day, the seconds that a servant rests after one, and the drop that it brings */
  readonly num_train: number
  readonly time_train: number
  readonly reward_train: number
  /** seconds between two calls to the guild */
  readonly help_cd: number
  /** of fights to catch somebody, and to shake off an overlord */
  readonly fight_id: number
  readonly fight_id2: number

  /** stamina: what a fight takes, how high it grows, and in how many seconds by one */
  readonly ability_cost: number
  readonly ability_limit: number
  readonly ability_cd: number
  /** price of one */
  readonly ability_consume: ItemPair
  /** the thing that stands for it */
  readonly ability_name: number

  /** box that grows beside every spirit treasure */
  readonly gift_award_id: number
}

export interface TrainRow {
  readonly id: number
  readonly train_name: string
  /** of the servant whose name it names */
  readonly train_desc: string
}

/** What a line of the log says to each of those who are in it. */
export interface WarMessageRow {
  readonly id: number
  readonly cid: number
  readonly status: number
  readonly result: number
  readonly dec: string
}
