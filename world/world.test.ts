import { expect, test } from 'vitest'
import type { Received } from '../proto/frames'
import { JADE } from '../src/app/items/things'
import { part } from './part'
import { stranger, visit } from './testing'

const ids = (messages: readonly Received[]): number[] => messages.map(({ id }) => id)

/** a part that does everything that a handler may do */
const shop = part({
  name: 'shop',
  requests: {
    10505(player, { code }) {
      player.set(5, { 1: 7, 2: 'sold' })
      player.pay([[code, 100]])
      player.award(0, [[20001003, 5]])
    },
  },
})
const items = part({
  name: 'items',
  begin: (player) => player.give([[JADE, 100]]),
  login: (player) => {
    for (const code of player.lost('item')) {
      player.push(30501, { code: Number(code), count: '0' })
    }
  },
  gives: {
    200(player, code, count) {
      player.state.items[code] = player.count(code) + count
      player.push(30501, { code, count: String(player.count(code)) })
      if (!player.count(code)) {
        player.lose('item', code)
      }
    },
  },
})

test('a new player creates a role, a returning one goes straight in', () => {
  const newcomer = stranger()
  expect(ids(newcomer.take())).toEqual([30015, 30002])
  expect(ids(newcomer.login())).toEqual([30012])
  expect(newcomer.ask(10009, { name: ' ', sex: 1 })).toMatchObject([{ id: 50005, body: { req_id: 10009 } }])
  const burst = newcomer.ask(10009, { name: '青璃', sex: 2 })
  expect(burst[0]).toMatchObject({ id: 50011, body: { req_id: 10009 } })
  expect(burst.at(-1)).toMatchObject({ id: 30001, body: { is_create: 1 } })
  expect(ids(burst)).toEqual(expect.arrayContaining([30008, 30009, 30013, 30014, 31705]))
  const back = newcomer.reconnect()
  expect(back.at(-1)).toMatchObject({ id: 30001, body: { is_create: 0, role_id: newcomer.state.role_id } })
  expect(ids(newcomer.ask(10012, { msg: 1 }))).toEqual([30010])
})

test('an answer is one batch; a refusal leaves nothing behind', () => {
  const player = visit({ parts: [items, shop] })
  const answer = player.ask(10505, { code: JADE, count: '1' })
  expect(ids(answer)).toEqual([50006, 50001, 30501, 30501, 50010, 50011, 50007])
  const before = player.player.copyState()
  const refusal = player.ask(10505, { code: JADE, count: '1' })
  expect(refusal).toMatchObject([{ id: 50005, body: { req_id: 10505, params: ['灵玉'] } }])
  expect(player.state).toEqual(before)
  expect(ids(player.ask(10507, { use_list: [] }))).toEqual([50005])
})

test('a client that comes back hears what went, one that starts anew does not', () => {
  const player = visit({ parts: [items, shop] })
  player.ask(10505, { code: JADE, count: '1' })
  expect(player.reconnect()).toContainEqual({ id: 30501, body: { code: JADE, count: '0' } })
  const restarted = stranger({ world: player.world })
  expect(ids(restarted.login())).toEqual([30001])
  expect(player.isClosed).toBe(true)
  expect(ids(player.take())).toContain(50015)
})

test('developers’ commands are for worlds that were started with them', () => {
  const grant = { items: [{ key: JADE, value: 5 }] }
  const player = visit()
  expect(ids(player.ask(10401, grant))).toEqual([50005])
  const developer = visit({ gm: true })
  const count = developer.player.count(JADE)
  expect(ids(developer.ask(10401, grant))).toContain(50011)
  expect(developer.player.count(JADE)).toBe(count + 5)
  developer.ask(10405, { command: 'setmodule 1 data 1 30' })
  expect(developer.player.get(1, 1)).toBe(30)
})
