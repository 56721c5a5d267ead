// Registration of guilds for a season, and the teams of their members.
import { WEEK_DAYS } from '../../../src/app/spans'
import { GuildPostEnum } from '../../../src/guild/GuildVal'
import { TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { updatedCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { dayOf } from '../../days'
import { neighbours } from '../../neighbours'
import type { Player } from '../../Player'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import type { World } from '../../World'
import { guildsOf } from '../guild/castGuilds'
import { guildById } from '../guild/melee/records'
import { credit, type Guild, guildOf, leaderOf, memberOf, powerOf, rolesOf } from '../guild/records'
import { known } from './faces'
import { settle } from './fights'
import { ground } from './ground'
import { goOut, lasting } from './moves'
import { isOnMap, rules, type Scene, type Team, teamsOf, type War } from './war'

const { Buzhen, Defend, View } = TdhwTeamState
/** the first Monday of 1970, counted in days */
const MONDAY = 4
/** seconds by which the first decisions of cast teams are spread */
const FIRST_STEPS = 40

// ---------------------------------------------------------------- registration

const weekOf = (day: number): number => Math.floor((day - MONDAY) / WEEK_DAYS)

function keptGuilds(world: World, home: number) {
  const kept = world.common('ziroduvGuilds', home)
  const week = weekOf(world.today())
  return kept.week === week ? kept : Object.assign(kept, { week, signs: {} })
}

export function countSignIn(player: Player, home: number): void {
  const { signs } = keptGuilds(player.world, home)
  const { guild = 0 } = player.state
  signs[guild] = (signs[guild] ?? 0) + 1
}

/** The number of members' sign-ins since Monday. Each member of the cast counts once a day. */
export function signInsOf(world: World, home: number, guild: Guild): number {
  const days = 1 + ((dayOf(world.now()) - MONDAY) % WEEK_DAYS)
  const cast = rolesOf(world, guild).filter(isOfCast).length
  return (keptGuilds(world, home).signs[guild.id] ?? 0) + cast * days
}

function isFit(world: World, home: number, guild: Guild): boolean {
  const { min_member_count, min_sign_count, min_power } = rules()
  return (
    guild.members.length >= min_member_count &&
    signInsOf(world, home, guild) >= min_sign_count &&
    Number(powerOf(world, guild)) >= min_power
  )
}

/** The player's guild; refuses if the player isn't an officer. */
function officersGuild(player: Player): Guild {
  const guild = guildOf(player) ?? player.refuse(ZiroDuvTip.noGuild)
  const post = memberOf(guild, player.state.role_id)?.post ?? 0
  return post > GuildPostEnum.member ? guild : player.refuse(ZiroDuvTip.officersOnly)
}

export function signUp(player: Player, { war, home }: Scene): void {
  const guild = officersGuild(player)
  if (war.signed[guild.id]) {
    player.refuse(ZiroDuvTip.signed)
  }
  if (!isFit(player.world, home, guild)) {
    player.refuse(ZiroDuvTip.requirements)
  }
  war.signed[guild.id] = player.world.now()
}

export const signsUpAlone = (world: World, home: number, guild: number): number =>
  Number(!!keptGuilds(world, home).auto[guild])

export function signUpAlone(player: Player, home: number, auto: number): void {
  const { id } = officersGuild(player)
  keptGuilds(player.world, home).auto[id] = Number(auto === 1)
}

/**
 * Signs up the guilds of the cast, and guilds with automatic registration, if they meet the conditions. Runs at the beginning
 * and at the end of the registration.
 */
export function signWilling({ world, home, war }: Scene): void {
  const { auto } = keptGuilds(world, home)
  const servers = neighbours(world, home)
  for (const nid of servers) {
    updatedCast(world, nid)
  }
  for (const guild of servers.flatMap((nid) => guildsOf(world, nid))) {
    const leader = world.players.get(leaderOf(guild).role_id)
    const isWilling = auto[guild.id] || (leader && isOfCast(leader))
    if (isWilling && !war.signed[guild.id] && isFit(world, home, guild)) {
      war.signed[guild.id] = world.now()
    }
  }
}

// ---------------------------------------------------------------- beginning of the battle

/** Gives homes to the guilds: first to those with players, then by power. Without a free home a guild doesn't take part. */
export function settleHomes(scene: Scene): void {
  const { world, war } = scene
  const guilds = Object.keys(war.signed).flatMap((id) => guildById(world, Number(id)) ?? [])
  const rankOf = (guild: Guild) =>
    Number(powerOf(world, guild)) + (rolesOf(world, guild).some((role) => !isOfCast(role)) ? 1e12 : 0)
  const best = guilds.map((guild) => ({ guild, rank: rankOf(guild) })).sort((a, b) => b.rank - a.rank)
  for (const { guild } of best) {
    moveIn(war, guild.id)
  }
  war.signed = Object.fromEntries(Object.entries(war.signed).filter(([id]) => war.homes[Number(id)]))
}

/** Gives a guild the next home, from both ends of the map in turn, so that no part stays empty. */
function moveIn(war: War, guild: number): void {
  const taken = Object.values(war.homes)
  const free = ground().homes.filter((id) => !taken.includes(id))
  const home = free[(taken.length * 5) % Math.max(1, free.length)]
  if (home !== undefined && !war.homes[guild]) {
    war.homes[guild] = home
    war.places[home] = { guild }
  }
}

export function musterAll(scene: Scene): void {
  for (const id of Object.keys(scene.war.homes).map(Number)) {
    const guild = guildById(scene.world, id)
    for (const role of guild ? rolesOf(scene.world, guild) : []) {
      muster(scene, role)
    }
  }
  const stages = teamsOf(scene.war).map(([role]) => known(scene.world, role)?.face.stage ?? 1)
  scene.war.level = Math.max(1, stages.sort((a, b) => a - b)[Math.floor(stages.length / 2)] ?? 1)
}

/** Takes a role out of the war when it leaves its guild. Its points still count for the guild and for the role's own prize. */
function retire(scene: Scene, role: number, team: Team): void {
  const { war } = scene
  if (team.state === Buzhen) {
    delete war.teams[role]
  } else if (team.state !== View) {
    for (const fight of war.fights.filter(({ attacker, defender }) => attacker === role || defender === role)) {
      settle(scene, fight)
    }
    goOut(scene, role, team)
    team.hasLeft = true
  }
}

/**
 * Returns the role's team, if its guild takes part. A team of a new guild begins again; players line up their team themselves.
 */
export function muster(scene: Scene, role: Player): Team | undefined {
  const { war, world } = scene
  const { role_id, guild = 0 } = role.state
  const at = war.homes[guild]
  const team = war.teams[role_id]
  if (!at) {
    team && retire(scene, role_id, team)
    return undefined
  }
  if (team?.guild === guild && !team.hasLeft) {
    return team
  }
  const isPlayers = !isOfCast(role)
  if (team) {
    // the points stay with the guild for which they were won
    credit(war.points, team.guild, team.score)
    credit(war.points, guild, -team.score)
  }
  const { vit, lives } = rules()
  const fresh = { vit, lives, score: 0, kills: 0, row: 0, attacks: 0, ...team }
  const next = world.now() + Math.floor(FIRST_STEPS * world.random()) + (role_id % FIRST_STEPS)
  const state = isPlayers ? Buzhen : Defend
  war.teams[role_id] = { ...fresh, hasLeft: false, guild, isPlayers, state, at, to: 0, ...lasting(scene, 0), next }
  return war.teams[role_id]
}

/** For developers: signs the player's guild up without checking the conditions. */
export function admit(scene: Scene, player: Player, stage: number): void {
  const { war, world } = scene
  const { guild } = player.state
  if (guild && !war.signed[guild]) {
    war.signed[guild] = world.now()
    if (isOnMap(stage)) {
      moveIn(war, guild)
      musterAll(scene)
    }
  }
}
