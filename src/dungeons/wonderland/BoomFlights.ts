/*
 * Moves a fire in a straight line from one node to another, calls `arrived`, then plays a burst
 * and keeps the node for a later flight.
 */
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { Node, tween } from '../../engine'

const FIRE = 51007102
const BURST = 51007103

/** The fire that flies from a bomb to the unit that it hurts. */
export class BoomFlights {
  private readonly kept: Node[] = []

  constructor(private readonly layer: Node) {}

  fly(from: Node, to: Node, arrived: () => void): void {
    const node = this.kept.pop() ?? new Node('fire')
    this.layer.addChild(node)
    // The two nodes may have different parents, so their world positions are turned into positions
    // in the layer.
    const [start, end] = [from, to].map((one) => {
      const { x, y } = one.worldPosition
      return this.layer.toLocal(x, y)
    }) as [{ x: number; y: number }, { x: number; y: number }]
    const [dx, dy] = [end.x - start.x, end.y - start.y]
    node.setPosition(start.x, start.y)
    node.angle = (Math.atan2(dy, dx) * 180) / Math.PI
    zq.display.addSkeleton(FIRE, node, { isAutoPlay: true, loop: true })
    // The speed is the same for all distances: 300 at a speed of 600 takes half a second.
    tween(node)
      .to(Math.hypot(dx, dy) / zq.cfg.get('Demon').get('Config').speed, { x: end.x, y: end.y })
      .call(() => {
        arrived()
        this.burst(node)
      })
      .start()
  }

  private burst(node: Node): void {
    node.angle = 0
    // The node is kept only after its burst, so a new flight can't take one that is still playing.
    const landed = () => {
      node.removeFromParent()
      this.kept.push(node)
    }
    zq.display.addSkeleton(BURST, node, {
      isAutoPlay: true,
      loop: false,
      playCompeletCall: Handler.create(null, landed, null, true),
    })
  }

  dispose(): void {
    for (const node of this.kept) {
      node.destroy()
    }
  }
}
