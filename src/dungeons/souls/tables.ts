import type { ItemPair, Single } from '../../app/cfg/rows'
import type { FloorRow, LadderConfig } from '../ladder/LadderModel'

export interface SoulFloorRow extends FloorRow {
  readonly type: number
  /** further awards of the first victory, besides `award`; they are shown as `show_award_1` */
  readonly award_1?: readonly ItemPair[] | readonly number[]
  readonly show_award_1?: readonly ItemPair[]
  /** possible further awards of a sweep, besides `award_saodang` */
  readonly show_award_saodang_2?: readonly ItemPair[]
}
export interface SoulAreaConfig extends LadderConfig {
  /** free tries a day */
  readonly fight_num: number
  /** the ticket for fights after the free tries */
  readonly fight_item: number
  /** ladder -> picture of its tab */
  readonly open_type: { readonly [type: number]: string }
}

declare module '../../app/registry' {
  interface Tables {
    SoulArea: {
      SoulArea: SoulFloorRow
      Config: Single<SoulAreaConfig>
      ChargeShop: {
        /** charge */
        readonly id: number
        readonly order: number
        /** 1: good value; 2: highly recommended */
        readonly tag?: number
      }
    }
  }
}
