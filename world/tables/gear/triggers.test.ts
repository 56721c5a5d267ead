import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { openBattle } from '../../../src/battle/runBattle'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { idleEffects } from '../battle/idleEffects'
import { sampleFight } from '../battle/sampleFight'
import { STATUS } from '../battle/statuses'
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

test('a hidden unit still gets the shield, the fury and the healing of its own soul skills', () => {
  const live = openBattle(sampleFight(49900001, 49900002, 1), tables)
  live.step()
  const [unit] = live.field.challenge_team.stance
  const effects = [0, 1, 4].flatMap((place) => unit?.make_skill(triggerId(place, BEST), 1)?.passive_effect ?? [])
  effects[0]?.give(effects[0].owner, STATUS.HIDDEN)
  expect(unit?.has_status(STATUS.HIDDEN)).toBe(1)
  expect(effects.map((effect) => effect.scan())).toEqual([[unit], [unit], [unit]])
  live.close()
})
