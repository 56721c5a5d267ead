import type { Grouped, ItemPair } from '../../app/cfg/rows'

/** A target of an activity (`id`), which runs on certain days of the server. */
export interface TargetRow {
  readonly id: number
  readonly cid: number
  /** text; "{0}" is the target */
  readonly dec: string
  readonly target: number
  readonly award: readonly ItemPair[]
}

declare module '../../welfare/tables' {
  interface RankingactTables {
    TargetAct: Grouped<TargetRow>
    TargetConfig: {
      readonly id: number
      readonly round_limit?: number
      readonly open_time: readonly [first: number, last: number]
    }
  }
  interface RankingactConfig {
    /** item that the targets count */
    readonly dabiao_item?: number
  }
}
