/*
 * Checks which tab of a strip is selected, who hears of it, how its cells look and which red dots
 * they carry. The tests build a strip from one template cell in a fresh game, give it data, and
 * then tap cells or set the selection by code. Before they read what depends on a later frame they
 * call advance, which lets the game run on by that many seconds.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { ArrayCollection } from '../../app/utils/ArrayCollection'
import { game, Label, type Node, Sprite } from '../../engine'
import { advance, tap } from '../../engine/testing'
import { RdComp } from '../red/RdComp'
import { RdMgr } from '../red/RdMgr'
import { TabBar } from './TabBar'
import { TabBarCom } from './TabBarCom'
import { PageTabBarItem, TabBarComItem, type TabRecord } from './tabCells'
import { listOf, testScreens } from './testing'

const checkOpenLimit = vi.spyOn(GameUtils, 'checkOpenLimit').mockReturnValue(true)

beforeEach(() => testScreens({ rd: RdMgr }))

/**
 * Cells are 100 wide unless a test says otherwise, so 500 has room for five and the two or three
 * tabs used here can all be tapped. The given settings come last and win over the defaults.
 */
const strip = (settings = {}) => {
  const tabs = listOf(TabBar, { is: TabBarComItem, horizontal: true, height: 100, width: 500, ...settings })
  // The text node is renamed before data is set, because the colour test looks it up in the cells
  // as labelTxt.
  const label = tabs.tmpNode.getChild('labText') as Node
  label.name = 'labelTxt'
  return tabs
}

test('the first tabs select one, and its listener hears of it however late it comes', () => {
  const clicked = vi.fn()
  const tabs = strip()
  tabs.dataProvider = new ArrayCollection([{ text: 'a' }, { text: 'b' }])
  // The data is there first and the listener follows in the same frame; it still hears of tab 0,
  // and only once.
  tabs.setClickListener(Handler.create(null, clicked))
  advance(0.1)
  expect(clicked.mock.calls.map(([record]) => record.index)).toEqual([0])
  tap(tabs.getItemNodeByIndex(1) as Node)
  expect(clicked.mock.calls.map(([record]) => record.itemData.text)).toEqual(['a', 'b'])
  expect(tabs.getItemNodeByIndex(1)?.getComponent(TabBarComItem)?.selected).toBe(true)
  expect(tabs.getItemNodeByIndex(0)?.getComponent(TabBarComItem)?.selected).toBe(false)
})

test('a screen that names its tab hears of that one alone', () => {
  const clicked = vi.fn()
  const tabs = strip()
  tabs.setClickListener(Handler.create(null, clicked))
  tabs.dataProvider = new ArrayCollection([{}, {}, {}])
  // Chosen before the first frame, this takes the place of the usual first tab: the calls are [2],
  // not [0, 2].
  tabs.setClickIndex(2)
  advance(0.1)
  expect(clicked.mock.calls.map(([record]) => record.index)).toEqual([2])
})

test('a strip tells which tab is chosen, by a tap or by code, unless its cell refuses', () => {
  const chosen = vi.fn()
  const tabs = strip().setListData([{ text: 'a' }, { text: 'b' }, { text: 'c' }])
  tabs.setSelectHandler((_: Node, index: number, { text }: { text: string }) => chosen(index, text))
  tabs.selectedId = 1
  advance(0.1)
  // Tab 1 is already chosen by code, so the assignment and this tap together give a single call.
  tap(tabs.getChildAt(1) as Node)
  expect(chosen.mock.calls).toEqual([[1, 'b']])
  // The refusal belongs to this one cell. The tap that follows leaves selectedId at 1 and the
  // count of calls at 1.
  tabs
    .getChildAt(2)
    ?.getComponent(TabBarComItem)
    ?.setChanging(() => false)
  tap(tabs.getChildAt(2) as Node)
  expect([tabs.selectedId, chosen.mock.calls.length]).toEqual([1, 1])
  tap(tabs.getChildAt(0) as Node)
  // Tab 0 is selected already, yet the assignment is told as well: the tap and this line add two
  // equal entries.
  tabs.selectedId = 0
  expect(chosen.mock.calls.slice(1)).toEqual([
    [0, 'a'],
    [0, 'a'],
  ])
})

