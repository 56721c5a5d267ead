import { type Area, Cells } from './cells'

/** side of the squares into which the pictures of the lands are cut */
export const SQUARE = 256
/** units around a building that its card and other signs need */
const AROUND = { side: 60, above: 150, below: 90 } as const

/** A building at a point of the land, in pixels; y grows downwards. */
export interface MapPlace {
  readonly id: number
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
}

/** how a building looks at the moment */
export interface PlaceLook {
  /** without its ending: "…_l" is the building, "…_g" its shine while it is chosen */
  readonly image: string
  readonly isGrey?: boolean
  /** effect around the building */
  readonly effect?: number
}

/** A way between two buildings; without an image it is invisible. */
export interface LinkLook {
  readonly image?: string
  /** positions of images along a way that the land's own picture shows; without them one image covers the whole way */
  readonly marks?: readonly (readonly [x: number, y: number])[]
  /** the image is repeated along the way instead of being stretched */
  readonly isTiled?: boolean
}

/** The data that one of the wars gives for its land. */
export interface LandOrder {
  /** folder of the squares */
  readonly picture: string
  readonly size: readonly [width: number, height: number]
  readonly places: readonly MapPlace[]
  /** ids of linked places; the order within a pair doesn't matter */
  readonly links: readonly (readonly [number, number])[]
  look(id: number): PlaceLook
  link(one: number, other: number): LinkLook
}

export interface MapLink {
  readonly key: string
  readonly ids: readonly [number, number]
  readonly from: readonly [number, number]
  readonly to: readonly [number, number]
}

/** The point where a way meets a building. */
export const endOf = ({ x, y, height }: MapPlace): readonly [number, number] => [x, y - Math.ceil(height / 3)]

function areaOfPlace({ x, y, width, height }: MapPlace): Area {
  const { side, above, below } = AROUND
  return { x: x - width / 2 - side, y: y - height - above, width: width + 2 * side, height: height + above + below }
}

/** the greatest distance of a way from the straight line */
const BEND = 130

function areaOfLink({ from: [x1, y1], to: [x2, y2] }: MapLink): Area {
  const [width, height] = [Math.abs(x1 - x2), Math.abs(y1 - y2)]
  return { x: Math.min(x1, x2) - BEND, y: Math.min(y1, y2) - BEND, width: width + 2 * BEND, height: height + 2 * BEND }
}

/** A link's key, and its direction, begin with the smaller id. */
export function linksOf(order: Pick<LandOrder, 'places' | 'links'>): MapLink[] {
  const places = new Map(order.places.map((place) => [place.id, place]))
  const links = new Map<string, MapLink>()
  for (const pair of order.links) {
    const [a, b] = pair[0] < pair[1] ? pair : [pair[1], pair[0]]
    const [one, other] = [places.get(a), places.get(b)]
    if (one && other) {
      const key = `${a}_${b}`
      links.set(key, { key, ids: [a, b], from: endOf(one), to: endOf(other) })
    }
  }
  return [...links.values()]
}

/** A land with its buildings and ways, sorted by squares, so that the visible ones are found fast. */
export class MapLand {
  readonly cells: Cells
  readonly places: ReadonlyMap<number, MapPlace>
  private readonly placesIn: ReadonlyMap<string, readonly MapPlace[]>
  private readonly linksIn: ReadonlyMap<string, readonly MapLink[]>

  constructor(readonly order: LandOrder) {
    const [width, height] = order.size
    this.cells = new Cells(SQUARE, width, height)
    this.places = new Map(order.places.map((place) => [place.id, place]))
    this.placesIn = this.cells.sort(order.places, areaOfPlace)
    this.linksIn = this.cells.sort(linksOf(order), areaOfLink)
  }

  /** The places and links in these squares, without duplicates. */
  within(squares: readonly string[]) {
    return {
      places: new Set(squares.flatMap((name) => this.placesIn.get(name) ?? [])),
      links: new Set(squares.flatMap((name) => this.linksIn.get(name) ?? [])),
    }
  }
}
