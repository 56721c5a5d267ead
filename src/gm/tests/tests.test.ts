/*
 * Drives two developer views through the running game: it opens a view by id, lets game time pass,
 * taps nodes found by name and reads the components. The waits after a tap matter, because the
 * checks read the nodes at once.
 */
import { beforeEach, expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, Skeleton } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { TabBar, UiScrollList } from '../../ui'

beforeEach(() => play())

test('a demo replaces the former one, and a tap on the last tab removes an entry of the strip', async () => {
  const page = (await zq.module.openAsync(UIID.TestUIPage)) as Node
  await pass(0.5)
  const box = () => named('ViewBox', page) as Node
  const choose = async (tab: number) => {
    tap(named('TabBar', page)?.getComponent(TabBar)?.getItemNodeByIndex(tab) as Node)
    await pass(0.5)
  }
  // Children without a scroll list add nothing, so a former demo left beside the new one would
  // show up as a second length.
  const lengths = () => box().children.flatMap((demo) => demo.getComponent(UiScrollList)?.childLength ?? [])
  expect([lengths(), named('spNode', page) !== null]).toEqual([[10000], true])
  await choose(1)
  expect([lengths(), named('count', page) !== null, named('spNode', page)]).toEqual([[10000], true, null])
  // The last tab brings no demo of its own: the list of tab 1 stays at 10000. After tab 2, two
  // taps on it take away one entry each, which leaves 998.
  await choose(3)
  expect(lengths()).toEqual([10000])
  await choose(2)
  await choose(3)
  await choose(3)
  expect(lengths()).toEqual([998])
  tap(named('clostBtn', page) as Node)
  await pass(0.5)
  expect(zq.module.has(UIID.TestUIPage)).toBe(false)
})

test('a figure plays all its animations; only standing and walking repeat', async () => {
  const win = (await zq.module.openAsync(UIID.TestSpineWin)) as Node
  await pass(1)
  const figure = named('spine', win)?.getComponent(Skeleton) as Skeleton
  const played: string[] = []
  // The own method is kept before it is replaced, and called with the figure as `this`, so the
  // animation still plays while the call is recorded. What played during opening is not in the
  // record.
  const { play: own } = figure
  figure.play = (name, loop, track) => {
    played.push(`${name} ${loop}`)
    return own.call(figure, name, loop, track)
  }
  for (let i = 0; i < 6; i++) {
    tap('btnChange')
  }
  expect(played).toEqual(['attack false', 'hurtdie false', 'move true', 'skill false', 'skill2 false', 'stand true'])
})
