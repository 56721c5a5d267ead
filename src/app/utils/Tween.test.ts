/*
 * Drives the timeline with hand-picked clock values instead of real time. The first `_tick` after
 * a reset has a delta of 0 and only sets the clock, so each test spends one before it measures
 * progress. Clock and tween list are static, hence the reset before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { Tween } from './Tween'

beforeEach(() => Tween.removeAll())

test('steps without length run in the tick of the step before them, and the rest of the time goes on', () => {
  const piece = { x: 0, y: 5, alpha: 1 }
  const called: unknown[] = []
  Tween.get(piece)
    .wait(150)
    .call((name: string) => called.push(name), null, ['a'])
    .set({ y: 9 })
    .to({ x: 100 }, 200)
    .to({ x: 50 }, 100)
    .call(() => called.push('b'))
  Tween._tick(1000)
  Tween._tick(1149)
  expect([called, piece.y]).toEqual([[], 5])
  // 51 ms pass: 1 ends the wait and 50 go into the first `to`, so x is 100 * 50 / 200 = 25.
  Tween._tick(1200)
  expect([called, piece.y, piece.x]).toEqual([['a'], 9, 25])
  Tween._tick(1400)
  expect(piece.x).toBe(75)
  Tween._tick(1450)
  expect([piece.x, called, Tween.enabled]).toEqual([50, ['a', 'b'], false])
})

test('a loop starts from the first values', () => {
  const piece = { x: 0, visible: true }
  Tween.get(piece, { loop: true }).to({ x: 10 }, 100).set({ visible: false })
  Tween._tick(1)
  Tween._tick(151)
  expect(piece).toEqual({ x: 5, visible: true })
  let runs = 0
  // With no step that takes time, the loop runs once per tick; otherwise `advance` would never
  // return.
  Tween.get({}, { loop: true }).call(() => runs++)
  Tween._tick(161)
  Tween._tick(171)
  expect(runs).toBe(2)
})

test('a new tween can end the others of its target', () => {
  const piece = { x: 0 }
  Tween.get(piece).to({ x: 100 }, 100)
  Tween.get(piece, {}, true).to({ x: -100 }, 100)
  Tween._tick(1)
  Tween._tick(51)
  expect([piece.x, Tween._tweens.length]).toEqual([-50, 1])
})

test('a tween goes on after the step that paused it', () => {
  const piece = { x: 0 }
  const second = Tween.get({ y: 0 }, { paused: true }).wait(10)
  const first = Tween.get(piece).pause().to({ x: 10 }, 100)
  Tween._tick(1)
  Tween._tick(2)
  expect(piece.x).toBe(0)
  first.setPaused(false)
  Tween._tick(52)
  expect(piece.x).toBe(5)
  Tween.get({}).play(second)
  // Resumed within the tick, `second` is postponed with its wait unspent, so it is still
  // registered, last as the oldest.
  Tween._tick(53)
  expect(second).toBe(Tween._tweens.at(-1))
})

test('the clock stands still while all are paused', () => {
  const piece = { x: 0 }
  Tween.get(piece).to({ x: 10 }, 100, (time) => time * time)
  Tween._tick(1)
  Tween.pauseAll()
  Tween._tick(500)
  Tween.resumeAll()
  // `_tick(500)` set the clock even while paused; without this, 500 ms would count at 1000 and end
  // the tween.
  Tween._lastTime = Number.NaN
  Tween._tick(1000)
  Tween._tick(1050)
  expect(piece.x).toBe(2.5)
})
