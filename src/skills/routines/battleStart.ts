/*
 * Holds the routines that run when a battle starts, keyed by effect name and registered for
 * BATTLE_START. Most do their work in run, but some do it in init and leave run to report success,
 * and the auras also have a clear that takes them back. Both auras go through changeAura, with the
 * amount negated for the way back.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { SkillEffect } from '../effects/SkillEffect'
import { routines } from '../SkillSort'
import { extraAction } from './orders'
import { addSpareHp, attachPerScanned } from './shared'

/** How many units from the head of the scan pass the check. */
export function passingInFront(fx: SkillEffect): number {
  const targets = fx.scan()
  // No failing unit gives -1, which means that the whole scan passes. Pass, pass, fail, pass
  // counts as 2, and an empty scan as 0.
  const stop = targets.findIndex((unit) => !fx.check(fx.owner, unit))
  return stop < 0 ? targets.length : stop
}

/** Adds to an attribute of every domain target that passes the check; a negative amount takes it back. */
function changeAura(fx: SkillEffect, amount: number): void {
  if (!fx.is_domain) {
    return
  }
  for (const unit of fx.scan_domain_targets()) {
    // Laying and taking back cancel out only while the same units are scanned and pass this check
    // both times.
    if (fx.check(fx.owner, unit)) {
      unit.adjust_attribute(fx.cfg.power_supplement, amount)
      unit.recalc_attribute()
    }
  }
}

const battleStart = routines(Ev.BATTLE_START, {
  replaceNormalAttack: {
    sort: 1000,
    p: { power: 'normal_attack', power_supplement: 'normal_attack' },
    // The new skill takes over the level of the skill that carries this effect.
    run: ({ owner, cfg, owner_skill }) =>
      owner.instead_normal_attack(cfg.power, cfg.power_supplement, owner_skill.level),
  },
  attachAtStart: {
    sort: 1001,
    p: { status_id: 'attach' },
    run(fx) {
      fx.attach(fx.scan())
      return true
    },
  },
  aura: {
    sort: 1002,
    p: { power: 'amount', power_supplement: 'attr' },
    // The aura is already laid in init, so run has nothing left to do; auraFromStart waits for run
    // instead.
    init: (fx) => changeAura(fx, fx.cfg.power),
    clear: (fx) => changeAura(fx, -fx.cfg.power),
    run: () => true,
  },
  attachPerLeadingMatchAtStart: {
    sort: 1003,
    p: { status_id: 'attach' },
    run(fx) {
      const times = passingInFront(fx)
      if (times === 0) {
        return false
      }
      // The owner gets the status once for each leading match, while the matching units themselves
      // get nothing.
      fx.attach([fx.owner], times)
      return true
    },
  },
  changeAttributeAtStart: {
    sort: 1004,
    p: { power: 'amount', power_supplement: 'attr' },
    run({ owner, cfg }) {
      owner.adjust_attribute(cfg.power_supplement, cfg.power)
      owner.recalc_attribute()
      return true
    },
  },
  replaceActiveSkill: {
    sort: 1005,
    p: { power: 'active_skill', power_supplement: 'active_skill' },
    run: ({ owner, cfg, owner_skill }) =>
      owner.instead_active_skill(cfg.power, cfg.power_supplement, owner_skill.level),
  },
  replacePassiveSkill: {
    sort: 1006,
    p: { power: 'passive_skill', power_supplement: 'passive_skill' },
    run: ({ owner, cfg, owner_skill }) =>
      owner.instead_passive_skill(cfg.power, cfg.power_supplement, owner_skill.level),
  },
  attachPerScannedAtStart: { sort: 1007, p: { power: 'template', status_id: 'attach' }, run: attachPerScanned },
  actAtStart: {
    sort: 1008,
    p: { power: 'permille', condition: ['skill'] },
    run(fx) {
      fx.trigger_success()
      extraAction(fx, fx.owner, fx.condition(0))
      return true
    },
  },
  auraFromStart: {
    sort: 1009,
    p: { power: 'amount', power_supplement: 'attr' },
    clear: (fx) => changeAura(fx, -fx.cfg.power),
    run(fx) {
      changeAura(fx, fx.cfg.power)
      // changeAura does nothing without a domain, so the effect reports success only with one.
      return fx.is_domain
    },
  },
  attachIfAllMatchAtStart: {
    sort: 1010,
    p: { power: 'template', status_id: 'attach' },
    run(fx) {
      const targets = fx.scan()
      const template = fx.template(fx.cfg.power)
      // It is all or nothing: one target outside the template keeps the status from all of them.
      // An empty scan passes, and the status then goes to nobody.
      if (!template || !targets.every((unit) => template.check(fx.owner, unit))) {
        return false
      }
      fx.trigger_success()
      fx.attach(targets)
      return true
    },
  },
  // spare HP as much as HP
  fillSpareHp: {
    sort: 1011,
    // Adds only the difference: with 1000 HP and 300 spare HP, 700 are added to make both 1000.
    init: (fx) => addSpareHp(fx, fx.owner, fx.owner.hp - fx.owner.get_spare_hp()),
    run: () => true,
  },
  // HP and spare HP change places
  swapSpareHp: {
    sort: 1012,
    init(fx) {
      const { owner } = fx
      const before = owner.hp
      // The difference must be taken before HP is overwritten. With 1000 HP and 300 spare HP the
      // value is 700: HP drops to 300, and the change of 700 lifts spare HP to 1000.
      const data = { owner, skill_effect: fx, value: before - owner.get_spare_hp() }
      owner.hp = owner.get_spare_hp()
      owner.reporter.on_hp_change(owner, before, data)
      owner.change_spare_hp(data)
    },
    run: () => true,
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof battleStart> {}
}
