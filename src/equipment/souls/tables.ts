import type { ItemPair } from '../../app/cfg/rows'

/** a way to get items: text, and the module that it opens */
export type WayLink = readonly [words: string, module: string]

/** 1 attack, 2 defence, 3 function, 4 flames; 3 when absent */
export interface SoulPoolRow {
  readonly id: number
  readonly type?: number
}

declare module '../tables' {
  interface EquipConfig {
    /** time between two washes, in tenths of a second */
    readonly wash_cd?: number
    readonly flame_wash_cost?: readonly ItemPair[]
    /** ways to plaids, to souls, to flames */
    readonly skip_module2?: readonly WayLink[]
    readonly skip_module3?: readonly WayLink[]
    readonly skip_module4?: readonly WayLink[]
  }
}
declare module '../../app/cfg/rows' {
  interface EquipTables {
    SoulSkillspool: SoulPoolRow
  }
}
