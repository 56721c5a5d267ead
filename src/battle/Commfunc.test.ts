/*
 * Pins down the random stream and the number helpers built on it. The draw counts matter as much
 * as the results: each draw moves the stream on, so one more or less would change what a seed
 * gives afterwards. A helper seeds a stream of its own, counts through the trace hook and then
 * clears both.
 */
import { expect, test } from 'vitest'
import { BattleLogStr } from './battleLog'
import {
  bitArr,
  CalcWeight,
  CalcWeightTotal,
  dcmp,
  FixToInteger,
  IsInArray,
  IsInRate,
  IsMatrix,
  IsPartner,
  isAndBitSet,
  pairsHash,
  Shuffle,
  tBitSet,
} from './Commfunc'
import { MySampler } from './MySampler'

const STREAM = -1

/** How often a step draws. */
function draws(step: () => void): number {
  let count = 0
  MySampler.setSeedId(STREAM, 7)
  MySampler.trace = () => {
    count++
  }
  step()
  MySampler.trace = undefined
  MySampler.clearSeedId(STREAM)
  return count
}

test('the stream is exact where 32 bits are too few', () => {
  MySampler.setSeedId(STREAM, 0)
  expect(MySampler.random(STREAM)).toBe(49297 / 233280)
  MySampler.setSeedId(STREAM, 233279)
  MySampler.random(STREAM)
  // With the highest seed the sum is 2169777276, beyond a signed 32-bit number; the remainder is
  // 39996.
  expect(MySampler.getSeedBySeeId(STREAM)).toBe(Number((9301n * 233279n + 49297n) % 233280n))
  MySampler.clearSeedId(STREAM)
})

test.each([
  ['a range without a choice', () => MySampler.randomNumber(7, 3, STREAM), 0],
  ['a certain rate', () => IsInRate(1000, 1000, STREAM), 1],
  ['an impossible rate', () => IsInRate(0, 1000, STREAM), 1],
  ['weights with a total of one', () => CalcWeight([0, 0, 1], STREAM), 0],
  ['weights', () => CalcWeightTotal([300, 200], 500, STREAM), 1],
  ['shuffling one element', () => Shuffle([1], STREAM), 0],
  ['shuffling five', () => Shuffle([1, 2, 3, 4, 5], STREAM), 4],
] as const)('%s draws as often as written', (_, step, count) => {
  expect(draws(step)).toBe(count)
})

test('numbers keep the rules that saved battles were fought with', () => {
  // Binary fractions show here: 2.9 - 2 comes out just below 0.9 and stays 2, while 12.9 - 12
  // comes out just above and becomes 13. For -0.05 the floor is -1 and the fraction 0.95, which
  // gives 0.
  expect([2.95, -0.05, 2.9, 12.9, 0.9, 3.2].map(FixToInteger)).toEqual([3, 0, 2, 13, 1, 3])
  expect([0.0000001, -3, 2].map(dcmp)).toEqual([0, -1, 1])
  expect(IsInArray(5, ['5', 'x'])).toBe(true)
  expect(pairsHash({ 10: 0, 9: 0, 100: 0 })).toEqual([9, 10, 100])
  expect(pairsHash({ 10: 0, 9: 0, 100: 0 }, 'Greater')).toEqual([100, 10, 9])
  expect([tBitSet('101'), tBitSet(undefined), bitArr('101')]).toEqual([5, 0, [3, 1]])
  expect([isAndBitSet(5, 3), isAndBitSet(5, 2)]).toEqual([true, false])
  expect(BattleLogStr('%$ of %$, %d', 1, 2)).toBe('1 of 2, %d')
  expect([IsPartner(12000100), IsPartner(12100100), IsMatrix(12300100)]).toEqual([true, false, true])
})
