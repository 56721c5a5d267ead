// Computes the levels and random attributes that a beast soul gains by food.
import { zq } from '../../app/zq'
import type { PropVO } from '../../items/PropVO'
import type { BeastSoulVO } from '../BeastSoulVO'
import { appetiteOf, eatenOf } from './rules'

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

export const countIn = (choice: Choice, food: Food): number => choice.get(keyOf(food)) ?? 0

const choiceOf = (foods: readonly Food[], count: (food: Food, at: number) => number): Choice =>
  new Map(foods.map((food, at) => [keyOf(food), count(food, at)] as const).filter(([, chosen]) => chosen > 0))

export const worthOf = (foods: readonly Food[], choice: Choice): number =>
  foods.reduce((sum, food) => sum + food.worth * countIn(choice, food), 0)

/** Chooses food for one more level, from the front of the list; null if the soul is at its highest level. */
export function nextLevel(soul: BeastSoulVO, foods: readonly Food[], choice: Choice): Choice | null {
  const { levels, carried } = previewOf(soul, worthOf(foods, choice))
  const cost = costOf(soul, soul.level + levels + 1)
  if (cost === 0) {
    return null
  }
  const helpings = foods.map((food) => ({ worth: food.worth, count: food.most - countIn(choice, food) }))
  const more = eatenOf(helpings, cost - carried)
  return choiceOf(foods, (food, at) => countIn(choice, food) + (more[at] ?? 0))
}

/** Removes chosen food that the player no longer has, or that the soul doesn't need up to its highest level. */
export function usefulPart(soul: BeastSoulVO, foods: readonly Food[], choice: Choice): Choice {
  const { quality, level } = soul
  const levels = zq.cfg.get('MonsterSoul').get('MonsterSoulLv').values
  const helpings = foods.map((food) => ({ worth: food.worth, count: Math.min(food.most, countIn(choice, food)) }))
  const eaten = eatenOf(helpings, appetiteOf(levels, { quality, level, exp: Number(soul.exp) }))
  return choiceOf(foods, (_, at) => eaten[at] ?? 0)
}
