/*
 * Tests the icons for offers and events on an opened ExplorePage. A test hands its rows to show,
 * which puts them into the shared variable rows and announces the change; the mocked table answers
 * from that variable, and the helpers then read the drawn nodes by name. Rows with icon_pos 3
 * appear in listWelfare, those with 4 in listyyAct. Rules go into the shared entryRules, so they
 * are removed after a test, together with the mocks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { EntryRule, HomeIconRow } from '../../app/homeEntries'
import { entryRules, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { XList } from '../../ui'
import { ExplorePage } from '../explore/ExplorePage'
import { hasEvents } from './rows'

const RED = 7006
let rows: HomeIconRow[]

/**
 * The name is the sort number as text, so names() shows directly which rows were drawn and in
 * which order. Small sort numbers give ids such as 502, below the range of events; 200000 gives
 * 200500, which counts as an event. A view without a UI id keeps its name in open, and that name
 * is no number, so no view is found for it.
 */
const icon = (view: string, icon_pos: number, sort: number, more: Partial<HomeIconRow> = {}): HomeIconRow => ({
  id: 500 + sort,
  name: `${sort}`,
  open: (UIID as { [name: string]: number })[view] ?? view,
  icon_pos,
  sort,
  ...more,
})

/** replaces the rule for the icon of a view */
const rule = (view: string, own: EntryRule) => void Object.assign(entryRules, { [view]: own })

/**
 * Inactive children are passed over, so a cell that the list merely hides doesn't count as an
 * icon. A missing content node gives an empty array.
 */
const cells = (list: string): Node[] =>
  named('content', named(list) as Node)?.children.filter((one) => one.active) ?? []
/** the strip of today's activities has another arrow */
const arrow = () => named('btnExpand', named('column') as Node)
const words = (node: Node, name: string) => named(name, node)?.getComponent(Label)?.text
const names = (list: string) => cells(list).map((cell) => words(cell, 'xtxt'))

/**
 * The rows have to be replaced before the event goes out, because the table is read again in
 * answer to it. The second that passes leaves time for the list to be drawn.
 */
async function show(...icons: HomeIconRow[]): Promise<void> {
  rows = icons
  zq.gms.dispatchEvent('ExploreActChange')
  await pass(1)
}

// The static reference to the page would outlive a test, so it is cleared before the next game
// begins. The mocks are in place before the page opens, so that it starts without icons.
beforeEach(async () => {
  ExplorePage.ins = null
  await play()
  // icons of events are left out here
  vi.spyOn(models.YunModel, 'getActPortIcons').mockReturnValue([] as never)
  const table = zq.cfg.get('Systemopen').get('Icon')
  rows = []
  // Reads rows at the time of the call, so show only needs to assign the variable. The filter
  // makes a new array, which iconRows can sort without disturbing the rows of the test.
  vi.spyOn(table, 'getByMap').mockImplementation(({ icon_pos }) => rows.filter((one) => one.icon_pos === icon_pos))
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
})

// A rule left behind would decide over the icons of the following tests.
afterEach(() => {
  for (const view of ['BagWin', 'ItemUseWin', 'ResearchWin']) {
    delete entryRules[view]
  }
  vi.restoreAllMocks()
})

test('the column shows the offers of its features in order, with the time left', async () => {
  // Counts the calls of timeHandler as well. Five calls lead from 3 to -2: the first drawing reads
  // 3, three seconds read 2, 1 and 0, and the last drawing reads -1. The fourth and fifth second
  // don't ask any more.
  let left = 3
  rule('BagWin', () => ({ timeHandler: () => left-- }))
  rule('ItemUseWin', () => null)
  // Given out of order on purpose. Row 1 drops out because no view belongs to its name, row 3
  // because its rule returns null; 2 and 4 remain, sorted.
  await show(icon('NobodysWin', 3, 1), icon('VideoWin', 3, 4), icon('BagWin', 3, 2), icon('ItemUseWin', 3, 3))
  expect(names('listWelfare')).toEqual(['2', '4'])
  const [bag] = cells('listWelfare') as [Node]
  expect(words(bag, 'labTime')).toBe('00:00:03')
  const seen = [1, 2, 3, 4, 5].map(() => {
    zq.gms.dispatchEvent('GlobalPerSecond')
    return words(bag, 'labTime')
  })
  await pass(0.1)
  // when the time is over the list is drawn once more
  expect([seen, left]).toEqual([['00:00:02', '00:00:01', '', '', ''], -2])
  tap(bag)
  await pass(0.5)
  expect(zq.module.has(UIID.BagWin)).toBe(true)
})

test('an icon shows its picture until its effect has loaded, and again without the effect', async () => {
  // Holds back the callbacks of loaded effects, so that the test decides when an effect arrives.
  const arrive: (() => void)[] = []
  const add = vi.spyOn(zq.display, 'addSkeleton').mockImplementation((_id, _place, options) => {
    arrive.push(() => options?.loadCompeletCall?.run())
    return undefined
  })
  let eff = 51000340
  rule('BagWin', () => ({ eff }))
  await show(icon('BagWin', 3, 2))
  const picture = () => named('imgIcon', cells('listWelfare')[0] as Node) !== null
  expect([arrive.length > 0, picture()]).toEqual([true, true])
  for (const one of arrive) {
    one()
  }
  await pass(1)
  expect(picture()).toBe(false)
  add.mockRestore()
  // The rule reads this variable at each call, so the same row now yields an icon without an
  // effect.
  eff = 0
  await show(icon('BagWin', 3, 2))
  expect(picture()).toBe(true)
})

