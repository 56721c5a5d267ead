// State of the war for the places of the gods, which two servers share.

import type { Message } from '../../../proto'
import { HOUR, MINUTE, WEEK_DAYS } from '../../../src/app/spans'
import { DivinityVar } from '../../../src/mapwar/divinity/DivinityVar'
import { codeOf, FULL, placeId, zoneOf } from '../../../src/mapwar/divinity/rules'
import { fightingTime } from '../../../src/mapwar/divinity/season'
import type { BuildRow, DivinityConfig } from '../../../src/mapwar/divinity/tables'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { ModuleId } from '../../modules'
import { hostOf, neighbours } from '../../neighbours'
import type { Player, Reward } from '../../Player'
import type { World } from '../../World'

/** A place with its holder. */
export interface Seat {
  role: number
  since: number
  /** times from which the harvest, and the rare things of its hours, haven't been collected */
  got: number
  found?: number
  /** HP of the defender after the last fight in percent, and the time of that fight */
  hp: number
  hurt: number
}

/** The state of a role in the war. */
export interface Standing {
  /** points from all former places */
  score: number
  /** role ids of the master and of the guard; 0 without one */
  master: number
  guard: number
  /** time since which the role has served its master */
  serves?: number
  /** time from which the guard's tribute hasn't been collected */
  taxed: number
  /** tribute from before that time, of former places and former guards */
  kept?: Reward[]
  /** fractions of things that the last harvest has left */
  rest?: Reward[]
  /** time until which the role's call for help can be answered */
  beg: number
  /** number of times that the cast has attacked the player on the day `struckOn` */
  struck: number
  struckOn?: number
}

/** A season of a war between two servers. */
export interface Season {
  begin: number
  end: number
  /** time at which the next season begins */
  next: number
  /** the season is over, and its prizes were sent */
  isPaid: boolean
  /** whether the cast has taken its places */
  isPeopled: boolean
}

export interface War extends Season {
  season: number
  seats: { [position: number]: Seat }
  roles: { [role: number]: Standing }
  logs: Message<'Shenjie_Log'>[]
  history: Message<'Res_Shenjie_History'>[]
}

declare module '../../Commons' {
  interface Commons {
    divinity: War
  }
}

export const DIVINITY = ModuleId.DivinityModel
export const { Keys } = DivinityVar
/** HP that a defender gets back in a minute, in percent */
const HEALS = 1
/** number of former seasons in the history of a new world */
export const REMEMBERED = 2

export const newSeason = (): Season => ({ begin: 0, end: 0, next: 0, isPaid: false, isPeopled: false })

export const newWar = (): War => ({
  ...newSeason(),
  season: 0,
  seats: {},
  roles: {},
  logs: [],
  history: [],
})

/** number of the last fights that can be replayed */
export const MOST_LOGS = 80

/**
 * Whether the log entry of a fight would be gone by the time that the world has made up for its pause: each hour brings one
 * entry at most, and a new season begins with an empty log.
 */
export const isForgotten = ({ clock }: World, { next }: { readonly next: number }): boolean =>
  clock.isOver(Math.min(MOST_LOGS * HOUR, next - clock.now()))

export const tables = () => cfg.get('DivinityBattle')
export const rules = (): DivinityConfig => tables().get('Config')
/** The last Monday up to a day. */
const mondayOf = (day: number): number => day - ((day + 3) % WEEK_DAYS)

export const endOfWeek = (world: World): number => midnightOf(mondayOf(world.today()) + WEEK_DAYS)

/** seconds until the next season when developers end the present one */
const PAUSE = 60

/** For developers: ends the running season, or begins the next one. */
export function cutShort(season: Season, now: number): void {
  Object.assign(season, season.isPaid ? { next: now } : { end: now, next: now + PAUSE })
}

/** Begins a season, which ends with the week. */
export function beginSeason(world: World, war: War, begin = midnightOf(mondayOf(world.today()))): void {
  const end = endOfWeek(world)
  Object.assign(war, { season: (war.season || REMEMBERED) + 1, begin, end, next: end, isPaid: false, isPeopled: false })
  Object.assign(war, { seats: {}, roles: {}, logs: [] })
}

export function warAt(world: World, nid: number): War {
  const war = world.common('divinity', hostOf(world, nid))
  if (war.season === 0) {
    beginSeason(world, war)
  }
  return war
}
export const warOf = ({ world, state }: Player): War => warAt(world, state.nid)

export function isFighting(world: World, { begin, end }: War): boolean {
  const [from, until] = fightingTime([begin, end], rules())
  return world.now() >= from && world.now() < until
}

export function standingOf(war: War, role: number): Standing {
  war.roles[role] ??= { score: 0, master: 0, guard: 0, taxed: 0, beg: 0, struck: 0 }
  return war.roles[role]
}

// ---------------------------------------------------------------- places

export const allPositions = (): number[] =>
  [...(tables().get('WarZone').get(1)?.values ?? [])].flatMap(({ cid }) =>
    tables()
      .get('Position')
      .values.map(({ id }) => placeId(cid, id)),
  )

export function levelOf(position: number): number {
  const zone = tables().get('WarZone').get(1)?.get(zoneOf(position))
  const row = tables().get('Position').get(codeOf(position))
  return (zone && row?.[`war_lv_${zone.war_zone_lv}`]) ?? 0
}

export const buildAt = (position: number): BuildRow | null => tables().get('Build').get(levelOf(position))

/** The place that a role holds; 0 without one. */
export const placeOf = ({ seats }: War, role: number): number =>
  Number(Object.keys(seats).find((position) => seats[Number(position)]?.role === role) ?? 0)

/** The role that fights for a place: a master defends the place of a guard. */
export function defenderOf(war: War, position: number): number {
  const holder = war.seats[position]?.role ?? 0
  return holder ? war.roles[holder]?.master || holder : 0
}

export const hpOf = (world: World, { hp, hurt }: Seat): number =>
  Math.min(FULL, hp + HEALS * Math.floor((world.now() - hurt) / MINUTE))

/** Whether a place can't be attacked yet, because its holder has just come. */
export function isExempt(world: World, war: War, position: number): boolean {
  const seat = war.seats[position]
  return !!seat && world.now() < seat.since + (buildAt(position)?.safety_time ?? 0)
}

// ---------------------------------------------------------------- players

/** The players of both servers, without the cast. */
export function playersOf(world: World, home: number): Player[] {
  const servers = neighbours(world, home)
  return [...world.players.values()].filter((role) => servers.includes(role.facts.nid) && !isOfCast(role))
}
