// Who may ask: pages of this machine, under its own names. Whatever comes, from whomever, ends no more than itself.
import type { IncomingMessage, RequestListener, Server, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import type { WebSocketServer } from 'ws'

/** What a request is about; `name` counts from the page's address. */
export interface Asked {
  readonly name: string
  readonly query: URLSearchParams
}
type Answer = (request: IncomingMessage, response: ServerResponse, asked: Asked) => Promise<void>
type Taker = (request: IncomingMessage, line: Duplex, head: Buffer) => void

const LOOPBACK = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/

/** Foreign pages may lead to the game and to nothing else: mere addresses may do something here. */
function isAllowedFrom(site: unknown, { url = '', headers }: IncomingMessage): boolean {
  return site !== 'cross-site' || (headers['sec-fetch-dest'] === 'document' && /^\/(\?|$)/.test(url))
}

function isOurs(request: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': site } = request.headers
  const isNear = origin === undefined || LOOPBACK.test(origin.replace(/^https?:\/\//, ''))
  return LOOPBACK.test(host) && isNear && isAllowedFrom(site, request)
}

/** undefined for what is no address */
function askedBy({ url = '/' }: IncomingMessage): Asked | undefined {
  try {
    // all of it is a path, also where two slashes would name another machine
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
      console.error(`${request.method} ${request.url} went wrong:`, error)
      response.headersSent ? response.destroy() : response.writeHead(500).end()
    }
  }
}

/** `takers` by the protocol of their sockets; players' have none, which is ''. */
export function takeSockets(server: Server, takers: ReadonlyMap<string, Taker>): void {
  server.on('upgrade', (request, line, head) => {
    // from the first moment on: one that is reset ends whoever doesn't listen
    line.on('error', () => line.destroy())
    const take = takers.get(request.headers['sec-websocket-protocol'] ?? '')
    if (isOurs(request) && take) {
      take(request, line, head)
    } else {
      line.once('finish', () => line.destroy())
      line.end(take ? 'HTTP/1.1 403 Forbidden\r\n\r\n' : 'HTTP/1.1 400 Bad Request\r\n\r\n')
    }
  })
}

export const takerOf =
  (sockets: WebSocketServer): Taker =>
  (request, line, head) =>
    sockets.handleUpgrade(request, line, head, (socket) => sockets.emit('connection', socket, request))
