/*
 * Runs whole adapters on a small scene and checks what the player would see: lines, cells,
 * selection, drawing and cleaning up. A test builds a list with adapterOf, sets its sources, lets
 * frames pass with advance and then reads the cells through itemsOf. Changes to the entries show
 * in the cells only after advance, except where a test shows that something happens at once. In
 * most of the tests the entries are plain numbers equal to their indexes.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Handler } from '../../../app/Handler'
import { game, Layout, Mask, Node, ScrollView } from '../../../engine'
import { advance, census, leaks, tap } from '../../../engine/testing'
import { log } from '../../../framework/log'
import { testScreens } from '../testing'
import { ComHolderItem } from './ComHolderItem'
import { ComScrollAdapter } from './ComScrollAdapter'
import { AdapterEnum, WrapMode } from './enums'

const { Select_Type, Item_Select_Type } = AdapterEnum
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i)

class Title extends ComHolderItem {}
/**
 * Records the stages it is asked to draw, so tests can tell how often and in which order a cell
 * was drawn.
 */
class Thing extends ComHolderItem {
  stages: number[] = []
  override dataChanged(stage: number): void {
    this.stages.push(stage)
  }
}

const templateOf = (width: number, height: number, is: new () => ComHolderItem) => {
  const node = new Node('template').setSize(width, height)
  node.addComponent(is)
  return node
}

/**
 * Builds a view of 330 by 500 with two templates: index 0 is a Thing of 100 by 100, index 1 a
 * Title of 330 by 50. The node joins the scene last, when the scroll view, the templates and the
 * settings are in place.
 */
function adapterOf(settings: Partial<ComScrollAdapter> = {}): ComScrollAdapter {
  const node = new Node('list').setSize(330, 500)
  const view = node.addChild(new Node('view').setSize(330, 500))
  view.addComponent(Mask)
  const content = view.addChild(new Node('content'))
  Object.assign(node.addComponent(ScrollView), { view, content })
  const templets = [templateOf(100, 100, Thing), templateOf(330, 50, Title)]
  const adapter = Object.assign(node.addComponent(ComScrollAdapter), { templets, ...settings })
  game.root.addChild(node)
  return adapter
}

/**
 * Sorts a copy by entry index, since the order of the live cells need not be that of the list. The
 * cast to Thing also covers Titles, so `stages` may only be read where the cells are Things.
 */
const itemsOf = (adapter: ComScrollAdapter) =>
  [...adapter.viewManager.live.used]
    .sort((a, b) => a.index - b.index)
    .map(({ node }) => node.getComponentInChildren(ComHolderItem) as Thing)

beforeEach(() => testScreens())

