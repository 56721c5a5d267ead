// Accepts requests only from pages of this machine, under its own names. An error in a request ends only that request.
import type { IncomingMessage, RequestListener, Server, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import type { WebSocketServer } from 'ws'
import { report } from './report'

/** The path and the query of a request; `name` counts from the page's address. */
export interface Asked {
  readonly name: string
  readonly query: URLSearchParams
}
type Answer = (request: IncomingMessage, response: ServerResponse, asked: Asked) => Promise<void>
type Taker = (request: IncomingMessage, socket: Duplex, head: Buffer) => void

const LOOPBACK = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/

/** Foreign pages may link to the game's page and to nothing else, since some addresses change things. */
function isAllowedFrom(site: unknown, { url = '', headers }: IncomingMessage): boolean {
  return site !== 'cross-site' || (headers['sec-fetch-dest'] === 'document' && /^\/(\?|$)/.test(url))
}

function isOurs(request: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': site } = request.headers
  const isNear = origin === undefined || LOOPBACK.test(origin.replace(/^https?:\/\//, ''))
  return LOOPBACK.test(host) && isNear && isAllowedFrom(site, request)
}

/** undefined if the request's URL can't be parsed */
function askedBy({ url = '/' }: IncomingMessage): Asked | undefined {
  try {
    // the whole text is a path, also when it begins with two slashes
    const { pathname, searchParams } = new URL(`http://localhost${url}`)
    return { name: decodeURIComponent(pathname.slice(1)), query: searchParams }
  } catch {
    return undefined
  }
}

export function answering(answer: Answer): RequestListener {
  return async (request, response) => {
    try {
      const asked = askedBy(request)
      if (isOurs(request) && asked) {
        await answer(request, response, asked)
      } else {
        response.writeHead(asked ? 403 : 400).end()
      }
    } catch (error) {
      report(`${request.method} ${request.url}`, error)
      response.headersSent ? response.destroy() : response.writeHead(500).end()
    }
  }
}

/** `takers` by the protocol of their sockets; sockets of players have none, which is ''. */
export function takeSockets(server: Server, takers: ReadonlyMap<string, Taker>): void {
  server.on('upgrade', (request, socket, head) => {
    // without this listener a socket that is reset would end the process
    socket.on('error', () => socket.destroy())
    const take = takers.get(request.headers['sec-websocket-protocol'] ?? '')
    if (isOurs(request) && take) {
      take(request, socket, head)
    } else {
      socket.once('finish', () => socket.destroy())
      socket.end(take ? 'HTTP/1.1 403 Forbidden\r\n\r\n' : 'HTTP/1.1 400 Bad Request\r\n\r\n')
    }
  })
}

export const takerOf =
  (sockets: WebSocketServer): Taker =>
  (request, socket, head) =>
    sockets.handleUpgrade(request, socket, head, (game) => sockets.emit('connection', game, request))
