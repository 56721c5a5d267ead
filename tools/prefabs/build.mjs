import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

/** milliseconds for those that are made anew: what they were is still there */
const LONGEST = 30_000
const UNDONE = 'Layouts and texts were ended before they were made. Is there a loop without an end in them?'

/** who runs several tools after each other has built them before */
let latest = process.env.PREFABS_ARE_BUILT && Promise.resolve('')

async function build(options) {
  const { killed, stderr } = await promisify(execFile)(
    process.execPath,
    ['--max-semi-space-size=64', 'tools/prefabs.mjs', ...options],
    { timeout: latest ? LONGEST : 0, killSignal: 'SIGKILL' },
  ).catch((error) => (options.includes('--go-on') ? error : Promise.reject(error)))
  return killed ? UNDONE : stderr
}

/** Prefabs and texts are made beside this process. Gives what is wrong with them. */
export function buildPrefabs(...options) {
  latest = build(options)
  return latest
}

export const prefabsBuilt = () => latest || buildPrefabs('--go-on')
