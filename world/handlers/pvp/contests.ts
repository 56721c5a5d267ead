// What contests have alike that begin anew every day, go on by their timetable, and have players of two servers.

import type { ViewName } from '../../../src/app/registry'
import { DAY, MINUTE } from '../../../src/app/spans'
import { fightAgain } from '../../battles'
import { duel } from '../../cast/duels'
import { isOfCast } from '../../cast/people'
import { midnightOf } from '../../days'
import { faceOf } from '../../faces'
import { lineUpOf } from '../../lineUps'
import { hostOf } from '../../neighbours'
import { isOpen } from '../../openings'
import { type Player, type Reward, Tip } from '../../Player'
import type { NetTeam } from '../../teams'
import { endOfStep, type Meeting, type Step, stepAfter, stepOf } from '../../tournament'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { keepLog } from '../battle'
import { sendPrize } from '../mails'
import { seedOf } from './seats'

export interface DayContest {
  id: number
  /** when it began, and when the next one does */
  began: number
  until: number
  step: number
}

interface Rules<Contest extends DayContest> {
  /** who may see it */
  readonly page: ViewName
  /** Its people are chosen and paid without doing anything: no day is left out, whoever is there. */
  readonly isDaily?: true
  readonly steps: readonly Step[]
  kept(world: World, home: number): Contest
  /** what has happened when it begins: nothing */
  fresh(): Omit<Contest, keyof DayContest>
  /** The next one begins, however far this one has come. */
  end?(world: World, home: number, contest: Contest): void
  /** A step has begun. */
  enter(world: World, home: number, contest: Contest): void
  tell(player: Player, contest: Contest): void
  /** Developers take part. */
  join(player: Player, contest: Contest): void
}

const FIGHT = 19_100_001
const WON = 1

export class ContestOfTheDay<Contest extends DayContest> {
  constructor(private readonly rules: Rules<Contest>) {}

  /** before the first one */
  readonly none = () => ({ ...this.rules.fresh(), id: 0, began: 0, until: 0, step: -1 }) as Contest

  stepIn({ step }: Contest): Step {
    return this.rules.steps[step] as Step
  }

  /** When a step is over; the last ones may end with the day. */
  endOf(contest: Contest, step = contest.step): number {
    return Math.min(contest.until, contest.began + endOfStep(this.rules.steps, step))
  }

  endOfStage(contest: Contest): number {
    const stages = this.rules.steps.map(({ stage }) => stage)
    const last = stages.lastIndexOf(this.stepIn(contest).stage)
    return last === stages.length - 1 ? contest.until : this.endOf(contest, last)
  }

  /** As it was left; nobody may have looked yet. */
  known({ world, state }: Player): Contest | null {
    const contest = this.rules.kept(world, hostOf(world, state.nid))
    return contest.step >= 0 ? contest : null
  }

  of({ world, state }: Player): Contest {
    return this.goOn(world, hostOf(world, state.nid))
  }

  private begin(world: World, home: number, began = midnightOf(world.today())): void {
    const contest = this.rules.kept(world, home)
    if (contest.step >= 0) {
      this.rules.end?.(world, home, contest)
    }
    const until = midnightOf(world.today() + 1)
    Object.assign(contest, { ...this.rules.fresh(), id: contest.id + 1, began, until, step: -1 })
  }

  /** Each step at its time, whenever somebody asks. */
  private enterNext(world: World, home: number, contest: Contest): void {
    const begins = contest.step < 0 ? contest.began : this.endOf(contest)
    contest.step++
    world.clock.makeUp(begins, () => this.rules.enter(world, home, contest))
  }

  /** One that was left on its way comes to its end: people have fought, guessed and paid for it. */
  private finish(world: World, home: number): void {
    const { kept, steps } = this.rules
    const contest = kept(world, home)
    while (contest.step >= 0 && contest.step < steps.length - 1) {
      this.enterNext(world, home, contest)
    }
  }

  /** The contest as it stands now: what was missed is made up for. */
  private goOn(world: World, home: number): Contest {
    const { kept, steps, tell } = this.rules
    if (world.now() >= kept(world, home).until) {
      this.finish(world, home)
      this.begin(world, home)
    }
    const contest = kept(world, home)
    for (const last = stepAfter(steps, world.now() - contest.began); contest.step < last; ) {
      this.enterNext(world, home, contest)
      for (const player of this.watchersOf(world, home)) {
        tell(player, contest)
      }
    }
    return contest
  }

