// Reads the options of `npm start` and opens the game's port. The port is open at once: a page that is opened before the
// world is ready waits for it.
import { existsSync } from 'node:fs'
import { openDoor } from './door.mjs'
import { readOptions, refuse } from './options.mjs'

const HELP = `npm start -- [options]
  --port N     port to begin with (5173); a taken one gives way to the next
  --gm         allow the developers' commands
  --memory     forget all players at the end
  --released   serve the client of "npm run build" in place of the sources`

export const options = readOptions(HELP, {
  port: { type: 'string', default: '5173' },
  gm: { type: 'boolean', default: false },
  memory: { type: 'boolean', default: false },
  released: { type: 'boolean', default: false },
})

/**
 * prints the fault and ends the command
 * @type {(what: string) => never}
 */
export const refuseStart = (what) => refuse(what, HELP)

const wanted = Number(options.port)
if (!(wanted > 0 && wanted < 65_536)) {
  refuseStart(`There is no port ${options.port}.`)
}
if (options.released && !existsSync(`${process.env.RELEASE ?? 'dist'}/index.html`)) {
  refuseStart('There is no release yet: "npm run build" makes one.')
}

/** whether this process is a world behind world/front.ts, which serves the pages */
export const isBehind = process.env.BEHIND_FRONT !== undefined

export const door = await openDoor(isBehind ? 0 : wanted)
if (!isBehind) {
  if (door.port !== wanted) {
    console.log(`Port ${wanted} is taken, or reserved by the system.`)
  }
  // a number, because "localhost" may lead to another program that has the same port in IPv6
  console.log(`\n  The game is at http://127.0.0.1:${door.port}/\n`)
}
// `exit` lets other modules clean up
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => process.exit())
}
if (isBehind) {
  process.on('disconnect', () => process.exit())
}
