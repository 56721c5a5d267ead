/*
 * Checks when the world's clock strikes hours and days, what players hear of it, and how it makes
 * up for pauses. Test parts note the strikes while a visiting player moves the time, with `wait`
 * or, for a look into the middle of a second, with `follow` and the pieces of the world's second
 * stepped one by one. Where the time of day matters, a command sets the clock first.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../proto'
import { HOUR } from '../src/app/spans'
import { parts } from './handlers'
import { part } from './part'
import { faults } from './report'
import { visit } from './testing'
import type { World } from './World'

/**
 * Date counts in milliseconds, and its text is in the local time zone, so midnight in these tests
 * is local midnight.
 */
const timeOf = (seconds: number): string => new Date(seconds * 1000).toTimeString().slice(0, 8)

/** notes when the world's clock has struck */
function bell() {
  // The tower writes into this very array, so tests must empty it by its length and not replace
  // it.
  const heard: string[] = []
  const note = (what: string) => (world: { now(): number }) => void heard.push(`${what} ${timeOf(world.now())}`)
  return { heard, tower: part({ name: 'tower', clock: { hour: note('hour'), day: note('day') } }) }
}

test('a player hears of the new day at midnight where the world is, and of nothing before', () => {
  const player = visit({ gm: true })
  const { open_days } = player.reconnect().find(({ id }) => id === Tell.server)?.body ?? {}
  const moved = player.ask(Ask.gmCommand, { command: 'clock 23:59' })
  const [{ body } = { body: null }] = moved.filter(({ id }) => id === Tell.heartbeat)
  expect(timeOf(body?.server_time)).toBe('23:59:00')
  const news = (seconds: number) => player.wait(seconds).filter(({ id }) => id === Tell.server || id === Tell.season)
  expect(news(59)).toEqual([])
  const next = { open_days: open_days + 1, before_combine_open_days: open_days + 1 }
  const [first, ...day] = player.wait(1)
  expect([first?.id, timeOf(first?.body.server_time)]).toEqual([Tell.heartbeat, '00:00:00'])
  expect(day.filter(({ id }) => id === Tell.server || id === Tell.season)).toMatchObject([
    { id: Tell.server, body: next },
    { id: Tell.season },
  ])
  expect(news(1)).toEqual([])
  expect(player.ask(Ask.gmCommand, { command: 'clock 24:10' }).at(-1)?.id).toBe(Tell.tip)
})

test('a season begins once, and the next one after its end', () => {
  const player = visit()
  const season = () => player.reconnect().find(({ id }) => id === Tell.season)?.body
  const first = season()
  // Day 29 still belongs to the first season, whose data differ only in the count of days. One day
  // more begins season 2 exactly at the end of the first.
  player.wait(29 * 24 * HOUR)
  expect(season()).toEqual({ ...first, cross_step_days: [-29] })
  player.wait(24 * HOUR)
  expect(season()).toMatchObject({ season: 2, season_begin: first?.season_end })
})

test("the world's clock makes up for a pause, in order and with the right times", () => {
  const { heard, tower } = bell()
  const player = visit({ gm: true, parts: [...parts, tower] })
  player.ask(Ask.gmCommand, { command: 'clock 22:30' })
  player.wait(0)
  heard.length = 0
  player.wait(2.5 * HOUR)
  // 22:30 and 2.5 hours make 01:00. Each strike sees its own time as the present, not the end of
  // the pause, and the day comes before its hour.
  expect(heard).toEqual(['hour 23:00:00', 'day 00:00:00', 'hour 00:00:00', 'hour 01:00:00'])
  player.wait(HOUR - 1)
  expect(heard).toHaveLength(4)
})

test('a new day begins once, and before any request of that day; its first hour follows', () => {
  const { heard, tower } = bell()
  const player = visit({ gm: true, parts: [...parts, tower] })
  player.ask(Ask.gmCommand, { command: 'clock 23:59' })
  player.wait(0)
  heard.length = 0
  player.follow(() => 60)
  const pieces = player.world.piecesOfSecond()
  // Only the first piece of the second runs before the ping, so the request falls into the middle
  // of it: the day has begun, but its hour is still to strike.
  pieces.next()
  player.ask(Ask.ping, {})
  expect(heard).toEqual(['day 00:00:00'])
  while (!pieces.next().done) {}
  player.wait(1)
  expect(heard).toEqual(['day 00:00:00', 'hour 00:00:00'])
})

