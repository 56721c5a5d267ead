/*
 * Tests the card game of the dice event, from the choice of a big award to the end of a round,
 * through the real windows and a simulated world. All tests share one player, and values set for
 * the event are not reset between them, so each test first writes the values it depends on. Chance
 * is fixed by a mock of the world's `random`, and time moves on only by the seconds given to
 * `press` and `pass`.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { named, tap } from '../../../engine/testing'
import { storage } from '../../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'
import { diceModel } from './DiceWin'
import { LabaDiceCardItem } from './LabaDiceCardItem'
import { BIG, DiceAct, Incidents, LabaDiceVal } from './LabaDiceModel'

const DICE = 501601
const { Keys, Place } = LabaDiceVal
const CARDS = 10
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: DICE })
})
// The window is closed before the last two seconds pass, so that whatever a closing window still
// sets off happens here and not in the next test.
afterEach(async () => {
  vi.restoreAllMocks()
  zq.module.clear(true)
  storage.set(StorageKey.LabaDiceCardJump, '0')
  await pass(2)
})

const model = () => diceModel(DICE)
/**
 * Writes on the side of the world; the wait of 0 comes before the test goes on to read the model
 * or open a window.
 */
const set = (values: { readonly [key: number]: number }) => {
  playing.visitor.player.set(DICE, values)
  playing.wait(0)
}
const asked = (act: number) =>
  sent(Ask.eventAction).filter((body) => {
    const { id, action } = body as { id: number; action?: number }
    return id === DICE && action === act
  }).length
const has = (view: keyof typeof UIID) => zq.module.has(UIID[view])
const show = () => open('LabaDiceCardWin', { actId: DICE, isPra: true })
/**
 * Cards are numbered from 1. A value of 0 means face down, any other value is the prize that was
 * turned up.
 */
const faceDown = Object.fromEntries(Array.from({ length: CARDS }, (_, at) => [Place.card + at + 1, 0]))
/** The last of all prizes that can come. */
const last = () => vi.spyOn(playing.visitor.player.world, 'random').mockReturnValue(0.999)
/**
 * A chance of 0 picks the first prize, an ordinary one, while `last` picks the big award, which
 * stands at the end of the card incidents.
 */
const first = () => vi.spyOn(playing.visitor.player.world, 'random').mockReturnValue(0)

// Without a big award the button for all cards sends nothing, and the choice window stays open
// until an award is selected.
test('the player chooses a big award first; then each ticket turns one card', async () => {
  set({ ...faceDown, [Keys.big_award]: 0, [Keys.juan_count]: 3 })
  await show()
  await press('btnOneKey', 0.3)
  expect(asked(DiceAct.allCards)).toBe(0)
  await press('btnBig', 1)
  await press('btnSure', 0.3)
  expect([has('LabaDiceChooseWin'), asked(DiceAct.choose)]).toEqual([true, 0])
  tap(inFront('btnNode') ?? '')
  await press('btnSure', 3)
  expect([has('LabaDiceChooseWin'), model().bigAward]).toEqual([false, 1])
  first()
  await press('imgCard', 0.1)
  // Pressed while the first card is still turning: only one request goes out and the tickets fall
  // from 3 to 2, not to 1.
  await press('imgCard', 0.1)
  expect([asked(DiceAct.card), model().tickets, has('PrayTreeGainWin')]).toEqual([1, 2, false])
  await pass(2)
  expect([has('PrayTreeGainWin'), model().getCardCid(1)]).toEqual([true, 1])
})

test('effects that load too late do not hide a card', async () => {
  set({ ...faceDown, [Keys.big_award]: 0, [Keys.juan_count]: 3 })
  await show()
  // Holds back the load callbacks, so that they can be run after the time limit of each effect has
  // already ended its play.
  const late: (() => void)[] = []
  vi.spyOn(zq.display, 'addSkeleton').mockImplementation((_effect, _place, options) => {
    late.push(() => options?.loadCompeletCall?.run())
    return null as never
  })
  await press('btnBig', 1)
  tap(inFront('btnNode') ?? '')
  await press('btnSure', 3)
  expect(late.length).toBeGreaterThanOrEqual(CARDS)
  for (const come of late) {
    come()
  }
  expect(inFront('imgCard')).toBeTruthy()
})

