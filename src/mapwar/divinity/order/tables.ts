import type { ItemPair } from '../../../app/cfg/rows'
import type { OrderLevelRow } from '../../../pvp/orders'

/** A quest: `quest` is also where its progress is kept. */
export interface OrderQuestRow {
  readonly id: number
  readonly type: number
  readonly quest: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
}

declare module '../../../commerce/tables' {
  interface PrivilegeTables {
    DivinityWelfare: OrderLevelRow
    DivinityQuest: OrderQuestRow
  }
  interface PrivilegeConfig {
    /** the thing that counts for the pass */
    readonly divinity_property?: number
    /** the charge that opens its second track, and for how long */
    readonly divinity_unlock?: { readonly [charge: number]: number }
  }
}
