// Rules that the client and the world share.
import type { Grouped, SubTable } from '../../app/cfg/rows'
import type { PointRow } from './tables'

/** The battles of a floor; empty when the floor doesn't exist. */
export const battlesOn = (points: SubTable<Grouped<PointRow>>, floor: number): readonly PointRow[] =>
  (points.has(floor) ? points.get(floor)?.values : null) ?? []
