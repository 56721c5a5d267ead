// Contests that run by themselves: a timetable, and a bracket in which half of them go on after each round.
import type { Player } from './Player'
import type { World } from './World'

/** A part of the timetable; within a bracket also its round, from 1, and what happens in it. */
export interface Step {
  readonly stage: number
  readonly seconds: number
  readonly round?: number
  readonly status?: number
}

/** Seconds from the beginning until a step is over. */
export const endOfStep = (steps: readonly Step[], at: number): number =>
  steps.slice(0, at + 1).reduce((sum, { seconds }) => sum + seconds, 0)

/** The step after so many seconds; the last one has no end. */
export function stepAfter(steps: readonly Step[], seconds: number): number {
  const at = steps.findIndex((_, step) => seconds < endOfStep(steps, step))
  return at < 0 ? steps.length - 1 : at
}

/** The first step of a stage, of a round in it, or of what happens in the round. */
export const stepOf = (steps: readonly Step[], stage: number, round = 0, status = 0): number =>
  steps.findIndex(
    (step) => step.stage === stage && (!round || step.round === round) && (!status || step.status === status),
  )

/** Puts the best as far apart as can be: who is first and who is second may meet in the final only. */
export function seeded<T>(best: readonly T[]): T[] {
  let places = [0]
  while (places.length < best.length) {
    const last = places.length * 2 - 1
    places = places.flatMap((place) => [place, last - place])
  }
  return places.flatMap((place) => best[place] ?? [])
}

/** How a round has ended, in the order of the bracket. */
export interface Round {
  readonly winners: readonly number[]
  /** battle logs */
  readonly reports: readonly string[]
}

export interface Meeting {
  readonly isWon: boolean
  readonly report: string
}

/** Neighbours fight each other; who has nobody to fight goes on, and so does whoever alone is still there. */
export function playRound(
  world: World,
  racers: readonly number[],
  fight: (first: Player, second: Player) => Meeting,
): Round {
  const pairs = Array.from({ length: Math.ceil(racers.length / 2) }, (_, at) => racers.slice(at * 2, at * 2 + 2))
  const ends = pairs.map(([first = 0, second = 0]) => {
    const [one, other] = [world.players.get(first), world.players.get(second)]
    const meeting = one && other ? fight(one, other) : { isWon: !!one, report: '' }
    return { winner: meeting.isWon ? first : second, report: meeting.report }
  })
  return { winners: ends.map(({ winner }) => winner), reports: ends.map(({ report }) => report) }
}

/** Whom somebody meets in the next round. */
export function rivalOf(racers: readonly number[], role: number): number {
  const at = racers.indexOf(role)
  return at < 0 ? 0 : (racers[at % 2 === 0 ? at + 1 : at - 1] ?? 0)
}
