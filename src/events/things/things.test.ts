/*
 * Plays the four events from taps and requests through to stored values, badges and open windows.
 * All tests share one player, started once with every event, so bag and progress carry over and
 * counts are mostly compared with values read beforehand. Changes made directly on the player's
 * side are followed by wait(0) before the models are read, and pass gives windows and lists time
 * to react.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { RecordedClaim } from '../../app/claims'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { ownersKey, type Yunying57Model } from './boat/Yunying57Model'
import type { Yunying37Model } from './exchange/Yunying37Model'
import type { Yunying58model } from './exchange/Yunying58model'
import { SpentState, type Yunying59model } from './spent/Yunying59model'

const [BOAT, LAYERS, SPENT, WEEK] = [1205701, 1205801, 1205901, 2503701] as const
const [DRUMSTICK, PEARL, JADE] = [20303057, 20303058, 20001002] as const

let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
})
// Clearing once is not enough, because the next waiting award can open afterwards; the loop ends
// when no pop-up is left. Mocks are restored here too, and a fault recorded during a test makes it
// fail.
afterEach(async () => {
  // awards wait for each other
  do {
    zq.module.clear(true)
    await pass(1)
  } while (zq.module.hasPopUp())
  vi.restoreAllMocks()
  expect(playing.faults).toEqual([])
})

/**
 * The type argument is not checked against the id, so the caller must name the matching model.
 */
const model = <Model>(id: number) => models.YunModel.getModel<Model>(id)
/**
 * The leading digits of the id give the group: 1205701 becomes 12, and 2503701 becomes 25.
 */
const show = (actId: number) => open('YunyingPage', { bigId: Math.floor(actId / 100_000), actId } as never)
const held = (code: number) => models.BagModel.getItemCount(code)
/**
 * Writes on the player's side instead of sending a request, so a test can reach states such as
 * another day directly.
 */
const set = (id: number, values: { [key: number]: number }) => {
  playing.visitor.player.attempt(() => playing.visitor.player.set(id, values))
  playing.wait(0)
}
const ask = (id: number, key: number, value = '', action = 0) =>
  playing.net.sendMsg(Ask.eventAction, { id, key, value, action, verify_data: undefined } as never)
const list = (name: string) => (named(name) as Node).getComponent(XList) as XList

test('the boat moves by spent items; one request claims all awards on its way', async () => {
  const boat = model<Yunying57Model>(BOAT)
  const drumsticks = held(DRUMSTICK)
  await show(BOAT)
  tap(inFront('btnHit') ?? '')
  await pass(0.5)
  // The minimum button resets the count before each step up, so two rounds end at 2 and not at 3.
  // The request below confirms this with key 2.
  for (const _ of [1, 2]) {
    tap(inFront('btnMin') ?? '')
    tap(inFront('btnJia') ?? '')
  }
  const written = named('editBoxNum') as Node
  written.emit('editing-ended')
  tap(inFront('BuyButton') ?? '')
  await pass(0.5)
  expect([sent(Ask.eventAction).at(-1), held(DRUMSTICK)]).toEqual([{ id: BOAT, action: 1, key: 2 }, drumsticks - 2])
  // Spends the remaining drumsticks by request, so the boat's total equals the count held at the
  // start.
  ask(BOAT, drumsticks - 2, '', 1)
  await pass(0.3)
  expect([held(DRUMSTICK), boat.spent, boat.getTaskState(1)]).toEqual([0, drumsticks, RecordedClaim.ready])
  const pearls = held(PEARL)
  expect(dot(boat.getRedID(1))).toBe(1)
  tap(named('BaseItem', list('listTarget').getItemByListId(0) as Node) ?? '')
  await pass(0.5)
  expect([held(PEARL) > pearls, boat.getTaskState(1), dot(boat.getRedID(1))]).toEqual([true, RecordedClaim.claimed, 0])
  zq.module.clear(true)
  await show(BOAT)
  // Gives or takes three drumsticks while the event is open, and returns the shown count with the
  // badge, which must both follow the bag.
  const change = async (how: 'give' | 'pay') => {
    playing.visitor.player.attempt(() => playing.visitor.player[how]([[DRUMSTICK, 3]]))
    playing.wait(0)
    await pass(0.1)
    return [(named('labelCost') as Node).getComponent(Label)?.text, dot(boat.getRedID(3))]
  }
  expect([await change('give'), await change('pay')]).toEqual([
    ['3', 1],
    ['0', 0],
  ])
  // with nothing left the button leads to where there is more
  tap(inFront('btnHit') ?? '')
  await pass(0.5)
  expect([zq.module.has(UIID.Yunying57SelectedCostWin), zq.module.has(UIID.ItemGetWayWin)]).toEqual([false, true])
  zq.module.remove(UIID.ItemGetWayWin)
  // no more is used up than moves the boat
  const { player } = playing.visitor
  // The schedule of the last entry is the full way. The bag is empty here, so way + 200 are in
  // hand. Only way - spent are needed, which leaves 200 + spent: with a way of 300 and 100 spent,
  // 500 shrink to 300.
  const way = boat.reach.at(-1)?.schedule ?? 0
  player.attempt(() => player.give([[DRUMSTICK, way + 200]]))
  playing.wait(0)
  const spent = boat.spent
  await press('btnHit', 0.5)
  await press('BuyButton', 0.5)
  expect([boat.spent, player.count(DRUMSTICK), dot(boat.getRedID(3))]).toEqual([way, 200 + spent, 0])
  await press('btnHit', 0.5)
  expect(zq.module.has(UIID.Yunying57SelectedCostWin)).toBe(false)
  // Asks directly, past the button, to show that the request itself uses up nothing once the boat
  // has arrived.
  playing.visitor.ask(Ask.eventAction, { id: BOAT, action: 1, key: 10 })
  expect(player.count(DRUMSTICK)).toBe(200 + spent)
  player.attempt(() => player.pay([[DRUMSTICK, 200 + spent]]))
  playing.wait(0)
  // nor is there more to get for a boat that has arrived
  await press('btnHit', 0.5)
  expect([zq.module.has(UIID.Yunying57SelectedCostWin), zq.module.has(UIID.ItemGetWayWin)]).toEqual([false, false])
})

