import type { Message } from '../../../proto'
import type { ViewName } from '../../../src/app/registry'
import { isOfCast } from '../../cast/people'
import { isOpen } from '../../openings'
import type { Reward } from '../../Player'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { sendPrize } from '../mails'
import { type Guild, leaderOf, powerOf, rolesOf, serverOfGuild } from './records'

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

/** What its place brings is for all its people who can see the contest, also for those who have only looked on. */
export function payGuild(
  world: World,
  guild: Guild | undefined,
  [contest, page]: readonly [contest: Parameters<typeof sendPrize>[1], page: ViewName],
  things: readonly Reward[],
): void {
  for (const role of guild ? rolesOf(world, guild) : []) {
    if (!isOfCast(role) && isOpen(role, uiidOf(page))) {
      sendPrize(role, contest, things)
    }
  }
}
