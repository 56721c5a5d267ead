import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { YunActModel } from '../../YunActModel'

export const Yunying60Val = { Keys: {}, _default: {}, Red: { gain: 1 } } as const

/** columns of awards: a free one and three paid ones */
export const COLUMNS = [0, 1, 2, 3] as const
export enum ColumnState {
  claimed = 0,
  locked = 1,
  ready = 2,
}
/** values of a column: whether it is bought, and its last claimed day */
export const Kept = { isBought: 1, claimed: 2 } as const
const [GROUPS, TIERS] = [1000, 100] as const

export const orderKey = (group: number, column: number, what: number): number => GROUPS * group + TIERS * column + what

export interface OrderRow {
  /** number of the group */
  readonly id: number
  /** day */
  readonly cid: number
  readonly award: readonly ItemPair[]
  readonly award_g1: readonly ItemPair[]
  readonly award_g2: readonly ItemPair[]
  readonly award_g3: readonly ItemPair[]
}

export const awardOfColumn = (row: OrderRow, column: number): readonly ItemPair[] =>
  column === 0 ? row.award : row[`award_g${column as 1 | 2 | 3}`]

/** Holds awards for each day of the event, in groups. Buyers of a column get its awards, too. */
export class Yunying60Model extends YunActModel {
  get groups(): readonly number[] {
    return this.getCfg()?.get('SkinToken')?.keys.map(Number) ?? []
  }

  rowsOf(group: number): readonly OrderRow[] {
    return this.getCfg()?.get('SkinToken')?.get(group)?.values ?? []
  }

  /** Gives the charges of a group's paid columns. */
  chargesOf(group: number): readonly number[] {
    return this.getCfg()?.get('Config')?.recharge_id?.[this.groups.indexOf(group)] ?? []
  }

  get days(): number {
    return models.YunModel.getActOpenData(this.type)?.act_open_days ?? 0
  }

  getState(group: number, column: number, what: number): number {
    return this.get(orderKey(group, column, what)) ?? 0
  }

  /** Gives the `ColumnState` of a day's award. */
  getGainState(group: number, day: number, column: number): ColumnState {
    const isOpen = column === 0 || this.getState(group, column, Kept.isBought) === 1
    if (!isOpen || this.days < day) {
      return ColumnState.locked
    }
    return this.getState(group, column, Kept.claimed) < day ? ColumnState.ready : ColumnState.claimed
  }

  hasState(group: number, day: number, state: ColumnState): boolean {
    return COLUMNS.some((column) => this.getGainState(group, day, column) === state)
  }

  getGainStateById(group: number): boolean {
    return this.rowsOf(group).some(({ cid }) => this.hasState(group, cid, ColumnState.ready))
  }

  private checkGainRed(): void {
    this.showRed(
      Yunying60Val.Red.gain,
      this.groups.some((group) => this.getGainStateById(group)),
    )
  }

  protected override checkRed(): void {
    this.checkGainRed()
  }
}
