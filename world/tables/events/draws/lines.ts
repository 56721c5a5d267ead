// The board whose cells are lit by draws: its lines, their awards, and its prizes.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { SIDE, STEPS } from '../../../../src/events/draws/lines/rules'
import type { LineRow, LineTargetRow } from '../../../../src/events/draws/lines/YunYing40Model'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, odds, prizes, tokenOf } from './pools'

export const LINES = 2804001
const cellAt = (x: number, y: number): number => SIDE * y + x + 1

/** five rows, five columns, and from corner to corner */
const ways = [
  ...STEPS.map((y) => STEPS.map((x) => cellAt(x, y))),
  ...STEPS.map((x) => STEPS.map((y) => cellAt(x, y))),
  STEPS.map((at) => cellAt(at, at)),
  STEPS.map((at) => cellAt(SIDE - 1 - at, at)),
]
const rewards: readonly ItemPair[] = [
  [JADE, 50],
  hours(PILL, 1),
  hours(FRUIT, 1),
  hours(BREAK_PILL, 1),
  [FLAME, 15],
  [GLASS, 3],
  [GOLDEN, 3],
  hours(SAND, 2),
  [GOAT_EGG, 3],
  [JADE, 80],
  [CRIMSON, 4],
  [BEST_EGG, 1],
]
const lines: readonly LineRow[] = ways.map((ligature, at) => ({
  id: 1,
  cid: at + 1,
  ligature,
  reward: [rewards[at] as ItemPair],
}))

const steps: readonly (readonly [lines: number, reward: ItemPair])[] = [
  [1, [JADE, 60]],
  [3, [GOLDEN, 4]],
  [5, hours(SAND, 3)],
  [7, ownOf(LINES)],
  [9, [CRIMSON, 6]],
]
const targets: readonly LineTargetRow[] = [
  ...steps.map(([schedule, reward], at) => ({ id: 1, cid: at + 1, schedule, reward: [reward] })),
  {
    id: 1,
    cid: steps.length + 1,
    schedule: ways.length,
    optional: [
      [DIVINE_BOX, 1],
      [SOUL_BOX, 1],
      [BEST_EGG, 4],
      [CRIMSON, 15],
      [GOLDEN, 25],
    ],
  },
]

const pool = prizes([
  [[GOLDEN, 2], 40],
  [hours(SAND, 1), 50],
  [[JADE, 40], 90],
  [hours(FRUIT, 1), 110],
  [[FLAME, 4], 160],
  [hours(BREAK_PILL, 1), 170],
  [hours(PILL, 1), 190],
  [[GLASS, 1], 190],
])

const explain = [
  '先选定连线大奖，再行寻宝。每次寻宝消耗一枚凤羽令，活动期间每日首次登录赠十二枚。',
  `每次寻宝必得一份奖品，并有一簇凤火随机落入${SIDE * SIDE}格之一；落在已点亮的格子上则不再点亮。`,
  '横、竖、斜五格皆亮即成一线，可领该线奖励；连线数达成，可领左侧奖励。',
  '全部点亮时寻宝即止，余下的凤羽令不消耗；随后可开启新盘，未领的奖励随之发放。',
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

export const lineTables: readonly TablePart[] = [
  ...announce([{ id: LINES, name: '凤凰涅槃', explain, costs: [JADE, tokenOf(40)] }]),
  ...drawToken(LINES, { name: '凤羽令', dec: '凤羽所落，薪火自明。', price: 60 }),
  actTable(LINES, 'Config', { prop: tokenOf(40), button: 50, phase: [[1, 99_999]] }),
  actTable(LINES, 'Ligature1', lines),
  actTable(LINES, 'Achieve1', targets),
  actTable(LINES, 'Pool', pool),
]
