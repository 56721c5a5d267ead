// Two events of seven days: goals of each day in three tabs, and a pass for their points.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { fields, type TablePart, table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { goodsFor, SINGLES } from '../commerce/shops'
import { GOAL_DONE_IN } from '../deedViews'
import { hang } from '../items/badges'
import { hourOr, hours } from '../items/hours'
import { modes } from '../names'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../welfare/things'

const DAYS = 7
const LEVELS = 20
const POINTS_A_LEVEL = 50
const COIN = 1001
const STAGE = 8
/** places among the goods that windows sell by themselves */
const GOODS = 41

/** [measure, text, award, its count, or hours, for each target so far] */
export const DEEDS = {
  levels: ['partnerLevels', '任意异兽升级{0}次', PILL, 1],
  heroLevels: ['heroLevels', '主角升级{0}次', LING_QI, 1],
  starUps: ['starUps', '异兽升星{0}次', GOLDEN, 2],
  gearLevels: ['gearLevels', '装备强化{0}级', IRON, 1],
  income: ['income', '领取{0}次挂机收益', LING_QI, 1],
  waves: ['waves', '击退{0}波来敌', BREAK_PILL, 1],
  jade: ['jade', '花费{0}灵玉', BREAK_PILL, 1],
  amass: ['amass', '聚灵{0}次', FRUIT, 1],
  torch: ['torches', '点燃{0}次火把', PILL, 1],
  things: ['things', '使用{0}件物品', PILL, 1],
  dungeons: ['dungeons', '通关副本{0}次', SAND, 1],
  duels: ['duels', '斗法{0}次', FLAME, 2],
  eggs: ['eggs', '孵化{0}枚血蛋', GOAT_EGG, 1],
  bosses: ['guildBosses', `讨伐${modes.guildBoss}{0}次`, CRIMSON, 1],
  login: ['logins', '累计登录{0}天', JADE, 30],
} as const satisfies { readonly [kind: string]: readonly [keyof typeof GOAL_DONE_IN, string, number, number] }

export type Goals = { readonly [kind in keyof typeof DEEDS]?: readonly number[] }

/** The design of an event, for the tables and the world. */
export interface OrderDesign {
  readonly quests: 'NuwaQuest' | 'PanguQuest'
  readonly levels: 'NuwaMake' | 'PanguMake'
  readonly suffix: '_1' | '_2'
  readonly page: ViewName
  readonly name: string
  readonly icon: number
  readonly red: number
  /** modules of the goals and of the pass */
  readonly modules: readonly [goals: number, pass: number]
  /** days for which the event had run when the world began */
  readonly since: number
  readonly points: readonly [code: number, name: string]
  readonly charge: readonly [id: number, name: string, money: number]
  readonly showcase: number
  /** the goals of the second tab, day by day; several targets are a chain of which one is shown */
  readonly blessings: readonly Goals[]
  /** the third tab, with its name on that day */
  readonly themes: readonly (readonly [name: string, goals: Goals])[]
}

export const NV_WA: OrderDesign = {
  quests: 'NuwaQuest',
  levels: 'NuwaMake',
  suffix: '_1',
  page: 'NvWaBuTianPage',
  name: '女娲补天',
  icon: 2321,
  red: 702011,
  modules: [89, 91],
  since: 1,
  showcase: 60110070,
  points: [20001071, '五色神石'],
  charge: [211_101, '补天金卷', 68],
  blessings: [
    { income: [1, 3, 6], waves: [3, 6, 10] },
    { income: [8, 12], jade: [100, 300] },
    { amass: [4, 8], torch: [2, 4] },
    { income: [16, 20], waves: [15, 20] },
    { jade: [500, 900], amass: [12, 16] },
    { torch: [5, 8], waves: [25, 30] },
    { income: [30, 40], jade: [1500, 2500] },
  ],
  themes: [
    ['异兽', { levels: [5, 15, 30] }],
    ['破敌', { waves: [2, 4, 6] }],
    ['装备', { gearLevels: [5, 10, 20] }],
    ['副本', { dungeons: [2, 4, 7] }],
    ['孵蛋', { eggs: [10, 20, 40] }],
    ['主角', { heroLevels: [1], things: [8] }],
    ['宗门', { bosses: [1, 2] }],
  ],
}

export const PAN_GU: OrderDesign = {
  quests: 'PanguQuest',
  levels: 'PanguMake',
  suffix: '_2',
  page: 'PanGuChuangShiPage',
  name: '盘古创世',
  icon: 2322,
  red: 702013,
  modules: [97, 99],
  since: 4,
  showcase: 60410003,
  points: [20001072, '混沌玉珠'],
  charge: [211_301, '创世金卷', 98],
  blessings: [
    { waves: [3, 6], income: [3, 5] },
    { amass: [3, 6], jade: [150, 400] },
    { torch: [2, 4], income: [8, 12] },
    { waves: [12, 18], amass: [10, 15] },
    { jade: [700, 1200], torch: [6, 8] },
    { income: [18, 25], waves: [25, 30] },
    { jade: [2000, 3000], amass: [20, 30] },
  ],
  themes: [
    ['斗法', { duels: [1, 3, 5] }],
    ['升星', { starUps: [1], things: [8] }],
    ['副本', { dungeons: [2, 4, 7] }],
    ['破敌', { waves: [2, 4, 6] }],
    ['装备', { gearLevels: [5, 10, 20] }],
    ['孵蛋', { eggs: [10, 20, 40] }],
    ['异兽', { levels: [5, 15, 30] }],
  ],
}

