import { gzipSync, strToU8 } from 'fflate'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell, velmora } from '../../../proto'
import { serverFrame } from '../../../proto/frames'
import { tableInput } from '../../app/cfg/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { type MessageBody, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { assets, EditBox, game, type Node } from '../../engine'
import { advance, settled, tap } from '../../engine/testing'
import { historyStore } from '../../engine/web/historyStore'
import '../../features'
import { framework, LaunchQuery, log, storage, tabStorage } from '../../framework'
import type { HostSdk, LoginAnswer } from '../../framework/host'
import { memoryStore } from '../../framework/storage'
import { testScreens } from '../../ui/testing'
import { HttpManager } from '../http/HttpManager'
import { Main } from '../Main'
import { ServerInfo } from '../server/ServerInfo'
import { ServerModel } from '../server/ServerModel'
import { NetMgr } from '../socket/NetMgr'
import { FakeSocket } from '../testing'
import { leaveToLogin } from './autoEnter'
// in memory, it opens when it is asked for
import './CreateRolePage'

const TABLES = {
  Image: { RoleName: [{ id: 1, surname: '云', name: '鹤' }], Config: { gender: [20001002, 100] } },
  RedDot: { RedDot: [] },
  Tips: { Tips: [{ id: 1, dec: '' }] },
}
const FILES: { readonly [file: string]: object } = {
  'config/version.json': { version: '1.2.3_45', pkgType: 1, forceVersion: 7 },
  'pb/pb.json': velmora.map,
}
const SERVER = { id: 10, server_id: 1, name: '10服', status: 3, config_v: '1_7' }

let socket: FakeSocket
let services: { [path: string]: unknown }
let asked: string[]
let entered: number
let toasts: unknown[]
const { sink } = log

/** Serves the downloads of the game without a server. */
function serveFiles(): void {
  const { source } = assets
  const read = source.read.bind(source)
  const config = { CFG: tableInput(TABLES), ACT: [] }
  source.read = async (bundle, file) => (FILES[file] ? strToU8(JSON.stringify(FILES[file])) : read(bundle, file))
  source.fetch = async () => gzipSync(strToU8(JSON.stringify(config)))
}

