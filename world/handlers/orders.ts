import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import { dayOf, midnightOf } from '../days'
import { isRunning, roundOf } from '../eventRounds'
import type { EventPlan, EventRound } from '../events'
import {
  claimGoal,
  claimLevels,
  countGoals,
  type GoalEvent,
  hasPass,
  owedGoals,
  owedLevels,
  sellPass,
} from '../goalEvents'
import { deedsBeforeToday } from '../measures'
import { hasIcon } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { goalsOf, NV_WA, PAN_GU } from '../tables/orders'
import { uiidOf } from '../views'
import { purchasesOf } from './counts'
import { conclude } from './dues'

interface Deeds {
  readonly [measure: string]: number
}

declare module '../Player' {
  interface State {
    /**
     * the two events, by the module of their goals: the round, and the player's measures before the round and before its days
     */
    orders?: {
      [module: number]: { cycle: number; before: Deeds; mornings?: { [day: number]: Deeds }; isOver?: true }
    }
  }
}

const DAYS = 7
/** the tab whose goals count from the morning of their day on */
const THEME = 2

interface OrderEvent extends GoalEvent {
  readonly name: string
  readonly plan: EventPlan
  readonly charge: number
  readonly page: number
  readonly info: typeof Tell.nvwaDays | typeof Tell.panguDays
}

const roundNow = ({ world, state }: Player, { plan }: OrderEvent): EventRound => roundOf(world, state.nid, plan)

function orderEvent(design: typeof NV_WA, info: OrderEvent['info']): OrderEvent {
  const { name, modules, since, points, charge, quests, levels, page } = design
  const [goals, pass] = modules
  const event: OrderEvent = {
    name,
    goals,
    pass,
    quests,
    levels,
    info,
    counted: goalsOf(design).map((goal) => ({ ...goal, since: goal.tab === THEME ? goal.day : 0 })),
    points: points[0],
    charge: charge[0],
    page: uiidOf(page),
    plan: { id: goals, days: DAYS, since },
    isRunning: (player) => isRunning(player.world, roundNow(player, event)),
    dayNow: (player) => player.world.today() - dayOf(roundNow(player, event).start) + 1,
    before({ state }, day = 0) {
      const { before, mornings } = state.orders?.[goals] ?? {}
      return mornings?.[day] ?? before
    },
  }
  return event
}

const EVENTS: readonly OrderEvent[] = [orderEvent(NV_WA, Tell.nvwaDays), orderEvent(PAN_GU, Tell.panguDays)]

/** Saves the player's measures at the beginning of a day, for the goals of its theme. Days of absence get the same values. */
function beginDay(player: Player, { goals, dayNow }: OrderEvent): void {
  const own = player.state.orders?.[goals]
  if (own) {
    const now = deedsBeforeToday(player)
    const days = Array.from({ length: Math.min(DAYS, dayNow(player)) }, (_, at) => at + 1)
    own.mornings = { ...Object.fromEntries(days.map((day) => [day, now])), ...own.mornings }
  }
}

/** Pays what is left, and removes progress and points. */
function clear(player: Player, event: OrderEvent): void {
  conclude(player, [event.goals, event.pass], [purchasesOf(event.charge)])
  player.give([[event.points, -player.count(event.points)]])
}

/** Ends the player's part in a round that is over, once. */
function endPart(player: Player, event: OrderEvent): void {
  const own = player.state.orders?.[event.goals]
  if (own && !own.isOver && !event.isRunning(player)) {
    clear(player, event)
    own.isOver = true
  }
}

/** Begins the player's part in a round, without progress and points of the last one. */
function takePart(player: Player, event: OrderEvent): void {
  const { cycle } = roundNow(player, event)
  const last = player.state.orders?.[event.goals]
  if (last?.cycle === cycle) {
    return
  }
  // a part that is over has been paid
  if (!last?.isOver) {
    clear(player, event)
  }
  const { [event.goals]: _, ...others } = player.state.orders ?? {}
  const own = { cycle, before: deedsBeforeToday(player) }
  player.state.orders = event.isRunning(player) ? { ...others, [event.goals]: own } : others
}

function tellAll(player: Player): void {
  for (const event of EVENTS) {
    takePart(player, event)
    beginDay(player, event)
    endPart(player, event)
    // sent before the goals, since their badges read the day
    player.push(event.info, { day: event.dayNow(player), end_time: roundNow(player, event).end })
    countGoals(player, event)
  }
}

/** Events of seven days, with goals for each day and a pass. */
export const orders = part({
  name: 'orders',
  isOnlyShown: true,
  login: tellAll,
  day(player) {
    if (player.isOnline) {
      tellAll(player)
    }
  },
  did(player) {
    for (const event of EVENTS) {
      countGoals(player, event)
    }
  },
  isInSeason: (player, item) => EVENTS.find(({ points }) => points === item)?.isRunning(player),
  owes(player, module) {
    // events in which the player has taken part
    const own = EVENTS.filter(({ goals }) => player.facts.orders?.[goals])
    const event = own.find(({ goals, pass }) => module === goals || module === pass)
    if (event && !hasIcon(player, event.page) && !hasPass(player, event)) {
      // the event's icon isn't open to the player yet
      return undefined
    }
    return event?.goals === module
      ? owedGoals(player, event, event.name)
      : event && owedLevels(player, event, event.charge)
  },
  sells(player, { id }) {
    const event = EVENTS.find(({ charge }) => charge === id)
    return event && sellPass(player, event)
  },
  requests: Object.fromEntries(
    EVENTS.flatMap((event) => {
      const [goal, levels] =
        event.info === Tell.nvwaDays ? [Ask.claimNvwaGoal, Ask.claimNvwaPass] : [Ask.claimPanguGoal, Ask.claimPanguPass]
      return [
        [goal, (player: Player, { id }: { id: number }) => claimGoal(player, event, id)],
        [levels, (player: Player) => claimLevels(player, event)],
      ]
    }),
  ),
  texts: {
    /** "order 89 5": the fifth day of the event whose goals have that module */
    order(player, [id, day]) {
      const event = EVENTS.find(({ goals }) => goals === Number(id)) ?? player.refuse(Tip.unknownRequest)
      const start = midnightOf(player.world.today() - (Number(day) || 1) + 1)
      const { cycle } = roundNow(player, event)
      player.common('eventRounds')[event.plan.id] = { start, end: start + DAYS * DAY, cycle }
      delete player.state.orders?.[event.goals]?.isOver
      tellAll(player)
    },
  },
})