const DESIGNS = [NV_WA, PAN_GU] as const

// ---------------------------------------------------------------- goals

/**
 * The goals of a day: logins, the blessing's goals, and the theme's goals, which count from that morning on. They can be
 * reached on any day and at any stage: late in the half year the road goes on by some ten waves a day.
 */
const tabsOf = ({ blessings, themes }: OrderDesign, day: number): readonly Goals[] => [
  { login: [day], income: [2 * day], waves: [4 * day], torch: [day], amass: [2 * day] },
  { things: [5 * day], dungeons: [2 * day], ...blessings[day - 1] },
  { levels: [5], eggs: [5], income: [2], ...themes[day - 1]?.[1] },
]

export const goalsOf = (event: OrderDesign) =>
  Array.from({ length: DAYS }, (_, at) => at + 1).flatMap((day) =>
    tabsOf(event, day).flatMap((goals, tab) =>
      Object.entries(goals)
        .flatMap(([kind, targets], chain) => {
          const [measure, dec, item, count] = DEEDS[kind as keyof typeof DEEDS]
          return targets.map((target, at) => ({
            day,
            tab,
            measure,
            target,
            view: GOAL_DONE_IN[measure],
            type: targets.length > 1 ? chain + 1 : 0,
            dec: dec.replace('{0}', String(target)),
            award: [[event.points[0], 10 + 5 * at], hourOr(item, count * (at + 1), at + 1)] as ItemPair[],
          }))
        })
        .map((goal, at) => ({ ...goal, id: 100 * day + 30 * tab + at + 1 })),
    ),
  )

// ---------------------------------------------------------------- the pass

const free = [hours(LING_QI, 1), hours(PILL, 1), [JADE, 80], hours(BREAK_PILL, 1)] as const
const paid = [[GOLDEN, 4], hours(BREAK_PILL, 1), [JADE, 140], hours(SAND, 3), [CRIMSON, 4]] as const

/** points that are sold together, and how often that leads from nothing to the last level */
const BUNDLE = 10
const enough = LEVELS * POINTS_A_LEVEL

const levelsOf = ({ showcase }: OrderDesign) =>
  Array.from({ length: LEVELS + 1 }, (_, level) => ({
    id: level,
    exp: POINTS_A_LEVEL * level,
    // every fourth level has awards only for buyers of the pass
    ...(level % 4 !== 3 && { free_award: [free[level % free.length] as ItemPair] }),
    pay_award: [
      level === LEVELS ? ([showcase, 1] as const) : (paid[level % paid.length] as ItemPair),
      ...(level % 5 === 0 ? [paid[(level + 2) % paid.length] as ItemPair] : []),
    ],
  }))

const rulesOf = (points: string): readonly string[] => [
  `活动共${DAYS}日，每日开放新目标，完成即可领取奖励与${points}。`,
  `${points}累积可提升金卷等级，逐级领取好礼；解锁金卷后，另得进阶之礼。`,
  `活动结束时，目标、金卷与${points}一并清零；已达成的目标与金卷等级，未领取的好礼以邮件送达。`,
]

const tablesFor = (event: OrderDesign, at: number): readonly TablePart[] => {
  const { suffix, page, name, icon, red, points, charge, showcase, themes } = event
  const [code, pointName] = points
  const [id, chargeName, money] = charge
  return [
    table(
      'Rankingact',
      event.quests,
      goalsOf(event).map(({ measure: _, view, ...goal }) => ({ ...goal, link: String(uiidOf(view)) })),
    ),
    table('Rankingact', event.levels, levelsOf(event)),
    fields('Rankingact', 'Config', {
      [`property${suffix}`]: code,
      [`weeks_charge_id${suffix}`]: id,
      [`points_restrict${suffix}`]: [3],
      [`show${suffix}`]: showcase,
      [suffix === '_1' ? 'tab' : 'tab_2']: Object.fromEntries(themes.map(([theme], day) => [day + 1, theme])),
    }),
    table('Charge', 'ChargeConfig', [{ id, name: chargeName, money, buy_time: 1, recharge_limit_type: 4 }]),
    table('Prop', 'Prop', [
      {
        id: code,
        name: pointName,
        quality: 5,
        dec: `${name}期间完成目标所得，积满即有厚赠。`,
        mark: COIN,
        icon: code,
        shop_id: SINGLES * 1000 + GOODS + at,
      },
    ]),
    goodsFor(SINGLES, [[code, BUNDLE, [JADE, 60], { enough, once_limit: Math.ceil(enough / BUNDLE) }]], GOODS + at),
    table('RedDot', 'RedDot', hang(red, [`${red}01`, `${red}0101`, `${red}0102`, `${red}0103`].map(Number))),
    table('Systemopen', 'SystemOpen', [opensAfter(page, STAGE)]),
    table('Systemopen', 'Icon', [
      { id: icon, name, open: uiidOf(page), icon_pos: 4, sort: 8 + at, red_dot: Number(`${red}01`) },
    ]),
    table('Systemopen', 'SystemExplain', [{ id: String(uiidOf(page)), name, dec: rulesOf(pointName).join('\\n') }]),
    table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf(page)), currency: [JADE, LING_QI] }]),
  ]
}

export const orderTables: readonly TablePart[] = [...DESIGNS.flatMap(tablesFor)]
