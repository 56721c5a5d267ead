// Finds the lists of pictures that the tests of all views have written for a release, one list for each test file.
import { existsSync, readdirSync, statSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from '../files.mjs'
import { ROOT } from '../setup.mjs'

/**
 * the time of the last change; folders count too, because removing a file changes only its folder
 * @param {string} folder
 */
export function changedAt(folder) {
  const inside = filesIn(folder).map((file) => path.join(folder, file))
  return Math.max(...[folder, ...inside].map((file) => statSync(file).mtimeMs))
}

/** the number of test files that open a share of all views and write a list: they are named after their share */
const SHARES = readdirSync(path.join(ROOT, 'src', 'views')).filter((file) => /^\d+\.test\.ts$/.test(file)).length

/** Whether all views were opened since the last change. */
export function isKnownWhatViewsAskFor() {
  const asked = path.join(ROOT, 'built', 'tools', 'asked')
  const shares = existsSync(asked) ? readdirSync(asked).map((file) => statSync(path.join(asked, file)).mtimeMs) : []
  // lists are counted first, because this is asked every second and there are thousands of sources
  return (
    shares.length >= SHARES &&
    ['src', 'world', 'proto'].every((folder) => changedAt(path.join(ROOT, folder)) <= Math.min(...shares))
  )
}
