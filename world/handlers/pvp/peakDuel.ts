/*
 * Runs a daily tournament as a series of timed steps. ContestOfTheDay is given enterStep for the
 * work of a step and tellStep for what a player is sent: roles gather points in `scores`, qualify
 * turns their order into the bracket, fightRound fills `rounds` one after the other, and
 * payWinners pays places and bets. The contest is common state under one host server, while tries,
 * bet and logs lie in the player's own state, reached through seatOf. Later steps read what
 * earlier ones wrote, so the steps have to be entered in order.
 */
import { Ask, Tell } from '../../../proto'
import { HOUR, MINUTE } from '../../../src/app/spans'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
import {
  ANYBODY,
  CANDIDATES,
  CHAMPION,
  ENTRANTS,
  PeakDuelStage as Stage,
  RoundStatus as Status,
} from '../../../src/pvp/peak_duel/PeakDuelVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { castAround } from '../../cast/cast'
import { isOfCast, personOf } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { lineUpOf, ownTeam } from '../../lineUps'
import { achieve } from '../../measures'
import { hostOf, neighbours } from '../../neighbours'
import { type Player, type Reward, Tip } from '../../Player'
import { part } from '../../part'
import { placed } from '../../ranks'
import { together } from '../../rewards'
import { type Meeting, playRound, type Round, rivalOf, type Step, seeded } from '../../tournament'
import { keptTries } from '../../tries'
import type { World } from '../../World'
import { settleFight } from '../battle'
import { ContestOfTheDay, type DayContest, isUnseen, pay, racersOf, referee } from './contests'
import { seedOf } from './seats'

interface Contest extends DayContest {
  /** points of all roles that have signed up */
  scores: { [role: number]: number }
  /** the qualified roles in the order of the bracket */
  racers: number[]
  /**
   * Round n is stored at index n - 1. Its `winners` are the racers of round n + 1, and its
   * `reports` hold one battle log for each pair.
   */
  rounds: Round[]
  /** the roles that players can bet on */
  candidates: number[]
}

/**
 * One fight as its owner sees it. Both sides get the same entry except for `result`, which is 1
 * for the winner and 2 for the loser.
 */
interface Log {
  readonly uuid: string
  readonly time: number
  readonly result: number
  /**
   * ENTRANTS for a qualifying match; in the bracket, the number of roles that are left after the
   * round.
   */
  readonly champion_type: number
  readonly from: number
  readonly to: number
  /**
   * Places by points, counted from 1; 0 for a role that isn't in the list. For a qualifying match
   * they are the places before the points change.
   */
  readonly from_rank: number
  readonly to_rank: number
}

declare module '../../Commons' {
  interface Commons {
    /** the contest of the day, which neighbouring servers share */
    peakDuel: Contest
  }
}
declare module '../../Player' {
  interface State {
    /** what the player has done in the contest with this id */
    peakDuel?: { contest: number; matches: number; bought: number; guess: number; logs: Log[] }
  }
}

const RANKING = RankEnum.Type.PeakDuel
/**
 * Rounds 1 to CHAMPION - 1 are fought. CHAMPION itself is the round number of the last step, when
 * no fight is left.
 */
const ROUNDS = CHAMPION - 1
const [WIN, LOSS] = [20, -10] as const
/** points of a player at the beginning, below most of the cast */
const BEGINNER = 860

/**
 * The first three steps take 20 hours, each round 10 minutes and the end 3 hours, so six rounds
 * make a full day. The last step carries a round number too, because tellBracket sends the rounds
 * below the present one and would otherwise leave out the final.
 */
const STEPS: readonly Step[] = [
  { stage: Stage.apply, seconds: 12 * HOUR },
  { stage: Stage.identity, seconds: 7 * HOUR },
  { stage: Stage.guess, seconds: HOUR },
  ...Array.from({ length: ROUNDS }, (_, at) => [
    { stage: Stage.champion, round: at + 1, status: Status.prepare, seconds: 6 * MINUTE },
    { stage: Stage.champion, round: at + 1, status: Status.watch, seconds: 4 * MINUTE },
  ]).flat(),
  { stage: Stage.over, round: CHAMPION, seconds: 3 * HOUR },
]
const config = () => cfg.get('Peak').get('Config')

