// The first page stands before the game's features are there; they come while the player reads it, or plays.
import { gzipSync, strToU8 } from 'fflate'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineFacade } from '../../app/facade'
import app from '../../app/feature'
import { LoginLoadMgr } from '../../app/LoginLoadMgr'
import { openScene } from '../../app/openScene'
import { feature, features, forgetFeatures, serviceRows, UIID } from '../../app/registry'
import { beginAnew, TestNet } from '../../app/testing'
import { unzip } from '../../app/unzip'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { advance, settled, tap, testGame } from '../../engine/testing'
import { log } from '../../framework'
import { start } from '../../framework/RootComponent'
import minigames from '../../minigames/feature'
import ui from '../../ui/feature'
import { BuiltSource } from '../../ui/testing'
import net from '../feature'
import { HttpManager } from '../http/HttpManager'
import { Main } from '../Main'

const FILES: { readonly [file: string]: object } = {
  'config/config.json': { frameRate: 60, localDataKey: 'a key', localDataIv: 'a vector' },
  'config/version.json': { version: '1.0.0_1', pkgType: 1 },
  'pb/pb.json': {},
}
const SERVER = { id: 10, server_id: 1, name: '10服', status: 3, config_v: '1_7' }
const SERVICES: { readonly [path: string]: unknown } = {
  'sd/his': SERVER,
  'sd/index': { server_id: 1, list: [SERVER] },
  'sd/info': { game_ip: '127.0.0.1', game_port: 9, config_v: '1_8' },
  'sd/extend': { is_open_privacy: 1 },
  'notice/index': [{ sort: 1, auto_open: 0, title: '公告', content: '开山' }],
}

const PACKED = gzipSync(strToU8('{}'))

/** A server may send something packed at once, and a connection that can't read that would lose it. */
class ReadingNet extends TestNet {
  override connect(options: { url: string }): boolean {
    unzip(PACKED)
    return super.connect(options)
  }
}

/** no view arrives */
let isLost = false

class FirstSource extends BuiltSource {
  override async read(bundle: string, file: string): Promise<Uint8Array> {
    if (isLost && file.startsWith('prefabs/')) {
      throw new Error('no network')
    }
    return FILES[file] ? strToU8(JSON.stringify(FILES[file])) : super.read(bundle, file)
  }
}

const { sink } = log
let errors: string[]
let bringFeatures: () => void
const asked = new Promise<void>((resolve) => {
  bringFeatures = resolve
})

const FIRST = [app, ui, net, minigames]
let later: typeof features

beforeEach(() => {
  beginAnew()
  later = features.filter((one) => !FIRST.includes(one))
  forgetFeatures()
  FIRST.forEach(feature)
  errors = []
  log.sink = (level, _, parts) => level === 'error' && errors.push(parts.map(String).join(' '))
  vi.stubGlobal('veVedo', {})
  const http = () =>
    new HttpManager(async (url) => {
      const path = url.replace(/^.*service2?\//, '').split('?')[0] as string
      return Response.json(SERVICES[path] ?? {})
    })
  Object.assign(serviceRows, { http })
  vi.spyOn(LoginLoadMgr, 'fetchFeatures').mockImplementation(async () => {
    await asked
    later.splice(0).forEach(feature)
    serviceRows.net = () => new ReadingNet()
  })
  testGame(new FirstSource())
  defineFacade()
})

afterEach(() => {
  log.sink = sink
})

async function until(isSo: () => boolean): Promise<void> {
  for (const end = Date.now() + 50_000; !isSo() && Date.now() < end; ) {
    await settled()
    advance(0.1)
  }
  expect(isSo()).toBe(true)
}

test.each([
  ['a puzzle that the host wants first', [1000, 2000], 'board'],
  ['the login page in place of one that nobody knows', ['2000', 1000], 'btnStart'],
])('%s needs no feature', async (_, minigames, shown) => {
  vi.stubGlobal('veVedo', { pkgInfo: { minigames } })
  openScene(Main)
  await until(() => isThere(shown))
  expect([zq.module.has(UIID.LoginPage), zq.net]).toEqual([shown === 'btnStart', undefined])
})

test('the page and its windows need no feature; Start waits for them', async () => {
  openScene(Main)
  await until(() => isThere('btnStart'))
  for (const view of ['LoginNoticeWin', 'PrivacyAlertWin', 'ShiLingTipsWin'] as const) {
    await zq.module.openAsync(UIID[view], undefined)
    advance(1)
    zq.module.remove(UIID[view], true)
    await settled()
  }
  tap('privacyToggle')
  tap('btnStart')
  await settled()
  expect([zq.net, zq.proxy, errors]).toEqual([undefined, undefined, []])

  bringFeatures()
  await until(() => zq.net !== undefined)
  const net = zq.net as unknown as TestNet
  await until(() => net.calls.length > 0)
  expect(net.calls).toEqual([['connect', 'ws://127.0.0.1:9']])
  expect(Object.keys(zq.proxy).length).toBeGreaterThanOrEqual(40)
  expect(zq.cache.getModule(1)).toBeDefined()
})

test('a login page that does not arrive can be asked for again, by a new page if only that can have it', async () => {
  isLost = true
  const renew = vi.spyOn(start, 'renew').mockReturnValue()
  const isSpoiled = vi.spyOn(start, 'isSpoiled').mockReturnValue(true)
  openScene(Main)
  await until(() => isThere('btnRetry'))
  tap('btnRetry')
  expect(renew.mock.calls.length).toBe(1)

  isSpoiled.mockRestore()
  openScene(Main)
  await until(() => isThere('btnRetry'))
  isLost = false
  tap('btnRetry')
  await until(() => isThere('btnStart'))
})

function isThere(name: string, within = game.root): boolean {
  return (within.name === name && within.activeInHierarchy) || within.children.some((child) => isThere(name, child))
}
