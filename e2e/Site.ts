// Serves the release as its operator does: from a plain web server, below a sub-path, with the host page of the guide.
// Services, game tables and game servers have addresses of their own, behind which a world answers.
import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { createServer, type IncomingMessage, type RequestListener, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { policyOf, withHost } from '../tools/release/page.mjs'
import { RELEASE } from '../world/assets'
import { type Found, fileIn } from '../world/files'

const PATH = '/games/immortals/'
const GUIDE = 'OPERATORS.md'
/** written by the same command that operators use */
const TABLES = 'built/e2e'
/** a service of the guide -> its path in the world */
const SERVICES: { readonly [name: string]: string } = { login: '', pay: 'pay/', log: 'dot/', battle: 'battle/' }
const OPEN = { 'access-control-allow-origin': '*', 'access-control-allow-headers': 'content-type' }

async function listen(answer: RequestListener): Promise<[server: Server, port: number]> {
  const server = createServer(answer)
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return [server, (server.address() as AddressInfo).port]
}

/** The first script of the guide, with real addresses in place of its examples. */
function hostOf(services: number): string {
  const [, script = ''] = /```js\n(.*?)```/s.exec(readFileSync(GUIDE, 'utf8')) ?? []
  return script.replace(/https:\/\/(\w+)\.example\.com\//g, `http://127.0.0.1:${services}/$1/`)
}

/** Changes a file, or the answer about a missing one, on its way to the browser. */
type Way = (asked: IncomingMessage, name: string, found?: Found) => Promise<Found | undefined>

/** Runs in the page before its own code: replaces the gateway, which would need a certificate. */
function throughGateway(): void {
  const Direct = WebSocket
  globalThis.WebSocket = class extends Direct {
    constructor(url: string | URL) {
      super(String(url).replace(/^wss:\/\/127\.0\.0\.1:450\//, 'ws://'))
    }
  }
}

export class Site {
  static readonly gateway = throughGateway
  /** another release may replace this one during the game */
  folder = RELEASE
  way: Way = async (_, __, found) => found
  private readonly servers: Server[] = []
  private port = 0

  /** `world`: its port; `host`: additions to the guide's host page */
  static async open(world: number, host = ''): Promise<Site> {
    const site = new Site()
    execFileSync(process.execPath, ['tools/ts.mjs', 'tools/tables.ts', `${TABLES}/game`])
    const [services, port] = await listen(site.outside(world))
    const [pages, own] = await listen(site.pages(hostOf(port) + host, [`wss://127.0.0.1:450 ws://127.0.0.1:${world}`]))
    site.servers.push(services, pages)
    site.port = own
    return site
  }

  get address(): string {
    return `http://127.0.0.1:${this.port}${PATH}`
  }

  /** Serves the guide's login.example.com, cdn.example.com, and so on, each as a folder. */
  private outside(world: number): RequestListener {
    return async (request, response) => {
      const [, name = '', path = ''] = /^\/(\w+)\/(.*)$/.exec(request.url ?? '') ?? []
      if (request.method === 'OPTIONS') {
        response.writeHead(204, OPEN).end()
      } else if (name === 'cdn') {
        const found = await this.way(request, path, await fileIn(TABLES, path))
        response.writeHead(found ? 200 : 404, { ...OPEN, ...found?.headers }).end(found?.body)
      } else {
        const chunks: Buffer[] = await request.toArray()
        const body = request.method === 'POST' ? Buffer.concat(chunks) : undefined
        const answer = await fetch(`http://127.0.0.1:${world}/${SERVICES[name]}${path}`, {
          method: request.method,
          body,
        })
        response.writeHead(answer.status, OPEN).end(Buffer.from(await answer.arrayBuffer()))
      }
    }
  }

  /** Serves the page without headers about caching, as plain web servers do. */
  private pages(host: string, gameServers: readonly string[]): RequestListener {
    return async (request, response) => {
      const { pathname } = new URL(request.url ?? '', 'http://localhost')
      const name = decodeURIComponent(pathname.slice(PATH.length)) || 'index.html'
      const lying = pathname.startsWith(PATH) ? await fileIn(this.folder, name) : undefined
      const found = await this.way(request, name, lying)
      if (found && name === 'index.html') {
        const page = withHost(String(found.body), host)
        response.setHeader('content-security-policy', policyOf(page, gameServers))
        found.body = page
      }
      response
        .writeHead(found ? 200 : 404, { 'content-type': found?.type ?? 'text/plain', ...found?.headers })
        .end(found?.body)
    }
  }

  close(): void {
    for (const server of this.servers) {
      server.close()
      server.closeAllConnections()
    }
  }
}
