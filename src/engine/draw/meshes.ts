// Corners of pictures that are more than one rectangle. They are kept until the node's size or the page changes.
import type { Insets, SpriteFrame } from '../assets/SpriteFrame'
import { isStillAt, type Picture } from '../render'

interface Sized {
  readonly width: number
  readonly height: number
  readonly anchorX: number
  readonly anchorY: number
}

/** a rectangle in the node's space, and its part of the frame in shares, from the upper left */
interface Piece {
  left: number
  bottom: number
  right: number
  top: number
  u0: number
  v0: number
  u1: number
  v1: number
}

/** a point in the node's space, and its place on the frame in shares, from the upper left */
type Corner = readonly [x: number, y: number, u: number, v: number]

const cornersOf = ({ left, top, right, bottom, u0, v0, u1, v1 }: Piece): readonly Corner[] => [
  [left, top, u0, v0],
  [right, top, u1, v0],
  [right, bottom, u1, v1],
  [left, bottom, u0, v1],
]

export class Mesh {
  readonly points: Float32Array
  readonly uvs: Float32Array
  readonly order: Uint16Array
  private readonly width: number
  private readonly height: number
  private readonly anchorX: number
  private readonly anchorY: number
  /** where the picture lay */
  private readonly place: Picture

  constructor(
    { width, height, anchorX, anchorY }: Sized,
    frame: SpriteFrame,
    private readonly page: Picture,
    /** four for each piece */
    corners: readonly Corner[],
    flip: boolean,
  ) {
    this.width = width
    this.height = height
    this.anchorX = anchorX
    this.anchorY = anchorY
    this.place = { ...page }
    this.points = new Float32Array(corners.length * 2)
    this.uvs = new Float32Array(corners.length * 2)
    this.order = Uint16Array.from(corners, (_, i) => i)
    const across = (share: number) =>
      page.left + (page.right - page.left) * (frame.u0 + (frame.u1 - frame.u0) * (flip ? 1 - share : share))
    const down = (share: number) => page.top + (page.bottom - page.top) * (frame.v0 + (frame.v1 - frame.v0) * share)
    corners.forEach(([x, y, u, v], i) => {
      this.points.set([x, y], i * 2)
      this.uvs.set([across(u), down(v)], i * 2)
    })
  }

  fits(width: number, height: number, anchorX: number, anchorY: number, page: Picture): boolean {
    return (
      width === this.width &&
      height === this.height &&
      anchorX === this.anchorX &&
      anchorY === this.anchorY &&
      page === this.page &&
      isStillAt(page, this.place)
    )
  }
}

/** edges that are together larger than the node are shrunk */
function stops(size: number, before: number, after: number): readonly [number, number, number, number] {
  const squeeze = Math.min(1, size / Math.max(1, before + after))
  return [0, before * squeeze, size - after * squeeze, size]
}

/** the corners keep their size, the edges stretch one way, the middle both */
export function slicedMesh(node: Sized, frame: SpriteFrame, page: Picture, insets: Insets, flip: boolean): Mesh {
  const [top, right, bottom, left] = insets
  const [first, last] = flip ? [right, left] : [left, right]
  const x = stops(node.width, first, last)
  const y = stops(node.height, top, bottom)
  const u = [0, left / frame.width, 1 - right / frame.width, 1]
  const shown = flip ? [...u].reverse().map((share) => 1 - share) : u
  const v = [0, top / frame.height, 1 - bottom / frame.height, 1]
  const startX = -node.width * node.anchorX
  const startY = node.height * (1 - node.anchorY)
  const pieces: Piece[] = []
  for (const row of [0, 1, 2] as const) {
    for (const column of [0, 1, 2] as const) {
      const next = { x: x[column + 1] as number, y: y[row + 1] as number }
      if (next.x > x[column] && next.y > y[row]) {
        pieces.push({
          left: startX + x[column],
          right: startX + next.x,
          top: startY - y[row],
          bottom: startY - next.y,
          u0: shown[column] as number,
          u1: shown[column + 1] as number,
          v0: v[row] as number,
          v1: v[row + 1] as number,
        })
      }
    }
  }
  return new Mesh(node, frame, page, pieces.flatMap(cornersOf), flip)
}

/** so many are never needed; a picture of one pixel must not stop the game */
const MOST_TILES = 4000

export function tiledMesh(node: Sized, frame: SpriteFrame, page: Picture, flip: boolean): Mesh {
  const pieces: Piece[] = []
  const startX = -node.width * node.anchorX
  const startY = node.height * (1 - node.anchorY)
  const { width, height } = frame
  for (let y = 0; y < node.height; y += height) {
    for (let x = 0; x < node.width && pieces.length < MOST_TILES; x += width) {
      const right = Math.min(node.width, x + width)
      const bottom = Math.min(node.height, y + height)
      pieces.push({
        left: startX + x,
        right: startX + right,
        top: startY - y,
        bottom: startY - bottom,
        u0: 0,
        u1: (right - x) / width,
        v0: 0,
        v1: (bottom - y) / height,
      })
    }
  }
  return new Mesh(node, frame, page, pieces.flatMap(cornersOf), flip)
}

/** the last two grow round the middle, from the top */
export type FillFrom = 'left' | 'right' | 'bottom' | 'top' | 'clockwise' | 'counterclockwise'

/** the part of a picture next to one of its edges, or a sector of it */
export function fillMesh(
  node: Sized,
  frame: SpriteFrame,
  page: Picture,
  share: number,
  from: FillFrom,
  flip: boolean,
): Mesh {
  if (from === 'clockwise' || from === 'counterclockwise') {
    return new Mesh(node, frame, page, sector(node, share, from === 'clockwise' ? 1 : -1), flip)
  }
  const u0 = from === 'right' ? 1 - share : 0
  const u1 = from === 'left' ? share : 1
  const v0 = from === 'bottom' ? 1 - share : 0
  const v1 = from === 'top' ? share : 1
  const startX = -node.width * node.anchorX
  const startY = node.height * (1 - node.anchorY)
  const left = startX + node.width * u0
  const right = startX + node.width * u1
  const top = startY - node.height * v0
  const bottom = startY - node.height * v1
  const corners = share > 0 ? cornersOf({ left, right, top, bottom, u0, v0, u1, v1 }) : []
  return new Mesh(node, frame, page, corners, flip)
}

/** Triangles from the middle to the edge, one for each side that the sector touches. */
function sector({ width, height, anchorX, anchorY }: Sized, share: number, way: 1 | -1): Corner[] {
  if (share <= 0 || width <= 0 || height <= 0) {
    return []
  }
  const end = share * 2 * Math.PI
  const corner = Math.atan2(width, height)
  const corners = [corner, Math.PI - corner, Math.PI + corner, 2 * Math.PI - corner]
  const stops = [0, ...corners.filter((angle) => angle < end), end]
  const at = (x: number, y: number): Corner => [
    (x + 0.5 - anchorX) * width,
    (y + 0.5 - anchorY) * height,
    x + 0.5,
    0.5 - y,
  ]
  const edge = stops.map((angle) => {
    const x = (way * Math.sin(angle)) / width
    const y = Math.cos(angle) / height
    const reach = 0.5 / Math.max(Math.abs(x), Math.abs(y))
    return at(x * reach, y * reach)
  })
  const middle = at(0, 0)
  return edge.slice(1).flatMap((next, i) => [middle, edge[i] as Corner, next, next])
}
