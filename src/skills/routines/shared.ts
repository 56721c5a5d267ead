import { Assert } from '../../battle/battleLog'
import { round } from '../../battle/Commfunc'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackData, AttackOutcome, DamageResult, DispelResult, HealData, HealOutcome } from '../records'
import type { Skill } from '../Skill'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { ScanTeamUnit } from '../scan/pool'

// Numbers. The server reckons in the same order of steps: a share at an exact boundary depends on it.

/** A per mille share, not rounded. */
export const share = (permille: number, of: number): number => (of * permille) / DENOMINATOR

export const roundedShare = (permille: number, of: number): number => round(share(permille, of))

/** How often a step fits into a number; never for a step of 0. */
export const stepsIn = (amount: number, step: number): number => (step ? Math.floor(amount / step) : 0)

/** Not above the limit; a limit of 0 is none. */
export const atMost = (amount: number, limit: number): number => (limit && amount > limit ? limit : amount)

export const missingHp = (unit: BattleUnit): number => unit.max_hp - unit.hp

/** HP per mille, divided first. */
export const hpRatio = (unit: BattleUnit): number => (unit.hp / unit.max_hp) * DENOMINATOR

/** HP per mille, multiplied first. */
export const hpPermille = (unit: BattleUnit): number => (unit.hp * DENOMINATOR) / unit.max_hp

/** From 0 at full HP to 1 at `floor` per mille of it and below. */
export function woundedness(unit: BattleUnit, floor: number): number {
  return floor < DENOMINATOR ? (DENOMINATOR - Math.max(hpRatio(unit), floor)) / (DENOMINATOR - floor) : 0
}

/** `condition[i]` per mille of the attribute `condition[i + 1]`; 0 when they aren't given. */
export const attributeShare = (fx: SkillEffect, i: number, unit = fx.owner): number =>
  share(fx.condition(i), unit.attr(fx.condition(i + 1)))

/** The same as an upper bound; a share of 0 bounds nothing. */
export const optionalCap = (fx: SkillEffect, i: number, unit = fx.owner): number =>
  fx.condition(i) ? attributeShare(fx, i, unit) : UNLIMIT_VALUE

/** Counts the calls of an effect: true on every nth. */
export function isNth(fx: SkillEffect, n: number): boolean {
  fx.data++
  if (fx.data < n) {
    return false
  }
  fx.data = 0
  return true
}

// Units and skills.

/** Whether a skill is of the kind that a routine's number asks for: 0 a normal attack, 1 an active skill. */
export const isOfKind = (skill: Skill | undefined, kind: number): boolean =>
  kind === 0 ? skill?.is_normal_attack === true : kind === 1 && skill?.is_active_skill === true

/** The unit whose status taught the skill. A skill that no status taught is a fault of the tables. */
export function neededGiver(
  fx: SkillEffect,
  level = 2,
  text = 'skill_effect[%$][%$] giver is nil, check it quickly',
): BattleUnit | undefined {
  const { giver } = fx.owner_skill
  Assert(level, giver, text, fx.cfg.id, fx.cfg.name)
  return giver
}

/** May be struck back. */
export const isInSight = (attacker: BattleUnit): boolean => attacker.is_alive() && attacker.is_selectable()

/** The living, free units on the other side. */
export const rivalsOf = (unit: BattleUnit): BattleUnit[] =>
  unit.team.rival_team ? ScanTeamUnit(unit.team.rival_team) : []

export const damageOf = (results: readonly DamageResult[]): number => results.reduce((sum, hit) => sum + hit.damage, 0)

/** A unit that was struck twice stands here twice. */
export const defendersOf = (outcome: AttackOutcome): BattleUnit[] => outcome.result.map((hit) => hit.defender)

export const livingPassing = (fx: SkillEffect, attacker: BattleUnit, outcome: AttackOutcome): BattleUnit[] =>
  defendersOf(outcome).filter((unit) => unit.is_alive() && fx.check(attacker, unit))

export const hasCritical = (outcome: AttackOutcome): boolean => outcome.result.some((hit) => hit.is_critical)

export const attackingSkill = (outcome: AttackOutcome): Skill | undefined => outcome.result[0]?.skill_effect.owner_skill

// Common steps of routines.

/** Triggers, and tries the effect's statuses on all units that it scans. */
export function attachToScan(fx: SkillEffect, from: BattleUnit, other?: BattleUnit, times = 1): true {
  const targets = fx.scan(from, other)
  fx.trigger_success()
  fx.attach(targets, times)
  return true
}

