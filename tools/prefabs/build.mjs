import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

/** who runs several tools after each other has built them before */
let latest = process.env.PREFABS_ARE_BUILT && Promise.resolve('')

async function build(options) {
  const { stderr } = await promisify(execFile)(process.execPath, [
    '--max-semi-space-size=64',
    'tools/prefabs.mjs',
    ...options,
  ]).catch((error) => (options.includes('--go-on') ? error : Promise.reject(error)))
  return stderr
}

/** Prefabs and texts are made beside this process. Gives what is wrong with them. */
export function buildPrefabs(...options) {
  latest = build(options)
  return latest
}

export const prefabsBuilt = () => latest || buildPrefabs('--go-on')
