/*
 * Plays the realms as a client does: requests go in, and the tests compare the messages that come
 * back, the player's stored values and the records of the war. Each test begins with a new visitor
 * who is in a guild and has opened the map. Time passes only through wait, which also runs the
 * part's regular work, such as enlisting soldiers and ending takeovers. Where a situation would be
 * hard to reach by requests, a test writes it straight into the war's records.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { JADE } from '../../../../src/app/items/things'
import { DAY } from '../../../../src/app/spans'
import { GuildPostEnum } from '../../../../src/guild/GuildVal'
import { SCORE } from '../../../../src/mapwar/realms/RealmsVar'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { RoleVal } from '../../../../src/role/RoleVal'
import { midnightOf } from '../../../days'
import { ModuleId } from '../../../modules'
import type { Player } from '../../../Player'
import { GuildTip } from '../../../tables/guild'
import { SEAL } from '../../../tables/mapwar/realms'
import { collector, tipOf, type Visitor, visit } from '../../../testing'
import { guildsOf } from '../../guild/castGuilds'
import { type Guild, guildOf, join, leave, memberOf, newGuild, rolesOf } from '../../guild/records'
import { guildScores, isHigh } from './income'
import { moveTo, takePart } from './moves'
import { homeOfRole } from './telling'
import { allPositions, countsAt, Keys, nextTo, peopleAt, placeAt, REALMS, realmsOf, rowAt, soldierOf } from './war'

let visitor: Visitor
/**
 * Looked up anew at each call, as are the soldier, the home and the village below, so the helpers
 * stay right after a change of guild, position or season.
 */
const war = () => realmsOf(visitor.player)
const own = () => soldierOf(war(), visitor.player)
const at = (key: number) => visitor.player.get(REALMS, key)
const bodies = (all: ReturnType<Visitor['ask']>, id: number) =>
  all.filter((one) => one.id === id).map(({ body }) => body)

/** A player with a guild who has opened the map. */
beforeEach(() => {
  visitor = collector().visitor
  const { player, world } = visitor
  const [guild] = guildsOf(world, player.state.nid)
  if (!player.state.guild && guild) {
    world.attempts.run(() => join(player, guild))
  }
  // Gives the second handler time to make the player a soldier of its guild.
  visitor.wait(2)
  visitor.ask(Ask.realmsMap, {})
})

const home = () => war().homes[own()?.guild ?? 0] as number
/** a building beside the player's home that is open */
const village = () => nextTo(home())[0] as number

test('a guild begins at its home, and the client gets all guilds', () => {
  expect([at(Keys.Position), at(Keys.Left_HP)]).toEqual([home(), 100])
  const told = visitor.ask(Ask.realmsMap, {})
  // The map request sends one message for each position, so this is also the number of buildings.
  expect(bodies(told, Tell.realm)).toHaveLength(37)
  const ids = bodies(told, Tell.realmGuild).map(({ guild_base }) => guild_base.id)
  expect(ids).toContain(String(own()?.guild))
  // there are fights already
  expect(war().logs.length).toBeGreaterThan(0)
  // No two guilds share a home.
  expect(new Set(Object.values(war().homes)).size).toBe(Object.keys(war().homes).length)
})

test('refuses closed buildings, and shows the player in the new one', () => {
  const others = Object.values(war().homes).find((one) => one !== home()) as number
  // The tips of refused moves are Refused.moveIn less the result of checkEntry, so each reason has
  // a tip of its own. Position 999 has no row and is refused before checkEntry is asked.
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: home() }))).toBe(901191)
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: 37 }))).toBe(901192)
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: others }))).toBe(901196)
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: 999 }))).toBe(900002)
  const told = visitor.ask(Ask.enterRealm, { pos_id: village() })
  expect(at(Keys.Position)).toBe(village())
  // Only one building is left, and the message names the old position, not the new one.
  expect(bodies(told, Tell.realmRoleGone)).toEqual([{ pos_id: home(), role_id: visitor.state.role_id }])
  expect(bodies(told, Tell.realmRole)[0]?.role_id).toBe(visitor.state.role_id)
})

