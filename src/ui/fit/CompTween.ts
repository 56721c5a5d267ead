import { Component, type Node, register, type Vec2 } from '../../engine'

/** Lets a tween drive the node's look by one object. */
export class CompTween extends Component {
  /** @public */
  get tNode(): Node {
    return this.node
  }

  get alpha(): number {
    return this.node.opacity
  }

  set alpha(alpha: number) {
    this.node.opacity = alpha
  }

  get scale(): number {
    return this.node.scale
  }

  set scale(scale: number) {
    this.node.scale = scale
  }

  get position(): Vec2 {
    return this.node.position
  }

  set position({ x = 0, y = 0 }: Partial<Vec2>) {
    this.node.setPosition(x, y)
  }
}

register('CompTween', CompTween)
