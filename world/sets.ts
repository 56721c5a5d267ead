// The game tables as the client downloads them.
import { createHash } from 'node:crypto'
import type { TableInput } from '../src/app/cfg/records'
import { tableInput } from '../src/app/cfg/tableInput'
import { joinTables, withNames } from './table'
import { allTables, eventTables } from './tables'

const all = { CFG: tableInput(joinTables(allTables)), ACT: tableInput(joinTables(eventTables)) }
export const text = withNames(JSON.stringify(all), allTables)
/** As clients read them. Maps by attribute are small then: one that code wrote has room for every id below its last. */
export const sets: { readonly [set in 'CFG' | 'ACT']: readonly TableInput[] } = JSON.parse(text)
/** changes with every change of a table */
export const version = createHash('sha1').update(text).digest('hex').slice(0, 8)
