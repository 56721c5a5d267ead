import { table } from '../../table'
import { opensAfter } from '../../views'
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
]
