// The calendar, deals of the day and week, days of recharging, awards for ads, and awards that are given once.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { OnceAward } from '../../../src/welfare/once/OnceAwardModel'
import { Deal } from '../../../src/welfare/WelfareVal'
import { together } from '../../rewards'
import { table } from '../../table'
import { filled } from '../commerce/spirit'
import { hours } from '../items/hours'
import { looksFor } from '../role/looks'
import { BEST_EGG, CRIMSON, FLAME, GLASS, GOAT_EGG, GOLDEN, HORN_EGG, TICKET } from './things'

const DAY = 1
const WEEK = 2
const SHOWCASE = 9012
const DAYS = 30
const SECOND_WATCH = 60

const plain: readonly ItemPair[] = [[GLASS, 1], hours(PILL, 1), [JADE, 30], hours(BREAK_PILL, 1)]
const great: readonly ItemPair[] = [
  [GOAT_EGG, 2],
  [GOLDEN, 5],
  [JADE, 300],
  [CRIMSON, 3],
  hours(FRUIT, 4),
  [BEST_EGG, 1],
]

/** every fifth day is a great one */
const calendar = Array.from({ length: DAYS }, (_, at) => {
  const isGreat = (at + 1) % 5 === 0
  const reward = (isGreat ? great[Math.floor(at / 5)] : plain[at % plain.length]) as ItemPair
  return { id: at + 1, reward: [reward], ...(isGreat && { prize: 1 }) }
})

const designs: readonly ChargeConfigRow[] = [
  {
    id: 210403,
    name: '灵气特惠',
    money: 6,
    props: [hours(LING_QI, 2), hours(PILL, 3), [JADE, 60]],
  },
  {
    id: 210404,
    name: '破境特惠',
    money: 12,
    props: [hours(BREAK_PILL, 6), [GOLDEN, 2], [JADE, 120]],
  },
  {
    id: 210405,
    name: '锻造特惠',
    money: 18,
    props: [hours(IRON, 10), hours(SAND, 5), [JADE, 180]],
  },
]
const singles = designs.map(filled)
const extra: ItemPair = [GOLDEN, 2]

const deals: readonly ChargeConfigRow[] = [
  {
    id: Deal.free,
    name: '每日赠礼',
    props: [[JADE, 20], hours(LING_QI, 1), [TICKET, 1]],
  },
  ...singles,
  {
    id: Deal.all,
    name: '三礼齐享',
    money: 30,
    // all three together cost less and give at least as much
    props: together([...singles.flatMap(({ props = [] }) => props), extra]),
  },
]

type Week = Omit<ChargeConfigRow, 'id'> & { readonly unlock?: number }
const weeks: readonly Week[] = [
  {
    name: '每周赠礼',
    buy_time: 1,
    props: [[JADE, 50], hours(PILL, 2)],
  },
  {
    name: '蛋巢周礼',
    money: 6,
    buy_time: 3,
    props: [
      [HORN_EGG, 5],
      [JADE, 60],
    ],
  },
  {
    name: '破境周礼',
    money: 12,
    buy_time: 3,
    props: [hours(BREAK_PILL, 12), [JADE, 120]],
  },
  {
    name: '橙灵周礼',
    money: 30,
    buy_time: 2,
    props: [[GOLDEN, 10], hours(FRUIT, 4), [JADE, 300]],
  },
  {
    name: '太虚周礼',
    money: 68,
    buy_time: 2,
    props: [hours(SAND, 15), [CRIMSON, 5], [JADE, 680]],
  },
  {
    name: '贵客周礼',
    money: 128,
    buy_time: 1,
    unlock: 3,
    props: [
      [CRIMSON, 20],
      [GOLDEN, 20],
      [JADE, 1280],
    ],
  },
]
export const weekId = (at: number): number => 210_501 + at

/** days of recharging: of a server's first week, and of the loop that follows */
const firstWeek: readonly ItemPair[] = [[GOLDEN, 2], hours(BREAK_PILL, 4), hours(SAND, 4), [GOAT_EGG, 2], [CRIMSON, 3]]
const loop: readonly ItemPair[] = [hours(BREAK_PILL, 4), [GOLDEN, 3], hours(SAND, 4), [CRIMSON, 2], [BEST_EGG, 1]]
const continuous = (id: number, list: readonly ItemPair[], prize: ItemPair) =>
  list.map((reward, at) => ({
    id,
    cid: at + 1,
    reward: [reward, [JADE, 50 * (at + 1)]] as const,
    ...(at === list.length - 1 && { prize }),
  }))

