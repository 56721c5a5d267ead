// For vitest: whatever tests import of this project is compiled in one piece before they begin. Thousands of modules, one
// by one for each thread and test file, took most of the time of a run.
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
/** what a test imports of this project */
const IMPORT = /\b(?:from|import|import\()\s*'(\.[^']+)'/g
const MOCK = /\bvi\.(mock|doMock)\(\s*'\./
const PART = '\0part:'
/** the same, of the world that answers a client's test */
const WORLD_PART = '\0world:'
/** see newGame.ts */
const GAMES: { readonly [part: string]: string } = { [PART]: 'game of a test file', [WORLD_PART]: 'game of the world' }

/** all that lies in the project's folders, by name */
function filesNow(): Set<string> {
  return new Set(FOLDERS.flatMap((folder) => filesIn(folder).map((file) => `${folder}/${file}`)))
}

const isFile = (name: string): boolean => existsSync(name) && statSync(name).isFile()

/** the file that is meant, from the project's folder on, if it is a module of the game */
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

/** what all tests together import */
function imported(all: ReadonlySet<string>): Set<string> {
  return new Set([...all].filter((file) => TEST.test(file)).flatMap((test) => importedBy(test, all)))
}

/** whoever draws what tests look at */
const ARTIST = 'art/answer.ts'

/** what all games of a thread share */
const shared: BuildPlugin = {
  name: 'shared',
  setup({ onLoad, onResolve }) {
    onResolve({ filter: /^\.\/sets$/ }, () => ({ path: path.join(ROOT, 'tools/tests/sets.ts') }))
    onResolve({ filter: /\/art\/answer$/ }, () => ({ path: path.join(ROOT, 'tools/tests/artist.ts') }))
    onResolve({ filter: /^\.\.\/src\/battle\/runBattle$/ }, () => ({ path: path.join(ROOT, 'tools/tests/fights.ts') }))
    // The world that answers a client's test has a game of its own, as on a server. In one with the client it would work out
    // line-ups in the client's own models, and the two could never disagree. A table that a test changes is changed for both.
    onResolve({ filter: /\/world\/(testing|config)$/ }, ({ importer, path: source }) => {
      const isClient = nameOf(importer).startsWith('src/')
      return isClient ? { path: `world/${path.basename(source)}.ts`, namespace: 'world' } : undefined
    })
    onLoad({ filter: /./, namespace: 'world' }, ({ path: part }) => ({
      contents: `module.exports = globalThis[Symbol.for('${GAMES[WORLD_PART]}')]('${part}')`,
    }))
  },
}

const BUILT = 'built/tools'
const NOTE = `${BUILT}/tests.json`
/** milliseconds after which no run still reads what others have replaced */
const LONG_AGO = 3_600_000

function removeOld(): void {
  // a fresh checkout has none yet
  mkdirSync(BUILT, { recursive: true })
  for (const file of filesIn(BUILT).filter((one) => one.startsWith('tests-'))) {
    const place = path.join(BUILT, file)
    if (Date.now() - (statSync(place, { throwIfNoEntry: false })?.mtimeMs ?? 0) > LONG_AGO) {
      rmSync(place, { force: true })
    }
  }
}

/** somebody still reads it */
function keepFresh(game: string): void {
  for (const file of [game, `${game}.map`, `${game}.ready`].filter((one) => existsSync(one))) {
    utimesSync(file, new Date(), new Date())
  }
}

/** The file with the game of all tests: the last one, if nothing has changed since. */
async function compiled(): Promise<string> {
  const since = Date.now()
  const all = filesNow()
  const parts = [...imported(all).add(ARTIST)]
    .sort()
    .map((file) => `${JSON.stringify(file)}: () => require('./${file}')`)
  const program = `export const parts = {${parts.join(',\n')}}`
  // lists of files in the game follow what lies in its folders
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

/** in letters that every reader takes for the same: a word of comments and patterns that isn't is written as its number */
const spelled = (code: string): string =>
  code.replace(/[^\0-\x7f]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`)

function compile(program: string, outfile: string): Promise<string[] | undefined> {
  return bundleSound(program, {
    root: ROOT,
    outfile,
    format: 'cjs',
    sourcemap: 'external',
    sourcesContent: false,
    plugins: [shared, names],
    define: { 'import.meta.url': '__url' },
  })
}

export function wholeGame(): Plugin {
  return {
    name: 'whole-game',
    enforce: 'pre',
    apply: () => process.env.VITEST !== undefined,
    config() {
      // the worlds of tests begin on a Tuesday morning, whatever the clock of this computer shows
      process.env.TZ = 'UTC'
      // each game lives for seconds: what the engine would put into its fastest code hardly pays
      setFlagsFromString('--interrupt-budget=1000000')
      // megabytes for what is new: a game that begins keeps most of what it makes, and would else be copied again and again
      setFlagsFromString('--min-semi-space-size=64')
      setFlagsFromString('--max-semi-space-size=64')
    },
    async buildStart() {
      const game = path.join(ROOT, await compiled())
      process.env.GAME_OF_TESTS = game
      // who watches for hours reads it again and again, while others make new ones
      setInterval(() => keepFresh(game), LONG_AGO / 4).unref()
    },
    resolveId(source, importer = '') {
      const file = source.startsWith('.') && TEST.test(importer) ? fileOf(source, importer) : undefined
      const isAnswering = file?.startsWith('world/') && nameOf(importer).startsWith('src/')
      return file && (isAnswering ? WORLD_PART : PART) + file
    },
    transform(code, id) {
      if (TEST.test(id) && MOCK.test(code)) {
        this.error('the game is compiled in one piece, so none of its modules can be replaced: spy on what it exports')
      }
    },
    load(id) {
      const kind = Object.keys(GAMES).find((start) => id.startsWith(start))
      if (kind) {
        const part = `globalThis[Symbol.for('${GAMES[kind]}')](${JSON.stringify(id.slice(kind.length))})`
        return `const part = ${part}; ${ssrExportAllKey}(part); export default part.default`
      }
      return undefined
    },
  }
}
