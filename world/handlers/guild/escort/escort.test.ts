/*
 * Plays guild escorts through a visitor's requests and checks the replies together with the
 * world's state. Before each test a new player is brought into a guild, and the helpers read that
 * player and guild at the time of the call. Boxes are taken, fought for, dropped or brought in,
 * while waits and clock commands move the time on. Where no request leads to a situation, the
 * tests change the world directly inside an attempt.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { JADE } from '../../../../src/app/items/things'
import { DAY } from '../../../../src/app/spans'
import { GuildTransVal } from '../../../../src/guild/escort/rules'
import { fightAgain } from '../../../battles'
import { castOf } from '../../../cast/cast'
import { part } from '../../../part'
import { EscortTip, KEY } from '../../../tables/guild/escort'
import { dice, type Visitor, visit } from '../../../testing'
import type { World } from '../../../World'
import { parts } from '../..'
import { guildsOf } from '../castGuilds'
import { guildOf, join } from '../records'
import { setOff } from './carrying'
import { type Box, boxOf, burdenOf, ESCORT, empty, knownTerritory, wayNow } from './territories'

type Told = ReturnType<Visitor['take']>
// biome-ignore lint/suspicious/noExplicitAny: bodies of any message
type Body = any

const { Keys } = GuildTransVal
let player: Visitor
let home = 0

const bodies = (told: Told, id: number) => told.filter((one) => one.id === id).map(({ body }) => body as Body)
/**
 * Gives the first tip of any kind, or 0 if there was none. Guild news such as an arrival is also
 * sent as a tip, so a value above 0 needn't be a refusal.
 */
const refusal = (told: Told): number => bodies(told, Tell.tip)[0]?.tip_id ?? 0
/**
 * Box numbers begin at 1. The cast hides a missing box, so the 0 that a search without result
 * gives must not be passed on here.
 */
const box = (idx: number, guild = home) => boxOf(player.player.world, guild, idx) as Box
const value = (key: number) => player.player.get(ESCORT, key)
/**
 * The first call for a server founds the guilds of the cast, so there is another guild to find.
 */
const other = () => guildsOf(player.player.world, player.state.nid).find(({ id }) => id !== home) as { id: number }

/** a box of the player's guild without a carrier */
const free = (guild = home): number =>
  knownTerritory(player.player.world, guild)?.boxes.find(({ type, carrier }) => type > 0 && carrier === 0)?.idx ?? 0

function seasoned(options: Parameters<typeof visit>[0] = {}): void {
  player = visit({ gm: true, ...options })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: 'partner_show' })
  player.ask(Ask.gmCommand, { command: 'guild_show' })
  // The guild is read after the commands, since the later requests have to name the guild that the
  // player is in by then.
  home = player.state.guild ?? 0
  player.ask(Ask.escortTerritory, { guild_id: home, act: 1 })
}
beforeEach(() => seasoned())

