/*
 * Plays the servants feature through a visitor, who sends requests, lets time pass and reads the
 * messages that come back. The tests start from `hunter`, whose cast is sorted by power: roles
 * from its end are ones the player can beat, and roles from its start win against a player without
 * partners. Bonds are mostly set up directly with `bind` and `free`, so that a test doesn't depend
 * on an earlier fight. The requests then go the same way as a client's, and are checked by their
 * messages or refusals and by the records left behind.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { DAY, HOUR } from '../../../src/app/spans'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { lineUpOf } from '../../lineUps'
import { ModuleId } from '../../modules'
import type { Player } from '../../Player'
import { FriendTip } from '../../tables/social/friends'
import { dice, tipOf, type Visitor, visit } from '../../testing'
import { uiidOf } from '../../views'
import { earned } from '../idleIncome'
import { bind, bondsOf, free, masterOf, takesPart } from './records'
import { staminaOf } from './stamina'

/**
 * What the client reports about a fight. The server doesn't adopt its `result`: the same data is
 * answered with 1 after a win and with 2 after a defeat in the tests below.
 */
const VERIFIED = { result: 1, begin_seed: 5, last_seed: 0 }

type Received = ReturnType<Visitor['take']>
/**
 * Keeps the order of arrival, so `[0]` is the first message of a kind, and `.at(-1)` has the
 * latest state if several were sent.
 */
const pushes = (received: Received, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)
const nameOfMaster = (role: Player) => masterOf(role)?.state.name
/**
 * Is undefined if the request was refused before a fight took place.
 */
const result = (received: Received) => pushes(received, Tell.battleResult)[0]?.result

/**
 * A player on a late stage, and the roles of the server that can catch servants, the strongest first. Without partners the
 * player beats nobody.
 */
function hunter(hasPartners = true) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  if (hasPartners) {
    visitor.ask(Ask.gmCommand, { command: 'partner_show' })
  }
  visitor.wait(HOUR)
  // the slowest roles of the server haven't reached the stage for it
  const cast = castOf(visitor.world, visitor.state.nid).filter(takesPart)
  // The power is turned into a number because the sort below subtracts it.
  const power = (role: Player) => Number(lineUpOf(role).power)
  return { visitor, player: visitor.player, cast: cast.sort((a, b) => power(b) - power(a)) }
}

test('candidates are weaker and stronger roles; a beaten one becomes a servant, whose tribute is taken once', () => {
  const { visitor, player } = hunter()
  const [{ role_info }] = pushes(visitor.ask(Ask.servantCandidates, { is_refresh: 0 }), Tell.servantCandidates)
  expect(role_info.length).toBeGreaterThan(5)
  // Candidates carry their power as text, and comparing it as text would put "1000" before "999";
  // the plus signs make numbers of it.
  const weakest = role_info.reduce((a: { power: string }, b: { power: string }) => (+a.power < +b.power ? a : b))
  const before = staminaOf(player)
  const fought = visitor.ask(Ask.endServantFight, { target_uid: weakest.role_id, verify_data: VERIFIED })
  // A fight that takes place costs one point of stamina.
  expect([result(fought), staminaOf(player)]).toEqual([1, before - 1])
  expect(pushes(fought, Tell.servants).at(-1).role_info).toMatchObject([
    { role_id: weakest.role_id, get_slave_award: '0' },
  ])
  expect(pushes(fought, Tell.servantLogs).at(-1).list.at(-1)).toMatchObject({ type: 1, identity: 1, result: 1 })
  // A role that already serves the player can't be caught again.
  expect(tipOf(visitor.ask(Ask.endServantFight, { target_uid: weakest.role_id, verify_data: VERIFIED }))).toBe(
    FriendTip.isServant,
  )
  // The servant has just been caught, so the sum of the waiting tribute is 0, which is refused.
  expect(tipOf(visitor.ask(Ask.collectTribute, { one_keys: 1 }))).toBe(FriendTip.noTribute)
  const ready = visitor.wait(HOUR)
  expect(pushes(ready, Tell.tributeCollected).length).toBeGreaterThan(0)
  const waiting = Number(pushes(ready, Tell.servants).at(-1).role_info[0].get_slave_award)
  expect(waiting).toBeGreaterThan(100)
  // The award has to match the amount announced with the servants, which is sent as text.
  expect(pushes(visitor.ask(Ask.collectTribute, { one_keys: 1 }), Tell.award)[0].data).toEqual([
    { key: 20001003, value: `${waiting}` },
  ])
  // Collecting has set the waiting amount to 0, so a second request at the same moment finds
  // nothing.
  expect(tipOf(visitor.ask(Ask.collectTribute, { one_keys: 1 }))).toBe(FriendTip.noTribute)
})

