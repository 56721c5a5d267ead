// Awards for jade that is spent.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import { type ConsumeRow, HUNDREDTHS } from '../../../../src/events/things/spent/Yunying59model'
import { actTable, type TablePart } from '../../../table'
import { uiidOf } from '../../../views'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { PEARL } from './exchanges'

export const SPENDING = 1205901

/**
 * The first number is in whole jade, the rest are awards. The steps bring 705 PEARL in all, the
 * currency of the palace in the exchanges, so a change here shifts how far its prices reach.
 */
const STEPS: readonly (readonly [jade: number, ...award: ItemPair[]])[] = [
  [50, [PEARL, 10], hours(PILL, 1)],
  [100, [PEARL, 15], hours(BREAK_PILL, 1)],
  [200, [PEARL, 20], [FLAME, 6]],
  [500, [PEARL, 40], hours(FRUIT, 1)],
  [1000, [PEARL, 60], [GOLDEN, 6]],
  [2000, ownOf(SPENDING), [PEARL, 100], hours(SAND, 5), hours(LING_QI, 1)],
  [4000, [PEARL, 160], [CRIMSON, 8]],
  [8000, [PEARL, 300], [BEST_EGG, 3], [CRIMSON, 15]],
]
/**
 * The rest pattern gathers all pairs after the jade, so a step can have two awards or four. total
 * is multiplied by HUNDREDTHS, while the name shows the plain number: step 3 reads 200.
 */
const rows: readonly ConsumeRow[] = STEPS.map(([jade, ...reward1], at) => ({
  id: at + 1,
  name: `再消费${jade}灵玉`,
  total: jade * HUNDREDTHS,
  reward1,
}))

export const spendingTables: readonly TablePart[] = [
  ...announce([
    {
      id: SPENDING,
      name: '豪掷千金',
      explain: '活动期间消费灵玉即可推进目标，目标逐一开启，达成后可领取奖励。',
    },
  ]),
  actTable(SPENDING, 'Config', { skip: String(uiidOf('ShopWin')) }),
  actTable(SPENDING, 'Consume', rows),
]
