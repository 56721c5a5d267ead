/*
 * Runs a new player's first seven days: awards for days and time online, and an event with goals,
 * milestones, recharge totals, packs and a pass. `EVENT` describes the goals to the shared
 * functions of `goalEvents`, which count and claim them. The first day in `state.goals` decides
 * which day it is and when the event ends. Logins and day changes check for that end; then the
 * unclaimed awards are settled once and the points removed.
 */
import { Ask, Tell } from '../../proto'
import { CENTS } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { MILESTONE, RECHARGED, totalKey } from '../../src/welfare/goals/rules'
import { SevenDayVal } from '../../src/welfare/sevenDays/SevenDayModel'
import { cfg } from '../config'
import { dayOf, midnightOf } from '../days'
import {
  checkRunning,
  claimGoal,
  claimLevels,
  countGoals,
  type GoalEvent,
  owedGoals,
  owedLevels,
  sellPass,
} from '../goalEvents'
import { deedsNow } from '../measures'
import { ModuleId } from '../modules'
import { type Player, type Reward, Tip } from '../Player'
import { type Owed, part } from '../part'
import { together } from '../rewards'
import { GOALS, ORDER, packIds } from '../tables/welfare/goals'
import { MERIT } from '../tables/welfare/things'
import { purchasesOf } from './counts'
import { conclude } from './dues'

declare module '../Player' {
  interface State {
    /** the first day of the goals, the player's measures before it, and whether the goals were cleared after their end */
    goals?: { since: number; before: { [measure: string]: number }; isOver?: boolean }
  }
}

const SIGNS = ModuleId.SevenDayModel
const { start_time, get_day, get_time, online_time } = SevenDayVal.Keys
const GOAL_DATA = ModuleId.SevenGoalModel
const PACKS = 77
const PASS = ModuleId.SevenGoalOrderModel
const NAME = '七日目标'

// ---------------------------------------------------------------- awards for time online and for days

