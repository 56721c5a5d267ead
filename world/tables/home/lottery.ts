import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { roster } from '../partners/roster'
import { comesIn, plannedDay } from '../plan'
import { looksFor } from '../role/looks'
import { GOLDEN } from '../welfare/things'

const TORCH = 20110006
const LAMP = 20120003

const stagesFrom = (first: number, step: number, count: number): number[] =>
  Array.from({ length: count }, (_, at) => first + step * at)

/** the stage of each lottery: first those of a player's first week, then those of the half year */
const EARLY = [4, 10, 18, 28, 40, 55, 72, 90, 110, 135, 160, 200]
const LOTTERIES = [...EARLY, ...stagesFrom(240, 40, 35)]
/** qualities of the partners that lead a pool */
const LEADERS = [3, 4]

const leaders = roster.filter(({ quality }) => LEADERS.includes(quality))

/** The income of a player at this stage within so many days. */
const earned = (thing: number, stage: number, days: number): ItemPair => [
  thing,
  comesIn(thing, plannedDay('stage', stage), days),
]

/** Draws the contents of a lottery egg: later lotteries are better, and the last one has a partner. */
export function draw(lottery: number, random: () => number): ItemPair[] {
  const stage = LOTTERIES[lottery - 1] ?? 0
  const some = (thing: number, first: number): ItemPair => {
    const [, least] = lottery > EARLY.length ? earned(thing, stage, 0.05) : [thing, first * lottery]
    return [thing, Math.round(least * (1 + random()))]
  }
  const leader = leaders[Math.floor(random() * leaders.length)] ?? leaders[0]
  return [
    some(LING_QI, 400),
    some(PILL, 12),
    some(BREAK_PILL, 4),
    random() < 0.5 ? some(FRUIT, 1) : [TORCH, Math.round(Math.min(lottery, EARLY.length) * (1 + random()))],
    [leader?.id ?? 0, 1],
  ]
}

type Passed = readonly [stage: number, reward: readonly ItemPair[], big?: number]

/** the stages with awards of their own in the first days, and these awards */
const FIRST: readonly Passed[] = [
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

/** the great awards after them, one in every four; the others are a share of the income at that time */
const GREAT: readonly ItemPair[] = [
  [JADE, 600],
  [GOLDEN, 5],
]
const GROWS = [PILL, BREAK_PILL, FRUIT] as const
const later = stagesFrom(125, 25, 60).map(
  (stage, at): Passed =>
    stage % 100 === 0 ? [stage, GREAT, 1] : [stage, [earned(GROWS[at % GROWS.length] ?? PILL, stage, 0.25)]],
)
const PASSED = [...FIRST, ...later]

/** the stage from which on all players have a lamp */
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
