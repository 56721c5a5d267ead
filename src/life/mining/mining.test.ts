/*
 * Plays the mining window against a simulated world and checks that the client's shaft and the
 * world's stay equal. Touches and presses go through the window's own nodes, `sent` reads the
 * requests that the client made, and `player.net.receive` hands it messages directly. Some tests
 * also set `model()` or `state()` by hand to reach a situation quickly. The seconds given to
 * `touch`, `press` and `pass` decide whether an action meets a shaft at rest or one still in
 * motion, so they are part of what is tested. Toasts gather in one shared list, which `beforeEach`
 * empties.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node, ScrollView, Sprite } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { dot, open, type Playing, pass, play, press, sent } from '../../playing'
import { TREASURE_CARD } from '../../welfare/WelfareVal'
import { MiningGuide } from './MiningGuide'
import { MiningModel } from './MiningModel'
import { MiningNodes } from './MiningNode'
import { MiningWin } from './MiningWin'
import { samples } from './samples'
import { BOMB, DRILL, PICK, type Shaft } from './shaft'

/** of the screen */
const MIDDLE = 640
let player: Playing
const toasts: unknown[] = []

const model = () => MiningModel.ins
/**
 * Reads through `player` at each call, because `beforeEach` replaces the player; a stored
 * reference would show the state of an earlier test.
 */
const state = () => player.visitor.state.mining as NonNullable<typeof player.visitor.state.mining>
const isOpen = (view: ViewName) => zq.module.has(UIID[view])
/** Touches a cell of the window, and lets time pass until the shaft is at rest. */
const touch = async (row: number, column: number, seconds = 2) => {
  // Cells are 106 units wide and high. Rows count from the top but world y grows upwards, so the
  // row is subtracted from the upper edge: row 7, column 3 gives x + 265 and y + height - 689, the
  // middle of that cell.
  const { x, y, height } = (named('the view', named('MiningWin') as Node) as Node).worldBox()
  tap({ x: x + (column - 0.5) * 106, y: y + height - (row - 0.5) * 106 })
  await pass(seconds)
}
/**
 * Reduces a shaft to what both sides must agree on. The order of opening is dropped by sorting,
 * and entries with 0 hits are dropped because `strike` stores a 0 when a tool meets an item.
 */
const essence = ({ _mapStartDepth, _comVisKPoints, _comVisStatePoints }: Shaft) => ({
  depth: _mapStartDepth,
  open: [...new Set(_comVisKPoints)].sort((a, b) => a - b),
  hits: Object.entries(_comVisStatePoints).filter(([, hits]) => hits > 0),
})

beforeEach(async () => {
  // Without this the guide for newcomers would stand before the window; the test of the guide
  // turns it on again itself.
  MiningGuide.skip()
  player = await play()
  toasts.length = 0
  zq.module.toast = (text: unknown) => void toasts.push(text)
})

