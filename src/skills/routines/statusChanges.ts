/*
 * Routines by which a passive skill reacts to the life of a status: its hit chance, its refusal,
 * its arrival, its damage ticks, its loss, its dispelling and its end. Settings come from fx.cfg,
 * and the boolean a run returns tells whether it did its work. Refusals form a chain: refuse
 * shortens the batch and pushes a record into immune for each refused draw, and the
 * IMMUNIZE_STATUS routines read the same two fields, skill_effect and status_id. A guard that
 * takes a draw or changes something stands after the cheaper tests, so the order inside a
 * condition matters.
 */
import { FixToInteger } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttachBatch, Immunity } from '../records'
import { routines } from '../SkillSort'
import { DENOMINATOR, UNLIMIT_VALUE } from '../SkillUtils'
import { STATUS_CATEGORY, STATUS_SORT } from '../StatusEnum'
import type { StatusList } from '../statusLists'
import { extraAction } from './orders'
import {
  attachTo,
  attachToScan,
  attributeShare,
  freeHeld,
  healFor,
  healScan,
  isNth,
  neededGiver,
  roundedShare,
  seize,
  share,
  strikeFor,
} from './shared'

/** Takes refused statuses out of the batch, each with a chance of its own; answers how many went. */
function refuse(fx: SkillEffect, batch: AttachBatch, immune: Immunity[], chance: number, list: StatusList): number {
  // The chance is drawn per id, so one batch can be refused in part. An id that the list doesn't
  // name costs a draw too.
  const refused = batch.status.filter((id) => fx.check_immunity_status(id, chance, list))
  // The record keeps the refusing effect, so that a later routine can tell which skill refused the
  // status.
  immune.push(...refused.map((status_id) => ({ status_id, skill_effect: fx })))
  const left = batch.status.filter((id) => !refused.includes(id))
  const count = batch.status.length - left.length
  batch.status = left
  return count
}

/**
 * These run while the batch can still be changed; a status taken out here is gone from
 * batch.status for whoever reads it next.
 */
const beforeAttachStatus = routines(Ev.BEFORE_ATTACH_STATUS, {
  refuseStatuses: {
    sort: 13000,
    p: { status_id: 'statuses' },
    run(fx, _unit, batch, immune) {
      if (refuse(fx, batch, immune, fx.cfg.status_prob, fx.cfg.status_id) === 0) {
        return false
      }
      fx.trigger_success()
      return true
    },
  },
  refuseStatusesAndAct: {
    sort: 13001,
    p: { power: 'permille', power_supplement: 'rate', condition: ['skill'], status_id: 'statuses' },
    run(fx, _unit, batch, immune) {
      // Refusing uses status_prob, while power_supplement below is the chance of the extra action
      // alone. If that second roll fails, the refusal stands and the answer is still true.
      if (refuse(fx, batch, immune, fx.cfg.status_prob, fx.cfg.status_id) === 0) {
        return false
      }
      fx.trigger_success()
      if (fx.roll(fx.cfg.power_supplement)) {
        extraAction(fx, fx.owner, fx.condition(0))
      }
      return true
    },
  },
  // for every refused status the giver gets one
  refuseStatusesAndPayBack: {
    sort: 13002,
    p: { power: 'rate', power_supplement: 'status?', status_id: 'statuses' },
    run(fx, _unit, batch, immune) {
      const { power, power_supplement, status_prob, status_id } = fx.cfg
      const giver = neededGiver(fx)
      // One roll decides for the whole batch, and it comes before refuse because refuse already
      // changes the batch. A failed roll must leave the statuses as they were.
      if (!giver || !fx.roll(power)) {
        return false
      }
      const refused = refuse(fx, batch, immune, status_prob, status_id)
      if (refused === 0) {
        return false
      }
      fx.trigger_success()
      // Two refused statuses give the giver two of power_supplement. Without that setting the loop
      // doesn't run, and the refusal is all that happens.
      for (let n = 0; power_supplement && n < refused; n++) {
        fx.give(giver, power_supplement, { giver })
      }
      return true
    },
  },
  refuseStatusesAndAttach: {
    sort: 13003,
    p: { power: 'status', power_supplement: 'rate', condition: 'statuses', status_id: 'attach' },
    run(fx, _unit, batch, immune) {
      const { power, power_supplement, condition = [] } = fx.cfg
      // The settings are shifted here: status_id names what to attach, so the refused list sits in
      // condition and the chance in power_supplement. An owner that already has the power status
      // ends the test before refuse, so nothing is drawn and the batch stays whole.
      if (fx.owner.has_status(power) > 0 || refuse(fx, batch, immune, power_supplement, condition) === 0) {
        return false
      }
      return attachTo(fx, fx.owner)
    },
  },
})

