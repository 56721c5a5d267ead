// Activities with targets: their measures, and the days of a server on which they run.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../src/app/items/things'
import { TargetAct } from '../../../src/events/targets/targetActs'
import type { Measure } from '../../measures'
import { fields, type TablePart, table } from '../../table'
import { hours } from '../items/hours'
import { FLAME, GOLDEN } from '../welfare/things'

export interface TargetPlan {
  readonly id: number
  readonly measure: Measure
  readonly dec: string
  readonly targets: readonly number[]
  /** the number of times that all targets can be reached */
  readonly rounds: number
  readonly days: readonly [first: number, last: number]
}

export const TARGET_PLANS: readonly TargetPlan[] = [
  {
    id: TargetAct.stages,
    measure: 'stage',
    dec: '累计通关{0}关',
    rounds: 3,
    days: [1, 21],
    targets: [2, 5, 10, 15, 20, 30],
  },
  {
    id: TargetAct.spirits,
    measure: 'spirits',
    dec: '累计唤灵{0}次',
    rounds: 3,
    days: [1, 21],
    targets: [10, 30, 60, 100, 150],
  },
]

const THINGS: readonly ItemPair[] = [
  hours(BREAK_PILL, 1),
  hours(PILL, 1),
  hours(FRUIT, 1),
  hours(SAND, 2),
  [FLAME, 5],
  [GOLDEN, 6],
]

export const targetTables: readonly TablePart[] = [
  table(
    'Rankingact',
    'TargetAct',
    TARGET_PLANS.flatMap(({ id, dec, targets }) =>
      targets.map((target, at) => ({
        id,
        cid: at + 1,
        dec,
        target,
        award: [[JADE, 30 * (at + 1)] as const, THINGS[at % THINGS.length] as ItemPair],
      })),
    ),
  ),
  table(
    'Rankingact',
    'TargetConfig',
    TARGET_PLANS.map(({ id, rounds, days }) => ({ id, round_limit: rounds, open_time: days })),
  ),
  fields('Rankingact', 'Config', { dabiao_item: GOLDEN }),
  table('RedDot', 'RedDot', [{ id: 70200509, parent: [702003] }, { id: 70200505 }]),
]
