// Tables of the two halls. The hall of the demon monkey is in `Rankingact`, the hall of fairies and demons in `Shrine`.
import type { Grouped, ItemPair, Single } from '../../../app/cfg/rows'
import type { TargetRow } from '../../draws/tables'
import type { AscendRow } from '../../growth'

/** A prize: an amount of the wished item. */
export interface HallPrize {
  readonly id: number
  /** 1 normal, 2 big, see `HallPrizeClass` */
  readonly radio: number
  readonly award: readonly ItemPair[]
  /** number of times that the prize can be won; unlimited when absent or 0 */
  readonly left_num?: number
  /** weight of its chance among all prizes */
  readonly weight?: number
}
export const HallPrizeClass = { normal: 1, big: 2 } as const

/** A pack of a hall. The charge is `id`, or `cid` for packs in sets. */
export interface HallPackRow {
  readonly id: number
  readonly cid?: number
  readonly tag?: number
}

export type HallSpeed = { readonly [slot: number]: readonly [distance: number, seconds: number] }

export interface PeriodRow {
  readonly id: number
  readonly wish?: readonly number[]
  /** keys of its targets and of its packs */
  readonly goal?: number
  readonly pack?: number
  /** chips of the partners with gifts for growth */
  readonly present?: readonly number[]
}

export interface ShrineConfig {
  readonly prop: number
  /** draws until a big prize is guaranteed */
  readonly baodi: number
  readonly speed?: HallSpeed
  /** partner -> colours of its tabs and steps */
  readonly font_color?: { readonly [partner: number]: readonly [tab: string, step: string] }
  /** view that the announcement opens */
  readonly skip?: string
}

declare module '../../../app/registry' {
  interface Tables {
    Shrine: {
      Config: Single<ShrineConfig>
      Periods: PeriodRow
      Befall: HallPrize
      Achieve: Grouped<TargetRow>
      Ascend: Grouped<AscendRow>
      LimitedMall: Grouped<HallPackRow>
    }
  }
}
declare module '../../../welfare/tables' {
  interface RankingactTables {
    Befall: HallPrize
    Achieve: TargetRow
    Ascend: Grouped<AscendRow>
    LimitedMall: HallPackRow
  }
  interface RankingactConfig {
    /** possible wishes in the hall of the demon monkey */
    readonly wish?: readonly number[]
    /** item that pays for its draws */
    readonly prop_3?: number
    readonly baodi?: number
    readonly speed?: HallSpeed
  }
}
declare module '../../../app/cfg/rows' {
  interface PropRow {
    /** figure that is shown for the item */
    readonly cfg?: { readonly image?: number | string }
  }
}
