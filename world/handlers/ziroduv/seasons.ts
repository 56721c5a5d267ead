// Rankings of the present and of earlier seasons, and the prizes at the end.

import type { Draft, Message } from '../../../proto'
import { Tell } from '../../../proto'
import { TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import type { WarAwardRow } from '../../../src/mapwar/ziroduv/tables'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { neighbours } from '../../neighbours'
import { isOpen } from '../../openings'
import type { Player, Reward } from '../../Player'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { guildsOf } from '../guild/castGuilds'
import { guildById } from '../guild/melee/records'
import { type Guild, guildOf, leaderOf, powerOf } from '../guild/records'
import { sendPrize } from '../mails'
import { playersOf } from '../mapwar/war'
import { infoOf } from './faces'
import { type Scene, type Season, teamsOf, type War } from './war'

type GuildInfo = Draft<Message<'Tdhw_Guild'>>
type Awards = 'RewardGuild' | 'RewardRole'

const { Buzhen } = TdhwTeamState
/** number of seasons before the world's first one, whose results are made up */
const EARLIER = 12
/** number of seasons with a ranking */
const KEPT = 11
const MOST_PEOPLE = 50

/** The number of the season, from 1 on. */
export const seasonOf = ({ id }: War): number => EARLIER + id

const best = <T extends { score?: number }>(rows: readonly T[]): T[] =>
  [...rows].sort((a, b) => (b.score ?? 0) - (a.score ?? 0))

function guildInfo(world: World, guild: Guild, score: number): GuildInfo {
  const leader = world.players.get(leaderOf(guild).role_id)
  const { id, name: guild_name, flag, flag_sign } = guild
  const power = powerOf(world, guild)
  return { guild_id: String(id), guild_name, flag, flag_sign, role_name: leader?.state.name ?? '', power, score }
}

// ---------------------------------------------------------------- the present season

/** A guild's points: those for its buildings, and those of its teams. */
function scoreOf({ points, teams }: War, guild: number): number {
  const own = Object.values(teams).filter((team) => team.guild === guild)
  return own.reduce((sum, { score }) => sum + score, points[guild] ?? 0)
}

/** The guilds that have signed up, the best first. Before that, all guilds in the order of their power. */
function guildsNow({ world, home, war }: Scene): GuildInfo[] {
  const signed = Object.keys(war.signed).flatMap((id) => guildById(world, Number(id)) ?? [])
  const all =
    war.step > 0 && signed.length > 0 ? signed : neighbours(world, home).flatMap((nid) => guildsOf(world, nid))
  const rows = all.map((guild) => guildInfo(world, guild, scoreOf(war, guild.id)))
  return best(rows.sort((a, b) => Number(b.power) - Number(a.power)))
}

/** The participants whose team is lined up, the best first. */
const peopleNow = ({ world, war }: Scene): Season['people'] =>
  best(teamsOf(war).flatMap(([role, team]) => (team.state === Buzhen ? [] : infoOf(world, role, team))))

// ---------------------------------------------------------------- earlier seasons

/** A pseudo-random number that is always the same for a season and an id. */
const chance = (season: number, id: number): number =>
  Math.abs(Math.sin(season * 12.9898 + id * 78.233) * 43_758.5453) % 1

/** The result of a season before the world's first one, made from the power of the cast. */
function imagined({ world, home }: Scene, season: number): Season {
  const servers = neighbours(world, home)
  const guilds = servers
    .flatMap((nid) => guildsOf(world, nid))
    .map((guild) => {
      const force = Math.sqrt(Number(powerOf(world, guild)))
      return guildInfo(world, guild, Math.round(force * (6 + 8 * chance(season, guild.id))))
    })
  const people = servers
    .flatMap((nid) => castOf(world, nid))
    .map((role) => {
      const { role_id, role_name, head, head_frame, power } = faceOf(role)
      const score = Math.round(Math.sqrt(Number(power)) * (0.5 + chance(season, role_id)))
      return { role_id: String(role_id), role_name, head, head_frame, power, score }
    })
  return { guilds: best(guilds), people: best(people) }
}

/** The rankings of a season; 0 means the present one. */
function rankingOf(scene: Scene, season: number): Season {
  const now = seasonOf(scene.war)
  if (season === 0 || season === now) {
    return { guilds: guildsNow(scene), people: peopleNow(scene) }
  }
  const kept = scene.world.common('ziroduvSeasons', scene.home)[season]
  return kept ?? (season > 0 && season < now ? imagined(scene, season) : { guilds: [], people: [] })
}

const placeIn = (ids: readonly (string | undefined)[], id: number): number => 1 + ids.indexOf(String(id))

export function tellGuildRanks(player: Player, scene: Scene, asked: number): void {
  const season = asked || seasonOf(scene.war)
  const { guilds } = rankingOf(scene, season)
  for (const [at, guild_info] of guilds.entries()) {
    player.push(Tell.ziroDuvGuildRank, { season, index: at + 1, guild_info })
  }
  const own = guildOf(player)?.id ?? 0
  player.push(Tell.ownZiroDuvPlace, {
    index: placeIn(
      guilds.map(({ guild_id }) => guild_id),
      own,
    ),
  })
}

/** Sends the best participants, and the player's own row. */
export function tellPeopleRanks(player: Player, scene: Scene, asked: number): void {
  const season = asked || seasonOf(scene.war)
  const own = String(player.state.role_id)
  for (const [at, role_info] of rankingOf(scene, season).people.entries()) {
    if (at < MOST_PEOPLE || role_info.role_id === own) {
      player.push(Tell.ziroDuvPersonRank, { season, index: at + 1, role_info })
    }
  }
}

// ---------------------------------------------------------------- end of a season

/** The award for a place. It depends on the age of the player's server. */
function awardFor(table: Awards, place: number, days: number): readonly Reward[] {
  const groups = cfg.get('Vazoziz').get(table).values
  const group = groups.filter((rows) => Number(rows.values[0]?.id) <= days).at(-1)
  return group?.values.find(({ rank }: WarAwardRow) => place > 0 && place <= rank)?.rank_award ?? []
}

/** Sends the prizes for the places of the player's guild and of the player. */
function settleFor(player: Player, place: { readonly guild: number; readonly role: number }): void {
  const { world, state } = player
  const server = world.servers.find(({ id }) => id === state.nid)
  const days = server ? world.openDays(server) : 1
  sendPrize(player, 'ziroduvGuild', awardFor('RewardGuild', place.guild, days))
  sendPrize(player, 'ziroduv', awardFor('RewardRole', place.role, days))
  player.push(Tell.ziroDuvResult, { rank_guild: place.guild, rank_role: place.role })
}

/** Saves the rankings and sends the prizes, once in a season. Players for whom the page isn't open get none. */
export function endSeason(scene: Scene): void {
  const { world, home, war } = scene
  const seasons = world.common('ziroduvSeasons', home)
  const now = seasonOf(war)
  if (seasons[now]) {
    return
  }
  const { guilds, people } = rankingOf(scene, now)
  seasons[now] = { guilds, people: people.slice(0, MOST_PEOPLE) }
  for (const old of Object.keys(seasons).map(Number)) {
    if (old <= now - KEPT) {
      delete seasons[old]
    }
  }
  const [guildIds, roleIds] = [guilds.map(({ guild_id }) => guild_id), people.map(({ role_id }) => role_id)]
  // a dissolved guild comes after all guilds with at least as many points
  const placeOf = (guild: number): number =>
    placeIn(guildIds, guild) || 1 + guilds.filter(({ score = 0 }) => score >= scoreOf(war, guild)).length
  for (const player of playersOf(world, home)) {
    const { role_id, guild: own = 0 } = player.state
    const guild = war.teams[role_id]?.guild ?? own
    if (war.homes[guild] && isOpen(player, uiidOf('ZiroDuvSearonWin'))) {
      settleFor(player, { guild: placeOf(guild), role: placeIn(roleIds, role_id) })
    }
  }
}
