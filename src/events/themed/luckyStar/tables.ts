import type { Grouped } from '../../../app/cfg/rows'

/** A pack of the shop; the outer key is the level of the shop. */
export interface StarRow {
  readonly id: number
  readonly cid: number
  readonly recharge_id: number
  /** 1: a must, otherwise: good value */
  readonly tag?: number
}

declare module '../../../welfare/tables' {
  interface RankingactTables {
    GoodStarShop: Grouped<StarRow>
  }
}
