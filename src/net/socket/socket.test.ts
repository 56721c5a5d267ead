/*
 * Tests the connection from NetMgr down to the frame buffer against a FakeSocket, whose openings,
 * losses and incoming bytes each test decides. Time moves only through advance, so the waits of
 * the node can be checked to a fraction of a second. The shared variables are filled anew before
 * each test: events records the connection's events in order, lines the log, logins the login
 * requests. The last test leaves the fake socket aside and runs WebSock itself on a stubbed
 * WebSocket.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell, velmora } from '../../../proto'
import { serverFrame } from '../../../proto/frames'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { testFacade } from '../../app/testing'
import { zq } from '../../app/zq'
import { game, problems } from '../../engine'
import { advance, testGame } from '../../engine/testing'
import { log } from '../../framework/log'
import { MsgModel } from '../MsgModel'
import { FakeSocket, rawFrame } from '../testing'
import '../packed/feature'
import { NetMgr } from './NetMgr'
import { NetNodeState } from './NetNode'
import { WebSock } from './WebSock'

const URL = 'ws://127.0.0.1:1'
let socket: FakeSocket
let net: NetMgr
let events: string[]
let lines: string[]
let logins: number
const { sink } = log

beforeEach(() => {
  testGame()
  testFacade()
  lines = []
  // Keeps each log entry as JSON text, so tests can search it for what must or must not be logged.
  log.sink = (_, __, parts) => lines.push(JSON.stringify(parts))
  socket = new FakeSocket()
  net = new NetMgr(() => socket)
  zq.net = net
  logins = 0
  zq.proxy = { main: { reqLogin: () => logins++ } } as unknown as typeof zq.proxy
  net.setProtocolMap(velmora.map)
  // Comes after setProtocolMap, because the node is built with the map that is set by then.
  net.init()
  events = []
  // Shortens the names, so GameServerNetError is recorded as NetError; GameReconnectSuc doesn't
  // contain the cut part and stays whole.
  const hear = (name: string) => events.push(name.replace('GameServer', ''))
  for (const name of [
    'GameServerConnected',
    'GameServerDisConnect',
    'GameServerNetError',
    'GameReconnectSuc',
  ] as const) {
    GmsMgr.on(name, hear)
  }
})

afterEach(() => {
  log.sink = sink
})

/**
 * A loss within 3500 ms of the opening is not acted on yet; at exactly 3.5 s nothing of that time
 * is left, so this loss counts at once.
 */
const awaitLoss = (): void => {
  advance(3.5)
  socket.lose()
}

test('a request is one block, whose length is 0', () => {
  const blocks: Uint8Array[] = []
  socket.send = (bytes) => blocks.push(bytes)
  net.sendMsg(Ask.login, { ...velmora.create('Req_Login'), uid: 'somebody', token: 'proof' })
  // The length field stays 0, and the id 10001, which is 0x2711, follows with its low byte first.
  expect([...(blocks[0] as Uint8Array).subarray(0, 4)]).toEqual([0, 0, 0x11, 0x27])
  expect(lines.join()).toContain('请求[10001]')
  expect(lines.join()).not.toMatch(/somebody|proof/)
  // An id that the protocol map lacks throws while the type is looked up, before anything reaches
  // the socket.
  expect(() => net.sendMsg(9 as number, {})).toThrow('9')
})

// Blocks of one or three bytes cut through the four-byte header, while large ones hold several
// frames, so both waiting for bytes and looping over frames are covered.
test.each([1, 2, 3, 5, 9, 1000])('messages arrive whole and in order in blocks of %i bytes', (size) => {
  net.connect({ url: URL })
  socket.open()
  const heard: unknown[] = []
  net.onMsg(Tell.heartbeat, (_, body: object) => heard.push(body), null)
  const moments = [1, 70000, 5]
  const stream = moments.flatMap((server_time) => [...serverFrame(Tell.heartbeat, { server_time })])
  for (let at = 0; at < stream.length; at += size) {
    socket.receive(Uint8Array.from(stream.slice(at, at + size)))
  }
  expect(heard).toEqual(moments.map((server_time) => ({ server_time })))
})