test('a task of the server pays complete steps, and an incomplete one lights no badge', async () => {
  const boat = model<Yunying57Model>(BOAT)
  // For the first task 1000 are paid and 1004 reached, which is short of a complete step. The
  // second has nothing new at all.
  set(BOAT, { 1: 1000, [ownersKey(1)]: 1004, 2: 1000, [ownersKey(2)]: 1000 })
  expect([boat.getServerTaskState(1), dot(boat.getRedID(2))]).toEqual([0, 0])
  await open('YunyingExtraWin', { actId: BOAT, extraId: 1 } as never)
  // Looks the button up anew on each call, since the list may have redrawn its cell in between.
  const button = () => named('btnGain', list('itemNode').getItemByListId(0) as Node) ?? ''
  const asked = sent(Ask.eventAction).length
  tap(button())
  await pass(0.3)
  expect(sent(Ask.eventAction).length).toBe(asked)
  set(BOAT, { [ownersKey(1)]: 1011 })
  await pass(0.1)
  expect(dot(boat.getRedID(2))).toBe(1)
  const jade = held(JADE)
  // Two taps in a row must lead to one request. From 1000 to 1011 the paid mark moves to 1010, not
  // 1011, and the remaining 1 stays for the next step.
  tap(button())
  tap(button())
  await pass(0.5)
  expect([held(JADE) - jade, boat.get(1), sent(Ask.eventAction).length - asked]).toEqual([60, 1010, 1])
})

