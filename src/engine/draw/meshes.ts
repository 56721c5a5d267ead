// Corners of pictures that are more than one rectangle. They are kept until the node's size or the page changes.
import type { Insets, SpriteFrame } from '../assets/SpriteFrame'
import type { Picture } from '../render'

interface Sized {
  readonly width: number
  readonly height: number
  readonly anchorX: number
  readonly anchorY: number
}

/** a rectangle of the node's space, and what it shows: shares of the frame, from its upper left */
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

export class Mesh {
  readonly points: Float32Array
  readonly uvs: Float32Array
  readonly order: Uint16Array
  private readonly width: number
  private readonly height: number
  private readonly anchorX: number
  private readonly anchorY: number
  private readonly pageLeft: number
  private readonly pageTop: number

  constructor(
    { width, height, anchorX, anchorY }: Sized,
    frame: SpriteFrame,
    private readonly page: Picture,
    pieces: readonly Piece[],
    flip: boolean,
  ) {
    this.width = width
    this.height = height
    this.anchorX = anchorX
    this.anchorY = anchorY
    this.pageLeft = page.left
    this.pageTop = page.top
    this.points = new Float32Array(pieces.length * 8)
    this.uvs = new Float32Array(pieces.length * 8)
    this.order = Uint16Array.from({ length: pieces.length * 4 }, (_, i) => i)
    const across = (share: number) =>
      page.left + (page.right - page.left) * (frame.u0 + (frame.u1 - frame.u0) * (flip ? 1 - share : share))
    const down = (share: number) => page.top + (page.bottom - page.top) * (frame.v0 + (frame.v1 - frame.v0) * share)
    pieces.forEach(({ left, bottom, right, top, u0, v0, u1, v1 }, i) => {
      this.points.set([left, top, right, top, right, bottom, left, bottom], i * 8)
      this.uvs.set([across(u0), down(v0), across(u1), down(v0), across(u1), down(v1), across(u0), down(v1)], i * 8)
    })
  }

  fits(width: number, height: number, anchorX: number, anchorY: number, page: Picture): boolean {
    return (
      width === this.width &&
      height === this.height &&
      anchorX === this.anchorX &&
      anchorY === this.anchorY &&
      page === this.page &&
      page.left === this.pageLeft &&
      page.top === this.pageTop
    )
  }
}

/** edges that are larger than the node share what there is */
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
  return new Mesh(node, frame, page, pieces, flip)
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
  return new Mesh(node, frame, page, pieces, flip)
}

/** the part of a picture next to one of its edges */
export function fillMesh(
  node: Sized,
  frame: SpriteFrame,
  page: Picture,
  share: number,
  from: 'left' | 'right' | 'bottom' | 'top',
  flip: boolean,
): Mesh {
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
  return new Mesh(node, frame, page, share > 0 ? [{ left, right, top, bottom, u0, v0, u1, v1 }] : [], flip)
}
