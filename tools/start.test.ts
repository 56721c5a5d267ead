import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { connect, type Socket } from 'node:net'
import { setTimeout } from 'node:timers/promises'
import { afterEach, expect, onTestFailed, test, vi } from 'vitest'
import { WebSocket } from 'ws'

let end = async (): Promise<void> => {}
afterEach(() => end())

/** Starts the game and gives its port; the world needs some seconds more. */
async function start(): Promise<number> {
  const game = spawn(process.execPath, ['tools/start.mjs', '--port', '5400', '--memory'])
  // `close` comes after the end of all its child processes, too
  const closed = once(game, 'close')
  end = async () => {
    game.kill()
    await closed
  }
  let said = ''
  onTestFailed(() => console.error(said))
  const hear = (text: Buffer) => {
    said += text
  }
  game.stdout.on('data', hear)
  game.stderr.on('data', hear)
  return vi.waitFor(() => Number(/http:\/\/127\.0\.0\.1:(\d+)/.exec(said)?.[1] ?? expect.fail('no address')), 60_000)
}

/** Sends exactly this text; the server closes the connection after its answer. */
function say(port: number, words: string, ...more: Buffer[]): Socket {
  const line = connect(port, '127.0.0.1')
  line.on('error', () => {})
  line.write(`${words}\r\n\r\n`)
  more.forEach((bytes) => void line.write(bytes))
  return line
}

async function statusOf(port: number, path: string, ...headers: string[]): Promise<number> {
  const named = headers.some((header) => header.startsWith('host:')) ? headers : [`host: localhost:${port}`, ...headers]
  const line = say(port, [`GET ${path} HTTP/1.1`, 'connection: close', ...named].join('\r\n'))
  const [answer] = await once(line, 'data')
  line.destroy()
  return Number(/^HTTP\/1.1 (\d+)/.exec(answer)?.[1])
}

const UPGRADE =
  'connection: upgrade\r\nupgrade: websocket\r\nsec-websocket-version: 13\r\nsec-websocket-key: MTIzNDU2Nzg5MDEyMzQ1Ng=='
/** the beginning of a frame of 105 MB, and a frame that is invalid */
const FRAMES = [Buffer.from('82ff000000000642230001020304', 'hex'), Buffer.from('ffffffffffff', 'hex')]

/** Opens sockets that send nonsense or are reset. Ends when all of them are closed. */
async function disturb(port: number): Promise<void> {
  const open = (protocol: string, ...more: Buffer[]) =>
    say(port, `GET / HTTP/1.1\r\nhost: localhost:${port}\r\n${UPGRADE}${protocol}`, ...more)
  const lines = ['', '\r\nsec-websocket-protocol: changes', '\r\nsec-websocket-protocol: other'].flatMap((protocol) => {
    const reset = open(protocol)
    setTimeout(200).then(() => reset.resetAndDestroy())
    return [reset, ...FRAMES.map((frame) => open(protocol, frame))]
  })
  await Promise.all(lines.map((line) => once(line.resume(), 'close')))
}

const SENSELESS = ['//', '//elsewhere.example/', '/%E0%A4%A', '/%', '/%00', '*', ':99999', 'http://']
const HIDDEN = [
  '/package.json',
  '/..%2fpackage.json',
  '/built/client/..%2f..%2fpackage.json',
  '/src/..%2fvite.config.ts',
  '/proto/..%2F..%2F..%2Fetc%2Fhosts.ts',
  '/assets/..%2fpackage.json',
  '/assets/fonts/..%2f..%2fpackage.json',
  '/assets/%2e%2e%5cpackage.json',
]

async function expectSafe(port: number): Promise<void> {
  const statuses = (paths: string[]) => Promise.all(paths.map((path) => statusOf(port, path)))
  const [senseless, hidden] = await Promise.all([statuses(SENSELESS), statuses(HIDDEN), disturb(port)])
  expect(senseless.filter((status) => !(status < 500))).toEqual([])
  expect(hidden).toEqual(HIDDEN.map(() => 404))
  const foreign = 'origin: https://elsewhere.example'
  expect(await statusOf(port, '/', foreign)).toBe(403)
  expect(await statusOf(port, '/', 'host: rebound.example')).toBe(403)
  expect(await statusOf(port, '/', foreign, UPGRADE)).toBe(403)
  expect(await statusOf(port, '/', foreign, UPGRADE, 'sec-websocket-protocol: changes')).toBe(403)
}

async function expectGame(port: number): Promise<void> {
  const get = async (path: string) => (await fetch(`http://localhost:${port}/${path}`)).text()
  expect(await get('')).toContain('/built/client/game.js')
  expect(await get('built/client/game.js')).toContain('parts')
  expect((await get('zqcfg/1/config.bin')).length).toBeGreaterThan(100_000)
  const socket = new WebSocket(`ws://localhost:${port}`)
  await once(socket, 'message')
  socket.close()
}

test('npm start serves the game to this machine only, and no request ends it, before its world is ready or after', async () => {
  const port = await start()
  await Promise.all([expectSafe(port), expectGame(port)])
  await Promise.all([expectSafe(port), expectGame(port)])
})