// Twelve tickets pay for ten cards and leave 2. The model has the result at once, while the window
// shows it only when the cards have been turned; by then the round is already reset to no award
// and closed cards.
test('the big award ends the round, and all awards are shown after the last card', async () => {
  set({ ...faceDown, [Keys.big_award]: 2, [Keys.juan_count]: 12, [Keys.big_award_num]: 0, [Place.won + 2]: 0 })
  await show()
  first()
  await press('btnOneKey', 0.9)
  expect([asked(DiceAct.allCards), model().tickets, has('PrayTreeGainWin')]).toEqual([1, 2, false])
  // the big award stays visible until its card is turned
  expect(inFront('img_di')).not.toBeNull()
  await pass(3)
  expect([has('PrayTreeGainWin'), model().bigAwardsWon, model().getBigCount(2)]).toEqual([true, 1, 1])
  expect([model().bigAward, model().getCardCid(1)]).toEqual([0, 0])
  zq.module.remove(UIID.PrayTreeGainWin, true)
  await pass(3)
  expect(inFront('fingerEff')?.children.length).toBeGreaterThan(0)
  // nothing of the play covers the prizes that are shown again
  expect(inFront('cardEff')?.children).toEqual([])
})

test('the winning card ends the round, but the others stay face down until its award was seen', async () => {
  set({ ...faceDown, [Keys.big_award]: 2, [Keys.juan_count]: 1, [Keys.big_award_num]: 0, [Place.won + 2]: 0 })
  const window = await show()
  // Counts the cards whose back is still shown. `named` finds no hidden node, so a card that was
  // turned drops out.
  const hidden = () =>
    (window.getComponentsInChildren(LabaDiceCardItem) ?? []).filter(({ node }) => named('imgCard', node))
  last()
  await press('imgCard', 0.3)
  const turning = hidden().length
  await pass(3)
  // The model has already ended the round, yet nine backs remain. They go only after the award
  // window is closed.
  expect([turning, has('PrayTreeGainWin'), hidden().length, model().bigAward]).toEqual([CARDS - 1, true, CARDS - 1, 0])
  zq.module.remove(UIID.PrayTreeGainWin, true)
  await pass(3)
  expect(hidden()).toEqual([])
})

test('a window that closes early shows the award', async () => {
  set({ ...faceDown, [Keys.big_award]: 1, [Keys.juan_count]: 1 })
  await show()
  last()
  await press('imgCard', 0.1)
  zq.module.remove(UIID.LabaDiceCardWin, true)
  await pass(1)
  expect([has('PrayTreeGainWin'), model().bigAward]).toEqual([true, 0])
})

test('better tiers open with the number of won awards, and the player is asked before he takes a lower one', () => {
  // With three awards won a better tier is open, so award 1 no longer counts as highest and the
  // player is asked first.
  const passes = (cid: number) => model().isHightestId(cid)
  set({ [Keys.big_award_num]: 0 })
  expect([1, 6, 9].map(passes)).toEqual([true, true, true])
  set({ [Keys.big_award_num]: 3 })
  expect([1, 6, 9].map(passes)).toEqual([false, true, true])
})

test('the world refuses locked and used-up awards, open cards, and turns without a ticket', () => {
  const { visitor } = playing
  // Goes straight to the world, past the checks of the windows, so the world itself has to refuse.
  const ask = (action: number, key: number) => visitor.ask(Ask.eventAction, { id: DICE, action, key })
  set({ ...faceDown, [Keys.big_award]: 1, [Keys.big_award_num]: 0, [Keys.juan_count]: 1, [Place.won + 3]: 3 })
  // Award 9 is locked while no award has been won, and award 3 has been won three times and is
  // used up. Award 1 therefore stays selected.
  ask(DiceAct.choose, 9)
  ask(DiceAct.choose, 3)
  expect(visitor.player.get(DICE, Keys.big_award)).toBe(1)
  first()
  ask(DiceAct.card, 4)
  // Card 4 took the only ticket, so card 5 stays closed. The new ticket below is not spent either,
  // since card 4 is open and card 11 does not exist.
  ask(DiceAct.card, 5)
  visitor.player.set(DICE, { [Keys.juan_count]: 1 })
  ask(DiceAct.card, 4)
  ask(DiceAct.card, CARDS + 1)
  const { player } = visitor
  expect([player.get(DICE, Place.card + 4), player.get(DICE, Place.card + 5)]).toEqual([1, 0])
  expect(player.get(DICE, Keys.juan_count)).toBe(1)
  expect(model().incidents(Incidents.card).at(-1)?.feature).toBe(BIG)
  expect(playing.faults).toEqual([])
})