test('compressed, broken and unknown messages leave the stream in step', () => {
  net.connect({ url: URL })
  socket.open()
  const heard: unknown[] = []
  net.onMsg(Tell.zippedMessages, (_, { list }: { list: number[] }) => MsgModel.ins.setZipIds(list), null)
  net.onMsg(Tell.tip, (_, body: object) => heard.push(body), null)
  const tip = { tip_id: 3, req_id: 0, params: ['字'] }
  // The first message makes tips compressed from then on, so the next one fails to unzip and the
  // one after it has no type. Both are logged and skipped, since their frames were already taken
  // off the stream whole. The empty heartbeat at the end is readable and adds no third line.
  socket.receive(
    serverFrame(Tell.zippedMessages, { list: [Tell.tip] }),
    rawFrame(Tell.tip, Uint8Array.of(1, 2, 3)),
    rawFrame(29999, Uint8Array.of(1)),
    serverFrame(Tell.tip, tip, true),
    rawFrame(Tell.heartbeat, new Uint8Array()),
  )
  expect(heard).toEqual([tip])
  expect(lines.filter((line) => line.includes("can't be read"))).toHaveLength(2)

  // A length of 3 is less than the header's own 4 bytes, so the start of the next frame can't be
  // found and the node closes the socket.
  socket.receive(Uint8Array.of(3, 0, 0, 0))
  expect(socket.isOpen).toBe(false)
})

test('a listener that fails at a message holds back neither the other listeners nor the next message', () => {
  net.connect({ url: URL })
  socket.open()
  const failures: string[] = []
  problems.report = (error, where) => failures.push(`${where}: ${error}`)
  const heard: unknown[] = []
  const fail = () => {
    throw new Error('no such partner')
  }
  net.onMsg(Tell.tip, fail, null)
  net.onMsg(Tell.tip, () => heard.push('tip'), null)
  net.onMsg(Tell.heartbeat, (_, { server_time }: { server_time: number }) => heard.push(server_time), null)
  const tip = serverFrame(Tell.tip, { tip_id: 3, req_id: 0, params: [] })
  // Both frames come in one block, so the heartbeat is still waiting in the buffer when the tip's
  // listener throws.
  socket.receive(Uint8Array.of(...tip, ...serverFrame(Tell.heartbeat, { server_time: 9 })))
  expect(heard).toEqual(['tip', 9])
  expect(failures).toEqual(['message 50005: Error: no such partner'])
})

test('half a frame does not survive its connection', () => {
  net.connect({ url: URL })
  socket.open()
  const heard: unknown[] = []
  net.onMsg(Tell.heartbeat, (_, body: object) => heard.push(body), null)
  const frame = serverFrame(Tell.heartbeat, { server_time: 9 })
  // Five bytes hold the header and the start of the body, so the buffer has already noted a
  // length. Unless the new connection cleared it, the next frame would be read as the rest of this
  // one.
  socket.receive(frame.slice(0, 5))
  awaitLoss()
  advance(1.6)
  socket.open()
  socket.receive(frame)
  expect(heard).toEqual([{ server_time: 9 }])
})

test('a connection that is lost after the clock was put back comes back', () => {
  net.connect({ url: URL })
  socket.open()
  const now = game.clock.wall()
  // Puts the wall clock back ten minutes; if the time since the opening were measured by it, the
  // loss would seem to come too early and be put off.
  vi.spyOn(game.clock, 'wall').mockReturnValue(now - 600_000)
  awaitLoss()
  advance(1.6)
  vi.restoreAllMocks()
  expect(socket.attempts).toHaveLength(2)
})

