import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { lineUpOf } from '../../lineUps'
import { visit } from '../../testing'
import { idleEffects } from '../battle/idleEffects'
import { guardianSkill } from './guardians'
import { roster } from './roster'

const guardians = roster.filter(({ id }) => guardianSkill(id))

test('each race has a guardian, whose skill has an effect in fights', () => {
  expect(guardians.map(({ camp }) => camp).sort()).toEqual([1, 2, 3, 4, 5])
  const tables = new StoreCfg(cfg)
  const ids = guardians.map(({ id }) => guardianSkill(id) as number)
  const rows = ids.flatMap((id) => (tables.group('SkillEffect', id) ?? []) as readonly SkillEffectRow[])
  expect(rows.flatMap((row) => effectFaults(row, tables))).toEqual([])
  expect(idleEffects(ids, { cfg: tables })).toEqual([])
})

test('a guardian fights with this skill once his first bond is made', () => {
  const visitor = visit({ gm: true })
  const { player, state } = visitor
  const { id } = guardians.find(({ name }) => name === '应龙') as (typeof guardians)[number]
  const { relation } = cfg.get('Partner').get('PartnerRelation').get(id)?.get(1) ?? { relation: [] }
  visitor.ask(Ask.gmThings, { items: [id, ...relation].map((key) => ({ key, value: 1 })) })
  const [place] = state.formations[1]?.formation_data ?? []
  if (place) {
    place.value = id
  }
  const knows = () =>
    lineUpOf(player)
      .stance.find(({ code }) => code === id)
      ?.skills.some(({ key }) => key === guardianSkill(id))
  expect(knows()).toBe(false)
  visitor.ask(Ask.raisePartnerFetter, { code: id, cid: 1 })
  expect(knows()).toBe(true)
})
