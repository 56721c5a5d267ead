/*
 * Checks the war's calculations without opening a page: energy, prices, night hours, palace
 * openings, income, the grid of people and the footpaths. Most cases spread the world's real rules
 * and override just the fields under test, so the expected numbers don't depend on the tables. The
 * path test instead runs over the real buildings and their links, and so also checks that table.
 */
import { expect, test } from 'vitest'
import { rules } from '../../../world/handlers/mapwar/realms/war'
import { buildings } from '../../../world/tables/mapwar/realmsLand'
import { endOf, type MapPlace } from '../map/MapLand'
import { nightAt } from './page/night'
import { bannersAlong, pathBetween, pathFrom, type Spot } from './page/paths'
import { placeOf } from './page/sizes'
import { energyAt, incomeRatio, openingAfter, recoveryCost } from './rules'
import { cellAt, gridOf } from './windows/pages'

/**
 * Strings with a time but no zone are read as local time. The rules count in seconds, hence the
 * division.
 */
const at = (date: string) => new Date(date).getTime() / 1000

test('energy, prices and hours', () => {
  const config = rules()
  const changed = { ...config, wakan_limit: 10, recover_time: 60 }
  // 150 seconds at 60 a point give 2 whole points, so 3 becomes 5. With `since` 0 nothing grows,
  // and 12 stays above the limit of 10 instead of being cut to it.
  expect(energyAt(changed, { energy: 3, since: 850 }, 1000)).toBe(5)
  expect(energyAt(changed, { energy: 3, since: 0 }, 1000)).toBe(3)
  expect(energyAt(changed, { energy: 12, since: 10 }, 1000)).toBe(12)
  const prices = { ...config, wakan_recover_cost: { 1: [1, 1], 3: [1, 3], 5: [1, 5] } as const }
  // The keys are upper bounds for the number of the next purchase: after 1 used, the second falls
  // under 3. After 8, the ninth is past the last key and keeps the last price.
  expect([0, 1, 2, 3, 8].map((used) => recoveryCost(prices, used)[1])).toEqual([1, 3, 3, 5, 5])
  // Night lasts from 22:00 to 8:00, with a warning from 21:00. At 23:00 the end lies on the next
  // day: 8 + 24 - 23 = 9 hours.
  const hours = { ...config, rest_time: 220_000, challenge_time: 80_000, rest_prepare_time: 3600 }
  const night = (time: string) => nightAt(hours, at(`2026-03-04T${time}`))
  expect(night('21:30:00')).toEqual({ state: 1, left: 1800 })
  expect(night('23:00:00')).toEqual({ state: 2, left: 9 * 3600 })
  expect(night('07:00:00')).toEqual({ state: 2, left: 3600 })
  expect(night('12:00:00').state).toBe(0)
})

test('the palace opens on the last days, also of a season that ends at midnight', () => {
  const changed = { ...rules(), finals_time: [2, 200_000] as const }
  const opens = (end: string, now: string) => openingAfter(changed, at(end), at(now))
  // A season ending at midnight has the 8th as its last day, so the two openings are on the 7th
  // and 8th. An end at 18:00 on the 9th moves them to the 8th and 9th.
  expect(opens('2026-03-09T00:00:00', '2026-03-04T10:00:00')).toBe(at('2026-03-07T20:00:00'))
  expect(opens('2026-03-09T00:00:00', '2026-03-08T00:00:00')).toBe(at('2026-03-08T20:00:00'))
  expect(opens('2026-03-09T18:00:00', '2026-03-04T10:00:00')).toBe(at('2026-03-08T20:00:00'))
  expect(opens('2026-03-09T18:00:00', '2026-03-09T21:00:00')).toBe(0)
})

test('crowds and rivals make a building poorer, a lucky day richer', () => {
  const config = rules()
  const row = { crowd_limit: 2 } as never
  const counts = [
    { key: 1, value: 2 },
    { key: 2, value: 1 },
  ]
  const changed = { ...config, crowd_ratio: 0.2, chaos_ratio: 0.1, multiple_1_ratio: 1.5, multiple_2_ratio: 2 }
  const [wednesday, sunday] = [at('2026-03-04T10:00:00'), at('2026-03-08T10:00:00')]
  // Three people exceed the limit of 2 and two guilds are present: 1 - 0.2 - 0.1 = 0.7, doubled on
  // Sunday. `toBe` needs the rounding in `incomeRatio`, as the plain subtraction gives slightly
  // more than 0.7.
  expect(incomeRatio(changed, row, { counts, isHigh: true }, sunday)).toBe(1.4)
  expect(incomeRatio(changed, row, { counts, isHigh: true }, wednesday)).toBe(1.05)
  // Exactly 2 people don't exceed the limit, and Sunday changes nothing for a building that isn't
  // high.
  expect(incomeRatio(changed, row, { counts: counts.slice(0, 1), isHigh: false }, sunday)).toBe(1)
})

test('people of a building stand in pages of staggered columns', () => {
  const cell = { width: 200, height: 250 }
  expect(gridOf({ width: 690, height: 640 }, cell)).toEqual([3, 2])
  // Odd columns hang half a cell, 125, lower. The fifth person is in column 1 of the second row:
  // -250 - 125 = -375. `toEqual` tells 0 from -0, hence the sign.
  expect([0, 1, 3, 4].map((one) => cellAt(one, 3, cell))).toEqual([
    [0, -0],
    [200, -125],
    [0, -250],
    [200, -375],
  ])
})

test('a path is the same from both ends, and its banners keep their distance from buildings', () => {
  const places = new Map(buildings.map(({ id, level, position }) => [id, placeOf(id, level, position)]))
  for (const { id, connection } of buildings) {
    for (const other of connection) {
      const [one, end] = [places.get(id), places.get(other)] as [MapPlace, MapPlace]
      const there = pathFrom(one, end)
      const [first, last] = [there[0], there.at(-1)] as [Spot, Spot]
      // Copied first, because `reverse` changes an array in place and the path is read-only.
      expect([...pathFrom(end, one)].reverse()).toEqual(there)
      // Rounded because the sine at the far end is only nearly zero.
      expect([...first, ...last].map(Math.round)).toEqual([...endOf(one), ...endOf(end)])
      const fromEnds = bannersAlong(pathBetween(one, end)).map(([x, y]) =>
        Math.min(...[first, last].map(([endX, endY]) => Math.hypot(x - endX, y - endY))),
      )
      // A path too short for banners gives an empty list, whose minimum is Infinity, and passes.
      expect(Math.min(...fromEnds)).toBeGreaterThan(60)
    }
  }
})
