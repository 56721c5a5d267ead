// The client in one piece, for whoever serves it: see compiler.mjs.
import { fork } from 'node:child_process'

export const GAME = 'built/client/game.js'

let compiler
let rest
/** the last run, or the one that still goes on */
let latest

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
  clearTimeout(rest)
  const compiler = begun()
  const told = await new Promise((resolve) => {
    const leave = () => resolve({ isNew: false, fault: ['the compiler has ended: see above'] })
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
    await before
    return run(patience)
  })()
  return latest
}

export const compiled = () => latest ?? compile()
