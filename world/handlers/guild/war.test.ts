import { expect, test } from 'vitest'
import { RankEnum } from '../../../src/ranks/RankEnum'
import type { Player } from '../../Player'
import { type Visitor, visit } from '../../testing'
import { guildsOf } from './castGuilds'
import { guildById } from './melee/records'
import { type Guild, leave } from './records'

const HOUR = 3600
const ids = (messages: readonly { id: number }[]) => messages.map(({ id }) => id)
// biome-ignore lint/suspicious/noExplicitAny: messages of many kinds
const all = (messages: readonly { id: number; body: any }[], wanted: number) =>
  messages.filter(({ id }) => id === wanted).map(({ body }) => body)

function soldier(level = 400): Visitor {
  const player = visit({ gm: true })
  player.ask(10405, { command: 'stage 40' })
  const [guild] = guildsOf(player.world, player.state.nid).filter(({ check }) => check === 0)
  player.ask(10714, { guild_id: guild?.id })
  for (const partner of Object.values(player.state.partners)) {
    Object.assign(partner, { level, star: 9, break_level: 20 })
  }
  return player
}

/** The camps, and the defenders of the guild that is attacked. */
function look(player: Visitor) {
  const told = player.ask(16001, { guild_id: player.state.guild })
  const own = all(told, 36002).find(({ guild_id }) => guild_id === player.state.guild)
  const members = all(told, 36001).filter(({ guild_id }) => guild_id === own.attack_guild_id)
  return { told, own, members }
}

test('a guild learns whom it attacks, and what its people have lost', () => {
  const player = soldier()
  const { told, own, members } = look(player)
  expect(all(told, 36002)).toHaveLength(2)
  expect(own.attack_guild_id).not.toBe(player.state.guild)
  expect(members.length).toBeGreaterThan(5)
  expect(all(told, 36004)).toMatchObject([{ type: 1, fight_count: 0 }])
})

test('stars are taken by rising difficulty; who has none left is swept once', () => {
  const player = soldier()
  const { own, members } = look(player)
  const target = members.find(({ star }) => star === 0)
  const fight = (difficulty: number) => player.ask(16002, { player_id: target.role_id, difficulty })
  const told = fight(2)
  expect(ids(told).indexOf(50012)).toBeLessThan(ids(told).indexOf(36005))
  expect(all(told, 36001)).toMatchObject([{ role_id: target.role_id, star: 2 }])
  expect(all(told, 36002)).toMatchObject([{ star: own.star + 2, score: own.score + 20 }])
  expect(ids(fight(1))).toContain(50005)
  expect(all(fight(3), 36001)).toMatchObject([{ star: 3 }])
  const sweep = () => ids(player.ask(16004, { role_id: target.role_id }))
  expect([sweep().includes(50010), sweep().includes(50010)]).toEqual([true, false])
  expect(player.state.war).toMatchObject({ count: 3, swept: [target.role_id] })
  const logs = all(player.ask(16005, { guild_id: own.attack_guild_id }), 36003)
  expect(logs.at(-1)).toMatchObject({ role_id: target.role_id, is_attack: 0, result: 1, difficult: 3 })
  // everybody whom the log speaks of is told, also who has left his guild since
  const { world } = player
  const guild = guildById(world, own.attack_guild_id) as Guild
  world.attempts.run(() => leave(world.players.get(target.role_id) as Player, guild))
  const named = all(player.ask(16005, { guild_id: own.attack_guild_id }), 36001)
  expect(named).toContainEqual(expect.objectContaining({ role_id: target.role_id, guild_id: 0 }))
  expect(named).toContainEqual(expect.objectContaining({ role_id: player.state.role_id }))
})

test('six challenges a day, within the hours; the day decides who has won', () => {
  const player = soldier()
  const members = look(player).members.filter(({ star }) => star < 3)
  for (const { role_id } of members.slice(0, 6)) {
    player.ask(16002, { player_id: role_id, difficulty: 3 })
  }
  expect(player.state.war?.count).toBe(6)
  expect(ids(player.ask(16002, { player_id: members[6]?.role_id, difficulty: 3 }))).toContain(50005)
  player.wait(20 * HOUR)
  expect(look(player).own.star).toBeGreaterThan(0)
  player.wait(4 * HOUR)
  const { own } = look(player)
  expect([own.star, own.win_count + own.fail_count, player.state.war?.count]).toEqual([0, 4, 0])
  const rows = player.ask(11502, { type: RankEnum.Type.GuildWar })
  expect(all(rows, 31503).length).toBeGreaterThan(4)
})
