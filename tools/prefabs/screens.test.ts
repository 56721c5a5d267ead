// Lays out every screen with sample data on short and tall phones: controls must not overlap or leave their place.
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test } from 'vitest'
import { build, game, type Node, texts } from '../../src/engine'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { boxOf } from '../../src/engine/layout'
import { testGame } from '../../src/engine/testing'
import { filesIn } from '../files.mjs'
import { filled } from '../shot/sample'
import { plain } from './measure'

const PHONES = [
  { height: 1280, safe: { top: 0, bottom: 0 } },
  { height: 1600, safe: { top: 60, bottom: 34 } },
] as const
/** shadows and outlines may touch */
const TOLERANCE = 3

/**
 * The tests read what an earlier run has written to built/, so a changed recipe or text has no
 * effect here until the prefabs are built again.
 */
const words = JSON.parse(readFileSync('built/words.json', 'utf8')) as Record<string, string>
const prefabs = filesIn('built')
  .filter((file) => /^\w+\/prefabs\/\w+\.json$/.test(file))
  .flatMap((file) => Object.entries(JSON.parse(readFileSync(`built/${file}`, 'utf8')) as Record<string, SavedNode>))

beforeEach(() => testGame())

/**
 * Checks the children of a row or column along its direction, each against the one just before it,
 * then does the same inside the node. Nodes without such a flow get no check of their own, but
 * their children are still visited.
 */
function problems(node: Node): string[] {
  const { flowing } = boxOf(node)
  const flow = node.rules?.flow
  const axis = flow === 'row' ? 0 : flow === 'column' ? 1 : undefined
  const found: string[] = []
  if (axis !== undefined) {
    // A negative gap is a wanted overlap: with a gap of -10, 13 is allowed, so after a child that
    // ends at 100 the next may begin at 87.
    const allowed = TOLERANCE - Math.min(0, node.rules?.gap ?? 0)
    // So the first child can't overlap anything, and an empty row or column is never too small.
    let end = Number.NEGATIVE_INFINITY
    for (const child of flowing) {
      const { corner, size } = boxOf(child)
      if (corner[axis] < end - allowed) {
        found.push(`"${child.name}" overlaps its neighbour in "${node.name}"`)
      }
      end = corner[axis] + size[axis]
    }
    if (end > boxOf(node).size[axis] + TOLERANCE) {
      found.push(`"${node.name}" is too small for what is in it, by ${Math.round(end - boxOf(node).size[axis])}`)
    }
  }
  // the content of a list may be longer than the list
  const inner = node.parent?.getComponent('Mask') ? [] : node.children.filter((child) => child.active)
  return [...found, ...inner.flatMap(problems)]
}

test.each(prefabs)('%s', (_, json) => {
  // Nodes with equal names can give the same sentence, which is then reported once.
  const found = new Set<string>()
  const screen = plain(filled(json))
  for (const { height, safe } of PHONES) {
    for (const times of [1, 2]) {
      // Doubled words stand in for long texts; a key without words is shown, and doubled, itself.
      texts.wordsFor = (key) => (words[key] ?? key).repeat(times)
      game.resize(720, height, { ratio: 1, safe })
      const view = game.root.addChild(build(screen))
      game.layoutNow(view)
      for (const problem of problems(view)) {
        found.add(`${problem} (${height} high, words ${times} times as long)`)
      }
      // The root is shared by all four rounds, so each view must go before the next is built.
      view.destroy()
    }
  }
  expect([...found]).toEqual([])
})
