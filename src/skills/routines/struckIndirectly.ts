import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { capDamage, dampen, ignoreDamage } from './injured'
import { attributeShare, neededGiver, roundedShare } from './shared'

routines(Ev.BEFORE_BE_ATTACKED_INDIRECT, {
  212000: {
    run(fx) {
      fx.trigger_success()
      return true
    },
  },
})

routines(Ev.AFTER_BE_ATTACKED_INDIRECT, {
  // every tick of damage over time hurts once more
  213000: {
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, unit, _attacker, result) {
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

routines(Ev.AFTER_INJURED_INDIRECT, {
  // only damage above a share of the attacker's attribute is cut
  215000: {
    p: { power: 'permille', condition: 'cap?' },
    run(fx, unit, attacker, result) {
      if (!fx.check(fx.owner, unit)) {
        return false
      }
      if (result.damage > attributeShare(fx, 0, attacker)) {
        result.damage -= roundedShare(fx.cfg.power, result.damage)
      }
      fx.trigger_success()
      return true
    },
  },
  215001: { run: ignoreDamage },
  215002: { p: { power: 'permille', power_supplement: 'attr' }, run: capDamage },
  215003: {
    p: { power: 'permille', power_supplement: 'permille', condition: ['flag?', 'permille?', 'attr?'] },
    run: dampen,
  },
  215004: { p: { power: 'permille', power_supplement: 'attr' }, run: capDamage },
})