test('a box is carried home, paid once, and adds to the treasure house', () => {
  const idx = free()
  // A copy is needed, because bringing a box in changes the stored numbers in place.
  const before = [...(knownTerritory(player.player.world, home)?.treasure ?? [])]
  // The type is kept now, since the box is emptied on arrival.
  const { type } = box(idx)
  const told = player.ask(Ask.takeEscortBox, { guild_id: home, idx })
  expect([bodies(told, Tell.escortTerritory).length, bodies(told, Tell.ownEscort).length]).toEqual([1, 1])
  // Taking a box up doesn't move its stored position. Only putting it down writes the place that
  // it has reached.
  expect(box(idx)).toMatchObject({ carrier: player.state.role_id, pos: 500 })
  // before the end of the way the request does nothing and isn't refused
  expect(refusal(player.ask(Ask.arriveWithBox, { msg: 1 }))).toBe(0)
  expect(burdenOf(player.player)).toBeDefined()
  // The messages of the wait and of the request are joined, so it doesn't matter which of them
  // brings the box in. If it is already in, the request does nothing.
  const arrived = [...player.wait(700), ...player.ask(Ask.arriveWithBox, { msg: 1 })]
  expect([burdenOf(player.player), value(Keys.trans_count), value(Keys.have_award)]).toEqual([undefined, 1, 1])
  const treasure = knownTerritory(player.player.world, home)?.treasure
  // The store of each type has an upper limit, so this holds only while the house has room for one
  // more box of the type.
  expect(treasure?.[type - 1]).toBeGreaterThan(before[type - 1] ?? 0)
  expect(
    bodies(arrived, Tell.treasury).at(-1)?.data,
    'a player who views the treasure house gets its new content',
  ).toEqual(treasure)
  const [award] = bodies(player.ask(Ask.claimEscortAward, { msg: 1 }), Tell.award)
  expect(award).toMatchObject({ type: 4, params: [String(type), expect.any(String), '1'] })
  expect(refusal(player.ask(Ask.claimEscortAward, { msg: 1 }))).toBeGreaterThan(0)
  // The elements are evaluated in order: the first claim is paid, and the second, for the same
  // task, is refused.
  expect([
    bodies(player.ask(Ask.claimEscortTask, { id: 1 }), Tell.award).length,
    refusal(player.ask(Ask.claimEscortTask, { id: 1 })),
  ]).toEqual([1, 900130])
})

test('a player who hurries pays for the rest of the time, and is at home at once', () => {
  player.ask(Ask.takeEscortBox, { guild_id: home, idx: free() })
  player.wait(60)
  const { guild, box: carried } = burdenOf(player.player) ?? {}
  // The price has to be worked out before the request, which ends the burden. Each started six
  // seconds cost one piece: 100 seconds left would cost 17.
  const price = Math.ceil(wayNow(player.player.world, guild as never, carried as never).left / 6)
  const before = player.player.count(JADE)
  player.ask(Ask.hurryEscort, { msg: 1 })
  expect(before - player.player.count(JADE)).toBe(price)
  expect([burdenOf(player.player), refusal(player.ask(Ask.hurryEscort, { msg: 1 }))]).toEqual([
    undefined,
    EscortTip.noBox,
  ])
})

test('forbidden requests are refused with their reason', () => {
  // The first number is fixed now, but the second is looked up when needed. By then the first box
  // has a carrier, so the search passes over it.
  const [first, second] = [free(), () => free()]
  player.ask(Ask.takeEscortBox, { guild_id: home, idx: first })
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: second() }))).toBe(EscortTip.carrying)
  player.ask(Ask.dropEscortBox, { msg: 1 })
  expect([value(Keys.giveup_count), box(first).carrier]).toEqual([1, 0])
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: first }))).toBe(EscortTip.coolDown)
  // The wait after giving up is checked before the carrier of the box, so it must be over for the
  // next refusal to name the guild mate.
  player.wait(61)
  // The player has put the own box down, so a box with a carrier is now in other hands. Without
  // one the number is 0, and the refusal would be another.
  const mate = knownTerritory(player.player.world, home)?.boxes.find(({ carrier }) => carrier > 0)?.idx ?? 0
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: mate }))).toBe(EscortTip.ofMate)
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: 99 }))).toBe(EscortTip.noBox)
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: 5, idx: 1 }))).toBe(EscortTip.noBox)
  // The count of carried boxes is set directly to the day's limit, which saves carrying four of
  // them.
  player.player.set(ESCORT, { [Keys.trans_count]: 4 })
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: free() }))).toBe(EscortTip.noTries)
  player.ask(Ask.gmCommand, { command: 'clock 23:31' })
  player.wait(1)
  // The tries are still used up, yet the reason is the closed hour, because that is checked first.
  expect(refusal(player.ask(Ask.takeEscortBox, { guild_id: home, idx: free() }))).toBe(EscortTip.closed)
  player.ask(Ask.gmCommand, { command: 'clock 00:31' })
  player.wait(1)
  // The new day has cleared both the carried boxes and the times given up.
  expect([value(Keys.trans_count), value(Keys.giveup_count)]).toEqual([0, 0])
})

