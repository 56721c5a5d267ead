/*
 * Works out rates and factors from the attributes of the two sides, counted in thousandths, and
 * multiplies them into damage. Where an increase is divided by a reduction, 1 means no change, and
 * a floor keeps heavy reduction from wiping out a hit. The damage methods receive their factors
 * ready made and only multiply. The class stores nothing of its own between calls.
 */
import type { Attributes } from '../../battle/attributes'
import { DENOMINATOR } from '../SkillUtils'
import type { Status } from '../Status'
import {
  at,
  CombatFormulas,
  classIncrease,
  classReduction,
  type DamageFactors,
  type Encounter,
  LOWEST_DAMAGE_FACTOR,
  openEnded,
} from './CombatFormulas'
import * as S from './slots'

const LOWEST_PVP_FACTOR = 0.2

/** A negative reduction, which would make less than 1000 of the lower number, counts as none. */
const share = (raised: number, reduced: number, low = LOWEST_DAMAGE_FACTOR): number =>
  openEnded(raised / Math.max(reduced, DENOMINATOR), low)

/**
 * An increase of 200 against a reduction of 500 gives 1200 / 1500 = 0.8.
 */
const ratio = (increase: number, reduction: number): number => share(DENOMINATOR + increase, DENOMINATOR + reduction)

/** Increases and reductions of each kind make a factor of their own, and all factors are multiplied. */
export class CombatSystemMult extends CombatFormulas {
  /**
   * The quotient is scaled to thousandths and the neutral 1000 taken off again, so two empty sides
   * give 0. GEDANG 500 against JINGZHUN 250 gives 1200 - 1000 = 200; the effect values are added
   * flat.
   */
  protected block_rate(A: Attributes, D: Attributes): number {
    return (
      ((DENOMINATOR + at(D, S.GEDANG)) / (DENOMINATOR + at(A, S.JINGZHUN))) * DENOMINATOR +
      at(D, S.EFFECT_GEDANG) -
      at(A, S.EFFECT_JINGZHUN) -
      DENOMINATOR
    )
  }

  protected critical_rate(A: Attributes, D: Attributes): number {
    return (
      ((DENOMINATOR + at(A, S.BAOJI)) / (DENOMINATOR + at(D, S.BAOJI_DIKANG))) * DENOMINATOR +
      at(A, S.EFFECT_BAOJI) -
      at(D, S.EFFECT_BAOJI_DIKANG) -
      DENOMINATOR
    )
  }

  /**
   * The share of the defence that is ignored. The -1 within byEffect takes off the neutral
   * quotient, so empty sides give 0, and POJIA 1000 against 0 gives 2 - 1 = 1.
   */
  protected pierced_defence(A: Attributes, D: Attributes): number {
    const byEffect = (at(A, S.EFFECT_POJIA) - at(D, S.EFFECT_POJIA_DIKANG) - DENOMINATOR) / DENOMINATOR
    return (DENOMINATOR + at(A, S.POJIA)) / (DENOMINATOR + at(D, S.POJIA_DIKANG)) + byEffect
  }

  protected direct_damage(base: number, factors: DamageFactors, block: number): number {
    const { defence, damage, vip, kind, effect, orienta, pvp } = factors
    return base * defence * damage * vip * kind * effect * orienta * block * pvp
  }

  protected indirect_damage(base: number, factors: DamageFactors): number {
    const { defence, damage, vip, orienta, kind, effect, pvp } = factors
    return base * defence * damage * vip * orienta * kind * effect * pvp
  }

  protected dot_damage(base: number, factors: DamageFactors): number {
    return this.indirect_damage(base, factors)
  }

  calc_damage_adjust(A: Attributes, D: Attributes): number {
    return ratio(at(A, S.ZENGSHANG), at(D, S.JIANSHANG))
  }