test('tribute from an absence is sent by mail when the servant leaves', () => {
  const { visitor, player, cast } = hunter()
  // The two weakest roles: one will leave during an absence, the other stays as a control.
  const [servant, other] = cast.slice(-2) as [Player, Player]
  bind(player, servant)
  bind(player, other)
  // The player is away while the tribute grows, so it is counted at the next login.
  visitor.close()
  visitor.wait(10 * HOUR)
  const servantsTold = () => pushes(visitor.reconnect(), Tell.servants).at(-1).role_info
  const leaves = servantsTold().find(({ role_id }: { role_id: number }) => role_id === servant.state.role_id)
  // The servant has to leave while the player is offline again; the login in between only served
  // to read the amount that is due.
  visitor.close()
  free(servant)
  const back = visitor.reconnect()
  const [stays] = pushes(back, Tell.servants).at(-1).role_info
  // The mail has the amount as a number, while the message about servants has it as text.
  const tribute = { key: 20001003, value: Number(leaves.get_slave_award) }
  expect([stays.role_id, tribute.value > 1000]).toEqual([other.state.role_id, true])
  expect(pushes(back, Tell.mail).map(({ attachments }) => attachments)).toContainEqual([tribute])
  // there is no award window either, unless the player has released the servant
  visitor.wait(HOUR)
  bind(player, servant)
  free(other)
  // No time passes here; the call just fetches what `bind` and `free` have caused. The one mail is
  // the tribute of `other`.
  const told = visitor.wait(0)
  expect([pushes(told, Tell.mail).length, pushes(told, Tell.award)]).toEqual([1, []])
  visitor.wait(HOUR)
  // Here the player releases the servant by request, so the tribute of the last hour comes as an
  // award at once.
  expect(pushes(visitor.ask(Ask.freeServant, { target_uid: servant.state.role_id }), Tell.award)).toHaveLength(1)
})

test('tribute waits for a day at most, as the help says', () => {
  const { visitor, player, cast } = hunter()
  bind(player, cast.at(-1) as Player)
  // The waits add up, and nothing is collected between them: the second call looks at the servant
  // three days after the binding. `?? 0` makes the first check fail if the servant is gone.
  const waitingAfter = (days: number) => {
    visitor.wait(days * DAY)
    return bondsOf(player).own[0]?.waiting ?? 0
  }
  const aDay = waitingAfter(1)
  // the servant's income grows a little meanwhile
  expect([aDay > 1000, waitingAfter(2) < 1.5 * aDay]).toEqual([true, true])
  const help = cfg
    .get('Systemopen')
    .get('SystemExplain')
    .get(String(uiidOf('FriendRevengeListWin')))
  // The text says that at most one day accumulates.
  expect(help?.dec).toContain('至多积存一日')
})