/** Triggers and tries the effect's statuses on one unit. */
export function attachTo(fx: SkillEffect, unit: BattleUnit, giver = fx.owner): true {
  fx.trigger_success()
  fx.attach([unit], 1, { giver })
  return true
}

/** The statuses come once for every unit that the template effect `power` scans. */
export function attachPerScanned(fx: SkillEffect): boolean {
  const times = fx.template(fx.cfg.power)?.scan(fx.owner).length ?? 0
  return times > 0 && attachToScan(fx, fx.owner, undefined, times)
}

/** Triggers and heals whom it scans by the effect's own attribute and factor. */
export function healScan(fx: SkillEffect, from: BattleUnit, other?: BattleUnit, healer = fx.owner): true {
  const targets = fx.scan(from, other)
  fx.trigger_success()
  fx.heal(targets, undefined, healer)
  return true
}

const FIXED = { base_factor_by_attr_id: 0, skill_factor: 0 }

/** A hit worth a fixed amount before the damage factors. */
export const strikeFor = (
  fx: SkillEffect,
  targets: BattleUnit[],
  damage: number,
  over?: Partial<AttackData>,
  attacker = fx.owner,
): AttackOutcome => fx.strike(targets, { damage, ...FIXED, ...over }, attacker)

/** A hit of exactly that damage. */
export const strikeExactly = (
  fx: SkillEffect,
  targets: BattleUnit[],
  damage: number,
  attacker = fx.owner,
): AttackOutcome => strikeFor(fx, targets, damage, { skip_formula: true }, attacker)

export const healFor = (
  fx: SkillEffect,
  targets: BattleUnit[],
  heal: number,
  healer = fx.owner,
  over?: Partial<HealData>,
): HealOutcome => fx.heal(targets, { heal, ...FIXED, ...over }, healer)

export const addSpareHp = (fx: SkillEffect, unit: BattleUnit, value: number): void =>
  unit.change_spare_hp({ owner: unit, skill_effect: fx, value })

/** Everybody whom the owner holds goes free; the list is empty when it holds nobody. */
export const freeHeld = (fx: SkillEffect): BattleUnit[] =>
  fx.owner.battle_field.battle_queue.set_free_from_black_room(fx.owner, fx)

export const countDispelled = (results: readonly DispelResult[]): number =>
  results.reduce((sum, { statuses }) => sum + statuses.length, 0)

/** Tries the effect's statuses on whom the owner scans, and rids the owner of what the condition lists. */
export function rally(fx: SkillEffect): true {
  const { owner, cfg } = fx
  const targets = fx.scan()
  fx.trigger_success()
  fx.attach(targets)
  if (cfg.condition) {
    const data = { dispeller: owner, skill_effect: fx, targets, is_active: false }
    fx.dispel_status_for(owner, data, UNLIMIT_VALUE, DENOMINATOR, cfg.condition)
  }
  return true
}

/** The owner takes over some of an attribute, up to a limit for the whole battle. */
export function seize(fx: SkillEffect, victim: BattleUnit): boolean {
  const { owner, cfg } = fx
  const attribute = cfg.power_supplement
  const limit = (fx.condition(0) * owner.base(fx.condition(1))) / DENOMINATOR
  if (fx.data >= limit) {
    return false
  }
  fx.trigger_success()
  const amount = Math.min(roundedShare(cfg.power, victim.base(attribute)), limit - fx.data)
  fx.data += amount
  owner.adjust_attribute(attribute, amount)
  owner.recalc_attribute()
  victim.adjust_attribute(attribute, -amount)
  victim.recalc_attribute()
  owner.reporter.on_seize_str(owner, victim, amount, attribute)
  return true
}

/**
 * Notes the damage on the skill. Once the round's total reaches the effect's share of an attribute, the attacker
 * loses the condition's status, `release` gets the total, and the count starts again.
 */
export function tallyDamage(
  fx: SkillEffect,
  attacker: BattleUnit,
  results: readonly DamageResult[],
  release: (total: number) => void,
): void {
  const { owner, cfg } = fx
  const note = fx.round_note(fx.owner_skill, () => ({ damage: 0 }))
  note.damage += damageOf(results)
  if (note.damage < share(cfg.power, owner.attr(cfg.power_supplement))) {
    return
  }
  attacker.remove_status(fx.condition(0), 0, fx.removal_info(attacker))
  if (fx.condition(1)) {
    release(note.damage)
  }
  note.damage = 0
}
