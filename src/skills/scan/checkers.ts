/*
 * Decides whether one given unit qualifies as a target, with one predicate for each
 * `target_select` number. Rules wrapped in `aimed` first require the unit to be on a side that the
 * effect aims at; those about the last attacker, last targets, killer, owner and the dead skip
 * that test. Rules 101 to 104 build the pool afresh and accept only the unit that sorts first in
 * it, so a tie goes to the lower place.
 */
import { IsInArray } from '../../battle/Commfunc'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { CheckFunc } from '../records'
import { ascending, attribute, descending, hpPermille, hpRatio } from './order'
import { BACK_ROW, CheckTarget, FRONT_ROW, isInRow, ScanTargets } from './pool'

/**
 * A missing entry reads as 0. Rule 201 turns a count of 0 into 1, so it still asks for at least
 * one status.
 */
const supplement = (fx: SkillEffect, i: number): number => fx.cfg.target_select_supplement[i] ?? 0

/** On a side that the effect aims at, and more. */
const aimed =
  (test: CheckFunc): CheckFunc =>
  (owner, unit, fx) =>
    CheckTarget(owner, unit, fx) && test(owner, unit, fx)

/**
 * Rule 210 negates this whole check, side test included, so a unit on a side that is not aimed at
 * passes 210.
 */
const hasEnoughStatuses: CheckFunc = aimed((_owner, unit, fx) => {
  // With [2, 3, 15], `enough` is 2 and the list is [3, 15], whose head 3 says how to choose
  // statuses.
  const [enough = 0, ...list] = fx.cfg.target_select_supplement
  return fx.collect_with_status_condition(unit, list).length >= enough
})

/**
 * Positive when the owner has more: 100 against 50 gives 50, which passes 109 and fails 110. Equal
 * values give 0 and fail both.
 */
const attributeLead = (owner: BattleUnit, unit: BattleUnit, fx: SkillEffect): number =>
  owner.attr(supplement(fx, 0)) - unit.attr(supplement(fx, 0))

/** Whether a unit qualifies as a target of the effect, by `target_select`. */
export const SkillTargetChecker: ReadonlyMap<number, CheckFunc> = new Map<number, CheckFunc>([
  [1, CheckTarget],
  [3, (owner, unit) => unit === owner.last_attacker],
  [4, (owner, unit) => owner.last_targets.includes(unit)],
  [5, (owner, unit) => unit === owner.get_killer()],
  [6, (owner, unit) => unit === owner],
  [9, (_owner, unit) => !unit.is_alive()],
  [101, (_owner, unit, fx) => unit === ascending(ScanTargets(fx), attribute(supplement(fx, 0)))[0]],
  [102, (_owner, unit, fx) => unit === descending(ScanTargets(fx), attribute(supplement(fx, 0)))[0]],
  [103, (_owner, unit, fx) => unit === ascending(ScanTargets(fx), hpRatio)[0]],
  [104, (_owner, unit, fx) => unit === descending(ScanTargets(fx), hpRatio)[0]],
  [105, aimed((_owner, unit, fx) => hpPermille(unit) < supplement(fx, 0))],
  [106, aimed((_owner, unit, fx) => hpPermille(unit) > supplement(fx, 0))],
  [107, aimed((owner, unit) => hpRatio(unit) < hpRatio(owner))],
  [108, aimed((owner, unit) => hpRatio(unit) > hpRatio(owner))],
  [109, aimed((owner, unit, fx) => attributeLead(owner, unit, fx) > 0)],
  [110, aimed((owner, unit, fx) => attributeLead(owner, unit, fx) < 0)],
  [111, aimed((owner, _unit, fx) => owner.attr(supplement(fx, 0)) > supplement(fx, 1))],
  [112, aimed((owner, _unit, fx) => owner.attr(supplement(fx, 0)) < supplement(fx, 1))],
  [201, aimed((_owner, unit, fx) => unit.has_status(supplement(fx, 0)) >= (supplement(fx, 1) || 1))],
  [202, aimed((_owner, unit, fx) => IsInArray(unit.cfg.camp, fx.cfg.target_select_supplement))],
  [203, aimed((_owner, unit, fx) => IsInArray(unit.cfg.orienta, fx.cfg.target_select_supplement))],
  [204, aimed((_owner, unit, fx) => fx.check_with_status_condition(unit, fx.cfg.target_select_supplement))],
  [208, hasEnoughStatuses],
  [210, (owner, unit, fx) => !hasEnoughStatuses(owner, unit, fx)],
  [301, aimed((_owner, unit) => isInRow(unit, FRONT_ROW))],
  [302, aimed((_owner, unit) => isInRow(unit, BACK_ROW))],
])