const contests = new ContestOfTheDay<Contest>({
  page: 'PeakDuelPage',
  steps: STEPS,
  // The contest is looked up by the host server, so servers with the same host read and change the
  // same object.
  kept: (world, home) => world.common('peakDuel', home),
  fresh: () => ({ scores: {}, racers: [], rounds: [], candidates: [] }),
  enter: enterStep,
  tell: tellStep,
  join({ state }, { scores }) {
    // Gives 1720 points to a role without any, and leaves existing points alone. A cast role would
    // need a pace of 2.14 to begin as high.
    scores[state.role_id] ??= 2 * BEGINNER
  },
})
const stepIn = (contest: Contest): Step => contests.stepIn(contest)

// ---------------------------------------------------------------- the contest of the day

function enterStep(world: World, home: number, contest: Contest): void {
  const { stage, round = 0, status } = stepIn(contest)
  // Only the cast is let in here; players sign up by request. The identity stage and the prepare
  // status have no branch, as nothing needs to be computed when they begin.
  if (stage === Stage.apply) {
    letCastIn(world, home, contest)
  } else if (stage === Stage.guess) {
    // Waits for the guess stage because matches and the hourly changes of the cast stop with the
    // identity stage, so the order of points is settled.
    qualify(world, contest)
  } else if (stage === Stage.champion && status === Status.watch) {
    // The round is fought when watching begins. Until then, players can know the pairs but no
    // result exists.
    fightRound(world, home, contest, round)
  } else if (stage === Stage.over) {
    payWinners(world, home, contest)
  }
}

function letCastIn(world: World, home: number, { scores }: Contest): void {
  for (const role of castAround(world, home)) {
    // A pace of 0.7 gives 1000 points and a pace of 1 gives 1150. Below 0.42, a cast role would
    // begin under the 860 points of a player.
    scores[role.state.role_id] = Math.round(1000 + 500 * (personOf(role).pace - 0.7))
  }
}

/** The ids of the roles that have signed up, the best first. */
function bestOf(world: World, { scores }: Contest): number[] {
  const values = Object.entries(scores).flatMap(([id, score]) => {
    // Keys of an object are strings, so the id is turned back into a number. Roles that the world
    // doesn't know are dropped and take no place.
    const role = world.players.get(Number(id))
    return role ? [[role, score] as const] : []
  })
  return placed(values).map(({ role }) => role.state.role_id)
}

function bandAward(sheet: number, place: number): readonly Reward[] {
  const rows = cfg.get('Peak').get('RankAward').get(sheet)?.values ?? []
  // Takes the first row whose `rank` reaches the place, so the rows must be in ascending order.
  // With rows for 1, 4 and 10, place 3 gets the row for 4, and place 11 gets nothing.
  return place > 0 ? ((rows.find(({ rank }) => place <= rank)?.rank_award ?? []) as readonly Reward[]) : []
}

function qualify(world: World, contest: Contest): void {
  const best = bestOf(world, contest)
  // The racers are put in bracket order, whereas the candidates stay in order of points: a bet
  // names a position in that list.
  contest.racers = seeded(best.slice(0, ENTRANTS))
  contest.candidates = best.slice(0, CANDIDATES)
  // Goes through all roles that have signed up, not only those that reach the bracket, since the
  // bands may also cover lower places.
  for (const [at, id] of best.entries()) {
    const role = world.players.get(id)
    if (role && !isOfCast(role)) {
      // updates the player's power, which others see
      ownTeam(role)
    }
    // The awards of both sheets are joined into one payment for the place.
    pay(world, id, 'peakDuel', together([...bandAward(1, at + 1), ...bandAward(2, at + 1)]))
  }
}

/** The roles of a round, in the order of the bracket. */
const racersIn = ({ racers, rounds }: Contest, round: number): readonly number[] =>
  round <= 1 ? racers : (rounds[round - 2]?.winners ?? [])

