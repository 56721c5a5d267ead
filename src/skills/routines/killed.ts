/*
 * Defines how a skill effect reacts to a death, in two tables that `routines` ties to battle
 * events: one for BE_KILLED, one for BEFORE_BE_KILL, when the unit still has its statuses. An
 * entry gives a sort number, a description of its config columns, and a `run` that gets the
 * effect, the dying unit and mostly the killer too. A `run` first checks whether the death
 * concerns it, then calls `trigger_success` and strikes, heals, attaches or revives. Its boolean
 * tells whether it counts as triggered. Most state lives in the battle units; only the action
 * point routine keeps its own in `fx.data`.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { SKILL_EFFECT_FLAG } from '../effects/flags'
import { attackData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { DENOMINATOR } from '../SkillUtils'
import { ScanAdjacent } from '../scan/pool'
import { extraAction } from './orders'
import { attachToScan, freeHeld, healFor, roundedShare, strikeExactly } from './shared'
import { damageToCome } from './ticks'

/** The attributes that effects of the owner's skill have seized so far, in ascending order; undefined without the skill. */
function seizedBy(fx: SkillEffect): [attribute: number, amount: number][] | undefined {
  // The first condition says how to look up the skill: 1 takes the active skill with id `power`, 2
  // the passive one, and any other value the normal attack, for which `power` isn't used.
  const { owner, cfg } = fx
  const kind = fx.condition(0)
  const skill =
    kind === 1
      ? owner.get_active_skill(cfg.power)
      : kind === 2
        ? owner.get_passive_skill(cfg.power)
        : owner.get_normal_attack()
  if (!skill) {
    return undefined
  }
  const amounts = new Map<number, number>()
  // Only effects whose sort equals this effect's `power_supplement` count. Their `data` is summed
  // per attribute, so two effects that hold 30 and 20 of attribute 1 give the single entry [1,
  // 50].
  for (const effect of skill.get_passive_effect()) {
    if (effect.cfg.sort === cfg.power_supplement) {
      const attribute = effect.cfg.power_supplement
      amounts.set(attribute, (amounts.get(attribute) ?? 0) + effect.data)
    }
  }
  // The numeric sort makes the order of the result independent of the order of the skill's
  // effects, and so also the order in which the heirs' gains are applied and reported.
  return [...amounts].sort(([a], [b]) => a - b)
}

/** The dead of one side or both: 0 the rivals', 1 the owner's own, else all. */
function countDead({ owner }: SkillEffect, side: number): number {
  // With 2 own dead and 3 rival dead, side 0 gives 3, side 1 gives 2 and side 2 gives 5. A missing
  // rival team counts as no dead.
  const own = side === 0 ? 0 : owner.team.get_dead_list().length
  const rival = side === 1 ? 0 : (owner.team.rival_team?.get_dead_list().length ?? 0)
  return own + rival
}

