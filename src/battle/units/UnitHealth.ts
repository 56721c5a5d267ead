/*
 * Takes a unit through hits, heals, death and revival. The be_attacked and be_healed methods let
 * listeners on both sides adjust the numbers, then ask the combat rules for a result and report
 * it. HP itself changes in change_hp, which spends shields first, clamps the new value and leads
 * on to be_kill when nothing is left. Death strips the statuses that are not kept for it, and
 * be_revived only restores HP and forgets the killer. Hits on the live idle battle take their own
 * short path through fire_change_hp.
 */
import { SKILL_EFFECT_FLAG } from '../../skills/effects/flags'
import type { SkillEffect } from '../../skills/effects/SkillEffect'
import type {
  AttackData,
  ChangeData,
  DamageResult,
  DefenceData,
  HealData,
  HealResult,
  HpChange,
  RemovalInfo,
  SpareHpData,
} from '../../skills/records'
import { STATUS_EFFECT_TYPE } from '../../skills/StatusEnum'
import { AttributeAdjust } from '../attributes'
import { FixInRange, round } from '../Commfunc'
import { BattleEvent as Ev } from '../FightEvent'
import type { BattleUnit } from './BattleUnit'
import { UnitStatuses } from './UnitStatuses'

/**
 * Names the attacker as remover, or the owner of the effect when there is no attacker; without an
 * effect there is no removal info.
 */
const removerOf = ({ skill_effect, attacker }: ChangeData): RemovalInfo | undefined =>
  skill_effect?.removal_info(attacker ?? skill_effect.owner)

/** How a unit is hit, healed, killed and brought back. */
export class UnitHealth extends UnitStatuses {
  last_attacker: BattleUnit | undefined = undefined
  /**
   * Set by be_kill and cleared by be_revived; it stays undefined when the killer can't be
   * selected.
   */
  killer: BattleUnit | undefined = undefined
  revive_count = 0

  is_alive(): boolean {
    return this.hp > 0
  }

  get_killer(): BattleUnit | undefined {
    return this.killer
  }

  /** Applies a heal or a damage. A unit that is dead afterwards is killed, also when it was dead before. */
  change_hp(this: BattleUnit, data: ChangeData): void {
    if (this.is_alive()) {
      const before = this.hp
      // A heal other than 0 wins over damage. Shields are used up here, before BEFORE_HP_CHANGE:
      // at 100 HP, 80 damage against a shield of 30 gives a delta of -50 and a result of 50.
      const delta = data.heal ? data.heal : data.damage ? -this.check_shield_protect(data) : 0
      const change: HpChange = { hp_before: before, hp_delta: delta, hp_result: before + delta }
      this.events.dispatchEvent(Ev.BEFORE_HP_CHANGE, this, change, data)
      // Only hp_result is read back, so a listener that wants another outcome must change that
      // field and not hp_delta. A result of -20 ends as 0.
      this.hp = FixInRange(round(change.hp_result), 0, this.max_hp)
      this.reporter.on_hp_change(this, before, data)
      // The report above is made in any case, but the event needs a real change: a heal at full HP
      // sends none.
      if (this.hp !== before) {
        this.events.dispatchEvent(Ev.HP_CHANGED, this, before, data)
      }
    }
    // HP is read again after the events, so a listener that raised it above 0 prevents the kill.
    if (!this.is_alive()) {
      const killer = data.attacker ?? data.healer
      const { skill_effect, disable_counter, combo_hit_count, is_combo, is_counter, is_extra_action } = data
      const flags = { disable_counter, combo_hit_count, is_combo, is_counter, is_extra_action }
      this.battle_field.push_dead_data({ dead: this, killer, skill_effect, ...flags })
      this.be_kill(killer, data)
    }
  }

