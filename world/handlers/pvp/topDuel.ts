/*
 * Runs a contest among leading arena players of neighbouring servers: early rounds pair entrants
 * by score, then the best meet in a bracket whose winners go on. The timetable in STEPS drives it,
 * with enterStep changing the shared contest and tellStep sending a player the outcome. A round
 * must be entered as ready before battle, because the battle fills in the match that the ready
 * step stored. At the end the final order replaces topDuelHistory, which serves likes and the
 * history page. The betting code works on the same match objects, reading their pair, votes and
 * winners.
 */
import { Ask, Tell } from '../../../proto'
import { MINUTE } from '../../../src/app/spans'
import { IN_BRACKET, TopDuelStage as Stage, TopDuelStatus as Status } from '../../../src/pvp/top_duel/TopDuelVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { ORDER } from '../../../src/ranks/rules'
import { ChatSerTypeEnum } from '../../../src/social/chat/channels'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { lineUpOf, ownTeam } from '../../lineUps'
import { ModuleId } from '../../modules'
import { hostOf, neighbours } from '../../neighbours'
import { type Player, type Reward, Tip } from '../../Player'
import { part } from '../../part'
import { placeOf, rankingOf } from '../../ranks'
import { playRound, rivalOf, type Step, seeded } from '../../tournament'
import type { World } from '../../World'
import { proclaim } from '../chatLines'
import { ContestOfTheDay, isUnseen, pay, racersOf, referee } from './contests'
import * as guesses from './topGuesses'
import { type Contest, GROUPS_FROM, isPast, type Match, ROUNDS, recordOf, turnOf } from './topRounds'

/**
 * Result of the last finished contest. Season 0 marks a history that hasn't been filled yet.
 */
interface History {
  /** number and time of the last contest */
  season: number
  time: number
  /** all participants, the champion first */
  order: { role: number; score: number }[]
  /** place -> number of likes */
  likes: { [place: number]: number }
}

declare module '../../Commons' {
  interface Commons {
    /**
     * Both are looked up by the id of the host server, so servers with the same host share one
     * contest and one history.
     */
    topDuel: Contest
    topDuelHistory: History
  }
}
declare module '../../Player' {
  interface State {
    /** the player's best place of all contests, and the contest whose winners the player has liked */
    topDuelBest?: number
    topDuelLiked?: number
  }
}

const MODULE = ModuleId.TopDuelModel
/**
 * Key of the player's total of likes in this season. It lies in the same map as the places 1 to 3,
 * so it must differ from them.
 */
const LIKED = 10
/** request with a line for the contest's channel */
const TALK = Ask.sayAtTopDuel
const News = { champion: 901151, round: 901152, begins: 901154, inBracket: 901157 } as const
const { Arena, TopDuel } = RankEnum.Type
const { dianfeng: CHANNEL } = ChatSerTypeEnum
/** type of the last round, which only the champion reaches */
const LAST_TYPE = 6
const WINNERS = [1, 2, 3] as const

/**
 * A round lasts 5 minutes: 1 to pair up, 3 for bets and 1 for the battle. The first two steps take
 * 20 h 50 min and 10 min, so the first round begins 21 hours after the start.
 */
const STEPS: readonly Step[] = [
  { stage: Stage.apply, seconds: (20 * 60 + 50) * MINUTE },
  { stage: Stage.begin, seconds: 10 * MINUTE },
  ...Object.entries(ROUNDS).flatMap(([stage, count]) =>
    Array.from({ length: count }, (_, at) => [
      { stage: Number(stage), round: at + 1, status: Status.ready, seconds: MINUTE },
      { stage: Number(stage), round: at + 1, status: Status.guess, seconds: 3 * MINUTE },
      { stage: Number(stage), round: at + 1, status: Status.battle, seconds: MINUTE },
    ]).flat(),
  ),
  { stage: Stage.over, seconds: 125 * MINUTE },
]
const config = () => cfg.get('NewPeaks').get('Config')

const contests = new ContestOfTheDay<Contest>({
  page: 'TopDuelPage',
  isDaily: true,
  steps: STEPS,
  kept: (world, home) => world.common('topDuel', home),
  // Until letIn fills entrants, rank values are 0 and requests about an entrant are refused.
  fresh: () => ({ entrants: [], guests: [], scores: {}, rounds: [] }),
  enter: enterStep,
  tell: tellStep,
  // Duplicates do no harm here, since letIn puts the guests through a Set.
  join: ({ state }, { guests }) => void guests.push(state.role_id),
})

