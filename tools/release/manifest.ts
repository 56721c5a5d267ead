// Writes the list of a release's files, by which native packages update themselves, and signs it.
import { createHash, type KeyObject, sign } from 'node:crypto'
import { readFileSync, statSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { MANIFEST } from '../../src/net/update/AssetsManager'
import { type Manifest, readManifest } from '../../src/net/update/manifest'
import { filesIn } from '../files.mjs'

/** a release names files by their contents */
const VERSION = /^assets\/resources\/config\/version\.\w+\.json$/
const SIGNATURE = `${MANIFEST}.sig`

/** `address`: where the files of this folder will lie. */
export function writeManifest(folder: string, address: string, key: KeyObject): Manifest {
  const read = (file: string) => readFileSync(path.join(folder, file))
  const files = filesIn(folder).filter(
    (file) => file !== MANIFEST && file !== SIGNATURE && statSync(path.join(folder, file)).isFile(),
  )
  const version = files.find((file) => VERSION.test(file))
  if (!version) {
    throw new Error(`There is no version in ${folder}: npm run build makes a release.`)
  }
  const manifest: Manifest = {
    version: JSON.parse(read(version).toString()).version,
    packageUrl: address,
    remoteManifestUrl: address + MANIFEST,
    assets: Object.fromEntries(
      files.map((file) => {
        const bytes = read(file)
        return [file, { size: bytes.length, digest: createHash('sha256').update(bytes).digest('hex') }]
      }),
    ),
  }
  const bytes = Buffer.from(JSON.stringify(manifest))
  // the client refuses a list with names that it doesn't allow
  readManifest(bytes)
  writeFileSync(path.join(folder, MANIFEST), bytes)
  // browsers read a signature as two numbers of 32 bytes each
  const signature = sign('sha256', bytes, { key, dsaEncoding: 'ieee-p1363' })
  writeFileSync(path.join(folder, SIGNATURE), signature.toString('base64'))
  return manifest
}
