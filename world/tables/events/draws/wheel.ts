// The wheel, with and without a sector for a wish.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type TargetRow } from '../../../../src/events/draws/tables'
import { CANDIDATE, FIXED, type TurntableRow } from '../../../../src/events/draws/wheel/RotaryModel'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GLASS, GOAT_EGG, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, EACH_ROUND, odds, prizes, tokenOf } from './pools'

export const WHEEL = 1002301
const BAODI = 80
const fixed = { show: FIXED }
const wished = { show: CANDIDATE, radio: PrizeClass.big }

/** the last sector belongs to the wish, or to a prize of its own */
const sectors = [
  [[CRIMSON, 8], 8, { ...fixed, radio: PrizeClass.biggest }],
  [[JADE, 40], 130, fixed],
  [hours(FRUIT, 1), 120, fixed],
  [[GOLDEN, 3], 60, { ...fixed, left_num: 30 }],
  [hours(PILL, 1), 220, fixed],
  [[FLAME, 4], 180, fixed],
  [[GLASS, 1], 240, fixed],
] as const
const withWish = prizes([
  ...sectors,
  [hours(SAND, 2), 42, wished],
  [[GOAT_EGG, 4], 42, wished],
  [[BEST_EGG, 3], 42, wished],
  [[CRIMSON, 3], 42, wished],
]) as readonly TurntableRow[]
const plain = prizes([...sectors, [hours(SAND, 2), 42, fixed]]) as readonly TurntableRow[]

const targets: readonly TargetRow[] = [
  { id: 1, schedule: 10, reward: [[JADE, 60]] },
  { id: 2, schedule: 30, reward: [hours(BREAK_PILL, 1)] },
  { id: 3, schedule: 60, reward: [ownOf(WHEEL)] },
  { id: 4, schedule: 100, reward: [[GOLDEN, 6]] },
  { id: 5, schedule: 160, reward: [hours(SAND, 5)] },
  { id: 6, schedule: 240, reward: [[CRIMSON, 6]] },
  { id: 7, schedule: 360, reward: [[BEST_EGG, 3]] },
]

const explain = [
  '每次转动消耗一枚天轮令，活动期间每日首次登录赠十二枚。',
  '转盘的心愿格由仙友自选一物，须选定后方可转动。',
  `每转满${BAODI}次，该次必得头奖；${EACH_ROUND}限量之物抽完为止，其概率归于其余奖品。`,
  `各奖品概率（心愿格只计所选之物）：<br/>${odds(withWish.slice(0, sectors.length + 1))}`,
].join('<br/>')

const config = { prop: tokenOf(23), button: 50, baodi: BAODI, explain }

export const wheelTables: readonly TablePart[] = [
  ...announce([{ id: WHEEL, name: '乾坤天轮', explain, costs: [JADE, tokenOf(23)] }]),
  ...drawToken(WHEEL, { name: '天轮令', dec: '令出轮转，造化自取。', price: 60 }),
  ...['', '1'].flatMap((set) => [
    actTable(WHEEL, `Config${set}`, config),
    actTable(WHEEL, `Turntable${set}`, set ? withWish : plain),
    actTable(WHEEL, `Reach${set}`, targets),
  ]),
]
