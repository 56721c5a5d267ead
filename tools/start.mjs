// npm start: installs missing packages and starts the game's world.
import v8 from 'node:v8'
import { ensurePackages } from './setup.mjs'
import { run } from './ts.mjs'

// frees memory earlier than usual, because laptops also run a browser and an editor
v8.setFlagsFromString('--heap-growing-percent=50')
ensurePackages()
const { isBehind, options } = await import('./opening.mjs')
if (isBehind || options.released) {
  await run('world/main.ts')
} else {
  console.log('The game is being compiled: the first page opens within some ten seconds.')
  await run('world/front.ts')
}
