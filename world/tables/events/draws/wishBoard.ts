// The board with a wish.
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow, type TargetRow } from '../../../../src/events/draws/tables'
import { WISH, type WishEntry } from '../../../../src/events/draws/wishBoard/YunYing30Model'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { afloat, drawToken, EACH_ROUND, odds, prizes, targetsFor, tokenOf } from './pools'

export const WISHES = 1003001
export const WISH_BOARD = '神机许愿'
/** draws until the wish comes true for certain, and on a server that was merged */
export const [BAODI, MERGED] = [80, 60]
const big = { radio: PrizeClass.big }

const wishes: readonly WishEntry[] = [
  [DIVINE_BOX, 1, 3],
  [SOUL_BOX, 1, 3],
  [BEST_EGG, 4, 5],
  [CRIMSON, 10, 5],
]
/** the first bubble is the wish */
const pool = prizes([
  [[WISH, 1], 8, { radio: PrizeClass.biggest, left_num: 3 }],
  [[GOLDEN, 6], 25, { ...big, left_num: 10 }],
  [hours(SAND, 3), 25, { ...big, left_num: 10 }],
  [[GOAT_EGG, 2], 30, { ...big, left_num: 8 }],
  [[JADE, 40], 110],
  [hours(FRUIT, 1), 120],
  [[FLAME, 4], 150],
  [hours(BREAK_PILL, 1), 170],
  [hours(PILL, 1), 180],
  [[GLASS, 1], 182],
]).map((row) => ({ ...row, id: 1, cid: row.id }))

const named = (row: PrizeRow) => (row.award === WISH ? { ...row, name: '心愿大奖', left_num: 0 } : row)
const explain = [
  '每次夺宝消耗一枚许愿星，活动期间每日首次登录赠十二枚。',
  `先选定心愿，心愿方在奖池之中。至多第${BAODI}次必得心愿（合服后为第${MERGED}次）；${EACH_ROUND}`,
  '一愿得尽，连抽即止，未用的许愿星不会扣除，可另择心愿。',
  '心愿与限量之物抽完为止，其概率归于其余奖品。',
  `各奖品概率：<br/>${odds(pool.map(named))}`,
].join('<br/>')

const targets: readonly TargetRow[] = targetsFor('夺宝', ownOf(WISHES)).map(({ reward1 = [], ...row }) => ({
  ...row,
  reward: reward1,
}))
const cycles = <Row extends object>(rows: readonly Row[]) => rows.map((row) => ({ ...row, id: 1 }))

export const wishTables: readonly TablePart[] = [
  ...announce([{ id: WISHES, name: WISH_BOARD, explain, costs: [JADE, tokenOf(30)] }]),
  ...drawToken(WISHES, { name: '许愿星', dec: '星落湖心，愿起涟漪。', price: 60 }),
  actTable(WISHES, 'Config', {
    prop: tokenOf(30),
    button: 50,
    effect: 1,
    baodi: BAODI,
    baodi1: MERGED,
    wish: wishes,
    ...afloat(pool.length),
  }),
  actTable(WISHES, 'BumperYear', cycles(pool)),
  actTable(WISHES, 'Reach', cycles(targets)),
]
