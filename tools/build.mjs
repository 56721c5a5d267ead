// npm run build: the release in dist/, its source maps in built/maps.
import { execFileSync } from 'node:child_process'
import { existsSync, readdirSync, statSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import path from 'node:path'
import { ensurePackages, ROOT } from './setup.mjs'

// pictures are drawn by Node's helper threads, of which there would be four
const env = { UV_THREADPOOL_SIZE: String(availableParallelism()), ...process.env }
const run = (...args) => execFileSync(process.execPath, args, { cwd: ROOT, env, stdio: 'inherit' })

/** folders too: a file that went leaves its mark there */
function changedAt(folder) {
  const inside = readdirSync(folder, { recursive: true }).map((file) => path.join(folder, file))
  return Math.max(...[folder, ...inside].map((file) => statSync(file).mtimeMs))
}

/** as many test files open them, each its share */
const SHARES = readdirSync(path.join(ROOT, 'src', 'views')).filter((file) => file.endsWith('.test.ts')).length

/** What views ask for is told by their tests; those of "npm test" count until something changes. */
function learnWhatViewsAskFor() {
  const asked = path.join(ROOT, 'built', 'tools', 'asked')
  const shares = existsSync(asked) ? readdirSync(asked).map((file) => statSync(path.join(asked, file)).mtimeMs) : []
  const sources = ['src', 'world', 'proto'].map((folder) => changedAt(path.join(ROOT, folder)))
  if (shares.length < SHARES || Math.min(...shares) < Math.max(...sources)) {
    run('tools/prefabs.mjs')
    run(path.join('node_modules', 'vitest', 'vitest.mjs'), 'run', 'src/views/', '--silent', '--reporter=dot')
  }
}

ensurePackages()
learnWhatViewsAskFor()
run(path.join('node_modules', 'vite', 'bin', 'vite.js'), 'build')
run('tools/ts.mjs', 'tools/bake.ts')