/** The player's bet in this contest; 0 without one. Contests of other servers can have the same id. */
const guessOf = ({ world, facts }: Player, home: number, { id }: Contest): number =>
  facts.peakDuel?.contest === id && hostOf(world, facts.nid) === home ? facts.peakDuel.guess : 0

function fightRound(world: World, home: number, contest: Contest, round: number): void {
  // Taken once for the whole round, so that all its logs give places from the same list.
  const best = bestOf(world, contest)
  const heard = (first: Player, second: Player, { isWon, report }: Meeting) => {
    const roles = rolesOf(best, first.state.role_id, second.state.role_id)
    // With 64 entrants, round 1 gives 32 and round 6 gives 1.
    const log = { uuid: report, time: world.now(), champion_type: ENTRANTS / 2 ** round, ...roles }
    note(first, { ...log, result: isWon ? 1 : 2 })
    note(second, { ...log, result: isWon ? 2 : 1 })
  }
  // Looks for at least one bet in this contest. Without bets, the candidates get no special
  // treatment below.
  const hasStakes = [...world.players.values()].some((one) => guessOf(one, home, contest) > 0)
  const backed = hasStakes ? contest.candidates : []
  // Every fight counts as watched unless isUnseen holds. In that case only fights with a candidate
  // count, and only if somebody has bet.
  const isWatched = (...both: readonly Player[]) =>
    !isUnseen(world, contest) || both.some(({ facts }) => backed.includes(facts.role_id))
  // Needs the winners of the round before, which racersIn reads from `rounds`; a skipped round
  // would leave nobody to fight.
  contest.rounds[round - 1] = playRound(world, racersIn(contest, round), referee(world, { isWatched, heard }))
}

/** Pays the places of the bracket, and the bets. Roles that lost in the same round get the same prize. */
function payWinners(world: World, home: number, contest: Contest): void {
  // Goes from the last round back to the first and then adds the racers, so whoever got further
  // stands earlier. With racers 1, 2, 3, 4 and winners 1, 3 and then 3, the list is 3, 1, 3, 1, 2,
  // 3, 4; without repeats, the places are 3, 1, 2, 4.
  const order = [...new Set([...contest.rounds].reverse().flatMap(({ winners }) => winners)), ...contest.racers]
  const champion = order[0] ?? 0
  for (const [at, id] of [...new Set(order)].entries()) {
    pay(world, id, 'peakDuel', bandAward(3, at + 1))
  }
  const { guess_right_award, guess_error_award } = config()
  // Bets count candidates from 1, so the third candidate is 3. A champion outside the list gives
  // -1 + 1 = 0, which turns into ANYBODY, the bet on all others.
  const right = contest.candidates.indexOf(champion) + 1 || ANYBODY
  for (const player of world.players.values()) {
    // Is 0 for players under another host and for bets from an earlier contest, so they are passed
    // over.
    const guess = guessOf(player, home, contest)
    if (guess > 0) {
      const award = guess === right ? guess_right_award : guess_error_award
      pay(world, player.state.role_id, 'peakGuess', award as Reward[])
    }
  }
}

// ---------------------------------------------------------------- messages

/** Returns what the player has done in this contest. Bought matches stay until they are fought. */
function seatOf(player: Player, { id }: Contest) {
  const last = player.state.peakDuel
  // The first call in a new contest replaces the old state, which clears matches, bet and logs.
  // Functions that only seem to read, such as standingOf and tellLogs, can therefore write too.
  if (last?.contest !== id) {
    const bought = last ? keptTries(config().challenge_num, last.bought, last.matches) : 0
    player.state.peakDuel = { contest: id, matches: 0, bought, guess: 0, logs: [] }
  }
  return player.state.peakDuel as NonNullable<typeof player.state.peakDuel>
}

