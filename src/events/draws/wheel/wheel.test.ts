/*
 * Plays the wheel against the test world, from choosing a wish to the end of the event. One player
 * serves the whole run, and the tests build on each other: the first chooses the wish that later
 * draws need, and the total of draws is checked near the end. They must run in this order.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { XList } from '../../../ui'
import { type RotaryModel, RotaryVal } from './RotaryModel'
import { angleOf } from './RotaryView'

const WHEEL = 1002301
const TOKEN = tokenOf(23)
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: WHEEL })
})
afterEach(() => zq.module.clear(true))
const model = () => models.YunModel.getModel<RotaryModel>(WHEEL)
const show = () => open('YunyingPage', { bigId: 10, actId: WHEEL })
/**
 * Gives the numbers of draws asked for, in order, such as [1, 50, 10].
 */
const draws = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === WHEEL && action === 1)
    .map(({ key }) => key)
const isWon = () => zq.module.has(UIID.PrayTreeGainWin)

test('the player wishes, the wheel turns, and the award is shown when it has stopped', async () => {
  await show()
  // No wish is chosen yet, so the press must not send a request.
  await press('btnOne')
  expect(draws()).toEqual([])
  await open('RotaryWishSelectedWin', WHEEL)
  await press('btnSure')
  const wish = model().wish
  expect(wish?.show).toBe(2)
  await press('btnOne', 1.5)
  // The wheel needs 2 + 0.5 + 0.4 = 2.9 seconds. This press falls into the turn and must not draw
  // again, while the model has already counted the first draw.
  await press('btnOne', 0.2)
  expect([draws(), isWon(), model().draws]).toEqual([[1], false, 1])
  await pass(1.5)
  expect(isWon()).toBe(true)
  // After a single draw, the prize with one win is the drawn one.
  const drawn = model().prizes.find(({ id }) => model().getCount(id) === 1)?.id ?? 0
  // Clockwise turns are negative. A pointer at -2947.5 has made eight turns and gives 67.5, the
  // middle of sector 2.
  const angle = (((-(named('nodePointer')?.angle ?? 0) % 360) + 360) % 360).toFixed(1)
  // Prizes that can be wished for share sector 8, so higher ids are lowered to it.
  expect(angle).toBe(angleOf(Math.min(drawn, 8)).toFixed(1))
})

test('without the animation the result is shown at once; "again" draws the offered number', async () => {
  storage.set(StorageKey.RotaryJump, '1')
  await show()
  // Requests of the earlier test are still in the list, so the new ones are read from this index
  // on.
  const before = draws().length
  await press('btnTen', 0.5)
  expect([draws()[before], isWon()]).toEqual([50, true])
  await press('btnSure', 0.5)
  // 69 are left, which is less than a hundred: ten are offered
  expect([draws()[before + 1], playing.visitor.player.count(TOKEN)]).toEqual([10, 132 - 61])
  storage.set(StorageKey.RotaryJump, '0')
})

test('an award that arrives without a draw is shown, but not that of another wheel', async () => {
  await show()
  const award = { data: [{ key: 20001002, value: '5' }], params: ['0'], trans: [], show: [], others: [], multiple: [] }
  // The same award goes out twice with a different `type`; that of another event must not open the
  // window.
  zq.gms.dispatchEvent('PopRotaryAwardWin', { ...award, type: WHEEL + 1 })
  await pass(0.3)
  expect(isWon()).toBe(false)
  zq.gms.dispatchEvent('PopRotaryAwardWin', { ...award, type: WHEEL })
  await pass(0.3)
  expect(isWon()).toBe(true)
})

test('one tap claims all awards for numbers of draws', async () => {
  const { visitor } = playing
  // Asks the world directly, without a window. Key 0 brings the three due awards in a single
  // message, and asking again pays nothing.
  const paid = visitor.ask(Ask.eventAction, { id: WHEEL, action: 2, key: 0 }).filter(({ id }) => id === Tell.award)
  expect(paid.map(({ body }) => body.data.length)).toEqual([3])
  expect(visitor.ask(Ask.eventAction, { id: WHEEL, action: 2, key: 0 }).some(({ id }) => id === Tell.award)).toBe(false)
  // 61 is the sum of the earlier draws, 1 + 50 + 10. Claiming adds none.
  expect([visitor.player.get(WHEEL, RotaryVal.Keys.leiji_count), playing.faults]).toEqual([61, []])
})

test('the window of an unconfirmed wish closes with the event, without a question', async () => {
  await open('RotaryWishSelectedWin', WHEEL)
  const wishes = inFront('listNode')?.getComponent(XList) as XList
  // Selects another wish without confirming it, so that the window holds an open choice when the
  // event ends.
  wishes.selectedId = wishes.selectedId === 0 ? 1 : 0
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${WHEEL} end` })
  await pass(0.5)
  // Both the wish window and a question about the choice must be absent.
  expect([UIID.RotaryWishSelectedWin, UIID.AlertWin].map((uiid) => zq.module.has(uiid))).toEqual([false, false])
})
