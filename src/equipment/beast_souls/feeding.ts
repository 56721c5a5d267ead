// Computes the levels and random attributes that a beast soul gains by food.
import { zq } from '../../app/zq'
import type { PropVO } from '../../items/PropVO'
import type { BeastSoulVO } from '../BeastSoulVO'

export interface Food {
  /** kind of the food; `id` is the code of an item, or the soul's own id */
  readonly kind: 'item' | 'soul'
  readonly id: number
  // biome-ignore lint/suspicious/noExplicitAny: an item or a soul
  readonly vo: PropVO<any>
  /** number of pieces that the player has */
  readonly most: number
  /** experience of one piece */
  readonly worth: number
}

export const keyOf = ({ kind, id }: Food): string => `${kind}${id}`

interface Preview {
  readonly levels: number
  /** experience towards the next level */
  readonly carried: number
  /** number of new random attributes, and number of raises */
  readonly added: number
  readonly raised: number
}

const levelRow = (level: number) => zq.cfg.get('MonsterSoul').get('MonsterSoulLv').get(level)

/** Gives the experience for a level, from the level before; 0 beyond the highest level of the soul's quality. */
export const costOf = ({ quality }: BeastSoulVO, level: number): number => levelRow(level)?.[`exp_${quality}`] || 0

export function previewOf(soul: BeastSoulVO, more: number): Preview {
  const have = soul.getMeta('attributes').length
  const limit = soul.extraCfg?.extra_attribute_limit ?? 0
  let carried = Number(soul.exp) + more
  let [levels, added, raised] = [0, 0, 0]
  for (let cost = costOf(soul, soul.level + 1); cost > 0 && carried >= cost; ) {
    carried -= cost
    levels++
    if (levelRow(soul.level + levels)?.extra_up) {
      const isNew = have + added < limit
      added += Number(isNew)
      raised += Number(!isNew)
    }
    cost = costOf(soul, soul.level + levels + 1)
  }
  return { levels, carried, added, raised }
}

export type Choice = ReadonlyMap<string, number>

export const worthOf = (foods: readonly Food[], choice: Choice): number =>
  foods.reduce((sum, food) => sum + food.worth * (choice.get(keyOf(food)) ?? 0), 0)

/** Chooses food for one more level, from the front of the list; null if the soul is at its highest level. */
export function nextLevel(soul: BeastSoulVO, foods: readonly Food[], choice: Choice): Choice | null {
  const { levels, carried } = previewOf(soul, worthOf(foods, choice))
  const cost = costOf(soul, soul.level + levels + 1)
  if (cost === 0) {
    return null
  }
  const more = new Map(choice)
  let need = cost - carried
  for (const food of foods) {
    const chosen = more.get(keyOf(food)) ?? 0
    const taken = Math.min(food.most - chosen, Math.max(0, Math.ceil(need / food.worth)))
    if (taken > 0) {
      more.set(keyOf(food), chosen + taken)
      need -= taken * food.worth
    }
  }
  return more
}
