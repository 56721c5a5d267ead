// Bets on the top duel: points, stakes, awards and tasks.

import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { ResAwardType } from '../../../src/items/gain/award'
import { payoutOf } from '../../../src/pvp/top_duel/odds'
import { Gain, GuessState, TopDuelStage as Stage, TopDuelStatus as Status } from '../../../src/pvp/top_duel/TopDuelVal'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { type Player, type Reward, Tip } from '../../Player'
import { modes } from '../../tables/names'
import type { Step } from '../../tournament'
import type { World } from '../../World'
import { keepOwed } from '../dues'
import { type Contest, type Match, pairIn, placeOfTurn, recordOf, resultOf, turnOf } from './topRounds'

interface Guess {
  role: number
  staked: number
  /** what the player gets if the bet wins */
  payout: number
  /** set when the round is over */
  isRight?: boolean
  /**
   * Concerns the round's award from the Task table, taken by claimRound. The payout goes through
   * won instead.
   */
  isClaimed?: boolean
}
/**
 * A player's bets in one contest. There is one seat per player, so seatOf replaces it when the
 * contest's id changes.
 */
interface Seat {
  contest: number
  /** round -> bet */
  guesses: { [turn: number]: Guess }
  points: number
  /** reasons for which points were given: the beginning, a visit to a round, its replay */
  given: string[]
  /** tasks whose awards were claimed */
  tasks: number[]
  /** winnings that the player hasn't collected */
  won: number
}
declare module '../../Player' {
  interface State {
    topGuesses?: Seat
  }
}

/**
 * Points for the beginning come once per contest, those for a visit or a replay once per round. A
 * type without an entry gives none.
 */
const POINTS: { readonly [type: number]: number } = { [Gain.beginning]: 10, [Gain.visit]: 2, [Gain.replay]: 1 }
const ODDS = { least: 1.2, most: 5, share: 0.95 } as const

/** All players with a bet in this contest, also absent ones. */
export const guessersOf = (world: World, { id }: Contest): Player[] =>
  [...world.players.values()].filter(({ facts }) => facts.topGuesses?.contest === id)

/** The roles on which players have bet in this round. */
export const backedIn = (world: World, contest: Contest, turn: number): number[] =>
  guessersOf(world, contest).flatMap(({ facts }) => facts.topGuesses?.guesses[turn]?.role ?? [])

const tables = () => cfg.get('NewPeaks')
const tasksOf = () => tables().get('Task').values

/** Returns the player's bets in this contest. */
function seatOf(player: Player, { id }: Contest): Seat {
  const last = player.state.topGuesses
  if (last?.contest !== id) {
    // Replaced before payLeft runs, so a later call finds the new seat and doesn't pay again.
    // Functions that merely send data come through here too, so even they can open a new seat and
    // mail the old winnings.
    player.state.topGuesses = { contest: id, guesses: {}, points: 0, given: [], tasks: [], won: 0 }
    payLeft(player, last)
  }
  return player.state.topGuesses as Seat
}

/** Sends by mail what the player has won in the last contest and not claimed. */
function payLeft(player: Player, last: Seat | undefined): void {
  const { guesses = {}, tasks = [], won = 0 } = last ?? {}
  const count = Object.keys(guesses).length
  // An entry of the Task table serves twice: its id is also a round number, for the award of a
  // right bet, and target is the number of bets that the task needs. With id 2 and target 3, a
  // right unclaimed bet on round 2 pays the award, and three bets in all pay it again.
  const left = tasksOf().flatMap(({ id, target, award }) => [
    ...(guesses[id]?.isRight && !guesses[id].isClaimed ? award : []),
    ...(count >= target && !tasks.includes(id) ? award : []),
  ])
  const [code] = tables().get('Config').conversion
  const things = [...left, ...(won > 0 ? [[code, won] as const] : [])] as readonly Reward[]
  keepOwed(player, { name: modes.topDuel, claims: [() => player.award(0, things)] })
}

// ---------------------------------------------------------------- messages

function oddsOf({ votes }: Match, side: number): number {
  const all = votes.reduce((sum, one) => sum + one, 0)
  // Fewer votes on a side mean higher odds. With votes of 40 and 60, the first side gets 0.95 *
  // 100 / 40 = 2.375, rounded to 2.4, and the second 1.6. The maximum with 1 avoids a division by
  // zero.
  const odds = (ODDS.share * all) / Math.max(1, votes[side] ?? 0)
  return Math.round(10 * Math.min(ODDS.most, Math.max(ODDS.least, odds))) / 10
}

