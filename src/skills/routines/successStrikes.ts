/*
 * Adds further strikes to an attack or to damage that has succeeded. A routine tests its
 * conditions first and returns false before anything has changed; then it gathers targets, from
 * the outcome or by a scan, and strikes. There are two ways to do so: fx.strike works from the
 * effect's own factor, optionally with a cap, another factor or another striking unit, while
 * strikeFor deals an amount that the routine has worked out from shields, stored values, statuses
 * or drained HP. The condition list means something different in each routine, and its p entry
 * gives the order.
 */
import { round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { flagsOf } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackOutcome } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { ScanAdjacent } from '../scan/pool'
import {
  attributeShare,
  damageOf,
  defendersOf,
  healFor,
  livingPassing,
  neededGiver,
  optionalCap,
  rivalsOf,
  roundedShare,
  share,
  strikeFor,
} from './shared'

/** Strikes the defenders that live and pass the check once more. */
function strikeAgain(fx: SkillEffect, attacker: BattleUnit, outcome: AttackOutcome): boolean {
  // An attack without hits triggers nothing. Past this point success is announced even if no
  // defender is left that lives and passes.
  if (outcome.result.length === 0) {
    return false
  }
  fx.trigger_success()
  fx.strike(livingPassing(fx, attacker, outcome), { max_damage: fx.condition_cap() })
  return true
}

/** The unit gives up a share of an attribute from its HP, but never its last. */
function drain(fx: SkillEffect, unit: BattleUnit): number {
  const { owner, cfg } = fx
  // With a power of 300 and an attribute of 1000 the share is 300; a unit with 200 HP gives only
  // 199, and one with 1 HP gives 0. The share is taken of the unit's own attribute, not of the
  // owner's.
  const damage = Math.min(roundedShare(cfg.power, unit.attr(cfg.power_supplement)), unit.hp - 1)
  unit.self_harming({ ...flagsOf({}), attacker: owner, defender: unit, skill_effect: fx, damage }, fx)
  // Callers add these amounts up, so this has to be the capped figure and not the share that was
  // asked for.
  return damage
}

