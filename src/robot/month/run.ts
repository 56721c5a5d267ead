// npm run month [-- DAYS [NAME|all [quick] [LUCK]]]: players live in the local world, some twenty minutes each day. They
// climb as far as they can, and pay nothing, a little or much. Prints tables, then the values out of bounds, and fails if
// there are any. A quick month has no screens: it plays half a year in a quarter of an hour.

import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { refuse } from '../../../tools/options.mjs'
import * as atScreens from './atScreens'
import { report } from './halfYear'
import { type Life, type Lived, liveThrough } from './lives'
import { type Name, names, people } from './people'

const HELP = 'npm run month -- [DAYS [NAME|all [quick] [LUCK]]], such as: npm run month -- 7 eager'
const ALL = 'all'
const QUICK = 'quick'
/** the player joins a friend on a server of this age in days */
const OLD = 'old'
const AGE = 400
/** the same seed in every run, so that changes of numbers can be compared */
const LUCK = 1_234_567
/** megabytes for each player: together less than a gigabyte */
const MEMORY = { maxYoungGenerationSizeMb: 192, maxOldGenerationSizeMb: 768 }

interface Kind<Day> {
  readonly live: (life: Life, tell: (day: Day) => void) => Promise<void>
  readonly print: (day: Day) => void
  /** returns the values out of bounds */
  readonly judge: (days: readonly Day[], names: readonly Name[]) => readonly string[]
}

const quick: Kind<Lived> = {
  live: liveThrough,
  print({ name, day, stage, power, paid, errors, seconds, megabytes }) {
    const faults = errors.map((error) => `\n      ${error.split('\n', 2).join(' ')}`)
    const cost = `${seconds.toFixed(1)} s, ${megabytes} MB`
    console.log(`${name.padEnd(5)} day ${day} | stage ${stage} | power ${power} | paid ${paid} | ${cost}`, ...faults)
  },
  judge: report,
}
const screened: Kind<atScreens.Day> = { live: atScreens.live, print: atScreens.print, judge: atScreens.faultsAtScreens }

/** Runs each player in a thread of his own and returns the days of all. */
function liveAll<Day extends object>(lives: readonly Life[], print: (day: Day) => void): Promise<Day[]> {
  const days: Day[] = []
  const ended = lives.map(
    (life) =>
      new Promise<void>((end) => {
        const worker = new Worker(new URL(import.meta.url), { stdout: true, resourceLimits: MEMORY, workerData: life })
        worker.on('message', (day: Day) => {
          days.push(day)
          print(day)
        })
        worker.on('error', (error) => {
          console.log(`${life.name} could not go on: ${error.stack}`)
          process.exitCode = 1
        })
        worker.on('exit', () => end())
      }),
  )
  return Promise.all(ended).then(() => days)
}

async function lead<Day extends { readonly name: Name }>({ print, judge }: Kind<Day>, lives: readonly Life[]) {
  const days = await liveAll(lives, print)
  const early = lives.flatMap(({ name, length }) => {
    const lived = days.filter((day) => day.name === name).length
    return lived < length ? [`${name} has lived for ${lived} of ${length} days`] : []
  })
  const who = lives.map(({ name }) => name)
  const faults = [...new Set([...early, ...judge(days, who)])]
  console.log(faults.length > 0 ? `\nout of bounds:\n${faults.join('\n')}` : '\nall within bounds')
  process.exitCode = faults.length > 0 ? 1 : process.exitCode
}

function livesAsked(): Life[] {
  const [length = 30, only = ALL, ...words] = process.argv.slice(2)
  if (!(Number(length) >= 1)) {
    refuse(`"${length}" is no number of days.`, HELP)
  }
  const unknown = words.find((word) => !([QUICK, OLD].includes(word) || word.endsWith('.json') || Number(word) > 0))
  if (unknown) {
    refuse(`"${unknown}" says nothing about a month.`, HELP)
  }
  const isQuick = words.includes(QUICK)
  const luck = words.map(Number).find(Boolean) ?? LUCK
  const from = words.find((word) => word.endsWith('.json'))
  // the quiet player does too little for a run with screens
  const all = names.filter((name) => isQuick || !('isQuiet' in people[name]))
  const chosen = all.filter((name) => [name, ALL].includes(only))
  if (chosen.length === 0) {
    refuse(`Nobody is called "${only}": there are ${all.join(', ')}.`, HELP)
  }
  const more = { isQuick, luck, ...(from && { from }), ...(words.includes(OLD) && { age: AGE }) }
  return chosen.map((name) => ({ name, length: Number(length), ...more }))
}

if (isMainThread) {
  const lives = livesAsked()
  await (lives[0]?.isQuick ? lead(quick, lives) : lead(screened, lives))
} else {
  const life = workerData as Life
  const tell = (day: object): void => parentPort?.postMessage(day)
  await (life.isQuick ? quick : screened).live(life, tell)
  process.exit()
}
