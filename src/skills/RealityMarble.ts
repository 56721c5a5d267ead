/*
 * Runs a duel between the owner of a skill effect and one target. The calls belong in the order
 * init, fight, clear: init hands out skills and statuses and remembers them, fight lets the two
 * strike in turn, and clear takes back exactly what was remembered. The level, the number of
 * exchanges and the owner's attack come from the skill effect, the rest from the duel's record.
 */
import type { RealityMarbleRow } from '../battle/BattleCfg'
import { TARGET_LIMITED_TYPE } from '../battle/BattleUtils'
import { BattleLog } from '../battle/battleLog'
import { tBitSet } from '../battle/Commfunc'
import { BattleEvent as Ev } from '../battle/FightEvent'
import type { BattleUnit } from '../battle/units/BattleUnit'
import { actionData } from './effects/requests'
import type { SkillEffect } from './effects/SkillEffect'
import type { ActionData } from './records'
import { Skill } from './Skill'
import type { Status } from './Status'

/** Bits of a duel's `target_constraint`. @public */
export const CONSTRAINT = { SILENCE: 1 } as const

/**
 * A duel: both sides learn the skills and receive the statuses of its record, strike at each other in turn,
 * and lose everything again when it is over.
 */
export class RealityMarble {
  readonly owner: BattleUnit
  readonly target_constraint: number
  /**
   * These four lists hold what init really handed out, without unknown skills and statuses that
   * did not take hold.
   */
  owner_skills: Skill[] = []
  owner_status: Status[] = []
  target_skills: Skill[] = []
  target_status: Status[] = []

  constructor(
    readonly cfg: RealityMarbleRow,
    readonly skill_effect: SkillEffect,
    readonly target: BattleUnit,
  ) {
    this.owner = skill_effect.owner
    this.target_constraint = tBitSet(cfg.target_constraint)
  }

  init(): void {
    const { cfg, owner, target } = this
    this.owner_skills = this.teach(owner, cfg.owner_skills)
    this.owner_status = this.give(owner, cfg.owner_status)
    this.target_skills = this.teach(target, cfg.target_skills)
    this.target_status = this.give(target, cfg.target_status)
  }

  fight(): void {
    const { cfg, owner, target, skill_effect } = this
    owner.events.dispatchEvent(Ev.REALITY_MARBLE_START, owner, target)
    // 0 when the target has no normal attack. It then never answers, and the owner strikes alone
    // in each exchange.
    const counterSkill = target.cfg.normal_attack ?? 0
    const strike = this.order(skill_effect.condition(0), cfg.owner_skill_factor, target)
    const answer = this.order(counterSkill, cfg.target_skill_factor, owner)
    const bothLive = (): boolean => owner.is_alive() && target.is_alive()
    // power_supplement is the highest number of exchanges: 3 allows up to three strikes from each
    // side. The end event follows the loop, so it is also sent when a death cuts the duel short.
    for (let exchange = 0; exchange < skill_effect.cfg.power_supplement; exchange++) {
      owner.force_to_action(strike)
      // Checked between the two strikes as well, so a target that has just been killed does not
      // strike back.
      if (bothLive() && counterSkill) {
        target.force_to_action(answer)
      }
      if (!bothLive()) {
        break
      }
    }
    owner.events.dispatchEvent(Ev.REALITY_MARBLE_END, owner, target)
  }

  clear(): void {
    const { owner, target } = this
    takeBack(owner, this.owner_skills, this.owner_status)
    takeBack(target, this.target_skills, this.target_status)
    // With the lists empty, a second clear takes nothing back twice.
    this.owner_skills = []
    this.owner_status = []
    this.target_skills = []
    this.target_status = []
  }

  private teach(unit: BattleUnit, ids: readonly number[] = []): Skill[] {
    const learned: Skill[] = []
    for (const id of ids) {
      const plan = unit.rules.skill(id)
      if (!plan) {
        // An unknown id is logged and skipped; the other skills are still learned.
        BattleLog(2, 'can not learn skill[%$], can not find cfg', id)
        continue
      }
      const skill = new Skill(unit, plan)
      // The learned skill takes the level of the skill that opened the duel. This has to happen
      // before init, which chooses the effects by level.
      skill.level = this.skill_effect.owner_skill.level
      // Reported before init, because passive effects listen from init on and the report should
      // know the skill before they act.
      unit.reporter.on_learn_skill(unit, skill)
      skill.init()
      learned.push(skill)
    }
    return learned
  }

  private give(unit: BattleUnit, ids: readonly number[] = []): Status[] {
    const statuses: Status[] = []
    for (const id of ids) {
      // May return nothing, and then there is nothing to take back later.
      const status = this.skill_effect.give(unit, id)
      if (status) {
        statuses.push(status)
      }
    }
    return statuses
  }

  /** One record for all exchanges. */
  private order(skill: number, skill_factor: number | undefined, opponent: BattleUnit): ActionData {
    // Limits the strike to the opponent, whatever aim the skill has of its own.
    const target_limited = { giver: [opponent], type: TARGET_LIMITED_TYPE.LIMITED_TARGET }
    return actionData(this.skill_effect, skill, { skill_factor, combo_hit_count: 0, target_limited })
  }
}

function takeBack(unit: BattleUnit, skills: readonly Skill[], statuses: readonly Status[]): void {
  for (const skill of skills) {
    unit.reporter.on_forget_skill(unit, skill)
    // Stops the passive effects of the skill, which would otherwise go on listening after the
    // duel.
    skill.clear()
  }
  for (const status of statuses) {
    unit.remove_specify_status(status)
  }
}
