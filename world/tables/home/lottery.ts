import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { roster } from '../partners/roster'
import { looksFor } from '../role/looks'

const TORCH = 20110006
const LAMP = 20120003

/** stages that each lottery asks for */
const LOTTERIES = [4, 10, 18, 28, 40, 55, 72, 90, 110, 135, 160, 200]
/** qualities of the partners that lead a pool */
const LEADERS = [3, 4]

const leaders = roster.filter(({ quality }) => LEADERS.includes(quality))

/** What comes out of an egg of the lottery: the later the better, and a partner at the end. */
export function draw(lottery: number, random: () => number): ItemPair[] {
  const count = (least: number) => Math.round(least * lottery * (1 + random()))
  const leader = leaders[Math.floor(random() * leaders.length)] ?? leaders[0]
  return [
    [LING_QI, count(400)],
    [PILL, count(12)],
    [BREAK_PILL, count(4)],
    [random() < 0.5 ? FRUIT : TORCH, count(1)],
    [leader?.id ?? 0, 1],
  ]
}

/** stages with an award of their own, and what it holds */
const PASSED: readonly (readonly [stage: number, reward: readonly ItemPair[], big?: number])[] = [
  [2, [[PILL, 10]]],
  [4, [[LING_QI, 800]]],
  [6, [[JADE, 50]]],
  [8, [[TORCH, 3]], 1],
  [12, [[BREAK_PILL, 5]]],
  [16, [[PILL, 40]]],
  [
    20,
    [
      [JADE, 100],
      [TORCH, 3],
    ],
    1,
  ],
  [25, [[LING_QI, 5000]]],
  [30, [[FRUIT, 3]]],
  [
    40,
    [
      [JADE, 200],
      [LAMP, 1],
    ],
    1,
  ],
  [50, [[BREAK_PILL, 20]]],
  [65, [[PILL, 120]]],
  [
    80,
    [
      [JADE, 400],
      [FRUIT, 10],
    ],
    1,
  ],
  [
    100,
    [
      [JADE, 600],
      [TORCH, 10],
    ],
    1,
  ],
]

/** from which on everybody has a lamp */
export const lampStage = PASSED.find(([, things]) => things.some(([code]) => code === LAMP))?.[0]

export const lotteryTables = [
  table(
    'Box',
    'Box',
    LOTTERIES.map((explore, at) => ({ id: at + 1, explore })),
  ),
  table(
    'Explore',
    'Reward',
    PASSED.map(([explore, things, big], at) => ({
      id: at + 1,
      explore,
      reward: [...things, ...looksFor('stage', explore)],
      ...(big && { big }),
    })),
  ),
  table('Systemopen', 'SystemOpen', [opensAfter('ExpLotteryWin', 3), opensAfter('ExplorePassAwardWin', 1)]),
  table('Systemopen', 'Icon', [
    { id: 1071, name: '通关奖励', open: uiidOf('ExplorePassAwardWin'), icon_pos: 2, sort: 0, red_dot: 701407 },
  ]),
]
