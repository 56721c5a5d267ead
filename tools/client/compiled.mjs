// Compiles the client to one script, by way of a process of its own: compiler.mjs.
import { fork } from 'node:child_process'
import { filesIn } from '../files.mjs'
import { keptNote } from '../kept.mjs'

export const GAME = 'built/client/game.js'
/** the folders of the client's sources */
export const FOLDERS = ['src', 'proto']
export const NOTE = 'built/tools/client.json'

/** changes when a file is added or removed, because some modules list the files of a folder */
export const keyNow = () => FOLDERS.flatMap(filesIn).join()

/**
 * `isNew`: whether the script has changed
 * @typedef {{ isNew: boolean, fault?: string }} Told
 */

/** @type {import('node:child_process').ChildProcess | undefined} */
let compiler
/** @type {NodeJS.Timeout | undefined} */
let rest
/**
 * the last run, which may still go on
 * @type {Promise<Told> | undefined}
 */
let latest

let tellSound = () => {}
/**
 * resolves when the client has compiled without a mistake for the first time
 * @type {Promise<void>}
 */
export const isSound = new Promise((resolve) => {
  tellSound = resolve
})

function begun() {
  if (!compiler?.connected) {
    compiler = fork('tools/client/compiler.mjs')
    // the compiler must not keep this process running
    compiler.unref()
    compiler.channel?.unref()
  }
  return compiler
}

/**
 * @param {number} patience
 * @returns {Promise<Told>}
 */
async function run(patience) {
  if (keptNote(NOTE, keyNow())) {
    return { isNew: false }
  }
  clearTimeout(rest)
  const compiler = begun()
  /** @type {Told} */
  const told = await new Promise((resolve) => {
    const leave = () => resolve({ isNew: false, fault: 'The compiler has ended before it was done: save again.' })
    compiler.once('exit', leave).once('message', (/** @type {Told} */ news) => {
      compiler.off('exit', leave)
      resolve(news)
    })
    compiler.send('compile')
  })
  rest = setTimeout(() => compiler.connected && compiler.disconnect(), patience).unref()
  return told
}

/** Compiles the files that have changed. The compiler keeps the parsed sources for `patience` milliseconds, and then ends. */
export function compile(patience = 0) {
  const before = latest
  latest = (async () => {
    await before?.catch(() => {})
    const told = await run(patience)
    told.fault || tellSound()
    return told
  })()
  return latest
}

export const compiled = () => latest ?? compile()
