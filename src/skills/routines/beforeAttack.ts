/*
 * Adjusts an attack before it is made, through a table of routines registered for the
 * BEFORE_ATTACK event. A routine gets the effect `fx`, the attacker and the attack record, and
 * reads its settings from `fx.cfg` and `fx.condition(i)`, whose kinds `p` declares. It returns
 * false if it doesn't apply; otherwise it changes the shared attack record, attaches statuses,
 * heals or takes HP. Additions to `attribute_adjust`, `skill_factor` and `base_adjust` pile up, so
 * several effects can work on one attack. What must outlast the attack is kept in `fx.data`, the
 * round note or the owner skill's `data`.
 */
import { round } from '../../battle/Commfunc'
import { ATTRIBUTE_ID } from '../../battle/FightConst'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { atMost, attachToScan, attributeShare, healScan, hpRatio, isOfKind, roundedShare, woundedness } from './shared'

/** Nine tenths of a step count as a whole one. Not divided for it: 3.9 less 3 is a little under 0.9. */
function nearlyWholeSteps(amount: number, step: number): number {
  // With a step of 10, 38 leaves a rest of 8, and 80 is below 90, so it counts 3 steps; 39 leaves
  // 9, and 90 reaches 90, so it counts 4.
  const whole = Math.floor(amount / step)
  return (amount - whole * step) * 10 >= step * 9 ? whole + 1 : whole
}

