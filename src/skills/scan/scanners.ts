/*
 * Finds the targets of an effect, with one scanner for each `target_select` number. Most scanners
 * are built by `first` or `random`: both settle the number of targets, obtain a list, usually from
 * `ScanTargets`, and cut it to that number, `random` after a shuffle. The rules for remembered or
 * given units and for neighbours bypass the count and the team flags. Sorting and shuffling work
 * in place, so the lists handed to them must be fresh ones.
 */
import { IsInArray, Shuffle } from '../../battle/Commfunc'
import { MySampler } from '../../battle/MySampler'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ScanFunc } from '../records'
import { ascending, attribute, descending, hpPermille, hpRatio, matchingFirst } from './order'
import { BACK_ROW, FRONT_ROW, isInReach, isInRow, ScanAdjacent, ScanTargets } from './pool'

/**
 * A missing entry reads as 0, so a rule with an incomplete supplement still runs, with 0 as its id
 * or bound.
 */
const supplement = (fx: SkillEffect, i: number): number => fx.cfg.target_select_supplement[i] ?? 0

/** How many targets the effect takes. Drawn before any shuffle, and only when there is a choice. */
function targetCount(unit: BattleUnit, fx: SkillEffect): number {
  // A minimum of 0 means a fixed number: 0 and 2 give 2 without asking the sampler. The result is
  // an upper limit, as a smaller pool yields fewer targets.
  const { target_min_num, target_max_num } = fx.cfg
  return target_min_num ? MySampler.randomNumber(target_min_num, target_max_num, unit.battleFieldId) : target_max_num
}

/** The first N of a list that the rule puts in order. */
const first =
  (arrange: (fx: SkillEffect, unit: BattleUnit) => BattleUnit[]): ScanFunc =>
  (unit, _other, fx) => {
    const count = targetCount(unit, fx)
    const units = arrange(fx, unit)
    return units.length > count ? units.slice(0, count) : units
  }

/** N random ones of a list. */
const random =
  (choose: (fx: SkillEffect, unit: BattleUnit) => BattleUnit[]): ScanFunc =>
  (unit, _other, fx) => {
    // Must stay ahead of the shuffle: both draw from the same sampler, and swapping them would
    // change the outcome of a given sequence of random numbers.
    const count = targetCount(unit, fx)
    const list = choose(fx, unit)
    // Reorders the list itself, which is why the dead list is copied before it gets here.
    Shuffle(list, unit.battleFieldId)
    return list.slice(0, count)
  }

/**
 * Empty for a unit that is absent, held, or dead when the effect does not take the dead. The
 * unit's side is not tested.
 */
const single = (unit: BattleUnit | undefined, fx: SkillEffect): BattleUnit[] => (isInReach(unit, fx) ? [unit] : [])

const selectable = (unit: BattleUnit | undefined, fx: SkillEffect): BattleUnit[] =>
  single(unit, fx).filter((one) => one.is_selectable())

/** The matching units, or the whole list when there is none. */
function preferred(units: BattleUnit[], matches: (unit: BattleUnit) => boolean): BattleUnit[] {
  // With a status that nobody has, the filter finds nothing and the effect picks from the full
  // list instead of missing.
  const matching = units.filter(matches)
  return matching.length > 0 ? matching : units
}

/**
 * The head of `list` says how statuses are chosen, so it must be passed along with the ids.
 */
const matchCount = (unit: BattleUnit, fx: SkillEffect, list: readonly number[]): number =>
  fx.collect_with_status_condition(unit, list).length

/**
 * Serves rules 101 and 109. Nothing is compared with the owner here; the order alone decides who
 * comes first.
 */
const byAttributeUp = first((fx) => ascending(ScanTargets(fx), attribute(supplement(fx, 0))))
const byAttributeDown = first((fx) => descending(ScanTargets(fx), attribute(supplement(fx, 0))))
/**
 * Goes by the share of hit points, not the amount: 300 of 2000 is 0.15 and comes before 200 of
 * 1000, which is 0.2.
 */