  /** The damage that is left after the shields; the ones that end first absorb first. */
  check_shield_protect(this: BattleUnit, data: ChangeData): number {
    let damage = data.damage ?? 0
    const isShielded = damage > 0 && !data.ignore_shield && this.has_status_effect(STATUS_EFFECT_TYPE.SHIELD)
    if (!isShielded || data.skill_effect?.has_flag(SKILL_EFFECT_FLAG.IGNORE_SHIELD)) {
      return damage
    }
    const shields = this.status.filter((status) => status.is_shield())
    if (shields.length > 1) {
      // The filter made a new array, so sorting it leaves the order of the unit's own list alone.
      shields.sort((a, b) => a.lifetime - b.lifetime)
    }
    for (const shield of shields) {
      if (!this.status.includes(shield)) {
        // the end of another shield has taken it away
        continue
      }
      const value = shield.get_shield_value()
      // With 100 damage, shields of 30 and 50 absorb 30 and then 50, and 20 gets through. A
      // special shield absorbs all the damage however small its value, and is used up if that
      // value was not above the damage.
      const absorbed = value >= damage || shield.special_shield ? damage : value
      const left = value >= damage ? value - damage : 0
      shield.set_shield_value(left)
      damage -= absorbed
      this.reporter.on_shield_protected(this, shield, absorbed, value, data)
      if (left <= 0) {
        // Off the list before it is undone, so a listener of DETACH_STATUS that causes another hit
        // won't find the spent shield.
        this.drop_status(shield)
        this.detach_status(shield, false, removerOf(data))
      }
      if (damage <= 0) {
        break
      }
    }
    return damage
  }

  be_kill(this: BattleUnit, killer: BattleUnit | undefined, data: ChangeData): void {
    // Sent while the unit still has all its statuses; BE_KILLED below comes after they are lost.
    this.events.dispatchEvent(Ev.BEFORE_BE_KILL, this, killer, data)
    // Only the stored killer is filtered. Events and report still get the real one, so AFTER_KILL
    // reaches a support unit too.
    this.killer = killer?.is_selectable() ? killer : undefined
    this.lose_statuses_in_death(false, removerOf(data))
    this.reporter.on_kill(killer, this)
    this.events.dispatchEvent(Ev.BE_KILLED, this, killer, data)
    killer?.events.dispatchEvent(Ev.AFTER_KILL, killer, this, data)
  }

  /** A torch or tap hit on the live idle battle: no shields, no events, no kill. */
  fire_change_hp(this: BattleUnit, amount: number): void {
    if (!this.battle_field.GJ) {
      return
    }
    const before = this.hp
    // Only the lower bound needs a guard, as long as the amount is not negative.
    this.hp = Math.max(before - amount, 0)
    this.reporter.on_fire_hp_change(this, before)
    if (!this.is_alive()) {
      this.lose_statuses_in_death(true)
      // No dead data is pushed on this path, so the unit is taken out of the queue here.
      this.battle_field.battle_queue.remove(this)
      this.reporter.on_fire_kill(this)
    }
  }

  /** Brings the unit back; the calling effect counts the trigger and reports it. */
  be_revived(this: BattleUnit, hp: number): void {
    // Statuses lost in death do not come back, and no event is sent.
    this.hp = FixInRange(hp, 0, this.max_hp)
    this.killer = undefined
    this.revive_count++
  }

  self_harming(this: BattleUnit, data: ChangeData, effect: SkillEffect): void {
    // Reports the damage before shields, which may still absorb part of it in change_hp. The event
    // afterwards is sent even if the unit died of it.
    this.reporter.on_self_harming(this, data.damage ?? 0, effect)
    this.change_hp(data)
    this.events.dispatchEvent(Ev.SELF_HARMING, this, data)
  }

  /** Adds to the spare HP, within 0 and the maximum HP. */
  change_spare_hp(this: BattleUnit, data: SpareHpData): void {
    const before = this.get_spare_hp()
    // With a maximum of 1000, 900 plus 300 ends at 1000; a negative value takes away, down to 0.
    // The report gets the clamped result.
    this.set_spare_hp(FixInRange(before + data.value, 0, this.max_hp))
    this.reporter.on_spare_hp_change(this, before, this.get_spare_hp(), data)
  }

