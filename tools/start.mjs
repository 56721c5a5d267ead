// npm start: brings a fresh clone to life and opens the game's world.
import v8 from 'node:v8'
import { ensurePackages } from './setup.mjs'
import { run } from './ts.mjs'

// a laptop has a browser and an editor beside it: what nobody needs any more goes before as much again has come
v8.setFlagsFromString('--heap-growing-percent=50')
ensurePackages()
const { isBehind, options } = await import('./opening.mjs')
if (isBehind || options.released) {
  await run('world/main.ts')
} else {
  console.log('It is made ready meanwhile: the first page comes within some ten seconds, its pictures with it.')
  await run('world/front.ts')
}
