import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { Assert } from '../../battle/battleLog'
import { CalcWeight, IsInRate, isAndBitSet, Shuffle } from '../../battle/Commfunc'
import { BATTLE_UNIT_TYPE } from '../../battle/FightConst'
import { MySampler } from '../../battle/MySampler'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { EffectPlan, EffectRecord } from '../BattleRules'
import type { CheckFunc, RemovalInfo, ScanFunc, TargetLimited } from '../records'
import type { Skill } from '../Skill'
import { DENOMINATOR, MAX_TRIGGER_TIMES } from '../SkillUtils'
import { SkillTargetScanner } from '../scan/scanners'
import { SKILL_EFFECT_FLAG, TARGET_SELECT_FLAG } from './flags'
import type { SkillEffect } from './SkillEffect'

/** Finds the unit whose attribute a support unit borrows. */
type AttributePicker = (unit: BattleUnit, attribute: number) => BattleUnit | undefined

export const SkillAttributePicker: ReadonlyMap<number, AttributePicker> = new Map([
  [
    1,
    (unit: BattleUnit, attribute: number) => {
      let best: BattleUnit | undefined
      for (const member of unit.team.stance) {
        if (!best || member.attr(attribute) > best.attr(attribute)) {
          best = member
        }
      }
      return best
    },
  ],
])

/**
 * The base of every effect of a skill: its record and flags, its triggers of the round, its aim and its random numbers. `data`
 * and `tab_data` belong to the effect's routine and live as long as the effect.
 */
export class EffectCore {
  owner: BattleUnit
  cfg: EffectRecord
  remain_times: number
  // biome-ignore lint/suspicious/noExplicitAny: each routine keeps its own kind of note here
  data: any = 0
  private notes: Map<BattleUnit, number> | undefined = undefined

  constructor(
    owner: BattleUnit,
    readonly owner_skill: Skill,
    readonly plan: EffectPlan,
  ) {
    this.owner = owner
    this.cfg = plan.cfg
    this.remain_times = plan.cfg.times_per_round
  }

  get tab_data(): Map<BattleUnit, number> {
    this.notes ??= new Map()
    return this.notes
  }

  /** A record that this effect may write; the shared one stays as the tables gave it. */
  own_cfg(): EffectRecord {
    if (this.cfg === this.plan.cfg) {
      this.cfg = { ...this.plan.cfg, condition: this.plan.cfg.condition && [...this.plan.cfg.condition] }
    }
    return this.cfg
  }

  set_owner(unit: BattleUnit): void {
    this.owner = unit
  }

  clear(): void {}

  has_flag(flag: number): boolean {
    return isAndBitSet(this.plan.flag, flag)
  }

  get scan_include_dead(): boolean {
    return this.has_flag(SKILL_EFFECT_FLAG.SCAN_INCLUDE_DEAD)
  }

  get is_domain(): boolean {
    return this.has_flag(SKILL_EFFECT_FLAG.DOMAIN)
  }

  get exclude_self(): boolean {
    return isAndBitSet(this.plan.target_select_flag, TARGET_SELECT_FLAG.EXCLUDE_SELF)
  }

  get scan_my_team(): boolean {
    return isAndBitSet(this.plan.target_select_flag, TARGET_SELECT_FLAG.MY_TEAM)
  }

  get scan_rival_team(): boolean {
    return isAndBitSet(this.plan.target_select_flag, TARGET_SELECT_FLAG.RIVAL_TEAM)
  }

  get is_passive_skill(): boolean {
    return this.owner_skill.is_passive_skill
  }

  get infinite_trigger_times(): boolean {
    return this.cfg.times_per_round >= MAX_TRIGGER_TIMES
  }

  get is_times_run_out(): boolean {
    return this.remain_times <= 0
  }

  /** A passive routine calls this when it has decided to act: it spends a trigger and starts the cooldown. */
  trigger_success(this: SkillEffect): void {
    if (!this.infinite_trigger_times) {
      this.remain_times--
    }
    const status = this.owner_skill.get_owner_status()
    if (status?.life_for_times) {
      status.lifetime--
    }
    this.owner_skill.start_cooldown()
    this.owner.reporter.on_passive_skill_trigger_success(this)
  }

