// What a beast soul becomes by food: levels, and random attributes that come or grow on the way.
import { zq } from '../../app/zq'
import type { PropVO } from '../../items/PropVO'
import type { BeastSoulVO } from '../BeastSoulVO'

export interface Food {
  /** items are eaten by their code, souls by their own id */
  readonly kind: 'item' | 'soul'
  readonly id: number
  // biome-ignore lint/suspicious/noExplicitAny: an item or a soul
  readonly vo: PropVO<any>
  /** how many there are */
  readonly most: number
  /** experience that one of them gives */
  readonly worth: number
}

export const keyOf = ({ kind, id }: Food): string => `${kind}${id}`

interface Preview {
  readonly levels: number
  /** experience that lies on the way to the level after those */
  readonly carried: number
  /** random attributes that come, and how often one grows */
  readonly added: number
  readonly raised: number
}

const levelRow = (level: number) => zq.cfg.get('MonsterSoul').get('MonsterSoulLv').get(level)

/** Experience from the level before; 0 where the soul's quality ends. */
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

/** Food for one more level, from the front of the list; null when the soul can't become better. */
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
