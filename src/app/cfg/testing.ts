// Game tables for tests, written as plain records.
import { zq } from '../zq'
import { CfgCache } from './CfgCache'
import { type PlainTables, tableInput } from './tableInput'

export { type PlainTables as TestTables, tableInput } from './tableInput'

/** Fills a new config store with these tables and nothing else. */
export function useTables(tables: PlainTables): CfgCache {
  zq.cfg = new CfgCache()
  zq.cfg.initData(tableInput(tables), 'CFG')
  return zq.cfg
}
