/*
 * Checks what listeners and handlers are called with: ids as text, further arguments as one list,
 * preset arguments ahead of those of the call. The first test uses the shared `GmsMgr.proxy`, so
 * it takes its listener off again.
 */
import { expect, test } from 'vitest'
import { Tell } from '../../proto'
import { GmsMgr } from './GmsMgr'
import { Handler } from './Handler'
import { GameEvent } from './registry'
import { SelfEventDispatcher } from './SelfEventDispatcher'

test('a message id reaches the same listeners as a number and as text', () => {
  const heard: unknown[] = []
  const listener = (id: string, body: unknown) => heard.push([id, body])
  GmsMgr.proxy.on(Tell.done, listener)
  GmsMgr.proxy.dispatchEvent('50011', 1)
  GmsMgr.proxy.dispatchEvent(Tell.done, 2)
  GmsMgr.proxy.off(Tell.done, listener)
  expect(heard).toEqual([
    ['50011', 1],
    ['50011', 2],
  ])
  expect(GameEvent.LoginSuccess).toBe('LoginSuccess')
})

test('an object with listeners of its own hands further arguments over as one list', () => {
  const dispatcher = new SelfEventDispatcher()
  const heard: unknown[] = []
  const listener = (...all: unknown[]) => heard.push(all)
  dispatcher.addEventListener('change', listener)
  // Added twice, the listener must still hear the event once.
  dispatcher.addEventListener('change', listener)
  dispatcher.dispatchEvent('change', 1, 2, 3)
  dispatcher.removeEventListener('change', listener)
  dispatcher.dispatchEvent('change')
  expect(heard).toEqual([['change', [1, 2, 3]]])
})

test('a handler adds its call to the preset arguments, and ends when it is given back', () => {
  const target = { base: 10, add: (...all: number[]) => all.reduce((sum, one) => sum + one, 0) }
  const handler = Handler.create(target, target.add, [1])
  // Arguments of a call don't stay for the next one: 1, then 1 + 2, then 1 + 2 + 3 with the list
  // spread.
  expect([handler.run(), handler.runWith(2), handler.runWith([2, 3])]).toEqual([1, 3, 6])
  handler.recover()
  const next = Handler.create(target, target.add, [5])
  // Giving the old handler back a second time must not empty `next`, which was created in between.
  handler.recover()
  expect([handler.run(), next.run()]).toEqual([undefined, 5])
  // With true at the end, the handler is good for one run.
  const once = Handler.create(target, target.add, [7], true)
  expect([once.run(), once.run()]).toEqual([7, undefined])
})
