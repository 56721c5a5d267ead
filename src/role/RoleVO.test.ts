/*
 * Checks the hero's record, looks, skills and attributes against small tables. Each test gets a
 * hero rebuilt by beforeEach, with stage.lines collecting the logged errors; the shell test
 * reaches the same hero through the getter on RoleModel.
 */
import { beforeEach, expect, test } from 'vitest'
import { enterGame, type Stage } from '../items/testing'
import { RoleShellVO } from './RoleShellVO'
import { RoleVO } from './RoleVO'

const HP = 1001
const SKIN = 60110010
const OTHER = 60110020

const tables = {
  Attribute: { Attribute: [{ id: HP, attribute_name: '气血' }], Config: {} },
  Prop: { Prop: [] },
  Image: {
    RoleSkin: [
      { id: SKIN, quality: 3, condition: 20701001, attribute: { [HP]: 100 } },
      { id: OTHER, quality: 3 },
    ],
    MountSkin: [],
    BackDecoration: [{ id: 60710001, is_kong: 1 }],
    ImageUpStar: [
      { id: 0, up_value3: 0 },
      { id: 1, up_value3: 0.5, fragment_cost3: 2 },
    ],
  },
  Role: {
    Occupation: [{ id: 12910001, skill: [42000101, 42000102] }],
    Config: { skill_unlock: [0, 2] },
    Refining: [{ id: 0 }],
    RefiningBreak: [{ id: 0, skill_level: [3, 4] }],
    Practice: [{ id: 1, attribute: { [HP]: 1000 } }],
    PracticeBreak: [{ id: 0 }],
    Job: [],
  },
}
const wears = (...looks: readonly [number, number][]) => looks.map(([key, value]) => ({ key, value }))

let stage: Stage
let hero: RoleVO

beforeEach(() => {
  stage = enterGame(tables, {
    RoleModel: {
      // A getter, because enterGame runs before the hero is made, and he needs the tables that it
      // loads.
      get vo() {
        return hero
      },
    },
  })
  hero = new RoleVO({ code: 12910001, level: 1, dresses: wears([SKIN, 1], [OTHER, 0]) })
})

test('a full record names all looks, a partial one only those that changed', () => {
  const skin = hero.getSkin(SKIN)
  // The skin's 100 grows by half at star 1, whose up_value3 is 0.5: 150.
  expect([hero.curDresses, skin?.star, skin?.getAttributes().getValue(HP)]).toEqual([SKIN, 1, '150'])
  hero.update({ dresses: wears([OTHER, 1]) }, true)
  expect([hero.curDresses, hero.getSkins().map(({ star }) => star), hero.level]).toEqual([SKIN, [1, 1], 1])
  // 60110990 has no RoleSkin row, so it is logged and not stored, yet as the first in the list it
  // counts as worn; OTHER is dropped for not being listed.
  hero.update({ code: 12910001, dresses: wears([60110990, 0], [SKIN, 0]) })
  expect([hero.curDresses, hero.getSkins().length, hero.getSkin(SKIN) === skin, skin?.star]).toEqual([
    60110990,
    1,
    true,
    0,
  ])
  expect(stage.lines).toHaveLength(1)
  hero.update({})
  expect([hero.curDresses, hero.getSkins()]).toEqual([0, []])
})

test('a look at the top of its stars costs more than anybody has', () => {
  const [worn, other] = [hero.getSkin(SKIN), hero.getSkin(OTHER)]
  expect(other?.getUpgradeCost(1)).toEqual([[0, 2]])
  // The star table ends at 1, so the worn skin has no next row.
  expect([worn?.getStarCfg(1), worn?.canUpStar(), worn?.getTempByStar(1).star]).toEqual([null, false, -1])
})

test('skills wait for the hero’s break; final values from outside count alone', () => {
  // skill_unlock asks for break 2 in the second slot and the hero is at 0, so the level 4 there
  // shows as 0.
  expect(hero.getCommonSkills().map(([, level]) => level)).toEqual([3, 0])
  expect(hero.getCommonSkills(undefined, true).map(([, level]) => level)).toEqual([3, 4])
  // 1000 from the Practice row of level 1 and 150 from the skin.
  expect(hero.getAttributes().getValue(HP)).toBe('1150')
  hero.setExtraInfo({ attributes: { [HP]: '7' } })
  expect(hero.getAttributes().getValue(HP)).toBe('7')
})

test('a line-up sees the living hero and can’t change it', () => {
  const shell = new RoleShellVO(null)
  hero.update({ level: 5 }, true)
  expect([shell.level, shell.curDresses, shell.getSkin(SKIN)?.star, shell.getTemp().level]).toEqual([5, SKIN, 1, 5])
  shell.update({ level: 9 })
  expect([hero.level, stage.lines]).toEqual([5, ['RoleShellVO-Error => this vo cannot be updated']])
})
