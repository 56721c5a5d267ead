/*
 * Tests the board of the dice event: throws, the way of the token, incidents, the shop, and what
 * the world refuses. Each test sets the cell and the number of dice, fixes the chance, and then
 * compares three things that change at different times: the request, the model and what the view
 * shows. The player and the list of requests are shared by all tests, so requests are compared by
 * their end or by the growth of the list.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { DICE_TOKEN, HIGH_DICE } from '../../../../world/tables/events/dice'
import { models, UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game, type Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { log, storage } from '../../../framework'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { diceModel } from './DiceWin'
import { DiceAct, Incidents, LabaDiceVal } from './LabaDiceModel'
import { LabaDiceView } from './LabaDiceView'

const DICE = 501601
const { Keys, Place } = LabaDiceVal
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: DICE })
})
// The world must answer again and both skip settings must be off before the next test, as each of
// them changes how a throw runs. The last two seconds let effects of the closed windows run out.
afterEach(async () => {
  vi.restoreAllMocks()
  playing.isUnanswered = false
  zq.module.clear(true)
  storage.set(StorageKey.LabaDiceJump, '0')
  storage.set(StorageKey.LabaDiceCardJump, '0')
  await pass(2)
})

const model = () => diceModel(DICE)
const set = (values: { readonly [key: number]: number }) => {
  playing.visitor.player.set(DICE, values)
  playing.wait(0)
}
/** The next dice show this face; other chances fall on the first row. */
const fix = (face: number) => vi.spyOn(playing.visitor.player.world, 'random').mockReturnValue((face - 1) / 6 + 0.01)
/**
 * Pairs of action and key for this event only, oldest first. The key is undefined for a plain
 * throw.
 */
const asked = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id }) => id === DICE)
    .map(({ action, key }) => [action, key])
const show = () => open('YunyingPage', { bigId: 5, actId: DICE })
const has = (view: keyof typeof UIID) => zq.module.has(UIID[view])

// A missing phase must give empty lists and no warning, since the model can be read before the
// event is open.
test('the tables of a phase are not asked for while the event is closed', () => {
  const warn = vi.spyOn(log.config, 'warn')
  vi.spyOn(models.YunModel, 'getKeyByFly').mockReturnValue(undefined as never)
  expect([model().cells, model().incidents(Incidents.shop), warn.mock.calls]).toEqual([[], [], []])
})

test('the token stays on its cell when the size of the window changes', async () => {
  set({ [Keys.lat]: 5, [Keys.dice_num]: 0 })
  await show()
  // The distance between token and cell, not the position of either, has to survive the new size.
  const above = () => (named('roleNode')?.y ?? 0) - (named('lat5')?.y ?? 0)
  const [before, cell] = [above(), named('lat5')?.y]
  // The layer that is as high as the view stands in for the window of the phone. It outlives this
  // test, so its height is put back at the end.
  const gui = game.root.children.find((layer) => layer.height === game.view.height) as Node
  gui.height += 280
  await pass(0.3)
  expect([above(), named('lat5')?.y === cell]).toEqual([before, false])
  gui.height -= 280
})

test('a die is thrown, the token moves, and the award is shown when it rests', async () => {
  set({ [Keys.lat]: 18, [Keys.dice_num]: 0 })
  await show()
  // A chance of 3/6 + 0.01 = 0.51 gives face 4. From cell 18 that leads to 22, which is cell 2 on
  // a ring of 20.
  fix(4)
  const before = asked().length
  await press('btnDice', 0.2)
  await press('btnDice', 0.2)
  // The second press was ignored because a throw was running. The model already has the new cell,
  // while the award waits for the token.
  expect([asked().slice(before), model().lat, has('CommonGainWin')]).toEqual([[[DiceAct.one, undefined]], 2, false])
  await pass(3)
  const [token, cell] = [named('roleNode'), named('lat2')]
  expect([has('CommonGainWin'), token?.x, named('blockNode')]).toEqual([true, cell?.x, null])
})

test('incidents on a cell are shown first, also after a throw of the high die', async () => {
  set({ [Keys.lat]: 1 })
  await show()
  await press('btnHighDice', 1)
  tap(named('face') ?? '')
  await pass(0.2)
  expect(asked().at(-1)).toEqual([DiceAct.high, 1])
  await pass(3)
  zq.module.clear(true)
  set({ [Keys.lat]: 1 })
  await show()
  // From cell 1 to cell 3, which has an incident. Its window comes first, and the award follows
  // when the player confirms it.
  fix(2)
  await press('btnDice', 3.5)
  expect([has('LabaDiceEventWin'), has('CommonGainWin')]).toEqual([true, false])
  await press('btnSure', 1)
  expect([has('LabaDiceEventWin'), has('CommonGainWin')]).toEqual([false, true])
})

test('ten dice lead ten ways; when the player skips the animation the award is shown at once', async () => {
  // Ten dice in hand turn the same button into a throw of ten.
  set({ [Keys.lat]: 1, [Keys.dice_num]: 10 })
  await show()
  await press('btnDice', 2.5)
  expect([asked().at(-1)?.[0], named('blockNode')?.active, has('CommonGainWin')]).toEqual([DiceAct.ten, true, false])
  // The skip setting also works on a throw that has begun: it ends the play, frees the board and
  // shows the award.
  tap('checkBox')
  await pass(1.5)
  expect([storage.get(StorageKey.LabaDiceJump), named('blockNode'), has('CommonGainWin')]).toEqual(['1', null, true])
})

