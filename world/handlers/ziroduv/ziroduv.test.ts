/*
 * Plays the guild war from a visitor's side: requests and developer commands go in, and the tests
 * compare the messages that come back with the kept state of the war. Most tests call `warrior`
 * for a war at a given stage, then `enter`, and `lineUp` where the team has to act, because a
 * player's team begins in Buzhen. Situations that would take long to arise are written straight
 * into the war, so the order of these changes and of the waits matters. Time passes only as far as
 * a test moves it, with `wait` or with a clock command.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { marchTime } from '../../../src/mapwar/ziroduv/land'
import { TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { hostOf } from '../../neighbours'
import { Tip } from '../../Player'
import { newest } from '../../servers'
import { CONTESTS } from '../../tables/social/mails'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import { tipOf, type Visitor, visit } from '../../testing'
import { guildsOf } from '../guild/castGuilds'
import { type Guild, guildOf, join, leave } from '../guild/records'
import { forgetTeam } from './faces'
import { ground } from './ground'
import { buildingRow, keptWar, ownerOf, type Report, rules, setPlace, type Team, teamsOf } from './war'

const { BaoMing, EndBaoMing, BattleBef, SafeBattle, HunBattle, EndMath } = TdhwMathStage
const { Buzhen, Defend, XingJun, Revive, Battle, View } = TdhwTeamState
const REVIVAL = 20110202
const HASTE = 20110203

const OFFICER = 3
/**
 * A type of building, as ground().types gives it, and not the id of one.
 */
const HOME = 1
/**
 * The role id under which the guards of any building are attacked, in keeping with defender 0 in a
 * fight.
 */
const GUARD = '0'

/**
 * Picks the bodies of one message id, in the order in which they were sent. The fields are typed
 * as never, so they fit wherever a value is expected, and a wrong field name shows only when the
 * test runs.
 */
const bodies = (messages: readonly { id: number; body: unknown }[], id: number) =>
  messages.filter((one) => one.id === id).map(({ body }) => body as { [field: string]: never })

/**
 * Makes a player with five of each item for use in the war, and moves the war to the given stage.
 * The team isn't lined up yet.
 */
function warrior(stage: number = SafeBattle): Visitor {
  let seed = 1
  // A fixed row of random numbers, so that battles and decisions come out the same in each run.
  // The product stays below 2 ** 53 and is therefore exact, and the seed never becomes 0, from
  // which the row couldn't go on.
  const random = () => {
    seed = (seed * 16_807) % 2_147_483_647
    return seed / 2_147_483_647
  }
  const player = visit({ gm: true, random })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: `ziroduv ${stage}` })
  player.ask(Ask.gmThings, { items: [REVIVAL, HASTE].map((key) => ({ key, value: 5 })) })
  return player
}
/**
 * The war is kept by the host of the neighbouring servers, which needn't be the player's own
 * server.
 */
const warOf = ({ world }: Visitor) => keptWar(world, hostOf(world, newest.id))
/**
 * Reads the team anew at each call, because muster puts a new object in place of the old one. A
 * team held in a variable can be out of date after that.
 */
const own = (player: Visitor) => warOf(player).teams[player.state.role_id] as Team
const lineUp = (player: Visitor) => player.ask(Ask.lineUpForZiroDuv, { formation_id: 1 })
/**
 * Opens the war with two requests and joins their answers, so that a test can search both at once.
 */
const enter = (player: Visitor) => [...player.ask(Ask.ziroDuv, { msg: 0 }), ...player.ask(Ask.ziroDuvHomes, { msg: 0 })]
const marchTo = (player: Visitor, id: number) => player.ask(Ask.marchInZiroDuv, { id, distance: 1 })
/**
 * Raises all partners far enough for the team to win its fights against guards one after the
 * other.
 */
function strengthen({ state }: Visitor): void {
  for (const partner of Object.values(state.partners)) {
    Object.assign(partner, { level: 400, star: 9, break_level: 20 })
  }
}

