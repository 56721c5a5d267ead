/*
 * Registers the active routines that restore HP: ordinary heals, revival, repeated heals, heals by
 * missing HP and a chain. Most scan for targets, build heal data with the launch's marks and leave
 * the rest to the effect. The chain instead runs the whole sequence itself: announce, work out
 * each link, apply the HP, report, and then tell the listeners.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { copyOfHeal, healData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ActionData, HealData, HealOutcome, HealResult } from '../records'
import { activeRoutines } from '../SkillSort'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { marked, marksOf, neededTemplate } from './activeShared'
import { hpRatio, missingHp, share } from './shared'

const factorAndAttribute = { power: 'permille', power_supplement: 'attr', status_id: 'attach?' } as const

function heal(fx: SkillEffect, caster: BattleUnit, launch: ActionData, targets: BattleUnit[], amount = 0): HealOutcome {
  return fx.do_heal(caster, marked(healData(fx, caster, targets, { heal: amount }), launch))
}

const activeHeals = activeRoutines({
  heal: {
    sort: 500,
    p: factorAndAttribute,
    run(fx, caster, launch) {
      heal(fx, caster, launch, fx.scan(caster))
    },
  },

  // brings dead units back through the template; heals when no unit is dead
  reviveOrHeal: {
    sort: 501,
    p: { ...factorAndAttribute, condition: ['template'] },
    run(fx, caster, launch) {
      if (caster.team.get_dead_list().length === 0) {
        heal(fx, caster, launch, fx.scan(caster))
        return
      }
      // Looked up only when somebody is dead. If it is missing, the fault is logged and the launch
      // neither revives nor heals.
      const template = neededTemplate(fx, fx.condition(0))
      // There is no fixed amount; the template's power sets the percentage, and the template also
      // chooses who returns.
      template?.do_revive(caster, {
        owner: caster,
        skill_effect: template,
        targets: template.scan(caster),
        heal: 0,
        heal_percent: template.cfg.power,
        max_heal: UNLIMIT_VALUE,
      })
    },
  },

  healRepeatedly: {
    sort: 510,
    p: { ...factorAndAttribute, condition: ['count'] },
    run(fx, caster, launch) {
      fx.do_multi_heal(caster, marked(healData(fx, caster, []), launch), { execute_times: fx.condition(0) })
    },
  },

  healInChain: {
    sort: 512,
    p: { ...factorAndAttribute, condition: ['count', 'count?', 'rate', 'status', 'permille', 'permille'] },
    run: healInChain,
  },

  // heals a share of each target's missing HP
  healMissing: {
    sort: 526,
    p: { power: 'permille', status_id: 'attach?' },
    run(fx, caster, launch) {
      for (const target of fx.scan(caster)) {
        // With power 300 and 500 HP missing, the amount is 150. Targets at full HP come to 0 and
        // are skipped, so no heal is launched for them.
        const amount = share(fx.cfg.power, missingHp(target))
        if (amount > 0) {
          heal(fx, caster, launch, [target], amount)
        }
      }
    },
  },
})

/** Heals one after the other, each with a chance of a status; the weak get more and the status for certain. */
function healInChain(fx: SkillEffect, caster: BattleUnit, launch: ActionData): void {
  const data = marked(healData(fx, caster, []), launch)
  // Sent once, before the first link, so that what listeners change in the data reaches the copies
  // made from it.
  caster.events.dispatchEvent(Ev.BEFORE_HEAL, caster, data)
  const outcome: HealOutcome = { ...marksOf(launch), disable_counter: false, combo_hit_count: undefined, result: [] }
  const picking = { execute_times: fx.condition(0), hit_limit: fx.condition(1) }
  fx.each_pick(caster, picking, (patient, _picks, list) => {
    // Each link needs its own copy, because healLink overwrites the factor for weak patients; with
    // shared data the next patient would inherit it.
    const copy = copyOfHeal(data)
    copy.targets = list
    outcome.result.push(healLink(fx, caster, patient, copy))
  })
  // The HP changes come after the last link, so no link sees those of an earlier one when it
  // judges who is weak.
  for (const result of outcome.result) {
    result.patient.change_hp(result)
  }
  caster.reporter.on_heal_result(outcome)
  // The healer's listeners hear of the whole outcome first, then each patient's of its own result.
  // By then every patient's HP has been changed.
  caster.events.dispatchEvent(Ev.AFTER_HEAL, caster, outcome)
  for (const result of outcome.result) {
    result.patient.events.dispatchEvent(Ev.AFTER_BE_HEALED, result.patient, caster, result)
  }
}

function healLink(fx: SkillEffect, caster: BattleUnit, patient: BattleUnit, heal: HealData): HealResult {
  // The limit itself still counts as weak.
  const isWeak = hpRatio(patient) <= fx.condition(4)
  if (isWeak) {
    // Condition 5 is added to the power: 800 with a bonus of 400 gives 1200. This must precede
    // be_healed, which receives the factor.
    heal.skill_factor = fx.condition(5) + fx.cfg.power
  }
  const result = patient.be_healed(caster, heal)
  // A dead patient or a heal of 0 earns no status, not even for the weak, whose roll is made at
  // the full DENOMINATOR.
  if (patient.is_alive() && result.heal > 0 && fx.roll(isWeak ? DENOMINATOR : fx.condition(2))) {
    const status = fx.give(patient, fx.condition(3), { is_active: true })
    // The result names the attempt even if no status came of it; the list is then empty.
    result.status = { giver: caster, acceptor: patient, skill_effect: fx, statuses: status ? [status] : [] }
  }
  return result
}

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof activeHeals> {}
}