const historyOf = ({ world, state }: Player): History => world.common('topDuelHistory', hostOf(world, state.nid))

// ---------------------------------------------------------------- the contest of the day

/** Announces a step in the contest's channel. */
function report(world: World, home: number, contest: Contest): void {
  const { stage, round = 0, status } = contests.stepIn(contest)
  const tell = (tip: number, ...params: (string | number)[]) => proclaim(world, home, tip, params, CHANNEL)
  if (stage === Stage.begin) {
    // The history still holds the season of the last finished contest, which end raises later, so
    // the contest now starting is one higher.
    tell(News.begins, world.common('topDuelHistory', home).season + 1)
  } else if (status === Status.battle) {
    stage === Stage.choose ? tell(News.round, round) : tell(News.inBracket, typeOf(stage, round))
  } else if (stage === Stage.over) {
    // The report comes before end, so the champion is taken from the contest and not from the
    // history.
    const champion = world.players.get(orderOf(contest)[0] ?? 0)
    if (champion) {
      tell(News.champion, champion.state.role_id, champion.state.name)
    }
  }
}

/**
 * Changes the contest on entering a step. The guess steps need nothing here, because bets arrive
 * as requests between pairing and battle.
 */
function enterStep(world: World, home: number, contest: Contest): void {
  report(world, home, contest)
  const { stage, round = 0, status } = contests.stepIn(contest)
  if (stage === Stage.apply) {
    rememberFirst(world, home, contest)
  } else if (stage === Stage.begin) {
    letIn(world, home, contest)
  } else if (status === Status.ready) {
    // Turns count through all stages from 1, so turn 1 lies at index 0.
    contest.rounds[turnOf(stage, round) - 1] = pairUp(world, contest, turnOf(stage, round))
  } else if (status === Status.battle) {
    fightRound(world, contest, turnOf(stage, round))
  } else if (stage === Stage.over) {
    end(world, home, contest)
  }
}

/** The best roles of the arenas of all neighbouring servers. */
const bestOf = (world: World, home: number): number[] =>
  neighbours(world, home)
    .flatMap((nid) => rankingOf(world, nid, Arena).slice(0, config().qualification))
    .sort((a, b) => a.place - b.place)
    .map(({ role }) => role.state.role_id)

/** Fills the history before the first contest. */
function rememberFirst(world: World, home: number, { began }: Contest): void {
  const history = world.common('topDuelHistory', home)
  // Season 0 is the initial value, so this fills the history once. Setting it to 1 makes the first
  // real contest number 2.
  if (history.season === 0) {
    const { session_number, add_integral } = config()
    // Gives scores as if the field halved with each round: with session_number 5 and add_integral
    // 10, index 0 gets 50, indexes 1 and 2 get 40, and 3 to 6 get 30. The maximum with 0 keeps low
    // places from a negative score.
    const scoreAt = (at: number) => add_integral * Math.max(0, session_number - Math.floor(Math.log2(at + 1)))
    const order = bestOf(world, home).map((role, at) => ({ role, score: scoreAt(at) }))
    Object.assign(history, { season: 1, time: began - 3 * 3600, order })
  }
}

function letIn(world: World, home: number, contest: Contest): void {
  // The Set drops a guest who also qualified and keeps the first position, so guests stand before
  // the arena's best. The order matters: all scores start at 0, and the stable sort in racersIn
  // leaves ties as they are here.
  contest.entrants = [...new Set([...contest.guests, ...bestOf(world, home)])]
  for (const id of contest.entrants) {
    contest.scores[id] = 0
    const role = world.players.get(id)
    if (role && !isOfCast(role)) {
      // updates the player's power, which others see
      ownTeam(role)
    }
  }
}