test('a day has its stages, and guilds of two servers fight each other', () => {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  const stageAt = (time: string) => {
    player.ask(Ask.gmCommand, { command: `clock ${time}` })
    player.wait(60)
    return bodies(player.ask(Ask.ziroDuvSeason, { season: 0 }), Tell.ziroDuvSeason)[0]?.stage
  }
  // The calls share one world, and map makes them from left to right, so the times have to run
  // forward through the day. Each reading is taken a minute after the time given.
  expect(['11:00', '12:02', '12:07', '12:20', '18:00', '23:40'].map(stageAt)).toEqual([
    BaoMing,
    EndBaoMing,
    BattleBef,
    SafeBattle,
    HunBattle,
    EndMath,
  ])
  const war = warOf(player)
  const homes = Object.values(war.homes)
  // Eight guilds have eight different homes, so no home was given twice. The homes alone make only
  // eight entries in war.places, and the rest of the count below has to come from the battle.
  expect([homes.length, new Set(homes).size]).toEqual([8, 8])
  // the war went on without a player
  expect(Object.keys(war.places).length).toBeGreaterThan(20)
  const ranks = bodies(player.ask(Ask.ziroDuvGuildRanks, { season: 0 }), Tell.ziroDuvGuildRank)
  expect(ranks.map(({ index }) => index)).toEqual([1, 2, 3, 4, 5, 6, 7, 8])
  // Here the season is asked for by its number, while 0 above stands for the present one.
  expect(bodies(player.ask(Ask.ziroDuvGuildRanks, { season: 12 }), Tell.ziroDuvGuildRank)).toHaveLength(8)
  expect(bodies(player.ask(Ask.ziroDuvPeopleRanks, { season: 12 }), Tell.ziroDuvPersonRank)).toHaveLength(50)
})

test('a player for whom the page has just opened finds a running war, and can take part', () => {
  const player = visit({ gm: true })
  // roles of the cast are as weak as the player was then
  guildsOf(player.world, player.state.nid)
  player.ask(Ask.gmCommand, { command: 'stage 26' })
  player.ask(Ask.gmCommand, { command: 'clock 18:00' })
  player.wait(60)
  const season = () => player.ask(Ask.ziroDuvSeason, { season: 0 })
  // Without a guild the player has no team, so tellOwn sends nothing but the state, here 0.
  expect([Object.keys(warOf(player).homes).length, bodies(season(), Tell.ownZiroDuv)[0]?.state]).toEqual([8, 0])
  join(player.player, guildsOf(player.world, player.state.nid)[0] as Guild)
  // The guild already has a home, so the newcomer gets a team in the middle of the war, and has to
  // line it up.
  expect(bodies(season(), Tell.ownZiroDuv)[0]?.state).toBe(Buzhen)
  const mails = player.state.mailbox?.mails.length ?? 0
  player.ask(Ask.gmCommand, { command: 'clock 23:29' })
  // the player hasn't fought, but the guild has
  expect(bodies(player.wait(120), Tell.ziroDuvResult)).toEqual([{ rank_guild: expect.any(Number), rank_role: 0 }])
  // One mail only, for the guild's rank. A player who is ranked as well gets two, as the test of
  // the season's end shows.
  expect(player.state.mailbox?.mails.length).toBe(mails + 1)
})

