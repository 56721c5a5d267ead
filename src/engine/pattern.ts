// Makes many copies of one node: the steps that all copies share are done once.
import { type Component, savedProperties } from './component'
import { copiedValue, copyPlace } from './copy'
import type { Node } from './node'

type Values = Record<string, unknown>
type NodeType = new (name: string) => Node
type ComponentType = new () => Component

interface ComponentPlan {
  source: Component
  type: ComponentType
  /** properties that a new component does not have by itself, in the order in which they are set */
  sets: { name: string; value: unknown; isPlain: boolean }[]
}

interface NodePlan {
  source: Node
  /** place of its parent in the plan; -1 for the top */
  parent: number
  isPlacedByParent: boolean
  components: ComponentPlan[]
}

function isPlain(value: unknown): boolean {
  return typeof value !== 'object' || value === null
}

/** Like `clone()` of the node as it is now, and several times as fast from the second copy on. */
export class Pattern {
  private readonly plans: NodePlan[] = []

  constructor(private readonly source: Node) {
    this.plan(source, -1)
    this.findSets()
  }

  private plan(source: Node, parent: number): void {
    const at = this.plans.length
    const components = source.components.map((one) => ({
      source: one,
      type: one.constructor as ComponentType,
      sets: [],
    }))
    this.plans.push({ source, parent, isPlacedByParent: source.placedBy === source.parent, components })
    for (const child of source.children) {
      this.plan(child, at)
    }
  }

  /** tries all steps on a first copy, and keeps those that changed it */
  private findSets(): void {
    const twins = this.bareCopy()
    for (const { components } of this.plans) {
      for (const { source, sets } of components) {
        const twin = twins.get(source) as unknown as Values
        for (const name of savedProperties(source)) {
          const value = (source as unknown as Values)[name]
          if (!isPlain(value) || twin[name] !== value) {
            twin[name] = copiedValue(value, twins)
            sets.push({ name, value, isPlain: isPlain(value) })
          }
        }
      }
    }
    ;(twins.get(this.source) as Node).destroy()
  }

  private bareCopy(): Map<unknown, unknown> {
    const twins = new Map<unknown, unknown>()
    const nodes: Node[] = []
    for (const { source, parent, isPlacedByParent, components } of this.plans) {
      const node = new (source.constructor as NodeType)(source.name)
      copyPlace(source, node)
      node.rules = source.rules === null ? null : { ...source.rules }
      for (const { source: component, type } of components) {
        // a node that makes its own components has them already
        const known = node.components.find((one) => one.constructor === type)
        twins.set(component, known ?? node.addComponent(type))
      }
      const above = nodes[parent]
      if (above !== undefined) {
        above.addChild(node)
        node.placedBy = isPlacedByParent ? above : null
      }
      nodes.push(node)
      twins.set(source, node)
    }
    return twins
  }

  make(): Node {
    const twins = this.bareCopy()
    const top = twins.get(this.source) as Node
    for (const asset of this.source.holdings) {
      top.hold(asset)
    }
    for (const { components } of this.plans) {
      for (const { source, sets } of components) {
        const twin = twins.get(source) as Component & Values
        twin.enabled = source.enabled
        twin.savedHere = source.savedHere
        for (const { name, value, isPlain } of sets) {
          ;(twin as Values)[name] = isPlain ? value : copiedValue(value, twins)
        }
      }
    }
    for (const { source } of this.plans) {
      // the copy's size must not follow from its picture or text
      const twin = twins.get(source) as Node
      twin.setSize(source.width, source.height)
    }
    return top
  }
}
