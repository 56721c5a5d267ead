// Packs of the week with places for things that the player chooses.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../src/app/items/things'
import type { MaterialRow } from '../../../src/commerce/tables'
import { Period } from '../../handlers/counts'
import { table } from '../../table'
import { hours } from '../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

type Pack = Omit<ChargeConfigRow, 'id' | 'props'> & Pick<MaterialRow, 'props' | 'material' | 'tag'>
const many = (factor: number, ...things: readonly ItemPair[]): ItemPair[] =>
  things.map(([code, count]) => [code, count * factor])

const growth: readonly ItemPair[] = [hours(BREAK_PILL, 2), hours(PILL, 2), hours(FRUIT, 2), [FLAME, 5]]
const forging: readonly ItemPair[] = [hours(IRON, 4), hours(SAND, 4), [GOLDEN, 1]]
const eggs: readonly ItemPair[] = [
  [HORN_EGG, 6],
  [GOAT_EGG, 3],
  [BEST_EGG, 1],
]

const packs: readonly Pack[] = [
  { name: '每周自选赠礼', buy_time: 1, props: [[JADE, 30]], material: [growth] },
  { name: '自选小礼', money: 6, buy_time: 3, tag: 1, props: [[JADE, 60]], material: [many(3, ...growth), forging] },
  {
    name: '血蛋自选礼',
    money: 30,
    buy_time: 2,
    tag: 2,
    props: [[JADE, 300]],
    material: [many(3, ...eggs), many(6, ...growth)],
  },
  {
    name: '锻造定礼',
    money: 12,
    buy_time: 2,
    props: [hours(IRON, 8), hours(SAND, 8), [JADE, 120]],
  },
  {
    name: '两全其美',
    money: 68,
    buy_time: 2,
    props: [[JADE, 680]],
    material: [many(8, ...eggs), many(12, ...forging)],
  },
  {
    name: '灵玉换材',
    type: 1,
    currency: [JADE, 300],
    buy_time: 2,
    props: [hours(PILL, 6)],
    material: [many(4, ...growth)],
  },
  {
    name: '贵客自选礼',
    money: 128,
    vip_limit: 6,
    buy_time: 1,
    props: [
      [CRIMSON, 10],
      [JADE, 1280],
    ],
    material: [many(16, ...eggs), many(25, ...forging)],
  },
]
const chargeOf = (at: number): number => 203301 + at

export const materialTables = [
  table(
    'ActiPush',
    'Materials',
    packs.map(({ props, material, tag }, at) => ({
      id: at + 1,
      recharge_id: chargeOf(at),
      ...(props && { props }),
      ...(material && { material }),
      ...(tag && { tag }),
    })),
  ),
  table(
    'Charge',
    'ChargeConfig',
    packs.map(({ props: _, material: __, tag: ___, ...row }, at) => ({
      ...row,
      id: chargeOf(at),
      recharge_limit_type: Period.week,
    })),
  ),
]