/** The player's opponent in this round, and the battle log once the fight is shown. */
function roundOf(player: Player, contest: Contest) {
  const { stage, round = 0, status } = stepIn(contest)
  const racers = racersIn(contest, round)
  const at = racers.indexOf(player.state.role_id)
  // A role that didn't qualify or has already lost isn't among the racers of the round and gets an
  // empty answer.
  if (stage !== Stage.champion || at < 0) {
    return { rival: 0, uuid: '' }
  }
  // Neighbours in the list fight each other, so positions 0 and 1 share report 0, and position 5
  // belongs to report 2.
  const report = contest.rounds[round - 1]?.reports[Math.floor(at / 2)]
  return { rival: rivalOf(racers, player.state.role_id), uuid: status === Status.watch ? (report ?? '') : '' }
}

function standingOf(player: Player, contest: Contest) {
  const { stage, round = 0, status = 0 } = stepIn(contest)
  const seat = seatOf(player, contest)
  // Points of 0 mean that the role hasn't signed up, and it gets no place. Changes of points
  // therefore stop at 1.
  const score = contest.scores[player.state.role_id] ?? 0
  return {
    stage,
    type: round,
    status,
    score,
    order: score ? bestOf(player.world, contest).indexOf(player.state.role_id) + 1 : 0,
    stage_end_time: contests.endOfStage(contest),
    end_time: contests.endOf(contest),
    match_times: seat.matches,
    buy_times: seat.bought,
    index: seat.guess,
    ...roundOf(player, contest),
  }
}

/** Sends the winners of a round. */
function tellRound(player: Player, contest: Contest, round: number): void {
  const ended = contest.rounds[round - 1]
  if (ended) {
    // The type is one higher than the round, as the winners are those who stand in the next one.
    player.push(Tell.peakDuelWinners, {
      type: round + 1,
      role_list: [...ended.winners],
      report_list: [...ended.reports],
    })
  }
}

/** Sends the bracket up to the last round. Before the first round it is empty, which removes the last contest. */
function tellBracket(player: Player, contest: Contest): void {
  const { round = 0 } = stepIn(contest)
  player.push(Tell.peakDuelRace, { list: racersOf(player.world, contest.racers) })
  // Stops before the present round, so its winners stay hidden while it is being watched.
  for (let ended = 1; ended < round; ended++) {
    tellRound(player, contest, ended)
  }
}

function tellStep(player: Player, contest: Contest): void {
  const { stage, status } = stepIn(contest)
  // A new contest has no candidates yet, so this sends an empty list in place of the last one.
  if (stage === Stage.apply) {
    tellCandidates(player, contest)
  }
  if (status !== Status.watch) {
    // sends the whole bracket, since the page may have opened for the player only now
    tellBracket(player, contest)
  }
  player.push(Tell.peakDuelTries, standingOf(player, contest))
}

/** Sends all that a client needs at the beginning. */
function tellAll(player: Player, contest: Contest): void {
  tellBracket(player, contest)
  player.push(Tell.peakDuelStage, standingOf(player, contest))
}

function tellCandidates(player: Player, contest: Contest): void {
  const list = contest.candidates.flatMap((id, at) => {
    const role = player.world.players.get(id)
    // Keeps the position from the full list even if a candidate before it is left out, because
    // bets refer to that position.
    return role ? [{ ...faceOf(role), order: at + 1 }] : []
  })
  player.push(Tell.peakDuelCandidates, { list })
}

// ---------------------------------------------------------------- matches

/** `best`: the ids of all roles that have signed up, in the order of their points */
const rolesOf = (best: readonly number[], from: number, to: number) => ({
  from,
  to,
  from_rank: best.indexOf(from) + 1,
  to_rank: best.indexOf(to) + 1,
})

function note(role: Player, log: Log): void {
  // Roles of the cast keep no logs and get no seat.
  if (!isOfCast(role)) {
    // Looks up the contest of the role's own host, since this is called for both sides of a fight.
    const seat = seatOf(role, role.world.common('peakDuel', hostOf(role.world, role.state.nid)))
    seat.logs = [...seat.logs, log]
  }
}

