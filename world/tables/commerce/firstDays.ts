// Gifts of a server's first days.

import type { ChargeConfigRow } from '../../../src/app/cfg/rows'
import { BREAK_PILL, IRON, JADE, PILL, SAND } from '../../../src/app/items/things'
import { FIRST_GIFTS } from '../../../src/commerce/charge/rules'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { hours } from '../items/hours'
import { GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

const DAYS = [1, 7] as const
const FIRST = 203401

const gifts: readonly Omit<ChargeConfigRow, 'id'>[] = [
  {
    name: '开服赠礼',
    buy_time: 1,
    recharge_limit_type: Period.day,
    props: [[JADE, 30], hours(PILL, 1)],
  },
  {
    name: '开服特惠',
    money: 6,
    buy_time: 2,
    recharge_limit_type: Period.day,
    props: [
      [GOLDEN, 2],
      [JADE, 60],
    ],
  },
  {
    name: '开服豪礼',
    money: 68,
    buy_time: 1,
    recharge_limit_type: Period.ever,
    props: [[GOAT_EGG, 8], hours(BREAK_PILL, 40), [JADE, 680]],
  },
  {
    name: '开服铸礼',
    money: 12,
    buy_time: 2,
    recharge_limit_type: Period.day,
    props: [hours(IRON, 8), hours(SAND, 8), [JADE, 120]],
  },
  {
    name: '开服兽礼',
    money: 30,
    buy_time: 1,
    recharge_limit_type: Period.day,
    props: [
      [HORN_EGG, 6],
      [GOLDEN, 8],
      [JADE, 300],
    ],
  },
]

const byPrice = [...gifts].sort((one, other) => (one.money ?? 0) - (other.money ?? 0))

export const firstDayTables = [
  table('RedDot', 'RedDot', [{ id: 70200504, parent: [702003] }]),
  table('Rankingact', 'GiftConfig', [{ id: FIRST_GIFTS, open_time: DAYS }]),
  table(
    'Rankingact',
    'GiftAct',
    byPrice.map((gift, at) => ({ id: FIRST_GIFTS, cid: at + 1, recharge_id: FIRST + gifts.indexOf(gift) })),
  ),
  table(
    'Charge',
    'ChargeConfig',
    gifts.map((row, at) => ({ ...row, id: FIRST + at })),
  ),
]
