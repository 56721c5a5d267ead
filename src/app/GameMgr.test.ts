import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { cfg } from '../../world/config'
import { game, Node } from '../engine'
import { advance, settled, testGame } from '../engine/testing'
import '../features'
import { log } from '../framework'
import { GlobalVar } from './GlobalVar'
import { versionText } from './homeLayers'
import { idleService } from './idleService'
import { ProxyManager } from './ProxyManager'
import { LayerType, models, UIID } from './registry'
import { type TestNet, testFacade } from './testing'
import { zq } from './zq'

let net: TestNet
let opened: [uiid: unknown, data: unknown][]
let openViews: Set<unknown>

const pings = () => net.sent.filter(([id]) => id === Ask.ping).length

beforeEach(() => {
  testGame()
  log.sink = () => {}
  opened = []
  openViews = new Set()
  Object.assign(UIID, { NetErrorWin: 301, PowerSavingWin: 302 })
  const layers = Object.fromEntries(Object.values(LayerType).map((name) => [name, game.root.addChild(new Node(name))]))
  net = testFacade({
    cfg,
    module: idleService({
      open: (uiid: number, data: unknown) => opened.push([uiid, data]),
      has: (uiid: number) => openViews.has(uiid),
      remove: (uiid: number) => openViews.delete(uiid),
    }),
    layerMgr: idleService({ getLayer: (name: string) => layers[name] }),
    display: idleService({
      createNode: (name: string, _: boolean, parent: Node) => parent.addChild(new Node(name)),
      getSafeSize: () => ({ x: 0, y: 0, width: 720, height: 1280 }),
    }),
  })
  zq.proxy = new ProxyManager()
  zq.cache.initAllModule()
  GlobalVar.isEnterGame = true
  zq.gameMgr.init()
})

describe('the ping', () => {
  test('does not go out while messages keep coming', () => {
    for (let i = 0; i < 5; i++) {
      zq.gameMgr.setPingBack(true)
      advance(3)
    }
    expect(pings()).toBe(0)
  })

  test('goes out after a silence, and its answer cancels the check', () => {
    zq.gameMgr.setPingBack(true)
    advance(5.1)
    expect(pings()).toBe(1)
    net.receive(Tell.ping)
    advance(3.5)
    expect(net.calls).toEqual([])
  })

  test('without an answer closes the connection, or connects again when it is closed', () => {
    zq.gameMgr.setPingBack(true)
    advance(8.5)
    expect(pings()).toBe(1)
    expect(net.calls).toEqual([
      ['setReconnectTimes', 1],
      ['close', true],
    ])
    net.calls.length = 0
    net.state = 0
    zq.gameMgr.checkPingBack()
    expect(net.calls).toEqual([['setReconnectTimes', 5], 'reconnect'])
  })

  test('rests while the application is hidden and while there is no connection', () => {
    zq.gms.dispatchEvent('GameExit')
    advance(10)
    zq.gms.dispatchEvent('GameEnter')
    zq.gms.dispatchEvent('GameServerDisConnect')
    advance(10)
    expect(pings()).toBe(0)
  })
})

test('the log names each request without an answer, and the unanswered ping that ends the connection', () => {
  const lines: string[] = []
  log.sink = (_, __, parts) => lines.push(parts.join(' '))
  for (const id of [Ask.login, Ask.heartbeat, Ask.levelHero, Ask.breakHero, Ask.refineRealm]) {
    net.sendMsg(id, {})
  }
  net.receive(Tell.roleMissing)
  net.receive(Tell.done, { req_id: Ask.levelHero })
  net.receive(Tell.tip, { tip_id: 1, req_id: Ask.breakHero, params: [] })
  advance(9.1)
  const told = lines.filter((line) => line.includes('no answer'))
  expect(told).toEqual([expect.stringContaining(`${Ask.ping}`), expect.stringContaining(`${Ask.refineRealm}`)])
})

test('the client connects again after a lost connection, even if the window about it does not appear', () => {
  net.state = 0
  zq.gms.dispatchEvent('GameServerDisConnect')
  advance(25)
  expect(net.calls).toEqual(['reconnect', 'reconnect'])
})

test('a network error opens one window, after the power-saving window has closed', () => {
  openViews.add(UIID.PowerSavingWin)
  net.receive(Tell.kickedOff, { msg: 1 })
  expect([opened, net.calls]).toEqual([[], ['rejectReconnect']])
  advance(0.35)
  expect(opened).toEqual([[UIID.NetErrorWin, { dec: 'common.kick_off', single: true }]])
  openViews.add(UIID.NetErrorWin)
  zq.gms.dispatchEvent('GameServerNetError')
  expect(opened).toHaveLength(1)
})

test.each([
  ['banned', 999],
  ['logged in elsewhere', 1],
])('a player who is %s is not connected again automatically', (_, msg) => {
  zq.gameMgr.setPingBack(true)
  advance(5.1)
  net.receive(Tell.kickedOff, { msg })
  net.state = 0
  zq.gms.dispatchEvent('GameServerDisConnect')
  zq.gms.dispatchEvent('GameServerNetError')
  zq.gms.dispatchEvent('GameExit')
  advance(5)
  zq.gms.dispatchEvent('GameEnter')
  advance(10)
  expect([pings(), net.calls]).toEqual([1, ['rejectReconnect']])
  expect(opened.filter(([uiid]) => uiid === UIID.NetErrorWin)).toHaveLength(msg === 999 ? 0 : 1)
})

test('after a reconnection the client asks for the newest version until an answer comes', async () => {
  const check = vi.spyOn(models.ServerModel, 'checkClientForceUpdate').mockRejectedValue(new Error('503'))
  game.chance = () => 0.5
  zq.gms.dispatchEvent('GameReconnectSuc')
  const asked: number[] = []
  for (let second = 0; second < 60; second++) {
    advance(1, 1)
    await settled()
    asked.push(check.mock.calls.length)
  }
  expect([3, 9, 27, 59].map((second) => asked[second - 1])).toEqual([0, 1, 2, 2])
  const verdict = { force: true, update_for: 2 }
  check.mockResolvedValue(verdict)
  advance(5, 1)
  await settled()
  expect(opened).toEqual([[UIID.ForceUpdateWin, verdict]])
  const { length } = check.mock.calls
  advance(400, 1)
  expect(check).toHaveBeenCalledTimes(length)
})

test('the handlers of the loading cloud run also when there is no cloud', async () => {
  const heard: string[] = []
  const handler = (name: string) => ({ run: () => heard.push(name) })
  const params = { startHandler: handler('start'), middleHandler: handler('middle'), endHandler: handler('end') }
  zq.gms.dispatchEvent('ShowLoadingCloud', params)
  await settled()
  zq.gms.dispatchEvent('ShowLoadingCloud', params)
  await settled()
  expect(heard).toEqual(['start', 'middle', 'end', 'start', 'middle', 'end'])
})

test('the version label names build, server and configuration', () => {
  models.ServerModel.server.number = 12
  Object.assign(GlobalVar, { clientVersion: '1.2.3_678', cfgVersion: 'v_345' })
  expect(versionText()).toBe('678_12\n345')
  GlobalVar.cfgVersion = ''
  expect(versionText()).toBe('678_12\n0')
})
