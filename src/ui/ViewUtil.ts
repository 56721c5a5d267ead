import { nodeTreeInfoLite } from '../app/GameComponent'
import { FontAsset, instantiate, type Node, Prefab, type Size, type TouchEvent, type Vec2 } from '../engine'
import { log } from '../framework/log'
import { resources } from '../framework/resources'

const tellFailure = (path: string) => (error: unknown) => log.engine.error(`名为【${path}】的资源加载失败`, error)

/** Operations on nodes that views share. */
export const ViewUtil = {
  nodeTreeInfoLite,

  /** Every node below whose name matches, parents before their children. */
  findNodes(pattern: RegExp, node: Node, found: Node[] = []): Node[] {
    for (const child of node.children) {
      if (child.name.search(pattern) >= 0) {
        found.push(child)
      }
      ViewUtil.findNodes(pattern, child, found)
    }
    return found
  },

  /** A point of one node's space in that of another. @public */
  calculateASpaceToBSpacePos(a: Node, b: Node, { x, y }: Vec2): Vec2 {
    const world = a.toWorld(x, y)
    return b.toLocal(world.x, world.y)
  },

  calculateScreenPosToSpacePos: (event: TouchEvent, node: Node): Vec2 => node.toLocal(event.x, event.y),

  /** The largest whole size of the same shape that fits. @public */
  uniformScale(width: number, height: number, maxWidth: number, maxHeight: number): Size {
    const scale = Math.min(maxWidth / width, maxHeight / height)
    return { width: Math.floor(width * scale), height: Math.floor(height * scale) }
  },

  /** A new instance of a prefab that is in memory. @public */
  createPrefabNode(path: string): Node | null {
    const prefab = resources.get(path, Prefab)
    return prefab && instantiate(prefab)
  },

  /** Null when there is no such prefab. @public */
  createPrefabNodeAsync(path: string): Promise<Node | null> {
    return new Promise((resolve) => {
      resources.loadPrefabNode(path, resolve, () => resolve(null))
    })
  },

  loadPrefabNode(path: string, callback: (node: Node, prefab: Prefab) => void): void {
    resources.loadPrefabNode(path, callback)
  },

  loadFont(path: string, callback: (font: FontAsset) => void): void {
    const font = resources.get(path, FontAsset, 'font')
    if (font) {
      callback(font)
    } else {
      resources.load(path, FontAsset, 'font').then(callback, tellFailure(path))
    }
  },
} as const