/** The roles of a round. First all of them fight roles with a similar score, then the best go on in the bracket. */
function racersIn({ entrants, scores, rounds }: Contest, turn: number): number[] {
  // Sorts a copy, because the order of entrants decides ties and mustn't change.
  const best = [...entrants].sort((a, b) => (scores[b] ?? 0) - (scores[a] ?? 0))
  if (turn < GROUPS_FROM) {
    return best
  }
  // The bracket is drawn once from the scores; after that the winners of the turn before go on.
  // Turn t stands at index t - 1, so its predecessor is at t - 2. The spread keeps the two matches
  // from sharing one list.
  return turn === GROUPS_FROM ? seeded(best.slice(0, IN_BRACKET)) : [...(rounds[turn - 2]?.winners ?? [])]
}

function pairUp(world: World, contest: Contest, turn: number): Match {
  const racers = racersIn(contest, turn)
  // Picks the pair on which bets are taken; pair n consists of racers 2n and 2n + 1. Early rounds
  // take pair 0, the two with the highest scores. In the bracket, 32 racers and a random value of
  // 0.5 give pair 8.
  const pair = turn < GROUPS_FROM ? 0 : Math.floor((world.random() * racers.length) / 2)
  // Starting votes for each side, so that the odds have something to work on before a player bets.
  // A random value of 0.5 gives 40.
  const crowd = () => 20 + Math.floor(40 * world.random())
  return { racers, winners: [], reports: [], pair, votes: [crowd(), crowd()] }
}

function fightRound(world: World, contest: Contest, turn: number): void {
  const match = contest.rounds[turn - 1]
  if (!match) {
    return
  }
  // the early rounds of a time that the world makes up for aren't replayed: only fights with bets need a real battle
  const isMissed = isUnseen(world, contest)
  // A missed contest is skimmed in all rounds, one that is merely long past only before the
  // bracket.
  const isSkimmed = isMissed || (turn < GROUPS_FROM && world.clock.isLongPast)
  const backed = isSkimmed ? guesses.backedIn(world, contest, turn) : []
  const isWatched = (...both: readonly Player[]) =>
    !isSkimmed || both.some(({ state }) => backed.includes(state.role_id))
  // The result goes into the stored match instead of replacing it, so the pair drawn in pairUp is
  // still there when bets are settled.
  Object.assign(match, playRound(world, match.racers, referee(world, { isWatched, isMissed })))
  // Points are for the early rounds. From the bracket on the score stays as it is, and progress
  // counts through reachedBy.
  for (const winner of turn < GROUPS_FROM ? match.winners : []) {
    contest.scores[winner] = (contest.scores[winner] ?? 0) + config().add_integral
  }
}

/** The number of rounds of the bracket that a role has reached; one more for the champion. */
function reachedBy({ rounds }: Contest, role: number): number {
  // A match counts as soon as it is paired, so a role moves up at the ready step of its next
  // round. A loser of the first bracket round gets 1, a champion after five rounds 5 + 1 = 6, and
  // a role outside the bracket 0.
  const inBracket = rounds.slice(GROUPS_FROM - 1)
  return inBracket.filter(({ racers }) => racers.includes(role)).length + Number(isChampion(rounds, role))
}
/**
 * A round that isn't fought yet has no winners, and several winners mean that more rounds follow,
 * so the length has to be exactly 1.
 */
const isChampion = (rounds: readonly Match[], role: number): boolean =>
  rounds.at(-1)?.winners.length === 1 && rounds.at(-1)?.winners[0] === role

/** The value for the order: rounds count before scores. */
const worthOf = (contest: Contest, role: number): number =>
  contest.entrants.includes(role) ? ORDER * (1 + reachedBy(contest, role)) + (contest.scores[role] ?? 0) : 0

/**
 * Best first; roles of equal worth keep the order of entrants. A further round outweighs the score
 * as long as scores stay below ORDER.
 */
function orderOf(contest: Contest): number[] {
  // Worked out once per role, because worthOf searches the bracket and a sort compares the same
  // role repeatedly.
  const worth = new Map(contest.entrants.map((role) => [role, worthOf(contest, role)]))
  return [...contest.entrants].sort((a, b) => (worth.get(b) ?? 0) - (worth.get(a) ?? 0))
}

