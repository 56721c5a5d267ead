// Sweeps: what was won once is won again without a fight, a few times a day.
import type { ItemPair } from '../app/cfg/rows'

/** What the sweeps cost that a day has left; past the end of the list its last price holds. */
export const pricesLeft = (costs: readonly ItemPair[], used: number, most: number): ItemPair[] =>
  Array.from({ length: Math.max(0, most - used) }, (_, at) => costs[Math.min(used + at, costs.length - 1)] ?? [0, 0])

export const isFree = ([, count]: ItemPair): boolean => count <= 0
