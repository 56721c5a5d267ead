/*
 * Plays the pages for drawing spirits and lots as one player would, and checks the requests sent,
 * the items left, the badges and the windows shown. A single game is started for the file, so
 * items, claims and sent requests carry over from test to test. Tests therefore set their own
 * stock with `hold` and mostly compare requests from a remembered length onwards. Time moves only
 * when a test lets it, through `press`, `pass`, `advance` or `playing.wait`.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { CALL, LOT } from '../../../world/tables/spirits'
import { GoalState } from '../../app/claims'
import { ModuleId, models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { StorageKey } from '../../app/StorageKey'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Pack } from '../../commerce/PackCell'
import { advance, named, tap, tapAtOnce } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { SkeletonComponet, XList } from '../../ui'
import { RdComp } from '../../ui/red/RdComp'
import type { GoalEntry } from '../../welfare/goals/GoalModel'
import { DailyDrawVal } from './DailyDrawModel'
import { poolGroups } from './XianLingAwardWin'

/** the module that counts them */
const CALLS = ModuleId.XianLingModel
/**
 * `SPIRITS` is used in two roles: as the request to look up in `sent`, and as the type in the
 * event that asks for another draw.
 */
const [SPIRITS, LOTS] = [Ask.drawSpirit, Ask.drawLots]
let playing: Playing
let bars: boolean[] = []

// The listener reads `bars` at each event, so a test can start a new record by assigning an empty
// array.
beforeAll(async () => {
  playing = await play()
  zq.gms.on('ShowOrHideTopMenu', (_, isShown) => void bars.push(isShown))
})
// Resetting and closing come before the check, so that a fault in one test doesn't leave the next
// with open windows or an unanswering server.
afterEach(() => {
  playing.isUnanswered = false
  zq.module.clear(true)
  expect(playing.faults).toEqual([])
})

/**
 * Gives the size of each request in the order of sending. A body without `cnt` yields undefined
 * and so makes a comparison with numbers fail.
 */
const counts = (id: number) => sent(id).map((body) => (body as { cnt?: number }).cnt)
const held = (code: number) => models.BagModel.getItemCount(code)
/** leaves him so many */
function hold(code: number, count: number): void {
  // The difference can be negative: going from 40 to 10 gives -30. Tests can thus set a lower
  // stock than the one before left behind.
  const { player } = playing.visitor
  player.give([[code, count - player.count(code)]])
  playing.wait(0)
}

// Compares the requests for lots from the very start, so it must stay ahead of the other tests
// that draw lots.
test('one lot a day is free; a cup is shaken first, and the window of the award offers another draw', async () => {
  bars = []
  hold(LOT, 25)
  await open('PrayGodWin')
  expect([dot(DailyDrawVal.Red.free), dot(DailyDrawVal.Red.ten)]).toEqual([1, 1])
  await press('btnOnce')
  // The request goes out after the shaking, not at the tap: at this point the top bar is hidden
  // and nothing has been sent. The lot then costs nothing, so 25 remain.
  expect([counts(LOTS), bars]).toEqual([[], [false]])
  await pass(1.5)
  expect([counts(LOTS), held(LOT), bars.at(-1)]).toEqual([[1], 25, true])
  // a spirit is still free: both draws' badge stays, that of the lots goes
  workOutBadges(models.XianLingModel)
  const lit = [models.PrayGodModel.reds.free, models.XianLingModel.reds.free, DailyDrawVal.Red.free]
  expect([models.PrayGodModel.getFreeTime() > 0, lit.map(dot)]).toEqual([true, [0, 1, 1]])
  zq.module.remove(UIID.CommonGainWin, true)
  // With the animation skipped, half a second is enough for a draw to arrive.
  storage.set(StorageKey.PrayGodJump, '1')
  await press('btnTen')
  // Two events, but one draw: the page must react to just one of the types. The button and that
  // event cost 10 each, which takes 25 down to 5.
  zq.gms.dispatchEvent('ChouAgain', { type: 14801 })
  zq.gms.dispatchEvent('ChouAgain', { type: 15 })
  await pass(0.5)
  expect([counts(LOTS), held(LOT)]).toEqual([[1, 10, 10], 5])
  // five are left: he is shown where to get five more
  zq.module.remove(UIID.CommonGainWin, true)
  zq.gms.dispatchEvent('ChouAgain', { type: 15 })
  await pass(0.5)
  expect([counts(LOTS).length, zq.module.has(UIID.ShopBuyWin)]).toEqual([3, true])
  // A day later the free draw is there again, which shows as a waiting time of 0.
  playing.wait(DAY)
  expect(models.PrayGodModel.getFreeTime()).toBe(0)
})

