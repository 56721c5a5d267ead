/*
 * Runs the server script printed in OPERATORS.md against a fake connection. The script is cut out
 * of the text, built with the names that it uses, and given the connection at once. Requests go in
 * as events, and the frames that come back are decoded and collected for the assertions.
 */
import { EventEmitter } from 'node:events'
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { Ask, type Draft, type Message, type MessageId, Tell, velmora } from '../../proto'
import { frame, type Received, readFrames, readRequest, serverFrame } from '../../proto/frames'
import { fightAsTold } from '../battles'
import { sentFight, sentWaves, stageOf } from '../tables/explore/stages'

type Hear = (heard: unknown) => void

/** The game server of the operators' guide, with a connection that the test holds. */
function lineToServer() {
  // Takes the text from the declaration of roles up to the next code fence. Without a match the
  // script is empty and nothing listens to the line.
  const [, script = ''] = /(const roles = .*?)```/s.exec(readFileSync('OPERATORS.md', 'utf8')) ?? []
  const told: Received[] = []
  const line = Object.assign(new EventEmitter(), {
    isClosed: false,
    send: (block: Uint8Array) => told.push(...readFrames(block)),
    close: () => {
      line.isClosed = true
    },
  })
  class WebSocketServer {
    /**
     * The event name is ignored, so a handler registered here is called at once with the line,
     * while the script is still running.
     */
    on(_: string, connect: Hear): void {
      connect(line)
    }
  }
  // The keys become parameter names of the built function, so the script finds its imports under
  // these names.
  const known = { WebSocketServer, Ask, Tell, readRequest, serverFrame, sentFight, sentWaves, stageOf }
  new Function(...Object.keys(known), script)(...Object.values(known))
  const ask = (id: MessageId, body: Draft<Message<'Req_Login'>> | Draft<Message<'Req_Create_Role'>>) => {
    const type = velmora.map[id] as 'Req_Login'
    line.emit('message', frame(id, velmora.encode(type, body), 0))
    // Handlers run inside emit, so their replies are already in the list. Emptying it keeps them
    // out of the next call's result.
    return told.splice(0)
  }
  return { ask, line }
}

test.each<[what: string, happens: (line: EventEmitter) => void]>([
  ['a message of one byte', (line) => line.emit('message', Uint8Array.of(1))],
  ['an unknown id', (line) => line.emit('message', frame(9, new Uint8Array(), 0))],
  ['a body that ends too early', (line) => line.emit('message', frame(Ask.login, Uint8Array.of(10, 99), 0))],
  [
    'a name that is too long for a frame',
    (line) => {
      // Each character takes three bytes in UTF-8, so the name alone has 90,000 bytes.
      const body = velmora.encode('Req_Create_Role', { name: '长'.repeat(30_000), sex: 1 })
      line.emit('message', frame(Ask.createRole, body, 0))
    },
  ],
  ['a broken connection', (line) => line.emit('error', new Error('Invalid WebSocket frame'))],
])('the game server of the guide survives %s, and closes only that connection', (_, happens) => {
  const { line } = lineToServer()
  // An exception in a handler would come out of emit and fail the test here.
  happens(line)
  expect(line.isClosed).toBe(true)
})

test('the game server of the guide lets a new player log in, and answers all requests', () => {
  const { ask } = lineToServer()
  const idsOf = (...request: Parameters<typeof ask>) => ask(...request).map(({ id }) => id)
  expect(idsOf(Ask.login, { uid: 'walker' })).toEqual([Tell.roleMissing])
  const [done, ...news] = ask(Ask.createRole, { name: '行者', sex: 1 })
  expect(done).toEqual({ id: Tell.done, body: { req_id: Ask.createRole } })
  expect(news.find(({ id }) => id === Tell.role)?.body.info.name).toBe('行者')
  expect(news.at(-1)?.id).toBe(Tell.login)
  // The second login must find the role just created and send the same messages in the same order,
  // without the leading confirmation.
  expect(idsOf(Ask.login, { uid: 'walker' })).toEqual(news.map(({ id }) => id))
  expect([idsOf(Ask.ping, {}), idsOf(Ask.heartbeat, {}), idsOf(Ask.levelHero, {})]).toEqual([
    [Tell.ping],
    [],
    [Tell.done],
  ])
  const wave = stageOf(1).waves[0]?.fight ?? 0
  expect(fightAsTold(news, { fightId: wave, seed: 7 })).toMatchObject({ result: 1, endSeed: expect.any(Number) })
})
