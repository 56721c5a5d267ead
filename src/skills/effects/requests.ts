import { AttributeAdjust } from '../../battle/attributes'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { ActionData, ActionFlags, AttackData, HealData } from '../records'
import { UNLIMIT_VALUE } from '../SkillUtils'
import type { SkillEffect } from './SkillEffect'

/** The marks of one action, to put on what follows from it. */
export const flagsOf = (from: Partial<ActionFlags>): ActionFlags => ({
  disable_counter: from.disable_counter ?? false,
  is_combo: from.is_combo ?? false,
  is_counter: from.is_counter ?? false,
  is_extra_action: from.is_extra_action ?? false,
  combo_hit_count: from.combo_hit_count,
})

/** What an attack or heal gives back, to be filled with its results. */
export const outcomeOf = <Result>(from: Partial<ActionFlags>): ActionFlags & { result: Result[] } => ({
  disable_counter: from.disable_counter ?? false,
  is_combo: from.is_combo ?? false,
  is_counter: from.is_counter ?? false,
  is_extra_action: from.is_extra_action ?? false,
  combo_hit_count: from.combo_hit_count,
  result: [],
})

/** An attack with the effect's own factor and attribute and no cap; `over` says what differs. */
export function attackData(fx: SkillEffect, owner: BattleUnit, targets: BattleUnit[], over?: Partial<AttackData>) {
  const data: AttackData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    scan_func: undefined,
    execute_times: 0,
    hit_limit: 0,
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
  return over ? Object.assign(data, over) : data
}

export function healData(fx: SkillEffect, owner: BattleUnit, targets: BattleUnit[], over?: Partial<HealData>) {
  const data: HealData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    scan_func: undefined,
    execute_times: 0,
    hit_limit: 0,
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

/** An action that an effect orders: a skill launched outside its unit's turn. */
export function actionData(fx: SkillEffect | undefined, skillId: number, over?: Partial<ActionData>): ActionData {
  const data: ActionData = {
    disable_counter: false,
    is_combo: false,
    is_counter: false,
    is_extra_action: false,
    combo_hit_count: undefined,
    attribute_adjust: over?.attribute_adjust ?? new AttributeAdjust(),
    target_limited: over?.target_limited ?? {},
    skill_id: skillId,
    trigger_skill_effect: fx,
    skill_factor: undefined,
    targets: undefined,
  }
  return over ? Object.assign(data, over) : data
}

/** Every hit and heal works on its own copy; only the attribute adjustments are copied with it. */
export const CopyData = <T extends AttackData | HealData>(data: T): T => ({
  ...data,
  attribute_adjust: data.attribute_adjust.copy(),
})
