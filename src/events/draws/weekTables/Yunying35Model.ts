import { SpringVal, type Table, TableModel } from '../tableRun/TableModel'
import type { DrawConfig, PrizeRow, TargetRow } from '../tables'

/** the same keys and badges as in the festival's tables @public */
export const YunYing35Val = SpringVal

/** A prize of one of the two weekly tables. Its number is unique in both. */
export interface CircleRow extends PrizeRow {
  readonly cid: number
  readonly circle: Table
}

export interface WeekTablesConfig extends DrawConfig {
  /** draws until the greatest prize is guaranteed */
  readonly baodi_1?: number
  /** ranking of the event */
  readonly skip_1?: number
  readonly explain_1?: string
}

/** Holds two tables of prizes, which change each week. */
export class Yunying35Model extends TableModel<WeekTablesConfig> {
  /** Gives a table of today's phase. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  private ofCycle(name: string): readonly any[] {
    return this.tableOfDay(name)?.get(this.getCycle)?.values ?? []
  }

  get Dragon(): string {
    return `Dragon${this.getKeyByDay}`
  }

  get Achieve(): string {
    return `Achieve${this.getKeyByDay}`
  }

  get rows(): readonly CircleRow[] {
    return this.ofCycle(this.Dragon)
  }

  override get targets(): readonly TargetRow[] {
    return this.ofCycle(this.Achieve)
  }

  override getCfgs(table: Table): readonly CircleRow[] {
    return this.rows.filter(({ circle }) => circle === table)
  }

  protected override targetKey({ cid = 0 }: TargetRow): number {
    return cid
  }

  getBigAwardCnt(): number {
    return this.get(SpringVal.Keys.lun_count) ?? 0
  }
}
