import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { energyAnHour, LEVELS } from '../explore'

export const HOURGLASS = 20120004
const PACK = 201902

/** [random number up to which it counts, factor of the portion] */
export const LUCK = [
  [0.02, 5],
  [0.08, 3],
  [0.2, 2],
  [0.4, 1.5],
] as const

/**
 * The first stage of each size of portions, and the amount: on the first day enough for some levels, not for the whole team's,
 * and no dearer than about one and a half times the price in the town.
 */
const FIRST_PORTIONS = [
  [1, 400],
  [7, 1900],
  [11, 2700],
  [16, 3500],
  [21, 5000],
  [31, 9600],
  [51, 15_000],
  [81, 21_600],
  [121, 29_400],
  [181, 38_400],
] as const
/** from this stage on a portion is an hour of the idle battle, and grows with it */
const [BY_THE_HOUR, APART] = [261, 40] as const
const PORTIONS: readonly (readonly [first: number, count: number])[] = [
  ...FIRST_PORTIONS,
  ...Array.from({ length: Math.ceil((LEVELS - BY_THE_HOUR) / APART) }, (_, at) => BY_THE_HOUR + APART * at).map(
    (first) => [first, energyAnHour(first)] as const,
  ),
]
/** the last one has no end */
const END = 999_999

const HIGHEST_VIP = 15
/** the number of additional portions a day for each VIP level */
export const PORTIONS_A_LEVEL = 1

export const amassTables = [
  table(
    'Vip',
    'Vip',
    Array.from({ length: HIGHEST_VIP }, (_, at) => ({ id: at + 1, amass: PORTIONS_A_LEVEL * (at + 1) })),
  ),
  table('Amass', 'Config', {
    free_time: 3,
    amass_limit: 10,
    amass_cost: [JADE, 35],
    reset_dec: '每日零点重置',
    jump: String(uiidOf('VipShopWin')),
  }),
  table(
    'Amass',
    'AmassPool',
    PORTIONS.map(([first, count], at) => ({
      id: at + 1,
      pass: [first, (PORTIONS[at + 1]?.[0] ?? END + 1) - 1] as const,
      award: [LING_QI, count] as ItemPair,
    })),
  ),
  table('Prop', 'Prop', [
    {
      id: HOURGLASS,
      name: '溯光沙漏',
      quality: 5,
      dec: '倒转一小时，可溯回未竟之路。',
      mark: 1002,
      icon: HOURGLASS,
    },
  ]),
  table('TimeBack', 'Common', { cost_change: [HOURGLASS, 1], giftid_charge: [PACK], giftbtn_pic: '1081' }),
  table('Charge', 'ChargeConfig', [
    { id: PACK, name: '溯光礼包', money: 6, type: 1, props: [[HOURGLASS, 3]], buy_time: 1, recharge_limit_type: 1 },
  ]),
  table('Systemopen', 'SystemOpen', [opensAfter('TimeTracWin', 9)]),
  table('Systemopen', 'Icon', [
    { id: 1081, name: '时光溯源', open: uiidOf('TimeTracWin'), icon_pos: 3, sort: 20, red_dot: 702019 },
  ]),
  table('RedDot', 'RedDot', [{ id: 702019 }, { id: 70201901, parent: [702019] }, { id: 701101 }, { id: 701102 }]),
]
