// Points, notices and revenges of the free fights.

import type { Message } from '../../../../proto'
import { Tell } from '../../../../proto'
import { HOUR } from '../../../../src/app/spans'
import { GuildFreepkVal, type MeleeWay } from '../../../../src/guild/freepk/GuildFreepkVal'
import { castOf, willingCast } from '../../../cast/cast'
import { isOfCast } from '../../../cast/people'
import { cfg } from '../../../config'
import { midnightOf } from '../../../days'
import { faceOf } from '../../../faces'
import { ModuleId } from '../../../modules'
import { hostOf, neighbours } from '../../../neighbours'
import { isOpenOn } from '../../../openings'
import type { Player } from '../../../Player'
import { uiidOf } from '../../../views'
import type { World } from '../../../World'
import { guildsOf } from '../castGuilds'
import { type Sides, takeSide } from '../guildRanks'
import { credit, type Earned, type Guild, guildOf, rolesOf, serverOfGuild } from '../records'

export type Notice = Omit<Message<'Melee_Notice'>, 'forbid'>
export type Revenge = Message<'Melee_Revenge'>

interface Melee {
  /** the day of the fights; 0 before the first request */
  day: number
  scores: { [role: number]: number }
  /** points of the guilds: they stay with the guild, also when members leave it */
  points: Earned
  sides?: Sides
  notices: Notice[]
  /** guild -> matches against it, for revenge */
  revenges: { [guild: number]: Revenge[] }
}

declare module '../../../Commons' {
  interface Commons {
    /** one state for neighbouring servers; the first server keeps it */
    melee: Melee
  }
}

export const MELEE = ModuleId.GuildFreepkModel
const { myBeAck } = GuildFreepkVal.Keys
/** least number of beaten members for a notice */
const MOST_TOLD = 10
const LONGEST = 60
/** points that each member loses for each beaten member, and points that a role of the cast gets for beating one */
const [LOSS, WORTH] = [1, 18]
const FIRST_RAIDS = 10

export const meleeRules = () => cfg.get('Melee').get('Config')

/** Seconds of the day between which guild contests run. */
export const HOURS = { from: 1800, to: 84_600 } as const
export function hoursOf(world: World): readonly [start: number, end: number] {
  const midnight = midnightOf(world.today())
  return [midnight + HOURS.from, midnight + HOURS.to]
}
export function isHour(world: World, time = world.now()): boolean {
  const [start, end] = hoursOf(world)
  return time >= start && time < end
}

export const newMelee = (): Melee => ({ day: 0, scores: {}, points: {}, sides: {}, notices: [], revenges: {} })
export const keptMelee = (world: World, nid: number): Melee => world.common('melee', hostOf(world, nid))

/**
 * The fights of the day. A login must not call it, since the first call makes the matches that the cast has fought since the
 * morning, which takes long.
 */
export function meleeOf(world: World, nid: number): Melee {
  const melee = keptMelee(world, nid)
  if (melee.day === 0) {
    melee.day = world.today()
    const servers = neighbours(world, nid)
    // the same number from each server, as one server may be too weak to win
    const raidersOf = (one: number) => castOf(world, one).filter((_, at) => at % 8 < 2)
    const raiders = servers.flatMap((one) => raidersOf(one).slice(0, FIRST_RAIDS / servers.length))
    for (const [at, raider] of raiders.entries()) {
      const time = world.now() - (FIRST_RAIDS - at) * (HOUR / 4)
      if (isHour(world, time)) {
        raid(raider, time)
      }
    }
  }
  return melee
}

export const scoreOf = (role: Player): number => meleeOf(role.world, role.state.nid).scores[role.state.role_id] ?? 0

export function addScore(role: Player, more: number): void {
  const { world, state } = role
  const { role_id, nid, guild = 0 } = state
  const melee = meleeOf(world, nid)
  const { scores, points } = melee
  const before = scores[role_id] ?? 0
  const after = Math.max(0, before + more)
  scores[role_id] = after
  credit(points, guild, Math.max(after - before, -(points[guild] ?? 0)))
  if (more > 0) {
    melee.sides ??= {}
    takeSide(melee.sides, role)
  }
}

export const guildById = (world: World, id: number): Guild | undefined =>
  world.common('guilds', serverOfGuild(id) ?? 0).all[id]

/** The guilds of all neighbouring servers. */
export const allGuilds = (world: World, nid: number): Guild[] =>
  neighbours(world, nid).flatMap((one) => guildsOf(world, one))

/** The guilds that the guild can fight. */
export const rivalsOf = (world: World, guild: Guild): Guild[] =>
  allGuilds(world, serverOfGuild(guild.id) ?? 0).filter((one) => one.id !== guild.id && one.members.length > 0)

/** Records a match against a guild and takes points from its members. Returns the sum of these points. */
export function tellMatch(
  role: Player,
  rivals: Guild,
  beaten: number,
  { way, time = role.world.now() }: { way: MeleeWay; time?: number },
): number {
  const { world, state } = role
  const melee = meleeOf(world, state.nid)
  const { role_id, name, head } = faceOf(role)
  const isWhole = beaten >= rivals.members.length
  const record = {
    role_id,
    name,
    head,
    guild_id: rivals.id,
    guild_name: rivals.name,
    challenge_type: way,
    win_times: beaten,
    challenge_guild_id: guildOf(role)?.id ?? 0,
  }
  if (beaten >= MOST_TOLD || isWhole) {
    melee.notices = [...melee.notices, { ...record, win: isWhole, time }].slice(-LONGEST)
  }
  const score = beaten * LOSS
  const others = melee.revenges[rivals.id] ?? []
  melee.revenges[rivals.id] = [...others, { ...record, challenge_result: isWhole, score }].slice(-LONGEST)
  for (const one of rolesOf(world, rivals)) {
    addScore(one, -score)
    if (!isOfCast(one)) {
      one.set(MELEE, { [myBeAck]: 1 })
      one.push(Tell.meleeNews, { msg: 1 })
    }
  }
  return score * rivals.members.length
}

// ---------------------------------------------------------------- the cast

/** Lets a role of the cast fight a guild: it beats the members that are weaker or a little stronger. */
export function raid(role: Player, time = role.world.now(), chosen?: Guild): void {
  const { world } = role
  // founds the guilds of the cast, if there are none yet
  guildsOf(world, role.state.nid)
  const own = guildOf(role)
  const all = own ? rivalsOf(world, own) : []
  const rivals = chosen ?? all[Math.floor(world.random() * all.length)]
  if (!own || !rivals) {
    return
  }
  const force = Number(faceOf(role).power) * (0.9 + 0.6 * world.random())
  const beaten = rolesOf(world, rivals).filter((one) => Number(faceOf(one).power) < force).length
  if (beaten > 0) {
    addScore(role, beaten * WORTH)
    tellMatch(role, rivals, beaten, { way: (1 + (Math.floor(time / 60) % 3)) as MeleeWay, time })
  }
}

/** Begins the fights of the day when the page is open for players, also without a request; tells whether they have begun. */
function hasBegun(world: World, nid: number): boolean {
  const isAwaited = isOpenOn(world, neighbours(world, nid), uiidOf('GuildFreePkMain'))
  return (isAwaited ? meleeOf(world, nid) : keptMelee(world, nid)).day !== 0
}

/** Lets some roles of the cast fight every hour. */
export function raidHourly(world: World, nid: number): void {
  if (isHour(world) && hasBegun(world, nid)) {
    for (const role of willingCast(world, nid, 'fierce')) {
      if (world.random() < 0.2) {
        raid(role)
      }
    }
  }
}
