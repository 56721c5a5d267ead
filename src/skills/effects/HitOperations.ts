/*
 * Carries out direct and indirect attacks, on a fixed list of targets or on units picked anew for
 * every hit. Each target gets its own copy of the request, which the routine may adjust; the unit
 * then answers a damage result, and HP, statuses and events follow from these results. The order
 * of the passes matters, because listeners and `attach_to_living` look at units whose HP has
 * already changed. `each_pick` and the protected helpers also serve the heals.
 */
import { joined } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { AttachData, AttachResult, AttackData, AttackOutcome, DamageResult, HealData, MultiPick } from '../records'
import { copyOfAttack, outcomeOf } from './requests'
import type { SkillEffect } from './SkillEffect'
import { StatusOperations } from './StatusOperations'

/** Attacks. All numbers of one attack are worked out before any HP changes, those of a multi attack hit by hit. */
export class HitOperations extends StatusOperations {
  /** `givesStatuses`: false for an effect whose statuses are for its owner. */
  do_attack(this: SkillEffect, attacker: BattleUnit, data: AttackData, givesStatuses = true): AttackOutcome {
    this.SpecialAdjustAttribute(attacker)
    const { targets } = data
    attacker.last_targets = targets
    attacker.events.dispatchEvent(Ev.BEFORE_ATTACK, attacker, data)
    const outcome: AttackOutcome = outcomeOf(data)
    // An attack without targets ends here: BEFORE_ATTACK has gone out and `last_targets` is empty,
    // but nothing is reported and no later event follows.
    if (targets.length === 0) {
      return outcome
    }
    for (const target of targets) {
      if (target.is_alive()) {
        const hit = target.be_attacked(attacker, this.copy_for(target, data, targets.length))
        outcome.result = joined(outcome.result, hit)
      }
    }
    const { result } = outcome
    // HP changes in a pass of its own, so a hit can't be worked out from damage that another
    // target of this attack has just taken. A covering unit loses its part in the same step.
    for (const hit of result) {
      hit.defender.change_hp(hit)
      hit.defender.remove_sleeping_status()
      hit.intervene_data?.defender.change_hp(hit.intervene_data)
    }
    attacker.events.dispatchEvent(Ev.DAMAGE_SUCCESS, attacker, outcome)
    for (const hit of result) {
      raiseForHit(Ev.INJURED_SUCCESS, attacker, hit)
    }
    if (givesStatuses && this.cfg.status_id.length > 0) {
      // Statuses come after the damage, so a unit that this attack has killed gets none.
      const attach = this.hit_attach_data(attacker, targets, true)
      for (const hit of result) {
        this.attach_by_hit(hit, attach)
      }
    }
    this.settle_attack(attacker, outcome)
    return outcome
  }

  /**
   * Each hit is finished, with HP, events and statuses, before the next scan, so a later hit can
   * go to another unit once the first has fallen. Report and closing events come once for the
   * whole series, even when nothing was picked.
   */
  do_multi_attack(this: SkillEffect, attacker: BattleUnit, data: AttackData, picking: MultiPick): DamageResult[] {
    this.SpecialAdjustAttribute(attacker)
    attacker.events.dispatchEvent(Ev.BEFORE_ATTACK, attacker, data)
    const outcome: AttackOutcome = outcomeOf({})
    const picks = this.each_pick(attacker, picking, (pick) => {
      const hit = pick.be_attacked(attacker, this.copy_for_pick(pick, copyOfAttack(data)))
      outcome.result.push(hit)
      pick.change_hp(hit)
      pick.remove_sleeping_status(hit.skill_effect.removal_info(attacker))
      hit.intervene_data?.defender.change_hp(hit.intervene_data)
      // A one-hit outcome is made for this event, so listeners don't count the earlier hits of the
      // series again.
      attacker.events.dispatchEvent(Ev.DAMAGE_SUCCESS, attacker, { ...outcomeOf({}), result: [hit] })
      raiseForHit(Ev.INJURED_SUCCESS, attacker, hit)
      if (this.cfg.status_id.length > 0) {
        this.attach_by_hit(hit, this.hit_attach_data(attacker, [pick], true))
      }
    })
    // Set after the loop, so while the hits run the attacker still has its older `last_targets`.
    attacker.last_targets = picks
    this.settle_attack(attacker, outcome)
    return outcome.result
  }

  /** Damage without an attack: no counter, no wake-up, no cover, its own events. */
  do_indirect_attack(this: SkillEffect, attacker: BattleUnit, data: AttackData): AttackOutcome {
    // Unlike `do_attack`, this doesn't touch the attacker's `last_targets`.
    this.SpecialAdjustAttribute(attacker)
    const { targets } = data
    attacker.events.dispatchEvent(Ev.BEFORE_ATTACK_INDIRECT, attacker, data)
    const outcome: AttackOutcome = outcomeOf(data)
    if (targets.length === 0) {
      return outcome
    }
    for (const target of targets) {
      if (target.is_alive()) {
        const hit = target.be_attacked_indirect(attacker, this.copy_for(target, data, targets.length))
        outcome.result = joined(outcome.result, hit)
      }
    }
    for (const hit of outcome.result) {
      hit.defender.change_hp(hit)
    }
    if (this.cfg.status_id.length > 0) {
      const attach = this.hit_attach_data(attacker, targets, false)
      for (const hit of outcome.result) {
        hit.status = this.attach_to_living(hit.defender, attach)
      }
    }
    settleIndirect(attacker, outcome.result)
    return outcome
  }

