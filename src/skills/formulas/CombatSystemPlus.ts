/*
 * Works out rates and factors by adding and subtracting instead of dividing. The damage modifiers
 * are signed thousandths in which 0 means no change; the damage methods sum five of them into a
 * single floored factor and apply it once to the base. Critical damage, heals and shields come out
 * as finished factors around 1 instead, so the two kinds of result must not be mixed.
 */
import type { Attributes } from '../../battle/attributes'
import { FixInRange } from '../../battle/Commfunc'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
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

/**
 * Both directions get the same limit; the floor for reductions comes later, in finalFactor, once
 * everything is summed.
 */
const bounded = (permille: number): number => FixInRange(permille, -UNLIMIT_VALUE, UNLIMIT_VALUE)

/**
 * Adding 1000 makes a sum of 0 the neutral factor 1. A sum of -200 gives 0.8, and -900 would give
 * 0.1 but is lifted to 0.3.
 */
const finalFactor = (effect: number, damage: number, vip: number, orienta: number, kind: number): number =>
  openEnded((effect + damage + vip + orienta + kind + DENOMINATOR) / DENOMINATOR, LOWEST_DAMAGE_FACTOR)

/** Increases less reductions of all kinds are summed up into one factor. */
export class CombatSystemPlus extends CombatFormulas {
  /**
   * One function under three names. As instance fields they are set only after the parent's
   * constructor has run, so that constructor must not call them.
   */
  readonly calc_final_damage_adjust = finalFactor
  readonly calc_final_indirect_damage_adjust = finalFactor
  readonly calc_final_dot_damage_adjust = finalFactor

  protected block_rate(A: Attributes, D: Attributes): number {
    // A plain difference that can go below zero: GEDANG 200 less JINGZHUN 100 plus EFFECT_GEDANG
    // 50 gives 150.
    return at(D, S.GEDANG) - at(A, S.JINGZHUN) + at(D, S.EFFECT_GEDANG) - at(A, S.EFFECT_JINGZHUN)
  }

  protected critical_rate(A: Attributes, D: Attributes): number {
    return at(A, S.BAOJI) - at(D, S.BAOJI_DIKANG) + at(A, S.EFFECT_BAOJI) - at(D, S.EFFECT_BAOJI_DIKANG)
  }

  protected pierced_defence(A: Attributes, D: Attributes): number {
    const pierced = at(A, S.POJIA) - at(D, S.POJIA_DIKANG) + at(A, S.EFFECT_POJIA) - at(D, S.EFFECT_POJIA_DIKANG)
    return pierced / DENOMINATOR
  }

  protected direct_damage(base: number, factors: DamageFactors, block: number): number {
    // Defence and block are factors already and stay outside the sum.
    const { defence, effect, damage, vip, orienta, kind } = factors
    return base * defence * block * this.calc_final_damage_adjust(effect, damage, vip, orienta, kind)
  }

  protected indirect_damage(base: number, factors: DamageFactors): number {
    const { defence, effect, damage, vip, orienta, kind } = factors
    return base * defence * this.calc_final_indirect_damage_adjust(effect, damage, vip, orienta, kind)
  }

  protected dot_damage(base: number, factors: DamageFactors): number {
    const { defence, effect, damage, vip, orienta, kind } = factors
    return base * defence * this.calc_final_dot_damage_adjust(effect, damage, vip, orienta, kind)
  }

  calc_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.ZENGSHANG) - at(D, S.JIANSHANG))
  }

  calc_vip_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.VIP_ZENGSHANG) - at(D, S.VIP_JIANSHANG))
  }

  calc_skill_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.JINENG_ZENGSHANG) - at(D, S.JINENG_JIANSHANG))
  }

  calc_normal_attack_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.PUGONG_ZENGSHANG) - at(D, S.PUGONG_JIANSHANG))
  }

  calc_skill_effect_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.EFFECT_ZENGSHANG) - at(D, S.EFFECT_JIANSHANG))
  }

  calc_orienta_damage_adjust(hit: Encounter): number {
    return bounded(classIncrease(hit) - classReduction(hit))
  }

  calc_indirect_damage_adjust(A: Attributes, D: Attributes): number {
    return bounded(at(A, S.JIANJIE_ZENGSHANG) - at(D, S.JIANJIE_JIANSHANG))
  }

  calc_dot_damage_adjust(A: Attributes, D: Attributes, status: Status): number {
    const [increase, reduction] = this.tag_slots(status)
    // Increases of 100 and 900 less a reduction of 250 give 750, which finalFactor turns into
    // 1.75.
    return bounded(at(A, S.DOT_ZENGSHANG) + at(A, increase) - (at(D, S.DOT_JIANSHANG) + at(D, reduction)))
  }

  /** Fights between players have no factor of their own here. */
  calc_pvp_adjust(): number {
    return 1
  }

  calc_critical_damage_adjust(A: Attributes, D: Attributes): number {
    const more =
      at(A, S.BAOSHANG) - at(D, S.BAOSHANG_DIKANG) + at(A, S.EFFECT_BAOSHANG) - at(D, S.EFFECT_BAOSHANG_DIKANG)
    // An increase of 500 gives 0.5 + 1.5 = 2.
    return openEnded(more / DENOMINATOR + 1.5, 1)
  }

  calc_heal_adjust(A: Attributes, D: Attributes): number {
    const more = at(A, S.HEAL_UP) - at(A, S.HEAL_DOWN) + at(D, S.HEALED_UP) - at(D, S.HEALED_DOWN)
    return openEnded((more + DENOMINATOR) / DENOMINATOR, 0)
  }

  calc_hudun_adjust(A: Attributes, D: Attributes): number {
    // Both sides share one sum: 250 given and 200 lost on receipt make 1.05, where the multiplying
    // formulas get 1.25 * 0.8 = 1.
    const more = at(A, S.SHIELD_UP) - at(A, S.SHIELD_DOWN) + at(D, S.SHIELDED_UP) - at(D, S.SHIELDED_DOWN)
    return openEnded((more + DENOMINATOR) / DENOMINATOR, 0)
  }
}
