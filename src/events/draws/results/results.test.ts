/*
 * Checks the windows that follow a draw by opening them in a running game with made-up awards,
 * tapping their nodes and comparing what is shown. The pure helpers `prizesOf`, `cardsOf` and
 * `rowsOf` are tested without a window or beside one. One game is started for the whole run, so
 * the state that tests share, the repeat settings in `Xunbao2Model` and the list `again`, is reset
 * before each test, and open windows are cleared after it. `again` collects the data of each
 * `ChouAgain` event, so an empty list means that no repeat was asked for.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { JADE } from '../../../app/items/things'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { named, tap } from '../../../engine/testing'
import { open, type Playing, pass, play } from '../../../playing'
import { XList } from '../../../ui'
import { rowsOf } from '../records/PrayTreeRecordWin'
import { cardsOf } from './PrayTreeFlipWin'
import { prizesOf } from './PrayTreeGainWin'
import { sampleAward } from './samples'

const GRAB = 302901
const TREE = 301001
let playing: Playing
let again: unknown[] = []
beforeAll(async () => {
  playing = await play()
  zq.gms.on('ChouAgain', (_, data) => void again.push(data))
})
// Zero for both the last click and the pause keeps a test from inheriting the waiting time that
// another one has set.
beforeEach(() => {
  again = []
  Object.assign(models.Xunbao2Model, { againItemId: JADE, againNum: 10, clickTime: 0, clickCool: 0 })
})
// Nodes are looked up by name, so a window left open could answer for the one of the next test.
afterEach(() => zq.module.clear(true))
/**
 * A missing list gives undefined and so fails a comparison with a number, while `isShown` gives
 * false both for a hidden node and for a missing one.
 */
const list = (name: string) => named(name)?.getComponent(XList)?.data.length
const isShown = (name: string) => named(name)?.activeInHierarchy ?? false

test('big prizes are shown separately, and all prizes are listed', async () => {
  // Of twelve prizes, places 2 and 8 are big and fill `listAward`. The two lists hold eleven
  // together, one fewer than the award; place 9 has class 7, which is not in `PrizeClass`.
  await open('PrayTreeGainWin', { msg: sampleAward(TREE, 12, { 2: 1, 8: 2, 9: 7 }), btnText: 'act.prayBtn' })
  expect([list('listItems'), list('listAward'), isShown('nodeLow')]).toEqual([9, 2, false])
  zq.module.clear(true)
  await open('WeekPrayTreeGainWin', { msg: sampleAward(GRAB, 3, { 0: 1, 1: 2, 2: 2 }), btnText: 'yunying.duobao' })
  // All three prizes are big, one of class 1 and two of class 2, so the list of usual prizes is
  // hidden and `nodeLow` is shown in its stead.
  expect([list('listAward1'), list('listAward2'), isShown('nodeItems'), isShown('nodeLow')]).toEqual([
    1,
    2,
    false,
    true,
  ])
  expect(playing.faults).toEqual([])
})

test('a treasure that the player already has is shown as chips', () => {
  // The code comes from the game's own table, so the test does not depend on one particular
  // treasure.
  const [treasure = 0] = zq.cfg.get('Precious').get('Precious').keys.map(Number)
  const chip = treasure + 10_000_000
  const award = { type: TREE, params: ['2'], show: [], others: [], data: [{ key: treasure, value: '1' }] }
  const shown = (came: number) =>
    [...prizesOf({ ...award, trans: came ? [{ key: chip, value: came }] : [] } as never).values()]
      .flat()
      .map(({ code, count }) => [code, Number(count)])
  // Without an entry in `trans` the treasure itself is shown once. With 12 chips there, the chips
  // take its place, and the treasure is not listed beside them.
  expect([shown(0), shown(12)]).toEqual([[[treasure, 1]], [[chip, 12]]])
})

// The columns are the count before opening, extra data, the count afterwards and whether a repeat
// is offered. `multMark` replaces a count of 10 by 20 but leaves 1 alone. The button and the hint
// for closing exclude each other, so one flag checks both.
test.each([
  ['what the player draws at once', 10, { multMark: 20 }, 20, true],
  ['one stays one', 1, { multMark: 20 }, 1, true],
  ['nothing to draw again', 10, { multMark: 20, shieldBtnNode: true }, 20, false],
  ['nobody says how many: only the hint', 10, {}, 10, false],
  ['more than he has', 10, { multMark: 9e9 }, 9e9, false],
  ['more than he has, as each takes many', 1, { itemNumOne: 9e9 }, 1, false],
])('another draw is offered: %s', async (_, againNum, data, count, isOffered) => {
  models.Xunbao2Model.againNum = againNum
  await open('PrayTreeGainWin', { msg: sampleAward(300101, 10), btnText: 'act.prayBtn', ...data })
  expect([models.Xunbao2Model.againNum, isShown('btnNode'), isShown('btnBlank')]).toEqual([
    count,
    isOffered,
    !isOffered,
  ])
})

