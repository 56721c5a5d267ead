// Calculates footpaths between buildings: a path bends around a wood, with banners along it.
import { endOf, type MapPlace } from '../../map/MapLand'

export type Spot = readonly [x: number, y: number]

/** between two spots of a path */
const STEP = 20
/** distance of a path from the straight line: as a share of its length, and at most */
const [BEND, MOST] = [0.17, 96]
/** size of the path's small turns */
const SWAY = 9
const [BANNERS, FIRST, ASIDE] = [80, 90, 15]

interface Path {
  readonly spots: readonly Spot[]
  /** the middle of the hollow around which the path bends, and the hollow's depth */
  readonly hollow: Spot
  readonly depth: number
}

/** The same path for both orders of the buildings. */
export function pathBetween(one: MapPlace, other: MapPlace): Path {
  const [a, b] = one.id < other.id ? [one, other] : [other, one]
  const [[x1, y1], [x2, y2]] = [endOf(a), endOf(b)]
  const length = Math.hypot(x2 - x1, y2 - y1)
  const [right, down] = [(x2 - x1) / length, (y2 - y1) / length]
  const depth = Math.min(MOST, length * BEND) * ((a.id + b.id) % 3 ? 1 : -1)
  const count = Math.ceil(length / STEP)
  const spots = Array.from({ length: count + 1 }, (_, at): Spot => {
    const way = at / count
    const aside = (depth + SWAY * Math.sin(way * 17 + a.id)) * Math.sin(way * Math.PI)
    return [x1 + way * length * right - aside * down, y1 + way * length * down + aside * right]
  })
  return { spots, hollow: [(x1 + x2) / 2, (y1 + y2) / 2], depth }
}

/** The path from one building to another, in this direction. */
export function pathFrom(start: MapPlace, end: MapPlace): readonly Spot[] {
  const { spots } = pathBetween(start, end)
  return start.id < end.id ? spots : [...spots].reverse()
}

/** The positions of banners beside the path, where no building hides them. */
export function bannersAlong({ spots }: Path): Spot[] {
  const every = BANNERS / STEP
  const first = Math.ceil(FIRST / STEP)
  return spots.flatMap(([x, y], at) => {
    const isOne = at >= first && at <= spots.length - 1 - first && (at - first) % every === 0
    return isOne ? [[x, y - ASIDE] as const] : []
  })
}
