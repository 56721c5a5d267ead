// What the draws of events share: sentences of their records, and where their tokens are sold.
import { type TablePart, table } from '../../../table'
import { drawShop } from './pools'
import { treeTables } from './prayTree'

/** {0} who, {1} what, {2} his server */
const WON = '[{2}服] {0} 抽中 {1}'

const TREE = 900653
const TABLES = 900627
const LANTERNS = 900628
const HALL = 900664
/** who has won the whole board: {0} who, {1} his server */
const BOARD = 900649

export const drawTables: readonly TablePart[] = [
  drawShop,
  ...treeTables,
  table('Tips', 'Tips', [
    ...[TREE, TABLES, LANTERNS, HALL].map((id) => ({ id, dec: WON, tips_type: [1] })),
    { id: BOARD, dec: '[{1}服] {0} 点亮了全部格子', tips_type: [1] },
  ]),
]
