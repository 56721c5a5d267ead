// In the browser: what a look at the picture would find, told in words.
import { game } from '../../src/engine'
import type { Rect } from '../../src/engine/math'
import type { Batch, Placement, TextLine } from '../../src/engine/render'
import { drawTree } from '../../src/engine/walk'

interface Seen {
  text: string
  /** height of its letters on the screen */
  size: number
  box: Rect
}

const LEAST_SIZE = 17.5
/** of the smaller text, when another one lies over it */
const MUCH = 0.12
/** letters fill so much of their line */
const LETTERS = 0.8
/** what is darkened so far isn't read */
const VEIL = 0.3
/** fainter texts are on their way in or out */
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

/** Texts of the uppermost view; what lies behind its veil isn't read. */
function textsInSight(): { texts: Seen[]; screen: Rect } {
  const screen = { x: 0, y: 0, width: game.view.width, height: game.view.height }
  const everywhere = { x: -1e4, y: -1e4, width: 2e4, height: 2e4 }
  const masks: Rect[] = [everywhere]
  let texts: Seen[] = []
  const batch: Batch = {
    quad(at, _, left, bottom, right, top, _u0, _v0, _u1, _v1, colour) {
      const alpha = at.alpha * ((colour >>> 24) / 255)
      if (alpha > VEIL && area(common(boxOf(at, left, bottom, right, top), screen)) > 0.98 * area(screen)) {
        texts = []
      }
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
    popMask: () => void masks.pop(),
    mesh() {},
    quads() {},
    shape() {},
  }
  drawTree(game.root, null, batch)
  return { texts, screen }
}

export function flaws(): string[] {
  const { texts, screen } = textsInSight()
  const found = texts.flatMap(({ text, size, box }, at) => [
    ...(KEY.test(text) ? [`"${text}" has no words`] : []),
    ...(text.endsWith('…') ? [`"${text}" is cut off`] : []),
    ...(size < LEAST_SIZE ? [`"${text}" is only ${Math.round(size)} high`] : []),
    ...(area(common(box, screen)) < 0.97 * area(box) ? [`"${text}" leaves the screen`] : []),
    ...texts
      .slice(at + 1)
      .filter((other) => area(common(box, other.box)) > MUCH * Math.min(area(box), area(other.box)))
      .map((other) => `"${other.text}" lies over "${text}"`),
  ])
  return [...new Set(found)]
}
