import type { Single } from '../app/cfg/rows'

/** What the first charge brings, day by day, and the packs that follow it. */
export interface FirstRechargeTables {
  Config: Single<{ readonly first_charge: number }>
  FirstRecharge: { readonly id: number }
  Overflow: { readonly id: number }
}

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
    FirstRecharge: FirstRechargeTables
  }
}

declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** closed up to this stage of the idle battle */
    readonly adventure_limit?: number
    /** days that a server which was never merged must be open */
    readonly open_day?: number
    readonly open_module?: string
    /** listed only while the app is reviewed */
    readonly tishen_show?: number
    /** listed only while the server names its price */
    readonly reveal?: number
    /** in percent */
    readonly discount?: number
    readonly tag?: number
  }
}
