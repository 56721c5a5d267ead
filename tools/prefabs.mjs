// Makes the layouts of all screens and collects the texts, by `node tools/prefabs.mjs [--go-on]`. Writes the bundles' lists,
// the packs of prefabs, and the texts. After a mistake in a file its last good layouts and texts stay. The command names the
// file, and fails unless it was started with --go-on.
import { randomUUID } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { faultOf } from './faults.mjs'
import { filesIn, writeWhole } from './files.mjs'
import { keepNote, keptNote } from './kept.mjs'
import { bundleSound } from './prefabs/bundle.mjs'
import { ensurePackages } from './setup.mjs'

/** the project's folder: other tools have this file in bundles elsewhere */
const ROOT = process.cwd()
const BUILT = path.join(ROOT, 'built')

/** @typedef {import('./prefabs/files').Built} Built */

/** @param {string} ending */
function sources(ending) {
  return filesIn(path.join(ROOT, 'src'))
    .filter((file) => file.endsWith(ending) && !file.endsWith('.test.ts'))
    .sort()
}

/**
 * the source of a program that imports all recipes and texts
 * @param {readonly string[]} recipes
 * @param {readonly string[]} texts
 */
function entry(recipes, texts) {
  const list = (/** @type {readonly string[]} */ files) =>
    files.map((file) => `[${JSON.stringify(file)}, () => import(${JSON.stringify(`./src/${file}`)})]`).join(', ')
  return [
    `import { filesFor } from './tools/prefabs/files'`,
    `export const files = (lastGood) => filesFor([${list(recipes)}], [${list(texts)}], lastGood)`,
  ].join('\n')
}

/**
 * an unchanged file isn't written, so that programs that watch it do nothing
 * @param {string} file
 * @param {string} text
 */
function write(file, text) {
  const target = path.join(BUILT, file)
  if (existsSync(target) && readFileSync(target, 'utf8') === text) {
    return
  }
  mkdirSync(path.dirname(target), { recursive: true })
  writeWhole(target, text)
}

function packs() {
  return existsSync(BUILT) ? filesIn(BUILT).filter((file) => /^\w+\/prefabs\/[\w-]+\.json$/.test(file)) : []
}

/** @param {string} file */
function read(file) {
  const target = path.join(BUILT, file)
  return existsSync(target) ? JSON.parse(readFileSync(target, 'utf8')) : {}
}

/** reads the results of the last run */
const lastGood = () => ({
  words: read('words.json'),
  packs: Object.fromEntries(packs().map((file) => [file, read(file)])),
})

/**
 * removes the packs of features without prefabs
 * @param {Built['written']} written
 */
function removeOld(written) {
  for (const file of packs().filter((one) => written[one] === undefined)) {
    rmSync(path.join(BUILT, file), { force: true })
  }
}

/** the note of the last run's result, which is valid while no source changes */
const NOTE = path.join(BUILT, 'tools', 'prefabs.json')

/** @returns {Promise<Omit<Built, 'written'>>} */
export async function buildPrefabs() {
  const since = Date.now()
  const outfile = path.join(BUILT, 'tools', `prefabs-${randomUUID()}.mjs`)
  const texts = sources('/words.ts').filter((file) => !file.startsWith('engine/'))
  const program = entry(sources('.prefab.tsx'), texts)
  /** @type {import('./kept.mjs').Note & { told: Omit<Built, 'written'> } | undefined} */
  const kept = keptNote(NOTE, program)
  if (kept) {
    return kept.told
  }
  const parts = await bundleSound(program, { root: ROOT, outfile })
  try {
    /** @type {{ files: (lastGood: import('./prefabs/files').LastGood) => Promise<Built> }} */
    const { files } = await import(pathToFileURL(outfile).href)
    const { written, ...told } = await files(lastGood)
    for (const [file, text] of Object.entries(written)) {
      write(file, text)
    }
    removeOld(written)
    if (parts && told.faults.length === 0) {
      const made = Object.keys(written).map((file) => `built/${file}`)
      keepNote(NOTE, { key: program, made, told }, [...parts, ...made], since)
    }
    return told
  } finally {
    rmSync(outfile, { force: true })
  }
}

/** Makes everything and prints the faults. */
async function buildAndTell() {
  const started = performance.now()
  try {
    const { prefabs, texts, faults } = await buildPrefabs()
    console.log(`${prefabs} prefabs, ${texts} texts in ${Math.round(performance.now() - started)} ms`)
    return faults.map((fault) => `${fault}\n  (its last good state stays in use)`).join('\n')
  } catch (error) {
    return faultOf(error)
  }
}

if (process.argv[1]?.endsWith('prefabs.mjs')) {
  ensurePackages()
  process.setSourceMapsEnabled(true)
  const fault = await buildAndTell()
  // a parent process prints the fault itself
  process.connected ? process.send?.({ fault }) : fault && console.error(fault)
  process.exitCode = fault && !process.argv.includes('--go-on') ? 1 : 0
}
