import type { Grouped, Single } from '../src/app/cfg/rows'
import type { PlainTables } from '../src/app/cfg/tableInput'
import type { Tables } from '../src/app/registry'
import { byId } from '../src/framework/sparse'

type Key = string | number

/** smaller keys are places in a list */
const FIRST_ID = 100
type Row = { readonly [field: string]: unknown }

/** Rows of one sub-table that come from one file. */
export interface TablePart {
  readonly table: string
  readonly subTable: string
  readonly rows: readonly Row[] | Row
}

type RowsOf<Shape> =
  Shape extends Grouped<infer One>
    ? readonly (One & { readonly id: Key; readonly cid: Key })[]
    : Shape extends Single<infer One>
      ? One
      : readonly (Shape & { readonly id: Key })[]

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

/** Copies records with ids as keys, so that they take no memory for the ids in between: that saves 150 MB. */
function tighten<Rows>(rows: Rows): Rows {
  const record = rows as Record<string, unknown>
  for (const [key, value] of Object.entries(record)) {
    if (isRecord(value)) {
      const isById = !Array.isArray(value) && Object.keys(value).some((id) => Number(id) >= FIRST_ID)
      record[key] = isById ? byId(Object.entries(value)) : value
      tighten(record[key])
    }
  }
  return rows
}

export function table<Name extends keyof Tables, Sub extends keyof Tables[Name] & string>(
  name: Name,
  subTable: Sub,
  rows: RowsOf<Tables[Name][Sub]>,
): TablePart {
  return { table: name, subTable, rows: tighten(rows as unknown as readonly Row[] | Row) }
}

/** Returns some fields of a record, of which other files give the rest. */
export function fields<Name extends keyof Tables, Sub extends keyof Tables[Name] & string>(
  name: Name,
  subTable: Sub,
  some: Tables[Name][Sub] extends Single<infer One> ? Partial<One> : never,
): TablePart {
  return { table: name, subTable, rows: some as Row }
}

/** All rows of a table ("Prop/Prop") from all files. */
export const rowsOf = (parts: readonly TablePart[], path: string): readonly Row[] =>
  parts.filter(({ table, subTable }) => `${table}/${subTable}` === path).flatMap(({ rows }) => rows)

/** A table of one event: `zq.cfg.getAct(activityId).get('Config')`. */
export function actTable(activityId: number, subTable: string, rows: readonly object[] | object): TablePart {
  return { table: String(activityId), subTable, rows: tighten(rows as TablePart['rows']) }
}

/** An error in the game tables. It is shown without a stack, since the fault isn't in the code. */
export class TableMistake extends Error {
  override readonly name = 'TableMistake'

  constructor(what: string) {
    super(`The game tables in world/tables/ have mistakes:\n${what}`)
  }
}

const FACT = /\{(name|value) of ([\w.]+)\}/g
/** Stands in a text for a thing's name, which any file can give. */
export const nameOf = (code: number): string => `{name of ${code}}`
/**
 * Stands in a text for a value of a table. The path has all names and ids down to the value, as in
 * `Equip.Config.quench_unlock`.
 */
export const valueIn = (path: string): string => `{value of ${path}}`

/** Finds the value at such a path; rows of lists are found by their id. */
function valueAt(tables: PlainTables, path: string): unknown {
  return path.split('.').reduce((from: unknown, key) => {
    const row = Array.isArray(from) && from.find((one) => `${one?.id}` === key)
    return row || (from as Row | undefined)?.[key]
  }, tables)
}

/** Fills the names and values of the tables into their texts. `placeOf` finds the place of a text with a mistake. */
export function withFacts(text: string, tables: PlainTables, placeOf: (fact: string) => string): string {
  return text.replace(FACT, (fact, kind, key) => {
    const value = valueAt(tables, kind === 'name' ? `Prop.Prop.${key}.name` : key)
    if (typeof value !== 'string' && typeof value !== 'number') {
      throw new TableMistake(`a text in ${placeOf(fact)} speaks of the ${kind} of ${key}, which there isn't`)
    }
    return `${value}`
  })
}

/** Makes table parts of whole tables that are written as one object. */
export function tablesOf(tables: { readonly [table: string]: object }): TablePart[] {
  return Object.entries(tables).flatMap(([name, subTables]) =>
    Object.entries(subTables).map(([subTable, rows]) => ({ table: name, subTable, rows: tighten(rows) })),
  )
}

/** Joins two files' fields of one row; they may not contradict each other. */
function joined(path: string, first: Row, second: Row): Row {
  for (const [field, value] of Object.entries(second)) {
    const known = first[field]
    if (known !== undefined && JSON.stringify(known) !== JSON.stringify(value)) {
      throw new TableMistake(
        `${path}.${field} is both ${JSON.stringify(known)} and ${JSON.stringify(value)}: two rows have one id`,
      )
    }
  }
  return { ...first, ...second }
}

function joinedRows(path: string, parts: readonly TablePart[]): Row[] {
  const rows = new Map<string, Row>()
  for (const row of parts.flatMap((part) => part.rows as readonly Row[])) {
    const key = row.cid === undefined ? `${row.id}` : `${row.id}.${row.cid}`
    const known = rows.get(key)
    rows.set(key, known ? joined(`${path}.${key}`, known, row) : row)
  }
  return [...rows.values()]
}

/** Joins the parts of all files to one set of tables. */
export function joinTables(parts: readonly TablePart[]): PlainTables {
  const byPath = new Map<string, TablePart[]>()
  for (const part of parts) {
    const path = `${part.table}.${part.subTable}`
    byPath.set(path, [...(byPath.get(path) ?? []), part])
  }
  const tables: { [table: string]: { [subTable: string]: readonly Row[] | Row } } = {}
  for (const [path, own] of byPath) {
    const { table: name, subTable } = own[0] as TablePart
    tables[name] ??= {}
    tables[name][subTable] = own.every((part) => Array.isArray(part.rows))
      ? joinedRows(path, own)
      : own.map((part) => part.rows as Row).reduce((first, second) => joined(path, first, second))
  }
  return tables
}
