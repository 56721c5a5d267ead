/*
 * Compares `Big` with the library on random decimal texts, then on fixed cases. The texts run past
 * 15 digits, so both the whole-number path and the wide path are exercised.
 */
import BigNumber from 'bignumber.js'
import { expect, test } from 'vitest'
import { dice } from '../../engine/testing'
import { Big, big } from './big'

const Wide = BigNumber.clone({ DECIMAL_PLACES: 20, ROUNDING_MODE: BigNumber.ROUND_HALF_UP, EXPONENTIAL_AT: 1e9 })

const chance = dice()

/** decimal texts of very different sizes */
function randomText(): string {
  const digits = Array.from({ length: 1 + Math.floor(chance() * 20) }, () => Math.floor(chance() * 10)).join('')
  const point = Math.floor(chance() * (digits.length + 1))
  // Digits 123 with point 0 give 0.123, with point 3 plain 123.
  const text = `${digits.slice(0, point) || '0'}${point < digits.length ? `.${digits.slice(point)}` : ''}`
  return chance() < 0.5 ? text : `-${text}`
}

test('the fast calculation gives the same results as the library', () => {
  for (let round = 0; round < 5000; round++) {
    const a = randomText()
    const b = randomText()
    const [x, y] = [big(a), new Wide(a)]
    const places = round % 6
    const results = [x, x.plus(b), x.minus(b), x.times(b), x.abs(), x.round(places)].map(String)
    const wanted = [y, y.plus(b), y.minus(b), y.times(b), y.abs(), y.decimalPlaces(places)]
    // The library keeps the sign of a zero and writes -0.
    expect(results, `${a} and ${b}`).toEqual(wanted.map((one) => one.toFixed().replace(/^-0$/, '0')))
    // `compare` may return any difference, such as 150, where the library gives 1.
    expect(Math.sign(x.compare(b)), `${a} and ${b}`).toBe(y.comparedTo(b))
    expect(x.toFixed(places).replace(/^-(0\.?0*)$/, '$1')).toBe(y.toFixed(places).replace(/^-(0\.?0*)$/, '$1'))
  }
})

// 1e-7 needs more than six places and its text has an e, so the library takes it. -2.5 is -25 with
// one place: -2, and -1 more for the half.
test.each([
  ['0.1 + 0.2', big(0.1).plus(0.2), '0.3'],
  ['beyond the safe numbers', big('9007199254740993').plus(1), '9007199254740994'],
  ['20 places', big(1).div(3), '0.33333333333333333333'],
  ['halves go away from zero', big('-2.5').round(), '-3'],
  ['no number', big('abc').plus(1), 'NaN'],
  ['a number with an exponent', big(1e-7), '0.0000001'],
  ['the sum of opposites', big('1.50').minus('1.5'), '0'],
])('%s', (_, result, text) => {
  expect(String(result)).toBe(text)
})

// `compare` gives NaN here, so `gt` and `lte` are both false and neither can stand for the
// negation of the other.
test('no number compares with nothing', () => {
  expect([big('x').gt(0), big('x').lte(0), big(undefined).isNaN(), Big.ZERO.isZero()]).toEqual([
    false,
    false,
    true,
    true,
  ])
})
