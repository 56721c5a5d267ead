/*
 * Holds the routines that run once an attack is over, keyed by effect name and registered for
 * AFTER_ATTACK. Each run gets the effect, usually also the attacker and the outcome; it returns
 * false when its conditions aren't met and otherwise calls trigger_success and acts. Further
 * attacks go out through comboAction, mostly by way of chain, which wants a count and a passed
 * roll. The tick routines turn damage over time on units into exact strikes, and the rest heal,
 * attach, remove or shield. What lasts between calls sits in the effect, such as the rate that
 * tiringCount lowers, so the order of checks matters.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { healData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackOutcome } from '../records'
import { routines } from '../SkillSort'
import { comboAction, normalAttackOf } from './orders'
import {
  addSpareHp,
  atMost,
  attachToScan,
  attackingSkill,
  defendersOf,
  hasCritical,
  healFor,
  isNth,
  isOfKind,
  missingHp,
  rivalsOf,
  roundedShare,
  share,
  stepsIn,
  strikeExactly,
  tallyDamage,
} from './shared'
import { rivalTicks, tickDamage, ticksOn } from './ticks'

/** Nothing was struck, or the effect wants an active skill and it was none: a condition lifts that. */
const isPointless = (fx: SkillEffect, outcome: AttackOutcome): boolean =>
  outcome.result.length === 0 || (!fx.cfg.condition && !attackingSkill(outcome)?.is_active_skill)

/** The next link of a chain, when the chain isn't over and the roll passes. */
function chain(fx: SkillEffect, count: number | undefined, targets: () => BattleUnit[], skillId: number): boolean {
  // A count of 0 or undefined ends the chain before the roll, so no chance is drawn for it. The
  // rate comes from power_supplement, which makes chain unfit for effects that keep something else
  // in that field.
  if (!count || !fx.roll(fx.cfg.power_supplement)) {
    return false
  }
  // The targets come as a function so that a scan is made only after the roll has passed.
  const units = targets()
  fx.trigger_success()
  comboAction(fx, units, skillId, count)
  return true
}

/** Like `combo_count`; every further link lowers the chance of the effect by `condition[3]` for good. */
function tiringCount(fx: SkillEffect, outcome: AttackOutcome): number | undefined {
  // The count is taken before the rate drops. Callers pass this as an argument of chain, so the
  // drop comes before chain rolls: from a rate of 500 with condition[3] at 100, the first further
  // link rolls at 400 and the next at 300. An outcome without combo_hit_count leaves the rate
  // alone.
  const count = fx.combo_count(outcome.combo_hit_count)
  if (count && outcome.combo_hit_count !== undefined && fx.condition(3)) {
    fx.own_cfg().power_supplement -= fx.condition(3)
  }
  return count
}

/**
 * One defender that passes the check is enough; with no defenders the answer is false.
 */
const strikesOne = (fx: SkillEffect, attacker: BattleUnit, outcome: AttackOutcome): boolean =>
  defendersOf(outcome).some((unit) => fx.check(attacker, unit))

/**
 * In each entry, p tells what kind of value the fields of cfg hold, and the same field differs
 * between routines: power_supplement may be a rate, a count, an attribute or a status. Check p
 * before moving code from one routine to another.
 */
