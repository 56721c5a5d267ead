// Files for the client: settings, message types, game tables, and a built client with its pictures.
import { velmora } from '../proto'
import { configFile } from './config'
import { type Found, fileIn } from './files'

const CONFIG_FILE = /^(zqcfg\/)?([\w.-]+\/)?config\.bin$/
/** file names of a release may contain a hash of the content */
const SETTINGS = /^(assets\/resources\/config\/\w+)(?:\.\w+)?\.json$/
const MESSAGES = /^assets\/resources\/pb\/pb(?:\.\w+)?\.json$/

/** Returns the files that the world itself makes; `name` counts from the page's address. */
export async function ownAsset(name: string): Promise<Found | undefined> {
  if (CONFIG_FILE.test(name)) {
    return { type: 'application/octet-stream', body: configFile() }
  }
  if (MESSAGES.test(name)) {
    return { type: 'application/json', body: JSON.stringify(velmora.map) }
  }
  const [, settings] = SETTINGS.exec(name) ?? []
  return settings ? fileIn('.', `${settings}.json`) : undefined
}

/** the folder of the released client */
export const RELEASE = process.env.RELEASE ?? 'dist'

/** Returns a file of the released client, in which nothing is made on demand. */
export const releasedAsset = (name: string): Promise<Found | undefined> => fileIn(RELEASE, name || 'index.html')
