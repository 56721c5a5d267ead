/*
 * Adds a fighter's conduct in battle to the skills and statuses it inherits: placing, round
 * upkeep, its own turn, extra and forced actions, and the targets that control statuses leave it.
 * place_to_battle must come before init, which reads the field; from then on the field's round
 * events drive the upkeep. Own, extra and forced actions each put their skill on top of
 * current_launch_skill and take it off at the end, so actions may nest and the outer skill is on
 * top again afterwards.
 */
import { actionData, UNLIMITED } from '../../skills/effects/requests'
import type { ActionData, TargetLimited } from '../../skills/records'
import type { Skill } from '../../skills/Skill'
import type { Status } from '../../skills/Status'
import { OUT_OF_CONTROL_KIND, STATUS_EFFECT_TYPE } from '../../skills/StatusEnum'
import type { BattleField } from '../BattleField'
import type { BattleTeam } from '../BattleTeam'
import { BATTLE_TEAM_TYPE, TARGET_LIMITED_TYPE, TEAM_POSITION_INTERVAL } from '../BattleUtils'
import { BattleLog, battleConsole } from '../battleLog'
import { joined, Shuffle } from '../Commfunc'
import { ATTRIBUTE_ID, BATTLE_UNIT_TYPE } from '../FightConst'
import { BattleEvent as Ev } from '../FightEvent'
import type { BattleReporter } from '../report/BattleReporter'
import { UnitSkills } from './UnitSkills'

/** Whether a unit can act, and why it can't. */
const CAN = [true, 0] as const
/**
 * The number is the reason that goes to the reporter when an action is refused.
 */
const DEAD = [false, 1] as const
const FORBIDDEN = [false, 2] as const
const SLEEPING = [false, 3] as const

/** Its place is kept from the start: things that gain a field later are read more slowly ever after. */
const NOT_PLACED = undefined as never

/**
 * Shared by all units as the empty case of a loop, hence the read-only type.
 */
const NONE: readonly never[] = []

const isFree = (unit: BattleUnit): boolean => unit.is_alive() && !unit.is_in_black_room()

/** One fighter: a partner, the hero, or by its subclasses a support unit. */
export class BattleUnit extends UnitSkills {
  readonly unit_type: number = BATTLE_UNIT_TYPE.UNIT
  /** set when the unit is placed, before anything reads them */
  team: BattleTeam = NOT_PLACED
  battle_field: BattleField = NOT_PLACED
  battleFieldId = 0
  /** field-wide slot: the rival side's are above 100 */
  pos = 0
  last_targets: BattleUnit[] = []
  /**
   * In the unit's own turn this is set only when a skill is launched, whereas has_actioned is also
   * set for a turn that was blocked or given to a waiting action.
   */
  has_attacked = false
  has_actioned = false
  /** an action that waits for the unit's next turn */
  next_action_data: ActionData | undefined = undefined
  /**
   * An offset that subclasses can override; it shifts both pos and the order key.
   */
  protected readonly slot_interval: number = 0

  get reporter(): BattleReporter {
    return this.battle_field.reporter
  }

  get team_type(): number {
    return this.team.team_type
  }

  get_order_key(): number {
    return this.team.team_type * TEAM_POSITION_INTERVAL + this.position + this.slot_interval
  }

  place_to_battle(field: BattleField, team: BattleTeam): void {
    this.battle_field = field
    this.battleFieldId = field.battleFieldId
    this.team = team
    // The first team starts at offset 0 and the second one interval higher. get_order_key doesn't
    // subtract the 1, so for the same unit it is a whole interval above pos and the two can't be
    // exchanged.
    this.pos = (team.team_type - 1) * TEAM_POSITION_INTERVAL + this.position + this.slot_interval
    field.events.addEventListener(Ev.ROUND_START, this.on_round_start, this, 2)
    field.events.addEventListener(Ev.ROUND_END, this.on_round_end, this, 999)
  }

  init(): void {
    this.begin_with_base()
    this.recalc_attribute()
    const { orUnitVo: record, max_hp } = this
    // A start value for the slot wins even when it is 0, since only null and undefined pass on to
    // own_start_hp. The result is capped: 500 with a maximum of 300 starts at 300.
    this.hp = Math.min(this.battle_field.start_hp[this.pos] ?? this.own_start_hp(), max_hp)
    record.hp = this.hp
    record.maxHp = max_hp
    record.backupHp = this.get_spare_hp()
    record.maxBackupHp = record.backupHp
    this.init_skills()
    this.build_skill_list()
    // Reported last, when the record holds its HP and the skill list is built.
    this.reporter.prebattleUnitRes(this)
  }

  is_friendly(unit: BattleUnit): boolean {
    return unit.team === this.team
  }

