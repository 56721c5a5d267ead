// The week's two tables of prizes, around which a light runs.
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { Table } from '../../../../src/events/draws/tableRun/TableModel'
import { PrizeClass, type PrizeRow, type TargetRow } from '../../../../src/events/draws/tables'
import type { CircleRow } from '../../../../src/events/draws/weekTables/Yunying35Model'
import { actTable, type TablePart } from '../../../table'
import { hours } from '../../items/hours'
import { WEEK_RANK } from '../../races'
import { CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, HORN_EGG, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'
import { drawToken, EACH_ROUND, odds, prizes, targetsFor, tokenOf } from './pools'

export const WEEK_TABLES = 2503501
const [BAODI, GREAT] = [30, 200]
const big = { radio: PrizeClass.big }
const biggest = { radio: PrizeClass.biggest }

/** the first cell is the gate to the inner ones */
const outer = [
  [hours(PILL, 1), 90],
  [[JADE, 30], 70],
  [[GLASS, 1], 90],
  [[GOLDEN, 2], 40, { left_num: 20 }],
  [hours(BREAK_PILL, 1), 90],
  [[FLAME, 3], 80],
  [[HORN_EGG, 1], 40, { left_num: 10 }],
  [hours(IRON, 1), 90],
  [hours(PILL, 1), 60],
  [hours(FRUIT, 1), 70],
  [[GLASS, 1], 60],
  [hours(SAND, 1), 40, { left_num: 20 }],
  [hours(BREAK_PILL, 1), 60],
] as const
const inner = (greatest: number) =>
  [
    [[greatest, 1], 5, biggest],
    [[GOLDEN, 8], 25, big],
    [[CRIMSON, 4], 20, big],
    [[JADE, 300], 20, big],
    [[GOAT_EGG, 3], 25, big],
    [hours(SAND, 4), 25, big],
  ] as const

function rowsOf(cycle: number, greatest: number): readonly CircleRow[] {
  const gate = { id: cycle, cid: 1, circle: Table.outer }
  const rows = prizes([...outer, ...inner(greatest)])
  const circleAt = (at: number) => (at < outer.length ? Table.outer : Table.inner)
  return [gate, ...rows.map((row, at) => ({ ...row, id: cycle, cid: at + 2, circle: circleAt(at) }))]
}
const rows = [rowsOf(1, DIVINE_BOX), rowsOf(2, SOUL_BOX)] as const

const targetsOf = (cycle: number): TargetRow[] =>
  targetsFor('抽取', ownOf(WEEK_TABLES)).map((row) => ({ ...row, id: cycle }))

const explainOf = (prizesOfWeek: readonly PrizeRow[]): string =>
  [
    '灵光绕外盘而行，入得天门便进内盘，内盘皆是大奖。每次抽取消耗一枚周天令，活动期间每日首次登录赠十二枚。',
    `至多第${BAODI}次必入内盘，至多第${GREAT}次必得至宝；${EACH_ROUND}`,
    '限量之物抽完为止，其概率归于其余奖品。奖品每期更换。',
    `各奖品概率：<br/>${odds(prizesOfWeek.filter(({ award }) => award))}`,
  ].join('<br/>')

export const weekTableTables: readonly TablePart[] = [
  ...announce([{ id: WEEK_TABLES, name: '周天灵盘', explain: explainOf(rows[0]), costs: [JADE, tokenOf(35)] }]),
  ...drawToken(WEEK_TABLES, { name: '周天令', dec: '令行周天，灵光自至。', price: 60 }),
  actTable(WEEK_TABLES, 'Config', {
    prop: tokenOf(35),
    baodi: BAODI,
    baodi_1: GREAT,
    skip_1: WEEK_RANK,
    phase: [[1, 99_999]],
    explain_1: explainOf(rows[1]),
  }),
  actTable(WEEK_TABLES, 'Dragon1', rows.flat()),
  actTable(WEEK_TABLES, 'Achieve1', [1, 2].flatMap(targetsOf)),
]
