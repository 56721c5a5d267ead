import type { IncomingHttpHeaders, IncomingMessage } from 'node:http'
import { WebSocketServer } from 'ws'
import { type Door, openDoor } from '../tools/door.mjs'
import { ownAsset, releasedAsset } from './assets'
import { type Found, send } from './files'
import { type Asked, answering, takerOf, takeSockets } from './gate'
import { keepTime } from './pulse'
import type { World } from './World'
import { answerService } from './web'

/** The client's own files; `name` counts from the page's address. */
export type Client = (name: string, headers: IncomingHttpHeaders) => Promise<Found | undefined>

/** the base addresses of the services, all of which this world answers */
const SERVICE = /^(?:service2?|pay|dot|battle)\/(.*)$/
const LONGEST_BODY = 1 << 20

async function jsonBody(request: IncomingMessage): Promise<unknown> {
  const pieces: Buffer[] = []
  let length = 0
  for await (const piece of request) {
    pieces.push(piece)
    length += piece.length
    if (length > LONGEST_BODY) {
      throw new Error('the request is too long')
    }
  }
  // joined first, because a character may be split between two pieces
  const text = Buffer.concat(pieces).toString()
  return text ? JSON.parse(text) : undefined
}

async function answer(
  world: World,
  client: Client,
  request: IncomingMessage,
  asked: Asked,
): Promise<Found | undefined> {
  const { name, query } = asked
  const [, path] = SERVICE.exec(name) ?? []
  if (path === undefined) {
    return (await ownAsset(name)) ?? client(name, request.headers)
  }
  const { host = '' } = request.headers
  const given = answerService(world, { path, query, host, body: await jsonBody(request) })
  return given === undefined ? undefined : { type: 'application/json', body: JSON.stringify(given) }
}

/** Opens the game sockets, which share the port with the pages. */
function socketsOf(world: World): WebSocketServer {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: LONGEST_BODY,
    // other clients are answered in between when one sends many requests at once
    allowSynchronousEvents: false,
  })
  return sockets.on('connection', (socket) => {
    const session = world.connect({ send: (block) => socket.send(block), close: () => socket.close() })
    socket.on('message', (data: Buffer) => session.receive(data))
    socket.on('close', () => session.close())
    socket.on('error', (error) => console.error('a game socket failed:', error))
  })
}

export interface Running {
  readonly port: number
  /** loses the connection to all players, as a bad network does */
  cut(): void
  close(): void
}

/** Opens the world at the given port, or at the next free one. By default it serves the released client. */
export async function openWorld(
  world: World,
  at: Door | number,
  from: Client | Promise<Client> = releasedAsset,
): Promise<Running> {
  const { server, port, letIn } = typeof at === 'number' ? await openDoor(at) : at
  const sockets = socketsOf(world)
  takeSockets(server, new Map([['', takerOf(sockets)]]))
  server.on('close', keepTime(world))
  const client = await from
  letIn(answering(async (request, response, asked) => send(response, await answer(world, client, request, asked))))
  return {
    port,
    cut: () => sockets.clients.forEach((socket) => void socket.terminate()),
    close: () => {
      server.close()
      server.closeAllConnections()
    },
  }
}