test('officers sign up their guild, once it meets the conditions', () => {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: 'clock 11:00' })
  player.wait(60)
  player.ask(Ask.ziroDuvSeason, { season: 0 })
  // Gives the tip with which the request is refused, or undefined when it succeeds.
  const signUp = () => tipOf(player.ask(Ask.signUpForZiroDuv, { msg: 0 }))
  expect(signUp()).toBe(ZiroDuvTip.noGuild)
  const [guild] = guildsOf(player.world, player.state.nid).filter(({ check }) => check === 0)
  player.ask(Ask.joinGuild, { guild_id: guild?.id })
  const signIns = () => bodies(player.ask(Ask.ziroDuvSeason, { season: 0 }), Tell.ziroDuvSeason)[0]?.sign_num ?? 0
  // The number isn't 0 at the start, since signInsOf counts each member of the cast once for each
  // day of the week so far. Only the difference is compared.
  const before = signIns()
  // members' clients hear of it, because they call an officer only when the guild has enough sign-ins
  const signedIn = player.ask(Ask.signInAtGuild, { msg: 1 })
  expect(bodies(signedIn, Tell.ziroDuvSeason)[0]?.sign_num).toBe(before + 1)
  // The guild has already been signed up, as the next attempt shows, but the player's post is
  // checked first, so a plain member hears only of that.
  expect([signUp(), tipOf(player.ask(Ask.signUpByItself, { auto: 1 }))]).toEqual([
    ZiroDuvTip.officersOnly,
    ZiroDuvTip.officersOnly,
  ])
  player.player.attempt(() => {
    const member = guildOf(player.player)?.members.find(({ role_id }) => role_id === player.state.role_id)
    // If the member weren't found, this would change nothing, and the next request would still
    // answer officersOnly.
    Object.assign(member ?? {}, { post: OFFICER })
  })
  expect(signUp()).toBe(ZiroDuvTip.signed)
  // The guild was signed up without the player. Its entry is removed, so that the officer's own
  // request can succeed.
  delete warOf(player).signed[guild?.id ?? 0]
  const told = player.ask(Ask.signUpForZiroDuv, { msg: 0 })
  // signUp stores the present time, so no time may pass between the request and this comparison.
  expect(bodies(told, Tell.ziroDuvSeason)[0]).toMatchObject({ stage: BaoMing, apply_time: player.world.now() })
  expect(bodies(player.ask(Ask.signUpByItself, { auto: 1 }), Tell.ziroDuvSeason)[0]?.auto).toBe(1)
  // With the minute that follows it is 12:02, when the registration is over.
  player.ask(Ask.gmCommand, { command: 'clock 12:01' })
  player.wait(60)
  expect(signUp()).toBe(ZiroDuvTip.signUpOver)
})

test('a team is lined up, marches, and can march faster for a price', () => {
  const player = warrior(BattleBef)
  // A new team stands in the home of its guild, so its place and build_id are the same building.
  expect(bodies(enter(player), Tell.ownZiroDuv)[0]).toMatchObject({ state: Buzhen, build_id: own(player).at, vit: 100 })
  const goal = (ground().near.get(own(player).at) ?? [])[0] ?? 0
  expect(tipOf(marchTo(player, goal))).toBe(ZiroDuvTip.wrongStage)
  lineUp(player)
  player.ask(Ask.gmCommand, { command: `ziroduv ${SafeBattle}` })
  const { at } = own(player)
  const home = ground().homes.find((id) => id !== at) ?? 0
  // Puts the team next to another guild's home for a moment, so that the refusal is due to the
  // home and not to the way there. The other target, 7000, is no building at all.
  own(player).at = ground().near.get(home)?.[0] ?? 0
  expect([home, 7_000].map((id) => tipOf(marchTo(player, id)))).toEqual([ZiroDuvTip.safeHome, Tip.unknownRequest])
  own(player).at = at
  const wayTo = (id: number) => marchTime(rules().way_time, ground().distance(own(player).at, id))
  const time = wayTo(goal)
  // Guards against a march time that is the same for all targets: the farthest must take more than
  // three times as long as this neighbour.
  expect(Math.max(...[...ground().types.keys()].map(wayTo))).toBeGreaterThan(3 * time)
  const told = marchTo(player, goal)
  expect(bodies(told, Tell.ziroDuvMarch)[0]).toMatchObject({
    role_id: String(player.state.role_id),
    id: goal,
    time,
    pos: time,
  })
  expect(tipOf(marchTo(player, goal))).toBe(ZiroDuvTip.notResting)
  player.wait(10)
  // Haste halves both what remains and the whole duration, each rounded up. After 10 seconds of a
  // march of 25, 15 remain, which become 8 of 13.
  expect(bodies(player.ask(Ask.hurryInZiroDuv, { msg: 0 }), Tell.ziroDuvMarch)[0]).toMatchObject({
    time: Math.ceil((time - 10) / 2),
    pos: Math.ceil(time / 2),
  })
  expect(player.player.count(HASTE)).toBe(4)
  player.wait(1)
  expect(tipOf(player.ask(Ask.hurryInZiroDuv, { msg: 0 }))).toBe(ZiroDuvTip.nearlyThere)
  // Ten seconds are enough for marches of up to 32 seconds: (32 - 10) / 2 = 11 remained after the
  // haste, and one second has passed since. A longer way_time needs a longer wait.
  const arrived = player.wait(10)
  expect(bodies(arrived, Tell.ziroDuvMarchOver)).toContainEqual({ role_id: String(player.state.role_id) })
  // The last message counts, because the player's team may be sent more than once during the wait.
  expect(bodies(arrived, Tell.ownZiroDuv).at(-1)).toMatchObject({ id: goal, state: Defend })
})

