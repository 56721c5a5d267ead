/*
 * These tests pin the order in which `Observer` calls its listeners, also when listeners are added
 * or removed during a dispatch. `source` wraps one observer: `listen` registers a named listener
 * and returns a function that removes it, and `raise` dispatches once and returns the names in the
 * order they ran. The last two tests use the observer directly and count calls.
 */
import { expect, test } from 'vitest'
import { BattleEvent as Ev } from './FightEvent'
import { Observer } from './Observer'

/** A source of events. Its listeners write their names down, and call `then`. */
function source() {
  const field = new Observer()
  const heard: string[] = []
  const listen = (name: string, priority?: number, key?: number, then?: () => void) => {
    const target = { name, get_order_key: key === undefined ? undefined : () => key }
    const handler = () => {
      heard.push(name)
      then?.()
    }
    field.addEventListener(Ev.BATTLE_AFTER, handler, target, priority)
    // Without a handler the entry is found by its target alone, which is unique to each `listen`
    // call. Priority and order key must be those of the registration, or another bucket is
    // searched.
    return () => field.removeEventListener(Ev.BATTLE_AFTER, undefined, target, priority)
  }
  const raise = () => {
    heard.length = 0
    field.dispatchEvent(Ev.BATTLE_AFTER)
    return heard.join(' ')
  }
  return { listen, raise }
}

test('listeners run by priority, then order key, then registration', () => {
  const { listen, raise } = source()
  listen('late', 1000)
  listen('rival', undefined, 201)
  listen('own', undefined, 101)
  listen('own again', undefined, 101)
  listen('no key')
  listen('early', 2)
  expect(raise()).toBe('early no key own own again rival late')
})

test('a listener that is added during a dispatch is called at once only if its place is still ahead', () => {
  const { listen, raise } = source()
  let isFirst = true
  listen('first', 10, 5, () => {
    if (isFirst) {
      isFirst = false
      // This one is pushed onto the entry list being walked, so it runs at once. The next two
      // replace lists that the walk has already taken, and wait for the second dispatch. Priority
      // 20 is still ahead, so its level shows the new bucket when the walk gets there.
      listen('same bucket', 10, 5)
      listen('new key, same priority', 10, 6)
      listen('new priority', 11)
      listen('new key, later priority', 20, 7)
    }
  })
  listen('last', 20, 9)
  expect(raise()).toBe('first same bucket new key, later priority last')
  expect(raise()).toBe('first same bucket new key, same priority new priority new key, later priority last')
})

test('removing an entry while it runs makes the walk skip the next one', () => {
  const { listen, raise } = source()
  // The splice at index 0 moves 'skipped once' there, while the walk goes on to index 1, which is
  // now 'stays'.
  const leave = listen('leaves', 1, 1, () => leave())
  listen('skipped once', 1, 1)
  listen('stays', 1, 1)
  expect(raise()).toBe('leaves stays')
  expect(raise()).toBe('skipped once stays')
})

test('one of two registrations can be removed, and removing a missing one is no error', () => {
  const field = new Observer()
  const target = {}
  let count = 0
  const handler = () => {
    count++
  }
  field.removeEventListener(Ev.ROUND_START, handler, target)
  field.addEventListener(Ev.BATTLE_AFTER, handler, target)
  field.addEventListener(Ev.BATTLE_AFTER, handler, target)
  field.removeEventListener(Ev.BATTLE_AFTER, handler, target)
  field.dispatchEvent(Ev.BATTLE_AFTER)
  expect(count).toBe(1)
})

test('a listener for an event that no table names is never called', () => {
  const field = new Observer()
  let calls = 0
  // Id 0 maps to place 0, and the places of real events start at 1, so no dispatch of those
  // reaches this entry.
  field.addEventListener(0 as never, () => calls++, {})
  field.dispatchEvent(Ev.BATTLE_AFTER)
  expect(calls).toBe(0)
})
