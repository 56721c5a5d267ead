/*
 * Checks the status effects inside a small battle instead of calling them directly. Each test
 * builds its own stage, where a rival's skill effect gives a status with one chosen effect to the
 * first own unit. The tests then attach, pile up, steal or remove that status and read the unit's
 * attributes, shield, status count or skills. Expected numbers after a removal show which changes
 * are undone and which stay.
 */
import { describe, expect, it } from 'vitest'
import type { StatusEffectRow } from '../battle/BattleCfg'
import { battle, type SkillSetup, type UnitSetup } from '../battle/testing/battle'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { SkillEffect } from './effects/SkillEffect'
import type { AttachData } from './records'
import { Effect } from './routines'
import { STATUS_EFFECT_TYPE as TYPE } from './StatusEnum'

const SKILL = 2000
const STATUS = 1
const OTHER = 2

interface Stage {
  fx: SkillEffect
  unit: BattleUnit
  attach(over?: Partial<AttachData>): void
  detach(): void
}

/** A status with the given effect; the rival gives it to the first own unit. */
function stage(
  effect: Partial<StatusEffectRow>,
  { unit = {}, giver = {}, skills = [] }: { unit?: UnitSetup; giver?: UnitSetup; skills?: readonly SkillSetup[] } = {},
): Stage {
  // With this flag, further attaches add layers to the one status instead of a second status;
  // max_num allows three.
  const layered = '1011001'
  const { own, rival } = battle({
    own: [unit],
    rival: [giver],
    skills: [{ id: SKILL, skill_type: 1, fx: [[Effect.attach]] }, ...skills],
    statuses: [{ id: STATUS, max_num: 3, lifetime: 99, flag: layered, effects: [effect] }, { id: OTHER }],
  })
  const [bearer, from] = [own[0], rival[0]] as [BattleUnit, BattleUnit]
  const fx = from.make_skill(SKILL, 1)?.active_effect[0] as SkillEffect
  return {
    fx,
    unit: bearer,
    // Calls the effect's give directly, so no launch of the skill is needed; over replaces single
    // fields of the attach data.
    attach: (over) => fx.give(bearer, STATUS, over),
    detach: () => bearer.remove_status(STATUS),
  }
}

describe('attributes', () => {
  const unit = { attack: 1000, attributes: { 2305: 300, 2306: 500 } }
  const giver = { attack: 12345 }

  // Each row expects the value after one attach, after three, and after the removal. The bonus
  // grows with each layer: 1000 + 50, then 1000 + 150. The share is 12345 x 200 / 1000 = 2469, or
  // 2000 with the cap, and stays at three layers because its type has no pileUp. For the same
  // reason the exchange is not swapped back by the second attach.
  it.each([
    ['a bonus', { type: TYPE.ADJUST_ATTRIBUTE, power: 50, power_supplement: 2002 }, 1002, [1050, 1150, 1000]],
    [
      'a share of the giver’s',
      { type: TYPE.ADJUST_ATTRIBUTE_BY_GIVER, power: 200, power_supplement: 1002, type_supplement: [1002] },
      1002,
      [3469, 3469, 1000],
    ],
    [
      'a capped share',
      { type: TYPE.ADJUST_ATTRIBUTE_BY_GIVER, power: 200, power_supplement: 1002, type_supplement: [1002, 2000] },
      1002,
      [3000, 3000, 1000],
    ],
    ['a copy', { type: TYPE.COPY_ATTRIBUTE, power: 2305, power_supplement: 2306 }, 2305, [500, 500, 300]],
    ['an exchange', { type: TYPE.SWITCH_ATTRIBUTE, power: 2305, power_supplement: 2306 }, 2306, [300, 300, 500]],
  ])('%s', (_name, effect, attribute, expected) => {
    const set = stage(effect, { unit, giver })
    const values: number[] = []
    set.attach()
    values.push(set.unit.attr(attribute))
    set.attach()
    set.attach()
    values.push(set.unit.attr(attribute))
    set.detach()
    expect([...values, set.unit.attr(attribute)]).toEqual(expected)
  })

  it('a factor at the start leaves a rest at the end, as the server has it', () => {
    const set = stage({ type: TYPE.ADJUST_ATTRIBUTE, power: 50, power_supplement: 2002 }, { unit })
    // Adds 50 x 3 = 150, but the status has one layer, so the removal takes back only 50 and
    // leaves 100.
    set.attach({ times_for_factor: 3 })
    expect(set.unit.attr(1002)).toBe(1150)
    set.detach()
    expect(set.unit.attr(1002)).toBe(1100)
  })
})

