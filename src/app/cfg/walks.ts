import { CfgTable, type FieldValues, type Key, type Query } from './CfgTable'

/** A sub-table whose records lie in groups. */
type Groups<Row> = CfgTable<CfgTable<Row>>

/**
 * The record that many places after the given one, or before it, on across the
 * borders of the groups.
 */
export function getCfgWithOffset<Row>(table: Groups<Row>, outer: Key, inner: Key, offset = 0): Row | null {
  const groups = table.keys
  const step = offset > 0 ? 1 : -1
  let at = groups.indexOf(String(outer))
  let key: Key = inner
  let left = offset
  for (let group = table.get(outer); group; group = table.get(groups[at] ?? '')) {
    const found = group.get(key, left)
    if (found) {
      return found
    }
    const keys = group.keys
    const place = keys.indexOf(String(key))
    left -= place < 0 ? 0 : step > 0 ? keys.length - place : -(place + 1)
    at += step
    const next = table.get(groups[at] ?? '')
    key = (step > 0 ? next?.keys[0] : next?.keys.at(-1)) ?? ''
  }
  return null
}

/** `getKeys` over all groups: the first record of each combination of values. @public */
export function getCfgsKeys<Row>(table: Groups<Row>, fields: readonly (keyof Query<Row> & string)[]): Row[] {
  const found = new Map<string, Row>()
  for (const row of table.values.flatMap((group) => group.getKeys(fields))) {
    const text = JSON.stringify(fields.map((field) => (row as FieldValues)[field]))
    if (!found.has(text)) {
      found.set(text, row)
    }
  }
  return [...found.values()]
}

/** `getByMap` over all groups; a table without groups is searched as it is. */
export function getCfgsByMap<Row>(table: Groups<Row> | CfgTable<Row>, wanted: Query<Row>): Row[] {
  const entries: readonly unknown[] = table.values
  return entries[0] instanceof CfgTable
    ? entries.flatMap((group) => (group as CfgTable<Row>).getByMap(wanted))
    : (table as CfgTable<Row>).getByMap(wanted)
}
