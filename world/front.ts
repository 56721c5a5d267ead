// npm start: the game in the browser. The client comes from here as soon as it is compiled, while its world is still being
// made in a process of its own; what pages want of that waits for it.
import { fork } from 'node:child_process'
import { request as ask, type IncomingMessage, type ServerResponse } from 'node:http'
import { connect } from 'node:net'
import type { Duplex } from 'node:stream'
import { drawAhead } from '../tools/artist.mjs'
import { compile } from '../tools/client/compiled.mjs'
import { door } from '../tools/opening.mjs'
import { prefabsBuilt } from '../tools/prefabs/build.mjs'
import { developed } from './client'
import { isOurs, send } from './files'

const HOST = '127.0.0.1'
/** what only the world can tell */
const OF_WORLD = /^\/(?:(service2?|pay|dot|battle)\/|.*config\.bin$|assets\/resources\/pb\/)/

compile()
prefabsBuilt()
const world = fork('tools/start.mjs', process.argv.slice(2), { env: { ...process.env, BEHIND_FRONT: '1' } })
// the game ends with it
world.on('exit', (code) => process.exit(code ?? 1))

const port = new Promise<number>((resolve) => world.once('message', (told) => resolve(told as number)))

/** milliseconds in which no page has asked for anything */
const CALM = 700
let rest: NodeJS.Timeout | undefined
/** Whoever draws takes long to get ready, and the first pictures are there without him: he is called once nobody waits. */
const isCalm = port.then(
  () =>
    new Promise<void>((resolve) => {
      rest = setTimeout(resolve, CALM)
    }),
)

function passOn(port: number, request: IncomingMessage, response: ServerResponse): void {
  const { url: path, method, headers } = request
  const asked = ask({ host: HOST, port, path, method, headers }, (answer) => {
    response.writeHead(answer.statusCode ?? 500, answer.headers)
    answer.pipe(response)
  })
  asked.on('error', () => response.destroy())
  request.pipe(asked)
}

/** Sockets go through as they are. */
function joinLines(port: number, { method, url, rawHeaders }: IncomingMessage, line: Duplex, head: Buffer): void {
  const headers = rawHeaders.map((text, i) => (i % 2 === 0 ? `${text}: ` : `${text}\r\n`)).join('')
  const onward = connect(port, HOST)
  onward.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`)
  onward.write(head)
  line.pipe(onward).pipe(line)
  line.on('error', () => onward.destroy()).on('close', () => onward.destroy())
  onward.on('error', () => line.destroy()).on('close', () => line.destroy())
}

const client = await developed(door.server, isCalm.then(drawAhead))
door.letIn(async (request, response) => {
  rest?.refresh()
  const { pathname } = new URL(request.url ?? '/', 'http://localhost')
  if (OF_WORLD.test(pathname)) {
    passOn(await port, request, response)
  } else if (isOurs(request)) {
    try {
      send(response, await client(decodeURIComponent(pathname.slice(1)), request.headers))
    } catch (error) {
      console.error(`${request.url} went wrong:`, error)
      response.writeHead(500).end()
    }
  } else {
    response.writeHead(403).end()
  }
})
door.server.on('upgrade', async (request, line, head) => {
  if (!request.headers['sec-websocket-protocol']) {
    joinLines(await port, request, line, head)
  }
})
