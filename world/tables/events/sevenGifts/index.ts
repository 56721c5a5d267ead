// A pack for each of seven days: free ones, and some for jade or money.

import type { ChargeConfigRow } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import { actTable, type TablePart, table } from '../../../table'
import { hours } from '../../items/hours'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

export const SEVEN_GIFTS = 404801
/**
 * The seven packs take 250001 to 250007. Other events add rows to the same ChargeConfig table, the
 * skins from 250501 on, so the ids here must stay clear of theirs.
 */
const FIRST_CHARGE = 250001

/**
 * The place of a pack is its day, so the order matters. Packs for jade carry type 1 and a
 * currency, those for money a money field, and the free ones of days 1 and 4 neither.
 */
const packs: readonly Omit<ChargeConfigRow, 'id'>[] = [
  {
    name: '启程薄礼',
    buy_time: 1,
    props: [[JADE, 60], hours(PILL, 1), hours(LING_QI, 1)],
  },
  {
    name: '灵玉小匣',
    type: 1,
    currency: [JADE, 120],
    buy_time: 3,
    props: [hours(BREAK_PILL, 1), [FLAME, 8]],
  },
  {
    name: '凌云礼盒',
    money: 6,
    buy_time: 2,
    props: [[JADE, 90], hours(FRUIT, 1), [GOLDEN, 2]],
  },
  {
    name: '半程赠礼',
    buy_time: 1,
    props: [[JADE, 100], hours(BREAK_PILL, 1), hours(FRUIT, 1)],
  },
  {
    name: '灵兽之匣',
    money: 30,
    buy_time: 2,
    props: [
      [JADE, 450],
      [GOAT_EGG, 8],
      [GOLDEN, 8],
    ],
  },
  {
    name: '太虚宝盒',
    type: 1,
    currency: [JADE, 480],
    buy_time: 2,
    props: [hours(SAND, 10), [GOLDEN, 40]],
  },
  {
    name: '圆满大礼',
    money: 68,
    buy_time: 1,
    props: [ownOf(SEVEN_GIFTS), [JADE, 1020], [CRIMSON, 15], hours(SAND, 7)],
  },
]
/**
 * Takes the place counted from zero, while the id of a day counts from one: day 3 has at 2 and the
 * charge 250003.
 */
const chargeOf = (at: number): number => FIRST_CHARGE + at

export const sevenGiftTables: readonly TablePart[] = [
  ...announce([
    {
      id: SEVEN_GIFTS,
      name: '七日礼匣',
      explain: '每日开启一份礼包，开启后活动期间皆可购买，限购次数于活动结束时清零。',
    },
  ]),
  table(
    'Charge',
    'ChargeConfig',
    packs.map((row, at) => ({ ...row, id: chargeOf(at), recharge_limit_type: 4 })),
  ),
  actTable(
    SEVEN_GIFTS,
    'Seven',
    packs.map((_, at) => ({ id: at + 1, recharge: chargeOf(at) })),
  ),
]
