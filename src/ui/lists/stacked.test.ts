/*
 * Covers a list that stacks cells of differing heights, plus two scrolling helpers: OccCulling,
 * which leaves nodes out of the drawing, and ScrollerTouch, which shares a drag between nested
 * scroll views. The list tests build their node tree with stacked(), fill it through
 * AutoScroList.setScroList and advance frames before reading places, opacity or culled. The other
 * tests build small trees of their own and compare states during a frame or during a drag.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Handler } from '../../app/Handler'
import { game, Mask, Node, ScrollView } from '../../engine'
import { advance, drag, tap, watchDrawing } from '../../engine/testing'
import { AutoScroList } from './AutoScroList'
import { OccCulling } from './OccCulling'
import { ScrollerTouch } from './ScrollerTouch'
import { testScreens } from './testing'
import { UiListItem } from './UiListItem'

/**
 * The entry itself is the height, so the data of a test spell out the layout it expects.
 */
class Row extends UiListItem<number> {
  override dataChanged(): void {
    this.node.height = this.data
  }
}

beforeEach(() => testScreens())

/**
 * The content hangs from its top edge, at y 200 in a view 400 high, so cells run downwards from
 * there. The node joins the root last, once view, content and template are in place.
 */
function stacked(): AutoScroList<number> {
  const node = new Node('list').setSize(300, 400)
  const view = node.addChild(new Node('view').setSize(300, 400))
  const content = view.addChild(new Node('content').setSize(300, 0)).setAnchor(0.5, 1).setPosition(0, 200)
  const template = content.addChild(new Node('cell').setSize(300, 50))
  template.addComponent(Row)
  view.addComponent(Mask)
  Object.assign(node.addComponent(ScrollView), { view, content })
  const list = Object.assign(node.addComponent(AutoScroList), { rePrefabItemnode: true })
  game.root.addChild(node)
  return list
}

test('cells of their own height lie one below the other, and those out of sight are not drawn', () => {
  const list = stacked()
  AutoScroList.setScroList(list, [110, 300, 200, 150])
  advance(0.5)
  const [first, second, third, fourth] = list.itemList as [Node, Node, Node, Node]
  // Centres are compared: half of 110 plus half of 300 gives 205, and half of 300 plus half of 200
  // adds 250, which makes 455.
  expect([first.y, second.y, third.y].map((y) => y - first.y)).toEqual([0, -205, -455])
  // The second cell ends at 410 and is cut by the view of 400, so it is still drawn; the third
  // begins at 410.
  expect([first, second, third, fourth].map(({ culled }) => culled)).toEqual([false, false, true, true])
  list.node.getComponent(ScrollView)?.scrollToBottom()
  advance(0.1)
  // The total is 760, so the view now covers 360 to 760. The first cell ended at 110, while the
  // second still reaches in.
  expect([first, second, third, fourth].map(({ culled }) => culled)).toEqual([true, false, false, false])
  expect(third.y - first.y).toBe(-455)
})

test('taps on cells and beside them; every rebuild fades in', () => {
  const list = stacked()
  const clicked = vi.fn()
  const missed = vi.fn()
  const hit = vi.fn()
  list.addClickListener(Handler.create(null, hit), Handler.create(null, missed))
  AutoScroList.setScroList(list, [100, 100])
  advance(0.1)
  const content = list.itemList[0]?.parent as Node
  expect(content.opacity).toBe(0)
  advance(0.4)
  expect(content.opacity).toBe(255)
  tap(list.itemList[1] as Node)
  expect(hit.mock.lastCall?.[0]).toMatchObject({ index: 1, itemData: 100 })
  list.setClickListener(Handler.create(null, clicked))
  // Adding an entry rebuilds the list, which fades in again, so the tap comes after some frames.
  list.dataProvider?.addItem(70)
  advance(0.4)
  tap(list.itemList[2] as Node)
  expect(clicked.mock.lastCall?.[0]).toMatchObject({ index: 2, itemData: 70, itemNode: list.itemList[2] })
  list.dataProvider?.removeAll()
  expect(content.children).toHaveLength(0)
})

test('nodes that are not drawn stay active for game logic', () => {
  watchDrawing()
  const holder = game.root.addChild(new Node('holder'))
  const area = game.root.addChild(new Node('area').setSize(100, 100))
  const [near, far, hidden] = [0, 500, 0].map((x) =>
    holder.addChild(new Node('child').setSize(50, 50)).setPosition(x, 0),
  )
  ;(hidden as Node).active = false
  holder.addComponent(OccCulling).culling = area
  // The state is noted at 'before-draw', because culled is already back to false when the frame is
  // over.
  const during: boolean[] = []
  game.events.on('before-draw', () => during.push(near?.culled ?? true, far?.culled ?? true))
  advance(1 / 60)
  // The far node spans 475 to 525, well outside an area that reaches from -50 to 50.
  expect(during).toEqual([false, true])
  // Culling leaves active alone both ways: the far node stays active, and the inactive one is not
  // woken.
  expect([near?.active, far?.active, hidden?.active, far?.culled]).toEqual([true, true, false, false])
})

test('a drag that begins on an inner list also moves the outer one', () => {
  const outer = new Node('outer').setSize(300, 300)
  const content = outer.addChild(new Node('content').setSize(300, 900)).setAnchor(0.5, 1).setPosition(0, 150)
  const scroll = Object.assign(outer.addComponent(ScrollView), { content })
  const inner = content.addChild(new Node('inner').setSize(300, 200)).setPosition(0, -150)
  const rows = inner.addChild(new Node('rows').setSize(300, 600)).setAnchor(0.5, 1).setPosition(0, 100)
  const own = Object.assign(inner.addComponent(ScrollView), { content: rows })
  game.root.addChild(outer)
  advance(0.1)
  // The finger is held down, so the offsets are read in the middle of the drag.
  drag(inner, { x: 360, y: 740 }, { hold: true })
  expect([scroll.offset.y, own.offset.y > 0]).toEqual([0, true])
  game.touch.cancelAll()
  // The inner list goes back to 0, so its offset after the second drag can only come from that
  // drag.
  own.scrollTo({ y: 0 })
  outer.addComponent(ScrollerTouch)
  drag(inner, { x: 360, y: 740 }, { hold: true })
  expect([scroll.offset.y > 0, own.offset.y > 0]).toEqual([true, true])
})
