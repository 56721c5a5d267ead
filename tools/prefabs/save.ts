// What a prefab file holds: the recipe's nodes with unmistakable names and references that count from the root.
import type { NodeRef } from '../../src/engine/jsx/components'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import type { LayoutRules } from '../../src/engine/layout'
import { measured } from './measure'

/** components that let a look-up by name walk on to what lies below their node */
const OPEN = new Set(
  [
    'Layout Sprite Label RichText Shape Mask ProgressBar Button Toggle ToggleGroup EditBox ScrollView Slider Skeleton',
    'BlockInput Widget FlowLayout SafeArea XButton BaseButton XList UiScrollList RdComp',
  ].flatMap((names) => names.split(' ')),
)

/** siblings without a name of their own are counted, so that a path leads to one node only */
function named(children: readonly SavedNode[]): SavedNode[] {
  const seen = new Map<string, number>()
  return children.map((child) => {
    const count = (seen.get(child.name) ?? 0) + 1
    seen.set(child.name, count)
    return count > 1 && child.name.includes(' ') ? { ...child, name: `${child.name} ${count}` } : child
  })
}

/** references of a component count from its own node in a recipe, from the root in the file */
function rooted(value: unknown, path: string): unknown {
  if (Array.isArray(value)) {
    return value.map((one) => rooted(one, path))
  }
  if (value === null || typeof value !== 'object') {
    return value
  }
  const entries = Object.entries(value).filter(([, inner]) => inner !== undefined)
  return Object.fromEntries(
    entries.map(([key, inner]) =>
      key === '$node' ? [key, [path, inner].filter((part) => part !== '').join('/')] : [key, rooted(inner, path)],
    ),
  )
}

function nodeAt(root: SavedNode, path: string): SavedNode | undefined {
  let node: SavedNode | undefined = root
  for (const name of path === '' ? [] : path.split('/')) {
    node = node?.children?.find((child) => child.name === name)
  }
  return node
}

function checkReferences(value: unknown, root: SavedNode, prefab: string): void {
  if (value === null || typeof value !== 'object') {
    return
  }
  for (const [key, inner] of Object.entries(value)) {
    if (key === '$node' && nodeAt(root, inner as string) === undefined) {
      throw new Error(`${prefab}: nothing lies at "${inner}"`)
    }
    checkReferences(inner, root, prefab)
  }
}

function written(node: SavedNode, path: string): SavedNode {
  const { children, components, ...own } = node
  const inner = named(children ?? []).map((child) => written(child, path === '' ? child.name : `${path}/${child.name}`))
  const parts = Object.entries(components).filter(([, saved]) => saved !== undefined)
  return {
    ...own,
    components: rooted(Object.fromEntries(parts), path) as SavedNode['components'],
    ...(inner.length > 0 && { children: inner }),
  }
}

/** a window or cell that nobody lays out takes the size that its contents need */
function hugging(root: SavedNode): SavedNode {
  const rules = root.components.Layout as LayoutRules | undefined
  const Layout = rules?.pin === undefined ? { hug: 'both', ...rules } : rules
  return { ...root, components: { ...root.components, Layout } }
}

const LISTS = ['XList', 'UiScrollList', 'TabBar'] as const

/** a list places its cells itself */
function withoutListRules(node: SavedNode, contents: Set<string> = new Set(), path = ''): SavedNode {
  if (LISTS.some((name) => node.components[name] !== undefined)) {
    contents.add((node.components.ScrollView as { content: NodeRef }).content.$node)
  }
  const { Layout, ...others } = node.components
  const children = node.children?.map((child) =>
    withoutListRules(child, contents, path === '' ? child.name : `${path}/${child.name}`),
  )
  return { ...node, ...(contents.has(path) && { components: others }), ...(children && { children }) }
}

export function saved(path: string, root: SavedNode, words: { readonly [key: string]: string }): SavedNode {
  const file = written(hugging(root), '')
  checkReferences(file, file, path)
  return withoutListRules(measured(file, words))
}

function namesBelow({ children = [] }: SavedNode): string[] {
  return children.flatMap((child) => {
    const closed = Object.keys(child.components).some((name) => !OPEN.has(name))
    return [child.name, ...(closed ? [] : namesBelow(child))]
  })
}

/** names by which the view of this prefab finds its controls */
export function controlsIn(root: SavedNode): string[] {
  return [...new Set(namesBelow(root))].filter((name) => !name.includes(' ')).sort()
}
