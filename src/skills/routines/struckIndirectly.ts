/*
 * Handles damage that reaches a unit indirectly, in three stages: before the attack, after it, and
 * after the injury. The last stage changes the damage in the result, partly through routines
 * borrowed from `./injured`, while the middle one adds a further strike.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { capDamage, dampen, ignoreDamage } from './injured'
import { attributeShare, neededGiver, roundedShare } from './shared'

const beforeBeAttackedIndirect = routines(Ev.BEFORE_BE_ATTACKED_INDIRECT, {
  noteIndirectAttack: {
    sort: 212000,
    run(fx) {
      fx.trigger_success()
      return true
    },
  },
})

const afterBeAttackedIndirect = routines(Ev.AFTER_BE_ATTACKED_INDIRECT, {
  // every tick of damage over time hurts once more
  hurtAfterTick: {
    sort: 213000,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, unit, _attacker, result) {
      // A result whose effect has no owning status is no tick, and then the giver is not even
      // looked up.
      const isTick = result.skill_effect.owner_status?.is_dot() === true
      const giver = isTick ? neededGiver(fx) : undefined
      if (!giver) {
        return false
      }
      fx.trigger_success()
      fx.strike([unit], undefined, giver)
      return true
    },
  },
})

const afterInjuredIndirect = routines(Ev.AFTER_INJURED_INDIRECT, {
  // only damage above a share of the attacker's attribute is cut
  dampenHeavyIndirectDamage: {
    sort: 215000,
    p: { power: 'permille', condition: 'cap?' },
    run(fx, unit, attacker, result) {
      if (!fx.check(fx.owner, unit)) {
        return false
      }
      // Damage equal to the limit stays whole. Above it, the cut applies to all the damage, not
      // just the excess: with a limit of 200 and a power of 250, 300 loses 75 and ends at 225,
      // still over the limit. The effect counts as triggered even if nothing was cut.
      if (result.damage > attributeShare(fx, 0, attacker)) {
        result.damage -= roundedShare(fx.cfg.power, result.damage)
      }
      fx.trigger_success()
      return true
    },
  },
  ignoreIndirectDamage: { sort: 215001, run: ignoreDamage },
  capIndirectDamage: { sort: 215002, p: { power: 'limit', power_supplement: 'attr' }, run: capDamage },
  dampenIndirectDamage: {
    sort: 215003,
    p: { power: 'permille', power_supplement: 'permille', condition: ['flag?', 'permille?', 'attr?'] },
    run: dampen,
  },
  // a second number for the same
  limitIndirectDamage: { sort: 215004, p: { power: 'limit', power_supplement: 'attr' }, run: capDamage },
})

declare module '../SkillSort' {
  interface Effects
    extends Readonly<typeof beforeBeAttackedIndirect & typeof afterBeAttackedIndirect & typeof afterInjuredIndirect> {}
}