test('a guild takes over a building in which it is alone, and the takeover goes back after its soldiers leave', () => {
  const position = village()
  // Other soldiers would change who is strongest, and with it the speed that the test expects.
  for (const role of peopleAt(war(), position)) {
    delete war().soldiers[role]
  }
  // A since of 0 also ends the exempt time, so the building can be entered at once.
  Object.assign(placeAt(war(), position), { guild: 0, since: 0, taker: 0, done: 0, speed: 0 })
  // no other soldier comes
  war().isPeopled = false
  const need = rowAt(position)?.occupy_time ?? 0
  const told = visitor.ask(Ask.enterRealm, { pos_id: position })
  const building = bodies(told, Tell.realm).find(({ pos_id }) => pos_id === position)
  // The end lies exactly occupy_time ahead, so a single soldier has speed 1.
  expect(building).toMatchObject({ progress_guild_id: String(own()?.guild), last_time: visitor.world.now() + need })
  visitor.wait(20)
  visitor.ask(Ask.leaveRealm, {})
  // 20 seconds at speed 1 make 20; the building is empty now, so progress runs back at speed 1.
  expect(placeAt(war(), position)).toMatchObject({ done: 20, speed: -1 })
  // No time has passed since the soldier left, so the takeover goes on from 20, and waiting for
  // the full time afterwards is more than enough.
  visitor.ask(Ask.enterRealm, { pos_id: position })
  for (let second = 0; second < need; second += 10) {
    visitor.wait(10)
  }
  expect(placeAt(war(), position).guild).toBe(own()?.guild)
})

/** Puts a member of another guild into the player's building. */
function rival(): number {
  visitor.ask(Ask.enterRealm, { pos_id: village() })
  // Object.keys gives the role ids as strings, hence the conversions to numbers.
  const [id] = Object.keys(war().soldiers).filter((role) => war().soldiers[Number(role)]?.guild !== own()?.guild)
  // The position is set without moveTo, so no income is counted, no takeover is settled and no
  // message is sent for the rival.
  Object.assign(war().soldiers[Number(id)] ?? {}, { position: at(Keys.Position) })
  return Number(id)
}

test('an attack costs energy and HP, gives points, and is in the log', () => {
  const target_id = rival()
  // Read after rival, since the player's move there can count income and add points.
  const before = own()?.score ?? 0
  const told = visitor.ask(Ask.fightInRealm, { target_id })
  const [result] = bodies(told, Tell.realmFight)
  expect(result).toMatchObject({ begin_seed: expect.any(Number), score: expect.any(Number) })
  expect([at(Keys.Energy), at(Keys.Left_HP)]).toEqual([45, 100 - result?.my_del_hp])
  expect(own()?.score).toBe(before + result?.score)
  // Points go to the soldier through the part's handler for SCORE and never become a thing that
  // the player owns.
  expect(visitor.player.count(SCORE)).toBe(0)
  const logs = bodies(visitor.ask(Ask.realmsLog, {}), Tell.realmsLog)
  // The newest entry comes last in the log.
  expect(logs.at(-1)?.params).toContainEqual({ key: 7, value: String(target_id) })
  visitor.player.set(REALMS, { [Keys.Energy]: 4, [Keys.Energy_Recover_Time]: visitor.world.now() })
  expect(tipOf(visitor.ask(Ask.fightInRealm, { target_id }))).toBe(901176)
  visitor.wait(370)
  // An attack on oneself has a different tip from the one for missing energy.
  expect(tipOf(visitor.ask(Ask.fightInRealm, { target_id: visitor.state.role_id }))).toBe(901174)
})

test('a soldier without HP goes home, and is revived for a price or after a time', () => {
  const target_id = rival()
  // With 1 HP left, the next wound makes the soldier fall.
  Object.assign(war().soldiers[visitor.state.role_id] ?? {}, { hp: 1 })
  visitor.ask(Ask.fightInRealm, { target_id })
  expect([at(Keys.Left_HP), at(Keys.Position)]).toEqual([0, home()])
  // Missing HP is tested before the rules of the building, so the tip is about HP although the
  // village is open.
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: village() }))).toBe(901177)
  const jade = visitor.player.count(20001002)
  visitor.wait(300)
  visitor.ask(Ask.reviveInRealms, {})
  // The price of 30 is for the waiting time that remains after the 300 seconds; the time of death
  // goes back to 0 as the sign of a living soldier.
  expect([at(Keys.Left_HP), at(Keys.Death_Time), jade - visitor.player.count(20001002)]).toEqual([100, 0, 30])
  expect(tipOf(visitor.ask(Ask.reviveInRealms, {}))).toBe(901188)
})

test('a wounded soldier has full HP as soon as a fallen one', () => {
  visitor.ask(Ask.enterRealm, { pos_id: home() })
  Object.assign(own() ?? {}, { hp: 1 })
  // Ten minutes pass in steps of one, so that the minute handler runs in between.
  Array.from({ length: 10 }, () => visitor.wait(60))
  expect(own()?.hp).toBe(100)
})

test('income is paid once, also that of former buildings', () => {
  // No period is complete yet, so there is nothing to claim.
  expect(tipOf(visitor.ask(Ask.claimRealmAwards, {}))).toBe(901186)
  visitor.wait(1300)
  // The move puts the income of the home into the stock. 1300 seconds hold two full periods of
  // 600, which give the 8 seals claimed from the village.
  visitor.ask(Ask.enterRealm, { pos_id: village() })
  const [award] = bodies(visitor.ask(Ask.claimRealmAwards, {}), Tell.award)
  expect(award?.data).toEqual([{ key: SEAL, value: '8' }])
  expect(tipOf(visitor.ask(Ask.claimRealmAwards, {}))).toBe(901186)
  // Two periods are counted and about 100 seconds are left. If stock still waited, the time would
  // be one period earlier and the difference about 700.
  expect(visitor.world.now() - at(Keys.Last_Awards_Time)).toBeLessThan(600)
})

