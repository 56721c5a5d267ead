/*
 * Lets skills answer damage that has been taken, with return strikes, statuses, heals or an extra
 * action. The first table is registered for a whole attack, the second for a single hit, and both
 * reuse `spreadPain`. A run gets the effect, the struck unit, the attacker and the damage result,
 * tests its conditions, calls `trigger_success` before it strikes or heals, and returns whether it
 * fired. The code keeps the effect's owner, the struck unit and the giver of the skill apart, so
 * it matters which of them a scan, check or strike is given.
 */
import { BATTLE_UNIT_TYPE } from '../../battle/FightConst'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { DamageResult } from '../records'
import { routines } from '../SkillSort'
import { UNLIMIT_VALUE } from '../SkillUtils'
import { ScanTeamUnit } from '../scan/pool'
import { extraAction } from './orders'
import {
  attachTo,
  attachToScan,
  healScan,
  hpPermille,
  isInSight,
  isNth,
  neededGiver,
  optionalCap,
  rally,
  roundedShare,
  share,
  strikeFor,
} from './shared'

/** The giver's other victims of a status feel a part of the damage. */
function spreadPain(fx: SkillEffect, _unit: BattleUnit, _attacker: BattleUnit, result: DamageResult): boolean {
  const { giver } = fx.owner_skill
  if (!giver) {
    return false
  }
  // The scan runs from the owner towards the giver, and units without the status in
  // `power_supplement` drop out before the damage is dealt.
  const targets = fx.scan(fx.owner, giver).filter((unit) => unit.has_status(fx.cfg.power_supplement) > 0)
  const damage = share(fx.cfg.power, result.damage)
  if (targets.length === 0 || damage <= 0) {
    return false
  }
  fx.trigger_success()
  // The same figure serves as strength and as cap, so no target loses more than the share: 200
  // damage at a power of 500 gives at most 100 each.
  strikeFor(fx, targets, damage, { max_damage: damage }, giver)
  return true
}

/** Attaches to whom the unit scans; with a condition the owner pays with statuses. */
function attachAndPay(fx: SkillEffect, unit: BattleUnit, attacker: BattleUnit): true {
  // The result of attaching is not looked at, so the owner pays below even if no status took hold;
  // `attachWhenHit` is stricter.
  attachToScan(fx, unit, attacker)
  if (fx.cfg.condition) {
    fx.remove_status_for(fx.owner, fx.cfg.condition)
  }
  return true
}

