/*
 * Plays the game against a test server and checks the shops by what they show and what they send.
 * The tests share one running game, so purchases, the VIP level and flags on the models carry over
 * from one to the next, and their order matters. After each test the popups, the voucher flag and
 * the record of sent requests are reset. The last test needs no game and checks the rule for
 * picture addresses.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { start } from '../../framework/RootComponent'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XButton, XList } from '../../ui'
import { RdComp } from '../../ui/red/RdComp'
import { RdMgr } from '../../ui/red/RdMgr'
import { trustedPicture } from '../rebates/trustedPicture'
import { SVIPShopVal } from '../svip/SVIPShopModel'

/**
 * Id of the pack expected first in the list of vouchers; the list of jade begins with 1.
 */
const FIRST_VOUCHER = 51
const SHOP = 11

let playing: Playing
let shown: Node

beforeAll(async () => {
  playing = await play()
  RdMgr.init()
})
afterEach(async () => {
  GlobalVar.discountFlag = false
  // Closing windows can let further popups appear, so it repeats until none is left.
  do {
    zq.module.clear(true)
    await pass(1)
  } while (zq.module.hasPopUp())
  // Emptied so that the next test counts its own requests alone.
  playing.net.sent.length = 0
})

const show = async (...what: Parameters<typeof open>) => {
  shown = await open(...what)
}
/**
 * Looks below the window opened last unless another node is given.
 */
const list = (name: string, below = shown) => named(name, below)?.getComponent(XList) as XList
const press = async (name: string, below = shown) => {
  // Gives the answer and the redraw time to happen before the caller checks anything.
  tap(named(name, below) as Node)
  await pass(0.6)
}
const words = (name: string) => named(name, shown)?.getComponent(XButton)?.label?.text

test('the first request asks for all purchases; packs of jade are doubled once, and payments raise the VIP level', async () => {
  await show('WelfarePage', { tabIdx: 6 })
  // This holds only while no earlier test has opened the view, because haveFirst stays set on the
  // model.
  expect(sent(Ask.charges)).toHaveLength(1)
  // These are functions because the purchase changes the state, so cell, count and mark are looked
  // up anew after it.
  const cell = () => list('listView').getItemByListId(5) as Node
  const held = () => models.BagModel.getItemCount(20001002)
  const isDouble = () => !!named('imgDouble', cell())
  expect([list('listView').data.length, isDouble(), models.RoleModel.vip]).toEqual([7, true, 0])
  const before = held()
  await press('btnBuy', cell())
  expect([held() - before, isDouble(), models.RoleModel.vip > 0]).toEqual([6560, false, true])
  zq.module.clear(true)
  await pass(1)
  await show('VipShopWin')
  // Still one: the same view on another page finds haveFirst set and sends nothing.
  expect(sent(Ask.charges)).toHaveLength(1)
})

test('vouchers are sold where they can be used, and a player without any is led there', async () => {
  const kind = () => list('listTab', named('panel6', shown) as Node).selectedId
  const first = () => list('listView').data[0]?.cfg.id
  await show('WelfarePage', { tabIdx: 6, tabIdx2: 1 })
  // While the flag is off the event is ignored, so the list still begins with pack 1 although
  // tabIdx2 asked for vouchers.
  zq.gms.dispatchEvent('WelfareJumpDjq')
  expect(first()).toBe(1)
  zq.module.clear(true)
  await pass(1)
  GlobalVar.discountFlag = true
  await show('WelfarePage', { tabIdx: 6, tabIdx2: 1 })
  expect([kind(), first()]).toEqual([1, FIRST_VOUCHER])
})

test('the shop for VIP levels lists packs for sale first, and has a badge until the player has seen it', async () => {
  // Sets the remembered day back, so that the badge for news can appear again.
  storage.set(StorageKey.SVIPShopNewRedByDay8, 0)
  workOutBadges(models.SVIPShopModel)
  models.SVIPShopModel.checkRedDayChange()
  await pass(1.2)
  const news = () => dot(SVIPShopVal.Red.new)
  const free = () => dot(SVIPShopVal.Red.free)
  expect([news() > 0, free() > 0]).toEqual([true, true])
  await show('WelfarePage', { tabIdx: SHOP })
  const levels = () => list('listView').data.map(({ rcfg }) => rcfg.vip_limit ?? 0)
  const { vip } = models.RoleModel
  const isReached = levels().map((level) => level <= vip)
  // Sorting puts true before false, so the lists are equal only if no reachable pack follows an
  // unreachable one: true, false, true would fail.
  expect(isReached).toEqual([...isReached].sort((a, b) => Number(b) - Number(a)))
  zq.proxy.activity.reqSvipFreeGift(201811)
  await pass(0.3)
  // Once claimed, the free gift moves to the end of the list.
  expect(list('listView').data.at(-1)?.id).toBe(201811)
  zq.module.clear(true)
  await pass(1)
  expect(news()).toBe(0)
})

test("items of the day's pack are claimed for tasks, after the purchase", async () => {
  await show('SixGiftWin')
  const model = models.SixGiftModel
  const toasts: unknown[] = []
  const { toast } = zq.module
  // Toasts are collected here instead of shown; the real function is put back further down.
  zq.module.toast = (tip) => void toasts.push(tip)
  expect(words('btnBuy')).toBe('6元购买')
  // Claiming before the purchase must give a toast and no request, which the later check of a
  // single claim confirms.
  await press('btnGet')
  await press('btnBuy')
  // coupons pay for it
  tap(inFront('btnSure') as Node)
  await pass(0.6)
  expect([model.isBought, words('btnBuy'), toasts]).toEqual([true, '一键领取', [900202]])
  await press('btnBuy')
  // The request with id 0 claims everything at once, after which item 1 counts as claimed too.
  expect([sent(Ask.claimDayPack), model.isClaimed({ id: 1, award: [], dec: '' })]).toEqual([[{ id: 0 }], true])
  expect(model.isGotAll()).toBe(true)
  expect(named('btnBuy', shown)?.getComponent(RdComp)?.times).toBe(0)
  zq.module.toast = toast
  // 86400 seconds are one day, after which the pack must be for sale again.
  playing.wait(86400)
  await pass(0.3)
  expect(model.isBought).toBe(false)
})

test('free gifts of the first days are claimed, and sold-out ones come last', async () => {
  await show('WelfarePage', { tabIdx: 12 })
  const ids = () => list('listView').data.map(({ recharge_id }) => recharge_id)
  const [first] = ids()
  await press('btnGet', list('listView').getItemByListId(0) as Node)
  // The gift that stood first is now last.
  expect([sent(Ask.claimFirstDaysGift), ids().at(-1)]).toEqual([[{ id: 1, cid: 1 }], first])
})

test('pictures come from safe addresses or the page itself', () => {
  start.page = 'http://localhost:8080/play/index.html'
  const own = 'http://localhost:8080/play/a.png'
  // The relative a.png resolves against /play/index.html to /play/a.png. The page's own http
  // address passes by its origin, while http on another host and data: meet neither condition.
  expect(
    ['', 'a.png', own, 'https://example.org/b.png', 'http://example.org/b.png', 'data:x'].map(trustedPicture),
  ).toEqual([undefined, own, own, 'https://example.org/b.png', undefined, undefined])
  // Without a page a relative address has no base, so the URL constructor throws and the result is
  // undefined.
  start.page = ''
  expect(trustedPicture('a.png')).toBeUndefined()
})
