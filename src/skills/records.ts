import type { AttributeAdjust } from '../battle/attributes'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { SkillEffect } from './effects/SkillEffect'
import type { Status } from './Status'

/** Marks of an action that every hit, heal and death of it carries on. */
export interface ActionFlags {
  disable_counter: boolean
  is_combo: boolean
  is_counter: boolean
  is_extra_action: boolean
  /** actions left of a chain; undefined outside chains */
  combo_hit_count: number | undefined
}

/** Forced targets of an action; without `type` the skill scans as usual. */
export interface TargetLimited {
  readonly type?: number
  readonly giver?: readonly BattleUnit[]
}

/** The input of a launched skill; for forced and extra actions also the effect that has ordered it, and its skill. */
export interface ActionData extends ActionFlags {
  attribute_adjust: AttributeAdjust
  target_limited: TargetLimited
  skill_id: number
  /** the effect that ordered the action; the new skill takes its skill's level */
  trigger_skill_effect: SkillEffect | undefined
  /** overrides the `power` of the attack routines 1 and 2 */
  skill_factor: number | undefined
  targets: BattleUnit[] | undefined
}

export type ScanFunc = (unit: BattleUnit, other: BattleUnit | undefined, fx: SkillEffect) => BattleUnit[]
export type CheckFunc = (owner: BattleUnit, unit: BattleUnit, fx: SkillEffect) => boolean

/** Picks of a multi-hit operation: each time the first scanned unit that was picked fewer than `hit_limit` times. */
export interface MultiPick {
  execute_times: number
  /** 0: no limit */
  hit_limit?: number
}

export interface AttackData extends ActionFlags {
  owner: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  attribute_adjust: AttributeAdjust
  /** the base damage is this attribute x `skill_factor` / 1000, unless `damage` is set */
  base_factor_by_attr_id: number
  skill_factor: number
  damage: number
  max_damage: number
  /** added to the base; an attack gives each target its share */
  base_adjust: number
  /** added after rounding, past the cap */
  damage_additional: number
  /** the base is dealt without factors, clamped to 1..cap */
  skip_formula: boolean
  skip_critical: boolean
  ignore_shield: boolean
}

export interface HealData extends ActionFlags {
  owner: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  attribute_adjust: AttributeAdjust
  base_factor_by_attr_id: number
  skill_factor: number
  heal: number
  max_heal: number
  heal_additional: number
}

/** The other side of one hit; listeners add to its attributes. */
export interface DefenceData {
  owner: BattleUnit
  attribute_adjust: AttributeAdjust
}
export type PatientData = DefenceData

/** Why a unit's HP changes: a damage result, a heal result or self-harm. */
export interface ChangeData extends Partial<ActionFlags> {
  heal?: number
  damage?: number
  attacker?: BattleUnit
  defender?: BattleUnit
  healer?: BattleUnit
  patient?: BattleUnit
  skill_effect: SkillEffect | undefined
  ignore_shield?: boolean
  attack_data?: AttackData
}

export interface DamageResult extends ActionFlags {
  attacker: BattleUnit
  defender: BattleUnit
  skill_effect: SkillEffect
  damage: number
  is_dodged: boolean
  is_block: boolean
  is_critical: boolean
  ignore_shield: boolean
  attack_data: AttackData
  defence_data: DefenceData
  /** the hit of a unit that took a part in the defender's place */
  intervene_data: DamageResult | undefined
  status: AttachResult | undefined
  /** on the hit of such a unit: where the covered one stands */
  is_intervened?: true
  inter_aimidx?: number
}

export interface HealResult extends ActionFlags {
  healer: BattleUnit
  patient: BattleUnit
  skill_effect: SkillEffect
  heal: number
  heal_data: HealData
  patient_data: PatientData
  status: AttachResult | undefined
}

export interface AttackOutcome extends ActionFlags {
  result: DamageResult[]
}

export interface HealOutcome extends ActionFlags {
  result: HealResult[]
}

export interface HpChange {
  hp_before: number
  hp_delta: number
  hp_result: number
}

export interface DeathRecord extends Partial<ActionFlags> {
  dead: BattleUnit
  killer: BattleUnit | undefined
  skill_effect: SkillEffect | undefined
}

export interface AttachData {
  giver: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  /** attached by an active attack, heal or revive */
  is_active: boolean
  level?: number
  lifetime?: number
  shield_value?: number
  times_for_factor?: number
  attribute_adjust?: AttributeAdjust
  learn_skill_param?: SkillInitParam
  /** the results of the attack that the attach follows, for chances that depend on them */
  attack_result?: readonly DamageResult[]
}

export interface SkillInitParam {
  domain_targets?: readonly BattleUnit[]
}

export interface AttachResult {
  giver: BattleUnit
  acceptor: BattleUnit
  skill_effect: SkillEffect
  statuses: Status[]
}

/** Status ids that passed their hit tests in one attempt; listeners may take some out. */
export interface AttachBatch {
  giver: BattleUnit
  status: number[]
}

/** A refused status and the effect that refused it. */
export interface Immunity {
  status_id: number
  skill_effect: SkillEffect
}

export interface HitData {
  code: number
  attribute_adjust: AttributeAdjust
}

export interface DispelData {
  dispeller: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  is_active: boolean
}

export interface DispelResult {
  dispeller: BattleUnit
  acceptor: BattleUnit
  skill_effect: SkillEffect
  /** unique id and config id of each dispelled status */
  statuses: { id: number; code: number }[]
}

export interface SpreadData {
  spreader: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  is_active: boolean
}

export interface ReviveData {
  owner: BattleUnit
  skill_effect: SkillEffect
  targets: BattleUnit[]
  heal: number
  /** per mille of the maximum HP, when `heal` is 0 */
  heal_percent: number
  max_heal: number
}

export interface ReviveRecord {
  healer: BattleUnit
  patient: BattleUnit
  skill_effect: SkillEffect
  heal: number
  revive_data: ReviveData
}

/** Which effect did something, for the report. */
export interface EffectName {
  readonly isPassive: boolean
  readonly skillid: number
  readonly cid: number
}

/** Names the remover of a status in the report. */
export interface RemovalInfo extends EffectName {
  fromidx: number
  name?: string
}

/** A change of spare HP. */
export interface SpareHpData {
  owner: BattleUnit
  skill_effect: SkillEffect
  value: number
}
