/*
 * Exercises two list components, XList fed with plain arrays and UiScrollList fed with an
 * ArrayCollection, through simulated frames, taps and drags. Row and Cell record what they draw,
 * so a redraw can be told from a mere move. A test usually builds a list with listOf, hands it
 * data, advances some frames and compares offsets, nodes or handler calls. Many checks follow a
 * change without advance, because that change has to take effect at once. The expected numbers
 * rest on cells of 100 by 100 in a view 300 wide and 500 high, unless a test passes other sizes.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Handler } from '../../app/Handler'
import { changed, looked } from '../../app/reads'
import { ArrayCollection } from '../../app/utils/ArrayCollection'
import { game, Layout, Node } from '../../engine'
import { advance, census, drag, leaks, tap } from '../../engine/testing'
import { LayoutType } from './core/ArrangedList'
import { listOf, testScreens } from './testing'
import { UiListItem } from './UiListItem'
import { UiScrollList } from './UiScrollList'
import { XList } from './XList'
import { SelectedMode, XListItem } from './XListItem'

/**
 * The entries equal their indexes, so a cell that shows the wrong entry is found by comparing the
 * two.
 */
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i)

/**
 * The looked() call ties a cell to the name of its entry: changed('entry 5') reaches the cell that
 * holds 5 and leaves the others alone. The drawn array grows with every draw and is not cleared
 * when the cell takes another entry.
 */
class Row extends XListItem<number> {
  drawn: number[] = []
  override dataChanged(): void {
    looked(`entry ${this.data}`)
    this.drawn.push(this.data)
    this.updateLabel('labText', String(this.data))
  }
}

class Cell extends UiListItem<number> {
  drawn: number[] = []
  override dataChanged(): void {
    looked(`entry ${this.data}`)
    this.drawn.push(this.data)
  }
}

/**
 * Gives a usable Row only for an index that has a cell at the moment; the cast hides the undefined
 * of an index without one.
 */
const rowAt = (list: XList, index: number) => list.getItemByListId(index)?.getComponent(Row) as Row

beforeEach(() => testScreens())

test.each([
  [XList, Row],
  [UiScrollList, Cell],
] as const)('a cell draws its entry again when something changes that it has looked at', (List, is) => {
  // The cast lets one test body drive both classes; it relies on them sharing
  // setOnItemAfterRender.
  const list = listOf(List as typeof XList, { is })
  const drawn: string[] = []
  list.setOnItemAfterRender((_: Node, ...rest: unknown[]) => {
    // The callback looks at a fact of its own, so what it reads has to count as read by the cell,
    // just like the reads in dataChanged.
    looked(`price ${rest}`)
    drawn.push(String(rest))
  })
  Object.assign(list, List === XList ? { data: [5, 6] } : { dataProvider: new ArrayCollection([5, 6]) })
  advance(0.1)
  const drawnAfter = (fact: string) => {
    drawn.length = 0
    // The fact changes twice within one frame, yet the expected result holds one draw: changes are
    // gathered until the next frame.
    changed(fact)
    changed(fact)
    advance(0.1)
    return drawn
  }
  // The callback gets the entry and then its index after the node, so entry 5 at index 0 is
  // recorded as '5,0'.
  expect(drawnAfter('entry 5')).toEqual(['5,0'])
  expect(drawnAfter('price 6,1')).toEqual(['6,1'])
  // A destroyed list must no longer answer to facts that its cells once looked at.
  list.node.destroy()
  advance(0.1)
  expect(drawnAfter('entry 5')).toEqual([])
})

