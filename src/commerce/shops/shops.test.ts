/*
 * Plays the shops in a running game: the tests open windows, tap buttons or feed in messages, then
 * check what was sent, the models and the badges. `beforeAll` starts one session that all tests
 * share, so purchases, jade and days that have passed carry over from test to test, while windows,
 * sent messages and faults are cleared in between. Amounts that depend on earlier tests are
 * therefore read first and compared afterwards. Each tap is followed by a `pass`, which gives
 * answers and windows time to arrive.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { ShopEnum } from '../../app/items/ShopEnum'
import { JADE } from '../../app/items/things'
import { ModuleId, models, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { EditBox, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { RdMgr } from '../../ui/red/RdMgr'
import { XButton } from '../../ui/widgets/XButton'
import { goodsById } from './goods'
import { ShopModel, ShopVal } from './ShopModel'
import { ShopRemindModel } from './ShopRemindModel'

const { Common, Huajin, PeakDuel, Yunyou } = ShopEnum.ID
const LIMITED = 9002001
/** sold without limit, but no more than 99 at once, for 240 jade each */
const ENDLESS = 9002913

let playing: Playing
const model = () => ShopModel.ins
const gm = (command: string) => zq.net.sendMsg(Ask.gmCommand, { command })
const words = (name: string) => control(name)?.getComponent(XButton)?.label?.text
/** the window that was opened last; offers of missing goods may lie over it */
let shown: Node
/**
 * Clears all windows before it opens the next and keeps the new one in `shown`. `control` and
 * `press` search there, so a node of the same name in another window isn't picked by mistake.
 */
const show = async (...what: Parameters<typeof open>) => {
  zq.module.clear(true)
  await pass(0.5)
  shown = await open(...what)
}
const control = (name: string) => named(name, shown)
const press = async (name: string) => {
  tap(control(name) as never)
  await pass(0.6)
}

beforeAll(async () => {
  playing = await play()
  RdMgr.init()
})
beforeEach(async () => {
  // offers may open by themselves
  do {
    // One more offer may open during the second of waiting, so this repeats until a second has
    // gone by that leaves no pop-up.
    zq.module.clear(true)
    await pass(1)
  } while (zq.module.hasPopUp())
  // Emptied in place, so that whoever holds these arrays goes on using the same ones.
  playing.net.sent.length = 0
  playing.faults.length = 0
})

test('the window opens the requested shop, and remembers the last one of each type', async () => {
  await show('ShopWin', { tabIdx: Huajin })
  // Gives two positions: the type in `listTop` and the shop in `listShop`. Huajin is [1, 2]. Type
  // 2, not visited before, starts at its first shop, [2, 0]; going back to type 1 restores [1, 2],
  // and `btnLeft` steps to [1, 1].
  const chosen = () => ['listTop', 'listShop'].map((name) => control(name)?.getComponent(XList)?.selectedId)
  const choose = async (name: string, at: number) => {
    control(name)?.getComponent(XList)?.pick(at)
    await pass(0.2)
  }
  expect(chosen()).toEqual([1, 2])
  await choose('listTop', 2)
  expect(chosen()).toEqual([2, 0])
  await choose('listTop', 1)
  expect(chosen()).toEqual([1, 2])
  await press('btnLeft')
  expect(chosen()).toEqual([1, 1])
  await show('ShopWin', { tabIdx: 902 })
  expect([chosen()[0], control('boxShops'), playing.faults]).toEqual([0, null, []])
})

test('limit, highest number at once and currency decide how many goods can be bought', async () => {
  const held = () => models.BagModel.getItemCount(JADE)
  const box = () => control('edbCount')?.getComponent(EditBox) as EditBox
  await show('ShopBuyWin', { shopItem: LIMITED, num: 2 })
  // The window corrects the number on `editing-ended`, so the event is emitted by hand after the
  // text is set. 50 is cut to 5, and a text that is no number becomes 1; `btnAdd` then makes it 2,
  // and the pair costs 50 jade.
  box().text = '50'
  box().node.emit('editing-ended')
  expect(box().text).toBe('5')
  box().text = 'x'
  box().node.emit('editing-ended')
  expect(box().text).toBe('1')
  await press('btnAdd')
  const before = held()
  await press('btnBuy')
  expect([sent(Ask.buyInShop), before - held(), model().getShopItemCont(LIMITED)]).toEqual([
    [{ shop_id: Common, goods_id: LIMITED, num: 2 }],
    50,
    2,
  ])
  await show('ShopBuyWin', { shopItem: goodsById(ENDLESS), num: 1 })
  await press('btnMax')
  // Whichever bound is lower wins: 12000 jade would pay for 50, while 30000 would pay for 125 and
  // is held to 99.
  expect(box().text).toBe(String(Math.min(99, Math.floor(held() / 240))))
  await show('ShopBuyWin', { shopItem: ENDLESS, num: 1, maxNum: 1 })
  await press('btnAdd')
  expect(box().text).toBe('1')
})

test('the merchant brings new goods: first for free, then for jade, then no more that day', async () => {
  gm('setmodule 13 data 101 1')
  await pass(0.2)
  await show('ShopWin')
  const offer = () =>
    model()
      .getShopListById(Yunyou)
      .map(({ cid }) => cid)
  const first = offer()
  expect([first.length, words('btnRefresh')]).toEqual([9, '免费换货'])
  // These two are sent without a question, which leaves one of three. The third costs jade: it is
  // sent once the question is agreed to, and that question is a window of its own, so `inFront`
  // finds its button instead of `control`. A fourth press sends nothing.
  await press('btnRefresh')
  await press('btnRefresh')
  expect([words('btnRefresh'), sent(Ask.refreshShop).length]).toEqual(['换货(1/3)', 2])
  await press('btnRefresh')
  expect(sent(Ask.refreshShop)).toHaveLength(2)
  tap(inFront('btnSure') as Node)
  await pass(0.6)
  expect([words('btnRefresh'), sent(Ask.refreshShop).length]).toEqual(['换货(0/3)', 3])
  await press('btnRefresh')
  expect(sent(Ask.refreshShop)).toHaveLength(3)
  playing.wait(86400)
  await pass(0.5)
  expect([words('btnRefresh'), offer().length]).toEqual(['免费换货', 9])
})

