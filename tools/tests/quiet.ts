import { format } from 'node:util'

const KINDS = ['info', 'warn', 'error'] as const
/** so many lines show what went wrong */
const MOST = 200

let lines: string[] = []

/**
 * What the game tells its developers is kept, and shown only when a test fails. A passing test is silent, and so is what
 * still runs when its file has ended: the runner takes no lines any more then. `console.log` is left to developers.
 */
export function keepQuiet(): void {
  for (const kind of KINDS) {
    console[kind] = (...parts) => {
      lines = [...lines.slice(1 - MOST), format(...parts)]
    }
  }
  console.time = console.timeEnd = () => {}
}

/** what was told since it was asked last */
export function toldSince(): readonly string[] {
  const told = lines
  lines = []
  return told
}
