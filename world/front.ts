// The process of `npm start` that serves the game to the browser. It serves the client as soon as that is compiled, and
// passes other requests on to the world, which runs in a process of its own. They wait until the world is ready.
import { request as ask, type ClientRequest, type IncomingMessage, type ServerResponse } from 'node:http'
import { connect } from 'node:net'
import { type Duplex, pipeline } from 'node:stream'
import { drawAhead } from '../tools/artist.mjs'
import { followSources } from '../tools/client/changes'
import { isSound } from '../tools/client/compiled.mjs'
import { Pages } from '../tools/client/pages'
import { door } from '../tools/opening.mjs'
import { developed } from './client'
import { send } from './files'
import { answering, takerOf, takeSockets } from './gate'
import { WorldProcess } from './WorldProcess'

const HOST = '127.0.0.1'

const pages = new Pages()
const world = new WorldProcess(pages)
followSources(pages, world)

/** milliseconds without a request after which no page counts as waiting */
const CALM = 700
let rest: NodeJS.Timeout | undefined
/** The studio starts slowly, and the first pictures are there without it. It starts once no page waits. */
const isCalm = world.port.then(
  () =>
    new Promise<void>((resolve) => {
      rest = setTimeout(resolve, CALM)
    }),
)

/** Joins two streams, so that the end or an error of one ends the other, too. */
const join = (from: Duplex | IncomingMessage, to: Duplex | ClientRequest | ServerResponse) =>
  pipeline(from, to, () => {})

function passOn(port: number, request: IncomingMessage, response: ServerResponse): void {
  const { url: path, method, headers } = request
  const asked = ask({ host: HOST, port, path, method, headers }, (answer) => {
    response.writeHead(answer.statusCode ?? 500, answer.headers)
    join(answer, response)
  })
  asked.on('error', () => response.destroy())
  join(request, asked)
}

/** Passes a socket on to the world without changes. */
async function joinWorld({ method, url, rawHeaders }: IncomingMessage, socket: Duplex, head: Buffer): Promise<void> {
  const headers = rawHeaders.map((text, i) => (i % 2 === 0 ? `${text}: ` : `${text}\r\n`)).join('')
  const onward = connect(await world.port, HOST)
  onward.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`)
  onward.write(head)
  join(socket, onward)
  join(onward, socket)
}

takeSockets(
  door.server,
  new Map([
    ['', joinWorld],
    ['changes', takerOf(pages.sockets)],
  ]),
)
/** The studio is compiled from the same sources: with a mistake in them it would only repeat the error. */
const awake = Promise.all([isCalm, isSound]).then(drawAhead)
const client = await developed(pages, awake)
door.letIn(
  answering(async (request, response, { name }) => {
    rest?.refresh()
    const found = await client(name, request.headers)
    found ? send(response, found) : passOn(await world.port, request, response)
  }),
)
