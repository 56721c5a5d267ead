// Settles sizes and positions for the smallest phone, so that a file can be shown, and its templates measured, before
// any layout ran.
import { build, componentClass, Node, texts } from '../../src/engine'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { settleNow } from '../../src/engine/settle'

const SCREEN = { width: 720, height: 1280 } as const

/** the game's own components wait for the game; here only shapes and words count */
export function plain(saved: SavedNode): SavedNode {
  const known = Object.entries(saved.components).filter(([name]) => componentClass(name) !== undefined)
  return { ...saved, components: Object.fromEntries(known), children: saved.children?.map(plain) }
}

function rounded(x: number, y: number): [number, number] {
  return [Math.round(x * 10) / 10, Math.round(y * 10) / 10]
}

function settled(saved: SavedNode, node: Node): SavedNode {
  const children = saved.children?.map((child, i) => settled(child, node.children[i] as Node))
  return {
    ...saved,
    size: rounded(node.width, node.height),
    position: rounded(node.x, node.y),
    ...(children && { children }),
  }
}

export function measured(root: SavedNode, words: { readonly [key: string]: string }): SavedNode {
  texts.wordsFor = (key) => words[key] ?? key
  const screen = new Node('screen')
  screen.setSize(SCREEN.width, SCREEN.height)
  const node = build(plain(root))
  screen.addChild(node)
  settleNow(node)
  const file = settled(root, node)
  screen.destroy()
  return file
}
