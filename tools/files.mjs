// The project's files by their names. Windows writes "\" between folders; here it is "/" on every system, so that names can
// be compared, split, kept in lists and shown.
import { existsSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { threadId } from 'node:worker_threads'

/** any path as the project writes it */
export const named = (file) => file.replaceAll('\\', '/')

/** a file's name from the project's folder on: "src/bag/BagWin.ts" */
export const nameOf = (file) => named(path.relative(process.cwd(), file))

/** all that lies below a folder, other folders too, from there on: "bag/BagWin.ts"; in the same order on every system */
export function filesIn(folder) {
  for (;;) {
    try {
      return readdirSync(folder, { recursive: true }).map(named).sort()
    } catch (error) {
      // a change of branch takes folders away while they are listed: the next list is without them
      if (error.code !== 'ENOENT' || !existsSync(folder)) {
        throw error
      }
    }
  }
}

const HELD = ['EBUSY', 'EPERM', 'EACCES']
/** milliseconds */
const [PATIENCE, PAUSE] = [5000, 100]

/** Windows lets nobody move, or even read, a file that a scanner, an indexer or a copy program has in hand: that is soon over. */
export function whenFree(act) {
  const since = Date.now()
  for (;;) {
    try {
      return act()
    } catch (error) {
      if (!HELD.includes(error.code) || Date.now() - since > PATIENCE) {
        throw error
      }
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE)
    }
  }
}

export const moveFile = (from, to) => whenFree(() => renameSync(from, to))

/** whole or not at all: others may read it at the same time */
export function writeWhole(file, content) {
  const own = `${file}.${process.pid}-${threadId}`
  writeFileSync(own, content)
  try {
    moveFile(own, file)
  } catch (error) {
    rmSync(own, { force: true })
    throw error
  }
}
