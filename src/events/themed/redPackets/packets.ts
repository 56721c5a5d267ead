import type { Node } from '../../../engine'
import { ofClient } from '../../../framework/client'

/** copies of "RedPaperItem" for reuse */
const pool = ofClient((): Node[] => [])
const AT_FIRST = 10
/** highest number of packets at a time */
const MOST = 30

export function initPool(template: Node): void {
  while (pool().length < AT_FIRST) {
    pool().push(template.clone())
  }
}

/** Makes a packet; null if the highest number is reached. */
export function createItem(parent: Node, template: Node): Node | null {
  if (parent.children.length >= MOST) {
    return null
  }
  const packet = pool().pop() ?? template.clone()
  packet.active = true
  return parent.addChild(packet)
}

/** Destroys the copies when the window closes, since they use its pictures. */
export function emptyPool(): void {
  for (const packet of pool().splice(0)) {
    packet.destroy()
  }
}

export function freeItem(packet: Node): void {
  packet.removeFromParent()
  pool().push(packet)
}
