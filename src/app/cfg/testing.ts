// Game tables for tests, written as plain records.
import { forgetAttributeTable } from '../attributes/attributeTable'
import { zq } from '../zq'
import { CfgCache } from './CfgCache'
import type { SubTableInput, TableInput } from './records'

type TestRow = { readonly [field: string]: unknown }
/** A list of records with `id`, or with `id` and `cid` for groups; one record that is no list. */
export type TestTables = { readonly [table: string]: { readonly [subTable: string]: readonly TestRow[] | TestRow } }

function fieldsOf(rows: readonly TestRow[], first: readonly string[]): string[] {
  return [...new Set([...first, ...rows.flatMap((row) => Object.keys(row))])]
}

function subTable(name: string, rows: readonly TestRow[] | TestRow): SubTableInput {
  if (!Array.isArray(rows)) {
    return [name, Object.keys(rows), [Object.values(rows)]]
  }
  const cells = (header: readonly string[]) => (row: TestRow) => header.map((field) => row[field] ?? null)
  if (rows.some((row) => 'cid' in row)) {
    const header = fieldsOf(rows, ['cid']).filter((field) => field !== 'id')
    const ids = [...new Set(rows.map((row) => row.id))]
    return [name, header, ids.map((id) => [id, rows.filter((row) => row.id === id).map(cells(header))])]
  }
  const header = fieldsOf(rows, ['id'])
  return [name, header, rows.map(cells(header))]
}

export function tableInput(tables: TestTables): TableInput[] {
  return Object.entries(tables).map(([name, subTables]) => [
    name,
    Object.entries(subTables).map(([subName, rows]) => subTable(subName, rows)),
  ])
}

/** Fills a new config store with these tables and nothing else. */
export function useTables(tables: TestTables): CfgCache {
  zq.cfg = new CfgCache()
  zq.cfg.initData(tableInput(tables), 'CFG')
  forgetAttributeTable()
  return zq.cfg
}
