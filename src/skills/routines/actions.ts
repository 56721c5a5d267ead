/*
 * Supplies the effects that fire around a unit's action: at its start, at its end, and just before
 * it, where the whole action can be replaced. Each routine pairs a `sort` number and a description
 * of its config fields with a `run` that reads those fields through `fx` and acts on the unit, its
 * scanned targets or the pending action. Wherever `run` gives up with an outright `return false`,
 * it has not yet called `trigger_success`. The routines keep no state of their own: what lasts is
 * written to units, statuses and action data.
 */
import { round } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { actionData } from '../effects/requests'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { extraChain } from './orders'
import {
  attachToScan,
  countDispelled,
  neededGiver,
  optionalCap,
  roundedShare,
  share,
  strikeExactly,
  strikeFor,
} from './shared'
import { rivalTicks, tickDamage } from './ticks'

const actionStart = routines(Ev.ACTION_START, {
  giverStrikesBeforeActing: {
    sort: 10000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['rate', 'permille?', 'attr?'] },
    run(fx, unit) {
      const giver = neededGiver(fx)
      if (!giver || !fx.roll(fx.condition(0))) {
        return false
      }
      fx.trigger_success()
      fx.strike([unit], { max_damage: optionalCap(fx, 1, giver) }, giver)
      return true
    },
  },
  // each unit that dispels a status strengthens the coming launch
  dispelForStrengthBeforeActing: {
    sort: 10001,
    p: { power: 'count', condition: ['amount?', 'attr?', 'attr?'], status_id: 'statuses' },
    run(fx, unit, action) {
      const targets = fx.scan(unit)
      fx.trigger_success()
      const results = fx.dispel_status({ dispeller: unit, skill_effect: fx, targets, is_active: true })
      if (action && fx.cfg.condition && countDispelled(results) > 0) {
        // Changes the pending launch's own adjustments in place, and only once however many
        // statuses went. With condition [100, 1002, 1002] and 50 already set for 1002, the entry
        // becomes 150.
        const { attribute_adjust } = action
        attribute_adjust.set(fx.condition(2), attribute_adjust.get(fx.condition(1)) + fx.condition(0))
      }
      return true
    },
  },
  attachPerLayersBeforeActing: {
    sort: 10002,
    p: { power: 'count', condition: ['sort'], status_id: 'attach' },
    run(fx, unit) {
      const { power } = fx.cfg
      const counted = unit.status.filter((status) => status.cfg.sort === fx.condition(0))
      const layers = counted.reduce((sum, status) => sum + status.layer, 0)
      fx.trigger_success()
      // Six layers with a power of 2 pass 3. A power of 0 is passed on as 0, which avoids a
      // division by zero.
      fx.attach([unit], power && layers / power)
      return true
    },
  },
  attachBeforeActing: { sort: 10003, p: { status_id: 'attach' }, run: (fx, unit) => attachToScan(fx, unit) },
  attachIfFirstToAct: {
    sort: 10004,
    p: { status_id: 'attach' },
    run: (fx, unit) => unit.battle_field.first_action_unit === unit && attachToScan(fx, unit),
  },
})

