import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { testGame } from '../engine/testing'
import '../features'
import { BaseProxy } from './BaseProxy'
import { ProxyManager } from './ProxyManager'
import { models, proxyRows } from './registry'
import { type TestNet, testFacade } from './testing'
import { zq } from './zq'

let net: TestNet
beforeEach(() => {
  testGame()
  net = testFacade()
  zq.proxy = new ProxyManager()
  zq.cache.initAllModule()
})

test('a proxy without a place in the order is made after all others', () => {
  class LateProxy extends BaseProxy {}
  proxyRows.late = () => LateProxy
  expect(Object.entries(new ProxyManager()).at(-1)).toEqual(['late', expect.any(LateProxy)])
  delete proxyRows.late
})

test("a request's success reaches the last listener, with the very body that is answered", () => {
  const heard: unknown[] = []
  models.CommonModel.onResTip = () => {}
  const proxy = new BaseProxy()
  proxy.onResActionSuc(Ask.useThing, () => heard.push('replaced'))
  proxy.onResActionSuc(Ask.useThing, (...all) => heard.push(all))
  const [first, refused, last] = [7, 8, 9].map((code) => ({ code, count: '1' }))
  for (const body of [first, refused, last]) {
    proxy.sendMsg(Ask.useThing, body as never)
  }
  net.receive(Tell.done, { req_id: Ask.useThing })
  net.receive(Tell.tip, { req_id: Ask.useThing, tip_id: 1, params: [] })
  net.receive(Tell.done, { req_id: Ask.useThing })
  net.receive(Tell.done, { req_id: 10502 })
  expect(heard).toEqual([
    ['10501', first],
    ['10501', last],
  ])
})

test('a request that was refused, or lost with the connection, is reported; an answered one is not', () => {
  const heard: unknown[] = []
  models.CommonModel.onResTip = () => {}
  const ask = (id: number) => new BaseProxy().sendMsg(id, {})
  for (const id of [Ask.useThing, Ask.useThings]) {
    zq.gms.on(`ResUserActionFail_${id}`, (_, tip) => heard.push([id, tip?.tip_id]))
  }
  ask(Ask.useThing)
  net.receive(Tell.tip, { req_id: Ask.useThing, tip_id: 5 })
  // two are asked for, one is answered
  ask(Ask.useThings)
  ask(Ask.useThings)
  ask(Ask.useThing)
  net.receive(Tell.done, { req_id: Ask.useThings })
  net.receive(Tell.done, { req_id: Ask.useThing })
  zq.gms.dispatchEvent('GameServerDisConnect')
  zq.gms.dispatchEvent('GameReconnectSuc')
  ask(Ask.useThing)
  zq.gms.dispatchEvent('GameReconnectSuc')
  expect(heard).toEqual([
    [Ask.useThing, 5],
    [Ask.useThings, undefined],
    [Ask.useThing, undefined],
  ])
})

test('module data: texts win over numbers, and views hear which keys came', () => {
  const heard: unknown[] = []
  zq.gms.on('DidSetModelData_1506', (_, data) => heard.push(data))
  const push = { type: 1506, op: 1, data: [{ key: 3, value: 1 }], strings: [{ key: 3, value: 'one' }] }
  net.receive(Tell.moduleData, push)
  expect(zq.cache.getModule(11)?.get(3)).toBe('one')
  expect(heard).toEqual([{ module_id: 1506, keys: [3] }])
})

test('module data above 100000 belongs to an event, and an unknown module is left alone', () => {
  const heard: unknown[] = []
  zq.gms.on('DidSetModelData_100101', (_, data) => heard.push(data))
  zq.gms.on('DidSetModelData_6', (_, data) => heard.push(data))
  net.receive(Tell.moduleData, { type: 100101, op: 1, data: [{ key: 1, value: 2 }] })
  net.receive(Tell.moduleData, { type: 6, op: 1, data: [{ key: 1, value: 2 }] })
  expect(heard).toEqual([{ module_id: 100101, keys: [1] }])
  zq.cache.setData(1506, 3, 4)
  zq.cache.setData(100101, 1, 9)
  expect([zq.cache.getModule(1506)?.get(3), models.YunModel.getModel(100101)?.get(1)]).toEqual([4, 2])
})

test('idle awards start with the consumable that is shown first', () => {
  const award = (key: number, value: number) => ({ key, value })
  const first = 20001003
  net.receive(Tell.idleStore, {
    reward: [award(1, 1), award(first, 2), award(3, 3), award(first, 4)],
    drop: [award(5, 5)],
  })
  expect(models.ExploreModel.getGjAwards().map(({ value }) => value)).toEqual([2, 4, 1, 3, 5])
})

test('a login without a role asks for one, with an invitation only when the server wants it', () => {
  const heard: unknown[] = []
  zq.gms.on('OpenOrCloseCreateRole', (_, data) => heard.push(data))
  net.receive(Tell.roleMissing, { login_count: 3, invitation_code: 2 })
  net.receive(Tell.roleMissing, { login_count: 3, invitation_code: 1 })
  expect(heard).toEqual([
    { open: true, should_invite: false },
    { open: true, should_invite: true },
  ])
  expect(models.CommonModel.loginCount).toBe(3)
})
