import { MySampler } from './MySampler'

export const Greater = (a: number, b: number): boolean => a > b
export const Less = (a: number, b: number): boolean => a < b

/** A number equals its decimal text. */
export const IsInArray = (value: unknown, list: readonly unknown[]): boolean =>
  // biome-ignore lint/suspicious/noDoubleEquals: table cells hold ids as numbers or as texts
  list.some((one) => one == value)

/** The sign of x, with everything nearer than a millionth to 0 as 0. */
export const dcmp = (x: number): -1 | 0 | 1 => (Math.abs(x) < 0.000001 ? 0 : x < 0 ? -1 : 1)

export const round = (x: number): number => Math.floor(x + 0.5)

/** One draw whenever the denominator is above 1, even for a certain outcome. */
export const IsInRate = (rate: number, denominator: number, id: number): boolean =>
  rate >= MySampler.randomNumber(1, denominator, id)

export const FixInRange = (value: number, low: number, high: number): number =>
  value < low ? low : Math.min(value, high)

/** The floor, but one more from a fraction of 0.9 on. */
export function FixToInteger(x: number): number {
  const floor = Math.floor(x)
  return x - floor >= 0.9 ? floor + 1 : floor
}

/** The first index at which the running sum of the weights reaches a drawn number. */
export function CalcWeight(weights: readonly number[], id: number): number {
  let total = 0
  for (const weight of weights) {
    total += weight
  }
  return CalcWeightTotal(weights, total, id)
}

export function CalcWeightTotal(weights: readonly number[], total: number, id: number): number {
  const drawn = MySampler.randomNumber(1, total, id)
  let sum = 0
  for (let index = 0; index < weights.length; index++) {
    sum += weights[index] ?? 0
    if (sum >= drawn) {
      return index
    }
  }
  return 0
}

/** In place. The last element never draws: n elements take n - 1 draws. */
export function Shuffle<T>(list: T[], id: number): void {
  const last = list.length - 1
  for (let i = 0; i <= last; i++) {
    const j = MySampler.randomNumber(i, last, id)
    if (j > i) {
      const swapped = list[i] as T
      list[i] = list[j] as T
      list[j] = swapped
    }
  }
}

/** Adds to a list, or begins one: most end with that one entry, and take no room for more. */
export function joined<T>(list: T[] | undefined, entry: T): T[] {
  if (!list || list.length === 0) {
    return [entry]
  }
  list.push(entry)
  return list
}

/** The same for a list that others may be walking: they keep theirs. */
export const joinedAnew = <T>(list: readonly T[], entry: T): readonly T[] =>
  list.length === 0 ? [entry] : [...list, entry]

/** Inserts in place. Lists in battles are short, where moving the entries is faster than the engine's `splice`. */
export function insert<T>(list: T[], at: number, entry: T): void {
  list.push(entry)
  for (let last = list.length - 1; last > at; last--) {
    list[last] = list[last - 1] as T
  }
  list[at] = entry
}

/** The keys in numeric order. */
export function pairsHash(map: object = {}, order: 'Less' | 'Greater' = 'Less'): number[] {
  const keys = Object.keys(map).map(Number)
  return keys.sort(order === 'Less' ? (a, b) => a - b : (a, b) => b - a)
}

/** A number from a text of "0" and "1", the leftmost character the highest bit. */
export function tBitSet(text: string | undefined): number {
  let bits = 0
  for (const character of text ?? '0') {
    bits = bits * 2 + (character === '1' ? 1 : 0)
  }
  return bits
}

/** The numbers of the set bits, highest first; 1 is the rightmost. */
export function bitArr(text: string): number[] {
  const bits: number[] = []
  for (let at = 0; at < text.length; at++) {
    if (text[at] === '1') {
      bits.push(text.length - at)
    }
  }
  return bits
}

/** Bits 1 to 31. */
export const isAndBitSet = (bits: number, n: number): boolean => (bits & (1 << (n - 1))) > 0

/**
 * Kinds of item codes that can fight: the first three digits of the code. Battles have words of their own: a divine power,
 * everywhere else `Beauty`, is a couple here, and a fairy is a beauty.
 */
const KIND = { PARTNER: 120, COUPLE: 121, BEAUTY: 122, MATRIX: 123, LEAD: 129 } as const
const kindOf = (code: number): number => Number(String(code).slice(0, 3))

export const IsPartner = (code: number): boolean => kindOf(code) === KIND.PARTNER
export const IsLead = (code: number): boolean => kindOf(code) === KIND.LEAD
export const IsCouple = (code: number): boolean => kindOf(code) === KIND.COUPLE
export const IsBeauty = (code: number): boolean => kindOf(code) === KIND.BEAUTY
export const IsMatrix = (code: number): boolean => kindOf(code) === KIND.MATRIX