const weakestFirst = first((fx) => ascending(ScanTargets(fx), hpRatio))

/** How an effect finds its targets, by `target_select`. */
export const SkillTargetScanner: ReadonlyMap<number, ScanFunc> = new Map<number, ScanFunc>([
  [1, first((fx) => ScanTargets(fx))],
  [2, random((fx) => ScanTargets(fx))],
  [3, (unit, _other, fx) => single(unit.last_attacker, fx)],
  [4, (unit, _other, fx) => unit.last_targets.filter((target) => isInReach(target, fx))],
  [5, (unit, _other, fx) => single(unit.get_killer(), fx)],
  [6, (unit, _other, fx) => selectable(unit, fx)],
  [7, (_unit, other, fx) => selectable(other, fx)],
  [8, (unit, other) => ScanAdjacent(other ?? unit)],
  [9, random((_fx, unit) => [...unit.team.get_dead_list()])],
  [101, byAttributeUp],
  [102, byAttributeDown],
  [103, weakestFirst],
  [104, first((fx) => descending(ScanTargets(fx), hpRatio))],
  [105, first((fx) => matchingFirst(ScanTargets(fx), (unit) => hpPermille(unit) < supplement(fx, 0)))],
  [106, first((fx) => matchingFirst(ScanTargets(fx), (unit) => hpPermille(unit) > supplement(fx, 0)))],
  [107, weakestFirst],
  [108, weakestFirst],
  [109, byAttributeUp],
  [110, byAttributeDown],
  [
    201,
    first((fx) =>
      descending(ScanTargets(fx), (unit) =>
        fx.cfg.target_select_supplement.reduce((count, status) => count + unit.has_status(status), 0),
      ),
    ),
  ],
  [202, first((fx) => matchingFirst(ScanTargets(fx), (unit) => unit.cfg.camp === supplement(fx, 0)))],
  [203, first((fx) => matchingFirst(ScanTargets(fx), (unit) => unit.cfg.orienta === supplement(fx, 0)))],
  [
    204,
    (unit, _other, fx) => {
      const count = targetCount(unit, fx)
      const pool = ScanTargets(fx)
      // Shuffled first so that units with equal counts end up in random order.
      Shuffle(pool, unit.battleFieldId)
      // Counted once per unit up front, so the sort does not collect the statuses again at each
      // comparison.
      const matches = new Map(pool.map((one) => [one, matchCount(one, fx, fx.cfg.target_select_supplement)]))
      // The built-in sort is stable and keeps the shuffled order among equals; `descending` would
      // settle ties by place and undo the shuffle.
      return pool.sort((a, b) => (matches.get(b) ?? 0) - (matches.get(a) ?? 0)).slice(0, count)
    },
  ],
  [205, first((fx) => ascending(ScanTargets(fx), hpRatio).filter((unit) => isInRow(unit, BACK_ROW)))],
  [206, random((fx) => preferred(ScanTargets(fx), (unit) => unit.has_status(supplement(fx, 0)) > 0))],
  [207, random((fx) => ScanTargets(fx).filter((unit) => IsInArray(unit.cfg.camp, fx.cfg.target_select_supplement)))],
  [
    208,
    first((fx) => {
      // [1002, 2, 3, 15, 16] reads as attribute 1002, at least 2 matches, and the status list [3,
      // 15, 16].
      const [id = 0, enough = 0, ...list] = fx.cfg.target_select_supplement
      // An `enough` of 0 keeps the whole pool. Unlike `preferred`, this may leave no target at
      // all.
      const matching = ScanTargets(fx).filter((unit) => matchCount(unit, fx, list) >= enough)
      return descending(matching, attribute(id))
    }),
  ],
  [209, first((fx, unit) => descending([...unit.team.get_dead_list()], attribute(supplement(fx, 0))))],
  [301, random((fx) => preferred(ScanTargets(fx), (unit) => isInRow(unit, FRONT_ROW)))],
  [302, random((fx) => preferred(ScanTargets(fx), (unit) => isInRow(unit, BACK_ROW)))],
])