// The weekly window works out the count from the tokens held: 60 are enough for another 50, 49
// fall back to 10, and 9 do not even pay for 10, so the button stays hidden.
test.each([
  [50, 60, 50, true],
  [50, 49, 10, true],
  [100, 99, 10, true],
  [50, 9, 10, false],
])('after a draw of %i, %i tokens are enough for %i more: %s', async (drawn, held, count, isOffered) => {
  Object.assign(models.Xunbao2Model, { againNum: drawn })
  const inBag = vi.spyOn(models.BagModel, 'getItemCount').mockReturnValue(held)
  await open('WeekPrayTreeGainWin', { msg: sampleAward(GRAB, 10), btnText: 'yunying.duobao' })
  expect([models.Xunbao2Model.againNum, isShown('btnNode')]).toEqual([count, isOffered])
  inBag.mockRestore()
})

test('a draw of an ended event cannot be repeated', async () => {
  const toast = vi.spyOn(zq.module, 'toast')
  // The event has to count as open while the window is built, so that the button is offered, and
  // as closed before the tap. The tap then sends nothing, shows a message and closes the window.
  const runs = vi.spyOn(models.YunModel, 'checkOpen').mockReturnValue(true)
  await open('PrayTreeGainWin', { msg: sampleAward(300101, 10), btnText: 'act.prayBtn', multMark: 10 })
  runs.mockReturnValue(false)
  tap('btnSure')
  await pass(0.5)
  expect([again, toast.mock.lastCall, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([[], ['act.timetip3', true], false])
  runs.mockRestore()
  toast.mockRestore()
})

test('a draw cannot be repeated during its pause', async () => {
  // Server time is in seconds and `clickTime` in milliseconds, as is the pause of 3000. The first
  // tap falls into the pause and leaves the window open; after 3.2 seconds the second one goes
  // through.
  const now = zq.timer.getServerTime() * 1000
  Object.assign(models.Xunbao2Model, { clickTime: now, clickCool: 3000 })
  await open('WeekPrayTreeGainWin', { msg: sampleAward(GRAB, 10), btnText: 'yunying.duobao' })
  tap('btnSure')
  await pass(0.2)
  expect([again, zq.module.has(UIID.WeekPrayTreeGainWin)]).toEqual([[], true])
  await pass(3)
  tap('btnSure')
  await pass(0.2)
  expect([again, zq.module.has(UIID.WeekPrayTreeGainWin)]).toEqual([[{ type: GRAB }], false])
})

test('cards keep the class of their prize when the best come first, and are followed by a list of all prizes', async () => {
  const award = sampleAward(TREE, 12, { 2: 1, 8: 2 })
  const cards = cardsOf(award)
  const classOf = (code: number) => cards.find((card) => card.award[0] === code)?.type
  // Sorting moves the cards, so they are found by item code: places 2 and 8 of the sample hold
  // 20110005 and 20110006. Twelve prizes give ten cards, and the tenth starts after 0.9 seconds.
  expect([cards.length, classOf(20110005), classOf(20110006), cards[9]?.delay]).toEqual([10, 1, 2, 0.9])
  await open('PrayTreeFlipWin', award)
  // The last card starts at 0.9 seconds, so two seconds let it begin before the tap that leads on
  // to the list.
  await pass(2)
  tap('btnBlank')
  await pass(0.5)
  expect([zq.module.has(UIID.PrayTreeFlipWin), list('listItems')]).toEqual([false, 10])
})

test('records are grouped by day, the newest first', () => {
  const win = (created_at: number) => ({ id: TREE, server_id: 1, params: [], created_at, flag: 0 })
  // Noon keeps the record five seconds later on the same day, and the one 86,400 seconds earlier
  // on the day before, whatever the local time zone.
  const noon = new Date(2026, 0, 10, 12).getTime() / 1000
  const rows = rowsOf([win(noon - 86_400), win(noon), win(noon + 5)], 1)
  expect(rows.map((row) => ('time_key' in row ? row.time_key : row.win?.created_at))).toEqual([
    '26-01-10',
    noon + 5,
    noon,
    '26-01-09',
    noon - 86_400,
  ])
})

test('a tap beside the prizes closes their window', async () => {
  await open('PrayTreeGainWin', { msg: sampleAward(TREE, 1), shieldBtnNode: true })
  await pass(0.5)
  tap({ x: 360, y: 30 })
  await pass(0.3)
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(false)
})
