// What somebody gets of the things that are given most, and what he has left of them.
import { isOfCast } from '../../world/cast/people'
import type { Player, Reward } from '../../world/Player'
import { part } from '../../world/part'
import { PropItem } from '../app/items/GlobalConst'
import { BREAK_PILL, CHIP, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../app/items/things'

const VALOUR = 20110007
/**
 * Both ends belong to the range: codes from CHIP + 12,000,000 to CHIP + 12,499,999 count as chips.
 */
const [FIRST_KIND, LAST_KIND] = [120, 124]
const kindOf = (code: number): number => Math.floor((code - CHIP) / 100_000)

const GIVEN = {
  灵玉: JADE,
  灵气: LING_QI,
  灵蛋: PropItem.Egg,
  聚灵丹: PILL,
  破境丹: BREAK_PILL,
  天元果: FRUIT,
  太虚砂: SAND,
  玄铁: IRON,
  斩魔令: VALOUR,
} as const
const CHIPS = '碎片'
export type Thing = keyof typeof GIVEN | typeof CHIPS
export type Things = { readonly [name in Thing]: number }
export const things = [...Object.keys(GIVEN), CHIPS] as Thing[]

const NAMES = new Map<number, Thing>(Object.entries(GIVEN).map(([name, code]) => [code, name as Thing]))

function nameOf(code: number): Thing | undefined {
  const isChip = kindOf(code) >= FIRST_KIND && kindOf(code) <= LAST_KIND
  return isChip ? CHIPS : NAMES.get(code)
}

/**
 * Starts each thing at 0, so that the result has a number for all names; repeated codes add up,
 * and codes without a name are skipped.
 */
function sums(rewards: Iterable<Reward>): Things {
  const all = Object.fromEntries(things.map((name) => [name, 0])) as { [name in Thing]: number }
  for (const [code, count] of rewards) {
    const name = nameOf(code)
    if (name) {
      all[name] += count
    }
  }
  return all
}

export interface Balance {
  /** since the last balance */
  readonly gained: Things
  readonly left: Things
}

/** Hears of all that he pays: what he got is that, and what he has more than before. */
export class Books {
  /**
   * Holds the costs since the last balance in one list for all players outside the cast, so one
   * instance can keep the books of only one such player.
   */
  private spent: Reward[] = []
  /**
   * Zero at first, so the first balance counts all that he already has as gained.
   */
  private before = sums([])

  readonly part = part({
    name: 'books',
    spent: (player, costs) => {
      if (!isOfCast(player)) {
        // Remembers the length before the costs are added, so that an undo cuts off these costs
        // and whatever was added after them.
        const { length } = this.spent
        this.spent.push(...costs)
        player.world.attempts.onUndo(() => this.spent.splice(length))
      }
    },
  })

  balance({ facts }: Player): Balance {
    const left = sums(Object.entries(facts.items).map(([code, count]) => [Number(code), count]))
    const spent = sums(this.spent)
    // With 30 before, 50 spent and 100 left, he gained 100 - 30 + 50 = 120. This needs the old
    // `before` and `spent`, so both are replaced only afterwards.
    const gained = Object.fromEntries(things.map((name) => [name, left[name] - this.before[name] + spent[name]]))
    this.spent = []
    this.before = left
    return { gained: gained as Things, left }
  }
}
