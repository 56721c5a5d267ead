// Harvests of places: shares of their holders, masters and robbers, and points for the ranking.

import { HOUR } from '../../../src/app/spans'
import { connectedTo, graphOf } from '../../../src/mapwar/divinity/links'
import { codeOf, placeId, zoneOf } from '../../../src/mapwar/divinity/rules'
import { cfg } from '../../config'
import type { Reward } from '../../Player'
import { restOf, together, whole } from '../../rewards'
import type { World } from '../../World'
import { buildAt, levelOf, placeOf, rules, type Seat, standingOf, tables, type War } from './war'

function periodsBetween(from: number, to: number, most = rules().on_hook_limit): number {
  return Math.floor(Math.min(Math.max(0, to - from), most) / rules().earnings_time)
}

/** The end of the last period that a claim pays. The period after it goes on. */
function paidUntil(from: number, now: number, span: number): number {
  const counted = Math.max(from, now - rules().on_hook_limit)
  return counted + span * Math.max(0, Math.floor((now - counted) / span))
}

/** The present time, but at most the end of the season, after which nothing grows. */
const nowIn = (world: World, { end }: War): number => Math.min(world.now(), end)

const times = (position: number, factor: number): Reward[] =>
  (buildAt(position)?.harvest ?? []).map(([code, count]) => [code, count * factor])

/** The bonus for linked places that the role or its guild holds, as a share. */
function resonance(world: World, war: War, position: number): number {
  const { resonance_ratio, resonance_limit } = rules()
  const role = war.seats[position]?.role ?? 0
  const guild = world.players.get(role)?.state.guild || undefined
  const zone = zoneOf(position)
  const isHeld = (code: number) => {
    const holder = war.seats[placeId(zone, code)]?.role ?? 0
    return holder > 0 && (holder === role || (!!guild && world.players.get(holder)?.state.guild === guild))
  }
  const linked = connectedTo(graphOf(tables().get('Position').values), codeOf(position), isHeld)
  return Math.min(resonance_limit, resonance_ratio * linked.size)
}

/** A rare thing for each full hour. Place and hour decide which one, so that each call gives the same. */
function finds(position: number, from: number, to: number): Reward[] {
  const { drop_list_c: codes = [], drop_num = [] } =
    cfg
      .get('Prop')
      .get('Drop')
      .get(buildAt(position)?.extra_drop ?? 0) ?? {}
  const hours = Math.floor(Math.min(to - from, rules().on_hook_limit) / HOUR)
  const first = position + Math.floor(from / HOUR)
  return codes.length > 0
    ? Array.from({ length: Math.max(0, hours) }, (_, at) => {
        const place = (first + at) % codes.length
        return [codes[place] as number, drop_num[place] ?? 1]
      })
    : []
}

/** The number of periods of which the master gets a share. */
export function taxedPeriods(world: World, war: War, seat: Seat): number {
  const { master = 0, serves = 0 } = war.roles[seat.role] ?? {}
  return master ? periodsBetween(Math.max(seat.got, serves), nowIn(world, war)) : 0
}

/** The harvest of a place with fractions, without the master's share. */
function grownAt(world: World, war: War, position: number): Reward[] {
  const seat = war.seats[position]
  if (!seat) {
    return []
  }
  const now = nowIn(world, war)
  const periods = periodsBetween(seat.got, now) - rules().eldest_ratio * taxedPeriods(world, war, seat)
  const factor = periods * (1 + resonance(world, war, position))
  const { rest = [] } = war.roles[seat.role] ?? {}
  return together([...rest, ...times(position, factor), ...finds(position, seat.found ?? seat.got, now)])
}

/** The whole things of a harvest. */
export const harvestAt = (world: World, war: War, position: number): Reward[] => whole(grownAt(world, war, position))

/** The times from which the next harvest counts. */
export const goesOn = (world: World, war: War, { got, found = got }: Seat): Pick<Seat, 'got' | 'found'> => ({
  got: paidUntil(got, nowIn(world, war), rules().earnings_time),
  found: paidUntil(found, nowIn(world, war), HOUR),
})

export function takeHarvest(world: World, war: War, position: number): Reward[] {
  const grown = grownAt(world, war, position)
  const seat = war.seats[position]
  if (seat) {
    Object.assign(seat, goesOn(world, war, seat))
    standingOf(war, seat.role).rest = restOf(grown)
  }
  return whole(grown)
}

/** The tribute of a master's guards since the last collection, and the time from which the next tribute counts. */
function grownTribute(world: World, war: War, master: number): { kept: Reward[]; taxed: number } {
  const { guard = 0, taxed = 0, kept = [] } = war.roles[master] ?? {}
  const position = guard ? placeOf(war, guard) : 0
  const now = nowIn(world, war)
  const since = Math.max(taxed, war.seats[position]?.since ?? now)
  const share = periodsBetween(since, now) * rules().eldest_ratio
  return {
    kept: together([...kept, ...times(position, share)]),
    taxed: paidUntil(since, now, rules().earnings_time),
  }
}

export const tributeOf = (world: World, war: War, master: number): Reward[] =>
  whole(grownTribute(world, war, master).kept)

/** Saves the tribute up to now, before the guard or its place changes. */
export function keepTribute(world: World, war: War, master: number): void {
  if (master) {
    Object.assign(standingOf(war, master), grownTribute(world, war, master))
  }
}

export function takeTribute(world: World, war: War, master: number): Reward[] {
  const { kept, taxed } = grownTribute(world, war, master)
  Object.assign(standingOf(war, master), { kept: restOf(kept), taxed })
  return whole(kept)
}

const carried = (world: World, { got }: Seat): number => {
  const { on_hook_limit, loot_max_time } = rules()
  return periodsBetween(Math.max(got, world.now() - on_hook_limit), world.now(), loot_max_time)
}

/** The things that a robber would get. */
export function lootAt(world: World, war: War, position: number): Reward[] {
  const seat = war.seats[position]
  return seat ? together(times(position, carried(world, seat))) : []
}

/** Returns the loot and takes it off the place's harvest. */
export function takeLoot(world: World, war: War, position: number): Reward[] {
  const loot = lootAt(world, war, position)
  const seat = war.seats[position]
  if (seat) {
    const full = world.now() - rules().on_hook_limit
    seat.found ??= seat.got
    seat.got = Math.max(seat.got, full) + carried(world, seat) * rules().earnings_time
  }
  return loot
}

/** The points for holding a place until now. */
export const pointsAt = (world: World, position: number, { since }: Seat, end: number): number =>
  levelOf(position) * Math.max(0, Math.floor((Math.min(world.now(), end) - since) / rules().earnings_time))

export function scoreOf(world: World, war: War, role: number): number {
  const position = placeOf(war, role)
  const seat = war.seats[position]
  return (war.roles[role]?.score ?? 0) + (seat ? pointsAt(world, position, seat, war.end) : 0)
}

export const pairs = (rewards: readonly Reward[]) => rewards.map(([key, value]) => ({ key, value }))