function end(world: World, home: number, contest: Contest): void {
  const order = orderOf(contest)
  const bands = cfg.get('NewPeaks').get('RankAward').values
  for (const [at, id] of order.entries()) {
    // Bands are read from the end: a role outside the bracket gets at(-1), a loser of the first
    // bracket round at(-2), and a champion after five rounds at(-7). Past the table's start the
    // award is an empty list.
    const band = bands.at(-1 - reachedBy(contest, id))
    pay(world, id, 'topDuel', (band?.rank_award ?? []) as readonly Reward[])
    const role = world.players.get(id)
    if (role) {
      // Without an earlier best, the last place of this contest stands in, which can't be better
      // than at + 1.
      role.state.topDuelBest = Math.min(role.state.topDuelBest ?? order.length, at + 1)
    }
  }
  for (const player of guesses.guessersOf(world, contest)) {
    if (hostOf(world, player.state.nid) === home) {
      // The rounds are over, so open bets can be decided whatever their turn. Absent players are
      // included, and payLeft later mails awards for right bets only if they have been decided.
      guesses.decide(player, contest, () => true)
    }
  }
  const { season } = world.common('topDuelHistory', home)
  // Raising the season is what makes renewLikes clear the players' marks, in step with the likes
  // being emptied here.
  Object.assign(world.common('topDuelHistory', home), {
    season: season + 1,
    time: world.now(),
    likes: {},
    order: order.map((role) => ({ role, score: contest.scores[role] ?? 0 })),
  })
}

// ---------------------------------------------------------------- messages

/** The player's place in the contest, or before it the place in the arena. */
function orderIn(player: Player, contest: Contest): number {
  const { stage } = contests.stepIn(contest)
  // A player who isn't taking part has index -1, which becomes place 0.
  return stage === Stage.apply ? placeOf(player, Arena) : orderOf(contest).indexOf(player.state.role_id) + 1
}

function standingOf(player: Player, contest: Contest) {
  const { stage, round = 0, status = 0 } = contests.stepIn(contest)
  const { role_id, topDuelBest: history = 0 } = player.state
  const match = contest.rounds[turnOf(stage, round) - 1]
  // This is -1 without a match or if the player isn't in it, which leaves uuid empty. Otherwise
  // there is one report per pair, so racer 5 finds its battle at index 2.
  const at = match?.racers.indexOf(role_id) ?? -1
  const isOver = stage === Stage.over
  return {
    stage,
    status,
    type: typeOf(stage, round),
    sub_round: round,
    end_time: contests.endOf(contest),
    stage_end_time: contests.endOfStage(contest),
    order: orderIn(player, contest),
    history,
    score: contest.scores[role_id] ?? 0,
    enemy_id: isOver ? 0 : rivalOf(match?.racers ?? [], role_id),
    uuid: !isOver && at >= 0 && status === Status.battle ? (match?.reports[Math.floor(at / 2)] ?? '') : '',
    season: historyOf(player).season,
  }
}

function tellOwnRank(player: Player): void {
  const contest = contests.of(player)
  player.push(Tell.ownTopDuelRank, {
    order: orderIn(player, contest),
    score: contest.scores[player.state.role_id] ?? 0,
  })
}

/** The number of a round within the bracket; 0 before it. */
const typeOf = (stage: number, round: number): number =>
  stage === Stage.over ? LAST_TYPE : Math.max(0, turnOf(stage, round) - GROUPS_FROM + 1)

/** Sends the participants and the winners of all rounds of the bracket. */
function tellBracket(player: Player, contest: Contest): void {
  const { world, state } = player
  player.push(Tell.topDuelRace, { list: racersOf(world, contest.entrants), servers: neighbours(world, state.nid) })
  // Types not reached yet send nothing, because tellWinners skips empty lists.
  for (let type = 1; type <= LAST_TYPE; type++) {
    tellWinners(player, contest, type)
  }
}

/** Sends the roles that have reached a round of the bracket, with the battles that brought them there. */
function tellWinners(player: Player, { rounds }: Contest, type: number): void {
  const first = rounds[GROUPS_FROM - 1]?.racers ?? []
  // Type 1 has no bracket battle behind it, so its roles get empty reports.
  const { winners, reports } = type === 1 ? { winners: first, reports: first.map(() => '') } : beforeType(rounds, type)
  if (winners.length > 0) {
    player.push(Tell.topDuelWinners, { type, role_list: [...winners], report_list: [...reports] })
  }
}
/**
 * Type 2 takes the winners of the first bracket round, at index GROUPS_FROM - 1. Type 1 would land
 * on the last early round, so tellWinners handles it apart.
 */
