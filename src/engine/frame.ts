// What changed since the last picture. A leaf, because everything that can be seen writes here.

import type { Node } from './node'
import { hasOwnSize } from './rules'

export const frame = {
  /** something looks different */
  dirty: true,
  /** pictures so far; who was in the last one can be seen */
  count: 0,
  /** nodes whose layout starts with themselves and has to run again */
  unsettled: new Set<Node>(),
  /** such nodes that nobody can see: their turn comes when they are back in the scene */
  waiting: new WeakSet<Node>(),
  /** switched on since the last picture, within what was there already */
  appeared: new Set<Node>(),
  /** switched off since then: whoever is back before the next picture was never away */
  left: new Set<Node>(),
}

export function noteSwitch(node: Node, isOn: boolean): void {
  const [now, before] = isOn ? [frame.appeared, frame.left] : [frame.left, frame.appeared]
  if (!before.delete(node)) {
    now.add(node)
  }
}

/** Where a layout has to start so that a node gets its room: what lies further up takes no notice of it. */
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

/** Notes that a node wants more or less room, or gives it: whoever lays it out has to look again. */
export function unsettle(node: Node): void {
  const top = layoutTop(node)
  if (top.rules !== null) {
    frame.unsettled.add(top)
  }
}
