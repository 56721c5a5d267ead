/*
 * Checks everything that runs on the game's time: scheduled functions, the clock, tweens and
 * easings. Each test sets up the game anew, starts something and then moves time by hand with
 * advance, whose second argument is the length of a frame. That length matters, because several
 * results depend on what a single long frame does. Sums that meet a limit exactly are mostly
 * avoided, so that rounding can't decide a test.
 */
import { beforeEach, expect, test } from 'vitest'
import { Component, easings, game, Node, stopTweens, tween } from './index'
import { advance, testGame } from './testing'

beforeEach(() => testGame())

class Part extends Component {}

test('scheduled functions: interval, repeats, delay, once a frame after a long one', () => {
  const part = game.root.addChild(new Node()).addComponent(Part)
  const calls = { every: 0, thrice: 0, delayed: 0, once: 0, frames: 0 }
  part.schedule(() => calls.every++, 0.5)
  // Two repeats after the first call make three; the next line has no repeats and waits a whole
  // second first.
  part.schedule(() => calls.thrice++, 0.1, 2)
  part.schedule(() => calls.delayed++, 0.1, 0, 1)
  part.scheduleOnce(() => calls.once++, 0.2)
  part.schedule(() => calls.frames++)
  advance(0.9, 0.1)
  expect(calls).toEqual({ every: 1, thrice: 3, delayed: 0, once: 1, frames: 9 })
  // One frame of two seconds spans several intervals of 0.5, yet the function runs only once more.
  advance(2, 2)
  expect(calls).toEqual({ every: 2, thrice: 3, delayed: 1, once: 1, frames: 10 })
})

test('the time of an inactive component stands still, and a second request keeps the first one’s place', () => {
  const part = game.root.addChild(new Node()).addComponent(Part)
  let calls = 0
  const tick = () => calls++
  part.schedule(tick, 1)
  advance(0.6, 0.1)
  // Had this started the interval again, only 0.5 of its second would be over at the check;
  // counting on from 0.6 reaches 1.1, hence the one call.
  part.schedule(tick, 1)
  advance(0.5, 0.1)
  expect(calls).toBe(1)
  part.node.active = false
  advance(5)
  part.node.active = true
  // The interval begun at 1.0 had 0.1 behind it before the pause, so 0.8 more makes 0.9 and the
  // five idle seconds add nothing.
  advance(0.8, 0.1)
  expect(calls).toBe(1)
  advance(0.2, 0.1)
  expect(calls).toBe(2)
})

test('the clock can run faster and stand still, the world’s time goes on', () => {
  const start = game.clock.wall()
  game.clock.scale = 2
  advance(1)
  expect(game.clock.now()).toBeCloseTo(2000)
  game.pause()
  advance(1)
  expect(game.clock.now()).toBeCloseTo(2000)
  expect(game.clock.wall() - start).toBeCloseTo(2000)
  game.resume()
  // The doubled speed outlasts the pause: one more second adds 2000 milliseconds.
  advance(1)
  expect(game.clock.now()).toBeCloseTo(4000)
})

test('a tween runs its steps one after the other and wastes no time between them', () => {
  const node = game.root.addChild(new Node())
  const heard: unknown[] = []
  tween(node)
    .to(1, { x: 100, opacity: 55 }, { easing: 'quadIn', onUpdate: (_, part) => heard.push(part) })
    .call(() => heard.push(node.x))
    .delay(0.5)
    .by(0.5, { x: -50 })
    .start()
  advance(0.5, 0.25)
  // Half the time is a quarter of the way with quadIn: x is 25, and opacity goes from 255 to 255 -
  // 200 / 4 = 205.
  expect([node.x, node.opacity, heard]).toEqual([25, 205, [0.25, 0.5]])
  advance(0.7, 0.7)
  expect(heard).toEqual([0.25, 0.5, 1, 100])
  // The last frame ran 0.2 past the first step. With 0.55 that is 0.75: the delay takes 0.5, and
  // the remaining 0.25 is half of the last step, 100 - 25 = 75.
  advance(0.55, 0.55)
  expect(node.x).toBeCloseTo(75)
  advance(1)
  expect(node.x).toBe(50)
})

test('two tweens on one node leave each other alone; stopping a target stops both', () => {
  const node = game.root.addChild(new Node())
  tween(node).to(1, { x: 10 }).start()
  tween(node)
    .to(1, { position: { y: 10 } })
    .start()
  advance(0.5, 0.5)
  expect([node.x, node.y]).toEqual([5, 5])
  stopTweens(node)
  advance(1)
  expect([node.x, node.y]).toEqual([5, 5])
})

test('parallel waits for the longest, repeats count, and a tween can end itself', () => {
  const target = { a: 0, b: 0, rounds: 0, over: 0 }
  tween(target)
    .parallel(tween(target).to(1, { a: 1 }), tween(target).to(2, { b: 1 }))
    .call(() => target.over++)
    .start()
  advance(1.5, 0.5)
  expect(target).toMatchObject({ a: 1, b: 0.75, over: 0 })
  advance(0.5, 0.5)
  expect(target).toMatchObject({ b: 1, over: 1 })

  const forever = tween(target)
    .delay(0.5)
    .call(() => {
      // The first round comes after the delay, when the constant that is used here has its value.
      target.rounds++
      if (target.rounds === 3) {
        forever.stop()
      }
    })
    .repeatForever()
    .start()
  advance(10)
  expect(target.rounds).toBe(3)

  let calls = 0
  tween(target)
    .call(() => calls++)
    .repeatForever()
    .start()
  // Rounds that take no time run once a frame, otherwise this would never return.
  advance(3, 1)
  expect(calls).toBe(3)
})

test('a tween ends with its node', () => {
  const node = game.root.addChild(new Node())
  let calls = 0
  tween(node)
    .to(1, { x: 1 }, { onUpdate: () => calls++ })
    .start()
  tween({ n: 0 })
    .parallel(tween(node).to(1, { y: 1 }))
    .call(() => (calls += 100))
    .start()
  node.destroy()
  advance(1)
  // Exactly 100 means that onUpdate was never called, and that the outer tween went on although
  // the node of its inner one was gone.
  expect(calls).toBe(100)
  expect(node.y).toBe(0)
})

test('every easing starts at 0 and ends at 1', () => {
  for (const [name, easing] of Object.entries(easings)) {
    // The name stands in both lists, so that a failure tells which easing it was.
    expect([name, Math.round(easing(0) * 1000), Math.round(easing(1) * 1000)]).toEqual([name, 0, 1000])
  }
  expect(easings.quadOut(0.5)).toBeCloseTo(0.75)
  expect(easings.backOut(0.7)).toBeGreaterThan(1)
  expect(easings.sineInOut(0.5)).toBeCloseTo(0.5)
})
