/*
 * Tests how recipes and texts become the written packs and the list of faults. Small recipes are
 * built in memory and passed to `filesFor` as pairs of a file name and a loader, so no source
 * files are read. The first two tests parse the pack and look at saved nodes; the last one builds
 * twice and gives the first result to the second build as its last good state.
 */
import { expect, test } from 'vitest'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { prefab } from '../../src/engine/jsx/prefab'
import { Label, List, nodeRef, Row, Window } from '../../src/ui/blocks'
import { filesFor } from './files'

type Words = { words: { [key: string]: string } }
/**
 * The loader resolves to what importing such a file would give: a module that exports `words`.
 */
const text = (file: string, words: Words['words']) => [file, async () => ({ words })] as const
const WORDS = [text('a/words.ts', { 'common.cancel': '取消' })]

/**
 * One window with two nameless rows and a list. With `broken`, the guide points to a name that no
 * node bears, while the rest stays the same.
 */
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

/**
 * The file name comes from the position: the second prefab is made by bag/1.prefab.tsx. All of
 * them land in the one pack of the folder bag.
 */
const recipes = (...prefabs: ReturnType<typeof rows>[]) =>
  prefabs.map((one, i) => [`bag/${i}.prefab.tsx`, async () => ({ default: one })] as const)
/**
 * Gives only the written files and drops the faults, so a test about mistakes has to call
 * `filesFor` itself.
 */
const build = async (...prefabs: ReturnType<typeof rows>[]) => (await filesFor(recipes(...prefabs), WORDS)).written

test('references lead from the root to the right one of two nameless rows', async () => {
  const pack = JSON.parse((await build(rows('gui/bag/Rows')))['resources/prefabs/bag.json'] ?? '') as Record<
    string,
    SavedNode
  >
  const root = pack['gui/bag/Rows'] as SavedNode
  // Index 2 is the second nameless row and index 3 the list; the number in the name keeps the path
  // to `labBelow` unambiguous.
  const row = root.children?.[2]
  expect(row?.name).toBe('the row 2')
  expect(row?.components.Guide).toEqual({ target: { $node: 'the row 2/labBelow' } })
})

test('sizes are calculated: texts, the template of a list, the window around them', async () => {
  const pack = JSON.parse((await build(rows('gui/bag/Rows')))['resources/prefabs/bag.json'] ?? '') as Record<
    string,
    SavedNode
  >
  const root = pack['gui/bag/Rows'] as SavedNode
  const content = root.children?.[3]?.children?.[0]?.children?.[0]
  expect(root.size[0]).toBe(616)
  expect(root.size[1]).toBeGreaterThan(400)
  // two columns share the width of the list
  expect(content?.children?.[0]?.size).toEqual([(616 - 88 - 8 - 10) / 2, 90])
  // The cell above is 255 wide: 616 - 88 - 8 leaves 520, the gap of 10 leaves 510, and two columns
  // share that.
  expect(content?.components.Layout).toBeUndefined()
})

test('mistakes are reported with their place; the last good content of the file stays in use', async () => {
  // A build without mistakes supplies the former state: the texts and a pack with Rows and Other.
  const before = (await build(rows('gui/bag/Rows'), rows('gui/bag/Other'))) as Record<string, string>
  const pack = 'resources/prefabs/bag.json'
  const former = JSON.parse(before[pack] ?? '')
  const lastGood = () => ({ words: JSON.parse(before['words.json'] ?? ''), packs: { [pack]: former } })
  // This has the same file name as the third recipe below, so bag/2.prefab.tsx appears in two
  // faults: one for failing to load, one for making New a second time.
  const unreadable = ['bag/2.prefab.tsx', () => Promise.reject(new Error('no such block'))] as const
  const empty = [['bag/3.prefab.tsx', async () => ({})] as const, ['b/words.ts', async () => ({})] as const] as const
  const { written, faults } = await filesFor(
    [...recipes(rows('gui/bag/Rows', true), rows('gui/bag/New'), rows('gui/bag/New')), unreadable, empty[0]],
    [text('a/first/words.ts', { 'common.cancel': '算了' }), ...WORDS, empty[1]],
    lastGood,
  )
  // The order counts too: faults of texts come first, then the file that can't be loaded, then
  // those of the prefabs.
  expect(faults).toEqual([
    'src/a/words.ts: "common.cancel" already has the words "算了" in src/a/first/words.ts',
    'src/b/words.ts: it exports no "words"',
    'src/bag/2.prefab.tsx: no such block',
    'src/bag/0.prefab.tsx: gui/bag/Rows: nothing lies at "the row 2/nowhere"',
    'src/bag/2.prefab.tsx: gui/bag/New is also made by src/bag/1.prefab.tsx',
    'src/bag/3.prefab.tsx: it exports no prefab',
  ])
  // One clash is enough to keep all former texts, so "算了" doesn't get in although its file was
  // read first.
  expect(written['words.json']).toBe(before['words.json'])
  const now = JSON.parse(written[pack] ?? '')
  // New comes from bag/1.prefab.tsx, the first to make it. No recipe makes Other this time, yet it
  // stays from the last good pack.
  expect(Object.keys(now).sort()).toEqual(['gui/bag/New', 'gui/bag/Other', 'gui/bag/Rows'])
  // The broken Rows is replaced by its former content as a whole, not by a half-made node.
  expect(now['gui/bag/Rows']).toEqual(former['gui/bag/Rows'])
})
