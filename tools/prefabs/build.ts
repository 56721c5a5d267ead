import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

/** Beside this process; what is wrong is said. */
export async function buildPrefabs(...options: string[]): Promise<void> {
  const { stderr } = await promisify(execFile)(process.execPath, ['tools/prefabs.mjs', ...options])
  process.stderr.write(stderr)
}
