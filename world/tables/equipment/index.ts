import { IRON, LING_QI } from '../../../src/app/items/things'
import { table } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { gearOpenings } from './openings'
import { temperTables } from './tempering'
import { equipTipTables } from './tips'

/** The openings of gear, the tempering of equipment, and the messages about it. */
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
