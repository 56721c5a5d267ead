import type { Grouped } from '../../../app/cfg/rows'

/** A pack of the shop; outer key: its level. */
export interface StarRow {
  readonly id: number
  readonly cid: number
  readonly recharge_id: number
  /** 1: a must, else: worth its price */
  readonly tag?: number
}

declare module '../../../welfare/tables' {
  interface RankingactTables {
    GoodStarShop: Grouped<StarRow>
  }
}
