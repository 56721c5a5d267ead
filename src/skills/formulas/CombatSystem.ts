import type { AttributeAdjust, Attributes } from '../../battle/attributes'
import type { SkillConfigRow } from '../../battle/BattleCfg'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { AttackData, DamageResult, DefenceData, HealData, HealResult, HitData, PatientData } from '../records'
import type { Status } from '../Status'
import { CombatSystemMult } from './CombatSystemMult'
import { CombatSystemPlus } from './CombatSystemPlus'
import { combatConstants } from './constants'

/** The combat formulas of one set of game tables. They raise no events and change no unit. */
export interface CombatSystem {
  /** damage-over-time tags in the order of the tables */
  readonly DOT_TAG_TYPE: readonly number[]
  calc_damage(attack: AttackData, defence: DefenceData): DamageResult
  calc_damage_indirect(attack: AttackData, defence: DefenceData): DamageResult
  calc_dot_damage(attack: AttackData, defence: DefenceData, status: Status): number
  calc_heal(heal: HealData, patient: PatientData): HealResult
  calc_heal_indirect(heal: HealData, patient: PatientData): HealResult
  calc_hot_heal(heal: HealData, patient: PatientData): number
  is_status_hit(rate: number, giver: BattleUnit, acceptor: BattleUnit, hit: HitData): boolean
  resists_status(giver: BattleUnit, acceptor: BattleUnit, code: number): boolean
  calc_hudun_adjust(giver: Attributes, owner: Attributes): number
  /** the unit's attributes with the adjustment on top; read only */
  adjust_attribute(unit: BattleUnit, adjust: AttributeAdjust | undefined): Attributes
}

/** The multiplying formulas, or with the flag the adding ones. */
export function CombatSystemInit(row: SkillConfigRow, formulaFlag: boolean): CombatSystem {
  const constants = combatConstants(row)
  return formulaFlag ? new CombatSystemPlus(constants) : new CombatSystemMult(constants)
}
