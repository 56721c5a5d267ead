// The plan of the city, in units from its middle, to the right and upwards.
import type { Wall } from './walls'

/** `scale`: pixels of a unit */
export const MAP = { width: 815, height: 780, scale: 2.2 } as const

type Place = readonly [x: number, y: number]

/** in the order of the statues, along the way to the gate: no crown reaches the plate of the statue behind it */
export const STATUE_PLACES: readonly Place[] = [
  [112, 264],
  [-112, 264],
  [112, 146],
  [-112, 146],
  [112, 28],
  [-112, 28],
]

const onBothSides = (places: readonly Place[]): Place[] =>
  places.flatMap(([x, y]): Place[] => [
    [-x, y],
    [x, y],
  ])

/** places where visitors rest: far enough from each other, and from the middle, where the player arrives */
export const WAYPOINTS: readonly Place[] = [
  // on the way to the gate: visitors here hide no statue
  [-24, 275],
  [36, 220],
  [-24, 165],
  [36, 110],
  [0, -227],
  ...onBothSides([
    // in the gardens
    [205, 150],
    [225, 75],
    // around the fire: no title reaches the plate of a statue
    [46, -62],
    [185, -56],
    [100, -117],
    [200, -117],
    [50, -172],
    [150, -172],
    [100, -227],
    [50, -282],
  ]),
]

const wall = (x: number, y: number, width: number, height: number): Wall => ({ x, y, width, height })

/** ponds in the gardens */
export const PONDS: readonly Wall[] = [wall(-302, 190, 120, 150), wall(302, 190, 120, 150)]

export const WALLS: readonly Wall[] = [
  // around the city
  wall(-400, 0, 40, 780),
  wall(400, 0, 40, 780),
  wall(0, 352, 815, 90),
  wall(0, -388, 815, 36),
  // the fire, and the bases of the statues
  wall(0, -126, 66, 34),
  ...STATUE_PLACES.map(([x, y]) => wall(x, y + 8, 74, 34)),
  ...PONDS,
]
