// Draws the scene from back to front. Nothing is made anew on the way.
import { wayToGround } from './ground'
import { contains, intersects, type Rect } from './math'
import type { Cutter, Node } from './node'
import { boxAt, place, placeNow } from './place'
import type { Batch, Placement } from './render'
import { view } from './view'

const NONE: readonly [number, number, number, number] = [0, 0, 0, 0]

function cut(node: Node, { bleed, soft, inverted }: Cutter, at: Placement, batch: Batch): void {
  const left = -node.width * node.anchorX
  const bottom = -node.height * node.anchorY
  const [above, right, below, before] = bleed ?? NONE
  batch.pushMask(
    at,
    left - before,
    bottom - below,
    left + node.width + right,
    bottom + node.height + above,
    inverted,
    soft,
  )
}

/** for nodes without children, whose place isn't read again: a single object stays in the processor's cache */
const passing: Placement = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }

/** lifted nodes, which are drawn after all nodes beside their parents */
const lifted: Node[] = []

function drawChildren(node: Node, first: number, batch: Batch): void {
  const { children } = node
  for (let i = first; i < children.length; i++) {
    const child = children[i] as Node
    if (child.active && !child.culled) {
      if (child.isLifted) {
        lifted.push(child)
      } else {
        drawTree(child, node.world, batch)
      }
    }
  }
  if (lifted.length > 0) {
    drawLifted(node, batch)
  }
}

function drawLifted(above: Node, batch: Batch): void {
  let left = 0
  for (let i = 0; i < lifted.length; i++) {
    const one = lifted[i] as Node
    const parent = one.parent as Node
    if (parent.parent === above) {
      drawTree(one, parent.world, batch)
    } else {
      lifted[left++] = one
    }
  }
  lifted.length = left
}

export function drawTree(node: Node, parent: Placement | null, batch: Batch): void {
  const { mask, painter, children } = node
  const at = children.length === 0 ? passing : node.world
  place(node, parent, at)
  if (at.alpha <= 0) {
    return
  }
  if (mask !== null) {
    cut(node, mask, at, batch)
  }
  painter?.draw?.(batch, at)
  if (node.levelOrder) {
    drawLevels(children, batch)
  } else if (children.length > 0) {
    drawChildren(node, 0, batch)
  }
  if (mask !== null) {
    batch.popMask()
  }
}

/** Draws the whole scene, except the nodes behind an opaque one that fills the screen. */
export function drawScene(root: Node, batch: Batch): void {
  drawFromGround(root, null, wayToGround(root), batch)
}

function drawFromGround(node: Node, parent: Placement | null, way: ReadonlyMap<Node, Node | null>, batch: Batch): void {
  const next = way.get(node) ?? null
  if (next === null) {
    drawTree(node, parent, batch)
    return
  }
  place(node, parent)
  drawFromGround(next, node.world, way, batch)
  drawChildren(node, next.siblingIndex + 1, batch)
}

/** by place in their cell: all first nodes, all second ones, and so on */
const levels: Node[][] = []

function collect(node: Node, level: number): number {
  const nodes = levels[level] ?? []
  levels[level] = nodes
  nodes.push(node)
  let next = level + 1
  for (const child of node.children) {
    if (child.active && !child.culled) {
      next = collect(child, next)
    }
  }
  return next
}

/**
 * Cells of one kind have the same pictures at the same places, so that drawing them level by level needs few changes
 * of page. Masks inside the cells would close before their contents come, so they cut nothing.
 */
function drawLevels(cells: readonly Node[], batch: Batch): void {
  let deepest = 0
  for (const cell of cells) {
    if (cell.active && !cell.culled) {
      deepest = Math.max(deepest, collect(cell, 0))
    }
  }
  for (let level = 0; level < deepest; level++) {
    const nodes = levels[level] as Node[]
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i] as Node
      place(node, (node.parent as Node).world)
      if (node.world.alpha > 0) {
        node.painter?.draw?.(batch, node.world)
      }
    }
    nodes.length = 0
  }
}

function cutBox(node: Node): Rect {
  const box = node.worldBox()
  const [above, right, below, before] = node.mask?.bleed ?? NONE
  return {
    x: box.x - before,
    y: box.y - below,
    width: box.width + before + right,
    height: box.height + above + below,
  }
}

/** whether some of the node lies on the screen, and inside the masks above it */
export function isInView(node: Node): boolean {
  const box = boxAt(node, placeNow(node))
  if (!node.activeInHierarchy || !intersects(box, { x: 0, y: 0, width: view.width, height: view.height })) {
    return false
  }
  for (let above = node.parent; above !== null; above = above.parent) {
    if (above.mask !== null && !above.mask.inverted && !intersects(box, cutBox(above))) {
      return false
    }
  }
  return true
}

/** whether a point of the screen is cut away by the node's own mask */
export function isCutAway(node: Node, x: number, y: number): boolean {
  return node.mask !== null && contains(cutBox(node), x, y) === node.mask.inverted
}
