import { type Table, TableModel } from '../../draws/tableRun/TableModel'
import type { DrawConfig, PrizeRow, TargetRow } from '../../draws/tables'

export { SpringVal } from '../../draws/tableRun/TableModel'

/** A prize; `id` is the table on which it lies. */
export interface DishRow extends PrizeRow {
  readonly cid: number
}

export interface SpringConfig extends DrawConfig {
  readonly explain1?: string
}

/** A feast on two tables; on older servers it serves other dishes. */
export class SpringModel extends TableModel<SpringConfig> {
  /** What the names of tables and texts end with. */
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