test('a march ends at the first building that belongs to another guild', () => {
  const player = warrior(HunBattle)
  enter(player)
  lineUp(player)
  const { at, guild } = own(player)
  const ways = [...ground().types.keys()].map((id) => ground().passed(at, id))
  // Takes the longest way from the home, so that there are several buildings at which the march
  // could stop.
  const way = ways.reduce((longest, one) => (one.length > longest.length ? one : longest))
  const [first = 0, second = 0] = way
  expect(way.length).toBeGreaterThan(3)
  // Without an owner these buildings belong to another guild than the player's, so each of them
  // can end the march.
  for (const id of way) {
    setPlace(warOf(player), id, { guild: 0 })
  }
  const goal = () => bodies(marchTo(player, way.at(-1) ?? 0), Tell.ziroDuvMarch)[0]?.id
  expect(goal()).toBe(first)
  // Sets the team back to rest without an arrival. Its `at` is still the home, since that changes
  // only when a march ends, so the second march begins at the same place.
  Object.assign(own(player), { state: Defend, to: 0 })
  setPlace(warOf(player), first, { guild })
  expect(goal()).toBe(second)
})

test('guards are beaten one after the other until the building is taken; the battles can be replayed', () => {
  const player = warrior()
  strengthen(player)
  enter(player)
  lineUp(player)
  // The team stands in its own home, where there are no guards to strike.
  expect(tipOf(player.ask(Ask.strikeInZiroDuv, { role_id: GUARD }))).toBe(ZiroDuvTip.noAttack)
  const war = warOf(player)
  const goal =
    ground()
      .near.get(own(player).at)
      ?.find((id) => ground().types.get(id) !== HOME) ?? 0
  // A building without a guild is held by its guards alone.
  setPlace(war, goal, { guild: 0 })
  // no other team is there
  for (const [role, team] of teamsOf(war)) {
    // Teams in View neither defend nor attack, so nobody else can take the building or change the
    // count of fights.
    team.state = role === player.state.role_id ? Defend : View
  }
  marchTo(player, goal)
  player.wait(own(player).lasts + 1)
  // a member of the guild is on the way there, too
  const [mate = 0, march] =
    teamsOf(war).find(([role, { guild }]) => guild === own(player).guild && role !== player.state.role_id) ?? []
  // The march lasts far longer than the test, so this team stays in the list of attackers until
  // the building changes hands.
  Object.assign(march ?? {}, { state: XingJun, to: goal, until: player.world.now() + 9999 })
  const heard: ReturnType<Visitor['take']> = []
  let fights = 0
  // The limit of 20 ends the loop if the building is never taken, and the count below then fails.
  for (; ownerOf(war, goal) !== own(player).guild && fights < 20; fights++) {
    const told = player.ask(Ask.strikeInZiroDuv, { role_id: GUARD })
    // The guards appear under the id of their building as role id, and with guild 0.
    expect(bodies(told, Tell.ziroDuvFight)[0]).toMatchObject({
      id: goal,
      defender_info: { role_id: String(goal), guild_id: '0' },
    })
    expect(own(player).state).toBe(Battle)
    heard.push(...player.wait(9))
  }
  // Once the building belongs to the guild, a member on the way there is no longer an attacker, so
  // the watchers must be told to take it off that list.
  expect(bodies(heard, Tell.ziroDuvLeaving)).toContainEqual({ queue_type: 1, id: goal, role_id: String(mate) })
  // Each victory takes 10 HP from the building and 1 vit from the team: 100 HP would need 10
  // fights and leave 90 vit.
  expect([fights, own(player).vit]).toEqual([buildingRow(goal).hp / 10, 100 - fights])
  const role_id = String(player.state.role_id)
  // The winner hasn't moved, but as the owner has changed it now counts as a defender, which is
  // queue 2.
  expect(bodies(player.ask(Ask.ziroDuvDefenders, { id: goal }), Tell.ziroDuvArrival)).toMatchObject([
    { queue_type: 2, role_info: { role_id } },
  ])
  const [reports] = bodies(player.ask(Ask.ziroDuvReports, { role_id }), Tell.ziroDuvReports) as unknown as {
    report: { uuid: string }[]
  }[]
  expect(reports?.report.at(-1)).toMatchObject({ id: goal, result: 1, defense: { guild_id: '0' } })
  expect(player.world.battleLogs.get(reports?.report[0]?.uuid ?? '')).toBeDefined()
  // A building's id in place of a role id asks for the team of its guards.
  expect(bodies(player.ask(Ask.ziroDuvTeam, { role_id: String(goal) }), Tell.ziroDuvTeam)[0]).toMatchObject({
    role_info: { guild_id: '0' },
  })
})

