/*
 * Plays the guild war through a simulated client: requests go in, and the checks read the messages
 * that come back and the player's state. Each test gets a strong player in a guild from one helper
 * and reads both camps through another, whose request also starts the war if it has not begun. The
 * tests cover the first view, one target from first fight to sweep and log, and the change of day.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { RankEnum } from '../../../src/ranks/RankEnum'
import type { Player } from '../../Player'
import { type VisitOptions, type Visitor, visit } from '../../testing'
import { guildsOf } from './castGuilds'
import { guildById } from './melee/records'
import { type Guild, leave } from './records'

const ids = (messages: readonly { id: number }[]) => messages.map(({ id }) => id)
// biome-ignore lint/suspicious/noExplicitAny: messages of many kinds
const all = (messages: readonly { id: number; body: any }[], wanted: number) =>
  messages.filter(({ id }) => id === wanted).map(({ body }) => body)

function soldier(level = 400, options: VisitOptions = {}): Visitor {
  const player = visit({ gm: true, ...options })
  player.ask(Ask.gmCommand, { command: 'stage 40' })
  // With check 0 the guild takes applicants at once, so the player is a member before the next
  // request.
  const [guild] = guildsOf(player.world, player.state.nid).filter(({ check }) => check === 0)
  player.ask(Ask.joinGuild, { guild_id: guild?.id })
  for (const partner of Object.values(player.state.partners)) {
    Object.assign(partner, { level, star: 9, break_level: 20 })
  }
  return player
}

/** The state of both guilds, and the defenders of the guild that is attacked. */
function look(player: Visitor) {
  // This request also marks the player as a watcher, which later pushes about other players'
  // fights depend on.
  const told = player.ask(Ask.warGuild, { guild_id: player.state.guild })
  const own = all(told, Tell.warGuild).find(({ guild_id }) => guild_id === player.state.guild)
  // Members of both guilds arrive in one reply, so the attacked guild's id has to be read from the
  // own guild's row first.
  const members = all(told, Tell.warMember).filter(({ guild_id }) => guild_id === own.attack_guild_id)
  return { told, own, members }
}

test('the client gets the other guild, and the stars that members have lost', () => {
  const player = soldier()
  const { told, own, members } = look(player)
  expect(all(told, Tell.warGuild)).toHaveLength(2)
  expect(own.attack_guild_id).not.toBe(player.state.guild)
  expect(members.length).toBeGreaterThan(5)
  expect(all(told, Tell.ownWar)).toMatchObject([{ type: 1, fight_count: 0 }])
})

test('stars are won by rising difficulty; a role without stars can be swept once', () => {
  const player = soldier()
  const { own, members } = look(player)
  // The first request lets some of the cast strike, so members may have lost stars already; the
  // sums below need a target that starts at 0.
  const target = members.find(({ star }) => star === 0)
  const fight = (difficulty: number) => player.ask(Ask.fightInWar, { player_id: target.role_id, difficulty })
  const mate = soldier(1, { uid: 'mate', world: player.world })
  look(mate)
  const told = fight(2)
  expect(ids(told).indexOf(Tell.battleResult)).toBeLessThan(ids(told).indexOf(Tell.warFight))
  expect(all(told, Tell.warMember)).toMatchObject([{ role_id: target.role_id, star: 2 }])
  // Only stars beyond those already lost count for the guild: here 2 - 0 = 2.
  expect(all(told, Tell.warGuild)).toMatchObject([{ star: own.star + 2, score: own.score + 20 }])
  // the open page of a member shows it, too
  const heard = mate.take()
  expect(all(heard, Tell.warMember)).toMatchObject([{ role_id: target.role_id, star: 2 }])
  expect(all(heard, Tell.warGuild)).toMatchObject([{ guild_id: player.state.guild, star: own.star + 2 }])
  // One star is not more than the two already lost, so the challenge is refused before it counts
  // as a try.
  expect(ids(fight(1))).toContain(Tell.tip)
  expect(all(fight(3), Tell.warMember)).toMatchObject([{ star: 3 }])
  const sweep = () => ids(player.ask(Ask.sweepInWar, { role_id: target.role_id }))
  expect([sweep().includes(Tell.award), sweep().includes(Tell.award)]).toEqual([true, false])
  // Two fights and one sweep make 3; the refused fight and the refused second sweep add nothing.
  expect(player.state.war).toMatchObject({ count: 3, swept: [target.role_id] })
  expect(player.state.deeds?.guildWars).toBe(3)
  const logs = all(player.ask(Ask.warLog, { guild_id: own.attack_guild_id }), Tell.warLog)
  // A fight is logged in both camps; the defender's entry has is_attack 0, while result 1 still
  // means that the attacker won.
  expect(logs.at(-1)).toMatchObject({ role_id: target.role_id, is_attack: 0, result: 1, difficult: 3 })
  // all roles of the log are sent, also former members
  const { world } = player
  const guild = guildById(world, own.attack_guild_id) as Guild
  world.attempts.run(() => leave(world.players.get(target.role_id) as Player, guild))
  const named = all(player.ask(Ask.warLog, { guild_id: own.attack_guild_id }), Tell.warMember)
  // The log finds roles by id in the world, so someone who has left is still sent, with guild 0.
  expect(named).toContainEqual(expect.objectContaining({ role_id: target.role_id, guild_id: 0 }))
  expect(named).toContainEqual(expect.objectContaining({ role_id: player.state.role_id }))
})

test('a day has six challenges within its hours, and decides which guild has won', () => {
  const player = soldier()
  // Members with three lost stars can't be challenged, and a refusal would leave the count below
  // six.
  const members = look(player).members.filter(({ star }) => star < 3)
  for (const { role_id } of members.slice(0, 6)) {
    player.ask(Ask.fightInWar, { player_id: role_id, difficulty: 3 })
  }
  expect(player.state.war?.count).toBe(6)
  expect(ids(player.ask(Ask.fightInWar, { player_id: members[6]?.role_id, difficulty: 3 }))).toContain(Tell.tip)
  player.wait(20 * HOUR)
  expect(look(player).own.star).toBeGreaterThan(0)
  player.wait(4 * HOUR)
  const { own } = look(player)
  // The cast's guild starts with 3 rounds split between wins and fails, and the day's end adds
  // one: 3 + 1 = 4. Stars and tries return to 0.
  expect([own.star, own.win_count + own.fail_count, player.state.war?.count]).toEqual([0, 4, 0])
  const rows = player.ask(Ask.guildRanking, { type: RankEnum.Type.GuildWar })
  expect(all(rows, Tell.guildRank).length).toBeGreaterThan(4)
})
