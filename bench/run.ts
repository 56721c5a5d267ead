// npm run bench [part of a file's name …]: prints one figure a line (name, value, unit), each the median of several runs. A
// bench without a result prints the reason.
import { execFile, spawn } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { promisify } from 'node:util'
import { ENGINE_FLAGS } from '../tools/ts.mjs'
import { buildRelease, compileForNode, ROOT } from './compile'

export interface Figure {
  name: string
  value: number
  unit: string
}

/** the properties of a bench, from its own source: export const where = 'node' */
interface Bench {
  readonly file: string
  /** node: in a process of its own; browser: on a page of its own; game: in a game that such benches share */
  readonly where: 'node' | 'browser' | 'game'
  /** measures the release instead of the developers' client */
  readonly isReleased: boolean
  /** gives sizes or counts, which are the same on a busy machine */
  readonly isSteady: boolean
  /** begins first, because the others would have to wait for it at the end */
  readonly isLong: boolean
  /** runs alone, because it depends on the processor's cache */
  readonly isAlone: boolean
}

const FOLDER = path.join(ROOT, 'bench')
/** The number of benches that run at the same time: each needs one core, and more for collecting garbage. */
const LANES = Math.max(1, Math.floor(availableParallelism() / 4))

function described(file: string): Bench {
  const source = readFileSync(path.join(FOLDER, file), 'utf8')
  const where = /export const where = '(node|browser|game)'/.exec(source)?.[1] as Bench['where'] | undefined
  if (where === undefined) {
    throw new Error(`${file} does not say where it runs`)
  }
  const says = (what: string) => source.includes(`export const ${what} = true`)
  const [isReleased, isSteady, isLong] = [says('isReleased'), says('isSteady'), says('isLong')]
  return { file, where, isReleased, isSteady, isLong, isAlone: says('isAlone') || isReleased }
}

/** Runs benches that share a game or browser in one process, which frees its memory at the end. */
function measure(where: Bench['where'], benches: readonly Bench[]): Promise<void> {
  const names = benches.map(({ file }) => file)
  return new Promise((resolve) => {
    const script = path.join(ROOT, 'built/bench/measure.mjs')
    const child = spawn(process.execPath, [...ENGINE_FLAGS, script, where, ...names], {
      cwd: ROOT,
      stdio: ['ignore', 'inherit', 'inherit'],
    })
    child.on('close', (code, signal) => {
      if (code !== 0) {
        process.exitCode = 1
      }
      if (signal) {
        console.log(`no figure of ${names.join(', ')}: the process was ended by ${signal}, maybe for want of memory`)
      }
      resolve()
    })
  })
}

const wanted = process.argv.slice(2)
const all = readdirSync(FOLDER).filter((file) => file.endsWith('.bench.ts'))
const benches = all.filter((file) => wanted.length === 0 || wanted.some((name) => file.includes(name))).map(described)
if (benches.length === 0) {
  console.error(`no bench is called so; there are ${all.map((file) => file.replace('.bench.ts', '')).join(', ')}`)
  process.exitCode = 1
}

// loaded from its own folder, from which it finds the project; loaded now, because later builds replace shared files
const { ensurePackages } = await import(pathToFileURL(path.join(ROOT, 'tools/setup.mjs')).href)
ensurePackages()

/**
 * Builds layouts and texts once for the release and all games. After a fault they build them again themselves, and report it.
 */
async function buildPrefabs(): Promise<void> {
  try {
    await promisify(execFile)(process.execPath, ['tools/prefabs.mjs'], { cwd: ROOT })
    process.env.PREFABS_ARE_BUILT = '1'
  } catch {}
}

const forNode = benches.filter(({ where }) => where !== 'browser').map(({ file }) => file)
await Promise.all([compileForNode(['measure.ts', ...forNode].map((file) => path.join(FOLDER, file))), buildPrefabs()])

const isBuilt = benches.some(({ isReleased }) => isReleased)
  ? buildRelease().then(
      () => true,
      (error) => {
        console.error(error)
        process.exitCode = 1
        return false
      },
    )
  : Promise.resolve(true)

/** Whether the bench has all that it needs; prints the reason if it doesn't. */
async function canMeasure({ file, isReleased }: Bench): Promise<boolean> {
  const can = !isReleased || (await isBuilt)
  if (!can) {
    console.log(`no figure of ${file}: the release could not be built`)
  }
  return can
}

// these don't depend on the machine's other work, but they would slow other benches
const steady = benches.filter(({ isSteady }) => isSteady)
await Promise.all(steady.map(async (bench) => (await canMeasure(bench)) && measure(bench.where, [bench])))
await isBuilt

const timed = benches.filter(({ isSteady }) => !isSteady)
const onOneCore = timed
  .filter(({ where, isAlone }) => where !== 'game' && !isAlone)
  .sort((a, b) => Number(b.isLong) - Number(a.isLong))
await Promise.all(
  Array.from({ length: LANES }, async () => {
    for (let next = onOneCore.shift(); next; next = onOneCore.shift()) {
      await measure(next.where, [next])
    }
  }),
)
for (const bench of timed.filter(({ isAlone }) => isAlone)) {
  if (await canMeasure(bench)) {
    await measure('node', [bench])
  }
}
const games = timed.filter(({ where }) => where === 'game')
if (games.length > 0) {
  await measure('game', games)
}
