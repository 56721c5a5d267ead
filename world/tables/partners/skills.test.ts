import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { sampleCfg } from '../battle/sampleFight'
import { type SkillKind, skillKinds } from '../battle/skillKinds'
import { statuses, TAUGHT } from '../battle/statuses'
import { roster, skillOf } from './roster'
import { grownAt } from './skillLevels'
import { lessonAt, partnerSkillTables } from './skills'

test('skills suit their routines at every level, and grow', () => {
  const rows = partnerSkillTables.find(({ subTable }) => subTable === 'SkillEffect')
    ?.rows as unknown as SkillEffectRow[]
  const faults = rows.flatMap((row) => effectFaults(row, sampleCfg).map((fault) => `${row.id}/${row.cid}: ${fault}`))
  expect(faults).toEqual([])
  const power = (cid: number) => rows.find((row) => row.id === 42000102 && row.cid === cid)?.power
  const first = power(101) ?? 0
  expect([power(201), power(601)]).toEqual([1.08, 1.4].map((share) => Math.round(share * first)))
  const alike = new Map<string, number>()
  for (const { id, cid, dec } of rows as unknown as { id: number; cid: number; dec: string }[]) {
    if (cid % 100 === 1 && id !== TAUGHT.SATED) {
      alike.set(`${id} ${dec}`, (alike.get(`${id} ${dec}`) ?? 0) + 1)
    }
  }
  expect([...alike].filter(([, levels]) => levels > 1)).toEqual([])
})

test('no two partners have the same effects', () => {
  const sets = roster.map(({ skills }) =>
    skills
      .flatMap(([kind]) => skillKinds[kind](skillOf(12000100, 1)).effects)
      .map(({ sort, status_id }) => `${sort} ${status_id ?? ''}`)
      .sort()
      .join(),
  )
  expect(sets.filter((set, at) => sets.indexOf(set) !== at)).toEqual([])
})

test("a skill's text names each number that levels change, and no other", () => {
  const told = (Object.keys(skillKinds) as SkillKind[]).map((kind) => {
    const { dec, effects } = skillKinds[kind](skillOf(12000100, 1))
    const grown = [...lessonAt(kind, 2), ...effects.map((effect) => grownAt(effect, 2))]
    return [kind, dec.split('#').length - 1, grown.flatMap(({ numbers }) => numbers).length]
  })
  expect(told.filter(([, places, numbers]) => places !== numbers)).toEqual([])
})

test('a skill that a status teaches gains levels with the skill that gives the status', () => {
  const { id } = roster.find(({ name }) => name === '混沌') as (typeof roster)[number]
  const effects = cfg.get('Skill').get('SkillEffect')
  const told = [101, 201, 601].map((cid) => {
    const taught = effects.get(TAUGHT.SATED)?.get(cid) as SkillEffectRow | undefined
    const { dec = '' } = effects.get(skillOf(id, 2))?.get(cid) ?? {}
    return [taught?.power, dec.includes(`${Number(taught?.power) / 10}%`)]
  })
  expect(told).toEqual([3500, 3780, 4900].map((power) => [power, true]))
})

test("a skin's skill is described at the only level at which it fights", () => {
  const taught = cfg
    .get('Partner')
    .get('PartnerSkin')
    .values.flatMap(({ skill }) => skill ?? [])
  expect(taught.length).toBeGreaterThan(0)
  const effects = cfg.get('Skill').get('SkillEffect')
  expect(taught.filter((skill) => Number(effects.get(skill)?.keys.at(-1)) > 200)).toEqual([])
})

test('a skill explains every state that it names', () => {
  const rows = partnerSkillTables.find(({ subTable }) => subTable === 'SkillEffect')?.rows as unknown as {
    id: number
    cid: number
    dec?: string
    dec_tips?: string
  }[]
  const states = statuses.map(({ name }) => name)
  const unexplained = rows.flatMap(({ id, cid, dec = '', dec_tips = '' }) =>
    states.filter((state) => dec.includes(state) && !dec_tips.includes(`${state}：`)).map((state) => [id, cid, state]),
  )
  expect(unexplained).toEqual([])
  expect(rows.find(({ dec }) => dec?.includes('嘲讽'))?.dec_tips).toMatch(/^嘲讽：只能以普攻攻击嘲讽者，持续\d回合。$/)
})
