import { AttributeAdjust, type Attributes, attrSlot } from '../../battle/attributes'
import { FixInRange, IsInRate, isAndBitSet, round } from '../../battle/Commfunc'
import { ATTRIBUTE_ID } from '../../battle/FightConst'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { SKILL_EFFECT_FLAG } from '../effects/flags'
import type { AttackData, DamageResult, DefenceData, HealData, HealResult, HitData, PatientData } from '../records'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import type { Status } from '../Status'
import { STATUS_SORT } from '../StatusEnum'
import type { CombatSystem } from './CombatSystem'
import type { CombatConstants } from './constants'
import { snapshot } from './snapshot'

/** A hit or heal: both units with their attributes. `A` acts, `D` receives. */
export interface Encounter {
  readonly attacker: BattleUnit
  readonly A: Attributes
  readonly defender: BattleUnit
  readonly D: Attributes
}

/** Factors by name, for the battle log. */
export type Factors = { readonly [name: string]: number }

/** The changes to the damage of one hit: multipliers in one set, per mille to add up in the other. */
export type DamageFactors = {
  readonly defence: number
  readonly damage: number
  readonly vip: number
  readonly orienta: number
  readonly effect: number
  /** of the kind of hit: normal attack, skill, indirect hit or tick */
  readonly kind: number
  readonly pvp: number
}

const KONGZHIMINGZHONG = attrSlot(ATTRIBUTE_ID.KONGZHIMINGZHONG)
const MIANKONG = attrSlot(ATTRIBUTE_ID.MIANKONG)
const XIAOGUO_MINGZHONG = attrSlot(ATTRIBUTE_ID.XIAOGUO_MINGZHONG)
const XIAOGUO_DIKANG = attrSlot(ATTRIBUTE_ID.XIAOGUO_DIKANG)
const FANGYU = attrSlot(ATTRIBUTE_ID.FANGYU)

/** Damage increases and reductions by the class of the other side. */
const CLASS_INCREASE = 3201
const CLASS_REDUCTION = 3202
const CLASS_STEP = 10

const NO_FACTORS: Factors = {}

export const LOWEST_DAMAGE_FACTOR = 0.3
/** The critical chance never falls below 5 %. */
export const LOWEST_CRITICAL_RATE = 50

export const at = (attributes: Attributes, slot: number): number => attributes[slot] as number
export const openEnded = (value: number, low: number): number => FixInRange(value, low, UNLIMIT_VALUE)

/**
 * The steps that both formula sets share: the base of a number, the order of random numbers, rounding and results. The sets
 * differ in how increases and reductions become factors, and in how the factors are combined.
 */
export abstract class CombatFormulas implements CombatSystem {
  readonly DOT_TAG_TYPE: readonly number[]
  constructor(protected readonly constants: CombatConstants) {
    this.DOT_TAG_TYPE = constants.DOT_TAG_TYPE
  }

  protected abstract block_rate(A: Attributes, D: Attributes): number
  protected abstract critical_rate(A: Attributes, D: Attributes): number
  /** the share of the defence that armour break goes through */
  protected abstract pierced_defence(A: Attributes, D: Attributes): number
  /** how the factors meet; `block` is 1 for a hit that isn't blocked */
  protected abstract direct_damage(base: number, factors: DamageFactors, block: number): number
  protected abstract indirect_damage(base: number, factors: DamageFactors): number
  protected abstract dot_damage(base: number, factors: DamageFactors): number
  abstract calc_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_vip_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_skill_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_normal_attack_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_skill_effect_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_orienta_damage_adjust(hit: Encounter): number
  abstract calc_indirect_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_dot_damage_adjust(A: Attributes, D: Attributes, status: Status): number
  abstract calc_pvp_adjust(A: Attributes, D: Attributes): number
  abstract calc_critical_damage_adjust(A: Attributes, D: Attributes): number
  abstract calc_heal_adjust(A: Attributes, D: Attributes): number
  /** how much stronger or weaker a shield gets from its giver and its owner */
  abstract calc_hudun_adjust(A: Attributes, D: Attributes): number

