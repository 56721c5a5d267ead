// What the draws of spirits and lots read.
import type { ItemPair, Single } from '../../app/cfg/rows'
import type { HuntPrize } from '../hunt/tables'

export interface SpiritShopRow {
  /** a charge */
  readonly id: number
  readonly order: number
  /** 1: a must, 2: worth its price */
  readonly tag?: number
}

/** An award for so many draws. */
export interface SpiritTargetRow {
  readonly id: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
}

/** What one draw costs. */
export interface DrawPrice {
  readonly com_cost: ItemPair
}

export interface SpiritConfig extends DrawPrice {
  /** quality -> what is said above its prizes */
  readonly dec: { readonly [quality: number]: string }
  /** the rules, below all prizes */
  readonly explain: string
}

declare module '../../app/registry' {
  interface Tables {
    HatchXian: {
      Config: Single<SpiritConfig>
      /** what comes out of both draws */
      Pool: HuntPrize
      Shop: SpiritShopRow
      TargetAct: SpiritTargetRow
    }
    PrayGod: { Config: Single<DrawPrice> }
  }
}
