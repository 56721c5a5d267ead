import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { runBattle } from '../../../src/battle/runBattle'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { sampleCfg, sampleFight } from '../battle/sampleFight'
import { supportSkills, supportSkillTables } from './skills'

test('skills of fairies and matrices suit their routines at every level', () => {
  const rows = supportSkillTables.find(({ subTable }) => subTable === 'SkillEffect')
    ?.rows as unknown as SkillEffectRow[]
  expect(rows.flatMap((row) => effectFaults(row, sampleCfg).map((fault) => `${row.id}/${row.cid}: ${fault}`))).toEqual(
    [],
  )
})

test('a matrix opens the fight and goes on working; a fairy uses her skills in turn', () => {
  const fight = sampleFight(49900001, 49900002, 3)
  const skillsOf = (owner: number) =>
    supportSkills.filter(({ id }) => Math.floor(id / 100) === Math.floor((owner + 30_000_000) / 100))
  const [fairy, matrix] = [12200700, 12300600].map((code) => {
    const slots = skillsOf(code)
      .slice(0, 4)
      .map(({ id }) => [id, 4] as const)
    return { pos: 1, code, base_attribute: {}, skills: Object.fromEntries(slots), slot_skills: slots }
  })
  Object.assign(fight.challenge_team, { beauty_stance: [fairy], matrix_stance: [matrix], couple_stance: [] })
  const { waves } = runBattle(fight, new StoreCfg(cfg))
  const report = JSON.stringify(waves)
  const used = [fairy, matrix].map((unit) => unit?.slot_skills.filter(([id]) => report.includes(String(id))).length)
  expect(used).toEqual([4, 4])
})
