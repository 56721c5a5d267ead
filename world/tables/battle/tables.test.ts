import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import { effectFaults } from '../../../src/skills/effectFaults'
import { battleRows } from '.'
import { sampleCfg } from './sampleFight'

test('every skill effect of the tables suits its routine', () => {
  const faults = battleRows.Skill.SkillEffect.flatMap((row) =>
    effectFaults(row, sampleCfg).map((fault) => `${row.id}/${row.cid} ${row.name}: ${fault}`),
  )
  expect(faults).toEqual([])
})

test('every skill that units and statuses name is there', () => {
  const named = [
    ...battleRows.Partner.Partner.flatMap(({ skill = [], normal_attack }) => [...skill, normal_attack]),
    ...battleRows.Skill.StatusEffect.flatMap(({ type, type_supplement = [] }) => (type === 1 ? type_supplement : [])),
  ]
  // those that begin with 7 give attributes and never enter a battle
  const fought = named.filter((id) => !String(id).startsWith('7'))
  expect(fought.filter((id) => !sampleCfg.row('Skill', 'SkillConfig', id ?? 0))).toEqual([])
})