describe('entries of two kinds', () => {
  const mixed = () => {
    const adapter = adapterOf({ gap: [10, 10] })
    adapter
      .setTempletSelector(null, (entry: unknown) => (typeof entry === 'string' ? 1 : 0))
      .setElementIniter(null, (entry: unknown) => {
        // Wrap on both sides breaks the line before and after a title, whatever its neighbour
        // says; Auto lets things fill a line until the room runs out.
        const mode = typeof entry === 'string' ? WrapMode.Wrap : WrapMode.Auto
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
    return adapter
  }

  test('titles have lines of their own, things lie side by side', () => {
    const adapter = mixed()
    adapter.sources = ['one', 1, 2, 3, 4, 'two', 5]
    advance(0.1)
    // Three things take 3 * 100 + 2 * 10 = 320 of 330, and a fourth would need 430. Starts add up
    // from heights and gaps: 0 + 50 + 10 = 60, 60 + 100 + 10 = 170, 170 + 100 + 10 = 280, 280 + 50
    // + 10 = 340.
    expect(adapter.layoutManager.groups.map(({ first, last, start }) => [first, last, start])).toEqual([
      [0, 0, 0],
      [1, 3, 60],
      [4, 4, 170],
      [5, 5, 280],
      [6, 6, 340],
    ])
    // Thing 4 is alone in its line, yet begins where a full line does: (330 - 320) / 2 = 5 from
    // the edge.
    expect(adapter.modelManager.get(4)?.position.x).toBe(adapter.modelManager.get(1)?.position.x)
    expect(itemsOf(adapter).map((item) => [item.constructor, item.data])).toEqual([
      [Title, 'one'],
      ...[1, 2, 3, 4].map((i) => [Thing, i]),
      [Title, 'two'],
      [Thing, 5],
    ])
  })

  test('cells of one kind are never used for the other', () => {
    const adapter = mixed()
    adapter.sources = numbers(400).map((i) => (i % 10 === 0 ? `title ${i}` : i))
    // Jumps down and back up, so that cells have to change their entries between the checks.
    for (const share of [0.2, 0.5, 0.9, 0.1]) {
      adapter.scrollToPercentage(0, share)
      advance(0.1)
      for (const item of itemsOf(adapter)) {
        expect(item.constructor).toBe(typeof item.data === 'string' ? Title : Thing)
      }
    }
    expect(adapter.scrollManager.content.children.length).toBeLessThan(40)
  })
})

test('data and scrolling of one frame take effect at its end, in their order', () => {
  const adapter = adapterOf()
  adapter.sources = numbers(100)
  adapter.scrollToModelIndex(0, 50)
  // Nothing is drawn yet: both the entries and the scrolling wait for the frame to end.
  expect(adapter.viewManager.live.used).toHaveLength(0)
  advance(1 / 60)
  // Here an entry has a line of its own, 100 high and without gaps, so entry 50 starts at 5000.
  // The view reaches to 5500 and thus shows entry 52 as well.
  expect(adapter.scrollManager.position).toBe(5000)
  expect(itemsOf(adapter).map(({ data }) => data)).toContain(52)
})

test('a list that still scrolls can get fewer entries', () => {
  const adapter = adapterOf()
  adapter.sources = numbers(100)
  advance(0.1)
  adapter.scrollToFooter(1)
  // Half of the one second scroll has passed, so the list is still under way when its entries are
  // replaced.
  advance(0.5)
  adapter.sources = numbers(4)
  advance(0.1)
  // Four lines are 400 long, less than the view of 500, so the list has to go back to 0 for them
  // all to show.
  expect(itemsOf(adapter).map(({ data }) => data)).toEqual(numbers(4))
})

test('entries that come or go move the cells of the others', () => {
  const adapter = adapterOf()
  adapter.sources = ['b', 'c', 'd']
  advance(0.1)
  const [first] = itemsOf(adapter)
  adapter.insertItemsAt('a', 0)
  // The model has its new number before the frame ends, while the cells still wait for the layout.
  expect(adapter.modelManager.get(1)?.data).toBe('b')
  advance(0.1)
  expect(itemsOf(adapter).map(({ data }) => data)).toEqual(['a', 'b', 'c', 'd'])
  // The cell of 'b' is the same object in its new place, and was not drawn a second time.
  expect(itemsOf(adapter)[1]).toBe(first)
  expect(first?.stages).toEqual([0])
  adapter.removeItems(1)
  advance(0.1)
  expect(itemsOf(adapter).map(({ data }) => data)).toEqual(['a', 'c', 'd'])
  adapter.replaceAll([])
  // No advance is needed here, as clearing takes effect at once.
  expect(itemsOf(adapter)).toHaveLength(0)
})

test('an entry that comes above the last one, while the list stands at its end, leaves each cell once', () => {
  const adapter = adapterOf()
  adapter.sources = numbers(10)
  adapter.scrollToFooter(0)
  advance(0.1)
  for (const entry of [20, 21]) {
    // The index is taken anew in each round: 9 for the first entry and 10 for the second, which
    // puts both between 8 and the last entry, 9.
    adapter.insertItemsAt(entry, adapter.sources.length - 1)
    advance(0.1)
  }
  const shown = itemsOf(adapter).map(({ data }) => data)
  expect([shown.slice(-4), new Set(shown).size]).toEqual([[8, 20, 21, 9], shown.length])
  // Counts the nodes too, so a cell that was left in the content without being in use would show
  // up.
  expect(adapter.scrollManager.content.children).toHaveLength(shown.length)
})

test('without a template there is nothing to show', () => {
  const adapter = adapterOf({ templets: [] })
  // insert makes no model and so does not throw; the missing template is first noticed in get.
  adapter.modelManager.insert([1])
  expect(() => adapter.modelManager.get(0)).toThrow('预制体不能为空')
})

describe('selection', () => {
  const choose = (type: 1 | 2, item: 1 | 2 | 3) => {
    const adapter = adapterOf()
    adapter.selectedType = type
    adapter.sources = numbers(4)
    advance(0.1)
    // Set on the cells and not on the templates, so it has to wait for the frame that makes them.
    for (const one of itemsOf(adapter)) {
      one.selectedType = item
    }
    const changed = vi.fn()
    adapter.modelManager.on(AdapterEnum.Event_Type.SELECT_CHANGED, changed)
    const tapped = (...indexes: number[]) => {
      for (const index of indexes) {
        // Looked up for each tap. All four entries fit into the view, so the place among the cells
        // equals the entry's index.
        tap((itemsOf(adapter)[index] as Thing).node)
      }
    }
    return { adapter, changed, tapped }
  }

  // The last two columns are the selected index after two taps on entry 1, and the number of
  // change events.
  test.each([
    ['selects and lets go', Item_Select_Type.REVERSIBLE, -1, 2],
    ['selects again', Item_Select_Type.REPEATABLE, 1, 2],
    ['selects once', Item_Select_Type.UNREPEATABLE, 1, 1],
  ])('a second tap %s', (_, type, selected, changes) => {
    const { adapter, changed, tapped } = choose(Select_Type.SINGLE, type)
    tapped(1, 1)
    expect(adapter.selectedIndex).toBe(selected)
    expect(changed).toHaveBeenCalledTimes(changes)
  })

  test('several at once, none of them twice', () => {
    const { adapter, tapped } = choose(Select_Type.MULTIPLE, Item_Select_Type.REVERSIBLE)
    // The repeated 2 is dropped, giving 2 and 3. Tapping 0 adds it and tapping 3 takes it away,
    // which leaves [2, 0] in the order of selection.
    adapter.selectedIndexes = [2, 2, 3]
    tapped(0, 3)
    expect(adapter.selectedIndexes).toEqual([2, 0])
    expect(itemsOf(adapter).map(({ selected }) => selected)).toEqual([true, false, true, false])
  })
})

describe('drawing', () => {
  test('heavy cells draw in stages, some cells a frame, the first ones first', () => {
    const adapter = adapterOf({ frameByFrameRenderNum: 2 })
    for (const template of adapter.templets) {
      // Set on the templates before there are entries, so that cells have the values from their
      // first drawing on. Two extra frames make the stages 0, 1 and 2.
      Object.assign(template.getComponent(ComHolderItem) as Thing, { extraFrames: 2, framesGap: 1 })
    }
    adapter.sources = numbers(5)
    // the first frame makes the cells, in the second one they start
    advance(3 / 60)
    expect(itemsOf(adapter).map(({ frameIndex }) => frameIndex)).toEqual([1, 1, 1, 1, 0])
    advance(0.2)
    for (const { stages } of itemsOf(adapter)) {
      expect(stages.slice(-3)).toEqual([0, 1, 2])
    }
    const [first] = itemsOf(adapter)
    // Emptied in place, so only the drawings that follow are compared.
    first?.stages.splice(0)
    adapter.updateItemAt(0, true)
    expect(first?.stages).toEqual([0, 1, 2])
    // a whole cell stays whole while it is drawn again in stages; applyChanged draws all stages at once
    first?.stages.splice(0)
    adapter.updateItemAt(0)
    expect([first?.stages, first?.isWhole]).toEqual([[0], true])
    advance(0.2)
    first?.stages.splice(0)
    first?.applyChanged()
    expect(first?.stages).toEqual([0, 1, 2])
  })

  test('cells that leave before they are whole hold back no others', () => {
    const adapter = adapterOf({ frameByFrameRenderNum: 1 })
    for (const template of adapter.templets) {
      Object.assign(template.getComponent(ComHolderItem) as Thing, { extraFrames: 1, framesGap: 1 })
    }
    adapter.sources = numbers(20)
    advance(2 / 60)
    // Moves on after two frames, when at one cell a frame the first five cannot all be whole.
    // Those that leave must not keep the places of the new ones.
    adapter.scrollToModelIndex(0, 10)
    advance(1)
    const drawn = itemsOf(adapter).map(({ frameIndex }) => frameIndex)
    expect([drawn.length > 0, new Set(drawn)]).toEqual([true, new Set([1])])
  })

  test('handlers draw cells without a class; one that fails leaves the others alone', () => {
    const adapter = adapterOf()
    // Silences the log, because the handler below throws on purpose.
    log.sink = () => {}
    const calls: string[] = []
    const note = (name: string) =>
      Handler.create(null, (item: ComHolderItem) => {
        // Noted before the throw, so the calls for entry 0 are listed as well.
        calls.push(`${name} ${item.data}`)
        if (item.data === 0) {
          throw new Error('cannot draw')
        }
      })
    adapter.setHolderHandlers({ init: note('init'), render: note('render'), clear: note('clear') })
    adapter.sources = numbers(2)
    advance(0.1)
    adapter.replaceAll([5])
    advance(0.1)
    // Entry 5 has a render but no init, since it takes over a cell that was already set up.
    expect(calls).toEqual(['init 0', 'render 0', 'init 1', 'render 1', 'clear 0', 'clear 1', 'render 5'])
  })

  test('margins lie around the item, and cells that grow push the others on', () => {
    const adapter = adapterOf()
    adapter.sources = numbers(3)
    advance(0.1)
    const [item] = itemsOf(adapter)
    Object.assign(item as Thing, { marginTop: 10, marginBottom: 30, marginLeft: 20, marginRight: 20 })
    advance(0.1)
    // 100 + 20 + 20 across and 100 + 10 + 30 down.
    expect([item?.node.parent?.width, item?.node.parent?.height]).toEqual([140, 140])
    // Equal margins at the sides keep x at 0. The lower margin is larger by 20, which lifts the
    // item by half of that, as y points up.
    expect([item?.node.x, item?.node.y]).toEqual([0, 10])
    expect(adapter.layoutManager.groups.map(({ start }) => start)).toEqual([0, 140, 240])
  })
})

test('nothing stays behind', () => {
  const before = census()
  // Repeated, so that anything a list leaves behind would add up.
  for (let i = 0; i < 10; i++) {
    const adapter = adapterOf()
    adapter.templets[0]?.addComponent(Layout)
    adapter.sources = numbers(50)
    advance(0.1)
    adapter.node.destroy()
    advance(0.1)
  }
  expect(leaks(before)).toEqual([])
})
