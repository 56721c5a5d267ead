// Draws footpaths between the towns of the realms, with bridges over water and a wood in each bend.
import { type Spot as Point, pathBetween } from '../src/mapwar/realms/page/paths'
import { placeOf } from '../src/mapwar/realms/page/sizes'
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

/** distance between the middle of a path and the middle of the water, below which the path needs a bridge */
const WET = 50
/** trodden grass, and pale earth in its middle */
const TRODDEN = [
  ['#8f9a5e', 21, 0.34],
  ['#d9c88e', 15, 0.8],
  ['#f8efcf', 9, 1],
] as const
const PIECE = 12

const places = new Map(buildings.map(({ id, level, position }) => [id, placeOf(id, level, position)]))
const paths = buildings.flatMap(({ id, connection }) =>
  connection.flatMap((other) => {
    const [one, end] = [places.get(id), places.get(other)]
    return one && end ? [pathBetween(one, end)] : []
  }),
)
const toSpot = ([x, y]: Point): Spot => ({ x, y })
const ROADS: readonly (readonly Spot[])[] = paths.map(({ spots }) => spots.map(toSpot))
export const roadSpots: readonly Spot[] = ROADS.flat()

/** depth of a bend with room for a few trees */
const WOOD = 62
export const hollows: readonly Spot[] = paths.flatMap(({ hollow, depth }) =>
  Math.abs(depth) >= WOOD ? [toSpot(hollow)] : [],
)

const line = (spots: readonly Spot[]): string =>
  `M${spots.map(({ x, y }) => `${x.toFixed(0)} ${y.toFixed(0)}`).join('L')}`

const piece = (spots: readonly Spot[], draw: (path: string) => string): Part => {
  const [from, to] = [spots[0], spots.at(-1)] as [Spot, Spot]
  const [x, y] = [(from.x + to.x) / 2, (from.y + to.y) / 2]
  return { x, y, reach: Math.hypot(to.x - x, to.y - y) + 50, svg: draw(line(spots)) }
}

/** Returns the parts of a road over water, from bank to bank. */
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

/** Draws planks between two rails, with a shadow on the water. */
function bridge(path: string): string {
  const along = (colour: string, width: number, more = '') =>
    `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`
  return [
    `<g transform="translate(0 9)">${along('#2c6a80', 28, 'opacity=".35"')}</g>`,
    along('#4a3220', 31),
    along('#e8c890', 25),
    along('#b88a54', 25, 'stroke-dasharray="2 8"'),
    along('#8a5c34', 17),
    along('#d9ae72', 17, 'stroke-dasharray="8 2"'),
  ].join('')
}

/** Draws all edges below all earth, so that paths run into each other. */
export function roads(water: readonly Spot[]): Part[] {
  const pieces = ROADS.flatMap((road) =>
    Array.from({ length: Math.ceil((road.length - 1) / PIECE) }, (_, at) =>
      road.slice(at * PIECE, (at + 1) * PIECE + 1),
    ),
  )
  return [
    ...TRODDEN.flatMap(([colour, width, opacity]) =>
      pieces.map((one) => piece(one, (path) => stroke(path, colour, width, opacity))),
    ),
    ...ROADS.flatMap((road) => crossings(road, water)).map((one) => piece(one, bridge)),
  ]
}