function tellLogs(player: Player, contest: Contest): void {
  const who = (id: number) => {
    const role = player.world.players.get(id)
    // A role that is no longer in the world is still listed, with an empty name and a power of 0.
    const { name = '', power = '0' } = role ? faceOf(role) : {}
    return { role_id: id, name, power }
  }
  for (const { from, to, ...log } of seatOf(player, contest).logs) {
    player.push(Tell.peakDuelLog, { ...log, from_info: who(from), to_info: who(to) })
  }
}

/** Fights against a role with a place near the player's. */
function match(player: Player, contest: Contest): void {
  const { world, state } = player
  const seat = seatOf(player, contest)
  const best = bestOf(world, contest)
  const own = best.indexOf(state.role_id)
  // The lines below rely on refuse not returning: from here on the player has a place and matches
  // are open.
  if (stepIn(contest).stage !== Stage.identity || own < 0) {
    player.refuse(Tip.notOpen)
  }
  // With 5 matches a day and 2 bought ones, the eighth match is refused.
  if (seat.matches >= config().challenge_num + seat.bought) {
    player.refuse(Tip.soldOut)
  }
  // Takes up to six roles above the player and four below. At index 10 these are the indexes 4 to
  // 14 without 10; at index 2 only two are left above.
  const near = best.slice(Math.max(0, own - 6), own + 5).filter((id) => id !== state.role_id)
  const rival =
    world.players.get(near[Math.floor(world.random() * near.length)] ?? 0) ?? player.refuse(Tip.unknownRequest)
  const team = lineUpOf(rival)
  // The same seed and line-up go to the battle here and to the client in the fight message.
  const seed = seedOf(world)
  // Must come before the points change, so that the log shows the places with which both sides
  // went into the fight.
  const roles = rolesOf(best, state.role_id, rival.state.role_id)
  // Without a result the request is refused here, before points, tries or logs have been touched.
  const fight = settleFight(player, { fightId: Duel.contest, seed, rival: team }) ?? player.refuse(Tip.unknownRequest)
  const isWon = fight.result === WON
  const extend = isWon ? [WIN, LOSS] : [LOSS, WIN]
  // Keeps the rival's points from before the fight, which are also the ones sent to the client.
  const [rivalId, rival_score] = [rival.state.role_id, contest.scores[rival.state.role_id] ?? 0]
  // Never falls below 1, since 0 would count as not signed up: 5 points and a loss of 10 leave 1.
  contest.scores[state.role_id] = Math.max(1, (contest.scores[state.role_id] ?? 0) + (extend[0] ?? 0))
  contest.scores[rivalId] = Math.max(1, rival_score + (extend[1] ?? 0))
  seat.matches++
  achieve(player, 'matches')
  const log = { uuid: fight.uuid, time: world.now(), champion_type: ENTRANTS, ...roles }
  note(player, { ...log, result: isWon ? 1 : 2 })
  note(rival, { ...log, result: isWon ? 2 : 1 })
  const award = isWon ? config().local_battle_reward : config().local_lost_reward
  player.give(award ? [award] : [])
  player.push(Tell.peakDuelFight, { rival_team: team, rival_score, seed, extend })
  player.push(Tell.peakDuelMatch, standingOf(player, contest))
  // The rival's points and place may have changed without any request of its own, so it is told if
  // it is online.
  if (rival.isOnline) {
    rival.push(Tell.ownPeakDuelRank, standingOf(rival, contest))
  }
}

/** Asks the clock, since the step may not be updated after a pause of the world. */
const isQualifying = (world: World, contest: Contest): boolean =>
  contest.step >= 0 && stepIn(contest).stage === Stage.identity && world.now() < contests.endOf(contest)

/** Changes the points of the cast every hour, as if it had fought. */
function moveCastScores(world: World, home: number): void {
  const contest = world.common('peakDuel', home)
  // Outside the qualifying hours the list is empty and nothing moves.
  for (const id of isQualifying(world, contest) ? Object.keys(contest.scores) : []) {
    const role = world.players.get(Number(id))
    if (role && isOfCast(role)) {
      // A pace of 1 wins with a chance of 0.6, which is 0.6 * 20 - 0.4 * 10 = 8 points an hour on
      // average.
      const change = world.random() < 0.35 + 0.25 * personOf(role).pace ? WIN : LOSS
      contest.scores[Number(id)] = Math.max(1, (contest.scores[Number(id)] ?? 0) + change)
    }
  }
}

