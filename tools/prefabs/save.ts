// Makes the content of a prefab file: the recipe's nodes with unique names, references that count from the root, and sizes.
import type { NodeRef } from '../../src/engine/jsx/components'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import type { LayoutRules } from '../../src/engine/layout'
import { measure } from './measure'

type Components = SavedNode['components']

/** Copies the nodes of a recipe, because several prefabs may contain them. */
class Writer {
  /** the prefab's references, counted from its root */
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

  /** changes references, which count from their own node in a recipe; values without references are shared, not copied */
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

/** adds a number to equal names of siblings, so that a path leads to only one node */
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

/**
 * removes the layout rules of a list's content: they were only needed to measure the template, and the list places its cells
 * itself
 */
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
    // a window or cell without a size gets the size of its contents
    file.components.Layout = { hug: 'both', ...rules }
  }
  measure(file, words)
  freeLists(file, file)
  return file
}