// further strikes after an attack that has landed
const attackSuccess = routines(Ev.ATTACK_SUCCESS, {
  strikeAgain: {
    sort: 120001,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run: strikeAgain,
  },
  // worth its factor once for every debuff of the defender
  strikePerDebuff: {
    sort: 120005,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    adjust(_fx, target, data) {
      // A power of 200 against three debuffs becomes a factor of 600. Without debuffs the factor
      // would be 0, which is why run leaves such defenders out beforehand.
      data.skill_factor *= target.has_debuff()
      return undefined
    },
    run(fx, _attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      fx.trigger_success()
      const targets = defendersOf(outcome).filter((unit) => unit.has_debuff() > 0)
      fx.strike(targets, { max_damage: fx.condition_cap() })
      return true
    },
  },
  // by the unit whose status taught the skill
  giverStrikesAfterStrike: {
    sort: 120016,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, attacker) {
      // Without a giver nobody could strike, so the effect ends before it scans or announces
      // anything.
      const giver = neededGiver(fx)
      if (!giver) {
        return false
      }
      const targets = fx.scan(attacker)
      fx.trigger_success()
      // The giver goes in as the third argument and strikes in place of the owner, though the
      // targets were scanned from the attacker. The strike has no cap.
      fx.strike(targets, undefined, giver)
      return true
    },
  },
  // a second number for the same
  strikeOnceMore: {
    sort: 120017,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run: strikeAgain,
  },
  strikeAgainWithLayers: {
    sort: 120018,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'count'] },
    run(fx, attacker, outcome) {
      // The number of layers must match exactly: if the condition asks for 3, an owner with 4
      // doesn't strike either.
      if (outcome.result.length === 0 || fx.owner.has_status(fx.condition(0)) !== fx.condition(1)) {
        return false
      }
      fx.trigger_success()
      fx.strike(livingPassing(fx, attacker, outcome))
      return true
    },
  },
  // chooses its targets itself: the attack may have been aimed at one
  strikeOthers: {
    sort: 120020,
    p: {
      power: 'permille',
      power_supplement: 'attr',
      condition: ['permille?', 'attr?', 'status?', 'rate?'],
    },
    run(fx, attacker) {
      // A rate of 0 or none means that the strike is certain, and no roll is made for it.
      if (fx.condition(3) && !fx.roll(fx.condition(3))) {
        return false
      }
      const targets = fx.scan(attacker)
      fx.trigger_success()
      // The cap is read from the condition pair that starts at index 0, a permille and an
      // attribute.
      const { result } = fx.strike(targets, { max_damage: optionalCap(fx, 0) })
      // Only units in the result of this new strike lose the status, not everyone who was scanned.
      // If the condition names no status, the loop has nothing to go through.
      for (const { defender } of fx.condition(2) ? result : []) {
        defender.remove_status(fx.condition(2), 0, fx.removal_info(attacker))
      }
      return true
    },
  },
  // the owner's shields strike, too
  strikeWithShields: {
    sort: 120022,
    p: { condition: 'cap?' },
    run(fx, attacker, outcome) {
      const shields = fx.shield_total(fx.owner)
      if (outcome.result.length === 0 || shields <= 0) {
        return false
      }
      fx.trigger_success()
      // The cap is applied to the amount beforehand: shields of 500 under a cap of 300 strike for
      // 300. The shields themselves are only read here, not spent.
      strikeFor(fx, livingPassing(fx, attacker, outcome), Math.min(shields, fx.condition_cap()))
      return true
    },
  },
  // with the amount that other effects of the skill have stored; the strike doesn't use it up
  strikeWithStored: {
    sort: 120026,
    p: { power: 'permille', fed_by: 'storeHeal' },
    run(fx, attacker) {
      const stored = fx.owner_skill.data
      // Written as a negation so that an undefined or NaN amount fails as well; a plain test for 0
      // or less would let both through.
      if (!(stored > 0)) {
        return false
      }
      const targets = fx.scan(attacker)
      const damage = roundedShare(fx.cfg.power, stored)
      // Tested again because the share of a small store can come to 0, and success mustn't be
      // announced for a strike worth nothing.
      if (damage <= 0) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, targets, damage)
      return true
    },
  },
  // an attack on few leaps over to others
  leapToOthers: {
    sort: 120027,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'rate', 'count?'] },
    run(fx, attacker, { result }) {
      // The number of hits must equal the condition exactly. The roll comes last, so an attack of
      // the wrong size uses up no roll.
      if (result.length === 0 || result.length !== fx.condition(0) || !fx.roll(fx.condition(1))) {
        return false
      }
      // Copied because more targets are pushed below, and the list returned by the scan should
      // stay as it is.
      const targets = [...fx.scan(attacker)]
      if (fx.condition(2) > 0) {
        // Shuffling comes before the cut, so chance decides who is added, and units already chosen
        // are dropped so that nobody is added twice. With five rivals, one scanned and a count of
        // 2, two of the remaining four join. If fewer remain, all of them do.
        const others = fx.shuffle(rivalsOf(attacker)).filter((unit) => !targets.includes(unit))
        targets.push(...others.slice(0, fx.condition(2)))
      }
      fx.trigger_success()
      fx.strike(targets)
      return true
    },
  },
  strikeAgainIfAttackerFits: {
    sort: 120029,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run(fx, attacker, outcome) {
      // The check is spent on the attacker, seen from the owner. That is why the defenders further
      // down only have to be alive.
      if (outcome.result.length === 0 || !fx.check(fx.owner, attacker)) {
        return false
      }
      fx.trigger_success()
      const targets = defendersOf(outcome).filter((unit) => unit.is_alive())
      fx.strike(targets, { max_damage: fx.condition_cap() })
      return true
    },
  },
  giverStrikesAgain: {
    sort: 120034,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run(fx, attacker, outcome) {
      // The giver is looked up only if there were hits, so both reasons to stop end in the same
      // test.
      const giver = outcome.result.length > 0 ? neededGiver(fx) : undefined
      if (!giver) {
        return false
      }
      fx.trigger_success()
      // The cap is reckoned for the giver as well, since it is the giver that strikes.
      fx.strike(livingPassing(fx, attacker, outcome), { max_damage: fx.condition_cap(giver) }, giver)
      return true
    },
  },
  // each matching status of a defender adds the same amount
  strikePerStatus: {
    sort: 120035,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses' },
    run(fx, _attacker, outcome) {
      const { owner, cfg } = fx
      if (outcome.result.length === 0) {
        return false
      }
      // Worked out once for all defenders: a power of 100 on an attribute of 1000 makes 100 per
      // status, so three matching statuses cost their bearer 300.
      const each = share(cfg.power, owner.attr(cfg.power_supplement))
      fx.trigger_success()
      for (const unit of defendersOf(outcome)) {
        // Life is tested inside the loop, because a strike on one defender may change things for
        // the next. Amounts differ from unit to unit, so each gets a strike of its own.
        const found = unit.is_alive() ? fx.collect_with_status_condition(unit, cfg.condition ?? []).length : 0
        const damage = found * each
        if (damage > 0) {
          // The amount is also its own cap, which keeps the strike from growing beyond it.
          strikeFor(fx, [unit], damage, { max_damage: damage })
        }
      }
      return true
    },
  },
  strikeAgainIfMany: {
    sort: 120036,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'permille?', 'attr?'] },
    run(fx, _attacker, outcome) {
      // A minimum, unlike the exact number in leapToOthers: more hits than asked for are welcome.
      if (outcome.result.length < fx.condition(0)) {
        return false
      }
      fx.trigger_success()
      fx.strike(defendersOf(outcome), { max_damage: optionalCap(fx, 1) })
      return true
    },
  },
  // HP of the scanned units heals the owner, strikes the defenders and is paid for with a status
  drainToStrike: {
    sort: 120038,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille', 'attr', 'status'] },
    run(fx, _attacker, outcome) {
      const { owner } = fx
      const donors = outcome.result.length > 0 ? fx.scan() : []
      // The sum has a side effect: drain takes the HP while adding up. Without hits there are no
      // donors, so nobody loses HP for a strike that can't happen.
      const total = donors.reduce((sum, unit) => sum + drain(fx, unit), 0)
      if (total <= 0) {
        return false
      }
      healFor(fx, [owner], total, owner, { max_heal: total })
      const max_damage = attributeShare(fx, 0)
      // The owner is healed by the whole total, but the strike divides it by the number of hits:
      // 300 HP against two hits heal 300 and strike each defender for 150.
      strikeFor(fx, defendersOf(outcome), total / outcome.result.length, { max_damage })
      // Every scanned unit gets the status, even one that had only 1 HP and gave nothing.
      for (const unit of donors) {
        fx.attach_status_to(unit, fx.attach_data(donors), 1, DENOMINATOR, [fx.condition(2)], [DENOMINATOR])
      }
      return true
    },
  },
  // a status of the owner makes strike and cap grow
  strikeAgainPerLayer: {
    sort: 120039,
    p: {
      power: 'permille',
      power_supplement: 'attr',
      condition: ['status?', 'permille?', 'permille?', 'attr?', 'permille?'],
    },
    run(fx, attacker, outcome) {
      const { owner, cfg } = fx
      if (outcome.result.length === 0) {
        return false
      }
      const layers = owner.has_status(fx.condition(0))
      // Cap and factor grow separately: a base of 500 with 100 per layer makes 800 at three
      // layers, while a power of 200 with 50 per layer makes 350.
      const capShare = fx.condition(2) + fx.condition(4) * layers
      // Without a base share there is no cap at all, whatever the growth per layer says.
      const max_damage = fx.condition(2) ? share(capShare, owner.attr(fx.condition(3))) : UNLIMIT_VALUE
      fx.trigger_success()
      const skill_factor = cfg.power + fx.condition(1) * layers
      fx.strike(livingPassing(fx, attacker, outcome), { skill_factor, max_damage })
      return true
    },
  },
  // the shields of the template's targets strike those of the effect
  strikeWithOthersShields: {
    sort: 120040,
    p: { power: 'permille', power_supplement: 'template' },
    run(fx) {
      // A template that can't be found yields no bearers, so the sum is 0 and the effect ends
      // below.
      const bearers = fx.template(fx.cfg.power_supplement)?.scan(fx.owner) ?? []
      const shields = bearers.reduce((sum, unit) => sum + fx.shield_total(unit), 0)
      if (shields <= 0) {
        return false
      }
      const targets = fx.scan()
      // The shields are split evenly before the permille applies: 600 over three targets at a
      // power of 500 strike each for 100.
      const damage = round(((shields / targets.length) * fx.cfg.power) / DENOMINATOR)
      if (damage <= 0) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, targets, damage)
      return true
    },
  },
})

