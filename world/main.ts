// The world of "npm start", which lives as long as whoever stands in front of it.
import { door, isBehind, options, refuseStart } from '../tools/opening.mjs'
import { releasedAsset } from './assets'
import { dayOf } from './days'
import { parts } from './handlers'
import { openWorld } from './http'
import { FileStore, memory, type Store } from './Store'
import { servers } from './servers'
import { World } from './World'

function store(): Store {
  try {
    return options.memory ? memory : new FileStore('.data')
  } catch (error) {
    return refuseStart((error as Error).message)
  }
}

const world = new World({ parts, servers, store: store(), isForDevelopers: options.gm })
const pause = dayOf(world.now()) - dayOf(world.common('clock').ran)
if (pause > 1) {
  console.log(`Nobody was here for ${pause} days: the world lives through them now, which can take some seconds.`)
}
// who stands in front has a client of his own
await openWorld(world, door, isBehind ? async () => undefined : releasedAsset)
if (isBehind) {
  process.send?.(door.port)
  process.on('disconnect', () => process.exit())
}
