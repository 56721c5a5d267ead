// Events whose goals open day by day. Goals give points, and points raise the levels of a pass.
import { ResAwardType } from '../src/items/gain/award'
import { freeKey, PASS_BOUGHT, paidKey, progressKey } from '../src/welfare/goals/rules'
import type { GoalLevelRow } from '../src/welfare/tables'
import { cfg } from './config'
import { nameOfCharge } from './handlers/dues'
import { claimReached } from './handlers/passLevels'
import { type Measure, measured } from './measures'
import { type Player, Tip } from './Player'
import type { Owed } from './part'

export interface GoalEvent {
  /** modules of the goals and of the pass */
  readonly goals: number
  readonly pass: number
  readonly quests: 'WeeksQuest' | 'NuwaQuest' | 'PanguQuest'
  readonly levels: 'WeeksMake' | 'NuwaMake' | 'PanguMake'
  /**
   * The goals with their measures. `since`: the day of the event on which a goal begins to count; without it, the first
   * day.
   */
  readonly counted: readonly {
    readonly id: number
    readonly measure: Measure
    readonly target: number
    readonly since?: number
  }[]
  /** the item that counts as points */
  readonly points: number
  isRunning(player: Player): boolean
  dayNow(player: Player): number
  /** Returns the player's counts at the beginning of the event, or of one of its days. */
  before(player: Player, day?: number): { readonly [measure: string]: number } | undefined
}

const table = () => cfg.get('Rankingact')

export function checkRunning(player: Player, event: GoalEvent): void {
  if (!event.isRunning(player)) {
    player.refuse(Tip.notOpen)
  }
}

export function countGoals(player: Player, event: GoalEvent): void {
  if (!event.isRunning(player)) {
    return
  }
  const changed = event.counted.flatMap(({ id, measure, target, since = 0 }) => {
    const isAhead = since > event.dayNow(player)
    const value = isAhead ? 0 : Math.min(measured(player, measure, event.before(player, since)), target)
    return player.get(event.goals, progressKey(id)) === value ? [] : [[progressKey(id), value] as const]
  })
  if (changed.length > 0) {
    player.set(event.goals, Object.fromEntries(changed))
  }
}

export function claimGoal(player: Player, event: GoalEvent, id: number): void {
  checkRunning(player, event)
  if ((table().get(event.quests).get(id)?.day ?? 0) > event.dayNow(player)) {
    player.refuse(Tip.unknownRequest)
  }
  payGoal(player, event, id)
}

function payGoal(player: Player, event: GoalEvent, id: number): void {
  const row = table().get(event.quests).get(id) ?? player.refuse(Tip.unknownRequest)
  const isDone = player.get(event.goals, progressKey(id)) >= row.target
  if (!isDone || player.get(event.goals, id)) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(event.goals, { [id]: 1 })
  player.award(ResAwardType.CommonTips, row.award)
}

/** Pays all levels that the player has reached, free ones and those of the pass. */
export function claimLevels(player: Player, event: GoalEvent): void {
  checkRunning(player, event)
  payLevels(player, event)
}

export const hasPass = (player: Player, { pass }: GoalEvent): boolean => player.get(pass, PASS_BOUGHT) > 0

function payLevels(player: Player, event: GoalEvent): void {
  const { pass, levels } = event
  const points = player.count(event.points)
  const keyOf = (id: number, isPaid: boolean) => (isPaid ? paidKey(id) : freeKey(id))
  const things = claimReached<GoalLevelRow>(player, {
    module: pass,
    isBought: hasPass(player, event),
    reached: table()
      .get(levels)
      .values.filter(({ exp }) => exp <= points),
    isClaimed: ({ id }, isPaid) => player.get(pass, keyOf(id, isPaid)) > 0,
    noteOf: ({ id }, isPaid) => [keyOf(id, isPaid), 1],
  })
  player.award(0, things)
}

/** The claims of goals that the player has reached and not claimed; their points count for the pass. */
export const owedGoals = (player: Player, event: GoalEvent, name: string): Owed => ({
  name,
  claims: event.counted.map(
    ({ id }) =>
      () =>
        payGoal(player, event, id),
  ),
  points: [event.points],
})

/** The claims of the pass's levels that the player has reached and not claimed; free levels don't need the pass. */
export const owedLevels = (player: Player, event: GoalEvent, charge: number): Owed => ({
  name: nameOfCharge(charge),
  claims: [() => payLevels(player, event)],
})

/** Sells the event's pass once. */
export const sellPass = (player: Player, event: GoalEvent) =>
  event.isRunning(player) ? { limit: 1, deliver: () => player.set(event.pass, { [PASS_BOUGHT]: 1 }) } : undefined
