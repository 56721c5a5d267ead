import { type Node, stopTweens, tween } from '../engine'
import { playOnce } from '../ui'

const STRUCK = 51000355
/** angles of a shaking tree, and seconds for each */
const TREMBLE = [1.6, -1.4, 1, -0.7, 0] as const
const SECONDS = 0.07

/** Shakes a tree after the hit of an axe, and lets the light in its crown fall. */
export function strikeTree(tree: Node | null, done?: () => void): void {
  if (tree) {
    stopTweens(tree)
    TREMBLE.reduce((moves, angle) => moves.to(SECONDS, { angle }), tween(tree)).start()
  }
  playOnce(STRUCK, tree, done)
}
