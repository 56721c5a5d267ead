// npm run bench [part of a file's name …]: one figure a line (name, value, unit), each the median of several runs.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { BenchBrowser } from './browser'
import { compileForNode, ROOT } from './compile'

export interface Figure {
  name: string
  value: number
  unit: string
}

const ROUNDS = 5
const FOLDER = path.join(ROOT, 'bench')

/** a bench says where it runs: export const where = 'node' | 'browser' */
function placeOf(file: string): string {
  const source = readFileSync(path.join(FOLDER, file), 'utf8')
  const place = /export const where = '(\w+)'/.exec(source)?.[1]
  if (place === undefined) {
    throw new Error(`${file} does not say where it runs`)
  }
  return place
}

function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b)
  return sorted[Math.floor(sorted.length / 2)] as number
}

function print(runs: readonly Figure[][]): void {
  for (const { name, unit } of runs[0] ?? []) {
    const values = runs.flatMap((run) => run.filter((figure) => figure.name === name).map((figure) => figure.value))
    process.stdout.write(`${name} ${Number(median(values).toPrecision(4))} ${unit}\n`)
  }
}

async function repeat(run: () => Promise<Figure[]>): Promise<Figure[][]> {
  const runs: Figure[][] = []
  for (let round = 0; round < ROUNDS; round++) {
    runs.push(await run())
  }
  return runs
}

// what the game says while it is measured is no figure
console.log = console.error

const wanted = process.argv.slice(2)
const all = readdirSync(FOLDER).filter((file) => file.endsWith('.bench.ts'))
const files = all.filter((file) => wanted.length === 0 || wanted.some((name) => file.includes(name)))
if (files.length === 0) {
  console.error(`no bench is called so; there are ${all.map((file) => file.replace('.bench.ts', '')).join(', ')}`)
  process.exitCode = 1
}
const browser = new BenchBrowser()

async function measure(file: string): Promise<void> {
  if (placeOf(file) === 'browser') {
    print(await repeat(await browser.open(path.join(FOLDER, file))))
    return
  }
  const { run, close } = await import(pathToFileURL(await compileForNode(path.join(FOLDER, file))).href)
  try {
    print(await repeat(run))
  } finally {
    await close?.()
  }
}

for (const file of files) {
  try {
    await measure(file)
  } catch (error) {
    console.error(`${file} failed:`, error)
    process.exitCode = 1
  }
}
await browser.close()