  /** May be chosen as a target and remembered as an attacker. */
  is_selectable(): boolean {
    return !this.has_status_effect(STATUS_EFFECT_TYPE.UNSELECTABLE)
  }

  check_controllable(): boolean {
    return true
  }

  is_in_black_room(): boolean {
    // The queue answers undefined for a unit that isn't there, so any other answer, even a falsy
    // one, counts as inside.
    return this.battle_field.battle_queue.is_in_black_room(this) !== undefined
  }

  check_swallowable(swallower: BattleUnit): boolean {
    return swallower !== this && this.check_controllable() && isFree(this)
  }

  is_current_action_unit(): boolean {
    return this.battle_field.current_action_unit === this
  }

  has_already_action(): boolean {
    return this.has_actioned
  }

  has_already_attacked(): boolean {
    return this.has_attacked
  }

  can_action(): readonly [can: boolean, reason: number] {
    // The order decides which reason is given: a dead unit that is also asleep is reported as
    // dead.
    if (!this.is_alive()) {
      return DEAD
    }
    if (this.has_status_effect(STATUS_EFFECT_TYPE.FORBIDDING_ACTION)) {
      return FORBIDDEN
    }
    return this.has_status_effect(STATUS_EFFECT_TYPE.SLEEPING) ? SLEEPING : CAN
  }

  on_round_start(): void {
    // A new list instead of an emptied one, so whoever still holds the old targets keeps them.
    this.last_targets = []
    this.has_attacked = false
    this.has_actioned = false
    for (const status of this.status) {
      status.restore_passive_skill_times()
      this.reporter.startRoundSyncStatus(this, status)
    }
    this.normal_attack?.restore_times()
    for (const skill of this.active_skills) {
      skill.restore_times()
    }
    for (const skill of this.passive_skills) {
      skill.restore_times()
    }
  }

  /** Statuses and cooldowns grow a round older. */
  on_round_end(): void {
    let over: Status[] | undefined
    for (const status of this.status) {
      status.decrease_learned_skill_cd()
      // Statuses with life_for_times don't age by rounds, but they still end here once their
      // lifetime is down to 0.
      if (!status.life_for_times) {
        status.lifetime--
      }
      over = status.lifetime > 0 ? over : joined(over, status)
    }
    for (const status of over ?? NONE) {
      // Events go out after the ageing loop, so listeners can't change the list while it is
      // walked. A listener for an earlier status may have removed this one already, hence the
      // second look.
      if (this.status.includes(status)) {
        this.events.dispatchEvent(Ev.STATUS_END, this, status)
      }
    }
    // Removal follows the events, so that listeners still find the ending status on the unit.
    this.remove_outlived_statuses()
    for (const skill of this.passive_skills) {
      skill.cd--
    }
  }

  /** The active skill that the schedule gives for this round, else the normal attack. */
  get current_round_skill(): Skill | undefined {
    return this.round_to_skill_list[this.battle_field.current_round] ?? this.normal_attack
  }

  /** The unit's turn. Support units answer whether they used it. */
  action(_points = 0): boolean {
    this.events.dispatchEvent(Ev.BEFORE_ACTION, this)
    this.has_actioned = true
    // Looked up after BEFORE_ACTION, so a listener can still book an action for this very turn. It
    // uses up the turn, even if its skill can't be made.
    if (this.next_action_data) {
      this.action_again(this.next_action_data)
      return true
    }
    const scheduled = this.current_round_skill
    if (!scheduled) {
      battleConsole.warn('BattleUnit action no has launch_skill')
      return false
    }
    // Pushed before the control statuses are looked at, so listeners of ACTION_START already find
    // a current skill; the entry is replaced below if control demands another.
    this.current_launch_skill.push(scheduled)
    const data = actionData(undefined, 0)
    this.events.dispatchEvent(Ev.ACTION_START, this, data)
    // Read after ACTION_START, because listeners may have given or removed the statuses on which
    // targets, skill and ability to act depend.
    data.target_limited = this.target_limited()
    const skill = this.skill_under_control(data.target_limited) ?? scheduled
    this.current_launch_skill[this.current_launch_skill.length - 1] = skill
    const [can, reason] = this.can_action()
    if (can) {
      this.has_attacked = true
      this.reporter.on_unit_action(this, skill)
      skill.do_launch(data)
    } else {
      this.reporter.on_unit_can_not_action(this, reason)
    }
    // Also sent when the unit couldn't act, so each ACTION_START of a turn has its end.
    this.events.dispatchEvent(Ev.ACTION_END, this, {})
    this.reporter.on_unit_action_end(this)
    this.current_launch_skill.pop()
    this.last_attacker = undefined
    return true
  }

