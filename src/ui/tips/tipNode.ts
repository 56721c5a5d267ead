import { LayerType, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Component, componentClass, FlowLayout, game, type Node } from '../../engine'
import { ofClient } from '../../framework/client'
import { keptPrefabNode } from '../prefabs'

export const notifyLayer = (): Node => zq.layerMgr.getLayer(LayerType.Notify)

export const EVENT_TIP_HEIGHT = 136
const EVENT_TIP_WIDTH = 574
const EVENT_TIP_TOP = 40
const eventTipBoxes = ofClient(() => new Set<Node>())

/** Where tips of running events slide in at the upper edge. */
export function eventTipBox(name: string): Node {
  const box = zq.display.createNode(name, false, notifyLayer())
  box.setAnchor(0.5, 1).setSize(EVENT_TIP_WIDTH, 0)
  eventTipBoxes().add(box)
  return box
}

/** Places the tips of an event below those that other events show at the moment. */
export function placeEventTips(box: Node): void {
  let above = 0
  for (const other of eventTipBoxes()) {
    if (!other.isValid) {
      eventTipBoxes().delete(other)
    } else if (other !== box) {
      above += other.children.length
    }
  }
  if (box.children.length === 0) {
    box.setPosition(0, game.view.height / 2 - EVENT_TIP_TOP - above * EVENT_TIP_HEIGHT)
  }
}

/** A column whose tips move up when one of them goes. */
export function columnBox(name: string, spacingY: number): Node {
  const box = zq.display.createNode(name, false, notifyLayer())
  box.setAnchor(0.5, 0)
  Object.assign(box.addComponent(FlowLayout), { type: 'column', resize: 'container', spacingY })
  return box
}

/** A feature's tip: its prefab, and its component by the name under which the feature shares it. */
export function tipNode<T>(path: string, name: string, use: (node: Node, tip: T) => void): void {
  keptPrefabNode(path, (node) => {
    const type = ((shared as { [name: string]: unknown })[name] ?? componentClass(name)) as
      | (new () => Component)
      | undefined
    const tip = type && (node.getComponent(type) ?? node.addComponent(type))
    if (tip) {
      game.touch.addNotice(node)
      use(node, tip as T)
    } else {
      node.destroy()
    }
  })
}

/** The method that most tips have. */
export interface DataTip {
  setViewData(data: unknown): unknown
}
