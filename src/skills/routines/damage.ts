/*
 * Changes single hits and reacts to their outcome, in three tables for the moments before damage,
 * after damage and after a kill. Before damage the routines work on the attack record, mostly by
 * adding to `attribute_adjust`; after damage they can overwrite `result.damage` or start something
 * new, such as a strike or a theft. Kill routines get the killer, the dead unit and the change
 * that killed it. Extra actions carry `combo_hit_count` along, which tells a chain under way from
 * a fresh attack. Routines return false when they don't apply.
 */
import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackData } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { extraAction, extraChain, extraCount } from './orders'
import { attachToScan, attributeShare, healScan, missingHp, seize, share, strikeFor, woundedness } from './shared'

/** The amount counts for this hit alone. */
export function strengthenHit(
  fx: SkillEffect,
  attacker: BattleUnit,
  defender: BattleUnit,
  attack: AttackData,
): boolean {
  if (!fx.check(attacker, defender)) {
    return false
  }
  // Added to what other effects have already put on this attribute, not set in its place.
  attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
  fx.trigger_success()
  return true
}

/** The hit is dealt with an attribute of the first scanned unit in place of the attacker's own. */
export function borrowForHit(
  fx: SkillEffect,
  attacker: BattleUnit,
  defender: BattleUnit,
  attack: AttackData,
  fromBase: boolean,
): boolean {
  // The first unit of the scan lends, so the order of the scan decides; with nobody found the hit
  // keeps the attacker's own attribute.
  const [lender] = fx.scan(attacker, defender)
  if (!lender) {
    return false
  }
  const attribute = fx.cfg.power_supplement
  // `fromBase` changes the lender's side alone; the attacker's current value is subtracted below
  // in both cases.
  const lent = fromBase ? lender.base(attribute) : lender.attr(attribute)
  // The adjustment is the difference, so that both together make the lent value: 300 lent to an
  // attacker with 200 adds 100. A weaker lender gives a negative number and weakens the hit.
  attack.attribute_adjust.add(attribute, lent - attacker.attr(attribute))
  fx.trigger_success()
  return true
}

/** For hits of one kind of action; with `condition[0]` 1 only for the effects of a normal attack. */
function strengthenAction(fx: SkillEffect, attack: AttackData, isOfAction: boolean): boolean {
  // The flag looks at the skill that owns the effect, not at the skill that makes the attack.
  if (!isOfAction || (fx.condition(0) === 1 && !fx.owner_skill.is_normal_attack)) {
    return false
  }
  fx.trigger_success()
  attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
  return true
}

