// When limited-time events run, and which contents their rounds have.
import { WEEK_DAYS } from '../src/app/spans'
import type { EventConfig } from '../src/events/tables'
import { TURNS_DAYS, turnOf } from './calendar'
import { dayOf, midnightOf } from './days'
import { type EventPlan, type EventRound, eventTable } from './events'
import type { Player } from './Player'
import type { World } from './World'

const firstDay = (world: World): number => world.today() - world.age()

/** The event's turn in the calendar; rounds of events without one follow each other. */
const turnIn = (world: World, { id }: EventPlan): number | undefined => (world.hasAllEvents ? undefined : turnOf(id))

/** A round always begins and ends at midnight. */
const roundFrom = (day: number, days: number, cycle: number): EventRound => ({
  start: midnightOf(day),
  end: midnightOf(day + days),
  cycle,
})

/**
 * Returns the event's first round, counted from the world's first day, so that servers that play together have the same rounds.
 */
function firstRound(world: World, plan: EventPlan): EventRound {
  const { days, since = 0, isOver } = plan
  const turn = turnIn(world, plan)
  // some events have begun before the world did
  const begun = turn === undefined ? 0 : 1 + Math.floor((world.age() - turn) / TURNS_DAYS)
  const day = turn === undefined ? -(isOver ? days : since) : turn + (begun - 1) * TURNS_DAYS
  return roundFrom(firstDay(world) + day, days, begun + 1)
}

/** The first day of the next round: right after this one, or the day of the event's next turn. */
function nextDay(world: World, plan: EventPlan, { end }: EventRound): number {
  const next = dayOf(end - 1) + 1
  const turn = turnIn(world, plan)
  if (turn === undefined) {
    return next
  }
  const first = firstDay(world) + turn
  const turns = Math.floor((next - first) / TURNS_DAYS)
  const isItsWeek = plan.days === 1 && next - first - turns * TURNS_DAYS < WEEK_DAYS
  return isItsWeek ? next : first + Math.ceil((next - first) / TURNS_DAYS) * TURNS_DAYS
}

/** The present round, or the last one if none runs. */
export function roundOf(world: World, nid: number, plan: EventPlan): EventRound {
  const rounds = world.common('eventRounds', nid)
  const kept = rounds[plan.id]
  let round = kept && kept.start <= world.now() ? kept : firstRound(world, plan)
  for (let next = nextRound(world, plan, round); next.start <= world.now() && !plan.isOver; ) {
    round = next
    next = nextRound(world, plan, round)
  }
  // a late payment asks for a round of the past, which must not replace the present one
  const isPast = kept && kept.start > world.now() && world.clock.isOver(0)
  if (!isPast && kept?.start !== round.start) {
    rounds[plan.id] = round
  }
  return round
}

const nextRound = (world: World, plan: EventPlan, round: EventRound): EventRound =>
  roundFrom(nextDay(world, plan, round), plan.days, round.cycle + 1)

/** The round after the present one. */
export const roundAfter = (world: World, nid: number, plan: EventPlan): EventRound =>
  nextRound(world, plan, roundOf(world, nid, plan))

export const isRunning = (world: World, { start, end }: EventRound): boolean =>
  start <= world.now() && world.now() < end

/** The day of the present round, from 1. */
export const dayOfRound = (world: World, { start }: EventRound): number => world.today() - dayOf(start) + 1

/** The round in which the player takes part, also when he has missed its end. */
export const cycleFor = ({ world, state }: Player, plan: EventPlan): number =>
  state.events?.[plan.id]?.cycle ?? roundOf(world, state.nid, plan).cycle

/** The day of an event for this player, as his server counts it; the last day of a round whose end he has missed. */
export function dayOfEvent(player: Player, plan: EventPlan): number {
  const round = roundOf(player.world, player.state.nid, plan)
  return cycleFor(player, plan) === round.cycle ? dayOfRound(player.world, round) : plan.days
}

// ---------------------------------------------------------------- the contents of a round

/** The number of the contents that a round has, for events with several contents. */
export const contentCycle = ({ cycles }: EventPlan, cycle: number): number =>
  cycles ? ((cycle - 1) % cycles) + 1 : cycle

/** The server's day on which a round began; by default the present round. */
export function startDayOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const round = roundOf(world, nid, plan)
  const server = world.servers.find(({ id }) => id === nid)
  const apart = turnIn(world, plan) === undefined ? plan.days : TURNS_DAYS
  const daysAgo = dayOfRound(world, round) - 1 + (round.cycle - (cycle ?? round.cycle)) * apart
  return Math.max(1, (server ? world.openDays(server) : 1) - daysAgo)
}

/** The number of the contents of a round: tables append it to the names of their columns. */
export function phaseOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const { phase = [] } = (eventTable(plan.id, 'Config') ?? {}) as EventConfig
  const day = startDayOf(world, nid, plan, cycle)
  return Math.max(1, phase.findIndex(([from, to]) => from <= day && day <= to) + 1)
}
