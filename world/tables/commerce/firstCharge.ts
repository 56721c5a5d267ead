// The first charge with the awards of its days, and the packs that follow it.

import type { ChargeConfigRow } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../src/app/items/things'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { hours } from '../items/hours'
import { BEST_EGG, CRIMSON, GOAT_EGG, GOLDEN } from '../welfare/things'
import { previewFight } from './preview'

const FIRST = 220001
/** comes with the first day's award; the banner shows it, and a fight shows its skills */
const BEAST = 12025100
/** the first three digits of the beast's code, which lead to a stored fight */
const PREVIEW = 12_000_001
const BLESSING = 20120003
const Tag = { must: 1, value: 2 } as const

type Value = Omit<ChargeConfigRow, 'id'> & { readonly tag?: number }
const values: readonly Value[] = [
  {
    name: '超值一礼',
    money: 12,
    buy_time: 1,
    tag: Tag.must,
    props: [
      [GOAT_EGG, 3],
      [GOLDEN, 3],
      [JADE, 120],
    ],
  },
  {
    name: '超值二礼',
    money: 30,
    buy_time: 1,
    tag: Tag.value,
    props: [[CRIMSON, 4], hours(BREAK_PILL, 2), [JADE, 300]],
  },
  {
    name: '灵玉换宝',
    type: 1,
    currency: [JADE, 600],
    buy_time: 1,
    props: [hours(SAND, 12), hours(IRON, 8)],
  },
  {
    name: '贵客超值',
    money: 68,
    buy_time: 1,
    vip_limit: 4,
    props: [
      [BEST_EGG, 3],
      [CRIMSON, 10],
      [JADE, 680],
    ],
  },
]
const valueId = (at: number): number => 220011 + at

export const firstChargeTables = [
  ...previewFight({ id: PREVIEW, title: '白蛟破阵', name: '白蛟', partner: BEAST, attack: 12_000, seed: 5 }),
  table('FirstRecharge', 'Config', {
    first_charge: FIRST,
    overflow_charge: valueId(0),
    // the first is said to skins for sale, too
    gift_dec: ['绝世珍藏，所向披靡', ...values.map(({ name = '' }) => name)],
    first_dec: '得白蛟相助，一兽可当千军',
    fight_id: PREVIEW,
  }),
  table('FirstRecharge', 'FirstRecharge', [
    {
      id: 1,
      award: [[BEAST, 1], [BLESSING, 1], [GOLDEN, 5], [JADE, 300], hours(PILL, 1)],
    },
    {
      id: 2,
      award: [[BEST_EGG, 1], [CRIMSON, 3], hours(BREAK_PILL, 2)],
    },
    {
      id: 3,
      award: [[BEST_EGG, 2], [GOLDEN, 10], hours(FRUIT, 2)],
    },
  ]),
  table(
    'FirstRecharge',
    'Overflow',
    values.map(({ tag }, at) => ({ id: valueId(at), order: at + 1, ...(tag && { tag }) })),
  ),
  table('Charge', 'ChargeConfig', [
    { id: FIRST, name: '首充豪礼', money: 6, buy_time: 1, recharge_limit_type: Period.ever },
    ...values.map(({ tag: _, ...row }, at) => ({ ...row, id: valueId(at), recharge_limit_type: Period.ever })),
  ]),
]
