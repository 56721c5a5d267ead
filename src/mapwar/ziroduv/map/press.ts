// Animates ground, roads and buildings that are pressed.
import { type Node, stopTweens, tween } from '../../../engine'

interface Rest {
  readonly x: number
  readonly y: number
  readonly anchorX: number
}

interface Press {
  /** distance to the right that moves the anchor to the middle, so that the node shrinks towards it */
  readonly across: number
  readonly down: number
  readonly scale?: number
  readonly onEnd?: () => void
}

const SECONDS = 0.05
const resting = new WeakMap<Node, Rest>()

/** Restores the node's position and scale at once. */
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