test('a lasting outage ends after five attempts', () => {
  net.connect({ url: URL })
  socket.open()
  awaitLoss()
  // Each attempt comes 1.5 s after a loss: none at 1.4 s, one at 1.6 s.
  for (let attempt = 1; attempt <= 5; attempt++) {
    advance(1.4)
    expect(socket.attempts).toHaveLength(attempt)
    advance(0.2)
    expect(socket.attempts).toHaveLength(attempt + 1)
    socket.lose()
  }
  // The first loss and five failed attempts make six disconnects; only the last finds no attempts
  // left and adds NetError.
  expect(events).toEqual(['Connected', ...Array(6).fill('DisConnect'), 'NetError'])
  expect(net.getState()).toBe(NetNodeState.Closed)
  advance(10)
  expect(socket.attempts).toHaveLength(6)

  net.reconnect()
  // With both flags set, the opening reports a regained game connection and also logs in, which
  // the first opening did not do.
  GlobalVar.isEnterGame = true
  GlobalVar.isLoadCfg = true
  socket.open()
  expect(events.slice(-2)).toEqual(['Connected', 'GameReconnectSuc'])
  expect(logins).toBe(1)
})

test('a socket that closes right after its opening is looked at again before the game is entered', () => {
  net.connect({ url: URL })
  socket.open()
  advance(1)
  socket.lose()
  expect(events).toEqual(['Connected'])
  // The loss came 1 s after the opening, so the node looks again 2.5 s later; the usual 1.5 s
  // before an attempt start only then.
  advance(2.6)
  expect(events).toEqual(['Connected', 'DisConnect'])
  advance(1.6)
  expect(socket.attempts).toHaveLength(2)

  // Once the game is entered, the node plans no second look after such an early loss, so no
  // attempt follows here.
  GlobalVar.isEnterGame = true
  socket.open()
  socket.lose()
  advance(10)
  expect(socket.attempts).toHaveLength(2)
})

test('a lost connection is known at once, although its node waits before it acts', () => {
  net.connect({ url: URL })
  socket.open()
  expect(net.isOpen).toBe(true)
  awaitLoss()
  // isOpen asks the socket itself, while the state stays Working until the wait for the next
  // attempt is over.
  expect([net.isOpen, net.getState()]).toEqual([false, NetNodeState.Working])
})

test('a forced close makes one attempt, and a refused one none', () => {
  net.connect({ url: URL })
  socket.open()
  advance(4)
  net.setReconnectTimes(1)
  net.close(true)
  // The forced close began a wait of 1.5 s. The socket's report after 1 s begins it again, so the
  // attempt comes 1.5 s after the report, not 0.5 s.
  advance(1)
  socket.lose()
  advance(1)
  expect(socket.attempts).toHaveLength(1)
  advance(0.6)
  expect(socket.attempts).toHaveLength(2)
  socket.lose()
  expect(events.at(-1)).toBe('NetError')

  net.reconnect()
  socket.lose()
  // Refills the attempts, so the next loss starts a wait, which rejectReconnect must then cancel;
  // the third attempt stays the last.
  net.setReconnectTimes()
  socket.lose()
  net.rejectReconnect()
  advance(5)
  expect(socket.attempts).toHaveLength(3)
})

test('a connection to another server begins at once, without waiting for the first server', () => {
  net.connect({ url: URL })
  expect(net.connect({ url: URL })).toBe(false)
  expect(net.connect({ url: 'ws://other' })).toBe(true)
  expect(socket.attempts).toEqual([URL, 'ws://other'])
})

test('an attempt without an answer is given up, and an open socket is not', () => {
  // Must come before connect, or the time limit of the attempt would run on the real clock.
  vi.useFakeTimers()
  const made: SilentSocket[] = []
  class SilentSocket extends EventTarget {
    /**
     * Needed by connect: without it, a WebSock that has no socket yet would compare undefined with
     * undefined and refuse as if it were still connecting.
     */
    static readonly CONNECTING = 0
    isClosed = false
    constructor() {
      super()
      made.push(this)
    }
    close(): void {
      this.isClosed = true
    }
  }
  vi.stubGlobal('WebSocket', SilentSocket)
  for (let count = 0; count < 2; count++) {
    new WebSock().connect({ url: URL })
  }
  // Only the second socket opens, which clears its limit of 10 s; the 15 s that follow close the
  // first one alone.
  made[1]?.dispatchEvent(new Event('open'))
  vi.advanceTimersByTime(15_000)
  expect(made.map(({ isClosed }) => isClosed)).toEqual([true, false])
  vi.unstubAllGlobals()
  vi.useRealTimers()
})
