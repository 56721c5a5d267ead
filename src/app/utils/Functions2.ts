import { assets, type Component, JsonAsset, Node, type Vec2 } from '../../engine'

/*
 * Functions of the mini-game before login.
 */

const FOLDER = 'parking/config/'

/** A table of the mini-game, whose bundle is loaded already, or its entry under the key. */
// biome-ignore lint/suspicious/noExplicitAny: each table has a shape of its own
export function getCfg(name: string, key?: string | number): any {
  const table = assets.bundle('minigame')?.get(`${FOLDER}${name}`, JsonAsset)?.json as { [key: string]: unknown }
  return key === undefined ? table : table?.[key]
}

/** The active children under a touch, the nearest first. */
export function getTouchedChildren(parent: Node | Component, touch: Vec2): Node[] {
  const node = parent instanceof Node ? parent : parent.node
  const { x, y } = node.toLocal(touch.x, touch.y)
  const away = (child: Node) => Math.hypot(child.x - x, child.y - y)
  return node.children
    .filter((child) => {
      const box = child.boundingBox()
      return child.active && x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height
    })
    .sort((a, b) => away(a) - away(b))
}
