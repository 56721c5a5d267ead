// The pass of an event: daily tasks and chains of tasks give the tokens that raise it.
import type { PassRow } from '../../src/events/pass/EventPassModel'
import { CHAINS, RafterVal, TASKS_A_MASK, TaskPlace } from '../../src/events/themed/orderPass/RafterModel'
import { CLAIM_LEVELS, CLAIM_TASK } from '../../src/events/themed/orderPass/rules'
import { dayOfEvent, isRunning, roundOf } from '../eventRounds'
import { awardOf, type EventPlan, type EventRules, eventTable } from '../events'
import { claimReached } from '../handlers/passLevels'
import { deedsBeforeToday, measured } from '../measures'
import { type Player, Tip } from '../Player'
import { ORDER_PASS, PASS_TOKEN, passTasks } from '../tables/events/orderPass'

declare module '../Player' {
  interface State {
    /** the round of the order pass, and the player's measures at the beginning of each day; 0: at the beginning of the event */
    orderPass?: { cycle: number; before: { [day: number]: { readonly [measure: string]: number } } }
  }
}

const PLAN: EventPlan = { id: ORDER_PASS, weight: 50, days: 7, since: 2 }
const { Keys } = RafterVal

type Task = (typeof passTasks)[number] & { readonly quest?: number }
const tasks: readonly Task[] = passTasks

const progressKey = ({ id, quest }: Task): number => TaskPlace.progress + (quest ?? id)
/** progress key -> the highest target; a chain of tasks has one common progress */
const mostOf = new Map(tasks.map((task) => [progressKey(task), task.target]))

/** Begins a round without tokens and progress. */
function begin(player: Player, cycle: number): void {
  player.give([[PASS_TOKEN, -player.count(PASS_TOKEN)]])
  player.state.orderPass = { cycle, before: {} }
}

/** Saves the player's measures at the beginning of a day, for its tasks. Days of absence get the same values. */
function beginDay(player: Player): void {
  const { cycle } = roundOf(player.world, player.state.nid, PLAN)
  if (player.state.orderPass?.cycle !== cycle) {
    begin(player, cycle)
  }
  const today = dayOfEvent(player, PLAN)
  const before = player.state.orderPass?.before ?? {}
  const now = deedsBeforeToday(player)
  for (let day = CHAINS; day <= today; day++) {
    before[day] ??= now
  }
  player.set(PLAN.id, { [Keys.day]: today })
  countTasks(player)
}

/** Updates the progress of the tasks that are open. */
export function countTasks(player: Player): void {
  const { before } = player.state.orderPass ?? {}
  if (!before || !isRunning(player.world, roundOf(player.world, player.state.nid, PLAN))) {
    return
  }
  const changed = tasks.flatMap((task) => {
    const since = before[task.day]
    const key = progressKey(task)
    const value = since ? Math.min(measured(player, task.measure, since), mostOf.get(key) ?? 0) : 0
    return player.get(PLAN.id, key) === value ? [] : [[key, value] as const]
  })
  if (changed.length > 0) {
    player.set(PLAN.id, Object.fromEntries(changed))
  }
}

// ---------------------------------------------------------------- claims

const maskOf = (id: number): number => Math.floor((id - 1) / TASKS_A_MASK) + 1
const bitOf = (id: number): number => 2 ** ((id - 1) % TASKS_A_MASK)
const isClaimed = (player: Player, { id }: Task): boolean =>
  Math.floor(player.get(PLAN.id, maskOf(id)) / bitOf(id)) % 2 === 1

function claimTask(player: Player, id: number): void {
  const task = tasks.find((one) => one.id === id) ?? player.refuse(Tip.unknownRequest)
  if (isClaimed(player, task)) {
    player.refuse(Tip.alreadyTaken)
  }
  const isNext =
    task.day !== CHAINS || tasks.find((one) => one.quest === task.quest && !isClaimed(player, one)) === task
  if (!isNext || task.day > dayOfEvent(player, PLAN) || player.get(PLAN.id, progressKey(task)) < task.target) {
    player.refuse(Tip.notReached)
  }
  player.set(PLAN.id, { [maskOf(id)]: player.get(PLAN.id, maskOf(id)) + bitOf(id) })
  awardOf(player, PLAN.id, task.award)
}

function claimLevels(player: Player): void {
  const levels: readonly PassRow[] = eventTable(PLAN.id, 'RafterToken').values
  // the keys hold the next level to claim
  const keyOf = (isPaid: boolean) => (isPaid ? Keys.advOrder : Keys.normalOrder)
  const things = claimReached(player, {
    module: PLAN.id,
    isBought: player.get(PLAN.id, Keys.isOrderBuy) === 1,
    reached: levels.filter(({ exp }) => exp <= player.count(PASS_TOKEN)),
    isClaimed: ({ id }, isPaid) => id < player.get(PLAN.id, keyOf(isPaid)),
    noteOf: ({ id }, isPaid) => [keyOf(isPaid), id + 1],
    refusal: Tip.notReached,
  })
  awardOf(player, PLAN.id, things)
}

export const orderPass: EventRules = {
  kind: 3,
  plans: [PLAN],
  catchUp: beginDay,
  sells: (_, id) => ({ [eventTable(id, 'Config').token]: { counts: [[id, Keys.isOrderBuy]], limit: 1 } }),
  points: PASS_TOKEN,
  unclaimed: () => [...tasks.map(({ id: key }) => ({ action: CLAIM_TASK, key })), { action: CLAIM_LEVELS }],
  act(player, _, { action, key = 0 }) {
    if (action === CLAIM_TASK) {
      claimTask(player, key)
    } else if (action === CLAIM_LEVELS) {
      claimLevels(player)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
}
