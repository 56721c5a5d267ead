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
import { ensurePackages, ROOT } from './setup.mjs'

/** what this project runs by itself; some lists are made of all that lies there */
const OWN = ['art', 'bench', 'e2e', 'proto', 'src', 'tools', 'world']
const isOwn = (file) => OWN.includes(nameOf(file).split('/')[0])

const BUILT = path.join(ROOT, 'built', 'tools')
/** What "npm start" runs is compiled only when something has changed. */
const KEPT = { 'world-main': 'world/main.ts', 'art-studio': 'art/studio.ts' }
/** Helpers beside the program, of which there is one each: "npm start" has called them before the program is there. */
const HELPERS = ['artist', 'client/compiled', 'opening', 'prefabs/build', 'ts'].map((name) => `./tools/${name}.mjs`)

/** Nobody looks at a screen there. Those are half of the game, and whoever changes one changes nothing else. */
const noScreens = {
  name: 'no-screens',
  setup({ onResolve }) {
    onResolve({ filter: /^\./ }, ({ kind, path }) => (kind === 'dynamic-import' ? { path, external: true } : undefined))
  },
}

/**
 * Bundles files with all their project imports into built/tools; packages stay where they are installed. Where the sources
 * lie stands in a file beside each. Gives all that they are made of.
 */
async function compile(entryPoints, ...plugins) {
  // not before packages are there
  const { build, stop } = await import('esbuild')
  // the compiler beside this process would hold all that it has read: who needs it again gets another one
  const { metafile, outputFiles } = await build({
    entryPoints,
    outdir: BUILT,
    outExtension: { '.js': '.mjs' },
    write: false,
    bundle: true,
    format: 'esm',
    platform: 'node',
    target: 'node20',
    packages: 'external',
    absWorkingDir: ROOT,
    external: HELPERS,
    sourcemap: 'linked',
    // errors find the sources where they lie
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
const placeOf = (name) => path.join(BUILT, `${name}.mjs`)
const noteOf = (name) => path.join(BUILT, `${name}.json`)
/** lists are made of what lies there */
const keyNow = () =>
  OWN.flatMap((folder) => filesIn(path.join(ROOT, folder)))
    .filter((file) => !TEST.test(file))
    .join()

/** Whether something has changed since it was compiled last. */
export const isOutdated = (name) => !keptNote(noteOf(name), keyNow())

async function compileKept(name) {
  const since = Date.now()
  const key = keyNow()
  if (!keptNote(noteOf(name), key)) {
    const files = await compile({ [name]: KEPT[name] }, noScreens)
    const made = [placeOf(name)]
    keepNote(noteOf(name), { key, made }, [...files, ...made], since)
  }
}

/** One after the other: each ends the compiler. */
export async function compileAllKept() {
  for (const name of Object.keys(KEPT)) {
    await compileKept(name)
  }
}

/** what a process has left here that was killed */
const LEFT = /-[\da-f-]{36}\.mjs(\.map)?$/
/** milliseconds after which nobody reads it any more */
const LONG_AGO = 86_400_000

function removeLeft() {
  const files = filesIn(BUILT).filter((file) => LEFT.test(file))
  for (const file of files.map((name) => path.join(BUILT, name))) {
    if (Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0) > LONG_AGO) {
      rmSync(file, { force: true })
    }
  }
}

/** the path of one file with all that the given one imports from this project */
export async function bundle(file) {
  const entry = path.resolve(ROOT, file)
  const name = nameOf(entry)
    .replaceAll('/', '-')
    .replace(/\.\w+$/, '')
  // whoever runs it may need it for hours, and others meanwhile a new one
  const own = `${name}-${randomUUID()}`
  if (KEPT[name]) {
    await compileKept(name)
    copyFileSync(placeOf(name), placeOf(own))
  } else {
    await compile({ [own]: entry })
  }
  removeLeft()
  return placeOf(own)
}

/**
 * How the engine fights best. What a battle writes down lives until the battle is over: left alone, the engine soon puts
 * it straight among the things that stay for good, where battles take twice as long. And it is slow to make what belongs
 * to a class without a constructor of its own.
 */
export const ENGINE_FLAGS = ['--no-allocation-site-pretenuring', '--no-omit-default-ctors']

/** Runs the file in this process. */
export async function run(file) {
  v8.setFlagsFromString(ENGINE_FLAGS.join(' '))
  process.setSourceMapsEnabled(true)
  if (process.connected) {
    new Worker(new URL('orphan.mjs', import.meta.url), { workerData: process.ppid }).unref()
    process.on('uncaughtException', async (error) => endWith(await faultOf(error)))
  }
  try {
    const outfile = await bundle(file)
    process.connected && process.send('runs')
    process.on('exit', () => {
      rmSync(outfile, { force: true })
      rmSync(`${outfile}.map`, { force: true })
    })
    await import(pathToFileURL(outfile).href)
  } catch (error) {
    await endWith(await faultOf(error))
  }
}

/** A process that has started this one, and listens to it, shows the fault itself. */
async function endWith(fault) {
  if (process.connected) {
    await new Promise((resolve) => process.send({ fault }, resolve))
  } else {
    console.error(fault)
  }
  process.exit(1)
}

// a link or a junction may lead here
if (process.argv[1] && realpathSync(process.argv[1]) === import.meta.filename) {
  const file = process.argv[2]
  if (!file) {
    console.error('usage: node tools/ts.mjs FILE.ts [arguments]')
    process.exit(2)
  }
  if (isOwn(path.resolve(ROOT, file))) {
    // robots and pictures tell the same wherever they are made; a server that somebody adds lives in its own time zone
    process.env.TZ = 'UTC'
  }
  process.argv.splice(1, 2, path.resolve(ROOT, file))
  ensurePackages()
  // not awaited: the program may import this very file, which would wait for it
  run(file)
}
