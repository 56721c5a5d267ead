// A pack for each day, and awards for all players of a server who buy it together.

import type { ChargeConfigRow, ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

export const GROUP_BUYING = 405101
const FIRST_CHARGE = 250011

const packs: readonly (Pick<ChargeConfigRow, 'name' | 'money'> & { readonly props: readonly ItemPair[] })[] = [
  {
    name: '首日同购礼',
    money: 6,
    props: [[JADE, 60], hours(PILL, 1), hours(BREAK_PILL, 1)],
  },
  {
    name: '次日同购礼',
    money: 6,
    props: [[JADE, 60], hours(FRUIT, 1), [FLAME, 10]],
  },
  {
    name: '三日同购礼',
    money: 12,
    props: [[JADE, 120], [GOLDEN, 6], hours(BREAK_PILL, 1)],
  },
  {
    name: '四日同购礼',
    money: 12,
    props: [[JADE, 120], [GOAT_EGG, 5], hours(FRUIT, 1)],
  },
  {
    name: '五日同购礼',
    money: 18,
    props: [[JADE, 180], hours(SAND, 4), [GOLDEN, 6]],
  },
  {
    name: '六日同购礼',
    money: 18,
    props: [[JADE, 180], [CRIMSON, 5], hours(SAND, 3)],
  },
  {
    name: '七日同购礼',
    money: 30,
    props: [ownOf(GROUP_BUYING), [JADE, 300], [CRIMSON, 10], [BEST_EGG, 1]],
  },
]
/** the server's purchases in a day for each award, the pack's own award first */
const GIFTS: readonly (readonly [count: number, gift: ItemPair])[] = [
  [3, [JADE, 10]],
  [9, hours(BREAK_PILL, 1)],
  [17, [GOLDEN, 1]],
  [28, [CRIMSON, 1]],
]
const goalOf = (daysLeft: number): { readonly [count: number]: readonly ItemPair[] } =>
  Object.fromEntries(GIFTS.map(([count, gift]) => [count * daysLeft, [gift]]))

export const groupBuyingTables: readonly TablePart[] = [
  ...announce([
    {
      id: GROUP_BUYING,
      name: '万仙同购',
      explain:
        '每日开启一份同购礼，每份限购一次，开启后活动期间皆可购买。<br/>全服购买达到所示份数，购得此礼的仙友皆可领取对应赠礼，越多人购买赠礼越丰。',
    },
  ]),
  table(
    'Charge',
    'ChargeConfig',
    packs.map((row, at) => ({ ...row, id: FIRST_CHARGE + at, buy_time: 1, recharge_limit_type: 4 })),
  ),
  actTable(
    GROUP_BUYING,
    'Group',
    packs.map((_, at) => ({ id: at + 1, recharge: FIRST_CHARGE + at, goal: goalOf(packs.length - at) })),
  ),
]
