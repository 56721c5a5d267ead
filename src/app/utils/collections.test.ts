/*
 * Pins down the behaviour of the list, map, random, Base64 and container helpers through small
 * worked cases. Most tests gather several results in one array and compare it at once; its entries
 * are evaluated from left to right, so calls that change a container affect the entries after
 * them. The dictionary is instead run side by side with a plain `Map`.
 */
import { expect, test } from 'vitest'
import { log } from '../../framework/log'
import { ArrayCollection } from './ArrayCollection'
import { ArrayUtils } from './ArrayUtils'
import { Base64Utils } from './Base64Utils'
import { FasterDictionary } from './collections/FasterDictionary'
import { HashHelpers } from './collections/HashHelpers'
import { Bag, LinkedList } from './collections/lists'
import { Collection } from './collections/maps'
import { SplitUint } from './collections/pairs'
import { ListPool } from './collections/pools'
import { arrayToMap, copyData, isStrictTypeOf, isTypeOf, mapToArrayWithExtract } from './Functions'
import { RandomUtils } from './RandomUtils'

test('a collection tells its changes', () => {
  const told: unknown[] = []
  const collection = new ArrayCollection<object>([{ n: 1 }])
  // Cuts the 16 leading characters that the event types share, leaving the kind of change.
  collection.addEventListenerAll((type, args) => told.push([type.slice(16), ...args]))
  const [a, b, c] = [{ n: 2 }, { n: 3 }, { n: 4 }]
  collection.addItem(a)
  collection.addItemAt(b, 0)
  collection.itemUpdated(a)
  // An object that is not in the collection causes no event.
  collection.itemUpdated({})
  expect(collection.replaceItemAt(c, 1)).toEqual({ n: 1 })
  expect(collection.removeItemAt(0)).toBe(b)
  collection.removeAll()
  // Emptying an empty collection is still told, with an empty list of removed items.
  collection.removeAll()
  expect(told).toEqual([
    ['ADD', 1, a],
    ['ADD', 0, b],
    ['UPDATE', 2, a],
    ['REPLACE', 1, c, { n: 1 }],
    ['REMOVE', 0, b],
    ['REMOVE', 0, 0, [c, a]],
    ['REMOVE', 0, 0, []],
  ])
})

test('places outside the list are refused', () => {
  const sink = log.sink
  const errors: unknown[] = []
  log.sink = (_level, _tag, parts) => errors.push(parts[0])
  const collection = new ArrayCollection([1])
  collection.addItemAt(2, 2)
  expect([collection.removeItemAt(1), collection.replaceItemAt(2, -1)]).toEqual([undefined, undefined])
  // Put back before the last assertion, so that a failure there cannot leave later tests with the
  // collecting sink.
  log.sink = sink
  expect([collection.source, errors]).toEqual([[1], Array(3).fill('索引比0小或者比最大长度要大')])
})

test('a written source is copied, a replaced one adopted', () => {
  const list = [{ n: 1 }]
  const collection = new ArrayCollection<{ n: number }>()
  collection.source = list
  list[0] = { n: 2 }
  expect(collection.getItemAt(0)).toEqual({ n: 1 })
  // From here the collection works on `list` itself, so the push below shows in its length.
  // `removeAll` must still leave that array alone, which rules out emptying it in place.
  collection.replaceAll(list)
  list.push({ n: 3 })
  expect(collection.length).toBe(2)
  collection.removeAll()
  expect(list).toHaveLength(2)
})

test('copies share nothing and keep their class', () => {
  class Thing {
    readonly inner = { list: [1] }
    /**
     * A reference to itself: a copy that simply followed it would never end. It has to lead to the
     * copy, not back to the original.
     */
    me: Thing = this
  }
  const thing = new Thing()
  const copy = copyData(thing)
  copy.inner.list.push(2)
  expect([thing.inner.list, copy instanceof Thing, copy.me === copy]).toEqual([[1], true, true])
})

test('maps and lists', () => {
  const rows = [
    { key: 'b', value: 1 },
    { key: 'a', value: 2 },
  ]
  expect({ ...arrayToMap(rows, 'key', 'value') }).toEqual({ b: 1, a: 2 })
  expect(arrayToMap(rows).a).toBe(rows[1])
  // The value under the named key comes first, then the others; if the key is absent the result is
  // empty.
  expect([mapToArrayWithExtract({ a: 1, b: 2 }, 'b'), mapToArrayWithExtract({ a: 1 }, 'b')]).toEqual([[2, 1], []])
  // A `Map` is also an `Object` by inheritance, which the strict check does not count.
  expect([isTypeOf(Map, new Map()), isTypeOf({}, Map), isStrictTypeOf(new Map(), Object)]).toEqual([true, false, false])
})

