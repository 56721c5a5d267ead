// The grab for treasure, and awards for the points that it gives.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import { actTable, nameOf, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { GRAB_RANK } from '../../races'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, odds, prizes, sureAfter, tokenOf } from './pools'

export const GRAB = 302901
export const GRAB_TARGETS = 301401
const BAODI = 200

const pool: readonly PrizeRow[] = prizes([
  [[DIVINE_BOX, 1], 5, { radio: PrizeClass.biggest }],
  [[BEST_EGG, 1], 20, { radio: PrizeClass.big }],
  [ownOf(GRAB), 25, { radio: PrizeClass.big }],
  [[GOLDEN, 3], 60],
  [hours(SAND, 1), 70],
  [[JADE, 50], 100],
  [hours(FRUIT, 1), 120],
  [[FLAME, 4], 180],
  [hours(BREAK_PILL, 1), 200],
  [hours(PILL, 1), 220],
])
const first = pool[0] as PrizeRow

const steps = [10, 30, 60, 100, 180, 300, 500] as const
const rewards = [
  [[JADE, 50], hours(PILL, 1)],
  [hours(FRUIT, 1), hours(BREAK_PILL, 1)],
  [ownOf(GRAB_TARGETS), [JADE, 100]],
  [hours(SAND, 3), [FLAME, 20]],
  [
    [GOLDEN, 8],
    [JADE, 200],
  ],
  [
    [CRIMSON, 6],
    [GLASS, 10],
  ],
  [
    [BEST_EGG, 3],
    [CRIMSON, 10],
  ],
] as const

const explain = [
  '每次夺宝消耗一枚夺宝符，活动期间每日首次登录赠十二枚。每日六时至二十四时开放。',
  `每次夺宝，宝气加一。${sureAfter(BAODI, nameOf(first.award ?? 0))}`,
  '每次夺宝得一积分，积分可领取累计奖励。',
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

export const grabTables: readonly TablePart[] = [
  ...announce([
    { id: GRAB, name: '九霄夺宝', explain, costs: [JADE, tokenOf(29)] },
    { id: GRAB_TARGETS, name: '夺宝豪礼', explain: '夺宝所得积分达到目标，即可领取奖励。' },
  ]),
  ...drawToken(GRAB, { name: '夺宝符', dec: '符燃宝现，先到先得。', price: 60 }),
  actTable(GRAB, 'Config', {
    prop: tokenOf(29),
    button: 50,
    baodi: BAODI,
    phase: [[1, 99_999]],
    time: [60_000, 240_000],
    time_name: '每日 06:00 至 24:00 开放',
    cooling: 1500,
    refresh: 5000,
    skip_1: GRAB_RANK,
    skip_2: GRAB_TARGETS,
  }),
  actTable(GRAB, 'Treasure1', pool),
  actTable(GRAB_TARGETS, 'Config', {
    skip: String(GRAB),
    show_way: 1,
    phase: [[1, 99_999]],
    tips_name: { 1: '九霄夺宝' },
    show1: [ownOf(GRAB_TARGETS), [BEST_EGG, 3], [CRIMSON, 10], [GOLDEN, 8], hours(SAND, 3)],
  }),
  actTable(
    GRAB_TARGETS,
    'Reach',
    steps.map((schedule, at) => ({ id: at + 1, schedule, dec: `积分${schedule}`, reward1: rewards[at] })),
  ),
]
