import { type Table, TableModel } from '../../draws/tableRun/TableModel'
import type { DrawConfig, PrizeRow, TargetRow } from '../../draws/tables'

export { SpringVal } from '../../draws/tableRun/TableModel'

/** A prize; `id` is the number of its table. */
export interface DishRow extends PrizeRow {
  readonly cid: number
}

export interface SpringConfig extends DrawConfig {
  readonly explain1?: string
}

/** Holds a feast on two tables. Older servers have other prizes. */
export class SpringModel extends TableModel<SpringConfig> {
  /** Ending of the names of tables and texts. */
  override get getKeyByDay(): '' | '1' {
    return this.secondKey
  }

  get Dragon(): `Dragon${'' | '1'}` {
    return `Dragon${this.getKeyByDay}`
  }

  get Achieve(): `Achieve${'' | '1'}` {
    return `Achieve${this.getKeyByDay}`
  }

  get explain(): string | undefined {
    return this.config[`explain${this.getKeyByDay}`]
  }

  override get targets(): readonly TargetRow[] {
    return this.getCfg()?.get(this.Achieve)?.values ?? []
  }

  override getCfgs(table: Table): readonly DishRow[] {
    return this.getCfg()?.get(this.Dragon)?.get(table)?.values ?? []
  }

  protected override targetKey({ id }: TargetRow): number {
    return id
  }
}
