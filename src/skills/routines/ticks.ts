import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { Status } from '../Status'
import { HANDLE_STATUS_TYPE, STATUS_SORT } from '../StatusEnum'
import type { StatusList } from '../statusLists'
import { rivalsOf } from './shared'

const DAMAGE_OVER_TIME: StatusList = [HANDLE_STATUS_TYPE.LIMITED_SORT, STATUS_SORT.DOT]

/** The unit's damage over time. */
export const ticksOn = (fx: SkillEffect, unit: BattleUnit, list = DAMAGE_OVER_TIME): Status[] =>
  fx.collect_with_status_condition(unit, list)

/** The damage that these statuses do in one round. */
export const tickDamage = (statuses: readonly Status[]): number =>
  statuses.reduce((sum, status) => sum + status.dot_value * status.layer, 0)

/** The damage that these statuses would do until they end, or until the battle ends. */
export function damageToCome(fx: SkillEffect, statuses: readonly Status[]): number {
  const { max_round, current_round } = fx.owner.battle_field
  const left = max_round - current_round + 1
  return statuses.reduce((sum, one) => sum + one.dot_value * one.layer * Math.min(one.lifetime, left), 0)
}

/** The damage over time of all rivals, at most `power_supplement` of each. */
export const rivalTicks = (fx: SkillEffect): Status[] =>
  rivalsOf(fx.owner).flatMap((rival) => ticksOn(fx, rival).slice(0, fx.cfg.power_supplement))
