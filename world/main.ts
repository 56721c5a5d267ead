// npm start: the game in the browser, with a world of its own.
import { existsSync } from 'node:fs'
import { readOptions, refuse } from '../tools/options.mjs'
import { RELEASE } from './assets'
import { developed } from './client'
import { dayOf } from './days'
import { parts } from './handlers'
import { openWorld } from './http'
import { FileStore, memory, type Store } from './Store'
import { servers } from './servers'
import { World } from './World'

const HELP = `npm start -- [options]
  --port N     port to begin with (5173); a taken one gives way to the next
  --gm         honour the developers' commands
  --memory     forget all players at the end
  --released   serve the client of "npm run build" in place of the sources`

const values = readOptions(HELP, {
  port: { type: 'string', default: '5173' },
  gm: { type: 'boolean', default: false },
  memory: { type: 'boolean', default: false },
  released: { type: 'boolean', default: false },
})
const wanted = Number(values.port)
if (!(wanted > 0 && wanted < 65_536)) {
  refuse(`There is no port ${values.port}.`, HELP)
}
if (values.released && !existsSync(`${RELEASE}/index.html`)) {
  refuse('There is no release yet: "npm run build" makes one.', HELP)
}

function store(): Store {
  try {
    return values.memory ? memory : new FileStore('.data')
  } catch (error) {
    return refuse((error as Error).message, HELP)
  }
}

const world = new World({ parts, servers, store: store(), isForDevelopers: values.gm })
const pause = dayOf(world.now()) - dayOf(world.common('clock').ran)
if (pause > 1) {
  console.log(`Nobody was here for ${pause} days: the world lives through them now, which can take some seconds.`)
}
const { port } = await openWorld(world, wanted, values.released ? undefined : developed)
if (port !== wanted) {
  console.log(`Port ${wanted} is taken, or reserved by the system.`)
}
// "localhost" may lead to another program, which has the same port in the newer net
console.log(`\n  The game is at http://127.0.0.1:${port}/\n`)
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.on(signal, () => process.exit())
}
