// Runs the named benches one after the other, and prints their figures; started by run.ts.
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { BenchBrowser } from './browser'
import { ROOT } from './compile'
import type { Figure } from './run'

/** the number of runs: it ends between these when the results agree */
const [FEWEST, MOST] = [3, 5]
/** results agree if their range is below this share of the median */
const AGREED = 0.05
/**
 * Differences that don't count in a game's frames: the clock of a page has steps of this size, and effects overlap by chance.
 */
const ALIKE: { readonly [unit: string]: number | undefined } = { ms: 0.101, calls: 1 }

interface Measured {
  run(): Promise<Figure[]>
  close?(): Promise<void>
}

const byName = (runs: readonly Figure[][], name: string): number[] =>
  runs.flatMap((run) => run.filter((figure) => figure.name === name).map(({ value }) => value)).sort((a, b) => a - b)

const median = (sorted: readonly number[]): number => sorted[sorted.length >> 1] as number

function agree(runs: readonly Figure[][]): boolean {
  return (runs[0] ?? []).every(({ name, unit }) => {
    const values = byName(runs, name)
    const alike = (where === 'game' && ALIKE[unit]) || 0
    return (values.at(-1) as number) - (values[0] as number) <= Math.max(alike, AGREED * Math.abs(median(values)))
  })
}

async function repeat(run: () => Promise<Figure[]>): Promise<Figure[][]> {
  const runs: Figure[][] = []
  do {
    runs.push(await run())
  } while (runs.length < FEWEST || (runs.length < MOST && !agree(runs)))
  return runs
}

const [, , where, ...files] = process.argv
const browser = new BenchBrowser()
/** at the end, because the next bench may use the same game or browser */
const endings = new Set([() => browser.close()])

async function benchOf(file: string): Promise<Measured> {
  if (where === 'browser') {
    return { run: await browser.open(path.join(ROOT, 'bench', file)) }
  }
  return import(pathToFileURL(path.join(ROOT, 'built', 'bench', file.replace(/\.ts$/, '.mjs'))).href)
}

async function measure(file: string): Promise<void> {
  const { run, close } = await benchOf(file)
  if (close) {
    endings.add(close)
  }
  const runs = await repeat(run)
  for (const { name, unit } of runs[0] ?? []) {
    process.stdout.write(`${name} ${Number(median(byName(runs, name)).toPrecision(4))} ${unit}\n`)
  }
}

// messages of the game must not appear among the figures
console.log = console.error

for (const file of files) {
  try {
    await measure(file)
  } catch (error) {
    process.stdout.write(`no figure of ${file}: ${error instanceof Error ? error.message.split('\n')[0] : error}\n`)
    console.error(error)
    process.exitCode = 1
  }
}
for (const end of endings) {
  await end()
}
process.exit()
