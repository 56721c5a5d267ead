// npm start: brings a fresh clone to life and opens the game's world.
import { ensurePackages } from './setup.mjs'

ensurePackages()
const { run } = await import('./ts.mjs')
await run('world/main.ts')
