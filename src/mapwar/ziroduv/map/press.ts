// Ground, roads and buildings give way under the finger.
import { type Node, stopTweens, tween } from '../../../engine'

interface Rest {
  readonly x: number
  readonly y: number
  readonly anchorX: number
}

interface Press {
  /** to the right, so that it shrinks towards its middle */
  readonly across: number
  readonly down: number
  readonly scale?: number
  readonly onEnd?: () => void
}

const SECONDS = 0.05
const resting = new WeakMap<Node, Rest>()

/** Back to how it lay before, at once. */
export function endPress(node: Node): void {
  const rest = resting.get(node)
  if (rest) {
    resting.delete(node)
    stopTweens(node)
    node.setScale(1, 1)
    node.setAnchor(rest.anchorX, node.anchorY).setPosition(rest.x, rest.y)
  }
}

export function press(node: Node, { across, down, scale = 0.93, onEnd }: Press): void {
  endPress(node)
  const { x, y, anchorX } = node
  resting.set(node, { x, y, anchorX })
  node.setAnchor(0.5, node.anchorY).setPosition(x + across, y - down)
  tween(node)
    .to(SECONDS, { scale })
    .to(SECONDS, { scale: 1 })
    .call(() => {
      endPress(node)
      onEnd?.()
    })
    .start()
}
