// Prepares a fresh clone: installs the packages, and finds or fetches a Chromium for tools that need one.
import { execSync, spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, lstatSync, readFileSync, rmSync, unlinkSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from './files.mjs'
import { refuse } from './options.mjs'

export const ROOT = path.resolve(import.meta.dirname, '..')
const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome']
/** macOS and Windows have browsers in folders of their own, which PATH doesn't contain */
const ON_MACOS = ['Google Chrome', 'Microsoft Edge'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`)
const ON_WINDOWS = ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe']
const PROGRAMS = ['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA']
const HOW_TO_GET_ONE = `Install Chromium or Chrome, or name the program of such a browser in the variable CHROMIUM. It is looked for on the
PATH, and where Chrome and Edge lie on Windows and macOS.`

/**
 * the packages that a list of npm names
 * @param {string[]} place
 * @returns {{ [name: string]: { version: string, optional?: boolean } }}
 */
function packagesIn(...place) {
  const file = path.join(ROOT, ...place)
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {}
}

/** the list also has packages for other systems, which aren't installed */
function areInstalled() {
  const { '': _, ...wanted } = packagesIn('package-lock.json')
  const there = packagesIn('node_modules', '.package-lock.json')
  return Object.entries(wanted).every(([name, { version, optional }]) =>
    there[name] ? there[name].version === version : optional,
  )
}

/** installs the packages if one is missing or has another version */
export function ensurePackages() {
  if (areInstalled()) {
    return
  }
  console.log('Installing packages…')
  dropLink(path.join(ROOT, 'node_modules'))
  // by a shell, because npm is a script on Windows
  execSync('npm ci --no-audit --no-fund', {
    cwd: ROOT,
    stdio: 'inherit',
    // then prepare.mjs compiles nothing, because the command that runs compiles its own programs
    env: { ...process.env, IS_STARTING: '1' },
  })
}

/**
 * Removes a link to a folder of packages before an installation empties that folder: it belongs to another project.
 * @param {string} folder
 */
export function dropLink(folder) {
  if (lstatSync(folder, { throwIfNoEntry: false })?.isSymbolicLink()) {
    unlinkSync(folder)
    console.log(`${folder} was a link and is replaced by a folder`)
  }
}

/** the folder of a browser without windows, for machines that have none and can't install one */
const FETCHED = path.join(ROOT, 'built', 'browser')

function fetchedBrowser() {
  const files = existsSync(FETCHED) ? filesIn(FETCHED) : []
  const name = files.find((file) => /\/(chrome-headless-shell|headless_shell)(\.exe)?$/.test(file))
  return name && path.join(FETCHED, name)
}

/** Fetches a browser of some 100 MB, once. On a bare Linux it may lack the system's libraries and not run. */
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

/** @param {string} file */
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
  /** @type {(folders: readonly string[]) => (name: string) => string[]} */
  const isIn = (folders) => (name) => folders.map((folder) => path.join(folder, name))
  const usual = [...NAMES.flatMap(isIn(places)), ...ON_WINDOWS.flatMap(isIn(programs)), ...ON_MACOS].find(runnable)
  return usual ?? fetchedBrowser()
}

/** gives the path of a browser; installs or fetches one if necessary, and explains how to get one if that fails */
export function ensureChromium() {
  const found = findChromium()
  if (found !== undefined) {
    return found
  }
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium…')
    /** @type {import('node:child_process').SpawnSyncOptions} */
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    // some systems have no such package, or can't load it
    spawnSync('apt-get', ['update'], quiet)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
  }
  return findChromium() ?? fetchBrowser() ?? refuse('No browser was found.', HOW_TO_GET_ONE)
}
