/*
 * Checks that a touch finds only active children under it, sorted by distance rather than by the
 * order they were added.
 */
import { beforeEach, expect, test } from 'vitest'
import { Node } from '../../engine'
import { testGame } from '../../engine/testing'
import { getTouchedChildren } from './Functions2'

beforeEach(() => testGame())

test('the nearest of the touched children comes first', () => {
  const parent = new Node('parent').setPosition(100, 50)
  for (const [name, x, active] of [
    ['far', 30, true],
    ['near', 12, true],
    ['hidden', 10, false],
    ['away', 200, true],
  ] as const) {
    const child = parent.addChild(new Node(name).setPosition(x, 0).setSize(60, 60))
    child.active = active
  }
  // In the parent the touch is at x = 10: "near" is 2 away, "far" 20, and "hidden" at 0 would lead
  // if it were active.
  expect(getTouchedChildren(parent, { x: 110, y: 50 }).map((child) => child.name)).toEqual(['near', 'far'])
})
