// Runs in the browser: finds flaws of a picture, such as texts that overlap, and describes them.
import { game, type Node } from '../../src/engine'
import type { Rect } from '../../src/engine/math'
import type { Batch, Placement, TextLine } from '../../src/engine/render'
import { drawTree } from '../../src/engine/walk'

interface Seen {
  text: string
  /** the height of the letters on the screen */
  size: number
  box: Rect
}

const LEAST_SIZE = 17.5
/** the share of the smaller text that another text may cover */
const MUCH = 0.12
/** the share of a badge that may lie over a text */
const MUCH_OF_DOT = 0.15
/** the share of a line's height that letters fill */
const LETTERS = 0.8
/** texts under a layer that is darker than this aren't checked */
const VEIL = 0.3
/** texts that are fainter than this are appearing or vanishing */
const FAINT = 0.5
const KEY = /^[a-z]\w*(\.[a-z_]\w*)+$/i

const area = ({ width, height }: Rect): number => Math.max(0, width) * Math.max(0, height)

function common(one: Rect, other: Rect): Rect {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)]
  const width = Math.min(one.x + one.width, other.x + other.width) - x
  return { x, y, width, height: Math.min(one.y + one.height, other.y + other.height) - y }
}

function boxOf({ a, b, c, d, tx, ty }: Placement, left: number, bottom: number, right: number, top: number): Rect {
  const corners = [left, right].flatMap((x) => [bottom, top].map((y) => [a * x + c * y + tx, b * x + d * y + ty]))
  const [xs, ys] = [corners.map(([x = 0]) => x), corners.map(([, y = 0]) => y)]
  const [x, y] = [Math.min(...xs), Math.min(...ys)]
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y }
}

/** Finds badges, which must lie on the corner of their control, not on its text. */
function dotsBelow(node: Node): Rect[] {
  if (!node.active) {
    return []
  }
  return node.name === 'RedDot' ? [node.worldBox()] : node.children.flatMap(dotsBelow)
}

/** Finds the texts and badges of the uppermost view; views behind its dark layer aren't checked. */
function inSight(): { texts: Seen[]; dots: Rect[]; screen: Rect } {
  const screen = { x: 0, y: 0, width: game.view.width, height: game.view.height }
  const everywhere = { x: -1e4, y: -1e4, width: 2e4, height: 2e4 }
  const masks: Rect[] = [everywhere]
  const allDots = dotsBelow(game.root)
  let texts: Seen[] = []
  let dots: Rect[] = []
  const batch: Batch = {
    quad(at, _, left, bottom, right, top, _u0, _v0, _u1, _v1, colour) {
      const alpha = at.alpha * ((colour >>> 24) / 255)
      const box = boxOf(at, left, bottom, right, top)
      if (alpha > VEIL && area(common(box, screen)) > 0.98 * area(screen)) {
        texts = []
        dots = []
      }
      const shown = common(box, masks.at(-1) as Rect)
      dots.push(...allDots.filter((dot) => area(dot) < 2 * area(box) && area(common(dot, shown)) > 0.9 * area(box)))
    },
    text(at: Placement, { text, width, style }: TextLine, x, y) {
      const half = (style.size * LETTERS) / 2
      const whole = boxOf(at, x, y - half, x + width, y + half)
      const box = common(whole, masks.at(-1) as Rect)
      if (at.alpha > FAINT && text.trim() !== '' && area(box) > 0.7 * area(whole)) {
        texts.push({ text, size: style.size * Math.hypot(at.c, at.d), box })
      }
    },
    pushMask(at, left, bottom, right, top, isInverted) {
      const last = masks.at(-1) as Rect
      masks.push(isInverted ? last : common(last, boxOf(at, left, bottom, right, top)))
    },
    pushOutline: () => void masks.push(masks.at(-1) as Rect),
    popMask: () => void masks.pop(),
    mesh() {},
    quads() {},
    shape() {},
  }
  drawTree(game.root, null, batch)
  return { texts, dots, screen }
}

export function flaws(): string[] {
  const { texts, dots, screen } = inSight()
  const found = texts.flatMap(({ text, size, box }, at) => [
    ...(KEY.test(text) ? [`"${text}" has no words`] : []),
    ...(text.endsWith('…') ? [`"${text}" is cut off`] : []),
    ...(size < LEAST_SIZE ? [`"${text}" is only ${Math.round(size)} high`] : []),
    ...(dots.some((dot) => area(common(dot, box)) > MUCH_OF_DOT * area(dot)) ? [`a dot lies over "${text}"`] : []),
    ...(area(common(box, screen)) < 0.97 * area(box) ? [`"${text}" leaves the screen`] : []),
    ...texts
      .slice(at + 1)
      .filter((other) => area(common(box, other.box)) > MUCH * Math.min(area(box), area(other.box)))
      .map((other) => `"${other.text}" lies over "${text}"`),
  ])
  return [...new Set(found)]
}
