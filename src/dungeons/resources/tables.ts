import type { ItemPair, Single } from '../../app/cfg/rows'

/** A tab. */
export interface DemonTabRow {
  readonly id: number
  /** place in the strip */
  readonly index: number
  /** the feature that opens the dungeon, and whose title the page has */
  readonly model_id: string
  readonly img: string
}
export interface DemonRow {
  /** 10000 times the tab, and the stage from 1 on */
  readonly id: number
  readonly type: number
  readonly fight_id: number
  readonly award: readonly ItemPair[]
  readonly award_saodang: readonly ItemPair[]
  /** the first number is a drop; a sweep may give one of its items */
  readonly award_saodang_2?: readonly number[]
}
export interface DemonConfig {
  readonly mop_num: number
  readonly mop_cost: readonly ItemPair[]
  /** first and last open day on which all tabs can be swept at once */
  readonly open_all_mpo: readonly [number, number]
}

declare module '../../app/registry' {
  interface Tables {
    DemonKing: { CopyModel: DemonTabRow; Barrier: DemonRow; Config: Single<DemonConfig> }
  }
}