test('an icon may wait for a stage, independent of its page', async () => {
  const stage = vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(3)
  // The stage must be higher than after_stage: at 3 the rows with after_stage 3 stay hidden, at 4
  // they appear. The same view stands in both places, and VideoWin shows that a row without the
  // limit isn't held back.
  await show(icon('BagWin', 3, 1, { after_stage: 3 }), icon('VideoWin', 3, 2), icon('BagWin', 4, 3, { after_stage: 3 }))
  expect([names('listWelfare'), names('listyyAct')]).toEqual([['2'], []])
  stage.mockReturnValue(4)
  zq.gms.dispatchEvent('ExploreActChange')
  await pass(1)
  expect([names('listWelfare'), names('listyyAct')]).toEqual([['1', '2'], ['3']])
})

test('there is a way to events once the first of their icons has come', async () => {
  const stage = vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(3)
  // Only the second row has the id of an event. Without it hasEvents would find no events at all
  // and return true.
  await show(icon('BagWin', 4, 1), icon('BagWin', 4, 200000, { after_stage: 3 }))
  expect(hasEvents()).toBe(false)
  // No event and no waiting is needed here, because hasEvents works out its answer at each call.
  stage.mockReturnValue(4)
  expect(hasEvents()).toBe(true)
})

test('a folded column keeps its first icon, and has a badge for the others', async () => {
  await show(icon('BagWin', 3, 1))
  expect(arrow()).toBeNull()
  await show(icon('BagWin', 3, 1), icon('VideoWin', 3, 2, { red_dot: RED }))
  zq.rd.setRdTimes(RED, 1)
  // While the column is unfolded, the icon is there to show its own badge, so the arrow has none.
  expect(named('imgRedWelfare')).toBeNull()
  tap(arrow() as Node)
  await pass(0.5)
  expect([names('listWelfare'), named('imgRedWelfare') !== null]).toEqual([['1'], true])
  // The same rows once more: a new drawing must not unfold the column.
  await show(icon('BagWin', 3, 1), icon('VideoWin', 3, 2, { red_dot: RED }))
  expect(names('listWelfare')).toEqual(['1'])
  zq.gms.dispatchEvent('OpenRightList')
  await pass(0.5)
  expect([names('listWelfare'), named('imgRedWelfare')]).toEqual([['1', '2'], null])
})

test('the disc of an icon is golden while the icon has a badge', async () => {
  // HomeMedal only switches the active flag of the gold node, so this relies on named passing over
  // inactive nodes.
  const isGolden = () => named('gold', cells('listWelfare')[0] as Node) !== null
  // Set explicitly, because the test of the folded column ends with a count of 1.
  zq.rd.setRdTimes(RED, 0)
  await show(icon('BagWin', 3, 1, { red_dot: RED }))
  expect(isGolden()).toBe(false)
  zq.rd.setRdTimes(RED, 1)
  expect(isGolden()).toBe(true)
  zq.rd.setRdTimes(RED, 0)
  expect(isGolden()).toBe(false)
})

test('the strip ends with one icon for each questionnaire, which passes on its code', async () => {
  const open = vi.spyOn(zq.module, 'openModule').mockReturnValue(true)
  const ids = UIID as { [name: string]: number }
  ids.ResearchWin ??= 9901
  // Four answers of one rule become four icons, although the rows of this test contain none for
  // ResearchWin.
  rule('ResearchWin', () => ['a', 'b', 'c', 'd'].map((code) => ({ code })))
  await show(icon('BagWin', 4, 2), icon('VideoWin', 4, 1, { red_dot: RED }))
  expect(names('listyyAct')).toEqual(['1', '2', '问卷', '问卷', '问卷', '问卷'])
  tap(cells('listyyAct')[2] as Node)
  expect(open).toHaveBeenCalledWith(ids.ResearchWin, { code: 'a' })
  // The cell at index 3 is the second questionnaire, after two ordinary icons and code a; the
  // strip is moved to it before the tap.
  named('listyyAct')?.getComponent(XList)?.scrollTo(3)
  await pass(0.3)
  tap(cells('listyyAct')[3] as Node)
  expect(open).toHaveBeenCalledWith(ids.ResearchWin, { code: 'b' })
  zq.rd.setRdTimes(RED, 1)
  tap('btnExpandAct')
  await pass(0.5)
  expect([names('listyyAct'), named('img_xialaAct') !== null]).toEqual([['1'], true])
  // The strip was scrolled to its fourth icon. Folding has to bring it back, or the one icon left
  // would lie outside the visible part.
  expect(cells('listyyAct')[0]?.culled, 'he had gone on in the strip').toBe(false)
})
