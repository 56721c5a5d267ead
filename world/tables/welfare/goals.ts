// The first seven days: goals, milestones of their points, a pass, packs, and awards for charges.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import type { Measure } from '../../measures'
import { table } from '../../table'
import { uiidOf } from '../../views'
import { GOAL_DONE_IN } from '../deedViews'
import { hourOr, hours } from '../items/hours'
import { CRIMSON, GOAT_EGG, GOLDEN, MERIT } from './things'

export const ORDER = 210801
const DAYS = 7
const LEVELS = 20
/** all goals together bring 850 */
const POINTS_A_LEVEL = 40
/** the pass's greatest award, as its page shows it */
const ROBE = 20701008

interface Goal {
  readonly id: number
  readonly day: number
  readonly measure: Measure
  readonly target: number
  readonly type: number
  readonly dec: string
  readonly view: ViewName
  readonly award: readonly ItemPair[]
}

/** [measure, text, award, its count unless it comes by the hour] */
const KINDS = {
  stage: ['stage', '通关第{0}关', JADE, 30],
  hero: ['heroLevel', '主角达到{0}级', LING_QI],
  partner: ['partnerLevel', '任一异兽达到{0}级', PILL],
  gear: ['gearLevel', '任一装备达到{0}级', IRON],
  many: ['partners', '结识{0}只异兽', PILL],
  income: ['income', '领取{0}次挂机收益', LING_QI],
  waves: ['waves', '击退{0}波来敌', BREAK_PILL],
  jade: ['jade', '花费{0}灵玉', BREAK_PILL],
  amass: ['amass', '聚灵{0}次', FRUIT],
  torch: ['torches', '点燃{0}次火把', PILL],
  things: ['things', '使用{0}件物品', PILL],
  login: ['logins', '登录{0}天', JADE, 40],
} as const satisfies { readonly [kind: string]: readonly [keyof typeof GOAL_DONE_IN, string, number, number?] }

type Kind = keyof typeof KINDS
type Plan = readonly { readonly [kind in Kind]?: readonly number[] }[]

/**
 * day -> its goals; several targets are a chain of which one is shown. A player who pays nothing reaches a day's goals on that
 * day, not before.
 */
const PLAN: Plan = [
  { login: [1, 3, 5, 7], stage: [5, 15, 30], income: [5, 20, 50], waves: [30, 150, 500], jade: [100, 500, 2000] },
  { hero: [5, 10], partner: [5, 10], stage: [3, 8], income: [2], waves: [20], many: [3] },
  { hero: [30, 50], gear: [15, 20], things: [18], torch: [1], waves: [60], stage: [35] },
  { partner: [50, 55], amass: [2], income: [10], jade: [3600], many: [12], stage: [55] },
  { hero: [59, 61], gear: [25, 26], things: [36], torch: [3], waves: [150], stage: [75] },
  { partner: [60, 62], amass: [5], income: [20], jade: [6400], many: [16], stage: [95] },
  { hero: [65, 68], gear: [30, 31], things: [62], torch: [5], waves: [300], stage: [115] },
  { partner: [66, 69], amass: [10], income: [35], jade: [10_200], many: [19], stage: [135] },
]

/** the day and a running number; day 0 is open from the start */
const goalId = (day: number, at: number): number => 100 * day + at + 1

const goalsOf = (plan: Plan): readonly Goal[] =>
  plan.flatMap((kinds, day) =>
    Object.entries(kinds)
      .flatMap(([kind, targets], chain) => {
        const [measure, dec, item, count = 1] = KINDS[kind as Kind]
        return targets.map((target, at) => ({
          day,
          measure,
          target,
          view: GOAL_DONE_IN[measure],
          type: targets.length > 1 ? chain + 1 : 0,
          dec: dec.replace('{0}', String(target)),
          award: [[MERIT, 10 + 5 * at], hourOr(item, count * (at + 1))] as const,
        }))
      })
      .map((goal, at) => ({ ...goal, id: goalId(day, at) })),
  )

export const GOALS = goalsOf(PLAN)

const MILESTONES: readonly (readonly [points: number, item: number, count: number])[] = [
  [60, JADE, 100],
  [150, GOLDEN, 3],
  [270, ...hours(BREAK_PILL, 2)],
  [400, JADE, 300],
  [550, GOAT_EGG, 5],
  [720, CRIMSON, 5],
]

