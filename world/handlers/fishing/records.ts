// The best catches: those of players are stored, those of the cast follow from its skill and the hours that have passed.

import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { DAY, HOUR } from '../../../src/app/spans'
import { FishingVar } from '../../../src/life/fishing/FishingVar'
import { pointsOf } from '../../../src/life/fishing/rules'
import type { FetterRow, FishRow } from '../../../src/life/fishing/tables'
import { isOfCast, people, personOf } from '../../cast/people'
import { roundOf } from '../../eventRounds'
import { eventTable } from '../../events'
import { faceOf } from '../../faces'
import { luck } from '../../luck'
import { neighbours } from '../../neighbours'
import type { Player } from '../../Player'
import { FISHING } from '../../tables/fishing'
import type { World } from '../../World'
import { basketOf, PLAN } from './contest'

const { Keys } = FishingVar
const PERFECT = 10_000
/** hours in which a cast role of average pace catches one, by quality */
const RARITY = [0.5, 1.5, 4, 12, 30, 75] as const
const RANKED = 100
const PODIUM = 10

type Best = { readonly [fish: number]: number }

export const allFish = (): readonly FishRow[] => eventTable(FISHING, 'Fish').values
export const fetters = (): readonly FetterRow[] => eventTable(FISHING, 'Fetter').values

/** The highest perfection of a fish that a role of the cast has caught; 0 if it has caught none. */
function castBest({ id, quality }: FishRow, role: number, pace: number, cycle: number, hours: number): number {
  const met = (hours * pace) / (RARITY[quality - 1] ?? 1)
  const first = -Math.log(1 - luck(role, id, cycle) * 0.999)
  const share = 1 - (0.2 + 0.6 * luck(id, cycle, role)) / (1 + met)
  return met < first ? 0 : Math.floor(PERFECT * share * 0.985)
}

/** The time of the running contest, or the end of the last one. */
interface Moment {
  readonly cycle: number
  readonly hours: number
}

const nowIn = (world: World, nid: number): Moment => {
  const { cycle, start } = roundOf(world, nid, PLAN)
  return { cycle, hours: (world.now() - start) / HOUR }
}

function bestOfCast(role: Player, { cycle, hours }: Moment): Best {
  const { pace } = personOf(role)
  const caughtBy = (fish: FishRow) => castBest(fish, role.state.role_id, pace, cycle, hours)
  return Object.fromEntries(
    allFish()
      .map((fish) => [fish.id, caughtBy(fish)] as const)
      .filter(([, perfect]) => perfect),
  )
}

export function bestOf(role: Player): Best {
  const { world, state } = role
  const now = nowIn(world, state.nid)
  return isOfCast(role) ? bestOfCast(role, now) : state.fishing?.cycle === now.cycle ? state.fishing.best : {}
}

/** Points for the ranking: for the best fish of each kind, and for the sets of the handbook. */
function worthOf(best: Best, isActive: (set: FetterRow) => boolean): number {
  const fish = allFish().reduce((sum, one) => sum + (best[one.id] ? pointsOf(one, best[one.id] ?? 0) : 0), 0)
  return fetters().reduce((sum, set) => sum + (isActive(set) ? set.integral : 0), fish)
}

export const isComplete = ({ group_id }: FetterRow, best: Best): boolean => group_id.every((fish) => best[fish])

/** Points at the end of a contest, when sets count without being activated; those of the cast always do. */
const finalWorthOf = (best: Best): number => worthOf(best, (set) => isComplete(set, best))

const worthOfCast = (role: Player, moment: Moment): number => finalWorthOf(bestOfCast(role, moment))

/** Updates the player's points. */
export function countPoints(player: Player): void {
  const basket = basketOf(player)
  basket.points = worthOf(basket.best, ({ id }) => player.get(FISHING, Keys.Tujian + id) > 0)
}

export function scoreOf(role: Player): number {
  const { world, state } = role
  const now = nowIn(world, state.nid)
  return isOfCast(role) ? worthOfCast(role, now) : state.fishing?.cycle === now.cycle ? state.fishing.points : 0
}

/** A role's points at the end of a contest. */
export function finalScoreOf(role: Player, cycle: number): number {
  const { fishing, fished } = role.state
  if (isOfCast(role)) {
    return worthOfCast(role, { cycle, hours: (PLAN.days * DAY) / HOUR })
  }
  return fishing?.cycle === cycle ? finalWorthOf(fishing.best) : fished?.cycle === cycle ? fished.points : 0
}

// ---------------------------------------------------------------- rankings of a fish

interface Angler {
  readonly role: number
  readonly perfect: number
}

/** All roles of both servers that have caught such a fish, the best first. */
function anglersOf(world: World, nid: number, fish: FishRow): Angler[] {
  const servers = neighbours(world, nid)
  const cast = servers.flatMap((server) => {
    const { cycle, hours } = nowIn(world, server)
    return world
      .common('cast', server)
      .roles.map((role, at) => ({ role, perfect: castBest(fish, role, people[at]?.pace ?? 1, cycle, hours) }))
  })
  const players = [...world.players.values()]
    .filter((one) => servers.includes(one.state.nid) && !isOfCast(one))
    .map((one) => ({ role: one.state.role_id, perfect: bestOf(one)[fish.id] ?? 0 }))
  return [...cast, ...players]
    .filter(({ perfect }) => perfect > 0)
    .sort((a, b) => b.perfect - a.perfect || a.role - b.role)
}

/** A catch for messages, with its place in the ranking of its kind. */
export function caught(role: Player, id: number): Message<'Fishing_Fish'> {
  const { world, state } = role
  const fish = allFish().find((one) => one.id === id)
  const place = fish ? 1 + anglersOf(world, state.nid, fish).findIndex((one) => one.role === state.role_id) : 0
  return { id, perfect: bestOf(role)[id] ?? 0, order: place <= RANKED ? place : 0 }
}

export function levelOf(role: Player): number {
  const pace = isOfCast(role) ? scoreOf(role) / 500 : role.get(FISHING, Keys.Level)
  return Math.max(1, Math.min(eventTable(FISHING, 'Level').values.length, Math.ceil(pace)))
}

/** Sends the ten best catches of a fish, and the player's own. */
export function tellAnglers(player: Player, id: number): void {
  const { world, state } = player
  const fish = allFish().find((one) => one.id === id)
  const all = fish ? anglersOf(world, state.nid, fish) : []
  for (const [at, { role, perfect }] of all.entries()) {
    const who = at < PODIUM || role === state.role_id ? world.players.get(role) : undefined
    if (who) {
      const { name, head, head_frame, server_nid } = faceOf(who)
      const face = { role_id: role, server_nid, name, head, head_fram: head_frame, fish_level: levelOf(who) }
      player.push(Tell.anglers, { id: FISHING, type: id, order: at + 1, perfect, ...face })
    }
  }
}