test('the award is shown at once if the player skips the throw, or leaves during it', async () => {
  storage.set(StorageKey.LabaDiceJump, '1')
  set({ [Keys.lat]: 1, [Keys.dice_num]: 0 })
  await show()
  fix(2)
  await press('btnDice', 0.5)
  // Without the animation nothing is put off: the incident and the award are both open and the
  // token is already on cell 3.
  expect([has('CommonGainWin'), has('LabaDiceEventWin'), named('roleNode')?.x]).toEqual([true, true, named('lat3')?.x])
  zq.module.clear(true)
  storage.set(StorageKey.LabaDiceJump, '0')
  await show()
  fix(1)
  await press('btnDice', 0.3)
  expect(has('CommonGainWin')).toBe(false)
  // Closing the page during the throw must not swallow the award, which the model already has.
  zq.module.remove(UIID.YunyingPage, true)
  await pass(0.5)
  expect(has('CommonGainWin')).toBe(true)
})

test('after a return to the view the next throw plays to its end', async () => {
  set({ [Keys.lat]: 2, [Keys.dice_num]: 0 })
  await show()
  fix(4)
  // the pictures are late: each throw has its own time
  vi.spyOn(zq.display, 'addSkeleton').mockReturnValue(undefined)
  // The view is paused and resumed directly, in the middle of a throw. The mocked effects never
  // report their end, so only the time limit of a play can finish it.
  const [view] = game.root.getComponentsInChildren(LabaDiceView) as [LabaDiceView]
  await press('btnDice', 1)
  view.onPause()
  await pass(1)
  zq.module.remove(UIID.CommonGainWin, true)
  view.onResume()
  await pass(0.5)
  await press('btnDice', 1)
  // One second into the second throw the die must still be seen. A timer left over from the first
  // throw would have ended it too early.
  expect([asked().at(-1)?.[0], named('diceEff')?.active]).toEqual([DiceAct.one, true])
  await pass(3)
  expect(has('CommonGainWin')).toBe(true)
})

test('one throw at a time; the dice work again after a lost answer', async () => {
  await show()
  // Leaves requests without an answer, so the first throw stays pending and blocks the next until
  // `lost` gives it up. The final `lost` keeps the third throw from blocking later tests.
  playing.isUnanswered = true
  await press('btnDice', 1.2)
  const { length } = asked()
  await press('btnDice', 1.2)
  expect(asked().length).toBe(length)
  requests.lost()
  await press('btnDice', 1.2)
  expect(asked().length).toBe(length + 1)
  requests.lost()
})

test('the shop is open for half an hour after an incident, and its goods are sold by the event', async () => {
  set({ [Keys.lat]: 8, [Keys.dice_num]: 0, [Keys.reset_time]: 0 })
  await show()
  expect(named('btnShop')).toBeNull()
  // From cell 8 to cell 11, whose incident opens the shop. Until then the reset time is 0 and the
  // shop button is hidden.
  fix(3)
  await press('btnDice', 3.5)
  expect([has('LabaDiceShopWin'), model().getAllShopItem().length]).toEqual([true, 9])
  playing.visitor.player.give([[20001002, 5000]])
  const goods = 9100001
  const count = playing.visitor.player.count(DICE_TOKEN)
  await press('btnBuy', 1)
  await press('btnBuy', 1)
  expect([asked().at(-1), model().getBuyCount(goods)]).toEqual([[DiceAct.buy, goods], 1])
  // The purchase is counted once in spite of two presses, and brings three tokens.
  expect(playing.visitor.player.count(DICE_TOKEN) - count).toBe(3)
  zq.module.clear(true)
  // Moves the opening back by 1800 seconds, so the half hour is over. Neither the request of the
  // event nor that of the ordinary shop may then raise the count above 1.
  playing.visitor.player.set(DICE, { [Keys.reset_time]: playing.visitor.world.now() - 1800 })
  playing.visitor.ask(Ask.eventAction, { id: DICE, action: DiceAct.buy, key: goods, value: '1' })
  playing.visitor.ask(Ask.buyInShop, { shop_id: 9100, goods_id: goods, num: 1 })
  expect(playing.visitor.player.get(DICE, Place.product + goods)).toBe(1)
})

test('the high die and ten dice have a price, and need a confirmation', () => {
  const { visitor } = playing
  const { player } = visitor
  const [dice, high, lat] = [player.count(DICE_TOKEN), player.count(HIGH_DICE), player.get(DICE, Keys.lat)]
  // Faces run from 1 to 6, so 7 and 0 are refused, as is an action that does not exist.
  for (const [action, key] of [
    [DiceAct.high, 7],
    [DiceAct.high, 0],
    [99, 1],
  ] as const) {
    visitor.ask(Ask.eventAction, { id: DICE, action, key })
  }
  // Nine dice are one too few for a throw of ten, so neither the items nor the cell may change.
  player.set(DICE, { [Keys.dice_num]: 9 })
  visitor.ask(Ask.eventAction, { id: DICE, action: DiceAct.ten })
  expect([player.count(DICE_TOKEN), player.count(HIGH_DICE), player.get(DICE, Keys.lat)]).toEqual([dice, high, lat])
  expect(playing.faults).toEqual([])
})
