// Keeps the results of a build until one of its sources changes, because most runs of a tool or a test follow no change, or
// one elsewhere.
import { existsSync, mkdirSync, readFileSync, statSync } from 'node:fs'
import path from 'node:path'
import { writeWhole } from './files.mjs'

/** packages are no sources of a build, but change its result */
const PACKAGES = 'package-lock.json'

/**
 * @typedef {object} Note
 * @property {string} key
 * @property {readonly string[]} made the results among the files of the build
 */

/** @param {string} file */
function stateOf(file) {
  const found = statSync(file, { throwIfNoEntry: false })
  return found ? `${found.size} ${found.mtimeMs}` : ''
}

/**
 * Gives the note of an earlier build if its key and all its files are unchanged.
 * @template {Note} [Kept=Note]
 * @param {string} place
 * @param {string} key
 * @returns {Kept | undefined}
 */
export function keptNote(place, key) {
  if (!existsSync(place)) {
    return undefined
  }
  const { files, ...note } = JSON.parse(readFileSync(place, 'utf8'))
  return note.key === key && Object.entries(files).every(([file, state]) => stateOf(file) === state) ? note : undefined
}

/**
 * Notes a build. `files`: its sources and its results. `since`: the time at which it began; if a source has changed after
 * that, nothing is noted, because the build may have read the old source.
 * @template {Note} Kept
 * @param {string} place
 * @param {Kept} note
 * @param {readonly string[]} files
 * @param {number} since
 */
export function keepNote(place, note, files, since) {
  /** @type {[string, string][]} */
  const states = [PACKAGES, ...files].map((file) => [file, stateOf(file)])
  const made = new Set(note.made)
  if (states.some(([file, state]) => !made.has(file) && Number(state.split(' ')[1]) >= since)) {
    return
  }
  mkdirSync(path.dirname(place), { recursive: true })
  writeWhole(place, JSON.stringify({ ...note, files: Object.fromEntries(states) }))
}
