// What is made of sources is kept until one of them changes: most runs of a tool or a test come after no change, or after
// one elsewhere.
import { existsSync, mkdirSync, readFileSync, statSync } from 'node:fs'
import path from 'node:path'
import { writeWhole } from './files.mjs'

/** packages lie outside of what is made, and change with it */
const PACKAGES = 'package-lock.json'

function stateOf(file) {
  const found = statSync(file, { throwIfNoEntry: false })
  return found ? `${found.size} ${found.mtimeMs}` : ''
}

/** What was noted when something was made, if its key and all files are as they were then. */
export function keptNote(place, key) {
  if (!existsSync(place)) {
    return undefined
  }
  const { files, ...note } = JSON.parse(readFileSync(place, 'utf8'))
  return note.key === key && Object.entries(files).every(([file, state]) => stateOf(file) === state) ? note : undefined
}

/** `files`: what it was made of, and what was made. `since`: who has changed after that was perhaps read before. */
export function keepNote(place, note, files, since) {
  const states = [PACKAGES, ...files].map((file) => [file, stateOf(file)])
  const made = new Set(note.made)
  if (states.some(([file, state]) => !made.has(file) && Number(state.split(' ')[1]) >= since)) {
    return
  }
  mkdirSync(path.dirname(place), { recursive: true })
  writeWhole(place, JSON.stringify({ ...note, files: Object.fromEntries(states) }))
}
