// Counts a player's income of the most common items, and the amounts that he has left.
import { isOfCast } from '../../../world/cast/people'
import { cfg } from '../../../world/config'
import type { Player, Reward } from '../../../world/Player'
import { part } from '../../../world/part'
import { kindOf } from '../../app/cfg/kinds'
import { SystemType } from '../../app/items/GameEnum'
import { PropItem } from '../../app/items/GlobalConst'
import { BREAK_PILL, CHIP, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../app/items/things'
import { membersOf } from './gathering'

const VALOUR = 20110007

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
  const kind = kindOf(code - CHIP)
  const isChip = kind >= SystemType.DevelopmentPartner && kind <= SystemType.Precious
  return isChip ? CHIPS : NAMES.get(code)
}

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

/** Returns the cost of the next breaks of the hero and his line-up: the player saves for them for weeks. */
function savedFor(player: Player): Things {
  const { hero, partners } = player.facts
  const [own, theirs] = [cfg.get('Role').get('PracticeBreak'), cfg.get('Partner').get('PartnerBreak')]
  return sums([
    ...(own.get(hero.break_level ?? 0, 1)?.break_cost ?? []),
    ...membersOf(player).flatMap((code) => theirs.get(partners[code]?.break_level ?? 0, 1)?.break_cost ?? []),
  ])
}

export interface Balance {
  /** income since the last balance */
  readonly gained: Things
  /** without the items that the player saves for breaks */
  readonly left: Things
}

/** Counts a player's income: his payments plus the growth of his stock. */
export class Books {
  private spent: Reward[] = []
  private before = sums([])

  readonly part = part({
    name: 'books',
    spent: (player, costs) => {
      if (!isOfCast(player)) {
        const { length } = this.spent
        this.spent.push(...costs)
        player.world.attempts.onUndo(() => this.spent.splice(length))
      }
    },
  })

  balance(player: Player): Balance {
    const held = sums(Object.entries(player.facts.items).map(([code, count]) => [Number(code), count]))
    const [spent, saved] = [sums(this.spent), savedFor(player)]
    const gained = Object.fromEntries(things.map((name) => [name, held[name] - this.before[name] + spent[name]]))
    const left = Object.fromEntries(things.map((name) => [name, Math.max(0, held[name] - saved[name])]))
    this.spent = []
    this.before = held
    return { gained: gained as Things, left: left as Things }
  }
}
