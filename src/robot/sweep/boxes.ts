// Places of nodes and of their letters on the screen.
import type { Label, Node, RichText } from '../../engine'
import type { Batch, Placement } from '../../engine/render'

/** edges on the screen, y upwards */
export interface Box {
  readonly left: number
  readonly right: number
  readonly bottom: number
  readonly top: number
}

/** height of letters in parts of their size */
const INK = 0.86
const PLACE: Placement = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }
const nothing = () => {}

export const boxOf = (node: Node): Box => {
  const { x, y, width, height } = node.worldBox()
  return { left: x, right: x + width, bottom: y, top: y + height }
}

export const cross = (a: Box, b: Box): Box => ({
  left: Math.max(a.left, b.left),
  right: Math.min(a.right, b.right),
  bottom: Math.max(a.bottom, b.bottom),
  top: Math.min(a.top, b.top),
})

export const wide = ({ left, right }: Box): number => Math.max(0, right - left)
export const high = ({ bottom, top }: Box): number => Math.max(0, top - bottom)
export const area = (box: Box): number => wide(box) * high(box)

/** Returns how far the second box leaves the first one, at most. */
export const beyond = (a: Box, b: Box): number =>
  Math.max(a.left - b.left, b.right - a.right, a.bottom - b.bottom, b.top - a.top)

export const holds = (a: Box, b: Box): boolean => beyond(a, b) <= 2

interface Ink {
  /** the place of the letters, without the free room of the text's node */
  readonly box: Box
  /** the height of the smallest letters */
  readonly size: number
  /** Whether letters are left out. */
  readonly isShortened: boolean
}

export function inkOf(text: Label | RichText): Ink {
  const { node } = text
  let ink: Box | undefined
  let size = Number.POSITIVE_INFINITY
  let isShortened = false
  const batch: Batch = {
    text(_, { text: words, width, style }, x, y) {
      const half = (style.size * INK) / 2
      const own = { left: x, right: x + width, bottom: y - half, top: y + half }
      ink = ink
        ? {
            left: Math.min(ink.left, own.left),
            right: Math.max(ink.right, own.right),
            bottom: Math.min(ink.bottom, own.bottom),
            top: Math.max(ink.top, own.top),
          }
        : own
      size = Math.min(size, style.size)
      isShortened ||= words.endsWith('…') && !text.text.includes('…')
    },
    quad: nothing,
    mesh: nothing,
    quads: nothing,
    shape: nothing,
    pushMask: nothing,
    pushOutline: nothing,
    popMask: nothing,
  }
  text.draw(batch, PLACE)
  if (!ink) {
    // a font of pictures
    return { box: boxOf(node), size, isShortened }
  }
  const [a, b] = [node.toWorld(ink.left, ink.top), node.toWorld(ink.right, ink.bottom)]
  const [left, right] = a.x < b.x ? [a.x, b.x] : [b.x, a.x]
  const [bottom, top] = a.y < b.y ? [a.y, b.y] : [b.y, a.y]
  const scale = node.toWorld(0, 1).y - node.toWorld(0, 0).y
  return { box: { left, right, bottom, top }, size: size * Math.abs(scale), isShortened }
}