test('a player hears of his new day before the next player begins it', () => {
  const first = visit({ gm: true })
  const second = visit({ world: first.world, uid: 'second' })
  first.ask(Ask.gmCommand, { command: 'clock 23:59' })
  first.wait(0)
  const { day } = first.state
  first.follow(() => 60)
  const pieces = first.world.piecesOfSecond()
  // Stops at the piece that begins the first player's day, while the second player still has the
  // old one. The first player's messages must be there already.
  while (first.state.day === day && !pieces.next().done) {}
  expect(second.state.day).toBe(day)
  expect(first.take().some(({ id }) => id === Tell.server)).toBe(true)
})

test('a day that begins while the world makes up for a pause comes before its first hour', () => {
  const { heard, tower } = bell()
  const player = visit({ gm: true, parts: [...parts, tower] })
  player.ask(Ask.gmCommand, { command: 'clock 22:00' })
  player.wait(0)
  // From 22:00 this leads to 23:59 of the next day. The minute added after the first piece brings
  // midnight while the world is still busy with the same second.
  let passed = 26 * HOUR - 60
  player.follow(() => passed)
  const pieces = player.world.piecesOfSecond()
  pieces.next()
  heard.length = 0
  passed += 60
  while (!pieces.next().done) {}
  expect(heard).toEqual(['day 00:00:00', 'hour 00:00:00'])
})

test('after a long pause the first day and the last week are made up for hour by hour, and the time between them in larger steps', () => {
  const spans: number[] = []
  const hour = ({ clock }: World) => void spans.push(clock.span)
  const player = visit({ parts: [...parts, part({ name: 'tower', clock: { hour } })] })
  player.wait(0)
  spans.length = 0
  const hours = 12 * 24
  player.wait(hours * HOUR)
  expect([spans[0], spans.at(-1)]).toEqual([1, 1])
  // The first day and the last week take 24 + 168 = 192 strikes, so fewer than 36 are left for the
  // 96 hours between them.
  expect(spans.length).toBeLessThan(hours - 60)
  expect(Math.abs(spans.reduce((sum, span) => sum + span, 0) - hours)).toBeLessThan(12)
})

test('during a long pause as much happens as if the world had gone on, and no more than an hour at once', () => {
  let [times, longest] = [0, 0]
  const minute = ({ clock }: World) =>
    clock.inSteps(60, () => {
      times += clock.often(0.5)
      longest = Math.max(longest, clock.span)
    })
  const player = visit({ parts: [part({ name: 'tower', clock: { minute } })] })
  player.wait(0)
  const minutes = 12 * 24 * 60
  player.wait(minutes * 60)
  // `often` gives the number of times for a whole span, so the average per minute must be less
  // than 0.005 off 0.5. A longest span of exactly 60 shows that larger steps were taken, but none
  // above an hour.
  expect([times / minutes, longest]).toEqual([expect.closeTo(0.5, 2), 60])
})

test("a job of the world's second that fails affects no other job, and is not repeated for ever", () => {
  const { heard, tower } = bell()
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  let isBroken = true
  const broken = part({
    name: 'broken',
    clock: {
      hour() {
        throw new Error('broken')
      },
    },
    second(player) {
      if (isBroken && player.facts.uid !== 'friend') {
        // The name is changed before the refusal, so it has to be undone with the failed job.
        player.state.name = 'nobody'
        player.refuse(1)
      }
    },
  })
  const player = visit({ parts: [...parts, broken, tower] })
  error.mockClear()
  player.wait(HOUR)
  expect([player.state.name, heard.length > 0]).toEqual(['云游客', true])
  expect(error.mock.calls.map(([what]) => what)).toEqual([
    'the hour of broken went wrong:',
    'the second of broken for 云游客 went wrong:',
  ])
  // the same fault each second is told once, also while all is well with another player
  visit({ world: player.world, uid: 'friend' })
  const tell = vi.spyOn(faults, 'tell')
  player.wait(1)
  player.wait(1)
  // The count still includes the two calls from the first hour, so the repeated fault has added
  // none.
  expect(error).toHaveBeenCalledTimes(2)
  // a developer's page may have been loaded meanwhile
  const told = tell.mock.calls.flat()
  expect([told.length, new Set(told).size]).toEqual([2, 1])
  // a fault that comes back is told again
  isBroken = false
  player.wait(1)
  isBroken = true
  player.wait(1)
  expect(error).toHaveBeenCalledTimes(3)
})
