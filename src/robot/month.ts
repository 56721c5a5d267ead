// npm run month [-- DAYS]: three players live in the local world for thirty days, some twenty minutes each day. They
// follow the dots, climb as far as they come, and pay nothing, a little or much. Prints a table by day, then what is out
// of bounds, and fails if anything is.
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { newcomer } from '../../world/testing'
import { GameUtils } from '../app/items/GameUtils'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { DotWalk } from './dots'
import { atHome } from './home'
import type { Robot } from './Robot'
import { type Numbers, type Standing, standingOf } from './standing'
import { Walker } from './Walker'

const DAY = 86_400
/** seconds that somebody plays each day, in two sittings */
const SITTING = 600
/** of it for floors */
const CLIMBING = 240
const MODES = [
  'TrialTowerPage',
  'FusangTreePage',
  'TrialRulePage',
  'KunlunPage',
  'FairylandMainView',
  'NineTrialsWin',
  'TowerCampPage',
  'DemonPage',
] as const
const total = (of: Numbers): number => Object.values(of).reduce((sum, one) => sum + one, 0)
const floorsOf = (): number => total(standingOf().floors)
/** seconds between the sittings */
const PAUSE = 8 * 3600
/** running at a time */
const [FEWEST_EVENTS, MOST_EVENTS] = [6, 16]
const WEEK = 7

/** What somebody gives in a day, in yuan, and the dearest thing that he buys. */
interface Purse {
  readonly daily: number
  readonly dearest: number
  /** he wants nothing else */
  readonly wants?: RegExp
}
const PURSES = {
  free: { daily: 0, dearest: 0 },
  small: { daily: 3, dearest: 30, wants: /卡/ },
  much: { daily: 300, dearest: 328 },
} satisfies { readonly [name: string]: Purse }
type Name = keyof typeof PURSES

interface Day extends Standing {
  readonly name: Name
  readonly day: number
  /** yuan since the first day */
  readonly paid: number
  readonly errors: readonly string[]
}

// ---------------------------------------------------------------- a player's month

/** module and value of all that was ever charged, in cents */
const [CHARGES, EVER, CENTS] = [5, 10_008, 100] as const
const paidBy = (robot: Robot): number => robot.own.visitor.player.get(CHARGES, EVER) / CENTS

/** Buys what is on sale, the cheapest first, as long as the money lasts. */
async function shop(robot: Robot, { dearest, wants = /./ }: Purse, money: Money): Promise<void> {
  const offers = zq.cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.map(({ id, name = '', money: yuan = 0 }) => ({ id, name, yuan }))
    .filter(({ name, yuan }) => yuan > 0 && yuan <= dearest && wants.test(name || ' '))
    .sort((a, b) => a.yuan - b.yuan)
  for (const { id, yuan } of offers) {
    if (yuan <= money.given - paidBy(robot)) {
      money.isBuying = true
      zq.proxy.test.reqGmCharge(id)
      money.isBuying = false
      await robot.wait(0.2)
    }
  }
  // what is sold out or not yet on sale was no fault
  robot.look()
}

/** Goes from floor to floor in every mode, until one is too hard. */
async function climb(robot: Robot, walker: Walker, until: number): Promise<void> {
  for (const view of MODES.filter((one) => GameUtils.checkOpenLimit(UIID[one], false))) {
    for (let before = -1, now = floorsOf(); now !== before && robot.seconds < until; ) {
      before = now
      zq.module.open(UIID[view])
      await robot.wait(1.5)
      // some tell first what the season is about
      const front = walker.front()
      if (front && /Show/.test(front.name)) {
        await walker.leave(front.node)
      }
      await walker.challenge()
      await walker.leaveUntil()
      now = floorsOf()
    }
  }
}

interface Money {
  /** in yuan, since the first day */
  given: number
  isBuying: boolean
}

