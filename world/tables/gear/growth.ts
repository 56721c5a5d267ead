import type { AttributeMap, ItemPair } from '../../../src/app/cfg/rows'

export const HP = 1001
export const ATTACK = 1002
export const DEFENCE = 1003
export const SPEED = 1004

export { fromTo } from '../../../src/app/utils/ranges'

/** The price of all steps up to this one. */
export function sumOf(costs: readonly (readonly ItemPair[])[]): ItemPair[] {
  const sums = new Map<number, number>()
  for (const [code, count] of costs.flat()) {
    sums.set(code, (sums.get(code) ?? 0) + count)
  }
  return [...sums]
}

/** The same for a long ladder, from its first step to any later one: each sum is calculated from the previous one. */
export function sumsFrom(first: number, costOf: (step: number) => readonly ItemPair[]): (last: number) => ItemPair[] {
  const sums: ItemPair[][] = []
  return function upTo(last): ItemPair[] {
    const sum = sums[last] ?? (last < first ? [] : sumOf([upTo(last - 1), costOf(last)]))
    sums[last] = sum
    return sum
  }
}

export const grown = (attributes: AttributeMap, times: number): AttributeMap =>
  Object.fromEntries(Object.entries(attributes).map(([id, value]) => [id, Math.round(Number(value) * times)]))

/** The same for attributes with rates, which stay whole thousandths. */
export const times = (attributes: AttributeMap, count: number): AttributeMap =>
  Object.fromEntries(
    Object.entries(attributes).map(([id, value]) => [id, Math.round(Number(value) * count * 1000) / 1000]),
  )

/** The gain of so many steps: their price rises, so from one of them on each step gives more than the last. */
export const rising = (steps: number, from: number): number => steps * Math.max(1, steps / from)
