/*
 * Lets units outside the line-up launch skills for their side. Their init first takes the average
 * attributes of the team's stance and then starts the skills. After that, action decides whether a
 * skill is due: by energy and cooldown, by the slot whose turn the round number makes it, or
 * simply by taking the first active skill. A due skill goes through the shared act_with, which
 * wraps the launch in events and reports. Couples and fairies then note the round from which they
 * may launch again.
 */
import type { BattleRules } from '../../skills/BattleRules'
import { actionData } from '../../skills/effects/requests'
import type { ActionData } from '../../skills/records'
import type { Skill } from '../../skills/Skill'
import type { UnitRecord } from '../BattleInput'
import { BEAUTY_POSITION_INTERVAL, COUPLE_POSITION_INTERVAL, MATRIX_POSITION_INTERVAL } from '../BattleUtils'
import { round } from '../Commfunc'
import { BATTLE_UNIT_TYPE } from '../FightConst'
import { BattleEvent as Ev } from '../FightEvent'
import { BattleUnit } from './BattleUnit'

/** Energy of a couple that has no active skill. */
const NEVER = 99

/** Fights beside the line-up: never a target, never in the queue, with the line-up's average attributes. */
abstract class SupportUnit extends BattleUnit {
  /**
   * HP plays no part here: change_hp may bring it to 0 and still never reaches be_kill.
   */
  override is_alive(): boolean {
    return true
  }

  /**
   * This also keeps such a unit from being stored as last_attacker or killer of those it hits.
   */
  override is_selectable(): boolean {
    return false
  }

  override check_controllable(): boolean {
    return false
  }

  override init(): void {
    this.average_attributes()
    this.init_skills()
  }

  override force_to_action(data: ActionData): void {
    this.launch_forced(data)
  }

  /** The average becomes the base as well, so that a later recalculation keeps it. */
  private average_attributes(): void {
    const { stance } = this.team
    // The sum starts from the unit's own base values: own 0 with members of 100 and 200 gives 300
    // / 2 = 150. A second run would add the line-up on top of the average, so init may run only
    // once.
    const base = this.base_attribute
    for (const { base_attribute } of stance) {
      for (let slot = 0; slot < base.length; slot++) {
        base[slot] = (base[slot] as number) + (base_attribute[slot] as number)
      }
    }
    // An empty stance skips this loop, which avoids a division by zero and leaves the unit its own
    // values.
    for (let slot = 0; slot < base.length && stance.length > 0; slot++) {
      base[slot] = round((base[slot] as number) / stance.length)
    }
    this.begin_with_base()
    // Has to come last, since begin_with_base has just overwritten the current HP with its base
    // value.
    this.hp = this.max_hp
  }

  protected act_with(skill: Skill): void {
    this.has_actioned = true
    this.has_attacked = true
    this.current_launch_skill.push(skill)
    this.events.dispatchEvent(Ev.BEFORE_ACTION, this)
    this.events.dispatchEvent(Ev.ACTION_START, this)
    this.reporter.on_unit_action(this, skill)
    skill.do_launch(actionData(undefined, 0))
    // Runs before ACTION_END, so listeners of that event already find a couple's next launch round
    // set.
    this.after_launch(skill)
    this.reporter.on_unit_action_end(this)
    this.events.dispatchEvent(Ev.ACTION_END, this, {})
    this.current_launch_skill.pop()
    this.last_attacker = undefined
  }

  protected after_launch(_skill: Skill): void {}
}

/** A divine power: acts when its side has the energy. */
export class BattleCouple extends SupportUnit {
  override readonly unit_type = BATTLE_UNIT_TYPE.COUPLE
  protected override readonly slot_interval = COUPLE_POSITION_INTERVAL
  private round_to_launch = 1

  is_passive_couple(): boolean {
    return this.active_skills.length === 0
  }

  need_action_point(): number {
    const skill = this.active_skills[0]
    // Without an active skill the price is 99, so can_action refuses any smaller amount of points;
    // action tests for the skill itself as well.
    return skill ? (skill.cfg.skill_energy ?? 0) : NEVER
  }

  override can_action(points = 0): readonly [boolean, number] {
    return [this.need_action_point() <= points, 0]
  }

  override action(points = 0): boolean {
    const skill = this.active_skills[0]
    // A requested extra action goes first and skips the tests of energy and round. The result is
    // false because no regular launch took place.
    if (this.next_action_data) {
      this.action_again(this.next_action_data)
      return false
    }
    if (!skill || !this.can_action(points)[0] || this.battle_field.current_round < this.round_to_launch) {
      return false
    }
    this.act_with(skill)
    return true
  }

