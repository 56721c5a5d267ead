// Rules of tempering that the client and the world share.
import type { ItemPair } from '../../app/cfg/rows'

interface Prices {
  readonly quench_cost?: readonly ItemPair[]
  readonly quench_lock_cost?: readonly ItemPair[]
}

/** Gives the price. Each locked line adds to it. */
export function temperPrice({ quench_cost = [], quench_lock_cost: [seal] = [] }: Prices, locked: number): ItemPair[] {
  return [...quench_cost, ...(seal && locked > 0 ? [[seal[0], seal[1] * locked] as const] : [])]
}

/** Limits of lines stand in the tables as ten-thousandths, lines have shares. */
const WHOLE = 10_000
export const shareOf = (limit: number): number => limit / WHOLE
