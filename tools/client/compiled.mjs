// The client in one piece, for whoever serves it: see compiler.mjs.
import { fork } from 'node:child_process'
import { filesIn } from '../files.mjs'
import { keptNote } from '../kept.mjs'

export const GAME = 'built/client/game.js'
/** where its sources lie */
export const FOLDERS = ['src', 'proto']
export const NOTE = 'built/tools/client.json'

/** lists are made of what lies there */
export const keyNow = () => FOLDERS.flatMap(filesIn).join()

let compiler
let rest
/** the last run, or the one that still goes on */
let latest

let tellSound
/** when it has compiled without a mistake for the first time */
export const isSound = new Promise((resolve) => {
  tellSound = resolve
})

function begun() {
  if (!compiler?.connected) {
    compiler = fork('tools/client/compiler.mjs')
    // nobody stays awake for him
    compiler.unref()
    compiler.channel.unref()
  }
  return compiler
}

async function run(patience) {
  if (keptNote(NOTE, keyNow())) {
    return { isNew: false }
  }
  clearTimeout(rest)
  const compiler = begun()
  const told = await new Promise((resolve) => {
    const leave = () => resolve({ isNew: false, fault: 'The compiler has ended before it was done: save again.' })
    compiler.once('exit', leave).once('message', (news) => {
      compiler.off('exit', leave)
      resolve(news)
    })
    compiler.send('compile')
  })
  rest = setTimeout(() => compiler.connected && compiler.disconnect(), patience).unref()
  return told
}

/** Compiles what has changed. Who compiles knows all that he has read for so many milliseconds, and then gives it back. */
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
