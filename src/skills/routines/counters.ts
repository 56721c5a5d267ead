/*
 * Lets units strike back after they have been attacked. The routines first ask `mayCounter`, then
 * make their draw, and at last hand the strike to `counterAttack`. An attack that may not be
 * countered therefore costs no draw.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { DamageResult } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { counterAttack, normalAttackOf } from './orders'
import { isInSight } from './shared'

const mayCounter = (attacker: BattleUnit, result: DamageResult): boolean =>
  !result.disable_counter && isInSight(attacker)

/** Certain without a condition, and drawn all the same. */
const rollCondition = (fx: SkillEffect): boolean => fx.roll(fx.cfg.condition ? fx.condition(0) : DENOMINATOR)

const counters = routines(Ev.AFTER_BE_ATTACKED, {
  counter: {
    sort: 201000,
    p: { power: 'permille', power_supplement: 'rate', status_id: 'attach?' },
    run(fx, unit, attacker, result) {
      if (!mayCounter(attacker, result) || !fx.roll(fx.cfg.power_supplement)) {
        return false
      }
      if (fx.cfg.lists_status) {
        // Attached before the strike, so the statuses are already given when the counter is dealt.
        fx.attach(fx.scan(unit, attacker))
      }
      fx.trigger_success()
      counterAttack(fx, unit, attacker, normalAttackOf(unit), fx.cfg.power)
      return true
    },
  },
  // the scanned units strike back
  avenge: {
    sort: 201003,
    p: { power: 'skill?', condition: ['rate?'] },
    run(fx, unit, attacker, result) {
      if (!mayCounter(attacker, result) || !rollCondition(fx)) {
        return false
      }
      // The scan follows the draw, so the draw is spent even if nobody is found. However many
      // strike, the effect triggers once.
      const avengers = fx.scan(unit, attacker)
      if (avengers.length === 0) {
        return false
      }
      fx.trigger_success()
      for (const avenger of avengers) {
        // With a power of 0 the avengers use their own normal attacks, which may differ from unit
        // to unit.
        counterAttack(fx, avenger, attacker, fx.cfg.power || normalAttackOf(avenger))
      }
      return true
    },
  },
  counterAndAttach: {
    sort: 201004,
    p: { power: 'skill?', condition: ['rate?', 'template?', 'status?', 'count?'], status_id: 'attach' },
    run(fx, unit, attacker, result) {
      const { owner, cfg } = fx
      const template = fx.condition(1)
      const status = fx.condition(2)
      // A template id that can't be found refuses the counter, since the missing result counts as
      // a failed check.
      if (!mayCounter(attacker, result) || (template && !fx.template(template)?.check(unit, unit))) {
        return false
      }
      // With a limit of 2, the unit still counters at one layer and rests at two. A resting unit
      // makes no draw.
      if ((status && unit.has_status(status) >= fx.condition(3)) || !rollCondition(fx)) {
        return false
      }
      fx.trigger_success()
      fx.attach(fx.scan(unit, attacker))
      // The owner strikes, while the template and the status were tested on the attacked unit.
      counterAttack(fx, owner, attacker, cfg.power || normalAttackOf(owner))
      return true
    },
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof counters> {}
}