describe('the shaft', () => {
  test('is dug by hand, and the world digs the same', async () => {
    // picks that are left show from the login on
    expect(Number(dot(MiningModel.Red.KuangHas))).toBe(1)
    // the bonus of a job counts only after the server has sent the limit
    zq.gms.dispatchEvent('PrivilegeDataUpdate')
    expect(model().maxKuangNum).toBe(0)
    await open('MiningWin')
    expect(textOf('depthLabel')).toBe('6m')
    await touch(7, 3)
    // In the request `x` is the row and `y` the column, both within the window, while `depth` is
    // the number of rows above it.
    expect([textOf('depthLabel'), sent(Ask.dig)]).toEqual(['7m', [{ depth: 0, x: 7, y: 3, item: PICK }]])
    await press('btnLeft', 0.6)
    // The window has moved down one row by now, so the cell dug in row 7 lies in row 6.
    await touch(6, 3, 3)
    await press('btnRight', 0.6)
    await touch(6, 4, 3)
    await press('btnMid', 0.6)
    for (const [row, column] of [
      [6, 2],
      [7, 3],
      [6, 5],
      [7, 2],
      [7, 4],
      [7, 4],
      [6, 1],
      [7, 3],
    ] as const) {
      await touch(row, column)
    }
    expect(sent(Ask.dig).length).toBeGreaterThan(5)
    expect(essence(model())).toEqual(essence(state().shaft))
    expect([model().fenValue, textOf('fenLabel')]).toEqual([state().score, `${state().score}/1500`])
    // The client counts its tools by itself, so the counts must match what the world has taken
    // from the player.
    expect([PICK, DRILL, BOMB].map((code) => model().itemMaps[code])).toEqual(
      [PICK, DRILL, BOMB].map((code) => player.visitor.player.count(code)),
    )
    // the shaft is the same after the window was closed and opened again
    const before = essence(model())
    zq.module.remove(UIID.MiningWin, true)
    await open('MiningWin')
    // Hits are left out of this comparison; only the depth and the open cells are compared.
    expect(essence(model())).toMatchObject({ depth: before.depth, open: before.open })
    expect(player.faults).toEqual([])
  })

  test('stays what the world knows, however hastily it is dug', async () => {
    await open('MiningWin')
    let seed = 7
    const any = <T>(list: readonly T[]): T => {
      // A fixed seed makes each run repeat the same touches, so a failure can be reproduced. From
      // 7 the first step gives 1282168116, which is 0.597 of 2 ** 31; times four choices that is
      // index 2, a `btnMid`. The quotient stays below 1, so the index never reaches the length of
      // the list.
      seed = (seed * 1_103_515_245 + 12_345) % 2 ** 31
      return list[Math.floor((seed / 2 ** 31) * list.length)] as T
    }
    for (let at = 0; at < 60; at++) {
      if (at % 6 === 0) {
        await press(any(['btnLeft', 'btnMid', 'btnMid', 'btnRight']), 0.1)
      }
      // Waits down to 0.1 seconds let touches arrive while an earlier dig is still running.
      await touch(any([3, 4, 5, 6, 7]), any([1, 2, 3, 4, 5, 6]), any([0.1, 0.2, 0.3, 1]))
    }
    // Both sides must have come to rest before they are compared.
    await pass(4)
    expect(model().mapCurDepth).toBeGreaterThan(8)
    expect([essence(model()), model().fenValue]).toEqual([essence(state().shaft), state().score])
    const nodes = (named('miItemLayer') as Node).children.filter(({ name }) => name.startsWith('mapItem'))
    // Node y is the negative of the y in `mapInfo`. Sorting removes the order of creation, and
    // since duplicates are kept, a picture left behind or drawn twice makes the lists differ.
    const places = nodes.map(({ x, y }) => `${x} ${-y}`).sort()
    expect(places).toEqual(
      model()
        .mapInfo.flatMap((one) => (one?.url ? [`${one.x} ${one.y}`] : []))
        .sort(),
    )
  })

  test('tells why it cannot be dug there', async () => {
    await open('MiningWin')
    // a bomb breaks nothing in the middle of the open hollow
    await press('btnRight', 0.6)
    await touch(2, 3)
    // `splice(0)` also empties the list, so the check further down sees only later toasts.
    expect(toasts.splice(0)).toEqual(['此处放不下炸弹'])
    zq.net.sendMsg(Ask.gmCommand, { command: 'dig 1' })
    zq.module.remove(UIID.MiningWin, true)
    await open('MiningWin')
    const { _comVisKPoints } = model()
    const fogged = model().mapInfo.findIndex((one) => one?.mask)
    // The index in `mapInfo` is the cell number, counted from 1. The remainder is 0 in the last
    // column, hence `|| 6`: cell 12 is row 2, column 6.
    await touch(Math.ceil(fogged / 6), fogged % 6 || 6)
    await touch(1, 3)
    // Only the client's counts are emptied, which is enough because it must refuse the dig before
    // asking the world.
    Object.assign(model().itemMaps, { [PICK]: 0, [DRILL]: 0 })
    const firm = model().mapInfo.findIndex((one) => one && !one.mask && one.type === 1)
    await touch(Math.ceil(firm / 6), firm % 6 || 6)
    expect([toasts, isOpen('ItemGetWayWin')]).toEqual([
      ['tips.wdliang', '镐子在此处无用，换钻头或炸弹试试', 901137],
      true,
    ])
    expect([sent(Ask.dig), model()._comVisKPoints]).toEqual([[], _comVisKPoints])
  })

  test('goes on when the effect of a tool never comes', async () => {
    const { addSkeleton } = zq.display
    // A dig normally shows an effect made here. Returning nothing checks that the dig also ends
    // without one; the real function is put back at the end for the tests that follow.
    Object.assign(zq.display, { addSkeleton: () => undefined })
    await open('MiningWin')
    await press('btnLeft', 0.6)
    await touch(7, 3, 1)
    await touch(6, 3, 1)
    // The second touch comes one second after the first, while that dig still holds the shaft, and
    // is turned down with this toast.
    expect(toasts).toContain(901136)
    await pass(3)
    const digs = sent(Ask.dig).length
    await touch(6, 3, 4)
    // Exactly one more request shows that the shaft is free again and that the refused touch was
    // not kept for later.
    expect(sent(Ask.dig).length).toBe(digs + 1)
    Object.assign(zq.display, { addSkeleton })
  })

  test('exchanges every whole multiple of the score', async () => {
    await open('MiningWin')
    await press('btnLing', 0.6)
    expect([toasts, sent(Ask.exchangeMineScore).length]).toEqual([[901144], 0])
    // The score is set on both sides, since no dig has told the client about it. 3200 holds 1500
    // twice, so one press takes 3000, leaves 200 and pays for both at once.
    state().score = 3200
    model().fenValue = 3200
    const jade = player.visitor.player.count(20001002)
    await press('btnLing', 1)
    expect([textOf('fenLabel'), state().score]).toEqual(['200/1500', 200])
    expect(player.visitor.player.count(20001002)).toBe(jade + 100)
  })

  test('offers an ad when a tool is used up', async () => {
    await open('MiningWin')
    // A negative gift larger than the stock uses the drills up; the count ends at 0, not below.
    player.visitor.player.give([[DRILL, -1000]])
    player.wait(1)
    await pass(0.5)
    expect([textOf('leftLabel'), model().itemMaps[DRILL]]).toEqual(['x1', 0])
    await press('btnLeft', 2)
    expect(player.visitor.player.count(DRILL)).toBe(1)
  })
})

