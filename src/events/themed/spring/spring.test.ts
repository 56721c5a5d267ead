/*
 * Checks the spring event in client and world: the running light, draws, targets, limited prizes,
 * server age, refusals and the ranking. Most tests share one playing session, so what one of them
 * draws or claims stays for the next; only the refusals use a visitor of their own.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../../proto'
import { placeOf } from '../../../../world/ranks'
import { RUSH } from '../../../../world/tables/races'
import { isRefused, visit } from '../../../../world/testing'
import { Claim } from '../../../app/claims'
import { JADE } from '../../../app/items/things'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { RichText } from '../../../engine'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { Table } from '../../draws/tableRun/TableModel'
import type { SpringModel } from './SpringModel'

const [SPRING, OTHER] = [601701, 2503501]
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: SPRING })
})
// The session outlives each test, so an open window or a stored jump would otherwise carry over
// into the next one.
afterEach(() => {
  playing.isUnanswered = false
  storage.set(StorageKey.SpringJump, '0')
  zq.module.clear(true)
})
const show = () => open('YunyingPage', { bigId: 6, actId: SPRING })
const model = () => models.YunModel.getModel<SpringModel>(SPRING)
/**
 * Keys of this event's draw requests in the order sent; action 1 is a draw, whereas claims use
 * action 2 and are left out.
 */
const draws = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === SPRING && action === 1)
    .map(({ key }) => key)
/**
 * Returns the cids whose selection image has any opacity, so a light that is still fading counts
 * as lit.
 */
const lit = (table: Table) =>
  model()
    .getCfgs(table)
    .map(({ cid }) => cid)
    .filter((cid) => {
      const cell = named(`nodeItem${table}`)?.getChild(`item${cid}`) ?? undefined
      return (named('imgSelect', cell)?.opacity ?? 0) > 0
    })

test('the light runs through the gate to the inner table, and all won prizes shine', async () => {
  await show()
  await pass(1)
  zq.gms.dispatchEvent('YunAction', { id: SPRING, action: 1, params: [2007, 1003, 1005], params_t: [] })
  // Two rounds of the outer table and one more step, at 0.06 seconds each: with 14 cells that is
  // 29 * 0.06 + 0.3 = 2.04 seconds. By then the light rests on cell 1, the gate, and one inner
  // cell is lit.
  await pass((2 * model().getCfgs(Table.outer).length + 1) * 0.06 + 0.3)
  expect([lit(Table.outer), lit(Table.inner).length]).toEqual([[1], 1])
  await pass(3)
  // The param 2007 ends as cell 7 of the outer table, 1003 and 1005 as cells 3 and 5 of the inner
  // one.
  expect([lit(Table.outer), lit(Table.inner)]).toEqual([[7], [3, 5]])
})

test('a draw waits for its own award; after a single draw the window offers another, which runs once', async () => {
  await show()
  await press('btnOne', 0.2)
  // another event's award is none of its business
  const foreign = { type: OTHER, data: [], params: [], trans: [], show: [], others: [], multiple: [] }
  zq.gms.dispatchEvent('PopSpringTable', foreign)
  await press('btnOne', 0.2)
  // Neither the second press nor the foreign award has any effect: one request is out and the
  // window is still closed.
  expect([draws(), zq.module.has(UIID.PrayTreeGainWin)]).toEqual([[1], false])
  await pass(6)
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(true)
  await press('btnSure', 0.3)
  expect(draws()).toEqual([1, 1])
  // the closing window has not freed the buttons
  await press('btnOne', 0.2)
  // The second draw is still running, so the list stays at two requests.
  expect(draws()).toEqual([1, 1])
  await pass(6)
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(true)
})

test('a hundred draws reach targets, and limited prizes are used up', async () => {
  storage.set(StorageKey.SpringJump, '1')
  await show()
  await press('btnTen', 1)
  expect(draws().at(-1)).toBe(100)
  zq.module.remove(UIID.PrayTreeGainWin, true)
  await press('btnTarget', 1)
  await press('btnGet')
  const states = model().targets.map((row) => model().getTargetState(row))
  // The first target was claimed by btnGet, the second is reached but unclaimed, and the last is
  // still out of reach.
  expect([states[0], states[1], states.at(-1)]).toEqual([Claim.claimed, Claim.ready, Claim.pending])
  // A prize whose left_num is 0 or absent does not count as limited here.
  const gone = model()
    .getCfgs(Table.outer)
    .filter(({ id, cid, left_num = 0 }) => left_num > 0 && model().getCount(id, cid) >= left_num)
  expect(gone.length).toBeGreaterThan(0)
  // The filter also lets counts above the limit through, so this check proves that no prize was
  // given too often.
  expect(gone.every(({ id, cid, left_num }) => model().getCount(id, cid) === left_num)).toBe(true)
  expect(playing.faults).toEqual([])
})

test('an event on an older server has better prizes and targets, in the world too', () => {
  const { YunModel } = models
  const known = YunModel.getActOpenData(SPRING)
  // Replaces only the server's age in days at the start and keeps the rest of the event's data.
  const beginOn = (day: number) => YunModel.setActTotalData({ ...known, start_time_server_days: day } as never)
  beginOn(1)
  const worth = () => model().targets[0]?.reward1?.[0]?.[1] ?? 0
  // Read before the age changes, since the model's getters follow the current data.
  const [name, before] = [model().Dragon, worth()]
  beginOn(31)
  expect([name, model().Dragon, model().Achieve]).toEqual(['Dragon', 'Dragon1', 'Achieve1'])
  expect(worth()).toBeGreaterThan(before)
  // Puts the shared data back for the tests that follow.
  YunModel.setActTotalData(known as never)
})

test('a player cannot draw more than he can pay, and no target pays twice', () => {
  const visitor = visit({ event: SPRING })
  const ask = (action: number, key: number) => visitor.ask(Ask.eventAction, { id: SPRING, action, key })
  // The order matters: the first target is refused before any draw has succeeded, and the ten
  // draws at the end make it claimable.
  expect([isRefused(ask(1, 100)), isRefused(ask(2, 1)), isRefused(ask(1, 10))]).toEqual([true, true, false])
  expect([isRefused(ask(2, 1)), isRefused(ask(2, 1)), isRefused(ask(3, 1))]).toEqual([false, true, true])
})

test("spending jade updates the player's place beside the tables", async () => {
  await show()
  const { player } = playing.visitor
  const place = () => named('richRank')?.getComponent(RichText)?.text
  const before = place()
  // Giving and paying the same amount leaves the balance as it was, so only the spending can move
  // the place.
  player.attempt(() => {
    player.give([[JADE, 20_000]])
    player.pay([[JADE, 20_000]])
  })
  playing.wait(0)
  await pass(0.5)
  expect(place()).not.toBe(before)
  // The expected place comes from the world's own ranking. The brackets around it keep place 1
  // from matching inside 12.
  expect(place()).toContain(`>${placeOf(player, RUSH)}<`)
})
