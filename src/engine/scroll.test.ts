/*
 * Plays touches, wheel turns and stretches of game time against a `ScrollView` and checks where
 * its contents come to rest. The tests build their views with one helper, which puts a 300 x 300
 * window over longer contents and writes the view's events into a shared list that is emptied
 * before each test. Touches go in through `drag`, `tap` or `game.touch`, then `advance` lets time
 * pass before offsets and events are compared. The furthest offset is the length of the contents
 * less 300, so 700 for the usual 1000.
 */
import { beforeEach, expect, test } from 'vitest'
import { Button, game, Layout, Mask, Node, ScrollView } from './index'
import { advance, drag, tap, testGame } from './testing'

let heard: string[] = []

interface Options {
  horizontal?: boolean
  /**
   * length along the scrolling axis; the other side stays 300, so there is nothing to scroll that
   * way
   */
  size?: number
}

/** a view of 300 x 300 with contents that are longer one way */
function list(parent: Node, { horizontal = false, size = 1000 }: Options = {}): ScrollView {
  const node = parent.addChild(new Node('list')).setSize(300, 300)
  const view = node.addChild(new Node('view')).setSize(300, 300)
  view.addComponent(Mask)
  // With this anchor the contents reach right and down from their own origin, so children need a
  // negative y to lie inside them.
  const content = view.addChild(new Node('content')).setAnchor(0, 1).setPosition(-150, 150)
  content.setSize(horizontal ? size : 300, horizontal ? 300 : size)
  const scroll = node.addComponent(ScrollView)
  Object.assign(scroll, { view, content, horizontal, vertical: !horizontal })
  for (const event of ['scroll-began', 'scroll-ended', 'bounce-top', 'bounce-bottom']) {
    node.on(event, () => heard.push(event))
  }
  return scroll
}

const middle = { x: 360, y: 640 }
/**
 * A positive way moves the finger up, which raises `offset.y`; for `aside` it takes a negative way
 * to raise `offset.x`.
 */
const higher = (way: number) => ({ x: 360, y: 640 + way })
const aside = (way: number) => ({ x: 360 + way, y: 640 })

beforeEach(() => {
  testGame()
  heard = []
})

test('follows the finger, goes on, and comes to rest inside', () => {
  const scroll = list(game.root)
  drag(middle, higher(100), { hold: true })
  // the first pixels only decide that the touch is no tap
  expect(Math.round(scroll.offset.y)).toBe(92)
  expect(scroll.isScrolling).toBe(true)
  // `hold` left the finger down, so the test lifts it itself, at the point where the drag stopped.
  game.touch.end(1, 360, 740)
  advance(0.2)
  expect(scroll.offset.y).toBeGreaterThan(150)
  advance(5)
  expect(scroll.offset.y).toBeLessThanOrEqual(700)
  expect(heard).toEqual(['scroll-began', 'scroll-ended'])
})

test('goes on as far when frames are slow, with one move of the finger for each frame', () => {
  // `picture` is the milliseconds between frames, `last` the time of lifting. The finger moves 2
  // pixels a millisecond up to 240: with 10 that makes twelve moves, with 250 a single one at 120.
  const flick = (picture: number, last: number) => {
    const scroll = list(game.root, { size: 9000 })
    game.touch.begin(1, 360, 640, 0)
    for (let at = Math.min(picture, 120); at <= 120; at += picture) {
      game.touch.move(1, 360, 640 + at * 2, at)
    }
    game.touch.end(1, 360, 880, last)
    advance(5, picture / 1000)
    return scroll.offset.y
  }
  const usual = flick(10, 120)
  expect(usual).toBeGreaterThan(800)
  expect(Math.abs(flick(250, 120) - usual)).toBeLessThan(20)
  // the finger had come to rest before it was lifted
  expect(flick(250, 400)).toBe(240)
})

test('follows the finger also under a node that is shown larger', () => {
  const scroll = list(game.root)
  scroll.node.scale = 2
  drag(middle, higher(100), { hold: true })
  // The same drag gives 92 at scale 1; at scale 2 a screen pixel is half a pixel of the list,
  // hence 46.
  expect(Math.round(scroll.offset.y)).toBe(46)
})

test('moves half as far beyond an end, reports when it is let go, and comes back', () => {
  const scroll = list(game.root)
  scroll.inertia = false
  drag(middle, higher(-100), { hold: true })
  // About 92 pixels of the drag count, and half of that is 46 beyond the end.
  expect(scroll.offset.y).toBeLessThan(-40)
  expect(scroll.offset.y).toBeGreaterThan(-60)
  game.touch.end(1, 360, 540)
  advance(1)
  expect(scroll.offset.y).toBe(0)
  expect(heard).toEqual(['scroll-began', 'bounce-top', 'scroll-ended'])
  scroll.elastic = false
  drag(middle, higher(-100))
  expect(scroll.offset.y).toBe(0)
})

