// Simple vector shapes as quads. A thin edge that fades out makes them smooth at any size and angle.
import type { Drawing, DrawnPath } from '../render'

export interface ShapeMesh {
  points: Float32Array
  /** one for each corner */
  colours: Uint32Array
  order: Uint16Array
}

/** half the width of the fading edge, in logical pixels */
const SOFT = 0.6
/** sharp corners of a line reach out this far at most, in parts of its width */
const LONGEST_CORNER = 3

const meshes = new WeakMap<Drawing, ShapeMesh>()

class Builder {
  readonly points: number[] = []
  readonly colours: number[] = []
  readonly order: number[] = []

  corner(x: number, y: number, colour: number): number {
    this.points.push(x, y)
    return this.colours.push(colour) - 1
  }

  quad(a: number, b: number, c: number, d: number): void {
    this.order.push(a, b, c, d)
  }

  /** joins two rows of corners that run side by side */
  ribbon(one: readonly number[], other: readonly number[], closed: boolean): void {
    const last = closed ? one.length : one.length - 1
    for (let i = 0; i < last; i++) {
      const next = (i + 1) % one.length
      this.quad(one[i] as number, one[next] as number, other[next] as number, other[i] as number)
    }
  }
}

interface Spot {
  x: number
  y: number
  /** to the left of the way, stretched where the way turns */
  sideX: number
  sideY: number
}

function spotsOf({ points, closed }: DrawnPath): Spot[] {
  const count = points.length / 2
  const at = (i: number): readonly [number, number] => {
    const k = closed ? (i + count) % count : Math.min(count - 1, Math.max(0, i))
    return [points[k * 2] as number, points[k * 2 + 1] as number]
  }
  return Array.from({ length: count }, (_, i) => {
    const [x, y] = at(i)
    const before = sideOf(at(i - 1), [x, y])
    const after = sideOf([x, y], at(i + 1))
    const one = before ?? after ?? [0, 1]
    const other = after ?? one
    const sumX = one[0] + other[0]
    const sumY = one[1] + other[1]
    const length = Math.hypot(sumX, sumY) || 1
    const stretch = Math.min(LONGEST_CORNER, 2 / length)
    return { x, y, sideX: (sumX / length) * stretch, sideY: (sumY / length) * stretch }
  })
}

function sideOf(from: readonly [number, number], to: readonly [number, number]): [number, number] | null {
  const x = to[0] - from[0]
  const y = to[1] - from[1]
  const length = Math.hypot(x, y)
  return length < 1e-6 ? null : [-y / length, x / length]
}

const clear = (colour: number): number => (colour & 0xffffff) >>> 0

function row(build: Builder, spots: readonly Spot[], distance: number, colour: number): number[] {
  return spots.map(({ x, y, sideX, sideY }) => build.corner(x + sideX * distance, y + sideY * distance, colour))
}

/** positive when the path runs counter-clockwise, with its inside to the left */
function areaOf(points: readonly number[]): number {
  let sum = 0
  for (let i = 0; i < points.length; i += 2) {
    const next = (i + 2) % points.length
    sum += (points[i] as number) * (points[next + 1] as number) - (points[next] as number) * (points[i + 1] as number)
  }
  return sum
}

/** for outlines without dents, which all shapes of the game have */
function fill(build: Builder, path: DrawnPath, colour: number): void {
  const inwards = areaOf(path.points) > 0 ? SOFT : -SOFT
  const spots = spotsOf({ ...path, closed: true })
  const inner = row(build, spots, inwards, colour)
  const outer = row(build, spots, -inwards, clear(colour))
  for (let i = 1; i + 1 < inner.length; i += 2) {
    const third = inner[i + 1] as number
    build.quad(inner[0] as number, inner[i] as number, third, inner[i + 2] ?? third)
  }
  build.ribbon(inner, outer, true)
}

function stroke(build: Builder, path: DrawnPath, colour: number, width: number): void {
  const spots = spotsOf(path)
  const half = width / 2
  const solid = Math.max(0.01, half - SOFT)
  const left = row(build, spots, solid, colour)
  const right = row(build, spots, -solid, colour)
  build.ribbon(left, right, path.closed)
  build.ribbon(row(build, spots, half + SOFT, clear(colour)), left, path.closed)
  build.ribbon(right, row(build, spots, -half - SOFT, clear(colour)), path.closed)
}

function build(drawing: Drawing): ShapeMesh {
  const builder = new Builder()
  for (const path of drawing.paths) {
    if (path.fill !== undefined && path.points.length >= 6) {
      fill(builder, path, path.fill)
    }
    if (path.stroke !== undefined && path.points.length >= 4) {
      stroke(builder, path, path.stroke, path.width)
    }
  }
  return {
    points: Float32Array.from(builder.points),
    colours: Uint32Array.from(builder.colours, (colour) => colour >>> 0),
    order: Uint16Array.from(builder.order),
  }
}

export function meshOf(drawing: Drawing): ShapeMesh {
  const known = meshes.get(drawing)
  if (known !== undefined) {
    return known
  }
  const mesh = build(drawing)
  meshes.set(drawing, mesh)
  return mesh
}
