import type { ItemPair } from '../../../app/cfg/rows'
import type { OrderLevelRow } from '../../../pvp/orders'

/** A quest: `quest` is also the key of its progress. */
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
    /** the item that counts for the pass */
    readonly divinity_property?: number
    /** the charge that opens the pass's second track -> how long the track stays open */
    readonly divinity_unlock?: { readonly [charge: number]: number }
  }
}
