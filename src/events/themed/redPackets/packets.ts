import type { Node } from '../../../engine'

/** "RedPaperItem": copies of a packet that lie still until another one falls */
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

/** With the window: each copy holds the window's pictures. */
export function emptyPool(): void {
  for (const packet of pool.splice(0)) {
    packet.destroy()
  }
}

export function freeItem(packet: Node): void {
  packet.removeFromParent()
  pool.push(packet)
}