test('goods that the merchant no longer has on a new day cannot be bought', async () => {
  const offer = () => model().getShopListById(Yunyou)
  const [goods] = offer()
  await show('ShopBuyWin', { shopItem: goods?.cid ?? 0 })
  const toast = vi.spyOn(zq.module, 'toast')
  playing.net.receive(Tell.shopList, {
    goods_list: offer().flatMap(({ cid }) => (cid === goods?.cid ? [] : { key: cid, value: 0 })),
  })
  // The window was opened while the goods were still on offer, so the purchase itself has to
  // notice the change: it shows the toast, sends nothing and closes the window.
  await press('btnBuy')
  expect([toast.mock.lastCall, sent(Ask.buyInShop), zq.module.has(UIID.ShopBuyWin)]).toEqual([
    ['shop.gone', true],
    [],
    false,
  ])
  toast.mockRestore()
})

test('automatic purchases are shown to a player who returns', async () => {
  const { player } = playing.visitor
  const all = zq.cfg.get('Shop').get('Goods').get(Yunyou)?.values ?? []
  player.attempt(() => {
    player.give([[JADE, 100_000]])
    player.set(ModuleId.RoleModel, { 101: 6 })
    // All goods of the merchant are chosen, so whatever he brings during the absence qualifies,
    // and the test doesn't depend on which goods are drawn.
    player.state.merchant = { offer: [], refreshes: 0, isAuto: true, auto: all.map(({ cid }) => cid) }
  })
  const before = player.count(JADE)
  playing.leaveFor(DAY)
  await pass(1)
  expect(player.count(JADE)).toBeLessThan(before)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
})

test('goods with a reminder have a badge until they are sold out', async () => {
  const reminders = ShopRemindModel.ins
  const goods = goodsById(LIMITED)
  zq.proxy.shop.reqSaveRemind([{ key: LIMITED, value: 1 }])
  await pass(0.2)
  const red = () => dot(70080301)
  expect([goods && reminders.showRedItem(goods), red()]).toEqual([true, 1])
  // Taken from the current count, because earlier tests have bought some of these goods and let
  // days pass.
  const left = (goods?.limit ?? 0) - model().getShopItemCont(LIMITED)
  zq.proxy.module.reqModuleAction(Ask.buyInShop, { shop_id: Common, goods_id: LIMITED, num: left })
  await pass(0.2)
  workOutBadges(reminders)
  expect(red()).toBe(0)
  zq.proxy.shop.reqSaveRemind([])
  await pass(0.2)
  expect(reminders.isRemind(LIMITED)).toBe(0)
})

test('each shop lists its goods by its own rule; a reset of the day empties counts and keeps the offer', () => {
  const own = model()
  const pairs = (record: object) => Object.entries(record).map(([key, value]) => ({ key: Number(key), value }))
  const week = 9006001
  const endless = { shop: 9008, id: 9008015 }
  // The lists treat these counts differently: the 6 purchases of the endless goods show as 0, and
  // of the two ids beginning with 9800 the merchant lists just 9800001.
  own.onResShop({
    goods_lists: pairs({ 3: 2, [LIMITED]: 4, [week]: 5, [endless.id]: 6, 9800001: 1, 9800999: 1 }),
    refresh_buy_times: [{ key: Yunyou, value: 2 }],
  })
  const counts = (shop: number) => own.getShopListById(shop).map(({ cid, cont }) => [cid, cont])
  expect(counts(Common)).toContainEqual([LIMITED, 4])
  expect(counts(Common).some(([cid]) => cid === 9002013)).toBe(false)
  expect(counts(PeakDuel)).toContainEqual([week, 5])
  expect(counts(endless.shop)).toContainEqual([endless.id, 0])
  expect(counts(Yunyou)).toEqual([[9800001, 1]])
  // Type 2 leaves the merchant's refresh count at 2. Type 1 sets it to 0 and empties the counts,
  // but 9800001 stays on offer with a count of 0.
  own.onResReset({ reset_type: 2 })
  expect(own.getBuyReFreshCont(Yunyou)).toBe(2)
  own.onResReset({ reset_type: 1 })
  expect([counts(Yunyou), own.getBuyReFreshCont(Yunyou), own.getShopItemCont(LIMITED)]).toEqual([[[9800001, 0]], 0, 0])
})

test('only the first message of a day lights the badge', () => {
  const { dayOpen } = ShopVal.Red
  // Puts the badge out before the message comes, so a 1 can come from this message alone. The
  // first call goes unchecked, since the day's first message may have arrived earlier; the second
  // must give 0.
  const news = () => {
    zq.rd.setRdTimes(dayOpen, 0)
    model().onResShop({ goods_lists: [], refresh_buy_times: [] })
    return dot(dayOpen)
  }
  news()
  expect(news()).toBe(0)
  playing.wait(86400)
  expect([news(), news()]).toEqual([1, 0])
})

test('with a new day there are new ads for the merchant, also while his shop is open', async () => {
  await show('ShopWin')
  const all = words('btnAd')
  await press('btnAd')
  expect(words('btnAd')).not.toBe(all)
  playing.wait(86_400)
  await pass(0.5)
  expect(words('btnAd')).toBe(all)
})
