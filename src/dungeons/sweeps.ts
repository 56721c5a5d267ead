// Sweeps: the player gets the awards of a won stage again without a fight, a few times a day.
import type { ItemPair } from '../app/cfg/rows'

/** The price of a sweep after this number of sweeps today; behind the end of the list, the last price. */
export const priceAfter = (costs: readonly ItemPair[], used: number): ItemPair =>
  costs[Math.min(used, costs.length - 1)] ?? [0, 0]

/** The prices of all sweeps that are left today. */
export const pricesLeft = (costs: readonly ItemPair[], used: number, most: number): ItemPair[] =>
  Array.from({ length: Math.max(0, most - used) }, (_, at) => priceAfter(costs, used + at))

export const isFree = ([, count]: ItemPair): boolean => count <= 0
