/*
 * Plays through the shop's offers in a running game: packs of the day, VIP gifts, limited gifts,
 * materials and gifts for progress. A new game and storage user precede each test. The tests open
 * windows, press nodes by name and compare requests, badges, toasts and models. News from the
 * server comes as the host's answer to a request or as a message handed to `net.receive`. `pass`
 * lets answers and drawing catch up, and `CommonGainWin` is removed after a gain so that the
 * window below is in front again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { GlobalVar } from '../app/GlobalVar'
import { GameUtils } from '../app/items/GameUtils'
import { DadoZarAr } from '../app/items/GlobalConst'
import { BREAK_PILL } from '../app/items/things'
import { models, shared, UIID } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { named, tap, textOf } from '../engine/testing'
import { storage } from '../framework'
import { comeBackAfter, dot, inFront, open, type Playing, pass, play, press, sent, withWrongClocks } from '../playing'
import { XList, XListItem } from '../ui'
import type { SeveralData } from './charge/BuyShopWin'
import { ActCailiaoModel } from './gifts/ActCailiaoModel'
import { LimitGiftMark } from './gifts/PushedGiftModel'

let playing: Playing
beforeEach(async () => {
  playing = await play()
  // A user for each test keeps stored marks, such as those of gifts that popped up, from reaching
  // the next one.
  storage.setUser(Math.random())
})

const list = (name: string) => inFront(name)?.getComponent(XList) as XList
/**
 * The cast hides a missing node, so tests scroll to distant places before they ask for a cell.
 */
