import { Component, Node } from '../../../engine'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import type { TiledMapMeetContrller } from './TiledMapMeetContrller'

/** What draws a part of the war on the map. */
export abstract class LandLayer extends Component {
  /** set when the controller adds the layer */
  ctr!: TiledMapMeetContrller

  protected get war(): ZiroDuvMeetModel {
    return ZiroDuvMeetModel.ins
  }

  /** a layer of the map's file; maps may lack those that only hold what the war adds */
  protected layerOf(name: string): Node {
    const { tiledMap } = this.ctr
    const node = tiledMap.getLayer(name) ?? newHolder(name, tiledMap.node)
    node.active = true
    return node
  }
}

/** In it a point (x, y) of the map stands at (x, -y). */
export function newHolder(name: string, parent: Node): Node {
  return parent.addChild(new Node(name)).setAnchor(0, 1)
}

/** Nodes of one kind that wait to be used again. */
export class Spares {
  private readonly nodes: Node[] = []

  constructor(private readonly most: number) {}

  take(): Node | undefined {
    const node = this.nodes.shift()
    if (node) {
      node.active = true
    }
    return node
  }

  give(node: Node): void {
    if (this.nodes.length < this.most) {
      node.active = false
      this.nodes.push(node)
    } else {
      node.destroy()
    }
  }
}
