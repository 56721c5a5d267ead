import { RoleVal } from '../../../src/role/RoleVal'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'

const LING_QI = 20001003
const FRUIT = 20110003

/** The ways to the hero's screens, and what the top bar shows there. */
export const screenTables = [
  table('Systemopen', 'SystemOpen', [opensAfter('RoleRealmPage', 3), opensAfter('RoleOccWin', 6)]),
  table('Systemopen', 'Icon', [
    { id: 307, name: '境界', open: uiidOf('RoleRealmPage'), icon_pos: 2, sort: 0, red_dot: RoleVal.Red.realm },
  ]),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('RoleRealmPage')), currency: [FRUIT, LING_QI] }]),
]
