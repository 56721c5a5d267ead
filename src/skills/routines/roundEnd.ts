/*
 * Holds what skill effects do when a round ends: ticks of damage and heal over time, strikes,
 * heals, revivals, and statuses that come or go. The two over-time routines work in two steps:
 * `init` computes the tick from the giver's attributes and stores it, and `run` later applies the
 * stored value. Others release amounts that different effects have gathered on the owner's skill
 * or status. A `run` returns false when its conditions fail, and otherwise calls `trigger_success`
 * before it acts.
 */
import { AttributeAdjust } from '../../battle/attributes'
import { ATTRIBUTE_ID } from '../../battle/FightConst'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { attackData, healData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { dispelForStatuses } from './roundStart'
import {
  attachTo,
  attachToScan,
  damageOf,
  healFor,
  healScan,
  hpRatio,
  missingHp,
  neededGiver,
  roundedShare,
  strikeFor,
} from './shared'

/** Factor, attribute and cap of a tick: the effect's own, or those of the status that taught the skill. */
function tickNumbers(fx: SkillEffect, giver: BattleUnit) {
  // The source is chosen as a whole: with a `power` of its own the effect uses only its own
  // config, else only that of the status effect, and zeros if there is none.
  const {
    power = 0,
    power_supplement = 0,
    condition,
  } = fx.cfg.power ? fx.cfg : (fx.owner_skill.get_owner_status_effect()?.cfg ?? {})
  const [permille = 0, attribute = 0] = condition ?? []
  // The cap is a share of one of the giver's attributes: condition [2000, 1] with 150 of attribute
  // 1 gives 300. Without numbers in the condition there is no limit.
  const cap = condition?.length ? (permille * giver.attr(attribute)) / DENOMINATOR : UNLIMIT_VALUE
  return { skill_factor: power, base_factor_by_attr_id: power_supplement, cap }
}

/** Heals the owner if there is anything to heal. */
function healOwner(fx: SkillEffect, amount: number): boolean {
  // Stopping before the trigger means that a heal of nothing, as for an owner at full HP, isn't
  // counted as one.
  if (amount <= 0) {
    return false
  }
  fx.trigger_success()
  healFor(fx, [fx.owner], amount)
  return true
}

const roundEnd = routines(Ev.ROUND_END, {
  // heal over time: the value of a tick was fixed when the status came
  healOverTime: {
    sort: 3000,
    p: { power: 'permille?', power_supplement: 'attr?', condition: 'cap?' },
    // Works out the tick once and keeps it in `fx.data`, so that later changes to the giver's
    // attributes don't alter it. Without a giver nothing is stored, and `run` stops at the same
    // condition.
    init(fx) {
      const { owner } = fx
      const giver = neededGiver(fx)
      if (!giver) {
        return
      }
      const { skill_factor, base_factor_by_attr_id, cap } = tickNumbers(fx, giver)
      const heal = healData(fx, giver, [owner], { skill_factor, base_factor_by_attr_id, max_heal: cap })
      const patient = { owner, attribute_adjust: new AttributeAdjust() }
      fx.data = owner.rules.combat.calc_hot_heal(heal, patient)
    },
    run(fx) {
      const giver = neededGiver(fx, 2, 'skill_effect[%$] has no giver, logic has error')
      if (!giver) {
        return false
      }
      fx.trigger_success()
      healFor(fx, [fx.owner], fx.data, giver)
      return true
    },
  },
  strikeRepeatedlyAtRoundEnd: {
    sort: 3001,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'count?'] },
    run(fx) {
      // The second condition limits how often the same unit may be hit: [4, 1] against three units
      // hits each once.
      const picking = { execute_times: fx.condition(0), hit_limit: fx.condition(1) }
      fx.trigger_success()
      fx.do_multi_indirect_attack(fx.owner, attackData(fx, fx.owner, []), picking)
      return true
    },
  },
  dispelForStatusesAtRoundEnd: {
    sort: 3002,
    p: { power: 'count', condition: ['count?', 'status?'], status_id: 'statuses' },
    run: dispelForStatuses,
  },
  // damage over time: the tick is worked out when the status comes, and kept on it
  damageOverTime: {
    sort: 3003,
    p: { power: 'permille?', power_supplement: 'attr?', condition: 'cap?' },
    init(fx) {
      const { owner, owner_status } = fx
      const giver = neededGiver(fx, 2, 'skill_effect%$%$ giver is nil, check it quickly')
      if (!giver || !owner_status) {
        return
      }
      const { skill_factor, base_factor_by_attr_id, cap } = tickNumbers(fx, giver)
      const attack = attackData(fx, giver, [owner], { skill_factor, base_factor_by_attr_id, max_damage: cap })
      // Has to come before the calculation, which takes the attack as `dot_init` leaves it.
      fx.dot_init(attack)
      const defence = { owner, attribute_adjust: new AttributeAdjust() }
      fx.data = owner.rules.combat.calc_dot_damage(attack, defence, owner_status)
      // Added rather than set, so that what the status already holds from elsewhere is kept. `run`
      // reads this sum and not `fx.data`.
      owner_status.dot_value += fx.data
    },
    run(fx) {
      const { owner, owner_status } = fx
      const giver = neededGiver(fx, 1, 'skill_effect: %$ has no giver, logic has error')
      if (!giver || !owner_status) {
        return false
      }
      // The stored value already includes the giver's factors, so they are 0 here and the damage
      // formula is skipped. Otherwise they would count twice.
      const tick = { damage: owner_status.dot_value, base_factor_by_attr_id: 0, skill_factor: 0, skip_formula: true }
      const attack = attackData(fx, giver, [owner], tick)
      fx.before_dot_attack(attack)
      fx.trigger_success()
      // Comes after `before_dot_attack`, which may still change the damage, so that a tick deals
      // at least 1 whatever the hook does.
      attack.damage = Math.max(attack.damage, 1)
      fx.do_indirect_attack(giver, attack)
      return true
    },
  },
  // a unit that hasn't moved strikes at the end of the round and heals by it
  strikeIfStillAtRoundEnd: {
    sort: 3004,
    p: { power: 'permille', power_supplement: 'permille', condition: ['tag?', 'rate?', 'status?'] },
    run(fx) {
      const { owner, cfg } = fx
      if (owner.has_already_attacked()) {
        return false
      }
      const targets = fx.scan()
      fx.trigger_success()
      // The attribute is fixed here because `power_supplement`, which names it in other routines,
      // holds the healing share in this one.
      const { result } = fx.strike(targets, { base_factor_by_attr_id: ATTRIBUTE_ID.GONGJI })
      for (const { defender } of result) {
        // The roll is made for each defender, and only for those with a status of the wanted tag.
        // Without a condition nothing is given.
        if (cfg.condition && defender.has_status_by_tag(fx.condition(0)) > 0 && fx.roll(fx.condition(1))) {
          fx.give(defender, fx.condition(2))
        }
      }
      // The heal depends on the damage dealt, not on the attack: 50 damage with a
      // `power_supplement` of 400 heals 20.
      const heal = roundedShare(cfg.power_supplement, damageOf(result))
      if (heal > 0) {
        healFor(fx, [owner], heal)
      }
      return true
    },
  },
  attachAtRoundEnd: { sort: 3005, p: { status_id: 'attach' }, run: (fx) => attachToScan(fx, fx.owner) },
  // every few rounds it brings a teammate back, in the others it heals
  healOrReviveAtRoundEnd: {
    sort: 3006,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille', 'round'] },
    run(fx, _field, now) {
      const { owner, cfg } = fx
      // `fx.data` is the first round in which a revival is allowed again. With condition [400, 2],
      // a revival in round 1 sets it to 3, so round 2 heals. If nobody is dead it heals as well
      // and leaves the number alone, so the revival stays available.
      const dead = cfg.condition && fx.data <= now ? fx.shuffle(owner.team.get_dead_list()) : []
      if (!dead[0]) {
        return healScan(fx, owner)
      }
      fx.trigger_success()
      fx.data = now + fx.condition(1)
      fx.revive(dead[0], fx.condition(0))
      return true
    },
  },
  healMissingAtRoundEnd: {
    sort: 3007,
    p: { power: 'permille' },
    run: (fx) => fx.check(fx.owner, fx.owner) && healOwner(fx, roundedShare(fx.cfg.power, missingHp(fx.owner))),
  },
  // releases the value that other effects of the skill have stored
  releaseStoredAtRoundEnd: {
    sort: 3008,
    p: { power: 'permille', power_supplement: 'flag?', fed_by: 'storeHeal' },
    run(fx) {
      const stored = roundedShare(fx.cfg.power, fx.owner_skill.data)
      const targets = fx.scan()
      // With the flag the store is divided among the targets, so 90 on three units is 30 each.
      // Without it each of them takes the full 90.
      const damage = fx.cfg.power_supplement ? stored / targets.length : stored
      // Written as a negation so that NaN, which 0 / 0 gives when nothing is stored and nobody is
      // found, stops here too.
      if (!(damage >= 1)) {
        return false
      }
      // The store is emptied before the strike, so that anything stored in consequence of the
      // strike is kept for a later round.
      fx.owner_skill.data = 0
      fx.trigger_success()
      strikeFor(fx, targets, damage)
      return true
    },
  },
  hurtOwnerAtRoundEnd: {
    sort: 3009,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx) {
      const giver = neededGiver(fx)
      if (!giver) {
        return false
      }
      fx.trigger_success()
      // The giver is the striker and the owner the target, so the damage follows the giver's
      // attribute.
      fx.strike([fx.owner], undefined, giver)
      return true
    },
  },
  hurtOwnerByStoredAtRoundEnd: {
    sort: 3010,
    p: { fed_by: 'keepExcessHeal' },
    run(fx) {
      const giver = neededGiver(fx)
      // The amount lies on the status that taught the skill, not on the skill as in
      // `releaseStoredAtRoundEnd`. Less than 1 doesn't trigger.
      const stored = fx.owner_status?.data ?? 0
      if (!giver || stored < 1) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, [fx.owner], stored, undefined, giver)
      return true
    },
  },
  attachToSelfAtRoundEnd: {
    sort: 3011,
    p: { status_id: 'attach' },
    run(fx) {
      return fx.check(fx.owner, fx.owner) && attachTo(fx, fx.owner)
    },
  },
  dispelSelfAtRoundEnd: {
    sort: 3012,
    p: { power: 'count', power_supplement: 'count?', status_id: 'statuses' },
    run(fx) {
      const found = fx.collect_with_status_condition(fx.owner, fx.cfg.status_id)
      // Statuses that can't be dispelled don't count towards the number, and it must be exceeded:
      // with 2 in the config, three are needed.
      if (found.filter((status) => !status.disallow_dispel).length <= fx.cfg.power_supplement) {
        return false
      }
      fx.trigger_success()
      fx.dispel([fx.owner], true)
      return true
    },
  },
  healWeakSelfAtRoundEnd: {
    sort: 3013,
    p: { power: 'permille', power_supplement: 'permille' },
    // The comparison is strict, so an owner at exactly the limit isn't healed. The limit and the
    // heal are both shares of max HP.
    run: (fx) =>
      hpRatio(fx.owner) < fx.cfg.power && healOwner(fx, roundedShare(fx.cfg.power_supplement, fx.owner.max_hp)),
  },
  healSelfAtRoundEnd: {
    sort: 3014,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx) {
      if (!fx.check(fx.owner, fx.owner)) {
        return false
      }
      fx.trigger_success()
      // The amount comes from the effect's factor and attribute, unlike in the routines above that
      // pass a ready number to `healOwner`.
      fx.heal([fx.owner])
      return true
    },
  },
  shedStatusAtRoundEnd: {
    sort: 3015,
    p: { power: 'count', power_supplement: 'status' },
    run(fx) {
      const { owner, cfg } = fx
      // The status must be there beforehand, or the routine would count as triggered without
      // taking anything.
      if (!fx.check(owner, owner) || owner.has_status(cfg.power_supplement) === 0) {
        return false
      }
      fx.trigger_success()
      // Takes `power` layers at a time: 3 layers with power 2 leave 1.
      owner.remove_status(cfg.power_supplement, cfg.power)
      return true
    },
  },
})

/**
 * Makes the names and types of the entries above part of the shared `Effects` interface.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof roundEnd> {}
}
