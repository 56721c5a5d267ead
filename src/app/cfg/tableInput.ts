// Plain records as the config store takes them in.
import type { SubTableInput, TableInput } from './records'

type PlainRow = { readonly [field: string]: unknown }
/** A list of records with `id`, or with `id` and `cid` for groups; one record that is no list. */
export type PlainTables = { readonly [table: string]: { readonly [subTable: string]: readonly PlainRow[] | PlainRow } }

/**
 * A set keeps the order of insertion, so `first` leads the header even where a record names it
 * later.
 */
function fieldsOf(rows: readonly PlainRow[], first: string, left?: string): string[] {
  const fields = new Set([first])
  for (const row of rows) {
    for (const field of Object.keys(row)) {
      fields.add(field)
    }
  }
  fields.delete(left ?? '')
  return [...fields]
}

/**
 * Groups come in the order in which their ids first appear; rows of one id need not be adjacent.
 */
function grouped(rows: readonly PlainRow[]): Map<unknown, PlainRow[]> {
  const groups = new Map<unknown, PlainRow[]>()
  for (const row of rows) {
    const group = groups.get(row.id)
    if (group) {
      group.push(row)
    } else {
      groups.set(row.id, [row])
    }
  }
  return groups
}

function subTable(name: string, rows: readonly PlainRow[] | PlainRow): SubTableInput {
  if (!Array.isArray(rows)) {
    return [name, Object.keys(rows), [Object.values(rows)]]
  }
  // A field that a record lacks becomes null, so that cells stay under their header.
  const cells = (header: readonly string[]) => (row: PlainRow) => header.map((field) => row[field] ?? null)
  // One `cid` is enough to group the whole list: {id: 1, cid: 2, n: 5} and {id: 1, cid: 3} give
  // the header cid, n and the group [1, [[2, 5], [3, null]]].
  if (rows.some((row) => 'cid' in row)) {
    const header = fieldsOf(rows, 'cid', 'id')
    return [name, header, [...grouped(rows)].map(([id, group]) => [id, group.map(cells(header))])]
  }
  // An empty list ends here too, with the header `id` and no rows.
  const header = fieldsOf(rows, 'id')
  return [name, header, rows.map(cells(header))]
}

export function tableInput(tables: PlainTables): TableInput[] {
  return Object.entries(tables).map(([name, subTables]) => [
    name,
    Object.entries(subTables).map(([subName, rows]) => subTable(subName, rows)),
  ])
}