describe('the automatic miner', () => {
  // Starts the automatic miner the way a player does: a press without a target is refused, then a
  // target is chosen and the question confirmed. It ends with one toast in the list and the miner
  // running.
  const run = async () => {
    await open('MiningWin')
    await press('btnTargets', 0.6)
    expect(isOpen('MiningAutoWin')).toBe(true)
    await press('btnNode', 0.6)
    expect(toasts).toEqual([901143])
    tap(named('target') as Node)
    await pass(0.5)
    await press('btnNode', 0.6)
    expect(isOpen('AlertWin')).toBe(true)
    await press('btnSure', 0.6)
  }

  test('has a free day, digs by itself, and hands over its finds when it ends', async () => {
    await run()
    expect([isOpen('MiningAutoWin'), model().isAutoMining, sent(Ask.saveMineTargets)]).toEqual([
      false,
      true,
      [{ ids: [{ key: 1, value: expect.any(Number) }] }],
    ])
    expect(model().free_time).toBeGreaterThan(0)
    const picks = player.visitor.player.count(PICK)
    await pass(13)
    // each of its digs costs one pick, and the client only repeats it
    const used = picks - player.visitor.player.count(PICK)
    // The world does these digs and counts their picks in `run`, so the client must send no dig
    // requests of its own.
    expect([sent(Ask.dig), used]).toEqual([[], state().run?.picks])
    expect(used).toBeGreaterThan(2)
    expect(essence(model())).toEqual(essence(state().shaft))
    // The flag is changed only in the client, so the world's run goes on. Even then the client
    // must not send digs; the flag is set back so that the button below ends the run.
    model().isAutoMining = false
    await pass(4)
    expect(sent(Ask.dig)).toEqual([])
    model().isAutoMining = true
    await press('btnNode', 1)
    expect([model().isAutoMining, state().run, isOpen('CommonGainWin')]).toEqual([false, undefined, true])
    expect(player.faults).toEqual([])
  })

  test('of two quick ticks only the last answer counts', async () => {
    await open('MiningAutoWin')
    // The world keeps silent from here on, so the test itself chooses when each answer arrives.
    player.isUnanswered = true
    const cells = (named('content', named('listAuto') as Node) as Node).children
    tap(cells[2] as Node)
    tap(cells[0] as Node)
    await pass(0.2)
    const asked = sent(Ask.saveMineTargets) as { ids: { key: number; value: number }[] }[]
    // The second request carries both ticks, not only the new one, because a request replaces the
    // whole selection.
    expect(asked.map(({ ids }) => ids.map(({ key }) => key))).toEqual([[3], [1, 3]])
    const answer = (at: number) =>
      player.net.receive(Tell.mineTargets, { ids: asked[at]?.ids.map(({ value }) => value) })
    // This answer fits the first request but not the present ticks [1, 3]. It is out of date and
    // must not be reported as a failure.
    answer(0)
    expect(toasts).toEqual([])
    answer(1)
    expect(toasts).toEqual([])
    player.net.receive(Tell.mineTargets, { ids: [] })
    expect(toasts).toEqual(['mine.notSaved'])
  })

  test('is over with its free day, unless the card was bought', async () => {
    await open('MiningWin')
    const now = zq.timer.getServerTime()
    // 86,400 seconds are one day, so the free day has just run out when the window opens.
    model().free_time = now - 86_400
    model().isAutoMining = true
    await open('MiningAutoWin')
    expect([model().isAutoMining, sent(Ask.digByItself)]).toEqual([false, [{ status: 2 }]])
    player.net.receive(Tell.privilegeCard, { id: TREASURE_CARD, state: 0, days: 0 })
    await pass(0.2)
    expect(model().hasCard).toBe(true)
    expect(game.root.isValid).toBe(true)
  })
})

