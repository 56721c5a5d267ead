import type { SkillEffectRow, SkillRow, StatusEffectRow, StatusRow } from '../../../src/battle/BattleCfg'

/** An effect of a skill without what its skill says: where it stands is its place in the list. */
export type EffectDesign = Partial<Omit<SkillEffectRow, 'id'>> & { readonly dec?: string }

/** A skill with its effects, as a designer thinks of it. */
export interface SkillDesign extends SkillRow {
  name: string
  effects: readonly EffectDesign[]
}

export interface StatusDesign extends StatusRow {
  name: string
  effects: readonly Partial<Omit<StatusEffectRow, 'id'>>[]
}

/** Whom an effect may aim at. */
export const RIVALS = '100'
export const OWN_SIDE = '010'
export const COMRADES = '011'

export const ATTACK = 1002
export const MAX_HP = 1001

const FIRST_SLOT = 101

export const skillRows = (designs: readonly SkillDesign[]): SkillRow[] => designs.map(({ effects: _, ...row }) => row)

export const effectRows = (designs: readonly SkillDesign[]): SkillEffectRow[] =>
  designs.flatMap(({ id, name, effects }) =>
    effects.map((effect, at) => ({
      id,
      cid: FIRST_SLOT + at,
      name,
      target_select: 1,
      target_select_flag: RIVALS,
      target_max_num: 1,
      times_per_round: 99,
      weight: 99,
      ...effect,
    })),
  )

export const statusRows = (designs: readonly StatusDesign[]): StatusRow[] =>
  designs.map(({ effects: _, ...row }) => row)

export const statusEffectRows = (designs: readonly StatusDesign[]): StatusEffectRow[] =>
  designs.flatMap(({ id, effects }) => effects.map((effect, at) => ({ type: 0, ...effect, id, cid: FIRST_SLOT + at })))
