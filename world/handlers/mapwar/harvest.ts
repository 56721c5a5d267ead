// What places yield: to who holds them, to his master, to robbers, and as points of the ranking.

import { connectedTo, graphOf } from '../../../src/mapwar/divinity/links'
import { cfg } from '../../config'
import type { Reward } from '../../Player'
import { together } from '../../rewards'
import type { World } from '../../World'
import { buildAt, levelOf, placeOf, rules, type Seat, standingOf, tables, type War } from './war'

const HOUR = 3600

const merged = (rewards: readonly Reward[]): Reward[] => together(rewards).filter(([, count]) => count > 0)

function periodsBetween(from: number, to: number, most = rules().on_hook_limit): number {
  return Math.floor(Math.min(Math.max(0, to - from), most) / rules().earnings_time)
}

/** Nothing grows after the season, however late the world goes on. */
const nowIn = (world: World, { end }: War): number => Math.min(world.now(), end)

const times = (position: number, factor: number): Reward[] =>
  (buildAt(position)?.harvest ?? []).map(([code, count]) => [code, Math.floor(count * factor)])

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

/** What waits at a place for who holds it; his master's share is not in it. */
export function harvestAt(world: World, war: War, position: number): Reward[] {
  const seat = war.seats[position]
  if (!seat) {
    return []
  }
  const now = nowIn(world, war)
  const periods = periodsBetween(seat.got, now) - rules().eldest_ratio * taxedPeriods(world, war, seat)
  const factor = periods * (1 + resonance(world, war, position))
  return merged([...times(position, factor), ...finds(position, seat.got, now)])
}

/** What guards have yielded since their master collected it last. */
export function tributeOf(world: World, war: War, master: number): Reward[] {
  const { guard = 0, taxed = 0, kept = [] } = war.roles[master] ?? {}
  const position = guard ? placeOf(war, guard) : 0
  const seat = war.seats[position]
  const periods = seat ? periodsBetween(Math.max(taxed, seat.since), nowIn(world, war)) : 0
  return merged([...kept, ...times(position, periods * rules().eldest_ratio)])
}

/** It waits on, whatever becomes of his guard and the place. */
export function keepTribute(world: World, war: War, master: number): void {
  if (master) {
    const kept = tributeOf(world, war, master)
    Object.assign(standingOf(war, master), { kept, taxed: world.now() })
  }
}

export function takeTribute(world: World, war: War, master: number): Reward[] {
  const tribute = tributeOf(world, war, master)
  Object.assign(standingOf(war, master), { kept: [], taxed: world.now() })
  return tribute
}

const carried = (world: World, { got }: Seat): number => {
  const { on_hook_limit, loot_max_time } = rules()
  return periodsBetween(Math.max(got, world.now() - on_hook_limit), world.now(), loot_max_time)
}

/** What a robber would find. */
export function lootAt(world: World, war: War, position: number): Reward[] {
  const seat = war.seats[position]
  return seat ? merged(times(position, carried(world, seat))) : []
}

/** He takes it, and less is left. */
export function takeLoot(world: World, war: War, position: number): Reward[] {
  const loot = lootAt(world, war, position)
  const seat = war.seats[position]
  if (seat) {
    const full = world.now() - rules().on_hook_limit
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
