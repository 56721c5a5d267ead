/*
 * Takes simulated visitors through stages and days, and checks the dates told for coming feasts,
 * the claiming of their gifts, and what keptThings leaves open. Each test makes its own visitor,
 * whose world keeps the time, so the order of goTo and wait decides what is told. Dates are read
 * from the player's stored values, where 0 means that no date is awaited: the thing has come, or
 * is too far off to have one.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { Foretold } from '../../src/app/items/behind'
import { UIID } from '../../src/app/registry'
import { DAY } from '../../src/app/spans'
import { TwinKeys } from '../../src/events/hunt/kinds'
import { plans } from '../eventKinds'
import { isRunning, roundOf } from '../eventRounds'
import { ModuleId } from '../modules'
import { hasIcon, isOpen } from '../openings'
import { coming } from '../tables/home/coming'
import { planned, plannedDay } from '../tables/plan'
import { isRefused, type Visitor, visit } from '../testing'
import { goTo } from './explore'

const [CHESS, FISHING] = [500_000, 5_300_000]
const FORETELL = ModuleId.ForetellModel
const [BUBBLE] = coming.filter(({ stage }) => stage === 500)

const daysTo = ({ player }: Visitor, id: number): number => player.get(FORETELL, Foretold.days + id)
/**
 * Plans belong to a feast by their id without its last five digits: 500_003 would count for
 * 500_000.
 */
const runs = ({ player, world }: Visitor, hub: number): boolean =>
  plans.some(
    (plan) => plan.id - (plan.id % 100_000) === hub && isRunning(world, roundOf(world, player.facts.nid, plan)),
  )

/**
 * With its name gone from `begun`, the part keptThings begins once more when the player
 * reconnects.
 */
function comeFromOlderVersion(visitor: Visitor): void {
  const { state } = visitor.player
  state.begun = state.begun.filter((name) => name !== 'keptThings')
  visitor.reconnect()
}

/** Plays so many days, a few at a time, and is always as far as the plan says for this pace. */
function play(visitor: Visitor, days: number, pace: number): void {
  for (let day = 0; day < days; day += 3) {
    // The stage is set for the end of the coming three days, before they pass, so the player is
    // never behind his pace when a day begins.
    goTo(visitor.player, 1 + Math.round(planned('stage', (visitor.world.age() + 3) * pace)))
    visitor.wait(3 * DAY)
  }
}

test.each([0.5, 2])('a player who is %d times as fast as others gets fitting dates of coming things', (pace) => {
  const visitor = visit()
  play(visitor, 18, pace)
  const left = plannedDay('stage', 500) / pace - visitor.world.age()
  // The tolerance grows with the distance, as an estimate does: with 30 days left, the told date
  // may be off by less than 14.
  expect(Math.abs(daysTo(visitor, BUBBLE?.id ?? 0) - left)).toBeLessThan(4 + left / 3)
})

test('the dates of coming things stay as they were told while a player stands before a stage for some days', () => {
  const visitor = visit()
  play(visitor, 9, 1)
  const ids = [BUBBLE?.id ?? 0, CHESS]
  const told = ids.map((id) => daysTo(visitor, id))
  for (let day = 0; day < 4; day++) {
    visitor.wait(DAY)
  }
  // Each day that passes takes one off a date that is kept: 20 days told must read 16 after four
  // days.
  expect(ids.map((id) => daysTo(visitor, id) + 4)).toEqual(told)
})

test('the gift for a feast can be claimed once, and not before the feast', () => {
  const visitor = visit()
  // A refusal is answered with messages too, so the count for a refused claim serves as the
  // measure: a successful one brings more.
  const claims = () => visitor.ask(Ask.claimForetell, { id: CHESS }).length
  goTo(visitor.player, 600)
  visitor.wait(DAY)
  const refused = claims()
  visitor.wait(daysTo(visitor, CHESS) * DAY)
  expect([runs(visitor, CHESS), hasIcon(visitor.player, CHESS)]).toEqual([true, true])
  // The order matters: the first claim takes the gift, the second meets the limit of one.
  expect([claims() > refused, claims()]).toEqual([true, refused])
})

test.each([
  ['comes on the first day of a feast', [0, 10]],
  ['is away during a feast', [10]],
])('a player who %s can claim its gift afterwards', (_, [after = 0, ...pauses]) => {
  const visitor = visit()
  goTo(visitor.player, 600)
  visitor.wait(DAY)
  // The first case waits until the feast begins and then 10 days more; the second passes both in a
  // single wait, so the player has no day within the feast.
  for (const days of [daysTo(visitor, CHESS) + after, ...pauses]) {
    visitor.wait(days * DAY)
  }
  expect([runs(visitor, CHESS), daysTo(visitor, CHESS)]).toEqual([false, 0])
  expect(isRefused(visitor.ask(Ask.claimForetell, { id: CHESS }))).toBe(false)
})

test('a player keeps feasts and companions that an older version had opened earlier', () => {
  const visitor = visit()
  goTo(visitor.player, 170)
  const { player } = visitor
  expect(hasIcon(player, CHESS)).toBe(false)
  // Item 22_200_600 stands for companion 12200600, and the wish below for 12201400. Nothing points
  // to 12201300, which therefore has to stay shut.
  player.give([[22_200_600, 5]])
  player.set(ModuleId.XunxianModel, { [TwinKeys.can_wish_code]: 22_201_400 })
  comeFromOlderVersion(visitor)
  const kept = [hasIcon(player, CHESS), isOpen(player, UIID.DemonMonkeyPage), isOpen(player, '12200600#0')]
  expect([...kept, isOpen(player, '12201300#0')]).toEqual([true, true, true, false])
  // the companion for which the player has wished
  expect(isOpen(player, '12201400#0')).toBe(true)
})

test('a beginner keeps the contest that an older version had opened for beginners, and no later feast', () => {
  const visitor = visit()
  const { player } = visitor
  goTo(player, 12)
  const areThere = () => [FISHING, CHESS].map((icon) => hasIcon(player, icon))
  const before = areThere()
  comeFromOlderVersion(visitor)
  expect([before, areThere()]).toEqual([
    [false, false],
    [true, false],
  ])
})

test('an update in the middle of a day gives no gift before its feast', () => {
  const visitor = visit()
  goTo(visitor.player, 600)
  visitor.wait(DAY)
  const days = daysTo(visitor, CHESS)
  // Without a stored date the gift would count as there, so the dates must be told at once and not
  // only when the next day begins.
  visitor.player.state.modules[FORETELL] = {}
  comeFromOlderVersion(visitor)
  expect([days > 0, daysTo(visitor, CHESS)]).toEqual([true, days])
})
