// npm run month [-- DAYS [NAME]]: three players live in the local world for thirty days, some twenty minutes each day. They
// follow the dots, climb as far as they come, and pay nothing, a little or much. Prints a table by day, then what is out
// of bounds, and fails if anything is.
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { newcomer } from '../../world/testing'
import { GameUtils } from '../app/items/GameUtils'
import { models, UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { FormConst } from '../battle/FightConst'
import type { Node } from '../engine'
import { dice } from '../engine/testing'
import { CardVO } from '../partners/CardVO'
import { DotWalk } from './dots'
import { type Control, goesOn } from './hand'
import { atHome } from './home'
import type { Robot } from './Robot'
import { type Numbers, type Standing, standingOf } from './standing'
import { Walker } from './Walker'

const DAY = 86_400
/** seconds that somebody plays each day, in two sittings; what follows is a part of them */
const SITTING = 600
/** in the morning for pages on which something grows or waits, then for what other dots announce */
const GROWING = 360
const DOTS = 120
/** of the first part for those who fight and their gear */
const TEAM = 180
/** in the evening for floors */
const CLIMBING = 240
/** few pictures do, as nobody looks on; with fewer still the idle battle would fall behind */
const FRAMES = [0.1, 0.1] as const
const RAISES = /btn(Up|UpLevel|Strength)$/
const MOST_RAISES = 10
/** the page of a partner on which it gains levels, and where others are chosen on the page of gear */
const [LEVELS, TABS] = [0, /listTab.*\/[^/]*$/]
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

/** Presses it, and says yes to what it asks; tells whether something came of it. */
async function press(robot: Robot, walker: Walker, control: Control): Promise<boolean> {
  const view = walker.front()?.node
  const { done } = await walker.tap(control)
  const asking = walker.front()?.node
  if (done.length > 0 || !asking || asking === view) {
    return done.length > 0
  }
  const sure = robot.controls(asking).find(goesOn)
  return sure !== undefined && (await walker.tap(sure)).done.length > 0
}

/** Presses what makes something stronger as long as it does. */
async function raise(robot: Robot, walker: Walker, view: Node, until: number): Promise<void> {
  for (const { path } of robot.controls(view).filter((one) => RAISES.test(one.path))) {
    for (let taps = 0; taps < MOST_RAISES && robot.seconds < until; taps++) {
      const control = robot.controls(view).find((one) => one.path === path)
      const isHigher = control && (await press(robot, walker, control))
      await walker.leaveUntil(view)
      if (!isHigher) {
        break
      }
    }
  }
}

/** The strongest fight, as long as there is room. */
async function fillLineUp(robot: Robot): Promise<void> {
  const lineUp = models.FormModel.getMain()
  const idle = models.CardModel.getAllCards()
    .filter(({ code }) => !lineUp.getMemberByCode(code))
    .sort((one, other) => Number(other.power) - Number(one.power))
  for (const [at, place] of lineUp.getAllPositions().entries()) {
    const next = idle[at]
    if (next) {
      zq.proxy.partner.reqJoinBattle(FormConst.PASS, place, next.code)
      await robot.wait(0.5)
    }
  }
}

/** Everybody who fights is raised, and what he wears. */
async function raiseTeam(robot: Robot, walker: Walker, until: number): Promise<void> {
  const open = async (view: ViewName, data?: unknown) => {
    zq.module.open(UIID[view], data as never)
    await robot.wait(1)
    return robot.view(UIID[view])
  }
  for (const vo of models.FormModel.getMain().getMembers(true)) {
    const node = vo instanceof CardVO ? await open('PartnerMainWin', { vo, tabIdx: LEVELS }) : null
    if (node) {
      await raise(robot, walker, node, until)
    }
    await walker.leaveUntil()
  }
  const gear = isOpen('EquipPage') ? await open('EquipPage') : null
  const wearers = gear ? robot.controls(gear).filter(({ path }) => TABS.test(path)) : []
  for (const { path } of wearers) {
    const tab = gear && robot.controls(gear).find((one) => one.path === path)
    if (tab) {
      await walker.tap(tab)
      await raise(robot, walker, gear, until)
    }
  }
  await walker.leaveUntil()
}

const isOpen = (view: ViewName): boolean => GameUtils.checkOpenLimit(UIID[view], false)

/** Takes what idling has earned, and puts all he has into what can grow. */
async function grow(robot: Robot, walker: Walker, walk: DotWalk, until: number): Promise<void> {
  await fillLineUp(robot)
  await raiseTeam(robot, walker, robot.seconds + TEAM)
  for (const view of PAGES.filter(isOpen)) {
    zq.module.open(UIID[view])
    await robot.wait(1)
    const node = robot.view(UIID[view])
    if (node) {
      await walk.visit(until, node)
      await raise(robot, walker, node, until)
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

async function live(name: Name, days: number, tell: (day: Day) => void): Promise<void> {
  const purse: Purse = PURSES[name]
  const money: Money = { given: 0, isBuying: false }
  const robot = await atHome(
    () => newcomer({ gm: true, hasAllEvents: false, random: dice(LUCK) }),
    () => money.isBuying,
  )
  robot.frames = FRAMES
  console.warn = (...words) => robot.threw('the world', words.join(' '))
  const walker = new Walker(robot, 1)
  const walk = new DotWalk(walker, false)
  for (let day = 1; day <= days; day++) {
    money.given += purse.daily
    await shop(robot, purse, money)
    const morning = robot.seconds
    await grow(robot, walker, walk, morning + GROWING)
    await walk.visit(robot.seconds + DOTS)
    await leaveFor(robot, morning + SITTING, PAUSE)
    const evening = robot.seconds
    // a fight takes longer to begin than a button to answer
    await climb(robot, new Walker(robot), evening + CLIMBING, day)
    tell({ name, day, paid: paidBy(robot), errors: errorsOf(robot, walk), ...standingOf() })
    await leaveFor(robot, evening + SITTING, DAY - PAUSE - 2 * SITTING)
  }
}

/** Looks on until then, and comes back after so many seconds. */
async function leaveFor(robot: Robot, until: number, seconds: number): Promise<void> {
  await robot.rest(Math.max(0, until - robot.seconds))
  robot.own.wait(seconds)
  await robot.wait(2)
}

function errorsOf(robot: Robot, { findings }: DotWalk): string[] {
  const errors = [...findings.values()].filter(({ what }) => /^throws/.test(what)).map(({ what }) => what)
  findings.clear()
  return [...errors, ...robot.look().thrown]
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
        if (lastWeek?.open.includes(kind) && lastWeek.growth[kind] === size) {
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
    ...errors.map((error) => `\n      ${error.split('\n', 2).join(' ')}`),
  )
}

function lead(): void {
  const [length, only] = [Number(process.argv[2] ?? 30), process.argv[3]]
  const days: Day[] = []
  let running = 0
  for (const name of Object.keys(PURSES).filter((one) => !only || one === only)) {
    running++
    const worker = new Worker(new URL(import.meta.url), {
      stdout: true,
      resourceLimits: { maxYoungGenerationSizeMb: 256 },
      workerData: { name, length },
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
