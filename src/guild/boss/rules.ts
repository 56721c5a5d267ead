// Rules of challenges that the client and the world share.
import type { ItemPair } from '../../app/cfg/rows'
import type { RankRange } from './tables'

/** The first slot of the other side in a fight. */
const RIVALS = 100
/** the privilege of the hero's office that adds challenges */
export const MORE_CHALLENGES = 8

export const slotOf = (position: number): number => RIVALS + position

/** The cost of the next challenge after `used` ones. Challenges from the hero's office come first, at the first price. */
export function costAfter(costs: readonly ItemPair[], used: number, added: number): readonly ItemPair[] {
  const [first] = costs
  const all = first ? [...Array.from({ length: added }, () => first), ...costs] : []
  const next = all[used - 1] ?? all.at(-1)
  return used > 0 && next ? [next] : []
}

/** Number of the range that contains the place; 0 if there is none. */
export const rangeOf = (ranges: readonly RankRange[], place: number): number =>
  1 + ranges.findIndex(([first, last]) => first <= place && place <= last)

/** Days after which a player can get the awards for the same boss in another guild again: all guilds meet the same bosses. */
export const PAID_AGAIN = 30
