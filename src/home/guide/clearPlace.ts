import { zq } from '../../app/zq'
import { game, intersects, type Node, type Rect } from '../../engine'
import { BaseButton } from '../../ui'

/** From the right and the upper edge of the screen. */
export interface Corner {
  readonly right: number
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
    .map(({ node }) => seenOf(node))
    .filter(({ width, height }) => width > 0 && height > 0 && width * height < ground)
}

/** With a gap around it. Rows of a list go on beyond its edges, unseen. */
function seenOf(node: Node): Rect {
  const { x, y, width, height } = node.worldBox()
  let [left, bottom, right, top] = [x - GAP, y - GAP, x + width + GAP, y + height + GAP]
  for (let above = node.parent; above !== null; above = above.parent) {
    if (above.mask !== null) {
      const view = above.worldBox()
      left = Math.max(left, view.x)
      bottom = Math.max(bottom, view.y)
      right = Math.min(right, view.x + view.width)
      top = Math.min(top, view.y + view.height)
    }
  }
  return { x: left, y: bottom, width: right - left, height: top - bottom }
}

/** The place nearest to the wished one where something of that size lies on no control; the wished one if there is none. */
export function clearPlace({ width, height }: Node, wished: Corner): Corner {
  const taken = controls()
  const { width: across, height: down } = game.view
  const isClear = ({ right, top }: Corner) =>
    !taken.some((box) => intersects(box, { x: across - right - width, y: down - top - height, width, height }))
  const rights = [...new Set([wished.right, EDGE, across - EDGE - width, (across - width) / 2])]
  const tops = Array.from({ length: Math.ceil((down - HEAD - FOOT - height) / STEP) }, (_, at) => HEAD + at * STEP)
  tops.sort((one, other) => Math.abs(one - wished.top) - Math.abs(other - wished.top))
  return [wished, ...tops.flatMap((top) => rights.map((right) => ({ right, top })))].find(isClear) ?? wished
}