test('a player without a guild has no building, and a new guild gives one', () => {
  const { player, world } = visitor
  const [first, second] = guildsOf(world, player.state.nid)
  const before = world.common('guilds', player.state.nid).all[player.state.guild ?? 0]
  world.attempts.run(() => before && leave(player, before))
  // The second handler notices the missing guild and takes the soldier out of its building.
  visitor.wait(1)
  // free buildings are no home for the player
  const free = allPositions().find((one) => placeAt(war(), one).guild === 0) ?? 0
  // The missing guild is noticed before the building is looked at, so even a free one gives the
  // guild's tip.
  expect([tipOf(visitor.ask(Ask.enterRealm, { pos_id: free })), at(Keys.Position)]).toEqual([GuildTip.gone, 0])
  const next = before === first ? second : first
  world.attempts.run(() => next && join(player, next))
  visitor.wait(1)
  expect(at(Keys.Position)).toBe(war().homes[next?.id ?? 0])
})

test('each day has its own rate, and a time without a guild has no income', () => {
  const { player, world } = visitor
  const today = world.today()
  // The palace is high on both days, so this finds an ordinary building whose rate changes at
  // midnight.
  const position = allPositions().find((one) => isHigh(one, today - 1) && !isHigh(one, today)) as number
  // The rate depends on who is in the building, so the player must be alone there.
  for (const role of peopleAt(war(), position)) {
    delete war().soldiers[role]
  }
  // Called directly, because the building needn't be open to the player's guild.
  world.attempts.run(() => moveTo(player, position))
  // the player has been there since this time yesterday
  Object.assign(own() ?? {}, { counted: world.now() - DAY })
  const [[, seals = 0] = []] = rowAt(position)?.award ?? []
  // Periods that began yesterday, rounded up, as one that crosses midnight keeps its first day's
  // rate. At 36100 seconds after midnight, 50300 seconds of yesterday count, which is 83.8 periods
  // and so 84.
  const high = Math.ceil((midnightOf(today) - world.now() + DAY) / 600)
  const [award] = bodies(visitor.ask(Ask.claimRealmAwards, {}), Tell.award)
  // A high period pays double. All 144 periods of the day count once and the high ones once more,
  // so 84 high ones make 228 times the seals.
  expect(award?.data[0]).toEqual({ key: SEAL, value: String(seals * (high + DAY / 600)) })
  const guild = guildOf(player) as Guild
  // Kept so that the player gets the same post back on joining again.
  const post = memberOf(guild, player.state.role_id)?.post
  world.attempts.run(() => {
    leave(player, guild)
    takePart(player)
    // Without a building the day since then is worth nothing: the next takePart sets counted to
    // the present.
    Object.assign(own() ?? {}, { counted: world.now() - DAY })
    join(player, guild, post)
    takePart(player)
  })
  expect(tipOf(visitor.ask(Ask.claimRealmAwards, {}))).toBe(901186)
})

test("open maps and territories show a guild's new name at once", () => {
  const { player, world } = visitor
  const guild = guildOf(player) as Guild
  visitor.ask(Ask.escortTerritory, { guild_id: guild.id, act: 1 } as never)
  world.attempts.run(() => {
    const member = memberOf(guildOf(player) as Guild, player.state.role_id)
    Object.assign(member ?? {}, { post: GuildPostEnum.leader })
    player.set(ModuleId.RoleModel, { [RoleVal.Keys.Vip_Level]: 1 })
    player.give([[JADE, 1000]])
  })
  // The guild keeps its other settings, so the request changes the name and empties the bulletin.
  const { check, need_power, flag, flag_sign } = guild
  const plan = { guild_name: '归元宗', guild_bulletin: '', check, need_power, flag, flag_sign }
  const told = visitor.ask(Ask.changeGuild, plan)
  expect(tipOf(told)).toBeUndefined()
  // The list must match in length too, so the guild is sent exactly once.
  expect(bodies(told, Tell.realmGuild)).toMatchObject([{ guild_base: { name: '归元宗' } }])
  expect(bodies(told, Tell.escortTerritory)[0]).toMatchObject({ guild_info: { name: '归元宗' } })
  expect(bodies(told, Tell.realm).map(({ pos_id }) => pos_id)).toContain(home())
})