// changes in these routines hold for every hit of the attack
const beforeAttack = routines(Ev.BEFORE_ATTACK, {
  strengthenAttack: {
    sort: 100000,
    p: { power: 'amount', power_supplement: 'attr', condition: ['flag?', 'rate?', 'skill?'] },
    run(fx, attacker, attack) {
      const { cfg } = fx
      const skill = attack.skill_effect.owner_skill
      if (fx.condition(0) > 0 && !skill.is_normal_attack) {
        return false
      }
      // A rate of 0 skips the draw. The draw comes before the skill id and the check are tested,
      // so it is also spent on attacks that those turn down; moving it would change how many draws
      // are made.
      if (fx.condition(1) && !fx.roll(fx.condition(1))) {
        return false
      }
      if ((fx.condition(2) && fx.condition(2) !== skill.cfg.id) || !fx.check(fx.owner, attacker)) {
        return false
      }
      attack.attribute_adjust.add(cfg.power_supplement, cfg.power)
      fx.trigger_success()
      return true
    },
  },
  strengthenAttackPerLayer: {
    sort: 100001,
    p: { power: 'permille', condition: ['status'] },
    run(fx, _attacker, attack) {
      // `has_status` yields a number here, not a yes or no: 3 layers at a power of 100 add 300 to
      // the factor. At 0 layers nothing is added, but the trigger still counts.
      attack.skill_factor += fx.owner.has_status(fx.condition(0)) * fx.cfg.power
      fx.trigger_success()
      return true
    },
  },
  strengthenAttackByAttribute: {
    sort: 100002,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, _attacker, attack) {
      const { owner, cfg } = fx
      // The share is taken from the effect's owner, who need not be the attacker: 200 permille of
      // 1500 adds 300.
      attack.attribute_adjust.add(ATTRIBUTE_ID.GONGJI, roundedShare(cfg.power, owner.attr(cfg.power_supplement)))
      fx.trigger_success()
      return true
    },
  },
  // helps so many attacks a round; with `condition[1]` 1 the owner's own don't count
  helpAttack: {
    sort: 100003,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'flag?'] },
    run(fx, attacker, attack) {
      const { owner, cfg } = fx
      if (cfg.condition) {
        const note = fx.round_note(fx, () => ({ affect_times: 0 }))
        if (note.affect_times >= fx.condition(0)) {
          return false
        }
        // An attack of the owner that doesn't count is still helped, but not after others have
        // used up the count, because the test above comes first.
        note.affect_times += fx.condition(1) === 1 && owner === attacker ? 0 : 1
      }
      attack.base_adjust += roundedShare(cfg.power, owner.attr(cfg.power_supplement))
      fx.trigger_success()
      return true
    },
  },
  // the owner pays with its HP, and the skill may store a part of the price
  payHpForAttack: {
    sort: 100004,
    p: { power: 'permille', condition: ['permille', 'permille?', 'attr?'] },
    run(fx, _attacker, attack) {
      const { owner, cfg } = fx
      if (!attack.skill_effect.owner_skill.is_active_skill) {
        return false
      }
      fx.trigger_success()
      // At the threshold or below it nothing is paid or stored, yet the effect has triggered and
      // returns true.
      if (cfg.condition && hpRatio(owner) <= fx.condition(0)) {
        return true
      }
      // The price is a share of the HP left, not of the maximum: 100 permille costs 80 at 800 HP
      // and 40 at 400.
      const price = roundedShare(cfg.power, owner.hp)
      fx.harm_self(owner, price)
      if (fx.condition(1)) {
        // Replaces what was stored before, and never stores more than was paid: at a price of 80,
        // a share of 120 is cut to 80. `countHitsAnew` writes a map to the same slot, so on one
        // skill the later write wins.
        fx.owner_skill.data = Math.min(price, round(attributeShare(fx, 1)))
      }
      return true
    },
  },
  strengthenAttackWhenWounded: {
    sort: 100005,
    p: { power_supplement: 'attr', condition: ['permille', 'strength'] },
    run(fx, attacker, attack) {
      fx.trigger_success()
      const amount = woundedness(attacker, fx.condition(0)) * fx.condition(1)
      attack.attribute_adjust.add(fx.cfg.power_supplement, amount)
      return true
    },
  },
  attachBeforeAttack: { sort: 100006, p: { status_id: 'attach' }, run: (fx, attacker) => attachToScan(fx, attacker) },
  strengthenAttackPerDead: {
    sort: 100007,
    p: { power: 'amount', power_supplement: 'attr', condition: ['count?', [0, 1, 2]] },
    run(fx, attacker, attack) {
      const { team } = attacker
      if (!fx.check(fx.owner, attacker)) {
        return false
      }
      // 0 and 1 count the dead of the attacker's team, 2 those of the rivals as well. With 2 own
      // and 1 rival dead, a power of 50 gives 150, or 100 under a cap of 2.
      const rivalsToo = fx.condition(1) !== 0 && fx.condition(1) !== 1
      const rivals = rivalsToo ? (team.rival_team?.get_dead_list() ?? []) : []
      const dead = atMost(team.get_dead_list().length + rivals.length, fx.condition(0))
      if (dead === 0) {
        return false
      }
      attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power * dead)
      fx.trigger_success()
      return true
    },
  },
  // a critical rate above the certain one isn't lost
  strengthenAttackByExcessCritical: {
    sort: 100008,
    p: { power: 'amount', power_supplement: 'attr', condition: ['count'] },
    run(fx, attacker, attack) {
      const step = fx.condition(0)
      const excess = attacker.attr(ATTRIBUTE_ID.BAOJI) - DENOMINATOR
      // One full step is needed before rounding up comes in: with a step of 10, an excess of 9 is
      // turned down here, while 19 counts as two steps.
      if (excess < step) {
        return false
      }
      attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power * nearlyWholeSteps(excess, step))
      fx.trigger_success()
      return true
    },
  },
  strengthenActiveSkill: {
    sort: 100009,
    p: { power: 'amount', power_supplement: 'attr' },
    run(fx, attacker, attack) {
      if (!attack.skill_effect.owner_skill.is_active_skill || !fx.check(fx.owner, attacker)) {
        return false
      }
      attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
      fx.trigger_success()
      return true
    },
  },
  // a gain of speed, or with `condition[3]` a loss, becomes another attribute
  strengthenAttackBySpeed: {
    sort: 100010,
    p: { power: 'permille?', power_supplement: 'count', condition: ['amount', 'attr', 'amount?', 'flag?'] },
    run(fx, attacker, attack) {
      const { power, power_supplement: step } = fx.cfg
      const base = attacker.base(ATTRIBUTE_ID.SUDU)
      // The change is in permille of the base: from 200 to 260 is 300. A base of 0 gives 0 instead
      // of a division by zero.
      const gain = base && ((attacker.attr(ATTRIBUTE_ID.SUDU) - base) / base) * DENOMINATOR
      const excess = (fx.condition(3) === 1 ? -gain : gain) - power
      if (excess <= 0) {
        return false
      }
      // Parts of a step count, as rounding comes last: an excess of 225 at a step of 50 is 4.5
      // steps, and with 10 for each it makes 45.
      const amount = atMost(round((excess / step) * fx.condition(0)), fx.condition(2))
      attack.attribute_adjust.add(fx.condition(1), amount)
      fx.trigger_success()
      return true
    },
  },
  pierceShieldsEveryNth: {
    sort: 100011,
    p: { power: 'count' },
    run(fx, _attacker, attack) {
      if (!attack.skill_effect.owner_skill.is_active_skill) {
        return false
      }
      fx.trigger_success()
      fx.data++
      // The count goes one past `power` before it starts over: with a power of 3, three active
      // attacks raise it to 3 and the fourth pierces.
      if (fx.data > fx.cfg.power) {
        attack.ignore_shield = true
        fx.data = 0
      }
      return true
    },
  },
  // the skill counts its hits on each defender anew
  countHitsAnew: {
    sort: 100012,
    run(fx, _attacker, attack) {
      if (!attack.skill_effect.owner_skill.is_active_skill) {
        return false
      }
      fx.trigger_success()
      // `growOnSameDefender` counts in this map if it sits on the same skill. Without a fresh map
      // its counts would run on from one attack to the next.
      fx.owner_skill.data = new Map()
      return true
    },
  },
  pierceShieldsByChance: {
    sort: 100013,
    p: { power: 'rate' },
    run(fx, _attacker, attack) {
      if (!fx.roll(fx.cfg.power)) {
        return false
      }
      fx.trigger_success()
      attack.ignore_shield = true
      return true
    },
  },
  healBeforeAttack: {
    sort: 100014,
    p: { power: 'permille', power_supplement: 'attr', condition: ['rate', [0, 1]] },
    // The kind is tested first, so an attack by a skill of the wrong kind costs no draw.
    run: (fx, _attacker, attack) =>
      isOfKind(attack.skill_effect.owner_skill, fx.condition(1)) && fx.roll(fx.condition(0)) && healScan(fx, fx.owner),
  },
  turnAttributeIntoAnother: {
    sort: 100015,
    p: { power: 'count', power_supplement: 'attr', condition: ['attr', 'count', 'amount?'] },
    run(fx, _attacker, attack) {
      const { power, power_supplement } = fx.cfg
      // Both factors are plain multipliers, with no division by a thousand: an attribute of 120
      // with 2 and 3 gives 720 before the cap.
      const amount = round(fx.owner.attr(power_supplement) * power * fx.condition(1))
      fx.trigger_success()
      attack.attribute_adjust.add(fx.condition(0), atMost(amount, fx.condition(2)))
      return true
    },
  },
  attachBeforeCombo: {
    sort: 100016,
    p: { status_id: 'attach' },
    run: (fx, attacker, attack) => attack.is_combo && attachToScan(fx, fx.owner, attacker),
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof beforeAttack> {}
}
