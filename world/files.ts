// Files as answers to a page.
import { readFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
import path from 'node:path'

/**
 * An answer to a page; send turns undefined in its place into a 404.
 */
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

/** Returns a file of the folder; a name can't lead out of the folder. */
export async function fileIn(folder: string, name: string): Promise<Found | undefined> {
  const file = path.resolve(folder, name)
  // The separator matters: without it, the folder art/first would also accept art/first2/a.png.
  // The folder itself is refused, too.
  if (!file.startsWith(path.resolve(folder) + path.sep)) {
    return undefined
  }
  try {
    // Endings are compared as written, so a.PNG goes out as application/octet-stream.
    return { type: TYPES[path.extname(file)] ?? 'application/octet-stream', body: await readFile(file) }
  } catch {
    // A missing file and the name of a folder both end here.
    return undefined
  }
}

export function send(response: ServerResponse, found: Found | undefined): void {
  if (!found) {
    response.writeHead(404).end()
    return
  }
  // The file's own headers come last, so they win over the two defaults.
  response.writeHead(200, { 'content-type': found.type, 'cache-control': 'no-cache', ...found.headers })
  response.end(found.body)
}
