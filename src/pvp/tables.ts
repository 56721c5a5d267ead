import type { ItemPair, Single } from '../app/cfg/rows'

export interface PeakConfig {
  /** what a fight against a neighbour brings, won and lost */
  readonly local_battle_reward?: ItemPair
  readonly local_lost_reward?: ItemPair
}
export interface PeakTables {
  Config: Single<PeakConfig>
}

declare module '../app/registry' {
  interface Tables {
    Peak: PeakTables
  }
}
