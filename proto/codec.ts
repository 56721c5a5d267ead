/*
 * Turns the schema parts into one table per message type and uses the tables to write, read and
 * copy messages. `Protocol` builds them once in its constructor; its methods then look up a row by
 * type name and hand it to plain functions that walk the fields and call themselves for nested
 * messages. Messages share the rows, so the defaults hold null where a list or nested message
 * belongs, and each message gets a new object there. `write`, `read` and `pass` must agree about
 * missing fields, or local receivers would see other messages than remote ones.
 */
import protobuf from 'protobufjs/minimal.js'
import { nameOnScreen } from './names'
import type { Draft, Fields, Message, SchemaPart, TypeName } from './schema'

const { Reader, Writer } = protobuf
type Reader = protobuf.Reader
type Writer = protobuf.Writer
// biome-ignore lint/suspicious/noExplicitAny: bodies are typed where messages enter and leave this file
type Body = any

interface Scalar {
  readonly wire: number
  readonly empty: unknown
  write(to: Writer, value: never): unknown
  read(from: Reader): unknown
  /** gives the value that `read` would give after `write` */
  pass(value: never): unknown
}

/**
 * Wire types of Protocol Buffers, the low three bits of a tag. BYTES marks what has its length in
 * front: strings, nested messages and packed lists.
 */
const VARINT = 0
const FIXED64 = 1
const BYTES = 2

/** the library gives 64-bit numbers as objects */
const whole = (value: unknown): number =>
  typeof value === 'number' ? value : (value as { toNumber(): number }).toNumber()

const string: Scalar = {
  wire: BYTES,
  empty: '',
  pass: String,
  write: (to, value) => to.string(String(value)),
  read: (from) => from.string(),
}

/**
 * A type that is not a key here is taken for a message type. `name` is a string on the wire, but
 * goes through `nameOnScreen` on reading and passing, not on writing.
 */
const SCALARS: { readonly [type: string]: Scalar } = {
  int32: {
    wire: VARINT,
    empty: 0,
    // Wraps as the wire does: 4294967297 becomes 1, and 1.9 loses its fraction.
    pass: (value) => value | 0,
    write: (to, value) => to.int32(value),
    read: (from) => from.int32(),
  },
  int64: {
    wire: VARINT,
    empty: 0,
    // The `|| 0` turns NaN into 0, and also the -0 to which -0.5 is cut.
    pass: (value) => Math.trunc(value) || 0,
    write: (to, value) => to.int64(value),
    read: (from) => whole(from.int64()),
  },
  double: {
    wire: FIXED64,
    empty: 0,
    pass: Number,
    write: (to, value) => to.double(value),
    read: (from) => from.double(),
  },
  bool: {
    wire: VARINT,
    empty: false,
    pass: Boolean,
    write: (to, value) => to.bool(value),
    read: (from) => from.bool(),
  },
  string,
  name: { ...string, pass: (value) => nameOnScreen(String(value)), read: (from) => nameOnScreen(from.string()) },
  bytes: {
    wire: BYTES,
    empty: new Uint8Array(),
    pass: (value) => Uint8Array.from(value),
    write: (to, value) => to.bytes(value),
    read: (from) => from.bytes(),
  },
}

interface FieldRow {
  readonly name: string
  readonly number: number
  readonly isList: boolean
  readonly mayMiss: boolean
  /**
   * Null for a message. Where it is set, `type` is only the row that owns the field and is not
   * followed.
   */
  readonly scalar: Scalar | null
  /** the type of a field that is a message */
  readonly type: TypeRow
}

interface TypeRow {
  readonly name: string
  readonly fields: FieldRow[]
  readonly byNumber: (FieldRow | undefined)[]
  /** a message with the fields that are always there, and their defaults */
  empty: { [field: string]: unknown }
  /** a message with all declared fields in their order; those that may be missing are undefined */
  whole: { [field: string]: unknown }
  /** fields whose default is an object, which each message needs for itself */
  readonly objects: FieldRow[]
}

