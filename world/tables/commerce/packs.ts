// Packs by the day, week and month, and packs that must be bought in order.

import type { ChargeConfigRow } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { LimitRow, MustBuyRow } from '../../../src/commerce/tables'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { hours } from '../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

type Row = ChargeConfigRow & Pick<LimitRow, 'tag'>
const Tag = { must: 1, value: 2 } as const

/** other packs of these kinds are declared beside the items that they contain */
const packs: readonly Row[] = [
  {
    id: 201511,
    name: '每日赠礼',
    buy_time: 1,
    props: [[JADE, 20], hours(PILL, 1)],
  },
  {
    id: 201512,
    name: '观影赠礼',
    buy_time: 1,
    props: [[JADE, 30], hours(LING_QI, 1)],
  },
  { id: 201513, name: '血蛋日礼', type: 1, currency: [JADE, 120], buy_time: 3, props: [[HORN_EGG, 15]] },
  {
    id: 201514,
    name: '灵气日礼',
    money: 6,
    buy_time: 3,
    discount: 200,
    tag: Tag.value,
    props: [hours(LING_QI, 2), [JADE, 60]],
  },
  {
    id: 201515,
    name: '贵客日礼',
    money: 30,
    buy_time: 1,
    vip_limit: 5,
    props: [
      [CRIMSON, 4],
      [GOLDEN, 6],
      [JADE, 300],
    ],
  },
  {
    id: 201611,
    name: '每周赠礼',
    buy_time: 1,
    props: [[JADE, 60], hours(BREAK_PILL, 1)],
  },
  {
    id: 201612,
    name: '锻造周礼',
    type: 1,
    currency: [JADE, 480],
    buy_time: 2,
    props: [hours(IRON, 8), hours(SAND, 8)],
  },
  {
    id: 201613,
    name: '炎魂周礼',
    money: 12,
    buy_time: 4,
    discount: 380,
    tag: Tag.must,
    props: [
      [FLAME, 30],
      [JADE, 120],
    ],
  },
  {
    id: 201614,
    name: '灵果周礼',
    money: 30,
    buy_time: 2,
    props: [hours(FRUIT, 16), [GOLDEN, 4], [JADE, 300]],
  },
  {
    id: 201615,
    name: '至尊周礼',
    money: 98,
    buy_time: 1,
    vip_limit: 10,
    props: [
      [BEST_EGG, 3],
      [CRIMSON, 12],
      [JADE, 980],
    ],
  },
  {
    id: 201711,
    name: '每月赠礼',
    buy_time: 1,
    props: [
      [JADE, 200],
      [GOLDEN, 2],
    ],
  },
  { id: 201712, name: '破境月礼', type: 1, currency: [JADE, 1280], buy_time: 3, props: [hours(BREAK_PILL, 40)] },
  {
    id: 201713,
    name: '神石月礼',
    money: 68,
    buy_time: 3,
    discount: 200,
    tag: Tag.must,
    props: [hours(SAND, 12), [CRIMSON, 8], [JADE, 680]],
  },
  {
    id: 201714,
    name: '仙蛋月礼',
    money: 128,
    buy_time: 2,
    adventure_limit: 5,
    tag: Tag.value,
    props: [
      [BEST_EGG, 6],
      [GOAT_EGG, 20],
      [JADE, 1280],
    ],
  },
  {
    id: 201715,
    name: '至尊月礼',
    money: 328,
    buy_time: 1,
    vip_limit: 12,
    props: [
      [CRIMSON, 60],
      [GOLDEN, 60],
      [JADE, 3280],
    ],
  },
]
/** family of a charge -> how long its counts stand */
const PERIODS: { readonly [family: number]: Period | undefined } = {
  2015: Period.day,
  2016: Period.week,
  2017: Period.month,
}
const periodOf = (id: number): Period => PERIODS[Math.floor(id / 100)] ?? Period.ever
/** the packs that lie with their items are listed here, too */
const ELSEWHERE = [201502, 201503, 201602]

const MUST_BUY = 202201
type Must = Omit<Row, 'id'> & { readonly day: number }
/** three days of a round; rounds differ in their order only */
const must: readonly Must[] = [
  {
    day: 1,
    name: '初见赠礼',
    buy_time: 1,
    props: [
      [JADE, 50],
      [HORN_EGG, 2],
    ],
  },
  {
    day: 1,
    name: '一元好礼',
    money: 1,
    buy_time: 1,
    discount: 600,
    tag: Tag.must,
    props: [
      [GOLDEN, 2],
      [JADE, 60],
    ],
  },
  {
    day: 1,
    name: '贵客初礼',
    money: 12,
    buy_time: 1,
    vip_limit: 2,
    props: [
      [CRIMSON, 3],
      [JADE, 200],
    ],
  },
  {
    day: 2,
    name: '聚灵妙礼',
    money: 6,
    buy_time: 2,
    discount: 200,
    tag: Tag.value,
    props: [hours(LING_QI, 2), [JADE, 60]],
  },
  { day: 2, name: '灵玉换丹', type: 1, currency: [JADE, 150], buy_time: 2, props: [hours(BREAK_PILL, 5)] },
  {
    day: 2,
    name: '贵客再礼',
    money: 30,
    buy_time: 1,
    vip_limit: 4,
    props: [
      [CRIMSON, 8],
      [GOLDEN, 6],
    ],
  },
  {
    day: 3,
    name: '锻造妙礼',
    money: 18,
    buy_time: 2,
    discount: 450,
    props: [hours(IRON, 12), hours(SAND, 12), [JADE, 180]],
  },
  {
    day: 3,
    name: '仙蛋妙礼',
    money: 68,
    buy_time: 1,
    tag: Tag.must,
    props: [
      [BEST_EGG, 4],
      [JADE, 680],
    ],
  },
  {
    day: 2,
    name: '相伴赠礼',
    buy_time: 1,
    props: [[JADE, 50], hours(LING_QI, 2)],
  },
  {
    day: 3,
    name: '同行赠礼',
    buy_time: 1,
    props: [[JADE, 50], hours(IRON, 1)],
  },
]
export const MUST_BUY_ROUNDS = 2
export const MUST_BUY_DAYS = 3
export const mustBuyId = (at: number): number => MUST_BUY + at

/** A new day is lit for its first pack: that one costs nothing. */
const mustRows = must
  .map(({ money, type, day, tag }, at) => ({
    isFree: !money && !type,
    row: { cid: mustBuyId(at), day, ...(tag && { tag }) },
  }))
  .sort((a, b) => Number(b.isFree) - Number(a.isFree))
  .map(({ row }, at) => ({ ...row, order: at + 1 }))

const orderOf = (id: number): number => id % 10

export const packTables = [
  table('Charge', 'ChargeConfig', [
    ...packs.map(({ tag: _, ...row }) => ({ ...row, recharge_limit_type: periodOf(row.id) })),
    ...must.map(({ tag: _, day: __, ...row }, at) => ({ ...row, id: mustBuyId(at), recharge_limit_type: Period.ever })),
  ]),
  table('Welfare', 'Limit', [
    ...packs.map(({ id, tag }) => ({ id, type: periodOf(id), order: orderOf(id), ...(tag && { tag }) })),
    ...ELSEWHERE.map((id) => ({ id, type: periodOf(id), order: 10 + orderOf(id) })),
  ]),
  table(
    'Welfare',
    'Mustbuy',
    Array.from({ length: MUST_BUY_ROUNDS }, (_, round) =>
      mustRows.map((row): MustBuyRow => ({ id: round + 1, ...row })),
    ).flat(),
  ),
]
