import { expect, test } from 'vitest'
import { percents } from './percents'

test('published chances have two decimals, are close to the real ones, and add up to 100', () => {
  expect(percents([1, 1, 4])).toEqual(['16.67%', '16.67%', '66.66%'])
  expect(percents([3, 1])).toEqual(['75%', '25%'])
  for (const weights of [[1, 1, 1], [7, 2, 2, 2, 9], [1, 999, 12_345], Array.from({ length: 13 }, (_, at) => at + 1)]) {
    const all = weights.reduce((sum, weight) => sum + weight, 0)
    const told = percents(weights).map((words) => Math.round(100 * Number.parseFloat(words)))
    expect(told.reduce((sum, share) => sum + share, 0)).toBe(10_000)
    expect(told.filter((share, at) => Math.abs(share - (10_000 * (weights[at] ?? 0)) / all) >= 1)).toEqual([])
  }
})
