import type { ItemPair } from '../../app/cfg/rows'

/** A star task of a stronghold: the task's id and its numbers. */
export type StarTask = readonly [task: number, ...numbers: number[]]

export interface ChapterRow {
  readonly id: number
  readonly name: string
  /** number of stars for each of the three awards */
  readonly star_require?: readonly number[]
  readonly star_award_1?: readonly ItemPair[]
  readonly star_award_2?: readonly ItemPair[]
  readonly star_award_3?: readonly ItemPair[]
  /** number of this chapter's stars that open the next one */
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
  /** number of strongholds that can be won in a day */
  readonly fightlimit_num?: number
  readonly sweep_num?: number
  /** whether the shop is open */
  readonly shop_skip?: number
}

declare module '../../app/cfg/rows' {
  interface NineTables {
    Chapter: ChapterRow
    Close: Grouped<StrongholdRow>
    Common: Single<TrialRules>
    /** the id is the number of strongholds with three stars, plus one */
    Sweep: { readonly id: number; readonly award: readonly ItemPair[] }
  }
}
