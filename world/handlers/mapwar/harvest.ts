// What places yield: to who holds them, to his master, to robbers, and as points of the ranking.

import { HOUR } from '../../../src/app/spans'
import { connectedTo, graphOf } from '../../../src/mapwar/divinity/links'
import { cfg } from '../../config'
import type { Reward } from '../../Player'
import { restOf, together, whole } from '../../rewards'
import type { World } from '../../World'
import { buildAt, levelOf, placeOf, rules, type Seat, standingOf, tables, type War } from './war'

function periodsBetween(from: number, to: number, most = rules().on_hook_limit): number {
  return Math.floor(Math.min(Math.max(0, to - from), most) / rules().earnings_time)
}

/** The last moment for which a claim pays in full: what has begun since then goes on. */
function paidUntil(from: number, now: number, span: number): number {
  const counted = Math.max(from, now - rules().on_hook_limit)
  return counted + span * Math.max(0, Math.floor((now - counted) / span))
}

/** Nothing grows after the season, however late the world goes on. */
const nowIn = (world: World, { end }: War): number => Math.min(world.now(), end)

const times = (position: number, factor: number): Reward[] =>
  (buildAt(position)?.harvest ?? []).map(([code, count]) => [code, count * factor])

/** What the linked places of somebody and his guild add, as a share. */
function resonance(world: World, war: War, position: number): number {
  const { resonance_ratio, resonance_limit } = rules()
  const role = war.seats[position]?.role ?? 0
  const guild = world.players.get(role)?.state.guild || undefined
  const zone = Math.floor(position / 100) * 100
  const isHeld = (code: number) => {
    const holder = war.seats[zone + code]?.role ?? 0
    return holder > 0 && (holder === role || (!!guild && world.players.get(holder)?.state.guild === guild))
  }
  const linked = connectedTo(graphOf(tables().get('Position').values), position % 100, isHeld)
  return Math.min(resonance_limit, resonance_ratio * linked.size)
}

/** One rare thing for every full hour; which one is settled by place and time, so that it is the same when it is asked for again. */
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

/** Periods of which a part goes to his master. */
export function taxedPeriods(world: World, war: War, seat: Seat): number {
  const { master = 0, serves = 0 } = war.roles[seat.role] ?? {}
  return master ? periodsBetween(Math.max(seat.got, serves), nowIn(world, war)) : 0
}

/** What has grown at a place for who holds it, down to parts of things; his master's share is not in it. */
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

/** What waits there for him. */
export const harvestAt = (world: World, war: War, position: number): Reward[] => whole(grownAt(world, war, position))

/** From when on its next harvest counts. */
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

/** What guards have yielded since their master collected it last, and from when on they yield something new. */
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

/** It waits on, whatever becomes of his guard and the place. */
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

/** What a robber would find. */
export function lootAt(world: World, war: War, position: number): Reward[] {
  const seat = war.seats[position]
  return seat ? together(times(position, carried(world, seat))) : []
}

/** He takes it, and less is left. */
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

/** Points that somebody has got by holding a place. */
export const pointsAt = (world: World, position: number, { since }: Seat, end: number): number =>
  levelOf(position) * Math.max(0, Math.floor((Math.min(world.now(), end) - since) / rules().earnings_time))

export function scoreOf(world: World, war: War, role: number): number {
  const position = placeOf(war, role)
  const seat = war.seats[position]
  return (war.roles[role]?.score ?? 0) + (seat ? pointsAt(world, position, seat, war.end) : 0)
}

export const pairs = (rewards: readonly Reward[]) => rewards.map(([key, value]) => ({ key, value }))