  override action_again(data: ActionData): void {
    const skill = this.make_skill(data.skill_id, data.trigger_skill_effect?.owner_skill.level ?? 1)
    if (!skill) {
      this.next_action_data = undefined
      return
    }
    this.current_launch_skill.push(skill)
    this.reporter.on_unit_multi_action(this, skill, data)
    skill.do_launch(data)
    // make_skill left the skill listening; without this it would go on reacting after its single
    // use.
    skill.clear()
    this.current_launch_skill.pop()
    this.next_action_data = undefined
    this.reporter.on_unit_multi_action_end(this, data)
  }

  /** Only its first active and its first passive skill work. */
  protected override init_skills(): void {
    const [active] = this.active_skills
    const [passive] = this.passive_skills
    if (active) {
      active.init()
      this.round_to_launch = active.cfg.init_cd ?? 0
    }
    if (passive) {
      passive.init()
      // Overrides the init_cd set above, so a passive skill lets the round test pass from the
      // start. Otherwise an init_cd of 3 holds the launch back in rounds 1 and 2.
      this.round_to_launch = -1
    }
  }

  protected override after_launch(skill: Skill): void {
    // A cd of 2 after a launch in round 3 gives round 5. Without a cd it is the current round, so
    // only energy holds back the next launch.
    this.round_to_launch = this.battle_field.current_round + (skill.cfg.cd ?? 0)
  }
}

/** A fairy: uses the skills of its slots in turn, one a round. */
export class BattleBeauty extends SupportUnit {
  override readonly unit_type = BATTLE_UNIT_TYPE.BEAUTY
  protected override readonly slot_interval = BEAUTY_POSITION_INTERVAL
  /** an empty slot keeps its place */
  private readonly skill_list: (Skill | undefined)[]
  /** skill id to the first round in which it may be used again */
  private readonly skills_cd = new Map<number, number>()

  constructor(record: UnitRecord, rules: BattleRules, isPvp: boolean) {
    // The skills have to be learned first, because the slots look them up among the active ones.
    super(record, rules, isPvp)
    this.skill_list = (record.slot_skills ?? []).map(([id]) => this.get_active_skill(id))
  }

  is_assistant_beauty(): boolean {
    return this.position > 1
  }

  get_skill_index(): number {
    // With three slots, round 1 uses index 0 and round 5 uses (5 - 1) % 3 = 1.
    return this.skill_list.length > 0 ? (this.battle_field.current_round - 1) % this.skill_list.length : 0
  }

  get_skill(): Skill | undefined {
    return this.skill_list[this.get_skill_index()]
  }

  is_in_cd(): boolean {
    const skill = this.get_skill()
    // An empty slot counts as cooling down. The map is keyed by skill id, so two slots with the
    // same skill share one cooldown.
    return !skill || (this.skills_cd.get(skill.cfg.id) ?? 0) > this.battle_field.current_round
  }

  /** The chance that this assistant joins the main fairy. */
  help_rate(): number {
    const skill = this.is_in_cd() ? undefined : this.get_skill()
    // The rates are listed by level from 1, so level 1 reads entry 0; a missing entry means no
    // chance.
    return skill?.cfg.help_rate?.[skill.level - 1] ?? 0
  }

  override init(): void {
    super.init()
    this.init_skill_list()
  }

  init_skill_list(): void {
    for (const skill of this.skill_list) {
      if (skill) {
        skill.cd = skill.cfg.init_cd ?? 0
      }
    }
  }

  override can_action(): readonly [boolean, number] {
    return [true, 0]
  }

  override action(): boolean {
    const skill = this.get_skill()
    if (!skill || this.is_in_cd()) {
      return false
    }
    this.act_with(skill)
    this.skills_cd.set(skill.cfg.id, this.battle_field.current_round + (skill.cfg.cd ?? 0))
    return true
  }
}

/** Acts once, before the first round. */
export class BattleMatrix extends SupportUnit {
  override readonly unit_type = BATTLE_UNIT_TYPE.MATRIX
  protected override readonly slot_interval = MATRIX_POSITION_INTERVAL

  is_assistant_matrix(): boolean {
    return this.position > 1
  }

  override can_action(): readonly [boolean, number] {
    return [false, 0]
  }

  override action(): boolean {
    const [skill] = this.active_skills
    if (skill) {
      this.act_with(skill)
    }
    return skill !== undefined
  }
}