  be_attacked(this: BattleUnit, attacker: BattleUnit, attack: AttackData): DamageResult {
    // Made anew for each hit, so what listeners add to it lasts for this calculation only.
    const defence: DefenceData = { owner: this, attribute_adjust: new AttributeAdjust() }
    this.last_attacker = attacker.is_selectable() ? attacker : undefined
    this.events.dispatchEvent(Ev.BEFORE_BE_ATTACKED, this, attacker, attack)
    // Attacker first, then defender: both can still change attack and defence, since the damage is
    // calculated only after them.
    attacker.events.dispatchEvent(Ev.BEFORE_DAMAGE, attacker, this, attack, defence)
    this.events.dispatchEvent(Ev.BEFORE_INJURED, this, attacker, attack, defence)
    const result = this.rules.combat.calc_damage(attack, defence)
    attacker.events.dispatchEvent(Ev.AFTER_DAMAGE, attacker, this, result)
    this.events.dispatchEvent(Ev.AFTER_INJURED, this, attacker, result)
    this.reporter.on_attack_data(result)
    return result
  }

  be_attacked_indirect(this: BattleUnit, attacker: BattleUnit, attack: AttackData): DamageResult {
    const defence: DefenceData = { owner: this, attribute_adjust: new AttributeAdjust() }
    // The events differ from those of a direct hit, so listeners for direct hits stay quiet, and
    // last_attacker keeps its value.
    this.events.dispatchEvent(Ev.BEFORE_BE_ATTACKED_INDIRECT, this, attacker, attack)
    attacker.events.dispatchEvent(Ev.BEFORE_DAMAGE_INDIRECT, attacker, this, attack, defence)
    this.events.dispatchEvent(Ev.BEFORE_INJURED_INDIRECT, this, attacker, attack, defence)
    const result = this.rules.combat.calc_damage_indirect(attack, defence)
    attacker.events.dispatchEvent(Ev.AFTER_DAMAGE_INDIRECT, attacker, this, result)
    this.events.dispatchEvent(Ev.AFTER_INJURED_INDIRECT, this, attacker, result)
    this.reporter.on_indirect_attack_data(result)
    return result
  }

  be_healed(this: BattleUnit, healer: BattleUnit, heal: HealData): HealResult {
    // The healed unit's side of the calculation has the same shape as a defence; HP is not written
    // in this method.
    const patient: DefenceData = { owner: this, attribute_adjust: new AttributeAdjust() }
    this.events.dispatchEvent(Ev.BEFORE_BE_HEALED, this, healer, heal)
    healer.events.dispatchEvent(Ev.BEFORE_CURE, healer, this, heal, patient)
    this.events.dispatchEvent(Ev.BEFORE_BE_CURED, this, healer, heal, patient)
    const result = this.rules.combat.calc_heal(heal, patient)
    healer.events.dispatchEvent(Ev.AFTER_CURE, healer, this, result)
    this.events.dispatchEvent(Ev.AFTER_BE_CURED, this, healer, result)
    this.reporter.on_heal_data(result)
    return result
  }

  be_healed_indirect(this: BattleUnit, healer: BattleUnit, heal: HealData): HealResult {
    const patient: DefenceData = { owner: this, attribute_adjust: new AttributeAdjust() }
    this.events.dispatchEvent(Ev.BEFORE_BE_HEALED_INDIRECT, this, healer, heal)
    healer.events.dispatchEvent(Ev.BEFORE_CURE_INDIRECT, healer, this, heal, patient)
    this.events.dispatchEvent(Ev.BEFORE_BE_CURED_INDIRECT, this, healer, heal, patient)
    const result = this.rules.combat.calc_heal_indirect(heal, patient)
    healer.events.dispatchEvent(Ev.AFTER_CURE_INDIRECT, healer, this, result)
    this.events.dispatchEvent(Ev.AFTER_BE_CURED_INDIRECT, this, healer, result)
    this.reporter.on_indirect_heal_data(result)
    return result
  }

  private lose_statuses_in_death(this: BattleUnit, byTorch: boolean, source?: RemovalInfo): void {
    // The list of losses is fixed before anything is undone, so a status attached by a listener
    // meanwhile survives.
    const lost = this.status.filter((status) => !status.keep_for_death)
    for (const status of lost) {
      if (this.status.includes(status)) {
        this.detach_status(status, byTorch, source)
      }
    }
    // All go in one step at the end, so during the loop listeners still find the dying unit's
    // other statuses on its list.
    this.drop_statuses((status) => lost.includes(status))
  }
}
