import type { Message } from '../../../proto'
import type { ViewName } from '../../../src/app/registry'
import { isOfCast } from '../../cast/people'
import { isOpen } from '../../openings'
import type { Player, Reward } from '../../Player'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { sendPrize } from '../mails'
import { type Guild, leaderOf, powerOf, serverOfGuild } from './records'

type Row = Partial<Message<'Rank_Row'>>

/** Guilds by whatever counts, the best first; those without any of it have no place. */
export function rankGuilds(
  world: World,
  guilds: readonly Guild[],
  worthOf: (guild: Guild) => number,
  ownId = 0,
): { rows: Row[]; own: Row } {
  const ranked = guilds
    .map((guild) => ({ guild, value: worthOf(guild) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value || a.guild.id - b.guild.id)
  const rows = ranked.map(({ guild, value }, at): Row => {
    const { id, name, flag, flag_sign, level } = guild
    const { role_id } = leaderOf(guild)
    const leader_name = world.players.get(role_id)?.state.name ?? ''
    const looks = { guild_id: id, guild_name: name, flag, flag_sign, level, server_id: serverOfGuild(id) ?? 0 }
    return { ...looks, role_id, leader_name, guild_power: powerOf(world, guild), value: String(value), index: at + 1 }
  })
  return { rows, own: rows.find(({ guild_id }) => guild_id === ownId) ?? { index: 0 } }
}

/** A guild's place by whatever counts, also that of one that is no more; infinite for one without any of it. */
export function placeAmong(guilds: readonly Guild[], worthOf: (guild: number) => number, id: number): number {
  const worth = worthOf(id)
  const isBefore = (other: number): boolean => worthOf(other) > worth || (worthOf(other) === worth && other < id)
  return worth > 0 ? 1 + guilds.filter((one) => isBefore(one.id)).length : Number.POSITIVE_INFINITY
}

/** Player -> the guilds for which he has won something in a contest. */
export interface Sides {
  [role: number]: readonly number[]
}

export function takeSide(sides: Sides, { state }: Player): void {
  const { role_id, guild = 0 } = state
  sides[role_id] = [...new Set([...(sides[role_id] ?? []), guild])]
}

interface Contest {
  readonly name: Parameters<typeof sendPrize>[1]
  /** who can't see it yet takes no part */
  readonly page: ViewName
  /** whose players are paid */
  readonly servers: readonly number[]
  readonly guilds: readonly Guild[]
  /** also of guilds that are no more */
  readonly worthOf: (guild: number) => number
  readonly sides?: Sides
  readonly awardAt: (place: number) => readonly Reward[]
}

/**
 * What its place brings is for all a guild's people, also for those who have only looked on, and for whoever has won
 * something for it, wherever he is by now. Who is owed the prizes of two guilds gets the better one.
 */
export function payGuilds(world: World, { name, page, servers, guilds, worthOf, sides = {}, awardAt }: Contest): void {
  for (const role of world.players.values()) {
    const { role_id, nid, guild = 0 } = role.facts
    const own = [guild, ...(sides[role_id] ?? [])].filter((id) => id > 0)
    const place = Math.min(...own.map((id) => placeAmong(guilds, worthOf, id)))
    if (servers.includes(nid) && Number.isFinite(place) && !isOfCast(role) && isOpen(role, uiidOf(page))) {
      sendPrize(role, name, awardAt(place))
    }
  }
}
