/*
 * Checks how counts set through RdMgr travel up the tree of badges, and how components show them
 * on nodes. Each test starts from the same small tables, with RdMgr.init run after they are in
 * place. The tests of the tree set counts with setRdTimes and compare either the counts by id or
 * the order of the events gathered in `told`. The tests of the components hang nodes under
 * game.root, and advance a frame before they read where a dot lies.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { game, MemorySource, Node, ScrollView } from '../../engine'
import { advance, census, leaks, settled } from '../../engine/testing'
import '../../features'
import { useTables } from '../../app/cfg/testing'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { log } from '../../framework/log'
import { testScreens } from '../testing'
import { ListRedCom } from './ListRedCom'
import { RdComp, RdPosition } from './RdComp'
import { RdMgr } from './RdMgr'

/**
 * Events of 8, 9 and 10 aren't gathered, so the test that uses them can only compare counts.
 */
const ids = [7001, 1, 2, 3, 4, 5, 6, 7]
let told: string[]

/**
 * The size enters the expected places of the dot below: half of 20 is the 10 in those sums.
 */
const image = (file: string) => ({ kind: 'image', file, size: [20, 20] }) as const
const pictures = () =>
  new MemorySource(
    {
      resources: {
        assets: { 'gui/common/img/common1/red_01': image('a'), 'gui/common/img/common1/red_03': image('b') },
      },
    },
    { 'resources/a': '', 'resources/b': '' },
  )

beforeEach(async () => {
  await testScreens(pictures())
  log.sink = () => {}
  // Row 4 names a parent, 99, that has no row itself. Badge 7 depends on the system `shut`, which
  // asks for vip 5. Rows 8, 9 and 10 form a chain, and its middle badge is the red_dot of an icon
  // that depends on `shut` too.
  useTables({
    RedDot: {
      RedDot: [
        { id: 7001 },
        { id: 1 },
        { id: 2, parent: [1] },
        { id: 3, parent: [2], new: 1 },
        { id: 4, parent: [2, 99] },
        // two that name each other
        { id: 5, parent: [6] },
        { id: 6, parent: [5] },
        { id: 7, parent: [1], system_id: 'shut' },
        { id: 8 },
        { id: 9, parent: [8] },
        { id: 10, parent: [9] },
      ],
    },
    Systemopen: {
      SystemOpen: [{ id: 'shut', open_vip: 5 }],
      Icon: [{ id: 1, name: '', open: 'shut', icon_pos: 2, sort: 1, red_dot: 9 }],
    },
  })
  RdMgr.init()
  told = []
  for (const id of ids) {
    GmsMgr.rd.on(id, (name, count) => told.push(`${name}:${count}`))
  }
})

const counts = (...of: number[]) => of.map((id) => RdMgr.checkRedTimes(id))

describe('the tree', () => {
  test('lights all badges above a badge, topmost first, until the last one below them goes out', () => {
    RdMgr.setRdTimes(3, 3)
    // The badge that was set carries its own count of 3, while 2 and 1 above it are told 1.
    expect(told).toEqual(['1:1', '2:1', '3:3'])
    RdMgr.setRdTimes(4)
    RdMgr.setRdTimes(3, 0)
    // Badge 2 had two lit children, 3 and 4. With 3 out, one is left, so 2 and 1 stay lit.
    expect(counts(1, 2, 3, 4)).toEqual([1, 1, 0, 1])
    RdMgr.setRdTimes(4, 0)
    expect(counts(1, 2, 3, 4)).toEqual([0, 0, 0, 0])
  })

  test('leaves a closed system dark, and can always clear it', () => {
    RdMgr.setRdTimes(7)
    expect(told).toEqual([])
    RdMgr.setRdTimes(7, 0)
    // Clearing is announced even though the badge never became lit, and again from the top down.
    expect(told).toEqual(['1:0', '7:0'])
  })

  test('lights the badge of a closed system when the system opens, unless the badge was cleared', () => {
    const open = () => useTables({ Systemopen: { SystemOpen: [] } })
    RdMgr.setRdTimes(7, 2)
    // The system is still closed, so the count of 2 is held back; once the system is open, the
    // same call brings out that 2, not just a 1.
    RdMgr.lightHeld()
    expect(counts(1, 7)).toEqual([0, 0])
    open()
    RdMgr.lightHeld()
    expect(counts(1, 7)).toEqual([1, 2])
    // Clearing must also drop what was held, or the next lightHeld would light the badge again.
    RdMgr.setRdTimes(7, 0)
    RdMgr.lightHeld()
    expect(counts(1, 7)).toEqual([0, 0])
  })

  test('keeps the badge of a page dark until the page opens', () => {
    RdMgr.setRdTimes(10)
    RdMgr.lightHeld()
    // Badge 10 itself is lit; the darkness begins at 9, which belongs to the closed icon, and so 8
    // gets nothing from below.
    expect(counts(8, 9, 10)).toEqual([0, 0, 1])
    vi.spyOn(models.RoleModel, 'vip', 'get').mockReturnValue(5)
    RdMgr.lightHeld()
    expect(counts(8, 9, 10)).toEqual([1, 1, 1])
    vi.restoreAllMocks()
  })

  test('refuses badges that lie above each other', () => {
    // Each row names the other as its parent. If both links were made, RedDotNode.isBelow could
    // climb round the ring without end.
    RdMgr.setRdTimes(5)
    RdMgr.setRdTimes(6)
    expect(counts(5, 6)).toEqual([1, 1])
  })

  test('knows new things from plain ones', () => {
    RdMgr.setRdTimes(3)
    // Badge 3 has `new` set, and 2 counts as new while 3 is its only lit child. Badge 1 doesn't,
    // although 2 lies right below it.
    expect([1, 2, 3, 4].map((id) => RdMgr.checkRedisNew(id))).toEqual([false, true, true, false])
    RdMgr.setRdTimes(4)
    expect(RdMgr.checkRedisNew(2)).toBe(false)
  })

  test('grows the badges of events when they are asked for', () => {
    RdMgr.setRdTimes(8100203)
    expect([RdMgr.getNode(8100203)?.parents.length, counts(7001)]).toEqual([0, [0]])
    RdMgr.setRdTimes(91002031)
    expect(counts(7001, 8100000, 8100203, 91002031)).toEqual([1, 1, 1, 1])
    expect([RdMgr.getNode(99), RdMgr.getNode(900001)]).toEqual([undefined, undefined])
  })
})

