/*
 * Defines the effects that act once a unit has given another one a status: they attach or pass on
 * statuses, heal, strike, or turn statuses on the unit into damage. Each `run` gets the effect,
 * the giver, the unit, the status and, where it matters, how the status was attached. It checks
 * its conditions first and returns false without a change when they fail. Otherwise it reports the
 * trigger, itself or through a shared helper, and then acts, mostly on targets that the effect's
 * config selects. Where a routine removes statuses, it reads what it needs from them beforehand.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { attackData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import type { Status } from '../Status'
import { STATUS_SORT } from '../StatusEnum'
import { ScanAdjacent } from '../scan/pool'
import { attachTo, attachToScan, healScan, strikeExactly } from './shared'
import { isListed } from './statusChanges'
import { damageToCome } from './ticks'

/** The given status and the first of each other that the combination needs; nothing when one is missing. */
function combination(fx: SkillEffect, unit: BattleUnit, given: Status): Status[] | undefined {
  // `delete` is true just once for each id, so the set both tests and ticks off what is needed.
  // The given status is ticked off first; otherwise the filter below could pick it a second time.
  // With [BURN, BOOST] and a boost given, BURN remains, and of three burns on the unit only the
  // first is taken. Without a condition the set is empty and nothing combines.
  const needed = new Set(fx.cfg.condition)
  if (!needed.delete(given.cfg.id)) {
    return undefined
  }
  const others = unit.status.filter((status) => needed.delete(status.cfg.id))
  return needed.size === 0 ? [given, ...others] : undefined
}

/**
 * Has to remove the same statuses that burstGivenTicks counts with `isSpent`: those with one of
 * the tags, or damage over time when the config names no tags.
 */
function removeSpent(fx: SkillEffect, unit: BattleUnit): void {
  if (!fx.cfg.condition) {
    unit.remove_sort_status(STATUS_SORT.DOT)
  }
  for (const tag of fx.cfg.condition ?? []) {
    unit.remove_tag_status(tag)
  }
}

