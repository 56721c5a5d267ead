// Calculates sizes and positions for the smallest phone, so that a prefab can be shown, and its templates measured, before
// the first layout.
import { build, componentClass, Node, texts } from '../../src/engine'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { settleNow } from '../../src/engine/settle'

const SCREEN = { width: 720, height: 1280 } as const

/** removes the game's own components, which need the running game; only shapes and texts are measured */
export function plain(saved: SavedNode): SavedNode {
  const components: SavedNode['components'] = {}
  for (const name in saved.components) {
    if (componentClass(name) !== undefined) {
      components[name] = saved.components[name]
    }
  }
  return { ...saved, components, ...(saved.children && { children: saved.children.map(plain) }) }
}

const rounded = (value: number) => Math.round(value * 10) / 10

function take(saved: SavedNode, node: Node): void {
  saved.size = [rounded(node.width), rounded(node.height)]
  saved.position = [rounded(node.x), rounded(node.y)]
  saved.children?.forEach((child, i) => {
    take(child, node.children[i] as Node)
  })
}

/** writes sizes and positions into the saved nodes */
export function measure(root: SavedNode, words: { readonly [key: string]: string }): void {
  texts.wordsFor = (key) => words[key] ?? key
  const screen = new Node('screen')
  screen.setSize(SCREEN.width, SCREEN.height)
  const node = screen.addChild(build(plain(root)))
  settleNow(node)
  take(root, node)
}
