/*
 * Plays through taking, robbing, defending and harvesting treasures by sending requests as a
 * visitor and reading the messages that come back. Before each test a fresh visitor is raised to
 * stage 30 and asks for the list, since the helpers pick treasures straight out of the stored
 * grove. Where a situation would depend on chance, a test writes the holder or the daily count
 * into the state itself, then lets the real request run against it.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import type { Received } from '../../../proto/frames'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { TreasureTip } from '../../tables/social/treasures'
import { tipOf, type Visitor, visit } from '../../testing'
import { strike } from './fights'
import { type HeldTreasure, kinds, treasuresOf } from './grove'

const [GOURD = 0, MIRROR = 0, PAGODA = 0] = kinds().map(({ id }) => id)
const [FIRST, SECOND] = TreasureVal.teams
const { haste, Fight, Harvest } = TreasureVal
const FRIENDS = ModuleId.FriendModel
const STAMINA = 2

let visitor: Visitor

beforeEach(() => {
  visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.spiritTreasures, { type: 1 })
})

/**
 * Takes the last message with this id, so that when a request sends the same kind twice the final
 * state counts.
 */
const bodyOf = (answers: readonly Received[], id: number) => answers.filter((one) => one.id === id).at(-1)?.body
const grove = () => treasuresOf(visitor.world, visitor.state.nid).list
const isOwn = ({ holder }: HeldTreasure) => holder === visitor.state.role_id
const own = () => grove().filter(isOwn)
/**
 * The cast hides a missing treasure: if no free one of the kind exists, the test fails later, when
 * uid is read from undefined.
 */
const free = (id: number) => grove().find((one) => one.id === id && !one.holder) as HeldTreasure
const taken = (id: number) => grove().find((one) => one.id === id && one.holder && !isOwn(one)) as HeldTreasure

/**
 * Saves the partners of formation 1 as the copy for the given team. Without such a copy, prepare
 * refuses both occupying and robbing.
 */
function lineUp(formation_id: number): void {
  const { formation_data } = visitor.state.formations[1] as (typeof visitor.state.formations)[number]
  visitor.ask(Ask.saveFormationCopy, { formation_id, formation_data })
}
function occupy({ uid }: HeldTreasure, formation_id: number = FIRST): Received[] {
  lineUp(formation_id)
  return visitor.ask(Ask.occupySpiritTreasure, { uiq_id: uid, formation_id })
}
function rob({ uid }: HeldTreasure, fight_type: number = Fight.robbery): Received[] {
  lineUp(FIRST)
  return visitor.ask(Ask.robSpiritTreasure, { uiq_id: uid, formation_id: FIRST, fight_type })
}
/** roles of the cast: the first ones are stronger than players, the last ones weaker */
const giveTo = (one: HeldTreasure, number: number): void => {
  const roles = castOf(visitor.world, visitor.state.nid)
  // Written directly instead of through hold, so no line-up is needed. The start is the present
  // moment, which keeps the treasure from counting as grown, since grown ones can't be robbed.
  Object.assign(one, { holder: roles[number]?.state.role_id, since: visitor.world.now(), team: FIRST })
}

test('a new player finds free treasures of every kind, and others with holders', () => {
  const { list } = bodyOf(visitor.ask(Ask.spiritTreasures, { type: 1 }), Tell.spiritTreasures)
  for (const { id } of kinds()) {
    const ofKind = list.filter(({ data }: { data: { id: number } }) => data.id === id)
    const holders = ofKind.map(({ role_name }: { role_name: string }) => role_name)
    expect([holders.includes(''), holders.some((name: string) => name !== '')]).toEqual([true, true])
  }
})

test('a treasure grows for its holder, is harvested once, and is replaced by a free one', () => {
  const gourd = free(GOURD)
  const stamina = () => visitor.player.get(FRIENDS, STAMINA)
  const told = occupy(gourd)
  expect(bodyOf(told, Tell.ownSpiritTreasures).data[0]).toMatchObject({ uiq_id: gourd.uid, formation_id: FIRST })
  // Taking a treasure costs one stamina, counted from the full amount of a new player.
  expect(stamina()).toBe(cfg.get('Friend').get('Friend').ability_limit - 1)
  const harvest = () => visitor.ask(Ask.harvestSpiritTreasure, { uiq_id: gourd.uid, type: Harvest.grown })
  expect(tipOf(harvest())).toBe(TreasureTip.growing)
  visitor.wait(3600)
  const award = harvest()
  expect(bodyOf(award, Tell.award).data).toHaveLength(3)
  expect(bodyOf(award, Tell.ownSpiritTreasures)).toMatchObject({
    award_times: [{ key: GOURD, value: 1 }, {}, {}, {}],
    data: [{ uiq_id: '' }, {}, {}, {}],
  })
  expect(tipOf(harvest())).toBe(TreasureTip.gone)
  // Harvesting also drops the copied line-up, so the team is free to guard another treasure.
  expect([own(), visitor.state.copies[FIRST]]).toEqual([[], undefined])
})

