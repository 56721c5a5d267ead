import type { ItemPair } from '../../app/cfg/rows'

/** A star task of a stronghold: its id, and the numbers that it asks for. */
export type StarTask = readonly [task: number, ...numbers: number[]]

export interface ChapterRow {
  readonly id: number
  readonly name: string
  /** stars for each of its three awards */
  readonly star_require?: readonly number[]
  readonly star_award_1?: readonly ItemPair[]
  readonly star_award_2?: readonly ItemPair[]
  readonly star_award_3?: readonly ItemPair[]
  /** stars of this chapter that open the next one */
  readonly open_limit_1?: number
}

/** `id`: the chapter, `cid`: the stronghold */
export interface StrongholdRow {
  readonly id: number
  readonly cid: number
  readonly fight_id: number
  readonly first_award?: readonly ItemPair[]
  readonly stars_task_1?: StarTask
  readonly stars_task_2?: StarTask
  readonly stars_task_3?: StarTask
}

export interface TrialRules {
  /** strongholds that can be cleared in a day */
  readonly fightlimit_num?: number
  readonly sweep_num?: number
  /** whether their shop is open */
  readonly shop_skip?: number
}

declare module '../../app/cfg/rows' {
  interface NineTables {
    Chapter: ChapterRow
    Close: Grouped<StrongholdRow>
    Common: Single<TrialRules>
    /** by the strongholds with three stars, and one more */
    Sweep: { readonly id: number; readonly award: readonly ItemPair[] }
  }
}
