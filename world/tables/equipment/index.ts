import { table } from '../../table'
import { opensAfter } from '../../views'
import { gearOpenings } from './openings'
import { equipTipTables } from './tips'

/** When gear opens, and what is said about it. */
export const gearOpeningTables = [
  ...equipTipTables,
  table(
    'Systemopen',
    'SystemOpen',
    gearOpenings.map(({ view, stage }) => opensAfter(view, stage)),
  ),
]
