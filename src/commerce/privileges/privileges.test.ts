/*
 * Plays the tracks, the windows of their passes and the shop for levels in a running game. A test
 * opens a view, taps nodes found by name, lets time go by with `pass`, and then checks the
 * requests sent, the windows present and the state of the models. The waits matter: answers and
 * windows arrive after a tap, not during it. Payments are recorded by a mock, and `Ask.gmCharge`
 * plays their arrival.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { ModuleId } from '../../../world/modules'
import type { Reward } from '../../../world/Player'
import { BADGE, MERIT_OF_FIGHTS } from '../../../world/tables/privileges'
import { newcomer } from '../../../world/testing'
import { JADE } from '../../app/items/things'
import { models, shared, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { ExploreVal } from '../../home/ExploreVal'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import type { PassOffer } from './PrivilegeBuyWin'
import { Privilege1Model } from './stageTracks'
import { Privilege3Model, Privilege4Model, Privilege8Model } from './timedPasses'

let player: Playing
const pay = vi.fn()
/** of the first seven days, ten at a time */
const [POINTS, POINTS_GOODS] = [20001051, 902002]

beforeEach(async () => {
  player = await play()
  // The mock is shared by the whole file, so without the reset the test that expects no payment
  // would count those of earlier tests.
  pay.mockReset()
  shared.SdkUtils = { ...shared.SdkUtils, pay } as never
})

/**
 * A missing node, list or data gives an empty array as well, so a length of 0 doesn't prove that
 * the list was found.
 */
const listed = (name: string) => inFront(name)?.getComponent(XList)?.data ?? []

test('due awards are claimed on the tab of their track, and the pass is offered with all its awards', async () => {
  // Tab 3 is shown in `panel1`: the number of a tab needn't be that of its panel.
  await open('PrivilegePage', { tabIdx: 3 })
  expect(sent(Ask.claimStageTrack)).toEqual([])
  const track = named('panel1') as NonNullable<ReturnType<typeof named>>
  expect(track.activeInHierarchy).toBe(true)
  tap(named('baseItem', track) as never)
  await pass(1)
  // One tap on an award sends a single request that names the stage but no level.
  expect(sent(Ask.claimStageTrack)).toEqual([{ cid: 1, one_keys: 1, stage: 1 }])
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.5)
  tap(named('btnBuy', track) as never)
  await pass(1)
  expect([listed('listAward').length, listed('listAward1').length]).toEqual([2, 2])
  tap(inFront('btnBuy') as never)
  expect(pay).toHaveBeenCalledWith(210_711)
  // the payment arrives: the window has done its duty
  zq.net.sendMsg(Ask.gmCharge, { id: 210_711 })
  await pass(1)
  expect([zq.module.has(UIID.PrivilegeBuy2Win), Privilege1Model.ins.isBought(1)]).toEqual([false, true])
  expect(player.faults).toEqual([])
})

test('the offer of a pass closes after the purchase, also without a track below it', async () => {
  const [offered, other] = [210_712, 210_713]
  await open('PrivilegeBuy2Win', { index: 1, charge_id: offered, free_award: [], pay_award: [] })
  // The first round sends the charge of another pass, and the check at the start of the second
  // proves that the window ignored it. Only the second charge, the offered one, may close it.
  for (const charge of [other, offered]) {
    expect(zq.module.has(UIID.PrivilegeBuy2Win)).toBe(true)
    zq.net.sendMsg(Ask.gmCharge, { id: charge })
    await pass(0.5)
  }
  expect(zq.module.has(UIID.PrivilegeBuy2Win)).toBe(false)
})

