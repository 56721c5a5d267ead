/*
 * Steps in before a change of HP is applied, to avert a death, soften a loss or pass part of it
 * on. The routines work by rewriting the `change` object in place: `hp_result` is the HP that the
 * unit will be left with, and `hp_delta` the signed change, negative for a loss. Returning false
 * leaves the change as it came.
 */
import { round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { roundedShare, strikeFor } from './shared'

// the HP that a change will leave can still be altered; a change that leaves none kills
const lastStand = routines(Ev.BEFORE_HP_CHANGE, {
  surviveDeath: {
    sort: 22000,
    p: { power: 'permille?', condition: 'statuses?', status_id: 'attach?' },
    run(fx, unit, change) {
      const { power, condition } = fx.cfg
      if (change.hp_result > 0) {
        return false
      }
      // Without `power` the unit is left with 1 HP. With power 300 and 1000 max HP it is left with
      // 300.
      change.hp_result = power ? roundedShare(power, unit.max_hp) : 1
      fx.trigger_success()
      if (condition) {
        // The listed statuses go before the new ones are attached, so that the removal can't take
        // away what the effect itself gives.
        fx.remove_status_for(unit, condition)
      }
      fx.attach([unit])
      return true
    },
  },
  // the unit buys itself off with some of the listed statuses
  payToSurvive: {
    sort: 22001,
    p: {
      power: 'permille?',
      power_supplement: 'count',
      condition: ['status', 'status?', 'status?'],
      status_id: 'attach',
    },
    run(fx, unit, change, data) {
      const { power, power_supplement: price, condition = [] } = fx.cfg
      // This counts different statuses, not layers: five layers of one status pay for a price of
      // 1, but not of 2.
      const carried = condition.filter((id) => unit.has_status(id) > 0)
      if (change.hp_result > 0 || carried.length < price) {
        return false
      }
      fx.trigger_success()
      // The shuffle decides which of the carried statuses pay, and each of those loses one layer.
      for (const id of fx.shuffle(carried).slice(0, price)) {
        unit.remove_status(id, 1, fx.removal_info())
      }
      if (power) {
        change.hp_result = roundedShare(power, unit.max_hp)
      } else {
        // Without `power` the change is cancelled: the HP stays as it is, the delta becomes 0, and
        // so does the amount in `data`, under `damage` if it has one, else under `heal`.
        change.hp_result = round(unit.hp)
        change.hp_delta = 0
        data[data.damage === undefined ? 'heal' : 'damage'] = 0
      }
      fx.attach(fx.scan(fx.owner, unit))
      return true
    },
  },
  catchFallingHp: {
    sort: 22002,
    p: { power: 'permille', power_supplement: 'permille' },
    run(fx, unit, change) {
      // The limit itself still counts: with 1000 max HP and power 300, a result of 300 is caught
      // and 301 isn't. Deadly results of 0 or less are caught too.
      if ((change.hp_result / unit.max_hp) * DENOMINATOR > fx.cfg.power) {
        return false
      }
      change.hp_result = roundedShare(fx.cfg.power_supplement, unit.max_hp)
      fx.trigger_success()
      return true
    },
  },
  capHpLoss: {
    sort: 22003,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, _unit, change) {
      // With power 500 and an attribute of 300 the cap is 150. A loss of 400 from 1000 HP then
      // becomes a delta of -150 and a result of 850; both are set so that they agree. Gains and
      // losses up to the cap pass unchanged.
      const cap = round((fx.cfg.power / DENOMINATOR) * fx.owner.attr(fx.cfg.power_supplement))
      if (change.hp_delta >= 0 || -change.hp_delta <= cap) {
        return false
      }
      change.hp_delta = -cap
      change.hp_result = change.hp_before - cap
      fx.trigger_success()
      return true
    },
  },
  // the giver of the status that taught the skill bears a part of the loss
  giverSharesHpLoss: {
    sort: 22004,
    p: { power: 'permille' },
    run(fx, _unit, change) {
      const giver = fx.owner_status?.giver
      if (!giver || change.hp_delta >= 0) {
        return false
      }
      fx.trigger_success()
      // For a delta of -200 and power 300 the part is 60: the unit keeps 60 HP more, and the giver
      // is struck for 60.
      const part = roundedShare(fx.cfg.power, -change.hp_delta)
      change.hp_result += part
      if (part > 0) {
        strikeFor(fx, [giver], part)
      }
      return true
    },
  },
  undoDeadlyLoss: {
    sort: 22005,
    p: { power: 'status' },
    run(fx, unit, change) {
      if (change.hp_result > 0 || unit.has_status(fx.cfg.power) === 0) {
        return false
      }
      fx.trigger_success()
      // Taking the delta back gives the HP from before: 100 HP with a delta of -250 would end at
      // -150, and -150 + 250 is 100 again. The required status isn't used up here.
      change.hp_result -= change.hp_delta
      return true
    },
  },
})

/**
 * Adds the types of these entries to the shared `Effects` interface, with no effect at run time.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof lastStand> {}
}