// the whole attack has landed
const beAttackedSuccess = routines(Ev.BE_ATTACKED_SUCCESS, {
  strikeBack: {
    sort: 220000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['rate', 'permille?', 'attr?', 'flag?'] },
    run(fx, unit, attacker) {
      if (!isInSight(attacker) || !fx.roll(fx.condition(0))) {
        return false
      }
      // With the flag set, the scan picks no targets but counts units: a power of 500 and three
      // scanned units give the attacker one blow with a factor of 1500.
      const times = fx.condition(3) === 1 ? fx.scan(fx.owner, attacker).length : 1
      fx.trigger_success()
      fx.strike([attacker], { owner: unit, skill_factor: fx.cfg.power * times, max_damage: optionalCap(fx, 1) })
      return true
    },
  },
  strikeBackByDamage: {
    sort: 220001,
    p: { power: 'permille', condition: ['rate', 'permille?', 'attr?'] },
    run(fx, unit, attacker, result) {
      if (!isInSight(attacker) || result.damage <= 0 || !fx.roll(fx.condition(0))) {
        return false
      }
      const damage = roundedShare(fx.cfg.power, result.damage)
      // A hit above zero can still leave no share, as with a power of 0, and then the skill must
      // not count as triggered.
      if (damage <= 0) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, [attacker], damage, { owner: unit, max_damage: optionalCap(fx, 1) })
      return true
    },
  },
  attachWhenStruck: {
    sort: 220002,
    p: { condition: ['status?'], status_id: 'attach' },
    // Without a status in `condition[0]` any attack will do; otherwise the struck unit must carry
    // that status.
    run: (fx, unit, attacker) =>
      (!fx.condition(0) || unit.has_status(fx.condition(0)) > 0) && attachToScan(fx, unit, attacker),
  },
  giverStrikesStruck: {
    sort: 220003,
    p: { power: 'permille', power_supplement: 'attr', condition: 'statuses?' },
    run(fx, unit) {
      const giver = neededGiver(fx)
      if (!giver) {
        return false
      }
      // The statuses go before the strike, so the giver's blow meets the unit without them.
      if (fx.cfg.condition) {
        fx.remove_status_for(unit, fx.cfg.condition)
      }
      fx.trigger_success()
      fx.strike([unit], undefined, giver)
      return true
    },
  },
  // chance and cap share `condition[1]`: what is never capped never happens
  strikeBackAtAll: {
    sort: 220004,
    p: { power: 'permille', power_supplement: 'attr', condition: ['flag?', 'permille', 'attr'] },
    run(fx, unit, attacker) {
      // The roll precedes the target check, so a die is thrown even when the check then fails.
      if (!isInSight(attacker) || !fx.roll(fx.condition(1)) || !fx.check(fx.owner, unit)) {
        return false
      }
      const targets = ScanTeamUnit(attacker.team)
      const { length } = targets
      fx.trigger_success()
      // Power and cap are both split over the team: a power of 900 against three units strikes
      // each with a factor of 300, and a cap of 600 becomes 200.
      fx.strike(targets, { skill_factor: fx.cfg.power / length, max_damage: optionalCap(fx, 1) / length })
      return true
    },
  },
  // the unit is healed, and the attacker pays for a part of it
  healAtAttackersCost: {
    sort: 220005,
    p: { power: 'permille', power_supplement: 'attr', condition: ['rate', 'permille?', 'flag?'] },
    run(fx, unit, attacker) {
      // With the flag at 1 the owner heals and strikes; otherwise the giver does both, and without
      // a giver nothing happens.
      const healer = fx.condition(2) === 1 ? fx.owner : neededGiver(fx)
      if (!healer || !fx.roll(fx.condition(0))) {
        return false
      }
      fx.trigger_success()
      // The cost is taken from the heal that was reported, not from the planned one: 80 healed at
      // 500 permille strikes the attacker for 40. An empty result counts as 0 and costs nothing.
      const healed = fx.heal([unit], undefined, healer).result[0]?.heal ?? 0
      const damage = roundedShare(fx.condition(1), healed)
      if (damage > 0) {
        strikeFor(fx, [attacker], damage, undefined, healer)
      }
      return true
    },
  },
  strikeBackWithShields: {
    sort: 220006,
    p: { power: 'permille', condition: 'cap?' },
    run(fx, unit, attacker) {
      const shields = fx.shield_total(unit)
      if (!isInSight(attacker) || shields <= 0) {
        return false
      }
      const targets = fx.scan(unit, attacker)
      // The share is split among the targets: shields of 300 at a power of 500 make 150, or 50 for
      // each of three. Less than one point each cancels the whole effect.
      const each = share(fx.cfg.power, shields) / targets.length
      if (each < 1) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, targets, each, { max_damage: fx.condition_cap() / targets.length })
      return true
    },
  },
  attachWhenStruckWeak: {
    sort: 220007,
    p: { power: 'permille', condition: 'statuses?', status_id: 'attach' },
    // Here `power` is a threshold for the owner's HP, not a strength; at exactly that permille the
    // effect stays off.
    run: (fx) => hpPermille(fx.owner) < fx.cfg.power && rally(fx),
  },
  giverStrikesStruckCapped: {
    sort: 220008,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run(fx, unit) {
      const giver = neededGiver(fx)
      if (!giver) {
        return false
      }
      fx.trigger_success()
      fx.strike([unit], { max_damage: fx.condition_cap(giver) }, giver)
      return true
    },
  },
  // the status that taught the skill remembers the damage
  rememberDamage: {
    sort: 220009,
    run(fx, _unit, _attacker, result) {
      const { owner_status } = fx
      if (!owner_status || result.damage <= 0) {
        return false
      }
      // The damage is added to what is already there: blows of 40 and 60 raise the stored value by
      // 100.
      owner_status.data += result.damage
      fx.trigger_success()
      return true
    },
  },
  spreadPain: { sort: 220010, p: { power: 'permille', power_supplement: 'status' }, run: spreadPain },
  attachEveryNthBlow: {
    sort: 220011,
    p: { condition: ['count'], status_id: 'attach' },
    run: (fx, unit) => isNth(fx, fx.condition(0)) && attachTo(fx, unit, fx.owner_skill.giver),
  },
  giverStrikesEveryNthBlow: {
    sort: 220012,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'attr?', 'permille?'] },
    run(fx, unit) {
      const giver = neededGiver(fx)
      if (!giver || !isNth(fx, fx.condition(0))) {
        return false
      }
      const attribute = fx.condition(1)
      // Without an attribute in `condition[1]` the strike has no cap. With one, the giver's value
      // counts: 200 permille of 1000 caps it at 200.
      const max_damage = attribute ? share(fx.condition(2), giver.attr(attribute)) : UNLIMIT_VALUE
      fx.trigger_success()
      fx.strike([unit], { max_damage }, giver)
      return true
    },
  },
  attachToSelfWhenStruck: {
    sort: 220013,
    p: { condition: ['flag?'], status_id: 'attach' },
    // A flag of 1 leaves out attackers whose type is not `UNIT`; the status goes to the struck
    // unit itself.
    run: (fx, unit, attacker) =>
      (fx.condition(0) !== 1 || attacker.unit_type === BATTLE_UNIT_TYPE.UNIT) && attachTo(fx, unit),
  },
})

