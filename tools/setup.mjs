// Brings a fresh clone to life: packages, and a Chromium for whoever needs one.
import { execFileSync, spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, lstatSync, statSync, unlinkSync } from 'node:fs'
import path from 'node:path'

export const ROOT = path.resolve(import.meta.dirname, '..')
const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome']

/** installs when nothing is there yet, or when the lock file is newer than what is installed */
export function ensurePackages() {
  const done = path.join(ROOT, 'node_modules', '.package-lock.json')
  const lock = path.join(ROOT, 'package-lock.json')
  if (existsSync(done) && statSync(done).mtimeMs >= statSync(lock).mtimeMs - 1000) {
    return
  }
  console.log('Installing packages…')
  dropLink(path.join(ROOT, 'node_modules'))
  execFileSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: ROOT, stdio: 'inherit' })
}

/** An installation empties the folder first: what a link leads to belongs to somebody else, and stays as it is. */
export function dropLink(folder) {
  if (lstatSync(folder, { throwIfNoEntry: false })?.isSymbolicLink()) {
    unlinkSync(folder)
    console.log(`${folder} was a link: it becomes a folder of its own`)
  }
}

function runnable(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

export function findChromium() {
  if (process.env.CHROMIUM) {
    return process.env.CHROMIUM
  }
  const places = (process.env.PATH ?? '').split(path.delimiter)
  return NAMES.flatMap((name) => places.map((place) => path.join(place, name))).find(runnable)
}

/** the browser's path; installs it where the system's package manager may be used, else says what is missing */
export function ensureChromium() {
  const found = findChromium()
  if (found !== undefined) {
    return found
  }
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium…')
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    execFileSync('apt-get', ['update'], quiet)
    execFileSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
  }
  const installed = findChromium()
  if (installed === undefined) {
    throw new Error('No Chromium found: install the package "chromium", or name the browser in CHROMIUM')
  }
  return installed
}
