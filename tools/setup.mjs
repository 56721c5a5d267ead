// Brings a fresh clone to life: packages, and a Chromium for whoever needs one.
import { execSync, spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, lstatSync, readFileSync, rmSync, unlinkSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from './files.mjs'
import { refuse } from './options.mjs'

export const ROOT = path.resolve(import.meta.dirname, '..')
const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome']
/** macOS and Windows keep browsers in folders of their own, which PATH doesn't name */
const ON_MACOS = ['Google Chrome', 'Microsoft Edge'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`)
const ON_WINDOWS = ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe']
const PROGRAMS = ['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA']
const HOW_TO_GET_ONE = `Install Chromium or Chrome, or name the program of such a browser in the variable CHROMIUM. It is looked for on the
PATH, and where Chrome and Edge lie on Windows and macOS.`

function packagesIn(...place) {
  const file = path.join(ROOT, ...place)
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {}
}

/** what other systems need is in the list, too, and stays away */
function areInstalled() {
  const { '': _, ...wanted } = packagesIn('package-lock.json')
  const there = packagesIn('node_modules', '.package-lock.json')
  return Object.entries(wanted).every(([name, { version, optional }]) =>
    there[name] ? there[name].version === version : optional,
  )
}

/** installs when something is missing, or has another version than the project's */
export function ensurePackages() {
  if (areInstalled()) {
    return
  }
  console.log('Installing packages…')
  dropLink(path.join(ROOT, 'node_modules'))
  // by a shell: on Windows npm is a script
  execSync('npm ci --no-audit --no-fund', {
    cwd: ROOT,
    stdio: 'inherit',
    // who starts something compiles what that needs: see prepare.mjs
    env: { ...process.env, IS_STARTING: '1' },
  })
}

/** An installation empties the folder first: what a link leads to belongs to somebody else, and stays as it is. */
export function dropLink(folder) {
  if (lstatSync(folder, { throwIfNoEntry: false })?.isSymbolicLink()) {
    unlinkSync(folder)
    console.log(`${folder} was a link: it becomes a folder of its own`)
  }
}

/** where a browser without windows comes to, for whoever has no other and may install none */
const FETCHED = path.join(ROOT, 'built', 'browser')

function fetchedBrowser() {
  const files = existsSync(FETCHED) ? filesIn(FETCHED) : []
  const name = files.find((file) => /\/(chrome-headless-shell|headless_shell)(\.exe)?$/.test(file))
  return name && path.join(FETCHED, name)
}

/** Some 100 MB, once. On a bare Linux it may lack the system's libraries, and not run. */
function fetchBrowser() {
  console.log(`There is no browser on this machine: fetching one without windows to ${FETCHED}…`)
  const program = path.join(ROOT, 'node_modules', 'playwright-core', 'cli.js')
  spawnSync(process.execPath, [program, 'install', 'chromium-headless-shell'], {
    stdio: 'inherit',
    env: { ...process.env, PLAYWRIGHT_BROWSERS_PATH: FETCHED },
  })
  const browser = fetchedBrowser()
  if (browser && spawnSync(browser, ['--version']).status !== 0) {
    rmSync(FETCHED, { recursive: true, force: true })
    return undefined
  }
  return browser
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
  const programs = PROGRAMS.flatMap((name) => process.env[name] ?? [])
  const isIn = (folders) => (name) => folders.map((folder) => path.join(folder, name))
  const usual = [...NAMES.flatMap(isIn(places)), ...ON_WINDOWS.flatMap(isIn(programs)), ...ON_MACOS].find(runnable)
  return usual ?? fetchedBrowser()
}

/** the browser's path; without one it is installed or fetched, and where that can't be, told what is missing */
export function ensureChromium() {
  const found = findChromium()
  if (found !== undefined) {
    return found
  }
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium…')
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    // some systems have no such package, or no way to it
    spawnSync('apt-get', ['update'], quiet)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
  }
  return findChromium() ?? fetchBrowser() ?? refuse('There is no browser that this could open.', HOW_TO_GET_ONE)
}
