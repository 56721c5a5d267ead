/*
 * Changes what a struck unit suffers, at two moments. Before the formula runs, routines add
 * attribute amounts to the defence data of the hit; once the damage is known, others rewrite
 * `result.damage` and may also heal, attach, cover or strike. They work on the result object they
 * are handed, so a later routine sees the number that an earlier one left. Damage is rewritten
 * through `changeDamage`, which also counts the success, and a routine that doesn't apply returns
 * false before touching the hit.
 */
import { AttributeAdjust } from '../../battle/attributes'
import { round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { DamageResult, DefenceData } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { extraAction } from './orders'
import { attachToScan, attributeShare, healFor, isNth, neededGiver, roundedShare, strikeFor } from './shared'

/** An attribute that no formula reads; the server writes it, too. */
const SPARE_ATTRIBUTE = 2207

/**
 * The constant true lets callers put this last in an `&&` chain and return the outcome as it is.
 */
function harden(fx: SkillEffect, defence: DefenceData, attribute: number, amount: number): true {
  defence.attribute_adjust.add(attribute, amount)
  fx.trigger_success()
  return true
}

/** The more statuses of the list the unit has, the harder the owner's side is to hurt. */
function hardenByStatuses(fx: SkillEffect, unit: BattleUnit, defence: DefenceData): boolean {
  const { power, power_supplement, condition, status_id } = fx.cfg
  const found = fx.collect_with_status_condition(unit, status_id).length
  // `condition[0]` is an optional ceiling: with three statuses found, a ceiling of 2 and a power
  // of 250, 500 is added. When none is found no success is counted.
  const counted = condition ? Math.min(found, fx.condition(0)) : found
  return found > 0 && harden(fx, defence, power_supplement, power * counted)
}

// changes in these routines hold for this hit's formula
const beforeInjured = routines(Ev.BEFORE_INJURED, {
  changeSpareAttribute: {
    sort: 202000,
    p: { power: 'amount' },
    run: (fx, _unit, _attacker, _attack, defence) => harden(fx, defence, SPARE_ATTRIBUTE, fx.cfg.power),
  },
  harden: {
    sort: 202001,
    p: { power: 'amount', power_supplement: 'attr' },
    run: (fx, unit, attacker, _attack, defence) =>
      fx.check(unit, attacker) && harden(fx, defence, fx.cfg.power_supplement, fx.cfg.power),
  },
  hardenPerOwnStatus: {
    sort: 202002,
    p: { power: 'amount', power_supplement: 'attr', condition: ['count?'], status_id: 'statuses' },
    run: (fx, unit, _attacker, _attack, defence) => hardenByStatuses(fx, unit, defence),
  },
  actEveryNthHit: {
    sort: 202003,
    p: { power: 'count', condition: ['skill', 'strength'] },
    run(fx) {
      // With a power of 3 the first two hits end here, and the third gives the owner one extra
      // action with skill `condition[0]` at strength `condition[1]`.
      if (!isNth(fx, fx.cfg.power)) {
        return false
      }
      fx.trigger_success()
      extraAction(fx, fx.owner, fx.condition(0), 1, { skill_factor: fx.condition(1) })
      return true
    },
  },
  hardenPerAttackerStatus: {
    sort: 202004,
    p: { power: 'amount', power_supplement: 'attr', condition: ['count?'], status_id: 'statuses' },
    run: (fx, _unit, attacker, _attack, defence) => hardenByStatuses(fx, attacker, defence),
  },
})

/**
 * Takes the new damage, not a difference, and counts a success even if the number stays the same,
 * so callers must settle beforehand that the effect applies.
 */
function changeDamage(fx: SkillEffect, result: DamageResult, damage: number): true {
  result.damage = damage
  fx.trigger_success()
  return true
}

type Injured = (fx: SkillEffect, unit: BattleUnit, attacker: BattleUnit, result: DamageResult) => boolean

/** No hit takes more than a share of the unit's attribute. */
export const capDamage: Injured = (fx, unit, _attacker, result) => {
  const cap = roundedShare(fx.cfg.power, unit.attr(fx.cfg.power_supplement))
  // A hit equal to the cap passes without a success. At 300 permille of 100, a hit of 100 becomes
  // 30 and one of 20 stays.
  return result.damage > 0 && result.damage > cap && changeDamage(fx, result, cap)
}

export const ignoreDamage: Injured = (fx, unit, _attacker, result) =>
  fx.check(fx.owner, unit) && changeDamage(fx, result, 0)

/** Lessens damage above a share of the owner's attribute; `condition[0]` 1 sets single-target hits apart. */
export const dampen: Injured = (fx, unit, _attacker, result) => {
  const { power, power_supplement } = fx.cfg
  if (!fx.check(fx.owner, unit) || result.damage <= attributeShare(fx, 1)) {
    return false
  }
  // What counts is how many targets the striking skill may have, not how many it has found.
  const isSingle = fx.condition(0) === 1 && result.skill_effect.cfg.target_max_num === 1
  // The share is taken from the whole damage, not from the excess: with a limit of 50 and 300
  // permille, 60 loses 18 and becomes 42, while 50 passes whole.
  const part = roundedShare(isSingle ? power_supplement : power, result.damage)
  return changeDamage(fx, result, result.damage - part)
}

/** The weakest unit among those that the attack strikes and the owner may cover; the first among equals. */
function unitToCover(fx: SkillEffect, result: DamageResult): BattleUnit | undefined {
  let weakest: BattleUnit | undefined
  for (const unit of result.attack_data.targets) {
    const needsCover = fx.check(fx.owner, unit) && unit.is_alive() && !unit.is_in_black_room()
    // The strict comparison keeps the earlier unit when HP are equal. HP count as they are, not as
    // a share of the maximum.
    if (needsCover && (!weakest || unit.hp < weakest.hp)) {
      weakest = unit
    }
  }
  return weakest
}

/** The part of a hit that the owner takes in a teammate's place. */
function coverHit(fx: SkillEffect, covered: BattleUnit, result: DamageResult, damage: number): DamageResult {
  // Combo and counter marks carry over from the covered hit, while dodge, block and critical start
  // as false, since the damage is already worked out. The fresh adjustment keeps the covered
  // unit's hardening off the owner, and the cover has no cover of its own.
  const { disable_counter, combo_hit_count, is_combo, is_counter, attacker, attack_data } = result
  return {
    disable_counter,
    is_combo,
    is_counter,
    is_extra_action: false,
    combo_hit_count,
    attacker,
    defender: fx.owner,
    skill_effect: fx,
    damage,
    is_dodged: false,
    is_block: false,
    is_critical: false,
    ignore_shield: false,
    attack_data,
    defence_data: { owner: fx.owner, attribute_adjust: new AttributeAdjust() },
    intervene_data: undefined,
    status: undefined,
    is_intervened: true,
    inter_aimidx: covered.pos,
  }
}

// the damage is known and hasn't reached the HP yet
const afterInjured = routines(Ev.AFTER_INJURED, {
  ignoreDamage: { sort: 203000, run: ignoreDamage },
  // the unit whose status has taught the skill gets a part of the damage back
  returnDamageToGiver: {
    sort: 203001,
    p: { power: 'permille' },
    run(fx, unit, _attacker, result) {
      const giver = neededGiver(fx, 1, 'skill_effect[%$][%$] has no giver, check it!')
      if (!giver) {
        return false
      }
      // Of 101 at 100 permille, 11 go back and 90 stay. A part of zero still counts as a success
      // but strikes nobody.
      const part = Math.ceil((result.damage * fx.cfg.power) / DENOMINATOR)
      changeDamage(fx, result, result.damage - part)
      if (part > 0) {
        strikeFor(fx, [giver], part, undefined, unit)
      }
      return true
    },
  },
  coverWeakest: {
    sort: 203002,
    p: { power: 'permille' },
    run(fx, unit, _attacker, result) {
      const { owner } = fx
      // The result has room for one cover, so a hit that already has one is left alone.
      if (result.intervene_data || !owner.can_action()[0] || !fx.check(owner, unit)) {
        return false
      }
      // The routine runs for one struck unit at a time, so the choice is made anew among all
      // targets, and the hit passes uncovered unless this unit is the one chosen.
      if (unitToCover(fx, result) !== unit) {
        return false
      }
      // The owner's part is rounded down and the unit keeps the remainder, so the two add up to
      // the whole: 301 at 500 permille splits into 150 and 151. The owner's HP aren't touched
      // here; its part travels with the result as `intervene_data`.
      const taken = Math.floor((result.damage * fx.cfg.power) / DENOMINATOR)
      const cover = coverHit(fx, unit, result, taken)
      result.intervene_data = cover
      changeDamage(fx, result, result.damage - taken)
      owner.reporter.on_intervene(owner, unit, cover)
      return true
    },
  },
  replaceDamage: {
    sort: 203003,
    p: { power: 'amount', condition: 'statuses?', status_id: 'attach?' },
    run(fx, unit, _attacker, result) {
      const { owner, cfg } = fx
      // The number replaces the damage whatever it was, so a smaller hit grows to it.
      changeDamage(fx, result, cfg.power)
      fx.attach([unit])
      if (cfg.condition) {
        fx.remove_status_for(owner, cfg.condition)
      }
      return true
    },
  },
  dampenHeavyDamage: {
    sort: 203004,
    p: { power: 'permille', condition: 'cap?' },
    run(fx, unit, _attacker, result) {
      if (!fx.check(fx.owner, unit) || result.damage <= attributeShare(fx, 0)) {
        return false
      }
      return changeDamage(fx, result, result.damage - roundedShare(fx.cfg.power, result.damage))
    },
  },
  // a pool that is filled once and only shrinks
  absorbFromPool: {
    sort: 203005,
    p: { power: 'permille', condition: 'cap' },
    init(fx) {
      // At 800 permille of an attribute of 100 the pool starts at 80. It lasts from hit to hit and
      // is common to all units that the owner protects.
      fx.data = round(attributeShare(fx, 0))
    },
    run(fx, unit, _attacker, result) {
      if (!fx.check(fx.owner, unit) || fx.data <= 0) {
        return false
      }
      // With 30 left in the pool, a hit of 100 loses 30 instead of 50.
      const absorbed = Math.min(roundedShare(fx.cfg.power, result.damage), fx.data)
      fx.data -= absorbed
      return changeDamage(fx, result, result.damage - absorbed)
    },
  },
  healByDamageTaken: {
    sort: 203006,
    p: { power: 'permille' },
    run(fx, unit, attacker, result) {
      const heal = roundedShare(fx.cfg.power, result.damage)
      if (heal <= 0) {
        return false
      }
      fx.trigger_success()
      const targets = fx.scan(unit, attacker)
      // The heal is made in the name of the status's giver if a status brought the skill,
      // otherwise in the owner's.
      healFor(fx, targets, heal, fx.owner, { owner: fx.owner_status?.giver ?? fx.owner })
      return true
    },
  },
  healInsteadOfDamage: {
    sort: 203007,
    p: { power: 'permille?', power_supplement: 'attr', condition: 'statuses?', status_id: 'attach?' },
    run(fx, unit, _attacker, result) {
      const { cfg } = fx
      const giver = neededGiver(fx)
      if (!giver || !fx.check(fx.owner, unit)) {
        return false
      }
      changeDamage(fx, result, 0)
      if (cfg.power > 0) {
        fx.heal([unit], { owner: giver })
      }
      fx.attach([unit])
      // Here the struck unit loses the statuses, unlike in `replaceDamage`, where the owner does.
      if (cfg.condition) {
        fx.remove_status_for(unit, cfg.condition)
      }
      return true
    },
  },
  attachOnDamage: {
    sort: 203008,
    p: { status_id: 'attach' },
    run: (fx, unit, attacker) => attachToScan(fx, unit, attacker),
  },
  // a part of the damage comes later: the given status keeps it, shared out over its rounds
  delayDamage: {
    sort: 203009,
    p: { power: 'permille', power_supplement: 'status' },
    run(fx, unit, _attacker, result) {
      if (result.damage <= 0 || !fx.check(fx.owner, unit)) {
        return false
      }
      const part = roundedShare(fx.cfg.power, result.damage)
      changeDamage(fx, result, result.damage - part)
      const status = fx.give(fx.owner, fx.cfg.power_supplement)
      if (status) {
        // `data` holds the amount for one round: 50 put off over a lifetime of five makes 10.
        status.data = round(part / status.cfg.lifetime)
      }
      return true
    },
  },
  capDamage: { sort: 203010, p: { power: 'limit', power_supplement: 'attr' }, run: capDamage },
  // the unit and its friends share the damage
  shareDamage: {
    sort: 203011,
    p: { power: 'permille' },
    run(fx, unit, attacker, result) {
      const sharers = fx.scan(unit)
      // The struck unit bears a portion too, hence the one added to the sharers: 900 permille of
      // 100 over three units is 30 each. A portion that rounds to zero leaves the hit whole.
      const damage = round((fx.cfg.power / DENOMINATOR / (sharers.length + 1)) * result.damage)
      if (sharers.length === 0 || damage <= 0) {
        return false
      }
      changeDamage(fx, result, damage)
      strikeFor(fx, sharers, damage, undefined, attacker)
      return true
    },
  },
  dampenAndStealStatus: {
    sort: 203012,
    p: { power: 'rate', power_supplement: 'permille', condition: 'statuses' },
    run(fx, unit, _attacker, result) {
      const { power, power_supplement, condition = [] } = fx.cfg
      // The roll decides about both the cut and the theft. If there is no thief or no fitting
      // status, the cut still holds.
      if (!fx.roll(power)) {
        return false
      }
      changeDamage(fx, result, round(result.damage * (1 - power_supplement / DENOMINATOR)))
      const [thief] = fx.scan()
      const [status] = fx.collect_with_status_condition(unit, condition)
      if (thief && status) {
        thief.steal_status_from(fx, unit, status)
      }
      return true
    },
  },
  dampenDamage: {
    sort: 203013,
    p: { power: 'permille', power_supplement: 'permille', condition: ['flag?', 'permille?', 'attr?'] },
    run: dampen,
  },
  // a status is used up to turn a heavy blow into a heal
  turnBlowIntoHeal: {
    sort: 203014,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'permille', 'attr'] },
    run(fx, unit, _attacker, result) {
      const { owner, cfg } = fx
      // The limit isn't rounded, and a hit equal to it counts as heavy, whereas `dampen` lets an
      // equal hit pass.
      const heavy = (cfg.power / DENOMINATOR) * owner.attr(cfg.power_supplement)
      if (owner.has_status(fx.condition(0)) === 0 || result.damage < heavy) {
        return false
      }
      changeDamage(fx, result, 0)
      owner.remove_status(fx.condition(0), 1)
      fx.heal([unit], { base_factor_by_attr_id: fx.condition(2), skill_factor: fx.condition(1) })
      return true
    },
  },
  dampenCombo: {
    sort: 203015,
    p: { power: 'permille', condition: ['flag?'] },
    run(fx, _unit, _attacker, result) {
      const wantsNormal = fx.condition(0) === 1
      const fits = result.is_combo && (!wantsNormal || result.skill_effect.owner_skill.is_normal_attack)
      // Here the share is what remains, not what is cut: 300 permille of 100 leaves 30.
      return fits && changeDamage(fx, result, roundedShare(fx.cfg.power, result.damage))
    },
  },
  payStatusToIgnoreDamage: {
    sort: 203016,
    p: { power: 'status', power_supplement: 'count?' },
    run(fx, _unit, _attacker, result) {
      const { owner, cfg } = fx
      // The check is on the owner itself, not on the struck unit. With targeting that asks for the
      // status to be paid, the owner spares hits as long as it still holds some.
      if (!fx.check(owner, owner)) {
        return false
      }
      changeDamage(fx, result, 0)
      owner.remove_status(cfg.power, cfg.power_supplement)
      return true
    },
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof beforeInjured & typeof afterInjured> {}
}