  calc_damage(data: AttackData, defence: DefenceData): DamageResult {
    const result = damageResult(data, defence)
    const hit = encounter(data, defence)
    const { attacker, defender, A, D } = hit
    const base = attackBase(data, hit)
    const cap = Math.min(data.max_damage, UNLIMIT_VALUE)
    if (isTrueHit(data)) {
      result.damage = round(FixInRange(base, 1, cap))
      attacker.reporter.report_damage(hit, base, result, NO_FACTORS)
      return result
    }
    if (!attacker.is_friendly(defender) && this.is_target_dodged(data, defence)) {
      result.is_dodged = true
      return result
    }
    const stream = attacker.battleFieldId
    result.is_block = this.is_target_block(A, D, stream)
    result.is_critical = !data.skip_critical && this.is_critical(A, D, stream)
    const kind = data.skill_effect.owner_skill.is_normal_attack
      ? this.calc_normal_attack_damage_adjust(A, D)
      : this.calc_skill_damage_adjust(A, D)
    const factors = this.damage_factors(hit, data, kind)
    const plain = this.direct_damage(base, factors, result.is_block ? this.constants.def_block_minus : 1)
    const value = result.is_critical ? plain * this.calc_critical_damage_adjust(A, D) : plain
    result.damage = round(FixInRange(value, 1, cap)) + data.damage_additional
    attacker.reporter.report_damage(hit, base, result, factors)
    return result
  }

  calc_damage_indirect(data: AttackData, defence: DefenceData): DamageResult {
    const result = damageResult(data, defence)
    const hit = encounter(data, defence)
    const { attacker, A, D } = hit
    const cap = Math.min(data.max_damage, UNLIMIT_VALUE)
    result.is_critical = has(data, SKILL_EFFECT_FLAG.ENABLE_CRITICAL) && this.is_critical(A, D, attacker.battleFieldId)
    const base = attackBase(data, hit) * (result.is_critical ? this.calc_critical_damage_adjust(A, D) : 1)
    if (isTrueHit(data)) {
      result.damage = round(FixInRange(base, 1, cap))
      attacker.reporter.report_damage_indirect(hit, base, result, NO_FACTORS)
      return result
    }
    const factors = this.damage_factors(hit, data, this.calc_indirect_damage_adjust(A, D))
    result.damage = round(FixInRange(this.indirect_damage(base, factors), 1, cap)) + data.damage_additional
    attacker.reporter.report_damage_indirect(hit, base, result, factors)
    return result
  }

  /** The damage of one tick of a damage-over-time status, fixed when the status is attached. */
  calc_dot_damage(data: AttackData, defence: DefenceData, status: Status): number {
    const hit = encounter(data, defence)
    const base = baseByAttribute(data, hit)
    const factors = this.damage_factors(hit, data, this.calc_dot_damage_adjust(hit.A, hit.D, status))
    const damage = FixInRange(this.dot_damage(base, factors), 1, data.max_damage)
    hit.attacker.reporter.report_dot_damage(hit, base, damage, factors)
    return round(damage)
  }

  calc_heal(data: HealData, patient: PatientData): HealResult {
    const heal = encounter(data, patient)
    const base = data.heal || baseByAttribute(data, heal)
    const factor = this.calc_heal_adjust(heal.A, heal.D)
    const cap = Math.min(data.max_heal, UNLIMIT_VALUE)
    const amount = has(data, SKILL_EFFECT_FLAG.TRUE_HEAL)
      ? round(FixInRange(base, 1, cap))
      : round(FixInRange(base * factor, 1, cap)) + data.heal_additional
    const result = healResult(data, patient, amount)
    heal.attacker.reporter.report_heal(heal, base, result, { heal: factor })
    return result
  }

  calc_heal_indirect(data: HealData, patient: PatientData): HealResult {
    return this.calc_heal(data, patient)
  }

  /** The healing of one tick of a heal-over-time status. */
  calc_hot_heal(data: HealData, patient: PatientData): number {
    const heal = encounter(data, patient)
    const base = baseByAttribute(data, heal)
    const factor = this.calc_heal_adjust(heal.A, heal.D)
    const amount = FixInRange(base * factor, 1, data.max_heal)
    heal.attacker.reporter.report_dot_heal(heal, base, amount, { heal: factor })
    return round(amount)
  }

  adjust_attribute(unit: BattleUnit, adjust: AttributeAdjust | undefined): Attributes {
    return snapshot(unit, adjust)
  }

