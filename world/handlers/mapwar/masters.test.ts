/*
 * These tests play the relation between a master and a guard through the requests of one visiting
 * player. A test usually writes the relation into the war with bind, which takes the master first
 * and the guard second, then asks as a client would and checks both the told messages and the
 * state of the war. The visitor is replaced before each test, so war, me and weakling are
 * functions that look up the present visitor at each call. Time passes only through wait, on which
 * the tribute in the last test depends.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../../src/social/chat/channels'
import { castOf } from '../../cast/cast'
import { ModuleId } from '../../modules'
import { collector, type Visitor, visit } from '../../testing'
import { linesFor } from '../chatLines'
import { free, occupy } from './deeds'
import { tributeOf } from './harvest'
import { bind } from './telling'
import { allPositions, standingOf, warOf } from './war'

let visitor: Visitor
const war = () => warOf(visitor.player)
const me = () => visitor.state.role_id
const verify_data = { result: 1, begin_seed: 5, last_seed: 0 }
/** the weakest role of the player's server */
const weakling = () =>
  [...castOf(visitor.world, visitor.state.nid)].sort((a, b) => Number(a.state.power) - Number(b.state.power))[0]?.state
    .role_id as number

beforeEach(() => {
  visitor = collector().visitor
  visitor.ask(Ask.divinityMap, { type: 1 })
})

test('a player with a master calls for help in the chat, and can fight the master', () => {
  bind(war(), weakling(), me(), visitor.world.now())
  visitor.ask(Ask.begMaster, {})
  const line = linesFor(visitor.player, ChatSerTypeEnum.cross).at(-1)
  expect(line?.class_type).toBe(ClassTypeEnum.help2)
  // The first two params are skipped; the rest must be the master's id and then the caller's, both
  // as strings.
  expect(line?.chat_info.params.slice(2)).toEqual([String(weakling()), String(me())])
  expect(visitor.ask(Ask.begMaster, {}).find(({ id }) => id === Tell.tip)?.body.tip_id).toBe(901715)
  const before = visitor.state.deeds?.divinityFights ?? 0
  visitor.ask(Ask.resistMaster, { verify_data })
  // A master of 0 means that the role is free, so this expects the player to win the fight.
  expect(standingOf(war(), me()).master).toBe(0)
  expect(visitor.state.deeds?.divinityFights).toBe(before + 1)
})

test('a call is sent to players for whom the page is open, and to a new one later', () => {
  const { world } = visitor
  const newcomer = visit({ world, uid: 'newcomer' })
  // Counts only calls for help, so that other messages told at the same moment don't disturb the
  // numbers.
  const callsIn = (told: ReturnType<Visitor['take']>) =>
    told.filter(({ id, body }) => id === Tell.chat && body.class_type === ClassTypeEnum.help2).length
  bind(war(), weakling(), me(), world.now())
  newcomer.take()
  const heard = callsIn(visitor.ask(Ask.begMaster, {}))
  // The array is filled from left to right, so the newcomer first waits and then reconnects.
  // Neither brings the call while the page is closed for this player.
  expect([heard, callsIn(newcomer.wait(1)), callsIn(newcomer.reconnect())]).toEqual([1, 0, 0])
  // This progress opens the page. The call was made earlier, so the next reconnect shows that it
  // has been kept for later readers.
  newcomer.player.attempt(() => newcomer.player.set(ModuleId.ExploreModel, { 1: 200 }))
  expect(callsIn(newcomer.reconnect())).toBe(1)
})

test("a player who answers a call fights the master's team, and frees the caller", () => {
  const master = weakling()
  // The caller must have no master yet, so that bind doesn't replace an older relation.
  const caller = castOf(visitor.world, visitor.state.nid).find(
    ({ state }) => state.role_id !== master && !war().roles[state.role_id]?.master,
  )?.state.role_id as number
  bind(war(), master, caller, visitor.world.now())
  const before = visitor.ask(Ask.player, { role_id: String(master) }).find(({ id }) => id === Tell.player)
    ?.body.formation
  const answer = visitor.ask(Ask.rescueServantOfPlace, { master_id: String(master), role_id: String(caller) })
  expect(answer.find(({ id }) => id === Tell.placeRescue)?.body).toMatchObject({ is_can_help: true })
  expect(standingOf(war(), caller).master).toBe(0)
  const after = visitor.ask(Ask.player, { role_id: String(master) }).find(({ id }) => id === Tell.player)
    ?.body.formation
  // The fight uses the master's team, but must not change the formation that others see.
  expect(after).toEqual(before)
  const again = visitor.ask(Ask.rescueServantOfPlace, { master_id: String(master), role_id: String(caller) })
  expect(again.find(({ id }) => id === Tell.placeRescue)?.body.is_can_help).toBe(false)
})

test("a guard's tribute stays for the master, also after the guard has moved or is free", () => {
  const { world } = visitor
  // The defaults turn a failed search into role 0, which the check below reports as an error.
  const [, { role = 0 } = {}] = Object.entries(war().seats).find(([, seat]) => !war().roles[seat.role]?.master) ?? []
  const guard = world.players.get(role)
  const empty = allPositions().find((position) => !war().seats[position])
  if (!guard || !empty) {
    throw new Error('nobody can move')
  }
  bind(war(), me(), role, world.now())
  visitor.wait(1800)
  const tribute = tributeOf(world, war(), me())
  // Without this, the comparisons below would also pass with two empty lists.
  expect(tribute.length).toBeGreaterThan(0)
  occupy(world, war(), guard, empty)
  // The new place starts to count at the move, so an equal tribute means that the share from the
  // old place was kept.
  expect(tributeOf(world, war(), me())).toEqual(tribute)
  free(world, guard)
  expect(tributeOf(world, war(), me())).toEqual(tribute)
  // the master has no place
  const before = tribute.map(([code]) => visitor.player.count(code))
  const answer = visitor.ask(Ask.claimPlaceAwards, {})
  expect(answer.some(({ id }) => id === Tell.award)).toBe(true)
  expect(tribute.map(([code], at) => [code, visitor.player.count(code) - (before[at] ?? 0)])).toEqual(tribute)
})
