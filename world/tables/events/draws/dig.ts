// The dig: layers of big prizes, and the smaller prizes around them.
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { PrizeRow } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { percents } from '../../percents'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOLDEN, HORN_EGG, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, odds, prizes, tokenOf } from './pools'

export const DIG = 200401
const BIG_WEIGHT = 10

/** the number of prizes of one kind */
const left = (left_num: number): Partial<PrizeRow> => ({ left_num })
export const big = prizes([
  [[GOLDEN, 10], BIG_WEIGHT, left(2)],
  [hours(SAND, 7), BIG_WEIGHT, left(2)],
  [ownOf(DIG), BIG_WEIGHT, left(2)],
  [[CRIMSON, 8], BIG_WEIGHT, left(2)],
  [[BEST_EGG, 3], BIG_WEIGHT, left(2)],
  [[DIVINE_BOX, 1], BIG_WEIGHT, left(1)],
  [[SOUL_BOX, 1], BIG_WEIGHT, left(1)],
])
const usual = prizes([
  [[JADE, 100], 20, left(1)],
  [[GOLDEN, 2], 40, left(2)],
  [hours(SAND, 1), 50, left(3)],
  [hours(FRUIT, 1), 80, left(4)],
  [[JADE, 20], 90, left(6)],
  [[FLAME, 3], 120, left(6)],
  [hours(BREAK_PILL, 1), 140, left(8)],
  [[GLASS, 1], 150, left(10)],
  [hours(PILL, 1), 150, left(10)],
  [hours(PILL, 1), 100, left(5)],
  [[HORN_EGG, 1], 60, left(3)],
  [hours(IRON, 1), 140, left(8)],
  [[FLAME, 8], 60, left(3)],
  [hours(BREAK_PILL, 1), 60, left(3)],
  [[GLASS, 3], 70, left(4)],
])
/** number of big prizes won -> the prizes that can be chosen from then on */
const layers = { 0: [1, 2, 3], 1: [4, 5], 3: [6, 7] } as const

const explain = [
  '先选定要寻的大奖，再行探宝。每次探宝消耗一把玄铁铲，活动期间每日首次登录赠十二把。',
  '探得之物不再放回，大奖必在其中。探得大奖后，其余奖品重新埋下；连探时得大奖即止，未用的玄铁铲不会扣除。',
  '探得的大奖越多，可选的层数越深。',
  `初始概率：<br/>所选大奖　${percents([BIG_WEIGHT, ...usual.map(({ weight }) => weight)])[0]}<br/>${odds(usual, BIG_WEIGHT)}`,
].join('<br/>')

const grouped = (id: number, rows: readonly PrizeRow[]) => rows.map((row) => ({ ...row, id, cid: row.id }))

export const digTables: readonly TablePart[] = [
  ...announce([{ id: DIG, name: '雪域探宝', explain, costs: [JADE, tokenOf(4)] }]),
  ...drawToken(DIG, { name: '玄铁铲', dec: '雪下三尺，或有奇珍。', price: 60 }),
  actTable(DIG, 'Config', { property: tokenOf(4), award_type: layers }),
  actTable(DIG, 'Treasure', [...grouped(1, big), ...grouped(2, usual)]),
]
