// The world of `npm start`. It ends with the process that has started it, or when a newer world takes its place
// (`WorldProcess.ts`).
import { once } from 'node:events'
import { rmSync } from 'node:fs'
import { door, isBehind, options, refuseStart } from '../tools/opening.mjs'
import { releasedAsset } from './assets'
import { configVersion } from './config'
import { dayOf } from './days'
import { parts } from './handlers'
import { openWorld } from './http'
import { BEAT } from './life'
import { faults } from './report'
import { FileStore, memory, type Store } from './Store'
import { servers } from './servers'
import { World } from './World'

const { PLAYERS = '.data' } = process.env

function store(): Store {
  try {
    return options.memory && !isBehind ? memory : new FileStore(PLAYERS)
  } catch (error) {
    return refuseStart((error as Error).message)
  }
}

/** the process that has started this world may have ended */
const tell = (news: unknown) => process.send?.(news, undefined, undefined, () => {})

let hasHeir = false
if (isBehind) {
  // conflicts between parts are reported while the previous world still runs
  new World({ parts, servers, store: memory })
  tell({ tables: configVersion })
  // the previous world has the players until then
  await once(process, 'message')
  process.once('message', () => {
    hasHeir = true
    process.exit()
  })
  faults.tell = (mistake) => tell({ mistake })
  setInterval(tell, BEAT, 'lives').unref()
}
const world = new World({ parts, servers, store: store(), isForDevelopers: options.gm })
if (isBehind && options.memory) {
  process.on('exit', () => hasHeir || rmSync(PLAYERS, { recursive: true, force: true }))
}
const pause = dayOf(world.now()) - dayOf(world.common('clock').ran)
if (pause > 1) {
  console.log(`The world was shut for ${pause} days and makes up for them now, which can take some seconds.`)
}
// the process that serves the pages has its own client
await openWorld(world, door, isBehind ? async () => undefined : releasedAsset)
tell(door.port)
