// Packs for VIP levels, and the daily pack, whose contents are given for tasks.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { DayPushRow } from '../../../src/commerce/daily/tables'
import type { LimitRow } from '../../../src/commerce/tables'
import { WelfareEnum } from '../../../src/welfare/WelfareVal'
import { Period } from '../../handlers/counts'
import type { Measure } from '../../measures'
import { table } from '../../table'
import { opensAfter, QUIET_STAGES, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { copiesOf } from '../role/looks'
import { BEST_EGG, CRIMSON, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

const FIRST = 201811
const Tag = { must: 1, value: 2 } as const

type Pack = Omit<ChargeConfigRow, 'id' | 'tag'> & Pick<LimitRow, 'tag'>
const ever = { recharge_limit_type: Period.ever } as const
const week = { recharge_limit_type: Period.week } as const

/** A VIP level gives its look once; these packs sell further copies for its stars. */
const looks: readonly Pack[] = copiesOf('vip')
  .filter((look) => look !== null)
  .map(({ item, name, quality, from }) => ({
    name: `贵客华裳·${name}`,
    buy_time: 2,
    vip_limit: from,
    type: 1,
    currency: [JADE, 60 * quality] as const,
    ...week,
    props: [[item, 1]] as const,
  }))

const packs: readonly Pack[] = [
  {
    name: '见面赠礼',
    buy_time: 1,
    ...ever,
    props: [
      [JADE, 60],
      [HORN_EGG, 2],
    ],
  },
  {
    name: '灵玉换蛋',
    buy_time: 5,
    type: 1,
    currency: [JADE, 200],
    ...week,
    props: [
      [GOAT_EGG, 12],
      [HORN_EGG, 10],
    ],
  },
  {
    name: '贵客赠礼',
    buy_time: 1,
    vip_limit: 1,
    ...ever,
    props: [[JADE, 100], hours(PILL, 4)],
  },
  {
    name: '贵客灵气礼',
    money: 6,
    buy_time: 2,
    vip_limit: 1,
    discount: 200,
    tag: Tag.value,
    ...week,
    props: [hours(LING_QI, 2), [JADE, 60]],
  },
  {
    name: '贵客破境礼',
    money: 30,
    buy_time: 2,
    vip_limit: 2,
    discount: 480,
    ...week,
    props: [hours(BREAK_PILL, 20), hours(FRUIT, 12), [JADE, 300]],
  },
  {
    name: '尊客仙蛋礼',
    money: 68,
    buy_time: 1,
    vip_limit: 4,
    tag: Tag.must,
    ...week,
    props: [
      [BEST_EGG, 3],
      [JADE, 680],
    ],
  },
  {
    name: '尊客太虚礼',
    buy_time: 3,
    vip_limit: 6,
    type: 1,
    currency: [JADE, 1500],
    ...week,
    props: [hours(SAND, 38), [GOLDEN, 20]],
  },
  {
    name: '至尊赤灵礼',
    money: 328,
    buy_time: 1,
    vip_limit: 10,
    tag: Tag.must,
    ...week,
    props: [
      [CRIMSON, 50],
      [GOLDEN, 40],
      [JADE, 3280],
    ],
  },
  {
    name: '合服庆礼',
    money: 30,
    buy_time: 1,
    open_merge: 1,
    ...ever,
    props: [
      [GOLDEN, 10],
      [JADE, 300],
    ],
  },
  ...looks,
]

// ---------------------------------------------------------------- the pack of the day

const DAY_PACK = 203601

interface Thing {
  readonly dec: string
  readonly award: readonly ItemPair[]
  readonly measure?: Measure
  readonly count?: number
}
const things: readonly Thing[] = [
  {
    dec: '购买即得',
    award: [
      [JADE, 300],
      [GOLDEN, 2],
    ],
  },
  { dec: '击退{0}波来敌', measure: 'waves', count: 3, award: [hours(PILL, 2)] },
  { dec: '任意异兽升级{0}次', measure: 'partnerLevels', count: 10, award: [hours(LING_QI, 3)] },
  { dec: '点燃火把{0}次', measure: 'torches', count: 2, award: [hours(BREAK_PILL, 2)] },
  { dec: '领取挂机收益{0}次', measure: 'income', count: 3, award: [[HORN_EGG, 5]] },
  { dec: '消耗灵玉{0}枚', measure: 'jade', count: 200, award: [[CRIMSON, 3]] },
]
/** the measures of the daily pack's tasks */
export const DAY_PACK_TASKS = things.flatMap(({ measure, count = 1 }, at) =>
  measure ? [{ id: at, measure, count }] : [],
)

const tab = `${uiidOf('WelfarePage')}#${WelfareEnum.ID.SVIPShopView}`

const tips = Object.entries({
  900132: '购买锦盒后方可领取',
  900202: '任务尚未完成',
}).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec }))

export const vipShopTables = [
  table(
    'Charge',
    'ChargeConfig',
    packs.map(({ tag: _, ...row }, at) => ({ ...row, id: FIRST + at })),
  ),
  table(
    'Welfare',
    'VIPLimit',
    packs.map(({ tag }, at) => ({ id: FIRST + at, order: at + 1, ...(tag && { tag }) })),
  ),
  // shown from the third day of a server on
  table('Systemopen', 'SystemOpen', [{ id: tab, open_day: [3] }]),
  table('Charge', 'ChargeConfig', [
    {
      id: DAY_PACK,
      name: '六珍锦盒',
      money: 6,
      buy_time: 1,
      recharge_limit_type: Period.day,
      props: [],
    },
  ]),
  table('DayPush', 'Config', { recharge_id: DAY_PACK }),
  table(
    'DayPush',
    'DayPush',
    things.map(
      ({ dec, award, measure, count = 1 }, at): DayPushRow => ({
        id: at + 1,
        award,
        dec: dec.replace('{0}', String(count)),
        ...(measure && { task: [at, count] as const, target: count }),
      }),
    ),
  ),
  table('Systemopen', 'Icon', [
    {
      id: 2160,
      name: '观影有礼',
      open: `${uiidOf('VipShopWin')}#2`,
      icon_pos: 3,
      sort: 8,
      red_dot: 701202,
      after_stage: QUIET_STAGES,
    },
    { id: 2161, name: '六珍锦盒', open: uiidOf('SixGiftWin'), icon_pos: 3, sort: 10, red_dot: 70201801 },
    { id: 2162, name: '充值有礼', open: uiidOf('VipFlPopWin'), icon_pos: 3, sort: 20 },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('SixGiftWin', 3), opensAfter('VipFlPopWin', 5)]),
  table('RedDot', 'RedDot', [{ id: 702018 }, { id: 70201801, parent: [702018] }]),
  table(
    'Systemopen',
    'SystemCurrency',
    (['VipShopWin'] as const).map((page) => ({ id: String(uiidOf(page)), currency: [JADE, LING_QI] })),
  ),
  table('Tips', 'Tips', tips),
]
