// npm run month [-- DAYS [NAME|all [quick] [LUCK]]]: three players live in the local world for thirty days, some twenty minutes each day. They
// follow the dots, climb as far as they come, and pay nothing, a little or much. Prints a table by day, then what is out
// of bounds, and fails if anything is. A quick month has no screens: they
// take what is due, and put it into what can grow.

import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { Ask } from '../../proto'
import { cfg } from '../../world/config'
import { lineUpOf } from '../../world/lineUps'
import type { Player } from '../../world/Player'
import { asClient } from '../../world/standIn'
import { newcomer } from '../../world/testing'
import { GameUtils } from '../app/items/GameUtils'
import { models, UIID, type ViewName } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { dice } from '../engine/testing'
import { DotWalk } from './dots'
import { type Asking, claim, openBags } from './gathering'
import { growAll } from './growing'
import { atHome } from './home'
import { eventsOf, liveFor } from './lookIn'
import type { Robot } from './Robot'
import { type Numbers, type Standing, standingOf } from './standing'
import { emptyViews } from './vacancies'
import { Walker } from './Walker'

/** seconds in the morning for pages on which something waits, then for what other dots announce */
const WAITING = 60
const DOTS = 90
/** in the evening for floors */
const CLIMBING = 180
/** few pictures do, as nobody looks on */
const FRAMES = [0.25, 0.25] as const
const PAGES = [
  'ExploreAwardWin',
  'BagWin',
  'RoleMainWin',
  'PartnerPage',
  'EquipPage',
  'GodtonInfoPage',
  'FairyInfoPage',
  'MatrixInfoPage',
  'PreciousPage',
  'TrialTowerPage',
  'FusangTreePage',
] as const
const MODES = [
  'TrialTowerPage',
  'FusangTreePage',
  'TrialRulePage',
  'KunlunPage',
  'FairylandMainView',
  'NineTrialsWin',
  'DemonPage',
] as const
const total = (of: Numbers): number => Object.values(of).reduce((sum, one) => sum + one, 0)
const floorsOf = (): number => total(standingOf().floors)
/** seconds between the sittings */
const PAUSE = 8 * 3600
/** running at a time */
const [FEWEST_EVENTS, MOST_EVENTS] = [6, 16]
const WEEK = 7
/** the same in every run, so that changes of numbers can be compared */
const LUCK = 1_234_567

/** What somebody gives in a day, in yuan, and the dearest thing that he buys. */
interface Purse {
  readonly daily: number
  readonly dearest: number
  /** he wants nothing else, and saves for the first of them that he lacks */
  readonly wants?: readonly string[]
}
const PURSES = {
  free: { daily: 0, dearest: 0 },
  small: { daily: 3, dearest: 30, wants: ['月卡', '周卡'] },
  much: { daily: 300, dearest: 328 },
} satisfies { readonly [name: string]: Purse }
type Name = keyof typeof PURSES

const ALL = 'all'
const QUICK = 'quick'

interface Life {
  readonly name: Name
  /** in days */
  readonly length: number
  readonly isQuick: boolean
  /** where his chance begins */
  readonly luck: number
}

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

/** What he may buy today. A card that still runs is not bought again. */
function offersFor({ dearest, wants }: Purse, { state }: Player) {
  const offers = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.map(({ id, name = '', money: yuan = 0 }) => ({ id, name, yuan }))
    .filter(({ id, yuan }) => state.cards[id] === undefined && yuan > 0 && yuan <= dearest)
    .sort((a, b) => a.yuan - b.yuan)
  return wants ? wants.flatMap((wish) => offers.find(({ name }) => name === wish) ?? []).slice(0, 1) : offers
}

