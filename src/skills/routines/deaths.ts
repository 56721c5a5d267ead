/*
 * Reacts to confirmed deaths, to revives before and after they happen, and to units that harm
 * themselves, with one table for each event. Death routines may bring the unit back through
 * `fx.revive`; a routine before the revive can still change its heal, and those after it attach,
 * strike or take statuses.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { attachPerScanned, attachToScan, roundedShare } from './shared'

const confirmedDead = routines(Ev.CONFIRMED_DEAD, {
  reviveDead: {
    sort: 23000,
    p: { power: 'permille' },
    run(fx, unit) {
      if (!fx.check(fx.owner, unit)) {
        return false
      }
      fx.trigger_success()
      fx.revive(unit, fx.cfg.power)
      return true
    },
  },
  // for the killer; doesn't count as a trigger
  rewardKiller: {
    sort: 23001,
    p: { condition: ['skill?'], status_id: 'attach' },
    run(fx, unit, { skill_effect }) {
      const { condition } = fx.cfg
      const { killer } = unit
      // A death without a killer rewards nobody. If a skill is named, a death without a skill
      // effect doesn't match it either.
      if (!killer || (condition && skill_effect?.cfg.id !== fx.condition(0))) {
        return false
      }
      // The scan starts from the killer, who is also entered as the giver of the status in place
      // of the effect's owner.
      fx.attach(fx.scan(killer, unit), 1, { giver: killer })
      return true
    },
  },
  // at most `condition[1]` times a round, if that is given
  actAfterDeath: {
    sort: 23002,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill', 'count?'] },
    run(fx) {
      const { owner, cfg } = fx
      const limit = fx.condition(1)
      const note = fx.round_note(fx, () => ({ affect_times: 0 }))
      // A limit of 0 means no limit. It is tested before the roll, so once it is used up, further
      // deaths make no draw.
      if ((limit && note.affect_times >= limit) || !fx.roll(cfg.power_supplement)) {
        return false
      }
      // Counted before the action starts, so a death caused by that action already finds it in the
      // note.
      note.affect_times += limit ? 1 : 0
      fx.trigger_success()
      // A count of 0 is not the same as none: `actAgainstDefender` takes undefined for a fresh
      // attack and would add its bonus for revived units.
      fx.act_now([owner], fx.condition(0), { combo_hit_count: 0, skill_factor: cfg.power })
      return true
    },
  },
  reviveDeadByChance: {
    sort: 23003,
    p: { power: 'permille', power_supplement: 'rate' },
    run(fx, unit) {
      // The roll stands first on purpose of order: a draw is made even for a dead unit that the
      // check then refuses, and a test counts it.
      if (!fx.roll(fx.cfg.power_supplement) || !fx.check(fx.owner, unit)) {
        return false
      }
      fx.trigger_success()
      fx.revive(unit, fx.cfg.power)
      return true
    },
  },
  attachAfterDeath: { sort: 23004, p: { status_id: 'attach' }, run: (fx, unit) => attachToScan(fx, fx.owner, unit) },
  removeStatusAfterDeath: {
    sort: 23005,
    p: { power: 'status' },
    run(fx, unit) {
      fx.trigger_success()
      // The scan starts from the dead unit, and without a number `remove_status` takes the whole
      // stack. The trigger counts even if nobody is found.
      for (const target of fx.scan(unit)) {
        target.remove_status(fx.cfg.power)
      }
      return true
    },
  },
})

const beforeRevive = routines(Ev.BEFORE_REVIVE, {
  // a revive with nothing left of its heal doesn't happen
  changeRevival: {
    sort: 18000,
    p: { power: 'permille' },
    run(fx, revive) {
      // Overwrites the heal, so several such effects multiply: 600 becomes 300 at 500 permille,
      // and a second one makes it 150.
      revive.heal = roundedShare(fx.cfg.power, revive.heal)
      fx.trigger_success()
      return true
    },
  },
})

const afterRevive = routines(Ev.AFTER_REVIVE, {
  // only for revives by the skill itself
  strikeAfterRevival: {
    sort: 16000,
    p: { power: 'permille', power_supplement: 'attr', fed_by: 'reviveSelfAtRoundStart' },
    run(fx, unit, { skill_effect }) {
      if (skill_effect.cfg.id !== fx.cfg.id) {
        return false
      }
      fx.trigger_success()
      // The targets are scanned from the revived unit, while the strike is made in the name of the
      // effect's owner.
      fx.strike(fx.scan(unit), { owner: fx.owner }, unit)
      return true
    },
  },
  attachAfterRevival: { sort: 16001, p: { status_id: 'attach' }, run: (fx, unit) => attachToScan(fx, unit) },
  attachPerScannedAfterRevival: { sort: 16002, p: { power: 'template', status_id: 'attach' }, run: attachPerScanned },
  shedStatusAfterRevival: {
    sort: 16003,
    p: { power: 'count', power_supplement: 'status' },
    run(fx) {
      fx.trigger_success()
      // Takes from the effect's owner, not from the unit that came back, and at most `power`
      // layers.
      fx.owner.remove_status(fx.cfg.power_supplement, fx.cfg.power)
      return true
    },
  },
})

const selfHarming = routines(Ev.SELF_HARMING, {
  attachOnSelfHarm: { sort: 31000, p: { status_id: 'attach' }, run: (fx, unit) => attachToScan(fx, fx.owner, unit) },
})

/**
 * Merges the four tables into the `Effects` type of SkillSort; a new table has to be added here
 * for its routines to be known there. Nothing of this exists at run time.
 */
declare module '../SkillSort' {
  interface Effects
    extends Readonly<typeof confirmedDead & typeof beforeRevive & typeof afterRevive & typeof selfHarming> {}
}
