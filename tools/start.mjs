// npm start: brings a fresh clone to life and opens the game's world.
import v8 from 'node:v8'
import { drawAhead } from './artist.mjs'
import { compile } from './client/compiled.mjs'
import { prefabsBuilt } from './prefabs/build.mjs'
import { ensurePackages } from './setup.mjs'
import { prepare, run } from './ts.mjs'

// a laptop has a browser and an editor beside it: what nobody needs any more goes before as much again has come
v8.setFlagsFromString('--heap-growing-percent=50')
ensurePackages()
const { options } = await import('./opening.mjs')
if (!options.released) {
  console.log('It is made ready meanwhile: the first page comes in some five seconds, its pictures with it.')
  // beside this process, while it makes the world ready
  compile()
  prefabsBuilt()
  await prepare()
  drawAhead()
}
await run('world/main.ts')
