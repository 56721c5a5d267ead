/*
 * Tests the protocol with a small invented schema first and with the real messages of `velmora`
 * last. Most tests encode a body and compare what `decode` gives back, or hold `pass`, which skips
 * the bytes, to the same result. The others cover defaults, names, unknown fields, contradictory
 * schemas and frames.
 */
import { expect, test } from 'vitest'
import { Protocol } from './codec'
import { readFrames, readRequest, serverFrame } from './frames'
import { velmora } from './index'
import { schema } from './schema'

/**
 * Tree and Twig contain each other, so `tree` in Twig needs its "?": a required message is filled
 * with an empty one, and the defaults would never end. Older repeats the numbers 1 and 8 of Tree,
 * as an earlier version of it would.
 */
const sample = schema(
  {
    Tree: {
      id: [1, 'int64'],
      name: [2, 'string'],
      leaves: [3, 'int32[]'],
      twigs: [4, 'Twig[]'],
      root: [5, 'Twig'],
      note: [6, 'string?'],
      grafted: [7, 'Twig?'],
      alive: [8, 'bool'],
      height: [9, 'double'],
      keepers: [10, 'name[]'],
    },
    Twig: { length: [1, 'int32'], tree: [2, 'Tree?'] },
    Older: { id: [1, 'int64'], alive: [8, 'bool'] },
  },
  { tree: [1, 'Tree'] },
  {},
)
// these types belong to no feature, so the compiler doesn't know them
const protocol = new Protocol([sample]) as unknown as {
  encode(type: string, body: object): Uint8Array
  decode(type: string, bytes: Uint8Array): object
  pass(type: string, body: object): object
  create(type: string): object
}

test('a message is decoded as it was encoded', () => {
  // The id needs more than 32 bits, 2,147,483,647 is the largest int32, and the empty `note` must
  // arrive as '' although it is optional.
  const tree = {
    id: 8_405_385_217,
    name: '扶桑树',
    leaves: [3, -1, 0, 2_147_483_647],
    twigs: [{ length: 7 }, { length: -2, tree: { name: 'inner', note: '' } }],
    root: { length: 0 },
    note: '',
    alive: true,
    height: 0.1,
  }
  // Only a match is asked for, since decoding adds what was left out: `keepers` comes back as [],
  // and the inner tree gets an `id` of 0.
  expect(protocol.decode('Tree', protocol.encode('Tree', tree))).toMatchObject(tree)
})

test('a message that is passed within a process is the same as one that was encoded', () => {
  // These bodies break their types on purpose: null for a message, numbers for strings, a number
  // beyond int32 and an unknown field.
  const bodies = [
    { twigs: [{ length: -2, tree: { note: '' } }], root: null, note: 5, leaves: [2 ** 32 + 3, -7], unknown: 1 },
    { id: '8405385217', name: 12, grafted: {}, alive: 1, height: '0.5' },
  ]
  for (const body of bodies) {
    // Strict equality also tells an undefined field from a missing one, so `pass` must leave out
    // the same keys as `decode`.
    expect(protocol.pass('Tree', body)).toStrictEqual(protocol.decode('Tree', protocol.encode('Tree', body)))
  }
})

test('long names are cut to the room that screens have', () => {
  // Chinese characters take twice the room: 14 of them pass whole, as do 28 characters of Latin
  // text. The 15,000 are cut to 14 and an ellipsis, and two line breaks become one space.
  const keepers = ['云'.repeat(15_000), 'Wanderer of the Kunlun range', '甲\n\n乙', '一二三四五六七八九十一二三四']
  const heard = [`${'云'.repeat(14)}…`, keepers[1], '甲 乙', keepers[3]]
  expect(protocol.decode('Tree', protocol.encode('Tree', { keepers }))).toMatchObject({ keepers: heard })
  expect(protocol.pass('Tree', { keepers })).toMatchObject({ keepers: heard })
})

test('a missing field has its default, unless its type ends with "?"', () => {
  const empty = protocol.decode('Tree', new Uint8Array())
  expect(empty).toEqual({
    id: 0,
    name: '',
    leaves: [],
    twigs: [],
    root: { length: 0 },
    alive: false,
    height: 0,
    keepers: [],
  })
  // Two decoded messages must not share one object of defaults, or a change to one would show in
  // the other.
  expect(protocol.decode('Tree', new Uint8Array())).not.toBe(empty)
  // `create` has a key for each field, optional ones included, in the order of the schema.
  expect(Object.keys(protocol.create('Tree'))).toEqual(Object.keys(sample.types.Tree))
  expect(protocol.decode('Tree', protocol.encode('Tree', empty))).toEqual(empty)
})

test("an older client skips the fields that it doesn't know", () => {
  const bytes = protocol.encode('Tree', {
    id: 5,
    name: 'x',
    leaves: [1],
    twigs: [{ length: 1 }],
    alive: true,
    height: 2,
  })
  expect(protocol.decode('Older', bytes)).toEqual({ id: 5, alive: true })
})

test('a schema that contradicts itself is refused', () => {
  // The error names the second field that uses number 1.
  expect(() => new Protocol([schema({ A: { a: [1, 'int32'], b: [1, 'int32'] } }, {}, {})])).toThrow('A.b')
  expect(() => new Protocol([schema({ A: { a: [1, 'Missing'] } }, {}, {})])).toThrow('Missing')
  expect(() => new Protocol([schema({ A: {} }, { b: [7, 'B'] }, {})])).toThrow('"B"')
  const twice = ['./one.ts', './other.ts'].map((file) => ({ ...schema({ A: {} }, {}, {}), file }))
  expect(() => new Protocol(twice)).toThrow('"A", in ./one.ts and ./other.ts')
})

test('world and client understand each other', () => {
  const tip = { tip_id: 900901, req_id: 10009, params: ['名'] }
  const plain = serverFrame(50005, tip)
  const zipped = serverFrame(50005, tip, true)
  expect(readFrames(plain)).toEqual([{ id: 50005, body: tip }])
  expect(readFrames(zipped, (id) => id === 50005)).toEqual([{ id: 50005, body: tip }])
  // A body that is too long is refused with its message id in the error, so that the sender can be
  // found.
  expect(() => serverFrame(50005, { params: ['x'.repeat(70_000)] })).toThrow('50005')
  expect(() => readRequest(new Uint8Array(3))).toThrow()
})

test('every message of the game can be made and sent empty', () => {
  for (const type of Object.values(velmora.map)) {
    const empty = velmora.create(type as never)
    // The type's name is passed along so that a failure tells which message broke.
    expect(velmora.decode(type as never, velmora.encode(type as never, empty as never)), String(type)).toEqual(empty)
  }
})
