/*
 * Checks how the idle store grows and what it holds, by sending requests as a visitor and then
 * reading the player's counts and stored seconds. The tests cover clock steps bought with jade,
 * coupons or vouchers, places filled by invited friends, and cards that raise the income until
 * they end. Time is moved by waiting or by setting the store's start time directly.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { JADE, LING_QI } from '../../src/app/items/things'
import { HOUR } from '../../src/app/spans'
import { cfg } from '../config'
import { renew } from '../ledger'
import { ModuleId } from '../modules'
import type { Visitor } from '../testing'
import { visit } from '../testing'
import { storedSeconds } from './idleIncome'

/**
 * Key of the number of clock steps that the player has bought; the next step on sale depends on
 * it.
 */
const LONG = 11
const isDone = (answer: ReturnType<Visitor['ask']>) => answer.some(({ id }) => id === Tell.done)

test("steps of the clock are bought with jade, one after the other; steps for money can't be bought with jade", () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  const buy = (recharge_id: number, amount = 1) =>
    isDone(visitor.ask(Ask.buyForThings, { recharge_id, type: 1, amount }))
  // Brings the jade to exactly 2000, whatever the player started with, so that the prices below
  // can be read from the balance.
  player.give([[JADE, 2000 - player.count(JADE)]])
  // The second step is refused before the first, as are two pieces at once and a repeated first
  // step. The one success costs 2000 - 1900 = 100.
  expect([buy(208802), buy(208801, 2), buy(208801), buy(208801)]).toEqual([false, false, true, false])
  expect([player.count(JADE), player.get(ModuleId.ExploreModel, LONG)]).toEqual([1900, 1])
  expect([buy(208802), buy(208803), buy(208804)]).toEqual([true, true, false])
  expect(isDone(visitor.ask(Ask.gmCharge, { id: 208804 }))).toBe(true)
  expect([player.count(JADE), player.get(ModuleId.ExploreModel, LONG)]).toEqual([1300, 4])
  // 40 hours is far more than the store holds, so the result shows its size after four steps and
  // not the time that has passed.
  visitor.wait(40 * HOUR)
  expect(storedSeconds(player)).toBe(16 * HOUR)
})

test('a step for money can be bought with coupons or vouchers', () => {
  const visitor = visit()
  const { player } = visitor
  const pay = (id: typeof Ask.payWithVouchers | typeof Ask.payWithCoupons) =>
    isDone(visitor.ask(id, { id: 208804, count: 1 }))
  // Three steps count as bought, which makes 208804 the next one on sale.
  player.set(ModuleId.ExploreModel, { [LONG]: 3 })
  expect([pay(Ask.payWithVouchers), pay(Ask.payWithCoupons)]).toEqual([false, false])
  player.give([
    [ZhekouQuan, 10],
    [DadoZarAr, 1000],
  ])
  expect([pay(Ask.payWithCoupons), player.get(ModuleId.ExploreModel, LONG), player.count(ZhekouQuan)]).toEqual([
    true,
    4,
    4,
  ])
  // Going back to three steps puts the same step on sale again, now for vouchers: 1000 - 400 = 600
  // are spent, where coupons took 10 - 4 = 6.
  player.set(ModuleId.ExploreModel, { [LONG]: 3 })
  renew(player, { counts: [[5, 308804]] })
  expect([pay(Ask.payWithVouchers), player.get(ModuleId.ExploreModel, LONG), player.count(DadoZarAr)]).toEqual([
    true,
    4,
    400,
  ])
})

test('a player who comes through a link enlarges the store of its owner, once', () => {
  const sharer = visit({ uid: 'sharer' })
  const friend = visit({ uid: 'friend', world: sharer.world })
  const come = () => friend.ask(Ask.inviteToIdleClock, { share_role_id: String(sharer.state.role_id) })
  // The second visit changes nothing, since the friend's role id is already in the list; three of
  // the four places stay empty.
  come()
  come()
  const slots = sharer.reconnect().find(({ id }) => id === Tell.idleClock)?.body.slots
  expect(slots.map((slot: { role_info?: { name: string } }) => slot.role_info?.name)).toEqual([
    'friend',
    undefined,
    undefined,
    undefined,
  ])
  // The sharer's own link is ignored, so the list keeps the one friend.
  sharer.ask(Ask.inviteToIdleClock, { share_role_id: String(sharer.state.role_id) })
  expect(sharer.state.clockFriends).toEqual([friend.state.role_id])
  // A start time of 0 lies so far back that the store is full, which shows its size with one
  // friend.
  sharer.player.set(ModuleId.ExploreModel, { 7: 0 })
  expect(storedSeconds(sharer.player)).toBe(8.5 * HOUR)
})