const beforeDamage = routines(Ev.BEFORE_DAMAGE, {
  strengthenHit: { sort: 102000, p: { power: 'amount', power_supplement: 'attr' }, run: strengthenHit },
  // the attacker comes back for this one defender; a revived one more often
  actAgainstDefender: {
    sort: 102001,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count', 'count', 'count?'] },
    run(fx, attacker, defender, attack) {
      const carried = attack.combo_hit_count
      // The last argument tells whether a count was configured at all, so a configured 0 differs
      // from a missing one.
      let count = extraCount(fx, carried, fx.cfg.condition?.[1] !== undefined)
      // The bonus for a revived attacker is for fresh attacks: 1 extra action and a `condition[3]`
      // of 2 make 3. Actions that already carry a count are left out, or the bonus would be added
      // to the chain again.
      if (count !== undefined && carried === undefined && attacker.revive_count > 0) {
        count += fx.condition(3)
      }
      // `!count` covers both undefined and 0, and stands before the roll, so a chain that has run
      // out makes no draw.
      if (!count || !fx.roll(fx.cfg.power_supplement) || !fx.check(attacker, defender)) {
        return false
      }
      fx.trigger_success()
      const target_limited = { type: TARGET_LIMITED_TYPE.LIMITED_TARGET, giver: [defender] }
      extraAction(fx, attacker, fx.condition(0), count, { target_limited })
      return true
    },
  },
  strengthenHitPerDebuff: {
    sort: 102002,
    p: { power: 'amount', power_supplement: 'attr', condition: ['amount?'] },
    run(fx, _attacker, defender, attack) {
      const { power, power_supplement, condition } = fx.cfg
      const debuffs = defender.has_debuff()
      if (debuffs === 0) {
        return false
      }
      // The cap holds for the whole adjustment of the attribute, including what other effects put
      // there before. With 100 present, a power of 50 and 3 debuffs the sum is 250, and a cap of
      // 200 leaves 200. That is why the value is set and not added.
      const amount = attack.attribute_adjust.get(power_supplement) + power * debuffs
      attack.attribute_adjust.set(power_supplement, condition ? Math.min(amount, fx.condition(0)) : amount)
      fx.trigger_success()
      return true
    },
  },
  actAgainBeforeHit: {
    sort: 102003,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count?', 'count?'] },
    run: (fx, attacker, defender, attack) => extraChain(fx, attack.combo_hit_count, () => fx.check(attacker, defender)),
  },
  strengthenHitWithLayers: {
    sort: 102004,
    p: { power: 'amount', power_supplement: 'attr', condition: ['status', 'count?'] },
    // More layers than the count are needed, not just as many: a count of 2 asks for 3.
    run: (fx, attacker, defender, attack) =>
      attacker.has_status(fx.condition(0)) > fx.condition(1) && strengthenHit(fx, attacker, defender, attack),
  },
  // grows with every hit of the skill on the same defender
  growOnSameDefender: {
    sort: 102005,
    p: { power: 'amount', power_supplement: 'attr', status_id: 'attach' },
    run(fx, attacker, defender, attack) {
      const { owner_skill: skill, cfg } = fx
      if (!attack.skill_effect.owner_skill.is_active_skill) {
        return false
      }
      fx.trigger_success()
      // Makes the map on first use, so the effect also works without `countHitsAnew`; the counts
      // then go on over later attacks.
      skill.data ||= new Map()
      const hits: Map<number, number> = skill.data
      const earlier = hits.get(defender.pos) ?? 0
      // The first hit is merely counted. With a power of 50, the hits on one defender gain 0, 50,
      // 100 and so on.
      if (earlier > 0) {
        fx.attach(fx.scan(attacker, defender))
        attack.attribute_adjust.add(cfg.power_supplement, cfg.power * earlier)
      }
      // Written after the bonus is worked out, so a hit doesn't count itself.
      hits.set(defender.pos, earlier + 1)
      return true
    },
  },
  borrowAttributeForHit: {
    sort: 102006,
    p: { power_supplement: 'attr', condition: ['flag?'] },
    run: (fx, attacker, defender, attack) => borrowForHit(fx, attacker, defender, attack, fx.condition(0) === 1),
  },
  strikeByMissingHp: {
    sort: 102007,
    p: { power: 'permille', condition: 'cap' },
    run(fx, attacker, defender) {
      const [measure] = fx.scan(attacker, defender)
      // The damage comes from the defender's lost HP, and the scanned unit serves only to measure
      // the cap. A defender who misses 600 HP takes 60 at 100 permille; one at full HP gives 0,
      // and no strike follows.
      const damage = share(fx.cfg.power, missingHp(defender))
      if (!measure || damage <= 0) {
        return false
      }
      const max_damage = attributeShare(fx, 0, measure)
      fx.trigger_success()
      strikeFor(fx, [defender], damage, { max_damage }, attacker)
      return true
    },
  },
  strengthenHitByWounds: {
    sort: 102008,
    p: { power: 'flag?', power_supplement: 'attr', condition: ['permille', 'amount'] },
    run(fx, attacker, defender, attack) {
      fx.trigger_success()
      // A power of 1 measures the wounds of the defender, other values those of the attacker.
      const wounded = woundedness(fx.cfg.power === 1 ? defender : attacker, fx.condition(0))
      attack.attribute_adjust.add(fx.cfg.power_supplement, wounded * fx.condition(1))
      return true
    },
  },
  scaleHit: {
    sort: 102009,
    p: { power: 'permille' },
    run(fx, _attacker, _defender, attack) {
      fx.trigger_success()
      // Multiplies where `strengthenAttackPerLayer` adds: a factor of 1200 at 500 permille becomes
      // 600, so what was added before is scaled as well.
      attack.skill_factor = (attack.skill_factor * fx.cfg.power) / DENOMINATOR
      return true
    },
  },
  strengthenHitOnLastTargets: {
    sort: 102010,
    p: { power: 'amount', power_supplement: 'attr' },
    run(fx, attacker, defender, attack) {
      if (!attacker.last_targets.includes(defender)) {
        return false
      }
      fx.trigger_success()
      attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
      return true
    },
  },
  strengthenHitPerStatus: {
    sort: 102011,
    p: { power: 'amount', power_supplement: 'attr', condition: ['count?'], status_id: 'statuses' },
    run(fx, _attacker, _defender, attack) {
      const { power, power_supplement, condition, status_id } = fx.cfg
      fx.trigger_success()
      // The statuses are counted on the effect's owner, whoever attacks. With 5 found, a cap of 3
      // and a power of 40 the hit gains 120.
      const found = fx.collect_with_status_condition(fx.owner, status_id).length
      const counted = condition ? Math.min(found, fx.condition(0)) : found
      attack.attribute_adjust.add(power_supplement, power * counted)
      return true
    },
  },
  strengthenCombo: {
    sort: 102012,
    p: { power: 'amount', power_supplement: 'attr', condition: ['flag?'] },
    run: (fx, _attacker, _defender, attack) => strengthenAction(fx, attack, attack.is_combo),
  },
  strengthenCounter: {
    sort: 102013,
    p: { power: 'amount', power_supplement: 'attr', condition: ['flag?'] },
    run: (fx, _attacker, _defender, attack) => strengthenAction(fx, attack, attack.is_counter),
  },
})