test('levels of a pass are for sale on its last day, with a preview of their awards', async () => {
  // Taps the plus button of the track and tells whether the shop opened. It is asked three times:
  // without the pass, with it, and after the command below, and only the last may succeed.
  const buyLevels = async () => {
    tap(named('btnJia', named('panel31') ?? undefined) as never)
    await pass(1)
    return zq.module.has(UIID.PriivilegeShopBuyWin)
  }
  await open('PrivilegePage', { tabIdx: 31 })
  expect(await buyLevels()).toBe(false)
  zq.net.sendMsg(Ask.gmCharge, { id: 210_770 })
  await pass(1)
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.5)
  expect(await buyLevels()).toBe(false)
  zq.net.sendMsg(Ask.gmCommand, { command: 'passes' })
  await pass(0.5)
  expect(await buyLevels()).toBe(true)
  const { progress } = Privilege8Model.ins
  tap(inFront('btnAdd') as never)
  await pass(0.5)
  expect(listed('listAward').length).toBeGreaterThan(0)
  tap(inFront('btnBuy') as never)
  await pass(1)
  expect(Privilege8Model.ins.progress).toBe(progress + 40)
  expect(player.faults).toEqual([])
})

test('points beyond the last level of a pass are not sold, and the points in the bag count', async () => {
  const toast = vi.spyOn(zq.module, 'toast')
  // Levels 0, 1 and 2 need 0, 40 and 80 points. With none in the bag, one purchase of ten reaches
  // no level and the text stays empty; with 35 it makes 45, enough for level 1.
  const cfg = [0, 40, 80].map((exp, id) => ({ id, exp, free_award: [], pay_award: [] }))
  const hold = (count: number) => models.BagModel.updateItem({ code: POINTS, count: String(count) })
  models.BagModel.updateItem({ code: JADE, count: '30000' })
  hold(0)
  const sold = sent(Ask.buyInShop).length
  await open('PriivilegeShopBuyWin', { shopItem: POINTS_GOODS, level: 0, cfg })
  const offered = () => inFront('labContent')?.getComponent(Label)?.text
  // one purchase isn't enough for a level
  expect(offered()).toBe('')
  hold(35)
  await pass(0.2)
  expect(offered()).toContain('升至1级')
  // From 35 to the top at 80 there are 45 points missing, so the most that can be bought is five
  // times ten, not four.
  tap(inFront('btnMax') as never)
  await pass(0.5)
  tap(inFront('btnBuy') as never)
  expect(sent(Ask.buyInShop).slice(sold)).toEqual([{ shop_id: 902, goods_id: POINTS_GOODS, num: 5 }])
  await pass(1)
  // With 80 points the top is reached: the tap must bring the toast and leave the number of
  // requests at 1.
  hold(80)
  await open('PriivilegeShopBuyWin', { shopItem: POINTS_GOODS, level: 2, cfg })
  tap(inFront('btnBuy') as never)
  expect([sent(Ask.buyInShop).length - sold, toast.mock.lastCall]).toEqual([1, [Tip.trackIsTop]])
  toast.mockRestore()
})

test('the button for more progress closes the page', async () => {
  await open('PrivilegePage', { tabIdx: 13 })
  tap(named('btnGo', named('panel13') ?? undefined) as never)
  await pass(1)
  expect([zq.module.has(UIID.PrivilegePage), zq.module.has(UIID.ExplorePage)]).toEqual([false, true])
})

test('a pass leads to the view that earns its progress, and that view leads to the pass', async () => {
  // Opened first so that it lies below the others: the last tap has to bring it back to the top,
  // after the way from KunlunPage to tab 30 and by event to tab 31.
  await open('CopyPage')
  await open('PrivilegePage', { tabIdx: 6 })
  await open('KunlunPage')
  tap(named('btnAct', named('KunlunPage') ?? undefined) as never)
  await pass(1)
  const track = () => named('panel30', named('PrivilegePage') ?? undefined)?.activeInHierarchy
  expect([zq.layerMgr.topPage, track()]).toEqual([UIID.PrivilegePage, true])
  zq.gms.dispatchEvent('PrivilegePageChangeTab', 31)
  await pass(1)
  tap(named('btnGo', named('panel31') ?? undefined) as never)
  await pass(1)
  expect(zq.layerMgr.topPage).toBe(UIID.CopyPage)
})

// 260 points stand beside the 300 of the next level. 1300 are beyond the last level, so its 1200
// remain as the second number.
test.each([
  [260, '260/300'],
  [1300, '1300/1200'],
])('with %i points a pass tells them beside those of the next level, at its top of the last', async (points, told) => {
  Privilege3Model.ins.setDatas({ 2: points }, false, 0)
  await open('PrivilegePage', { tabIdx: 6 })
  expect(named('labExp', named('panel6') ?? undefined)?.getComponent(Label)?.text).toBe(told)
})

