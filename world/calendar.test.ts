import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { DAY } from '../src/app/spans'
import { untilMet, untilTurn } from './calendar'
import { plans, rulesOf } from './eventKinds'
import { isRunning, roundAfter, roundOf } from './eventRounds'
import { neighbours } from './neighbours'
import { newest } from './servers'
import { GIFTS, NOTICE } from './tables/events/money/offers'
import { RUSH } from './tables/races'
import { type Visitor, visit } from './testing'

const SIX_WEEKS = 42

const begun = () => visit({ gm: true })
const runningIn = ({ world }: Visitor): number[] =>
  plans.filter((plan) => isRunning(world, roundOf(world, newest.id, plan))).map(({ id }) => id)
const planOf = (id: number) => plans.find((plan) => plan.id === id) as (typeof plans)[number]
/** Returns the event's status and days, as the client is told them. */
const toldOf = (visitor: Visitor, id: number) =>
  visitor.reconnect().find((one) => one.id === Tell.event && one.body.id === id)?.body

test('ten to fifteen events run at a time, each comes within six weeks, and ends', () => {
  const visitor = begun()
  const days = Array.from({ length: SIX_WEEKS }, () => {
    const running = runningIn(visitor)
    visitor.wait(DAY)
    return running
  })
  const strange = days.flatMap((running, day) =>
    running.length < 10 || running.length > 16 ? { day, count: running.length, running } : [],
  )
  expect(strange).toEqual([])
  const [always, turns] = [true, false].map((isAlways) =>
    plans.filter(({ id, isOver }) => !isOver && days.every((day) => day.includes(id)) === isAlways),
  )
  expect(always).toHaveLength(1)
  expect(turns?.filter(({ id }) => !days.some((day) => day.includes(id)))).toEqual([])
})

test('developers can begin an event before its turn; it ends, and begins again, also on the same day', () => {
  const visitor = begun()
  const waiting = plans.find(
    ({ id, days, isOver }) => !runningIn(visitor).includes(id) && days === 7 && !isOver && rulesOf(id)?.day,
  )
  const { id = 0 } = waiting ?? {}
  const turn = roundAfter(visitor.world, newest.id, planOf(id)).start
  const firstDay = () => {
    visitor.ask(Ask.gmCommand, { command: `event ${id}` })
    expect(runningIn(visitor)).toContain(id)
    return { ...visitor.state.modules[id] }
  }
  const first = firstDay()
  visitor.ask(Ask.gmCommand, { command: `event ${id} end` })
  expect(runningIn(visitor)).not.toContain(id)
  expect(roundAfter(visitor.world, newest.id, planOf(id)).start).toBe(turn)
  expect(firstDay()).toEqual(first)
})

test('a notice names the days of the event that begins after it', () => {
  const visitor = begun()
  while (!runningIn(visitor).includes(NOTICE)) {
    visitor.wait(DAY)
  }
  const { end } = roundOf(visitor.world, newest.id, planOf(NOTICE))
  expect(toldOf(visitor, GIFTS)).toMatchObject({ status: 2, start_time: end })
  visitor.wait(7 * DAY)
  expect([runningIn(visitor).includes(NOTICE), toldOf(visitor, GIFTS)]).toEqual([
    false,
    expect.objectContaining({ status: 1, start_time: end }),
  ])
})

test('the command for an event begins it on all servers that share its ranking', () => {
  const visitor = begun()
  const { world } = visitor
  visitor.ask(Ask.gmCommand, { command: `event ${RUSH}` })
  const starts = neighbours(world, newest.id).map((id) => roundOf(world, id, planOf(RUSH)).start)
  expect(starts).toEqual([world.now(), world.now()])
})

test('the present rounds stay as they are when a late payment needs those of last week', () => {
  const { world } = begun()
  const rounds = world.common('eventRounds', newest.id)
  // with other tables these rounds had begun two days ago
  const own = plans.map(({ id }) => [id, { start: world.now() - 2 * DAY, end: world.now() + DAY, cycle: 7 }] as const)
  Object.assign(rounds, Object.fromEntries(own))
  world.clock.makeUp(world.now() - 7 * DAY, () => plans.forEach((plan) => void roundOf(world, newest.id, plan)))
  expect(plans.map(({ id }) => [id, rounds[id]])).toEqual(own)
})

test('the date of a feast never returns to an earlier turn while a player comes to its stage near the end of a turn', () => {
  const EVENT = 500_000
  const begins = untilTurn(EVENT, 0)
  const wavering = [0, 2, -1, 1, -2, 3, 0]
  for (const reached of [-3, 0, 3, 5, 6, 7, 9, 12].map((day) => begins + day)) {
    let date: number | undefined
    const dates = Array.from({ length: reached }, (_, day) => {
      const days = Math.max(1, reached - day + (wavering[day % wavering.length] ?? 0))
      date = day + untilMet(EVENT, day, { days, doubt: 3 }, date && date - day)
      return date
    })
    const jumps = dates.filter((one, at) => Math.abs(one - (dates[at - 1] ?? one)) > 7)
    expect(jumps.length, `stage reached on day ${reached}: ${dates}`).toBeLessThanOrEqual(1)
    expect(dates.every((one, day) => one > day)).toBe(true)
  }
})
