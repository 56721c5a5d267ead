// Measures the receipt of server messages: frames are read, unpacked, decoded and passed to their proxies.
import { Tell, velmora } from '../proto'
import { serverFrame } from '../proto/frames'
import type { GameMgr } from '../src/app/GameMgr'
import { GmsMgr } from '../src/app/GmsMgr'
import { zq } from '../src/app/zq'
import '../src/features'
import { log } from '../src/framework/log'
import { MsgModel } from '../src/net/MsgModel'
import { NetMgr } from '../src/net/socket/NetMgr'
import { FakeSocket } from '../src/net/testing'

export const where = 'node'

const MESSAGES = 200_000
/** the number of messages in the login of an advanced account */
const BURST = 2000
/** one of this many messages is compressed */
const ZIPPED = 50

const moduleData = { type: 13, op: 0, data: [{ key: 7, value: 70000 }], strings: [] }
const award = { type: 0, data: [{ key: 20001002, value: '500' }] }

/** Blocks as the server sends them: all messages of an answer together. */
function blocks(): Uint8Array[] {
  const frames = Array.from({ length: BURST }, (_, at) => {
    // Frames 0, 50, 100 and so on are compressed awards, 40 in a burst of 2000.
    const isZipped = at % ZIPPED === 0
    return isZipped ? serverFrame(Tell.award, award, true) : serverFrame(Tell.moduleData, moduleData)
  })
  // Ten frames are joined into one array, so a burst is 200 blocks and the receiver has to split
  // them again.
  return Array.from({ length: BURST / 10 }, (_, at) => {
    const parts = frames.slice(at * 10, at * 10 + 10)
    return Uint8Array.from(parts.flatMap((part) => [...part]))
  })
}

function connected(): FakeSocket {
  const socket = new FakeSocket()
  const net = new NetMgr(() => socket)
  net.setProtocolMap(velmora.map)
  net.init().connect({ url: 'bench' })
  socket.open()
  return socket
}

export async function run() {
  log.enabled = false
  // The fields of a new proxy are copied onto the existing one, because other modules hold that
  // same object.
  Object.assign(GmsMgr.proxy, new (GmsMgr.proxy.constructor as new () => typeof GmsMgr.proxy)())
  zq.gameMgr = { setPingBack: () => {} } as unknown as GameMgr
  zq.timer = { getLocalTime: () => 0 } as unknown as typeof zq.timer
  let handled = 0
  GmsMgr.proxy.on(Tell.moduleData, (_, body) => {
    // The body has one data entry, so each message adds exactly one, like an award, and the sum
    // can be compared with MESSAGES.
    handled += body.data.length
  })
  GmsMgr.proxy.on(Tell.award, () => handled++)
  const socket = connected()
  MsgModel.ins.setZipIds([Tell.award])
  MsgModel.ins.isSucLogin = true
  const burst = blocks()

  const start = performance.now()
  for (let round = 0; round < MESSAGES / BURST; round++) {
    socket.receive(...burst)
  }
  const seconds = (performance.now() - start) / 1000
  // This check follows directly after the loop, so it also fails if messages are handled later
  // instead of during `receive`.
  if (handled !== MESSAGES) {
    throw new Error(`${handled} of ${MESSAGES} messages were handled`)
  }

  // For the second figure the login counts as not yet done, and its message comes last, behind the
  // whole burst.
  MsgModel.ins.isSucLogin = false
  const login = performance.now()
  socket.receive(...burst, serverFrame(Tell.login, { role_id: 1 }))
  return [
    { name: 'net.messages', value: MESSAGES / seconds, unit: '/s' },
    { name: 'net.burst', value: performance.now() - login, unit: 'ms' },
  ]
}