test('a fallen team waits, is revived for a price, or is healed completely', () => {
  const player = warrior()
  enter(player)
  lineUp(player)
  const team = own(player)
  const rival = teamsOf(warOf(player)).find(([, { guild }]) => guild !== team.guild)
  // Moves a team of another guild into the player's home, where it can be attacked at once.
  Object.assign(rival?.[1] ?? {}, { at: team.at, state: Defend })
  for (const partner of Object.values(player.state.partners)) {
    partner.level = 1
  }
  lineUp(player)
  // The player has to lose. The formation is emptied after the line-up, which needs it, and
  // forgetTeam comes last, so that the fight doesn't rest on what was known before.
  Object.assign(player.state.formations[1] ?? {}, { formation_data: [] })
  forgetTeam(player.world, player.state.role_id)
  player.ask(Ask.strikeInZiroDuv, { role_id: String(rival?.[0]) })
  expect(tipOf(player.ask(Ask.beRebornInZiroDuv, { msg: 0 }))).toBe(ZiroDuvTip.notNow)
  const told = player.wait(13)
  expect([own(player).state, bodies(told, Tell.ziroDuvTip).length > 0]).toEqual([Revive, true])
  player.ask(Ask.standUpInZiroDuv, { msg: 0 })
  // The item revives at once with full vit, and one of the five is spent.
  expect([own(player).state, own(player).vit, player.player.count(REVIVAL)]).toEqual([Defend, 100, 4])
  own(player).vit = 1
  player.ask(Ask.beRebornInZiroDuv, { msg: 0 })
  // This way costs a life and no item. It also serves a standing team that has lost vit.
  expect([own(player).vit, own(player).lives]).toEqual([100, 9])
  // a team that is well and at home pays nothing
  expect(tipOf(player.ask(Ask.beRebornInZiroDuv, { msg: 0 }))).toBe(ZiroDuvTip.notFallen)
  expect(own(player).lives).toBe(9)
  // a waiting team needs a life, too; without one only the pill revives it
  const fallen = () => {
    // another team may have attacked again: that fight is over
    Object.assign(warOf(player), { fights: [] })
    return Object.assign(own(player), { state: Revive, until: player.world.now() + 60, vit: 0 })
  }
  fallen()
  // One second more than the waiting time of 60. The revival that comes by itself takes a life as
  // well, so 9 become 8.
  player.wait(61)
  // the team may be in a fight again
  expect([own(player).state === Revive, own(player).lives, own(player).vit]).toEqual([false, 8, 100])
  // Without a life the end of the waiting time changes nothing, even after twice as long.
  Object.assign(fallen(), { lives: 0 })
  player.wait(120)
  expect(own(player).state).toBe(Revive)
  player.ask(Ask.standUpInZiroDuv, { msg: 0 })
  expect([own(player).state, own(player).lives]).toEqual([Defend, 0])
})

