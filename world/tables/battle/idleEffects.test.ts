/*
 * Checks by idleEffects that no skill effect of the game is useless, and that idleEffects itself
 * finds such effects. The first test expects an empty list for the real skills. The second adds a
 * skill with two useless effects and one that works, so that a check which reports nothing, or too
 * much, fails.
 */
import { expect, test } from 'vitest'
import { TableCfg } from '../../../src/battle/TableCfg'
import { Effect } from '../../../src/skills/routines'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { battleRows } from '.'
import { ATTACK, carries, effectRows, OWN_SIDE, skillRows } from './design'
import { idleEffects } from './idleEffects'
import { partnerSkills, taughtSkills } from './skills'
import { STATUS, TAUGHT } from './statuses'

test("each effect of partners' skills, and of skills that statuses give, acts in some fight", () => {
  // the gate of life is a companion's
  const taught = taughtSkills.filter(({ id }) => id !== TAUGHT.GATE)
  expect(idleEffects([...partnerSkills, ...taught].map(({ id }) => id))).toEqual([])
})

test('effects that never act or never have a target are reported', () => {
  // The id must differ from those in battleRows, since the new rows are added to the real ones.
  const [id, BLESSED] = [49000001, 207]
  const designs = [
    {
      id,
      name: 'idle',
      skill_type: SKILL_TYPE.PASSIVE,
      effects: [
        // this effect tests its owner, and aims at rivals
        { sort: Effect.strengthenActiveSkill, target_select: 1, power: 500, power_supplement: 2311 },
        // there is no such race
        {
          sort: Effect.attachAtRoundStart,
          target_select: BLESSED,
          target_select_supplement: [99],
          target_select_flag: OWN_SIDE,
          ...carries(STATUS.FURY, 1000),
        },
        { sort: Effect.strikeOthers, power: 100, power_supplement: ATTACK },
      ],
    },
  ]
  // Copies the tables with the new rows at the end, so that battleRows, which other tests share,
  // stays as it is.
  const { SkillConfig, SkillEffect, ...rest } = battleRows.Skill
  const cfg = new TableCfg({
    ...battleRows,
    Skill: {
      ...rest,
      SkillConfig: [...SkillConfig, ...skillRows(designs)],
      SkillEffect: [...SkillEffect, ...effectRows(designs)],
    },
  })
  // Slots count from 101 in the order of the effects. The third, 103, must be missing here because
  // it does strike.
  expect(idleEffects([id], { cfg })).toEqual([
    `${id}/101 idle: strengthenActiveSkill`,
    `${id}/102 idle: attachAtRoundStart`,
  ])
})
