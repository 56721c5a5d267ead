// Which pictures a release brings is told by the tests that open every view: each writes down its share.
import { existsSync, readdirSync, statSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from '../files.mjs'
import { ROOT } from '../setup.mjs'

/** folders too: a file that went leaves its mark there */
export function changedAt(folder) {
  const inside = filesIn(folder).map((file) => path.join(folder, file))
  return Math.max(...[folder, ...inside].map((file) => statSync(file).mtimeMs))
}

/** as many test files open them, each its share */
const SHARES = readdirSync(path.join(ROOT, 'src', 'views')).filter((file) => file.endsWith('.test.ts')).length

/** Whether all views were opened since anything has changed. */
export function isKnownWhatViewsAskFor() {
  const asked = path.join(ROOT, 'built', 'tools', 'asked')
  const shares = existsSync(asked) ? readdirSync(asked).map((file) => statSync(path.join(asked, file)).mtimeMs) : []
  // whoever waits for them asks each second, and there are thousands of sources
  return (
    shares.length >= SHARES &&
    ['src', 'world', 'proto'].every((folder) => changedAt(path.join(ROOT, folder)) <= Math.min(...shares))
  )
}
