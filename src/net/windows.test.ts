/*
 * Opens the windows around connection, login, choice of server and server merge, and checks what
 * they show, what they send and which events they raise. Before each test the setup builds the
 * screens and empties the shared recorders for errors, restarts and events. A test then opens a
 * window, or lets a message open it, drives it with taps, messages and game time, and reads the
 * recorders or the node tree. An error that is logged during a test fails it at the end, even if
 * its own expectations hold.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { useTables } from '../app/cfg/testing'
import { GlobalVar } from '../app/GlobalVar'
import { UIID } from '../app/registry'
import type { TestNet } from '../app/testing'
import { zq } from '../app/zq'
import { Component, componentClass, game, Label, type Node, register } from '../engine'
import { advance, settled, tap } from '../engine/testing'
import '../features'
import { log } from '../framework'
import type { HostSdk } from '../framework/host'
import { testScreens } from '../ui/testing'
import { AccountModel } from './AccountModel'
import { ServerInfo } from './server/ServerInfo'
import { ServerListData } from './server/ServerListData'
import { ServerModel } from './server/ServerModel'

if (!componentClass('RoleIcon')) {
  // heads belong to the player's character
  register(
    'RoleIcon',
    class extends Component {
      setHead() {}
    },
  )
}

let net: TestNet
let errors: unknown[]
let restarts: number
let events: unknown[]
/**
 * Taken when the module loads, before a test replaces it, so that the teardown can put it back.
 */
const { sink } = log

/**
 * The third row has no award, which is why the claims in the merge test end with `cid` 2.
 */
const TABLES = {
  Systemopen: {
    MergeForetell: [
      { id: 1, cid: 1, award: [[20001002, 5]], tes: '信' },
      { id: 1, cid: 2, award: [[20001002, 5]], conceal: 1 },
      { id: 1, cid: 3 },
    ],
  },
  Prop: { Prop: [{ id: 20001002, name: '灵玉', quality: 3 }] },
}

beforeEach(async () => {
  net = await testScreens()
  useTables(TABLES)
  zq.cache.initAllModule()
  errors = []
  // Recording starts here, so errors logged by the steps above are not counted. Other levels are
  // dropped.
  log.sink = (level, _, parts) => void (level === 'error' && errors.push(parts))
  vi.spyOn(zq.display, 'addSkeleton').mockReturnValue(undefined as never)
  restarts = 0
  Object.assign(globalThis, { veVedo: { restartGame: () => restarts++ } satisfies HostSdk })
  events = []
})

afterEach(() => {
  // Restored before the expectation: if that one throws, the next test would otherwise start with
  // this recorder still in place.
  log.sink = sink
  expect(errors).toEqual([])
})

async function open(view: keyof typeof UIID, data?: unknown): Promise<Node> {
  const node = (await zq.module.openAsync(UIID[view], data)) as Node
  await settled()
  advance(0.5)
  return node
}

/**
 * Depth first, with the node itself included. Of several nodes with the same name, the first in
 * child order wins.
 */
function find(name: string, within: Node = game.root): Node | undefined {
  return within.name === name ? within : within.children.map((child) => find(name, child)).find(Boolean)
}

/**
 * Looks at the node's own flag, not at its parents'; a node that doesn't exist counts as not
 * shown.
 */
const shows = (name: string): boolean => !!find(name)?.active

test('a lost connection is tried again until it stands', async () => {
  net.state = 0
  await open('NetErrorWin')
  advance(3)
  expect(net.calls).toEqual(['reconnect'])
  advance(10)
  tap('btnSure')
  // One attempt after the first three seconds, then two more from the ten seconds and the tap
  // together.
  expect(net.calls).toHaveLength(3)
  net.state = 3
  advance(1.1)
  expect(zq.module.has(UIID.NetErrorWin)).toBe(false)
})

test('a player who was kicked off can only return to the login', async () => {
  net.state = 0
  const node = await open('NetErrorWin', { dec: 'common.kick_off', single: true })
  // Far longer than the wait after which the test above saw its first attempt, so an empty list
  // means that nothing is retried by itself.
  advance(20)
  expect([shows('btnSure'), net.calls]).toEqual([false, []])
  // beside the window
  tap({ x: 20, y: 20 })
  expect(node.isValid).toBe(true)
  tap('btnLogin')
  expect(restarts).toBe(1)
})

test('a ban ends all attempts before the player is told', async () => {
  // The message itself brings up the window, so `open` isn't used and its waiting is repeated here
  // by hand.
  net.receive(Tell.kickedOff, { msg: 999 })
  await settled()
  advance(0.5)
  expect([net.calls, zq.module.has(UIID.FengjinAlertWin)]).toEqual([['rejectReconnect'], true])
})

test.each([true, false])('an update that is forced (%s) can be put off or not', async (force) => {
  const idle: unknown[] = []
  zq.battleMgr = { pushBattle: (flag: boolean) => idle.push(flag) } as unknown as typeof zq.battleMgr
  await open('ForceUpdateWin', { force, update_for: 2 })
  // Forced: no close button, and the battle manager is told `true`. Otherwise the button is there
  // and nothing is pushed.
  expect([shows('btnClose'), idle]).toEqual([!force, force ? [true] : []])
  tap({ x: 20, y: 20 })
  advance(0.5)
  expect(zq.module.has(UIID.ForceUpdateWin)).toBe(force)
})

