import type { ItemPair } from '../app/cfg/rows'

export interface TorchRow {
  readonly id: number
  readonly cost?: readonly ItemPair[]
}
export interface IdleRow {
  readonly id: number
  /** the stage that brings this level */
  readonly explore?: number
  /** [code, amount a second] */
  readonly income?: readonly ItemPair[]
}
export interface ExploreTables {
  Idle: IdleRow
  Torch: TorchRow
}

/** What the top bar shows over a page; the key is a UI id, maybe with a tab behind "#". */
export interface SystemCurrencyRow {
  readonly id: number | string
  /** empty: the player; "0": only currencies; otherwise a written title */
  readonly title?: string
  readonly currency?: readonly number[]
}

declare module '../app/cfg/rows' {
  interface SystemopenTables {
    SystemCurrency: SystemCurrencyRow
  }
}
declare module '../app/registry' {
  interface Tables {
    Explore: ExploreTables
  }
}
