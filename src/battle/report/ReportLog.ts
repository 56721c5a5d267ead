/*
 * Turns battle events into lines of Chinese text and appends them to one array, the only state
 * kept here. A method reads the objects it is handed, builds the text with the name helpers and
 * passes it to write; it changes nothing in the battle. Current values such as unit.hp are read at
 * the call, so a change must be reported after it has happened. Actions start at the margin, their
 * consequences are indented, and passives that did not trigger are indented further.
 */
import type { SkillEffect } from '../../skills/effects/SkillEffect'
import type { Encounter, Factors } from '../../skills/formulas/CombatFormulas'
import type {
  ActionData,
  AttachData,
  AttachResult,
  ChangeData,
  DamageResult,
  DispelData,
  DispelResult,
  HealResult,
  Immunity,
  RemovalInfo,
  ReviveRecord,
  SpareHpData,
} from '../../skills/records'
import type { Skill } from '../../skills/Skill'
import type { Status } from '../../skills/Status'
import type { ShieldTrace } from '../../skills/StatusEffect'
import type { RealityMarbleRow } from '../BattleCfg'
import type { BattleTeam } from '../BattleTeam'
import { BATTLE_EVENT } from '../FightEvent'
import type { BattleUnit } from '../units/BattleUnit'

const CAN_NOT: { readonly [reason: number]: string } = { 1: '死亡', 2: '状态禁止行动', 3: '睡觉中' }

/**
 * Code 6 has no text because on_passive_skill_trigger leaves it out; an unlisted code is printed
 * as its number.
 */
const BLOCKED: { readonly [code: number]: string } = {
  1: '死亡',
  2: '被封被动',
  3: 'cd未到',
  4: '被动技能触发次数用完',
  5: '归属的状态lifetime<=0',
  7: '被关小黑屋',
  8: '被封我方被动',
  9: '被封自己被动',
}

/** Passive effects of a skill that isn't being launched are no news. */
const NOT_LAUNCHING = 6

/**
 * Takes the first name that is not null or undefined, then the code, so an empty name would stand.
 * An undefined unit shows as a dash.
 */
export const unitName = (unit: BattleUnit | undefined): string =>
  unit ? `[${unit.pos}]${unit.orUnitVo.name ?? unit.cfg.name ?? unit.code}` : '—'
const skillName = ({ cfg }: Skill): string => `${cfg.name ?? ''}(${cfg.id})`
/**
 * Here an empty name counts as missing, and the name of the owning skill steps in. An unnamed
 * effect with id 12 and cid 5 of a skill named A gives A(12/5).
 */
const effectName = (effect: SkillEffect | undefined): string =>
  effect ? `${effect.cfg.name || effect.owner_skill.cfg.name || ''}(${effect.cfg.id}/${effect.cfg.cid})` : '—'
const statusName = ({ cfg }: Status): string => `${cfg.name ?? ''}(${cfg.id})`
/**
 * Rounds to three decimals for display: 1.23456 is shown as 1.235, and 1.5 stays 1.5.
 */
const factorText = (factors: Factors): string =>
  Object.entries(factors)
    .map(([name, value]) => `${name} ${Math.round(value * 1000) / 1000}`)
    .join(', ')

/** The readable log of a battle, one line an event. It is written only on demand. */
export class ReportLog {
  /** the lines so far; undefined when no log is wanted */
  _ClieLog: string[] | undefined = undefined

  /**
   * Drops the line when no log is wanted. Callers still test _ClieLog first, since the text would
   * otherwise be built before this call could drop it.
   */
  protected write(line: string): void {
    this._ClieLog?.push(line)
  }

