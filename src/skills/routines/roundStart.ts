/*
 * Defines the routines that passive effects run when a round starts: strikes, heals, revivals, and
 * statuses that are attached, dispelled or traded. The usual path is to pick targets with
 * `fx.scan`, call `fx.trigger_success`, and then act through `fx` or a helper from `shared`;
 * routines with a precondition return false before they act. Numbers come from the effect's
 * config, where shares and chances are per mille, and `fx.data` carries a count from one round to
 * the next. The table is handed to `routines` for the round-start event, and its type is merged
 * into `Effects`.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { SKILL_EFFECT_FLAG } from '../effects/flags'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { passingInFront } from './battleStart'
import {
  atMost,
  attachPerScanned,
  attachToScan,
  countDispelled,
  freeHeld,
  healFor,
  hpRatio,
  missingHp,
  optionalCap,
  rally,
  roundedShare,
  stepsIn,
} from './shared'

/** Dispels statuses of the scanned units; for every so many of them the owner gets a status. */
export function dispelForStatuses(fx: SkillEffect): true {
  const targets = fx.scan()
  fx.trigger_success()
  const dispelled = countDispelled(fx.dispel(targets))
  if (fx.cfg.condition) {
    // Rounds up, so 5 dispelled at a step of 2 give 3 gifts and 0 give none. A step of 0 counts as
    // 1; dividing by 0 would make the loop below endless.
    const gifts = Math.ceil(dispelled / (fx.condition(0) || 1))
    for (let gift = 0; gift < gifts; gift++) {
      fx.give(fx.owner, fx.condition(1))
    }
  }
  return true
}

/** Per mille of the maximum HP; with a condition it grows as the owner's HP falls towards `condition[0]`. */
function emergencyHeal(fx: SkillEffect, ratio: number): number {
  const { power, power_supplement: from, condition } = fx.cfg
  if (!condition) {
    return power
  }
  const low = fx.condition(0)
  // With power 100, `from` 500 and condition [200, 300], a ratio of 350 gives 150 * 200 / 300 =
  // 100. At 200 and below the result stays at 200, which is `condition[1]` less `power`. `from`
  // has to lie above `low`, since equal values would divide 0 by 0.
  return ((from - Math.max(ratio, low)) * (fx.condition(1) - power)) / (from - low)
}

/**
 * In each entry `p` tells what kind of value a config field holds and `run` does the work. Keep
 * the keys stable, as effects are addressed by them.
 */
