/*
 * Plays the event against a simulated world and checks the model as well as the windows. The first
 * test writes data straight into the model; the others act on the world's player, tap nodes and
 * then wait for the answers and animations. The numbers rest on 20 tokens for a level and 20
 * levels, so 400 tokens reach the top. The daily offer is removed after the page opens, because it
 * would otherwise stay among the open windows.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { RecordedClaim } from '../../../app/claims'
import { JADE } from '../../../app/items/things'
import { models, UIID } from '../../../app/registry'
import { DAY } from '../../../app/spans'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { Label, type Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { inFront, open, pass, play, sent } from '../../../playing'
import { XList } from '../../../ui'
import { Line } from '../../pass/EventPassModel'
import type { RafterModel } from './RafterModel'

const [PASS, TOKEN, CHARGE] = [300301, 20303003, 250050] as const
const model = () => models.YunModel.getModel<RafterModel>(PASS)
const list = (name: string) => (named(name) as Node).getComponent(XList) as XList
const cell = (name: string, at: number) => list(name).getItemByListId(at) as Node

test('claimed tasks are stored as bits; levels follow the number of tokens', async () => {
  const { visitor } = await play({ event: PASS })
  const pass3 = model()
  // Each key holds 32 tasks, starting with task 1 in the lowest bit of key 1. So 2 ** 31 in key 1
  // marks task 32, and 5, binary 101, in key 2 marks 33 and 35 but not 34. Bit 31 is the sign bit
  // of JavaScript's bitwise operators, which makes task 32 the edge case.
  pass3.setDatas({ 2: 5, 1: 2 ** 31 }, true, 0)
  expect([32, 33, 34, 35].map((id) => pass3.getTaskState(id) === RecordedClaim.claimed)).toEqual([
    true,
    true,
    false,
    true,
  ])
  pass3.setDatas({ 1: 0, 2: 0 }, true, 0)
  expect([32, 33].map((id) => pass3.getTaskState(id) === RecordedClaim.claimed)).toEqual([false, false])
  // Sets the count on both sides: the world receives the difference, which may be negative, and
  // the client's bag is updated directly, without waiting for a message.
  const hold = (count: number) => {
    visitor.player.attempt(() => visitor.player.give([[TOKEN, count - visitor.player.count(TOKEN)]]))
    models.BagModel.updateItem({ code: TOKEN, count: String(count) })
  }
  hold(19)
  expect([pass3.orderLv, pass3.checkOrder(), pass3.progress]).toEqual([
    0,
    false,
    { level: 0, have: 19, span: 20, isTop: false },
  ])
  // 400 of the 405 tokens fill 20 levels. The 5 left over count as both `have` and `span`, so the
  // bar is full at the top.
  hold(405)
  expect(pass3.progress).toEqual({ level: 20, have: 5, span: 5, isTop: true })
  // Key 1001 holds the next level to claim on the free line, so 3 means that level 2 is claimed
  // and level 3 is due.
  pass3.setDatas({ 1001: 3 }, true, 0)
  expect([2, 3].map((level) => pass3.getOrderState(level, Line.free))).toEqual([
    RecordedClaim.claimed,
    RecordedClaim.ready,
  ])
  expect(pass3.getOrderState(1, Line.paid)).toBe(RecordedClaim.pending)
  // the fourth level has awards only for buyers of the pass
  hold(80)
  pass3.setDatas({ 1001: 4 }, true, 0)
  expect(pass3.checkOrder()).toBe(false)
  // Key 1000 marks the pass as bought, which makes the paid award of level 4 claimable.
  pass3.setDatas({ 1000: 1 }, true, 0)
  expect(pass3.checkOrder()).toBe(true)
})

test('tasks bring tokens, tokens raise levels, and a buyer of the pass gets all due awards at once', async () => {
  const playing = await play({ event: PASS })
  const { player } = playing.visitor
  // 60 tokens are exactly level 3.
  player.attempt(() => player.give([[TOKEN, 60 - player.count(TOKEN)]]))
  playing.wait(0)
  await open('YunyingPage', { bigId: 3, actId: PASS })
  // offered once a day
  expect(zq.module.has(UIID.PrivilegeBuy2Win)).toBe(true)
  zq.module.remove(UIID.PrivilegeBuy2Win)
  await pass(0.5)
  expect(list('listTab').selectedId).toBe([...model().taskDayCfg.keys()].indexOf(model().day))
  const day = () => named('labelDesc', cell('listView', 0))?.getComponent(Label)?.text
  const first = day()
  // A tap on a tab that is still locked must leave the task list as it was.
  tap(cell('listTab', 4))
  await pass(0.5)
  expect(day()).toBe(first)
  tap(cell('listTab', 1))
  await pass(0.5)
  const button = named('btnGet', cell('listView', 0)) as Node
  // Two quick taps must send one request only; its award of 10 raises 60 tokens to 70.
  tap(button)
  tap(button)
  await pass(0.6)
  expect([sent(Ask.eventAction).length, player.count(TOKEN)]).toEqual([1, 70])
  zq.module.remove(UIID.CommonGainWin)
  models.YunModel.openOperateExtra(PASS, 1)
  await pass(1)
  tap(inFront('btnBuy') as Node)
  await pass(0.6)
  expect(zq.module.has(UIID.PrivilegeBuy2Win)).toBe(true)
  zq.module.remove(UIID.PrivilegeBuy2Win)
  // Stands in for a payment; the paid awards of levels already reached become claimable at once.
  playing.net.sendMsg(Ask.gmCharge, { id: CHARGE } as never)
  await pass(0.6)
  expect(model().getOrderState(3, Line.paid)).toBe(RecordedClaim.ready)
  tap(inFront('btnGet') as Node)
  await pass(0.6)
  // 70 tokens are level 3, so after claiming all, both lines point to level 4.
  expect([model().get(1001), model().get(1002), model().checkOrder()]).toEqual([4, 4, false])
  expect(playing.faults).toEqual([])
})

test('from its second day on tokens are for sale, but no more than the remaining levels need', async () => {
  const playing = await play({ event: PASS })
  // On the first day `onAdd` would answer with a toast instead of a window.
  playing.wait(DAY)
  await pass(1)
  zq.module.clear(true)
  await open('YunyingPage', { bigId: 3, actId: PASS })
  zq.module.remove(UIID.PrivilegeBuy2Win)
  await pass(0.5)
  const { player } = playing.visitor
  // The jade is plentiful, so that the limit comes from the levels and not from the price: 100
  // tokens leave room for 300.
  player.attempt(() =>
    player.give([
      [JADE, 100_000],
      [TOKEN, 100 - player.count(TOKEN)],
    ]),
  )
  playing.wait(0)
  tap(named('btnAdd') as Node)
  await pass(1)
  expect(zq.module.has(UIID.PriivilegeShopBuyWin)).toBe(true)
  tap(inFront('btnMax') as Node)
  tap(inFront('btnBuy') as Node)
  await pass(1)
  expect([player.count(TOKEN), model().progress.isTop]).toEqual([400, true])
  // the plus in the top bar refuses, too
  zq.module.clear(true)
  await open('YunyingPage', { bigId: 3, actId: PASS })
  zq.module.remove(UIID.PrivilegeBuy2Win)
  // The spy still calls the real toast and merely records its arguments.
  const toast = vi.spyOn(zq.module, 'toast')
  zq.display.openWayOrShop(TOKEN)
  expect([toast.mock.lastCall, zq.module.has(UIID.ShopBuyWin)]).toEqual([[Tip.trackIsTop], false])
  // 370 tokens leave room for 30, so the largest purchase ends at 400 again.
  player.attempt(() => player.give([[TOKEN, -30]]))
  playing.wait(0)
  zq.display.openWayOrShop(TOKEN)
  await pass(0.5)
  tap(inFront('btnMax') as Node)
  tap(inFront('btnBuy') as Node)
  await pass(1)
  expect(player.count(TOKEN)).toBe(400)
})

test('a window that sells tokens closes with their event', async () => {
  const playing = await play({ event: PASS })
  await open('YunyingPage', { bigId: 3, actId: PASS })
  zq.display.openWayOrShop(TOKEN)
  await pass(0.5)
  expect(zq.module.has(UIID.ShopBuyWin)).toBe(true)
  // Ends the event in the world while the shop window is still open.
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${PASS} end` })
  await pass(1)
  expect([zq.module.has(UIID.ShopBuyWin), playing.faults]).toEqual([false, []])
})
