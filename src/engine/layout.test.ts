/*
 * Builds small node trees, lets a frame pass and compares where the nodes have landed. The tests
 * cover Layout rules, the Widget, FlowLayout and SafeArea components, and how they react to later
 * changes of size, text or visibility. Sizes and rules only take effect when layouts run, so most
 * tests advance by a frame between a change and its check; a few check at once, to show what
 * happens without a frame. Expected places count from the parent's upper left corner, though nodes
 * themselves count from the anchor point with y going up.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { build } from './assets/Prefab'
import { FlowLayout, game, Label, Layout, type LayoutRules, Node, SafeArea, Widget } from './index'
import { advance, testGame } from './testing'

const FRAME = 1 / 60

/**
 * The rules are set before the node joins its parent, so the first layout already finds them
 * complete.
 */
function laid(name: string, parent: Node, rules: LayoutRules): Node {
  const node = new Node(name)
  Object.assign(node.addComponent(Layout), rules)
  parent.addChild(node)
  return node
}

/** left, top, width and height inside the parent */
function place(node: Node): number[] {
  const parent = node.parent as Node
  const { x, y, width, height } = node.boundingBox()
  const left = x + parent.width * parent.anchorX
  // Turns y around: with the anchor in the middle of a parent 1280 high, a box 100 high with its
  // lower edge at y = 540 has its top at 640 - 540 - 100 = 0.
  return [left, parent.height * (1 - parent.anchorY) - y - height, width, height].map(Math.round)
}

// A new game starts with a screen of 720 by 1280 and no safe edges; the expected numbers build on
// that.
beforeEach(() => testGame())

