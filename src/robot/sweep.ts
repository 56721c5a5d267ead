// npm run sweep -- taps [VIEW …] [--workers N]: every control of every view is tapped on a bad connection. Prints a line
// for each finding, and fails if there is one.

import { availableParallelism } from 'node:os'
import { isMainThread, parentPort, Worker } from 'node:worker_threads'
import { UIConfigData } from '../app/registry'
import { inGame } from './home'
import type { Robot } from './Robot'
import { type Finding, TapSweep } from './taps'

/** made-up things that nothing is known of, to show the blocks with */
const EXHIBITS = ['GalleryWin']
/** views after which a worker begins with a new player: taps change him */
const VIEWS_EACH = 40

interface Done {
  readonly view: string
  readonly seconds: number
  readonly findings: readonly Finding[]
}

async function work(): Promise<void> {
  let robot: Robot | null = null
  console.error = (...words) => robot?.threw('the world', words.join(' '))
  let count = 0
  process.on('unhandledRejection', (error) => robot?.threw('a promise', error))
  parentPort?.on('message', async (view: string) => {
    const begun = performance.now()
    robot = robot === null || count++ % VIEWS_EACH === 0 ? await inGame() : robot
    let findings: Finding[]
    try {
      findings = await new TapSweep(robot).sweep(view)
    } catch (error) {
      findings = [{ view, sample: 0, control: '', words: '', what: `can't be swept: ${(error as Error).stack}` }]
      robot = null
    }
    parentPort?.postMessage({ view, findings, seconds: (performance.now() - begun) / 1000 } satisfies Done)
  })
}

function lead(): void {
  const words = process.argv.slice(2)
  const at = words.indexOf('--workers')
  const workers = at >= 0 ? Number(words.splice(at, 2)[1]) : availableParallelism()
  const [, ...wanted] = words
  // the page of all events takes longest
  const all = new Set(['YunyingPage', ...Object.values(UIConfigData).map(({ name }) => name)])
  const left = wanted.length > 0 ? wanted : [...all].filter((name) => !EXHIBITS.includes(name))
  let found = 0
  for (let i = 0; i < workers; i++) {
    const worker = new Worker(new URL(import.meta.url), { stdout: true })
    const next = () => {
      const view = left.shift()
      if (view) {
        worker.postMessage(view)
      } else {
        void worker.terminate()
      }
    }
    worker.on('error', (error) => {
      console.error(error)
      process.exitCode = 1
    })
    worker.on('message', ({ view, findings, seconds }: Done) => {
      console.error(`${left.length} left, ${view} took ${seconds.toFixed(1)} s`)
      for (const { sample, control, words, what } of findings) {
        found++
        console.log(`${view}${sample ? `#${sample}` : ''} ${control}${words ? ` "${words}"` : ''}: ${what}`)
      }
      process.exitCode = found > 0 ? 1 : 0
      next()
    })
    next()
  }
}

isMainThread ? lead() : void work()
