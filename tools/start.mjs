// npm start: brings a fresh clone to life and opens the game's world.
import { execFile } from 'node:child_process'
import { promisify } from 'node:util'
import v8 from 'node:v8'
import { drawAhead } from './artist.mjs'
import { compile } from './client/compiled.mjs'
import { ensurePackages, ROOT } from './setup.mjs'
import { run } from './ts.mjs'

/** Screens are laid out beside this process while it makes the world ready. What is wrong is said, and stops nobody. */
async function layOutScreens() {
  const { stderr } = await promisify(execFile)(process.execPath, ['tools/prefabs.mjs', '--go-on'], { cwd: ROOT })
  process.stderr.write(stderr)
  process.env.PREFABS_ARE_BUILT = '1'
}

// a laptop has a browser and an editor beside it: what nobody needs any more goes before as much again has come
v8.setFlagsFromString('--heap-growing-percent=50')
ensurePackages()
if (process.argv.includes('--help') || process.argv.includes('--released')) {
  await run('world/main.ts')
} else {
  // all of them beside this process, too
  compile()
  drawAhead()
  console.log('Laying out the screens and making the world ready: some seconds…')
  await run('world/main.ts', layOutScreens())
}
