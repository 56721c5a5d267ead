// The prices of sweeps, for the page, its cells and the world.
import type { ItemPair } from '../../app/cfg/rows'

/** tab -> privilege of the hero's office that adds sweeps */
export const PRIVILEGES: { readonly [type: number]: number | undefined } = { 1: 5, 2: 6, 3: 15, 4: 7, 5: 20, 6: 19 }

/** number of sweeps a day, and the price of each */
export interface Sweeps {
  readonly mop_num: number
  readonly mop_cost: readonly ItemPair[]
}

/** Sweeps from the office come first, at the first price. */
export function sweepsOfDay({ mop_num, mop_cost }: Sweeps, added: number): Sweeps {
  const first = Array.from({ length: added }, () => mop_cost[0] ?? ([0, 0] as const))
  return { mop_num: mop_num + added, mop_cost: [...first, ...mop_cost] }
}
