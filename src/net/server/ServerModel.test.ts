/*
 * Runs ServerModel against a fake web service and checks its requests, its state and the events it
 * sends. A test puts answers under their paths before it calls the model; the fake HttpManager
 * looks them up and records every requested address in order. Both records are renewed before each
 * test. A path without an answer fails with status 500, so leaving one out is how a test provokes
 * an error.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { localized } from '../../app/items/texts'
import { testFacade } from '../../app/testing'
import { zq } from '../../app/zq'
import { advance, settled, testGame } from '../../engine/testing'
import '../../features'
import { host, log } from '../../framework'
import type { HostSdk } from '../../framework/host'
import { AccountModel } from '../AccountModel'
import { HttpManager } from '../http/HttpManager'
import { DEV_SERVICES } from '../settings'
import { eServerState, ServerInfo } from './ServerInfo'
import { ServerModel } from './ServerModel'

type Answers = { [path: string]: unknown }
let answers: Answers
let asked: URL[]

const pathsOf = (urls: readonly URL[]): string[] => urls.map(({ pathname }) => pathname.slice(1))

beforeEach(() => {
  testGame()
  // Several tests provoke failures that the model logs; an empty sink keeps them out of the
  // output.
  log.sink = () => {}
  answers = {}
  asked = []
  const http = new HttpManager(async (address) => {
    // The service addresses are set empty below, so requests are relative and need some base to be
    // parsed.
    const url = new URL(address, 'http://world/')
    asked.push(url)
    const answer = answers[url.pathname.slice(1)]
    // Only undefined means failure: an empty object or empty text is still a successful answer.
    return answer === undefined ? new Response('', { status: 500 }) : Response.json(answer)
  })
  testFacade({ http })
  Object.assign(globalThis, { veVedo: { pkgInfo: {} } satisfies HostSdk })
  ServerModel.ins.setPathInfo({ ...DEV_SERVICES, serviceUrl: '', serviceUrl2: '', dotServiceUrl: '' })
  // The uid contains characters with a meaning in queries, which shows whether parameters are
  // encoded.
  Object.assign(AccountModel.ins, { uid: 'a&b=ä', gcid: 9999 })
  Object.assign(GlobalVar, { pkgType: 1, cfgVersion: '1_2' })
})

test('the server played last is chosen, with its default role', async () => {
  // No role is called 'gone', so the constructor clears that default and the first role is chosen.
  // Its name 'x_1002_y' split at the underscores gives node 1002.
  answers['sd/his'] = {
    id: 5,
    server_id: 7,
    is_history: 1,
    config_v: '1_9',
    type: 2,
    fly_user_default: 'gone',
    fly_user: [{ username: 'x_1002_y' }, { username: 'x_1003' }],
  }
  const model = ServerModel.ins
  await model.getHistoryLogin()
  // Returns at once because a server is already chosen, hence the single request below.
  await model.getHistoryLogin()
  expect([model.server.getLoginServerNid(), model.server_code, model.is_history]).toEqual([1002, 7, true])
  expect(GlobalVar.cfgVersion).toBe('1_9')
  expect(asked).toHaveLength(1)
  expect(asked[0]?.searchParams.get('uid')).toBe('a&b=ä')
})

test('a tab keeps its own server while the account plays on another one, unless its own server is closed', async () => {
  const model = ServerModel.ins
  const { Godd, Maintenance } = eServerState
  const chosen = async () => {
    // Without this the model still has a server, and getHistoryLogin would return before asking.
    model.forgetServers()
    await model.getHistoryLogin()
    return model.server.id
  }
  answers = { 'sd/setHis': {}, 'sd/his': { id: 10, status: Godd } }
  model.server = new ServerInfo({ id: 9 })
  // Stores server 9 for this uid in the tab's storage, while the service names 10 as the last one.
  model.commitHisLogin()
  answers['sd/info'] = { id: 9, name: '9服', status: Godd }
  const own = await chosen()
  answers['sd/info'] = { id: 9, name: '9服', status: Maintenance }
  const open = await chosen()
  answers['sd/info'] = { id: 9, name: '9服', status: Godd }
  // The stored uid no longer matches, so the tab's server 9 is ignored although it is open again.
  AccountModel.ins.uid = 'somebody else'
  expect([own, open, await chosen()]).toEqual([9, 10, 10])
})

test('lists are held for a minute, and lists without history still open', async () => {
  // There is no answer for sd/histories; that failure is caught and counts as an empty list.
  answers['sd/index'] = { server_id: 3, exchange_gcid: 8, list: [{ id: 1 }, { id: 2, is_recommend: 1 }] }
  const model = ServerModel.ins
  await model.getSeverList()
  await model.getSeverList()
  expect(pathsOf(asked)).toEqual(['sd/index', 'sd/histories'])
  expect(model.serverListData?.list.map(({ id, exchange_gcid, server_id }) => [id, exchange_gcid, server_id])).toEqual([
    [2, 8, 3],
    [1, 8, 3],
  ])
  // No own roles, one recommended server, and both servers in one group, since neither has a group
  // name.
  expect(model.getGroupInfo().map(({ listData }) => listData.list.length)).toEqual([0, 1, 2])
  // Moves the clock past the 60 seconds for which lists are held, so the next call asks again.
  advance(61, 1)
  delete answers['sd/index']
  await expect(model.getSeverList()).rejects.toBeTruthy()
  // The old list is dropped before the request, so a failed one leaves none behind.
  expect(model.serverListData).toBeNull()
})

test('groups of merged servers come first', async () => {
  const list = [
    { id: 1, g_name: 'old' },
    { id: 2, g_name: 'three', fly_num: 3 },
    { id: 4, g_name: 'five', fly_num: 5 },
    { id: 9, g_name: 'old' },
  ]
  answers['sd/index'] = { list }
  // Server 3 is missing from the main list. Its fly_num brings it from the histories into group
  // 'three', where sorting by id gives 3, 2.
  answers['sd/histories'] = { list: [{ id: 3, g_name: 'three', fly_num: 3, user: { role_name: 'me' } }] }
  await ServerModel.ins.getSeverList()
  const groups = ServerModel.ins.getGroupInfo()
  expect(groups.map((one) => [one.group_name, one.useVirtual, one.listData.list.map(({ id }) => id)])).toEqual([
    [localized('login.ownRoles'), false, [3]],
    [localized('login.recommended'), true, []],
    ['five', false, [4]],
    ['three', false, [3, 2]],
    ['old', true, [9, 1]],
  ])
  expect(ServerModel.ins.serverHistoriesData?.getUser(3)?.role_name).toBe('me')
})

test('the chosen server is recorded again with its role, five times at most', async () => {
  ServerModel.ins.server = new ServerInfo({ id: 4 })
  ServerModel.ins.commitHisLogin('role_4')
  // sd/setHis has no answer, so each try fails and the next follows two seconds later. Four
  // repeats need 8 seconds; the 20 here leave room for a sixth try to show up.
  for (let seconds = 0; seconds < 20; seconds++) {
    // The failure must arrive before the clock moves, as it is what schedules the next try.
    await settled()
    advance(1)
  }
  expect(asked.map(({ searchParams }) => searchParams.get('username'))).toEqual(Array(5).fill('role_4'))

  asked = []
  ;(host() as HostSdk).pkgInfo = { isReview: true }
  // The used-up tries would not stop this request, because they are compared after a failure. That
  // nothing is asked is due to the review mode.
  ServerModel.ins.commitHisLogin()
  await settled()
  expect(asked).toEqual([])
})

// The tables in use are '1_2', set before each test, so '1_3' is new. The forced client has no
// sd/info answer: its verdict comes before the tables are asked for.
test.each<[why: string, record: object, config: string | undefined, verdict: object | null]>([
  ['no record', {}, '1_2', null],
  ['a new client is forced', { version: 3, client_force: 2 }, undefined, { force: true, update_for: 1 }],
  ['a new client is offered', { version: 3, client_force: 1 }, '1_2', { force: false, update_for: 1 }],
  ['new tables are forced', { version: 1, config_force: 2 }, '1_3', { force: true, update_for: 2 }],
  ['new tables are offered', { version: 2, config_force: 1 }, '1_3', { force: false, update_for: 2 }],
  ['nothing is new', { version: 2, client_force: 2, config_force: 2 }, '1_2', null],
  ['the server has told no tables', { version: 2, config_force: 2 }, '', null],
])('update check: %s', async (_, record, config_v, verdict) => {
  answers['fv/get'] = record
  answers['sd/info'] = config_v && { config_v }
  // The model compares tables only when a server is chosen.
  ServerModel.ins.server = new ServerInfo({ id: 4 })
  expect(await ServerModel.ins.checkClientForceUpdate()).toEqual(verdict)
})

test('update check: without an answer nothing is known', async () => {
  const { ins } = ServerModel
  ins.server = new ServerInfo({ id: 4 })
  await expect(ins.checkClientForceUpdate()).rejects.toBeTruthy()
  // Now the version record arrives and sd/info fails instead; this rejects as well.
  answers['fv/get'] = { version: 2, config_force: 2 }
  await expect(ins.checkClientForceUpdate()).rejects.toBeTruthy()
})

test('names of servers are asked for once', async () => {
  answers['player/info'] = { name: '青云台' }
  answers['sd/infogn'] = {}
  const heard = vi.fn()
  const model = ServerModel.ins
  // Eight digits exceed the six of a server id, so player/info is asked; 123 goes to sd/infogn,
  // whose answer without a name becomes the unknown text.
  expect(model.getServerNameById(12345678, heard)).toBe('')
  model.getServerNameById(123, heard)
  await settled()
  expect(heard.mock.calls).toEqual([[['青云台']], [['common.unknown']]])
  // The second call for the same id returns the stored name and adds no request.
  expect([model.getServerNameById(12345678), pathsOf(asked)]).toEqual(['青云台', ['player/info', 'sd/infogn']])
})

test('a new day of the server is told once', () => {
  const heard: string[] = []
  GmsMgr.on('GlobalCrossDay', (name) => heard.push(name))
  GmsMgr.on('GlobalServerDate', (name) => heard.push(name))
  for (const open_days of [3, 3, 4]) {
    ServerModel.ins.setServerInfo({ open_days })
  }
  // The first value has nothing to differ from and the second is equal, so the new day is told at
  // 4 alone, ahead of the date event.
  expect(heard).toEqual(['GlobalServerDate', 'GlobalServerDate', 'GlobalCrossDay', 'GlobalServerDate'])
})

test('the merge is under way from the day after its announcement', () => {
  const model = ServerModel.ins
  // The texts name no time zone and are read as local time; dividing turns milliseconds into
  // seconds.
  const noon = Date.parse('2026-05-04T12:00:00') / 1000
  const check = (day: string) => {
    zq.timer.setServerTime(Date.parse(day) / 1000)
    return model.checkFlying()
  }
  expect(check('2026-05-05T01:00:00')).toBe(false)
  model.setServerInfo({ announce_combine_time: noon, next_combine_time: noon + 2 * 86400 })
  // Announced on 4 May at noon, the merge counts from midnight of 5 May up to and including its
  // own time, noon on 6 May; one second later it is over.
  expect(
    ['2026-05-04T23:59:59', '2026-05-05T00:00:00', '2026-05-06T12:00:00', '2026-05-06T12:00:01'].map(check),
  ).toEqual([false, true, true, false])
})