/** The present round, or the last one after the contest. */
const turnNow = ({ rounds }: Contest, { stage, round = 0 }: Step): number =>
  stage === Stage.over ? rounds.length : turnOf(stage, round)

export function matchOf(player: Player, contest: Contest, step: Step) {
  const turn = turnNow(contest, step)
  const match = contest.rounds[turn - 1]
  if (!match) {
    return { challenge_id: 0, rival_id: 0, challenge_num: 0, rival_num: 0, role_id: 0, staked: 0 }
  }
  const [challenge_id, rival_id] = pairIn(match, match.pair)
  // Derived from the turn and not from the step, because after the contest the step no longer
  // names a round.
  const [stage, round] = placeOfTurn(turn)
  const { role = 0, staked = 0 } = seatOf(player, contest).guesses[turn] ?? {}
  return {
    guess_stage: stage,
    guess_round: round,
    own_stage: stage,
    own_round: round,
    challenge_id,
    rival_id,
    challenge_num: match.votes[0],
    rival_num: match.votes[1],
    challenge_odds: oddsOf(match, 0),
    rival_odds: oddsOf(match, 1),
    role_id: role,
    staked,
  }
}

function stateOf({ isRight, isClaimed }: Guess): Message<'Top_Guess_State'> {
  if (isRight === undefined) {
    return { key: GuessState.running }
  }
  // The value is 1 while the award of a right bet waits to be claimed, otherwise 0.
  return { key: isRight ? GuessState.right : GuessState.wrong, value: Number(isRight && !isClaimed) }
}

function pointsOf(player: Player, contest: Contest) {
  const { points, won, given, guesses } = seatOf(player, contest)
  const data = Object.entries(guesses).map(([turn, guess]) => ({ key: Number(turn), value: [stateOf(guess)] }))
  const init_status = Number(given.includes(nameOf(Gain.beginning, 0)))
  return { prop_num: points, guess_win: Number(won > 0), init_status, data }
}

export function tellTasks(player: Player, contest: Contest): void {
  const { guesses, tasks } = seatOf(player, contest)
  // The tasks share one progress, the number of rounds bet on; a bet without a stake counts too.
  const value = Object.keys(guesses).length
  player.push(Tell.topDuelTasks, { list: tasksOf().map(({ id }) => ({ id, value, is_claimed: tasks.includes(id) })) })
}

/** Settles the bets on rounds that are over. */
export function decide(player: Player, contest: Contest, isPast: (turn: number) => boolean): void {
  const seat = seatOf(player, contest)
  for (const [turn, guess] of Object.entries(seat.guesses)) {
    const match = contest.rounds[Number(turn) - 1]
    // A decided bet is skipped, so its payout is added to won once, although both settle and the
    // end of the contest come through here.
    if (match && guess.isRight === undefined && isPast(Number(turn))) {
      // The pair's number is also the index of its winner. A bet without a stake has a payout of 0
      // but can still be right.
      guess.isRight = match.winners[match.pair] === guess.role
      seat.won += guess.isRight ? guess.payout : 0
    }
  }
}

export function settle(player: Player, contest: Contest, isPast: (turn: number) => boolean): void {
  decide(player, contest, isPast)
  player.push(Tell.topDuelGuessesSettled, pointsOf(player, contest))
}

export function tellLog(player: Player, contest: Contest): void {
  const { guesses } = seatOf(player, contest)
  const list = Object.entries(guesses).flatMap(([key, { role, staked, payout, isRight }]) => {
    const turn = Number(key)
    // The match exists, because guess takes no bet on a round without one.
    const match = contest.rounds[turn - 1] as Match
    return recordOf(player.world, match, turn, match.pair).map(({ from_info, to_info, ...record }) => ({
      ...record,
      challenge: from_info,
      rival: to_info,
      guess_role: role,
      guess_num: staked,
      get: isRight ? payout : 0,
      result: resultOf(match, match.pair),
    }))
  })
  // Integer keys come in ascending order, so reversing puts the latest round first.
  player.push(Tell.topDuelGuessLog, { list: list.reverse() })
}

// ---------------------------------------------------------------- actions

