/*
 * Plays the offer of hunts after an absence from end to end, with a client that talks to a
 * server-side player. Most tests start with comeBack, close the window about the absence with two
 * presses and then work on ExploreHook2Win. They compare what the labels show with the requests in
 * net.sent and with the player's data on the server side. Time moves only by pass and wait, so the
 * pauses between steps belong to the tests. Two table tests cover the choice of bosses in the
 * parade and the change of rank.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { takePaid } from '../../../world/handlers/charges'
import { newcomer } from '../../../world/testing'
import { ZhekouQuan } from '../../app/items/GlobalConst'
import { LING_QI } from '../../app/items/things'
import { ModuleId, models, shared, UIID } from '../../app/registry'
import type { HostBridge } from '../../app/services'
import { HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import { game, Label, type Node } from '../../engine'
import { drag, named, tap, textOf } from '../../engine/testing'
import { type Playing, pass, play } from '../../playing'
import { XButton, XList } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { samples } from '../samples'
import { ExpEnterMgr } from './ExpEnterMgr'
import { ExploreHook2Win } from './ExploreHook2Win'
import { orderChange } from './ExploreHookChange'
import { ExploreHookOption } from './ExploreHookOption'
import { ExploreHookRoad } from './ExploreHookRoad'

/** Starts the game after an absence; the results are sent before the first page opens. */
async function comeBack(seconds: number): Promise<Playing> {
  // The visitor must leave and reconnect before the client starts, because the messages of the
  // reconnection are handed to play as what the server has already told.
  const { visitor } = newcomer({ gm: true })
  visitor.close()
  visitor.wait(seconds)
  const told = visitor.reconnect()
  const playing = await play(() => ({ visitor, told }))
  ExpEnterMgr.ins.checkEnterPop()
  await pass(1)
  return playing
}

const textsIn = (row: Node) => row.children.map((one) => one.getComponent(Label)?.text)
/**
 * The pair is always [window about the absence, offer of hunts], so [false, true] means that the
 * second has followed the first.
 */
const open = (): boolean[] => [UIID.ExploreHookWin, UIID.ExploreHook2Win].map((uiid) => zq.module.has(uiid))
/** a hunt is shown boss by boss */
const appears = async (name: string): Promise<void> => {
  // Gives up after 200 steps of 0.1 seconds, 20 seconds of game time; the assertion then names the
  // node that is missing.
  for (let tries = 0; tries < 200 && !named(name); tries++) {
    await pass(0.1)
  }
  expect(named(name), name).not.toBeNull()
}
const press = async (name: string, seconds = 1): Promise<void> => {
  await appears(name)
  // taps have a pause between them
  await pass(0.2)
  tap(name)
  await pass(seconds)
}

afterEach(() => zq.module.clear(true))

test("a returning player sees the partners' progress, and hunts for all hours", async () => {
  const { visitor, net, faults } = await comeBack(9 * HOUR)
  expect(open()).toEqual([true, false])
  // the first tap ends the parade, the second one closes the window
  await press('body')
  expect(textOf('labStage')).toBe(`抵达第${visitor.player.get(ModuleId.ExploreModel, 1)}关`)
  await press('btnBlank')
  expect(open()).toEqual([false, true])

  await appears('btnTake')
  // Nine hours away count as eight here, and four hunts are open, so a single hunt uses two hours.
  expect([textOf('labFind'), textOf('labTimes')]).toEqual(['8/8小时', '4/4'])
  // Both values are taken before the hunt, since the gain and the stages won are measured against
  // them.
  const [before, stage] = [models.BagModel.getItemCount(LING_QI), ExploreModel.ins.guanka]
  await press('btnTake', 0.5)
  expect(net.sent.filter(([id]) => id === Ask.claimHunt)).toEqual([[Ask.claimHunt, { quick: 1 }]])
  expect([textOf('labFind'), textOf('labTimes')]).toEqual(['0/8小时', '0/4'])
  expect(models.BagModel.getItemCount(LING_QI)).toBeGreaterThan(before)
  expect(ExploreModel.ins.guanka).toBe(visitor.player.get(ModuleId.ExploreModel, 1))
  // The button is still there while the bosses pass, but the limit is used up, so this tap must
  // not send a second claim.
  await press('btnTake', 0.5)
  expect(net.sent.filter(([id]) => id === Ask.claimHunt)).toHaveLength(1)

  await appears('listRow')
  // Two rows only: the row about the rank is left out unless the rank has risen.
  expect(named('listRow')?.children.map(textsIn)).toEqual([
    ['狩猎时长', '8小时'],
    ['推进关卡', `${ExploreModel.ins.guanka - stage}关`],
  ])
  await press('body')
  expect([open(), ExpEnterMgr.ins.isAllPopDone]).toEqual([[false, false], true])
  expect(faults).toEqual([])
})