test('an early harvest costs something for every minute that is left', () => {
  occupy(free(GOURD))
  // Leaves 61 seconds. A begun minute counts in full, so 61 / 60 is rounded up to 2 and the
  // harvest costs 2 haste.
  visitor.wait(3600 - 61)
  const before = visitor.player.count(haste)
  visitor.ask(Ask.harvestSpiritTreasure, { uiq_id: own()[0]?.uid, type: Harvest.early })
  expect([visitor.player.count(haste) - before, own()]).toEqual([-2, []])
})

test('a player can hold one treasure of each quality, each with another line-up, and a limited number a day', () => {
  occupy(free(GOURD))
  // The second team has its own line-up here, so the refusal comes from the gourd, which has the
  // same quality as the mirror.
  expect(tipOf(occupy(free(MIRROR), SECOND))).toBe(TreasureTip.hasLike)
  // Sent without a new line-up and with the team that already guards the gourd, so prepare stops
  // at the busy team before it looks at the treasure's quality.
  expect(tipOf(visitor.ask(Ask.occupySpiritTreasure, { uiq_id: free(PAGODA).uid, formation_id: FIRST }))).toBe(900002)
  occupy(free(PAGODA), SECOND)
  expect(own()).toHaveLength(2)
  visitor.ask(Ask.leaveSpiritTreasure, { uiq_id: own()[0]?.uid })
  // With the first treasure given up, neither its team nor its quality stands in the way, and the
  // full daily count is the reason left for refusing the mirror.
  visitor.state.treasures.used[MIRROR] = 3
  expect(tipOf(occupy(free(MIRROR)))).toBe(TreasureTip.usedUp)
  // A treasure with a holder is turned down before the line-up is examined, so this request needs
  // no preparation.
  expect(tipOf(visitor.ask(Ask.occupySpiritTreasure, { uiq_id: taken(GOURD).uid, formation_id: FIRST }))).toBe(
    TreasureTip.taken,
  )
})

test('only a stronger role can take a treasure, which then begins to grow again; both sides get a record', () => {
  const gourd = taken(GOURD)
  giveTo(gourd, 9)
  visitor.ask(Ask.gmCommand, { command: 'stage 120' })
  const told = rob(gourd)
  // The outcome of the fight isn't fixed here; the test reads who won and then expects the holder
  // and the record to agree with it.
  const won = bodyOf(told, Tell.battleResult)?.result === 1
  expect(bodyOf(told, Tell.spiritTreasureFight)?.begin_seed).toBeGreaterThan(0)
  expect(isOwn(gourd)).toBe(won)
  const [record] = bodyOf(visitor.ask(Ask.spiritTreasureRecords, { msg: 1 }), Tell.spiritTreasureRecords).list
  expect(record).toMatchObject({ id: GOURD, result: won ? 1 : 2, fight_type: 0, revenge_status: 0 })
})

test('a treasure that has changed hands since its guards were shown is not fought for', () => {
  const mirror = taken(MIRROR)
  const look = () => visitor.ask(Ask.spiritTreasureTeam, { uiq_id: mirror.uid })
  const stamina = visitor.player.get(FRIENDS, STAMINA)
  look()
  // Picks a cast role other than the present holder, so the guards that were shown belong to
  // somebody who no longer has the mirror.
  giveTo(
    mirror,
    castOf(visitor.world, visitor.state.nid).findIndex(({ state }) => state.role_id !== mirror.holder),
  )
  // The check of the shown guards runs before prepare takes stamina, so the refused attempt costs
  // nothing.
  expect([tipOf(rob(mirror)), visitor.player.get(FRIENDS, STAMINA)]).toEqual([TreasureTip.gone, stamina])
  look()
  expect(tipOf(rob(mirror))).toBeUndefined()
})

test('a player can take revenge as long as the thief holds the treasure', () => {
  const gourd = free(GOURD)
  occupy(gourd)
  const [thief] = castOf(visitor.world, visitor.state.nid)
  // The first of the cast is strong enough to win, which takes the gourd from the player and
  // leaves a record that can be avenged.
  visitor.player.attempt(() => strike(thief as never, gourd, visitor.player, FIRST))
  const records = () => bodyOf(visitor.ask(Ask.spiritTreasureRecords, { msg: 1 }), Tell.spiritTreasureRecords).list
  expect([isOwn(gourd), records()[0]]).toMatchObject([false, { result: 1, revenge_status: 1 }])
  // The mirror's holder never robbed this player, so no record leads to it and revenge is refused.
  expect(tipOf(rob(taken(MIRROR), Fight.revenge))).toBe(TreasureTip.gone)
  expect(bodyOf(rob(gourd, Fight.revenge), Tell.spiritTreasureFight)).toBeTruthy()
  // After this time a gourd still in the thief's hands is grown, and grown treasures can't be
  // fought for.
  visitor.wait(3600)
  expect(records().at(-1).revenge_status).toBe(0)
})