// The giver's 3021 of 250 makes the factor 1.25. The bases are 1000 x 1000 / 1000 = 1000, twice
// that with the factor 2, and 800 where the given value replaces the formula.
it.each([
  ['by the giver’s attribute', {}, 1250],
  ['by a factor', { times_for_factor: 2 }, 2500],
  ['given', { shield_value: 800 }, 1000],
])('a shield %s is strengthened', (_name, over, value) => {
  const effect = { type: TYPE.SHIELD, power: 1000, power_supplement: 1002 }
  const set = stage(effect, { giver: { attack: 1000, attributes: { 3021: 250 } } })
  set.attach(over)
  expect(set.unit.status[0]?.get_shield_value()).toBe(value)
})

it('raises the cap of another status while it lasts', () => {
  const set = stage({ type: TYPE.STATUS_EXTRA_NUM, power: 2, power_supplement: OTHER })
  // Starts from none and gives five, more than either cap, so the count that remains is the cap
  // itself: 1 + 2 while the status lasts, 1 afterwards.
  const fill = (): number => {
    set.unit.remove_status(OTHER)
    for (let time = 0; time < 5; time++) {
      set.fx.give(set.unit, OTHER)
    }
    return set.unit.has_status(OTHER)
  }
  set.attach()
  const raised = fill()
  set.detach()
  expect([raised, fill()]).toEqual([3, 1])
})

describe('skills', () => {
  const LESSON = 3000
  const lesson = { id: LESSON, cd: 2, fx: [[Effect.attachWhenWeak, { power: 1 }]] } as const

  it('are learned, counted down, moved and forgotten with the status', () => {
    // No skill has the id 9999: it is logged and passed over, so LESSON becomes the first learned
    // skill.
    const set = stage({ type: TYPE.LEARN_SKILL, type_supplement: [9999, LESSON] }, { skills: [lesson] })
    set.attach()
    const [effect] = set.unit.status[0]?.get_effects() ?? []
    const [skill] = effect?.learned_skills ?? []
    expect([skill?.giver, skill?.owner, skill?.passive_effect.length]).toEqual([set.fx.owner, set.unit, 1])
    if (skill) {
      skill.cd = 2
    }
    effect?.decrease_learned_skill_cd()
    expect(skill?.cd).toBe(1)
    // The theft moves the same skill object to the new bearer, so the reference taken above stays
    // good for the checks below.
    set.fx.owner.steal_status_from(set.fx, set.unit, set.unit.status[0] as never)
    expect(skill?.owner).toBe(set.fx.owner)
    set.fx.owner.remove_status(STATUS)
    expect([skill?.passive_effect, effect?.learned_skills]).toEqual([[], []])
  })

  it('are switched for good, each by its kind', () => {
    const skills: SkillSetup[] = [
      { id: 4001, skill_type: 1, fx: [[Effect.strike]] },
      { id: 4002, skill_type: 1, fx: [[Effect.strike]] },
      { id: 4003, skill_type: 0, fx: [[Effect.strike]] },
      { ...lesson, id: 4004 },
      { ...lesson, id: 4005 },
    ]
    // Pairs of old and new id. The unit has 4001 as an active and 4004 as a passive skill; 1001 is
    // neither, so its pair replaces the normal attack.
    const type_supplement = [4001, 4002, 1001, 4003, 4004, 4005]
    const set = stage({ type: TYPE.SWITCH_SKILL, type_supplement }, { skills, unit: { skills: [4001, 4004] } })
    set.attach()
    // This effect type has no detach action, so the new skills must still be there afterwards.
    set.detach()
    const { active_skills, passive_skills, normal_attack } = set.unit
    expect([...active_skills, normal_attack, ...passive_skills].map((skill) => skill?.cfg.id)).toEqual([
      4002, 4003, 4005,
    ])
  })
})
