import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

type Awards = { readonly [award: `award_${number}`]: readonly ItemPair[] | undefined }

/** What has to be done; `id` is the event. */
export interface LoopQuest extends Awards {
  readonly id: number
  readonly cid: number
  readonly quest: number
  readonly target: number
  /** how often all of it can be done */
  readonly wheel?: number
  readonly link?: string
}
/** A pack, or goods of a shop: `cid` is their charge. */
export interface LoopSale {
  readonly id: number
  readonly cid: number
}
/** Awards of a range of ranks; the first row also says when and where the ranking shows. */
export interface LoopRanking extends Awards {
  readonly id: number
  readonly cid: number
  readonly ranking: readonly [first: number, last: number]
  readonly restrict?: number
  readonly screen_icon?: number
  readonly skip?: number
  readonly limit?: number
}
/** A prize of the wishing tree; chances in hundredths of a percent. */
export interface TreePrize {
  readonly id: number
  readonly award: number
  readonly prob?: number
  readonly prob1?: number
  /** 1: it is the one that comes for sure */
  readonly guaran?: number
}

export interface LoopTables {
  Config: Single<{
    /** events in the order of their tabs */
    readonly sort: readonly number[]
    /** ten groups of events; `LOOP_GROUPS` has their looks */
    readonly tag: readonly (readonly number[])[]
    /** events whose progress is announced, what their quests are called, and seconds for each notice */
    readonly tips?: readonly number[]
    readonly tips_name?: { readonly [quest: string]: string }
    readonly tips_jump?: number
    /** of the tree: what a chop takes, after how many a prize is sure, and what each quality is called */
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
    /** the same on servers that were merged */
    OneLoopEvents: LoopTables
  }
}