test('points stay with the guild for which they were won', () => {
  const { player, world } = visitor
  // Includes income that isn't counted yet. Otherwise the totals would rise when takePart counts
  // it.
  const scoreOf = (guild: Guild) => guildScores(world, war())[guild.id] ?? 0
  const [first, second] = guildsOf(world, player.state.nid).filter(({ id }) => id !== player.state.guild)
  const [role] = rolesOf(world, first as Guild)
  const before = [first, second].map((guild) => scoreOf(guild as Guild))
  // With a score of 0 the comparison at the end would prove nothing.
  expect(soldierOf(war(), role as Player)?.score).toBeGreaterThan(0)
  world.attempts.run(() => {
    leave(role as Player, first as Guild)
    join(role as Player, second as Guild)
    // The open income is counted for the first guild before the soldier changes sides, and its own
    // score adds nothing to the second.
    takePart(role as Player)
  })
  expect([first, second].map((guild) => scoreOf(guild as Guild))).toEqual(before)
})

test("players' guilds get homes, also if guilds of the cast must give them up", () => {
  const { player, world } = visitor
  const plan = { bulletin: '', check: 0, need_power: '0', flag: 1, flag_sign: 1 }
  const founders = Array.from({ length: 6 }, (_, at) => visit({ world, uid: `founder${at}` }))
  for (const [at, one] of founders.entries()) {
    const { player: founder } = one
    // Players at a low stage take no part, so their guilds would get no home.
    one.ask(Ask.gmCommand, { command: 'stage 30' })
    world.attempts.run(() =>
      join(founder, newGuild(world, founder.state.nid, { ...plan, name: `guild ${at}` }), GuildPostEnum.leader),
    )
    visitor.wait(1)
  }
  const homes = [player, ...founders.map((one) => one.player)].map(({ state }) => war().homes[state.guild ?? 0])
  // Missing homes are dropped and equal ones merge, so the sizes agree only if each of the seven
  // guilds has a home of its own.
  expect(new Set(homes.filter(Boolean)).size).toBe(homes.length)
})

test('a player who never opens the map wins no season, and a new player takes no part', () => {
  const idler = visit({ gm: true })
  const { world } = idler
  const beginner = visit({ world, uid: 'beginner' })
  idler.ask(Ask.gmCommand, { command: 'stage 30' })
  // This stage is too low to take part, although the beginner joins the same guild as the idler.
  beginner.ask(Ask.gmCommand, { command: 'stage 12' })
  const [guild] = guildsOf(world, idler.state.nid)
  for (const { player } of [idler, beginner]) {
    world.attempts.run(() => join(player, guild as Guild))
  }
  // Mails without a title placeholder are skipped.
  const prizes = ({ state }: Visitor) =>
    (state.mailbox?.mails ?? []).filter(({ title_placeholder: [title] = [] }) => title?.includes('诸界'))
  idler.wait(60)
  idler.wait(7 * DAY)
  const jade = prizes(idler).map(({ attachments = [] }) => attachments.find(({ key }) => key === JADE)?.value)
  // Exactly two prizes, both with jade; a mail without jade would give undefined and fail here.
  expect(jade).toEqual([expect.any(Number), expect.any(Number)])
  expect(jade[0]).toBeLessThanOrEqual(200)
  expect(prizes(beginner)).toEqual([])
})

test('a season ends with prizes for players and guilds, and the next one begins at home', () => {
  visitor.ask(Ask.enterRealm, { pos_id: village() })
  // Leaves income that nobody claims, which the end of the season must pay by mail.
  visitor.wait(1300)
  const told = visitor.ask(Ask.ranking, { type: RankEnum.Type.GuildRealms })
  expect(bodies(told, Tell.guildRank).length).toBeGreaterThan(5)
  visitor.ask(Ask.gmCommand, { command: 'realms next' })
  const mails = visitor.state.mailbox?.mails ?? []
  expect(mails.length).toBeGreaterThan(1)
  // prizes are round numbers: the rest is uncollected income
  const things = mails.flatMap(({ attachments = [] }) => attachments).filter(({ key }) => key === SEAL)
  expect(things.reduce((sum, { value = 0 }) => sum + Number(value), 0) % 20).toBeGreaterThan(0)
  // The stock is empty after the mails, so the same income can't be claimed again.
  expect(own()?.stock).toEqual({})
  // Between two seasons requests are refused before the building is looked at.
  expect(tipOf(visitor.ask(Ask.enterRealm, { pos_id: home() }))).toBe(901189)
  const next = visitor.ask(Ask.gmCommand, { command: 'realms next' })
  expect(bodies(next, Tell.realmsSeasonOver)).toHaveLength(1)
  expect([at(Keys.Position), own()?.score]).toEqual([home(), 0])
  visitor.ask(Ask.realmsMap, {})
  // Only one guild has soldiers in the player's home.
  expect(countsAt(war(), home()).length).toBe(1)
  expect(homeOfRole(visitor.player)).toBeGreaterThan(0)
})
