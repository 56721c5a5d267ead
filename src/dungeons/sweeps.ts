// Sweeps: what was won once is won again without a fight, a few times a day.
import type { ItemPair } from '../app/cfg/rows'

/** What a sweep costs after so many others of the day; past the end of the list its last price holds. */
export const priceAfter = (costs: readonly ItemPair[], used: number): ItemPair =>
  costs[Math.min(used, costs.length - 1)] ?? [0, 0]

/** What the sweeps cost that a day has left. */
export const pricesLeft = (costs: readonly ItemPair[], used: number, most: number): ItemPair[] =>
  Array.from({ length: Math.max(0, most - used) }, (_, at) => priceAfter(costs, used + at))

export const isFree = ([, count]: ItemPair): boolean => count <= 0
