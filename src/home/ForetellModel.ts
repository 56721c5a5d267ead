import { BaseModel } from '../app/BaseModel'
import { Foretold } from '../app/items/behind'
import { GameUtils } from '../app/items/GameUtils'
import { zq } from '../app/zq'
import type { ForetellRow } from './tables'

const WAITS = 702501

/** The features that open as the player progresses. Each has a gift that can be claimed once the feature is open. */
export class ForetellModel extends BaseModel {
  declare static readonly ins: ForetellModel

  private get rows(): ForetellRow[] {
    return zq.cfg.get('Systemopen').get('Foretell').values
  }

  isClaimed({ id }: ForetellRow): boolean {
    return Boolean(this.get(id))
  }

  /** Days until the feature opens, estimated from the player's own pace; 0 without an estimate. */
  daysLeft({ id }: ForetellRow): number {
    return Number(this.get(Foretold.days + id) ?? 0)
  }

  isUnlocked(row: ForetellRow): boolean {
    return GameUtils.checkOpenLimit(row.system, false) && !(row.in_turns && this.daysLeft(row) > 0)
  }

  /** The feature is open and its gift is not claimed yet. */
  isReady(row: ForetellRow): boolean {
    return !this.isClaimed(row) && this.isUnlocked(row)
  }

  /** Claimable gifts come first, then features that are still locked. */
  getCfgs(): ForetellRow[] {
    const placed = this.rows.map((row) => {
      const order = [this.isReady(row) ? 0 : 1, this.isUnlocked(row) ? 1 : 0, this.get(row.id) ?? 0, row.sort, row.id]
      return { row, order }
    })
    return placed.sort((a, b) => firstDifference(a.order, b.order)).map(({ row }) => row)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(WAITS, this.rows.some((row) => this.isReady(row)) ? 1 : 0)
  }
}

const firstDifference = (a: readonly number[], b: readonly number[]): number =>
  a.map((value, at) => value - (b[at] ?? 0)).find((difference) => difference !== 0) ?? 0
