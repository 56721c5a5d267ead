/*
 * Defines the passive effects that run when a unit's HP has gone up or down. An entry's run gets
 * the effect, and where it needs them the unit whose HP changed and its HP before; direction and
 * size of the change follow from comparing that with unit.hp. Some effects test a threshold
 * against the current HP, others add up losses in the effect's own data until they suffice. What
 * follows is a status, a heal, a strike or an extra action. Most tests come first and return
 * false, so that nothing has been spent or counted by then.
 */
import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { extraAction } from './orders'
import { addSpareHp, attachTo, attachToScan, healFor, hpPermille, neededGiver, rally, roundedShare } from './shared'

/** Whether a unit's HP is below a per mille share of the maximum. */
const isBelow = (unit: BattleUnit, permille: number): boolean => unit.hp / unit.max_hp < permille / DENOMINATOR

/** The loss in per mille of the maximum HP, added to the loss that the effect has counted so far. */
const addedLoss = (fx: SkillEffect, unit: BattleUnit, before: number): number =>
  fx.data + ((before - unit.hp) / unit.max_hp) * DENOMINATOR

/** A template's first target may bound the damage; the scan is drawn either way. */
function giverCap(fx: SkillEffect, giver: BattleUnit): number {
  // Without a template in the third condition there is no scan, and thus no bound.
  const [measure] = fx.condition(2) ? (fx.template(fx.condition(2))?.scan(giver) ?? []) : []
  // With 300 per mille of an attack of 200 the bound is 60, so a strike of 80 is cut to 60. An
  // empty scan leaves the damage unlimited.
  return measure ? (fx.condition(3) / DENOMINATOR) * measure.attr(fx.condition(4)) : UNLIMIT_VALUE
}