/** A certain test still takes its draw. */
export const isListed = (fx: SkillEffect, statusId: number, list: StatusList = fx.cfg.condition ?? []): boolean =>
  fx.check_immunity_status(statusId, DENOMINATOR, list)

const attachStatus = routines(Ev.ATTACH_STATUS, {
  // bursts when the unit can't take more of the status
  burstWhenFull: {
    sort: 14000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['status', 'permille?', 'attr?'] },
    run(fx, unit, { cfg: { id, max_num } }) {
      const { owner } = fx
      // The count is compared after the new status has arrived, and it must equal max_num exactly.
      // With a limit of 3, the third one bursts.
      if (id !== fx.condition(0) || unit.has_status(id) !== max_num) {
        return false
      }
      fx.trigger_success()
      // A count of 0 takes all the stacks, so the next burst has to be built up from nothing. The
      // removal info names this skill as the remover in the report.
      unit.remove_status(id, 0, fx.removal_info())
      fx.strike([unit])
      // Life is tested after the strike because the bursting unit can be the owner itself. The
      // heal is left out when condition 1 is not set.
      if (fx.condition(1) && owner.is_alive()) {
        fx.heal([owner], { base_factor_by_attr_id: fx.condition(2), skill_factor: fx.condition(1) })
      }
      return true
    },
  },
  // a jailer who loses control loses its prisoners
  freePrisonersWhenControlled: {
    sort: 14001,
    p: { power: 'permille', power_supplement: 'attr', condition: 'cap?', fed_by: 'swallowOrStrike' },
    run(fx, _unit, status) {
      // freeHeld really lets the prisoners go, so it may only be called once the status is known
      // to be one of control.
      const freed = status.is_control() ? freeHeld(fx) : []
      if (freed.length === 0) {
        return false
      }
      fx.trigger_success()
      fx.strike(freed, { max_damage: fx.condition_cap() })
      return true
    },
  },
  attachWhenHavingAll: {
    sort: 14002,
    p: { power: [0, 1], condition: ['status', 'status?'], status_id: 'attach' },
    run(fx, unit) {
      const { power, condition = [] } = fx.cfg
      // The comparison is strict: power 0 asks for at least one of each listed status, power 1 for
      // at least two. With three burns and one boost, power 1 fails on the boost. An empty list
      // passes.
      return condition.every((id) => unit.has_status(id) > power) && attachToScan(fx, unit)
    },
  },
  actWhenLayered: {
    sort: 14003,
    p: { power: 'permille?', power_supplement: 'skill', condition: ['status', 'count', 'flag?'] },
    run(fx, unit, { cfg: { id } }) {
      const { power, power_supplement } = fx.cfg
      // The count is read before the stacks are removed, since the strength of the action below
      // depends on it.
      const count = unit.has_status(id)
      if (id !== fx.condition(0) || count < fx.condition(1)) {
        return false
      }
      fx.trigger_success()
      // The stacks are spent unless the third condition is 1.
      if (fx.condition(2) !== 1) {
        unit.remove_status(id, 0, fx.removal_info())
      }
      // The factor grows with the layers: power 100 with 3 layers gives 300. Without a power, no
      // factor is passed on.
      extraAction(fx, unit, power_supplement, 1, { skill_factor: power ? power * count : undefined })
      return true
    },
  },
  strikeWhenEnoughMatch: {
    sort: 14004,
    p: { power: 'permille', power_supplement: 'attr', condition: ['count', 'template'] },
    run(fx, unit) {
      // The effect's own target selection is used up here for counting teammates of the unit that
      // got the status. The units to strike therefore come from a separate template, scanned from
      // the owner.
      const passing = unit.team.stance.filter((member) => fx.check(fx.owner, member))
      const template = fx.template(fx.condition(1))
      if (passing.length < fx.condition(0) || !template) {
        return false
      }
      fx.trigger_success()
      fx.strike(template.scan(fx.owner))
      return true
    },
  },
  attachOnGettingStatus: {
    sort: 14005,
    p: { condition: 'statuses', status_id: 'attach' },
    run: (fx, _unit, status) => isListed(fx, status.cfg.id) && attachToScan(fx, fx.owner),
  },
  shedStatusAndAct: {
    sort: 14006,
    p: { power: 'status', condition: ['skill', 'permille'] },
    run(fx) {
      const { owner, cfg } = fx
      if (!fx.check(owner, owner)) {
        return false
      }
      fx.trigger_success()
      // No removal info is passed, so the report names no remover: the status counts as used up,
      // not as taken by a skill.
      owner.remove_status(cfg.power)
      fx.act_again(owner, fx.condition(0), { combo_hit_count: 0, skill_factor: fx.condition(1) })
      return true
    },
  },
  attachOnGettingOwnStatus: {
    sort: 14007,
    p: { condition: 'statuses', status_id: 'attach' },
    // The giver is compared first, so a status from someone else takes no draw.
    run: (fx, _unit, { giver, cfg }) => giver === fx.owner && isListed(fx, cfg.id) && attachTo(fx, fx.owner),
  },
})

