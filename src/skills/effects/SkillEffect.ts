import type { BattleUnit } from '../../battle/units/BattleUnit'
import type {
  ActionData,
  AttachData,
  AttachResult,
  AttackData,
  AttackOutcome,
  DispelResult,
  HealData,
  HealOutcome,
  ReviveRecord,
} from '../records'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import type { Status } from '../Status'
import { STATUS_SORT } from '../StatusEnum'
import { HealOperations } from './HealOperations'
import { actionData, attackData, healData } from './requests'

/** A note that a routine keeps for one round. */
export interface RoundNote {
  round: number
}

/**
 * One effect of a skill. Besides the operations it has the requests that the routines share: each takes the values of the
 * effect's own record, and `over` replaces some of them.
 */
export class SkillEffect extends HealOperations {
  /** `condition[i]`; 0 when it isn't given */
  condition(i: number): number {
    return this.cfg.condition?.[i] ?? 0
  }

  /** A per mille share of an attribute as an upper bound; no bound without a condition. */
  condition_cap(unit: BattleUnit = this.owner, i = 0): number {
    return this.cfg.condition ? (unit.attr(this.condition(i + 1)) * this.condition(i)) / DENOMINATOR : UNLIMIT_VALUE
  }

  /** A template effect of the same skill, by its cid. */
  template(cid: number): SkillEffect | undefined {
    return this.owner_skill.get_empty_effect(cid)
  }

  /** The status through which the skill was learned. */
  get owner_status(): Status | undefined {
    return this.owner_skill.get_owner_status()
  }

  /** Indirect damage; give `damage` for a fixed amount, and `skip_formula` to deal exactly that. */
  strike(targets: BattleUnit[], over?: Partial<AttackData>, attacker = this.owner): AttackOutcome {
    return this.do_indirect_attack(attacker, attackData(this, attacker, targets, over))
  }

  /** Indirect heal; give `heal` for a fixed amount. */
  heal(targets: BattleUnit[], over?: Partial<HealData>, healer = this.owner): HealOutcome {
    return this.do_indirect_heal(healer, healData(this, healer, targets, over))
  }

  /** The unit comes back with a per mille share of its maximum HP. */
  revive(unit: BattleUnit, heal_percent: number, healer = this.owner): ReviveRecord[] {
    const data = { owner: healer, skill_effect: this, targets: [unit], heal_percent, max_heal: UNLIMIT_VALUE, heal: 0 }
    return this.do_revive(healer, data)
  }

  /** Tries the effect's own statuses on every target. */
  attach(targets: BattleUnit[], times = 1, over?: Partial<AttachData>): AttachResult[] {
    return this.attach_status(this.attach_data(targets, over), times)
  }

  /** Puts one status on a unit without any test. */
  give(unit: BattleUnit, statusId: number, over?: Partial<AttachData>): Status | undefined {
    return unit.attach_status(statusId, this.attach_data([unit], over))
  }

  attach_data(targets: BattleUnit[], over?: Partial<AttachData>): AttachData {
    const data: AttachData = { giver: this.owner, skill_effect: this, targets, is_active: false }
    return over ? Object.assign(data, over) : data
  }

  /** Takes up to `power` statuses of the effect's list from each target. */
  dispel(targets: BattleUnit[], is_active = false): DispelResult[] {
    return this.dispel_status({ dispeller: this.owner, skill_effect: this, targets, is_active })
  }

  /** The units act at once, each with a new skill of that id. */
  act_now(units: BattleUnit[], skillId: number, over?: Partial<ActionData>): void {
    this.force_to_action(actionData(this, skillId, { targets: units, ...over }))
  }

  /** The unit acts again this round, after the extra actions that already wait. */
  act_again(unit: BattleUnit, skillId: number, over?: Partial<ActionData>): void {
    unit.battle_field.battle_queue.push_back_privilege(unit, actionData(this, skillId, over))
  }

  /**
   * How many actions a chain has left: the number that the event carries, or else a random one between `condition[1]` and
   * `condition[2]`. undefined when the chain is over. With a floor, a low number raises the next one's lower bound.
   */
  combo_count(carried: number | undefined, withFloor = false): number | undefined {
    if (carried !== undefined) {
      return carried > 0 ? carried : undefined
    }
    const wasLow = withFloor && this.condition(3) !== 0 && this.data !== 0 && this.data < this.condition(4)
    const count = this.draw(wasLow ? this.condition(3) : this.condition(1), this.condition(2))
    if (withFloor) {
      this.data = count
    }
    return count
  }

  /** The holder's note of this round; a fresh one when it has none or an old one. */
  round_note<T extends object>(holder: { data: unknown }, fresh: () => T): T & RoundNote {
    const round = this.owner.battle_field.current_round
    const note = holder.data as (T & RoundNote) | 0
    if (note && note.round === round) {
      return note
    }
    const started = { ...fresh(), round }
    holder.data = started
    return started
  }

  /** The owner of the effect loses HP by its own doing. */
  harm_self(unit: BattleUnit, damage: number, over?: Partial<ActionData>): void {
    const { disable_counter, is_combo, is_counter, is_extra_action, combo_hit_count } = over ?? {}
    const flags = { disable_counter, is_combo, is_counter, is_extra_action, combo_hit_count }
    unit.self_harming({ ...flags, attacker: unit, defender: unit, skill_effect: this, damage }, this)
  }

  /** The damage that all shields of a unit can still absorb. */
  shield_total(unit: BattleUnit): number {
    let total = 0
    for (const status of unit.status) {
      total += status.cfg.sort === STATUS_SORT.SHIELD ? status.get_shield_value() : 0
    }
    return total
  }
}