// Taps go to a place on the screen whether or not the button can take them, as a player's thumb
// does. Five taps within two seconds must lead to one request for 10.
test('a tap at the place of the button pays for nothing while an award is on its way', async () => {
  storage.set(StorageKey.PrayGodJump, '1')
  hold(LOT, 40)
  await open('PrayGodWin')
  const { length } = sent(LOTS)
  tapAtOnce('btnTen')
  for (let taps = 0; taps < 4; taps++) {
    // nothing arrives meanwhile
    advance(0.5)
    tapAtOnce('btnTen')
  }
  await pass(1)
  expect([counts(LOTS).slice(length), zq.module.has(UIID.CommonGainWin)]).toEqual([[10], true])
  zq.module.clear(true)
})

// Covers both ends of an award: taps that hurry its appearance must not hit the button for another
// draw, and taps that close it must not hit the page's button beneath.
test('fast taps on an award start no further draw', async () => {
  storage.set(StorageKey.PrayGodJump, '1')
  hold(LOT, 40)
  await open('PrayGodWin')
  const { length } = sent(LOTS)
  await press('btnTen', 0.6)
  // Looks the button up at each call, since it comes to the front only after some taps. The loop
  // gives up after 20 tries, or two seconds.
  const again = () => inFront('btnSure')
  for (let taps = 0; !again() && taps < 20; taps++) {
    tapAtOnce({ x: 496, y: 371 })
    await pass(0.1)
  }
  tapAtOnce(again() ?? '')
  await pass(0.1)
  // The tap on the button that has just appeared is ignored: there is still one request, and the
  // button is still in front. A later press does draw.
  expect([counts(LOTS).slice(length), again() !== null]).toEqual([[10], true])
  await press('btnSure')
  expect(counts(LOTS).slice(length)).toEqual([10, 10])
  // the thumb is where it was: the first tap closes the award, those after it fall on the button that has come to light
  await pass(5)
  const { x = 0, y = 0 } = named('btnTen')?.worldPosition ?? {}
  // The taps fall 0, 0.1, 0.3, 0.6 and 1 second after the first, so they cover the moments right
  // after the window closes.
  for (const pause of [0.1, 0.2, 0.3, 0.4, 0.4]) {
    tapAtOnce({ x, y })
    await pass(pause)
  }
  expect([counts(LOTS).length - length, inFront('btnSure'), inFront('btnTen') !== null]).toEqual([2, null, true])
})

test('a player who leaves during the animation has drawn nothing, and other pages have their top bar', async () => {
  storage.set(StorageKey.PrayGodJump, '')
  storage.set(StorageKey.XianLingAnimJump, '')
  hold(LOT, 10)
  hold(CALL, 10)
  for (const [view, request] of [
    ['PrayGodWin', LOTS],
    ['XianLingPage', SPIRITS],
  ] as const) {
    const { length } = sent(request)
    await open(view)
    // Cleared after opening, so that the last entry comes from the draw and not from the page's
    // own appearance.
    bars = []
    await press('btnTen')
    expect(bars.at(-1)).toBe(false)
    zq.module.clear(true)
    // Two seconds exceed the wait after which the first test sees its lot requested, so a request
    // that outlived its page would show up here.
    await pass(2)
    expect([bars.at(-1), sent(request).length]).toEqual([true, length])
  }
})

// With 140 items the button stands for 100 calls. The second press comes while the first is
// unanswered and must send nothing.
test('players with enough items call a hundred spirits at once; the buttons work again after a lost answer', async () => {
  hold(CALL, 140)
  await open('XianLingWin')
  const { length } = sent(SPIRITS)
  playing.isUnanswered = true
  await press('btnTen', 0.7)
  await press('btnTen', 0.7)
  expect(counts(SPIRITS).slice(length)).toEqual([100])
  // Reports the answer as lost, which must release the button. The next press is answered and pays
  // once: 140 - 100 = 40.
  requests.lost()
  playing.isUnanswered = false
  await press('btnTen', 1)
  expect([held(CALL), models.XianLingModel.againNum]).toEqual([40, 100])
})

