import type { ItemPair } from '../../app/cfg/rows'

export interface ShopRow {
  readonly id: number
  readonly name: string
  readonly des?: string
  /** if set, the shop has no tab; with 1 other pages have no button for it either */
  readonly show?: number
  /** `ShopEnum.shopType` */
  readonly shop_type: number
  readonly order?: number
  readonly red_id?: number
  /** 1 to 4: look of the list of goods */
  readonly reset_type: number
}

/** Settings of the wandering merchant. */
export interface YunyouRow {
  readonly reset_num_free: number
  readonly reset_cost: readonly ItemPair[]
  /** VIP level that allows automatic purchases */
  readonly automatic_vip: number
  /** goods of events, which are never bought automatically */
  readonly events_slot_1?: { readonly [slot: string]: readonly number[] }
}

declare module '../../app/cfg/rows' {
  interface GoodsRow {
    /** number of purchases in a period; unlimited without it */
    readonly limit?: number
    /** most at once */
    readonly once_limit?: number
    /** points of a pass: the last level needs this many, and more of them have no use */
    readonly enough?: number
    readonly order?: number
    /** 1 to 9: tenths of the usual price */
    readonly discount?: number
    /** 1 a day, 2 a week, 3 a month, 4 ever */
    readonly reset_type?: number
    /** stage of the idle battle that must be behind the player */
    readonly explore?: number
    /** days that a server which was never merged must be open */
    readonly open_day?: number
    /** level that a piece of the player's equipment must have */
    readonly open_equip?: number
    /** how often the server must have been merged */
    readonly open_fly?: number
  }
  interface ShopTables {
    Shop: ShopRow
    Yunyou: Single<YunyouRow>
  }
}
declare module '../../role/tables' {
  interface VipRow {
    /** paid offers of the wandering merchant a day, beside the free ones */
    readonly shop?: number
  }
}
