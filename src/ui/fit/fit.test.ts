import { beforeEach, expect, test } from 'vitest'
import { game, Label, Node, Sprite, SpriteFrame, Texture, Widget } from '../../engine'
import { advance, census, leaks, testGame } from '../../engine/testing'
import { BerzierComp } from './BerzierComp'
import { FollowType, UITransformFollower, WidgetFollower } from './followers'
import { LabelQmitCom } from './labels'
import { BgAdapter, ParentAdapter, ScaleSizeCom } from './sizes'

beforeEach(() => testGame())

const at = (parent: Node, width = 0, height = 0) => parent.addChild(new Node()).setSize(width, height)

test('a node flies along its curve and looks where it goes', () => {
  const curve = at(game.root).addComponent(BerzierComp)
  curve.setBrzierPoint({ x: 0, y: 0 }, { x: 50, y: 100 }, { x: 100, y: 0 }).factor = 0.5
  expect([curve.node.x, curve.node.y, Math.round(curve.node.angle)]).toEqual([50, 50, 45])
  curve.isUpdateAngle = false
  curve.factor = 1
  expect([curve.node.x, curve.node.y, Math.round(curve.node.angle)]).toEqual([100, 0, 45])
})

test.each([
  [1000, 2000, 1],
  [600, 1000, 1.28],
])('a background of %i x %i covers the screen', (width, height, scale) => {
  const node = at(game.root)
  node.addComponent(Sprite).frame = new SpriteFrame(new Texture(width, height))
  node.addComponent(BgAdapter)
  advance(0.02)
  expect(node.scaleX).toBeCloseTo(scale)
})

test('a block that grows pushes its parent and what lies below', () => {
  const stack = at(game.root, 100, 300)
  stack.addComponent(ParentAdapter)
  const block = at(stack, 100, 50)
  const own = block.addComponent(ParentAdapter)
  const below = at(stack, 100, 50).addComponent(Widget)
  below.top = 60
  advance(0.02)
  block.height += 20
  block.height += 20
  expect([stack.height, below.top]).toEqual([340, 100])
  own.removeNode()
  expect([stack.height, below.top, block.parent]).toEqual([250, 10, null])
})

test('dots come and go behind the words', () => {
  const node = at(game.root)
  const label = node.addComponent(Label)
  const dots = node.addComponent(LabelQmitCom)
  dots.setFormat('匹配中', 2)
  advance(0.02)
  const seen = [1, 2, 3, 4].map(() => {
    advance(1)
    return label.text
  })
  expect(seen).toEqual(['匹配中.', '匹配中..', '匹配中', '匹配中.'])
})

test('followers keep their size and place beside another node, and let go of it', () => {
  const source = at(game.root, 100, 30)
  const before = census()
  const frame = at(game.root).addComponent(UITransformFollower)
  Object.assign(frame, { source, margin: 10, marginW: 5 })
  expect([frame.node.width, frame.node.height]).toEqual([130, 50])
  frame.maximumW = 120
  frame.fixedH = false
  source.setSize(200, 90)
  expect([frame.node.width, frame.node.height]).toEqual([120, 50])
  source.addComponent(Widget).top = 20
  const widget = at(game.root, 20, 20).addComponent(Widget)
  const tag = widget.node.addComponent(WidgetFollower)
  Object.assign(tag, { source, type: FollowType.Top, gap: 4 })
  expect(widget.top).toBe(90 + 20 + 4)
  tag.enabled = false
  tag.enabled = true
  source.height = 40
  expect(widget.top).toBe(64)
  frame.node.destroy()
  widget.node.destroy()
  source.getComponent(Widget)?.destroy()
  advance(0.02)
  expect(leaks(before)).toEqual([])
})

test('a node stretches without its contents', () => {
  const size = at(game.root, 50, 40).addComponent(ScaleSizeCom)
  advance(0.02)
  size.scaleX = 2
  expect([size.node.width, size.node.height, size.node.scaleX]).toEqual([100, 40, 1])
})
