/*
 * Checks the strip of today's activities on the real home page, with tables replaced by rows whose
 * times are set relative to the server clock. Each test opens the page, moves the clock or taps
 * the arrow, sends the tick of a second by hand and then reads the labels, height and scroll
 * position. One test restores the real tables to compare the calendar with the icons.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { type Playing, pass, play } from '../../playing'
import { iconRows, Place } from '../entries/rows'
import { ExplorePage } from '../explore/ExplorePage'
import type { CityActivityRow } from '../frame/notices/tables'

const CITY = '4504'
let playing: Playing

const heaven = () => named('heaven') as Node
const states = () =>
  (named('content', heaven())?.children ?? []).map((cell) => named('State', cell)?.getComponent(Label)?.text)
/** how far the list has been scrolled */
const place = () => named('content', heaven())?.y
const isUnfolded = () => (named('ScrollView', heaven())?.height ?? 0) > 0
/**
 * The wait of 0.4 outlasts the 0.2 that Fold takes to move, so the height is final when it is
 * read.
 */
async function second(): Promise<void> {
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.4)
}

let rows: CityActivityRow[]

/** a time of day in the format of the tables, this number of minutes from now */
function inMinutes(minutes: number): number {
  // Server time is in seconds, Date takes milliseconds. 14:05 becomes 140500 and 9:05 becomes
  // 90500; the seconds are cut to 00, so a wait of the full minutes surely reaches the start.
  const date = new Date((zq.timer.getServerTime() + 60 * minutes) * 1000)
  return Number(`${date.getHours()}${String(date.getMinutes()).padStart(2, '0')}00`)
}

beforeEach(async () => {
  ExplorePage.ins = null
  playing = await play()
  // getDay gives 0 for Sunday, which becomes 7. The third row gets the following day, (7 % 7) + 1
  // = 1 on a Sunday, so it must stay off the list although its hours cover nearly the whole day.
  const today = new Date(zq.timer.getServerTime() * 1000).getDay() || 7
  rows = [
    { id: 1, module: String(UIID.BagWin), day: [today], time: [inMinutes(10), inMinutes(20)], type: 1 },
    { id: 2, module: String(UIID.SettingWin), day: [today], time: [inMinutes(-60), inMinutes(-10)], type: 2 },
    { id: 3, module: String(UIID.VideoWin), day: [(today % 7) + 1], time: [0, 235900], type: 3 },
  ]
  const tables = zq.cfg.get('Systemopen')
  vi.spyOn(tables.get('SystemOpen'), 'get').mockReturnValue(null)
  // The icons are built from rows at each call, so a row that a test pushes before opening the
  // page gets its icon too.
  vi.spyOn(tables.get('Icon'), 'getByMap').mockImplementation(({ icon_pos }) =>
    icon_pos === 9 ? rows.map(({ id, module }) => ({ id, name: `${id}`, open: module, icon_pos: 9, sort: id })) : [],
  )
  vi.spyOn(zq.cfg.get('City').get('WeeklyCalendar'), 'values', 'get').mockReturnValue(rows)
})
afterEach(() => void vi.restoreAllMocks())

test('the strip unfolds once when an activity begins, and opens the running one', async () => {
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(0.5)
  expect(states()).toEqual([expect.stringMatching(/^\d\d:\d\d开启$/), '已结束'])
  tap(named('btnExpand', heaven()) as Node)
  await pass(0.5)
  expect(isUnfolded()).toBe(false)
  playing.wait(600)
  await second()
  expect([isUnfolded(), states()]).toEqual([true, ['进行中', '已结束']])
  tap(named('btnExpand', heaven()) as Node)
  await pass(0.5)
  // Another tick finds the same activity already announced, so the strip stays as the player left
  // it.
  await second()
  expect(isUnfolded()).toBe(false)
})

test('the running activity is still in view when the strip unfolds again', async () => {
  // Later beginnings come first in the list, so this row pushes the running activity to second
  // place and the strip has to scroll to show it.
  rows.push({
    ...(rows[0] as CityActivityRow),
    id: 4,
    module: String(UIID.MailWin),
    time: [inMinutes(30), inMinutes(40)],
  })
  await zq.module.openAsync(UIID.ExplorePage)
  playing.wait(600)
  await second()
  const before = place()
  expect(states()).toEqual([expect.stringMatching('开启'), '进行中', '已结束'])
  for (const isOpen of [false, true]) {
    tap(named('btnExpand', heaven()) as Node)
    await pass(0.5)
    expect(isUnfolded()).toBe(isOpen)
  }
  expect(place()).toBe(before)
})

test('each activity of the week has a place on the strip', () => {
  vi.restoreAllMocks()
  const places = iconRows(Place.city).map(({ open }) => String(open))
  const lost = zq.cfg
    .get('City')
    .get('WeeklyCalendar')
    .values.filter(({ module }) => !places.includes(String(module)))
  expect(lost).toEqual([])
})

test('nothing shows while the city is shut', async () => {
  // Only the city itself gets a level limit here; the other modules stay open, so the empty strip
  // is due to the city alone.
  vi.spyOn(zq.cfg.get('Systemopen').get('SystemOpen'), 'get').mockImplementation((id) =>
    String(id) === CITY ? { id: CITY, open_lv: 9999 } : null,
  )
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(0.5)
  expect([named('DowmBg'), named('btnExpand', heaven()), states()]).toEqual([null, null, []])
})
