import type { ItemPair } from '../../app/cfg/rows'
import { LING_QI } from '../../app/items/things'
import { MINUTE } from '../../app/spans'

/** The awards of a lord: the idle currency is given in minutes of the player's own income. */
export const withOwnIncome = (
  awards: readonly ItemPair[],
  rateOf: (code: number) => number | string | undefined,
): ItemPair[] =>
  awards.map(([code, count]) => {
    const rate = code === LING_QI ? Number(rateOf(code) ?? 0) : 0
    return [code, rate > 0 ? Math.round(rate * count * MINUTE) : count]
  })