const paid = [GOLDEN, BREAK_PILL, JADE, SAND, CRIMSON] as const
const free = [LING_QI, PILL, JADE, BREAK_PILL] as const
const COUNTS: { readonly [item: number]: number } = {
  [GOLDEN]: 3,
  [JADE]: 100,
  [CRIMSON]: 2,
}
const some = (list: readonly number[], level: number): ItemPair => {
  const item = list[level % list.length] as number
  return hourOr(item, COUNTS[item] ?? 1)
}

/** the points of the last level */
export const ENOUGH_MERIT = POINTS_A_LEVEL * LEVELS

const levels = Array.from({ length: LEVELS + 1 }, (_, level) => ({
  id: level,
  exp: POINTS_A_LEVEL * level,
  // every third level has awards only for buyers of the pass
  ...(level % 3 !== 2 && { free_award: [some(free, level)] }),
  pay_award: [
    some(paid, level),
    ...(level % 5 === 0 ? [some(paid, level + 2)] : []),
    ...(level === LEVELS ? [[ROBE, 1] as const] : []),
  ],
}))

type Pack = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }

/** from this day on the last pack of each day is a large one */
const DEARER = 4
/** each day a gift, a pack for jade, and two for money */
const packsOf = (day: number): readonly Pack[] => [
  {
    name: '每日赠礼',
    buy_time: 1,
    props: [hours(LING_QI, 1), hours(PILL, 1)],
  },
  { name: '灵玉小匣', type: 1, currency: [JADE, 60 * day], buy_time: 2, props: [hours(BREAK_PILL, 2 * day)], tag: 2 },
  {
    name: '进阶礼匣',
    money: 6,
    buy_time: 2,
    props: [[GOLDEN, 2], hours(BREAK_PILL, 2), [JADE, 60]],
  },
  {
    name: '问道宝匣',
    ...(day < DEARER
      ? {
          money: 30,
          props: [
            [CRIMSON, day],
            [GOLDEN, 6],
            [JADE, 300],
          ],
        }
      : {
          money: 68,
          props: [
            [CRIMSON, 2 * day],
            [GOLDEN, 12],
            [JADE, 680],
          ],
        }),
    buy_time: 1,
    tag: 1,
  },
]
const packs = Array.from({ length: DAYS }, (_, at) =>
  packsOf(at + 1).map((pack, order) => ({ id: 210_900 + 10 * (at + 1) + order, day: at + 1, order, ...pack })),
).flat()

export const packIds: readonly number[] = packs.map(({ id }) => id)

const TOTALS = [6, 30, 68, 128, 198, 328, 648] as const

export const goalTables = [
  table('Rankingact', 'Config', {
    // two further events last as long
    continue: [DAYS, DAYS, DAYS],
    property: MERIT,
    points_restrict: [3],
    weeks_charge_id: ORDER,
    role_skin: ROBE,
  }),
  table(
    'Rankingact',
    'WeeksQuest',
    GOALS.map(({ measure: _, view, ...goal }) => ({ ...goal, link: String(uiidOf(view)) })),
  ),
  table(
    'Rankingact',
    'WeeksGoal',
    MILESTONES.map(([goal, item, count], at) => ({ id: at + 1, goal, award: [[item, count]] as const })),
  ),
  table('Rankingact', 'WeeksMake', levels),
  table(
    'Rankingact',
    'WeeksPack',
    packs.map(({ id, day, order, tag }) => ({ id, day, order, ...(tag && { tag }) })),
  ),
  table(
    'Rankingact',
    'WeeksTotal',
    TOTALS.map((amount, at) => ({
      id: at + 1,
      amount,
      dec: `活动期间累计充值${amount}元`,
      award: [[GOLDEN, 2 * (at + 1)], [JADE, 3 * amount], hours(BREAK_PILL, at + 1)] as const,
    })),
  ),
  table('Charge', 'ChargeConfig', [
    { id: ORDER, name: '问道金卷', money: 68, buy_time: 1, recharge_limit_type: 4 },
    ...packs.map(({ day: _, order: __, tag: ___, ...charge }) => ({ ...charge, recharge_limit_type: 4 })),
  ]),
]