describe('XList', () => {
  const shown = (list: XList) => list.live.used.map(({ index, item }) => [index, (item as Row).data])

  test('makes cells for what is in sight only, and uses them again while it scrolls', () => {
    const list = listOf(XList, { is: Row })
    list.data = numbers(10000)
    advance(0.1)
    const made = list.content.children.length
    expect(made).toBeLessThan(10)
    // 10000 entries of 100 each: the full length is known although fewer than ten cells exist.
    expect(list.listH).toBe(1000000)
    const cells = new Set(list.content.children)
    for (let i = 0; i < 40; i++) {
      // Steps of 130 do not match the cell length of 100, so cells are cut at both ends of the
      // view. At i = 3 the view covers 390 to 889, and indexes 3 to 8 must be there.
      list.scrollView.scrollTo({ y: i * 130 })
      advance(1 / 60)
      const inSight = list.live.used.filter(({ node }) => !node.culled).map(({ index }) => index)
      expect(Math.min(...inSight)).toBeLessThanOrEqual(Math.floor((i * 130) / 100))
      expect(Math.max(...inSight)).toBeGreaterThanOrEqual(Math.floor((i * 130 + 499) / 100))
    }
    // No node outside the first set may turn up, which proves that scrolling reuses cells and
    // makes none.
    expect(list.content.children.every((cell) => cells.has(cell))).toBe(true)
    list.scrollToBottom()
    expect(list.getItemByListId(9999)?.culled).toBe(false)
    expect(shown(list).every(([index, data]) => index === data)).toBe(true)
  })

  test('every cell draws its entry once when it comes, and again on updateAll', () => {
    const list = listOf(XList, { is: Row })
    const rendered: unknown[] = []
    list.setRenderHandler(Handler.create(null, (_node, id, item) => rendered.push([id, item])))
    list.data = [7, 8]
    advance(0.1)
    expect(rendered).toEqual([
      [0, 7],
      [1, 8],
    ])
    // updateAll draws both cells before it returns, so the count goes from 2 to 4 without a frame
    // in between.
    list.updateAll()
    expect(rendered).toHaveLength(4)
    expect(rowAt(list, 1).drawn).toEqual([8, 8])
  })

  test('cells keep their places when the list is drawn anew: a finger may lie on one', () => {
    const list = listOf(XList, { is: Row })
    const tapped: unknown[] = []
    list.setClickListener(({ itemData }: { itemData: number }) => tapped.push(itemData))
    list.data = numbers(50)
    advance(0.1)
    // Going down, further down and back up hands nodes from index to index, so their order no
    // longer follows the entries. The last stop, 1040, shows entries 10 to 15, with entry 12
    // wholly in view.
    for (const y of [730, 1290, 1040]) {
      list.scrollView.scrollTo({ y })
      advance(0.1)
    }
    const before = new Map(list.live.used.map(({ index, node }) => [index, node]))
    const { x, y } = rowAt(list, 12).node.worldPosition
    // The finger stays down while new data arrive. If entry 12 moved to another node meanwhile,
    // touch end would meet a different cell and the tap would be lost or misread.
    game.touch.begin(1, x, y)
    list.data = numbers(60)
    advance(0.1)
    game.touch.end(1, x, y)
    expect(tapped).toEqual([12])
    // Only indexes that had a cell before are compared; cells for new indexes are free to take any
    // node.
    const moved = list.live.used.filter(({ index, node }) => before.has(index) && before.get(index) !== node)
    expect(moved).toEqual([])
  })

  test('other data take the list back to its beginning only when they are too short for its place', () => {
    const list = listOf(XList, { is: Row })
    list.data = numbers(100)
    advance(0.1)
    list.scrollTo(40)
    const place = list.getScrollNowVal()
    list.scrollTo(0)
    list.data = numbers(90)
    // The stored place of 4000 still fits, since 90 entries allow offsets up to 9000 - 500 = 8500.
    list.setContentPosition(place)
    expect([list.getScrollNowVal().y, list.getItemByListId(40)?.culled]).toEqual([4000, false])
    const plays = () => list.live.used.map(({ item }) => item?.doItemShowAnim())
    // A set of one value means that the cells all gave the same answer: false until the played
    // mark is taken back, then true.
    expect(new Set(plays())).toEqual(new Set([false]))
    list.setItemsPlayedShowAnim(false)
    expect(new Set(plays())).toEqual(new Set([true]))
  })

  test('a goal holds until the list is laid out, and no longer', () => {
    const list = listOf(XList, { is: Row, height: 900 })
    list.data = numbers(12)
    // Entry 9 begins at 900, but 12 entries in a view of 900 allow only 1200 - 900 = 300. The list
    // stops there and keeps 900 as its goal.
    list.scrollTo(9)
    list.node.height = 400
    expect(list.getScrollNowVal().y).toBe(300)
    // the frame that lays the screen out may be a long one
    advance(0.3, 0.3)
    // In the view of 400 the limit is 1200 - 400 = 800, still short of the goal.
    expect(list.getScrollNowVal().y).toBe(800)
    list.data = numbers(20)
    // With 20 entries the limit is 1600, so the goal of 900 is reached at last.
    expect(list.getScrollNowVal().y).toBe(900)
    // This frame ends the goal. Otherwise the new data below would pull the list from 100 back to
    // 900.
    advance(0.1)
    list.scrollView.scrollTo({ y: 100 })
    list.data = numbers(30)
    expect(list.getScrollNowVal().y).toBe(100)
  })

  test('a finger takes a list off its way', () => {
    const list = listOf(XList, { is: Row })
    list.data = numbers(50)
    advance(0.1)
    list.scrollToBottom(1)
    // Only a fifth of the one-second scroll has passed when the finger comes down, so most of the
    // way to 4500 is still ahead.
    advance(0.2)
    drag({ x: 360, y: 640 }, { x: 360, y: 600 })
    const left = list.getScrollMaxVal().y - list.getScrollNowVal().y
    expect(left).toBeGreaterThan(1000)
    // Two seconds are more than the broken-off scroll would have needed, so it would show here if
    // it went on.
    advance(2)
    expect(list.getScrollMaxVal().y - list.getScrollNowVal().y).toBeGreaterThan(1000)
  })

  test('shorter data leave no cell and no scroll position behind', () => {
    const list = listOf(XList, { is: Row })
    list.data = numbers(100)
    // The offset is 9500 now, and three entries of 300 in all do not even fill the view, so it has
    // to fall back to 0.
    list.scrollToBottom()
    list.data = numbers(3)
    advance(0.1)
    expect(shown(list)).toEqual([
      [0, 0],
      [1, 1],
      [2, 2],
    ])
    expect(list.getScrollNowVal().y).toBe(0)
    list.data = []
    expect(list.content.children).toHaveLength(0)
  })

  test('columns share the width, and cells fill them from left to right', () => {
    // The gap is given as across, then down: columns lie 100 apart, while rows lie 100 + 10 apart,
    // from -50 to -160.
    const list = listOf(XList, { is: Row, columns: 3, gap: [0, 10] })
    list.data = numbers(7)
    const places = list.live.used.map(({ node }) => [node.x, node.y])
    expect(places.slice(0, 4)).toEqual([
      [-100, -50],
      [0, -50],
      [100, -50],
      [-100, -160],
    ])
    // Seven entries in three columns make three rows: 3 * 100 + 2 * 10.
    expect(list.listH).toBe(320)
  })

  test('a short last row lies in the middle of a centred grid only when it is the only one', () => {
    const list = listOf(XList, { is: Row, columns: 3, centre: true })
    const across = (count: number) => {
      list.data = numbers(count)
      return list.live.used.map(({ node }) => node.x)
    }
    expect(across(1)).toEqual([0])
    // The fourth cell starts a second row and stays at the left, under the first column, instead
    // of moving to 0.
    expect(across(4)).toEqual([-100, 0, 100, -100])
  })

  test('a row that code chooses scrolls wholly into view, also when its edge is visible already', () => {
    const list = listOf(XList, { is: Row, horizontal: true, width: 350 })
    list.data = numbers(9)
    advance(0.1)
    // Cell 2 spans 200 to 300 and lies wholly within the view of 350, so nothing moves.
    list.setClickIndex(2)
    expect(list.getScrollNowVal().x).toBe(0)
    // Cell 3 spans 300 to 400 and only half of it shows. The list scrolls until the cell stands at
    // the beginning of the view.
    list.setClickIndex(3)
    expect(list.getScrollNowVal().x).toBe(300)
  })

  test('a tap on a cell at the edge of a strip brings it out', () => {
    const list = listOf(XList, { is: Row, horizontal: true, width: 350 })
    list.setClickListener(() => {})
    list.data = numbers(9)
    advance(0.1)
    const tapAt = (listId: number) => {
      tap(list.getItemByListId(listId) as never)
      // The scroll after a tap takes time, so the offset is read only when it has come to rest.
      advance(0.5)
      return Math.round(list.getScrollNowVal().x)
    }
    // Cell 3 is cut off at 350 and goes to the middle: its centre 350 less half the view, 175,
    // gives 175. The view then covers 175 to 525, so cell 4, from 400 to 500, is wholly visible
    // and moves nothing.
    expect([tapAt(1), tapAt(3), tapAt(4)]).toEqual([0, 175, 175])
  })

  test('a tap selects: the cells are marked, the handlers run', () => {
    const list = listOf(XList, { is: Row })
    const selected = vi.fn()
    const clicked = vi.fn()
    list.setSelectHandler(Handler.create(null, selected)).setClickListener(Handler.create(null, clicked))
    list.data = ['a', 'b', 'c']
    advance(0.1)
    const cell = list.getItemByListId(1)
    tap(cell as never)
    expect(list.selectedItem).toBe('b')
    expect(selected).toHaveBeenLastCalledWith(cell, 1, 'b')
    expect(clicked.mock.lastCall?.[0]).toMatchObject({ index: 1, itemData: 'b', itemNode: cell })
    expect(cell?.getComponent(Row)?.selected).toBe(true)
    // A second tap on the selected cell does not run the select handler again; with
    // repeatEventSingle, choosing the same index does.
    tap(cell as never)
    expect(selected).toHaveBeenCalledTimes(1)
    list.repeatEventSingle = true
    list.selectedId = 1
    expect(selected).toHaveBeenCalledTimes(2)
    // Null clears the selection, and the handler is told so with no node, index -1 and no entry.
    list.selectedId = null
    expect(selected).toHaveBeenLastCalledWith(null, -1, undefined)
    expect(cell?.getComponent(Row)?.selected).toBe(false)
  })

  test('a guard refuses a tap by any empty answer', () => {
    const list = listOf(XList, { is: Row })
    list.data = ['a']
    advance(0.1)
    const row = list.getItemByListId(0)?.getComponent(Row) as Row
    row.selectedMode = SelectedMode.TOGGLE
    // The mode was changed after the cell had been set up, so its events are registered anew
    // before the taps.
    row._registerEvent()
    // Not just false counts as a refusal: 0 and null must leave selectedId at -1 too.
    for (const answer of [false, 0, null]) {
      row.setChanging(() => answer)
      tap(row.node)
      expect(list.selectedId).toBe(-1)
    }
    row.setChanging(() => true)
    tap(row.node)
    expect(list.selectedId).toBe(0)
  })

  test('a drag scrolls and selects nothing; with unTouch it does neither', () => {
    const list = listOf(XList, { is: Row })
    list.setSelectHandler(Handler.create(null, () => {}))
    list.data = numbers(50)
    advance(0.1)
    drag({ x: 360, y: 640 }, { x: 360, y: 840 })
    // The finger travels 200; the bound of 150 leaves room for the part of the way that is spent
    // before a drag is recognised.
    expect(list.getScrollNowVal().y).toBeGreaterThan(150)
    expect(list.selectedId).toBe(-1)
    list.scrollTo(0)
    list.unTouch = true
    drag({ x: 360, y: 640 }, { x: 360, y: 840 })
    expect(list.getScrollNowVal().y).toBe(0)
  })

  test('the list is as long as its entries, up to a size', () => {
    const list = listOf(XList, { is: Row, horizontal: true, height: 100 })
    list.data = numbers(2)
    list.setScrollMaxSize(500)
    expect(list.node.width).toBe(200)
    list.data = numbers(9)
    expect(list.node.width).toBe(500)
    // Nine entries are cut to a node width of 500, but listH still tells the whole length, here
    // along the horizontal way.
    expect(list.listH).toBe(900)
  })

  test('a layout can ask for that too; room for the empty mark stays', () => {
    const list = listOf(XList, { is: Row, horizontal: true, height: 100 })
    list.most = 500
    list.data = numbers(2)
    expect(list.node.width).toBe(200)
    // Without entries the list would shrink to nothing, so with a mark to show it takes its full
    // size of 500.
    list.empty = new Node('mark')
    list.data = []
    expect(list.node.width).toBe(500)
  })

  test('a cell that is longer than the screen ends before the next one begins', () => {
    // The template hugs its child, so the height of 'goods' becomes the height of the cell.
    const fill = (template: Node) => {
      Object.assign(template.addComponent(Layout), { flow: 'column', hug: 'height' })
      template.addChild(new Node('goods')).addComponent(Layout).height = 3000
    }
    const list = listOf(XList, { uneven: true, fill })
    list.data = numbers(2)
    advance(0.1)
    const [first, second] = list.live.used.map(({ node }) => node.worldBox())
    expect(second?.height).toBeGreaterThanOrEqual(3000)
    // World y grows upwards and a box begins at its lower edge, so the bottom of the first cell
    // must equal the top of the second.
    expect(first?.y).toBe((second?.y ?? 0) + (second?.height ?? 0))
  })

  test('cells of other lengths lie in their places from their first frame on', () => {
    class Group extends XListItem<number> {
      override dataChanged(): void {
        Object.assign(this.node.getChild('goods')?.getComponent(Layout) ?? {}, { height: this.data })
      }
    }
    const fill = (template: Node) => {
      Object.assign(template.addComponent(Layout), { flow: 'column', hug: 'height' })
      template.addChild(new Node('goods')).addComponent(Layout).height = 100
    }
    const list = listOf(XList, { uneven: true, is: Group, fill })
    list.data = [30, 900, 30, 900]
    advance(0.1)
    list.data = [30, 200, 200, 900]
    // Just one frame passes, so cells measured late would still lie at places worked out from the
    // old lengths 30, 900, 30, 900.
    advance(1 / 60)
    const boxes = [0, 1, 2, 3].map((at) => list.getItemByListId(at)?.worldBox() ?? { y: 0, height: 0 })
    // The top of each cell from the second on is compared with the bottom of the one before. All
    // four exist, since the last begins at 30 + 200 + 200 = 430, within the view.
    expect(boxes.slice(1).map(({ y, height }) => y + height)).toEqual(boxes.slice(0, -1).map(({ y }) => y))
  })

  test('longer cells in place of short ones leave none behind', () => {
    class Group extends XListItem<number> {
      override dataChanged(): void {
        this.node.height = this.data
      }
    }
    const list = listOf(XList, { uneven: true, is: Group })
    // The lengths go from short to long and back. Fewer long cells fill the view, and the nodes
    // set free must leave the content instead of staying there unused.
    for (const heights of [Array(9).fill(90), [200, 200, 900, 200, 900], Array(9).fill(90)]) {
      list.data = heights
      advance(0.1)
      expect(list.content.children).toHaveLength(list.live.used.length)
    }
  })

  test('data given while the list is hidden appear with it', () => {
    const list = listOf(XList, { is: Row })
    list.node.active = false
    list.data = numbers(3)
    // A hidden list makes no cells; it keeps the data and draws them once when it becomes active.
    expect(list.content.children).toHaveLength(0)
    list.node.active = true
    advance(0.1)
    expect(rowAt(list, 2).drawn).toEqual([2])
  })

  test('opening and closing leaves nothing behind', () => {
    const before = census()
    for (let i = 0; i < 20; i++) {
      const list = listOf(XList, { is: Row })
      list.setSelectHandler(Handler.create(null, () => {}))
      list.data = numbers(100)
      advance(0.05)
      // Shrinking from 100 entries to 2 sets cells free before the list is destroyed, so spare
      // cells are covered by the count as well.
      list.data = numbers(2)
      list.node.destroy()
      advance(0.05)
    }
    expect(leaks(before)).toEqual([])
  })
})