const roundStart = routines(Ev.ROUND_START, {
  strikeAtRoundStart: {
    sort: 2000,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx) {
      const targets = fx.scan()
      fx.trigger_success()
      fx.strike(targets)
      return true
    },
  },
  attachAtRoundStart: {
    sort: 2001,
    p: { condition: 'statuses?', status_id: 'attach' },
    run: rally,
  },
  dispelForStatusesAtRoundStart: {
    sort: 2002,
    p: { power: 'count', condition: ['count?', 'status?'], status_id: 'statuses' },
    run: dispelForStatuses,
  },
  attachPerDebuffsAtRoundStart: {
    sort: 2003,
    p: { power: 'count', status_id: 'attach' },
    run(fx) {
      // Rounds down, unlike the gifts for dispelled statuses: 5 debuffs at a step of 2 count
      // twice. Too few debuffs, or a step of 0, end the routine without a trigger.
      const times = stepsIn(fx.owner.has_debuff(), fx.cfg.power)
      return times > 0 && attachToScan(fx, fx.owner, undefined, times)
    },
  },
  // in one round of the battle the jailer frees all prisoners, and strikes them as they leave
  freePrisonersInRound: {
    sort: 2004,
    p: {
      power: 'permille',
      power_supplement: 'attr',
      condition: ['round', 'permille?', 'attr?'],
      fed_by: 'swallowOrStrike',
    },
    run(fx) {
      // Counts calls, not round numbers, and has to come before any exit. As the count keeps
      // growing, it equals `condition[0]` just once; if nobody is held at that moment, the chance
      // is gone.
      fx.data++
      if (fx.data !== fx.condition(0)) {
        return false
      }
      const freed = freeHeld(fx)
      if (freed.length === 0) {
        return false
      }
      fx.trigger_success()
      // With condition [3, 700, 1002] the damage is capped at 700 per mille of attribute 1002, so
      // 100 of it allows 70. A share of 0 or none leaves the hit unbounded.
      fx.strike(freed, { max_damage: optionalCap(fx, 1) })
      return true
    },
  },
  // the first unit that meets the condition changes the chance for all units
  attachByConditionAtRoundStart: {
    sort: 2005,
    p: { power_supplement: 'rate', condition: 'statuses', status_id: 'attach' },
    run(fx) {
      const { status_prob, power_supplement, condition = [], status_id, status_rate } = fx.cfg
      const targets = fx.scan()
      fx.trigger_success()
      // Stands outside the loop so that a raised chance lasts for the units that follow. Units
      // tried earlier keep the first chance: with 500 and 1000 and the second of three matching,
      // the chances are 500, 1000, 1000. The order of the scan therefore matters.
      let chance = status_prob
      for (const unit of targets) {
        if (fx.check_with_status_condition(unit, condition)) {
          chance = power_supplement
        }
        fx.attach_status_to(unit, fx.attach_data([unit]), 1, chance, status_id, status_rate)
      }
      return true
    },
  },
  attachPerLeadingMatchAtRoundStart: {
    sort: 2006,
    p: { status_id: 'attach' },
    run(fx) {
      const times = passingInFront(fx)
      if (times === 0) {
        return false
      }
      fx.trigger_success()
      // The owner alone gets the statuses, once for each match, under a single trigger.
      fx.attach([fx.owner], times)
      return true
    },
  },
  reviveSelfAtRoundStart: {
    sort: 2007,
    p: { power: 'permille', condition: 'statuses?' },
    run(fx) {
      fx.trigger_success()
      // The listed statuses go before the revival, so the unit comes back without them.
      if (fx.cfg.condition) {
        fx.remove_status_for(fx.owner, fx.cfg.condition)
      }
      fx.revive(fx.owner, fx.cfg.power)
      return true
    },
  },
  dispelAtRoundStart: {
    sort: 2008,
    p: { power: 'count', status_id: 'statuses' },
    run(fx) {
      const targets = fx.scan()
      fx.trigger_success()
      fx.dispel(targets)
      return true
    },
  },
  healWeakSelfAtRoundStart: {
    sort: 2009,
    p: { power: 'permille', power_supplement: 'permille', condition: [[0, 100, 200], 'permille'] },
    run(fx) {
      const { owner } = fx
      const ratio = hpRatio(owner)
      // The limit is exclusive: an owner at exactly `power_supplement` per mille gets nothing.
      if (ratio >= fx.cfg.power_supplement) {
        return false
      }
      fx.trigger_success()
      const heal = roundedShare(emergencyHeal(fx, ratio), owner.max_hp)
      if (heal <= 0) {
        return false
      }
      healFor(fx, [owner], heal)
      return true
    },
  },
  healMissingAtRoundStart: {
    sort: 2010,
    p: { power: 'permille' },
    run(fx) {
      const targets = fx.scan()
      // The amount depends on what the owner lacks, not on the targets, and every target is healed
      // by the same number. An owner with 400 of 1000 HP and a power of 500 heals 300 each; at
      // full HP nothing is triggered.
      const heal = roundedShare(fx.cfg.power, missingHp(fx.owner))
      if (heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, targets, heal)
      return true
    },
  },
  attachIfLackingAtRoundStart: {
    sort: 2011,
    p: { power: 'status', status_id: 'attach' },
    // The checks run from left to right, so a dead owner, or one that carries the status `power`,
    // ends it before any scan or trigger.
    run: (fx) => fx.owner.is_alive() && fx.owner.has_status(fx.cfg.power) === 0 && attachToScan(fx, fx.owner),
  },
  attachPerScannedAtRoundStart: { sort: 2012, p: { power: 'template', status_id: 'attach' }, run: attachPerScanned },
  attachPerStatusAtRoundStart: {
    sort: 2013,
    p: { power: 'count?', condition: 'statuses', status_id: 'attach' },
    run(fx) {
      const { power, condition = [] } = fx.cfg
      const targets = fx.scan()
      fx.trigger_success()
      for (const unit of targets) {
        // Each unit is counted by itself. A limit of 0 is none; with a limit of 2, three matching
        // statuses attach twice.
        const times = atMost(fx.collect_with_status_condition(unit, condition).length, power)
        if (times > 0) {
          fx.attach([unit], times)
        }
      }
      return true
    },
  },
  // statuses are traded for new ones, which live on for the rounds that the last removed ones had left
  tradeStatusesAtRoundStart: {
    sort: 2014,
    p: { power_supplement: 'status', condition: 'statuses', status_id: 'attach' },
    run(fx) {
      const { owner, cfg } = fx
      const traded = fx.collect_with_status_condition(owner, cfg.condition ?? [])
      if (traded.length === 0) {
        return false
      }
      // Each lifetime is read before its status is removed, and the list keeps the order in which
      // the statuses were collected.
      const lifetimes = traded.map((status) => {
        const { lifetime } = status
        owner.remove_specify_status(status)
        return lifetime
      })
      // The scan comes after the removal, so it meets the owner without the traded statuses.
      const targets = fx.scan()
      fx.trigger_success()
      const attached = fx.attach(targets, traded.length).flatMap(({ statuses }) => statuses)
      for (const status of attached) {
        if (status.cfg.id === cfg.power_supplement) {
          const before = status.lifetime
          // Takes from the end: lifetimes 2 and 4 go out as 4, then 2. Attached statuses with
          // another id keep their own lifetime and use up none of the list. Once the list is
          // empty, as can happen with several targets, the lifetime becomes 0.
          status.lifetime = lifetimes.pop() ?? 0
          owner.reporter.on_change_status_life_time(status, before)
        }
      }
      return true
    },
  },
  reviveMarkedSelfAtRoundStart: {
    sort: 2015,
    p: { power: 'permille', power_supplement: 'status', flag: SKILL_EFFECT_FLAG.TRIGGER_IN_DEAD },
    run(fx) {
      const { owner, cfg } = fx
      if (owner.is_alive() || owner.has_status(cfg.power_supplement) === 0) {
        return false
      }
      // The revival is tried before the trigger, so one that brings nobody back doesn't count as
      // triggered.
      if (fx.revive(owner, cfg.power).length === 0) {
        return false
      }
      fx.trigger_success()
      return true
    },
  },
})

/**
 * Merges the table's keys into `Effects`, so a new entry above is typed without a second list to
 * maintain.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof roundStart> {}
}