test('the hours can be hunted for an ad and for vouchers, too', async () => {
  const { visitor, net, faults } = await comeBack(9 * HOUR)
  await press('body')
  await press('btnBlank')
  await appears('btnTake')
  // Looks the control up on each call, as the list is filled again after every hunt or toggle.
  const control = (at: number, name: string): Node =>
    named('listOption')?.getComponentsInChildren(ExploreHookOption)[at]?.get(name) as Node
  const take = async (at: number): Promise<void> => {
    tap(control(at, 'btnTake'))
    await pass(0.6)
  }
  const [ad, paid] = [1, 2]
  // a single hunt is paid with money, all hunts only with vouchers
  expect(control(paid, 'btnTake').getComponent(XButton)?.label?.text).toBe('6元')
  await take(ad)
  expect(net.sent.filter(([id]) => id === Ask.noteWatchedAd)).toEqual([[Ask.noteWatchedAd, { type: 18, params: [] }]])
  // One hunt for an ad takes two of the eight hours and one of the four hunts.
  expect([textOf('labFind'), textOf('labTimes')]).toEqual(['6/8小时', '3/4'])
  // without vouchers no question appears, and no request is sent
  tap(control(paid, 'toggle'))
  await pass(0.2)
  await take(paid)
  expect([zq.module.has(UIID.PayAlertWin), net.sent.some(([id]) => id === Ask.payHuntWithCoupons)]).toEqual([
    false,
    false,
  ])
  // The answers to this request are passed on by hand, because it goes through the visitor and not
  // through the client.
  for (const { id, body } of visitor.ask(Ask.gmThings, { items: [{ key: ZhekouQuan, value: 20 }] })) {
    net.receive(id, body)
  }
  zq.module.remove(UIID.CommonGainWin, true)
  await take(paid)
  await appears('btnSure')
  await press('btnSure', 0.5)
  // 18 of the 20 vouchers pay for the three hunts that were left, and the count of today's hunts,
  // key 13, reaches four.
  expect([visitor.player.count(ZhekouQuan), visitor.player.get(ModuleId.ExploreModel, 13)]).toEqual([2, 4])
  await appears('listRow')
  // The sum covers both purchases: two hours for the ad and six for the vouchers.
  expect(textsIn(named('row') as Node)).toEqual(['狩猎时长', '8小时'])
  expect(faults).toEqual([])
})

test('after the last hunt no ad and no money is taken while its bosses pass by', async () => {
  const { net } = await comeBack(3 * HOUR)
  await press('body')
  await press('btnBlank')
  await appears('btnTake')
  const pay = vi.spyOn(shared.SdkUtils as HostBridge, 'pay').mockResolvedValue(undefined as never)
  // The first tap uses two of the three hours. The hour that remains is too short for another
  // hunt, so the taps on the ad and on the paid option must lead to nothing.
  for (const at of [0, 1, 2]) {
    const options = named('listOption')?.getComponentsInChildren(ExploreHookOption)
    tap(options?.[at]?.get('btnTake') as Node)
    await pass(0.3)
  }
  // The null shows that the parade is still running: the awards, and with them listRow, come after
  // it.
  expect([textOf('labFind'), textOf('labTimes'), named('listRow')]).toEqual(['1/3小时', '3/4', null])
  expect([net.sent.filter(([id]) => id === Ask.noteWatchedAd), pay.mock.calls]).toEqual([[], []])
  pay.mockRestore()
})

test('a new day renews the hunts that are offered, and their price', async () => {
  const { visitor, net, wait } = await comeBack(9 * HOUR)
  // Three hunts are noted before the window opens, because it recognises a new day by a count
  // lower than the one it knew.
  visitor.player.attempt(() => visitor.player.set(ModuleId.ExploreModel, { 13: 3 }))
  wait(0)
  await press('body')
  await press('btnBlank')
  await appears('btnTake')
  const asked = () => net.sent.filter(([id]) => id === Ask.hunts).length
  const before = asked()
  visitor.player.attempt(() => visitor.player.set(ModuleId.ExploreModel, { 13: 0 }))
  wait(0)
  await pass(0.5)
  // Exactly one more request: the window notes the new count before it asks, so the same drop
  // isn't taken for another day.
  expect(asked()).toBe(before + 1)
})

test('the late result of a paid hunt is shown, although its window has closed', async () => {
  const { visitor, wait } = await comeBack(9 * HOUR)
  await press('body')
  await press('btnBlank')
  await press('btnClose')
  const before = models.BagModel.getItemCount(LING_QI)
  // The payment is completed on the server's side only, after the window has gone, so nothing in
  // that window can receive the result.
  takePaid(visitor.player, ExploreModel.ins.getOfflineGk2Pay().id)
  wait(1)
  await pass(1)
  // The first list of the window is compared with the change in the bag, so the shown count has to
  // match what was really added.
  const gained = named('CommonGainWin')?.getComponentsInChildren(XList)[0]?.data as { code: number; count: number }[]
  expect(Number(gained.find(({ code }) => code === LING_QI)?.count)).toBe(
    models.BagModel.getItemCount(LING_QI) - before,
  )
})

