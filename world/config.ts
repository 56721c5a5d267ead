// The game tables: as the client downloads them, and for the world's own look-ups.
import { createHash } from 'node:crypto'
import { gzipSync } from 'node:zlib'
import { CfgCache } from '../src/app/cfg/CfgCache'
import type { TableInput } from '../src/app/cfg/records'
import { tableInput } from '../src/app/cfg/tableInput'
import { joinTables } from './table'
import { allTables, eventTables } from './tables'

const text = JSON.stringify({ CFG: tableInput(joinTables(allTables)), ACT: tableInput(joinTables(eventTables)) })
/** As clients read them. Maps by attribute are small then: one that code wrote has room for every id below its last. */
const sets: { readonly [set in 'CFG' | 'ACT']: readonly TableInput[] } = JSON.parse(text)

export const cfg = new CfgCache()
cfg.initData(sets.CFG, 'CFG')
cfg.initData(sets.ACT, 'ACT')

/** changes with every change of a table */
export const configVersion = createHash('sha1').update(text).digest('hex').slice(0, 8)

let packed: Uint8Array | undefined
export function configFile(): Uint8Array {
  packed ??= gzipSync(text)
  return packed
}
