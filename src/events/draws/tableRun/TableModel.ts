import { Claim } from '../../../app/claims'
import { DrawModel } from '../DrawModel'
import { CLAIMED } from '../rules'
import type { DrawConfig, PrizeRow, TargetRow } from '../tables'

export const SpringVal = {
  Keys: { leiji_count: 1, last_id: 3, count_2: 4, count_1: 5, lun_count: 6 },
  _default: { 1: 0, 3: 0, 4: 0, 5: 0, 6: 0 },
  Red: { item1: 1, item10: 2, target: 3 },
} as const
const { Keys, Red } = SpringVal

/** The two tables. The first cell of the outer one leads to the inner one. */
export const Table = { inner: 1, outer: 2 } as const
export type Table = (typeof Table)[keyof typeof Table]

/** The key of a cell contains its table and its number. */
const TABLE = 1000
export const placeOf = (table: number, cid: number): number => TABLE * table + cid

/** Base of draws with two tables of prizes, around which a light runs. */
export abstract class TableModel<Config extends DrawConfig = DrawConfig> extends DrawModel<Config> {
  protected override readonly defaults: { readonly [key: number]: number } = SpringVal._default

  abstract get targets(): readonly TargetRow[]
  /** Gives the cells of a table in the order of the light. */
  abstract getCfgs(table: Table): readonly PrizeRow[]
  /** Hook: gives the key of a target for the server. */
  protected abstract targetKey(row: TargetRow): number

  getIdCid(place: number): { readonly id: number; readonly cid: number } {
    return { id: Math.floor(place / TABLE), cid: place % TABLE }
  }

  /** Gives how often a cell was drawn. */
  getCount(id: number, cid: number): number {
    return this.get(placeOf(id, cid)) ?? 0
  }

  get draws(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  /** Draws until a guaranteed big prize. */
  get left(): number {
    return (this.config.baodi ?? 0) - (this.get(Keys.count_2) ?? 0)
  }

  getTargetState(row: TargetRow): Claim {
    return this.get(CLAIMED + this.targetKey(row)) === 1
      ? Claim.claimed
      : row.schedule <= this.draws
        ? Claim.ready
        : Claim.pending
  }

  protected override checkRed(): void {
    this.showDrawReds(Red.item1, Red.item10)
    this.checkTargetRed()
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    this.showRed(Red.target, isDue)
    return isDue
  }
}
