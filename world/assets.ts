// What the client loads: settings, message types, game tables, and a built client with its pictures.
import { readFile } from 'node:fs/promises'
import path from 'node:path'
import { velmora } from '../proto'
import { configFile } from './config'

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
const CONFIG_FILE = /^(zqcfg\/)?([\w.-]+\/)?config\.bin$/
const SETTINGS = /^assets\/resources\/config\/\w+\.json$/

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

/** What the world itself has to give; `name` counts from the page's address. */
export async function ownAsset(name: string): Promise<Found | undefined> {
  if (CONFIG_FILE.test(name)) {
    return { type: 'application/octet-stream', body: configFile() }
  }
  if (name === 'assets/resources/pb/pb.json') {
    return { type: 'application/json', body: JSON.stringify(velmora.map) }
  }
  return SETTINGS.test(name) ? fileIn('.', name) : undefined
}

/** where the release lies that is played */
export const RELEASE = process.env.RELEASE ?? 'dist'

/** The released client as it is: what it lacks is missing. */
export const releasedAsset = (name: string): Promise<Found | undefined> => fileIn(RELEASE, name || 'index.html')
