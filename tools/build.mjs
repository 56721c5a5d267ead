// npm run build: the release in dist/, its source maps in built/maps.
import { execFileSync } from 'node:child_process'
import { availableParallelism } from 'node:os'
import path from 'node:path'
import { ensurePackages, ROOT } from './setup.mjs'

// pictures are drawn by Node's helper threads, of which there would be four
const env = { UV_THREADPOOL_SIZE: String(availableParallelism()), ...process.env }
const run = (...args) => execFileSync(process.execPath, args, { cwd: ROOT, env, stdio: 'inherit' })

ensurePackages()
run(path.join('node_modules', 'vite', 'bin', 'vite.js'), 'build')
run('tools/ts.mjs', 'tools/bake.ts')