const beKilled = routines(Ev.BE_KILLED, {
  // a dead jailer's prisoners go free, not unharmed; counts as a failed trigger all the same
  freePrisonersOnDeath: {
    sort: 204000,
    p: {
      power: 'permille',
      power_supplement: 'attr',
      condition: 'cap?',
      fed_by: 'swallowOrStrike',
      flag: SKILL_EFFECT_FLAG.TRIGGER_IN_DEAD,
    },
    run(fx) {
      const freed = freeHeld(fx)
      // When nobody was held, there is neither a trigger nor a strike. Otherwise exactly the freed
      // units are struck, with `condition_cap` as the upper limit of the damage.
      if (freed.length > 0) {
        fx.trigger_success()
        fx.strike(freed, { max_damage: fx.condition_cap() })
      }
      return false
    },
  },
  // a friend's death heals `condition[0]` times as much; on a foe's the owner may get a status
  feedOnDeath: {
    sort: 204001,
    p: { power: 'permille', condition: ['count?', 'status?'] },
    run(fx, unit, killer) {
      const { owner, cfg } = fx
      const isFriend = owner.is_friendly(unit)
      const targets = fx.scan(unit, killer)
      // The share is taken of the dead unit's max HP, not of the healed one's. With power 100 and
      // 2000 max HP it is 200, and for a friend with `condition[0]` = 3 it is 600. A share that
      // rounds to 0 ends the routine, so that the owner gets no status either.
      const heal = roundedShare(cfg.condition && isFriend ? cfg.power * fx.condition(0) : cfg.power, unit.max_hp)
      if (heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, targets, heal)
      if (cfg.condition && !isFriend) {
        fx.attach_status_to(owner, fx.attach_data([owner]), 1, DENOMINATOR, [fx.condition(1)], [DENOMINATOR])
      }
      return true
    },
  },
  attachToSelfOnDeath: {
    sort: 204002,
    p: { condition: ['skill?'], status_id: 'attach' },
    run(fx, unit, _killer, change) {
      const { owner, cfg } = fx
      if (!fx.check(owner, unit)) {
        return false
      }
      // A change that no skill effect caused counts as skill 0, so such a kill is doubled only if
      // the condition lists 0.
      const skill = change.skill_effect?.cfg.id ?? 0
      // Both must hold for the double dose: the owner is the attacker of the change, and the skill
      // that killed is in the list. Any other death that passes the check gives the single dose.
      const isOwnKill = change.attacker === owner && cfg.condition?.includes(skill) === true
      fx.trigger_success()
      fx.attach([owner], isOwnKill ? 2 : 1)
      return true
    },
  },
  attachOnDeath: {
    sort: 204003,
    p: { status_id: 'attach' },
    run: (fx, unit, killer) => attachToScan(fx, unit, killer),
  },
  strikeRepeatedlyOnDeath: {
    sort: 204004,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count'] },
    run(fx, unit) {
      fx.trigger_success()
      // The attack starts without targets, because the repeated attack picks them itself,
      // `condition[0]` times, with the dead unit as its point of reference.
      fx.do_multi_indirect_attack(unit, attackData(fx, fx.owner, []), { execute_times: fx.condition(0) })
      return true
    },
  },
  healOnDeath: {
    sort: 204005,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, unit, killer) {
      const targets = fx.scan(unit, killer)
      // An empty scan ends it before the trigger, so a death that leaves nobody to heal doesn't
      // count.
      if (targets.length === 0) {
        return false
      }
      fx.trigger_success()
      fx.heal(targets)
      return true
    },
  },
  healSelfOnDeath: {
    sort: 204006,
    p: { power: 'permille' },
    run(fx, unit) {
      const { owner } = fx
      // Here the share is of the owner's own max HP, so the size of the dead unit doesn't matter,
      // unlike in `feedOnDeath`.
      const heal = roundedShare(fx.cfg.power, owner.max_hp)
      if (heal <= 0 || !fx.check(owner, unit)) {
        return false
      }
      fx.trigger_success()
      healFor(fx, [owner], heal)
      return true
    },
  },
  // the owner's heirs get the attributes that it has seized
  bequeathSeized: {
    sort: 204007,
    p: {
      power: 'skill?',
      power_supplement: ['seizeAfterHit', 'seizeAfterDuel', 'seizeBeforeDuel'],
      condition: [[0, 1, 2]],
    },
    run(fx, _unit, killer) {
      fx.trigger_success()
      const heirs = fx.scan(fx.owner, killer)
      const seized = seizedBy(fx)
      // Without the skill `seized` is undefined and no heir is touched. An empty list still goes
      // through the heirs for the recalculation below. The amounts aren't divided: with [1, 50]
      // and two heirs, each gets 50 of attribute 1.
      for (const heir of seized ? heirs : []) {
        for (const [attribute, amount] of seized ?? []) {
          heir.adjust_attribute(attribute, amount)
          heir.reporter.on_seize_str(heir, fx.owner, amount, attribute)
        }
        // also when nothing was seized: it rounds the spare HP
        heir.recalc_attribute()
      }
      return true
    },
  },
  burstOnDeath: {
    sort: 204008,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status'] },
    run(fx, unit) {
      const status = fx.condition(0)
      // The layers have to be read before the status is removed, as they scale the strike: power
      // 200 with 3 layers gives a skill factor of 600.
      const layers = unit.has_status(status)
      if (layers === 0) {
        return false
      }
      // The targets are the dead unit's neighbours, whatever scan the effect is configured with.
      const targets = ScanAdjacent(unit)
      fx.trigger_success()
      unit.remove_status(status, layers, fx.removal_info())
      fx.strike(targets, { skill_factor: fx.cfg.power * layers })
      return true
    },
  },
  // all damage that was still to come, at once
  burstTicksOnDeath: {
    sort: 204009,
    p: { condition: 'statuses' },
    run(fx, unit, killer) {
      const { condition = [] } = fx.cfg
      const targets = fx.scan(unit, killer)
      fx.trigger_success()
      for (const target of targets) {
        // The total must be worked out before the removal on the next line, since the collected
        // statuses are what it is computed from. Statuses that add up to nothing are still
        // removed, but then no strike follows.
        const total = damageToCome(fx, fx.collect_with_status_condition(target, condition))
        fx.remove_status_for(target, condition)
        if (total > 0) {
          strikeExactly(fx, [target], total, unit)
        }
      }
      return true
    },
  },
  deadStrikes: {
    sort: 204010,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, unit, killer) {
      const targets = fx.scan(unit, killer)
      fx.trigger_success()
      // The third argument makes the dead unit the striker in place of the effect's owner. The
      // trigger counts even if the scan is empty.
      fx.strike(targets, undefined, unit)
      return true
    },
  },
  deadDispels: {
    sort: 204011,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, unit, killer) {
      fx.trigger_success()
      // The dead unit, not the owner, is named as the dispeller, and the dispel is marked as not
      // active.
      fx.dispel_status({ dispeller: unit, skill_effect: fx, targets: fx.scan(unit, killer), is_active: false })
      return true
    },
  },
  // with `condition[0]` for a friend's death, else for a foe's
  alliesActOnDeath: {
    sort: 204012,
    p: { power: 'permille', condition: ['flag'] },
    run(fx, unit, killer) {
      // The two sides are compared as booleans: with `condition[0]` = 0 a friend's death gives
      // true against false and stops here, while a foe's death goes on.
      if (fx.owner.is_friendly(unit) !== (fx.condition(0) !== 0)) {
        return false
      }
      fx.trigger_success()
      for (const ally of fx.scan(unit, killer)) {
        // Allies without a skill in the current round are passed over. The others repeat that same
        // skill, with this effect's `power` as the factor.
        const skill = ally.current_round_skill
        if (skill) {
          extraAction(fx, ally, skill.cfg.id)
        }
      }
      return true
    },
  },
  // brings back any of the fallen, perhaps the one that has just died
  reviveOnDeath: {
    sort: 204013,
    p: { power: 'permille' },
    run(fx, unit) {
      // A foe's death leaves the list empty and so ends the routine. For a friend the list is that
      // of the dead unit's team.
      const dead = fx.owner.is_friendly(unit) ? unit.team.get_dead_list() : []
      if (dead.length === 0) {
        return false
      }
      fx.trigger_success()
      // Only the first of the shuffled list comes back, so a death revives at most one unit.
      const [fallen] = fx.shuffle(dead)
      if (fallen) {
        fx.revive(fallen, fx.cfg.power)
      }
      return true
    },
  },
  attachWhenEnoughDead: {
    sort: 204014,
    p: { condition: ['count', [0, 1, 2]], status_id: 'attach' },
    // `condition[1]` picks the side and `condition[0]` is the least number of dead: [3, 2] needs
    // three dead in both teams together. Below that nothing is scanned.
    run: (fx, unit, killer) => countDead(fx, fx.condition(1)) >= fx.condition(0) && attachToScan(fx, unit, killer),
  },
  gainActionPointsOnDeath: {
    sort: 204015,
    p: { power: 'count' },
    run(fx, unit) {
      // The set is made on the first death and stays with the effect. A unit already in it, such
      // as one that was revived and dies again, brings no more action points.
      fx.data ||= new Set()
      const counted: Set<BattleUnit> = fx.data
      if (counted.has(unit)) {
        return false
      }
      counted.add(unit)
      fx.trigger_success()
      fx.owner.team.change_action_point(fx.cfg.power)
      return true
    },
  },
  strikeOnDeath: {
    sort: 204016,
    p: { power: 'permille', power_supplement: 'attr', condition: ['template?'] },
    run(fx, unit, killer) {
      let targets = fx.scan(unit, killer)
      fx.trigger_success()
      // The template in `condition[0]` is a fallback, used only when the effect's own scan finds
      // nobody. An unknown template leaves the list empty; the trigger has already counted by
      // then.
      if (targets.length === 0 && fx.condition(0)) {
        targets = fx.template(fx.condition(0))?.scan(unit, killer) ?? []
      }
      if (targets.length > 0) {
        fx.strike(targets)
      }
      return true
    },
  },
})

