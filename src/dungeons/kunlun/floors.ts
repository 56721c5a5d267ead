import type { ItemPair } from '../../app/cfg/rows'
import { combineItems } from '../../app/items/props'
import { zq } from '../../app/zq'
import { battlesOn } from './rules'
import type { PassRow, PointRow } from './tables'

const points = () => zq.cfg.get('Forbidden').get('ForbiddenPoint')

export const hasFloor = (floor: number): boolean => points().has(floor)

export const battlesOf = (floor: number): readonly PointRow[] => battlesOn(points(), floor)

/** The last battle of a floor: its row has the floor's awards. */
export const lastOf = (floor: number): PointRow | undefined => battlesOf(floor).at(-1)

export const passRows = (): readonly PassRow[] => zq.cfg.get('Forbidden').get('ForbiddenCarnetAward').values

const worth = (row: PointRow): string =>
  JSON.stringify(combineItems((row.every_award ?? []) as ItemPair[]).sort(([a], [b]) => a - b))

/** The first floor above this one with another daily award. */
export function nextDailyAward(row: PointRow): PointRow | undefined {
  const own = worth(row)
  for (let floor = row.id + 1; hasFloor(floor); floor++) {
    const last = lastOf(floor)
    if (last && worth(last) !== own) {
      return last
    }
  }
  return undefined
}
