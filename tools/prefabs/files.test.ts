import { expect, test } from 'vitest'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { prefab } from '../../src/engine/jsx/prefab'
import { Label, List, nodeRef, Row, Window } from '../../src/ui/blocks'
import { filesFor } from './files'

const WORDS = [['a/words.ts', { words: { 'common.cancel': '取消' } }]] as const

function rows(path: string, broken = false) {
  const cell = Row({ name: 'cell', is: 'SomeCell', height: 90, children: Label({ name: 'labInner' }) })
  const children = [
    Row({ children: Label({ text: 'common.cancel' }) }),
    Row({
      with: { Guide: { target: nodeRef(broken ? 'nowhere' : 'labBelow') } },
      children: Label({ name: 'labBelow' }),
    }),
    List({ name: 'listView', cell, columns: 2, gap: 10, height: 300 }),
  ]
  return prefab(path, () => Window({ children }))
}

const build = (...prefabs: ReturnType<typeof rows>[]) =>
  filesFor(
    prefabs.map((one, i) => [`bag/${i}.prefab.tsx`, { default: one }] as const),
    WORDS,
  ).written

test('references lead from the root to the right one of two nameless rows', () => {
  const pack = JSON.parse(build(rows('gui/bag/Rows'))['resources/prefabs/bag.json'] ?? '') as Record<string, SavedNode>
  const root = pack['gui/bag/Rows'] as SavedNode
  const row = root.children?.[2]
  expect(row?.name).toBe('the row 2')
  expect(row?.components.Guide).toEqual({ target: { $node: 'the row 2/labBelow' } })
})

test('sizes are settled: texts, the template of a list, the window around them', () => {
  const pack = JSON.parse(build(rows('gui/bag/Rows'))['resources/prefabs/bag.json'] ?? '') as Record<string, SavedNode>
  const root = pack['gui/bag/Rows'] as SavedNode
  const content = root.children?.[3]?.children?.[0]?.children?.[0]
  expect(root.size[0]).toBe(616)
  expect(root.size[1]).toBeGreaterThan(400)
  // two columns share the width of the list
  expect(content?.children?.[0]?.size).toEqual([(616 - 88 - 8 - 10) / 2, 90])
  expect(content?.components.Layout).toBeUndefined()
})

test('control names end where a cell keeps its own', () => {
  const controls = build(rows('gui/bag/Rows'))['controls.ts']
  expect(controls).toContain("'gui/bag/Rows':")
  expect(controls).toContain("'listView'")
  expect(controls).not.toContain('labInner')
  expect(controls).not.toContain('the row')
})

test('mistakes are named with their place', () => {
  expect(() => build(rows('gui/bag/Rows', true))).toThrow('gui/bag/Rows: nothing lies at "the row 2/nowhere"')
  expect(() => build(rows('gui/bag/Rows'), rows('gui/bag/Rows'))).toThrow('also made by src/bag/0.prefab.tsx')
  const other = ['b/words.ts', { words: { 'common.cancel': '算了' } }] as const
  expect(() => filesFor([], [...WORDS, other])).toThrow('"common.cancel" already has the words "取消"')
})