test('stamina grows with time, and is sold up to its limit', () => {
  const { visitor, player, cast } = hunter()
  const weak = cast.at(-1) as Player
  visitor.ask(Ask.servantsTeam, { target_uid: weak.state.role_id })
  // The stamina is at its limit, so even one more point is refused.
  expect(tipOf(visitor.ask(Ask.buyServantFights, { num: 1 }))).toBe(FriendTip.rested)
  visitor.ask(Ask.endServantFight, { target_uid: weak.state.role_id, verify_data: VERIFIED })
  // The fight began at full stamina, so the next point counts from that moment. Ten seconds before
  // the hour there are still 9 points, and ten seconds after it 10.
  visitor.wait(HOUR - 10)
  expect(staminaOf(player)).toBe(9)
  visitor.wait(20)
  expect(staminaOf(player)).toBe(10)
  // Empties the stamina and lets its growth start now, so that no point comes from earlier time.
  player.set(ModuleId.FriendModel, { 2: 0, 3: visitor.world.now() })
  const target = { target_uid: weak.state.role_id, verify_data: VERIFIED }
  expect(tipOf(visitor.ask(Ask.rescueFriend, target))).toBeDefined()
  // Buying is paid with this item.
  player.give([[20001002, 100]])
  expect(tipOf(visitor.ask(Ask.buyServantFights, { num: 3 }))).toBeUndefined()
  // Three points are there, and 3 + 8 = 11 would exceed the limit of 10. The whole purchase is
  // refused, not cut down to 7.
  expect([staminaOf(player), tipOf(visitor.ask(Ask.buyServantFights, { num: 8 }))]).toEqual([3, FriendTip.rested])
})

test('a servant has less income, and stays with the overlord after a defeat', () => {
  const { visitor, player, cast } = hunter(false)
  const [master, servant] = cast as [Player, Player]
  // The income before the player has an overlord. Within this test the name hides the imported
  // `free`.
  const free = earned(player, 100_000)[0]?.[1] ?? 0
  bind(master, player)
  // A servant keeps nine tenths. The precision of -1 accepts a difference below 5, which covers
  // rounding.
  expect(earned(player, 100_000)[0]?.[1]).toBeCloseTo(free * 0.9, -1)
  const target = { target_uid: master.state.role_id, verify_data: VERIFIED }
  // The own overlord can't be hunted; `Ask.revolt` is the way to fight him.
  expect(tipOf(visitor.ask(Ask.endServantFight, target))).toBe(FriendTip.ownOverlord)
  expect([result(visitor.ask(Ask.revolt, { msg: 1, verify_data: VERIFIED })), nameOfMaster(player)]).toEqual([
    2,
    master.state.name,
  ])
  // The target gets another overlord first, to show that a lost hunt leaves this bond as it was.
  bind(cast[2] as Player, servant)
  expect(result(visitor.ask(Ask.endServantFight, { target_uid: servant.state.role_id, verify_data: VERIFIED }))).toBe(2)
  expect(nameOfMaster(servant)).toBe(cast[2]?.state.name)
})

test('a servant who beats the overlord is free', () => {
  const { visitor, player, cast } = hunter()
  // The weakest role becomes the overlord, so that the player wins the revolt.
  bind(cast.at(-1) as Player, player)
  const won = visitor.ask(Ask.revolt, { msg: 1, verify_data: VERIFIED })
  expect([result(won), nameOfMaster(player), pushes(won, Tell.servants).at(-1).ba_info]).toEqual([
    1,
    undefined,
    undefined,
  ])
  expect(tipOf(visitor.ask(Ask.revolt, { msg: 1, verify_data: VERIFIED }))).toBe(FriendTip.noOverlord)
})

test('a servant is won from the overlord, who gets a record of the new one', () => {
  const { visitor, player, cast } = hunter()
  const [weak, servant] = [cast.at(-1), cast.at(-2)] as [Player, Player]
  const target = { target_uid: servant.state.role_id, verify_data: VERIFIED }
  // the client showed a free role, which has an overlord now
  const look = () => visitor.ask(Ask.player, { role_id: String(servant.state.role_id) })
  // The look happens while the role is free, and the bond is made after it, so what the client
  // knows is out of date.
  free(servant)
  look()
  bind(weak, servant)
  expect(tipOf(visitor.ask(Ask.endServantFight, target))).toBe(FriendTip.changed)
  look()
  // After a new look the same request leads to a fight.
  expect([result(visitor.ask(Ask.endServantFight, target)), nameOfMaster(servant)]).toEqual([1, player.state.name])
  expect(bondsOf(weak).lost).toMatchObject([{ id: servant.state.role_id, by: player.state.role_id }])
  // Taking the servant back gives the player a record of the loss, which names the present holder.
  bind(weak, servant)
  expect(pushes(visitor.ask(Ask.lostServants, { msg: 1 }), Tell.lostServants)[0].list).toMatchObject([
    { id: servant.state.role_id, name: servant.state.name, info: { role_id: weak.state.role_id } },
  ])
  // The overlord has changed again, so another look comes before the fight. Winning the servant
  // back removes the record.
  look()
  visitor.ask(Ask.endServantFight, target)
  expect(pushes(visitor.ask(Ask.lostServants, { msg: 1 }), Tell.lostServants)[0].list).toEqual([])
})