test('the weekly shop changes its goods, sells open ones, and explains the others', async () => {
  const shop = model<Yunying37Model>(WEEK)
  const goodsOn = (day: number) => {
    set(WEEK, { 1: day })
    return shop.rows.map(({ id }) => id)
  }
  // Day 99 shows the goods of day 1, while days 3 and 4 start with different goods. The expected
  // side is evaluated last, so the shop ends on day 1.
  expect([goodsOn(99), goodsOn(3)[0], goodsOn(4)[0]]).toEqual([goodsOn(1), 937_001, 937_009])
  set(WEEK, { 1: 1 })
  await show(WEEK)
  const cell = (at: number) => list('listView').getItemByListId(at) as Node
  tap(named('btnBuy', cell(1)) ?? '')
  await pass(0.8)
  tap(inFront('BuyButton') ?? '')
  await pass(0.8)
  expect([sent(Ask.eventAction).at(-1), shop.get(937_002)]).toEqual([{ id: WEEK, key: 2, value: '1' }, 1])
  zq.module.clear(true)
  await show(WEEK)
  // The request counts positions in the model's rows from 1, but the cell is found by its place in
  // the shown list. Both are looked up by id, since the two orders can differ.
  const closed = shop.rows.findIndex(({ id }) => id === 937_007)
  const place = list('listView').data.findIndex(({ cfg }) => cfg.cid === 937_007)
  list('listView').scrollToBottom()
  await pass(0.3)
  tap(named('btnBuy', cell(place)) ?? '')
  await pass(0.8)
  tap(inFront('BuyButton') ?? '')
  await pass(0.5)
  // The request is sent, yet no purchase is recorded for the closed goods.
  expect([sent(Ask.eventAction).at(-1), shop.get(937_007)]).toEqual([
    { id: WEEK, key: closed + 1, value: '1' },
    undefined,
  ])
  zq.module.clear(true)
  await show(WEEK)
  tap(named('btnBuy', cell(0)) ?? '')
  await pass(0.8)
  expect(inFront('BuyButton')).not.toBeNull()
  // at midnight other goods take the place
  set(WEEK, { 1: 4 })
  await pass(0.8)
  expect(inFront('BuyButton')).toBeNull()
})

test('a floor of the palace opens after enough was spent on the one below, and each phase has its own goods', async () => {
  const palace = model<Yunying58model>(LAYERS)
  const [SECOND, FIRST] = [938_005, 938_001]
  playing.visitor.player.attempt(() => playing.visitor.player.give([[PEARL, 500]]))
  playing.wait(0)
  // The pearls given above are enough to buy, so the refused purchase on the second floor is due
  // to the floor being closed.
  expect([1, 2].map((layer) => palace.checkLayerOpen(layer))).toEqual([true, false])
  ask(LAYERS, SECOND, '1')
  expect(palace.get(SECOND)).toBeUndefined()
  ask(LAYERS, FIRST, '15')
  // Fifteen purchases add 60 to the amount spent in layer 1, 4 for each, and that meets the
  // condition of layer 2.
  expect([palace.get(FIRST), palace.get(1), palace.checkLayerOpen(2)]).toEqual([15, 60, true])
  ask(LAYERS, SECOND, '1')
  expect(palace.get(SECOND)).toBe(1)
  await show(LAYERS)
  // The view lists the highest floor first, the reverse of shopListCfg, and starts scrolled to the
  // end so that the first floor is in sight. The check for a positive maximum rules out a list too
  // short to scroll.
  expect(list('listView').data.map(({ layer }) => layer.number)).toEqual([4, 3, 2, 1])
  const { offset, maxOffset } = list('listView').scrollView
  expect([maxOffset.y > 0, offset.y]).toEqual([true, maxOffset.y])
  // With key 2 the model looks for Exchange2; without rows there, the list of layers is empty.
  vi.spyOn(models.YunModel, 'getKeyByFly').mockReturnValue(2)
  expect(palace.shopListCfg).toEqual([])
})

test('spending counts for one target after the other; one request claims all reached ones', async () => {
  const targets = model<Yunying59model>(SPENT)
  // Key 5 needs an explicit 0, or no target would count as current.
  set(SPENT, { 1: 0, 2: 0, 3: 0, 5: 0 })
  const states = () => [1, 2, 3, 4].map((id) => targets.getState(id))
  playing.visitor.player.attempt(() => playing.visitor.player.pay([[JADE, 170]]))
  playing.wait(0)
  expect(states()).toEqual([SpentState.ready, SpentState.ready, SpentState.current, SpentState.locked])
  // Of the 170 jade paid, 2000 hundredths, that is 20, stand at the third target, so the first two
  // took 150.
  expect([targets.progressOf(targets.rows[2] as never), dot(targets.getRedID(1))]).toEqual([2000, 1])
  await show(SPENT)
  // The first cell changes its target: before the claim it is a ready one, afterwards the current
  // one, whose button opens the shop.
  const first = () => list('listRecharge').getItemByListId(0) as Node
  tap(named('btnGet', first()) ?? '')
  await pass(0.5)
  expect([states(), dot(targets.getRedID(1))]).toEqual([
    [SpentState.claimed, SpentState.claimed, SpentState.current, SpentState.locked],
    0,
  ])
  zq.module.clear(true)
  await show(SPENT)
  tap(named('btnGet', first()) ?? '')
  await pass(0.5)
  expect(zq.module.has(UIID.ShopWin)).toBe(true)
})
