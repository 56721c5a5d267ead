import type { TreasureRules } from '../hunt/tables'

export interface BondRules extends TreasureRules {
  /** seconds between two free draws */
  readonly cd_time: number
}