const afterAttack = routines(Ev.AFTER_ATTACK, {
  comboOfScanned: {
    sort: 101000,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count', 'count', 'count?', 'count?'] },
    // The combo goes to the units scanned from the attacker, where the sibling routines hand it to
    // the attacker itself.
    run: (fx, attacker, outcome) =>
      outcome.result.length > 0 &&
      chain(fx, fx.combo_count(outcome.combo_hit_count, true), () => fx.scan(attacker), fx.condition(0)),
  },
  comboAgainstMatching: {
    sort: 101001,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count', 'count', 'count?', 'count?'] },
    // The check on the defenders comes first, so an attack that hits no matching unit neither asks
    // for a count nor draws a chance.
    run: (fx, attacker, outcome) =>
      strikesOne(fx, attacker, outcome) &&
      chain(fx, fx.combo_count(outcome.combo_hit_count, true), () => [attacker], fx.condition(0)),
  },
  // the damage over time of all rivals moves on to other units
  moveTicksAfterAttack: {
    sort: 101002,
    p: { power: 'permille', power_supplement: 'count' },
    run(fx, attacker, outcome) {
      if (isPointless(fx, outcome)) {
        return false
      }
      // The statuses are gathered once, before any of them changes hands; gathering them inside
      // the loop would pick up what has just been moved.
      const statuses = rivalTicks(fx)
      fx.trigger_success()
      // Sorting works in place, so it is done on a copy of the scan. The unit with the lowest pos
      // takes over first.
      const targets = [...fx.scan(attacker)].sort((a, b) => a.pos - b.pos)
      for (const unit of targets) {
        for (const status of statuses) {
          status.dot_value = roundedShare(fx.cfg.power, status.dot_value)
          unit.steal_status_from(fx, status.owner, status)
        }
      }
      return true
    },
  },
  tickStruck: {
    sort: 101003,
    p: { condition: 'statuses' },
    // The effect counts as triggered even when no defender carries a listed status; the loop then
    // strikes nobody.
    run(fx, _attacker, outcome) {
      fx.trigger_success()
      for (const unit of defendersOf(outcome)) {
        // All listed statuses of a unit are summed into one strike, unlike in tickStruckOneByOne.
        // A total of 0 is skipped so that no empty strike is made.
        const total = tickDamage(ticksOn(fx, unit, fx.cfg.condition ?? []))
        if (total > 0) {
          strikeExactly(fx, [unit], total)
        }
      }
      return true
    },
  },
  tiringCombo: {
    sort: 101004,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count', 'count', 'permille?'] },
    // strikesOne must stay in front: tiringCount lowers the rate as a side effect, and that may
    // happen only for an attack that struck a matching unit.
    run: (fx, attacker, outcome) =>
      strikesOne(fx, attacker, outcome) && chain(fx, tiringCount(fx, outcome), () => [attacker], fx.condition(0)),
  },
  // a unit that deals enough damage in a round loses a status and heals by the damage; the excess becomes a shield
  feedOnRoundDamage: {
    sort: 101005,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'permille?', 'status?'] },
    run(fx, attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      fx.trigger_success()
      // The callback gets the tallied damage, and healing happens only inside it. The effect has
      // already been triggered by then, and run returns true whether or not the callback is
      // called.
      tallyDamage(fx, attacker, outcome.result, (total) => {
        const heal = share(fx.condition(1), total)
        // Has to be worked out before do_heal, which changes the missing HP. A heal of 300 on an
        // attacker that lacks 200 leaves an excess of 100 for the shield; without a status in
        // condition[2] that excess is dropped.
        const excess = heal - missingHp(attacker)
        fx.do_heal(fx.owner, healData(fx, fx.owner, [attacker], { heal, base_factor_by_attr_id: 0, skill_factor: 0 }))
        if (fx.condition(2) && excess > 0) {
          fx.give(attacker, fx.condition(2), { shield_value: excess })
        }
      })
      return true
    },
  },
  tickScanned: {
    sort: 101006,
    // Unlike tickStruck, this takes the scanned units instead of the struck ones, passes no list
    // of statuses and names the attacker in the strike.
    run(fx, attacker, outcome) {
      if (isPointless(fx, outcome)) {
        return false
      }
      fx.trigger_success()
      for (const unit of fx.scan(attacker)) {
        const total = tickDamage(ticksOn(fx, unit))
        if (total > 0) {
          strikeExactly(fx, [unit], total, attacker)
        }
      }
      return true
    },
  },
  comboWhenRivalsMatch: {
    sort: 101007,
    p: { power: 'permille', power_supplement: 'count', condition: ['skill', 'count', 'count', 'count?', 'count?'] },
    run(fx, attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      // Here power_supplement is the number of rivals that must pass the check, not a rate, so
      // this routine can't use chain and draws no chance. With 2 wanted, a single matching rival
      // stops it.
      if (rivalsOf(attacker).filter((unit) => fx.check(attacker, unit)).length < fx.cfg.power_supplement) {
        return false
      }
      const count = fx.combo_count(outcome.combo_hit_count, true)
      if (!count) {
        return false
      }
      fx.trigger_success()
      comboAction(fx, [attacker], fx.condition(0), count)
      return true
    },
  },
  tickNormallyStruck: {
    sort: 101008,
    p: { power: 'permille', power_supplement: 'rate' },
    run(fx, attacker, outcome) {
      if (!attackingSkill(outcome)?.is_normal_attack) {
        return false
      }
      fx.trigger_success()
      for (const unit of defendersOf(outcome)) {
        // Each defender gets its own roll, and one that fails the check uses none up. A failed
        // check or roll counts as a total of 0, which the test on the damage below filters out.
        const total = fx.check(attacker, unit) && fx.roll(fx.cfg.power_supplement) ? tickDamage(ticksOn(fx, unit)) : 0
        // Only a share of the ticks is dealt: at a power of 500 permille, a total of 80 strikes
        // for 40.
        const damage = share(fx.cfg.power, total)
        if (damage > 0) {
          strikeExactly(fx, [unit], damage, attacker)
        }
      }
      return true
    },
  },
  repeatNormalAttack: {
    sort: 101009,
    p: { power: 'permille', power_supplement: 'rate', status_id: 'attach?' },
    run(fx, attacker, outcome) {
      const skill = attackingSkill(outcome)
      // The kind of skill is tested before the roll, so other attacks draw no chance.
      if (!skill?.is_normal_attack || !fx.roll(fx.cfg.power_supplement)) {
        return false
      }
      // The status is optional. It is attached before the repeat is ordered, so the repeated
      // attack already finds it in place.
      if (fx.cfg.lists_status) {
        fx.attach(fx.scan(attacker))
      }
      fx.trigger_success()
      comboAction(fx, [attacker], skill.cfg.id)
      return true
    },
  },
  comboAfterCritical: {
    sort: 101010,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill?', 'count', 'count', 'permille?'] },
    run(fx, attacker, outcome) {
      // Without a skill in condition[0], the attacker follows up with its own normal attack.
      const skillId = fx.condition(0) || normalAttackOf(attacker)
      // hasCritical guards tiringCount as well: an attack without a critical hit must not lower
      // the rate.
      return hasCritical(outcome) && chain(fx, tiringCount(fx, outcome), () => [attacker], skillId)
    },
  },
  attachAfterAttack: {
    sort: 101011,
    p: { power: [0, 1], condition: ['skill?'], status_id: 'attach' },
    run(fx, _attacker, outcome) {
      const skill = attackingSkill(outcome)
      // An id in condition[0] narrows the effect to that one skill; left at 0, every skill of the
      // right kind fits.
      const fits = isOfKind(skill, fx.cfg.power) && (!fx.condition(0) || fx.condition(0) === skill?.cfg.id)
      return fits && attachToScan(fx, fx.owner)
    },
  },
  healMissingAfterAttack: {
    sort: 101012,
    p: { power: 'permille', power_supplement: 'permille?', condition: ['status?'] },
    run(fx) {
      const { owner, cfg } = fx
      // The share grows with the status: a power of 100, a supplement of 20 and a status count of
      // 3 make 160 permille, which heals 80 of 500 missing HP.
      const permille = cfg.power + cfg.power_supplement * owner.has_status(fx.condition(0))
      const heal = roundedShare(permille, missingHp(owner))
      // Covers an owner at full HP and a share that rounds down to nothing; neither triggers the
      // effect.
      if (heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, [owner], heal)
      return true
    },
  },
  shedStatusAfterAttack: {
    sort: 101013,
    p: { power: 'status', power_supplement: 'count', condition: ['status'] },
    run(fx) {
      const { owner, cfg } = fx
      // Reaching the count is enough. The status counted here is cfg.power, while the one removed
      // below is condition[0], and the two may differ.
      if (owner.has_status(cfg.power) < cfg.power_supplement) {
        return false
      }
      fx.trigger_success()
      owner.remove_status(fx.condition(0))
      return true
    },
  },
  // one more action for every so many statuses
  comboPerStatuses: {
    sort: 101014,
    p: {
      power: 'status',
      power_supplement: 'count',
      condition: ['skill?', 'permille', 'count?', 'count?', 'skill?'],
    },
    run(fx, attacker, outcome) {
      const { owner, cfg } = fx
      // When condition[4] is set, the effect behind the first entry of the result must have that
      // id. An empty result yields undefined and therefore stops here too.
      if (fx.condition(4) && outcome.result[0]?.skill_effect.cfg.id !== fx.condition(4)) {
        return false
      }
      // Fixed before the loop, so the statuses removed there don't cut the number of actions
      // short. Seven statuses in steps of three give two actions, which condition[2] may cap.
      const actions = atMost(stepsIn(owner.has_status(cfg.power), cfg.power_supplement), fx.condition(2))
      if (actions <= 0) {
        return false
      }
      fx.trigger_success()
      const skillId = fx.condition(0) || normalAttackOf(attacker)
      for (let action = 0; action < actions; action++) {
        // The price is paid once for each action, before it is ordered; without condition[3] the
        // statuses stay.
        if (fx.condition(3)) {
          owner.remove_status(cfg.power, fx.condition(3))
        }
        comboAction(fx, [attacker], skillId, 1, fx.condition(1))
      }
      return true
    },
  },
  attachEveryNthAttack: {
    sort: 101015,
    p: { power: 'count', status_id: 'attach' },
    run(fx, attacker) {
      return isNth(fx, fx.cfg.power) && attachToScan(fx, fx.owner, attacker)
    },
  },
  tickStruckOneByOne: {
    sort: 101016,
    p: { condition: 'statuses' },
    run(fx, _attacker, outcome) {
      fx.trigger_success()
      for (const unit of defendersOf(outcome)) {
        for (const status of ticksOn(fx, unit, fx.cfg.condition ?? [])) {
          // Each status strikes by itself, with its value times its layers: 30 with 2 layers deals
          // 60.
          const damage = status.dot_value * status.layer
          if (damage > 0) {
            strikeExactly(fx, [unit], damage)
          }
        }
      }
      return true
    },
  },
  spareHpAfterAttack: {
    sort: 101017,
    p: { power: 'permille', power_supplement: 'status', condition: ['flag?'] },
    run(fx, _attacker, outcome) {
      const { owner, cfg, owner_skill } = fx
      // Tells a condition that was given as 0 from one that was left out; only the former asks for
      // a normal attack.
      const wantsNormal = cfg.condition !== undefined && fx.condition(0) === 0
      if (owner.has_status(cfg.power_supplement) === 0 || outcome.result.length === 0) {
        return false
      }
      // Looks at the skill that carries this effect, not at the one that attacked.
      if (wantsNormal && !owner_skill.is_normal_attack) {
        return false
      }
      fx.trigger_success()
      addSpareHp(fx, owner, share(cfg.power, owner.max_hp))
      return true
    },
  },
  // a chain that has run out may start anew
  restartingCombo: {
    sort: 101018,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count', 'count', 'count?', 'count?'] },
    // A combo_hit_count of 0 is turned into undefined, so combo_count sees the same as for an
    // attack with no count at all. The owner must also pass the check against itself.
    run: (fx, attacker, outcome) =>
      outcome.result.length > 0 &&
      fx.check(fx.owner, fx.owner) &&
      chain(fx, fx.combo_count(outcome.combo_hit_count || undefined, true), () => [attacker], fx.condition(0)),
  },
})

/**
 * Merges the types of these routines into Effects, so an entry added above is known there without
 * further typing.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof afterAttack> {}
}
