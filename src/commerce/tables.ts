import type { Single } from '../app/cfg/rows'

/** The tracks that a pass rewards. */
export interface PrivilegeConfig {
  /** charge that buys the pass of the battle track */
  readonly battle_unlock?: number
  /** item whose count is the progress of the boss track */
  readonly boss_property?: number
}

/** Features add the sub-tables that they read. */
export interface PrivilegeTables {
  Config: Single<PrivilegeConfig>
}

declare module '../app/registry' {
  interface Tables {
    Privilege: PrivilegeTables
  }
}

declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** closed up to this stage of the idle battle */
    readonly adventure_limit?: number
    /** days that a server which was never merged must be open */
    readonly open_day?: number
    readonly open_module?: string
  }
}