  calc_vip_damage_adjust(A: Attributes, D: Attributes): number {
    // A difference, not a quotient, so a negative reduction does raise the factor: -500 gives 1.5.
    // The floor of 300 applies before the division and means 0.3.
    return openEnded(DENOMINATOR + at(A, S.VIP_ZENGSHANG) - at(D, S.VIP_JIANSHANG), 300) / DENOMINATOR
  }

  calc_skill_damage_adjust(A: Attributes, D: Attributes): number {
    return ratio(at(A, S.JINENG_ZENGSHANG), at(D, S.JINENG_JIANSHANG))
  }

  calc_normal_attack_damage_adjust(A: Attributes, D: Attributes): number {
    return ratio(at(A, S.PUGONG_ZENGSHANG), at(D, S.PUGONG_JIANSHANG))
  }

  calc_skill_effect_damage_adjust(A: Attributes, D: Attributes): number {
    // MIANSHANG_WUSHI first cancels its share of the reduction: 400 with 500 ignored leaves 200,
    // hence a factor of 0.8.
    const reduction = (at(D, S.EFFECT_JIANSHANG) * (DENOMINATOR - at(A, S.MIANSHANG_WUSHI))) / DENOMINATOR
    return openEnded(DENOMINATOR + at(A, S.EFFECT_ZENGSHANG) - reduction, 300) / DENOMINATOR
  }

  calc_orienta_damage_adjust(hit: Encounter): number {
    return ratio(classIncrease(hit), classReduction(hit))
  }

  calc_indirect_damage_adjust(A: Attributes, D: Attributes): number {
    return ratio(at(A, S.JIANJIE_ZENGSHANG), at(D, S.JIANJIE_JIANSHANG))
  }

  calc_dot_damage_adjust(A: Attributes, D: Attributes, status: Status): number {
    const [increase, reduction] = this.tag_slots(status)
    return share(
      DENOMINATOR + at(A, S.DOT_ZENGSHANG) + at(A, increase),
      DENOMINATOR + at(D, S.DOT_JIANSHANG) + at(D, reduction),
    )
  }

  calc_pvp_adjust(A: Attributes, D: Attributes): number {
    // The reduction counts double: 500 gives 1000 / 2000 = 0.5, and 5000 would give about 0.09 but
    // stops at 0.2.
    return share(DENOMINATOR + at(A, S.PVP_ZENGSHANG), DENOMINATOR + 2 * at(D, S.PVP_MIANSHANG), LOWEST_PVP_FACTOR)
  }

  calc_critical_damage_adjust(A: Attributes, D: Attributes): number {
    const byEffect = (at(A, S.EFFECT_BAOSHANG) - at(D, S.EFFECT_BAOSHANG_DIKANG)) / DENOMINATOR
    const own = (DENOMINATOR + at(A, S.BAOSHANG)) / (DENOMINATOR + at(D, S.BAOSHANG_DIKANG))
    // Empty sides give 1 + 0 + 0.5 = 1.5. The floor of 1 keeps a critical hit from dealing less
    // than a normal one.
    return openEnded(own + byEffect + 0.5, 1)
  }

  calc_heal_adjust(A: Attributes, D: Attributes): number {
    // Each side is floored before the product, otherwise two negative sides would multiply into a
    // positive factor.
    return givenAndReceived(
      DENOMINATOR + at(A, S.HEAL_UP) - at(A, S.HEAL_DOWN),
      DENOMINATOR + at(D, S.HEALED_UP) - at(D, S.HEALED_DOWN),
    )
  }

  calc_hudun_adjust(A: Attributes, D: Attributes): number {
    return givenAndReceived(
      DENOMINATOR + at(A, S.SHIELD_UP) - at(A, S.SHIELD_DOWN),
      DENOMINATOR + at(D, S.SHIELDED_UP) - at(D, S.SHIELDED_DOWN),
    )
  }
}

/** The factor of one side times the factor of the other; neither falls below zero. */
const givenAndReceived = (given: number, received: number): number =>
  ((openEnded(given, 0) / DENOMINATOR) * openEnded(received, 0)) / DENOMINATOR
