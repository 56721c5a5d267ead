import { zq } from '../../app/zq'
import { game, intersects, isCutAway, type Node, type Rect } from '../../engine'
import { BaseButton } from '../../ui'

/** From the left and the upper edge of the screen. */
export interface Corner {
  readonly left: number
  readonly top: number
}

const GAP = 6
/** between two places that are tried */
const STEP = 20
const EDGE = 16
/** bars of the game lie above and below */
const [HEAD, FOOT] = [120, 130]
/** what fills more of the screen is its ground, as where a tap closes a window */
const GROUND = 0.3

/** Where a tap does something: in the windows, or without any on the page and its bars. */
function controls(): Rect[] {
  const { ui, tab, popup, dialog } = zq.layerMgr
  const windows = [popup, dialog].filter((layer) => layer.size() > 0).map(({ node }) => node)
  const layers = windows.length > 0 ? windows : [ui.node, tab]
  const ground = GROUND * game.view.width * game.view.height
  return layers
    .flatMap((layer) => layer.getComponentsInChildren(BaseButton))
    .filter(({ node, isHeard }) => isHeard && node.activeInHierarchy)
    .map(({ node }) => ({ node, box: node.worldBox() }))
    .filter(({ node, box }) => box.width * box.height < ground && isSeen(node, box))
    .map(({ box: { x, y, width, height } }) => ({
      x: x - GAP,
      y: y - GAP,
      width: width + 2 * GAP,
      height: height + 2 * GAP,
    }))
}

/** Rows of a list go on beyond its edges. */
function isSeen(node: Node, { x, y, width, height }: Rect): boolean {
  for (let above = node.parent; above !== null; above = above.parent) {
    if (isCutAway(above, x + width / 2, y + height / 2)) {
      return false
    }
  }
  return true
}

/** The place nearest to the wished one where something of that size lies on no control; the wished one if there is none. */
export function clearPlace({ width, height }: Node, wished: Corner): Corner {
  const taken = controls()
  const { width: across, height: down } = game.view
  const isClear = ({ left, top }: Corner) =>
    !taken.some((box) => intersects(box, { x: left, y: down - top - height, width, height }))
  const lefts = [...new Set([wished.left, across - EDGE - width, EDGE, (across - width) / 2])]
  const tops = Array.from({ length: Math.ceil((down - HEAD - FOOT - height) / STEP) }, (_, at) => HEAD + at * STEP)
  tops.sort((one, other) => Math.abs(one - wished.top) - Math.abs(other - wished.top))
  return [wished, ...tops.flatMap((top) => lefts.map((left) => ({ left, top })))].find(isClear) ?? wished
}
