// Nodes behind a page's opaque ground aren't drawn, and their animations ask for no frame.
import type { Node } from './node'
import { placeNow } from './place'
import type { Placement } from './render'
import { view } from './view'

/** Paints all of its node, without a hole; it may change its mind. */
export interface Ground {
  readonly node: Node
  readonly isGround: boolean
}

/** parts of a pixel that can't be seen */
const CLOSE = 0.01

let ground: Ground | null = null
/** from the root to the ground: each node with its child on this way */
let way = new Map<Node, Node | null>()

function coversScreen({ width, height, anchorX, anchorY }: Node, { a, b, c, d, tx, ty }: Placement): boolean {
  const left = tx - a * width * anchorX
  const bottom = ty - d * height * anchorY
  return (
    b === 0 &&
    c === 0 &&
    left <= CLOSE &&
    bottom <= CLOSE &&
    left + a * width >= view.width - CLOSE &&
    bottom + d * height >= view.height - CLOSE
  )
}

/** Nothing above it cuts it off, or draws it in another order. */
function wayTo(node: Node): Map<Node, Node | null> | null {
  const found = new Map<Node, Node | null>()
  let below: Node | null = null
  for (let one: Node | null = node; one !== null; one = one.parent) {
    if (one.mask !== null || one.levelOrder || one.culled || !one.active) {
      return null
    }
    found.set(one, below)
    below = one
  }
  return found
}

/** called by opaque nodes while they are drawn; the last one that covers the screen counts */
export function noteGround(found: Ground, at: Placement): void {
  if (found !== ground && coversScreen(found.node, at)) {
    const there = wayTo(found.node)
    if (there !== null) {
      ground = found
      way = there
    }
  }
}

function stillHides(ground: Ground): boolean {
  const { node, isGround } = ground
  // a destroyed node is active until the end of the frame
  if (!isGround || !node.isValid || !node.activeInHierarchy || node.painter !== ground) {
    return false
  }
  const at = placeNow(node)
  return at.alpha === 1 && coversScreen(node, at)
}

/** The path from the scene's root to the node that hides all nodes drawn before it; empty when there is none. */
export function wayToGround(root: Node): ReadonlyMap<Node, Node | null> {
  const there = ground !== null && stillHides(ground) ? wayTo(ground.node) : null
  if (there?.has(root)) {
    way = there
  } else {
    ground = null
    way = new Map()
  }
  return way
}

/** whether the node lay behind the ground of the last picture */
export function isBehindGround(node: Node): boolean {
  let below = node
  for (let one: Node | null = node; one !== null; one = one.parent) {
    const next = way.get(one)
    if (next !== undefined) {
      return next !== null && below !== one && below.siblingIndex < next.siblingIndex
    }
    below = one
  }
  return false
}
