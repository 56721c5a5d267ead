/*
 * Plays the events about money through requests and button presses, then checks models, badges and
 * windows. One session is started for the whole file, so purchases and claims of one test are
 * still there in the next. The helpers show, buy and act open a window, grant a charge and send an
 * event action, and each lets some time pass so that the answer can arrive. After each test the
 * windows are closed and the faults recorded by the session must be none.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { YunUtils } from '../../app/events/YunUtils'
import { DadoZarAr } from '../../app/items/GlobalConst'
import { models, shared, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import type { XueZhaoGiftModel } from './gifts/XueZhaoGiftModel'
import type { YunYing31Model } from './offers/YunYing31Model'
import type { Yunying36Model } from './offers/Yunying36Model'
import { ColumnState, type Yunying60Model } from './passes/Yunying60Model'
import { FundDayState, type Yunying62Model } from './passes/Yunying62Model'
import type { ZhanlinModel } from './passes/ZhanlinModel'
import type { TotalTopUpModel } from './topUps/TotalTopUpModel'

const [LOOKS, ORDER, FUND, TOP_UPS, CYCLE, NEW_SKIN, GIFTS, NOTICE] = [
  102801, 1606001, 1606201, 1600201, 1603101, 103601, 200501, 200601,
]
const pay = vi.fn()
let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
  // Hands over every event before the first test, since some tests read badges without opening a
  // window.
  models.YunModel.forEach((_, event) => {
    workOutBadges(event)
  })
  // Only pay is replaced, and the spread keeps the rest. A press on a buy button is thus counted
  // but delivers nothing; buy grants the charge.
  shared.SdkUtils = { ...shared.SdkUtils, pay } as never
})
afterEach(() => {
  zq.module.clear(true)
  pay.mockClear()
  // splice(0) also empties the list, so the faults of one test don't fail the next one as well.
  expect(playing.faults.splice(0)).toEqual([])
})

const model = <Model>(id: number) => models.YunModel.getModel<Model>(id)
const show = async (actId: number) => {
  // awards of before wait for each other
  do {
    // Closing one award window can let the next waiting one open, so this repeats until half a
    // second after a clear no pop-up is left.
    zq.module.clear(true)
    await pass(0.5)
  } while (zq.module.hasPopUp())
  const bigId = YunUtils.getType(actId)
  return open(bigId === 1 ? 'YunyingWin' : 'YunyingPage', { bigId, actId } as never)
}
const buy = async (id: number) => {
  zq.net.sendMsg(Ask.gmCharge, { id })
  await pass(0.3)
}
const act = async (id: number, more: object = {}) => {
  zq.proxy.yunProxy.reqAction({ id, ...more })
  await pass(0.3)
}
const held = (code: number) => models.BagModel.getItemCount(code)
const isLit = (badge: number) => dot(badge) > 0

test('a bought tier of the pass opens its paid days, and lights only the badge of its own event', async () => {
  const looks = model<ZhanlinModel>(LOOKS)
  const states = (tier: number, isPaid: boolean) => [1, 3, 4].map((day) => looks.getState(tier, day, isPaid))
  // It is day 3: in the free column days 1 and 3 can be claimed (1) and day 4 can't yet (0). The
  // paid column is 0 throughout until tier 1 is bought.
  expect([looks.day, states(1, false), states(1, true)]).toEqual([3, [1, 1, 0], [0, 0, 0]])
  expect([looks.redOf(1), YunUtils.getRedId(LOOKS)].map(isLit)).toEqual([true, true])
  // read from its digits it would belong to an event of the tenth hub
  expect(isLit(YunUtils.getRedId(1_028_011))).toBe(false)
  await show(LOOKS)
  await press('btnBuy', 0.4)
  expect(pay).toHaveBeenCalledTimes(1)
  await buy(looks.chargeOf(1))
  expect([states(1, true), looks.effId]).toEqual([[1, 1, 0], 51062802])
  // One press claims both columns, turning 1 into 2 for days 1 and 3. Tier 2 is untouched and
  // still has awards.
  await press('btnGet', 0.4)
  expect([states(1, false), states(1, true), looks.canGetAward(2)]).toEqual([[2, 2, 0], [2, 2, 0], true])
  zq.module.clear(true)
  await act(LOOKS, { action: 1, key: 2 })
  expect([looks.redOf(1), looks.redOf(2), YunUtils.getRedId(LOOKS)].map(isLit)).toEqual([false, false, false])
  // The same claim once more must change nothing.
  await act(LOOKS, { action: 1, key: 2 })
  expect(states(2, false)).toEqual([2, 2, 0])
})

test('ended events have no badges, also with awards left', async () => {
  const back = 102802
  const badges = [model<ZhanlinModel>(back).redOf(1), YunUtils.getRedId(back)]
  expect(badges.map(isLit)).toEqual([true, true])
  // Changes only the status. No award is claimed in between, so the badges go out because of the
  // end alone.
  models.YunModel.setActTotalData({ ...models.YunModel.getActOpenData(back), id: back, status: 0 } as never)
  expect(badges.map(isLit)).toEqual([false, false])
})

test('free awards are paid at once, and a bought column for all days so far', async () => {
  const order = model<Yunying60Model>(ORDER)
  const states = (day: number) => [0, 1, 2, 3].map((column) => order.getGainState(2, day, column))
  const { ready, claimed, locked } = ColumnState
  expect([states(1), states(4)]).toEqual([
    [ready, locked, locked, locked],
    [locked, locked, locked, locked],
  ])
  await act(ORDER, { key: 2 })
  // chargesOf lists paid columns only, so its index 1 is column 2, the third state in the rows
  // below.
  await buy(order.chargesOf(2)[1] ?? 0)
  expect([states(1), states(3)]).toEqual([
    [claimed, locked, ready, locked],
    [claimed, locked, ready, locked],
  ])
  const before = held(20001002)
  await act(ORDER, { key: 2 })
  // Days 1 to 3 of the bought column are paid together, 50 + 58 + 66 = 174, after which group 2
  // has nothing ready.
  expect([held(20001002) - before, order.getGainStateById(2)]).toEqual([50 + 58 + 66, false])
})

test('the fund is locked until its purchase, and pays once for each day', async () => {
  const fund = model<Yunying62Model>(FUND)
  const states = () => [1, 2, 3].map((day) => fund.getState(day))
  // A claim ahead of the purchase must leave the days locked.
  await act(FUND)
  expect(states()).toEqual([FundDayState.locked, FundDayState.locked, FundDayState.locked])
  await buy(fund.chargeId)
  expect(states()).toEqual([FundDayState.ready, FundDayState.ready, FundDayState.pending])
  await act(FUND)
  await act(FUND)
  expect([states(), fund.schedule]).toEqual([[FundDayState.claimed, FundDayState.claimed, FundDayState.pending], 2])
})

test('awards for payments count only money, and are paid once', async () => {
  const topUps = model<TotalTopUpModel>(TOP_UPS)
  const before = topUps.total
  // Neither items given to the player nor a pack paid with vouchers is money: the pack counts as
  // bought, yet the total has to stay as it was.
  playing.visitor.player.give([[DadoZarAr, 5000]])
  zq.net.sendMsg(Ask.payWithVouchers, { id: model<YunYing31Model>(CYCLE).packs[2]?.id ?? 0, count: 1 })
  await pass(0.3)
  expect([model<YunYing31Model>(CYCLE).get(230_302), topUps.total]).toEqual([1, before])
  playing.visitor.player.set(TOP_UPS, { 10000: 1250 })
  playing.wait(0)
  // The stored 1250 is read as 12.5, a hundredth of it, which reaches the first award but not the
  // second. Here 2 means ready and 1 claimed, the reverse of the pass above.
  expect([before > 0, topUps.total, topUps.getState(1), topUps.getState(2)]).toEqual([true, 12.5, 2, 0])
  await show(TOP_UPS)
  await press('btnGet', 0.4)
  expect([sent(Ask.eventAction).at(-1), topUps.getState(1)]).toEqual([{ id: TOP_UPS, key: 1 }, 1])
  expect(isLit(topUps.getRedID(1))).toBe(false)
})

test('a new skin is sold once; its window opens also if the effect of the door is missing', async () => {
  const skin = model<Yunying36Model>(NEW_SKIN)
  await show(NEW_SKIN)
  await pass(3.5)
  expect(['boxEff', 'boxLi', 'boxwai'].map((box) => named(box)?.opacity)).toEqual([255, 255, 255])
  await press('buyBtn', 0.4)
  const { recharge_id = 0 } = skin.config
  await buy(recharge_id)
  // The second purchase must not count, so the number stays at 1.
  await buy(recharge_id)
  expect([skin.get(recharge_id), skin.isSoldOut]).toEqual([1, true])
  zq.module.clear(true)
  await show(NEW_SKIN)
  // The button is sold out now, so the one call of pay counted below is from the first press.
  await press('buyBtn', 0.4)
  expect(pay).toHaveBeenCalledTimes(1)
})

test('each round sells packs of its own, and a repeated round sells all of them again', async () => {
  const packs = model<YunYing31Model>(CYCLE)
  // Reads the packs anew at each call, because they change with the round.
  const ids = () => packs.packs.map(({ id }) => id)
  const first = ids()
  const [free = 0] = first
  zq.proxy.activity.reqBuy(free, 1, 1)
  await pass(0.3)
  expect([packs.get(free), packs.checkFreeById(free), isLit(packs.getRedID(1))]).toEqual([1, false, false])
  const { rounds, start } = { rounds: playing.visitor.player.common('eventRounds'), start: 0 }
  const begin = async (cycle: number) => {
    const round = rounds[CYCLE] ?? { start, end: start, cycle: 1 }
    // Keeps start and end of the stored round and replaces its number only.
    playing.visitor.player.common('eventRounds')[CYCLE] = { ...round, cycle }
    playing.visitor.player.state.eventsDue = 0
    playing.wait(1)
    await pass(0.2)
  }
  await begin(2)
  expect(ids().some((id) => first.includes(id))).toBe(false)
  // This pack belongs to round 1, so round 2 must refuse it and its count stays 0.
  zq.proxy.activity.reqBuy(free, 1, 1)
  await pass(0.3)
  expect(packs.get(free) ?? 0).toBe(0)
  await begin(3)
  expect([ids(), packs.checkFreeById(free)]).toEqual([first, true])
})

test('a pack brings a draw, whose award is shown when the chest is open', async () => {
  const gifts = model<XueZhaoGiftModel>(GIFTS)
  // Takes the second pack, whose badge is number 2; badge 1 must stay dark.
  const [, pack = { id: 0, prize: 0 }] = gifts.packs
  await act(GIFTS, { action: 1, key: pack.prize })
  expect(gifts.getLeftChouCount(pack.prize)).toBe(0)
  await buy(pack.id)
  expect([gifts.getLeftChouCount(pack.prize), isLit(gifts.getRedID(2)), isLit(gifts.getRedID(1))]).toEqual([
    1,
    true,
    false,
  ])
  await show(GIFTS)
  await press('btnDraw', 0.3)
  const isWon = () => zq.module.has(UIID.CommonGainWin)
  // The draw is used up at once, but the award window is still absent after 0.3 seconds and is
  // there 2 seconds later.
  expect([gifts.getLeftChouCount(pack.prize), isWon()]).toEqual([0, false])
  await pass(2)
  expect(isWon()).toBe(true)
})

test('the notice opens the event that it announces', async () => {
  await show(NOTICE)
  // The fourth place is shown only if the event has at least four awards.
  expect(inFront('item3')?.active).toBe(true)
  await press('btnJump', 1)
  expect(models.YunModel.checkDisplayAct(GIFTS)).toBe(true)
})