async function live(name: Name, days: number, tell: (day: Day) => void): Promise<void> {
  const purse: Purse = PURSES[name]
  const money: Money = { given: 0, isBuying: false }
  const robot = await atHome(
    () => newcomer({ gm: true, hasAllEvents: false }),
    () => money.isBuying,
  )
  console.warn = (...words) => robot.threw('the world', words.join(' '))
  const walker = new Walker(robot)
  const walk = new DotWalk(walker)
  for (let day = 1; day <= days; day++) {
    money.given += purse.daily
    await shop(robot, purse, money)
    for (const after of [PAUSE, DAY - PAUSE - 2 * SITTING]) {
      const end = robot.seconds + SITTING
      await walk.visit(end - CLIMBING)
      await climb(robot, walker, end)
      await robot.rest(Math.max(0, end - robot.seconds))
      if (after === PAUSE) {
        robot.own.wait(after)
        await robot.wait(2)
      }
    }
    const errors = [...walk.findings.values()].filter(({ what }) => /^throws/.test(what)).map(({ what }) => what)
    walk.findings.clear()
    tell({ name, day, paid: paidBy(robot), errors: [...errors, ...robot.look().thrown], ...standingOf() })
    robot.own.wait(DAY - PAUSE - 2 * SITTING)
    await robot.wait(2)
  }
}

// ---------------------------------------------------------------- what is out of bounds

function faultsOf(days: readonly Day[]): string[] {
  const faults: string[] = []
  const of = (name: Name) => days.filter((one) => one.name === name)
  for (const name of Object.keys(PURSES) as Name[]) {
    for (const [at, day] of of(name).entries()) {
      const before = of(name)[at - 1]
      if (before && day.power <= before.power) {
        faults.push(`${name} is no stronger on day ${day.day}: ${before.power}, ${day.power}`)
      }
      if (day.events.length < FEWEST_EVENTS || day.events.length > MOST_EVENTS) {
        faults.push(`${day.events.length} events run on day ${day.day}`)
      }
      faults.push(...day.errors.map((error) => `${name}, day ${day.day}: ${error}`))
      const lastWeek = of(name)[at - WEEK]
      for (const [kind, size] of Object.entries(lastWeek && at % WEEK === 0 ? day.growth : {})) {
        if (size > 0 && lastWeek?.growth[kind] === size) {
          faults.push(`${name}: ${kind} have not grown in the week before day ${day.day}`)
        }
      }
    }
  }
  const [free, small, much] = (['free', 'small', 'much'] as const).map((name) => of(name).at(-1))
  if (free && small && much && !(free.power < small.power && small.power < much.power)) {
    faults.push(`who pays more is not stronger: ${free.power}, ${small.power}, ${much.power}`)
  }
  if (free && total(free.growth) === 0) {
    faults.push('who pays nothing has nothing that grows')
  }
  return [...new Set(faults)]
}

// ---------------------------------------------------------------- the table

const listed = (of: Numbers): string =>
  Object.entries(of)
    .map(([name, count]) => `${name} ${count}`)
    .join(', ')

function print({ name, day, stage, power, paid, things, floors, growth, events, dots, errors }: Day): void {
  console.log(
    `${name.padEnd(5)} day ${String(day).padStart(2)} | stage ${stage} | power ${power} | paid ${paid} | ${listed(things)} | ` +
      `floors: ${listed(floors)} | grown: ${listed(growth)} | ${events.length} events | ${dots} dots | ${errors.length} errors`,
  )
}

function lead(): void {
  const length = Number(process.argv[2] ?? 30)
  const days: Day[] = []
  let running = 0
  for (const name of Object.keys(PURSES)) {
    running++
    const worker = new Worker(new URL(import.meta.url), { stdout: true, workerData: { name, length } })
    worker.on('message', (day: Day) => {
      days.push(day)
      print(day)
    })
    worker.on('error', (error) => {
      console.log(`${name} could not go on: ${error.stack}`)
      process.exitCode = 1
    })
    worker.on('exit', () => {
      if (--running === 0) {
        const faults = faultsOf(days)
        console.log(faults.length > 0 ? `\nout of bounds:\n${faults.join('\n')}` : '\nall within bounds')
        process.exitCode = faults.length > 0 ? 1 : process.exitCode
      }
    })
  }
}

if (isMainThread) {
  lead()
} else {
  const { name, length } = workerData as { name: Name; length: number }
  await live(name, length, (day) => parentPort?.postMessage(day))
  process.exit()
}
