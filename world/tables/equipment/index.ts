import { table } from '../../table'
import { opensAfter } from '../../views'
import { gearOpenings } from './openings'

/** When gear opens, and what the server and the client say about it. */
export const gearOpeningTables = [
  table(
    'Systemopen',
    'SystemOpen',
    gearOpenings.map(({ view, stage }) => opensAfter(view, stage)),
  ),
]