/** Encodes and decodes the messages of a schema as Protocol Buffers, without code made at run time. */
export class Protocol {
  private readonly rows = new Map<string, TypeRow>()
  /** message id -> name of its type */
  readonly map: { readonly [id: string]: string }

  constructor(parts: readonly SchemaPart[]) {
    const map: { [id: string]: string } = {}
    const types = parts.flatMap((part) => Object.entries(part.types))
    for (const [name] of types) {
      if (this.rows.has(name)) {
        const files = parts.filter((part) => name in part.types).map(({ file }) => file)
        throw new Error(`two message types are called "${name}", in ${files.join(' and ')}: a name is the only one`)
      }
      // All rows exist before any field is added, because a field may name a type declared later,
      // in another part, or its own.
      this.rows.set(name, { name, fields: [], byNumber: [], empty: {}, whole: {}, objects: [] })
    }
    for (const [name, fields] of types) {
      this.addFields(this.row(name), fields)
    }
    for (const row of this.rows.values()) {
      // an object that was filled field by field is copied a hundred times as slowly as a copy
      row.empty = { ...row.empty }
      row.whole = { ...row.whole }
    }
    const files = new Map<number, string | undefined>()
    for (const { file, asks, tells } of parts) {
      // Requests and pushes share one space of ids, while a name such as `login` may stand in
      // both, as 10001 and 30001.
      for (const [id, name] of [...Object.values(asks), ...Object.values(tells)]) {
        if (map[id]) {
          throw new Error(`message ${id} is both "${map[id]}" and "${name}", in ${files.get(id)} and ${file}`)
        }
        map[id] = this.row(name).name
        files.set(id, file)
      }
    }
    this.map = map
  }

  encode<Name extends TypeName>(name: Name, body: Draft<Message<Name>>): Uint8Array {
    const writer = Writer.create()
    write(writer, this.row(name), body)
    return writer.finish()
  }

  decode<Name extends TypeName>(name: Name, bytes: Uint8Array): Message<Name> {
    const reader = Reader.create(bytes)
    return read(reader, this.row(name), reader.len)
  }

  /** Gives the same message as encoding and decoding, for receivers in the same process. */
  pass<Name extends TypeName>(name: Name, body: Draft<Message<Name>>): Message<Name> {
    return pass(this.row(name), body)
  }

  /** Makes a message with all declared fields, in their order; with `filled` fields that may be missing are 0 or "", too. */
  create<Name extends TypeName>(name: Name, filled = false): Message<Name> {
    const row = this.row(name)
    // Only the outer message starts from `whole`; optional fields of nested ones stay absent.
    const message = make(row, row.whole)
    for (const field of filled ? row.fields : []) {
      // An optional message has no scalar and so stays undefined even with `filled`.
      message[field.name] ??= field.scalar?.empty
    }
    return message
  }

  has(name: string): name is TypeName {
    return this.rows.has(name)
  }

  private row(name: string): TypeRow {
    const row = this.rows.get(name)
    if (!row) {
      throw new Error(`no message type is called "${name}"`)
    }
    return row
  }

  private addFields(row: TypeRow, fields: Fields): void {
    for (const [name, [number, type]] of Object.entries(fields)) {
      // `Int_Int[]` gives `Int_Int` and `[]`, `int32?` gives `int32` and `?`; a type cannot have
      // both marks.
      const [, of = '', mark = ''] = /^(\w+)(\[\]|\?|)$/.exec(type) ?? []
      const scalar = SCALARS[of] ?? null
      const field = { name, number, isList: mark === '[]', mayMiss: mark === '?', scalar }
      if (!(number > 0) || row.byNumber[number]) {
        throw new Error(`${row.name}.${name}: the number ${number} is taken or no number of a field`)
      }
      const full: FieldRow = { ...field, type: scalar ? row : this.row(of) }
      row.fields.push(full)
      row.byNumber[number] = full
      row.whole[name] = undefined
      if (field.mayMiss) {
        continue
      }
      // Null only marks a list or message here: `make` and `pass` put a new object in its place.
      row.empty[name] = scalar && !field.isList ? scalar.empty : null
      row.whole[name] = row.empty[name]
      if (field.isList || !scalar) {
        row.objects.push(full)
      }
    }
  }
}

