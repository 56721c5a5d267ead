import { beforeEach, expect, test } from 'vitest'
import { log } from './log'
import { LocalStore, memoryStore, type TextStore } from './storage'

let texts: TextStore
let store: LocalStore
beforeEach(() => {
  texts = memoryStore()
  store = new LocalStore(texts)
  store.init('key', 'vector')
})

test('values come back as they are read, missing ones as their defaults', () => {
  store.set('count', 12)
  store.set('flag', true)
  store.set('line', { 异兽: [1, 2] })
  expect([store.get('count'), store.getNumber('count'), store.getBoolean('flag'), store.getJson('line')]).toEqual([
    '12',
    12,
    true,
    { 异兽: [1, 2] },
  ])
  expect([store.get('no'), store.get('no', 'velmora'), store.getNumber('no', 1), store.getNumber('no')]).toEqual([
    '',
    'velmora',
    1,
    0,
  ])
  expect([store.getBoolean('no'), store.getJson('no')]).toEqual([false, null])
})

test('roles and named scopes keep their values apart', () => {
  store.set('LoginAccount', 'me')
  store.setUser(1)
  store.set('day', 3)
  store.set('day', 4, 'dezivu')
  store.setUser(2)
  expect([store.get('day'), store.get('LoginAccount'), store.get('day', '', 'dezivu')]).toEqual(['', '', '4'])
  store.setUser(1)
  expect(store.getNumber('day')).toBe(3)
})

test('stored texts are not readable, and another key finds no values in the store', () => {
  const lying: string[] = []
  const seen = new LocalStore({ getItem: texts.getItem, setItem: (_, text) => lying.push(text) })
  seen.init('key', 'vector')
  seen.set('account', 'velmora')
  expect(lying.join()).not.toContain('velmora')

  const { sink } = log
  log.sink = () => {}
  store.set('account', 'velmora')
  store.init('another key', 'vector')
  expect(store.get('account', 'none')).toBe('none')
  log.sink = sink
})

test.each([
  ['is missing', () => null],
  [
    'is forbidden',
    () => {
      throw new Error('SecurityError')
    },
  ],
])('where the store %s, what is set lasts as long as the page', (_, find) => {
  const { sink } = log
  log.sink = () => {}
  const forgetful = new LocalStore()
  forgetful.keepWhereAllowed(find)
  forgetful.set('account', 'velmora')
  expect(forgetful.get('account')).toBe('velmora')
  log.sink = sink
})
