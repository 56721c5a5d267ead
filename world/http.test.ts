import { request } from 'node:http'
import { Server } from 'node:net'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { Ask, Tell, velmora } from '../proto'
import { frame, readFrames } from '../proto/frames'
import { readConfigFile } from '../src/app/LoginLoadMgr'
import { parts } from './handlers'
import { openWorld, type Running } from './http'
import { part } from './part'
import { memory } from './Store'
import { servers } from './servers'
import { World } from './World'

let running: Running
const world = new World({ parts, servers, store: memory })
const address = () => `http://127.0.0.1:${running.port}`
const ask = async (path: string, init?: RequestInit) => (await fetch(`${address()}/service/${path}`, init)).json()

beforeAll(async () => {
  running = await openWorld(world, 0)
})
afterAll(() => running.close())

/** sends a request whose address and headers aren't normalised, and gives its status */
function statusOf(path: string, headers: Record<string, string>): Promise<number | undefined> {
  return new Promise((resolve, reject) => {
    const sent = request({ port: running.port, host: '127.0.0.1', path, headers }, (answer) => {
      answer.resume()
      resolve(answer.statusCode)
    })
    sent.on('error', reject)
    sent.end()
  })
}

test('a client finds the server, loads the game tables, and creates a role', async () => {
  const { id } = await ask('sd/his?gcid=9999&uid=walker&rt=0.5')
  const { game_ip, game_port, config_v } = await ask(`sd/info?id=${id}&uid=walker&rt=0.5`)
  const file = await fetch(`${address()}/zqcfg/${config_v}/config.bin`)
  const tables = readConfigFile(new Uint8Array(await file.arrayBuffer())).CFG.map(([name]) => name)
  expect(tables).toEqual(expect.arrayContaining(['Prop', 'Tips', 'RedDot', 'Systemopen', 'Attribute', 'Fight']))

  const socket = new WebSocket(`ws://${game_ip}:${game_port}`)
  let zipped: number[] = []
  const received = new Promise<number[]>((resolve) => {
    const ids: number[] = []
    socket.on('message', (data: Buffer) => {
      for (const message of readFrames(data, (one) => zipped.includes(one))) {
        ids.push(message.id)
        if (message.id === Tell.zippedMessages) {
          zipped = message.body.list
          socket.send(frame(Ask.login, velmora.encode('Req_Login', { uid: 'walker', nid: id }), 0))
        } else if (message.id === Tell.roleMissing) {
          socket.send(frame(Ask.createRole, velmora.encode('Req_Create_Role', { name: '行者', sex: 1 }), 0))
        } else if (message.id === Tell.login) {
          resolve(ids)
        }
      }
    })
  })
  const ids = await received
  expect(ids.slice(0, 4)).toEqual([Tell.zippedMessages, Tell.heartbeat, Tell.roleMissing, Tell.done])
  expect(ids).toContain(Tell.serverList)
  socket.close()
  expect(await ask(`sd/histories?uid=walker`)).toMatchObject({
    list: [{ id, user: { role_name: '行者', power: expect.stringMatching(/^[1-9]/) } }],
  })
})

test('only pages of this machine get an answer, and only those that they may use', async () => {
  const host = `127.0.0.1:${running.port}`
  expect(await statusOf('/service2/notice/index', { host })).toBe(200)
  expect(await statusOf('/service2/notice/index', { host, origin: 'https://elsewhere.example' })).toBe(403)
  expect(await statusOf('/service2/notice/index', { host: 'rebound.example' })).toBe(403)
  expect(await statusOf('/..%2fpackage.json', { host })).toBe(404)
  expect(await statusOf('//', { host })).toBe(404)
  expect(await statusOf('/%E0%A4%A', { host })).toBe(400)
  expect(await statusOf('/service/constructor', { host })).toBe(404)
  // links and pictures on foreign pages send no origin
  const from = (dest: string, site = 'cross-site') => ({ host, 'sec-fetch-site': site, 'sec-fetch-dest': dest })
  expect(await statusOf('/?invitation=abc', from('document'))).not.toBe(403)
  expect(await statusOf('/__open-in-editor?file=package.json', from('document'))).toBe(403)
  expect(await statusOf('/__open-in-editor?file=package.json', from('empty', 'same-origin'))).not.toBe(403)
  expect(await statusOf('/service2/notice/index', from('image'))).toBe(403)
  const foreign = new WebSocket(`ws://${host}`, { origin: 'https://elsewhere.example' })
  await expect(new Promise((_, reject) => foreign.on('error', reject))).rejects.toThrow('403')
})

test('a character that arrives in two pieces stays whole', async () => {
  const echo = part({ name: 'echo', services: { echo: (_, { body }) => body } })
  const own = await openWorld(new World({ parts: [echo], servers, store: memory }), 0)
  const said = Buffer.from('{"name":"云"}')
  const answer = await new Promise<string>((resolve, reject) => {
    const sent = request({ port: own.port, host: '127.0.0.1', path: '/service/echo', method: 'POST' }, (given) => {
      given.setEncoding('utf8').once('data', resolve)
    })
    sent.on('error', reject)
    sent.write(said.subarray(0, 10), () => sent.end(said.subarray(10)))
  })
  expect(JSON.parse(answer)).toEqual({ name: '云' })
  own.close()
})

test('a port that is taken or reserved by the system is replaced by the next one', async () => {
  const second = await openWorld(world, running.port)
  expect(second.port).toBeGreaterThan(running.port)
  second.close()
  const listen = vi.spyOn(Server.prototype, 'listen')
  // systems reserve many in a row
  for (let i = 0; i < 20; i++) {
    listen.mockImplementationOnce(function (this: Server) {
      process.nextTick(() => this.emit('error', Object.assign(new Error('reserved'), { code: 'EACCES' })))
      return this
    })
  }
  const third = await openWorld(world, running.port)
  expect(third.port).toBeGreaterThanOrEqual(running.port + 20)
  expect((listen.mock.contexts[0] as Server).listenerCount('listening')).toBeLessThan(5)
  listen.mockRestore()
  third.close()
})
