import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import { battleEffect } from '../../../art/battle-effects'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { cfg } from '../../config'
import { statuses } from '../battle/statuses'
import { roster, skillOf } from '../partners/roster'

const effects = cfg.get('SkillEffect').get('EffectConfig')

test('every status is seen as long as it lasts, and no two look the same', () => {
  const looks = statuses.map(({ id, name }) => {
    const shown = cfg.get('Skill').get('StatusEffect').get(id)?.values[0]?.effect ?? 0
    const { mc_name = '', play_times } = effects.get(shown) ?? {}
    return { name, mc_name, lasts: play_times === -1, isDrawn: battleEffect(mc_name) !== undefined }
  })
  expect(looks.filter(({ lasts, isDrawn }) => !lasts || !isDrawn)).toEqual([])
  expect(new Set(looks.map(({ mc_name }) => mc_name)).size).toBe(statuses.length)
})

test('what a partner does by itself has its name at every level, unless it only makes blows stronger', () => {
  const rows = roster.flatMap(({ id, skills }) =>
    skills.flatMap(([, name], at) => {
      const skill = skillOf(id, at + 2)
      const isPassive = cfg.get('Skill').get('SkillConfig').get(skill)?.skill_type === SKILL_TYPE.PASSIVE
      const acts = cfg.get('Skill').get('SkillEffect').get(skill)?.values ?? []
      const levels = new Set(acts.map(({ cid }) => Math.floor(cid / 100)).filter((level) => level > 0))
      const said = acts.filter(({ skill_words }) => skill_words?.[0] === name).map(({ cid }) => Math.floor(cid / 100))
      return isPassive ? [{ name, missing: [...levels].filter((level) => !said.includes(level)) }] : []
    }),
  )
  expect(rows.length).toBeGreaterThan(10)
  expect(rows.filter(({ missing }) => missing.length > 0)).toEqual([])
})