/** Claims all open awards for time online and for days. */
function claimSigns(player: Player): void {
  const now = player.world.now()
  // `online_time` isn't a duration but the moment at which the time online would have begun
  // without breaks.
  const online = now - player.get(SIGNS, online_time)
  // The first day counts as 1.
  const days = player.world.today() - dayOf(player.get(SIGNS, start_time)) + 1
  const signing = cfg.get('Signing')
  // The module keeps just the last claimed id, so the rows need ascending ids: everything up to
  // that id counts as claimed.
  const times = signing.get('Time').values.filter(({ id, time }) => id > player.get(SIGNS, get_time) && time <= online)
  const signs = signing.get('Sign').values.filter(({ id }) => id > player.get(SIGNS, get_day) && id <= days)
  if (times.length + signs.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(SIGNS, {
    [get_time]: times.at(-1)?.id ?? player.get(SIGNS, get_time),
    [get_day]: signs.at(-1)?.id ?? player.get(SIGNS, get_day),
  })
  player.award(0, together([...times, ...signs].map(({ award }): Reward => award)))
}

/** Continues the time online from the last logout. */
function resumeTime(player: Player): void {
  const { seen } = player.state
  // Moves the start forward by the length of the absence. With a start of 400 and a logout at
  // 1000, 600 were played; a login at 5000 sets the start to 4400, and the count goes on from 600.
  const played = Math.max(0, seen - player.get(SIGNS, online_time))
  player.set(SIGNS, { [online_time]: player.world.now() - played })
}

// ---------------------------------------------------------------- goals of the first seven days

const table = () => cfg.get('Rankingact')
const daysOf = (): number => table().get('Config').continue?.[0] ?? 7
const dayNow = (player: Player): number => player.world.today() - (player.state.goals?.since ?? 0) + 1
/**
 * Midnight after the last day. If the first day is 100 and the event lasts 7 days, it ends when
 * day 107 begins, so day 106 is the last one.
 */
const endOf = (player: Player): number => midnightOf((player.state.goals?.since ?? 0) + daysOf())
const isRunning = (player: Player): boolean => player.world.now() < endOf(player)

const EVENT: GoalEvent = {
  goals: GOAL_DATA,
  pass: PASS,
  quests: 'WeeksQuest',
  levels: 'WeeksMake',
  counted: GOALS,
  points: MERIT,
  isRunning,
  dayNow,
  before: ({ state }) => state.goals?.before,
}

function tellDays(player: Player): void {
  player.push(Tell.sevenGoalDays, { day: dayNow(player), end_time: endOf(player) })
}

/**
 * Claims by request are limited to the running event. The payment is separate because `owedGifts`
 * uses it for what is left over, when this check would refuse it.
 */
function claimMilestones(player: Player): void {
  checkRunning(player, EVENT)
  payMilestones(player)
}

function payMilestones(player: Player): void {
  const points = player.count(table().get('Config').property)
  const claimed = player.get(GOAL_DATA, MILESTONE)
  // Takes all reached milestones above the last claimed one. The last row's id is stored, which
  // relies on ascending ids here too.
  const ready = table()
    .get('WeeksGoal')
    .values.filter(({ id, goal }) => id > claimed && goal <= points)
  if (ready.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(GOAL_DATA, { [MILESTONE]: ready.at(-1)?.id ?? claimed })
  player.award(0, together(ready.flatMap(({ award }): readonly Reward[] => award)))
}

function claimTotal(player: Player, id: number): void {
  checkRunning(player, EVENT)
  payTotal(player, id)
}

/**
 * Has no check of the running event, for the same reason as `payMilestones`. Unlike the
 * milestones, each total has its own mark, so they can be claimed in any order.
 */
function payTotal(player: Player, id: number): void {
  const row = table().get('WeeksTotal').get(id) ?? player.refuse(Tip.unknownRequest)
  // rounded to whole yuan, as the client does
  const isReached = Math.round(player.get(GOAL_DATA, RECHARGED) / CENTS) >= row.amount
  // Because of the rounding, 29.6 yuan are enough for an amount of 30.
  if (!isReached || player.get(GOAL_DATA, totalKey(id))) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(GOAL_DATA, { [totalKey(id)]: 1 })
  player.award(0, row.award)
}

/** The awards of reached milestones and of the pass, for the points of the goals. */
function owedGifts(player: Player): Owed {
  const goals = owedGoals(player, EVENT, NAME)
  const tiers = table().get('WeeksTotal').keys.map(Number)
  // Tiers aren't filtered here, since `payTotal` itself refuses one that isn't reached or has been
  // claimed.
  const totals = tiers.map((id) => () => payTotal(player, id))
  return { ...goals, claims: [...goals.claims, () => payMilestones(player), ...totals] }
}

/** Ends the goals once: sends by mail what the player has reached or bought and not claimed, and removes the points. */
function endGoals(player: Player): void {
  const { goals } = player.state
  if (goals && !goals.isOver && !isRunning(player)) {
    // What is owed depends on the points, so this comes before they are removed. The mark is set
    // last, because with it `owes` reports nothing more unless asked for late dues.
    conclude(player, [GOAL_DATA, PASS], [purchasesOf(ORDER)])
    player.give([[MERIT, -player.count(MERIT)]])
    goals.isOver = true
  }
}

/** Awards and goals of a new player's first seven days. */
export const sevenDays = part({
  name: 'sevenDays',
  isOnlyShown: true,
  begin(player) {
    const now = player.world.now()
    // Notes what the player has already done, as the starting point for counting the goals.
    player.state.goals = { since: player.world.today(), before: deedsNow(player) }
    player.set(SIGNS, { [start_time]: now, [online_time]: now })
  },
  login(player) {
    resumeTime(player)
    endGoals(player)
    countGoals(player, EVENT)
    tellDays(player)
  },
  day(player) {
    tellDays(player)
    endGoals(player)
    // some goals count logins
    countGoals(player, EVENT)
  },
  did: (player) => countGoals(player, EVENT),
  // Answers for the points of the goals alone; undefined leaves other items undecided.
  isInSeason: (player, item) => (item === EVENT.points ? isRunning(player) : undefined),
  owes(player, module, isLate) {
    if (player.facts.goals?.isOver && !isLate) {
      // all of it was paid at the end
      return undefined
    }
    if (module === PASS) {
      return owedLevels(player, EVENT, ORDER)
    }
    return module === GOAL_DATA ? owedGifts(player) : undefined
  },
  sells(player, { id }) {
    if (id === ORDER) {
      return sellPass(player, EVENT)
    }
    const row = packIds.includes(id) ? table().get('WeeksPack').get(id) : null
    // Packs of earlier days stay on sale: on day 3 those of days 1 to 3 can be bought. After the
    // end there are none.
    return row && isRunning(player) && row.day <= dayNow(player) ? { counts: [[PACKS, id]] } : undefined
  },
  charged(player, yuan) {
    // Recharges after the end don't count towards the totals.
    if (isRunning(player)) {
      player.set(GOAL_DATA, { [RECHARGED]: player.get(GOAL_DATA, RECHARGED) + yuan * CENTS })
    }
  },
  requests: {
    [Ask.claimSevenSigns]: claimSigns,
    [Ask.claimGoalsTotal]: (player, { id }) => claimTotal(player, id),
    [Ask.claimSevenGoal]: (player, { id }) => claimGoal(player, EVENT, id),
    [Ask.claimGoalMilestones]: claimMilestones,
    [Ask.claimGoalsPass]: (player) => claimLevels(player, EVENT),
  },
  texts: {
    /** "goals day 3": goes to the third day */
    goals(player, [, day]) {
      // A missing or unreadable day counts as 1. On day 100, "goals 3" sets the first day to 98,
      // which makes today the third.
      const first = player.world.today() - Math.max(1, Number(day) || 1) + 1
      // Keeps the measures noted at the start, if there are any, and clears the mark of the end,
      // so that the goals can run and end again.
      player.state.goals = { before: {}, ...player.state.goals, since: first, isOver: undefined }
      // Noon lies well within the first day, so the awards for days count from the same day as the
      // goals.
      player.set(SIGNS, { [start_time]: midnightOf(first) + DAY / 2 })
      tellDays(player)
    },
  },
})
