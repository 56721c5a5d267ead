import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'

/** A level that can be bought: the price of reaching it, and the break level that it needs. */
export interface LevelRow {
  readonly id: number
  readonly break_limit?: number
  readonly upgrade_cost?: readonly ItemPair[]
}

interface LevelWalk {
  /** what comes next, in order */
  readonly rows: readonly LevelRow[]
  /** batches in which levels are sold */
  readonly steps: readonly number[]
  /** the level can't be reached yet */
  isShut(row: LevelRow): boolean
  /** one level is offered even when the bag can't pay it */
  readonly offersFirst: boolean
}

/** The largest batch of levels that the bag can pay; with no level the price of the first one. */
export function planLevels({ rows, steps, isShut, offersFirst }: LevelWalk): { levels: number; cost: ItemPair[] } {
  const most = Math.max(...steps)
  let plan = { levels: 0, cost: [] as ItemPair[] }
  let total: ItemPair[] = []
  for (const [counted, row] of rows.entries()) {
    const price = [...(row.upgrade_cost ?? [])]
    if (counted === most || isShut(row)) {
      return counted === 0 ? { levels: 0, cost: price } : plan
    }
    total = GameUtils.combineItems([...total, ...price])
    if (!(offersFirst && counted === 0) && !GameUtils.isEnoughItem(total)) {
      return counted === 0 ? { levels: 0, cost: total } : plan
    }
    if (steps.includes(counted + 1)) {
      plan = { levels: counted + 1, cost: total }
    }
  }
  return plan
}
