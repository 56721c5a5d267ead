// Events with rankings, and the targets for the same points.
import { Tell } from '../../proto'
import { hubIdOf } from '../../src/app/events/rules'
import { type PointsRow, Yunying34Val } from '../../src/events/points/PointsModel'
import { bandOf } from '../../src/events/ranks/bands'
import { GENERAL_PRIZE, type RankEventRow } from '../../src/events/ranks/RankEventModel'
import { CONTENT_DAY, LIKED } from '../../src/events/ranks/rules'
import { contentCycle, cycleFor, isRunning, phaseOf, roundOf, startDayOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { hasIcon } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { advance, like, type Race } from '../races'
import { DRAW_WORTH, GRAB_RANK, RUSH, WEEK_PRIZE, WEEK_RANK, WEEK_TARGETS } from '../tables/races'
import type { World } from '../World'

const Act = { like: 1, open: 2 } as const
const { pro, day } = Yunying34Val.Keys

const RUSH_PLAN: EventPlan = { id: RUSH, weight: 40, days: 7, since: 2 }
const GRAB_PLAN: EventPlan = { id: GRAB_RANK, weight: 30, days: 7, since: 1 }
/**
 * Both weekly plans share this schedule, so that the ranking and the targets, which get the same
 * points, keep the same length, start and number of cycles.
 */
const WEEK = { days: 7, since: 2, cycles: 2 } as const
const RANK_PLAN: EventPlan = { ...WEEK, id: WEEK_RANK, weight: 20, prize: WEEK_PRIZE }
const TARGETS_PLAN: EventPlan = { ...WEEK, id: WEEK_TARGETS, weight: 30 }

function rowsOf(plan: EventPlan, cycle: number): readonly RankEventRow[] {
  const sheets = eventTable(plan.id, 'Ranking')
  // A plan with cycles has a sheet for each content cycle, while other plans have their rows
  // directly in the table. A missing sheet counts as no rows.
  return (plan.cycles ? sheets.get(contentCycle(plan, cycle)) : sheets)?.values ?? []
}

function awardsAt(world: World, nid: number, plan: EventPlan, cycle: number, place: number): readonly Reward[] {
  // The place selects the band and the phase selects its column, so phase 2 reads reward2. A place
  // outside all bands gets an empty list.
  const awards = bandOf(rowsOf(plan, cycle), place)?.[`reward${phaseOf(world, nid, plan, cycle)}`] ?? []
  // The general code stands for the prize that the plan names. Only the code is exchanged, the
  // count stays; plans without a prize keep the row as it is.
  return awards.map(([code, count]) => [code === GENERAL_PRIZE && plan.prize ? plan.prize : code, count])
}

/**
 * Binds a plan to the functions that a race needs. The awards take the cycle as an argument and
 * don't look up the running one, so they can be asked for any cycle.
 */
export const raceIn = (plan: EventPlan, contest: Race['contest'], even: number): Race => ({
  type: plan.id,
  contest,
  even,
  round: (world, nid) => roundOf(world, nid, plan),
  awards: (world, nid, cycle, place) => awardsAt(world, nid, plan, cycle, place),
  // the lowest points are the same in all rounds
  least: (place) => bandOf(rowsOf(plan, 1), place)?.limit ?? 0,
})

/** counts spent jade */
export const rush = raceIn(RUSH_PLAN, 'rush', 17_000)
/** counts draws of the grab for treasure */
export const grabRace = raceIn(GRAB_PLAN, 'grab', 300)
/** counts points of the week */
export const weekRace = raceIn(RANK_PLAN, 'week', 1400)

/**
 * The ranked events differ only in race, plan and kind; two of them even share kind 27.
 */
export const rankedBy = (race: Race, plan: EventPlan, kind: number): EventRules => ({
  kind,
  plans: [plan],
  race,
  day: (player, id) => player.set(id, { [CONTENT_DAY]: startDayOf(player.world, player.state.nid, plan) }),
  act(player, id, { action, value = '' }) {
    if (action === Act.like) {
      const most = eventTable(id, 'Config').good_limit
      // The stored text of earlier likes goes into like together with the limit, and its result
      // replaces that text.
      player.set(id, { [LIKED]: like(player, race, value, player.text(id, LIKED), most) })
    } else if (action !== Act.open) {
      // Opening is accepted without any change; only other actions end here.
      player.refuse(Tip.unknownRequest)
    }
  },
})

export const rankRush = rankedBy(rush, RUSH_PLAN, 27)
export const grabRank = rankedBy(grabRace, GRAB_PLAN, 27)
export const weekRank = rankedBy(weekRace, RANK_PLAN, 33)

/** The targets of this week's cycle. */
const targetsFor = (player: Player): readonly PointsRow[] =>
  eventTable(WEEK_TARGETS, 'Reach').get(contentCycle(TARGETS_PLAN, cycleFor(player, TARGETS_PLAN))).values

export const weekTargets: EventRules = {
  kind: 34,
  plans: [TARGETS_PLAN],
  day: (player, id) => player.set(id, { [day]: startDayOf(player.world, player.state.nid, TARGETS_PLAN) }),
  // Targets are claimed by cid, and the mark of a claim lies under the same number in the module.
  unclaimed: (player) => targetsFor(player).map(({ cid: key }) => ({ key })),
  act(player, id, { key = 0 }) {
    const { world, state } = player
    const row = targetsFor(player).find(({ cid }) => cid === key) ?? player.refuse(Tip.unknownRequest)
    if (player.get(id, key)) {
      player.refuse(Tip.alreadyTaken)
    }
    if (player.get(id, pro) < row.schedule) {
      player.refuse(Tip.unknownRequest)
    }
    // The mark is set before the award, so the same target can't be claimed twice. The award
    // column follows the phase of the player's cycle.
    player.set(id, { [key]: 1 })
    awardOf(player, id, row[`reward${phaseOf(world, state.nid, TARGETS_PLAN, cycleFor(player, TARGETS_PLAN))}`] ?? [])
  },
}

/** Adds points for the ranking and the targets of the week. */
export function earnWeekPoints(player: Player, points: number): void {
  // The ranking gets its points before the checks below, so it doesn't depend on whether the
  // targets are running.
  advance(player, weekRace, points)
  const { world, state } = player
  if (points <= 0 || !isRunning(world, roundOf(world, state.nid, TARGETS_PLAN))) {
    return
  }
  // The old value is kept because the crossed targets are found by comparing it with the new sum.
  const before = player.get(WEEK_TARGETS, pro)
  player.set(WEEK_TARGETS, { [pro]: before + points })
  // This stops only the message: the points are already stored and count once the targets can be
  // opened.
  if (!hasIcon(player, WEEK_TARGETS, hubIdOf(WEEK_TARGETS))) {
    // the player can't open the targets yet
    return
  }
  // only reached targets are sent, since most actions give points
  const reached = targetsFor(player).filter(({ schedule }) => before < schedule && schedule <= before + points)
  // Sends at most one message. With 90 points before and 30 added, targets of 100 and 110 are both
  // crossed, but only 110, the last in the table, is sent.
  for (const { schedule } of reached.slice(-1)) {
    player.pushLast(Tell.eventQuest, { id: WEEK_TARGETS, task_id: 1, value: schedule, target: schedule })
  }
}

/** Adds the points for draws of the week's events. */
export const earnByDraws = (player: Player, draws: number): void => earnWeekPoints(player, DRAW_WORTH * draws)
