// Roads between the towns of the realms, with bridges where they meet water.
import { endOf } from '../src/mapwar/map/MapLand'
import { sizeOf, UNIT } from '../src/mapwar/realms/page/sizes'
import { buildings } from '../world/tables/mapwar/realmsLand'
import { stroke } from './kit/svg'

export interface Spot {
  readonly x: number
  readonly y: number
}
interface Part extends Spot {
  readonly reach: number
  readonly svg: string
}

const STEP = 20
/** of the road's middle from that of the water */
const WET = 52
/** its edge, and the sand between */
const ROAD = [
  ['#a8925c', 34],
  ['#ecdcae', 26],
] as const
const BRIDGE = [
  ['#5f4630', 46],
  ['#c99a62', 38],
] as const
const PLANK = 9

const ends = new Map(
  buildings.map(({ id, level, position: [x, y] }) => {
    const [width, height] = sizeOf(level)
    return [id, endOf({ id, x: x * UNIT, y: y * UNIT, width, height })] as const
  }),
)

/** each as spots close together */
const ROADS: readonly (readonly Spot[])[] = buildings.flatMap(({ id, connection }) =>
  connection.map((other) => {
    const [[x1, y1], [x2, y2]] = [ends.get(id) ?? [0, 0], ends.get(other) ?? [0, 0]]
    const count = Math.ceil(Math.hypot(x2 - x1, y2 - y1) / STEP)
    return Array.from({ length: count + 1 }, (_, at) => ({
      x: x1 + ((x2 - x1) * at) / count,
      y: y1 + ((y2 - y1) * at) / count,
    }))
  }),
)
export const roadSpots: readonly Spot[] = ROADS.flat()

const PIECE = 12
const piece = (spots: readonly Spot[], draw: (path: string) => string): Part => {
  const [from, to] = [spots[0], spots.at(-1)] as [Spot, Spot]
  const [x, y] = [(from.x + to.x) / 2, (from.y + to.y) / 2]
  const path = `M${from.x.toFixed(0)} ${from.y.toFixed(0)}L${to.x.toFixed(0)} ${to.y.toFixed(0)}`
  return { x, y, reach: Math.hypot(to.x - x, to.y - y) + 30, svg: draw(path) }
}

/** Where a road is over water: from bank to bank. */
function crossings(road: readonly Spot[], water: readonly Spot[]): Spot[][] {
  const found: Spot[][] = []
  let isWet = false
  for (const spot of road) {
    const was = isWet
    isWet = water.some(({ x, y }) => Math.hypot(x - spot.x, y - spot.y) < WET)
    if (isWet && !was) {
      found.push([])
    }
    if (isWet) {
      found.at(-1)?.push(spot)
    }
  }
  return found.filter(({ length }) => length > 1)
}

/** All edges lie below all sand, so that roads run into each other. */
export function roads(water: readonly Spot[]): Part[] {
  const pieces = ROADS.flatMap((road) =>
    Array.from({ length: Math.ceil((road.length - 1) / PIECE) }, (_, at) =>
      road.slice(at * PIECE, (at + 1) * PIECE + 1),
    ),
  )
  const planks = (path: string) =>
    `<path d="${path}" stroke="#7a5434" stroke-width="38" stroke-dasharray="2.500 ${PLANK}"/>`
  return [
    ...ROAD.flatMap(([colour, width]) => pieces.map((one) => piece(one, (path) => stroke(path, colour, width)))),
    ...ROADS.flatMap((road) => crossings(road, water)).map((one) =>
      piece(one, (path) => {
        const beams = BRIDGE.map(([colour, width]) => `<path d="${path}" stroke="${colour}" stroke-width="${width}"/>`)
        return beams.join('') + planks(path)
      }),
    ),
  ]
}