// raised for losses and gains
const hpChanges = routines(Ev.HP_CHANGED, {
  attachWhenWeak: {
    sort: 12000,
    p: { power: 'permille', condition: 'statuses?', status_id: 'attach' },
    // Measures the owner, whichever unit the event is about. HP exactly at the threshold isn't
    // weak.
    run: (fx) => hpPermille(fx.owner) < fx.cfg.power && rally(fx),
  },
  attachTimesWhenWeak: {
    sort: 12001,
    p: { power: 'permille', power_supplement: 'count', condition: ['status?'], status_id: 'attach' },
    run(fx) {
      const { owner, cfg } = fx
      if (hpPermille(owner) >= cfg.power) {
        return false
      }
      // The count is passed on for the scanned units; the optional status below goes to the owner
      // once, whatever the count.
      attachToScan(fx, owner, undefined, cfg.power_supplement)
      if (cfg.condition) {
        fx.give(owner, fx.condition(0))
      }
      return true
    },
  },
  shedStatusesWhenStrong: {
    sort: 12002,
    p: { power: 'permille', condition: 'statuses' },
    run(fx) {
      const { owner, cfg } = fx
      if (hpPermille(owner) >= cfg.power) {
        // Reaching the bound counts as a trigger even if the owner holds none of the statuses.
        fx.trigger_success()
        fx.remove_status_for(owner, cfg.condition ?? [])
      }
      return true
    },
  },
  // an attribute goes up with every loss and down with every gain
  changeAttributeWithHp: {
    sort: 12003,
    p: { power: 'amount', power_supplement: 'attr', condition: [[50, 100]] },
    run(fx, unit, before) {
      const { owner, cfg } = fx
      // Positive for a loss, negative for a gain, so equal changes cancel out. Steps aren't
      // rounded: with a step of 100 per mille and a power of 10, a loss of 250 gives 25. The step
      // is a divisor and must not be 0.
      const amount = ((((before - unit.hp) / unit.max_hp) * DENOMINATOR) / fx.condition(0)) * cfg.power
      owner.adjust_attribute(cfg.power_supplement, amount)
      owner.recalc_attribute()
      fx.trigger_success()
      return true
    },
  },
  healWhenWeak: {
    sort: 12004,
    p: { power: 'permille', power_supplement: 'permille' },
    run(fx, unit) {
      if (hpPermille(unit) >= fx.cfg.power) {
        return false
      }
      // Counted before the heal is known, so a share that rounds to nothing is still a trigger
      // although the result is false.
      fx.trigger_success()
      const heal = roundedShare(fx.cfg.power_supplement, unit.max_hp)
      if (heal <= 0) {
        return false
      }
      healFor(fx, [unit], heal)
      return true
    },
  },
  actWhenWeak: {
    sort: 12005,
    p: { power: 'permille', power_supplement: 'permille', condition: ['skill'] },
    run(fx, unit) {
      if (hpPermille(unit) >= fx.cfg.power) {
        return false
      }
      fx.trigger_success()
      // The weak unit only sets this off; the one who acts is the owner.
      extraAction(fx, fx.owner, fx.condition(0), 1, { skill_factor: fx.cfg.power_supplement })
      return true
    },
  },
  // each place of the field is served once
  attachOnceWhenWeak: {
    sort: 12006,
    p: { power: 'permille', status_id: 'attach' },
    run(fx, unit) {
      // The set is made at the first run and then kept in the effect's data, which is how later
      // runs know who was served.
      fx.data ||= new Set()
      const served: Set<number> = fx.data
      if (served.has(unit.pos) || hpPermille(unit) >= fx.cfg.power) {
        return false
      }
      // Noted before the status is attached and not taken back, so a unit counts as served even if
      // attachTo fails.
      served.add(unit.pos)
      return attachTo(fx, unit)
    },
  },
  // spends the value that other effects of the skill have stored, without counting as a trigger
  healWithStored: {
    sort: 12007,
    p: { status_id: 'statuses?', fed_by: 'storeExcessHeal' },
    run(fx, unit) {
      const { owner_skill: skill, cfg } = fx
      const stored = skill.data
      if (stored > 0 && fx.check(unit, unit)) {
        // Emptied before the heal, because the heal changes HP and can lead back here. A nested
        // run then finds 0 and stops, and the value is spent once.
        skill.data = 0
        if (cfg.status_id.length > 0) {
          fx.remove_status_for(unit, cfg.status_id)
        }
        healFor(fx, [unit], stored, unit)
      }
      return false
    },
  },
  strikeWhenWeak: {
    sort: 12008,
    p: { power: 'permille', condition: ['template', 'attr', 'permille'] },
    run(fx, unit) {
      const template = fx.template(fx.condition(0))
      // The owner is the one who looks and the unit is the one who has to fit the effect's target
      // selection.
      if (!template || !fx.check(fx.owner, unit) || hpPermille(unit) >= fx.cfg.power) {
        return false
      }
      fx.trigger_success()
      const source = { base_factor_by_attr_id: fx.condition(1), skill_factor: fx.condition(2) }
      // The template picks the targets from the owner's point of view, so they needn't have to do
      // with the weak unit.
      fx.strike(template.scan(fx.owner), source)
      return true
    },
  },
  // the condition holds pairs: above the first before, below the second now
  actWhenHpCrosses: {
    sort: 12009,
    p: { power: 'permille', power_supplement: 'skill', condition: [[900, 1000], [700, 900], 'permille', 'permille'] },
    run(fx, unit, before) {
      const { power, power_supplement, condition = [] } = fx.cfg
      const then = (before / unit.max_hp) * DENOMINATOR
      const now = (unit.hp / unit.max_hp) * DENOMINATOR
      // Both bounds are strict, and one change has to span them. With the pair 500, 500 a fall
      // from 600 to 400 counts, but one from 500 to 400 doesn't. With 500, 300 a fall from 600 to
      // 400 and then to 200 counts at neither step.
      const crossed = condition.some((bound, i) => i % 2 === 0 && then > bound && now < fx.condition(i + 1))
      if (!unit.is_alive() || !crossed) {
        return false
      }
      fx.trigger_success()
      extraAction(fx, fx.owner, power_supplement, 1, { skill_factor: power })
      return true
    },
  },
  attachPerLoss: {
    sort: 12010,
    p: { power: 'permille', status_id: 'attach' },
    run(fx, unit, before) {
      const { power } = fx.cfg
      // The check of the power also protects the loop below, which would never end if nothing were
      // subtracted.
      if (before <= unit.hp || power <= 0) {
        return false
      }
      let loss = addedLoss(fx, unit, before)
      const applies = loss >= power
      if (applies) {
        // Stands outside the loop, so a loss that pays for several rounds is one trigger.
        fx.trigger_success()
      }
      while (loss >= power) {
        loss -= power
        // The targets are scanned again for each share of the loss.
        fx.attach(fx.scan(fx.owner, unit))
      }
      // What is left carries over: with a power of 100 a loss of 350 attaches three times and
      // keeps 50.
      fx.data = loss
      return applies
    },
  },
  attachAndActAfterLoss: {
    sort: 12011,
    p: { power: 'permille', power_supplement: 'status?', condition: ['status', 'skill'], status_id: 'attach' },
    run(fx, unit, before) {
      const { owner, cfg, tab_data: losses } = fx
      if (before <= unit.hp || unit.has_status(cfg.power_supplement) > 0) {
        return false
      }
      // Losses are counted for each unit separately, as a fraction of its maximum HP, and turned
      // into per mille for the comparison.
      const loss = (losses.get(unit) ?? 0) + (before - unit.hp) / unit.max_hp
      losses.set(unit, loss)
      if (loss * DENOMINATOR < cfg.power) {
        return false
      }
      // Starts again from zero, so a surplus above the threshold is dropped and not carried over
      // as in attachPerLoss.
      losses.set(unit, 0)
      attachTo(fx, unit)
      // The status works as a lock that the effect sets itself. While the owner has it, units that
      // lose enough still get their status, but the owner doesn't act.
      if (owner.has_status(fx.condition(0)) === 0) {
        fx.give(owner, fx.condition(0))
        extraAction(fx, owner, fx.condition(1), 1, { skill_factor: undefined })
      }
      return true
    },
  },
  // the owner rushes to the unit's side
  rushToWeak: {
    sort: 12012,
    p: { power: 'permille', power_supplement: 'status?', condition: ['skill', 'permille'], status_id: 'attach' },
    run(fx, unit) {
      const { owner, cfg } = fx
      if (!unit.is_alive() || !isBelow(unit, cfg.power) || unit.has_status(cfg.power_supplement) > 0) {
        return false
      }
      attachToScan(fx, owner, unit)
      // Confines the skill to the weak unit, which is therefore also the one it hits.
      const target_limited = { type: TARGET_LIMITED_TYPE.LIMITED_TARGET, giver: [unit] }
      // Acts at once instead of queueing an extra action.
      fx.act_now([owner], fx.condition(0), { combo_hit_count: 0, skill_factor: fx.condition(1), target_limited })
      return true
    },
  },
  attachAndActWhenWeak: {
    sort: 12013,
    p: { power: 'permille', condition: ['skill', 'permille'], status_id: 'attach' },
    run(fx, unit) {
      const { owner, cfg } = fx
      // The arguments are the reverse of those in strikeWhenWeak: here the owner has to fit the
      // target selection, for example by carrying a mark.
      if (!isBelow(unit, cfg.power) || !fx.check(unit, owner)) {
        return false
      }
      attachTo(fx, owner)
      extraAction(fx, owner, fx.condition(0), 1, { skill_factor: fx.condition(1) })
      return true
    },
  },
  giverStrikesAfterLoss: {
    sort: 12014,
    p: { power: 'permille', condition: ['permille', 'attr', 'template?', 'permille?', 'attr?'] },
    run(fx, unit, before) {
      const giver = neededGiver(fx)
      if (!giver || before <= unit.hp) {
        return false
      }
      const loss = addedLoss(fx, unit, before)
      if (loss < fx.cfg.power) {
        // A loss that is too small is kept and added to the next one.
        fx.data = loss
        return false
      }
      fx.trigger_success()
      // The surplus is forgotten. With a power of 300, losses of 250 and 100 strike once and leave
      // 0, not 50, so a further 250 isn't enough yet.
      fx.data = 0
      const targets = fx.scan(giver)
      const max_damage = giverCap(fx, giver)
      const source = { base_factor_by_attr_id: fx.condition(1), skill_factor: fx.condition(0), max_damage }
      // The giver of the status strikes, not the owner, and its view also decided the targets and
      // the bound.
      fx.strike(targets, source, giver)
      return true
    },
  },
  spareHpForGain: {
    sort: 12015,
    p: { power: 'permille' },
    run(fx, unit, before) {
      if (unit.hp <= before) {
        return false
      }
      fx.trigger_success()
      // Uses the HP really gained, so a part of a heal that didn't raise HP gives nothing.
      addSpareHp(fx, fx.owner, (fx.cfg.power / DENOMINATOR) * (unit.hp - before))
      return true
    },
  },
  actWhenSpareIsFull: {
    sort: 12016,
    p: {
      power: 'permille',
      power_supplement: 'status',
      condition: ['skill', 'permille', 'status?'],
      status_id: 'attach',
    },
    run(fx, unit) {
      const { cfg } = fx
      const isFull = unit.get_spare_hp() / unit.max_hp >= cfg.power / DENOMINATOR
      if (unit.has_status(cfg.power_supplement) === 0 || !isFull) {
        return false
      }
      fx.trigger_success()
      // Both statuses are paid before the new one is attached.
      unit.remove_status(cfg.power_supplement)
      unit.remove_status(fx.condition(2))
      fx.attach([unit], 1, { giver: unit })
      const over = { combo_hit_count: 0, skill_factor: fx.condition(1), targets: [unit] }
      // The unit itself acts, with its own attributes, and not the effect's owner.
      unit.force_to_action(actionData(fx, fx.condition(0), over))
      return true
    },
  },
  // a second life: the spare HP takes over before the unit counts as dead
  secondLife: {
    sort: 12017,
    p: { condition: ['status', 'status?', 'status?'], status_id: 'attach' },
    run(fx, unit, _before, change) {
      // The first status permits the second life and the second one forbids it. Attaching the
      // forbidding status below limits the effect to one use while that status lasts.
      if (unit.is_alive() || unit.has_status(fx.condition(0)) === 0 || unit.has_status(fx.condition(1)) > 0) {
        return false
      }
      fx.trigger_success()
      const spare = unit.get_spare_hp()
      // Has to be kept before HP is overwritten, since the reporter is told the value from which
      // HP changed.
      const fallen = unit.hp
      unit.hp = spare
      unit.reporter.on_hp_change(unit, fallen, change)
      // Brings the spare HP to exactly 1: with 300 it adds -299.
      addSpareHp(fx, unit, 1 - spare)
      fx.attach([unit], 1, { giver: unit })
      unit.remove_status(fx.condition(2))
      return true
    },
  },
})

declare module '../SkillSort' {
  // Merges the entries into the shared interface for the type checker, so a routine added to the
  // table above is known there without a second declaration.
  interface Effects extends Readonly<typeof hpChanges> {}
}
