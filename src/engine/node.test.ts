/*
 * Checks nodes in a small test scene: where they are on the screen, the order of their children,
 * the events they emit, and what a copy takes along. Most tests build nodes, change them and
 * compare plain values. Two are about listeners instead, during a delivery and after a component
 * is destroyed.
 */
import { beforeEach, expect, test } from 'vitest'
import { Component, Emitter, game, Label, Node, NodeEvent, Sprite } from './index'
import { testGame } from './testing'

beforeEach(() => testGame())

test('places count from the parent’s anchor point, also under a turned and scaled parent', () => {
  const parent = game.root.addChild(new Node('parent')).setSize(200, 100).setPosition(10, 20).setScale(2)
  parent.angle = 90
  // The parent's scale and turn make (30, 0) into (0, 60) on the screen. With the root's middle at
  // (360, 640) and the parent's own (10, 20), the child is at (370, 720).
  const child = parent.addChild(new Node('child')).setSize(20, 10).setPosition(30, 0)
  // the root's middle is that of the screen
  expect(child.worldPosition.x).toBeCloseTo(370)
  expect(child.worldPosition.y).toBeCloseTo(720)
  const box = child.worldBox()
  // Twice 20 by 10 is 40 by 20, and the quarter turn swaps the sides.
  expect([box.x, box.y, box.width, box.height].map(Math.round)).toEqual([360, 700, 20, 40])
  const local = child.toLocal(370, 730)
  expect([local.x, local.y].map(Math.round)).toEqual([5, 0])
  // In the child's space this is (9, -4), within 10 and 5 of the middle; the next point is (0,
  // -5.5), just outside.
  expect(child.hit(378, 738)).toBe(true)
  expect(child.hit(381, 720)).toBe(false)
  child.setWorldPosition(360, 640)
  const at = child.toWorld(0, 0)
  expect([at.x, at.y].map(Math.round)).toEqual([360, 640])
})

test('the anchor moves the box, not the place', () => {
  const node = game.root.addChild(new Node()).setSize(100, 50).setAnchor(0, 1)
  expect(node.boundingBox()).toEqual({ x: 0, y: -50, width: 100, height: 50 })
})

test('children keep their order, and removing them while looking at them is safe', () => {
  const parent = new Node()
  for (const name of ['a', 'b', 'c']) {
    parent.addChild(new Node(name))
  }
  parent.addChild(new Node('first'), 0)
  const last = parent.getChild('a') as Node
  // -1 counts from the end: with four children it becomes index 3, the last place.
  last.siblingIndex = -1
  expect(parent.children.map((child) => child.name)).toEqual(['first', 'b', 'c', 'a'])
  // `takeOut` puts a new array in place of the old one, so this loop goes on over the list it
  // started with.
  for (const child of parent.children) {
    child.removeFromParent()
  }
  expect(parent.children.length).toBe(0)
})

test('each change has its event, and without a change there is none', () => {
  // The node joins the root before anything listens, so the events of joining aren't heard.
  const node = game.root.addChild(new Node())
  const heard: string[] = []
  for (const event of Object.values(NodeEvent)) {
    node.on(event, () => heard.push(event))
  }
  // `addChild` has to come last in the chain, because it returns the child and not the node.
  node.setPosition(1, 2).setSize(3, 4).setAnchor(0, 0).addChild(new Node())
  node.setPosition(1, 2).setSize(3, 4).setAnchor(0, 0)
  expect(heard).toEqual(['transform', 'size', 'anchor', 'child-added'])
})

test('listeners may come and go while an event is delivered', () => {
  const emitter = new Emitter()
  const heard: string[] = []
  const second = () => heard.push('second')
  // The first delivery drops `second` before its turn and doesn't reach the new listener. The next
  // one finds only that, as `once` is used up.
  emitter.once('x', () => {
    heard.push('first')
    emitter.off('x', second)
    emitter.on('x', () => heard.push('late'))
  })
  emitter.on('x', second)
  emitter.emit('x')
  emitter.emit('x')
  expect(heard).toEqual(['first', 'late'])
})

test('the listeners of a destroyed component are forgotten', () => {
  class Listener extends Component {
    calls = 0
    hear(): void {
      this.calls++
    }
  }
  const listener = game.root.addChild(new Node()).addComponent(Listener)
  game.events.on('x', listener.hear, listener)
  listener.node.destroy()
  // No frame passes after `destroy`, so the listener must be silent at once.
  game.events.emit('x')
  expect([listener.calls, game.events.listenerCount()]).toEqual([0, 0])
})

class Row extends Component {
  /**
   * Only the properties named here are copied; `clicks` is missing and starts again at 0.
   */
  static override readonly saved = ['title', 'icon', 'cells', 'data']
  title: Label | null = null
  icon: Sprite | null = null
  cells: Node[] = []
  data = { count: 1 }
  /** not saved */
  clicks = 0
}

test('a copy has saved properties and its own inner references, but no listeners and no past', () => {
  const outside = new Node('outside').addComponent(Sprite)
  const node = new Node('row').setSize(10, 20).setPosition(1, 2)
  node.active = false
  const label = node.addChild(new Node('label')).addComponent(Label)
  label.text = 'words'
  label.size = 30
  const row = node.addComponent(Row)
  // `title` and `cells` point into the copied tree and must lead to the twins there, while `icon`
  // points outside and stays shared.
  Object.assign(row, { title: label, icon: outside, cells: [label.node], data: { count: 3 }, clicks: 7 })
  node.on('click', () => undefined)

  const copy = node.clone()
  const twin = copy.getComponent(Row) as Row
  expect([copy.name, copy.width, copy.x, copy.active, copy.listenerCount()]).toEqual(['row', 10, 1, false, 0])
  expect(twin.title).not.toBe(label)
  expect(twin.title?.node.parent).toBe(copy)
  expect([twin.title?.text, twin.title?.size]).toEqual(['words', 30])
  expect(twin.cells).toEqual([copy.getChild('label')])
  expect(twin.icon).toBe(outside)
  expect(twin.clicks).toBe(0)
  // Changing the original afterwards shows that `data` was copied and isn't shared.
  row.data.count = 4
  expect(twin.data.count).toBe(3)
})

test('a node class that makes its own components has them once in a copy', () => {
  class Cell extends Node {
    /**
     * This adds a Label whenever a Cell is constructed, so a copy that also added the saved one
     * would have two.
     */
    readonly label = this.addComponent(Label)
  }
  const cell = new Cell('cell')
  cell.label.text = 'one'
  const copy = cell.clone()
  expect(copy).toBeInstanceOf(Cell)
  expect(copy.components.length).toBe(1)
  expect(copy.label.text).toBe('one')
})
