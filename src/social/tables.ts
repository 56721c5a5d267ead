import type { ItemPair } from '../app/cfg/rows'

/** Rules among players. */
export interface FriendRules {
  /** the most friends that a player may have */
  readonly friend_limit: number
  /** seconds between two requests for other recommended players */
  readonly apply_free_cd: number
  /** the award of a friend's gift */
  readonly gift: ItemPair

  /** slots for servants, and the stage behind which each slot opens, from slot 1 on */
  readonly staff_quantity: number
  readonly staff_open: { readonly [slot: number]: number }
  /** seconds between two requests for other candidates */
  readonly catch_cd: number
  /** the overlord's share of a servant's income, and the item in which it is paid */
  readonly work_award: number
  readonly work_award_id: number
  /** trainings a day, seconds between two trainings of a servant, and the drop of a training */
  readonly num_train: number
  readonly time_train: number
  readonly reward_train: number
  /** seconds between two calls to the guild */
  readonly help_cd: number
  /** fights to catch a servant, and to revolt against an overlord */
  readonly fight_id: number
  readonly fight_id2: number

  /** stamina: the cost of a fight, the limit, and the seconds in which it grows by one */
  readonly ability_cost: number
  readonly ability_limit: number
  readonly ability_cd: number
  /** price of one point of stamina */
  readonly ability_consume: ItemPair
  /** the item that stands for stamina */
  readonly ability_name: number

  /** box that grows beside every spirit treasure */
  readonly gift_award_id: number
}

export interface TrainRow {
  readonly id: number
  readonly train_name: string
  /** the text about a training; it takes the servant's name */
  readonly train_desc: string
}

/** The text of a log entry for each of the players in it. */
export interface WarMessageRow {
  readonly id: number
  readonly cid: number
  readonly status: number
  readonly result: number
  readonly dec: string
}
