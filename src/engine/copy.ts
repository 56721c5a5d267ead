// Copies of nodes with all that is below them.
import { type Component, savedProperties } from './component'
import type { Node } from './node'

/** originals and their copies */
type Twins = Map<unknown, unknown>

export function copyPlace(from: Node, to: Node): void {
  to.layer = from.layer
  to.active = from.active
  to.levelOrder = from.levelOrder
  to.opacity = from.opacity
  to.angle = from.angle
  to.setPosition(from.x, from.y).setScale(from.scaleX, from.scaleY)
  to.setAnchor(from.anchorX, from.anchorY).setSize(from.width, from.height)
}

/**
 * Builds the tree and pairs originals with copies in twins, but sets no saved values yet: one may
 * refer to a node whose copy is made later. copyNode() fills them in.
 */
function twinOf(node: Node, twins: Twins): Node {
  const copy = new (node.constructor as new (name: string) => Node)(node.name)
  twins.set(node, copy)
  copyPlace(node, copy)
  // A record of its own, so that setting a rule on the copy leaves the original's alone.
  copy.rules = node.rules === null ? null : { ...node.rules }
  for (const component of node.components) {
    // Each twin is used once: if the copy made one component of a class itself and the original
    // has two, the first takes it and the second is added.
    const known = copy.getComponents(component.constructor as new () => Component)
    // a node that makes its own components has them already
    const twin = known.find((one) => one.constructor === component.constructor && !isTaken(one, twins))
    twins.set(component, twin ?? copy.addComponent(component.constructor as new () => Component))
  }
  for (const child of node.children) {
    const below = twins.get(child) === undefined ? twinOf(child, twins) : null
    if (below !== null) {
      copy.addChild(below)
      // Carried over to the copy only when it was this node; any other is dropped.
      below.placedBy = child.placedBy === node ? copy : null
    }
  }
  return copy
}

function isTaken(component: Component, twins: Twins): boolean {
  for (const twin of twins.values()) {
    if (twin === component) {
      return true
    }
  }
  return false
}

/** copies lists and records, replaces references to copied nodes, and shares all other values */
export function copiedValue(value: unknown, twins: Twins): unknown {
  if (Array.isArray(value)) {
    return value.map((one) => copiedValue(one, twins))
  }
  if (typeof value !== 'object' || value === null) {
    return value
  }
  // Plain records only. An instance of a class is replaced by its twin below, or shared when it
  // has none.
  if (Object.getPrototypeOf(value) === Object.prototype) {
    return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, copiedValue(one, twins)]))
  }
  return twins.get(value) ?? value
}

export function copyNode(node: Node): Node {
  const twins: Twins = new Map()
  const copy = twinOf(node, twins)
  for (const asset of node.holdings) {
    copy.hold(asset)
  }
  for (const [original, twin] of twins) {
    // Tells the map's two kinds apart: components have a 'node'.
    if ('node' in (original as object)) {
      const from = original as Component
      const to = twin as Component
      to.enabled = from.enabled
      to.savedHere = from.savedHere
      const values = from as unknown as Record<string, unknown>
      // Needs the finished map: a Slider's handle inside the copied tree becomes the copied
      // handle, one outside stays the same node.
      for (const name of savedProperties(from)) {
        ;(to as unknown as Record<string, unknown>)[name] = copiedValue(values[name], twins)
      }
    }
  }
  // Runs after all values are in, as assigning them could change a size set before.
  for (const [original, twin] of twins) {
    if (!('node' in (original as object))) {
      // the copy's size must not follow from its picture or text
      const { width, height } = original as Node
      ;(twin as Node).setSize(width, height)
    }
  }
  return copy
}