// the dying unit still has its statuses
const beforeBeKill = routines(Ev.BEFORE_BE_KILL, {
  spreadBeforeDying: {
    sort: 222000,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, unit, killer) {
      fx.trigger_success()
      fx.spread_status({ spreader: unit, skill_effect: fx, targets: fx.scan(unit, killer), is_active: false })
      return true
    },
  },
  attachBeforeDying: {
    sort: 222001,
    p: { status_id: 'attach' },
    run: (fx, unit, killer) => attachToScan(fx, unit, killer),
  },
  attachPerLayerBeforeDying: {
    sort: 222002,
    p: { power_supplement: 'status', status_id: 'attach' },
    run(fx, unit, killer) {
      // The number of layers becomes the number of times: 4 layers attach four times over, and
      // without the status the routine fails before any scan.
      const times = unit.has_status(fx.cfg.power_supplement)
      return times > 0 && attachToScan(fx, unit, killer, times)
    },
  },
  removeStatusesBeforeDying: {
    sort: 222003,
    p: { condition: 'statuses' },
    run(fx, unit, killer) {
      const targets = fx.scan(unit, killer)
      fx.trigger_success()
      for (const target of targets) {
        // The statuses go from the scanned units, which needn't include the dying one. Without a
        // condition the list is empty.
        fx.remove_status_for(target, fx.cfg.condition ?? [])
      }
      return true
    },
  },
})

/**
 * Merges the entries' types into the shared `Effects` interface. It acts on types only, and a new
 * entry in either table is included by itself.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof beKilled & typeof beforeBeKill> {}
}
