// The positions and sizes of the realms' buildings on their land.

import type { MapPlace } from '../../map/MapLand'
import { UNIT } from '../../map/rules'

const USUAL = [307, 250] as const
/** by level */
const SIZES: readonly (readonly [width: number, height: number])[] = [
  [174, 119],
  [241, 171],
  [219, 142],
  [304, 187],
  [279, 204],
  [307, 200],
  [307, 216],
]

export function placeOf(id: number, level: number, [x, y]: readonly [x: number, y: number]): MapPlace {
  const [width, height] = SIZES[level] ?? USUAL
  return { id, x: x * UNIT, y: y * UNIT, width, height }
}
