/*
 * Plays pool 1005601 with 200 tokens: a single draw, a draw of all the rest, a refill, and then
 * two requests that must not cost anything. Both tests share one session, and the second relies on
 * the pool that the first has refilled.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { inFront, open, type Playing, pass, play, press } from '../../../playing'
import type { Yunying56Model } from './Yunying56Model'

const POOL = 1005601
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: POOL })
  playing.visitor.player.give([[tokenOf(56), 200]])
  playing.wait(0)
})
afterEach(() => zq.module.clear(true))
const model = () => models.YunModel.getModel<Yunying56Model>(POOL)
const held = () => models.BagModel.getItemCount(tokenOf(56))
test('each draw takes a prize and costs more; after a draw of all prizes the player is asked once about a refill', async () => {
  await open('YunyingPage', { bigId: 10, actId: POOL })
  const before = held()
  await press('btnOne', 0.7)
  expect([before - held(), model().drawNum, model().prizes.filter((row) => model().isDrawn(row)).length]).toEqual([
    1, 1, 1,
  ])
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
  // The first draw may already have won the big prize, and then the question has to be cleared
  // away before the next press.
  if (zq.module.has(UIID.AlertWin)) {
    zq.module.remove(UIID.AlertWin, true)
  }
  await press('btnTen', 0.7)
  // The whole pool costs 32: 1 for the first draw and 31 for the rest.
  expect([before - held(), model().isEmpty, model().isShowResetBtn]).toEqual([32, true, true])
  // nothing is left, so nothing is sent
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
  expect(zq.module.has(UIID.AlertWin)).toBe(true)
  await press('btnSure', 0.7)
  expect([model().drawNum, model().isShowResetBtn, inFront('item1') !== null]).toEqual([0, false, true])
  expect(playing.faults).toEqual([])
})

test('only the whole price of the rest draws all remaining prizes', () => {
  const { visitor } = playing
  const before = visitor.player.count(tokenOf(56))
  // The refilled pool costs 32 again, so 31, the right price after one draw, does not match now.
  visitor.ask(Ask.eventAction, { id: POOL, action: 1, key: 31 })
  // Asks for a refill while no prize has been drawn.
  visitor.ask(Ask.eventAction, { id: POOL, action: 2 })
  expect(visitor.player.count(tokenOf(56))).toBe(before)
})
