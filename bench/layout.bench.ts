// Time to lay a screen out again after one of its texts has changed.
import { game, Label, Layout, type LayoutRules, Node } from '../src/engine'
import type { Figure } from './run'

export const where = 'node'

const ROWS = 40
const FRAMES = 600

function laid(parent: Node, rules: LayoutRules): Node {
  const node = new Node()
  Object.assign(node.addComponent(Layout), rules)
  return parent.addChild(node)
}

/** 200 nodes: rows with a picture, words that take the room, a number and a button */
function screen(): Label[] {
  const page = laid(game.root, { flow: 'column', gap: 4, pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  return Array.from({ length: ROWS }, () => {
    const row = laid(page, { flow: 'row', gap: 6, padding: [4, 4, 4, 4] })
    laid(row, { width: 20, height: 20 })
    const label = laid(row, { grow: 1 }).addComponent(Label)
    Object.assign(label, { size: 20, overflow: 'shrink' })
    laid(row, { width: 30, height: 20 })
    laid(row, { width: 20, height: 10 })
    return label
  })
}

export async function run(): Promise<Figure[]> {
  const labels = screen()
  const times: number[] = []
  for (let frame = 0; frame < FRAMES; frame++) {
    const label = labels[frame % ROWS] as Label
    label.text = `神兽攻击 ${frame}`
    const start = performance.now()
    game.layoutNow(label.node)
    times.push(performance.now() - start)
  }
  game.clearScene()
  game.tick(1 / 60)
  const value = times.sort((a, b) => a - b)[FRAMES >> 1] as number
  return [{ name: 'layout.screen', value, unit: 'ms' }]
}
