import { format } from 'node:util'

const KINDS = ['info', 'warn', 'error'] as const
/** the number of lines that a failed test shows */
const MOST = 200

let lines: string[] = []

/**
 * Collects the game's messages to developers, and shows them only when a test fails. A passing test prints nothing, nor does
 * code that still runs after the end of its file, when the runner takes no lines any more. `console.log` still prints, for
 * developers.
 */
export function keepQuiet(): void {
  for (const kind of KINDS) {
    console[kind] = (...parts) => {
      lines = [...lines.slice(1 - MOST), format(...parts)]
    }
  }
  console.time = console.timeEnd = () => {}
}

/** the messages since the last call */
export function toldSince(): readonly string[] {
  const told = lines
  lines = []
  return told
}
