// The grab for treasure week after week: as a chest, and as a board of limited prizes.
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { PrizeClass, type PrizeRow } from '../../../../src/events/draws/tables'
import { GENERAL_PRIZE } from '../../../../src/events/draws/weekGrab/WeekGrabModels'
import { actTable, nameOf, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { WEEK_RANK, WEEK_TARGETS } from '../../races'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, odds, prizes, sureAfter, tokenOf } from './pools'

export const WEEK_GRAB = 2503201
export const BOARD_GRAB = 2504901
/** the look of a beast that only this board gives: 凤皇·涅槃 */
export const BOARD_PRIZE = 21_055_301
const [CHEST_SURE, BOARD_SURE] = [200, 300]
const big = { radio: PrizeClass.big }

const chests = [DIVINE_BOX, SOUL_BOX].map((box) =>
  prizes([
    [[box, 1], 5, { radio: PrizeClass.biggest }],
    [[BEST_EGG, 1], 20, big],
    [[box === SOUL_BOX ? GOLDEN : CRIMSON, 4], 25, big],
    [hours(SAND, 1), 60],
    [[GOAT_EGG, 2], 70],
    [[JADE, 50], 100],
    [hours(FRUIT, 1), 120],
    [[FLAME, 4], 180],
    [hours(BREAK_PILL, 1), 200],
    [hours(PILL, 1), 220],
  ]),
)

const left = (left_num: number) => ({ left_num })
const boards = [CRIMSON, GOLDEN].map((piece) =>
  prizes([
    [[piece, 10], 4, { ...big, ...left(3) }],
    [[JADE, 30], 120, left(200)],
    [hours(PILL, 1), 150, left(300)],
    [hours(BREAK_PILL, 1), 130, left(300)],
    [[BEST_EGG, 1], 8, { ...big, ...left(5) }],
    [hours(FRUIT, 1), 90, left(150)],
    [[FLAME, 4], 110, left(200)],
    [[GLASS, 1], 150, left(300)],
    [hours(SAND, 3), 8, { ...big, ...left(5) }],
    [hours(IRON, 1), 110, left(200)],
    [[GOAT_EGG, 2], 40, left(60)],
    [[JADE, 300], 6, { ...big, ...left(4) }],
    [hours(SAND, 1), 40, left(60)],
    [hours(PILL, 1), 30, left(50)],
    [[GENERAL_PRIZE, 1], 2, { radio: PrizeClass.biggest, ...left(3) }],
  ]),
)

const grouped = (rounds: readonly (readonly PrizeRow[])[]) =>
  rounds.flatMap((rows, at) => rows.map((row) => ({ ...row, id: at + 1, cid: row.id })))

const openHours = '每日六时至二十四时开放'
const points = '每次夺宝另得二积分，计入本周论道榜与本周目标。'
const chestRules = (rows: readonly PrizeRow[]) =>
  [
    `每次夺宝消耗一枚乾坤符，活动期间每日首次登录赠十二枚。${openHours}。`,
    sureAfter(CHEST_SURE, nameOf(rows[0]?.award ?? 0)),
    points,
    `各奖品概率：<br/>${odds(rows)}`,
  ].join('<br/>')
const boardRules = [
  `每次夺宝消耗一枚星盘令，活动期间每日首次登录赠十二枚。${openHours}。`,
  sureAfter(BOARD_SURE, '星盘正中的大奖'),
  '盘上之物各有定数，抽完为止，其概率归于其余奖品。',
  points,
  ...boards.map((rows, at) => {
    const named = rows.map((row) => (row.award === GENERAL_PRIZE ? { ...row, award: BOARD_PRIZE } : row))
    return `${['单', '双'][at]}周各奖品概率：<br/>${odds(named)}`
  }),
].join('<br/>')

const common = {
  phase: [[1, 99_999]],
  time: [60_000, 240_000],
  time_name: '每日 06:00 至 24:00 开放',
  cooling: 1500,
  refresh: 5000,
  skip_1: WEEK_RANK,
  skip_2: WEEK_TARGETS,
  button: 50,
} as const

export const weekGrabTables: readonly TablePart[] = [
  ...announce([
    { id: WEEK_GRAB, name: '乾坤夺宝', explain: chestRules(chests[0] ?? []), costs: [JADE, tokenOf(32)] },
    { id: BOARD_GRAB, name: '星盘夺宝', costs: [JADE, tokenOf(49)] },
  ]),
  ...drawToken(WEEK_GRAB, { name: '乾坤符', dec: '乾坤一掷，宝自箱来。', price: 60 }),
  ...drawToken(BOARD_GRAB, { name: '星盘令', dec: '星移斗转，落处皆宝。', price: 60 }),
  actTable(WEEK_GRAB, 'Config', {
    ...common,
    prop: tokenOf(32),
    baodi: CHEST_SURE,
    explain_1: chestRules(chests[1] ?? []),
  }),
  actTable(WEEK_GRAB, 'Treasure1', grouped(chests)),
  actTable(BOARD_GRAB, 'Config', {
    ...common,
    prop: tokenOf(49),
    baodi: BOARD_SURE,
    explain_1: boardRules,
    model_1: GENERAL_PRIZE,
    model_scale_1: 1.2,
  }),
  actTable(BOARD_GRAB, 'Treasure1', grouped(boards)),
]
