// Tables that the draws of events share: texts of their records, and the sale of their tokens.
import { type TablePart, table } from '../../../table'
import { cardTables } from './cards'
import { CAT_RECORD, catTables } from './cat'
import { digTables } from './dig'
import { grabTables } from './grab'
import { lanternTables } from './lanterns'
import { lineTables } from './lines'
import { DrawTip, drawShop } from './pools'
import { poolTables } from './prayPool'
import { treeTables } from './prayTree'
import { treasureTables } from './treasures'
import { weekGrabTables } from './weekGrab'
import { weekTableTables } from './weekTables'
import { wheelTables } from './wheel'
import { wishTables } from './wishBoard'

/** {0}: player, {1}: prize, {2}: the player's server */
const WON = '[{2}服] {0} 抽中 {1}'

const TREE = 900653
const TABLES = 900627
const LANTERNS = 900628
const HALL = 900664
/** announces a player who has completed the board; {0}: player, {1}: the player's server */
const BOARD = 900649

export const drawTables: readonly TablePart[] = [
  drawShop,
  ...treeTables,
  ...cardTables,
  ...wheelTables,
  ...grabTables,
  ...digTables,
  ...weekTableTables,
  ...lanternTables,
  ...wishTables,
  ...treasureTables,
  ...poolTables,
  ...weekGrabTables,
  ...lineTables,
  ...catTables,
  table('Tips', 'Tips', [
    ...[TREE, TABLES, LANTERNS, HALL].map((id) => ({ id, dec: WON, tips_type: [1] })),
    { id: DrawTip.noWish, dec: '请先选定心仪大奖', tips_type: [1] },
    // {0}: player, {2}: number of vouchers
    { id: CAT_RECORD, dec: '{0} 招得 {2} 代金券', tips_type: [1] },
    { id: DrawTip.boardFull, dec: '全部格子均已点亮，请先开启新盘', tips_type: [1] },
    { id: DrawTip.closed, dec: '此刻不在夺宝时段', tips_type: [1] },
    { id: BOARD, dec: '[{1}服] {0} 点亮了全部格子', tips_type: [1] },
  ]),
]