test('cards raise the income until they end', () => {
  const visitor = visit({ gm: true })
  const energy = (): number => {
    const store = visitor.ask(Ask.idleStore, {}).find(({ id }) => id === Tell.idleStore)?.body.reward
    return Number(store.find(({ key }: { key: number }) => key === LING_QI).value)
  }
  // Sets the start of the store so that exactly these seconds have passed, and returns the energy
  // in it.
  const earnedIn = (seconds: number): number => {
    visitor.player.set(ModuleId.ExploreModel, { 7: visitor.world.now() - seconds })
    // money has raised the VIP level, which also raises the income
    visitor.player.set(ModuleId.RoleModel, { 101: 0 })
    return energy()
  }
  const plain = earnedIn(HOUR)
  for (const id of [210102, 210104]) {
    expect(isDone(visitor.ask(Ask.gmCharge, { id }))).toBe(true)
  }
  // The two cards together add 45 percent to the plain income.
  expect(earnedIn(HOUR)).toBe(Math.floor(plain * 1.45))
  // Called for its effect on the start time: after 24 hours the store is full, and the next line
  // reads its size with the cards.
  earnedIn(24 * HOUR)
  expect(storedSeconds(visitor.player)).toBe(10 * HOUR)
  visitor.player.set(ModuleId.RoleModel, { 101: 1 })
  // the higher card replaces the one before, and can be bought only with that one
  const buy = (id: number) => isDone(visitor.ask(Ask.gmCharge, { id }))
  expect([buy(210110), buy(210110), buy(210104)]).toEqual([true, false, false])
  // Six days fill the store while the first card still runs; the 24 hours after that bring its
  // end.
  visitor.wait(6 * 24 * HOUR)
  const full = energy()
  const ended = visitor.wait(24 * HOUR).find(({ id }) => id === Tell.privilegeCard)
  expect(ended?.body).toMatchObject({ id: 210102, state: 3 })
  // the income from the time of the card stays
  expect(energy()).toBe(full)
  // Claiming also clears the income kept from the earlier rate, which would otherwise be added to
  // the hour measured below.
  visitor.ask(Ask.claimIdleIncome, { msg: 0 })
  // Fractions left by the claim would add to the next hour and could change the rounded result.
  visitor.state.idleRest = {}
  expect(earnedIn(HOUR)).toBe(Math.floor(plain * 1.4))
})

test('the hours of an absence count once, also if several cards have ended in this time', () => {
  const stored = (...ends: readonly number[]): number => {
    const visitor = visit()
    const now = visitor.world.now()
    visitor.player.set(ModuleId.ExploreModel, { 7: now })
    const cards = cfg.get('Privilege').get('Mine').keys.concat(cfg.get('Privilege').get('TreeWeek').keys)
    // The given hours become the end times of different cards, counted from now.
    visitor.state.cards = Object.fromEntries(ends.map((hours, at) => [cards[at], now + hours * HOUR]))
    // The visitor is away for 7 hours, so both cards end during the absence and are dealt with
    // afterwards.
    visitor.close()
    visitor.wait(7 * HOUR)
    visitor.reconnect()
    const store = visitor.ask(Ask.idleStore, {}).find(({ id }) => id === Tell.idleStore)?.body.reward
    return Number(store.find(({ key }: { key: number }) => key === LING_QI).value)
  }
  // If the end at 5 hours is kept first, the one at 1 hour must add 0 seconds, not 1 - 5 = -4
  // hours, and must not lower the kept time. The result then equals that of a player without
  // cards.
  expect(stored(5, 1)).toBe(stored())
})
