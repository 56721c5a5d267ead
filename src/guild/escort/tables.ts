import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export type Places = readonly [first: number, last: number]

export interface CarryConfig {
  /** length of the track; boxes go home towards 0, and away towards its end */
  readonly carry_length: number
  /** boxes that a player may bring in each day */
  readonly carry_num: number
  /** texts about the day's escorts, from the first one on */
  readonly waive_dec: { readonly [number: number]: string }
  /** seconds to wait after giving up, by the number of times */
  readonly waive_time: readonly number[]
  /** part of a box's worth that is added at home */
  readonly extra_add: number
  /** the item that escorts bring */
  readonly show_icon: number
  /** seconds between two requests for other guilds to rob */
  readonly refresh_time: number
  /** times of day, as "0030" */
  readonly start_time: string
  readonly over_time: string
  /** days of the week; 1 is Monday */
  readonly weekday: { readonly [day: number]: number }
  /** places of guilds, and of persons */
  readonly rank: readonly Places[]
  readonly rank_1: readonly Places[]
  /** price of six seconds */
  readonly transport_cost: ItemPair
  /** price of opening a box of the treasure house */
  readonly treasury_cost: ItemPair
  /** contents of each kind of box: rows of `Prop/Drop` */
  readonly treasury_use_id: readonly number[]
  /** the most boxes of each kind */
  readonly treasury_limit: readonly number[]
}

export interface CarryTypeRow {
  readonly id: number
  /** level of the box */
  readonly cid: number
  readonly name: string
  /** seconds for the whole track, by how many boxes were brought in before */
  readonly carry_time: readonly number[]
  readonly point: number
  /** the box that the treasure house gets */
  readonly add_box_name: string
}

export interface CarryTaskRow {
  readonly id: number
  /** number of boxes to bring in */
  readonly number: number
  readonly dec: string
  readonly award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    GuildCarry: {
      Config: Single<CarryConfig>
      /** by kind and level */
      CarryType: Grouped<CarryTypeRow>
      /** texts about events; `title` chooses the mark beside the text */
      CarryLog: { readonly id: number; readonly dec: string; readonly title: number }
      /** 1 of guilds, 2 of persons */
      CarryRanking: Grouped<{ readonly cid: number; readonly rank_award: readonly ItemPair[] }>
      Task: CarryTaskRow
    }
  }
}
declare module '../../app/cfg/rows' {
  interface DropRow {
    readonly drop_rate?: readonly number[]
  }
}
declare module '../../social/chat/tables' {
  interface ChatConfig {
    /** time of day at which the escort's channel closes, as 233000 */
    readonly impose_end_time: number
  }
}
