// npm run sweep -- taps [VIEW …] [--workers N]: every control of every view is tapped on a bad connection.
// npm run sweep -- dots [--workers N]: beginners and a rich player do nothing but follow dots, for three days.
// Both print a line for each finding, and fail if there is one.
import { availableParallelism } from 'node:os'
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { LayerType, UIConfigData } from '../app/registry'
import { game } from '../engine'
import { Crawl } from './crawl'
import { DotWalk } from './dots'
import { atHome, inGame } from './home'
import { type PlayerName, players } from './players'
import type { Robot } from './Robot'
import { TapSweep } from './taps'
import { Walker } from './Walker'

/** made-up things that nothing is known of, to show the blocks with */
const EXHIBITS = ['GalleryWin']
/** UI ids of windows for developers */
const isForDevelopers = (uiid: number): boolean => uiid >= 2700 && uiid < 2800
/** views after which a worker begins with a new player: taps change him */
const VIEWS_EACH = 40
const DAYS = 3
/** seconds from one look at the dots to the next: morning, evening, morning */
const BETWEEN = 12 * 3600

interface Done {
  readonly job: string
  readonly seconds: number
  readonly lines: readonly string[]
  /** views that were seen */
  readonly visited: readonly string[]
}

let robot: Robot | null = null
let count = 0

async function tapAll(view: string): Promise<string[]> {
  robot = robot === null || count++ % VIEWS_EACH === 0 ? await inGame() : robot
  const findings = await new TapSweep(robot).sweep(view)
  return findings.map(
    ({ sample, control, words, what }) =>
      `${view}${sample ? `#${sample}` : ''} ${control}${words ? ` "${words}"` : ''}: ${what}`,
  )
}

async function followDots(name: string): Promise<string[]> {
  robot = await atHome(players[name as PlayerName])
  const walker = new Walker(robot)
  const walk = new DotWalk(walker)
  await walk.visit()
  for (let visit = 1; visit < 2 * DAYS; visit++) {
    robot.own.wait(BETWEEN)
    await robot.wait(2)
    await walk.visit()
  }
  const crawl = new Crawl(walker)
  await crawl.explore(game.root)
  const stuck = [...walker.stuck].map((view) => ({ what: "can't be left", way: view }))
  return [...walk.findings.values(), ...crawl.findings, ...stuck].map(({ what, way }) => `${name}: ${way} ${what}`)
}

const jobs = { taps: tapAll, dots: followDots } as const
type Kind = keyof typeof jobs

function work(kind: Kind): void {
  console.error = (...words) => robot?.threw('the world', words.join(' '))
  process.on('unhandledRejection', (error) => robot?.threw('a promise', error))
  parentPort?.on('message', async (job: string) => {
    const begun = performance.now()
    let lines: string[]
    try {
      lines = await jobs[kind](job)
    } catch (error) {
      lines = [`${job} can't be swept: ${(error as Error).stack}`]
    }
    const visited = [...(robot?.visited ?? [])]
    if (kind === 'dots' || lines.some((line) => line.includes("can't be swept"))) {
      robot = null
    }
    parentPort?.postMessage({ job, lines, visited, seconds: (performance.now() - begun) / 1000 } satisfies Done)
  })
}

const views = Object.values(UIConfigData).filter(({ name }) => !EXHIBITS.includes(name))

function lead(): void {
  const words = process.argv.slice(2)
  const at = words.indexOf('--workers')
  const workers = at >= 0 ? Number(words.splice(at, 2)[1]) : availableParallelism()
  const [kind = '', ...wanted] = words
  if (!(kind in jobs)) {
    console.error(`npm run sweep -- ${Object.keys(jobs).join(' | ')}`)
    process.exitCode = 2
    return
  }
  // the page of all events takes longest
  const all = kind === 'dots' ? Object.keys(players) : [...new Set(['YunyingPage', ...views.map(({ name }) => name)])]
  const left = wanted.length > 0 ? wanted : all
  const reached = new Set<string>()
  const tell = (lines: readonly string[]) => {
    for (const line of lines) {
      console.log(line)
      process.exitCode = 1
    }
  }
  let running = Math.min(workers, left.length)
  const end = () => {
    if (--running === 0 && kind === 'dots' && wanted.length === 0) {
      const lost = views.filter(
        ({ name, layer, uiid }) => !reached.has(name) && layer !== LayerType.System && !isForDevelopers(uiid),
      )
      tell(lost.map(({ name }) => `${name} has no door`))
    }
  }
  for (let i = running; i > 0; i--) {
    const worker = new Worker(new URL(import.meta.url), { stdout: true, workerData: kind })
    const next = () => {
      const job = left.shift()
      if (job) {
        worker.postMessage(job)
      } else {
        void worker.terminate().then(end)
      }
    }
    worker.on('error', (error) => tell([`a worker failed: ${error.stack}`]))
    worker.on('message', ({ job, lines, visited, seconds }: Done) => {
      console.error(`${left.length} left, ${job} took ${seconds.toFixed(1)} s`)
      tell(lines)
      for (const view of visited) {
        reached.add(view)
      }
      next()
    })
    next()
  }
}

isMainThread ? lead() : work(workerData as Kind)
