// What is kept of the war for the places of the gods: two servers fight in one.

import type { Message } from '../../../proto'
import { HOUR, MINUTE } from '../../../src/app/spans'
import { DivinityVar } from '../../../src/mapwar/divinity/DivinityVar'
import { fightingTime } from '../../../src/mapwar/divinity/season'
import type { BuildRow, DivinityConfig } from '../../../src/mapwar/divinity/tables'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { ModuleId } from '../../modules'
import { hostOf, neighbours } from '../../neighbours'
import type { Player, Reward } from '../../Player'
import type { World } from '../../World'

/** A place that somebody holds. */
export interface Seat {
  role: number
  since: number
  /** from when on its harvest has not been collected, and the rare things of its hours */
  got: number
  found?: number
  /** percent that its defender had left after the last fight, and when that was */
  hp: number
  hurt: number
}

/** How somebody stands in the war. */
export interface Standing {
  /** points of all places that he held before */
  score: number
  /** whom he serves, and who serves him; 0 for nobody */
  master: number
  guard: number
  /** since when he serves his master */
  serves?: number
  /** from when on what the guard yields has not been collected */
  taxed: number
  /** his share of what was yielded before that: at places that his guard has left, or by one who is free now */
  kept?: Reward[]
  /** what his last harvest has left, since it was not whole yet */
  rest?: Reward[]
  /** when he may call for help again */
  beg: number
  /** how often somebody has come for him on that day */
  struck: number
  struckOn?: number
}

export interface War {
  season: number
  begin: number
  end: number
  /** when the season after this one begins */
  next: number
  /** the season is over, and paid */
  isPaid: boolean
  /** the cast has gone to its places */
  isPeopled: boolean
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
const WEEK = 7
const FULL = 100
/** percent that a wounded defender gets back in a minute */
const HEALS = 1
/** seasons that somebody remembers who comes to a new world */
export const REMEMBERED = 2

export const newWar = (): War => ({
  season: 0,
  begin: 0,
  end: 0,
  next: 0,
  isPaid: false,
  isPeopled: false,
  seats: {},
  roles: {},
  logs: [],
  history: [],
})

/** of its fights, the last ones can be watched again */
export const MOST_LOGS = 80

/**
 * After a pause: of a fight among the cast at this moment nobody can read any more. Each hour brings one at most, and a new
 * season begins without any.
 */
export const isForgotten = ({ clock }: World, { next }: { readonly next: number }): boolean =>
  clock.isOver(Math.min(MOST_LOGS * HOUR, next - clock.now()))

export const tables = () => cfg.get('DivinityBattle')
export const rules = (): DivinityConfig => tables().get('Config')
/** The first Monday from that day on, or the one before it. */
const mondayOf = (day: number): number => day - ((day + 3) % WEEK)

export const endOfWeek = (world: World): number => midnightOf(mondayOf(world.today()) + WEEK)

/** A season lasts a week; the first one began before anybody came. */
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
      .values.map(({ id }) => cid * 100 + id),
  )

export function levelOf(position: number): number {
  const zone = tables()
    .get('WarZone')
    .get(1)
    ?.get(Math.floor(position / 100))
  const row = tables()
    .get('Position')
    .get(position % 100)
  return (zone && row?.[`war_lv_${zone.war_zone_lv}`]) ?? 0
}

export const buildAt = (position: number): BuildRow | null => tables().get('Build').get(levelOf(position))

/** The place that somebody holds; 0 for none. */
export const placeOf = ({ seats }: War, role: number): number =>
  Number(Object.keys(seats).find((position) => seats[Number(position)]?.role === role) ?? 0)

/** Whoever has to be beaten there: a master defends his guard. */
export function defenderOf(war: War, position: number): number {
  const holder = war.seats[position]?.role ?? 0
  return holder ? war.roles[holder]?.master || holder : 0
}

export const hpOf = (world: World, { hp, hurt }: Seat): number =>
  Math.min(FULL, hp + HEALS * Math.floor((world.now() - hurt) / MINUTE))

/** Nobody attacks who has just come. */
export function isExempt(world: World, war: War, position: number): boolean {
  const seat = war.seats[position]
  return !!seat && world.now() < seat.since + (buildAt(position)?.safety_time ?? 0)
}

// ---------------------------------------------------------------- people

/** Everybody of both servers who plays. */
export function playersOf(world: World, home: number): Player[] {
  const servers = neighbours(world, home)
  return [...world.players.values()].filter((role) => servers.includes(role.facts.nid) && !isOfCast(role))
}
