import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { sampleCfg } from '../battle/sampleFight'
import { supportSkillTables } from './skills'

test('skills of companions suit their routines at every level', () => {
  const rows = supportSkillTables.find(({ subTable }) => subTable === 'SkillEffect')
    ?.rows as unknown as SkillEffectRow[]
  expect(rows.flatMap((row) => effectFaults(row, sampleCfg).map((fault) => `${row.id}/${row.cid}: ${fault}`))).toEqual(
    [],
  )
})
