/*
 * Carries out heals and revives for an effect and passes orders to act on to units. A heal is
 * first worked out per target on a copy of the request, and HP changes once the amounts are known;
 * then the result is reported and the events go out. Direct and indirect heals share `heal_all`
 * and differ in the events they raise, while a multi heal takes its targets from `each_pick`.
 * Revives go unit by unit, since a listener can still change or cancel each one.
 */
import { joined, round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { ActionData, AttackData, HealData, HealOutcome, MultiPick, ReviveData, ReviveRecord } from '../records'
import { DENOMINATOR } from '../SkillUtils'
import { HitOperations } from './HitOperations'
import { copyOfHeal, outcomeOf } from './requests'
import type { SkillEffect } from './SkillEffect'

/** Heals, revives and ordered actions. */
export class HealOperations extends HitOperations {
  do_heal(this: SkillEffect, healer: BattleUnit, data: HealData): HealOutcome {
    this.SpecialAdjustAttribute(healer)
    healer.last_targets = data.targets
    // Goes out before `heal_all` copies the request, so a listener that changes `data` does so in
    // time for the copies. It is raised on the effect's owner, the later events on the healer and
    // the patients.
    this.owner.events.dispatchEvent(Ev.BEFORE_HEAL, healer, data)
    const outcome = this.heal_all(healer, data, true)
    // Without targets BEFORE_HEAL has gone out, but no report or later event follows.
    if (data.targets.length > 0) {
      healer.reporter.on_heal_result(outcome)
      healer.events.dispatchEvent(Ev.AFTER_HEAL, healer, outcome)
      for (const heal of outcome.result) {
        heal.patient.events.dispatchEvent(Ev.AFTER_BE_HEALED, heal.patient, healer, heal)
      }
    }
    return outcome
  }

  /**
   * Runs like `do_heal` with the indirect events, but leaves the healer's `last_targets` as they
   * were.
   */
  do_indirect_heal(this: SkillEffect, healer: BattleUnit, data: HealData): HealOutcome {
    this.SpecialAdjustAttribute(healer)
    this.owner.events.dispatchEvent(Ev.BEFORE_HEAL_INDIRECT, healer, data)
    const outcome = this.heal_all(healer, data, false)
    if (data.targets.length > 0) {
      healer.reporter.on_indirect_heal_result(outcome)
      healer.events.dispatchEvent(Ev.AFTER_HEAL_INDIRECT, healer, outcome)
      for (const heal of outcome.result) {
        heal.patient.events.dispatchEvent(Ev.AFTER_BE_HEALED_INDIRECT, heal.patient, healer, heal)
      }
    }
    return outcome
  }

  /** All picks see the HP from before the operation: the heals arrive together at its end. */
  do_multi_heal(this: SkillEffect, healer: BattleUnit, data: HealData, picking: MultiPick): HealOutcome {
    this.SpecialAdjustAttribute(healer)
    this.owner.events.dispatchEvent(Ev.BEFORE_HEAL, healer, data)
    const outcome: HealOutcome = outcomeOf(data)
    const picks = this.each_pick(healer, picking, (pick) => {
      const heal = pick.be_healed(healer, this.copy_for_pick(pick, copyOfHeal(data)))
      // The status comes before the heal reaches the HP, the other way round from `heal_all`.
      if (this.cfg.status_id.length > 0) {
        heal.status = this.attach_to_living(pick, this.hit_attach_data(healer, [pick], true))
      }
      outcome.result.push(heal)
    })
    for (const heal of outcome.result) {
      heal.patient.change_hp(heal)
    }
    // The picks are known only after the last scan, so listeners of BEFORE_HEAL still see the
    // older `last_targets`.
    healer.last_targets = picks
    healer.reporter.on_heal_result(outcome)
    healer.events.dispatchEvent(Ev.AFTER_HEAL, healer, outcome)
    for (const heal of outcome.result) {
      heal.patient.events.dispatchEvent(Ev.AFTER_BE_HEALED, heal.patient, healer, heal)
    }
    return outcome
  }

  /** Answers the records of the units that came back. */
  do_revive(this: SkillEffect, healer: BattleUnit, data: ReviveData): ReviveRecord[] {
    const revived: ReviveRecord[] = []
    for (const patient of data.targets) {
      // A fixed `heal` wins; 0 means a share of the maximum. With 12000 maximum HP and a
      // `heal_percent` of 300 per mille the unit returns with 3600.
      const heal = data.heal || round((patient.max_hp * data.heal_percent) / DENOMINATOR)
      const record: ReviveRecord = { healer: data.owner, patient, skill_effect: this, heal, revive_data: data }
      patient.events.dispatchEvent(Ev.BEFORE_REVIVE, record)
      // Listeners of BEFORE_REVIVE get the record itself, so the amount is read from it again. One
      // that sets it to 0 stops the revive, and the unit is missing from the answer.
      if (record.heal <= 0) {
        continue
      }
      patient.be_revived(record.heal)
      patient.reporter.on_unit_revive(patient, record)
      patient.events.dispatchEvent(Ev.AFTER_REVIVE, patient, record)
      revived.push(record)
      if (this.cfg.status_id.length > 0) {
        // Attached after AFTER_REVIVE, so its listeners run before these statuses arrive. The
        // outcome isn't kept in the record.
        const { status_prob, status_id, status_rate } = this.cfg
        const attach = this.hit_attach_data(healer, [patient], true)
        this.attach_status_to(patient, attach, 1, status_prob, status_id, status_rate)
      }
    }
    return revived
  }

  /** Every target of the order acts at once, in list order. */
  force_to_action(data: ActionData): void {
    for (const unit of data.targets ?? []) {
      unit.force_to_action(data)
    }
  }

  before_dot_attack(data: AttackData): void {
    data.owner.events.dispatchEvent(Ev.BEFORE_DOT_ATTACK, data)
  }

  dot_init(data: AttackData): void {
    data.owner.events.dispatchEvent(Ev.DOT_INIT, data)
  }

  private heal_all(this: SkillEffect, healer: BattleUnit, data: HealData, direct: boolean): HealOutcome {
    const outcome: HealOutcome = outcomeOf(data)
    const adjust = this.plan.routine?.adjust
    for (const target of data.targets) {
      const copy = copyOfHeal(data)
      // Here a routine's `adjust` can also leave a target out: anything but `true` skips it.
      // `copy_for_pick` ignores that answer.
      if (!adjust || adjust(this, target, copy) === true) {
        const heal = direct ? target.be_healed(healer, copy) : target.be_healed_indirect(healer, copy)
        outcome.result = joined(outcome.result, heal)
      }
    }
    // A separate pass, so that no target's heal is worked out from HP that this same operation has
    // already raised.
    for (const heal of outcome.result) {
      heal.patient.change_hp(heal)
    }
    if (this.cfg.status_id.length > 0) {
      const attach = this.hit_attach_data(healer, data.targets, direct)
      for (const heal of outcome.result) {
        heal.status = this.attach_to_living(heal.patient, attach)
      }
    }
    return outcome
  }
}