// Both pages know the event for another draw. If a hidden one reacted too, there would be a third
// request; two draws of 10 leave 40 of 60.
test('only the visible page draws again, with its own number, and remembers the option to skip the animation', async () => {
  hold(CALL, 60)
  await open('XianLingPage')
  await press('toggle')
  expect(storage.get(StorageKey.XianLingAnimJump)).toBe('1')
  const { length } = sent(SPIRITS)
  await press('btnTen', 1)
  zq.module.remove(UIID.CommonGainWin, true)
  zq.gms.dispatchEvent('ChouAgain', { type: SPIRITS })
  await pass(0.5)
  expect([counts(SPIRITS).slice(length), held(CALL)]).toEqual([[10, 10], 40])
})

// The number in the animation's name tells progress towards the next target, not the count itself:
// 9 and 29 calls both give `idle9`, and 10 calls start again at `idle`. Past the last target it
// stays at `idle10`.
test('the egg glows brighter, the nearer the next target is', async () => {
  await open('XianLingPage')
  const egg = inFront('effNode')?.getComponent(SkeletonComponet)
  const { player } = playing.visitor
  const { count } = models.XianLingModel
  const rests: unknown[] = []
  for (const calls of [0, 3, 9, 10, 20, 29, 9999]) {
    player.set(CALLS, { [DailyDrawVal.Keys.count]: calls })
    playing.wait(0)
    await pass(0.1)
    rests.push(egg?.actName)
  }
  expect(rests).toEqual(['idle', 'idle3', 'idle9', 'idle', 'idle5', 'idle9', 'idle10'])
  // Puts the real count back, because the tests after this one use the same player.
  player.set(CALLS, { [DailyDrawVal.Keys.count]: count })
  playing.wait(0)
})

test('a badge also shows free offers on the page of the egg', async () => {
  const { player } = playing.visitor
  const once = () => inFront('btnOnce')?.getComponentInChildren(RdComp)?.times
  const seen: unknown[] = []
  await open('XianLingPage')
  // The field counts free calls already taken: 0 leaves one to offer, 1 leaves none.
  for (const taken of [0, 1]) {
    player.set(CALLS, { [DailyDrawVal.Keys.free]: taken })
    playing.wait(0)
    workOutBadges(models.XianLingModel)
    await pass(0.5)
    seen.push(once())
  }
  expect(seen).toEqual([1, 0])
})

test('targets are claimed once and lead back to the egg; a free pack is sold out after its claim', async () => {
  await open('XianLingPage', { tabIdx: 2 })
  const targets = inFront('listView')?.getComponent(XList)
  // Counts claimable targets afresh at each call, so that one claim must lower the number by
  // exactly one.
  const due = () => targets?.data.filter((one) => (one as GoalEntry).state === GoalState.ready).length ?? 0
  const before = due()
  await press('btnGet', 1)
  expect([before > 0, due()]).toEqual([true, before - 1])
  zq.module.remove(UIID.CommonGainWin, true)
  zq.gms.dispatchEvent('XianlingSelectIndex', { idx: 1 })
  await pass(1)
  const packs = inFront('nodeShop')?.getComponentInChildren(XList)
  // Taken before the purchase. It still says 0 afterwards, while the entry with the same id has
  // moved to the end and says 1.
  const free = packs?.data[0] as Pack
  tap(named('btnBuy', packs?.node) ?? '')
  await pass(1)
  const last = packs?.data.at(-1) as Pack
  expect([free.bought, last.cfg.id, last.bought]).toEqual([0, free.cfg.id, 1])
})

// The second check makes sure that grouping drops no row of the pool, for instance one of another
// quality.
test('the pool lists chips by quality, the best first', () => {
  const groups = poolGroups()
  expect(groups.map(({ quality }) => quality)).toEqual([5, 4, 3])
  expect(groups.flatMap(({ items }) => items).length).toBe(zq.cfg.get('HatchXian').get('Pool').values.length)
})