test('a column shares its room, and closes up when one of its children is hidden', () => {
  const page = laid('page', game.root, { flow: 'column', gap: 10, pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  const title = laid('title', page, { height: 100 })
  const list = laid('list', page, { grow: 1 })
  const foot = laid('foot', page, { height: 50, width: 200, self: 'end' })
  advance(FRAME)
  // The list grows into what the others leave: 1280 - 100 - 50 - 2 * 10 = 1110. The foot keeps its
  // width and goes to the right end, 720 - 200 = 520.
  expect([title, list, foot].map(place)).toEqual([
    [0, 0, 720, 100],
    [0, 110, 720, 1110],
    [520, 1230, 200, 50],
  ])
  title.active = false
  advance(FRAME)
  // The hidden title gives up its height and also one gap: 1280 - 50 - 10 = 1220.
  expect(place(list)).toEqual([0, 0, 720, 1220])
  game.resize(720, 1600)
  advance(FRAME)
  expect(place(list)).toEqual([0, 0, 720, 1540])
})

test('a node that game code has moved stays there until its layout changes', () => {
  const row = laid('row', game.root, { flow: 'row', gap: 0, pin: { left: 0, top: 0 } })
  const first = laid('first', row, { width: 100, height: 20 })
  const second = laid('second', row, { width: 100, height: 20 })
  const third = laid('third', row, { width: 100, height: 20 })
  advance(FRAME)
  second.y += 30
  // The pin keeps this node out of the row's flow. The row has a new child, but the places of the
  // others don't change, so the second one keeps its shift of 30 upwards.
  laid('fourth', row, { width: 50, height: 20, pin: { left: 0 } })
  advance(FRAME)
  expect(place(second)).toEqual([100, -30, 100, 20])
  first.active = false
  advance(FRAME)
  // Now the flow itself has changed: the second node moves to 0, and the third follows at 100.
  expect([second, third].map((node) => place(node)[0])).toEqual([0, 100])
})

test('labels take the room of their words; long ones shrink, then are cut', () => {
  const row = laid('row', game.root, { flow: 'row', gap: 0, width: 300, height: 40, align: 'start' })
  const label = laid('label', row, {}).addComponent(Label)
  Object.assign(label, { size: 30, overflow: 'shrink', text: '神兽' })
  const icon = laid('icon', row, { width: 40, height: 40 })
  advance(FRAME)
  // Two letters of size 30 are 60 wide here, and the icon follows without a gap.
  expect([place(label.node)[2], place(icon)[0]]).toEqual([60, 60])
  label.text = '神兽神兽神兽神兽神兽神兽神兽'
  advance(FRAME)
  // Fourteen letters would need 420, but the row has 300 and the icon keeps its 40, so 260 are
  // left for the label.
  expect([place(label.node)[2], place(icon)[0]]).toEqual([260, 260])
})

test('nodes added by game code stay where they are, unless their parent has a flow', () => {
  const saved = (name: string, components: object, children: object[] = []) =>
    ({ name, size: [0, 0], position: [0, 0], components, children }) as never
  const view = build(
    saved('view', { Layout: { width: 200, height: 200 } }, [saved('inner', { Layout: { width: 50, height: 50 } })]),
  )
  game.root.addChild(view)
  // Joins the root first and the view afterwards, so it isn't one of the children that the view
  // was built with. Only the built one is centred, at (200 - 50) / 2 = 75.
  const added = view.addChild(laid('added', game.root, { width: 10, height: 10 })).setPosition(33, 44)
  advance(FRAME)
  expect(place(view.find('inner') as Node)).toEqual([75, 75, 50, 50])
  expect([added.x, added.y]).toEqual([33, 44])
})

test('a widget holds on to edges and middles, in pixels or shares', () => {
  const parent = game.root.addChild(new Node()).setSize(400, 200)
  const node = parent.addChild(new Node()).setSize(50, 20).setPosition(7, 8)
  const widget = node.addComponent(Widget)
  widget.right = 10
  // Setting an edge moves nothing yet; the widget aligns in the next frame.
  expect(place(node)).toEqual([175 + 7, 90 - 8, 50, 20])
  advance(FRAME)
  expect(place(node)).toEqual([340, 82, 50, 20])
  parent.setSize(500, 300)
  widget.left = 0.1
  // Makes left a share of the parent's width, 0.1 * 500 = 50, while right stays in pixels. With
  // both edges held the width follows: 500 - 50 - 10 = 440. The middle lies 50 above the parent's,
  // so the top is at 150 - 50 - 10 = 90.
  widget.relative = { left: true }
  widget.centreY = 50
  advance(FRAME)
  expect(place(node)).toEqual([50, 90, 440, 20])
})

test('a widget that aligns once leaves the node alone afterwards', () => {
  const parent = game.root.addChild(new Node()).setSize(400, 200)
  const node = new Node().setSize(50, 20)
  const widget = node.addComponent(Widget)
  Object.assign(widget, { mode: 'once', left: 0 })
  parent.addChild(node)
  // No frame has passed: joining the parent was enough to align the node.
  expect(place(node)[0]).toBe(0)
  node.x = 100
  parent.setSize(800, 200)
  advance(FRAME)
  expect(node.x).toBe(100)
})

test('a widget that always aligns brings a moved node back, and does nothing while nothing changes', () => {
  const parent = game.root.addChild(new Node()).setSize(400, 200)
  const node = new Node().setSize(100, 20)
  const widget = node.addComponent(Widget)
  Object.assign(widget, { mode: 'always', left: 0 })
  parent.addChild(node)
  // Watches only from here on, so the alignment on joining the parent doesn't count.
  const align = vi.spyOn(widget, 'alignNow')
  advance(FRAME)
  expect(align).not.toHaveBeenCalled()
  node.x += 50
  advance(FRAME)
  expect(place(node)[0]).toBe(0)
  parent.setSize(800, 200)
  widget.left = undefined
  widget.right = 0
  advance(FRAME)
  // Clearing left before holding right moves the node instead of stretching it: 800 - 100 = 700.
  expect(place(node)[0]).toBe(700)
  align.mockRestore()
})

test('a flow layout stacks nodes of their own size and grows with them', () => {
  const content = game.root.addChild(new Node()).setSize(300, 10)
  const layout = content.addComponent(FlowLayout)
  Object.assign(layout, { type: 'column', resize: 'container', spacingY: 5, paddingTop: 10 })
  const cells = [40, 60].map((height) => content.addChild(new Node()).setSize(100, height).setPosition(12, 0))
  layout.updateNow()
  // Padding 10, heights 40 and 60 and one space of 5 make 115. A column sets only the heights'
  // direction, so x stays at 12.
  expect([content.height, ...cells.map((cell) => place(cell)[1])]).toEqual([115, 10, 55])
  expect(cells.map((cell) => cell.x)).toEqual([12, 12])
  ;(cells[0] as Node).height = 50
  advance(FRAME)
  expect([content.height, place(cells[1] as Node)[1]]).toEqual([125, 65])

  // Both cells fit into one row, 100 + 20 + 100 of 300, so the height becomes that of the taller
  // cell.
  Object.assign(layout, { type: 'grid', spacingX: 20, paddingTop: 0 })
  advance(FRAME)
  expect(cells.map(place)).toEqual([
    [0, 0, 100, 50],
    [120, 0, 100, 60],
  ])
  expect(content.height).toBe(60)
})

test('the safe area keeps clear of the notch, also when it becomes known later', () => {
  const layer = game.root.addChild(new Node('layer')).setSize(720, 1280)
  layer.addComponent(SafeArea)
  advance(FRAME)
  expect(place(layer)).toEqual([0, 0, 720, 1280])
  // Both edges are taken off the height: 1500 - 60 - 20 = 1420.
  game.resize(720, 1500, { safe: { top: 60, bottom: 20 } })
  advance(FRAME)
  expect(place(layer)).toEqual([0, 60, 720, 1420])
})

test('the heights in a column stay as they are when a part of it is laid out by itself', () => {
  game.resize(720, 1280, { safe: { top: 87, bottom: 63 } })
  const page = laid('page', game.root, { flow: 'column', pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  const head = laid('head', page, { height: 112, width: 720, safe: 'top' })
  const scene = laid('scene', page, { height: 300, width: 720, grow: 1 })
  const foot = laid('foot', page, { height: 116, width: 720, safe: 'bottom' })
  const heights = () => [head, scene, foot].map(({ height }) => height)
  advance(FRAME)
  // Safe edges add to the written heights, 112 + 87 and 116 + 63, and the scene grows into the
  // rest: 1280 - 199 - 179 = 902.
  expect(heights()).toEqual([199, 902, 179])
  for (const part of [head, scene, foot]) {
    // A new child makes its part run its layout again. That must neither add the safe edge a
    // second time nor drop the scene back to its written 300.
    laid('button', part, { height: 40, width: 40, safe: 'top' })
  }
  advance(FRAME)
  expect(heights()).toEqual([199, 902, 179])
})

test('an outer layout notices that an inner one has grown', () => {
  const outer = game.root.addChild(new Node('outer')).setSize(300, 0)
  Object.assign(outer.addComponent(FlowLayout), { type: 'column', resize: 'container' })
  const inner = outer.addChild(new Node('inner')).setSize(300, 0)
  Object.assign(inner.addComponent(FlowLayout), { type: 'column', resize: 'container' })
  const after = outer.addChild(new Node('after')).setSize(300, 30)
  inner.addChild(new Node()).setSize(300, 70)
  // One frame has to be enough for both levels: the inner node grows to 70, then the outer one to
  // 70 + 30 = 100.
  advance(FRAME)
  expect([inner.height, outer.height, place(after)[1]]).toEqual([70, 100, 70])
})

test('a text that changes out of sight has its room when it comes back, also in a panel that nothing around it lays out', () => {
  const page = laid('page', game.root, { pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  const view = laid('view', page, { pin: { left: 0, right: 0, top: 0, bottom: 0 } })
  const panel = laid('panel', view, { width: 300, height: 100 })
  const label = laid('label', panel, { pin: { left: 10, top: 10 } }).addComponent(Label)
  advance(FRAME)
  view.active = false
  // The layout can't run while the view is off, so the change has to be remembered until the view
  // is back.
  label.text = '(12/10)'
  advance(FRAME)
  view.active = true
  advance(FRAME)
  // Without this check the next one would also pass if both widths were 0.
  expect(label.textWidth).toBeGreaterThan(0)
  expect(label.node.width).toBe(label.textWidth)
})
