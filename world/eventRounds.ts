// When limited-time events run, and what their rounds hold.
import type { EventConfig } from '../src/events/tables'
import { DAY, dayOf, midnightOf } from './days'
import { type EventPlan, type EventRound, eventTable } from './events'
import type { Player } from './Player'
import type { World } from './World'

/** Counted from the day on which the world began, whenever it is asked for first: servers play together. */
function firstRound(world: World, { days, since = 0, isOver }: EventPlan): EventRound {
  const start = midnightOf(world.today() - world.age() - (isOver ? days : since))
  return { start, end: start + days * DAY, cycle: 1 }
}

/** The round that runs, or was the last one. */
export function roundOf(world: World, nid: number, plan: EventPlan): EventRound {
  const rounds = world.common('eventRounds', nid)
  let round = rounds[plan.id] ?? firstRound(world, plan)
  // the next one begins with the first midnight after it
  for (let next = nextStart(round); next <= world.now() && !plan.isOver; next = nextStart(round)) {
    round = { start: next, end: next + plan.days * DAY, cycle: round.cycle + 1 }
  }
  if (rounds[plan.id]?.start !== round.start) {
    rounds[plan.id] = round
  }
  return round
}

const nextStart = ({ end }: EventRound): number => midnightOf(dayOf(end - 1) + 1)

export const isRunning = (world: World, { start, end }: EventRound): boolean =>
  start <= world.now() && world.now() < end

/** The day of the round that runs, from 1. */
export const dayOfRound = (world: World, { start }: EventRound): number => Math.floor((world.now() - start) / DAY) + 1

/** The same of an event, as a player's server sees it; of a round that he has missed the end of, its last one. */
export function dayOfEvent({ world, state }: Player, plan: EventPlan): number {
  const round = roundOf(world, state.nid, plan)
  const { cycle = round.cycle } = state.events?.[plan.id] ?? {}
  return cycle === round.cycle ? dayOfRound(world, round) : plan.days
}

// ---------------------------------------------------------------- what a round holds

/** Which contents a round has, for those with several. */
export const contentCycle = ({ cycles }: EventPlan, cycle: number): number =>
  cycles ? ((cycle - 1) % cycles) + 1 : cycle

/** The day of the server on which a round began; the one that runs when none is named. */
export function startDayOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const round = roundOf(world, nid, plan)
  const server = world.servers.find(({ id }) => id === nid)
  const daysAgo = Math.floor((world.now() - round.start) / DAY) + (round.cycle - (cycle ?? round.cycle)) * plan.days
  return Math.max(1, (server ? world.openDays(server) : 1) - daysAgo)
}

/** Number of the contents that hold in a round: tables append it to the names of their columns. */
export function phaseOf(world: World, nid: number, plan: EventPlan, cycle?: number): number {
  const { phase = [] } = (eventTable(plan.id, 'Config') ?? {}) as EventConfig
  const day = startDayOf(world, nid, plan, cycle)
  return Math.max(1, phase.findIndex(([from, to]) => from <= day && day <= to) + 1)
}