/** Buys what is on sale, the cheapest first, as long as the money lasts. */
async function shop(robot: Robot, purse: Purse, money: Money): Promise<void> {
  for (const { id, yuan } of offersFor(purse, robot.own.visitor.player)) {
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

const isOpen = (view: ViewName): boolean => GameUtils.checkOpenLimit(UIID[view], false)

/** Opens what lies in the bag, and puts all he has into what can grow. */
async function grow(robot: Robot, walker: Walker): Promise<void> {
  const ask: Asking = (id, body) => robot.ask(id, body)
  claim(robot.own.visitor.player, ask)
  openBags(robot.own.visitor.player, ask)
  growAll(robot.own.visitor.player, ask)
  await robot.wait(2)
  await walker.leaveUntil()
}

/** Follows the dots of the pages on which things grow or wait. */
async function lookAround(robot: Robot, walker: Walker, walk: DotWalk, until: number): Promise<void> {
  for (const view of PAGES.filter(isOpen)) {
    zq.module.open(UIID[view])
    await robot.wait(1)
    const node = robot.view(UIID[view])
    if (node) {
      await walk.visit(until, node)
    }
    await walker.leaveUntil()
  }
}

/** Opens a mode, and takes the way on from there until a fight is over. */
async function challenge(robot: Robot, walker: Walker, view: ViewName): Promise<void> {
  // some tell first what the season is about, and have something to sell
  for (let tries = 0; tries < 2 && !robot.view(UIID[view]); tries++) {
    zq.module.open(UIID[view])
    await robot.wait(1.5)
    await walker.leaveUntil(robot.view(UIID[view]) ?? undefined)
  }
  const place = `/item${models.FairylandModel.newLevel}`
  const node = robot.view(UIID[view])
  const next = view === 'FairylandMainView' && node && robot.controls(node).find(({ path }) => path.endsWith(place))
  if (next) {
    await walker.tap(next)
  }
  await walker.challenge()
  await walker.leaveUntil()
}

/** Goes from floor to floor in every mode, until one is too hard; each day begins with another one. */
async function climb(robot: Robot, walker: Walker, until: number, day: number): Promise<void> {
  const first = day % MODES.length
  for (const view of [...MODES.slice(first), ...MODES.slice(0, first)].filter(isOpen)) {
    for (let before = -1, now = floorsOf(); now !== before && robot.seconds < until; now = floorsOf()) {
      before = now
      await challenge(robot, walker, view)
    }
  }
}

interface Money {
  /** in yuan, since the first day */
  given: number
  isBuying: boolean
}

async function live({ name, length, luck }: Life, tell: (day: Day) => void): Promise<void> {
  const purse: Purse = PURSES[name]
  const money: Money = { given: 0, isBuying: false }
  const robot = await atHome(
    () => newcomer({ gm: true, random: dice(luck) }),
    () => money.isBuying,
  )
  robot.frames = FRAMES
  console.warn = (...words) => robot.threw('the world', words.join(' '))
  const walker = new Walker(robot, 1)
  const walk = new DotWalk(walker, false)
  for (let day = 1; day <= length; day++) {
    money.given += purse.daily
    const morning = robot.seconds
    await shop(robot, purse, money)
    await grow(robot, walker)
    await lookAround(robot, walker, walk, robot.seconds + WAITING)
    await walk.visit(robot.seconds + DOTS)
    await leaveFor(robot, PAUSE)
    await grow(robot, walker)
    // a fight takes longer to begin than a button to answer
    await climb(robot, new Walker(robot), robot.seconds + CLIMBING, day)
    tell({ name, day, paid: paidBy(robot), errors: errorsOf(robot, walk), ...standingOf() })
    await leaveFor(robot, DAY - PAUSE - (robot.seconds - morning))
  }
}

/** The battle goes on without him, and he comes back after so many seconds. */
async function leaveFor(robot: Robot, seconds: number): Promise<void> {
  robot.own.leaveFor(seconds)
  await robot.wait(2)
}

/** The same without a screen. */
async function lookIn({ name, length, luck }: Life, tell: (day: Day) => void): Promise<void> {
  const purse: Purse = PURSES[name]
  const errors: string[] = []
  console.warn = console.error = (...words) => void errors.push(words.join(' '))
  const { visitor } = newcomer({ gm: true, random: dice(luck) })
  const { player } = visitor
  const paid = () => player.get(CHARGES, EVER) / CENTS
  for (let day = 1; day <= length; day++) {
    for (const { id, yuan } of offersFor(purse, player)) {
      if (yuan <= day * purse.daily - paid()) {
        visitor.ask(Ask.gmCharge, { id })
      }
    }
    liveFor(visitor, DAY)
    const power = Number(lineUpOf(player).power)
    const standing = { ...asClient(player, standingOf, { isWhole: true }), power, events: eventsOf(player) }
    const wrong = errors.splice(0)
    const empty = day === length && length >= WEEK && name === 'free' ? await emptyViews(visitor) : []
    tell({ name, day, paid: paid(), errors: [...wrong, ...empty.map((view) => `${view} is empty`)], ...standing })
  }
}

function errorsOf(robot: Robot, { findings }: DotWalk): string[] {
  const errors = [...findings.values()].filter(({ what }) => /^throws/.test(what)).map(({ what }) => what)
  findings.clear()
  return [...errors, ...robot.look().thrown]
}

// ---------------------------------------------------------------- what is out of bounds

function faultsOf(days: readonly Day[], names: readonly Name[], length: number): string[] {
  const faults: string[] = []
  const of = (name: Name) => days.filter((one) => one.name === name)
  for (const name of names) {
    if (of(name).length < length) {
      faults.push(`${name} has lived for ${of(name).length} of ${length} days`)
    }
    for (const [at, day] of of(name).entries()) {
      const before = of(name)[at - 1]
      if (before && day.power <= before.power) {
        const less = Object.keys(day.growth).filter((kind) => (day.growth[kind] ?? 0) < (before.growth[kind] ?? 0))
        const why = less.length > 0 ? `, with less of ${less.join(', ')}` : ''
        faults.push(`${name} is no stronger on day ${day.day}: ${day.power} after ${before.power}${why}`)
      }
      if (day.events.length < FEWEST_EVENTS || day.events.length > MOST_EVENTS) {
        faults.push(`${day.events.length} events run on day ${day.day}`)
      }
      faults.push(...day.errors.map((error) => `${name}, day ${day.day}: ${error}`))
      const lastWeek = of(name)[at - WEEK]
      for (const [kind, size] of Object.entries(lastWeek && at % WEEK === 0 ? day.growth : {})) {
        if (lastWeek?.open.includes(kind) && lastWeek.growth[kind] === size) {
          faults.push(`${name}: ${kind} have not grown in the week before day ${day.day}`)
        }
      }
    }
  }
  const [free, small, much] = (['free', 'small', 'much'] as const).map((name) => of(name).at(-1))
  if (free && small && much && !(free.power < small.power && small.power < much.power)) {
    const stand = [free, small, much].map(({ name, power, paid }) => `${name} ${power} for ${paid} yuan`)
    faults.push(`who pays more is not stronger at the end: ${stand.join(', ')}`)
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
    ...errors.map((error) => `\n      ${error.split('\n', 2).join(' ')}`),
  )
}

function lead(): void {
  const [length = 30, only = ALL, ...more] = process.argv.slice(2)
  const days: Day[] = []
  const names = (Object.keys(PURSES) as Name[]).filter((one) => only === ALL || one === only)
  if (names.length === 0) {
    throw new Error(`nobody is called ${only}: ${Object.keys(PURSES).join(', ')} or ${ALL}`)
  }
  let running = names.length
  for (const name of names) {
    const worker = new Worker(new URL(import.meta.url), {
      stdout: true,
      resourceLimits: { maxYoungGenerationSizeMb: 256 },
      workerData: {
        name,
        length: Number(length),
        isQuick: more.includes(QUICK),
        luck: more.map(Number).find(Boolean) ?? LUCK,
      },
    })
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
        const faults = faultsOf(days, names, Number(length))
        console.log(faults.length > 0 ? `\nout of bounds:\n${faults.join('\n')}` : '\nall within bounds')
        process.exitCode = faults.length > 0 ? 1 : process.exitCode
      }
    })
  }
}

if (isMainThread) {
  lead()
} else {
  const life = workerData as Life
  await (life.isQuick ? lookIn : live)(life, (day) => parentPort?.postMessage(day))
  process.exit()
}
