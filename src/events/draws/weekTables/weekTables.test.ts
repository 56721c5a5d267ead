/*
 * Plays the weekly tables against the test world: the running light, the guard against double
 * draws, the ranking, and the awards for numbers of draws. One player made in `beforeAll` serves
 * the whole run, so checks of scores compare before and after. Results come either from pressed
 * buttons, from requests sent directly, or from an event dispatched by hand.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { weekRace } from '../../../../world/eventKinds/races'
import { scoreOf } from '../../../../world/races'
import { placeOf } from '../../../../world/ranks'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { DRAW_WORTH } from '../../../../world/tables/races'
import { models, UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { StorageKey } from '../../../app/StorageKey'
import { workOutBadges } from '../../../app/testing'
import { zq } from '../../../app/zq'
import { RichText } from '../../../engine'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { dot, open, type Playing, pass, play, press, sent } from '../../../playing'
import { RdMgr } from '../../../ui/red/RdMgr'
import { Table } from '../tableRun/TableModel'
import type { Yunying35Model } from './Yunying35Model'

const TABLES = 2503501
let playing: Playing
beforeAll(async () => {
  playing = await play()
})
// Runs after a failed test too, so an unanswered connection, the skip setting or an open window
// does not leak into the next test.
afterEach(() => {
  playing.isUnanswered = false
  storage.set(StorageKey.SpringJump, '0')
  zq.module.clear(true)
})
const show = () => open('YunyingPage', { bigId: 25, actId: TABLES })
const model = () => models.YunModel.getModel<Yunying35Model>(TABLES)
/**
 * Keeps the draw requests of this event; claims and other events use another action or id.
 */
const draws = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === TABLES && action === 1)
/**
 * A cell counts as lit when its `imgSelect` has an opacity above 0. A missing cell or image counts
 * as dark.
 */
const lit = () =>
  [...model().rows]
    .map(({ cid }) => cid)
    .filter((cid) => (named('imgSelect', named(`item${cid}`) ?? undefined)?.opacity ?? 0) > 0)

test('the light runs two laps, through the gate, and to the prize inside', async () => {
  await show()
  await pass(1)
  const [first, , third] = model().getCfgs(Table.inner)
  // The result is dispatched without a request, so the stops are known beforehand: cell 3 outside
  // and the third prize of the inner table.
  zq.gms.dispatchEvent('YunAction', { id: TABLES, action: 1, params: [2003, 1000 + (third?.cid ?? 0)], params_t: [] })
  // Two laps and one step at 0.06 seconds each: with 14 outer prizes, 29 * 0.06 = 1.74 seconds.
  const outside = (2 * model().getCfgs(Table.outer).length + 1) * 0.06
  await pass(outside / 2)
  expect(lit().length).toBe(1)
  // A little after the laps the gate, cell 1, is lit together with a cell of the inner ring, whose
  // numbers start at the first inner `cid`.
  await pass(outside / 2 + 0.7)
  expect(lit()).toContain(1)
  expect(lit().some((cid) => cid >= (first?.cid ?? 0))).toBe(true)
  await pass(6)
  expect(lit()).toEqual([3, third?.cid])
})

test('a draw is played once, also after further taps; the buttons work again after a lost connection', async () => {
  // With the animation skipped, the award window is there within the second that the press waits.
  storage.set(StorageKey.SpringJump, '1')
  await show()
  await press('btnTen', 1)
  expect([draws().map(({ key }) => key), zq.module.has(UIID.PrayTreeGainWin)]).toEqual([[100], true])
  zq.module.remove(UIID.PrayTreeGainWin, true)
  await pass(0.3)
  // The next draw gets no answer, so the second tap on `btnOne` must not send another. That makes
  // 2 requests: the earlier 100 and one more.
  playing.isUnanswered = true
  await press('btnOne')
  await press('btnOne')
  expect(draws().length).toBe(2)
  // Reporting the loss releases the buttons, and the third request goes out.
  requests.lost()
  await press('btnOne')
  expect(draws().length).toBe(3)
})

test('draws count for the weekly ranking, which one tap opens', async () => {
  const score = () => scoreOf(playing.visitor.player, weekRace)
  // The score may already hold points from earlier draws, so the difference is checked.
  const before = score()
  playing.net.sendMsg(Ask.eventAction, { id: TABLES, action: 1, key: 10 })
  expect(score() - before).toBe(10 * DRAW_WORTH)
  await show()
  await press('btnRank', 1.5)
  expect(models.YunModel.checkDisplayAct(2503301)).toBe(true)
})

test('awards for numbers of draws are paid one by one', async () => {
  await show()
  RdMgr.init()
  // Badges are worked out here by hand, before the dots are read.
  workOutBadges(model())
  expect([1, 2, 3].map((place) => dot(model().getRedID(place)))).toEqual([1, 1, 1])
  await press('btnTarget', 1)
  // One tap changes the first row alone; the next three keep their state.
  await press('btnGet')
  expect(
    model()
      .targets.map((row) => model().getTargetState(row))
      .slice(0, 4),
  ).toEqual([2, 1, 1, 1])
  expect(playing.faults).toEqual([])
})

test("the player's place beside the tables follows his draws", async () => {
  const { player } = playing.visitor
  // The 300 tokens match the three requests of 100 draws below.
  player.attempt(() => player.give([[tokenOf(35), 300]]))
  await show()
  for (let draws = 0; draws < 3; draws++) {
    playing.net.sendMsg(Ask.eventAction, { id: TABLES, action: 1, key: 100 })
  }
  await pass(0.5)
  // The expected place is read from the world's ranking. The signs around it keep place 1 from
  // matching a text with 12.
  expect(named('richRank')?.getComponent(RichText)?.text).toContain(`>${placeOf(player, weekRace.type)}<`)
})
