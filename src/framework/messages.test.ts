import { afterEach, beforeEach, expect, test } from 'vitest'
import { log } from './log'
import { EventDispatcher, MessageChannel, messages } from './messages'

let lines: string[]
const { sink } = log
beforeEach(() => {
  lines = []
  log.sink = (level, tag, parts) => lines.push(`${tag} ${level} ${parts.join(' ')}`)
})
afterEach(() => {
  log.sink = sink
})

test('a delivery reaches the listeners that were there when it began', () => {
  const channel = new MessageChannel()
  const heard: string[] = []
  const late = () => heard.push('late')
  const second = () => heard.push('second')
  channel.on('go', () => {
    heard.push('first')
    channel.off('go', second)
    channel.on('go', late)
  })
  channel.on('go', second)
  channel.dispatchEvent('go')
  expect(heard).toEqual(['first', 'second'])
  channel.off('go', late)
  channel.dispatchEvent('go')
  expect(heard).toEqual(['first', 'second', 'first'])
})

test('a second registration is told and counts; one removal takes one away', () => {
  const channel = new MessageChannel()
  const target = { calls: 0 }
  const listener = function (this: typeof target) {
    this.calls += 1
  }
  channel.on('go', listener, target)
  channel.on('go', listener, target)
  channel.dispatchEvent('go')
  expect(target.calls).toBe(2)
  channel.off('go', listener, target)
  channel.dispatchEvent('go')
  expect(target.calls).toBe(3)
  expect(lines).toEqual(['net warn 名为【go】的事件重复注册侦听器'])
})

test('a listener for one delivery gets it once; removing by target alone takes it away', () => {
  const channel = new MessageChannel()
  const heard: unknown[] = []
  const target = {}
  channel.once('go', (event, data) => heard.push([event, data]), target)
  channel.dispatchEvent('go', 7)
  channel.dispatchEvent('go', 8)
  channel.once('go', () => heard.push('never'), target)
  channel.off('go', null, target)
  channel.dispatchEvent('go')
  expect(heard).toEqual([['go', 7]])
})

test('removing from an event without listeners and registering nothing are only told', () => {
  const channel = new MessageChannel()
  channel.off('go')
  channel.on('', () => {})
  expect(lines).toEqual(['net error 名为【go】的事件不存在', 'net warn 注册【】事件的侦听器函数为空'])
})

test('a dispatcher lets go of all its own registrations, and of no others', () => {
  const dispatcher = new EventDispatcher()
  const heard: string[] = []
  const other = () => heard.push('other')
  messages.on('go', other)
  dispatcher.on('go', () => heard.push('own'))
  dispatcher.on('come', () => heard.push('come'))
  dispatcher.off('go')
  dispatcher.dispatchEvent('go')
  dispatcher.destroy()
  messages.dispatchEvent('come')
  messages.off('go', other)
  expect(heard).toEqual(['other'])
})

test('a destroyed listener gets no more events, also when an earlier listener of the same event destroyed it', () => {
  const channel = new MessageChannel()
  const heard: string[] = []
  const view = { isValid: true }
  channel.on('go', () => {
    heard.push('closes the view')
    view.isValid = false
  })
  channel.on('go', () => heard.push('draws'), view)
  channel.dispatchEvent('go')
  channel.dispatchEvent('go')
  expect(heard).toEqual(['closes the view', 'closes the view'])
})
