// Daily contests for the players of two servers, with steps that follow a timetable.

import type { ViewName } from '../../../src/app/registry'
import { DAY, MINUTE } from '../../../src/app/spans'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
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
  /** times at which this contest and the next one begin */
  began: number
  until: number
  step: number
}

interface Rules<Contest extends DayContest> {
  /** the page that a player needs for the contest */
  readonly page: ViewName
  /** Set for a contest without registration, which takes place each day, also without players online. */
  readonly isDaily?: true
  readonly steps: readonly Step[]
  kept(world: World, home: number): Contest
  /** the state of a new contest */
  fresh(): Omit<Contest, keyof DayContest>
  /** Ends the contest before the next one begins. */
  end?(world: World, home: number, contest: Contest): void
  /** Runs at the beginning of a step. */
  enter(world: World, home: number, contest: Contest): void
  tell(player: Player, contest: Contest): void
  /** Lets a developer take part. */
  join(player: Player, contest: Contest): void
}

export class ContestOfTheDay<Contest extends DayContest> {
  constructor(private readonly rules: Rules<Contest>) {}

  /** the state before the first contest */
  readonly none = () => ({ ...this.rules.fresh(), id: 0, began: 0, until: 0, step: -1 }) as Contest

  stepIn({ step }: Contest): Step {
    return this.rules.steps[step] as Step
  }

  /** The end of a step; the last steps may end earlier, with the day. */
  endOf(contest: Contest, step = contest.step): number {
    return Math.min(contest.until, contest.began + endOfStep(this.rules.steps, step))
  }

  endOfStage(contest: Contest): number {
    const stages = this.rules.steps.map(({ stage }) => stage)
    const last = stages.lastIndexOf(this.stepIn(contest).stage)
    return last === stages.length - 1 ? contest.until : this.endOf(contest, last)
  }

  /** The contest without the steps that are due; null before the first one. */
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

  /** Begins the next step, as of the time at which it was due. */
  private enterNext(world: World, home: number, contest: Contest): void {
    const begins = contest.step < 0 ? contest.began : this.endOf(contest)
    contest.step++
    world.clock.makeUp(begins, () => this.rules.enter(world, home, contest))
  }

  /** Runs all steps that are left, since players have fought, guessed and paid for the contest. */
  private finish(world: World, home: number): void {
    const { kept, steps } = this.rules
    const contest = kept(world, home)
    while (contest.step >= 0 && contest.step < steps.length - 1) {
      this.enterNext(world, home, contest)
    }
  }

  /** Returns the contest after all steps that are due. */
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

  /** Online players of the contest's servers for whom the page is open. */
  private watchersOf(world: World, home: number): Player[] {
    return [...world.players.values()].filter(
      (one) => one.isOnline && hostOf(world, one.state.nid) === home && isOpen(one, uiidOf(this.rules.page)),
    )
  }

  /**
   * Begins and continues the contests by themselves, as soon as the page is open for a player. After a pause of days the old
   * contest ends, but a new one with registration begins only on the present day.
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

  /** "4 2": goes to the second round of the fourth stage, optionally with its status; the developer takes part */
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
    // steps end at full minutes
    const minute = Math.floor(world.now() / MINUTE) * MINUTE
    contest.began = minute - (step > 0 ? endOfStep(steps, step - 1) : 0)
    this.goOn(world, home)
  }
}

/** Whether the world makes up for a contest that was over before a player could watch it. */
export const isUnseen = ({ clock }: World, { until }: DayContest): boolean => clock.isOver(until - clock.now())

interface Manners {
  /** Whether a player can watch the fight or has bet on it. Other fights of the cast are decided by power and luck. */
  readonly isWatched: (first: Player, second: Player) => boolean
  /** The whole contest was missed: power and luck decide the fights of players, too. */
  readonly isMissed?: boolean
  readonly heard?: (first: Player, second: Player, meeting: Meeting) => void
}

/** Returns a function that lets two roles fight without clients. Each role has the same team in all fights of a round. */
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
    const outcome = fightAgain(null, {
      fightId: Duel.contest,
      seed: seedOf(world),
      own: teamOf(first),
      rival: teamOf(second),
    })
    if (!outcome) {
      return { isWon: true, report: '' }
    }
    const meeting = { isWon: outcome.result === WON, report: keepLog(first, outcome) }
    heard?.(first, second, meeting)
    return meeting
  }
}

/** Sends a prize of a contest by mail. */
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

/** The participants as the bracket shows them. */
export function racersOf(world: World, ids: readonly number[]) {
  return ids.flatMap((id) => {
    const role = world.players.get(id)
    const { role_skin: skin, ...face } = role ? faceOf(role) : { role_skin: 0 }
    return role ? [{ ...face, role_id: id, skin }] : []
  })
}