const beforeType = (rounds: readonly Match[], type: number) =>
  rounds[GROUPS_FROM + type - 3] ?? { winners: [], reports: [] }

function tellStep(player: Player, contest: Contest): void {
  const { stage, round = 0, status } = contests.stepIn(contest)
  const type = typeOf(stage, round)
  // Holds for apply, begin and over, which carry no status, and for the first pairing of a stage.
  if (round <= 1 && (status ?? Status.ready) === Status.ready) {
    // sends the whole bracket, since the page may have opened for the player only now
    tellBracket(player, contest)
  } else if (type > 0 && status === Status.battle) {
    // The battle of a round decides who reaches the next type: the fight of type 5 sends the
    // champion as type 6.
    tellWinners(player, contest, type + 1)
  }
  if (stage === Stage.apply || status === Status.ready || stage === Stage.over) {
    // Left out in the battle step, so the outcome of a bet isn't sent while the battle is on. With
    // a new contest this call also opens a new seat and mails what the last one left.
    guesses.settle(player, contest, isPast(contests.stepIn(contest)))
  }
  if (stage === Stage.begin) {
    guesses.tellTalk(player, contest)
  }
  player.push(Tell.topDuelStage, standingOf(player, contest))
  renewLikes(player)
}

/** Sends all that a client needs at the beginning. */
function tellAll(player: Player, contest: Contest): void {
  player.push(Tell.topDuelStep, standingOf(player, contest))
  tellBracket(player, contest)
  guesses.settle(player, contest, isPast(contests.stepIn(contest)))
  guesses.tellTasks(player, contest)
  guesses.tellTalk(player, contest)
  player.push(Tell.topDuelGuessInfo, guesses.matchOf(player, contest, contests.stepIn(contest)))
  player.push(Tell.topDuelStage, standingOf(player, contest))
  renewLikes(player)
}

function tellRecords(player: Player, contest: Contest, stage: number, round: number): void {
  const list = contest.rounds.flatMap((match, at) => {
    // Stage 0 asks for all rounds. Below, the even indexes are used, so a pair is sent once: racer
    // 4 stands for pair 2.
    const isAsked = stage === 0 || at + 1 === turnOf(stage, round)
    return isAsked
      ? match.racers.flatMap((_, one) => (one % 2 === 0 ? recordOf(player.world, match, at + 1, one / 2) : []))
      : []
  })
  player.push(Tell.topDuelRecords, { list })
}

// ---------------------------------------------------------------- the last contest

function renewLikes(player: Player): void {
  const { season } = historyOf(player)
  // A new season clears the marks for places 1 to 3 and the total; otherwise old likes would block
  // new ones.
  if (player.state.topDuelLiked !== season) {
    player.state.topDuelLiked = season
    player.set(MODULE, Object.fromEntries([...WINNERS, LIKED].map((key) => [key, 0])))
  }
}

function tellWinnersOfLast(player: Player): void {
  const { order, likes, time } = historyOf(player)
  // Places are set before missing players drop out, so if the second isn't found, the others stay
  // 1 and 3.
  const list = order.slice(0, WINNERS.length).flatMap(({ role }, at) => {
    const winner = player.world.players.get(role)
    return winner ? [{ order: at + 1, like: likes[at + 1] ?? 0, time, team: lineUpOf(winner) }] : []
  })
  player.push(Tell.topDuelWinnersOfLast, { list })
}

function tellHistoryRow(player: Player, at: number): void {
  const { order, likes } = historyOf(player)
  const { role = 0, score = 0 } = order[at] ?? {}
  const person = player.world.players.get(role)
  if (person) {
    player.push(Tell.topDuelHistoryRank, { ...faceOf(person), order: at + 1, score, like: likes[at + 1] ?? 0 })
  }
}

function like(player: Player, place: number): void {
  const history = historyOf(player)
  const count = player.get(MODULE, LIKED)
  // The check against WINNERS also shuts out LIKED, which is a key in the same map but not a
  // place.
  const isThere = WINNERS.some((one) => one === place) && history.order.length >= place
  // The code below relies on refuse not returning, so a refused like changes nothing.
  if (!isThere || player.get(MODULE, place) > 0 || count >= config().good_limit) {
    player.refuse(Tip.unknownRequest)
  }
  history.likes[place] = (history.likes[place] ?? 0) + 1
  player.set(MODULE, { [place]: 1, [LIKED]: count + 1 })
  tellHistoryRow(player, place - 1)
}

