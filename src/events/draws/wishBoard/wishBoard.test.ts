/*
 * Plays both boards against a simulated world, partly through taps and partly through direct
 * requests. The tests share one player and build on each other: the first needs a board without a
 * wish, the second chooses one, and the third uses up the rest. Their order therefore matters.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { named, tap } from '../../../engine/testing'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { BoardVal } from './BoardModel'
import type { YunYing30Model } from './YunYing30Model'
import { sureAfter } from './YunYing39Model'

const [WISHES, TREASURES] = [1003001, 1003901] as const
const { Keys, Place } = BoardVal
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: WISHES })
  const { player } = playing.visitor
  player.give([
    [tokenOf(30), 2000],
    [tokenOf(39), 2000],
  ])
  playing.wait(0)
})
// Windows are cleared after each test, but the player's progress stays.
afterEach(() => zq.module.clear(true))
/**
 * Asks for draws without the buttons and passes the answers to the client, so neither the pause
 * between taps nor mayDraw applies.
 */
const draw = (wanted: number, key: number) => {
  for (const { id, body } of playing.visitor.ask(Ask.eventAction, { id: wanted, action: 1, key })) {
    playing.net.receive(id, body)
  }
}
const of = (id: number, key: number) => playing.visitor.player.get(id, key)
/**
 * Counts the draw requests that the client has sent for one event.
 */
const draws = (wanted: number) =>
  sent(Ask.eventAction).filter((body) => {
    const { id, action } = body as { id: number; action?: number }
    return id === wanted && action === 1
  }).length

test('without a wish a finger points at its place, and no draw is made or paid', async () => {
  await open('YunyingPage', { bigId: 10, actId: WISHES })
  const tokens = playing.visitor.player.count(tokenOf(30))
  tap(inFront('btnTen') ?? '')
  // This second tap comes within the pause of 400 milliseconds, hence a single request is expected
  // below.
  await press('btnTen', 0.2)
  expect([draws(WISHES), named(String(GameUtils.getGuideEff())) !== null]).toEqual([1, true])
  await pass(1)
  expect([zq.module.has(UIID.WeekPrayTreeGainWin), playing.visitor.player.count(tokenOf(30))]).toEqual([false, tokens])
})

test('a wish is fulfilled at the latest after the shown number of draws, up to its limit', async () => {
  await open('YunyingPage', { bigId: 10, actId: WISHES })
  await press('item1')
  await press('btnSure')
  const model = models.YunModel.getModel<YunYing30Model>(WISHES)
  const [, , most = 0] = model.bigAward ?? []
  expect(most).toBeGreaterThan(0)
  const { player } = playing.visitor
  const tokens = player.count(tokenOf(30))
  // Stops as soon as the wish has reached its limit and bigAward is gone; five rounds are the
  // most.
  for (let round = 0; round < 5 && model.bigAward; round++) {
    draw(WISHES, 100)
    // A value below 80 after 100 requested draws shows that the count does not simply run on.
    expect(of(WISHES, Keys.sinceBig)).toBeLessThan(80)
  }
  // then another one has to be chosen
  expect([of(WISHES, Place.wish + 1), model.bigAward, of(WISHES, Keys.sinceBig)]).toEqual([most, undefined, 0])
  // Each draw costs one token. The counter covers all draws on this board, so this also fails if
  // the first test had made one.
  expect(tokens - player.count(tokenOf(30))).toBe(of(WISHES, Keys.leiji_count))
})

test('after the last wish no draws are counted towards another one', async () => {
  const model = models.YunModel.getModel<YunYing30Model>(WISHES)
  const isCounted = async () => {
    zq.module.clear(true)
    await open('YunyingPage', { bigId: 10, actId: WISHES })
    return named('boxWish')?.activeInHierarchy === true
  }
  expect(await isCounted()).toBe(true)
  // Puts each wish at its limit, the second one under key 1002, so that hasWishes turns false.
  playing.visitor.player.set(
    WISHES,
    Object.fromEntries(model.wish.map(([, , most], at) => [Place.wish + at + 1, most])),
  )
  playing.wait(0)
  expect(await isCounted()).toBe(false)
})

// The range is looked up for the next win: 1 won means the second, which lies in [2, 4] and gives
// 90. After 5000 no range fits, and the last one counts.
test.each([
  [0, 60],
  [1, 90],
  [3, 90],
  [4, 120],
  [5000, 120],
])('after %d of a treasure the next one is sure within %d draws', (won, draws) => {
  expect(sureAfter({ baodi_phase_1: { 60: [1, 1], 90: [2, 4], 120: [5, 999] } }, won)).toBe(draws)
})

test('treasures are drawn, and awards for numbers of draws are claimed in a further view', async () => {
  draw(TREASURES, 60)
  expect([1, 2, 3].some((cid) => of(TREASURES, Place.big + cid) > 0)).toBe(true)
  // one award after the other
  do {
    zq.module.clear(true)
    // Gives the next award time to open; otherwise the loop could end between two windows.
    await pass(0.5)
  } while (zq.module.hasPopUp())
  await open('YunyingPage', { bigId: 10, actId: TREASURES })
  await press('btnTarget', 1)
  await press('btnGet')
  // The second target stays unclaimed, because this board sends the key of a single row.
  expect([of(TREASURES, Place.claimed + 1), of(TREASURES, Place.claimed + 2)]).toEqual([1, 0])
  expect(playing.faults).toEqual([])
})

test('an event may end while its view is open', async () => {
  await open('YunyingPage', { bigId: 10, actId: WISHES })
  // Drops faults from earlier tests, so that just those around the end count.
  playing.faults.length = 0
  // Stops shortly before the end, which then falls into the following pass with the view open.
  playing.wait(models.YunModel.getActLeftTime(WISHES) - 1)
  await pass(3)
  expect(playing.faults).toEqual([])
})
