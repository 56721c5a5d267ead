// npm run build: the release in dist/, its source maps in built/maps.
import { execFileSync } from 'node:child_process'
import path from 'node:path'
import { ensurePackages, ROOT } from './setup.mjs'

const run = (...args) => execFileSync(process.execPath, args, { cwd: ROOT, stdio: 'inherit' })

ensurePackages()
run(path.join('node_modules', 'vite', 'bin', 'vite.js'), 'build')
run('tools/ts.mjs', 'tools/bake.ts')
