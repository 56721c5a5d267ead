// What the player's client and his server both have to know of challenges.
import type { ItemPair } from '../../app/cfg/rows'
import type { RankRange } from './tables'

/** Where the other side's places begin among the slots of a fight. */
const RIVALS = 100
/** the privilege of the hero's office that adds challenges */
export const MORE_CHALLENGES = 8

export const slotOf = (position: number): number => RIVALS + position

/** What the next challenge costs after so many; those that the hero's office adds come first, at the first price. */
export function costAfter(costs: readonly ItemPair[], used: number, added: number): readonly ItemPair[] {
  const [first] = costs
  const all = first ? [...Array.from({ length: added }, () => first), ...costs] : []
  const next = all[used - 1] ?? all.at(-1)
  return used > 0 && next ? [next] : []
}

/** Number of the first range that holds the place; 0 when none does. */
export const rangeOf = (ranges: readonly RankRange[], place: number): number =>
  1 + ranges.findIndex(([first, last]) => first <= place && place <= last)

/** Guilds meet the same bosses: who goes from one to the next is paid again for his place after so many days. */
export const PAID_AGAIN = 30
