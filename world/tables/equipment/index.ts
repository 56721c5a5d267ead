import { IRON, LING_QI } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { gearOpenings } from './openings'
import { temperTables } from './tempering'
import { equipTipTables } from './tips'

/** When gear opens, how equipment is tempered, and what is said about it. */
export const equipmentScreenTables = [
  ...equipTipTables,
  ...temperTables,
  table(
    'Systemopen',
    'SystemOpen',
    gearOpenings.map(({ view, stage }) => opensAfter(view, stage)),
  ),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('EquipPage')), currency: [IRON, LING_QI] }]),
]