const afterDamage = routines(Ev.AFTER_DAMAGE, {
  // executes the defender; a cap below its HP leaves the shields a chance
  execute: {
    sort: 103000,
    p: { power: 'rate', power_supplement: 'rate', condition: 'cap?', status_id: 'statuses?' },
    run(fx, attacker, defender, result) {
      const { power, power_supplement, status_id, condition } = fx.cfg
      if (!fx.check(attacker, defender)) {
        return false
      }
      // A marked defender is rolled for with `power`, others with `power_supplement`. An effect
      // that lists no statuses uses the second rate.
      const isMarked = status_id.length > 0 && fx.check_with_status_condition(defender, status_id)
      if (!fx.roll(isMarked ? power : power_supplement)) {
        return false
      }
      // The HP is read before it is set to 0 below, so the result still reports it in full. At 500
      // HP, a cap of 800 gives 500 damage and leaves 0 HP; a cap of 300 gives 300 damage and
      // doesn't touch the HP here.
      const damage = condition ? Math.min(defender.hp, round(fx.condition_cap())) : defender.hp
      if (damage === defender.hp) {
        defender.hp = 0
      }
      result.damage = damage
      fx.trigger_success()
      return true
    },
  },
  toggleStatusByCritical: {
    sort: 103001,
    p: { power: 'status' },
    run(fx, attacker, _defender, result) {
      fx.trigger_success()
      if (result.is_critical) {
        attacker.remove_status(fx.cfg.power, 0, fx.removal_info())
      } else {
        fx.give(attacker, fx.cfg.power)
      }
      return true
    },
  },
  replaceDealtDamage: {
    sort: 103002,
    p: { power: 'rate', power_supplement: 'amount' },
    run(fx, _attacker, _defender, result) {
      if (!fx.roll(fx.cfg.power)) {
        return false
      }
      fx.trigger_success()
      // The fixed amount takes the place of the calculated damage, whether that was higher or
      // lower.
      result.damage = fx.cfg.power_supplement
      return true
    },
  },
  seizeAfterHit: {
    sort: 103003,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille', 'attr', 'flag?'] },
    run(fx, attacker, defender) {
      const wantsNormal = fx.condition(2) === 1
      // Without a skill being launched the comparison fails, so an effect that wants a normal
      // attack steals nothing then.
      const fits = !wantsNormal || attacker.get_current_launch_skill()?.is_normal_attack === true
      return fits && seize(fx, defender)
    },
  },
  attachAfterHeavyHit: {
    sort: 103004,
    p: { power: 'permille', status_id: 'attach' },
    // Reaching the share is enough: at 300 permille of 1000 maximum HP, 300 damage counts. The
    // maximum is used, so earlier wounds don't lower the bar.
    run: (fx, _attacker, defender, result) =>
      result.damage >= share(fx.cfg.power, defender.max_hp) && attachToScan(fx, fx.owner, defender),
  },
  strikeAgainAfterHit: {
    sort: 103005,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?' },
    run(fx, attacker, defender) {
      // The hit may have killed the defender, and a dead one isn't struck again.
      if (!defender.is_alive() || !fx.check(attacker, defender)) {
        return false
      }
      fx.trigger_success()
      fx.strike([defender], { max_damage: fx.condition_cap() })
      return true
    },
  },
})

const afterKill = routines(Ev.AFTER_KILL, {
  actAfterKill: {
    sort: 104000,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count?', 'count?'] },
    // The count that the killing hit carried is handed on, so a kill within a chain is told from a
    // fresh one.
    run: (fx, _killer, _dead, change) => extraChain(fx, change.combo_hit_count),
  },
  healAfterKill: {
    sort: 104001,
    p: { power: 'permille', power_supplement: 'attr', condition: ['rate'] },
    run(fx, killer, dead) {
      // Without a condition there is no draw, unlike `rollCondition` for counters, which draws
      // even for a certain chance.
      if (fx.cfg.condition && !fx.roll(fx.condition(0))) {
        return false
      }
      return healScan(fx, killer, dead)
    },
  },
  attachAfterKill: {
    sort: 104002,
    p: { status_id: 'attach' },
    run: (fx, killer, dead) => attachToScan(fx, killer, dead),
  },
  attachAfterKillBySkill: {
    sort: 104003,
    p: { power: 'skill', power_supplement: 'count', status_id: 'attach' },
    // A death that came without a skill effect has no id to compare and attaches nothing.
    run: (fx, killer, dead, change) =>
      change.skill_effect?.cfg.id === fx.cfg.power && attachToScan(fx, killer, dead, fx.cfg.power_supplement),
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof beforeDamage & typeof afterDamage & typeof afterKill> {}
}