  restore_times(this: SkillEffect): void {
    if (
      this.remain_times !== this.cfg.times_per_round &&
      !this.owner_skill.is_once_skill &&
      !this.has_flag(SKILL_EFFECT_FLAG.DISABLE_RESTORE_TIMES)
    ) {
      this.remain_times = this.cfg.times_per_round
      this.owner.reporter.on_passive_skill_restore_times(this)
    }
  }

  get_scan_func(select = this.cfg.target_select): ScanFunc {
    const scan = select === this.cfg.target_select ? this.plan.scan : SkillTargetScanner.get(select)
    const { id, name } = this.cfg
    const text = 'cls: SkillEffect(get_scan_func) => skill effect cfg%$%$ can not find target select func, check it'
    return Assert(1, scan, text, id, name) && scan ? scan : () => []
  }

  get_check_func(): CheckFunc {
    const { check } = this.plan
    const { id, name } = this.cfg
    const text = 'cls: SkillEffect(get_check_func) => skill effect cfg%$%$ can not find target check func, check it'
    return Assert(1, check, text, id, name) && check ? check : () => false
  }

  /** The units that the effect aims at, seen from a unit and perhaps the unit of an event. */
  scan(this: SkillEffect, unit: BattleUnit = this.owner, other?: BattleUnit): BattleUnit[] {
    return this.get_scan_func()(unit, other, this)
  }

  /** Whether a unit qualifies as a target, seen from another. */
  check(this: SkillEffect, owner: BattleUnit, unit: BattleUnit): boolean {
    return this.get_check_func()(owner, unit, this)
  }

  /** Own side first (the owner at its head), then the rival's, as the flags say; dead and held units too. */
  scan_domain_targets(): BattleUnit[] {
    const { owner } = this
    const targets: BattleUnit[] = []
    if (this.scan_my_team) {
      if (!this.exclude_self) {
        targets.push(owner)
      }
      targets.push(...owner.team.stance.filter((unit) => unit !== owner))
    }
    if (this.scan_rival_team) {
      targets.push(...(owner.team.rival_team?.stance ?? []))
    }
    return targets
  }

  target_limited_scan(this: SkillEffect, unit: BattleUnit, limited: TargetLimited): BattleUnit[] {
    const givers = limited.giver ?? []
    const isFree = (giver: BattleUnit): boolean => giver.is_alive() && !giver.is_in_black_room()
    if (limited.type === TARGET_LIMITED_TYPE.PRIORITY) {
      return givers[0] && isFree(givers[0]) ? [givers[0]] : this.scan(unit)
    }
    return limited.type === TARGET_LIMITED_TYPE.LIMITED_TARGET
      ? givers.slice(0, this.cfg.target_max_num).filter(isFree)
      : []
  }

  /** Support units fight with an attribute of the unit of their side that has most of it. */
  SpecialAdjustAttribute(unit: BattleUnit): void {
    const { attr_get, attr_get_id = 0, attr_base } = this.owner_skill.cfg
    if (!attr_get || unit.unit_type === BATTLE_UNIT_TYPE.UNIT) {
      return
    }
    const lender = SkillAttributePicker.get(attr_get)?.(unit, attr_get_id)
    if (lender) {
      unit.set_base(attr_get_id, attr_base === 1 ? lender.base(attr_get_id) : lender.attr(attr_get_id))
      unit.recalc_attribute()
    }
  }

  /** One draw, also for a certain outcome. */
  roll(rate: number): boolean {
    return IsInRate(rate, DENOMINATOR, this.owner.battleFieldId)
  }

  /** A whole number from low to high; no draw when there is no choice. */
  draw(low: number, high: number): number {
    return MySampler.randomNumber(low, high, this.owner.battleFieldId)
  }

  /** An index of the weights. */
  draw_weighted(weights: readonly number[]): number {
    return CalcWeight(weights, this.owner.battleFieldId)
  }

  shuffle<T>(list: T[]): T[] {
    Shuffle(list, this.owner.battleFieldId)
    return list
  }

  /** Names this effect as the one that removes a status. */
  removal_info(from: BattleUnit = this.owner): RemovalInfo {
    const { id, cid, name } = this.cfg
    return { isPassive: this.is_passive_skill, skillid: id, cid, fromidx: from.pos, name }
  }
}