const entrantOf = (player: Player, role: number): Player =>
  (contests.of(player).entrants.includes(role) && player.world.players.get(role)) || player.refuse(Tip.unknownRequest)

/** Daily contest of the best of neighbouring servers, with bets on its fights. */
export const topDuel = part({
  name: 'topDuel',
  commons: { topDuel: contests.none, topDuelHistory: () => ({ season: 0, time: 0, order: [], likes: {} }) },
  ranks: {
    [TopDuel]: {
      // Reads the contest of the role's own host; a role that doesn't take part is worth 0.
      value: (role) => worthOf(role.world.common('topDuel', hostOf(role.world, role.state.nid)), role.state.role_id),
      servers: neighbours,
    },
  },
  login(player) {
    const contest = contests.known(player)
    if (contest) {
      tellAll(player, contest)
    }
  },
  clock: { minute: contests.minute },
  did(player, { id }) {
    if (id === TALK) {
      const contest = contests.of(player)
      guesses.talk(player, contest, contests.stepIn(contest))
    }
  },
  requests: {
    [Ask.guessTopDuel](player, { role_id, num }) {
      const contest = contests.of(player)
      guesses.guess(player, contest, contests.stepIn(contest), role_id, num)
    },
    [Ask.topDuelGuesses](player) {
      const contest = contests.of(player)
      player.push(Tell.topDuelGuessInfo, guesses.matchOf(player, contest, contests.stepIn(contest)))
    },
    [Ask.topDuelLog](player) {
      // the page with these fights also shows the place, which each fight in the arena changes
      tellOwnRank(player)
      const { role_id } = player.state
      for (const [at, match] of contests.of(player).rounds.entries()) {
        // For a round without the player this is -1, and the empty list below sends nothing.
        const place = match.racers.indexOf(role_id)
        for (const record of place < 0 ? [] : recordOf(player.world, match, at + 1, Math.floor(place / 2))) {
          player.push(Tell.topDuelRecord, record)
        }
      }
    },
    [Ask.topDuelRival]: (player, { role_id }) =>
      player.push(Tell.topDuelRival, { rival: lineUpOf(entrantOf(player, role_id)) }),
    [Ask.ownTopDuelRank]: tellOwnRank,
    [Ask.claimTopDuelGuess](player, { type }) {
      const contest = contests.of(player)
      guesses.gain(player, contest, contests.stepIn(contest), type)
    },
    [Ask.claimTopDuelTask]: (player, { id }) => guesses.claimTask(player, contests.of(player), id),
    [Ask.topDuelRecords]: (player, { stage, round }) => tellRecords(player, contests.of(player), stage, round),
    [Ask.topDuelGuessLog]: (player) => guesses.tellLog(player, contests.of(player)),
    [Ask.topDuelSide]: (player, { role_id }) =>
      player.push(Tell.topDuelSide, { role_id, team: lineUpOf(entrantOf(player, role_id)) }),
    [Ask.likeTopDuelist]: (player, { order }) => like(player, order),
    [Ask.topDuelHistory](player, { season }) {
      // One past contest is kept, so no other season can be answered.
      if (season !== historyOf(player).season) {
        player.refuse(Tip.unknownRequest)
      }
      tellOwnRank(player)
      tellWinnersOfLast(player)
      historyOf(player).order.forEach((_, at) => void tellHistoryRow(player, at))
    },
    [Ask.claimTopDuelRound]: (player, { index }) => guesses.claimRound(player, contests.of(player), index),
  },
  texts: {
    /** "topduel 3 1": goes to the first round of the third stage */
    topduel: contests.goTo,
    /** "topguess 2": bets on the second side */
    topguess(player, [side]) {
      const contest = contests.of(player)
      const step = contests.stepIn(contest)
      const { challenge_id, rival_id } = guesses.matchOf(player, contest, step)
      // Anything but '2' bets on the first side, without a stake. If there is no match, both ids
      // are 0, which guess refuses.
      guesses.guess(player, contest, step, side === '2' ? rival_id : challenge_id, 0)
    },
  },
})
