import { log } from '../../framework/log'
import { zq } from '../zq'

export type Key = string | number
export type Entries<Row> = { [key: string]: Row }
export type FieldValues = { readonly [field: string]: unknown }
/** A query: field -> wanted value. There is no search by id: rows are found by `get`. */
export type Query<Row> = { readonly [Field in Exclude<keyof Row, 'id' | 'cid'>]?: Row[Field] }

interface KeyOrder {
  readonly keys: readonly string[]
  readonly places: ReadonlyMap<string, number>
}

type GroupIndex<Row> = { [valueText: string]: Row[] }

/**
 * A keyed container of the config store: a set, a table, a sub-table or a
 * group of records. Keys that are whole numbers come first, in ascending order,
 * then all others as they were first added.
 */
// biome-ignore lint/suspicious/noExplicitAny: tables that no feature declares have rows of any shape
export class CfgTable<Row = any> {
  /** In tests, client and world share the tables that one of them has read, with a class of its own. */
  static [Symbol.hasInstance](value: unknown): boolean {
    return typeof value === 'object' && value !== null && 'NAME' in value && 'getLast' in value
  }

  /** of a group in a two-level table: its outer key */
  readonly id?: Key

  private order: KeyOrder | null = null
  private rows: readonly Row[] | null = null
  private groups: { [fields: string]: GroupIndex<Row> } = Object.create(null)

  private hidden: Entries<Row> | null = null
  private from = Number.NaN
  private to = Number.NaN
  private blocking = false

  constructor(
    readonly NAME: string,
    private readonly entries: Entries<Row>,
    /** a missing key is worth a warning by itself */
    private readonly hasWarn: boolean,
    id?: Key,
  ) {
    if (id !== undefined) {
      this.id = id
    }
  }

  get keys(): string[] {
    return [...this.ordered().keys]
  }

  get values(): Row[] {
    this.rows ??= this.ordered().keys.map((key) => this.entries[key] as Row)
    // a copy, since callers may change the list
    return this.rows.slice()
  }

  has(key: Key, offset = 0): boolean {
    return this.get(key, offset) !== null
  }

  /** The entry under the key, or the one that many places after it. */
  get(key: Key, offset = 0, warn = false): Row | null {
    const entry = this.entries[key]
    if (entry !== undefined && offset === 0) {
      return entry
    }
    return entry === undefined ? this.missing(key, offset, warn) : this.shifted(key, offset, warn)
  }

  private missing(key: Key, offset: number, warn: boolean): Row | null {
    const hidden = offset === 0 ? this.hidden?.[key] : undefined
    if (hidden === undefined && (this.hasWarn || warn)) {
      log.config.warn(`配置表 ${this.NAME} 不存在键为 ${key} 的配置！`)
    }
    return hidden ?? null
  }

  private shifted(key: Key, offset: number, warn: boolean): Row | null {
    const { keys, places } = this.ordered()
    const shifted = keys[(places.get(String(key)) as number) + offset]
    if (shifted === undefined) {
      if (this.hasWarn || warn) {
        log.config.warn(`配置表 ${this.NAME} 键为 ${key} 不存在键序号偏移量为 ${offset} 的配置！`)
      }
      return null
    }
    return this.entries[shifted] as Row
  }

  getSome(keys: readonly Key[] | null | undefined, warn = false): Row[] {
    return (keys ?? []).map((key) => this.get(key, 0, warn)).filter((entry) => entry !== null)
  }

  getFirst(position = 0): Row | null {
    return this.at(position)
  }

  /** The last entry, or with -1 the one before it, and so on down to the first. */
  getLast(back = 0): Row | null {
    const count = this.ordered().keys.length
    return this.at(back > 0 ? back - 1 : Math.max(count - 1 + back, 0))
  }

  private at(position: number): Row | null {
    const key = this.ordered().keys[position]
    return key === undefined ? null : (this.entries[key] as Row)
  }

  /** The records whose fields hold exactly these values. */
  getByMap(wanted: Query<Row>): Row[] {
    const fields = Object.keys(wanted).sort()
    const found = this.index(fields)?.[valueText(wanted, fields)]
    return found ? [...found] : []
  }

  /** The first record of each combination of values of these fields. */
  getKeys(fields: readonly (keyof Query<Row> & string)[]): Row[] {
    const index = this.index([...fields].sort())
    return index ? Object.values(index).map((list) => list[0] as Row) : []
  }

  private index(fields: readonly string[]): GroupIndex<Row> | null {
    if (fields.includes('id') || fields.includes('cid')) {
      return null
    }
    const name = fields.join('_')
    const known = this.groups[name]
    if (known) {
      return known
    }
    const index: GroupIndex<Row> = Object.create(null)
    for (const entry of this.values) {
      const text = valueText(entry as FieldValues, fields)
      if (text !== '') {
        const list = index[text]
        if (list) {
          list.push(entry)
        } else {
          index[text] = [entry]
        }
      }
    }
    this.groups[name] = index
    return index
  }

  /** Puts a copy of the source record in the place of the target record. */
  overwrite(target: Key, source: Key): Row | null {
    const entry = this.entries[source]
    if (entry === undefined || this.entries[target] === undefined) {
      return null
    }
    const copy = Object.freeze({ ...entry, id: target })
    this.entries[target] = copy
    this.changed()
    return copy
  }

  /** Hides the records while the server time lies outside the window; tells whether they are hidden now. */
  setBlocker(from: number, to: number, keys: readonly Key[]): boolean {
    const now = zq.timer.getServerTime()
    const outside = now < from || now > to
    if (outside) {
      for (const key of keys) {
        this.hide(key)
      }
      this.changed()
    }
    this.from = from
    this.to = to
    this.blocking = outside
    return outside
  }

  private hide(key: Key): void {
    const entry = this.entries[key]
    if (entry === undefined) {
      log.config.error(`配置表 ${this.NAME} 无法屏蔽键为 ${key} 的配置，因为配置不存在！`)
      return
    }
    this.hidden ??= Object.create(null) as Entries<Row>
    this.hidden[key] = entry
    delete this.entries[key]
  }

  /** Brings hidden records back once their window has begun; tells whether the table stays blocked. */
  checkToRemoveBlocker(time = zq.timer.getServerTime()): boolean {
    const outside = time < this.from || time > this.to
    if (this.blocking && !outside) {
      Object.assign(this.entries, this.hidden)
      this.hidden = null
      this.changed()
    }
    this.blocking = outside
    return outside
  }

  private ordered(): KeyOrder {
    if (!this.order) {
      const keys = Object.keys(this.entries)
      this.order = { keys, places: new Map(keys.map((key, place) => [key, place])) }
    }
    return this.order
  }

  private changed(): void {
    this.order = null
    this.rows = null
    this.groups = Object.create(null)
  }
}

/** Empty when one of the fields holds nothing: such records are in no index. */
function valueText(record: FieldValues, fields: readonly string[]): string {
  const parts: string[] = []
  for (const field of fields) {
    const value = record[field]
    if (value === undefined || value === null || value === '' || Number.isNaN(value)) {
      return ''
    }
    parts.push(JSON.stringify(value))
  }
  return parts.join('_')
}
