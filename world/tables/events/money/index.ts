// Events for money: their goods and awards.

import { type TablePart, table } from '../../../table'
import { inTurn } from '../../../views'
import { offerEventTables } from './offers'
import { passEventTables } from './passes'

/**
 * Joins the tables of the passes and the offers behind one icon, whose id is also the number that
 * it opens.
 */
const HUB = 1_600_000

export const moneyTables: readonly TablePart[] = [
  table('Systemopen', 'Icon', [
    { id: HUB, name: '金玉满堂', open: HUB, icon_pos: 4, sort: 15, after_stage: inTurn(15) },
  ]),
  ...passEventTables,
  ...offerEventTables,
]