  prebattleUnitRes(unit: BattleUnit): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 上阵 HP ${unit.hp}/${unit.max_hp} 攻 ${unit.attr(1002)} 速 ${unit.speed}`)
    }
  }

  on_instead_skill(unit: BattleUnit, old: Skill, fresh: Skill): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 技能替换 ${skillName(old)} -> ${skillName(fresh)}`)
    }
  }

  on_learn_skill(unit: BattleUnit, skill: Skill): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 学会 ${skillName(skill)}`)
    }
  }

  on_forget_skill(unit: BattleUnit, skill: Skill): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 遗忘 ${skillName(skill)}`)
    }
  }

  on_unit_action(unit: BattleUnit, skill: Skill): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 出手 ${skillName(skill)}`)
    }
  }

  on_unit_multi_action(unit: BattleUnit, skill: Skill, _data: ActionData): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 再次行动 ${skillName(skill)}`)
    }
  }

  on_unit_force_to_action(unit: BattleUnit, skill: Skill, _data: ActionData): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 被动行动 ${skillName(skill)}`)
    }
  }

  on_unit_can_not_action(unit: BattleUnit, reason: number): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 不能行动：${CAN_NOT[reason] ?? reason}`)
    }
  }

  /**
   * Logged like a refused normal action, so the line does not tell which kind it was. A subclass
   * that overrides on_unit_can_not_action also receives these calls.
   */
  on_unit_can_not_mulit_action(unit: BattleUnit, reason: number): void {
    this.on_unit_can_not_action(unit, reason)
  }

  on_unit_can_not_force_to_action(unit: BattleUnit, reason: number): void {
    this.on_unit_can_not_action(unit, reason)
  }

  /**
   * unit.hp must already hold the new value when this runs; before is the old one. An unchanged HP
   * writes nothing.
   */
  on_hp_change(unit: BattleUnit, before: number, data: ChangeData | SpareHpData): void {
    if (this._ClieLog && unit.hp !== before) {
      this.write(`  ${unitName(unit)} HP ${before} -> ${unit.hp} ${effectName(data.skill_effect)}`)
    }
  }

  /**
   * Both values come as arguments, so unlike in on_hp_change the unit's HP is not read, and equal
   * values are still written.
   */
  on_spare_hp_change(unit: BattleUnit, before: number, after: number, data: SpareHpData): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 备用血条 ${before} -> ${after} ${effectName(data.skill_effect)}`)
    }
  }

  on_self_harming(unit: BattleUnit, damage: number, effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 自残 ${damage} ${effectName(effect)}`)
    }
  }

  on_shield_protected(unit: BattleUnit, shield: Status, taken: number, before: number, _data: ChangeData): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 护盾 ${statusName(shield)} 吸收 ${taken}/${before}`)
    }
  }

  on_kill(killer: BattleUnit | undefined, unit: BattleUnit): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 被 ${unitName(killer)} 击杀`)
    }
  }

  /**
   * Writes a line even when HP is unchanged, and names no effect. HurtReporter fills in hurts from
   * on_hp_change, so a call here completes none.
   */
  on_fire_hp_change(unit: BattleUnit, before: number): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 火把 HP ${before} -> ${unit.hp}`)
    }
  }

  on_fire_kill(unit: BattleUnit): void {
    if (this._ClieLog) {
      this.write(`${unitName(unit)} 被火把击杀`)
    }
  }

  /**
   * Owner and lifetime are read from the status, so both must be set before the call.
   */
  on_attach_status(status: Status, data: AttachData): void {
    if (this._ClieLog) {
      const giver = unitName(data.giver)
      this.write(`  ${unitName(status.owner)} 获得 ${statusName(status)} ${status.lifetime}回合 来自 ${giver}`)
    }
  }

  /**
   * Writes nothing, because the line of a status comes from on_attach_status; a subclass can
   * override it to handle the batch.
   */
  on_attach_status_result(_results: readonly AttachResult[]): void {}

  on_dispel_status(status: Status, data: DispelData): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(status.owner)} 被 ${unitName(data.dispeller)} 驱散 ${statusName(status)}`)
    }
  }

  on_dispel_status_result(_results: readonly DispelResult[]): void {}

  on_detach_status(unit: BattleUnit, status: Status, _byTorch: boolean, _source?: RemovalInfo): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 失去 ${statusName(status)}`)
    }
  }

  on_status_be_resisted(giver: BattleUnit, target: BattleUnit, id: number, _rate: number, _prob: number): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(target)} 抵抗 ${unitName(giver)} 的状态 ${id}`)
    }
  }

  on_status_be_immunized(giver: BattleUnit, target: BattleUnit, immunity: Immunity): void {
    if (this._ClieLog) {
      const by = effectName(immunity.skill_effect)
      this.write(`  ${unitName(target)} 免疫 ${unitName(giver)} 的状态 ${immunity.status_id} ${by}`)
    }
  }

  /**
   * status.lifetime must already be the new value: with before 3 and a lifetime of 2 the line goes
   * from 3 to 2.
   */
  on_change_status_life_time(status: Status, before: number): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(status.owner)} ${statusName(status)} 剩余 ${before} -> ${status.lifetime}`)
    }
  }

  /**
   * A gain gets an explicit plus sign, so 2 is shown as +2, while -1 carries its own minus.
   */
  on_change_status_extra_num(unit: BattleUnit, id: number, delta: number): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 状态 ${id} 上限 ${delta > 0 ? '+' : ''}${delta}`)
    }
  }

  on_unit_revive(unit: BattleUnit, revive: ReviveRecord): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 被 ${unitName(revive.healer)} 复活 HP ${revive.heal}`)
    }
  }

  on_move_to_black_room(jailer: BattleUnit, unit: BattleUnit, _effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 被 ${unitName(jailer)} 吞噬`)
    }
  }

  on_set_free_from_black_room(jailer: BattleUnit, unit: BattleUnit, _effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(unit)} 被 ${unitName(jailer)} 放出`)
    }
  }

  /**
   * The new amount is computed from the arguments, so it does not matter whether the team is
   * already updated. A before of 4 and a delta of -3 show a change from 4 to 1.
   */
  on_action_point_change(team: BattleTeam, before: number, delta: number): void {
    if (this._ClieLog) {
      this.write(`队伍${team.team_type} 能量 ${before} -> ${before + delta}`)
    }
  }

  /**
   * Codes 0 and 6 write nothing; for the others the line gives the reason why the effect did not
   * trigger.
   */
  on_passive_skill_trigger(effect: SkillEffect, code: number): void {
    if (this._ClieLog && code !== 0 && code !== NOT_LAUNCHING) {
      const event = BATTLE_EVENT.get(effect.plan.event)
      this.write(`    ${unitName(effect.owner)} ${effectName(effect)} ${event} 未触发：${BLOCKED[code] ?? code}`)
    }
  }

  on_passive_skill_trigger_success(effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(effect.owner)} 触发 ${effectName(effect)} ${effect.cfg.sort}`)
    }
  }

  on_passive_skill_trigger_failed(effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`    ${unitName(effect.owner)} ${effectName(effect)} ${effect.cfg.sort} 条件不足`)
    }
  }

  on_passive_skill_restore_times(effect: SkillEffect): void {
    if (this._ClieLog) {
      this.write(`    ${unitName(effect.owner)} ${effectName(effect)} 触发次数恢复`)
    }
  }

  on_seize_str(gaining: BattleUnit, losing: BattleUnit, amount: number, attribute: number): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(gaining)} 夺取 ${unitName(losing)} 属性 ${attribute}：${amount}`)
    }
  }

  on_intervene(cover: BattleUnit, covered: BattleUnit, record: DamageResult): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(cover)} 援护 ${unitName(covered)} 承受 ${record.damage}`)
    }
  }

  on_expand_reality_marble(owner: BattleUnit, target: BattleUnit, duel: RealityMarbleRow): void {
    if (this._ClieLog) {
      this.write(`${unitName(owner)} 展开 ${duel.name ?? duel.id}，对手 ${unitName(target)}`)
    }
  }

  /**
   * Nothing is calculated here: damage, base and factors are printed as given, and the rounded
   * factors can make the shown product differ from the damage. A hit that is both critical and
   * blocked gets both marks.
   */
  report_damage(hit: Encounter, base: number, result: DamageResult, factors: Factors): void {
    if (this._ClieLog) {
      const marks = `${result.is_critical ? ' 暴击' : ''}${result.is_block ? ' 格挡' : ''}`
      const who = `${unitName(hit.attacker)} -> ${unitName(hit.defender)}`
      this.write(`  ${who} 伤害 ${result.damage}${marks} = ${base} x (${factorText(factors)})`)
    }
  }

  /**
   * Goes through report_damage, so an indirect hit reads the same and an override of report_damage
   * covers both.
   */
  report_damage_indirect(hit: Encounter, base: number, result: DamageResult, factors: Factors): void {
    this.report_damage(hit, base, result, factors)
  }

  report_dot_damage(hit: Encounter, base: number, damage: number, factors: Factors): void {
    if (this._ClieLog) {
      const who = `${unitName(hit.attacker)} -> ${unitName(hit.defender)}`
      this.write(`  ${who} 持续伤害 ${damage} = ${base} x (${factorText(factors)})`)
    }
  }

  /**
   * Passes on just the heal amount, so its line reads like one from report_dot_heal.
   */
  report_heal(heal: Encounter, base: number, result: HealResult, factors: Factors): void {
    this.report_dot_heal(heal, base, result.heal, factors)
  }

  /**
   * In a heal the encounter's attacker is the healer and its defender the patient.
   */
  report_dot_heal(heal: Encounter, base: number, amount: number, factors: Factors): void {
    if (this._ClieLog) {
      const who = `${unitName(heal.attacker)} -> ${unitName(heal.defender)}`
      this.write(`  ${who} 治疗 ${amount} = ${base} x (${factorText(factors)})`)
    }
  }

  /**
   * The single factor is printed as it is, without the rounding of factorText.
   */
  report_hudun({ giver, owner, base, shield_value, factor }: ShieldTrace): void {
    if (this._ClieLog) {
      this.write(`  ${unitName(giver)} -> ${unitName(owner)} 护盾 ${shield_value} = ${base} x ${factor}`)
    }
  }
}