function make(row: TypeRow, defaults = row.empty): Body {
  const body: { [field: string]: unknown } = { ...defaults }
  for (const field of row.objects) {
    body[field.name] = emptyOf(field)
  }
  return body
}

/**
 * A field that is neither a list nor optional must not lead back to its own type, or `make` would
 * call itself without end.
 */
const emptyOf = ({ isList, type }: FieldRow): unknown => (isList ? [] : make(type))

function pass(row: TypeRow, body: Body): Body {
  const copy: { [field: string]: unknown } = { ...row.empty }
  for (const field of row.fields) {
    const { name, isList } = field
    const value = body[name]
    if (value !== undefined && value !== null) {
      copy[name] = isList ? value.map((item: Body) => passOne(field, item)) : passOne(field, value)
    } else if (copy[name] === null) {
      copy[name] = emptyOf(field)
    }
  }
  return copy
}

const passOne = ({ scalar, type }: FieldRow, value: Body): unknown =>
  scalar ? scalar.pass(value as never) : pass(type, value)

function write(to: Writer, row: TypeRow, body: Body): void {
  for (const field of row.fields) {
    const value = body[field.name]
    if (value === undefined || value === null) {
      continue
    }
    // Plain scalars equal to their default are left out, since `read` starts with it. Optional
    // ones are written even then: a `fight_time` of 0 arrives as 0, and a missing one stays
    // missing.
    if (field.isList) {
      writeList(to, field, value)
    } else if (field.mayMiss || value !== field.scalar?.empty) {
      writeOne(to, field, value)
    }
  }
}

function writeOne(to: Writer, { number, scalar, type }: FieldRow, value: Body): void {
  if (scalar) {
    // Field 3 as a string has the tag 3 * 8 + 2 = 26.
    to.uint32((number << 3) | scalar.wire)
    scalar.write(to, value as never)
  } else {
    // `fork` collects the nested bytes apart, because the length that `ldelim` puts in front is
    // known only at the end.
    to.uint32((number << 3) | BYTES).fork()
    write(to, type, value)
    to.ldelim()
  }
}

function writeList(to: Writer, field: FieldRow, values: readonly Body[]): void {
  const { scalar } = field
  // Strings and messages get a tag each, while numbers are packed under one. For field 11 as
  // `int32[]`, the values 1, 2 and 300 become the bytes 90, 4, 1, 2, 172, 2; an empty list writes
  // nothing.
  if (!scalar || scalar.wire === BYTES) {
    for (const value of values) {
      writeOne(to, field, value)
    }
  } else if (values.length > 0) {
    to.uint32((field.number << 3) | BYTES).fork()
    for (const value of values) {
      scalar.write(to, value as never)
    }
    to.ldelim()
  }
}

function read(from: Reader, row: TypeRow, end: number): Body {
  const body = make(row)
  while (from.pos < end) {
    const tag = from.uint32()
    const field = row.byNumber[tag >>> 3]
    if (field) {
      readField(from, field, tag & 7, body)
    } else {
      // Fields unknown to this schema are stepped over, so a sender may have newer ones.
      from.skipType(tag & 7)
    }
  }
  return body
}

function readField(from: Reader, { name, isList, scalar, type }: FieldRow, wire: number, body: Body): void {
  if (!scalar) {
    // The length must be read before `pos`, which this moves: a length of 5 in the byte at 10
    // gives 5 + 11 = 16, and the other order would give 15.
    const value = read(from, type, from.uint32() + from.pos)
    if (isList) {
      body[name].push(value)
    } else {
      body[name] = value
    }
  } else if (!isList) {
    body[name] = scalar.read(from)
  } else if (wire === BYTES && scalar.wire !== BYTES) {
    const end = from.uint32() + from.pos
    while (from.pos < end) {
      body[name].push(scalar.read(from))
    }
  } else {
    // Strings come here, and also numbers that a sender has not packed.
    body[name].push(scalar.read(from))
  }
}