test("a revival can't be bought while the guild has no building, and a standing team is healed where it stands", () => {
  const player = warrior()
  enter(player)
  lineUp(player)
  const team = own(player)
  // Keeps the entries of all buildings of the guild, so that one can be given back further down.
  const places = Object.values(warOf(player).places).filter(({ guild }) => guild === team.guild)
  for (const place of places) {
    place.guild = 0
  }
  const ask = (id: typeof Ask.standUpInZiroDuv | typeof Ask.beRebornInZiroDuv) => tipOf(player.ask(id, { msg: 0 }))
  Object.assign(team, { state: Revive, until: player.world.now() + 60, lives: 0 })
  // Both ways are refused because refugeOf finds no building, and all five items are still there:
  // the refuge is checked before anything is paid.
  expect([ask(Ask.standUpInZiroDuv), ask(Ask.beRebornInZiroDuv), player.player.count(REVIVAL)]).toEqual([
    ZiroDuvTip.noRefuge,
    ZiroDuvTip.noRefuge,
    5,
  ])
  const { at } = team
  // A team that stands needs no refuge. It is healed in the building where it is, and pays its
  // last life for that.
  Object.assign(own(player), { state: Defend, vit: 1, lives: 1 })
  expect(ask(Ask.beRebornInZiroDuv)).toBeUndefined()
  expect(own(player)).toMatchObject({ state: Defend, at, vit: 100, lives: 0 })
  // the team goes on waiting, and nothing is paid before the guild has taken a building
  Object.assign(own(player), { state: Revive, until: player.world.now() + 60, lives: 1 })
  player.wait(90)
  expect(own(player)).toMatchObject({ state: Revive, lives: 1 })
  Object.assign(places[0] ?? {}, { guild: team.guild })
  // The waiting time is long over, so a single second is enough once there is a building to revive
  // in. Only now is the life paid.
  player.wait(1)
  expect(own(player)).toMatchObject({ state: Defend, lives: 0 })
  // after the last team of the guild has fallen, there is nothing to wait for
  Object.assign(warOf(player), { fights: [] })
  for (const place of places) {
    place.guild = 0
  }
  // This includes the player's own team. With no building and no team on its feet the guild can't
  // come back, so its teams go over to View.
  for (const mate of Object.values(warOf(player).teams).filter(({ guild }) => guild === team.guild)) {
    Object.assign(mate, { state: Revive, until: player.world.now() + 60 })
  }
  expect(bodies(player.wait(61), Tell.ownZiroDuv).at(-1)).toMatchObject({ state: View })
})

test("without players looking on, a player's team leaves a building only after a fight, which is in the reports", () => {
  const player = warrior(HunBattle)
  enter(player)
  lineUp(player)
  player.ask(Ask.leaveZiroDuv, { msg: 0 })
  const { at: home, guild } = own(player)
  const goal = ground()
    .near.get(home)
    ?.find((id) => ground().types.get(id) !== HOME) as number
  // The building is given to the player's guild and the team is put there by hand, because a home
  // might not be attacked.
  setPlace(warOf(player), goal, { guild })
  own(player).at = goal
  // Empties the player's reports, so that the last one at the end must come from this stay.
  player.world.common('ziroduvReports', hostOf(player.world, newest.id))[player.state.role_id] = []
  // Waits minute by minute, for at most 300 minutes, and stops as soon as the team is elsewhere.
  for (let minutes = 0; own(player).at === goal && minutes < 300; minutes++) {
    player.wait(60)
  }
  expect(own(player).at).not.toBe(goal)
  const role_id = String(player.state.role_id)
  const report = bodies(player.ask(Ask.ziroDuvReports, { role_id }), Tell.ziroDuvReports)[0]
    ?.report as unknown as Report[]
  // The player's team was the defender, and result 1 means that the attacker won: the team was
  // driven out and didn't walk away.
  expect(report.at(-1)).toMatchObject({ id: goal, defense: { role_id }, result: 1 })
})

