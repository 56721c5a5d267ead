import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

export type Places = readonly [first: number, last: number]

export interface CarryConfig {
  /** of the track; boxes go home towards 0, and away towards its end */
  readonly carry_length: number
  /** boxes that somebody may bring in within a day */
  readonly carry_num: number
  /** what is said of each way, from the day's first one on */
  readonly waive_dec: { readonly [number: number]: string }
  /** seconds to wait after giving up, by how often it was done */
  readonly waive_time: readonly number[]
  /** part of a box's worth that comes on top at home */
  readonly extra_add: number
  /** the thing that escorts bring */
  readonly show_icon: number
  /** seconds between two lists of others to rob */
  readonly refresh_time: number
  /** times of day, as "0030" */
  readonly start_time: string
  readonly over_time: string
  /** days of the week; 1 is Monday */
  readonly weekday: { readonly [day: number]: number }
  /** places of guilds, and of persons */
  readonly rank: readonly Places[]
  readonly rank_1: readonly Places[]
  /** what six seconds cost */
  readonly transport_cost: ItemPair
  /** what a box of the treasure house costs to open */
  readonly treasury_cost: ItemPair
  /** what is in each kind of box: rows of `Prop/Drop` */
  readonly treasury_use_id: readonly number[]
  /** boxes of each kind for which there is room */
  readonly treasury_limit: readonly number[]
}

export interface CarryTypeRow {
  readonly id: number
  /** its level */
  readonly cid: number
  readonly name: string
  /** seconds for the whole track, by how many boxes were brought in before */
  readonly carry_time: readonly number[]
  readonly point: number
  /** what the treasure house gets */
  readonly add_box_name: string
}

export interface CarryTaskRow {
  readonly id: number
  /** boxes to bring in */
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
      /** what has happened; `title` chooses the mark beside it */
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