const FUYUAN_DAYS = 30
/** the awards of the great days; the days between them have small ones */
const fuyuan: { readonly [day: number]: readonly ItemPair[] | undefined } = {
  1: [
    [JADE, 100],
    [GOLDEN, 2],
  ],
  3: [[JADE, 200], hours(BREAK_PILL, 4)],
  5: [[JADE, 300], hours(SAND, 6)],
  7: [
    [JADE, 400],
    [CRIMSON, 3],
  ],
  10: [
    [JADE, 500],
    [GOLDEN, 15],
  ],
  15: [
    [JADE, 800],
    [CRIMSON, 6],
  ],
  20: [
    [JADE, 1000],
    [BEST_EGG, 2],
  ],
  30: [
    [JADE, 2000],
    [CRIMSON, 15],
  ],
}

const adGifts: readonly (readonly ItemPair[])[] = [
  [[JADE, 20]],
  [hours(LING_QI, 2)],
  [hours(PILL, 1)],
  [hours(BREAK_PILL, 1)],
  [[FLAME, 5]],
]

/** looks from the finest shop, which shows them beside the deals */
const looks = [100, 65, 80].map((stage) => looksFor('stage', stage)[0]?.[0] ?? 0)

export const offerTables = [
  table('Welfare', 'Attendance', calendar),
  table('Welfare', 'Preferential', [
    {
      id: Deal.all,
      // all else is in the single deals as well
      show: [[GOLDEN, 2]],
    },
  ]),
  table('Welfare', 'Continuous', [...continuous(1, firstWeek, [CRIMSON, 3]), ...continuous(2, loop, [BEST_EGG, 1])]),
  table(
    'Welfare',
    'FuyuanCounty',
    Array.from({ length: FUYUAN_DAYS }, (_, at) => ({ id: at + 1, reward: fuyuan[at + 1] ?? [[JADE, 30] as const] })),
  ),
  table(
    'Welfare',
    'Weeks',
    weeks.map(({ unlock }, at) => ({ id: weekId(at), ...(unlock && { unlock }) })),
  ),
  table('Welfare', 'Config', {
    sort: [3, 9, 4, 5, 6, 7, 11, 12, 1, 2, 10],
    illustrate_c: '每日首次充值点亮一格，点亮后即可领取',
    system: { 601: '仙装', 604: '灵骑', 607: '背饰', 608: '冒险场景' },
    time: 4,
  }),
  table('Charge', 'ChargeConfig', [
    ...deals.map((deal) => ({ ...deal, buy_time: 1, recharge_limit_type: DAY })),
    ...weeks.map(({ unlock, ...pack }, at) => ({
      id: weekId(at),
      recharge_limit_type: WEEK,
      ...pack,
      ...(unlock && { vip_limit: unlock }),
    })),
  ]),
  table(
    'Shop',
    'Goods',
    looks.map((item, at) => ({
      id: SHOWCASE,
      cid: SHOWCASE * 1000 + at + 1,
      item,
      limit: 1,
      reset_type: 4,
      order: at + 1,
      cost: [CRIMSON, 100],
    })),
  ),
  table(
    'Video',
    'Gift',
    adGifts.map((award, at) => ({ id: at + 1, award, limit: 1 })),
  ),
  table('Video', 'Config', {
    award: TICKET,
    watch_cd: SECOND_WATCH,
    target_award: { 3: [[GOLDEN, 1]], 5: [[CRIMSON, 1]] },
  }),
  table('Signing', 'Time', [
    { id: 1, time: 60, award: [JADE, 50] },
    { id: 2, time: 300, award: hours(PILL, 1) },
    { id: 3, time: 900, award: hours(BREAK_PILL, 1) },
    { id: 4, time: 1800, award: [JADE, 100] },
    { id: 5, time: 3600, award: [GOLDEN, 2] },
  ]),
  table('Signing', 'Sign', [
    { id: 1, award: [HORN_EGG, 2] },
    { id: 2, award: [GOLDEN, 3] },
    { id: 3, award: [JADE, 200] },
    { id: 4, award: hours(BREAK_PILL, 2) },
    { id: 5, award: hours(SAND, 4) },
    { id: 6, award: [JADE, 400] },
    { id: 7, award: [BEST_EGG, 1] },
  ]),
  table('Share', 'Config', [
    {
      id: OnceAward.dyLeftBar,
      award: [[JADE, 100], hours(PILL, 1)],
    },
    { id: OnceAward.club, award: [[JADE, 30]] },
    {
      id: OnceAward.rating,
      award: [
        [JADE, 200],
        [GOLDEN, 2],
      ],
    },
    {
      id: OnceAward.tbLeftBar,
      award: [[JADE, 100], hours(BREAK_PILL, 1)],
    },
  ]),
]