const detachStatus = routines(Ev.DETACH_STATUS, {
  attachOnLosingStatus: {
    sort: 15000,
    p: { power: 'status', power_supplement: 'count', status_id: 'attach' },
    // isNth counts its calls, so it must stand after the id test; otherwise losses of other
    // statuses would move the count. With power_supplement 2, the second and fourth loss attach.
    run: (fx, unit, status) =>
      status.cfg.id === fx.cfg.power && isNth(fx, fx.cfg.power_supplement) && attachToScan(fx, fx.owner, unit),
  },
  shedOnLosingStatus: {
    sort: 15001,
    p: { power: 'status', condition: 'statuses' },
    run(fx, _unit, { giver, cfg }) {
      const { owner } = fx
      if (giver !== owner || !isListed(fx, cfg.id)) {
        return false
      }
      fx.trigger_success()
      // One stack goes for each listed status that the owner had given and that is now lost, not
      // the whole pile.
      owner.remove_status(fx.cfg.power, 1)
      return true
    },
  },
})

// one tick of damage over time
const beforeDotAttack = routines(Ev.BEFORE_DOT_ATTACK, {
  strengthenTick: {
    sort: 17000,
    p: { power: 'permille' },
    run(fx, attack) {
      if (!fx.check(fx.owner, attack.owner)) {
        return false
      }
      // The tick's present damage is raised by a share of itself: 80 with power 250 becomes 100.
      attack.damage += roundedShare(fx.cfg.power, attack.damage)
      fx.trigger_success()
      return true
    },
  },
  strengthenTickByAttribute: {
    sort: 17001,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, attack) {
      if (!fx.check(fx.owner, attack.owner)) {
        return false
      }
      // Here the addition is a share of an attribute of the owner, so it doesn't depend on how big
      // the tick is.
      attack.base_adjust += share(fx.cfg.power, fx.owner.attr(fx.cfg.power_supplement))
      fx.trigger_success()
      return true
    },
  },
})

// set the damage of a status's ticks
const dotInit = routines(Ev.DOT_INIT, {
  replaceComingTicks: {
    sort: 19000,
    p: { power: 'permille', power_supplement: 'attr' },
    run(fx, attack) {
      // Both values are overwritten together, attribute and factor, as one is a share of the
      // other. If two such effects run, the later one stands.
      attack.base_factor_by_attr_id = fx.cfg.power_supplement
      attack.skill_factor = fx.cfg.power
      fx.trigger_success()
      return true
    },
  },
  strengthenComingTicks: {
    sort: 19001,
    p: { power: 'amount', power_supplement: 'attr' },
    run(fx, attack) {
      fx.trigger_success()
      attack.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
      return true
    },
  },
})

/**
 * Shared by both duel events, so the same settings work before and after. The condition pair
 * bounds what can be taken during the battle.
 */
const SEIZE = { power: 'permille', power_supplement: 'attr', condition: ['permille', 'attr'] } as const

const realityMarbleStart = routines(Ev.REALITY_MARBLE_START, {
  seizeBeforeDuel: { sort: 27000, p: SEIZE, run: (fx, _unit, rival) => seize(fx, rival) },
})
const realityMarbleEnd = routines(Ev.REALITY_MARBLE_END, {
  seizeAfterDuel: { sort: 20000, p: SEIZE, run: (fx, _unit, rival) => seize(fx, rival) },
})

/**
 * These are reached once for each status dispelled: three lost boosts heal three times.
 */
const dispelStatus = routines(Ev.DISPEL_STATUS, {
  healOnDispelling: {
    sort: 24000,
    p: { power: 'permille', power_supplement: 'attr' },
    run: (fx, dispeller, target) => healScan(fx, dispeller, target),
  },
  attachOnDispelling: {
    sort: 24001,
    p: { status_id: 'attach' },
    run: (fx, dispeller, target) => attachToScan(fx, dispeller, target),
  },
})

/** Of the changes for a single status, its chance depends only on those of the target's resistances. */
const RESISTANCES = [2314, 2502, 2512, 2522, 2532, 2592] as const

const beforeHitStatus = routines(Ev.BEFORE_HIT_STATUS, {
  strengthenStatusChance: {
    sort: 26000,
    p: { power: 'amount', power_supplement: RESISTANCES, status_id: 'statuses' },
    run(fx, _giver, _target, hit) {
      // The list is passed explicitly because isListed would otherwise read condition, which this
      // routine doesn't have.
      if (!isListed(fx, hit.code, fx.cfg.status_id)) {
        return false
      }
      fx.trigger_success()
      // The change is laid on this one hit; the target's own attributes aren't touched.
      hit.attribute_adjust.add(fx.cfg.power_supplement, fx.cfg.power)
      return true
    },
  },
})

