// Rounds of the evening's contest, counted through all its stages.
import type { Message } from '../../../proto'
import { TopDuelStage as Stage } from '../../../src/pvp/top_duel/TopDuelVal'
import { faceOf } from '../../faces'
import type { Round, Step } from '../../tournament'
import type { World } from '../../World'
import type { DayContest } from './contests'

export interface Match extends Round {
  /** neighbours fight each other */
  readonly racers: readonly number[]
  /** the two about whom everybody guesses, and how many are for each */
  readonly pair: number
  readonly votes: number[]
}

export interface Contest extends DayContest {
  entrants: number[]
  /** developers who take part all the same */
  guests: number[]
  scores: { [role: number]: number }
  /** one for each round that has begun */
  rounds: Match[]
}

/** stage -> its rounds */
export const ROUNDS = { [Stage.choose]: 6, [Stage.out]: 3, [Stage.champion]: 2 } as const
/** the first of the groups' rounds */
export const GROUPS_FROM = 7
const LAST_GROUPS = 9

export function turnOf(stage: number, round: number): number {
  const before = { [Stage.choose]: 0, [Stage.out]: GROUPS_FROM - 1, [Stage.champion]: LAST_GROUPS }[stage]
  return before === undefined ? 0 : before + round
}

/** Stage and round of one that is counted through. */
export function placeOfTurn(turn: number): readonly [stage: number, round: number] {
  if (turn < GROUPS_FROM) {
    return [Stage.choose, turn]
  }
  return turn <= LAST_GROUPS ? [Stage.out, turn - GROUPS_FROM + 1] : [Stage.champion, turn - LAST_GROUPS]
}

/** Whether a round is over at this step. */
export const isPast =
  ({ stage, round = 0 }: Step) =>
  (turn: number): boolean =>
    stage === Stage.over || turn < turnOf(stage, round)

export const pairIn = ({ racers }: Match, pair: number): readonly [number, number] => [
  racers[2 * pair] ?? 0,
  racers[2 * pair + 1] ?? 0,
]

/** 1 when the first of a pair has won, 0 while nobody has. */
export function resultOf(match: Match, pair: number): number {
  const winner = match.winners[pair]
  return winner === undefined ? 0 : winner === pairIn(match, pair)[0] ? 1 : 2
}

function personIn(world: World, id: number): Message<'Top_Person'> {
  const role = world.players.get(id)
  const { name = '', head = 0, head_frame = 0, power = '0' } = role ? faceOf(role) : {}
  return { role_id: id, name, head, head_frame, power }
}

/** A pair of a round; nobody has fought who had no opponent. */
export function recordOf(world: World, match: Match, turn: number, pair: number): Message<'Top_Record'>[] {
  const [from, to] = pairIn(match, pair)
  const [, round] = placeOfTurn(turn)
  const record = {
    from_info: personIn(world, from),
    to_info: personIn(world, to),
    result: resultOf(match, pair),
    uuid: match.reports[pair] ?? '',
    round,
    is_guess_group: turn < GROUPS_FROM,
    champion_type: Math.max(0, turn - GROUPS_FROM + 1),
  }
  return to ? [record] : []
}
