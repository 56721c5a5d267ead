import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { idleEffects } from '../battle/idleEffects'
import { triggerId, triggerPlaces } from '../souls/skills'

const tables = new StoreCfg(cfg)
/** the skills that artifacts of the highest quality and souls give */
const artifacts = cfg
  .get('Equip')
  .get('EquipTreasure')
  .values.flatMap(({ quality = 0, skill_id: [first = 0] = [] }) => (quality === 6 || quality < 5 ? [first] : []))
  .filter((skill) => skill > 0)
const BEST = 5
const ids = [...new Set(artifacts), ...triggerPlaces.map((place) => triggerId(place, BEST))]

test('skills of gear suit their routines, and each does something in some fight', () => {
  const rows = ids.flatMap((id) => (tables.group('SkillEffect', id) ?? []) as readonly SkillEffectRow[])
  expect(rows.flatMap((row) => effectFaults(row, tables).map((fault) => `${row.id}: ${fault}`))).toEqual([])
  expect(idleEffects(ids, { cfg: tables })).toEqual([])
})

test('no two families of artifacts teach the same', () => {
  const sorts = [...new Set(artifacts)].map((id) => [id % 1000, tables.group('SkillEffect', id)?.[0]?.sort] as const)
  const families = new Map(sorts)
  expect(families.size).toBe(7)
  expect(new Set(families.values()).size).toBe(families.size)
})
