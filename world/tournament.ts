// Contests that run by themselves: a timetable, and a bracket in which the winners go on after each round.
import type { Player } from './Player'
import type { World } from './World'

/** A step of the timetable; in a bracket also its round, from 1, and the phase of that round. */
export interface Step {
  readonly stage: number
  readonly seconds: number
  readonly round?: number
  readonly status?: number
}

/** Seconds from the beginning of the timetable to the end of a step. */
export const endOfStep = (steps: readonly Step[], at: number): number =>
  steps.slice(0, at + 1).reduce((sum, { seconds }) => sum + seconds, 0)

/** The step that runs after so many seconds; the last one never ends. */
export function stepAfter(steps: readonly Step[], seconds: number): number {
  const at = steps.findIndex((_, step) => seconds < endOfStep(steps, step))
  return at < 0 ? steps.length - 1 : at
}

/** The first step of a stage, of a round in it, or of a phase of that round. */
export const stepOf = (steps: readonly Step[], stage: number, round = 0, status = 0): number =>
  steps.findIndex(
    (step) => step.stage === stage && (!round || step.round === round) && (!status || step.status === status),
  )

/** Seeds the racers: the first and the second can only meet in the final. */
export function seeded<T>(best: readonly T[]): T[] {
  let places = [0]
  while (places.length < best.length) {
    const last = places.length * 2 - 1
    places = places.flatMap((place) => [place, last - place])
  }
  return places.flatMap((place) => best[place] ?? [])
}

/** The result of a round, in the order of the bracket. */
export interface Round {
  readonly winners: readonly number[]
  /** battle logs */
  readonly reports: readonly string[]
}

export interface Meeting {
  readonly isWon: boolean
  readonly report: string
}

/** Lets neighbours in the bracket fight each other. A racer without an opponent goes on to the next round. */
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

/** The opponent of a racer in the next round; 0 if there is none. */
export function rivalOf(racers: readonly number[], role: number): number {
  const at = racers.indexOf(role)
  return at < 0 ? 0 : (racers[at % 2 === 0 ? at + 1 : at - 1] ?? 0)
}
