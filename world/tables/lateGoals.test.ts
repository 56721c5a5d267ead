import { expect, test } from 'vitest'
import type { Measure } from '../measures'
import { passTasks } from './events/orderPass'
import { QUESTS } from './immortals'
import { goalsOf, NV_WA, PAN_GU } from './orders'
import { planned } from './plan'
import { WEEKLY } from './welfare/duties'

const WEEK = 7
const [FROM, UNTIL] = [90, 180]
const WAVES_A_STAGE = 3
/** steps on the plan's ladder of levels */
const LEVELS = 200
const aDay = (ladder: 'stage' | 'grown'): number => (planned(ladder, UNTIL) - planned(ladder, FROM)) / (UNTIL - FROM)

/** the deeds that get rarer in the half year, and how many of them the plan has in a late day */
const RATES: { readonly [measure in Measure]?: number } = {
  waves: WAVES_A_STAGE * aDay('stage'),
  heroLevels: LEVELS * aDay('grown'),
}

interface Goal {
  readonly measure: Measure
  readonly target: number
  readonly dec: string
  readonly days: number
}
const within = (days: number, goals: readonly Omit<Goal, 'days'>[]): Goal[] => goals.map((goal) => ({ ...goal, days }))
const from = (day: number): number => WEEK + 1 - Math.max(1, day)
/** goals of the third tab count from the morning of their day */
const ordered = [NV_WA, PAN_GU].flatMap((event) =>
  goalsOf(event).map((goal) => ({ ...goal, days: goal.tab === 2 ? from(goal.day) : WEEK })),
)
const ofPass = passTasks.map((task) => ({ ...task, days: from(task.day) }))

test('players of the last months can reach the goals of events and of the week', () => {
  const goals: readonly Goal[] = [...ordered, ...ofPass, ...within(WEEK, [...QUESTS, ...WEEKLY])]
  const tooFar = goals.filter(
    ({ measure, target, days }) => target > Math.ceil(days * (RATES[measure] ?? Number.POSITIVE_INFINITY)),
  )
  expect(tooFar.map(({ dec, target }) => dec.replace('{0}', String(target)))).toEqual([])
})
