/*
 * Simulates one day of the eager player, then feeds copies of its result to the check for
 * standstills.
 */
import { expect, test } from 'vitest'
import { faultsOf } from './halfYear'
import { type Lived, liveThrough } from './lives'

test('a player plays a day and climbs; a week without progress is reported', {
  timeout: 120_000,
}, async () => {
  const days: Lived[] = []
  await liveThrough({ name: 'eager', length: 1, isQuick: true, luck: 7 }, (day) => void days.push(day))
  const [first] = days as [Lived]
  // Warnings count too: liveThrough collects the words of console.warn and console.error here.
  expect(first.errors).toEqual([])
  expect(
    [first.floors.tower, first.balance.gained.灵气, first.growth['partner level']].map((one) => one && one > 0),
  ).toEqual([true, true, true])
  // Only the day number differs, so nothing grows from day 1 to day 9: 8 days.
  const weeks = Array.from({ length: 9 }, (_, at) => ({ ...first, day: at + 1 }))
  expect(faultsOf(weeks, ['eager'])).toEqual(
    expect.arrayContaining([
      'eager: the road stands still for 8 days from day 1 on, at most 3',
      expect.stringMatching(/^eager: tower stands still/),
    ]),
  )
})