test('players that look on see the repair of a building', () => {
  const player = warrior(BattleBef)
  enter(player)
  player.ask(Ask.gmCommand, { command: `ziroduv ${SafeBattle}` })
  const war = warOf(player)
  // Looks for a building without a guild and without a fight, so that nothing but the repair is
  // likely to change its HP.
  const far = [...ground().types.keys()].find((id) => !ownerOf(war, id) && !war.fights.some(({ at }) => at === id)) ?? 0
  setPlace(war, far, { hp: 10 })
  // A minute of repair adds 5 HP, from 10 to 15. Other buildings may be sent in the same minute,
  // so the list is only searched for this one.
  expect(bodies(player.wait(60), Tell.ziroDuvBuilding)).toContainEqual(expect.objectContaining({ id: far, hp: 15 }))
})

test('a season ends once, and pays all players who have fought in it', () => {
  const player = warrior(HunBattle)
  enter(player)
  lineUp(player)
  const mails = () => player.state.mailbox?.mails.length ?? 0
  const before = mails()
  const told = player.ask(Ask.gmCommand, { command: `ziroduv ${EndMath}` })
  expect(bodies(told, Tell.ziroDuvResult)).toMatchObject([
    { rank_guild: expect.any(Number), rank_role: expect.any(Number) },
  ])
  // One mail is for the guild's rank and one for the player's own.
  expect(mails()).toBe(before + 2)
  const season = bodies(player.ask(Ask.ziroDuvSeason, { season: 0 }), Tell.ziroDuvSeason)[0]?.season ?? 0
  // Starting the next registration must not pay the old season a second time, so the number of
  // mails stays the same.
  player.ask(Ask.gmCommand, { command: `ziroduv ${BaoMing}` })
  expect(mails()).toBe(before + 2)
  expect(bodies(player.ask(Ask.ziroDuvGuildRanks, { season }), Tell.ziroDuvGuildRank).length).toBeGreaterThan(7)
  // The results remain under the old number, while the present season has moved on by one.
  expect(bodies(player.ask(Ask.ziroDuvSeason, { season: 0 }), Tell.ziroDuvSeason)[0]).toMatchObject({
    stage: BaoMing,
    season: season + 1,
  })
})

test.each(['goes on', 'is dissolved'])(
  'a player who leaves the guild during the war is out, and keeps the prize: the guild %s',
  (fate) => {
    const player = warrior(HunBattle)
    const { world, state } = player
    enter(player)
    lineUp(player)
    // More points than the others have, so that both the guild and the player come first.
    own(player).score = 9000
    const guild = guildOf(player.player) as Guild
    world.attempts.run(() => leave(player.player, guild))
    enter(player)
    // The team is out but keeps the id of its former guild, for which its points go on counting.
    expect([own(player).state, own(player).guild, tipOf(lineUp(player))]).toEqual([
      View,
      guild.id,
      ZiroDuvTip.cannotEnter,
    ])
    // in the same guild, as in another one, the team begins again
    world.attempts.run(() => join(player.player, guild))
    enter(player)
    // muster carries the score over to the new team. It credits the guild with 9000 and takes the
    // same 9000 off again, so a return to the same guild changes nothing in the sum.
    expect(own(player).state).toBe(Buzhen)
    world.attempts.run(() => leave(player.player, guild))
    // retire deletes a team that is still in Buzhen, and the score would go with it. A team in
    // Defend is kept and marked as having left.
    Object.assign(own(player), { state: Defend })
    enter(player)
    const best = bodies(player.ask(Ask.ziroDuvGuildRanks, { season: 0 }), Tell.ziroDuvGuildRank)[0]
      ?.guild_info as unknown as { guild_id: string }
    expect(best.guild_id).toBe(String(guild.id))
    if (fate === 'is dissolved') {
      // Removes the guild's record while the war still names the guild. The results and the prizes
      // must come out the same without it.
      delete player.player.common('guilds').all[guild.id]
    }
    const told = player.ask(Ask.gmCommand, { command: `ziroduv ${EndMath}` })
    expect(bodies(told, Tell.ziroDuvResult)).toEqual([{ rank_guild: 1, rank_role: 1 }])
    const names = (state.mailbox?.mails ?? []).map(({ title_placeholder = [] }) => title_placeholder[0])
    // Both prizes arrive, and they are told apart by the contest named first in each mail's title.
    // Other mails may lie in the mailbox, too.
    expect(names).toEqual(expect.arrayContaining([CONTESTS.ziroduv, CONTESTS.ziroduvGuild]))
  },
)

