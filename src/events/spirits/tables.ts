// What the draws of spirits and lots read.
import type { ItemPair, Single } from '../../app/cfg/rows'

/** What comes out of both draws. */
export interface SpiritPoolRow {
  readonly id: number
  /** item code */
  readonly drop: number
  /** how many of it; one when absent */
  readonly number?: number
  /** share of all draws: those of a pool add up to 1 */
  readonly show_prob: number
}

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
      Pool: SpiritPoolRow
      Shop: SpiritShopRow
      TargetAct: SpiritTargetRow
    }
    PrayGod: { Config: Single<DrawPrice> }
  }
}