test('a single tab is hidden when it is no choice', () => {
  const tabs = strip({ isSingleHide: true })
  tabs.dataProvider = new ArrayCollection([{}])
  expect(tabs.node.active).toBe(false)
  // The strip has to follow changes inside its collection: one item more makes two, and the node
  // shows again without a new dataProvider.
  tabs.dataProvider.addItem({})
  expect(tabs.node.active).toBe(true)
})

test('words and colours tell the selected tab', () => {
  const tabs = strip()
  // The first colour of labColor is for the selected state, the second for the other one: tab 1
  // starts with 445566 and turns to 112233 once it is chosen. Tab 0 has no pair and shows the
  // default colours.
  tabs.dataProvider = new ArrayCollection([{ text: 'a' }, { text: 'b', labColor: ['112233', '445566'] }])
  advance(0.1)
  const colour = (i: number) => tabs.getItemNodeByIndex(i)?.getChild('labelTxt')?.getComponent(Label)?.colour
  expect([colour(0), colour(1)]).toEqual(['#441B0A', '#445566'])
  tabs.setClickIndex(1)
  expect([colour(0), colour(1)]).toEqual(['#DECBA2', '#112233'])
})

test('red dots by tab position', () => {
  const tabs = strip()
  tabs.node.name = 'tabNode'
  // Node is imported as a type only, so the constructor is borrowed from a node at hand. The strip
  // gets its name and its place below the parent before TabBarCom is added there.
  const com = game.root.addChild(new (tabs.node.constructor as new (name: string) => Node)('tabs'))
  com.addChild(tabs.node)
  const bar = com.addComponent(TabBarCom)
  // The red dots go by position, and 0 means none. The list is one shorter than the tabs, so the
  // third has none either; the missing y of the offset stays 0.
  bar.setTabData([{}, {}, {}]).setRed([0, 70020301]).setOffXY({ x: 5 })
  advance(0.1)
  const dots = [0, 1, 2].map((i) => tabs.getItemNodeByIndex(i)?.getComponent(RdComp)?.redId ?? 0)
  expect(dots).toEqual([0, 70020301, 0])
  expect([bar.itemRedOffX, bar.itemRedOffY]).toEqual([5, 0])
})

test('a tab shows its own present badge, and never the badge of the tab that used its cell before', async () => {
  useTables({ RedDot: { RedDot: [{ id: 3 }] } })
  RdMgr.init()
  const tabs = strip()
  tabs.dataProvider = new ArrayCollection<TabRecord>([{ rdId: 3 }])
  const isLit = () => tabs.getItemNodeByIndex(0)?.getComponent(RdComp)?.target?.active ?? false
  // The same cell goes through all counts in turn: it has to light up, stay lit from 4 to 3, go
  // out at 0 and light up again.
  for (const [count, lit] of [
    [0, false],
    [1, true],
    [4, true],
    [3, true],
    [0, false],
    [2, true],
  ] as const) {
    RdMgr.setRdTimes(3, count)
    advance(0.1)
    expect(isLit(), `${count}`).toBe(lit)
  }
  // The new record names no red dot. Count 5 for id 3 must therefore leave the cell at index 0
  // dark, although it showed that id before.
  tabs.dataProvider = new ArrayCollection<TabRecord>([{}])
  advance(0.1)
  RdMgr.setRdTimes(3, 5)
  advance(0.1)
  expect(isLit()).toBe(false)
})

test('a page tab of a closed function is grey and names no title', () => {
  checkOpenLimit.mockReturnValue(false)
  const tabs = listOf(TabBar, { is: PageTabBarItem, horizontal: true, height: 100 })
  tabs.tmpNode.getChild('labText')?.addComponent(Sprite)
  // The spies sit on the prototype because the cells don't exist until the data is set.
  const image = vi.spyOn(PageTabBarItem.prototype, 'updateImg')
  const told = vi.spyOn(PageTabBarItem.prototype, 'dispatchEvent')
  tabs.dataProvider = new ArrayCollection([{ img: 'shop', mod: '1100#5' }])
  advance(0.1)
  expect(image).toHaveBeenLastCalledWith('xbg', 'picture@systab/shop_s')
  expect(told).not.toHaveBeenCalled()
  // The mock is shared by the whole file, so its usual answer is put back.
  checkOpenLimit.mockReturnValue(true)
})
