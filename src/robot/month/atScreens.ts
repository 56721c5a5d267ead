// Plays some twenty minutes a day with the real views: the player follows the badges and climbs as far as he can.

import { newcomer } from '../../../world/testing'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID, type ViewName } from '../../app/registry'
import { DAY, WEEK_DAYS } from '../../app/spans'
import { zq } from '../../app/zq'
import { dice } from '../../engine/testing'
import { DotWalk } from '../dots'
import { atHome } from '../home'
import type { Robot } from '../Robot'
import { Walker } from '../Walker'
import { type Asking, claim, openBags } from './gathering'
import { growAll } from './growing'
import type { Life } from './lives'
import { type Name, offersFor, type Person, paidBy, people } from './people'
import { type Numbers, type Standing, standingOf } from './standing'

/** seconds in the morning for pages with claimable things, then for other badges */
const WAITING = 60
const DOTS = 90
/** seconds in the evening for floors */
const CLIMBING = 180
/** few frames are enough, because no one watches */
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
/** seconds between two visits */
const PAUSE = 8 * 3600
/** number of events that run at a time */
const [FEWEST_EVENTS, MOST_EVENTS] = [6, 16]

export interface Day extends Standing {
  readonly name: Name
  readonly day: number
  /** yuan since the first day */
  readonly paid: number
  readonly errors: readonly string[]
}

// ---------------------------------------------------------------- a player's month

/** Buys the offers, the cheapest first, as long as the money lasts. */
async function shop(robot: Robot, person: Person, money: Money): Promise<void> {
  for (const { id, yuan } of offersFor(person, robot.own.visitor.player)) {
    if (yuan <= money.given - paidBy(robot.own.visitor.player)) {
      money.isBuying = true
      zq.proxy.test.reqGmCharge(id)
      money.isBuying = false
      await robot.wait(0.2)
    }
  }
  // a refused purchase is no fault here: the offer may be sold out or not on sale yet
  robot.look()
}

const isOpen = (view: ViewName): boolean => GameUtils.checkOpenLimit(UIID[view], false)

/** Opens the boxes in the bag and raises everything that can grow. */
async function grow(robot: Robot, walker: Walker): Promise<void> {
  const ask: Asking = (id, body) => robot.ask(id, body)
  claim(robot.own.visitor.player, ask)
  openBags(robot.own.visitor.player, ask)
  growAll(robot.own.visitor.player, ask)
  await robot.wait(2)
  await walker.leaveUntil()
}

/** Follows the badges of pages with growth or awards. */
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

/** Opens a mode and goes on until a fight is over. */
async function challenge(robot: Robot, walker: Walker, view: ViewName): Promise<void> {
  // some pages first show a window about the season, or an offer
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

/** Climbs floor after floor in every mode until one is too hard; each day begins with another mode. */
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
  /** yuan since the first day */
  given: number
  isBuying: boolean
}

export async function live({ name, length, luck }: Life, tell: (day: Day) => void): Promise<void> {
  const person: Person = people[name]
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
    money.given += person.daily
    const morning = robot.seconds
    await shop(robot, person, money)
    await grow(robot, walker)
    await lookAround(robot, walker, walk, robot.seconds + WAITING)
    await walk.visit(robot.seconds + DOTS)
    await leaveFor(robot, PAUSE)
    await grow(robot, walker)
    // a fight takes longer to begin than a button to answer
    await climb(robot, new Walker(robot), robot.seconds + CLIMBING, day)
    tell({ name, day, paid: paidBy(robot.own.visitor.player), errors: errorsOf(robot, walk), ...standingOf() })
    await leaveFor(robot, DAY - PAUSE - (robot.seconds - morning))
  }
}

/** Leaves the game for some seconds, while the idle battle goes on. */
async function leaveFor(robot: Robot, seconds: number): Promise<void> {
  robot.own.leaveFor(seconds)
  await robot.wait(2)
}

function errorsOf(robot: Robot, { findings }: DotWalk): string[] {
  const errors = [...findings.values()].filter(({ what }) => /^throws/.test(what)).map(({ what }) => what)
  findings.clear()
  return [...errors, ...robot.look().thrown]
}

// ---------------------------------------------------------------- values out of bounds

export function faultsAtScreens(days: readonly Day[], names: readonly Name[]): string[] {
  const faults: string[] = []
  const of = (name: Name) => days.filter((one) => one.name === name)
  for (const name of names) {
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
      const lastWeek = of(name)[at - WEEK_DAYS]
      for (const [kind, size] of Object.entries(lastWeek && at % WEEK_DAYS === 0 ? day.growth : {})) {
        if (lastWeek?.open.includes(kind) && lastWeek.growth[kind] === size) {
          faults.push(`${name}: ${kind} have not grown in the week before day ${day.day}`)
        }
      }
    }
  }
  const [free, small, much] = (['eager', 'small', 'much'] as const).map((name) => of(name).at(-1))
  if (free && small && much && !(free.power < small.power && small.power < much.power)) {
    const stand = [free, small, much].map(({ name, power, paid }) => `${name} ${power} for ${paid} yuan`)
    faults.push(`players who pay more are not stronger at the end: ${stand.join(', ')}`)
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

export function print({ name, day, stage, power, paid, things, floors, growth, events, dots, errors }: Day): void {
  console.log(
    `${name.padEnd(5)} day ${String(day).padStart(2)} | stage ${stage} | power ${power} | paid ${paid} | ${listed(things)} | ` +
      `floors: ${listed(floors)} | grown: ${listed(growth)} | ${events.length} events | ${dots} dots | ${errors.length} errors`,
    ...errors.map((error) => `\n      ${error.split('\n', 2).join(' ')}`),
  )
}
