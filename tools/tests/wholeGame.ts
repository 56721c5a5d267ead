// For vitest: compiles all project files that tests import to one script before the tests begin. Loading thousands of
// modules for each thread and test file took most of the time of a run.
import { createHash, randomUUID } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { setFlagsFromString } from 'node:v8'
import type { Plugin as BuildPlugin } from 'esbuild'
import type { Plugin } from 'vite'
import { ssrExportAllKey } from 'vite/module-runner'
import { filesIn, nameOf } from '../files.mjs'
import { keepNote, keptNote } from '../kept.mjs'
import { names } from '../names.mjs'
import { bundleSound } from '../prefabs/bundle.mjs'

const ROOT = process.cwd()
const FOLDERS = ['src', 'world', 'art', 'proto', 'tools', 'bench']
const TEST = /\.test\.tsx?$/
/** an import of a project file */
const IMPORT = /\b(?:from|import|import\()\s*'(\.[^']+)'/g
const MOCK = /\bvi\.(mock|doMock)\(\s*'\./
const PART = '\0part:'

/** the names of all files in the project's folders */
function filesNow(): Set<string> {
  return new Set(FOLDERS.flatMap((folder) => filesIn(folder).map((file) => `${folder}/${file}`)))
}

const isFile = (name: string): boolean => existsSync(name) && statSync(name).isFile()

/** the imported file, counted from the project's folder, if it is a module of the game */
function fileOf(source: string, importer: string, isThere = isFile): string | undefined {
  const target = nameOf(path.resolve(path.dirname(importer), source))
  const found = [target, `${target}.ts`, `${target}.tsx`, `${target}/index.ts`].find(
    (file) => /\.tsx?$/.test(file) && isThere(file),
  )
  return found
}

function importedBy(test: string, all: ReadonlySet<string>): string[] {
  const sources = [...readFileSync(test, 'utf8').matchAll(IMPORT)].map(([, source = '']) => source)
  return sources.flatMap((source) => fileOf(source, test, (file) => all.has(file)) ?? [])
}

/** all files that tests import */
function imported(all: ReadonlySet<string>): Set<string> {
  return new Set([...all].filter((file) => TEST.test(file)).flatMap((test) => importedBy(test, all)))
}

/** Lets the worlds of a thread run each battle only once: see fights.ts. */
const fightsOnce: BuildPlugin = {
  name: 'fights once',
  setup({ onResolve }) {
    onResolve({ filter: /\/runBattle$/ }, ({ importer }) =>
      /^world\/(?!tables\/)/.test(nameOf(importer)) ? { path: path.join(ROOT, 'tools/tests/fights.ts') } : undefined,
    )
  },
}

const BUILT = 'built/tools'
const NOTE = `${BUILT}/tests.json`
/** milliseconds after which no run still reads a replaced file */
const LONG_AGO = 3_600_000

function removeOld(): void {
  // a fresh clone doesn't have this folder yet
  mkdirSync(BUILT, { recursive: true })
  for (const file of filesIn(BUILT).filter((one) => one.startsWith('tests-'))) {
    const place = path.join(BUILT, file)
    if (Date.now() - (statSync(place, { throwIfNoEntry: false })?.mtimeMs ?? 0) > LONG_AGO) {
      rmSync(place, { force: true })
    }
  }
}

/** marks the files as still in use */
function keepFresh(game: string): void {
  for (const file of [game, `${game}.map`, `${game}.ready`].filter((one) => existsSync(one))) {
    utimesSync(file, new Date(), new Date())
  }
}

/** Gives the file with the game of all tests: the last one, if nothing has changed since. */
async function compiled(): Promise<string> {
  const since = Date.now()
  const all = filesNow()
  const parts = [...imported(all)].sort().map((file) => `${JSON.stringify(file)}: () => require('./${file}')`)
  const program = `export const parts = {${parts.join(',\n')}}`
  // modules that list files change when files are added or removed
  const listed = [...all].filter((file) => !TEST.test(file))
  const key = createHash('sha1').update(program).update(listed.join()).digest('hex')
  const kept = keptNote(NOTE, key)?.made[0]
  if (kept && existsSync(kept)) {
    keepFresh(kept)
    return kept
  }
  removeOld()
  const outfile = `${BUILT}/tests-${randomUUID()}.js`
  const files = await compile(program, path.join(ROOT, outfile))
  writeFileSync(outfile, spelled(readFileSync(outfile, 'utf8')))
  if (files) {
    keepNote(NOTE, { key, made: [outfile] }, files, since)
  }
  return outfile
}

/** writes all letters except ASCII as their numbers, so that the file can be read in any encoding */
const spelled = (code: string): string =>
  code.replace(/[^\0-\x7f]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`)

function compile(program: string, outfile: string): Promise<string[] | undefined> {
  return bundleSound(program, {
    root: ROOT,
    outfile,
    format: 'cjs',
    sourcemap: 'external',
    sourcesContent: false,
    plugins: [fightsOnce, names],
    define: { 'import.meta.url': '__url' },
  })
}

export function wholeGame(): Plugin {
  return {
    name: 'whole-game',
    enforce: 'pre',
    apply: () => process.env.VITEST !== undefined,
    config() {
      // worlds of tests begin on a Tuesday morning, in any time zone of this machine
      process.env.TZ = 'UTC'
      // a game lives only for seconds, so the engine's best optimisation of its code hardly pays
      setFlagsFromString('--interrupt-budget=1000000')
      // megabytes for new objects: a new game keeps most of them, and with less space they would be copied again and again
      setFlagsFromString('--min-semi-space-size=64')
      setFlagsFromString('--max-semi-space-size=64')
    },
    async buildStart() {
      const game = path.join(ROOT, await compiled())
      process.env.GAME_OF_TESTS = game
      // a run that watches for hours must keep its files, while other runs make new ones
      setInterval(() => keepFresh(game), LONG_AGO / 4).unref()
    },
    resolveId(source, importer = '') {
      const file = source.startsWith('.') && TEST.test(importer) ? fileOf(source, importer) : undefined
      return file && PART + file
    },
    transform(code, id) {
      if (TEST.test(id) && MOCK.test(code)) {
        this.error('the game is compiled in one piece, so none of its modules can be replaced: spy on what it exports')
      }
    },
    load(id) {
      if (id.startsWith(PART)) {
        const part = `globalThis[Symbol.for('game of the tests')](${JSON.stringify(id.slice(PART.length))})`
        return `const part = ${part}; ${ssrExportAllKey}(part); export default part.default`
      }
      return undefined
    },
  }
}
