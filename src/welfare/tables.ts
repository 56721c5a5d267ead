import type { ItemPair, Single } from '../app/cfg/rows'

/** A place that offers ads. */
export interface AdRow {
  readonly id: number
  /** watches a day */
  readonly times?: number
  /** seconds between two */
  readonly cd?: number
  readonly red_id?: number
  readonly award?: readonly ItemPair[]
}
export interface AdGiftRow {
  readonly id: number
  readonly limit?: number
}

/** A card that grants privileges. */
export interface CardRow {
  readonly id: number
  readonly rewards_daily?: readonly ItemPair[]
  /** the second value of the first pair: percent that it adds to the idle income */
  readonly earnings?: readonly ItemPair[]
  /** VIP level from which it is sold */
  readonly unlock?: number
}
export interface LifeCardRow extends CardRow {
  /** every seven days */
  readonly extra_bonus?: readonly ItemPair[]
  /** seconds that it adds to the idle store */
  readonly duration?: number
  /** the card that it takes the place of */
  readonly unlock_up?: number
}

declare module '../app/registry' {
  interface Tables {
    Video: {
      Advertisement: AdRow
      Gift: AdGiftRow
      Config: Single<{
        /** ads watched today -> what the chest holds */
        readonly target_award?: { readonly [count: string]: readonly ItemPair[] }
      }>
    }
  }
}
declare module '../commerce/tables' {
  interface PrivilegeTables {
    Privilege: CardRow
    lifelong: LifeCardRow
  }
}
declare module '../role/tables' {
  interface VipRow {
    /** share that it adds to the idle income */
    readonly explore?: number
  }
}
declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** what it costs of the things that the player holds; without it the price is money */
    readonly currency?: ItemPair
  }
}
