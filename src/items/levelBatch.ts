import type { ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'

export interface Batch {
  upLevel: number
  cost: readonly ItemPair[]
}

interface Walk<Row> {
  /** levels in ascending order */
  rows: { readonly values: readonly Row[] }
  /** level now, and the highest there is */
  level: number
  last?: number
  /** how many levels one request may take */
  batches: readonly number[]
  /** price of reaching a level; a level without one can't be bought */
  costOf(row: Row): readonly ItemPair[] | undefined
  /** the walk can't enter this row */
  isShut?(row: Row): boolean
  /** the first level is offered whether the bag covers it or not */
  firstIsFree?: boolean
}

/** The largest batch of levels that the bag covers, with its price; the next level's price when it covers none. */
export function levelBatch<Row extends { readonly id: number }>(walk: Walk<Row>): Batch {
  const { level, last = Number.POSITIVE_INFINITY, batches } = walk
  const most = Math.max(...batches)
  let sum: readonly ItemPair[] = []
  let steps = 0
  let plan: Batch = { upLevel: 0, cost: [] }
  for (const row of walk.rows.values) {
    if (row.id <= level) {
      continue
    }
    const cost = walk.costOf(row)
    if (row.id > last || steps >= most || !cost || walk.isShut?.(row)) {
      return steps > 0 ? plan : { upLevel: 0, cost: cost ?? [] }
    }
    sum = GameUtils.combineItems(sum, cost)
    const mustHold = steps > 0 || !walk.firstIsFree
    if (mustHold && !GameUtils.isEnoughItem(sum)) {
      return steps > 0 ? plan : { upLevel: 0, cost: sum }
    }
    steps++
    if (batches.includes(steps)) {
      plan = { upLevel: steps, cost: sum }
    }
  }
  return plan
}