test('training has an award and a waiting time, and is counted by day', () => {
  const { visitor, player, cast } = hunter()
  for (const servant of cast.slice(-2)) {
    bind(player, servant)
  }
  const [one, other] = bondsOf(player).own.map(({ id }) => ({ target_uid: id, type: 2 }))
  const trained = visitor.ask(Ask.trainServant, one as object)
  expect([pushes(trained, Tell.award).length, pushes(trained, Tell.servantTrainings)[0].list[0].key]).toEqual([1, 2])
  expect(tipOf(visitor.ask(Ask.trainServant, one as object))).toBeDefined()
  // Sets the day's count of trainings to its limit. The other servant hasn't been trained yet, so
  // the refusal comes from the count and not from the servant's waiting time.
  player.set(ModuleId.FriendModel, { 1: 5 })
  expect(tipOf(visitor.ask(Ask.trainServant, other as object))).toBeDefined()
  // A new day resets the count.
  visitor.wait(24 * HOUR)
  expect(tipOf(visitor.ask(Ask.trainServant, other as object))).toBeUndefined()
})

test('guild members free each other, and can call for help once an hour', () => {
  const { visitor, player, cast } = hunter()
  const [weak, mate] = [cast.at(-1), cast[3]] as [Player, Player]
  // The guild is checked before the overlord, and the player has neither.
  expect(tipOf(visitor.ask(Ask.callGuildForHelp, { msg: 1 }))).toBe(FriendTip.noGuild)
  bind(weak, mate)
  const target = { target_uid: mate.state.role_id, verify_data: VERIFIED }
  expect(tipOf(visitor.ask(Ask.rescueFriend, target))).toBe(FriendTip.noMate)
  // The same number puts both into one guild, which a rescue requires.
  player.state.guild = 77
  mate.state.guild = 77
  const saved = visitor.ask(Ask.rescueFriend, target)
  expect([result(saved), nameOfMaster(mate), pushes(saved, Tell.servantRescue)[0].awards.length]).toEqual([
    1,
    undefined,
    2,
  ])
  expect(tipOf(visitor.ask(Ask.rescueFriend, target))).toBe(FriendTip.free)
  bind(weak, player)
  const call = visitor.ask(Ask.callGuildForHelp, { msg: 1 })
  expect(pushes(call, Tell.chat)[0]).toMatchObject({
    class_type: 9,
    chat_info: { params: [player.state.name, weak.state.name] },
  })
  // The first call has noted its time, and no time has passed since.
  expect(tipOf(visitor.ask(Ask.callGuildForHelp, { msg: 1 }))).toBe(FriendTip.tooSoon)
})

test("the cast attacks the player and the player's servants over time", () => {
  const { visitor, player, cast } = hunter()
  const random = visitor.world as { random: () => number }
  // Replaces the world's source of random numbers before the days pass, since the attacks happen
  // during `wait`.
  random.random = dice()
  for (const servant of cast.slice(-3)) {
    bind(player, servant)
  }
  // after a longer pause only the last day would have attacks
  visitor.wait(24 * HOUR)
  visitor.wait(24 * HOUR)
  const kinds = new Set(bondsOf(player).log.map(({ type }) => type))
  expect(bondsOf(player).log.length).toBeGreaterThan(1)
  expect(kinds.has(2)).toBe(true)
})