test('lists', () => {
  const rows = [
    { code: 2, quality: '9' },
    { code: 1, quality: '10' },
    { code: 1, quality: 9 },
  ]
  // Order 1 puts larger values first and 0 smaller ones. Qualities compare as numbers, since as
  // text '9' would come before '10', and '9' ties with 9, so `code` decides between them.
  expect(ArrayUtils.sortCustom(rows, 'quality', 1, 'code', 0).map((row) => `${row.quality}:${row.code}`)).toEqual([
    '10:1',
    '9:1',
    '9:2',
  ])
  expect([ArrayUtils.findElementIndex([1, '2'], 2), ArrayUtils.findElementIndex([1], 2)]).toEqual([1, null])
  expect([ArrayUtils.binarySearch([1, 3, 5], 5), ArrayUtils.binarySearch([1, 3, 5], 4)]).toEqual([2, -1])
  // Keeps what is in just one of the lists; the repeated 2 is dropped because the other list has
  // it too.
  expect(ArrayUtils.getDifferAry([1, 2, 2], [2, 3])).toEqual([1, 3])
  const list = [3, 1, 2]
  // Places beyond either end are drawn in: 99 appends the 0 and -5 puts the 9 in front.
  ArrayUtils.insert(list, 99, 0)
  ArrayUtils.insert(list, -5, 9)
  // Each sort gets its own copy, so sorting in place could neither alter `list` nor hand the
  // second sort ordered input.
  expect([list, ArrayUtils.bubbleSort([...list]), ArrayUtils.insertionSort([...list])]).toEqual([
    [9, 3, 1, 2, 0],
    [0, 1, 2, 3, 9],
    [0, 1, 2, 3, 9],
  ])
})

test('random draws keep to their ranges', () => {
  // The bounds are given in reverse and the upper one is left out: steps of 3 from 0 stop at 9.
  // With 300 draws, missing one of the four values is practically impossible. `randint` below
  // includes both bounds.
  const draws = Array.from({ length: 300 }, () => RandomUtils.randrange(10, 0, 3))
  expect(new Set(draws)).toEqual(new Set([0, 3, 6, 9]))
  expect(new Set(Array.from({ length: 200 }, () => RandomUtils.randint(3, 1)))).toEqual(new Set([1, 2, 3]))
  expect(RandomUtils.sample([1, 2, 3], 3).sort()).toEqual([1, 2, 3])
  expect(() => RandomUtils.randrange(5, 5)).toThrow('没有可用的范围(5,5)')
  expect(() => RandomUtils.sample([1], 2)).toThrow('采样数量不够')
})

test('Base64 with the platform and without it', () => {
  for (const text of ['', 'a', 'ab', 'abc', 'a\r\nb\xff']) {
    expect(Base64Utils.encode(text, false)).toBe(Base64Utils.encode(text))
    // Decoding skips surrounding white space, but a CRLF comes back as a single line feed.
    expect(Base64Utils.decode(` ${Base64Utils.encode(text)}\n`)).toBe(text.replace('\r\n', '\n'))
  }
  // Four bytes make one number, lowest byte first: 1 + 2 * 256 = 513. Four 0xff bytes give
  // 4294967295 and not -1, so the numbers are unsigned.
  expect([...Base64Utils.decodeBase64AsArray(btoa('\x01\x02\x00\x00\xff\xff\xff\xff'), 4)]).toEqual([513, 4294967295])
})

test('the dictionary keeps its values dense through many changes', () => {
  const dictionary = new FasterDictionary<string, number>()
  const plain = new Map<string, number>()
  for (let step = 0; step < 3000; step++) {
    // 7919 and 400 share no factor, so 400 steps visit every key once. As 400 leaves 1 when
    // divided by 3, a key's successive visits rotate through two adds and a removal, which covers
    // new, overwritten and absent keys.
    const key = `k${(step * 7919) % 400}`
    if (step % 3 === 2) {
      expect(dictionary.remove(key)).toBe(plain.delete(key))
    } else {
      expect(dictionary.addValue(key, step).added).toBe(!plain.has(key))
      plain.set(key, step)
    }
  }
  // Sorted on both sides because only the contents must agree, not their order.
  expect([...dictionary.getValuesArray()].sort()).toEqual([...plain.values()].sort())
  expect([...plain].every(([key, value]) => dictionary.get(key) === value)).toBe(true)
  expect(dictionary.tryGetValue('none')).toBeNull()
  expect(() => dictionary.getIndex('none')).toThrow('未找到key')
  // The hash is built with factor 31: 97 * 961 + 98 * 31 + 99 = 96354.
  expect([HashHelpers.getHashCode('abc'), HashHelpers.getHashCode(''), HashHelpers.getPrime(7199370)]).toEqual([
    96354, 0, 7199371,
  ])
})

test('further containers', () => {
  const collection = new Collection([
    ['a', 1],
    ['b', 2],
  ])
  collection.set('a', 3).delete('b')
  expect(collection.array).toEqual([3])
  const list = new LinkedList<number>()
  list.push(1)
  list.push(3)
  // `insert` takes the value first, then the place; a place past the end is refused with false.
  expect([list.insert(2, 1), list.insert(9, 7), list.toString(), list.removeAt(0), list.size()]).toEqual([
    true,
    false,
    '1, 2, 3',
    1,
    2,
  ])
  const bag = new Bag<number>(2)
  for (const one of [1, 2, 3]) {
    bag.add(one)
  }
  // The last element fills the gap, so 3 moves to place 0 and order is not kept. The third add had
  // doubled the capacity from 2 to 4.
  bag.removeAt(0)
  expect([bag.get(0), bag.size, bag.getCapacity(), bag.contains(1)]).toEqual([3, 2, 4, false])
  const fields = new SplitUint(4)
  fields.setValue(4, 200)
  // Four fields of 8 bits, counted from 1 at the low end: 200 * 2^24 + 7 = 3355443207. The result
  // stays positive although the top bit is set.
  expect([fields.setValue(1, 7), fields.getValue(4), fields.getValue(2)]).toEqual([3355443207, 200, 0])
  const pooled = ListPool.obtain('test')
  ListPool.free('test', pooled)
  expect(ListPool.obtain('test')).toBe(pooled)
})
