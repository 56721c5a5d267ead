/*
 * Builds the records that carry an attack, a heal or an ordered action from an effect to the code
 * that works it out. The builders write out each field with a neutral start value and then lay the
 * caller's `over` on top. Marks of an action pass to its consequences through `flagsOf` and
 * `outcomeOf`. The copies get an attribute adjustment of their own but still share the target
 * list, the units and the effect with their source.
 */
import { AttributeAdjust } from '../../battle/attributes'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { ActionData, ActionFlags, AttackData, HealData, TargetLimited } from '../records'
import { UNLIMIT_VALUE } from '../SkillUtils'
import type { SkillEffect } from './SkillEffect'

/** The marks of an action, for its consequences. */
export const flagsOf = (from: Partial<ActionFlags>): ActionFlags => ({
  disable_counter: from.disable_counter ?? false,
  is_combo: from.is_combo ?? false,
  is_counter: from.is_counter ?? false,
  is_extra_action: from.is_extra_action ?? false,
  combo_hit_count: from.combo_hit_count,
})

/** An empty record for the results of an attack or heal. */
export const outcomeOf = <Result>(from: Partial<ActionFlags>): ActionFlags & { result: Result[] } => ({
  disable_counter: from.disable_counter ?? false,
  is_combo: from.is_combo ?? false,
  is_counter: from.is_counter ?? false,
  is_extra_action: from.is_extra_action ?? false,
  combo_hit_count: from.combo_hit_count,
  result: [],
})

/** An attack with the effect's own factor and attribute, without a cap; `over` replaces single values. */
export function attackData(fx: SkillEffect, owner: BattleUnit, targets: BattleUnit[], over?: Partial<AttackData>) {
  // A `damage` of 0 means that none is given: the formulas then take the base from the attribute,
  // so 500 with a `skill_factor` of 1200 makes 600. Any other value replaces that product, and
  // `base_adjust` is added in both cases.
  const data: AttackData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    owner,
    skill_effect: fx,
    targets,
    attribute_adjust: over?.attribute_adjust ?? new AttributeAdjust(),
    base_factor_by_attr_id: fx.cfg.power_supplement,
    skill_factor: fx.cfg.power,
    damage: 0,
    max_damage: UNLIMIT_VALUE,
    base_adjust: 0,
    damage_additional: 0,
    skip_formula: false,
    skip_critical: false,
    ignore_shield: false,
  }
  // A key that is present in `over` wins even if its value is undefined; leave it out to keep the
  // default.
  return over ? Object.assign(data, over) : data
}

/**
 * Works like `attackData`, with `heal` 0 as the sign to start from the attribute.
 * `heal_additional` is added after the cap: 450 healed with a `max_heal` of 300 and 20 additional
 * gives 320. A true heal leaves it out.
 */
export function healData(fx: SkillEffect, owner: BattleUnit, targets: BattleUnit[], over?: Partial<HealData>) {
  const data: HealData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    owner,
    skill_effect: fx,
    targets,
    attribute_adjust: over?.attribute_adjust ?? new AttributeAdjust(),
    base_factor_by_attr_id: fx.cfg.power_supplement,
    skill_factor: fx.cfg.power,
    heal: 0,
    max_heal: UNLIMIT_VALUE,
    heal_additional: 0,
  }
  return over ? Object.assign(data, over) : data
}

/** Every hit works on its own copy. It is written out, which makes all attacks alike: the engine reads such faster. */
export const copyOfAttack = (data: AttackData): AttackData => ({
  disable_counter: data.disable_counter,
  is_combo: data.is_combo,
  is_counter: data.is_counter,
  is_extra_action: data.is_extra_action,
  combo_hit_count: data.combo_hit_count,
  owner: data.owner,
  skill_effect: data.skill_effect,
  targets: data.targets,
  attribute_adjust: data.attribute_adjust.copy(),
  base_factor_by_attr_id: data.base_factor_by_attr_id,
  skill_factor: data.skill_factor,
  damage: data.damage,
  max_damage: data.max_damage,
  base_adjust: data.base_adjust,
  damage_additional: data.damage_additional,
  skip_formula: data.skip_formula,
  skip_critical: data.skip_critical,
  ignore_shield: data.ignore_shield,
})

/** Every heal works on its own copy, too. */
export const copyOfHeal = (data: HealData): HealData => ({
  disable_counter: data.disable_counter,
  is_combo: data.is_combo,
  is_counter: data.is_counter,
  is_extra_action: data.is_extra_action,
  combo_hit_count: data.combo_hit_count,
  owner: data.owner,
  skill_effect: data.skill_effect,
  targets: data.targets,
  attribute_adjust: data.attribute_adjust.copy(),
  base_factor_by_attr_id: data.base_factor_by_attr_id,
  skill_factor: data.skill_factor,
  heal: data.heal,
  max_heal: data.max_heal,
  heal_additional: data.heal_additional,
})

/** Aims as its skill says. */
export const UNLIMITED: TargetLimited = { type: undefined, giver: undefined }

/** An action that an effect orders: a skill launched outside its unit's turn. */
export function actionData(fx: SkillEffect | undefined, skillId: number, over?: Partial<ActionData>): ActionData {
  // The adjustment is new for each action unless the caller brings one, but the default
  // `target_limited` is the one shared `UNLIMITED` object. Replace it through `over`; a change
  // inside it would reach every action that aims freely.
  const data: ActionData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    attribute_adjust: over?.attribute_adjust ?? new AttributeAdjust(),
    target_limited: over?.target_limited ?? UNLIMITED,
    skill_id: skillId,
    trigger_skill_effect: fx,
    skill_factor: undefined,
    targets: undefined,
  }
  // `over` is applied last, so a `skill_id` or `trigger_skill_effect` in it beats the arguments.
  return over ? Object.assign(data, over) : data
}
