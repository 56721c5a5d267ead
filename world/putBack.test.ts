/*
 * Moves a test world's clock ahead and back, and checks what players and records keep afterwards.
 * The tests share one course: note a state, jump with `wait`, return, and compare. `putBack` makes
 * a correction that lasts, which closes the connection, so tests connect again before they look at
 * the player. Where all records matter, `ahead` parses the stored texts and lets `visitNumbers`
 * report each number with its path, so that two snapshots can be compared path by path.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../proto'
import { YunActId } from '../src/app/events/YunyingConst'
import { DAY, HOUR } from '../src/app/spans'
import { WeeklyCardVar } from '../src/events/weekCard/WeeklyCardModel'
import { GuildFreepkVal } from '../src/guild/freepk/GuildFreepkVal'
import { TierMatchVal } from '../src/pvp/tier_match/TierMatchVal'
import { turnOf } from './calendar'
import { nextTime } from './days'
import { isRunning } from './eventRounds'
import { ModuleId } from './modules'
import { WEEK_CARD } from './tables/events/weekCard'
import { RUSH } from './tables/races'
import { CONTESTS, MAILS } from './tables/social/mails'
import { collector, tipOf, type Visitor, visit } from './testing'
import type { World } from './World'

/** Puts the clock back, and waits until the world believes it. */
function putBack(visitor: Visitor, seconds: number): void {
  visitor.wait(-seconds)
  // The world has to run on for a while with the corrected time. After a jump of 8 hours ahead and
  // back, the clock therefore stands 6 hours past the moment of the jump, not at it.
  visitor.wait(6 * HOUR)
}

const SHOWS = ['gear_show', 'treasure_show', 'companion_show', 'guild_show', 'friend_show', 'lingbao_show']
const WEEK = 7

/**
 * Paths are names joined by spaces: in record `x`, `{ a: [3] }` is heard as `x a 0` with the value
 * 3. Strings, booleans and null are passed over.
 */
function visitNumbers(thing: unknown, path: string, hear: (path: string, value: number) => void): void {
  if (typeof thing === 'number') {
    hear(path, thing)
  } else if (typeof thing === 'object' && thing !== null) {
    for (const [name, value] of Object.entries(thing)) {
      visitNumbers(value, `${path} ${name}`, hear)
    }
  }
}

/** All future moments and days in the world's records, by the days until then. */
function ahead(world: World): Map<string, number> {
  const found = new Map<string, number>()
  const [now, today] = [world.now(), world.today()]
  const note = (path: string, value: number): void => {
    // Values above 1e9 are moments in seconds. Smaller ones can be day numbers, but only under a
    // path that ends in a letter; entries below a numeric key or index give 0 and are dropped by
    // the next check.
    const days = value > 1e9 ? (value - now) / DAY : /[a-z]$/i.test(path) ? value - today : 0
    // Sixty days or more can't be a term that these tests look for, so plain counts and large ids
    // stay out.
    if (days > 0 && days < 60) {
      found.set(path, days)
    }
  }
  for (const shelf of ['players', 'commons'] as const) {
    for (const [name, text] of world.shelf(shelf)) {
      visitNumbers(JSON.parse(text), name, note)
    }
  }
  return found
}

test('after a clock that was ahead is put right, no stored time is too late', () => {
  const { visitor } = collector({ age: 20 })
  const { world } = visitor
  visitor.wait(60)
  const before = ahead(world)
  visitor.wait(40 * DAY)
  visitor.reconnect()
  for (const command of SHOWS) {
    visitor.ask(Ask.gmCommand, { command })
  }
  visitor.wait(3600)
  putBack(visitor, 40 * DAY)
  expect(visitor.isClosed).toBe(true)
  visitor.reconnect()
  visitor.wait(60)
  // What was already 30 days ahead may be so again, but a path that is new may lie at most a week
  // ahead. A time left over from the jump of 40 days would exceed both.
  const late = [...ahead(world)].filter(([path, days]) => days > Math.max(WEEK, before.get(path) ?? 0))
  expect(late).toEqual([])
})