  /** Nothing dodges; hit and dodge attributes have no effect. */
  is_target_dodged(_data: AttackData, _defence: DefenceData): boolean {
    return false
  }

  is_target_block(A: Attributes, D: Attributes, stream: number): boolean {
    return IsInRate(FixInRange(this.block_rate(A, D), 0, DENOMINATOR), DENOMINATOR, stream)
  }

  is_critical(A: Attributes, D: Attributes, stream: number): boolean {
    const rate = FixInRange(this.critical_rate(A, D), LOWEST_CRITICAL_RATE, DENOMINATOR)
    return IsInRate(rate, DENOMINATOR, stream)
  }

  /** Whether a status gets through to a unit; one draw in any case. */
  is_status_hit(rate: number, giver: BattleUnit, acceptor: BattleUnit, hit: HitData): boolean {
    const status = giver.rules.status(hit.code)
    switch (status?.cfg.sort) {
      case STATUS_SORT.DOT:
        return this.is_dot_status_hit(rate, giver, acceptor, hit, this.dot_tag(status.tags))
      case STATUS_SORT.CONTROL:
        return this.is_control_status_hit(rate, giver, acceptor, hit)
      default:
        return IsInRate(rate, DENOMINATOR, giver.battleFieldId)
    }
  }

  /** Whether the acceptor's resistance takes something of the chance of a status. */
  resists_status(giver: BattleUnit, acceptor: BattleUnit, code: number): boolean {
    const status = giver.rules.status(code)
    const hit = { code, attribute_adjust: new AttributeAdjust() }
    switch (status?.cfg.sort) {
      case STATUS_SORT.DOT:
        return (this.dot_share(giver, acceptor, hit, this.dot_tag(status.tags)) ?? 0) < DENOMINATOR
      case STATUS_SORT.CONTROL:
        return this.control_share(giver, acceptor, hit) < DENOMINATOR
      default:
        return false
    }
  }

  private dot_tag(tags: number): number {
    return this.DOT_TAG_TYPE.find((one) => isAndBitSet(tags, one)) ?? 0
  }

  /** The share that hit and resistance leave of a chance, in thousandths. */
  private control_share(giver: BattleUnit, acceptor: BattleUnit, hit: HitData): number {
    const resisted = hit.attribute_adjust.get(ATTRIBUTE_ID.MIANKONG)
    return (
      DENOMINATOR + at(giver.current_attribute, KONGZHIMINGZHONG) - at(acceptor.current_attribute, MIANKONG) - resisted
    )
  }

  is_control_status_hit(rate: number, giver: BattleUnit, acceptor: BattleUnit, hit: HitData): boolean {
    const chance = this.control_share(giver, acceptor, hit)
    return IsInRate(FixInRange((rate * chance) / DENOMINATOR, 0, DENOMINATOR), DENOMINATOR, giver.battleFieldId)
  }

  /** The same for damage over time; nothing for a tag that the tag maps don't know. */
  private dot_share(giver: BattleUnit, acceptor: BattleUnit, hit: HitData, tag: number): number | undefined {
    const bonus = this.constants.tag_to_attribute_mingzhong.get(tag)
    const resistance = this.constants.tag_to_attribute_kangxing.get(tag)
    if (bonus === undefined || resistance === undefined) {
      return undefined
    }
    const G = giver.current_attribute
    const T = acceptor.current_attribute
    const adjust = hit.attribute_adjust
    return (
      DENOMINATOR +
      at(G, XIAOGUO_MINGZHONG) +
      at(G, attrSlot(bonus)) -
      at(T, XIAOGUO_DIKANG) -
      at(T, attrSlot(resistance)) -
      adjust.get(ATTRIBUTE_ID.XIAOGUO_DIKANG) -
      adjust.get(resistance)
    )
  }

  /** A tag that the tag maps don't know never hits. */
  is_dot_status_hit(rate: number, giver: BattleUnit, acceptor: BattleUnit, hit: HitData, tag: number): boolean {
    const chance = this.dot_share(giver, acceptor, hit, tag) ?? 0
    return IsInRate(FixInRange((rate * chance) / DENOMINATOR, 0, DENOMINATOR), DENOMINATOR, giver.battleFieldId)
  }