const statusEnd = routines(Ev.STATUS_END, {
  // damage that the status has put off
  sufferDelayedDamage: {
    sort: 28000,
    p: { power: 'permille', power_supplement: 'status' },
    run(fx, _unit, status) {
      const { owner, cfg } = fx
      if (status.cfg.id !== cfg.power_supplement || !owner.is_alive()) {
        return false
      }
      // The trigger is counted before the amount is known, so a status with nothing stored still
      // counts as a trigger, although the answer is false.
      fx.trigger_success()
      // status.data holds the damage put off so far. With 80 stored and power 500, the owner
      // suffers 40, dealt in the name of the status's giver.
      const damage = share(cfg.power, status.data)
      if (damage <= 0) {
        return false
      }
      strikeFor(fx, [owner], damage, undefined, status.giver)
      return true
    },
  },
  freePrisonersOnStatusEnd: {
    sort: 28001,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille?', 'attr?', 'status?'] },
    run(fx, _unit, status) {
      // Without a third condition, the end of any status will do.
      if (fx.condition(2) && status.cfg.id !== fx.condition(2)) {
        return false
      }
      fx.trigger_success()
      // A cap needs both its share and its attribute; if either is 0, the strike is unlimited. A
      // strike of 50 with a cap of 400 permille of an attack of 100 ends at 40.
      const isCapped = fx.condition(0) !== 0 && fx.condition(1) !== 0
      fx.strike(freeHeld(fx), { max_damage: isCapped ? attributeShare(fx, 0) : UNLIMIT_VALUE })
      return true
    },
  },
})

const immunizeStatus = routines(Ev.IMMUNIZE_STATUS, {
  healOnRefusing: {
    sort: 29000,
    p: { power: 'permille', power_supplement: 'own_skill', fed_by: 'refuseStatuses' },
    run(fx, unit, { skill_effect }) {
      // The share is taken from the refusing unit's full hp, not from what is missing: power 100
      // with 1000 max hp heals 100.
      const heal = roundedShare(fx.cfg.power, unit.max_hp)
      if (skill_effect.cfg.id !== fx.cfg.power_supplement || heal <= 0) {
        return false
      }
      fx.trigger_success()
      healFor(fx, [unit], heal, unit)
      return true
    },
  },
  attachOnRefusing: {
    sort: 29001,
    p: { power_supplement: 'skill?', condition: 'statuses?', status_id: 'attach' },
    run(fx, unit, { skill_effect, status_id }) {
      const { power_supplement: skill, condition } = fx.cfg
      // Both filters are optional, and an absent one lets everything through. The list is tested
      // last, so a refusal by the wrong skill takes no draw.
      const fits = (!skill || skill_effect.cfg.id === skill) && (!condition || isListed(fx, status_id))
      return fits && attachTo(fx, unit, unit)
    },
  },
})

const beforeAttachStatusSingle = routines(Ev.BEFORE_ATTACH_STATUS_SINGLE, {
  // buffs hurt; a shield hurts twice
  hurtByBuffs: {
    sort: 32000,
    p: { power: 'permille', power_supplement: 'attr', condition: ['permille', 'attr'] },
    run(fx, unit, statusId) {
      const { giver } = fx.owner_skill
      // A status that the rules don't know is treated as an event. The category is the sort
      // divided by 100, without its remainder.
      const sort = fx.owner.rules.status(statusId)?.cfg.sort ?? STATUS_SORT.EVENT
      if (!giver || FixToInteger(sort / 100) !== STATUS_CATEGORY.BUFF) {
        return false
      }
      fx.trigger_success()
      fx.strike([unit], undefined, giver)
      if (sort === STATUS_SORT.SHIELD) {
        const source = { base_factor_by_attr_id: fx.condition(1), skill_factor: fx.condition(0) }
        // The extra strike for a shield has its own attribute and factor from condition; the first
        // one uses the effect's usual settings.
        fx.strike([unit], source, giver)
      }
      return true
    },
  },
})

/**
 * Merges the names and settings of these routines into the shared Effects interface. A new group
 * has to be added here as well, or its routines stay unknown to the type.
 */
declare module '../SkillSort' {
  interface Effects
    extends Readonly<
      typeof beforeAttachStatus &
        typeof attachStatus &
        typeof detachStatus &
        typeof beforeDotAttack &
        typeof dotInit &
        typeof realityMarbleStart &
        typeof realityMarbleEnd &
        typeof dispelStatus &
        typeof beforeHitStatus &
        typeof statusEnd &
        typeof immunizeStatus &
        typeof beforeAttachStatusSingle
    > {}
}
