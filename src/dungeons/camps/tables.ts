import type { ItemPair, Single } from '../../app/cfg/rows'
import type { FloorRow, LadderConfig } from '../ladder/LadderModel'

export interface BarrierRow extends FloorRow {
  readonly camp: number
}
export interface CampConfig extends LadderConfig {
  /** sweeps a day, and the cost of each */
  readonly mop_num: number
  readonly mop_cost: readonly ItemPair[]
  /** sweeps for which badges light up */
  readonly saodang_free: number
  /** progress from which fights may follow each other by themselves */
  readonly auto_fight_limit: number
}

declare module '../../app/registry' {
  interface Tables {
    TowerCamp: { Config: Single<CampConfig>; Barrier: BarrierRow }
  }
}
