/*
 * Turns the guilds of several servers into leaderboard rows. Each guild is valued once, those at 0
 * or below drop out, and the sorted position gives the place. `guildRanking` wraps this for a
 * viewing player and picks that player's own row from the same result.
 */
import type { Message } from '../../../proto'
import type { Player } from '../../Player'
import type { RankRows } from '../../ranks'
import type { World } from '../../World'
import { guildsOf } from './castGuilds'
import { type Guild, leaderOf, powerOf, serverOfGuild } from './records'

type Row = Partial<Message<'Rank_Row'>>

/** Guilds of these servers, best first. `worthOf` gives what counts; those without any have no place. */
export function rankedGuilds(
  world: World,
  servers: readonly number[],
  worthOf: (guild: Guild) => number,
  more: (guild: Guild) => Row = () => ({}),
): Row[] {
  // Equal values go to the lower id, so places are never shared. Guilds 7 and 4 with 50 each and
  // guild 9 with 20 come out as 4, 7, 9 in places 1, 2, 3.
  return servers
    .flatMap((nid) => guildsOf(world, nid))
    .map((guild) => ({ guild, value: worthOf(guild) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value || a.guild.id - b.guild.id)
    .map(({ guild, value }, at) => {
      const { id, name, flag, flag_sign, level } = guild
      const leader_name = world.players.get(leaderOf(guild).role_id)?.state.name ?? ''
      const looks = { guild_id: id, guild_name: name, flag, flag_sign, level, server_id: serverOfGuild(id) }
      // `more` is spread last, so its fields replace those above it.
      return {
        ...looks,
        leader_name,
        guild_power: powerOf(world, guild),
        value: String(value),
        index: at + 1,
        ...more(guild),
      }
    })
}

/** The same as a leaderboard's rows. */
export const guildRanking =
  (servers: (player: Player) => readonly number[], worthOf: (player: Player, guild: Guild) => number): RankRows =>
  (player) => {
    // A player without a guild, or whose guild has no worth, finds no row and gets index 0.
    const rows = rankedGuilds(player.world, servers(player), (guild) => worthOf(player, guild))
    return { rows, own: rows.find(({ guild_id }) => guild_id === player.state.guild) ?? { index: 0 } }
  }
