import { beforeEach, expect, test } from 'vitest'
import { game, type HandTime } from '../engine'
import { advance, testGame } from '../engine/testing'
import { timers } from '../framework'
import { ExcuteOnceModel } from './ExcuteOnceModel'
import { testFacade } from './testing'
import { zq } from './zq'

/** Time passes, but no frame runs. */
const hidden = (seconds: number) => (game.clock.source as HandTime).advance(seconds)

beforeEach(() => {
  testGame()
  testFacade()
})

test('the server clock goes on between heartbeats, in whole seconds', () => {
  expect(zq.timer.getServerTime()).toBe(Math.trunc(zq.timer.getLocalTime() / 1000))
  zq.timer.setServerTime(1000)
  advance(2.5)
  expect(zq.timer.getServerTime()).toBe(1002)
  expect(zq.timer.setServerTime(0)).toBe(1000)
  expect(zq.timer.getServerTime()).toBe(1002)
})

test('a changed device clock does not change the time of the game, and a device that has slept tells for how long', () => {
  const { timer } = zq
  const device = game.clock.source as HandTime
  timer.setServerTime(1000)
  for (const minutes of [15, -15, 180, -180, 1440, -1440]) {
    device.setForward(60 * minutes)
    expect(timer.getServerTime()).toBe(1000)
  }
  // the device has slept, and the game was not told
  device.setForward(600)
  hidden(1)
  expect([timer.getServerTime(), timer.isSure]).toEqual([1001, true])
  timer.setServerTime(1601)
  device.setForward(300)
  timer.comeBack()
  expect([timer.getServerTime(), timer.isSure]).toEqual([1901, false])
  // from then on the device can't say anything else, nor that the player was away for less than no time
  device.setForward(900)
  hidden(2)
  expect(timer.getServerTime()).toBe(1903)
  timer.setServerTime(1904)
  device.setForward(-86_400)
  hidden(5)
  timer.comeBack()
  expect(timer.getServerTime()).toBe(1909)
  timer.setServerTime(1910)
  expect([timer.getServerTime(), timer.isSure]).toEqual([1910, true])
})

test('a day runs from local midnight to local midnight', () => {
  const seconds = (hour: number, minute: number, second: number) =>
    new Date(2026, 4, 5, hour, minute, second).getTime() / 1000
  expect([zq.timer.getTodayLeftTime(seconds(23, 59, 59)), zq.timer.getTodayPassTime(seconds(23, 59, 59))]).toEqual([
    1, 86399,
  ])
  expect([zq.timer.getTodayLeftTime(seconds(0, 0, 0)), zq.timer.getTodayPassTime(seconds(0, 0, 0))]).toEqual([86400, 0])
})

test('timers run until they are spent or stopped', () => {
  const heard: string[] = []
  const say = (word: string) => () => heard.push(word)
  const every = zq.timer.schedule(say('every'), 1)
  const once = zq.timer.scheduleOnce(say('once'), -1)
  const never = zq.timer.scheduleOnce(say('never'), 1)
  zq.timer.unschedule(never)
  advance(2.1)
  zq.timer.unschedule(every)
  zq.timer.unschedule(once)
  advance(2)
  expect(heard).toEqual(['once', 'every', 'every'])
})

test('countdowns lose the seconds that the application was hidden', () => {
  const offer = { left: 10 }
  const short = { left: 4 }
  const heard: string[] = []
  timers().register(offer, 'left', { onComplete: () => heard.push('offer') })
  timers().register(short, 'left', { onComplete: () => heard.push('short') })
  advance(2.01)
  expect([offer.left, short.left]).toEqual([8, 2])
  timers().save()
  hidden(5.5)
  timers().load()
  expect([offer.left, short.left, heard]).toEqual([3, 0, ['short']])
  advance(4)
  expect([offer.left, heard]).toEqual([0, ['short', 'offer']])
})

test('a burst of changes leads to one piece of work at the end of its window', () => {
  const heard: string[] = []
  const model = ExcuteOnceModel.ins
  const ask = (word: string) => model.doOnceInTime('updateCost', 500, () => heard.push(word))
  ask('first')
  advance(0.3)
  ask('dropped')
  advance(0.25)
  expect(heard).toEqual(['first'])
  ask('second')
  // the device clock is set back by a day
  model.resetTime('updateCost', zq.timer.getLocalTime() + 86400000)
  ask('third')
  advance(0.55)
  expect(heard).toEqual(['first', 'second', 'third'])
})