  /** The slots of the increase and the reduction of a status's kind of damage over time. */
  protected tag_slots(status: Status): [increase: number, reduction: number] {
    const tag = status.get_dot_tag() ?? 0
    const { tag_to_attribute_zengshang, tag_to_attribute_jianshang } = this.constants
    return [attrSlot(tag_to_attribute_zengshang.get(tag) ?? 0), attrSlot(tag_to_attribute_jianshang.get(tag) ?? 0)]
  }

  /**
   * The share of damage that the defence lets through: defence counts less the more of it is pierced, and less at higher
   * battle levels.
   */
  calc_defence_minus({ attacker, A, D }: Encounter): number {
    const pierced = FixInRange(this.pierced_defence(A, D), 0, 1)
    const { defence_minus_constant_1, defence_minus_constant_2 } = this.constants
    const defence = at(D, FANGYU) * (1 - pierced)
    const level = attacker.battle_field.battle_level
    const whole = defence + defence_minus_constant_1 + level * defence_minus_constant_2
    return FixInRange(1 - defence / whole, LOWEST_DAMAGE_FACTOR, 1)
  }

  private damage_factors(hit: Encounter, data: AttackData, kind: number): DamageFactors {
    const { A, D } = hit
    return {
      defence: has(data, SKILL_EFFECT_FLAG.IGNORE_DEFENCE) ? 1 : this.calc_defence_minus(hit),
      damage: this.calc_damage_adjust(A, D),
      vip: this.calc_vip_damage_adjust(A, D),
      orienta: this.calc_orienta_damage_adjust(hit),
      effect: this.calc_skill_effect_damage_adjust(A, D),
      kind,
      pvp: this.calc_pvp_adjust(A, D),
    }
  }
}

/** The acting side's increase against the class of the other one. */
export const classIncrease = ({ A, defender }: Encounter): number =>
  at(A, attrSlot(CLASS_INCREASE + CLASS_STEP * (defender.cfg?.orienta ?? 0)))

/** The other side's reduction against the class of the acting one. */
export const classReduction = ({ D, attacker }: Encounter): number =>
  at(D, attrSlot(CLASS_REDUCTION + CLASS_STEP * (attacker.cfg?.orienta ?? 0)))

const has = (data: AttackData | HealData, flag: number): boolean => data.skill_effect.has_flag(flag)

/** Deals its base value, without any attributes. */
const isTrueHit = (data: AttackData): boolean => data.skip_formula || has(data, SKILL_EFFECT_FLAG.TRUE_DAMAGE)

const encounter = (data: AttackData | HealData, other: DefenceData): Encounter => ({
  attacker: data.owner,
  A: snapshot(data.owner, data.attribute_adjust),
  defender: other.owner,
  D: snapshot(other.owner, other.attribute_adjust),
})

function baseByAttribute(data: AttackData | HealData, { A, D }: Encounter): number {
  const source = has(data, SKILL_EFFECT_FLAG.BASE_FACTOR_BY_TARGET) ? D : A
  return (at(source, attrSlot(data.base_factor_by_attr_id)) * data.skill_factor) / DENOMINATOR
}

const attackBase = (data: AttackData, hit: Encounter): number =>
  (data.damage === 0 ? baseByAttribute(data, hit) : data.damage) + data.base_adjust

const damageResult = (data: AttackData, defence: DefenceData): DamageResult => ({
  disable_counter: data.disable_counter,
  is_combo: data.is_combo,
  is_counter: data.is_counter,
  is_extra_action: data.is_extra_action,
  combo_hit_count: data.combo_hit_count,
  attacker: data.owner,
  defender: defence.owner,
  skill_effect: data.skill_effect,
  damage: 0,
  is_dodged: false,
  is_block: false,
  is_critical: false,
  ignore_shield: data.ignore_shield,
  attack_data: data,
  defence_data: defence,
  intervene_data: undefined,
  status: undefined,
})

const healResult = (data: HealData, patient: PatientData, heal: number): HealResult => ({
  disable_counter: data.disable_counter,
  is_combo: data.is_combo,
  is_counter: data.is_counter,
  is_extra_action: data.is_extra_action,
  combo_hit_count: data.combo_hit_count,
  healer: data.owner,
  patient: patient.owner,
  skill_effect: data.skill_effect,
  heal,
  heal_data: data,
  patient_data: patient,
  status: undefined,
})
