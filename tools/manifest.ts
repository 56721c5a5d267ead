// npm run manifest -- https://cdn.example.com/package/ --key update.pem: writes and signs the list of files in dist/, by which
// native packages update themselves.
import { createPrivateKey, createPublicKey, type KeyObject } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { UPDATE_KEY } from '../src/net/settings'
import { readOptions, refuse } from './options.mjs'
import { writeManifest } from './release/manifest'

const HELP = `npm run manifest -- ADDRESS --key FILE [--folder FOLDER]
  ADDRESS          where packages will find the files of the release: https://cdn.example.com/package/
  --key FILE       your private key; this command makes one:
                   openssl genpkey -algorithm EC -pkeyopt ec_paramgen_curve:P-256 -out update.pem
  --folder FOLDER  the release (dist)`

/**
 * The last argument allows plain words beside the options, because the address is given without a
 * name.
 */
const { words, key, folder } = readOptions(
  HELP,
  { key: { type: 'string', default: '' }, folder: { type: 'string', default: 'dist' } },
  true,
)

/**
 * Gives the key only if it lies on P-256. A missing file, unreadable text and a key of another
 * kind all end in the same refusal, which doesn't return. Without --key the path is empty, so
 * reading fails and leads there too.
 */
function readKey(): KeyObject {
  try {
    const found = createPrivateKey(readFileSync(key))
    if (found.asymmetricKeyDetails?.namedCurve === 'prime256v1') {
      return found
    }
  } catch {
    // the same sentence says so
  }
  return refuse(`"${key}" is no file with a private key of the curve P-256.`, HELP)
}

const [address = ''] = words
if (!/^https:\/\/.+\/$/.test(address)) {
  refuse(`The address begins with "https:" and ends in "/", unlike "${address}".`, HELP)
}
const own = readKey()
/**
 * The public half is derived from the private key and written as base64 of its DER form, so that
 * it can be compared with UPDATE_KEY as plain text.
 */
const publicKey = createPublicKey(own).export({ type: 'spki', format: 'der' }).toString('base64')
if (publicKey !== UPDATE_KEY) {
  refuse(
    `Packages would refuse this key. Write into src/net/settings.ts, and then build:\nUPDATE_KEY = '${publicKey}'`,
    HELP,
  )
}
if (!existsSync(path.join(folder, 'index.html'))) {
  refuse(`There is no release in ${folder}: npm run build makes one.`, HELP)
}
/**
 * Signing comes last: each check above ends the process, so a refused key or an absent release
 * leaves no new manifest behind.
 */
const { version, assets } = writeManifest(folder, address, own)
console.log(`${folder}/project.manifest: version ${version}, ${Object.keys(assets).length} files`)
