// What a prefab file holds: the recipe's nodes with unmistakable names, references that count from the root, and sizes.
import type { NodeRef } from '../../src/engine/jsx/components'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import type { LayoutRules } from '../../src/engine/layout'
import { measure } from './measure'

type Components = SavedNode['components']

/** Copies a recipe's nodes, which may stand in several prefabs. */
class Writer {
  /** references of the prefab, counted from its root */
  private readonly found: string[] = []

  write(root: SavedNode): { file: SavedNode; references: readonly string[] } {
    return { file: this.node(root, root.name, ''), references: this.found }
  }

  private node(node: SavedNode, name: string, path: string): SavedNode {
    const { children, components } = node
    const own = { ...node, name, components: this.components(components, path) }
    if (children !== undefined) {
      const seen = new Map<string, number>()
      own.children = children.map((child) => {
        const unique = counted(child.name, seen)
        return this.node(child, unique, path === '' ? unique : `${path}/${unique}`)
      })
    }
    return own
  }

  private components(components: Components, path: string): Components {
    const own: Components = {}
    for (const name in components) {
      if (components[name] !== undefined) {
        own[name] = this.rooted(components[name], path) as object
      }
    }
    return own
  }

  /** references of a component count from its own node in a recipe; what has none is shared, not copied */
  private rooted(value: unknown, path: string): unknown {
    if (value === null || typeof value !== 'object') {
      return value
    }
    if ('$node' in value) {
      const $node = [path, (value as NodeRef).$node].filter((part) => part !== '').join('/')
      this.found.push($node)
      return { $node }
    }
    if (Array.isArray(value)) {
      return typeof value[0] === 'object' ? value.map((one) => this.rooted(one, path)) : value
    }
    let copy: Record<string, unknown> | undefined
    for (const key in value) {
      const inner = (value as Record<string, unknown>)[key]
      const own = this.rooted(inner, path)
      if (own !== inner) {
        copy ??= { ...value }
        copy[key] = own
      }
    }
    return copy ?? value
  }
}

/** siblings without a name of their own are counted, so that a path leads to one node only */
function counted(name: string, seen: Map<string, number>): string {
  const count = (seen.get(name) ?? 0) + 1
  seen.set(name, count)
  return count > 1 && name.includes(' ') ? `${name} ${count}` : name
}

function nodeAt(root: SavedNode, path: string): SavedNode | undefined {
  let node: SavedNode | undefined = root
  for (const name of path === '' ? [] : path.split('/')) {
    node = node?.children?.find((child) => child.name === name)
  }
  return node
}

const LISTS = ['XList', 'UiScrollList', 'TabBar'] as const

/** a list places its cells itself: the rules of its contents were only there to measure the template */
function freeLists(root: SavedNode, node: SavedNode): void {
  if (LISTS.some((name) => node.components[name] !== undefined)) {
    const { $node } = (node.components.ScrollView as { content: NodeRef }).content
    delete nodeAt(root, $node)?.components.Layout
  }
  for (const child of node.children ?? []) {
    freeLists(root, child)
  }
}

export function saved(path: string, root: SavedNode, words: { readonly [key: string]: string }): SavedNode {
  const { file, references } = new Writer().write(root)
  const lost = references.find((one) => nodeAt(file, one) === undefined)
  if (lost !== undefined) {
    throw new Error(`${path}: nothing lies at "${lost}"`)
  }
  const rules = file.components.Layout as LayoutRules | undefined
  if (rules?.pin === undefined) {
    // a window or cell that nobody lays out takes the size that its contents need
    file.components.Layout = { hug: 'both', ...rules }
  }
  measure(file, words)
  freeLists(file, file)
  return file
}