/** Bets on a role. The client sends the role first, and then the stake, if there is one. */
export function guess(player: Player, contest: Contest, step: Step, role: number, num: number): void {
  const turn = turnNow(contest, step)
  const match = contest.rounds[turn - 1]
  const side = match ? pairIn(match, match.pair).indexOf(role) : -1
  // The status check also closes the over step, where turnNow still gives the last round.
  if (!match || side < 0 || role === 0 || step.status !== Status.guess) {
    player.refuse(Tip.notOpen)
  }
  const { guesses } = seatOf(player, contest)
  const before = guesses[turn]
  // A second request for a round passes if it puts the first stake on the same role. A role with 0
  // and then the same role with 5 works; changing sides or raising a stake doesn't.
  if (before && (num === 0 || before.role !== role || before.staked > 0)) {
    player.refuse(Tip.unknownRequest)
  }
  if (!before) {
    guesses[turn] = { role, staked: 0, payout: 0 }
    // Counted before the odds are worked out, so the player's own vote lowers them: at 40 to 60,
    // the first side falls from 2.4 to 2.3.
    match.votes[side] = (match.votes[side] ?? 0) + 1
    achieve(player, 'guesses')
    tellTasks(player, contest)
  }
  stake(player, contest, turn, num, oddsOf(match, side))
  player.push(Tell.ownTopDuelGuess, matchOf(player, contest, step))
  player.push(Tell.topDuelGuesses, pointsOf(player, contest))
}

function stake(player: Player, contest: Contest, turn: number, num: number, odds: number): void {
  const seat = seatOf(player, contest)
  // A stake of 0 passes and leaves the bet open for a later one.
  if (!Number.isInteger(num) || num < 0 || num > seat.points) {
    player.refuse(Tip.unknownRequest)
  }
  const [, worth] = tables().get('Config').conversion
  seat.points -= num
  // Fixes the payout at the odds of this moment; later votes change the odds shown but not this
  // bet. The points are spent whether it wins or not.
  Object.assign(seat.guesses[turn] as Guess, { staked: num, payout: payoutOf(num, odds) * worth })
}

/**
 * The beginning ignores the turn, so its name stays the same in all rounds, while visits in turns
 * 4 and 5 get different names.
 */
const nameOf = (type: number, turn: number): string => `${type} ${type === Gain.beginning ? 0 : turn}`

/** Gives points for a visit, or the winnings. The client asks again and again, but each is given once. */
export function gain(player: Player, contest: Contest, step: Step, type: number): void {
  const seat = seatOf(player, contest)
  const turn = turnNow(contest, step)
  if (type === Gain.win && seat.won > 0) {
    const [code] = tables().get('Config').conversion
    player.award(ResAwardType.CommonTips, [[code, seat.won]])
    // Cleared so that a repeated request finds nothing to pay.
    seat.won = 0
  }
  const name = nameOf(type, turn)
  const isDue = type === Gain.beginning || (turn > 0 && step.stage !== Stage.over)
  if (POINTS[type] && isDue && !seat.given.includes(name)) {
    seat.given.push(name)
    seat.points += POINTS[type]
  }
  player.push(Tell.topDuelGuessesSettled, pointsOf(player, contest))
}

/**
 * Kept in given beside the names from nameOf, which contain a space, so the two can't clash.
 */
const TALK = 'talk'

/** Gives an award for the first line in the contest's channel. */
export function talk(player: Player, contest: Contest, { stage }: Step): void {
  const { given } = seatOf(player, contest)
  // Relies on the stages with rounds having numbers between those of begin and over.
  if (stage > Stage.begin && stage < Stage.over && !given.includes(TALK)) {
    given.push(TALK)
    player.award(ResAwardType.CommonTips, tables().get('Config').chat_award as readonly Reward[])
    tellTalk(player, contest)
  }
}

export const tellTalk = (player: Player, contest: Contest): void =>
  player.push(Tell.topDuelTalk, { status: Number(seatOf(player, contest).given.includes(TALK)) })

const awardOf = (player: Player, id: number): readonly Reward[] =>
  (tables().get('Task').get(id)?.award ?? player.refuse(Tip.unknownRequest)) as readonly Reward[]

export function claimRound(player: Player, contest: Contest, turn: number): void {
  const own = seatOf(player, contest).guesses[turn]
  // An undecided bet has no isRight yet and is refused like a wrong one.
  if (!own?.isRight || own.isClaimed) {
    player.refuse(Tip.unknownRequest)
  }
  own.isClaimed = true
  player.award(ResAwardType.CommonTips, awardOf(player, turn))
  player.push(Tell.topDuelGuesses, pointsOf(player, contest))
}

export function claimTask(player: Player, contest: Contest, id: number): void {
  const { guesses, tasks } = seatOf(player, contest)
  // An unknown id gives target 0, which is refused below.
  const { target = 0 } = tables().get('Task').get(id) ?? {}
  if (target === 0 || Object.keys(guesses).length < target || tasks.includes(id)) {
    player.refuse(Tip.unknownRequest)
  }
  tasks.push(id)
  player.award(ResAwardType.CommonTips, awardOf(player, id))
  tellTasks(player, contest)
}