// raised on the giver, after the unit has got the status
const givenStatuses = routines(Ev.GIVE_STATUS, {
  attachOnGivingStatus: {
    sort: 21000,
    p: { condition: 'statuses', status_id: 'attach' },
    run(fx, giver, _unit, status, attach) {
      if (!attach.is_active || !isListed(fx, status.cfg.id)) {
        return false
      }
      // The giver is the origin of the scan and the one credited with the attached status. A scan
      // that finds nobody still counts as a trigger.
      const targets = fx.scan(giver, status.owner)
      fx.trigger_success()
      fx.attach(targets, 1, { giver })
      return true
    },
  },
  hardenGivenStatus: {
    sort: 21001,
    p: { power: 'rate', power_supplement: 'sort', condition: ['rate?'] },
    run(fx, _giver, _unit, status) {
      const { power, power_supplement, condition } = fx.cfg
      // The roll comes before the check of the sort, so a config with a rate uses up a roll for
      // statuses of other sorts, too. Swapping the two would shift the later random numbers.
      // Without a condition nothing is rolled.
      if ((condition && !fx.roll(fx.condition(0))) || status.cfg.sort !== power_supplement) {
        return false
      }
      fx.trigger_success()
      status.set_dispel_resistance(power)
      return true
    },
  },
  // statuses that meet on a unit become an attack; counts as a failed trigger all the same
  strikeByCombination: {
    sort: 21002,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'status'] },
    run(fx, giver, unit, status) {
      const spent = combination(fx, unit, status)
      if (spent) {
        fx.trigger_success()
        // The spent statuses go before the attack, which therefore meets the unit without them.
        for (const one of spent) {
          unit.remove_specify_status(one, fx.removal_info(giver))
        }
        fx.do_attack(giver, attackData(fx, giver, [unit]))
      }
      return false
    },
  },
  burstGivenLayers: {
    sort: 21003,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'count'] },
    run(fx, giver, unit, { cfg: { id } }) {
      // Counts all layers on the unit, not just the ones given now, and must do so before they are
      // removed, since the strike needs the number: a power of 100 with 2 layers gives a factor of
      // 200.
      const layers = unit.has_status(id)
      if (id !== fx.condition(0) || layers < fx.condition(1)) {
        return false
      }
      const targets = [...ScanAdjacent(unit), unit]
      fx.trigger_success()
      unit.remove_status(id, 0, fx.removal_info(giver))
      fx.strike(targets, { skill_factor: fx.cfg.power * layers })
      return true
    },
  },
  // doesn't count as a trigger
  attachOnGivingEnough: {
    sort: 21004,
    p: { power: 'status', power_supplement: 'count', status_id: 'attach' },
    run(fx, giver, unit, { cfg: { id } }) {
      // The new status is already on the unit and counts, so with a limit of 2 the second layer is
      // enough.
      if (id !== fx.cfg.power || unit.has_status(id) < fx.cfg.power_supplement) {
        return false
      }
      fx.attach(fx.scan(giver, unit), 1, { giver })
      return true
    },
  },
  // the same status tries its luck on others
  passOnGivenStatus: {
    sort: 21005,
    p: { power: 'rate', condition: 'statuses' },
    run(fx, giver, _unit, status, attach) {
      const { id } = status.cfg
      // The roll comes last, so just active, listed statuses use one up. It is made once for all
      // targets: either each of them is tried or none.
      if (!attach.is_active || !isListed(fx, id) || !fx.roll(fx.cfg.power)) {
        return false
      }
      fx.trigger_success()
      const targets = fx.scan(giver, status.owner)
      for (const target of targets) {
        fx.attach_status_to(target, fx.attach_data(targets, { giver }), 1, DENOMINATOR, [id], [DENOMINATOR])
      }
      return true
    },
  },
  healOnGivingStatus: {
    sort: 21006,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses' },
    // The healer is the effect's owner, whoever gave the status; in giverHealsOnGivingStatus it is
    // the giver.
    run: (fx, _giver, _unit, status) => isListed(fx, status.cfg.id) && healScan(fx, fx.owner, status.owner),
  },
  spendStatusesToStrike: {
    sort: 21007,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'status?'] },
    run(fx, giver, unit) {
      const { condition = [] } = fx.cfg
      // Asks what the unit carries, not which status came last, so the order of the gifts doesn't
      // matter. The second status is optional; an absent condition asks for nothing and the strike
      // costs nothing.
      if (!condition.every((id) => unit.has_status(id) > 0)) {
        return false
      }
      fx.trigger_success()
      for (const id of condition) {
        unit.remove_status(id, 1)
      }
      fx.strike([unit], undefined, giver)
      return true
    },
  },
  strikeOnGivingStatus: {
    sort: 21008,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses' },
    run(fx, giver, unit, status) {
      if (!isListed(fx, status.cfg.id)) {
        return false
      }
      fx.trigger_success()
      // The giver is passed as the striker, so its attack counts and not that of the effect's
      // owner.
      fx.strike([unit], undefined, giver)
      return true
    },
  },
  giverHealsOnGivingStatus: {
    sort: 21009,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses' },
    run: (fx, giver, unit, status) => isListed(fx, status.cfg.id) && healScan(fx, giver, unit, giver),
  },
  attachOnEnoughStatuses: {
    sort: 21010,
    p: { power: 'count', condition: 'statuses', status_id: 'attach' },
    run(fx, _giver, unit) {
      const { power, condition = [] } = fx.cfg
      // The status just given isn't looked at. Once the unit carries enough, a later gift of any
      // kind passes this count again.
      return fx.collect_with_status_condition(unit, condition).length >= power && attachToScan(fx, fx.owner, unit)
    },
  },
  // all damage that was still to come, at once
  burstGivenTicks: {
    sort: 21011,
    p: { power: 'status', power_supplement: 'count', condition: ['tag?', 'tag?'] },
    run(fx, _giver, unit) {
      const { power, power_supplement, condition } = fx.cfg
      if (unit.has_status(power) < power_supplement) {
        return false
      }
      fx.trigger_success()
      const isSpent = (status: Status): boolean =>
        condition ? condition.some((tag) => status.has_tag(tag)) : status.is_dot()
      // The sum must be taken before the removal, which takes away the statuses it is made of.
      // When it is 0 there is no strike, yet the statuses are gone and the trigger counts.
      const total = damageToCome(fx, unit.status.filter(isSpent))
      removeSpent(fx, unit)
      if (total > 0) {
        strikeExactly(fx, [unit], total)
      }
      return true
    },
  },
  // the status list follows the cap in the condition
  strikeCappedOnGivingStatus: {
    sort: 21012,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille', 'attr', 'statuses'] },
    run(fx, giver, unit, status) {
      // Drops the two numbers of the cap: [300, 1002, 3, BURN] leaves [3, BURN] as the list to
      // check against.
      const list = fx.cfg.condition?.slice(2) ?? []
      if (!fx.check(giver, unit) || !isListed(fx, status.cfg.id, list)) {
        return false
      }
      fx.trigger_success()
      // The cap is a share of the giver's attribute: 300 permille of 200 is 60, and a strike worth
      // 100 ends there.
      const max_damage = (fx.condition(0) / DENOMINATOR) * giver.attr(fx.condition(1))
      fx.strike([unit], { max_damage }, giver)
      return true
    },
  },
  attachToSelfOnGivingStatus: {
    sort: 21013,
    p: { condition: 'statuses', status_id: 'attach' },
    // The owner is checked against itself: it must meet the effect's own target condition, such as
    // carrying a mark. The attachment comes last in the chain, so nothing is attached when a check
    // fails.
    run: (fx, _giver, _unit, status) =>
      fx.check(fx.owner, fx.owner) && isListed(fx, status.cfg.id) && attachTo(fx, fx.owner),
  },
})

/**
 * Merges the names into the shared `Effects` type. It follows `typeof`, so a new routine above
 * needs no change here.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof givenStatuses> {}
}