test('every way out of the page leads somewhere, and back', async () => {
  const dungeons = await open('CopyPage')
  const list = dungeons.getComponentInChildren(ScrollView) as ScrollView
  const card = named('N1010') as Node
  // Scrolls by the distance between the card and the middle of the screen, held between 0 and the
  // largest offset, so that the card can be tapped.
  list.scrollTo({ y: Math.min(list.maxOffset.y, Math.max(0, list.offset.y + MIDDLE - card.worldBox().y)) })
  await pass(0.2)
  tap(card)
  await pass(1)
  expect(isOpen('MiningWin')).toBe(true)
  for (const [button, view] of [
    ['btnRank', 'RankPage'],
    ['btnHelp2', 'CustomHelpWin'],
    ['btnTargets', 'MiningAutoWin'],
  ] as const) {
    tap(named(button, named('MiningWin') as Node) as Node)
    await pass(1)
    expect([button, isOpen(view)]).toEqual([button, true])
    zq.module.remove(UIID[view], true)
    await pass(0.5)
  }
  // Looks the button up at each use, and only inside this window, since other windows have a
  // `btnNode` too.
  const node = () => named('btnNode', named('MiningWin') as Node) as Node
  tap(node())
  await pass(0.5)
  expect([toasts, sent(Ask.digByItself)]).toEqual([[900209], []])
  tap(named('guildBox') as Node)
  await pass(1)
  expect([isOpen('PrivilegePage'), named('guildNode')]).toEqual([true, null])
  zq.module.remove(UIID.PrivilegePage, true)
  await pass(0.5)
  player.net.receive(Tell.privilegeCard, { id: TREASURE_CARD, state: 1, days: 30 })
  // The message informs only the client; the world checks its own record before it lets the miner
  // start.
  player.visitor.state.cards[TREASURE_CARD] = 2e9
  tap(node())
  await pass(0.5)
  expect([named('autoNode') !== null, sent(Ask.digByItself)]).toEqual([true, [{ status: 1 }]])
  tap(named('autoNode') as Node)
  expect(toasts).toContain('mine.digsByItself')
  zq.gms.dispatchEvent('GameExit')
  // Leaving the game must stop the miner, which is the second request after the start.
  expect([model().isAutoMining, sent(Ask.digByItself).length]).toEqual([false, 2])
  await press('btnClose', 0.6)
  expect([isOpen('MiningWin'), player.faults]).toEqual([false, []])
})

test('the sample shows every cell with every mark', async () => {
  // The argument is evaluated before `open` runs, so the command that prepares the shaft at depth
  // 80 is sent first. The value passed on is undefined.
  await open('MiningWin', samples.MiningWin?.()[0])
  const urls = new Set(model().mapInfo.map((one) => one?.url.split('#')[1]))
  // Builds one picture name for each number of hits that a cell can have left: a durability of 3
  // gives `_1`, `_2` and `_3`.
  const all = zq.cfg
    .get('Mining')
    .get('Cell')
    .values.flatMap(({ resource, durability }) =>
      // only a drill or a bomb breaks walls, at once
      resource === 'wall' || !durability ? [] : Array.from({ length: durability }, (_, at) => `${resource}_${at + 1}`),
    )
  // Comparing the missing names with an empty list makes a failure name the absent pictures.
  expect([...all, 'chest', 'wall_5'].filter((name) => !urls.has(name))).toEqual([])
  expect(new Set(model().mapLandUrls.map(({ url }) => url)).size).toBe(3)
})

test('newcomers are led through their first digs', async () => {
  Object.assign(MiningGuide, { isTip: false })
  await open('MiningWin')
  expect(isOpen('CustomHelpWin')).toBe(true)
  zq.module.remove(UIID.CustomHelpWin, true)
  await pass(0.5)
  const isLed = () => named('guildNode') !== null
  for (const words of ['破坏一个仙山格子吧！', '使用钻头和炸弹可以更快探索仙山', '我们来试一下吧！']) {
    expect([isLed(), textOf('labDec')]).toEqual([true, words])
    tap(named('guildBox') as Node)
    await pass(2.5)
  }
  // Three texts lead to two digs, so one of the steps only explains.
  expect([isLed(), sent(Ask.dig).length]).toEqual([false, 2])
})

test('a picture that goes takes nothing along to the next place', async () => {
  await open('MiningWin')
  const nodes = new MiningNodes(named('MiningWin')?.getComponent(MiningWin) as MiningWin)
  const place = named('miItemLayer') as Node
  const frame = () => place.children.at(-1)?.getComponentInChildren(Sprite)?.frame
  const one = nodes.take(place, 'one').updateView(0, 0, 'gui/mining/img/mining#img_lv_select')
  await pass(0.5)
  expect(frame()).toBeTruthy()
  nodes.giveBack(one)
  // Takes a node right after one was given back, so a reused node would still show the old picture
  // if `giveBack` or `take` did not clear it.
  nodes.take(place, 'other')
  expect(frame()).toBeFalsy()
})
