// The immortals' feast: quests with milestones, rounds of recharging, and packs.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import type { ImmortalsQuest } from '../../../src/events/immortals/tables'
import type { Measure } from '../../measures'
import { type TablePart, table } from '../../table'
import { inTurn, uiidOf } from '../../views'
import { hang } from '../items/badges'
import { hours } from '../items/hours'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

/** points of the feast */
export const PEACH = 20001076
export const DAYS = 7
const RED = 702006

// ---------------------------------------------------------------- quests

interface Chain {
  readonly measure: Measure
  readonly dec: string
  readonly view: ViewName
  readonly targets: readonly number[]
  readonly gift: ItemPair
}

/** by type; the seventh has only one target */
const CHAINS: readonly Chain[] = [
  { measure: 'logins', dec: '登录{0}天', view: 'ExplorePage', targets: [1, 2, 3, 5, 7], gift: [JADE, 40] },
  {
    measure: 'income',
    dec: '领取{0}次挂机收益',
    view: 'ExploreAwardWin',
    targets: [2, 8, 20, 40],
    gift: hours(LING_QI, 1),
  },
  {
    measure: 'waves',
    dec: '击退{0}波来敌',
    view: 'ExplorePage',
    // late in the half year the road goes on by some ten waves a day
    targets: [10, 25, 40, 60],
    gift: hours(BREAK_PILL, 1),
  },
  { measure: 'amass', dec: '聚灵{0}次', view: 'JulingWin', targets: [2, 6, 15, 30], gift: hours(FRUIT, 1) },
  { measure: 'dungeons', dec: '通关副本{0}次', view: 'CopyPage', targets: [3, 10, 25, 50], gift: hours(PILL, 1) },
  { measure: 'jade', dec: '消耗{0}灵玉', view: 'ShopWin', targets: [100, 400, 1200, 3000], gift: [GOLDEN, 2] },
  { measure: 'heroLevel', dec: '主角达到{0}级', view: 'PartnerPage', targets: [10, 20, 30, 45], gift: [JADE, 60] },
  { measure: 'eggs', dec: '孵化{0}枚血蛋', view: 'IncubateWin', targets: [5, 20, 60, 150], gift: [HORN_EGG, 4] },
]
const PROGRESS = 10

export interface CountedQuest extends ImmortalsQuest {
  readonly measure: Measure
}
export const QUESTS: readonly CountedQuest[] = CHAINS.flatMap(({ measure, dec, view, targets, gift }, at) =>
  targets.map((target, step) => ({
    id: 10 * (at + 1) + step,
    type: at + 1,
    quest: PROGRESS + at + 1,
    measure,
    target,
    dec: dec.replace('{0}', String(target)),
    link: String(uiidOf(view)),
    award: [
      [PEACH, 10 + 5 * step],
      [gift[0], gift[1] * (step + 1)],
    ] as const,
  })),
)

// ---------------------------------------------------------------- milestones

const WHEELS: readonly (readonly (readonly [goal: number, ...award: ItemPair])[])[] = [
  [
    [20, JADE, 100],
    [40, ...hours(BREAK_PILL, 2)],
    [60, GOLDEN, 3],
    [80, ...hours(FRUIT, 3)],
    [100, GOAT_EGG, 5],
  ],
  [
    [130, ...hours(PILL, 4)],
    [160, JADE, 200],
    [190, ...hours(SAND, 4)],
    [220, GOLDEN, 6],
    [250, CRIMSON, 4],
  ],
  [
    [290, ...hours(BREAK_PILL, 6)],
    [330, JADE, 300],
    [370, FLAME, 10],
    [410, GOAT_EGG, 12],
    [450, CRIMSON, 10],
  ],
]
const goals = WHEELS.flatMap((own, wheel) =>
  own.map(([goal, code, count]) => ({ wheel: wheel + 1, goal, award: [[code, count]] as const })),
).map((row, at) => ({ id: at + 1, ...row }))

