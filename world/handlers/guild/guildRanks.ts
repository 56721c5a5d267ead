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

/** Ranks guilds by `worthOf`, the best first; guilds without any points have no place. */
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

/** The place of a guild by `worthOf`, also of a dissolved one; infinite without any points. */
export function placeAmong(guilds: readonly Guild[], worthOf: (guild: number) => number, id: number): number {
  const worth = worthOf(id)
  const isBefore = (other: number): boolean => worthOf(other) > worth || (worthOf(other) === worth && other < id)
  return worth > 0 ? 1 + guilds.filter((one) => isBefore(one.id)).length : Number.POSITIVE_INFINITY
}

/** role -> the guilds for which the role has won points in a contest */
export interface Sides {
  [role: number]: readonly number[]
}

export function takeSide(sides: Sides, { state }: Player): void {
  const { role_id, guild = 0 } = state
  sides[role_id] = [...new Set([...(sides[role_id] ?? []), guild])]
}

interface Contest {
  readonly name: Parameters<typeof sendPrize>[1]
  /** the contest's page: players for whom it isn't open yet get no prize */
  readonly page: ViewName
  /** the servers whose players get prizes */
  readonly servers: readonly number[]
  readonly guilds: readonly Guild[]
  /** gives points also for dissolved guilds */
  readonly worthOf: (guild: number) => number
  readonly sides?: Sides
  readonly awardAt: (place: number) => readonly Reward[]
}

/**
 * Sends the prizes of a guild contest: to all present members, also inactive ones, and to former members who have won points
 * for the guild. A player with two guilds gets the prize of the better place.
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
