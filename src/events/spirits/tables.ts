// Tables of the draws for spirits and lots.
import type { ItemPair, Single } from '../../app/cfg/rows'
import type { HuntPrize } from '../hunt/tables'

export interface SpiritShopRow {
  /** a charge */
  readonly id: number
  readonly order: number
  /** 1: a must, 2: good value */
  readonly tag?: number
}

/** An award for a number of draws. */
export interface SpiritTargetRow {
  readonly id: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
}

/** The price of one draw. */
export interface DrawPrice {
  readonly com_cost: ItemPair
}

export interface SpiritConfig extends DrawPrice {
  /** quality -> text above its prizes */
  readonly dec: { readonly [quality: number]: string }
  /** rules below the prizes */
  readonly explain: string
}

declare module '../../app/registry' {
  interface Tables {
    HatchXian: {
      Config: Single<SpiritConfig>
      /** prizes of both draws */
      Pool: HuntPrize
      Shop: SpiritShopRow
      TargetAct: SpiritTargetRow
    }
    PrayGod: { Config: Single<DrawPrice> }
  }
}