test('the offer of hunts goes only with its button: not with a tap beside it, the dark screen or another window', async () => {
  const { net } = await comeBack(9 * HOUR)
  await press('body')
  await press('btnBlank')
  await appears('btnTake')
  game.root.getComponentsInChildren(ExploreHook2Win)[0]?.onDarkClose()
  await pass(1)
  expect(open()).toEqual([false, true])
  // the player falls asleep over it
  const wake = async () => {
    drag({ x: 300, y: 600 }, { x: 450, y: 600 })
    await pass(1)
  }
  await zq.module.openAsync(UIID.PowerSavingWin)
  await wake()
  expect([zq.module.has(UIID.PowerSavingWin), ...open()]).toEqual([false, false, true])
  // This removal isn't the player's own choice, so the window hands its hunts back and is offered
  // again.
  zq.layerMgr.clearPopUp()
  await pass(2)
  expect(open()).toEqual([false, true])
  // Closing by the button gives the offer up, and it must stay away afterwards.
  await press('btnClose')
  await pass(2)
  expect(open()).toEqual([false, false])

  // the offer of the next night waits until he has woken the screen
  zq.guide.init()
  await zq.module.openAsync(UIID.ExplorePage)
  await zq.module.openAsync(UIID.PowerSavingWin)
  net.receive(Tell.hunts, samples.ExploreHook2Win?.()[0] as never)
  await pass(2)
  expect(open()).toEqual([false, false])
  await wake()
  await pass(2)
  expect(open()).toEqual([false, true])
})

test('a player who leaves with hours left sees the awards of the hunts', async () => {
  const { visitor, wait, faults } = await comeBack(9 * HOUR)
  await press('body')
  await press('btnBlank')
  await appears('btnTake')
  const [, ad] = named('listOption')?.getComponentsInChildren(ExploreHookOption) ?? []
  tap(ad?.get('btnTake') as Node)
  await pass(0.6)
  expect(textOf('labTimes')).toBe('3/4')
  // midnight passes
  visitor.player.set(ModuleId.ExploreModel, { 13: 0 })
  wait(0)
  await pass(0.1)
  expect(textOf('labTimes')).toBe('4/4')
  await press('btnClose')
  // The first press only turns to the awards, so the window must still be open; the second one
  // leaves, with a hint that hunts remain.
  expect([zq.module.has(UIID.ExploreHook2Win), !!named('listRow')]).toEqual([true, true])
  const toast = vi.spyOn(zq.module, 'toast')
  await press('btnClose')
  expect(toast.mock.calls).toEqual([['explore.hook_later', true]])
  toast.mockRestore()
  await pass(1)
  expect(open()).toEqual([false, false])
  expect(faults).toEqual([])
})

// Each row has the number of bosses and the indexes met. With 26 bosses the stride is 3, and the
// step from 24 is cut back to the last index, 25. With 25 the step from 21 lands on the last
// index, 24, and the parade ends without meeting it.
test.each([
  [26, [0, 3, 6, 9, 12, 15, 18, 21, 24, 25]],
  [25, [0, 3, 6, 9, 12, 15, 18, 21]],
  [3, [0, 1]],
  [1, [0]],
  [0, []],
])('of %i bosses some pass by', async (count, shown) => {
  const { net } = await play()
  await zq.module.openAsync(UIID.ExploreHook2Win, samples.ExploreHook2Win?.()[0])
  await pass(0.5)
  const met: number[] = []
  vi.spyOn(ExploreHookRoad.prototype, 'meet').mockImplementation((id, { onLoaded, onGone }) => {
    met.push(id - 1)
    if (onLoaded?.()) {
      onGone()
    }
  })
  const boss = Array.from({ length: count }, (_, at) => at + 1)
  net.receive(Tell.huntResult, {
    before: 1,
    after: 1,
    before_order: 0,
    after_order: 0,
    offline_time: 7200,
    boss,
    awards: [],
  })
  expect(met).toEqual(shown)
  vi.restoreAllMocks()
})

// A smaller place is better, so 61 to 48 is a rise of 13. Zero means no place: gaining one gives
// true, losing one false, and having none before and after gives null.
test.each([
  [61, 48, 13],
  [48, 61, -13],
  [5, 5, 0],
  [0, 57, true],
  [57, 0, false],
  [0, 0, null],
])('from place %i to %i', (before, after, change) => {
  expect(orderChange(before, after)).toBe(change)
})

test('the grade of a new season is shown after the windows about the absence', async () => {
  const { net } = await comeBack(9 * HOUR)
  const isTold = () => zq.module.has(UIID.TierMatchInheritAlertWin)
  net.receive(Tell.tierGradeInherited, { orig_rating: 12, rating: 6 })
  await pass(1)
  expect([...open(), isTold()]).toEqual([true, false, false])
  // Removing the first window must bring up the hunts before the grade, although the grade was
  // told earlier than that.
  zq.module.remove(UIID.ExploreHookWin)
  await pass(1)
  expect([...open(), isTold()]).toEqual([false, true, false])
  await press('btnClose')
  expect([...open(), isTold()]).toEqual([false, false, true])
})