const actionEnd = routines(Ev.ACTION_END, {
  actAgainAfterActing: {
    sort: 11000,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count?', 'count?'] },
    run: (fx, _unit, record) => extraChain(fx, record.combo_hit_count),
  },
  attachAfterActing: {
    sort: 11001,
    p: { condition: 'statuses?', status_id: 'attach' },
    run(fx, unit) {
      const { owner, cfg } = fx
      // The condition is tested on the owner of the effect, not on the unit that has acted;
      // without a condition it holds.
      const fits = !cfg.condition || fx.check_with_status_condition(owner, cfg.condition)
      return fits && attachToScan(fx, owner, unit)
    },
  },
  removeStatusesAfterActing: {
    sort: 11002,
    p: { status_id: 'statuses' },
    run(fx, unit) {
      fx.trigger_success()
      for (const target of fx.scan(unit)) {
        fx.remove_status_for(target, fx.cfg.status_id)
      }
      return true
    },
  },
  // the rivals' damage over time bursts on the target and stays there
  burstTicksAfterActing: {
    sort: 11003,
    p: { power: 'count', power_supplement: 'count' },
    run(fx, unit) {
      const statuses = rivalTicks(fx)
      // Summed before any status moves. The first target by position takes over all the statuses,
      // while the damage goes to the whole sorted list.
      const total = tickDamage(statuses)
      if (total <= 0) {
        return false
      }
      const damage = round(total * fx.cfg.power)
      fx.trigger_success()
      const targets = [...fx.scan(unit)].sort((a, b) => a.pos - b.pos)
      for (const status of statuses) {
        targets[0]?.steal_status_from(fx, status.owner, status)
      }
      // A positive total can still round to 0 with a small power; then the statuses move without a
      // strike.
      if (damage > 0) {
        strikeExactly(fx, targets, damage)
      }
      return true
    },
  },
  moveTicksAfterActing: {
    sort: 11004,
    p: { power: 'permille', power_supplement: 'count' },
    run(fx, unit) {
      const statuses = rivalTicks(fx)
      fx.trigger_success()
      const [target] = [...fx.scan(unit)].sort((a, b) => a.pos - b.pos)
      // Without a target the loop runs over nothing, so the statuses keep both their values and
      // their owners.
      for (const status of target ? statuses : []) {
        status.dot_value = roundedShare(fx.cfg.power, status.dot_value)
        target?.steal_status_from(fx, status.owner, status)
      }
      return true
    },
  },
  shedStatusAfterActing: {
    sort: 11005,
    p: { power: 'status' },
    run(fx, unit) {
      unit.remove_status(fx.cfg.power)
      fx.trigger_success()
      return true
    },
  },
  // the value that the status which taught the skill has stored
  strikeWithStoredAfterActing: {
    sort: 11006,
    p: { power: 'permille', fed_by: 'rememberDamage' },
    run(fx, unit) {
      const targets = fx.owner_status ? fx.scan(unit) : []
      // The stored value is split evenly before the share is taken: 900 on three targets counts as
      // 300 each. An empty list makes this NaN or Infinity, so the length check below must stay.
      const damage = share(fx.cfg.power, (fx.owner_status?.data ?? 0) / targets.length)
      if (targets.length === 0 || damage <= 0) {
        return false
      }
      fx.trigger_success()
      strikeFor(fx, targets, damage)
      return true
    },
  },
  // the owner's own HP strikes
  strikeWithHpAfterActing: {
    sort: 11007,
    p: { power: 'permille', power_supplement: 'rate', condition: ['permille?'] },
    run(fx) {
      const { owner, cfg } = fx
      if (!fx.roll(cfg.power_supplement) || owner.hp / owner.max_hp < fx.condition(0) / DENOMINATOR) {
        return false
      }
      const price = round((cfg.power / DENOMINATOR) * owner.max_hp)
      // A price above the current HP is cut to one less: with 50 of 1000 HP and a power of 100 the
      // price of 100 becomes 49. At 1 HP nothing is left to pay and the effect gives up.
      const damage = price > owner.hp ? owner.hp - 1 : price
      if (damage <= 0) {
        return false
      }
      fx.trigger_success()
      fx.harm_self(owner, damage)
      strikeFor(fx, fx.scan(), damage)
      return true
    },
  },
})

const beforeAction = routines(Ev.BEFORE_ACTION, {
  // another skill takes the place of the turn, even of an extra action
  replaceAction: {
    sort: 30000,
    p: { power: 'permille', condition: ['skill'] },
    run(fx, unit) {
      fx.trigger_success()
      unit.next_action_data = actionData(fx, fx.condition(0), { combo_hit_count: 0, skill_factor: fx.cfg.power })
      return true
    },
  },
  copyAttributeBeforeAction: {
    sort: 30001,
    p: { power_supplement: 'attr', condition: ['flag?'] },
    run(fx, unit) {
      const attribute = fx.cfg.power_supplement
      const [model] = fx.scan(unit)
      if (!model) {
        return false
      }
      unit.set_base(attribute, fx.condition(0) === 1 ? model.base(attribute) : model.attr(attribute))
      // Needed after `set_base`, so that the current attributes follow the new base.
      unit.recalc_attribute()
      fx.trigger_success()
      return true
    },
  },
})

/**
 * Merges the routines' types into `Effects`; it adds nothing at run time.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof actionStart & typeof actionEnd & typeof beforeAction> {}
}
