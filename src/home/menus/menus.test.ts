/*
 * Checks which icons the column and the drawer show, what a tap on them does, and when the drawer
 * comes back. `icons` fills `rows` and `conditions`, which the spies set before each test hand out
 * in place of the config tables. The tests therefore call `icons` before they build a list or open
 * the home page.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { HomeIconRow } from '../../app/homeEntries'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { ExplorePage } from '../explore/ExplorePage'
import { columnRows, drawerRows } from './rows'

/** id -> its condition; all other icons are open */
let conditions: { [id: string]: { open_explore?: number; open_tower?: number; open_prompt?: string } }
let rows: HomeIconRow[]
const VIEWS = ['BagWin', 'HelpWin', 'HelpDarkWin', 'GalleryWin', 'PartnerPage'] as const
const ids = UIID as { readonly [view: string]: number }

/**
 * Icons take their views from `VIEWS` by position, not by id. Conditions are keyed by the row's
 * `open`, because `openCondition` looks them up by that: a third icon with `asks` gets its
 * condition under the id of `HelpDarkWin`.
 */
function icons(...given: readonly { id: number; asks?: object }[]): void {
  rows = given.map(({ id }, at) => ({ id, name: `${id}`, open: ids[VIEWS[at] as string] ?? 0, icon_pos: 2, sort: at }))
  conditions = Object.fromEntries(given.flatMap(({ asks }, at) => (asks ? [[rows[at]?.open, asks]] : [])))
}
const idsOf = (list: readonly HomeIconRow[]) => list.map(({ id }) => id)

beforeEach(async () => {
  // The static instance outlives a test, so it is cleared before the next player starts.
  ExplorePage.ins = null
  await play()
  const { Icon, SystemOpen } = {
    Icon: zq.cfg.get('Systemopen').get('Icon'),
    SystemOpen: zq.cfg.get('Systemopen').get('SystemOpen'),
  }
  vi.spyOn(Icon, 'getByMap').mockImplementation(({ icon_pos }) => (icon_pos === 2 ? rows : []))
  // An id without a condition gives null, which makes its icon count as open.
  vi.spyOn(SystemOpen, 'get').mockImplementation((id) => (conditions[id] as never) ?? null)
})
afterEach(() => void vi.restoreAllMocks())

test('the column ends with the next feature; the drawer has all open ones and those with the lowest condition', () => {
  // The column stops at the first locked icon, 3, so 202 isn't reached and can't move to the
  // front. The drawer compares the locked ones, 90 against 80, and keeps only 5.
  icons({ id: 1 }, { id: 2 }, { id: 3, asks: { open_explore: 90 } }, { id: 202 }, { id: 5, asks: { open_explore: 80 } })
  expect(idsOf(columnRows())).toEqual([1, 2, 3])
  expect(idsOf(drawerRows())).toEqual([1, 2, 202, 5])
  icons(
    { id: 1, asks: { open_explore: 90 } },
    { id: 202, asks: { open_explore: 90 } },
    { id: 3, asks: { open_tower: 9 } },
  )
  expect(idsOf(columnRows())).toEqual([1])
  // Icons 1 and 202 share the lowest stage, 90, so both stay; 3 is compared separately because it
  // asks for a floor of the tower.
  expect(idsOf(drawerRows())).toEqual([1, 202, 3])
  icons({ id: 1 }, { id: 202 })
  expect(idsOf(columnRows())).toEqual([202, 1])
  icons({ id: 126 }, { id: 1407 })
  // The value 2 switches icon 126 off, though no condition locks it.
  models.ServerModel.btnOPenInfo = { kf: 2 }
  expect(idsOf(drawerRows())).toEqual([1407])
})

test("a locked icon tells how it opens; a page closes the drawer, a window doesn't", async () => {
  icons({ id: 1 }, { id: 2 }, { id: 3, asks: { open_explore: 90, open_prompt: '九十关' } })
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
  tap('btnExtend')
  // The wait is longer than the slide of 0.2 seconds, so the panel is at rest when its cells are
  // read.
  await pass(0.5)
  const cells = () => named('content', named('panel') as Node)?.children as Node[]
  const [page, popUp, locked] = cells() as [Node, Node, Node]
  expect(named('labLock', locked)?.getComponent(Label)?.text).toBe('通关第90关')
  const toast = vi.spyOn(zq.module, 'toast')
  tap(locked)
  expect(toast).toHaveBeenCalledWith('九十关')
  // The spy keeps real views from opening, so only the drawer's own reaction is seen. It starts
  // after the tap on the locked icon and counts the two later taps.
  const asked = vi.spyOn(zq.module, 'openModule').mockReturnValue(true)
  tap(popUp)
  await pass(0.5)
  expect(named('panel')).not.toBeNull()
  tap(page)
  await pass(0.5)
  expect([asked.mock.calls.length, named('panel')]).toEqual([2, null])
})

test('the drawer opens again only after the last page has closed, and not long after it', async () => {
  icons({ id: 1 })
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
  await zq.module.openAsync(UIID.PartnerPage)
  await zq.module.openAsync(UIID.ShopWin)
  await pass(1)
  zq.module.remove(UIID.ShopWin)
  await pass(1)
  zq.module.remove(UIID.PartnerPage)
  await pass(1)
  // `PartnerPage` is still open when `ShopWin` goes, and its own removal a second later doesn't
  // bring the drawer back either.
  expect(named('panel')).toBeNull()
  await zq.module.openAsync(UIID.ShopWin)
  await pass(1)
  zq.module.remove(UIID.ShopWin)
  await pass(1)
  // With just one window opened and removed over the home page, the drawer returns; `openAgain`
  // runs 0.1 seconds after its event, well within the wait.
  expect(named('panel')).not.toBeNull()
})