test('a drag takes the touch from the pressed child, a tap does not', () => {
  const scroll = list(game.root)
  const button = (scroll.content as Node).addChild(new Node('button')).setSize(100, 100).addComponent(Button)
  // the middle of the part that shows while the offset is 0
  button.node.setPosition(150, -150)
  let clicks = 0
  button.node.on('click', () => clicks++)
  tap('button')
  expect(clicks).toBe(1)
  scroll.inertia = false
  // the finger stays above the button, which moves along
  drag('button', higher(60))
  expect([clicks, button.pressed]).toEqual([1, false])
  expect(scroll.offset.y).toBeGreaterThan(40)
})

test('a touch that stops a fast list presses nothing', () => {
  // Long enough that the flick is still running when the tap comes, far from either end.
  const scroll = list(game.root, { size: 9000 })
  const button = (scroll.content as Node)
    .addChild(new Node('all'))
    .setAnchor(0, 1)
    .setSize(300, 9000)
    .addComponent(Button)
  let clicks = 0
  button.node.on('click', () => clicks++)
  drag(middle, higher(140), { seconds: 0.1 })
  advance(0.05)
  tap(middle)
  expect(clicks).toBe(0)
  const { offset } = scroll
  advance(1)
  expect(scroll.offset).toEqual(offset)
  // The list rests now, so the same tap reaches the button.
  tap(middle)
  expect(clicks).toBe(1)
})

test('an inner list takes a drag only along an axis on which it can move', () => {
  const outer = list(game.root)
  const inner = list(outer.content as Node, { horizontal: true })
  inner.node.setPosition(150, -150)
  outer.inertia = false
  inner.inertia = false
  drag(middle, aside(-80))
  // Each list moved on its own axis only: the sideways drag left the outer one at exactly 0.
  expect([outer.offset.y, Math.round(inner.offset.x)]).toEqual([0, 73])
  drag(middle, higher(80))
  expect(Math.round(outer.offset.y)).toBe(73)
  // the inner list has nothing to scroll: the outer list takes the drag
  ;(inner.content as Node).width = 200
  const before = outer.offset.y
  // 80 to the left but only 60 up: mostly sideways, and still the outer list must move.
  drag(middle, { x: 280, y: 700 })
  expect(outer.offset.y).toBeGreaterThan(before + 40)
})

test('goes where the game sends it, and stays inside when the contents shrink', () => {
  const scroll = list(game.root)
  const seen: number[] = []
  scroll.node.on('scrolling', () => seen.push(scroll.offset.y))
  scroll.scrollTo({ y: 5000 })
  // 5000 is cut to 700, and the jump is reported once, with the offset already in place.
  expect([scroll.offset.y, scroll.percent.y, seen]).toEqual([700, 1, [700]])
  scroll.scrollToPercent({ y: 0.5 }, 1)
  advance(0.5)
  expect(scroll.offset.y).toBeGreaterThan(350)
  advance(0.6)
  expect(scroll.offset.y).toBe(350)
  ;(scroll.content as Node).height = 400
  advance(1 / 60)
  // Contents of 400 leave 100 to scroll, and a single frame is enough to bring 350 back to that.
  expect(scroll.offset.y).toBe(100)
})

test('contents with a layout have their own length, and stay scrolled when they grow', () => {
  const scroll = list(game.root)
  const content = scroll.content as Node
  // Left and right together stretch the width; without `bottom` the height follows from the
  // children.
  const rules = { flow: 'column', pin: { left: 0, right: 0, top: 0 } } as const
  for (const node of [scroll.node, scroll.view as Node]) {
    Object.assign(node.addComponent(Layout), { width: 300, height: 300 })
  }
  Object.assign(content.addComponent(Layout), rules)
  // comes into the scene again, as a prefab would
  scroll.enabled = false
  scroll.enabled = true
  const text = content.addChild(new Node()).addComponent(Layout)
  text.height = 500
  advance(0.1)
  expect([content.height, scroll.offset.y, scroll.maxOffset.y]).toEqual([500, 0, 200])
  scroll.scrollTo({ y: 150 })
  text.height = 900
  advance(0.1)
  expect([content.height, scroll.offset.y]).toEqual([900, 150])
})

test('fades at an end as long as there is more to scroll to', () => {
  const scroll = list(game.root)
  const mask = scroll.view?.getComponent(Mask) as Mask
  advance(0.1)
  // The order is top, right, bottom, left: at the start only the lower edge fades, at the end only
  // the upper one.
  expect(mask.soft).toEqual([0, 0, scroll.soft, 0])
  scroll.scrollToBottom()
  advance(0.1)
  expect(mask.soft).toEqual([scroll.soft, 0, 0, 0])
})

test('moves by a wheel as by a drag, up to its ends', () => {
  const scroll = list(game.root)
  const moved: boolean[] = []
  scroll.node.on('scrolling', () => moved.push(scroll.moved))
  scroll.scrollTo({ y: 300 }, 1)
  advance(0.2)
  // Comes while the one-second scroll to 300 is still under way; the wheel wins, and its 2000
  // stops at 700.
  scroll.turn(2000)
  advance(2)
  expect([scroll.offset.y, moved.at(-1), scroll.moved]).toEqual([700, true, false])
  // Only the last two count here, whatever the interrupted `scrollTo` may have reported before.
  expect(heard.slice(-2)).toEqual(['scroll-began', 'scroll-ended'])
})
