/*
 * Defines the effects that react to a heal from the patient's side, so each `run` gets the patient
 * before the healer. One routine raises the patient's attributes for the heal before it is worked
 * out. The next group sees the finished amount while the HP is still the old one, and can change,
 * store or copy it. Another passes a share on after the heal. Four routines are written once and
 * registered twice, for direct and for indirect heals, under different names and sort numbers.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { HealResult } from '../records'
import { type PassiveRoutine, routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { addSpareHp, attachToScan, healFor, missingHp, roundedShare, share } from './shared'

const afterBeHealed = routines(Ev.AFTER_BE_HEALED, {
  passOnHeal: {
    sort: 209000,
    p: { power: 'permille' },
    run(fx, patient, healer, result) {
      const heal = roundedShare(fx.cfg.power, result.heal)
      // A share that rounds to 0 skips the scan and ends as if there were no targets.
      const targets = heal > 0 ? fx.scan(patient, healer) : []
      if (targets.length === 0) {
        return false
      }
      fx.trigger_success()
      // The patient is passed on as the healer of this second heal.
      healFor(fx, targets, heal, patient)
      return true
    },
  },
})

const beforeBeCured = routines(Ev.BEFORE_BE_CURED, {
  strengthenHealByAttribute: {
    sort: 210000,
    p: { power: 'attr', power_supplement: 'attr', condition: ['skill?'] },
    run(fx, patient, _healer, heal, patientData) {
      const skill = fx.condition(0)
      // Without a skill in the condition, heals of every skill qualify.
      if (skill && heal.skill_effect.owner_skill.cfg.id !== skill) {
        return false
      }
      fx.trigger_success()
      // The bonus goes to the data of this heal, not to the unit's own attributes.
      patientData.attribute_adjust.add(fx.cfg.power, patient.attr(fx.cfg.power_supplement))
      return true
    },
  },
})

/**
 * Covers both events, so one routine object can be spread into either table below.
 */
type Cured = PassiveRoutine<typeof Ev.AFTER_BE_CURED | typeof Ev.AFTER_BE_CURED_INDIRECT>

const changeHeal: Cured = {
  p: { power: 'permille' },
  run(fx, _patient, _healer, result) {
    // Overwrites the shared result, so whatever reads it later gets the new amount: at a power of
    // 300 a heal of 100 becomes 30.
    result.heal = roundedShare(fx.cfg.power, result.heal)
    fx.trigger_success()
    return true
  },
}

/** The skill stores the excess of the heal, for another of its effects. */
const storeExcess: Cured = {
  p: { power: 'permille', power_supplement: 'attr' },
  run(fx: SkillEffect, patient: BattleUnit, _healer: BattleUnit, result: HealResult) {
    const { cfg, owner_skill: skill } = fx
    // Relies on the HP from before the heal. At 970 of 1000 HP a heal of 70 has an excess of 40;
    // at 930 it has none.
    const excess = result.heal - missingHp(patient)
    const limit = share(cfg.power, patient.attr(cfg.power_supplement))
    // A full store isn't a trigger. Below the limit the sum is cut to it: with 110 stored and a
    // limit of 120, an excess of 70 adds just 10.
    if (excess <= 0 || skill.data >= limit) {
      return false
    }
    fx.trigger_success()
    skill.data = Math.min(skill.data + excess, limit)
    return true
  },
}

const attachForHeal: Cured = {
  p: { status_id: 'attach' },
  run: (fx, patient) => attachToScan(fx, fx.owner, patient),
}

const spareForHeal: Cured = {
  p: { power: 'permille' },
  run(fx, _patient, _healer, result) {
    fx.trigger_success()
    // The spare HP goes to the effect's owner, whoever was healed, and isn't rounded here.
    addSpareHp(fx, fx.owner, (fx.cfg.power / DENOMINATOR) * result.heal)
    return true
  },
}

// the heal is known and hasn't reached the HP yet
const afterBeCured = routines(Ev.AFTER_BE_CURED, {
  changeHeal: { sort: 211000, ...changeHeal },
  storeExcessHeal: { sort: 211001, ...storeExcess },
  attachForHeal: { sort: 211002, ...attachForHeal },
  spareHpForHeal: { sort: 211003, ...spareForHeal },
})
/**
 * The same four routines for indirect heals; an effect from one table doesn't see heals of the
 * other kind.
 */
const afterBeCuredIndirect = routines(Ev.AFTER_BE_CURED_INDIRECT, {
  changeIndirectHeal: { sort: 219000, ...changeHeal },
  storeExcessIndirectHeal: { sort: 219001, ...storeExcess },
  attachForIndirectHeal: { sort: 219002, ...attachForHeal },
  spareHpForIndirectHeal: { sort: 219003, ...spareForHeal },
})

const beforeBeCuredIndirect = routines(Ev.BEFORE_BE_CURED_INDIRECT, {
  // changes no heal: the server counts it as a trigger and no more
  noteIndirectHeal: {
    sort: 218000,
    run(fx, patient) {
      // The patient must meet the effect's target condition as seen from the owner.
      if (!fx.check(fx.owner, patient)) {
        return false
      }
      fx.trigger_success()
      return true
    },
  },
})

declare module '../SkillSort' {
  interface Effects
    extends Readonly<
      typeof afterBeHealed &
        typeof beforeBeCured &
        typeof afterBeCured &
        typeof afterBeCuredIndirect &
        typeof beforeBeCuredIndirect
    > {}
}
