/*
 * Defines the effects that react to a heal from the healer's side. Some run once after the whole
 * heal and get the outcome for all patients; others run for a single patient, before or after its
 * cure. Those before the cure change the heal by writing to the object they are handed. Those
 * after it turn the healed amount or its excess into damage, further heals, shields or stored
 * values. Stored amounts pile up in the `data` of the skill or status, where they outlast the
 * heal. Indirect heals have events of their own and share two of the functions.
 */
import { round } from '../../battle/Commfunc'
import { ATTRIBUTE_ID } from '../../battle/FightConst'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { HealOutcome, HealResult } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { healFor, healScan, missingHp, share, strikeFor, woundedness } from './shared'

/**
 * An outcome without results sums to 0, which strikeByHeal and shareHeal turn away.
 */
const healOf = ({ result }: HealOutcome): number => result.reduce((sum, { heal }) => sum + heal, 0)

/** The excess of a heal over the patient's missing HP; its HP is still that from before the heal. */
const excessOf = ({ heal, patient }: HealResult): number => heal - missingHp(patient)

/** Another effect of the skill will let it out. */
function storeHeal(fx: SkillEffect, _healer: BattleUnit, outcome: HealOutcome): boolean {
  // Adds to what earlier heals left, so three patients healed by 40 each make 120. A heal of 0
  // counts as a trigger, too.
  fx.owner_skill.data += healOf(outcome)
  fx.trigger_success()
  return true
}

/** Until the patient has enough of a status. */
function attachToPatient(fx: SkillEffect, _healer: BattleUnit, patient: BattleUnit): boolean {
  // With a limit of 2 the effect attaches at 0 and 1 and refuses at 2. The count is of the status
  // in `power`, which needn't be the one attached.
  if (patient.has_status(fx.cfg.power) >= fx.cfg.power_supplement) {
    return false
  }
  fx.trigger_success()
  fx.attach([patient])
  return true
}

const afterHeal = routines(Ev.AFTER_HEAL, {
  storeHeal: { sort: 109000, run: storeHeal },
  strikeByHeal: {
    sort: 109001,
    p: { power: 'permille' },
    run(fx, healer, outcome) {
      const healed = healOf(outcome)
      if (healed <= 0) {
        return false
      }
      const targets = fx.scan(healer)
      // The damage is split evenly and rounded after the split: 800 healed at 500 permille over 2
      // targets is 200 each. A share that rounds to 0 or less isn't a trigger.
      const damage = round((healed * fx.cfg.power) / targets.length / DENOMINATOR)
      if (damage <= 0) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, targets, damage)
      return true
    },
  },
  attachAfterHeal: {
    sort: 109002,
    p: { status_id: 'attach' },
    run(fx, healer) {
      const targets = fx.scan(healer)
      fx.trigger_success()
      // The healer is named as the giver, which may be a friend of the effect's owner.
      fx.attach(targets, 1, { giver: healer })
      return true
    },
  },
  healMoreAfterHeal: {
    sort: 109003,
    p: { power: 'permille', power_supplement: 'attr', condition: ['flag?'] },
    // A condition of 1 limits the effect to extra actions; otherwise any heal will do. The
    // follow-up heal comes from the owner, not from the unit that healed.
    run: (fx, _healer, outcome) => (fx.condition(0) !== 1 || outcome.is_extra_action) && healScan(fx, fx.owner),
  },
  shareHeal: {
    sort: 109004,
    p: { power: 'permille' },
    run(fx, healer, outcome) {
      const targets = fx.scan(fx.owner, healer)
      // With no targets the division yields no usable number; the check of the length below
      // rejects that case before the value is used. For 240 healed, 500 permille and 3 targets it
      // is 40 each.
      const heal = share(fx.cfg.power, healOf(outcome)) / targets.length
      if (targets.length === 0 || heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, targets, heal)
      return true
    },
  },
})

const beforeCure = routines(Ev.BEFORE_CURE, {
  // the worse the patient's state, the stronger the heal
  healWoundedBetter: {
    sort: 110000,
    p: { power: 'permille', condition: ['permille'] },
    run(fx, _healer, patient, heal) {
      const { power, condition } = fx.cfg
      fx.trigger_success()
      // Without a condition this is the missing share of the HP: with 400 of 1000 missing and a
      // power of 300 the factor grows by 0.4 × 300 = 120.
      const wounded = condition ? woundedness(patient, fx.condition(0)) : missingHp(patient) / patient.max_hp
      heal.skill_factor += wounded * power
      return true
    },
  },
  healBetterPerDead: {
    sort: 110001,
    p: { power: 'permille' },
    run(fx, _healer, patient, heal) {
      fx.trigger_success()
      // Counts the dead of the patient's team, so losses on the other side add nothing. Two dead
      // at a power of 100 add 200.
      const dead = patient.team.get_dead_list().length
      heal.attribute_adjust.add(ATTRIBUTE_ID.ZHILIAOXIAOGUO_TISHENG, fx.cfg.power * dead)
      return true
    },
  },
})

const afterCure = routines(Ev.AFTER_CURE, {
  // the excess becomes a shield
  shieldByExcessHeal: {
    sort: 111000,
    p: { power: 'status' },
    run(fx, _healer, patient, result) {
      // A heal of 700 on a unit that misses 500 leaves 200 for the shield; one of 400 gives −100
      // and no trigger.
      const shield_value = excessOf(result)
      if (shield_value <= 0) {
        return false
      }
      fx.trigger_success()
      fx.give(patient, fx.cfg.power, { shield_value })
      return true
    },
  },
  attachAfterCure: {
    sort: 111001,
    p: { status_id: 'attach' },
    run(fx, healer, patient) {
      const targets = fx.scan(healer, patient)
      fx.trigger_success()
      // Marked as active so that effects which ask for an active gift, such as
      // attachOnGivingStatus, respond to it.
      fx.attach(targets, 1, { is_active: true })
      return true
    },
  },
  attachToPatient: {
    sort: 111002,
    p: { power: 'status', power_supplement: 'count', status_id: 'attach' },
    run: attachToPatient,
  },
  // the status that taught the skill keeps the excess
  keepExcessHeal: {
    sort: 111003,
    run(fx, _healer, _patient, result) {
      const excess = excessOf(result)
      // A skill that no status has taught has no place to keep the excess, so the effect doesn't
      // trigger.
      if (!fx.owner_status || excess <= 0) {
        return false
      }
      fx.trigger_success()
      fx.owner_status.data += excess
      return true
    },
  },
})

/**
 * Indirect heals arrive by this event and not by AFTER_HEAL, so a skill that is to store both
 * kinds needs both effects.
 */
const afterHealIndirect = routines(Ev.AFTER_HEAL_INDIRECT, {
  storeIndirectHeal: { sort: 117000, run: storeHeal },
})

const afterCureIndirect = routines(Ev.AFTER_CURE_INDIRECT, {
  attachToIndirectPatient: {
    sort: 119000,
    p: { power: 'status', power_supplement: 'count', status_id: 'attach' },
    run: attachToPatient,
  },
})

/**
 * Five events mean five tables; one that is left out here would be missing from the `Effects` type
 * although its routines are registered.
 */
declare module '../SkillSort' {
  interface Effects
    extends Readonly<
      typeof afterHeal & typeof beforeCure & typeof afterCure & typeof afterHealIndirect & typeof afterCureIndirect
    > {}
}