// ---------------------------------------------------------------- recharging

const ROUNDS = [
  { name: '初会', core: GOLDEN, amounts: [6, 30, 68, 98, 118] },
  { name: '再会', core: CRIMSON, amounts: [128, 198, 328, 398, 448] },
  { name: '盛会', core: GOAT_EGG, amounts: [488, 648, 1000, 1288, 1648] },
] as const
const totals = ROUNDS.flatMap(({ name, core, amounts }, round) =>
  amounts.map((amount, at) => ({
    id: round + 1,
    cid: at + 1,
    amount,
    dec: `累计充值${amount}元`,
    award: [
      [core, 4 * (at + 1) * (round + 1)],
      [JADE, 4 * amount],
      [SAND, 3 * (at + 1)],
    ] as const,
    ...(at === 0 && { name, core }),
  })),
)

// ---------------------------------------------------------------- packs

type Pack = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }
const PACKS: readonly Pack[] = [
  {
    name: '蟠桃小礼',
    money: 0,
    buy_time: 1,
    props: [
      [PEACH, 10],
      [JADE, 50],
    ],
  },
  {
    name: '赴会行囊',
    money: 6,
    buy_time: 2,
    props: [[PEACH, 15], hours(BREAK_PILL, 1), [JADE, 60]],
  },
  {
    name: '仙尊贺礼',
    money: 30,
    buy_time: 2,
    props: [
      [PEACH, 30],
      [GOLDEN, 12],
      [JADE, 300],
    ],
    tag: 1,
  },
  {
    name: '贵客专席',
    money: 0,
    buy_time: 1,
    vip_limit: 2,
    props: [
      [PEACH, 20],
      [GOLDEN, 5],
    ],
  },
  {
    name: '瑶池珍藏',
    money: 68,
    buy_time: 1,
    vip_limit: 3,
    props: [
      [PEACH, 60],
      [CRIMSON, 20],
      [JADE, 680],
    ],
    tag: 2,
  },
  {
    name: '上仙宝匣',
    money: 128,
    buy_time: 1,
    vip_limit: 5,
    props: [
      [PEACH, 120],
      [CRIMSON, 45],
      [JADE, 1280],
    ],
    tag: 2,
  },
]
const packId = (at: number): number => 690_001 + at
export const packIds: readonly number[] = PACKS.map((_, at) => packId(at))

// ---------------------------------------------------------------- everything

export const immortalTables: readonly TablePart[] = [
  table('Immortals', 'Config', { points_1: PEACH, open_time: DAYS, skip_1: String(uiidOf('VipShopWin')) }),
  table(
    'Immortals',
    'ImmortalsQuest',
    QUESTS.map(({ measure: _, ...row }) => row),
  ),
  table('Immortals', 'ImmortalsGoal', goals),
  table('Immortals', 'ImmortalsTotal', totals),
  table(
    'Immortals',
    'ImmortalsPack',
    PACKS.map(({ tag }, at) => ({ id: packId(at), ...(tag && { tag }) })),
  ),
  table(
    'Charge',
    'ChargeConfig',
    PACKS.map(({ tag: _, ...row }, at) => ({ ...row, id: packId(at), recharge_limit_type: 4 })),
  ),
  table('Prop', 'Prop', [
    {
      id: PEACH,
      name: '蟠桃',
      quality: 5,
      dec: '群仙会上所分，集得越多，赏赐越厚。活动结束时收回。',
      icon: PEACH,
      mark: 1001,
    },
  ]),
  table('RedDot', 'RedDot', hang(RED, [70200601, 70200602, 70200603, 70200604])),
  table('Systemopen', 'Icon', [
    {
      id: 2310,
      name: '群仙蟠桃会',
      open: uiidOf('ImmortalsActPage'),
      icon_pos: 4,
      sort: 8,
      red_dot: RED,
      after_stage: inTurn(8),
    },
  ]),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('ImmortalsActPage')), currency: [JADE, PEACH] as const }]),
]