test('a pass that has ended is neither offered nor paid for', async () => {
  await open('PrivilegePage', { tabIdx: 6 })
  const track = named('panel6') as never
  tap(named('btnBuy', track) as never)
  await pass(1)
  // Mocked only now, because the window has to open while the pass still runs. After that both
  // ways are tried: buying in the open window, and opening it again from the track.
  const left = vi.spyOn(Privilege3Model.prototype, 'getPrivilegeOpen')
  left.mockReturnValue(0)
  const toast = vi.spyOn(zq.module, 'toast')
  tap(inFront('btnBuy') as never)
  await pass(0.5)
  expect(toast.mock.calls.at(-1)).toEqual(['privilege.over', true])
  tap(named('btnBuy', track) as never)
  await pass(1)
  expect([pay.mock.calls.length, zq.module.has(UIID.PrivilegeBuyWin)]).toEqual([0, false])
  left.mockRestore()
})

test('a message with only a new start ends a pass, also when it replaces all values', () => {
  const model = Privilege8Model.ins
  const start = zq.timer.getServerTime()
  model.setDatas({ 1: start - 9, 3: 1, 100: 1, 1000: 1 })
  // The message carries nothing but key 1, yet the purchase and the values at 100 and 1000 from
  // the earlier start have to go.
  model.setDatas({ 1: start }, true, 1)
  expect([model.get(1), model.isBought(), model.get(100), model.get(1000)]).toEqual([
    start,
    false,
    undefined,
    undefined,
  ])
})

test('a due pass is offered once, and waits for the idle battle', async () => {
  const model = Privilege1Model.ins
  const isIdle = vi.spyOn(zq.guide.logic, 'isInGuajiView').mockReturnValue(false)
  // the pass was offered when its stage was reached: this makes the offer due again
  storage.set('Privilege1Push_16', 0)
  model.pushPopData = null
  model.checkPushPop()
  // Outlasts the 2 seconds set in the model's `offers`, so a missing window means that the offer
  // was postponed, not that it is still to come.
  await pass(3)
  expect([zq.module.has(UIID.PrivilegeBuy2Win), (model.pushPopData as PassOffer | null)?.state]).toEqual([false, 1])
  // Marked as offered although it still waits, which keeps the later `checkPushPop` from offering
  // it twice.
  expect(storage.getNumber('Privilege1Push_16')).toBe(1)
  isIdle.mockReturnValue(true)
  // Kept for the last part of the test, since showing the offer sets `pushPopData` to null.
  const offer = model.pushPopData as PassOffer | null
  model.checkPushPopInGJ()
  await pass(1)
  expect([zq.module.has(UIID.PrivilegeBuy2Win), model.pushPopData]).toEqual([true, null])
  zq.module.remove(UIID.PrivilegeBuy2Win)
  model.checkPushPop()
  await pass(3)
  expect(zq.module.has(UIID.PrivilegeBuy2Win)).toBe(false)
  // an offer that still waits when its pass is bought is forgotten
  model.pushPopData = offer
  zq.net.sendMsg(Ask.gmCharge, { id: offer?.charge_id ?? 0 })
  await pass(1)
  model.checkPushPopInGJ()
  await pass(1)
  expect([model.isBought(offer?.state), zq.module.has(UIID.PrivilegeBuy2Win)]).toEqual([true, false])
  isIdle.mockRestore()
})

test('passes whose tabs open later than the page light no badge before', async () => {
  const { visitor, wait } = await play(newcomer)
  // Merits are given before the tabs open, so a dark badge at stage 15 is due to the closed tab
  // and not to a lack of awards.
  visitor.player.give([BADGE, MERIT_OF_FIGHTS].map((merit): Reward => [merit, 100]))
  const lit = async (stage: number) => {
    visitor.player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.guanka]: stage })
    wait(1)
    await pass(1)
    return [Privilege4Model.ins.red, Privilege8Model.ins.red].map((red) => dot(red) > 0)
  }
  expect([await lit(15), await lit(60)]).toEqual([
    [false, false],
    [true, true],
  ])
})
