import type { Single } from '../app/cfg/rows'

/** The tracks that a pass rewards. */
export interface PrivilegeConfig {
  /** charge that buys the pass of the battle track */
  readonly battle_unlock?: number
  /** item whose count is the progress of the boss track */
  readonly boss_property?: number
}

declare module '../app/registry' {
  interface Tables {
    Privilege: { Config: Single<PrivilegeConfig> }
  }
}
