/*
 * Runs the server script printed in OPERATORS.md against a pretended socket, so that the guide
 * keeps working with the real protocol code. A request goes in as an encoded frame, and the frames
 * that the script sends are decoded and compared.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { Ask, type Draft, type Message, type MessageId, Tell, velmora } from '../proto'
import { frame, type Received, readFrames, readRequest, serverFrame } from '../proto/frames'
import { sentFight, sentWaves, stageOf } from './tables/explore/stages'

type Hear = (heard: unknown) => void

/** The game server of the operators' guide, with a line that a test holds. */
function lineToServer() {
  // Takes the text from `const roles = ` to the next code fence. Without a match the script is
  // empty, nothing listens, and every request gets an empty answer.
  const [, script = ''] = /(const roles = .*?)```/s.exec(readFileSync('OPERATORS.md', 'utf8')) ?? []
  const told: Received[] = []
  let receive: Hear = () => {}
  const line = {
    send: (block: Uint8Array) => told.push(...readFrames(block)),
    on: (_: string, hear: Hear) => (receive = hear),
  }
  class WebSocketServer {
    /**
     * Connects as soon as the script listens, whatever the event is called.
     */
    on(_: string, connect: Hear): void {
      connect(line)
    }
  }
  const known = { WebSocketServer, Ask, Tell, readRequest, serverFrame, sentFight, sentWaves, stageOf }
  // The script sees globals and the names in `known`, but no imports of this module. A helper that
  // the guide begins to use must be added there.
  new Function(...Object.keys(known), script)(...Object.values(known))
  return (id: MessageId, body: Draft<Message<'Req_Login'>> | Draft<Message<'Req_Create_Role'>>) => {
    const type = velmora.map[id] as 'Req_Login'
    receive(frame(id, velmora.encode(type, body), 0))
    // Empties the list while returning it, so each request gets only its own answers; this needs a
    // script that answers synchronously.
    return told.splice(0)
  }
}

test("the guide's game server lets a new player in, and answers whatever he asks", () => {
  const ask = lineToServer()
  const idsOf = (...request: Parameters<typeof ask>) => ask(...request).map(({ id }) => id)
  expect(idsOf(Ask.login, { uid: 'walker' })).toEqual([Tell.roleMissing])
  const [done, ...news] = ask(Ask.createRole, { name: '行者', sex: 1 })
  expect(done).toEqual({ id: Tell.done, body: { req_id: Ask.createRole } })
  expect(news.find(({ id }) => id === Tell.role)?.body.info.name).toBe('行者')
  expect(news.at(-1)?.id).toBe(Tell.login)
  // A later login must bring the same messages as the creation of the role, without the leading
  // `done`.
  expect(idsOf(Ask.login, { uid: 'walker' })).toEqual(news.map(({ id }) => id))
  expect([idsOf(Ask.ping, {}), idsOf(Ask.heartbeat, {}), idsOf(Ask.levelHero, {})]).toEqual([
    [Tell.ping],
    [],
    [Tell.done],
  ])
})