test("an attack on a carried box has the result of the client's fight", () => {
  const { id } = other()
  const { world } = player.player
  // Picks the weakest member of the other guild whose hands are free, since someone who already
  // carries a box can't properly set off with another.
  const [weakest] = castOf(world, player.state.nid)
    .filter((role) => guildOf(role)?.id === id && !burdenOf(role))
    .sort((a, b) => Number(a.state.power) - Number(b.state.power))
  const idx = free(id)
  // Setting off directly skips the conditions of a player's request, so the test decides who
  // carries which box.
  world.attempts.run(() => setOff(weakest as never, guildOf(weakest as never) as never, box(idx, id)))
  player.ask(Ask.escortTerritory, { guild_id: id, act: 1 })
  const told = player.ask(Ask.takeEscortBox, { guild_id: id, idx })
  const order = told
    .map((one) => one.id)
    .filter((one) =>
      ([Tell.battleResult, Tell.escortFight, Tell.escortTerritory, Tell.ownEscort] as number[]).includes(one),
    )
  // The fight is settled before its team and seed are sent. The box and the player's burden
  // follow, because they depend on who won.
  expect(order).toEqual([Tell.battleResult, Tell.escortFight, Tell.escortTerritory, Tell.ownEscort])
  const [{ result }] = bodies(told, Tell.battleResult)
  const [{ team, begin_seed }] = bodies(told, Tell.escortFight)
  // Fighting again with the seed and the team that were sent must give the result that the server
  // reported.
  expect(fightAgain(player.player, { fightId: 11000000, seed: begin_seed, rival: team })?.result).toBe(result)
  // Either result is accepted. After a win the box belongs to the player and the player's guild,
  // otherwise carrier and side stay as they were.
  const carrier = result === 1 ? player.state.role_id : weakest?.state.role_id
  expect([box(idx, id).carrier, box(idx, id).side]).toEqual([carrier, result === 1 ? home : id])
  const { list } = bodies(player.ask(Ask.escortRecords, { last_begin_log_id: 0 }), Tell.escortRecords)[0]
  expect(list.length).toBeGreaterThan(0)
})

test('at the weekend the player finds guilds of the neighbouring server, also without asking for other ones', () => {
  const { near, far } = GuildTransVal.Rivals
  const groups = () =>
    new Set(bodies(player.ask(Ask.escortRivals, { act: 0 }), Tell.escortRival).map(({ flag }) => flag as number))
  // The three checks fall 3, 4 and 6 days after the start. Far guilds appear only at the second,
  // while near ones are there at all three.
  player.wait(3 * DAY)
  expect([groups().has(near), groups().has(far)]).toEqual([true, false])
  player.wait(DAY)
  expect([groups().has(near), groups().has(far)]).toEqual([true, true])
  player.wait(2 * DAY)
  expect([groups().has(near), groups().has(far)]).toEqual([true, false])
})

test('a player who leaves the guild brings nothing in', () => {
  player.ask(Ask.takeEscortBox, { guild_id: home, idx: free() })
  const world = player.player.world
  const next = other()
  // The player changes guilds with the box in hand. The box keeps the side of the old guild, which
  // no longer matches the player's.
  world.attempts.run(() => join(player.player, next as never))
  const jade = player.player.count(JADE)
  // The side is compared before the payment, so the refusal costs no jade.
  expect([refusal(player.ask(Ask.hurryEscort, { msg: 1 })), player.player.count(JADE)]).toEqual([EscortTip.noBox, jade])
  player.wait(700)
  player.ask(Ask.arriveWithBox, { msg: 1 })
  // On arrival the box is put down instead of stored: the hands are free, but the carried box
  // isn't counted.
  expect([burdenOf(player.player), value(Keys.trans_count)]).toEqual([undefined, 0])
})