test.each([8 * HOUR, 3 * DAY])(
  'who was there while the clock was %d seconds ahead loses nothing of his card and of this day',
  (ahead) => {
    const visitor = visit({ gm: true })
    // A request that brings no tip has succeeded. Each call really takes the day's gift, so a
    // second one on the same day would spoil the count below.
    const takes = () => tipOf(visitor.ask(Ask.eventAction, { id: WEEK_CARD })) === undefined
    visitor.ask(Ask.gmCharge, { id: 340401 })
    expect(takes()).toBe(true)
    const ends = () => [
      visitor.player.get(WEEK_CARD, WeeklyCardVar.Keys.End_Time),
      visitor.player.get(ModuleId.GuildFreepkModel, GuildFreepkVal.Keys.endTime),
      visitor.player.get(ModuleId.TierMatchModel, TierMatchVal.Keys.EndTime),
    ]
    const before = ends()
    visitor.wait(ahead)
    putBack(visitor, ahead)
    visitor.reconnect()
    expect(ends()).toEqual(before)
    const taken = Array.from({ length: WEEK }, () => {
      visitor.wait(DAY)
      return takes()
    })
    // The first gift was taken before the jump. Of the seven days that follow, six still pay and
    // the last is refused: the jump has neither used up a day nor added one.
    expect(taken).toEqual([...Array(WEEK - 1).fill(true), false])
  },
)

test('a clock that is a month late for an hour changes no date', () => {
  const late = 30 * DAY
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const visitor = visit({ gm: true })
  const { world } = visitor
  visitor.ask(Ask.gmCharge, { id: 340401 })
  visitor.wait(60)
  const [dates, time, day] = [ahead(world), world.now(), visitor.state.day]
  visitor.wait(-late)
  // the world may be started anew meanwhile
  const twin = visitor.twin()
  // The running world and its twin go through the same steps. Together they come to -30 days + 1
  // hour + (30 days - 1 hour) + 1 hour, so just one hour has passed since the snapshot.
  for (const one of [visitor, twin]) {
    one.wait(HOUR)
    // the date is put right first, and then the hour
    one.wait(late - HOUR)
    one.wait(HOUR)
  }
  expect([visitor.isClosed, warn.mock.calls.length > 1]).toEqual([false, true])
  warn.mockRestore()
  for (const { world: own, state } of [visitor, twin]) {
    expect([own.now() - time, state.day]).toEqual([HOUR, day])
    // One hour shortens each term by about 0.04 days, which the tolerance of 0.1 allows. Terms of
    // a day or less may run out, and a path that has vanished counts as unchanged.
    const earlier = [...dates].filter(([path, days]) => days > 1 && (ahead(own).get(path) ?? days) < days - 0.1)
    expect(earlier).toEqual([])
  }
})

test('present rounds of events go on unchanged', () => {
  const visitor = visit()
  const { world, state } = visitor
  const running = () => Object.values(world.common('eventRounds', state.nid)).filter((round) => isRunning(world, round))
  // on a day of an event whose rounds last a day
  visitor.wait((2 + (turnOf(YunActId.OneYUanGift) ?? 0)) * DAY)
  visitor.reconnect()
  const before = JSON.stringify(running())
  visitor.wait(8 * HOUR)
  putBack(visitor, 8 * HOUR)
  visitor.reconnect()
  expect(JSON.stringify(running())).toBe(before)
})

const letters = ({ state }: Visitor, isMeant: (code: number, title: string | undefined) => boolean) =>
  state.mailbox?.mails.filter(({ code = 0, title_placeholder: [title] = [] }) => isMeant(code, title)) ?? []

test('rankings that were paid while the clock was ahead are paid again at the right time', () => {
  const visitor = visit({ gm: true, event: RUSH })
  visitor.ask(Ask.gmCommand, { command: 'stage 80' })
  visitor.ask(Ask.gmCommand, { command: `race ${RUSH} 30000` })
  visitor.wait(40 * DAY)
  putBack(visitor, 40 * DAY)
  visitor.reconnect()
  // Counted after the return, because letters from the days ahead may still be in the mailbox. The
  // round that is played again must add exactly one.
  const before = letters(visitor, (_, title) => title === CONTESTS.rush).length
  visitor.ask(Ask.gmCommand, { command: `race ${RUSH} 40000` })
  visitor.wait(WEEK * DAY)
  expect(letters(visitor, (_, title) => title === CONTESTS.rush)).toHaveLength(before + 1)
})

test('a midnight comes only once when the clock is put back by some seconds just after it', () => {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  const { world } = visitor
  // Three seconds past midnight, the step of -5 leads to two seconds before it, and the next 10
  // cross it again. The day must not change back, and the letter for places must not come twice.
  visitor.wait(nextTime(world.now(), 0, 0) - world.now() + 3)
  const midnight = world.today()
  visitor.wait(-5)
  expect([visitor.isClosed, world.today()]).toEqual([false, midnight])
  visitor.wait(10)
  expect(letters(visitor, (code) => code === MAILS.places)).toHaveLength(1)
})
