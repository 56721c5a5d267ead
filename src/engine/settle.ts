// Runs the layouts that have changed, and moves the nodes to where the layout wants them.
import { frame, layoutTop } from './frame'
import { boxOf, flowsIn, layOut, layOutPinned, naturalSize } from './layout'
import type { Node } from './node'
import { keepsSize } from './rules'
import { view } from './view'

/** a layout can cause other layouts: so often they run in a frame */
const MOST_ROUNDS = 10

function differs(a: number, b: number): boolean {
  return !(Math.abs(a - b) < 0.01)
}

function resize(node: Node): void {
  const { size, said } = boxOf(node)
  const { rules } = node
  const next: [number, number] = [node.width, node.height]
  for (const axis of [0, 1] as const) {
    if (rules !== null && !keepsSize(rules, axis) && differs(size[axis], said[axis + 2] as number)) {
      next[axis] = size[axis]
    }
    said[axis + 2] = size[axis]
  }
  node.takeSize(next[0], next[1])
}

/** Pinned nodes keep the way that game code moved them, such as the contents of a scroll view. */
function move(node: Node, parent: Node, isPinned: boolean): void {
  const { corner, said } = boxOf(node)
  const place = [
    Math.round(corner[0]) + node.anchorX * node.width - parent.anchorX * parent.width,
    (1 - parent.anchorY) * parent.height - Math.round(corner[1]) - (1 - node.anchorY) * node.height,
  ] as const
  const now = [node.x, node.y] as const
  const next: [number, number] = [...now]
  for (const axis of [0, 1] as const) {
    if (Number.isNaN(corner[axis]) || !differs(place[axis], said[axis])) {
      continue
    }
    const moved = isPinned && !Number.isNaN(said[axis]) ? now[axis] - said[axis] : 0
    said[axis] = place[axis]
    next[axis] = place[axis] + moved
  }
  node.setPosition(next[0], next[1])
}

function apply(node: Node): void {
  const { flowing, pinned } = boxOf(node)
  for (const child of flowing) {
    resize(child)
    move(child, node, false)
    apply(child)
  }
  for (const child of pinned) {
    resize(child)
    move(child, node, true)
    apply(child)
  }
  node.content?.settled?.()
}

function settleTop(top: Node): void {
  const { rules, parent } = top
  if (rules === null) {
    return
  }
  if (rules.pin !== undefined && parent !== null) {
    layOutPinned(top, [parent.width, parent.height], view.safe)
    resize(top)
    move(top, parent, true)
  } else if (parent !== null && flowsIn(parent, top)) {
    // its parent has shared out the room, perhaps more or less of it than the rules ask for
    layOut(top, [top.width, top.height], view.safe)
  } else {
    const isWide = rules.hug === 'width' || rules.hug === 'both'
    const isHigh = rules.hug === 'height' || rules.hug === 'both'
    // a window can't be larger than the screen; its flexible parts shrink
    const most = rules.overflows ? { width: Number.POSITIVE_INFINITY, height: Number.POSITIVE_INFINITY } : view
    const width = rules.width ?? (isWide ? Math.min(most.width, naturalSize(top)[0]) : top.width)
    const height = rules.height ?? (isHigh ? Math.min(most.height, naturalSize(top, width)[1]) : top.height)
    layOut(top, [width, height], view.safe)
    top.takeSize(width, height)
  }
  apply(top)
}

/** lays out a node with all that depends on it, in the scene or not */
export function settleNow(node: Node): void {
  const top = layoutTop(node)
  frame.unsettled.delete(top)
  settleTop(top)
}

export function settleAll(): void {
  for (let round = 0; frame.unsettled.size > 0 && round < MOST_ROUNDS; round++) {
    const tops = [...frame.unsettled]
    frame.unsettled.clear()
    for (const top of tops) {
      if (top.activeInHierarchy) {
        settleTop(top)
      } else {
        frame.waiting.add(top)
      }
    }
  }
}