  do_multi_indirect_attack(
    this: SkillEffect,
    attacker: BattleUnit,
    data: AttackData,
    picking: MultiPick,
  ): DamageResult[] {
    this.SpecialAdjustAttribute(attacker)
    attacker.events.dispatchEvent(Ev.BEFORE_ATTACK_INDIRECT, attacker, data)
    const results: DamageResult[] = []
    this.each_pick(attacker, picking, (pick, picks) => {
      const hit = pick.be_attacked_indirect(attacker, this.copy_for_pick(pick, copyOfAttack(data)))
      results.push(hit)
      pick.change_hp(hit)
      if (this.cfg.status_id.length > 0) {
        // `picks` is the running list that `each_pick` goes on filling, so the attach data names
        // the units hit so far and not just this one.
        hit.status = this.attach_to_living(pick, this.hit_attach_data(attacker, picks, false))
      }
    })
    settleIndirect(attacker, results)
    return results
  }

  /**
   * Scans anew for every hit and hands over the first unit that may still be picked, with the picks so far and the
   * whole scan; answers the distinct picks.
   */
  each_pick(
    this: SkillEffect,
    unit: BattleUnit,
    { execute_times, hit_limit = 0 }: MultiPick,
    use: (pick: BattleUnit, picks: BattleUnit[], list: BattleUnit[]) => void,
  ): BattleUnit[] {
    const picks: BattleUnit[] = []
    const times = new Map<BattleUnit, number>()
    for (let round = 0; round < execute_times; round++) {
      const list = this.scan(unit)
      // A `hit_limit` of 0 means no limit. If three scans give A, B each time, a limit of 1 picks
      // A, then B, and stops at the third; a limit of 2 picks A, A, B.
      const pick = list.find((one) => !hit_limit || (times.get(one) ?? 0) < hit_limit)
      // When nobody may be picked any more the remaining rounds are dropped, so there can be fewer
      // hits than `execute_times`.
      if (!pick) {
        break
      }
      if (!times.has(pick)) {
        picks.push(pick)
      }
      times.set(pick, (times.get(pick) ?? 0) + 1)
      use(pick, picks, list)
    }
    return picks
  }

  /**
   * Writes into `copy`, so callers must hand over a fresh copy and not the shared request.
   */
  protected copy_for_pick<T extends AttackData | HealData>(this: SkillEffect, pick: BattleUnit, copy: T): T {
    copy.targets = [pick]
    this.plan.routine?.adjust?.(this, pick, copy)
    return copy
  }

  protected hit_attach_data(this: SkillEffect, giver: BattleUnit, targets: BattleUnit[], active: boolean): AttachData {
    return { giver, skill_effect: this, targets, is_active: active }
  }

  protected attach_to_living(this: SkillEffect, unit: BattleUnit, data: AttachData): AttachResult | undefined {
    const { status_prob, status_id, status_rate } = this.cfg
    // Uses the record's `status_prob` directly; a routine's own `chance` has no say in statuses
    // that come with a hit or heal. A dead unit yields undefined without any draw.
    return unit.is_alive() ? this.attach_status_to(unit, data, 1, status_prob, status_id, status_rate) : undefined
  }

  private copy_for(this: SkillEffect, target: BattleUnit, data: AttackData, sharers: number): AttackData {
    const copy = copyOfAttack(data)
    // The value is split by the length of the target list, dead units included: 900 on three
    // targets is 300 each, and the share of a dead one goes to nobody. The routine's `adjust` runs
    // afterwards and sees the split value.
    if (data.base_adjust) {
      copy.base_adjust = data.base_adjust / sharers
    }
    this.plan.routine?.adjust?.(this, target, copy)
    return copy
  }

  private attach_by_hit(this: SkillEffect, hit: DamageResult, data: AttachData): void {
    hit.status = this.attach_to_living(hit.defender, data)
    // The covering unit gets its own attempt, although it needn't be among the targets of the
    // data.
    if (hit.intervene_data) {
      hit.intervene_data.status = this.attach_to_living(hit.intervene_data.defender, data)
    }
  }

  /**
   * Events go out in two full rounds, attacker first and then the units hit. Listeners of
   * AFTER_ATTACK can rely on every defender having had BE_ATTACKED_SUCCESS.
   */
  private settle_attack(this: SkillEffect, attacker: BattleUnit, outcome: AttackOutcome): void {
    attacker.reporter.on_attack_result(outcome.result)
    attacker.events.dispatchEvent(Ev.ATTACK_SUCCESS, attacker, outcome)
    for (const hit of outcome.result) {
      raiseForHit(Ev.BE_ATTACKED_SUCCESS, attacker, hit)
    }
    attacker.events.dispatchEvent(Ev.AFTER_ATTACK, attacker, outcome)
    for (const hit of outcome.result) {
      raiseForHit(Ev.AFTER_BE_ATTACKED, attacker, hit)
    }
  }
}

type TakenEvent = typeof Ev.INJURED_SUCCESS | typeof Ev.BE_ATTACKED_SUCCESS | typeof Ev.AFTER_BE_ATTACKED

/** On the defender, and on the unit that covered for it. */
function raiseForHit(event: TakenEvent, attacker: BattleUnit, hit: DamageResult): void {
  // The covering unit is told with its own damage result, not with that of the unit it covered.
  hit.defender.events.dispatchEvent(event, hit.defender, attacker, hit)
  const cover = hit.intervene_data
  cover?.defender.events.dispatchEvent(event, cover.defender, attacker, cover)
}

function settleIndirect(attacker: BattleUnit, results: DamageResult[]): void {
  attacker.reporter.on_indirect_attack_result(results)
  // Listeners get the bare list of results here, whereas AFTER_ATTACK hands over a whole outcome.
  attacker.events.dispatchEvent(Ev.AFTER_ATTACK_INDIRECT, attacker, results)
  for (const hit of results) {
    hit.defender.events.dispatchEvent(Ev.AFTER_BE_ATTACKED_INDIRECT, hit.defender, attacker, hit)
  }
}