describe('UiScrollList', () => {
  const filled = (count: number, settings = {}) => {
    const list = listOf(UiScrollList, { is: Cell, ...settings })
    list.dataProvider = new ArrayCollection(numbers(count))
    advance(0.1)
    return list
  }

  test('places cells from the beginning of the content', () => {
    const list = filled(20, { laytype: LayoutType.VERTICAL, paddingTop: 5, spacingY: 10 })
    // Positions are cell centres measured down from the top: padding 5, two and a half cells, two
    // gaps, so -275.
    expect(list.getItemPos(2)).toEqual({ x: 0, y: -(5 + 100 * 2.5 + 2 * 10) })
    expect(list.contentH).toBe(5 + 19 * 10 + 20 * 100)
  })

  test.each([
    ['narrower than one cell', 60, 1],
    ['as many as fit', 320, 3],
  ])('a grid %s', (_, width, columns) => {
    // Three cells and two gaps need 3 * 100 + 2 * 10 = 320, which just fits; a width of 60 still
    // gets one column.
    const list = filled(6, { laytype: LayoutType.GRID, width, spacingX: 10 })
    const first = list.itemList.filter(({ node }) => node.y === list.itemList[0]?.node.y)
    expect(first).toHaveLength(columns)
  })

  test('a short run lies in the middle when that is wanted', () => {
    const list = filled(2, { laytype: LayoutType.HORIZONTAL, isHorizontalCenter: true, height: 100, paddingLeft: 30 })
    // The two cells take 200 of 300, which leaves 50 on either side and centres at 100 and 200.
    // The left padding counts in contentW but does not shift them.
    expect([list.getItemPos(0).x, list.getItemPos(1).x]).toEqual([100, 200])
    expect([list.contentW, list.content.width]).toEqual([230, 300])
  })

  test('active tells whether an entry is on the screen', () => {
    // Here each entry keeps a node of its own, so active is what tells the visible ones apart.
    const list = filled(12, { isVirtul: false })
    const onScreen = () => numbers(12).filter((i) => list.getItemNodeByIndex(i)?.active)
    list.moveTo(11)
    // The offset stops at 1200 - 500 = 700, which shows entries 7 to 11; at the top, entry 5
    // begins just where the view ends and does not count.
    expect(onScreen()).toEqual([7, 8, 9, 10, 11])
    list.moveTo(0)
    expect(onScreen()).toEqual([0, 1, 2, 3, 4])
  })

  test('follows its collection', () => {
    const list = filled(3)
    const entries = list.dataProvider as ArrayCollection<number>
    const data = () => list.itemList.map(({ component }) => component?.data)
    entries.addItem(9)
    expect(data()).toEqual([0, 1, 2, 9])
    entries.removeItemAt(0)
    expect(data()).toEqual([1, 2, 9])
    // The new entry comes first and its index second: 5 takes the place of 2.
    entries.replaceItemAt(5, 1)
    expect(data()).toEqual([1, 5, 9])
    entries.replaceAll([])
    expect(list.content.children).toHaveLength(0)
  })

  test('a click tells slot, index, entry and node; a closed function refuses it', () => {
    const clicked = vi.fn()
    const list = filled(0)
    list.setClickListener(Handler.create(null, clicked))
    list.dataProvider = new ArrayCollection([{ openId: 0 }, {}])
    advance(0.1)
    tap(list.getItemNodeByIndex(1) as never)
    expect(clicked.mock.lastCall?.[0]).toMatchObject({ vIndex: 1, index: 1, itemNode: list.getItemNodeByIndex(1) })
    expect(list.selectedIndex).toBe(1)
    // The callback's answer of false stops the tap before the click listener, so the count stays
    // at one.
    list._changingCallBack = () => false
    tap(list.getItemNodeByIndex(0) as never)
    expect(clicked).toHaveBeenCalledTimes(1)
  })

  test('a selection asked for before there are entries waits for them', () => {
    const clicked = vi.fn()
    const list = filled(0)
    list.setClickListener(Handler.create(null, clicked))
    // The list is still empty, so index 40 is kept until entries come, and then clicked once and
    // scrolled into view.
    list.setClickIndex(40)
    expect(clicked).not.toHaveBeenCalled()
    list.dataProvider = new ArrayCollection(numbers(60))
    advance(0.1)
    expect(clicked).toHaveBeenCalledTimes(1)
    expect(clicked.mock.lastCall?.[0]).toMatchObject({ index: 40, itemData: 40 })
    expect(list.getItemNodeByIndex(40)?.active).toBe(true)
  })

  test('a fling past all cells covers the view again', () => {
    const list = filled(1000)
    // Offset 50000 puts entry 500 at the top and 504 at the bottom. The nine cells must cover
    // these five with spare ones at both ends, although none of the old cells was near.
    list.scrollToOffSet({ y: 50000 })
    expect(list.getItemNodeByIndex(502)?.active).toBe(true)
    expect(list.beginItem?.index).toBeLessThan(500)
    expect(list.endedItem?.index).toBeGreaterThan(504)
    expect(list.itemList).toHaveLength(9)
  })

  test('the size is told in the next frame', () => {
    const list = filled(3)
    const complete = vi.fn()
    list.setCompleteHandler(Handler.create(null, complete))
    list.dataProvider?.replaceAll(numbers(8))
    // The handler must not run inside replaceAll; it runs once in the frames that follow.
    expect(complete).not.toHaveBeenCalled()
    advance(0.1)
    expect(complete).toHaveBeenCalledTimes(1)
  })

  test('cells follow a list that changes its size', () => {
    const list = filled(50)
    const before = list.itemList.length
    list.height = 900
    // The view grows from 500 to 900, and one frame has to be enough to add the missing cells.
    advance(1 / 60)
    expect(list.itemList.length).toBeGreaterThan(before)
  })
})