test('a badge that the table lacks stays dark, lights no event, and is told once', () => {
  const said: string[] = []
  log.sink = (level, _, parts) => void said.push(`${level} ${parts}`)
  for (const id of [99, 7020040101]) {
    RdMgr.setRdTimes(id)
    game.root.addChild(new Node('host')).addComponent(RdComp).setRedID(id)
    expect(counts(id, 7001)).toEqual([0, 0])
  }
  // The whole list is compared, so a second message about the same id would fail the test,
  // although each id is used by RdMgr and by a component.
  expect(said).toEqual([99, 7020040101].map((id) => expect.stringMatching(`^error .* ${id}\\b`)))
})

describe('a badge', () => {
  const badge = () => game.root.addChild(new Node('host')).setSize(100, 50).addComponent(RdComp)

  test('follows one id, or any of several, and lets go of all with its node', async () => {
    const before = census()
    const own = badge().setRedID(3)
    expect(own.target).toBe(null)
    RdMgr.setRdTimes(3)
    await settled()
    expect([own.times, own.target?.active]).toEqual([1, true])
    // The new ids replace the old one: 3 is still lit, yet the dot goes out because 4 and 7 are
    // dark.
    own.setRedIDs([4, 7]).setOffset([6, -4])
    expect(own.target?.active).toBe(false)
    RdMgr.setRdTimes(4)
    advance(0.05)
    // the dot is 20 wide, and 6 and -4 from the upper right corner
    expect([own.target?.active, own.target?.x, own.target?.y]).toEqual([true, 50 - 10 - 6, 25 - 10 + 4])
    own.position = RdPosition.Bottom_Central
    advance(0.05)
    // At an edge the offset counts inward, so the -4 pushes the dot outward: up at the top, to 19,
    // and down at the bottom, to -19. Along the centre the 6 is simply added.
    expect([own.target?.x, own.target?.y]).toEqual([6, -25 + 10 - 4])
    // without an id, or with none of several, there is no dot
    for (const none of [0, []]) {
      // Returns to the lit badge 3 first, so that each way of naming no id has a dot to put out.
      own.setRedIDs([]).setRedID(3)
      expect(own.target?.active).toBe(true)
      own.setRedIDs(none)
      own.setRedID(0)
      expect(own.target?.active).toBe(false)
    }
    own.node.destroy()
    advance(0.05)
    told = []
    // The node is gone by now; a listener left behind by the component would still be reached by
    // this change.
    RdMgr.setRdTimes(3, 0)
    expect(leaks(before)).toEqual([])
  })

  test('shows a count that code sets, also when its node is shown later', () => {
    const node = new Node('host')
    const own = node.addComponent(RdComp)
    // The node isn't in the tree yet, so the count is kept but no dot is made until addChild.
    own.rdChange(null, 3)
    expect(own.target).toBe(null)
    game.root.addChild(node)
    expect([own.times, own.target?.active]).toEqual([3, true])
    own.rdChange(null, 0)
    expect(own.target?.active).toBe(false)
  })
})

test('a list shows a mark for a badge out of view until the badge comes into view', () => {
  const list = game.root.addChild(new Node('list')).setSize(300, 100)
  const view = list.addChild(new Node('view')).setSize(300, 100)
  const content = view.addChild(new Node('content'))
  content.setAnchor(0, 0.5).setSize(800, 100).setPosition(-150, 0)
  for (let at = 0; at < 8; at++) {
    content.addChild(new Node(`cell${at}`)).setSize(100, 100)
  }
  const scroll = Object.assign(list.addComponent(ScrollView), { content, view, horizontal: true, vertical: false })
  const mark = list.addChild(new Node('mark'))
  // Counted by index in cells of 100, badge 4 at index 5 spans 500 to 600, beyond the 300 that the
  // view shows. After the scroll to 250 the view reaches 550, which takes in part of that cell.
  // The nulls are cells without a badge.
  const own = Object.assign(list.addComponent(ListRedCom), { imgRed: mark }).setRedList([1, 2, 3, null, null, 4])
  advance(0.05)
  expect(mark.active).toBe(false)
  RdMgr.setRdTimes(4)
  expect(mark.active).toBe(true)
  scroll.scrollTo({ x: 250, y: 0 }, 0)
  own.onChangeRed()
  expect(mark.active).toBe(false)
})
