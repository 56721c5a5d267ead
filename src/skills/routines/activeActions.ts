/*
 * Registers active routines that make the caster launch further skills, or fight a duel, in answer
 * to its own launch. The effect's config says which skill and how often; the launch passes on the
 * marks that tell what kind of action it was. Most routines build one action record and hand it to
 * the caster's force_to_action, either directly or in a loop that ends when the caster dies.
 */
import { AttributeAdjust } from '../../battle/attributes'
import { Assert } from '../../battle/battleLog'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import { RealityMarble } from '../RealityMarble'
import type { ActionData } from '../records'
import { activeRoutines } from '../SkillSort'
import { marksOf } from './activeShared'

/** The caster acts several times, as long as it lives. All actions share one record, also with changes by listeners. */
function actRepeatedly(
  fx: SkillEffect,
  caster: BattleUnit,
  launch: ActionData,
  times: number,
  attribute_adjust = new AttributeAdjust(),
): void {
  const { sort, power_supplement } = fx.cfg
  const { id } = fx.owner_skill.cfg
  const text = `sort = ${sort}' power_supplement can not equal this skill id[%$]`
  // An effect that named its own skill would launch itself again, so nothing is done in that case.
  if (!Assert(2, power_supplement !== id, text, id)) {
    return
  }
  // A supplement of 0 means the caster's normal attack, or skill id 0 if it has none.
  const data = forcedAction(fx, launch, power_supplement || (caster.get_normal_attack()?.cfg.id ?? 0))
  data.attribute_adjust = attribute_adjust
  for (let time = 0; time < times && caster.is_alive(); time++) {
    caster.force_to_action(data)
  }
}

/**
 * The combo mark comes after the spread, so it wins over the launch's own; the counter and extra
 * action marks are kept.
 */
const forcedAction = (fx: SkillEffect, launch: ActionData, skill: number): ActionData =>
  actionData(fx, skill, { ...marksOf(launch), is_combo: true, combo_hit_count: 0 })

const activeActions = activeRoutines({
  // opens a duel between the caster and one opponent
  duel: {
    sort: 506,
    p: { power: 'duel', power_supplement: 'count', condition: ['skill'] },
    run(fx, caster) {
      const { power, target_max_num } = fx.cfg
      Assert(2, target_max_num === 1, "506' target_max_num must be 1, check it")
      const opponent = fx.scan(caster)[0]
      if (!opponent) {
        return
      }
      const record = caster.rules.cfg.row('Skill', 'RealityMarble', power)
      const text = 'skill:%$ marble_cfg[%$] can not find, check it'
      // The second test tells the compiler that the row exists from here on.
      if (!Assert(2, record, text, fx.owner_skill.cfg.id, power) || !record) {
        return
      }
      caster.reporter.on_expand_reality_marble(caster, opponent, record)
      const duel = new RealityMarble(record, fx, opponent)
      duel.init()
      duel.fight()
      duel.clear()
    },
  },

  actRepeatedly: {
    sort: 514,
    p: { power: 'count', power_supplement: 'skill?', condition: ['amount?', 'attr?'] },
    run(fx, caster, launch) {
      // Without a condition this is undefined, and the default parameter supplies an empty
      // adjustment. The attribute (condition 1) goes before its amount (condition 0).
      const adjust = fx.cfg.condition && AttributeAdjust.of([[fx.condition(1), fx.condition(0)]])
      actRepeatedly(fx, caster, launch, fx.cfg.power, adjust)
    },
  },

  // once more for every layer of a status
  actPerLayer: {
    sort: 516,
    p: { power: 'count', power_supplement: 'skill?', condition: ['status?', 'flag?'] },
    run(fx, caster, launch) {
      const status = fx.condition(0)
      const layers = status ? caster.has_status(status) : 0
      // The layers are counted before the removal, so they still add actions: power 1 with 3
      // layers gives 4 actions.
      if (layers > 0 && fx.condition(1) === 1) {
        caster.remove_status(status, 0, fx.removal_info())
      }
      actRepeatedly(fx, caster, launch, fx.cfg.power + layers)
    },
  },

  actOneWayOrOther: {
    sort: 523,
    p: { power: 'skill', power_supplement: 'skill' },
    run(fx, caster, launch) {
      const { power, power_supplement } = fx.cfg
      // The caster is checked against itself; passing the check selects power_supplement, failing
      // it selects power.
      caster.force_to_action(forcedAction(fx, launch, fx.check(caster, caster) ? power_supplement : power))
    },
  },

  actIfFit: {
    sort: 528,
    p: { power: 'skill' },
    run(fx, caster, launch) {
      if (fx.check(caster, caster)) {
        caster.force_to_action(forcedAction(fx, launch, fx.cfg.power))
      }
    },
  },
})

/**
 * Declaration merging adds these keys to Effects, so other modules see the routines with their
 * exact types.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof activeActions> {}
}