test('consent is asked for until it is given', async () => {
  zq.gms.on('LoginPrivacyAction', (_, { agree }) => events.push(agree))
  zq.gms.on('ForceEnterGame', (name) => events.push(name))
  await open('PrivacyAlertWin')
  tap('btnNo')
  // A refusal is reported as `false`, but the window stays.
  expect([events, zq.module.has(UIID.PrivacyAlertWin)]).toEqual([[false], true])
  zq.gms.dispatchEvent('GlobalRichTextClickEvent', 'PrivacyAlertWin.user')
  await settled()
  expect(zq.module.has(UIID.ShiLingTipsWin)).toBe(true)
  zq.module.remove(UIID.ShiLingTipsWin)

  AccountModel.ins.gcid = 1020225
  ServerModel.ins.extendInfo = { is_open_directly: 1 }
  // With `is_open_directly` set, consent raises two events: the answer, then `ForceEnterGame`.
  tap('btnSure')
  expect(events).toEqual([false, true, 'ForceEnterGame'])
})

test('notices are in order, and the first is unfolded', async () => {
  // Given as 3, 1, 2, with `auto_open` 1 just for the notice that belongs first.
  ServerModel.ins.notice = [3, 1, 2].map((sort) => ({
    sort,
    title: `t${sort}`,
    content: 'c',
    auto_open: +(sort === 1),
  }))
  const node = await open('LoginNoticeWin')
  expect(ServerModel.ins.notice.map(({ sort }) => sort)).toEqual([1, 2, 3])
  const heights = (find('content', node)?.children ?? []).map(({ height }) => height)
  // An unfolded entry is taller than a folded one. Without entries `heights[0]` is undefined and
  // the expectation fails as well.
  expect(heights[0]).toBeGreaterThan(heights[1] ?? 0)
})

test('a merged server unfolds into its roles, and the one that is played is marked', async () => {
  zq.gms.on('ChooseServerNode', (_, { server, role }) => events.push([server.id, role?.username]))
  const fly_user = ['a_1', 'b_2'].map((username) => ({
    username,
    role_name: username,
    power: 5,
    head: 1,
    head_frame: 1,
  }))
  const list = [{ id: 7, status: 3, type: 2, is_recommend: 1, fly_user }]
  ServerModel.ins.serverListData = new ServerListData().setData({ list }, { server_code: 1 })
  ServerModel.ins.server = new ServerInfo(list[0])
  ServerModel.ins.server.setSelectedFlyRole('b_2')
  const node = await open('ServerListWin')
  const cell = find('server', node) as Node
  // Read before the tap, since the same node grows when it unfolds.
  const { height } = cell
  tap('btnServer')
  advance(0.2)
  // Two roles of 54 and three gaps of 4 make 120. Unfolding alone chooses nothing, so no event has
  // come yet.
  expect([cell.height - height, events]).toEqual([2 * 54 + 3 * 4, []])
  const roles = (find('role', cell) as Node).parent?.children ?? []
  expect(roles.map((role) => find('imgCurrent', role)?.active)).toEqual([false, true])
  tap(find('role', cell) as Node)
  expect([events, zq.module.has(UIID.ServerListWin)]).toEqual([[[7, 'a_1']], false])
})

test('the letter about the merge collects its awards one after the other', async () => {
  const now = zq.timer.getServerTime()
  // Announced a day ago and due in a day, in seconds.
  Object.assign(ServerModel.ins, { announceTime: now - 86_400, nextCombineTime: now + 86_400 })
  await open('ServerMergerMainWin')
  const letter = await open('ServerMergerMailWin')
  expect(find('labTime', letter)?.getComponent(Label)?.text).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
  const claims = () =>
    net.sent.filter(([id]) => id === Ask.claimMergeAward).map(([, body]) => (body as { cid: number }).cid)
  // Opening the letter is enough to send the first claim; the second has to wait for the answer to
  // it.
  expect(claims()).toEqual([1])
  for (const cid of [1, 2]) {
    // Key 101 reports the first award as collected, key 102 the second.
    net.receive(Tell.moduleData, { type: 247, op: 0, data: [{ key: 100 + cid, value: 1 }] })
    advance(0.1)
  }
  expect([claims(), zq.rd.checkRedTimes(70202501)]).toEqual([[1, 2], 0])
  const openNow = () => {
    zq.gms.dispatchEvent('GlobalPerSecond')
    return [UIID.ServerMergerMainWin, UIID.ServerMergerMailWin].filter((view) => zq.module.has(view)).length
  }
  // Has to be counted before the model changes, because each call also lets a second pass for the
  // windows.
  const before = openNow()
  // the merge is there, and with it nothing is left to foretell
  Object.assign(ServerModel.ins, { announceTime: 0, nextCombineTime: 0, flyCnt: 1 })
  expect([before, openNow()]).toEqual([2, 0])
})

test('long texts are cut into labels', async () => {
  const node = await open('ShiLingTipsWin', 2)
  expect(find('content', node)?.children.length).toBeGreaterThan(3)
  expect(find('labTitle', node)).toBeDefined()
  // Nothing is expected of this window itself; an error logged while it opens would fail the test
  // in the teardown.
  await open('WeiHuWin', new ServerInfo({ notice: { start_at: '6' } }))
  GlobalVar.isEnterGame = false
})
