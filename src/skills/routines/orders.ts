import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ActionData } from '../records'
import { UNLIMIT_VALUE } from '../SkillUtils'

/** The units act at once, one link of a chain of `count`. */
export function comboAction(
  fx: SkillEffect,
  units: BattleUnit[],
  skillId: number,
  count = 1,
  skill_factor = fx.cfg.power,
): void {
  fx.act_now(units, skillId, { combo_hit_count: count - 1, skill_factor, is_combo: true })
}

/** The unit acts again later in the round, one link of a chain of `count`. */
export function extraAction(
  fx: SkillEffect,
  unit: BattleUnit,
  skillId: number,
  count = 1,
  over?: Partial<ActionData>,
): void {
  const data = { combo_hit_count: count - 1, skill_factor: fx.cfg.power, is_extra_action: true, ...over }
  fx.act_again(unit, skillId, data)
}

/** The unit strikes back at the attacker; a counter-attack can't be countered. */
export function counterAttack(
  fx: SkillEffect,
  unit: BattleUnit,
  attacker: BattleUnit,
  skillId: number,
  skill_factor?: number,
): void {
  const target_limited = { type: TARGET_LIMITED_TYPE.PRIORITY, giver: [attacker] }
  const order = { disable_counter: true, is_counter: true, combo_hit_count: 0, skill_factor, target_limited }
  fx.act_now([unit], skillId, order)
}

/** The skill that a table's 0 stands for. */
export const normalAttackOf = (unit: BattleUnit): number => unit.get_normal_attack()?.cfg.id ?? 0

/**
 * How many extra actions a chain has left: the number that the event carries, or else a random one, or no limit at all when
 * the effect names no numbers. undefined when the chain is over.
 */
export const extraCount = (fx: SkillEffect, carried: number | undefined, limited: boolean): number | undefined =>
  carried === undefined && !limited ? UNLIMIT_VALUE : fx.combo_count(carried)

/** The owner's next extra action, when the chain isn't over, the roll passes and `fits` holds. */
export function extraChain(fx: SkillEffect, carried: number | undefined, fits = (): boolean => true): boolean {
  const count = extraCount(fx, carried, fx.condition(1) !== 0)
  if (!count || !fx.roll(fx.cfg.power_supplement) || !fits()) {
    return false
  }
  fx.trigger_success()
  extraAction(fx, fx.owner, fx.condition(0), count)
  return true
}
