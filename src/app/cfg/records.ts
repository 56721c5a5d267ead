import { log } from '../../framework/log'
import { CfgTable, type Entries } from './CfgTable'

export type Cell = unknown
export type Row = readonly Cell[]
export type Header = readonly string[]
/** [outer key, its rows] */
export type GroupBody = readonly [key: string | number | null, rows: readonly Row[]]
/** The first field of the header tells the shape of the body: "id", "cid" or a single record. */
export type SubTableInput = readonly [name: string, header: Header, body: readonly unknown[]]
export type TableInput = readonly [name: string, subTables: readonly SubTableInput[]]

/** sub-table path -> target field -> field whose content it takes */
export type Replacements = { [path: string]: { [target: string]: string } }

// biome-ignore lint/suspicious/noExplicitAny: fields come from the config file
type AnyRecord = { [field: string]: any }

const isGiven = (cell: Cell): boolean => cell !== null && cell !== undefined

/** Turns the rows of one sub-table into records, which share one template for their name and field list. */
export class SubTableReader {
  private readonly replacements: readonly (readonly [target: string, source: string])[]

  constructor(
    private readonly path: string,
    replacements: Replacements,
  ) {
    this.replacements = Object.entries(replacements[path] ?? {})
  }

  read(header: Header, body: readonly unknown[]): unknown {
    if (header[0] === 'cid') {
      return this.readGroups(['id', ...header], body as readonly GroupBody[])
    }
    const template = this.template(header)
    if (header[0] === 'id') {
      return new CfgTable(this.path, this.readRows(header, body as readonly Row[], template), false)
    }
    return this.record(header, (body[0] as Row | undefined) ?? [], makerOf(template))
  }

  private readGroups(header: Header, body: readonly GroupBody[]): CfgTable {
    const template = this.template(header)
    const groups: Entries<CfgTable> = Object.create(null)
    for (const [id, rows] of body) {
      if (id !== null && id !== undefined) {
        const name = `${this.path}.${id}`
        const own = Object.create(template)
        own.NAME = name
        groups[id] = new CfgTable(name, this.readRows(header, rows, own, id), false, id)
      }
    }
    return new CfgTable(this.path, groups, false)
  }

  private readRows(header: Header, rows: readonly Row[], template: object, groupId?: string | number) {
    const make = makerOf(template)
    const records: Entries<AnyRecord> = Object.create(null)
    for (const row of rows) {
      const key = row[0]
      if (isGiven(key)) {
        records[key as string] = this.record(header, row, make, groupId)
      }
    }
    return records
  }

  private template(header: Header): object {
    const template: AnyRecord = Object.create(null)
    template.NAME = this.path
    for (const field of header) {
      template[field] = undefined
    }
    return template
  }

  /** The cells of a group's rows start at the header's second field: the first is the group's id. */
  private record(header: Header, row: Row, Made: Maker, groupId?: string | number): AnyRecord {
    const record = new Made()
    let shift = 0
    if (groupId !== undefined) {
      record.id = groupId
      shift = 1
    }
    const count = Math.min(row.length, header.length - shift)
    for (let at = 0; at < count; at++) {
      const cell = row[at]
      if (cell !== null && cell !== undefined) {
        record[header[at + shift] as string] = cell
      }
    }
    for (const [target, source] of this.replacements) {
      replaceField(record, target, source)
    }
    return Object.freeze(record)
  }
}

type Maker = new () => AnyRecord

/** Records made by a constructor are smaller and faster than those of `Object.create`. */
function makerOf(template: object): Maker {
  function Made() {}
  Made.prototype = template
  return Made as unknown as Maker
}

function replaceField(record: AnyRecord, target: string, source: string): void {
  if (record[source] === undefined) {
    delete record[target]
  } else {
    record[target] = record[source]
  }
  delete record[source]
}

/** Drops the replacements whose fields the sub-table lacks. */
export function checkReplacements(replacements: Replacements, path: string, header: Header): void {
  const fields = replacements[path]
  const known = header[0] === 'cid' ? ['id', ...header] : header
  for (const [target, source] of Object.entries(fields ?? {})) {
    if (!known.includes(target) || !known.includes(source)) {
      delete fields?.[target]
      log.config.warn(`配置表 ${path} 的 ${target} 字段内容不可与 ${source} 调换，因为其中一个字段不存在！`)
    }
  }
}
