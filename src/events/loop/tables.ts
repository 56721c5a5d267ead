import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

type Awards = { readonly [award: `award_${number}`]: readonly ItemPair[] | undefined }

/** A quest; `id` is the event. */
export interface LoopQuest extends Awards {
  readonly id: number
  readonly cid: number
  readonly quest: number
  readonly target: number
  /** number of rounds in which all quests can be done */
  readonly wheel?: number
  readonly link?: string
}
/** A pack, or goods of a shop; `cid` is the charge. */
export interface LoopSale {
  readonly id: number
  readonly cid: number
}
/** Awards of a range of ranks. The first row also has the conditions of the ranking. */
export interface LoopRanking extends Awards {
  readonly id: number
  readonly cid: number
  readonly ranking: readonly [first: number, last: number]
  readonly restrict?: number
  readonly screen_icon?: number
  readonly skip?: number
  readonly limit?: number
}
/** A prize of the wishing tree; chances are in hundredths of a percent. */
export interface TreePrize {
  readonly id: number
  readonly award: number
  readonly prob?: number
  readonly prob1?: number
  /** 1: the guaranteed prize */
  readonly guaran?: number
}

export interface LoopTables {
  Config: Single<{
    /** events in the order of their tabs */
    readonly sort: readonly number[]
    /** ten groups of events; their looks are in `LOOP_GROUPS` */
    readonly tag: readonly (readonly number[])[]
    /** events with notices about progress, names of their quests, and seconds for each notice */
    readonly tips?: readonly number[]
    readonly tips_name?: { readonly [quest: string]: string }
    readonly tips_jump?: number
    /** wishing tree: price of a chop, number of chops until a guaranteed prize, and names of the qualities */
    readonly cut: ItemPair
    readonly guaran: number
    readonly dec: { readonly [quality: string]: string }
  }>
  Quest: Grouped<LoopQuest>
  Pack: Grouped<LoopSale>
  Shop: Grouped<LoopSale>
  Ranking: Grouped<LoopRanking>
  Tree: TreePrize
}

declare module '../../app/registry' {
  interface Tables {
    NewLoopEvents: LoopTables
    /** the same tables for merged servers */
    OneLoopEvents: LoopTables
  }
}
