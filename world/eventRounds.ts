// When limited-time events run.
import { DAY, dayOf, midnightOf } from './days'
import type { EventPlan, EventRound } from './events'
import type { World } from './World'

function firstRound(world: World, { days, since = 0, isOver }: EventPlan): EventRound {
  const start = midnightOf(world.today() - (isOver ? days : since))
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
