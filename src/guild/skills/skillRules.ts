// The guild's skills and their order, for the client and the world.
import type { ItemPair } from '../../app/cfg/rows'
import { combineItems } from '../../app/items/props'
import type { GuildSkillConfig } from '../tables'

export const SkillType = { low: 0, high: 1 } as const
export type SkillType = (typeof SkillType)[keyof typeof SkillType]

/** A skill for all partners of one class. */
export interface GuildSkill {
  readonly id: number
  readonly job: number
  readonly type: SkillType
  readonly maxLv: number
  readonly att_index: number
  readonly cost_index: number
  /** level that the previous skill needs; only low skills form a chain */
  readonly preLimit?: number
}
export type SkillMap = ReadonlyMap<number, GuildSkill>
type LevelOf = (id: number) => number

/** ids are the class times `step`, and the skill's attribute index */
const KINDS = [
  { kind: 'low', step: 100 },
  { kind: 'high', step: 1000 },
] as const

/** The skills of a class, lowest id first. */
export function skillsOf(config: GuildSkillConfig | null | undefined, job: number, type: SkillType): SkillMap {
  const { kind, step } = KINDS[type]
  const costs = config?.[`${kind}_cost_${job}`]
  const limits = config?.[`${kind}_upper_limit`]
  const skills = (config?.[`${kind}_attribute_${job}`] ?? []).map((att_index, at): GuildSkill => {
    const own = {
      id: job * step + att_index,
      job,
      type,
      att_index,
      cost_index: costs?.[at] ?? 0,
      maxLv: limits?.[at] ?? 0,
    }
    return type === SkillType.low ? { ...own, preLimit: config?.low_level_limit?.[at] ?? 0 } : own
  })
  return new Map(skills.sort((a, b) => a.id - b.id).map((skill) => [skill.id, skill]))
}

/** Low skills open one after the other, high skills when all low skills of the class are complete. */
export function isUnlocked({ id, type, preLimit = 0 }: GuildSkill, lows: SkillMap, levelOf: LevelOf): boolean {
  const chain = [...lows.values()]
  if (type === SkillType.high) {
    return chain.every((low) => levelOf(low.id) >= low.maxLv)
  }
  const before = chain[chain.findIndex((low) => low.id === id) - 1]
  return !before || levelOf(before.id) >= preLimit
}

type Costs = readonly ItemPair[] | undefined

/** As many levels as the player can pay for, with their costs; at least one level, also if the player can't pay for it. */
export function levelsFor(
  costOf: (level: number) => Costs,
  most: number,
  canPay: (costs: readonly ItemPair[]) => boolean,
): { readonly levels: number; readonly costs: readonly ItemPair[] } {
  let levels = 1
  let costs = combineItems(costOf(1))
  while (levels < most) {
    const more = combineItems(costs, costOf(levels + 1))
    if (!canPay(more)) {
      break
    }
    costs = more
    levels++
  }
  return { levels, costs }
}

/** The sum of the costs of all learned levels. */
export const spentOn = (
  skills: readonly GuildSkill[],
  levelOf: LevelOf,
  costFrom: (skill: GuildSkill, level: number) => Costs,
): ItemPair[] =>
  skills.flatMap((skill) =>
    Array.from({ length: levelOf(skill.id) }, (_, level) => costFrom(skill, level) ?? []).flat(),
  )
