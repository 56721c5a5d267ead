// Where nodes lie: from a node's own space to the screen and back.
import type { Rect, Vec2 } from './math'
import type { Node } from './node'
import type { Placement } from './render'

/** of a degree; fine enough that a straight line between two steps is right to a thousandth of a pixel */
const STEPS = 16
const ROUND = 360 * STEPS
const QUARTER = ROUND / 4
/** a quarter further on lie the cosines */
const SINES = Float64Array.from({ length: ROUND + QUARTER + 2 }, (_, step) => Math.sin((step / ROUND) * 2 * Math.PI))

/** writes where a node lies, given where its parent does */
export function place(node: Node, parent: Placement | null, at = node.world): void {
  let a = node.scaleX
  let b = 0
  let c = 0
  let d = node.scaleY
  const { angle } = node
  if (angle !== 0) {
    // a good deal faster than the real ones, which thousands of turning nodes ask for in every frame
    const turned = (angle - Math.floor(angle / 360) * 360) * STEPS
    const step = Math.floor(turned)
    const rest = turned - step
    const sinBefore = SINES[step] as number
    const cosBefore = SINES[step + QUARTER] as number
    const sin = sinBefore + ((SINES[step + 1] as number) - sinBefore) * rest
    const cos = cosBefore + ((SINES[step + QUARTER + 1] as number) - cosBefore) * rest
    b = sin * a
    a *= cos
    c = -sin * d
    d *= cos
  }
  const alpha = (node.opacity / 255) * node.ink * node.clarity
  const { x, y } = node
  if (parent === null) {
    at.a = a
    at.b = b
    at.c = c
    at.d = d
    at.tx = x
    at.ty = y
    at.alpha = alpha
    return
  }
  at.a = parent.a * a + parent.c * b
  at.b = parent.b * a + parent.d * b
  at.c = parent.a * c + parent.c * d
  at.d = parent.b * c + parent.d * d
  at.tx = parent.a * x + parent.c * y + parent.tx
  at.ty = parent.b * x + parent.d * y + parent.ty
  at.alpha = parent.alpha * alpha
}

/** the present place of a node, which may differ from the last frame */
export function placeNow(node: Node): Placement {
  place(node, node.parent === null ? null : placeNow(node.parent))
  return node.world
}

export function toWorld(node: Node, x: number, y: number): Vec2 {
  const { a, b, c, d, tx, ty } = placeNow(node)
  return { x: a * x + c * y + tx, y: b * x + d * y + ty }
}

export function toLocal(node: Node, worldX: number, worldY: number): Vec2 {
  const { a, b, c, d, tx, ty } = placeNow(node)
  const whole = a * d - b * c
  if (whole === 0) {
    return { x: 0, y: 0 }
  }
  const x = worldX - tx
  const y = worldY - ty
  return { x: (d * x - c * y) / whole, y: (a * y - b * x) / whole }
}

/** the upright rectangle around a node's own one, as `at` lays it */
export function boxAt(node: Node, at: Placement): Rect {
  const { width, height } = node
  const left = -width * node.anchorX
  const bottom = -height * node.anchorY
  const middleX = left + width / 2
  const middleY = bottom + height / 2
  const halfWidth = (Math.abs(at.a) * width + Math.abs(at.c) * height) / 2
  const halfHeight = (Math.abs(at.b) * width + Math.abs(at.d) * height) / 2
  return {
    x: at.a * middleX + at.c * middleY + at.tx - halfWidth,
    y: at.b * middleX + at.d * middleY + at.ty - halfHeight,
    width: halfWidth * 2,
    height: halfHeight * 2,
  }
}

/** in the parent's space */
export function boundingBox(node: Node): Rect {
  const inParent = { ...node.world }
  const own = node.world
  place(node, null)
  const box = boxAt(node, own)
  Object.assign(own, inParent)
  return box
}