const damageSuccess = routines(Ev.DAMAGE_SUCCESS, {
  // the blow reaches the defenders' neighbours; who stands between two is struck twice
  strikeNeighbours: {
    sort: 121000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['skill?', 'flag?', 'flag?', 'permille?'] },
    run(fx, attacker, { result }) {
      const [first] = result
      if (!first || (fx.condition(0) && fx.condition(0) !== first.skill_effect.cfg.id)) {
        return false
      }
      if (fx.condition(1) === 1 && !fx.check(attacker, attacker)) {
        return false
      }
      // Neighbours are gathered per hit and duplicates are kept on purpose; removing them would
      // take away the second strike on a unit in the middle.
      const targets = result.flatMap((hit) => ScanAdjacent(hit.defender))
      // The blow's own damage is carried over only if the flag at index 2 is set. A share at index
      // 3 builds on it: 500 of 400 leaves 200, while without the flag the share is 0 and nothing
      // happens.
      let damage = fx.condition(2) === 1 ? damageOf(result) : 0
      if (fx.condition(3)) {
        damage = share(fx.condition(3), damage)
        if (damage <= 0) {
          return false
        }
      }
      fx.trigger_success()
      fx.strike(targets, { damage })
      return true
    },
  },
  payStatusToStrike: {
    sort: 121001,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'count', 'permille?', 'attr?'] },
    run(fx, attacker, outcome) {
      const { owner } = fx
      const price = fx.condition(1)
      // The owner needs at least the price, so five layers at a price of 3 leave two.
      if (outcome.result.length === 0 || owner.has_status(fx.condition(0)) < price) {
        return false
      }
      const max_damage = optionalCap(fx, 2)
      // Cap and targets are settled while the owner still has the status, so paying can't alter
      // either. The price is then paid before the strike lands.
      const targets = fx.scan(attacker)
      fx.trigger_success()
      owner.remove_status(fx.condition(0), price, fx.removal_info(attacker))
      fx.strike(targets, { max_damage })
      return true
    },
  },
})

/**
 * Both tables are merged into the type, so a routine in either of them is known to Effects without
 * further entries.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof attackSuccess & typeof damageSuccess> {}
}
