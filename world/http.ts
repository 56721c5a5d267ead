import type { IncomingHttpHeaders, IncomingMessage, Server, ServerResponse } from 'node:http'
import { WebSocketServer } from 'ws'
import { type Door, openDoor } from '../tools/door.mjs'
import { ownAsset, releasedAsset } from './assets'
import { type Found, isOurs, send } from './files'
import { keepTime } from './pulse'
import type { World } from './World'
import { answerService } from './web'

/** The client's own files; `name` counts from the page's address. */
export type Client = (name: string, headers: IncomingHttpHeaders) => Promise<Found | undefined>
/** Makes what gives them; it may listen on the server too. */
export type ClientMaker = (server: Server) => Promise<Client>

/** the services' bases; the world is all of them */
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
  // a letter may begin in one piece and end in the next
  const text = Buffer.concat(pieces).toString()
  return text ? JSON.parse(text) : undefined
}

async function answer(world: World, client: Client, request: IncomingMessage, response: ServerResponse) {
  if (!isOurs(request)) {
    response.writeHead(403).end()
    return
  }
  const { pathname, searchParams: query } = new URL(request.url ?? '/', 'http://localhost')
  const name = decodeURIComponent(pathname.slice(1))
  const [, path] = SERVICE.exec(name) ?? []
  if (path !== undefined) {
    const { host = '' } = request.headers
    const given = answerService(world, { path, query, host, body: await jsonBody(request) })
    send(response, given === undefined ? given : { type: 'application/json', body: JSON.stringify(given) })
    return
  }
  send(response, (await ownAsset(name)) ?? (await client(name, request.headers)))
}

/** Game sockets share the port with the pages; the client's own tools may have sockets under a protocol's name. */
function listenForPlayers(server: Server, world: World): WebSocketServer {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_BODY })
  server.on('upgrade', (request, socket, head) => {
    if (!isOurs(request)) {
      socket.end('HTTP/1.1 403 Forbidden\r\n\r\n')
      return
    }
    if (request.headers['sec-websocket-protocol']) {
      // an open page asks for them while they start, and a browser that waits for one answer opens no other socket
      if (server.listenerCount('upgrade') === 1) {
        socket.end('HTTP/1.1 503 Service Unavailable\r\n\r\n')
      }
      return
    }
    sockets.handleUpgrade(request, socket, head, (line) => {
      const session = world.connect({ send: (block) => line.send(block), close: () => line.close() })
      line.on('message', (data: Buffer) => session.receive(data))
      line.on('close', () => session.close())
      line.on('error', (error) => console.error('a game socket failed:', error))
    })
  })
  return sockets
}

export interface Running {
  readonly port: number
  /** loses the connection to all players, as a bad network does */
  cut(): void
  close(): void
}

/** Opens the world at the door, or at the next free port. Without a client of its own it serves the released one. */
export async function openWorld(
  world: World,
  at: Door | number,
  makeClient: ClientMaker = async () => releasedAsset,
): Promise<Running> {
  const { server, port, letIn } = typeof at === 'number' ? await openDoor(at) : at
  const sockets = listenForPlayers(server, world)
  server.on('close', keepTime(world))
  const client = await makeClient(server)
  letIn((request, response) => {
    answer(world, client, request, response).catch((error) => {
      console.error(`${request.method} ${request.url} went wrong:`, error)
      response.writeHead(response.headersSent ? response.statusCode : 500).end()
    })
  })
  return {
    port,
    cut: () => sockets.clients.forEach((line) => void line.terminate()),
    close: () => {
      server.close()
      server.closeAllConnections()
    },
  }
}
