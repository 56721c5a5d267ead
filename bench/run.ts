// npm run bench [part of a file's name …]: one figure a line (name, value, unit), each the median of several runs. What
// gives none says why.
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

/** what a bench says of itself: export const where = 'node' */
interface Bench {
  readonly file: string
  /** node: alone in a process; browser: on a page of its own; game: in a game that such benches share */
  readonly where: 'node' | 'browser' | 'game'
  /** measures the client as players load it */
  readonly isReleased: boolean
  /** sizes and counts are the same on a busy machine */
  readonly isSteady: boolean
  /** begins before others, which would have to wait for it in the end */
  readonly isLong: boolean
  /** what runs beside it would slow it: it reads and writes all that the processor keeps near */
  readonly isAlone: boolean
}

const FOLDER = path.join(ROOT, 'bench')
/** Rules and layouts run on one core, and their garbage goes on others: so many benches leave each other alone. */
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

/** One process for benches that share something: what it needs of the machine's memory is free again afterwards. */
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

// loaded where it lies, because it finds the project from there; later, whoever builds would replace what others use
const { ensurePackages } = await import(pathToFileURL(path.join(ROOT, 'tools/setup.mjs')).href)
ensurePackages()

/** Once for the release and all games. When something is wrong with them, those build them again, and say so. */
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

/** All that it needs is there, or it says what isn't. */
async function canMeasure({ file, isReleased }: Bench): Promise<boolean> {
  const can = !isReleased || (await isBuilt)
  if (!can) {
    console.log(`no figure of ${file}: the release could not be built`)
  }
  return can
}

// what else the machine does is nothing to these, but they would slow others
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