  /** An extra action in place of the unit's own. */
  action_again(data: ActionData): void {
    // The level comes from the skill whose effect triggered the action, or is 1 without such an
    // effect.
    const skill = this.make_skill(data.skill_id, data.trigger_skill_effect?.owner_skill.level ?? 1)
    if (!skill) {
      BattleLog(2, 'action_again error skill_id = %$', data.skill_id)
      // Dropped on failure too, or the unit would try the same impossible action again in its next
      // turn.
      this.next_action_data = undefined
      return
    }
    this.current_launch_skill.push(skill)
    this.events.dispatchEvent(Ev.ACTION_START, this)
    const [can, reason] = this.can_action()
    if (can) {
      this.reporter.on_unit_multi_action(this, skill, data)
      skill.do_launch(data)
    } else {
      this.reporter.on_unit_can_not_mulit_action(this, reason)
    }
    skill.clear()
    this.current_launch_skill.pop()
    // Cleared before ACTION_END, so that a listener can book the next action without losing it
    // here.
    this.next_action_data = undefined
    this.events.dispatchEvent(Ev.ACTION_END, this, data)
    this.reporter.on_unit_multi_action_end(this, data)
  }

  /** Launches a skill at once, also when it isn't the unit's turn. */
  force_to_action(data: ActionData): void {
    const [can, reason] = this.can_action()
    if (can) {
      this.launch_forced(data)
    } else {
      this.reporter.on_unit_can_not_force_to_action(this, reason)
    }
  }

  /** The targets that the newest out-of-control status allows. */
  target_limited(): TargetLimited {
    if (!this.has_status_effect(STATUS_EFFECT_TYPE.OUT_OF_CONTROL)) {
      return UNLIMITED
    }
    // Walks from the end of the list, where the newest status stands, and the first one that
    // yields a limit decides.
    for (let at = this.status.length - 1; at >= 0; at--) {
      const status = this.status[at]
      const kind = status?.is_out_of_control()
      if (!status || !kind) {
        continue
      }
      if (kind !== OUT_OF_CONTROL_KIND.TAUNT) {
        // Only BOTH_TEAMS adds rivals; the other kinds here leave just the teammates, and the list
        // may turn out empty.
        const rivals = kind === OUT_OF_CONTROL_KIND.BOTH_TEAMS ? (this.team.rival_team?.stance ?? []) : []
        const others = this.team.stance.filter((unit) => unit !== this && isFree(unit))
        const giver = [...others, ...rivals.filter((unit) => unit.is_alive())]
        // Shuffles the freshly built list in place, so the stances of both teams keep their order.
        Shuffle(giver, this.battleFieldId)
        return { type: TARGET_LIMITED_TYPE.LIMITED_TARGET, giver }
      }
      // A taunt whose giver is dead or in the black room is passed over and an older status
      // decides. If none is left, the unit chooses freely.
      if (isFree(status.giver)) {
        return { type: TARGET_LIMITED_TYPE.PRIORITY, giver: [status.giver] }
      }
    }
    return UNLIMITED
  }

  clear(): void {
    this.events.destroy()
  }

  protected launch_forced(data: ActionData): void {
    // Asked before a skill is made, so once the field refuses the count, the forced action ends
    // without a report.
    if (!this.battle_field.count_action()) {
      return
    }
    const skill = this.make_skill(data.skill_id, data.trigger_skill_effect?.owner_skill.level ?? 1)
    if (!skill) {
      BattleLog(2, 'force_to_action error skill_id = %d')
      return
    }
    this.current_launch_skill.push(skill)
    this.reporter.on_unit_force_to_action(this, skill, data)
    skill.do_launch(data)
    this.reporter.on_unit_force_to_action_end(this, data)
    skill.clear()
    this.current_launch_skill.pop()
  }

  /** The HP with which a unit of the own side starts. In the idle battle these are the HP left after an earlier wave. */
  private own_start_hp(): number {
    const isIdleFighter = this.battle_field.GJ && this.team.team_type === BATTLE_TEAM_TYPE.CHALLENGE
    // A 0 counts as not given: with attribute and record both at 0 the unit starts with max_hp.
    return isIdleFighter ? this.max_hp : this.attr(ATTRIBUTE_ID.CURRENT_HP) || this.orUnitVo.hp || this.max_hp
  }

  /** Sealed, taunted and confused units strike with a normal attack. */
  private skill_under_control(limited: TargetLimited): Skill | undefined {
    // A unit with limited targets falls back on its original normal attack, while a taunted or
    // sealed one uses the current normal_attack. Undefined means no control, and action keeps the
    // scheduled skill.
    if (limited.type === TARGET_LIMITED_TYPE.LIMITED_TARGET) {
      return this.orig_normal_attack
    }
    const plain = limited.type === TARGET_LIMITED_TYPE.PRIORITY || this.is_sealed_active()
    return plain ? this.normal_attack : undefined
  }
}
