// The spring feast: the prizes of its two tables, on young servers and on older ones.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { Table } from '../../../../src/events/draws/tableRun/TableModel'
import { PrizeClass, type TargetRow } from '../../../../src/events/draws/tables'
import type { DishRow } from '../../../../src/events/themed/spring/SpringModel'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, HORN_EGG } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, EACH_ROUND, odds, prizes, targetsFor, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const SPRING = 601701
/**
 * Goes both into the Config row and into the explanation, so the two change together.
 */
const BAODI = 40
/** the last day of a young server */
const YOUNG = 30
const big = { radio: PrizeClass.big }

/**
 * These chances add up to 890 and those of the inner table to 110, together 1000. The odds are
 * printed over both tables at once, so a change in one list has to be balanced here or there.
 */
const outer = [
  [hours(PILL, 1), 90],
  [[JADE, 30], 70],
  [hours(BREAK_PILL, 1), 90],
  [[GLASS, 1], 90],
  [hours(SAND, 1), 45, { left_num: 1 }],
  [[GOLDEN, 2], 45, { left_num: 2 }],
  [[FLAME, 3], 80],
  [hours(IRON, 1), 90],
  [hours(PILL, 1), 60],
  [hours(FRUIT, 1), 70],
  [[HORN_EGG, 1], 40, { left_num: 10 }],
  [[GLASS, 1], 60],
  [hours(BREAK_PILL, 1), 60],
] as const
const inner = [
  [[DIVINE_BOX, 1], 5, { radio: PrizeClass.biggest, left_num: 3 }],
  [[GOLDEN, 8], 25, big],
  [[CRIMSON, 4], 20, big],
  [[JADE, 300], 20, big],
  [[GOAT_EGG, 3], 25, big],
  [[BEST_EGG, 1], 15, big],
] as const

/** from the second month of a server on awards are half as large again */
const richer = ([code, count]: ItemPair): ItemPair => [code, count === 1 ? 1 : Math.ceil(count * 1.5)]

/**
 * Only the thing and its count go through change; the chance and extras such as left_num pass as
 * they are, so young and older servers have the same chances.
 */
function dishesOf(change: (thing: ItemPair) => ItemPair): readonly DishRow[] {
  const changed = (rows: typeof outer | typeof inner) =>
    prizes(rows.map(([thing, ...rest]) => [change(thing), ...rest]))
  // cid counts from one within each table. The gate holds cid 1 of the outer table, so the 13
  // outer prizes get 2 to 14.
  return [
    ...changed(inner).map((row, at) => ({ ...row, id: Table.inner, cid: at + 1 })),
    // the gate, through which draws reach the inner table
    { id: Table.outer, cid: 1 },
    ...changed(outer).map((row, at) => ({ ...row, id: Table.outer, cid: at + 2 })),
  ]
}
const same = (thing: ItemPair): ItemPair => thing

const targetsOf = (change: (thing: ItemPair) => ItemPair): readonly TargetRow[] =>
  targetsFor('抽取', ownOf(601701)).map(({ cid: _, reward1 = [], show, ...row }) => ({
    ...row,
    reward1: reward1.map(change),
    ...(show && { show: show.map(change) }),
  }))

/**
 * The gate has no award and is filtered out, so the list of odds holds prizes only.
 */
const explainOf = (dishes: readonly DishRow[]): string =>
  [
    '春宴分内外两席，灵光绕外席而行，过得春门便入内席，内席皆是大奖。每次抽取消耗一盏屠苏酒，活动期间每日首次登录赠十二盏。',
    `至多第${BAODI}次必入内席；入席后重新计数。${EACH_ROUND}`,
    `限量之物抽完为止，其概率归于其余奖品。开服${YOUNG}日后，席上之物更为丰厚。`,
    `各奖品概率：<br/>${odds(dishes.filter(({ award }) => award))}`,
  ].join('<br/>')

/**
 * With richer, 3 GOAT_EGG become 5, since 4.5 is rounded up, and 300 JADE become 450, while a
 * single thing stays single.
 */
const [young, old] = [dishesOf(same), dishesOf(richer)]

/**
 * The two phases meet without a gap, days 1 to 30 and 31 onwards. Dragon and Achieve hold the data
 * of young servers; the names ending in 1, Dragon1, Achieve1 and explain1, hold that of older
 * ones.
 */
export const springTables: readonly TablePart[] = [
  ...announce([{ id: SPRING, name: '万象春宴', explain: explainOf(young), costs: [JADE, tokenOf(17)] }]),
  ...drawToken(SPRING, { name: '屠苏酒', dec: '岁首共饮，百病不侵。', price: 60 }),
  actTable(SPRING, 'Config', {
    prop: tokenOf(17),
    baodi: BAODI,
    explain1: explainOf(old),
    tips_name: { 1: '万象春宴' },
    phase: [
      [1, YOUNG],
      [YOUNG + 1, 99_999],
    ],
  }),
  actTable(SPRING, 'Dragon', young),
  actTable(SPRING, 'Dragon1', old),
  actTable(SPRING, 'Achieve', targetsOf(same)),
  actTable(SPRING, 'Achieve1', targetsOf(richer)),
]