/** Daily contest: the best 64 of neighbouring servers fight until one champion is left. */
export const peakDuel = part({
  name: 'peakDuel',
  commons: {
    peakDuel: contests.none,
  },
  ranks: {
    [RANKING]: {
      value: (role) =>
        role.world.common('peakDuel', hostOf(role.world, role.state.nid)).scores[role.state.role_id] ?? 0,
      servers: neighbours,
    },
  },
  login(player) {
    // only sends the present state: the minute begins and continues the contest
    const contest = contests.known(player)
    if (contest) {
      tellAll(player, contest)
    }
  },
  clock: {
    minute: contests.minute,
    hour(world) {
      // Servers with the same host share one contest. The set names each host once, so that the
      // points don't move several times in an hour.
      for (const home of new Set(world.servers.map(({ id }) => hostOf(world, id)))) {
        moveCastScores(world, home)
      }
    },
  },
  requests: {
    [Ask.guessPeakDuel](player, { index }) {
      const contest = contests.of(player)
      const seat = seatOf(player, contest)
      // Candidates are numbered from 1, and ANYBODY is the highest bet that is accepted. 0 is kept
      // for no bet.
      const isOneOf = Number.isInteger(index) && index >= 1 && index <= ANYBODY
      // A bet that was placed can't be changed, as `guess` is no longer 0.
      if (stepIn(contest).stage !== Stage.guess || seat.guess || !isOneOf) {
        player.refuse(Tip.unknownRequest)
      }
      seat.guess = index
      achieve(player, 'guesses')
      player.push(Tell.peakDuelGuess, { index })
    },
    [Ask.signUpForPeakDuel](player) {
      const contest = contests.of(player)
      const { role_id } = player.state
      // Relies on the numeric order of the stages: signing up is possible until the identity stage
      // ends, and only once.
      if (stepIn(contest).stage > Stage.identity || contest.scores[role_id]) {
        player.refuse(Tip.notOpen)
      }
      contest.scores[role_id] = BEGINNER
      player.push(Tell.ownPeakDuelRank, standingOf(player, contest))
    },
    [Ask.fightPeakDuel]: (player) => match(player, contests.of(player)),
    [Ask.buyPeakDuelFights](player, { num }) {
      const contest = contests.of(player)
      const seat = seatOf(player, contest)
      const [code, price] = config().buy_cost
      if (stepIn(contest).stage !== Stage.identity) {
        // the client may have offered it before the matches were over
        player.refuse(Tip.notOpen)
      }
      // `bought` includes matches carried over from an earlier contest, so these use up part of
      // the limit.
      if (!(num >= 1) || seat.bought + num > config().buy_num) {
        player.refuse(Tip.soldOut)
      }
      // Comes before the count is raised, so a payment that throws adds no matches.
      player.pay([[code, price * num]])
      seat.bought += num
      player.push(Tell.peakDuelMatch, { buy_times: seat.bought })
    },
    [Ask.peakDuelFinals]: (player) => tellAll(player, contests.of(player)),
    [Ask.peakDuelCandidates]: (player) => tellCandidates(player, contests.of(player)),
    [Ask.peakDuelLogs]: (player) => tellLogs(player, contests.of(player)),
    [Ask.peakDuelPlayer](player, { role_id }) {
      // Only line-ups of roles in the bracket are shown; before qualify has run the list is empty
      // and every id is refused.
      const isIn = contests.of(player).racers.includes(role_id)
      const role = (isIn && player.world.players.get(role_id)) || player.refuse(Tip.unknownRequest)
      player.push(Tell.peakDuelRival, { rival: lineUpOf(role) })
    },
    [Ask.ownPeakDuelRank]: (player) => player.push(Tell.ownPeakDuelRank, standingOf(player, contests.of(player))),
  },
  texts: {
    /** "peakduel 4 2": goes to the second round of the bracket */
    peakduel: contests.goTo,
  },
})
