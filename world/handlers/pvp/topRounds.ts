// The rounds of the top duel, numbered through all its stages.
import type { Message } from '../../../proto'
import { TopDuelStage as Stage } from '../../../src/pvp/top_duel/TopDuelVal'
import { faceOf } from '../../faces'
import type { Round, Step } from '../../tournament'
import type { World } from '../../World'
import type { DayContest } from './contests'

export interface Match extends Round {
  /** role ids; two neighbours in the list fight each other */
  readonly racers: readonly number[]
  /** the pair on which players bet, and the number of bets on each side */
  readonly pair: number
  readonly votes: number[]
}

export interface Contest extends DayContest {
  entrants: number[]
  /** developers who take part without a place in an arena */
  guests: number[]
  scores: { [role: number]: number }
  /** one entry for each round that has begun */
  rounds: Match[]
}

/** stage -> number of rounds */
export const ROUNDS = { [Stage.choose]: 6, [Stage.out]: 3, [Stage.champion]: 2 } as const
/** number of the first round in groups */
export const GROUPS_FROM = 7
const LAST_GROUPS = 9

export function turnOf(stage: number, round: number): number {
  const before = { [Stage.choose]: 0, [Stage.out]: GROUPS_FROM - 1, [Stage.champion]: LAST_GROUPS }[stage]
  return before === undefined ? 0 : before + round
}

/** The stage of a round, and its number within the stage. */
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

/** The result of a pair: 1 if the first role has won, 2 if the second has, 0 before the fight. */
export function resultOf(match: Match, pair: number): number {
  const winner = match.winners[pair]
  return winner === undefined ? 0 : winner === pairIn(match, pair)[0] ? 1 : 2
}

function personIn(world: World, id: number): Message<'Top_Person'> {
  const role = world.players.get(id)
  const { name = '', head = 0, head_frame = 0, power = '0' } = role ? faceOf(role) : {}
  return { role_id: id, name, head, head_frame, power }
}

/** The record of a pair for messages; none for a role without an opponent. */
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
