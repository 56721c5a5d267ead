/*
 * Registers the active routines that deal damage, from a plain strike to swallowing units and
 * setting off damage over time. A routine picks its targets, works out what differs from the
 * config, such as factor, cap or number of strikes, and passes attack data to the effect. The
 * launch's marks are usually copied onto that data so that consequences count as the same kind of
 * action. Several routines depend on order: costs are taken before the strike, and statuses are
 * read before they are removed.
 */
import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { round } from '../../battle/Commfunc'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { attackData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ActionData, AttackData, AttackOutcome } from '../records'
import { activeRoutines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import type { Status } from '../Status'
import { STATUS_SORT } from '../StatusEnum'
import { ScanTeamUnit } from '../scan/pool'
import { attachActively, limitedScan, marked, marksOf, neededTemplate } from './activeShared'
import { atMost, hpRatio, missingHp, optionalCap, share, strikeFor } from './shared'

/** The last targets of the unit, as a scan. */
const LAST_TARGETS = 4

/** The caster strikes with the effect's own numbers; `over` replaces single values. */
function attack(
  fx: SkillEffect,
  caster: BattleUnit,
  launch: ActionData,
  targets: BattleUnit[],
  over?: Partial<AttackData>,
): AttackOutcome {
  // The marks are written last, so those of the launch win over whatever the request was built
  // with.
  return fx.do_attack(caster, marked(attackData(fx, caster, targets, over), launch))
}

/** Plain attacks use the launch's own adjustments: additions by listeners hold for the whole launch. */
function plainAttack(fx: SkillEffect, caster: BattleUnit, launch: ActionData): AttackData {
  const data = attackData(fx, caster, limitedScan(fx, caster, launch))
  data.attribute_adjust = launch.attribute_adjust
  // Only a missing factor falls back to the config; a factor of 0 set on the launch is kept.
  data.skill_factor = launch.skill_factor ?? fx.cfg.power
  data.disable_counter = launch.disable_counter
  data.combo_hit_count = launch.combo_hit_count
  data.is_combo = launch.is_combo
  data.is_counter = launch.is_counter
  data.is_extra_action = launch.is_extra_action
  return data
}

/**
 * Parameter kinds shared by most strikes here, spread into their own lists. The const assertion
 * keeps the literal strings, which would otherwise widen to plain string.
 */
const factorAndAttribute = { power: 'permille', power_supplement: 'attr', status_id: 'attach?' } as const

const activeAttacks = activeRoutines({
  strike: {
    sort: 1,
    p: factorAndAttribute,
    run(fx, caster, launch) {
      fx.do_attack(caster, plainAttack(fx, caster, launch))
    },
  },

  strikeIndirectly: {
    sort: 2,
    p: factorAndAttribute,
    run(fx, caster, launch) {
      fx.do_indirect_attack(caster, plainAttack(fx, caster, launch))
    },
  },

  // swallows a unit if possible, and strikes the others
  swallowOrStrike: {
    sort: 507,
    p: { ...factorAndAttribute, condition: ['permille?', 'attr?', 'flag?'] },
    run(fx, caster, launch) {
      const swallowed: BattleUnit[] = []
      const struck: BattleUnit[] = []
      for (const target of fx.scan(caster)) {
        // With flag 1, a target whose team scan holds no other unit is struck instead, so the last
        // one can't be swallowed.
        const isLast = fx.condition(2) === 1 && !ScanTeamUnit(target.team).some((unit) => unit !== target)
        const list = !isLast && target.check_swallowable(caster) ? swallowed : struck
        list.push(target)
      }
      // The strike goes first, so statuses that the caster earns by swallowing don't exist yet
      // when it lands.
      if (struck.length > 0) {
        const data = attackData(fx, caster, struck, { max_damage: optionalCap(fx, 0, caster) })
        // the statuses are for a unit that has swallowed another one
        fx.do_attack(caster, marked(data, launch), false)
      }
      if (swallowed.length > 0) {
        swallow(fx, caster, swallowed)
      }
    },
  },

  // sets off damage over time at once
  detonate: {
    sort: 509,
    p: { power: 'status?', condition: ['tag?', 'tag?'] },
    run: detonate,
  },

  strikeRepeatedly: {
    sort: 511,
    p: { ...factorAndAttribute, condition: ['count', 'status?', 'flag?', 'count?'] },
    run(fx, caster, launch) {
      let execute_times = fx.condition(0)
      const status = fx.condition(1)
      const layers = status ? caster.has_status(status) : 0
      if (layers > 0) {
        // Condition 3 is the number of layers for one more strike. With 2 base strikes and 7
        // layers, a value of 3 gives 2 + 2 = 4 strikes, and 0 gives 2 + 7 = 9.
        execute_times += fx.condition(3) ? Math.floor(layers / fx.condition(3)) : layers
        // Unless the flag is 1, the status is spent before the strikes, so layers gained during
        // them are not touched by this removal.
        if (fx.condition(2) !== 1) {
          caster.remove_status(status, 0, fx.removal_info())
        }
      }
      fx.do_multi_attack(caster, marked(attackData(fx, caster, []), launch), { execute_times })
    },
  },

  // grows with the living rivals and with the caster's layers of a status
  strikeByLivingRivals: {
    sort: 513,
    p: { ...factorAndAttribute, condition: ['permille', 'attr', 'permille?', 'status?', 'permille?'] },
    run(fx, caster, launch) {
      const max_damage = fx.condition_cap(caster)
      const rivals = caster.team.rival_team?.has_alive() ?? 0
      const byRivals = rivals * fx.condition(2)
      // With power 1000, 3 living rivals at 100 and 2 layers at 50, the factor is 1000 + 300 + 100
      // = 1400. Without a status in condition 3 the layers add nothing.
      const byLayers = fx.condition(3) ? caster.has_status(fx.condition(3)) * fx.condition(4) : 0
      attack(fx, caster, launch, fx.scan(caster), { skill_factor: fx.cfg.power + byRivals + byLayers, max_damage })
    },
  },

  // each step of the drawn index doubles the factor
  strikeByLuckyDraw: {
    sort: 515,
    p: { ...factorAndAttribute, condition: ['count', 'count', 'count'] },
    run(fx, caster, launch) {
      // With power 500, a drawn 0 leaves 500, 1 gives 1000 and 2 gives 2000.
      const skill_factor = fx.cfg.power * 2 ** fx.draw_weighted(fx.cfg.condition ?? [])
      attack(fx, caster, launch, fx.scan(caster), { skill_factor, skip_critical: true })
    },
  },

  // strikes through the template when the first of its targets fits it
  strikeThroughTemplate: {
    sort: 517,
    p: { ...factorAndAttribute, condition: ['template'] },
    run(fx, caster, launch) {
      const template = neededTemplate(fx, fx.condition(0))
      const targets = template?.scan(caster) ?? []
      const first = targets[0]
      // A missing template or an empty scan ends the routine without even the ordinary strike.
      if (!template || !first) {
        return
      }
      // Only the first target decides. If it fails the check, the effect strikes its own scan with
      // its own numbers.
      if (!template.check(caster, first)) {
        attack(fx, caster, launch, fx.scan(caster))
        return
      }
      // The template takes the place of the effect here, so the numbers of the strike come from
      // its config too.
      attack(template, caster, launch, targets)
      // The statuses are taken from the first target after the strike, so they are still on it
      // when the strike begins.
      if (template.cfg.condition) {
        template.remove_status_for(first, template.cfg.condition)
      }
    },
  },

  strikeWeakHarder: {
    sort: 518,
    p: factorAndAttribute,
    run(fx, caster, launch) {
      attack(fx, caster, launch, fx.scan(caster))
    },
    adjust(_fx, target, data) {
      // Adds the missing part of the target's HP to the factor: at 40% HP it grows by 60% of
      // DENOMINATOR. The data is changed in place.
      data.skill_factor += (missingHp(target) / target.max_hp) * DENOMINATOR
      return undefined
    },
  },

  // pays with blood, and deals the price once more
  strikeWithBlood: {
    sort: 519,
    p: { ...factorAndAttribute, condition: ['permille', 'permille?'] },
    run(fx, caster, launch) {
      // The price is fixed from the HP before payment: 200 permille of 500 HP is 100. Reading it
      // after harm_self would give a smaller second strike.
      const cost = round(share(fx.condition(0), caster.hp))
      const isTooWeak = fx.condition(1) !== 0 && hpRatio(caster) < fx.condition(1)
      // Below the HP threshold the caster pays nothing, but both strikes still follow. A threshold
      // of 0 turns this exemption off.
      if (!isTooWeak) {
        fx.harm_self(caster, cost, marksOf(launch))
      }
      attack(fx, caster, launch, fx.scan(caster))
      if (cost > 0) {
        // This scan must come after the attack, because it asks for the targets that the caster
        // struck last.
        const targets = fx.get_scan_func(LAST_TARGETS)(caster, undefined, fx)
        strikeFor(fx, targets, cost, marksOf(launch), caster)
      }
    },
  },

  // the targets share one factor
  strikeSharingFactor: {
    sort: 520,
    p: { ...factorAndAttribute, condition: ['permille?'] },
    run(fx, caster, launch) {
      const targets = fx.scan(caster)
      // Power 1200 on 3 targets gives 400 for each, before the cap in condition 0. The lower bound
      // of 1 avoids a division by zero when the scan is empty.
      const skill_factor = atMost(fx.cfg.power / Math.max(targets.length, 1), fx.condition(0))
      attack(fx, caster, launch, targets, { skill_factor })
    },
  },

  // the number of fallen allies is the cid of the template that aims
  strikeByFallenAllies: {
    sort: 521,
    p: factorAndAttribute,
    run(fx, caster, launch) {
      const fallen = caster.team.get_dead_list().length
      // Two fallen allies select template 2, and none selects the effect itself. The template only
      // supplies the targets; the strike keeps this effect's numbers. If that template is missing,
      // there is no strike.
      const aim = fallen > 0 ? neededTemplate(fx, fallen) : fx
      if (aim) {
        attack(fx, caster, launch, aim.scan(caster))
      }
    },
  },

  // strikes twice; a target that both strikes hit earns the caster a status and an extra action against it
  strikeTwice: {
    sort: 522,
    p: { ...factorAndAttribute, condition: ['template', 'status', 'skill?'] },
    run(fx, caster, launch) {
      const template = neededTemplate(fx, fx.condition(0))
      // Checked before the first strike, so a missing template stops both strikes and not just the
      // second.
      if (!template) {
        return
      }
      const first = fx.do_attack(caster, attackData(fx, caster, fx.scan(caster)))
      const second = attack(fx, caster, launch, template.scan(caster))
      // Compares the finished results of both strikes. A defender listed once in the first and
      // twice in the second is rewarded twice.
      for (const { defender } of first.result) {
        for (const hit of second.result) {
          if (hit.defender === defender) {
            markTwiceHit(fx, caster, launch, defender)
          }
        }
      }
    },
  },
})

function markTwiceHit(fx: SkillEffect, caster: BattleUnit, launch: ActionData, target: BattleUnit): void {
  fx.give(caster, fx.condition(1), { targets: [target] })
  const skill = fx.condition(2)
  if (skill) {
    // Confines the extra action to the unit that was hit twice. Without a skill in condition 2 the
    // caster gets only the status.
    const target_limited = { giver: [target], type: TARGET_LIMITED_TYPE.LIMITED_TARGET }
    fx.act_again(caster, skill, { ...marksOf(launch), combo_hit_count: 1, target_limited })
  }
}

function swallow(fx: SkillEffect, caster: BattleUnit, units: BattleUnit[]): void {
  const { battle_queue } = caster.battle_field
  for (const unit of units) {
    // its own prisoners can't go free later: effects of a held unit are blocked
    battle_queue.set_free_from_black_room(unit, fx)
    battle_queue.remove_privilege(unit)
    battle_queue.remove(unit)
    battle_queue.move_to_black_room(caster, unit, fx)
  }
  // Runs once after the loop, so the number of swallowed units doesn't multiply the statuses.
  attachActively(fx, [caster])
}

function detonate(fx: SkillEffect, caster: BattleUnit, launch: ActionData): void {
  const { max_round, current_round } = caster.battle_field
  // Counts the current round as well: in round 8 of 10, 3 rounds are left.
  const roundsLeft = max_round - current_round + 1
  const tags = fx.cfg.condition
  // Only missing tags fall back to damage over time; an empty tag list matches no status at all.
  const isFuse = (status: Status): boolean => tags?.some((tag) => status.has_tag(tag)) ?? status.is_dot()
  const source = fx.removal_info()
  let layers = 0
  for (const unit of fx.scan(caster)) {
    let damage = 0
    for (const status of unit.status.filter(isFuse)) {
      // Ticks beyond the end of the battle don't count: 40 per tick, 2 layers and a lifetime of 5
      // with 3 rounds left make 40 * 2 * 3 = 240.
      damage += status.dot_value * status.layer * Math.min(status.lifetime, roundsLeft)
      layers += status.layer
    }
    // The removal must follow the sum, which reads the same statuses, and it happens even when the
    // damage is 0.
    if (tags) {
      for (const tag of tags) {
        unit.remove_tag_status(tag, 0, source)
      }
    } else {
      unit.remove_sort_status(STATUS_SORT.DOT, 0, source)
    }
    if (damage > 0) {
      fx.strike([unit], { ...marksOf(launch), damage, skip_formula: true }, caster)
    }
  }
  const { power } = fx.cfg
  // The layers add up over all scanned units, so the caster is given its status in one go after
  // the last of them.
  if (power && layers > 0) {
    fx.attach_status_to(caster, fx.attach_data([caster]), layers, DENOMINATOR, [power], [DENOMINATOR])
  }
}

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof activeAttacks> {}
}
