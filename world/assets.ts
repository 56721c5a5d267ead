// What the client loads: settings, message types, game tables, and a built client with its pictures.
import { velmora } from '../proto'
import { configFile } from './config'
import { type Found, fileIn } from './files'

const CONFIG_FILE = /^(zqcfg\/)?([\w.-]+\/)?config\.bin$/
/** a release names them by what is in them, too */
const SETTINGS = /^(assets\/resources\/config\/\w+)(?:\.\w+)?\.json$/
const MESSAGES = /^assets\/resources\/pb\/pb(?:\.\w+)?\.json$/

/** What the world itself has to give; `name` counts from the page's address. */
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

/** where the release lies that is played */
export const RELEASE = process.env.RELEASE ?? 'dist'

/** The released client as it is: what it lacks is missing. */
export const releasedAsset = (name: string): Promise<Found | undefined> => fileIn(RELEASE, name || 'index.html')
