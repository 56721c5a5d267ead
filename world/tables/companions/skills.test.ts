/*
 * Checks the skills built for fairies, matrices and divine powers, partly by comparing table rows
 * and partly by running sample fights and looking for skill ids in the reports. Several tests
 * collect offenders in a list and expect it to be empty, so a failure names them. The fights read
 * one store of tables, and their companions are put together by hand from a companion's id.
 */
import '../../../src/skills/routines'
import { expect, test } from 'vitest'
import type { SkillEffectRow } from '../../../src/battle/BattleCfg'
import type { UnitRecord } from '../../../src/battle/BattleInput'
import { runBattle } from '../../../src/battle/runBattle'
import { StoreCfg } from '../../../src/battle/StoreCfg'
import { effectFaults } from '../../../src/skills/effectFaults'
import { cfg } from '../../config'
import { idleEffects } from '../battle/idleEffects'
import { sampleFight } from '../battle/sampleFight'
import { TAUGHT } from '../battle/statuses'
import { fairyDesigns } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { powerDesigns } from './designs/powers'
import { supportSkills, supportSkillTables } from './skills'

const tables = new StoreCfg(cfg)

test('skills of fairies and matrices suit their routines at every level', () => {
  const rows = supportSkillTables.find(({ subTable }) => subTable === 'SkillEffect')
    ?.rows as unknown as SkillEffectRow[]
  expect(rows.flatMap((row) => effectFaults(row, tables).map((fault) => `${row.id}/${row.cid}: ${fault}`))).toEqual([])
})

test('each level of a skill brings more than the one before', () => {
  // The description hangs on the first effect of a level, so four levels bring four of them. Fewer
  // than 4 different ones mean that two levels read alike, even if a number that the words leave
  // out has grown.
  const alike = supportSkills.flatMap(({ name, effects }) => {
    const words = effects.flatMap(({ dec }) => dec ?? [])
    return new Set(words).size < 4 ? [name, ...words] : []
  })
  expect(alike).toEqual([])
})

test('no two fairies, divine powers or matrices do the same', () => {
  const deeds = new Map<number, string[]>()
  for (const { id, effects } of supportSkills) {
    const owner = Math.floor(id / 100)
    // Cids from 100 to 199 are the first level; this leaves out the templates below 100 and the
    // higher levels.
    const own = effects.filter(({ cid = 0 }) => Math.floor(cid / 100) === 1)
    deeds.set(owner, [...(deeds.get(owner) ?? []), ...own.map(({ sort, status_id }) => `${sort} ${status_id ?? ''}`)])
  }
  // Only routines and statuses count here, so two companions with the same set clash even if their
  // numbers differ.
  const sets = [...deeds.values()].map((all) => [...new Set(all)].sort().join())
  expect(sets.filter((set, at) => sets.indexOf(set) !== at)).toEqual([])
})

test('each effect of a companion does something in some fight', () => {
  const ids = supportSkills.map(({ id }) => id)
  const unit = (pos: number, code: number): UnitRecord => {
    // Without their last two digits, a skill's id and the companion's id plus 30,000,000 are the
    // same: 12200700 owns the skills from 42200700 to 42200799.
    const own = ids.filter((id) => Math.floor(id / 100) === Math.floor((code + 30_000_000) / 100))
    const slot_skills = own.map((id) => [id, 1] as const)
    return { pos, code, base_attribute: {}, skills: Object.fromEntries(slot_skills), slot_skills }
  }
  // Wraps round the list, so a high fight number still finds a design. Powers come in threes:
  // fight 0 takes places 1 to 3, fight 1 places 4 to 6.
  const chosen = (designs: readonly { readonly id: number }[], at: number) => designs[at % designs.length]?.id ?? 0
  const beside = (fight: number) => ({
    beauty_stance: [unit(1, chosen(fairyDesigns, fight))],
    matrix_stance: [unit(1, chosen(matrixDesigns, fight))],
    couple_stance: [1, 2, 3].map((pos) => unit(pos, chosen(powerDesigns, fight * 3 + pos))),
  })
  expect(idleEffects([...ids, TAUGHT.GATE], { beside, cfg: tables })).toEqual([])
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
  const { waves } = runBattle(fight, tables)
  const report = JSON.stringify(waves)
  const used = [fairy, matrix].map((unit) => unit?.slot_skills.filter(([id]) => report.includes(String(id))).length)
  expect(used).toEqual([4, 4])
})

test('each matrix also works in the second place', () => {
  const idle = cfg
    .get('Matrix')
    .get('Matrix')
    .values.filter(({ id, skill_help = 0 }) => {
      // Each matrix needs a fight of its own, since the stances are written into it.
      const fight = sampleFight(49900001, 49900002, 3)
      const helper = {
        pos: 2,
        code: id,
        base_attribute: {},
        skills: { [skill_help]: 1 },
        slot_skills: [[skill_help, 1]],
      }
      Object.assign(fight.challenge_team, { beauty_stance: [], matrix_stance: [helper], couple_stance: [] })
      return !JSON.stringify(runBattle(fight, tables).waves).includes(String(skill_help))
    })
  expect(idle.map(({ name }) => name)).toEqual([])
})

test.each([
  ['fairies', () => cfg.get('Fairy').get('Fairy').values, () => cfg.get('Fairy').get('Star').getLast()],
  ['matrices', () => cfg.get('Matrix').get('Matrix').values, () => cfg.get('Matrix').get('Star').getLast()],
])('stars bring every level of the skills of %s', (_, all, lastStar) => {
  const last = lastStar()
  const effects = cfg.get('Skill').get('SkillEffect')
  for (const { skills = [], skill_help, quality = 0 } of all()) {
    // The hundreds of a cid are its level, so the last key tells the highest one: 401 gives 4. The
    // help skill stands last, as skill_help_up does below.
    const levels = [...skills, skill_help ?? 0].map((id) => Math.floor(Number(effects.get(id)?.keys.at(-1)) / 100))
    expect([...(last?.[`skill_up${quality}`] ?? []), last?.[`skill_help_up${quality}`]]).toEqual(levels)
  }
})
