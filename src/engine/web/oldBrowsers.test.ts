import { expect, test } from 'vitest'
import { standIns } from './oldBrowsers'

type Method = (this: unknown, ...values: unknown[]) => unknown

/** calls for which a stand-in must give the result of the real method */
const CASES: Record<string, readonly (readonly unknown[])[]> = {
  at: [
    [[1, 2, 3], -1],
    [[1, 2, 3], 1.7],
    [[], 0],
    [[1], -2],
    ['灵兽', -1],
    [Uint8Array.of(7, 8), -2],
  ],
  replaceAll: [
    ['a.b.c', '.', '-'],
    ['{0} (x) {0}', '{0}', '$&$&'],
    ['a1b22', /\d/g, (found: string) => `<${found}>`],
  ],
  hasOwn: [
    [Object, { a: undefined }, 'a'],
    [Object, Object.create({ a: 1 }), 'a'],
    [Object, [1], 'length'],
  ],
  structuredClone: [
    [globalThis, new Map<unknown, unknown>([[{ a: 1 }, new Set([[1, 2]])]])],
    [globalThis, { when: new Date(5), bytes: new Uint16Array([1, 2, 3]).subarray(1), none: null }],
  ],
}

test.each(Object.entries(CASES))('%s gives the same results as the real method', (wanted, cases) => {
  // `at` is in the list three times, for arrays, strings and typed arrays, so its cases run once
  // per entry.
  for (const [, , standIn] of standIns.filter(([, name]) => name === wanted)) {
    for (const [self, ...values] of cases) {
      const real = (Object(self) as Record<string, Method>)[wanted] as Method
      expect((standIn as Method).apply(self, values)).toEqual(real.apply(self, values))
    }
  }
})

test('copies share nothing, and may hold themselves', () => {
  const copied = standIns.find(([, name]) => name === 'structuredClone')?.[2] as <T>(value: T) => T
  const list: unknown[] = [new Map([[1, { deep: true }]])]
  list.push(list)
  const copy = copied(list)
  // The list holds itself, so its copy has to hold the copy, not the old list.
  expect(copy[1]).toBe(copy)
  expect(copy[0]).toEqual(list[0])
  expect((copy[0] as Map<number, object>).get(1)).not.toBe((list[0] as Map<number, object>).get(1))
})

test('names for things are unlike each other, in the usual form', () => {
  const name = standIns.find(([, one]) => one === 'randomUUID')?.[2] as () => string
  expect(name()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
  expect(name()).not.toBe(name())
})