test('the war goes on while players look on, and all changes are sent', () => {
  const player = warrior()
  enter(player)
  const heard = new Set<number>()
  // Goes on second by second and keeps only the ids, since the test asks which kinds of messages
  // are sent and not how many.
  for (let seconds = 0; seconds < 180; seconds++) {
    for (const { id } of player.wait(1)) {
      heard.add(id)
    }
  }
  expect([...heard]).toEqual(
    expect.arrayContaining([
      Tell.ziroDuvMarch,
      Tell.ziroDuvBuilding,
      Tell.ziroDuvClock,
      Tell.ziroDuvArrival,
      Tell.ziroDuvFight,
      Tell.ziroDuvLeaving,
      Tell.ziroDuvMarchOver,
    ]),
  )
  const { fights, teams } = warOf(player)
  expect(new Set(Object.values(teams).map(({ state }) => state)).has(XingJun)).toBe(true)
  // While a fight runs its attacker must be in Battle.
  for (const { attacker } of fights) {
    expect(teams[attacker]?.state).toBe(Battle)
  }
  player.ask(Ask.leaveZiroDuv, { msg: 0 })
  // A player who no longer looks on gets no marches, although teams go on moving.
  expect(player.wait(5).filter(({ id }) => id === Tell.ziroDuvMarch)).toEqual([])
})

test('the reports match the results of the members', () => {
  const player = warrior()
  enter(player)
  lineUp(player)
  for (let seconds = 0; seconds < 240; seconds++) {
    player.wait(1)
  }
  player.ask(Ask.leaveZiroDuv, { msg: 0 })
  // all earlier fights and marches are over
  player.wait(300)
  const members = bodies(player.ask(Ask.ziroDuvMembers, { msg: 0 }), Tell.ziroDuvMembers)[0]?.role_info as unknown as {
    readonly [field in 'role_id' | 'kill_count' | 'attack_count']: never
  }[]
  // Builds a pair for each member in the order of `members`: duels won, and reports of fights
  // against guards. The pairs can thus be compared one to one with the members' own counts.
  const told = members.map(({ role_id }) => {
    const reports = bodies(player.ask(Ask.ziroDuvReports, { role_id }), Tell.ziroDuvReports)[0]
      ?.report as unknown as Report[]
    // Guards have no guild name, so a fight is a duel between teams only if both sides have one.
    const isOverPeople = ({ attack, defense }: Report) => [attack, defense].every((side) => side?.guild_name)
    const duels = reports.filter(isOverPeople)
    // Result 1 means that the attacker won. A member has won as attacker with 1, or as defender
    // with any other result: there both comparisons are false, and so equal.
    const isWon = ({ attack, result }: Report) => (attack?.role_id === role_id) === (result === 1)
    return [duels.filter(isWon).length, reports.length - duels.length]
  })
  expect(told).toEqual(members.map(({ kill_count, attack_count }) => [kill_count, attack_count]))
  // Without this, the comparison above would also hold if nobody had fought and all counts were 0.
  expect(told.flat().reduce((sum, count) => sum + count, 0)).toBeGreaterThan(5)
})
