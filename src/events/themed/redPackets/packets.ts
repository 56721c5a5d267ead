import type { Node } from '../../../engine'

/** "RedPaperItem": copies of a packet that lie still; windows come and go, these stay */
const pool: Node[] = []
const AT_FIRST = 10
/** so many fall at once, however long it rains */
const MOST = 30

export function initPool(template: Node): void {
  while (pool.length < AT_FIRST) {
    pool.push(template.clone())
  }
}

/** Null while the air is full of them. */
export function createItem(parent: Node, template: Node): Node | null {
  if (parent.children.length >= MOST) {
    return null
  }
  const packet = pool.pop() ?? template.clone()
  packet.active = true
  return parent.addChild(packet)
}

export function freeItem(packet: Node): void {
  packet.removeFromParent()
  pool.push(packet)
}
