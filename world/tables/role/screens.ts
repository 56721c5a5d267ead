import { FRUIT, LING_QI } from '../../../src/app/items/things'
import { RoleVal } from '../../../src/role/RoleVal'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'

/** the help text beside the offices */
const OFFICES = [
  '<title>仙职</title>',
  '1. 消耗灵气可晋升仙职，仙职越高，全队属性加成越多。',
  '2. 每一仙职附带特权，晋升后立即生效。',
  '<title>特权</title>',
  '特权可增加每日次数、缩短等候时间，并随仙职提升。',
]

/** The openings of the hero's screens, and the currencies in their top bar. */
export const screenTables = [
  table('Systemopen', 'SystemOpen', [
    opensAfter('RoleRealmPage', 3),
    opensAfter('RoleOccWin', 6),
    // tabs of the hero's window: his companions, and his office
    { id: `${uiidOf('RoleInfoWin')}#2`, open_explore: 17 },
    { id: `${uiidOf('RoleInfoWin')}#3`, open_explore: 16 },
  ]),
  table('Systemopen', 'Icon', [
    { id: 306, name: '主角', open: uiidOf('RoleMainWin'), icon_pos: 2, sort: 0, red_dot: RoleVal.Red.hero },
    { id: 307, name: '境界', open: uiidOf('RoleRealmPage'), icon_pos: 2, sort: 0, red_dot: RoleVal.Red.realm },
  ]),
  table('Systemopen', 'SystemExplain', [{ id: uiidOf('RoleMainWin'), name: '规则', dec: OFFICES.join('\\n') }]),
  table(
    'Systemopen',
    'SystemCurrency',
    (['RoleRealmPage', 'RoleMainWin'] as const).map((page) => ({
      id: String(uiidOf(page)),
      currency: [FRUIT, LING_QI],
    })),
  ),
]
