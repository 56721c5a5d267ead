// Runs a TypeScript tool of this project: node tools/ts.mjs tools/fight.ts 101001 7
import { randomUUID } from 'node:crypto'
import { copyFileSync, mkdirSync, realpathSync, rmSync, statSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import v8 from 'node:v8'
import { Worker } from 'node:worker_threads'
import { faultOf } from './faults.mjs'
import { filesIn, nameOf, writeWhole } from './files.mjs'
import { globs } from './globs.mjs'
import { keepNote, keptNote } from './kept.mjs'
import { names } from './names.mjs'
import { explain } from './options.mjs'
import { ensurePackages, ROOT } from './setup.mjs'

/** the project's folders; modules that list files depend on all names in them */
const OWN = ['art', 'bench', 'e2e', 'proto', 'src', 'tools', 'world']
/** @param {string} file */
const isOwn = (file) => OWN.some((folder) => nameOf(file).startsWith(`${folder}/`))

const BUILT = path.join(ROOT, 'built', 'tools')
/**
 * The programs of `npm start`, which are compiled only after a change.
 * @type {{ [name: string]: string }}
 */
const KEPT = { 'world-main': 'world/main.ts', 'art-studio': 'art/studio.ts' }
/** Modules that stay outside of a bundle, because `npm start` has loaded them before, and there must be only one of each. */
const HELPERS = ['artist', 'client/compiled', 'opening', 'prefabs/build', 'ts'].map((name) => `./tools/${name}.mjs`)

/**
 * Leaves out views: a program without a screen never shows them, and they are half of the game.
 * @type {import('esbuild').Plugin}
 */
const noScreens = {
  name: 'no-screens',
  setup({ onResolve }) {
    onResolve({ filter: /^\./ }, ({ kind, path }) => (kind === 'dynamic-import' ? { path, external: true } : undefined))
  },
}

/**
 * Bundles files with all their project imports into built/tools; packages stay in their folder. Source maps are written beside
 * each bundle. Gives the names of all sources.
 * @param {{ [name: string]: string }} entryPoints
 * @param {import('esbuild').Plugin[]} plugins
 */
async function compile(entryPoints, ...plugins) {
  // imported late, because the packages may not be installed yet
  const { build, stop } = await import('esbuild')
  // ended after each use, because the compiler's process would keep all sources in memory
  const { metafile, outputFiles } = await build({
    entryPoints,
    outdir: BUILT,
    outExtension: { '.js': '.mjs' },
    write: false,
    metafile: true,
    bundle: true,
    format: 'esm',
    platform: 'node',
    target: 'node20',
    packages: 'external',
    absWorkingDir: ROOT,
    external: HELPERS,
    sourcemap: 'linked',
    // errors find the sources in their folders
    sourcesContent: false,
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [...plugins, globs, names],
    logLevel: 'silent',
  }).finally(stop)
  mkdirSync(BUILT, { recursive: true })
  for (const file of outputFiles) {
    writeWhole(file.path, file.contents)
  }
  return Object.keys(metafile.inputs)
}

const TEST = /\.test\.tsx?$/
/** @param {string} name */
const placeOf = (name) => path.join(BUILT, `${name}.mjs`)
/** @param {string} name */
const noteOf = (name) => path.join(BUILT, `${name}.json`)
/** modules that list files depend on all names in the folders */
const keyNow = () =>
  OWN.flatMap((folder) => filesIn(path.join(ROOT, folder)))
    .filter((file) => !TEST.test(file))
    .join()

/**
 * Whether a source has changed since "world-main" or "art-studio" was compiled.
 * @param {string} name
 */
export const isOutdated = (name) => !keptNote(noteOf(name), keyNow())

/**
 * Compiles one of the programs of `npm start`, if a source has changed.
 * @param {string} name
 * @param {string} file
 */
async function compileKept(name, file) {
  const since = Date.now()
  const key = keyNow()
  if (!keptNote(noteOf(name), key)) {
    const files = await compile({ [name]: file }, noScreens)
    const made = [placeOf(name)]
    keepNote(noteOf(name), { key, made }, [...files, ...made], since)
  }
}

/** One after the other, because each ends the compiler. */
export async function compileAllKept() {
  for (const [name, file] of Object.entries(KEPT)) {
    await compileKept(name, file)
  }
}

/** files of processes that were killed */
const LEFT = /-[\da-f-]{36}\.mjs(\.map)?$/
/** milliseconds after which no process still reads such a file */
const LONG_AGO = 86_400_000

function removeLeft() {
  const files = filesIn(BUILT).filter((file) => LEFT.test(file))
  for (const file of files.map((name) => path.join(BUILT, name))) {
    if (Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0) > LONG_AGO) {
      rmSync(file, { force: true })
    }
  }
}

/**
 * gives the path of a bundle of this file and all its project imports
 * @param {string} file
 */
export async function bundle(file) {
  const entry = path.resolve(ROOT, file)
  const name = nameOf(entry)
    .replaceAll('/', '-')
    .replace(/\.\w+$/, '')
  // a copy, because a program may need its file for hours while others compile a new one
  const own = `${name}-${randomUUID()}`
  const kept = KEPT[name]
  if (kept) {
    await compileKept(name, kept)
    copyFileSync(placeOf(name), placeOf(own))
  } else {
    await compile({ [own]: entry })
  }
  removeLeft()
  return placeOf(own)
}

/**
 * Settings that make battles fast. By default the engine soon moves a battle's records to the memory for lasting objects,
 * where battles take twice as long, and it is slow to make objects of classes without a constructor.
 */
export const ENGINE_FLAGS = ['--no-allocation-site-pretenuring', '--no-omit-default-ctors']

/**
 * Runs the file in this process.
 * @param {string} file
 */
export async function run(file) {
  v8.setFlagsFromString(ENGINE_FLAGS.join(' '))
  process.setSourceMapsEnabled(true)
  if (process.send) {
    // the parent process may have ended meanwhile
    process.connected || process.exit()
    new Worker(new URL('orphan.mjs', import.meta.url), { workerData: process.ppid }).unref()
    process.on('uncaughtException', async (error) => endWith(await faultOf(error)))
  }
  try {
    const outfile = await bundle(file)
    process.connected && process.send?.('runs')
    process.on('exit', () => {
      rmSync(outfile, { force: true })
      rmSync(`${outfile}.map`, { force: true })
    })
    await import(pathToFileURL(outfile).href)
  } catch (error) {
    await endWith(await faultOf(error))
  }
}

/**
 * Reports a fault: to the process that has started this one, if there is any, else in the terminal.
 * @param {string} fault
 */
async function endWith(fault) {
  if (!process.send) {
    console.error(fault)
  } else if (process.connected) {
    await new Promise((resolve) => process.send?.({ fault }, resolve))
  }
  process.exit(1)
}

// the path may contain a link
if (process.argv[1] && realpathSync(process.argv[1]) === import.meta.filename) {
  const file = process.argv[2]
  if (!file) {
    console.error('usage: node tools/ts.mjs FILE.ts [arguments]')
    process.exit(2)
  }
  if (isOwn(path.resolve(ROOT, file))) {
    // robots and pictures give the same results in all time zones; a server runs in that of its machine
    process.env.TZ = 'UTC'
  }
  process.argv.splice(1, 2, path.resolve(ROOT, file))
  explain(path.resolve(ROOT, file))
  ensurePackages()
  // not awaited, because the program may import this file, and each would wait for the other
  run(file)
}