test('keys open one box, or as many as there are', () => {
  const house = () => knownTerritory(player.player.world, home)?.treasure ?? []
  const stored = () => house().reduce((all, one) => all + one, 0)
  const before = stored()
  expect(refusal(player.ask(Ask.openTreasure, { idx: 0, quick: 0 }))).toBe(900001)
  player.ask(Ask.gmThings, { items: [{ key: KEY, value: 4 }] })
  const told = player.ask(Ask.openTreasure, { idx: 3, quick: 0 })
  const [{ view }] = bodies(told, Tell.treasury)
  // The view has 12 places counted from 0, and the one opened, 3, is the first that shows
  // something. One box has left the store.
  expect([view.length, view.findIndex((kind: number) => kind > 0), stored()]).toEqual([12, 3, before - 1])
  expect([bodies(told, Tell.award).length, bodies(told, Tell.treasuryLog)]).toEqual([
    1,
    [expect.objectContaining({ act: 1 })],
  ])
  player.ask(Ask.openTreasure, { idx: 0, quick: 1 })
  // The quick request uses the three keys that are left. With the single opening before, that
  // makes four boxes and no keys.
  expect([stored(), player.player.count(KEY)]).toEqual([before - 4, 0])
  const territory = knownTerritory(player.player.world, home)
  player.player.world.attempts.run(() => territory?.treasure.fill(0))
  // The player has no keys now either, but the reason given must be the empty house.
  expect(refusal(player.ask(Ask.openTreasure, { idx: 0, quick: 1 }))).toBe(EscortTip.noTreasure)
})

test('places are paid by mail, and each day begins without points', () => {
  const idx = free()
  player.ask(Ask.takeEscortBox, { guild_id: home, idx })
  player.wait(700)
  player.ask(Ask.arriveWithBox, { msg: 1 })
  // The same delivery must count in both rankings, the player's own and the guild's, which have
  // different requests and replies.
  for (const type of [6, 1003]) {
    const own = bodies(
      player.ask(type === 6 ? Ask.ranking : Ask.guildRanking, { type }),
      type === 6 ? Tell.ownRank : Tell.eventRank,
    )[0]
    expect(Number(own.value), String(type)).toBeGreaterThan(0)
  }
  player.ask(Ask.gmCommand, { command: 'clock 00:10' })
  const mails = bodies(player.wait(1), Tell.mail)
  // The mails may come as messages or already lie in the mailbox, so the titles of both are
  // gathered.
  const titles = [...mails, ...(player.state.mailbox?.mails ?? [])].flatMap((mail) => mail.title_placeholder ?? [])
  expect(titles).toEqual(expect.arrayContaining(['护宝个人榜', '护宝宗门榜']))
  expect(player.player.common('escorts').scores).toEqual({})
})

test("guilds of the cast get their points also for days on which the world didn't run", () => {
  const earned: number[] = []
  // Adds up the scores of all territories at each change of day.
  const day = (world: World) => {
    const { territories } = world.common('escorts', player.state.nid)
    earned.push(Object.values(territories).reduce((sum, { score }) => sum + score, 0))
  }
  // This replaces the player made before the test. The counting part stands ahead of the others,
  // as it has to read the scores before they begin anew.
  seasoned({ parts: [part({ name: 'counting', clock: { day } }), ...parts], random: dice() })
  player.wait(9 * 86_400)
  // the player was there on the first day
  const [, ...days] = earned
  // Nine days give nine sums, and eight remain without the first. The poorest day must reach over
  // 80% of the richest: 850 against 1000 passes, 790 doesn't.
  expect([days.length, Math.min(...days) / Math.max(...days) > 0.8]).toEqual([8, true])
})

test("the cast carries boxes, and robs the player's guild", () => {
  const { world } = player.player
  for (const one of knownTerritory(world, home)?.boxes ?? []) {
    // Boxes without a carrier are cleared away, so the later count can't be met by those that
    // merely lay there from the start.
    world.attempts.run(() => one.carrier === 0 && empty(world, one))
  }
  // The time passes in ninety steps of a minute, not in one leap, so that the cast can act along
  // the way.
  for (let minutes = 0; minutes < 90; minutes++) {
    player.wait(60)
  }
  const territory = knownTerritory(world, home)
  expect(territory?.boxes.filter(({ type }) => type > 0).length).toBeGreaterThan(2)
  expect(territory?.records.length).toBeGreaterThan(0)
})
