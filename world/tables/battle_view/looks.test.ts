/*
 * Checks the finished view tables against the rosters they were made from: statuses, automatic
 * skills and costumes. Each test follows ids through the tables to an effect's mc_name and asks
 * battleEffect whether it is drawn, or compares the words of a skill with its name. The first
 * import is there for its side effects alone.
 */
import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import { battleEffect } from '../../../art/battle-effects'
import { SKILL_TYPE } from '../../../src/skills/SkillUtils'
import { cfg } from '../../config'
import { statuses } from '../battle/statuses'
import { roster, skillOf } from '../partners/roster'
import { costumes } from '../partners/skins'

const effects = cfg.get('SkillEffect').get('EffectConfig')

test('every status is visible while it lasts, and no two look the same', () => {
  const looks = statuses.map(({ id, name }) => {
    const shown = cfg.get('Skill').get('StatusEffect').get(id)?.values[0]?.effect ?? 0
    // A status without an effect gets an empty name and no play_times, so it is reported as not
    // lasting instead of throwing.
    const { mc_name = '', play_times } = effects.get(shown) ?? {}
    return { name, mc_name, lasts: play_times === -1, isDrawn: battleEffect(mc_name) !== undefined }
  })
  expect(looks.filter(({ lasts, isDrawn }) => !lasts || !isDrawn)).toEqual([])
  // Only the drawing's name counts here: the same drawing at two places would still be the same
  // look.
  expect(new Set(looks.map(({ mc_name }) => mc_name)).size).toBe(statuses.length)
})

test('automatic skills of partners show their names at every level, unless they only strengthen attacks', () => {
  const rows = roster.flatMap(({ id, skills }) =>
    skills.flatMap(([, name], at) => {
      // Skill 1 is the normal attack, so the first listed skill, at index 0, is number 2.
      const skill = skillOf(id, at + 2)
      const isPassive = cfg.get('Skill').get('SkillConfig').get(skill)?.skill_type === SKILL_TYPE.PASSIVE
      const acts = cfg.get('Skill').get('SkillEffect').get(skill)?.values ?? []
      // The level is the cid without its last two digits: 302 belongs to level 3. Rows below 100
      // give level 0 and are left out.
      const levels = new Set(acts.map(({ cid }) => Math.floor(cid / 100)).filter((level) => level > 0))
      const said = acts.filter(({ skill_words }) => skill_words?.[0] === name).map(({ cid }) => Math.floor(cid / 100))
      // One row with the name is enough for a level; its other rows may stay silent.
      return isPassive ? [{ name, missing: [...levels].filter((level) => !said.includes(level)) }] : []
    }),
  )
  expect(rows.length).toBeGreaterThan(10)
  expect(rows.filter(({ missing }) => missing.length > 0)).toEqual([])
})

test('each costume fights in a colour of its own', () => {
  const [skins, looks] = [
    cfg.get('SkillEffect').get('EffectSkinConfig'),
    cfg.get('SkillEffect').get('SkillEffectClient'),
  ]
  const drawn = (look: number) => {
    const { attack_effect = {}, smitten_effect = {} } = looks.get(look) ?? {}
    const names = [...Object.values(attack_effect), ...Object.values(smitten_effect)].map(
      (id) => effects.get(id)?.mc_name ?? '',
    )
    return { names: String(names), isDrawn: names.every((name) => battleEffect(name) !== undefined) }
  }
  // Both lists are sorted as text, which is fine for comparing them. Extra rows fail as well as
  // absent ones.
  expect(skins.keys.map(Number).sort()).toEqual(costumes.map(({ id }) => id).sort())
  for (const { id, name, partner } of costumes) {
    const strike = skillOf(partner, 1)
    const worn = drawn(skins.get(id)?.skin_effect?.[strike] ?? 0)
    // The name stands on both sides only so that a failure tells which costume it was.
    expect([name, worn.isDrawn, worn.names !== drawn(strike).names]).toEqual([name, true, true])
  }
})
