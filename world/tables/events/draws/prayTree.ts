// The tree of prayers.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import type { TreeTargetRow } from '../../../../src/events/draws/prayTree/PrayTreeModel'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GLASS, GOAT_EGG, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, odds, prizes, sureAfter, tokenOf } from './pools'

export const TREE = 301001
const [big, biggest] = [{ radio: PrizeClass.big }, { radio: PrizeClass.biggest }]

const pool = prizes([
  [[CRIMSON, 5], 6, biggest],
  [[BEST_EGG, 4], 4, biggest],
  [[GOLDEN, 4], 30, big],
  [hours(SAND, 2), 30, big],
  [[GOAT_EGG, 2], 40, big],
  [[JADE, 60], 90],
  [hours(FRUIT, 1), 110],
  [[FLAME, 3], 150],
  [hours(BREAK_PILL, 1), 180],
  [hours(PILL, 1), 180],
  [[GLASS, 1], 180],
])
const things = (mark: number | undefined) =>
  pool.filter(({ radio }) => radio === mark).map(({ award, award_num }: PrizeRow) => [award, award_num])

const targets: readonly TreeTargetRow[] = [
  { id: 1, schedule: 10, reward: [[JADE, 60]] },
  { id: 2, schedule: 30, reward: [hours(FRUIT, 1)] },
  { id: 3, schedule: 60, reward: [ownOf(TREE)] },
  { id: 4, schedule: 100, reward: [hours(SAND, 3)], rank: 1 },
  { id: 5, schedule: 160, reward: [[JADE, 600]] },
  { id: 6, schedule: 240, reward: [[GOLDEN, 10]] },
  { id: 7, schedule: 360, reward: [[CRIMSON, 10]], rank: 1 },
  { id: 8, schedule: 500, reward: [[BEST_EGG, 3]], rank: 1 },
]

const BAODI = 60
const explain = [
  '每次祈愿消耗一枚祈愿签，活动期间每日首次登录赠十二枚。',
  sureAfter(BAODI, '头奖'),
  '累计祈愿次数达成，可领取树下的奖励。',
  `各奖品概率：<br/>${odds(pool)}`,
].join('<br/>')

export const treeTables: readonly TablePart[] = [
  ...announce([{ id: TREE, name: '祈愿神树', explain, costs: [JADE, tokenOf(10)] }]),
  ...drawToken(TREE, { name: '祈愿签', dec: '系于神树枝头，心愿随风而上。', price: 60 }),
  actTable(TREE, 'Config', {
    property: tokenOf(10),
    button: 50,
    baodi: BAODI,
    phase: [[1, 99_999]],
    explain_1: explain,
    show1: { normal1: things(PrizeClass.big), normal2: things(undefined), ultimate: things(PrizeClass.biggest) },
  }),
  actTable(TREE, 'Pool', pool),
  actTable(TREE, 'Reach', targets),
]