// this one hit has landed
const injuredSuccess = routines(Ev.INJURED_SUCCESS, {
  attachWhenHit: {
    sort: 221000,
    p: { condition: 'statuses?', status_id: 'attach' },
    run(fx, unit, attacker) {
      const targets = fx.scan(unit, attacker)
      fx.trigger_success()
      // `attach` reports the statuses per target, and one that took hold is enough to make the
      // owner pay. If none did, the owner keeps its statuses, though the effect still counts as
      // triggered.
      const hasLanded = fx.attach(targets).some(({ statuses }) => statuses.length > 0)
      if (fx.cfg.condition && hasLanded) {
        fx.remove_status_for(fx.owner, fx.cfg.condition)
      }
      return true
    },
  },
  attachOnBlock: {
    sort: 221001,
    p: { condition: 'statuses?', status_id: 'attach' },
    run: (fx, unit, attacker, result) => result.is_block && attachAndPay(fx, unit, attacker),
  },
  attachWhenNotBlocked: {
    sort: 221002,
    p: { condition: 'statuses?', status_id: 'attach' },
    run: (fx, unit, attacker, result) => !result.is_block && attachAndPay(fx, unit, attacker),
  },
  spreadPainOfHit: { sort: 221003, p: { power: 'permille', power_supplement: 'status' }, run: spreadPain },
  healOnBlock: {
    sort: 221004,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, _unit, _attacker, result) {
      if (!result.is_block) {
        return false
      }
      fx.trigger_success()
      fx.heal([fx.owner])
      return true
    },
  },
  actOnBlocks: {
    sort: 221005,
    p: { power: 'permille', power_supplement: 'count', condition: ['skill'] },
    run(fx, unit, _attacker, result) {
      // The block is tested first, so `isNth` is not asked about hits that were not blocked.
      if (!result.is_block || !isNth(fx, fx.cfg.power_supplement)) {
        return false
      }
      fx.trigger_success()
      extraAction(fx, unit, fx.condition(0))
      return true
    },
  },
  attachFromOwnerWhenHit: {
    sort: 221006,
    p: { status_id: 'attach' },
    // The scan starts from the owner of the effect, not from the struck unit.
    run: (fx, _unit, attacker) => attachToScan(fx, fx.owner, attacker),
  },
  // for a unit that covers for a teammate
  healAfterCovering: {
    sort: 221007,
    p: { power: 'permille', power_supplement: 'attr' },
    // The comparison with `true` turns a missing mark into a plain `false`.
    run: (fx, _unit, attacker, result) => result.is_intervened === true && healScan(fx, fx.owner, attacker),
  },
})

/**
 * Merges both tables into the shared `Effects` type, so a new entry above is known to the type
 * checker without being listed again.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof beAttackedSuccess & typeof injuredSuccess> {}
}
