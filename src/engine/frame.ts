// The changes since the last frame. This file imports nothing, because all visible things write here.

import type { Node } from './node'
import { hasOwnSize } from './rules'

export const frame = {
  /** something looks different */
  dirty: true,
  /** number of frames so far; nodes of the last frame are visible */
  count: 0,
  /** nodes whose layout starts with themselves and has to run again */
  unsettled: new Set<Node>(),
  /** such nodes outside of the scene: their layout runs when they are back */
  waiting: new WeakSet<Node>(),
  /** nodes that were switched on since the last frame, below nodes that were on already */
  appeared: new Set<Node>(),
  /** nodes that were switched off since the last frame; a node that is on again before the next frame is taken out */
  left: new Set<Node>(),
}

export function noteSwitch(node: Node, isOn: boolean): void {
  const [now, before] = isOn ? [frame.appeared, frame.left] : [frame.left, frame.appeared]
  if (!before.delete(node)) {
    now.add(node)
  }
}

/** The node at which a layout has to start so that this node gets its room. Layouts further up don't depend on it. */
export function layoutTop(node: Node): Node {
  let top = node
  while (top.parent !== null && top.parent.rules !== null) {
    top = top.parent
    if (hasOwnSize(top)) {
      break
    }
  }
  return top
}

/** Notes that the node's size or room has changed, so that its layout runs again. */
export function unsettle(node: Node): void {
  const top = layoutTop(node)
  if (top.rules !== null) {
    frame.unsettled.add(top)
  }
}
