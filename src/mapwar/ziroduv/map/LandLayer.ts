import { Component, Node } from '../../../engine'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import type { TiledMapMeetContrller } from './TiledMapMeetContrller'

/** Base of the components that draw a part of the war on the map. */
export abstract class LandLayer extends Component {
  /** set when the controller adds the layer */
  ctr!: TiledMapMeetContrller

  protected get war(): ZiroDuvMeetModel {
    return ZiroDuvMeetModel.ins
  }

  /** a layer of the map's file; layers that only hold nodes of the war may be missing in the file */
  protected layerOf(name: string): Node {
    const { tiledMap } = this.ctr
    const node = tiledMap.getLayer(name) ?? newHolder(name, tiledMap.node)
    node.active = true
    return node
  }
}

/** A holder whose children use the map's points: (x, y) of the map is (x, -y). */
export function newHolder(name: string, parent: Node): Node {
  return parent.addChild(new Node(name)).setAnchor(0, 1)
}

/** Unused nodes of one kind, which are kept to be used again. */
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
