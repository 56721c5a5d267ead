/*
 * Holds the state of a skill that a unit has: its level, its cooldown and the effects made from
 * the shared plan. The level must be set before init, which picks the plan's rows for it and
 * builds the effects. Active effects then run when do_launch is called, while passive ones wait
 * for their events until clear. Changing the owner moves all effects made so far to the new unit.
 */
import type { SkillRow } from '../battle/BattleCfg'
import { BattleLog } from '../battle/battleLog'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { SkillLevel, SkillPlan } from './BattleRules'
import { ActiveSkillEffect, EmptySkillEffect, PassiveSkillEffect } from './effects/kinds'
import type { SkillEffect } from './effects/SkillEffect'
import type { ActionData, SkillInitParam } from './records'
import { IsActiveSkill, IsNormalAttack, IsPassiveSkill, MAX_CD } from './SkillUtils'
import type { Status } from './Status'
import type { StatusEffect } from './StatusEffect'

/**
 * One shared empty list for skills that lack a kind of effect. It must never be written to.
 */
const NONE: readonly never[] = []

/** One skill of one unit in one battle. */
export class Skill {
  readonly cfg: SkillRow
  level = 1
  active_effect: readonly ActiveSkillEffect[] = NONE
  passive_effect: readonly PassiveSkillEffect[] = NONE
  /** scratch value that the effects of this skill share */
  // biome-ignore lint/suspicious/noExplicitAny: each routine keeps its own kind of note here
  data: any = 0
  readonly is_passive_skill: boolean
  private unit: BattleUnit
  /**
   * Rounds left until the skill is ready. Written through the cd setter, which keeps it from
   * falling below 0.
   */
  private rounds = 0
  /**
   * Set from init until clear. Outside that time get_empty_effect finds no templates.
   */
  private chosen: SkillLevel | undefined = undefined
  private made: Map<number, SkillEffect> | undefined = undefined

  constructor(
    owner: BattleUnit,
    private readonly plan: SkillPlan,
    readonly giver?: BattleUnit,
    private readonly owner_status_effect?: StatusEffect,
  ) {
    this.unit = owner
    this.cfg = plan.cfg
    this.is_passive_skill = IsPassiveSkill(plan.cfg)
    // Only a passive skill starts with its init_cd here; any other starts ready.
    this.cd = this.is_passive_skill ? (plan.cfg.init_cd ?? 0) : 0
  }

  /** Makes the effects of the level; passive ones listen from here on. */
  init(param?: SkillInitParam): void {
    this.chosen = this.plan.level(this.level)
    const { active, passive } = this.chosen
    if (active.length > 0) {
      this.active_effect = active.map((plan) => new ActiveSkillEffect(this.unit, this, plan))
    }
    // A skill that comes from a status is meant to have passive effects only. Active ones are
    // logged here, but they stay in the list.
    for (const { cfg } of this.owner_status_effect ? active : NONE) {
      const text = 'skill_effect[%$][%$] is status_passive_skill, can not has active effect, check it'
      BattleLog(2, text, cfg.id, cfg.name)
    }
    if (passive.length > 0) {
      this.passive_effect = passive.map((plan) => new PassiveSkillEffect(this.unit, this, plan))
    }
    // A separate loop, so that the list of passive effects is complete before the first of them
    // starts to listen.
    for (const effect of this.passive_effect) {
      effect.init(param)
    }
  }

  do_launch(launch: ActionData): void {
    for (const effect of this.active_effect) {
      effect.do_launch(launch)
    }
  }

  restore_times(): void {
    for (const effect of this.passive_effect) {
      effect.restore_times()
    }
  }

  get owner(): BattleUnit {
    return this.unit
  }

  set owner(unit: BattleUnit) {
    this.unit = unit
    // Each effect keeps its own reference to the unit, so the templates made on request have to
    // follow as well.
    for (const effect of [...this.active_effect, ...this.passive_effect, ...(this.made?.values() ?? [])]) {
      effect.set_owner(unit)
    }
  }

  get cd(): number {
    return this.rounds
  }

  set cd(rounds: number) {
    // Counting down past the end is harmless: -1 is stored as 0.
    this.rounds = Math.max(rounds, 0)
  }

  get is_cooldown(): boolean {
    return this.rounds <= 0
  }

  get is_once_skill(): boolean {
    // A cooldown of MAX_CD or more stands for a skill that can be used once.
    return (this.cfg.cd ?? 0) >= MAX_CD
  }

  get is_no_cd_skill(): boolean {
    return (this.cfg.cd ?? 0) <= 0
  }

  get is_active_skill(): boolean {
    return IsActiveSkill(this.cfg)
  }

  get is_normal_attack(): boolean {
    return IsNormalAttack(this.cfg)
  }

  /** A passive skill that triggers in its owner's own turn loses the round that is already running. */
  start_cooldown(): void {
    if (this.is_passive_skill && !this.is_no_cd_skill) {
      // With a cd of 2 this sets 3 during the owner's own turn and 2 at other times. Active skills
      // do not get their cooldown here.
      this.cd = (this.cfg.cd ?? 0) + (this.unit.is_current_action_unit() ? 1 : 0)
    }
  }

  /** A row that is no live effect at this level; routines borrow its aim and numbers. Made when first asked for. */
  get_empty_effect(cid: number): SkillEffect | undefined {
    const made = this.made?.get(cid)
    const plan = made ? undefined : this.chosen?.templates.get(cid)
    // Covers two cases: the template was made before and is returned again, or the level has no
    // template with this cid and the result is undefined. The latter includes rows that are live
    // or that lost their slot to a higher cid.
    if (!plan) {
      return made
    }
    const template = new EmptySkillEffect(this.unit, this, plan)
    this.made ??= new Map()
    this.made.set(cid, template)
    return template
  }

  get_passive_effect(): readonly PassiveSkillEffect[] {
    return this.passive_effect
  }

  get_owner_status_effect(): StatusEffect | undefined {
    return this.owner_status_effect
  }

  /**
   * Undefined for a skill that no status brought along.
   */
  get_owner_status(): Status | undefined {
    return this.owner_status_effect?.get_owner_status()
  }

  clear(): void {
    // Has to come before the lists are dropped, since afterwards nothing here could reach the
    // listening effects. The cooldown and `data` keep their values.
    for (const effect of this.passive_effect) {
      effect.clear()
    }
    this.active_effect = NONE
    this.passive_effect = NONE
    this.made = undefined
    this.chosen = undefined
  }
}
