/*
 * Plays the sales events through their real windows, with taps and waits, and checks the requests
 * sent and the resulting model state. One session is started for all tests, so purchases and
 * claims carry over from test to test. After each test just the open windows and the mocks are
 * reset.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import { noteOrder, withdrawOrder } from '../../net/host/orders'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import type { CaiLiaoTeHuiModel } from './CaiLiaoTeHuiModel'
import { type CashFundModel, CashFundState } from './CashFundModel'
import type { ExChangeShopModel } from './ExChangeShopModel'

const [CHAIN, FUND, EXCHANGE] = [200801, 203801, 202201]
let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
})
afterEach(() => {
  zq.module.clear(true)
  vi.restoreAllMocks()
})
const model = <Model>(id: number) => models.YunModel.getModel<Model>(id)
const show = (actId: number) => open('YunyingPage', { bigId: 2, actId } as never)

test('a fund is won by charging, and pays all that is due at once', async () => {
  const fund = model<CashFundModel>(FUND)
  await show(FUND)
  // The first tap comes before any payment, so it must send nothing.
  tap(inFront('btnGain') ?? '')
  await pass(0.3)
  expect([sent(Ask.eventAction).length, fund.checkGainByTotal()]).toEqual([0, false])
  // The model divides the stored money by CENTS, so the total in yuan is multiplied by 100 here.
  playing.visitor.player.set(FUND, { 1: fund.total * 100 })
  playing.wait(0)
  await pass(0.3)
  tap(inFront('btnGain') ?? '')
  await pass(0.5)
  expect(sent(Ask.eventAction)).toEqual([{ id: FUND, action: 1 }])
  // The single request has settled days 1 and 3 together; day 4 hasn't been reached and stays
  // locked.
  expect([1, 3, 4].map((day) => fund.getState(day))).toEqual([
    CashFundState.claimed,
    CashFundState.claimed,
    CashFundState.locked,
  ])
  zq.module.clear(true)
  await show(FUND)
  tap(inFront('btnGo') ?? '')
  await pass(0.5)
  expect(zq.module.has(UIID.VipShopWin)).toBe(true)
})

test('a pack is sold once something lies at each place; then comes the next', async () => {
  const chain = model<CaiLiaoTeHuiModel>(CHAIN)
  await show(CHAIN)
  const first = chain.current
  // The places are still empty, so this tap must not lead to a purchase.
  tap(inFront('btnBuy') ?? '')
  await pass(0.3)
  expect(sent(Ask.buyForThings)).toEqual([])
  // The choice counts from 0, so 1 means the second item of the first place, which the request
  // carries as '2'. The same item is read below as material[0][1].
  zq.gms.dispatchEvent('ChooseItem', { choose: 1, index: 0, idx: 1 })
  await pass(0.3)
  expect(sent(Ask.eventAction).at(-1)).toEqual({ id: CHAIN, key: 101, value: '2' })
  const [code = 0, count = 0] = first?.material[0]?.[1] ?? []
  const before = models.BagModel.getItemCount(code)
  tap(inFront('btnBuy') ?? '')
  await pass(0.5)
  // The bag must have grown by exactly the chosen amount, and the chain must have moved on to its
  // second pack.
  expect([models.BagModel.getItemCount(code), chain.current?.id]).toEqual([before + count, 2])
})

test('a player who has ordered a pack can still change his choice, and reads that a payment brings the former one', async () => {
  const chain = model<CaiLiaoTeHuiModel>(CHAIN)
  await show(CHAIN)
  const toast = vi.spyOn(zq.module, 'toast')
  const { material = [], recharge_id = 0, id = 0 } = chain.current ?? {}
  const change = () => zq.gms.dispatchEvent('ChooseClick', { items: material[0], index: 0, idx: id })
  change()
  expect(toast).not.toHaveBeenCalled()
  // The same change is made before and after the order is noted, so the toast can only come from
  // the order. Withdrawing it afterwards keeps later tests free of it.
  noteOrder(recharge_id)
  change()
  withdrawOrder(recharge_id)
  expect([zq.module.has(UIID.CaiLiaoChooseWin), toast.mock.lastCall?.[0]]).toEqual([true, 'commerce.chosenIsOrdered'])
})

test('an exchange is bounded by what is left and by what the bag holds', async () => {
  const shop = model<ExChangeShopModel>(EXCHANGE)
  const [, { id = 0 } = {}] = shop.rows
  // With 500 items the price is the bound and allows 4. With 9e9 the bag no longer matters and the
  // limit of 10 decides.
  const held = vi.spyOn(models.BagModel, 'getItemCount').mockReturnValue(500)
  expect(shop.getLimitBuyCnt(id)).toBe(4)
  held.mockReturnValue(9e9)
  expect(shop.getLimitBuyCnt(id)).toBe(10)
  // The real bag has to be back before the window opens, since the exchange below is paid from it.
  held.mockRestore()
  await show(EXCHANGE)
  expect(named('listGoods')).not.toBeNull()
  await open('ExChangeShopBuyWin', { id, actId: EXCHANGE })
  tap(inFront('btnBuy') ?? '')
  await pass(0.5)
  expect(sent(Ask.eventAction).at(-1)).toEqual({ id: EXCHANGE, key: id, value: '1' })
  expect(shop.get(id)).toBe(1)
  expect(playing.faults).toEqual([])
})
