// What the two halls read: the hall of the demon monkey from `Rankingact`, that of fairies and demons from `Shrine`.
import type { Grouped, ItemPair, Single } from '../../../app/cfg/rows'
import type { TargetRow } from '../../draws/tables'
import type { AscendRow } from '../../growth'

/** A prize: so many of what the player wishes for. */
export interface HallPrize {
  readonly id: number
  /** 1 normal, 2 big, see `HallPrizeClass` */
  readonly radio: number
  readonly award: readonly ItemPair[]
  /** how often it can be won; any number of times when absent or 0 */
  readonly left_num?: number
  /** its chance is its share of all weights */
  readonly weight?: number
}
export const HallPrizeClass = { normal: 1, big: 2 } as const

/** A pack of a hall; its charge is `id`, or `cid` where packs come in sets. */
export interface HallPackRow {
  readonly id: number
  readonly cid?: number
  readonly tag?: number
}

export type HallSpeed = { readonly [slot: number]: readonly [distance: number, seconds: number] }

export interface PeriodRow {
  readonly id: number
  readonly wish?: readonly number[]
  /** keys of its targets and packs */
  readonly goal?: number
  readonly pack?: number
  /** chips of the partners whose growth brings gifts */
  readonly present?: readonly number[]
}

export interface ShrineConfig {
  readonly prop: number
  /** draws until a big prize is sure */
  readonly baodi: number
  readonly speed?: HallSpeed
  /** partner -> colours of its tabs, and of what its steps say */
  readonly font_color?: { readonly [partner: number]: readonly [tab: string, step: string] }
  /** where the announcement leads */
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
    /** what can be wished for in the hall of the demon monkey */
    readonly wish?: readonly number[]
    /** what pays for its draws */
    readonly prop_3?: number
    readonly baodi?: number
    readonly speed?: HallSpeed
  }
}
declare module '../../../app/cfg/rows' {
  interface PropRow {
    /** what moves where the thing is presented */
    readonly cfg?: { readonly image?: number | string }
  }
}
