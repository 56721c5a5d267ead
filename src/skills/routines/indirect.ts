/*
 * Answers indirect hits with passive routines at three moments: after the attack with its list of
 * results, before a hit's damage, and after it. The routines before the damage hand their work to
 * helpers of the damage module. The merged interface at the end makes the names of all three
 * tables known to `Effect`.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { healData } from '../effects/requests'
import { routines } from '../SkillSort'
import { borrowForHit, strengthenHit } from './damage'
import { attachToScan, healScan, roundedShare, tallyDamage } from './shared'

const afterAttackIndirect = routines(Ev.AFTER_ATTACK_INDIRECT, {
  healAfterIndirectAttack: {
    sort: 113000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['skill?'] },
    run(fx, attacker, [first]) {
      const { condition } = fx.cfg
      // The first result stands for the whole attack; an empty list never heals, and without a
      // condition any skill fits.
      const fits = first !== undefined && (!condition || condition.includes(first.skill_effect.cfg.id))
      return fits && healScan(fx, attacker)
    },
  },
  // a unit that deals enough damage in a round loses a status and heals by the damage
  feedOnIndirectDamage: {
    sort: 113001,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'permille?'] },
    run(fx, attacker, results) {
      if (results.length === 0) {
        return false
      }
      fx.trigger_success()
      // The success is counted before this tally, so it stands even when the share rounds to
      // nothing and no heal follows.
      tallyDamage(fx, attacker, results, (total) => {
        const heal = roundedShare(fx.condition(1), total)
        if (heal > 0) {
          const source = { heal, base_factor_by_attr_id: 0, skill_factor: 0 }
          fx.do_heal(fx.owner, healData(fx, fx.owner, [attacker], source))
        }
      })
      return true
    },
  },
})

const beforeDamageIndirect = routines(Ev.BEFORE_DAMAGE_INDIRECT, {
  strengthenIndirectHit: { sort: 114000, p: { power: 'amount', power_supplement: 'attr' }, run: strengthenHit },
  borrowAttributeForIndirectHit: {
    sort: 114001,
    p: { power_supplement: 'attr' },
    run: (fx, attacker, defender, attack) => borrowForHit(fx, attacker, defender, attack, false),
  },
})

const afterDamageIndirect = routines(Ev.AFTER_DAMAGE_INDIRECT, {
  attachAfterIndirectHit: {
    sort: 115000,
    p: { power: 'routine', status_id: 'attach' },
    // `power` holds the sort of a routine here, not an amount: the hit must come from an effect of
    // that sort.
    run: (fx, _attacker, defender, result) =>
      result.skill_effect.cfg.sort === fx.cfg.power && attachToScan(fx, fx.owner, defender),
  },
})

declare module '../SkillSort' {
  interface Effects
    extends Readonly<typeof afterAttackIndirect & typeof beforeDamageIndirect & typeof afterDamageIndirect> {}
}
