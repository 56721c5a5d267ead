import type { SkillEffectRow, SkillRow, StatusEffectRow, StatusRow } from '../../../src/battle/BattleCfg'
import '../../../src/skills/routines'
import { effectName } from '../../../src/skills/SkillSort'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'

/** An effect of a skill without what its skill says: where it stands is its place in the list. */
export type EffectDesign = Partial<Omit<SkillEffectRow, 'id'>> & {
  readonly dec?: string
  /**
   * What floats over the unit when the effect acts, with its style, and 1 where that needs an outcome: a chance may miss.
   * Nothing of it: the effect acts unseen.
   */
  readonly skill_words?: readonly [text: string, style: string, needsOutcome?: 1] | readonly []
}

/** A skill with its effects, as a designer thinks of it. */
export interface SkillDesign extends SkillRow {
  name: string
  effects: readonly EffectDesign[]
}

export interface StatusDesign extends StatusRow {
  name: string
  effects: readonly Partial<Omit<StatusEffectRow, 'id'>>[]
}

/** What a kind of partner skill does, for a partner with that normal attack. */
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

/** How words tell a share in thousandths. */
export const percent = (permille: number): string => `${permille / 10}%`

/** Whom an effect may aim at. */
export const RIVALS = '100'
export const OWN_SIDE = '010'
export const COMRADES = '011'
/** A passive that acts for its fallen owner. */
export const WHEN_DEAD = '100000'

export const ATTACK = 1002
export const MAX_HP = 1001

const FIRST_SLOT = 101

export const skillRows = (designs: readonly SkillDesign[]): SkillRow[] => designs.map(({ effects: _, ...row }) => row)

/** Routines that only change numbers of what happens anyway act at nearly every blow: a word each time would hide others. */
const UNSAID = /^(strengthen|harden|dampen|change|borrow|scale|\w+OverTime$)/
/** These act at many blows. */
const SELDOM_SAID = /^(attachToStruck|attachAfterStrike|healByDamage)$/

/**
 * A skill that acts by itself says its name, as nothing else tells whose it is: with what it does often only where it does
 * nothing else.
 */
function whatSaysItsName(type: number | undefined, effects: readonly EffectDesign[]): readonly EffectDesign[] {
  const acting = effects.filter(
    ({ sort = 0 }) => type === SKILL_TYPE.PASSIVE && sort > 0 && !UNSAID.test(effectName(sort)),
  )
  const seldom = acting.filter(({ sort = 0 }) => !SELDOM_SAID.test(effectName(sort)))
  return seldom.length > 0 ? seldom : acting
}

const mayMiss = ({ sort = 0, status_rate }: EffectDesign): boolean =>
  status_rate !== undefined || effectName(sort).startsWith('dispel')

export const effectRows = (designs: readonly SkillDesign[]): SkillEffectRow[] =>
  designs.flatMap(({ id, name, skill_type, effects }) => {
    const speaking = whatSaysItsName(skill_type, effects)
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
