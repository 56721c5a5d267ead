import type { Grouped, ItemPair } from '../../app/cfg/rows'

/** `id`: the period, `cid`: the floor */
export interface LawFloorRow {
  readonly id: number
  readonly cid: number
  readonly name: string
  /** one fight for each line-up */
  readonly fight_id: readonly number[]
  readonly award: readonly ItemPair[]
  /** code of the enemy's figure */
  readonly model: number
}

declare module '../../app/registry' {
  interface Tables {
    LawTrial: { LawTrial: Grouped<LawFloorRow> }
  }
}