const cell = (name: string, at: number) => list(name).getItemByListId(at) as Node
/** as the host's payment does after money has come */
const paid = async (id: number) => {
  playing.net.sendMsg(Ask.gmCharge, { id })
  await pass(1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
}

test('packs are sorted by whether they are for sale, and show their conditions', async () => {
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  await open('WelfarePage', { tabIdx: 5, tabIdx2: 2 })
  const ids = () => list('listGift').data.map(({ id }: { id: number }) => id)
  // The free pack comes first, the one with a VIP condition last.
  expect([ids()[0], ids().at(-1)]).toEqual([201611, 201615])
  expect(dot(7020030502)).toBe(1)
  await press(named('btnBuy', cell('listGift', 0)) as Node, 1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
  expect([sent(Ask.claimDayGift), dot(7020030502)]).toEqual([[{ id: 201611 }], 0])
  const last = ids().indexOf(201615)
  // Once claimed, the free pack sinks to the end, which leaves the VIP pack last but one.
  expect([last, ids().at(-1)]).toEqual([ids().length - 2, 201611])
  list('listGift').scrollTo(last)
  await pass(0.5)
  await press(named('btnBuy', cell('listGift', last)) as Node, 1)
  expect(toast.mock.lastCall?.[0]).toContain('SVIP10')
})

test('a pack that was bought is stamped as bought, and a free one as received', async () => {
  // Only watches the calls, so the images are still drawn.
  const shown = vi.spyOn(zq.display, 'updateSprite')
  const stamps = () => shown.mock.calls.map(([, image]) => String(image)).filter((image) => /received/.test(image))
  await open('WelfarePage', { tabIdx: 5, tabIdx2: 2 })
  await press(named('btnBuy', cell('listGift', 0)) as Node, 1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
  // The claimed pack has moved to the end, and its stamp is drawn only when it comes into view.
  list('listGift').scrollTo(list('listGift').data.length - 1)
  await pass(0.5)
  // The set drops repeats, since a stamp can be drawn more than once.
  expect([...new Set(stamps())]).toEqual(['common1_zh#icon_received5'])
  const { id = 0, buy_time = 0 } = models.ChargeModel.getChargeCfg(201613) ?? {}
  // Buys up to the limit of the charge, because the stamp comes when the pack is sold out.
  for (let bought = 0; bought < buy_time; bought++) {
    await paid(id)
  }
  list('listGift').scrollTo(list('listGift').data.length - 1)
  await pass(0.5)
  expect([...new Set(stamps())]).toEqual(['common1_zh#icon_received5', 'common1_zh#icon_received3'])
})

test('several packs cost the price of the payment, and no more are offered than the player can pay', async () => {
  models.BagModel.updateItem({ code: DadoZarAr, count: '2600' })
  const pay = vi.spyOn(shared.SdkUtils as NonNullable<typeof shared.SdkUtils>, 'pay').mockImplementation(() => {})
  const data = { cfg: models.ChargeModel.getChargeCfg(201613), buy_time: 1, currency: DadoZarAr } as SeveralData
  await open('BuyShopWin', data)
  await press('btnMax', 0.3)
  // Two packs fit into 2600 but not three, so one costs more than 866. With the discount below
  // three fit, so one costs at most 866.
  expect(textOf('the letters')).toBe('2')
  await press('btnBuy', 0.3)
  expect(pay.mock.lastCall).toEqual([201613, 2, 1])
  GlobalVar.discountFlag = true
  await open('BuyShopWin', data)
  await press('btnMax', 0.3)
  // Set back before the check, so that a failure doesn't leave the discount on for later tests.
  GlobalVar.discountFlag = false
  expect(textOf('the letters')).toBe('3')
})

test('a gift of a VIP level is bought once', async () => {
  await open('WelfarePage', { tabIdx: 7 })
  await paid(1)
  await paid(1)
  expect(models.RoleModel.vip).toBe(1)
  // The window is opened anew, so that it selects the level just reached.
  zq.module.clear(true)
  await pass(0.5)
  await open('WelfarePage', { tabIdx: 7 })
  const badge = () => dot(70120301)
  expect([list('vipBar').selectedId, badge()]).toEqual([1, 1])
  await press('btnBuy', 1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
  // The badge stays after the purchase, because the free gift with id 0 is still unclaimed.
  expect([sent(Ask.buyVipPack), badge(), models.RoleModel.get(1)]).toEqual([[{ id: 1 }], 1, 1])
  // the free gift can still be claimed
  playing.net.sendMsg(Ask.buyVipPack, { id: 0 })
  await pass(1)
  expect([badge(), models.RoleModel.get(0)]).toEqual([0, 1])
})

const tellBegun = async (module: number, ids: readonly number[]) => {
  // The key is that of `begunKey`: gift 2 has 102. A start at the present moment leaves the gift
  // its full time.
  const data = ids.map((id) => ({ key: 100 + id, value: zq.timer.getServerTime() }))
  playing.net.receive(Tell.moduleData, { type: module, op: 0, data, strings: [] })
  // Longer than the one second after which `popWin` runs.
  await pass(1.2)
}

test('a gift waits during the tutorial, pops up once when the player is free, and is not sold after its end', async () => {
  const { JuebanGiftModel: model } = models
  // Windows are only counted here, not opened.
  const openWin = vi.spyOn(zq.module, 'open').mockImplementation(() => true)
  const shown = () => openWin.mock.calls.filter(([uiid]) => uiid === UIID.JuebanGiftWin).length
  const free = vi.spyOn(model, 'isCanPop').mockReturnValue(false)
  await tellBegun(113, [1, 2])
  expect([model.getOpenGift().length, shown()]).toEqual([2, 0])
  free.mockReturnValue(true)
  // The first call shows the waiting gift and takes it from `cachePop`. The second finds none
  // waiting, and `popWin` finds no gift without a mark.
  model.checkPop()
  model.checkPop()
  model.popWin()
  expect(shown()).toBe(1)
  // The real check must be back before the tutorial is tested.
  free.mockRestore()
  vi.spyOn(zq.guide, 'currGuideId', 'get').mockReturnValue(90000001)
  expect(model.isCanPop()).toBe(false)
  openWin.mockRestore()

  await tellBegun(123, [1])
  await open('LimitGiftWin', { mark: LimitGiftMark.CaiLiao, id: 1 })
  // Replaced, so that a purchase is noted but not made.
  const buy = vi.spyOn(models.ChargeModel, 'getGiftByChargeId').mockImplementation(() => {})
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  await press('btnBuy', 0.5)
  expect(buy.mock.calls).toEqual([[202501, 0]])
  // a sold-out gift says so
  const soldOut = vi.spyOn(models.CailiaoGiftModel, 'isBuy').mockReturnValue(true)
  await press('btnBuy', 0.5)
  expect([buy.mock.calls.length, toast.mock.lastCall?.[0]]).toEqual([1, 'welfare.yigoumai'])
  soldOut.mockRestore()
  // Four hours outlast the offer while its window stays open, so the tap itself has to notice the
  // end.
  playing.wait(4 * 3600)
  await pass(1)
  await press('btnBuy', 0.5)
  expect([buy.mock.calls.length, toast.mock.lastCall?.[0]]).toEqual([1, 'act.giftOver'])
})

// A week ends as Monday begins. Sunday at 23:00 leaves one hour, Monday at 0:00 a full 7 × 86,400
// = 604,800 seconds, and Wednesday noon 4.5 days, or 388,800.
test.each([
  ['2026-01-04T23:00:00', 3600],
  ['2026-01-05T00:00:00', 604_800],
  ['2026-01-07T12:00:00', 388_800],
])('at %s the week lasts %s more seconds', (time, left) => {
  // A time without a zone is read as local time; the division turns milliseconds into seconds.
  vi.spyOn(zq.timer, 'getServerTime').mockReturnValue(new Date(time).getTime() / 1000)
  expect(ActCailiaoModel.ins.getLeftTime()).toBe(left)
})

test('a pack of materials is sold once an item is chosen for each place', async () => {
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  await open('ActCailiaoWin')
  expect(dot(702022)).toBe(1)
  await press(named('btnBuy', cell('listPack', 0)) as Node, 1)
  // Without a chosen item the player gets a hint, and no request leaves the client.
  expect([toast.mock.lastCall?.[0], sent(Ask.buyForThings)]).toEqual(['bag.xuanzedaoju', []])
  await press(named('btnSlot', cell('listPack', 0)) as Node, 1)
  await press('btnSure', 0.3)
  // Confirming without a selection sends nothing either.
  expect(sent(Ask.chooseMaterials)).toEqual([])
  list('listThing').selectedId = 1
  await press('btnSure', 1)
  // Key 101 is what `placeKey` gives for pack 1 and place 0: 100 × 1 + 0 + 1. The value counts
  // from 1, so the selected index 1 is sent as 2.
  expect(sent(Ask.chooseMaterials)).toEqual([{ key: 101, value: 2 }])
  await press(named('btnBuy', cell('listPack', 0)) as Node, 1)
  await pass(0.6)
  expect([sent(Ask.buyForThings).length, dot(702022)]).toEqual([1, 0])
})

test('new days of packs that are a must have a badge until the player has seen them, in each round', async () => {
  const model = models.ActChaoZhiModel
  const tell = (values: { readonly [key: number]: number }) =>
    playing.net.receive(Tell.moduleData, {
      type: 108,
      op: 0,
      strings: [],
      data: Object.entries(values).map(([key, value]) => ({ key: Number(key), value })),
    })
  // By the keys in `ActChaoZhiVal` this is round 1, day 2, open. Day 2 has a badge, while day 3
  // hasn't come yet.
  tell({ 1: 1, 2: 2, 3: 1 })
  expect([dot(7020030504), model.checkDayOneRed(2), model.checkDayOneRed(3)]).toEqual([1, true, false])
  await open('WelfarePage', { tabIdx: 5 })
  await pass(0.5)
  // The page opens on index 1, which is day 2, and only that day counts as seen; day 1 keeps its
  // badge.
  expect([list('listDay').selectedId, model.checkDayOneRed(2), model.checkDayOneRed(1)]).toEqual([1, false, true])
  // a later round has the same packs
  tell({ 4: model.endTime + 14 * 86_400 })
  // An end 14 days later is enough to start a new round, so day 2 counts as unseen again.
  expect([dot(7020030504), model.checkDayOneRed(2)]).toEqual([1, true])
})

test('an ad pays for a pack of the day', async () => {
  const sdk = shared.SdkUtils as NonNullable<typeof shared.SdkUtils>
  vi.spyOn(sdk, 'adEnable').mockReturnValue(true)
  // The ad ends at once: the callback runs as soon as it is asked for.
  vi.spyOn(sdk, 'watchAd').mockImplementation(((over: () => void) => over()) as never)
  await open('WelfarePage', { tabIdx: 5, tabIdx2: 1 })
  const at = list('listGift').data.findIndex(({ id }: { id: number }) => id === 201512)
  // This pack has a button for the ad in place of the one for buying.
  expect(named('btnBuy', cell('listGift', at))).toBeNull()
  await press(named('btnAd', cell('listGift', at)) as Node, 1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(1)
  expect([sent(Ask.noteWatchedAd).length, sent(Ask.claimDayGift), models.BuyShopModel.get(201512)]).toEqual([
    1,
    [{ id: 201512 }],
    1,
  ])
})

test('the window of gifts for progress follows purchases, and closes with the last gift', async () => {
  const begin = async (type: number, id: number) => {
    playing.net.sendMsg(Ask.gmCommand, { command: `progress ${type} ${id}` })
    await pass(0.5)
  }
  // Takes away the gifts present at the start, so that the counts below are exact.
  for (const gift of models.WelfareModel.getPushGifts()) {
    playing.net.receive(Tell.pushedGift, { ...gift, handle_type: 1 })
  }
  await begin(1, 10)
  await begin(3, 3)
  zq.module.clear(true)
  await pass(0.5)
  await open('ActPushGiftWin', { type: 1, id: 10 })
  const state = () => [list('listGift').data.length, inFront('btnBuy')?.activeInHierarchy ?? false]
  // Both gifts are listed, and the first tier is selected and for sale.
  expect([state(), list('listTier').selectedId]).toEqual([[2, true], 0])
  const buy = async (id: number) => {
    playing.net.sendMsg(Ask.gmCharge, { id })
    await pass(0.2)
    zq.module.remove(UIID.CommonGainWin, true)
    await pass(1)
  }
  const isOpen = () => zq.module.has(UIID.ActPushGiftWin)
  await buy(202801)
  // The bought tier loses its button, but its gift stays in the list while other tiers are unsold.
  expect([state(), isOpen()]).toEqual([[2, false], true])
  await buy(202802)
  await buy(202803)
  // With the third tier the first gift leaves the list, and the window goes on to the other one.
  expect([state(), isOpen()]).toEqual([[1, true], true])
  await buy(203001)
  expect(isOpen()).toBe(false)
  // the last gift is paid for, and the connection is lost before the client is told
  await begin(3, 3)
  zq.module.clear(true)
  await open('ActPushGiftWin', { type: 3, id: 3 })
  expect(isOpen()).toBe(true)
  // The host is asked directly and the player then leaves, so the client must learn of the
  // purchase when it returns.
  playing.visitor.ask(Ask.gmCharge, { id: 203001 })
  playing.leaveFor(1)
  await pass(1)
  expect([isOpen(), models.WelfareModel.pushGiftData[3]?.[3]]).toEqual([false, undefined])
})

test('gifts for progress stay as long as the server sells them, even if the clock of the device is wrong', async () => {
  const { WelfareModel } = models
  playing.net.sendMsg(Ask.gmCommand, { command: 'progress 3 6' })
  await pass(0.5)
  zq.module.clear(true)
  await open('ActPushGiftWin', { type: 3, id: 6 })
  const all = WelfareModel.getPushGifts().length
  const state = () => [WelfareModel.getPushGifts().length, zq.module.has(UIID.ActPushGiftWin)]
  // Only the device's clocks are wrong here, so neither the list nor the window may change.
  await withWrongClocks(() => expect(state()).toEqual([all, true]))
  // the player comes back, and the device says that years have passed
  comeBackAfter(1e8)
  // The jump of 1e8 seconds, about three years, makes the gifts look over, and the window closes.
  expect(state()).toEqual([0, false])
  playing.wait(1)
  zq.gms.dispatchEvent('GlobalPerSecond')
  // Once the server's time is known again the gifts are back, so running out by the device's clock
  // must not delete them.
  expect([WelfareModel.getPushGifts().length, WelfareModel.getMinTime() > 0]).toEqual([all, true])
})

test('a bought tier of a gift is not offered again, and the next one is sold', async () => {
  const pay = vi.spyOn(shared.SdkUtils as NonNullable<typeof shared.SdkUtils>, 'pay').mockImplementation(() => {})
  for (const gift of models.WelfareModel.getPushGifts()) {
    playing.net.receive(Tell.pushedGift, { ...gift, handle_type: 1 })
  }
  const begin = async (type: number, id: number) => {
    playing.net.sendMsg(Ask.gmCommand, { command: `progress ${type} ${id}` })
    await pass(0.5)
    zq.module.clear(true)
    await pass(0.5)
  }
  // eggs come one after the other
  await begin(4, 5)
  await paid(203101)
  await open('ActPushGiftWin', { type: 4, id: 5 })
  // Tier one is already paid for, so the window must offer the second without a choice by the
  // player.
  await press('btnBuy')
  expect(pay.mock.lastCall?.[0]).toBe(203102)
  // three tiers hold the pills that the player looks for
  await begin(1, 10)
  const offered = async () => {
    zq.module.clear(true)
    await open('ItemGetWayWin', GameUtils.createOneProp([BREAK_PILL, 1]))
    const rows = inFront('listGift')?.getComponentsInChildren<XListItem<readonly number[]>>(XListItem) ?? []
    // The first number of a row's data is compared with charge ids below.
    return rows.map(({ data }) => data?.[0])
  }
  expect(await offered()).toContain(202801)
  await paid(202801)
  // Only the bought tier disappears from the ways to get the pill; its neighbour is still offered.
  expect([(await offered()).includes(202801), (await offered()).includes(202802)]).toEqual([false, true])
})

test('a player with a single tier of a gift is told why the whole gift is not for sale, and pays nothing', async () => {
  const pay = vi.spyOn(shared.SdkUtils as NonNullable<typeof shared.SdkUtils>, 'pay').mockImplementation(() => {})
  // `left_time` is given a moment of server time, not a span; with the present moment the gift is
  // still running.
  const gift = { id: 10, type: 1, cid: 1, left_time: zq.timer.getServerTime(), handle_type: 0 }
  const show = async (bought: readonly number[]) => {
    models.WelfareModel.setPushGift({ ...gift, buy_state: bought.map((key) => ({ key, value: 1 })) })
    zq.module.clear(true)
    await pass(1)
    await open('PushGiftWin', { type: 1, id: 10 })
    // Forgets earlier payments, so that only the next tap is counted.
    pay.mockClear()
    tap('btnGet')
    return [inFront('lbDone')?.activeInHierarchy ? textOf('lbDone') : '', pay.mock.calls.length]
  }
  // With nothing bought the label is hidden and the tap pays once. With tier 1 bought the label
  // explains why, and the same tap pays nothing.
  expect(await show([])).toEqual(['', 1])
  expect(await show([1])).toEqual(['已分档购买', 0])
})
