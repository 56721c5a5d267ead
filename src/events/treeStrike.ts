import { type Node, stopTweens, tween } from '../engine'
import { playOnce } from '../ui'

const STRUCK = 51000355
/** how a tree trembles: where it leans, and how long for */
const TREMBLE = [1.6, -1.4, 1, -0.7, 0] as const
const SECONDS = 0.07

/** An axe has hit a tree: it trembles, and what shines in its crown falls down. */
export function strikeTree(tree: Node | null, done?: () => void): void {
  if (tree) {
    stopTweens(tree)
    TREMBLE.reduce((moves, angle) => moves.to(SECONDS, { angle }), tween(tree)).start()
  }
  playOnce(STRUCK, tree, done)
}
