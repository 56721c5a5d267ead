// What the free fights leave behind: scores, and who has come for whom.

import type { Message } from '../../../../proto'
import { Tell } from '../../../../proto'
import { HOUR } from '../../../../src/app/spans'
import { GuildFreepkVal, type MeleeWay } from '../../../../src/guild/freepk/GuildFreepkVal'
import { castOf, whoWould } from '../../../cast/cast'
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
  /** whose fights these are; 0 as long as nobody has asked */
  day: number
  scores: { [role: number]: number }
  /** points stay with the guild for which they were won, wherever its people go */
  points: Earned
  sides?: Sides
  notices: Notice[]
  /** guild -> who has come for it */
  revenges: { [guild: number]: Revenge[] }
}

declare module '../../../Commons' {
  interface Commons {
    /** of servers that play together, kept by the first of them */
    melee: Melee
  }
}

export const MELEE = ModuleId.GuildFreepkModel
const { myBeAck } = GuildFreepkVal.Keys
/** an own match beats so many at least to be told to everybody */
const MOST_TOLD = 10
const LONGEST = 60
/** what each beaten member costs every one of them, and what he is worth to one of the cast */
const [LOSS, WORTH] = [1, 18]
const FIRST_RAIDS = 10

export const meleeRules = () => cfg.get('Melee').get('Config')

/** Free fights, like the other contests of guilds, are on from half past midnight to half an hour before it. */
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

/** Those of the cast have fought since the morning. Never ask for it in a login. */
export function meleeOf(world: World, nid: number): Melee {
  const melee = keptMelee(world, nid)
  if (melee.day === 0) {
    melee.day = world.today()
    const servers = neighbours(world, nid)
    // of each server as many: one of them may be too weak to beat anybody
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

/** Those of all servers that play together. */
export const allGuilds = (world: World, nid: number): Guild[] =>
  neighbours(world, nid).flatMap((one) => guildsOf(world, one))

/** All guilds that the one may meet. */
export const rivalsOf = (world: World, guild: Guild): Guild[] =>
  allGuilds(world, serverOfGuild(guild.id) ?? 0).filter((one) => one.id !== guild.id && one.members.length > 0)

/** Whom somebody has beaten, how, and what came of it for them. Gives what they have lost. */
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

// ---------------------------------------------------------------- what the cast do

/** Somebody of the cast comes for a guild: he beats those who are weaker, or a little stronger. */
export function raid(role: Player, time = role.world.now(), chosen?: Guild): void {
  const { world } = role
  // they belong to one only once it is founded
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

/** The day's fights begin by themselves. */
function hasBegun(world: World, nid: number): boolean {
  const isAwaited = isOpenOn(world, neighbours(world, nid), uiidOf('GuildFreePkMain'))
  return (isAwaited ? meleeOf(world, nid) : keptMelee(world, nid)).day !== 0
}

/** Some of them, every hour. */
export function raidHourly(world: World, nid: number): void {
  if (isHour(world) && hasBegun(world, nid)) {
    for (const role of whoWould(world, nid, 'fierce')) {
      if (world.random() < 0.2) {
        raid(role)
      }
    }
  }
}
