/*
 * Plays the cat event through its view, with the payment replaced by a spy. Pressing `btnDraw`
 * thus just records a charge, and `buy` delivers the pack as a separate step. The tests share one
 * visitor and must run in order: the step count is 1 after the first two and 3 at the end of the
 * last.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { models, shared, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { RichText } from '../../../engine'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { open, type Playing, pass, play, press } from '../../../playing'
import { type Yunying55Model, Yunying55Val } from './Yunying55Model'

const CAT = 105501
const pay = vi.fn()
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: CAT })
  shared.SdkUtils = { ...shared.SdkUtils, pay } as never
})
afterEach(() => {
  pay.mockReset()
  zq.module.clear(true)
})
const model = () => models.YunModel.getModel<Yunying55Model>(CAT)
const show = () => open('YunyingWin', { actId: CAT })
const isWon = () => zq.module.has(UIID.Yunying55GainWin)
const buy = (id: number) => zq.net.sendMsg(Ask.gmCharge, { id })

test('the light stops at the drawn factor, then the award is shown', async () => {
  await show()
  // Read before the purchase, because `next` moves on once this pack is bought.
  const { charge_id: pack = 0, times = [] } = model().next ?? {}
  await press('btnDraw')
  await press('btnDraw')
  // Two presses give one charge: the second is ignored while the first payment is pending.
  expect(pay.mock.calls.map(([charge]) => charge)).toEqual([pack])
  buy(pack)
  await pass(0.3)
  const isTold = () =>
    named('recordPanel')
      ?.getComponentsInChildren(RichText)
      .some(({ text }) => text.includes(playing.visitor.state.name))
  expect([model().steps, isWon(), isTold()]).toEqual([1, false, false])
  const slot = named(`slot${times.indexOf(model().get(Yunying55Val.Keys.lastGearRate) ?? 0)}`)
  await pass(2.8)
  expect([isWon(), isTold()]).toEqual([true, true])
  // `named` finds visible nodes only, so null means that the light is already hidden again.
  const light = named('imgLight', named('awardNode') as never)
  expect(light === null || light.x === slot?.x).toBe(true)
})

test('the view is free again if a payment never arrives; a payment out of turn is refused', async () => {
  await show()
  await press('btnDraw', 8)
  await press('btnDraw')
  expect(pay).toHaveBeenCalledTimes(2)
  // Entry 5 is not the pack whose turn it is, so the step count stays at 1.
  buy(model().runner[5]?.charge_id ?? 0)
  await pass(0.5)
  expect(model().steps).toBe(1)
})

test('without the animation the award is shown at once; one request claims all due targets', async () => {
  storage.set(`${StorageKey.Yunying55Jump}_${CAT}`, '1')
  await show()
  buy(model().next?.charge_id ?? 0)
  await pass(0.4)
  expect([model().steps, isWon()]).toEqual([2, true])
  buy(model().next?.charge_id ?? 0)
  await pass(0.4)
  const states = () => model().targets.map((row) => model().getTargetState(row))
  // Three steps make the first two targets due (1); the single request below turns both into
  // claimed (2).
  expect(states()).toEqual([1, 1, 0, 0, 0])
  zq.proxy.yunProxy.reqAction({ id: CAT, action: 1 })
  await pass(0.3)
  expect(states()).toEqual([2, 2, 0, 0, 0])
  expect(playing.faults).toEqual([])
})
