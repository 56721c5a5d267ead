import type { ItemPair, Single } from '../app/cfg/rows'

export interface TorchRow {
  readonly id: number
  readonly cost?: readonly ItemPair[]
  /** attacks a second */
  readonly damage?: number
  /** speed step of the idle battle */
  readonly speed?: number
  /** effect that flies to the target, and the one of its hit */
  readonly effect2?: number
  readonly effect3?: number
  /** the hero's animation for an attack, standing or riding */
  readonly action?: readonly [standing: string, riding: string]
}
export interface ExploreConfig {
  /** seconds between two tap attacks */
  readonly tap?: number
  /** torch whose effects a tap attack has */
  readonly tap_default: number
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
  Config: Single<ExploreConfig>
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
