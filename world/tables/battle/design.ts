import type { SkillEffectRow, SkillRow, StatusEffectRow, StatusRow } from '../../../src/battle/BattleCfg'
import '../../../src/skills/routines'
import { effectName } from '../../../src/skills/SkillSort'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'

/** An effect of a skill without its skill's id; its number is its place in the list. */
export type EffectDesign = Partial<Omit<SkillEffectRow, 'id'>> & {
  readonly dec?: string
  /**
   * The text that appears over the unit when the effect acts, with its style, and 1 if it needs a result, because a chance may
   * miss. Without it the effect shows no text.
   */
  readonly skill_words?: readonly [text: string, style: string, needsOutcome?: 1] | readonly []
}

/** A skill with its effects. */
export interface SkillDesign extends SkillRow {
  name: string
  effects: readonly EffectDesign[]
}

export interface StatusDesign extends StatusRow {
  name: string
  effects: readonly Partial<Omit<StatusEffectRow, 'id'>>[]
}

/** The design of a kind of partner skill, for a partner with this normal attack. */
export type KindDesign = Omit<SkillDesign, 'id' | 'name'> & { readonly dec: string }
export interface SkillKinds {
  readonly [kind: string]: (normalAttack: number) => KindDesign
}

/** The statuses that a hit carries, each with its chance. */
export const carries = (status: number, rate: number) => ({
  status_id: [status],
  status_rate: [rate],
  status_prob: 1000,
})

/** A share in thousandths as texts show it. */
export const percent = (permille: number): string => `${permille / 10}%`

/** The attribute by which damage is divided, as 1 + its value. */
export const LESS_DAMAGE = 2312
/** The share of damage that this much of the attribute takes away, as texts show it. */
export const percentLess = (permille: number): string => percent(Math.round((1000 * permille) / (1000 + permille)))

/** The sides at which an effect may aim. */
export const RIVALS = '100'
export const OWN_SIDE = '010'
export const COMRADES = '011'
/** For effects that look for targets: the unit itself. `target_select` 6 finds nobody while the unit is hidden. */
export const ON_ITSELF = { target_select: 1, target_select_flag: OWN_SIDE } as const
/** A passive that acts for its fallen owner. */
export const WHEN_DEAD = '100000'

export const ATTACK = 1002
export const MAX_HP = 1001

const FIRST_SLOT = 101

export const skillRows = (designs: readonly SkillDesign[]): SkillRow[] => designs.map(({ effects: _, ...row }) => row)

/** Routines that only change numbers of other effects act at nearly every attack: a text each time would hide others. */
const UNSAID = /^(strengthen|harden|dampen|change|borrow|scale|\w+OverTime$)/
/** These routines act at many attacks. */
const SELDOM_SAID = /^(attachToStruck|attachAfterStrike|healByDamage)$/

/**
 * Returns the effects of a passive skill that show its name, because nothing else shows which skill acts. Effects that act
 * often only show it if the skill has no others.
 */
function effectsWithName(type: number | undefined, effects: readonly EffectDesign[]): readonly EffectDesign[] {
  const acting = effects.filter(
    ({ sort = 0 }) => type === SKILL_TYPE.PASSIVE && sort > 0 && !UNSAID.test(effectName(sort)),
  )
  const seldom = acting.filter(({ sort = 0 }) => !SELDOM_SAID.test(effectName(sort)))
  return seldom.length > 0 ? seldom : acting
}

/** Effects that only give or take statuses may do nothing. */
const mayMiss = ({ sort = 0 }: EffectDesign): boolean => /^(attach|dispel)/.test(effectName(sort))

export const effectRows = (designs: readonly SkillDesign[]): SkillEffectRow[] =>
  designs.flatMap(({ id, name, skill_type, effects }) => {
    const speaking = effectsWithName(skill_type, effects)
    return effects.map((effect, at) => ({
      id,
      cid: FIRST_SLOT + at,
      name,
      ...(speaking.includes(effect) && { skill_words: [name, 'passive', ...(mayMiss(effect) ? [1] : [])] }),
      target_select: 1,
      target_select_flag: RIVALS,
      target_max_num: 1,
      times_per_round: 99,
      weight: 99,
      ...effect,
    }))
  })

export const statusRows = (designs: readonly StatusDesign[]): StatusRow[] =>
  designs.map(({ effects: _, ...row }) => row)

export const statusEffectRows = (designs: readonly StatusDesign[]): StatusEffectRow[] =>
  designs.flatMap(({ id, effects }) => effects.map((effect, at) => ({ type: 0, ...effect, id, cid: FIRST_SLOT + at })))
