/*
 * Turns an attack that has landed into heals or shields for the attacker's side. The amount comes
 * from the damage dealt, from missing HP or from an attribute, and the targets come from a scan or
 * are the owner itself. Runs that reckon an amount here give up before `trigger_success` when
 * there is nothing to hand out; others pass the work on to `healScan`.
 */
import { ATTRIBUTE_ID } from '../../battle/FightConst'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackOutcome } from '../records'
import { routines } from '../SkillSort'
import {
  attackingSkill,
  damageOf,
  defendersOf,
  hasCritical,
  healFor,
  healScan,
  missingHp,
  roundedShare,
  share,
} from './shared'

/** Damage to the defenders that meet the status condition; without one, to all. */
function damageToMarked(fx: SkillEffect, { result }: AttackOutcome): number {
  const { condition } = fx.cfg
  return damageOf(condition ? result.filter((hit) => fx.check_with_status_condition(hit.defender, condition)) : result)
}

// the attacker's side feeds on an attack that has landed
const successHeals = routines(Ev.ATTACK_SUCCESS, {
  healAfterStrike: {
    sort: 120002,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses?' },
    run(fx, attacker, outcome) {
      const { owner, cfg } = fx
      // The condition is put to the effect's owner, who need not be the attacker.
      const fits = !cfg.condition || fx.check_with_status_condition(owner, cfg.condition)
      return outcome.result.length > 0 && fits && healScan(fx, attacker)
    },
  },
  healByDamage: {
    sort: 120003,
    p: { power: 'permille', condition: 'statuses?' },
    run(fx, attacker, outcome) {
      const heal = roundedShare(fx.cfg.power, damageToMarked(fx, outcome))
      if (heal <= 0) {
        return false
      }
      // Each scanned unit gets the full heal: 100 damage at a power of 500 gives 50 to each of
      // them.
      const targets = fx.scan(attacker)
      fx.trigger_success()
      healFor(fx, targets, heal)
      return true
    },
  },
  healMissingAfterStrike: {
    sort: 120009,
    p: { power: 'permille' },
    run(fx, attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      const targets = fx.scan(attacker)
      // The missing HP is read once, before any heal, so all targets get the same amount even if
      // the attacker is among them. An attacker with full HP yields 0 and triggers nothing.
      const heal = roundedShare(fx.cfg.power, missingHp(attacker))
      if (heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, targets, heal)
      return true
    },
  },
  healAfterNormalStrike: {
    sort: 120011,
    p: { power: 'permille', power_supplement: 'attr' },
    // An outcome without an attacking skill counts as not normal.
    run: (fx, attacker, outcome) => attackingSkill(outcome)?.is_normal_attack === true && healScan(fx, attacker),
  },
  shieldByDamage: {
    sort: 120012,
    p: { power: 'permille', power_supplement: 'status', condition: 'statuses?' },
    run(fx, attacker, outcome) {
      const damage = damageToMarked(fx, outcome)
      if (damage <= 0) {
        return false
      }
      const shield_value = roundedShare(fx.cfg.power, damage)
      const targets = fx.scan(attacker)
      fx.trigger_success()
      // The shield value is not divided: 200 damage at 500 permille gives each target a shield of
      // 100.
      for (const unit of targets) {
        fx.give(unit, fx.cfg.power_supplement, { shield_value, targets })
      }
      return true
    },
  },
  healPerStruckMatch: {
    sort: 120013,
    p: { power: 'permille' },
    run(fx, attacker, outcome) {
      const { owner, cfg } = fx
      const heal = roundedShare(cfg.power, owner.attr(ATTRIBUTE_ID.SHENGMING))
      const passing = defendersOf(outcome).filter((unit) => fx.check(attacker, unit))
      if (heal <= 0 || passing.length === 0) {
        return false
      }
      fx.trigger_success()
      // The victims merely count the heals, which are made one by one: three victims and a heal of
      // 50 make three heals of 50, not one of 150.
      for (const _unit of passing) {
        healFor(fx, [owner], heal)
      }
      return true
    },
  },
  // each heal counts what is still missing after the one before
  healMissingPerStruckMatch: {
    sort: 120015,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille'] },
    run(fx, attacker, outcome) {
      const { owner } = fx
      const passing = defendersOf(outcome).filter((unit) => fx.check(attacker, unit))
      if (passing.length === 0) {
        return false
      }
      fx.trigger_success()
      for (const _unit of passing) {
        // The missing HP must be read inside the loop. At 100 permille, 1 of 1000 HP adds 100 to
        // the first heal and less to the next.
        fx.heal([owner], { heal_additional: roundedShare(fx.condition(0), missingHp(owner)) })
      }
      return true
    },
  },
  healAfterCritical: {
    sort: 120031,
    p: { power: 'permille', power_supplement: 'attr' },
    run: (fx, attacker, outcome) => hasCritical(outcome) && healScan(fx, attacker),
  },
  shareDamageAsHeal: {
    sort: 120033,
    p: { power: 'permille' },
    run(fx, _attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      const targets = fx.scan()
      // 200 damage at a power of 600 makes 120, or 40 for each of three. With no targets the
      // division gives infinity or NaN, which the test for a positive heal lets through, so the
      // length is tested too.
      const heal = share(fx.cfg.power, damageOf(outcome.result)) / targets.length
      if (targets.length === 0 || heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, targets, heal)
      return true
    },
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof successHeals> {}
}
