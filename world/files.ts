// Files as a page gets them.
import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import path from 'node:path'

export interface Found {
  type: string
  body: Uint8Array | string
  headers?: Record<string, string>
}

const TYPES: { readonly [ending: string]: string } = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
  '.txt': 'text/plain; charset=utf-8',
}
const LOOPBACK = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/

/** A file below the folder; names never lead out of it. */
export async function fileIn(folder: string, name: string): Promise<Found | undefined> {
  const file = path.resolve(folder, name)
  if (!file.startsWith(path.resolve(folder) + path.sep)) {
    return undefined
  }
  try {
    return { type: TYPES[path.extname(file)] ?? 'application/octet-stream', body: await readFile(file) }
  } catch {
    return undefined
  }
}

/** Foreign pages may lead to the game and to nothing else: mere addresses do something here, such as open an editor. */
function isAllowedFrom(site: unknown, { url = '', headers }: IncomingMessage): boolean {
  return site !== 'cross-site' || (headers['sec-fetch-dest'] === 'document' && /^\/(\?|$)/.test(url))
}

/** Only pages of this machine may talk to the world, whatever name leads them here. */
export function isOurs(request: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': site } = request.headers
  const isNear = origin === undefined || LOOPBACK.test(origin.replace(/^https?:\/\//, ''))
  return LOOPBACK.test(host) && isNear && isAllowedFrom(site, request)
}

export function send(response: ServerResponse, found: Found | undefined): void {
  if (!found) {
    response.writeHead(404).end()
    return
  }
  response.writeHead(200, { 'content-type': found.type, 'cache-control': 'no-cache', ...found.headers })
  response.end(found.body)
}
