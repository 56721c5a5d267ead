// Measures the layout of a page with 200 nodes after the change of one text.
import { game, Label, Layout, type LayoutRules, Node } from '../src/engine'
import type { Figure } from './run'

/**
 * Each row makes ten nodes, so twenty rows give the 200 under the page. One tick lays out
 * everything first; after that each turn changes one progress label, calls the layout directly,
 * and the mean time per turn is returned.
 */
export const where = 'node'

const TURNS = 2000
const WARM_UP = 500

function box(parent: Node, rules: LayoutRules): Node {
  const node = parent.addChild(new Node('box'))
  Object.assign(node.addComponent(Layout), rules)
  return node
}

function words(parent: Node, text: string, rules: LayoutRules = {}): Label {
  const label = box(parent, rules).addComponent(Label)
  Object.assign(label, { text, size: 24, overflow: 'shrink' })
  return label
}

/** a row as in lists of tasks: picture, title and progress, reward, button */
function row(parent: Node, index: number): Label {
  const line = box(parent, { flow: 'row', gap: 12, padding: [8, 12, 8, 12] })
  box(line, { width: 80, height: 80 })
  const middle = box(line, { flow: 'column', gap: 4, grow: 1 })
  words(middle, `击败第 ${index} 重天的妖兽`)
  const progress = words(middle, `${index} / 20`)
  const rewards = box(line, { flow: 'row', gap: 4 })
  box(rewards, { width: 60, height: 60 })
  box(rewards, { width: 60, height: 60 })
  words(box(line, { width: 120, height: 56 }), '领取', { pin: {} })
  return progress
}

export async function run(): Promise<Figure[]> {
  game.clearScene()
  const page = box(game.root, { flow: 'column', gap: 6, pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  const labels = Array.from({ length: 20 }, (_, i) => row(page, i))
  game.tick(1 / 60)
  let start = 0
  // Turns below zero are the warm-up: 500 of them pass before the clock starts at turn 0, so the
  // division by TURNS covers just the measured ones.
  for (let turn = -WARM_UP; turn < TURNS; turn++) {
    if (turn === 0) {
      start = performance.now()
    }
    // The absolute value keeps the index valid during the warm-up. Turn -499 takes label 19, and
    // turn 21 writes "21 / 20" to label 1.
    const label = labels[Math.abs(turn) % labels.length] as Label
    label.text = `${Math.abs(turn)} / 20`
    // No tick runs in the loop, so the figure holds the text change and this call but no other
    // work of a frame.
    game.layoutNow(page)
  }
  return [{ name: 'layout.screen', value: (performance.now() - start) / TURNS, unit: 'ms' }]
}