  /** Whoever is online on one of its servers, and far enough. */
  private watchersOf(world: World, home: number): Player[] {
    return [...world.players.values()].filter(
      (one) => one.isOnline && hostOf(world, one.state.nid) === home && isOpen(one, uiidOf(this.rules.page)),
    )
  }

  /**
   * It runs by itself once somebody has come far enough to see it. After a pause of days the one that was on its way comes
   * to its end; where one has to sign up, the next one begins on a day of which somebody can still hear.
   */
  readonly minute = (world: World): void => {
    const isHeard = this.rules.isDaily || !world.clock.isOver(DAY)
    for (const home of new Set(world.servers.map(({ id }) => hostOf(world, id)))) {
      const { step, until } = this.rules.kept(world, home)
      if (world.now() < until || (isHeard && (step >= 0 || this.watchersOf(world, home).length > 0))) {
        this.goOn(world, home)
      }
    }
  }

  /** "4 2": to the second round of the fourth stage, maybe with its status; whoever asks takes part. */
  readonly goTo = (player: Player, words: readonly string[]): void => {
    const { kept, steps, join } = this.rules
    const { world, state } = player
    const home = hostOf(world, state.nid)
    const [stage = 0, round, status] = words.map((word) => Number(word) || 0)
    const step = stepOf(steps, stage, round, status)
    if (step < 0) {
      player.refuse(Tip.unknownRequest)
    }
    if (step < kept(world, home).step || kept(world, home).step < 0) {
      this.begin(world, home, world.now())
      this.goOn(world, home)
    }
    const contest = kept(world, home)
    join(player, contest)
    // steps end when the clock ticks
    const minute = Math.floor(world.now() / MINUTE) * MINUTE
    contest.began = minute - (step > 0 ? endOfStep(steps, step - 1) : 0)
    this.goOn(world, home)
  }
}

/** After a pause: it was over before anybody could watch its fights. */
export const isUnseen = ({ clock }: World, { until }: DayContest): boolean => clock.isOver(until - clock.now())

interface Manners {
  /** Whether anybody can watch it or has a stake in it: of all others among the cast strength and chance decide. */
  readonly isWatched: (first: Player, second: Player) => boolean
  /** It was missed altogether: the same decides for players, too. */
  readonly isMissed?: boolean
  readonly heard?: (first: Player, second: Player, meeting: Meeting) => void
}

/** Lets people fight of whom nobody need be there; each of them brings the same team to every fight of a round. */
export function referee(
  world: World,
  { isWatched, isMissed, heard }: Manners,
): (first: Player, second: Player) => Meeting {
  const teams = new Map<Player, NetTeam>()
  const teamOf = (role: Player) => {
    const team = teams.get(role) ?? lineUpOf(role)
    teams.set(role, team)
    return team
  }
  return (first, second) => {
    if ((isMissed || (isOfCast(first) && isOfCast(second))) && !isWatched(first, second)) {
      return { isWon: duel(first, second).isWon, report: '' }
    }
    const outcome = fightAgain(null, { fightId: FIGHT, seed: seedOf(world), own: teamOf(first), rival: teamOf(second) })
    if (!outcome) {
      return { isWon: true, report: '' }
    }
    const meeting = { isWon: outcome.result === WON, report: keepLog(first, outcome) }
    heard?.(first, second, meeting)
    return meeting
  }
}

/** Prizes come by mail: hardly anybody is there when a contest ends. */
export function pay(
  world: World,
  id: number,
  contest: 'peakDuel' | 'peakGuess' | 'topDuel',
  things: readonly Reward[],
): void {
  const role = world.players.get(id)
  if (role && !isOfCast(role)) {
    sendPrize(role, contest, things)
  }
}

/** Whoever takes part, as the bracket shows them. */
export function racersOf(world: World, ids: readonly number[]) {
  return ids.flatMap((id) => {
    const role = world.players.get(id)
    const { role_skin: skin, ...face } = role ? faceOf(role) : { role_skin: 0 }
    return role ? [{ ...face, role_id: id, skin }] : []
  })
}
