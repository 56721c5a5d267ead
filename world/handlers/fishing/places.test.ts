/*
 * Checks three rules of the positions with real requests: protection after a change of holder, the
 * time of the next bite when a boat is sent out again, and handbook sets in the final score. The
 * tests move the world's clock with wait, so the hauls and the end of the contest happen as they
 * do in play.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { FishingAction, FishingVar, placeOf, SEATS } from '../../../src/life/fishing/FishingVar'
import { castOf } from '../../cast/cast'
import { roundOf } from '../../eventRounds'
import { FISHING } from '../../tables/fishing'
import { type Visitor, visit } from '../../testing'
import { PLAN, waters } from './contest'
import { holderOf } from './places'
import { fetters, finalScoreOf, scoreOf } from './records'

const PLACE = placeOf(3, 1)
/** seconds for which a position stays with its new holder */
const SAFE = 900
const verify_data = { result: 1, begin_seed: 7, last_seed: 0, fight_time: 1 }

/**
 * Makes a player who is far enough for the contest and has a strong partner. With `other`, both
 * share one world and can compete for the same place.
 */
function angler(uid: string, other?: Visitor): Visitor {
  const visitor = visit({ uid, gm: true, event: FISHING, ...(other && { world: other.world }) })
  const grown = ['level 300', 'star 20'].map((how) => `partner_develop 12000100 ${how}`)
  for (const command of ['stage 60', 'partner_show', ...grown]) {
    visitor.ask(Ask.gmCommand, { command })
  }
  return visitor
}
const take = (visitor: Visitor, action: number) =>
  visitor
    .ask(Ask.eventAction, { id: FISHING, action, key: PLACE, ...(action === FishingAction.fight && { verify_data }) })
    .find(({ id }) => id === Tell.fishingFight)?.body

test('the first of two attackers gets the position; the other one is told how long it is protected', () => {
  const first = angler('甲')
  const second = angler('乙', first)
  // the last minutes of the contest
  const { end } = roundOf(first.world, first.state.nid, PLAN)
  // The fight then happens exactly SAFE seconds before the end, so the protection lasts until the
  // contest is over and no role of the cast can take the place before.
  first.wait(end - first.world.now() - SAFE)
  // a weak role has the place
  const [weakest] = castOf(first.world, first.state.nid).sort((a, b) => Number(a.facts.power) - Number(b.facts.power))
  // A holding time of 0 means that the place isn't protected, so both players can challenge it.
  waters(first.world, first.state.nid).places[PLACE] = { role: weakest?.state.role_id ?? 0, since: 0 }
  // Both challenge before either fights. The second player's fight therefore meets a place that
  // has changed hands since.
  for (const one of [first, second]) {
    expect(take(one, FishingAction.challenge)?.formation).toBeTruthy()
  }
  expect(take(first, FishingAction.fight)).toEqual({ id: FISHING, key: PLACE })
  const told = second.ask(Ask.eventAction, { id: FISHING, action: FishingAction.fight, key: PLACE, verify_data })
  // No time has passed since the first player won, so the full 900 seconds are left: 15 minutes
  // and 0 seconds.
  expect(told.map(({ id, body }) => [id, 'params' in body && body.params])).toEqual([[Tell.tip, ['15分0秒']]])
  expect(Number(take(second, FishingAction.challenge)?.time)).toBe(first.world.now() + SAFE)
  expect(holderOf(second.player, PLACE)).toBe(first.player)
  expect(second.player.get(FISHING, FishingVar.Keys.Ground + 1)).toBe(0)
  // the first player is away; catches before the end still count
  first.close()
  expect(first.player.get(FISHING, FishingVar.Keys.Exp)).toBe(0)
  // This reaches the end of the contest. The absent player's catches are hauled in before the boat
  // is removed, so experience grows although the place is empty afterwards.
  second.wait(SAFE)
  expect(first.player.get(FISHING, FishingVar.Keys.Exp)).toBeGreaterThan(0)
  expect(holderOf(second.player, PLACE)).toBeUndefined()
})

test("the next bite of a boat that is called back and sent out again doesn't come earlier", () => {
  const visitor = angler('甲')
  const { player, world } = visitor
  const free = SEATS.map((seat) => placeOf(3, seat)).find((place) => !holderOf(player, place)) ?? 0
  const send = (action: number) => visitor.ask(Ask.eventAction, { id: FISHING, action, key: free })
  const bites = () => Object.values(player.state.fishing?.unseen.counts ?? {}).reduce((sum, count) => sum + count, 0)
  send(FishingAction.challenge)
  for (const end = world.now() + 1800; world.now() < end; visitor.wait(10)) {
    send(FishingAction.recall)
    send(FishingAction.challenge)
  }
  // The first bite comes after 10 seconds and the others 180 apart: 10, 190, and so on up to 1630.
  // The eleventh would come at 1810, after the 1800 seconds of the loop. If a new boat reset its
  // time, the count would differ.
  expect(bites()).toBe(10)
})

test('complete sets of the handbook count at the end, also if the player has activated none', () => {
  const visitor = angler('甲')
  const { player } = visitor
  const [set] = fetters()
  const cycle = player.state.fishing?.cycle ?? 0
  player.attempt(() => {
    const { fishing } = player.state
    if (fishing && set) {
      // Fills one set directly, without catching anything, so only the set can bring points.
      fishing.best = Object.fromEntries(set.group_id.map((fish) => [fish, 5000]))
    }
  })
  const activated = () => player.get(FISHING, FishingVar.Keys.Tujian + (set?.id ?? 0))
  expect([activated(), scoreOf(player)]).toEqual([0, 0])
  const final = finalScoreOf(player, cycle)
  expect(final).toBeGreaterThan(set?.integral ?? 0)
  visitor.ask(Ask.eventAction, { id: FISHING, action: FishingAction.fetter, key: set?.id ?? 0 })
  // Activating the set moves its points into the current score, which then equals the final one
  // computed before.
  expect([activated(), scoreOf(player)]).toEqual([1, final])
})