beforeEach(async () => {
  await testScreens()
  serveFiles()
  log.sink = () => {}
  storage.keepIn(memoryStore())
  tabStorage.keepIn(memoryStore())
  Object.assign(globalThis, { veVedo: {} satisfies HostSdk })
  services = {
    'sd/his': SERVER,
    'sd/info': { game_ip: '127.0.0.1', game_port: 9, config_v: '1_8' },
    'sd/extend': { is_open_privacy: 1 },
  }
  asked = []
  zq.http = new HttpManager(async (url) => {
    const path = url.replace(/^.*service2?\//, '').split('?')[0] as string
    asked.push(path)
    const answer = await services[path]
    return Response.json(answer ?? {}, { status: answer === null ? 500 : 200 })
  })
  socket = new FakeSocket()
  zq.net = new NetMgr(() => socket)
  zq.cache.initAllModule()
  // the hero and his bag have tests and tables of their own
  models.RoleModel.updateInfo = () => {}
  entered = 0
  zq.gms.on('EnterGameScene', () => entered++)
  zq.gms.on('OpenOrCloseCreateRole', Main.prototype.openOrCloseCreateRolePage)
  toasts = []
  zq.module.toast = (text) => void toasts.push(text)
})

afterEach(() => {
  log.sink = sink
})

async function wait(seconds = 1): Promise<void> {
  for (let part = 0; part < 5; part++) {
    await settled()
    advance(seconds / 5)
  }
  await settled()
}

/** The home screen's first files take their time, and how long that is depends on the machine. */
async function screensLoaded(): Promise<void> {
  for (const end = Date.now() + 50_000; entered === 0 && Date.now() < end; ) {
    await wait(0.1)
  }
}

function find(name: string, within: Node = game.root): Node | undefined {
  return within.name === name ? within : within.children.map((child) => find(name, child)).find(Boolean)
}

async function openLogin(): Promise<void> {
  await zq.module.openAsync(UIID.LoginPage)
  await wait()
}

function receive<
  Id extends typeof Tell.login | typeof Tell.roleMissing | typeof Tell.tip | typeof Tell.done | typeof Tell.kickedOff,
>(id: Id, body: Partial<MessageBody<Id>>): void {
  socket.receive(serverFrame(id, body as never))
}

async function start(): Promise<void> {
  await openLogin()
  tap('privacyToggle')
  tap('btnStart')
  await wait(0.5)
}

test('a new player agrees, presses Start, creates a role and enters', async () => {
  await openLogin()
  expect([GlobalVar.appVersion, GlobalVar.clientVersion]).toEqual(['1.2.3', '1.2.3_45'])
  tap('btnStart')
  expect([toasts, socket.attempts]).toEqual([['login.must_agree'], []])
  tap('privacyToggle')
  tap('btnStart')
  await wait(0.5)
  expect(socket.attempts).toEqual(['ws://127.0.0.1:9'])
  expect([find('loadNode')?.active, find('loginNode')?.active]).toEqual([true, false])

  socket.open()
  await wait()
  expect(socket.sentIds).toEqual([Ask.login])
  expect(socket.sent[0]?.[1]).toMatchObject({ uid: 'velmora', gcid: 9999, nid: 10, token: 'null' })

  receive(Tell.roleMissing, { login_count: 3 })
  await wait()
  tap('btnSure')
  expect([socket.sentIds, find('Node')?.active]).toEqual([[Ask.login, Ask.createRole], false])
  receive(Tell.tip, { tip_id: 5, req_id: Ask.createRole })
  expect(find('Node')?.active).toBe(true)
  advance(1)
  tap('btnSure')
  expect(socket.sent[2]?.[1]).toMatchObject({ sex: 1, invitation_code: '', login_count: 3 })

  receive(Tell.done, { req_id: Ask.createRole })
  await wait()
  expect([zq.module.has(UIID.CreateRolePage), entered]).toEqual([false, 0])
  receive(Tell.login, { role_id: 5, is_create: 1 })
  await screensLoaded()
  expect(entered).toBeGreaterThan(0)
})

test('the account box closes at the login, also while the player types, until the player may choose again', async () => {
  Object.assign(globalThis, { veVedo: { customAccount: true } satisfies HostSdk })
  await openLogin()
  const box = find('randomName')?.getComponent(EditBox)
  box?.focus()
  tap('privacyToggle')
  tap('btnStart')
  await wait(0.5)
  expect([box?.editing, box?.enabledInHierarchy]).toEqual([false, false])
  await wait(2)
  expect(box?.enabledInHierarchy).toBe(true)
})

test('an empty account box makes a newcomer of the player; a refused account leaves him the choice', async () => {
  Object.assign(globalThis, { veVedo: { customAccount: true } satisfies HostSdk })
  await openLogin()
  const box = find('randomName')?.getComponent(EditBox) as EditBox
  box.text = ''
  box.node.emit('editing-ended')
  await wait()
  tap('privacyToggle')
  tap('btnStart')
  await wait()
  expect(box.text).toMatch(/^\w{8}$/)
  socket.open()
  await wait()
  expect(socket.sent[0]?.[1]).toMatchObject({ uid: box.text })
  // the server's own number for it, which no table has
  receive(Tell.tip, { tip_id: 5, req_id: Ask.login })
  await wait()
  expect([box.enabledInHierarchy, toasts]).toEqual([true, ['common.dinghao']])
})

test.each([true, false])(
  'who types another account and taps Start at once goes to the server of that one; box left before: %s',
  async (isLeft) => {
    Object.assign(globalThis, { veVedo: { customAccount: true } satisfies HostSdk })
    await openLogin()
    tap('privacyToggle')
    const box = find('randomName')?.getComponent(EditBox) as EditBox
    asked.length = 0
    box.text = 'another'
    if (isLeft) {
      box.node.emit('editing-ended')
    } else {
      box.focus()
    }
    tap('btnStart')
    await wait()
    expect([asked.filter((path) => path === 'sd/his').length, socket.attempts]).toEqual([1, ['ws://127.0.0.1:9']])
    expect([find('loadNode')?.active, find('loginNode')?.active]).toEqual([true, false])
    socket.open()
    await wait()
    expect(socket.sent[0]?.[1]).toMatchObject({ uid: 'another' })
  },
)

test('a connection that breaks during the login logs in once more, and only once', async () => {
  await start()
  socket.open()
  await wait(4)
  socket.lose()
  await wait(2)
  socket.open()
  await wait()
  expect(socket.sentIds).toEqual([Ask.login, Ask.login])
  receive(Tell.login, { role_id: 5 })
  await screensLoaded()
  expect(entered).toBeGreaterThan(0)
})

test('a connection that breaks while the role is being made leads into the game all the same', async () => {
  await start()
  socket.open()
  await wait(4)
  receive(Tell.roleMissing, { login_count: 1 })
  await wait()
  tap('btnSure')
  socket.lose()
  await wait(2)
  socket.open()
  receive(Tell.login, { role_id: 5 })
  await screensLoaded()
  expect([zq.module.has(UIID.CreateRolePage), entered > 0]).toEqual([false, true])
})

test('a player who is kicked off during the login stays out; two clients would kick each other off for ever', async () => {
  await start()
  socket.open()
  await wait(1)
  receive(Tell.kickedOff, { msg: 1 })
  socket.lose()
  await wait(20)
  expect([socket.attempts.length, zq.module.has(UIID.NetErrorWin), toasts]).toEqual([1, true, []])
})

test('without an answer of the server the player can choose again', async () => {
  await start()
  await wait(2)
  expect([find('loadNode')?.active, find('loginNode')?.active, toasts]).toEqual([false, true, ['login.slow']])
})

test.each([
  ['the server is open', {}],
  ['the server is unknown', null],
])(
  'a second tap on Start leaves a login alone that the first one has begun meanwhile; then the services say: %s',
  async (_, answer) => {
    await start()
    await wait(2)
    const answers: (() => void)[] = []
    services['sd/info'] = new Promise((goOn) => answers.push(() => goOn(answer)))
    tap('btnStart')
    await wait(0.5)
    socket.open()
    await wait(0.5)
    answers[0]?.()
    await wait(4)
    expect([find('loadNode')?.active, find('btnStart')?.active, toasts]).toEqual([true, false, ['login.slow']])
  },
)

test('each tap on Start asks whether the server is open: a maintenance ends, and another one begins', async () => {
  const notice = { start_at: '06:00', end_at: '08:00' }
  const address = services['sd/info'] as object
  services['sd/his'] = { ...SERVER, status: 5, notice }
  services['sd/info'] = { ...address, status: 5, notice }
  await start()
  expect([zq.module.has(UIID.WeiHuWin), socket.attempts, find('btnStart')?.active]).toEqual([true, [], true])
  zq.module.remove(UIID.WeiHuWin, true)
  services['sd/info'] = { ...address, status: 3 }
  tap('btnStart')
  await wait(2)
  expect([socket.attempts.length, find('loginNode')?.active]).toEqual([1, true])
  services['sd/info'] = { ...address, status: 4 }
  tap('btnStart')
  await wait()
  expect([socket.attempts.length, toasts.at(-1), zq.module.has(UIID.WeiHuWin)]).toEqual([1, 'login.maintained', false])
})

test('a forced update that appears while the login page is open stops the login', async () => {
  await openLogin()
  services['fv/get'] = { version: 8, client_force: 2 }
  tap('privacyToggle')
  tap('btnStart')
  await wait()
  expect([zq.module.has(UIID.ForceUpdateWin), socket.attempts]).toEqual([true, []])
})

test('tables that were published since the last attempt are loaded before the next one', async () => {
  const { query } = framework
  framework.query = new LaunchQuery('?pkgType=2')
  Object.assign(globalThis, { veVedo: { cdnRoot: 'https://cdn/' } satisfies HostSdk })
  const fetched = vi.spyOn(assets.source, 'fetch')
  services['sd/his_t'] = SERVER
  await start()
  await wait(2)
  services['sd/info'] = { ...(services['sd/info'] as object), config_v: '1_9' }
  tap('btnStart')
  await wait(0.5)
  socket.open()
  await wait()
  expect(fetched.mock.lastCall?.[0]).toBe('https://cdn/zqcfg/1_9/config.bin')
  expect(socket.sentIds).toEqual([Ask.login])
  framework.query = query
})

test('the login goes on without the services when the server is known from the first tap', async () => {
  await start()
  await wait(2)
  services['sd/info'] = null
  services['fv/get'] = null
  tap('btnStart')
  await wait(0.5)
  expect([find('loadNode')?.active, toasts]).toEqual([true, ['login.slow']])
})

test('after a connection is lost for good the player can tap Start again', async () => {
  await start()
  socket.open()
  await wait(4)
  for (let attempt = 0; attempt <= 5; attempt++) {
    socket.lose()
    await wait(2)
  }
  expect([find('loadNode')?.active, find('btnStart')?.active, toasts]).toEqual([false, true, ['common.netBroken']])
  tap('btnStart')
  await wait(0.5)
  socket.open()
  await wait()
  receive(Tell.login, { role_id: 5 })
  await screensLoaded()
  expect(entered).toBeGreaterThan(0)
})

test('a late answer of the first server is ignored after the player has chosen another one', async () => {
  await start()
  await wait(2)
  services['sd/info'] = { game_ip: 'b', game_port: 1 }
  zq.gms.dispatchEvent('ChooseServerNode', { server: new ServerInfo({ ...SERVER, id: 11 }) })
  expect([socket.isDropped, zq.net.getState()]).toEqual([true, 0])
  tap('btnStart')
  await wait(0.5)
  socket.open()
  await wait()
  expect(socket.attempts.at(-1)).toBe('ws://b:1')
  expect(socket.sent).toMatchObject([[Ask.login, { nid: 11 }]])
})

test.each([[{}], [{ code: 500, msg: 'db' }]])(
  'a list service that answers %j is asked once for each tap, and the player reads why he stays',
  async (answer) => {
    services['sd/his'] = answer
    await start()
    await wait(10)
    expect([asked.filter((path) => path === 'sd/his').length, toasts]).toEqual([2, ['login.noServer']])
    expect(find('btnStart')?.activeInHierarchy).toBe(true)
  },
)

test('the player can tap Start again when a game server accepts the connection and sends no answer', async () => {
  await start()
  socket.open()
  await wait(14)
  expect(find('loadNode')?.active).toBe(true)
  await wait(3)
  expect([find('loadNode')?.active, find('btnStart')?.active, toasts]).toEqual([false, true, ['common.netBroken']])
  tap('btnStart')
  await wait(0.5)
  socket.open()
  await wait()
  receive(Tell.roleMissing, { login_count: 1 })
  await wait(20)
  expect([zq.module.has(UIID.CreateRolePage), toasts.length]).toEqual([true, 1])
})

test('a connection that is lost while the game tables load does not stop the loading', async () => {
  const { source } = assets
  const { fetch } = source
  let come = (): void => {}
  const gate = new Promise<void>((goOn) => {
    come = goOn
  })
  source.fetch = (url) => gate.then(() => fetch(url))
  await start()
  socket.open()
  await wait()
  zq.gms.dispatchEvent('GameServerConnected')
  await wait(20)
  expect([find('loadNode')?.active, toasts]).toEqual([true, []])
  come()
  await wait()
  expect(socket.sentIds).toContain(Ask.login)
})

test('a game server that is silent about a new role gets another connection, and the player tries again', async () => {
  await start()
  socket.open()
  await wait()
  receive(Tell.roleMissing, { login_count: 1 })
  await wait()
  tap('btnSure')
  await wait()
  expect(find('btnSure')?.activeInHierarchy).toBe(false)
  await wait(16)
  expect([find('btnSure')?.activeInHierarchy, toasts]).toEqual([true, ['common.netBroken']])
  await wait(2)
  expect(socket.attempts).toHaveLength(2)
  socket.open()
  await wait()
  receive(Tell.roleMissing, { login_count: 1 })
  tap('btnSure')
  expect(socket.sentIds.slice(-2)).toEqual([Ask.login, Ask.createRole])

  // the account is in use elsewhere: two clients would put each other out for ever
  receive(Tell.kickedOff, { msg: 1 })
  socket.lose()
  await wait(20)
  expect(socket.attempts).toHaveLength(2)
})

test.each([
  ['btnGG', 'notice/index', 'LoginNoticeWin'],
  ['sbg', 'sd/index', 'ServerListWin'],
] as const)(
  'what %s opens may be late: a sign says so, and it stays away once the player is further',
  async (button, path, view) => {
    const isThere = () => zq.module.has(UIID[view])
    let answer = () => {}
    const holdBack = () => {
      services[path] = new Promise<object[]>((come) => {
        answer = () => come([])
      })
    }
    holdBack()
    await openLogin()
    tap(button)
    await wait()
    expect([isThere(), find('LateSign')?.active]).toEqual([false, true])
    answer()
    await wait()
    expect([isThere(), find('LateSign')?.active]).toEqual([true, false])
    zq.module.remove(UIID[view])

    Object.assign(ServerModel.ins, { notice: null, serverListData: null })
    holdBack()
    tap(button)
    tap('privacyToggle')
    tap('btnStart')
    await wait(0.5)
    socket.open()
    await wait()
    receive(Tell.roleMissing, { login_count: 1 })
    await wait()
    expect(find('LateSign')?.active).toBe(false)
    answer()
    await wait()
    expect([zq.module.has(UIID.CreateRolePage), isThere()]).toEqual([true, false])
  },
)

test('a notice that comes while the player is let in does not lie over the game', async () => {
  let answer = () => {}
  services['notice/index'] = new Promise<object[]>((come) => {
    answer = () => come([])
  })
  await openLogin()
  tap('btnGG')
  tap('privacyToggle')
  tap('btnStart')
  await wait(0.5)
  answer()
  await wait()
  expect([find('loginNode')?.active, zq.module.has(UIID.LoginNoticeWin)]).toEqual([false, false])
})

const fails = (): never => {
  throw new Error('the host has a bad day')
}
type Ways = { readonly [way: string]: (...given: unknown[]) => unknown }
const BAD_DAYS: Ways = {
  throws: fails,
  'never answers': () => {},
  'answers nothing': (request) => {
    const { callback = request } = request as { callback?: unknown }
    ;(callback as (answer: null) => void)(null)
  },
  refuses: () => Promise.reject(new Error('no')),
}
test.each(Object.entries(BAD_DAYS))('a host that %s on its way lets a new player in', async (_, fail) => {
  const sdk = { getNotchHeight: fail, checkSensitive: fail, commitRoleInfo: fail, fetchSubInfoFromBackEnd: fail }
  Object.assign(globalThis, { veVedo: sdk })
  await start()
  socket.open()
  await wait()
  receive(Tell.roleMissing, { login_count: 1 })
  await wait()
  tap('btnSure')
  await wait(5)
  expect(socket.sentIds).toContain(Ask.createRole)
})

test('no server known: Start asks again and never connects', async () => {
  services['sd/his'] = null
  await start()
  expect([socket.attempts, asked.filter((path) => path === 'sd/his').length]).toEqual([[], 2])
  expect(toasts).toContain('common.netBroken')
})

test('a player who taps Start before the server is known enters as soon as it is known', async () => {
  const known = services['sd/his']
  services['sd/his'] = null
  await openLogin()
  tap('privacyToggle')
  services['sd/his'] = known
  tap('btnStart')
  await wait()
  expect(socket.attempts).toHaveLength(1)
})

test('when a file that Start needs does not come, the player is told, and may tap again', async () => {
  const { source } = assets
  const { read } = source
  source.read = (bundle, file) => (file === 'pb/pb.json' ? Promise.reject(new Error('offline')) : read(bundle, file))
  await start()
  expect([socket.attempts, toasts]).toEqual([[], ['common.netBroken']])
  source.read = read
  tap('btnStart')
  await wait(0.5)
  expect(socket.attempts).toHaveLength(1)
})

test('a player whom the host refuses, or does not answer, taps Start again and enters', async () => {
  const answers: ((answer: LoginAnswer) => void)[] = []
  Object.assign(globalThis, { veVedo: { login: (answer) => answers.push(answer) } satisfies HostSdk })
  const seen = () => [find('btnStart')?.activeInHierarchy, find('sbg')?.activeInHierarchy]
  await openLogin()
  answers[0]?.({ code: 1 })
  expect([toasts, ...seen()]).toEqual([['common.login_faild'], true, false])
  tap('btnStart')
  expect([answers.length, ...seen(), find('labPgb')?.activeInHierarchy]).toEqual([2, false, false, true])
  await wait(5)
  expect([toasts.at(-1), ...seen()]).toEqual(['login.noAnswer', true, false])
  tap('btnStart')
  for (const answer of answers.slice(1)) {
    answer({ code: 0, data: { unique_id: 'late', package_id: 7 } })
  }
  await wait()
  expect([toasts.at(-1), ...seen()]).toEqual(['login.must_agree', true, true])
  expect(asked.filter((path) => path === 'sd/his')).toHaveLength(1)
  tap('privacyToggle')
  tap('btnStart')
  await wait(0.5)
  expect(socket.attempts).toHaveLength(1)
})

test('a forced update holds back older clients only', async () => {
  const isHeld = async (version: number) => {
    services['fv/get'] = { version, client_force: 2 }
    await openLogin()
    const held = zq.module.has(UIID.ForceUpdateWin)
    zq.module.remove(UIID.LoginPage)
    return held
  }
  expect([await isHeld(7), await isHeld(8)]).toEqual([false, true])
})

test('a closed server lets in only players who tap the hidden places', async () => {
  services['sd/his'] = { ...SERVER, status: 5 }
  await start()
  expect([socket.attempts, toasts]).toEqual([[], ['login.maintained']])
  for (const place of ['mm1', 'mm2', 'mm1', 'mm2', 'mm3', 'mm3']) {
    tap(place)
  }
  tap('btnStart')
  await wait(0.5)
  expect(socket.attempts).toHaveLength(1)
})

test('the host may let the player in without a tap, but not after the player has left the game', async () => {
  services['sd/extend'] = { is_open_directly: 1 }
  Object.assign(globalThis, { veVedo: { autoEnter: true } satisfies HostSdk })
  await openLogin()
  await wait(0.5)
  expect(socket.attempts).toHaveLength(1)

  zq.module.remove(UIID.LoginPage)
  storage.set('PauseAutoEnterServer', 'true', 'dezivu')
  await openLogin()
  expect(find('loginNode')?.active).toBe(true)
})

test('a new page knows that the player has left the game, also in a browser that forbids all stores', async () => {
  const replaceState = (state: unknown) => Object.assign(history, { state: structuredClone(state) })
  vi.stubGlobal('history', { state: null, replaceState })
  services['sd/extend'] = { is_open_directly: 1 }
  Object.assign(globalThis, { veVedo: { autoEnter: true, restartGame: () => {} } satisfies HostSdk })
  tabStorage.keepIn(historyStore)
  leaveToLogin()
  storage.keepIn(memoryStore())
  await openLogin()
  await wait(0.5)
  expect([find('loginNode')?.active, socket.attempts]).toEqual([true, []])
  vi.unstubAllGlobals()
})
