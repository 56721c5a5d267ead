// When limited-time events run, and what their rounds hold.
import type { EventConfig } from '../src/events/tables'
import { TURNS_DAYS, turnOf } from './calendar'
import { dayOf, midnightOf } from './days'
import { type EventPlan, type EventRound, eventTable } from './events'
import type { Player } from './Player'
import type { World } from './World'

const WEEK = 7

const firstDay = (world: World): number => world.today() - world.age()

/** Its turn in the calendar; without one its rounds follow each other. */
const turnIn = (world: World, { id }: EventPlan): number | undefined => (world.hasAllEvents ? undefined : turnOf(id))

/** It ends at a midnight, too, however long its days are. */
const roundFrom = (day: number, days: number, cycle: number): EventRound => ({
  start: midnightOf(day),
  end: midnightOf(day + days),
  cycle,
})

/** Counted from the day on which the world began, whenever it is asked for first: servers play together. */
function firstRound(world: World, plan: EventPlan): EventRound {
  const { days, since = 0, isOver } = plan
  const turn = turnIn(world, plan)
  // some have begun before the world did
  const begun = turn === undefined ? 0 : 1 + Math.floor((world.age() - turn) / TURNS_DAYS)
  const day = turn === undefined ? -(isOver ? days : since) : turn + (begun - 1) * TURNS_DAYS
  return roundFrom(firstDay(world) + day, days, begun + 1)
}

/** The day on which it begins anew: the next one after its end, or that of its next turn. */
function nextDay(world: World, plan: EventPlan, { end }: EventRound): number {
  const next = dayOf(end - 1) + 1
  const turn = turnIn(world, plan)
  if (turn === undefined) {
    return next
  }
  const first = firstDay(world) + turn
  const turns = Math.floor((next - first) / TURNS_DAYS)
  const isItsWeek = plan.days === 1 && next - first - turns * TURNS_DAYS < WEEK
  return isItsWeek ? next : first + Math.ceil((next - first) / TURNS_DAYS) * TURNS_DAYS
}

/** The round that runs, or was the last one. */
export function roundOf(world: World, nid: number, plan: EventPlan): EventRound {
  const rounds = world.common('eventRounds', nid)
  const kept = rounds[plan.id]
  // a clock that was ahead may have been put right
  let round = kept && kept.start <= world.now() ? kept : firstRound(world, plan)
  for (let next = nextRound(world, plan, round); next.start <= world.now() && !plan.isOver; ) {
    round = next
    next = nextRound(world, plan, round)
  }
  if (rounds[plan.id]?.start !== round.start) {
    rounds[plan.id] = round
  }
  return round
}

/** The clock was put back: those that are still to come are worked out anew, and the others go on as they were. */
export function forgetRounds(world: World): void {
  for (const { id } of world.servers) {
    const rounds = world.common('eventRounds', id)
    for (const [event, { start }] of Object.entries(rounds)) {
      if (start > world.now()) {
        delete rounds[Number(event)]
      }
    }
  }
}

const nextRound = (world: World, plan: EventPlan, round: EventRound): EventRound =>
  roundFrom(nextDay(world, plan, round), plan.days, round.cycle + 1)

/** The one that comes after it. */
export const roundAfter = (world: World, nid: number, plan: EventPlan): EventRound =>
  nextRound(world, plan, roundOf(world, nid, plan))

export const isRunning = (world: World, { start, end }: EventRound): boolean =>
  start <= world.now() && world.now() < end

/** The day of the round that runs, from 1. */
export const dayOfRound = (world: World, { start }: EventRound): number => world.today() - dayOf(start) + 1

/** The round that the player takes part in, also when he has missed its end. */
export const cycleFor = ({ world, state }: Player, plan: EventPlan): number =>
  state.events?.[plan.id]?.cycle ?? roundOf(world, state.nid, plan).cycle

/** The same of an event, as a player's server sees it; of a round that he has missed the end of, its last one. */
export function dayOfEvent(player: Player, plan: EventPlan): number {
  const round = roundOf(player.world, player.state.nid, plan)
  return cycleFor(player, plan) === round.cycle ? dayOfRound(player.world, round) : plan.days
}

// ---------------------------------------------------------------- what a round holds

/** Which contents a round has, for those with several. */
export const contentCycle = ({ cycles }: EventPlan, cycle: number): number =>
  cycles ? ((cycle - 1) % cycles) + 1 : cycle

/** The day of the server on which a round began; the one that runs when none is named. */
export function startDayOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const round = roundOf(world, nid, plan)
  const server = world.servers.find(({ id }) => id === nid)
  const apart = turnIn(world, plan) === undefined ? plan.days : TURNS_DAYS
  const daysAgo = dayOfRound(world, round) - 1 + (round.cycle - (cycle ?? round.cycle)) * apart
  return Math.max(1, (server ? world.openDays(server) : 1) - daysAgo)
}

/** Number of the contents that hold in a round: tables append it to the names of their columns. */
export function phaseOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const { phase = [] } = (eventTable(plan.id, 'Config') ?? {}) as EventConfig
  const day = startDayOf(world, nid, plan, cycle)
  return Math.max(1, phase.findIndex(([from, to]) => from <= day && day <= to) + 1)
}
