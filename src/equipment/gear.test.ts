/*
 * Checks the rules of equipment, life cases, plaids, souls, artifacts, relics and suits against
 * small tables written by hand. The tables are loaded into a new stage before each test, and the
 * expected numbers follow from their rows, so changing a row can break several tests. Many tests
 * build an object from plain data, update it and read the derived values. An update with true as
 * second argument merges the given fields into the object, while one without it replaces the whole
 * state.
 */
import { beforeEach, expect, test } from 'vitest'
import { enterGame, type Stage } from '../items/testing'
import { RelicVO } from '../treasures/RelicVO'
import { TreasuredVO } from '../treasures/TreasuredVO'
import { EquipEnum } from './EquipEnum'
import { EquipVO } from './EquipVO'
import { LifeCaseVO } from './LifeCaseVO'
import { PlaidVO } from './PlaidVO'
import { SoulVO } from './SoulVO'
import { suitSteps } from './suitSteps'

const HP = 1001
const ATTACK = 1002
/**
 * Shared by the star tables of artifacts and relics. The attributes are factors added to 1: at
 * star 2 they are 1 and 0.2, so a base of 100 becomes 200 and a base of 10 becomes 12. From star 2
 * on the first skill has level 1, while the second stays at 0.
 */
const starRows = [0, 1, 2, 3, 4].map((id) => ({
  id,
  attribute_1: id * 0.5,
  attribute_2: id * 0.1,
  skill_level: [id > 1 ? 1 : 0, 0],
}))
/**
 * Level 2 of the essence gives 2 attack, and the second break row asks for level 2, so an essence
 * of level 2 and break level 0 is ready to break.
 */
const essences = {
  EquipEssence: [{ id: 1, name: '攻', skill_id_1: [70000100, 70000200], skill_id_2: [70000300] }],
  EquipEssenceUp: [0, 1, 2].map((id) => ({ id, attribute: { [ATTACK]: id } })),
  EquipEssenceBreak: [
    { id: 0, lv: 0, skill_lv: [1, 0] },
    { id: 1, lv: 2, skill_lv: [3, 1], attribute: { [HP]: 7 } },
  ],
}

/**
 * Numbers are chosen so that a sum shows its sources: upgrades give tens of attack, breaks give
 * hundreds and tempered lines give units.
 */
const tables = {
  Attribute: { Attribute: [HP, ATTACK].map((id) => ({ id, attribute_name: String(id) })), Config: {} },
  MonsterSoul: {
    MonsterSoul: [
      { id: 38030100, hole: 2 },
      { id: 38030200, hole: 1 },
    ],
  },
  Equip: {
    Equip: [
      { id: 31011000, part: 1, name: '剑' },
      { id: 31021000, part: 2 },
    ],
    EquipUpgrade: [1, 2, 3].map((id) => ({ id, attribute_1: { [ATTACK]: 10 * id } })),
    EquipBreak: [0, 1].map((id) => ({ id, attribute_1: { [ATTACK]: 100 * id } })),
    EquipSuit: [1, 2].flatMap((id) => [2, 4].map((cid) => ({ id, cid }))),
    EquipLife: [
      { id: 33000100, quality: 1, name: '丹' },
      { id: 33000200, quality: 2 },
    ],
    EquipLifeUpgrade: [
      { id: 33000100, cid: 0 },
      { id: 33000100, cid: 1 },
      { id: 33000200, cid: 0 },
    ],
    EquipLifeAtt: [
      { id: 5, cid: 1, attribute_0: { [HP]: 1 }, attribute_1: { [HP]: 2 } },
      { id: 5, cid: 2, attribute_0: { [HP]: 3 } },
    ],
    EquipPlaid: [1, 2].map((cid) => ({ id: 34000300, cid, type: 3, quality: cid, attribute_1: { [HP]: 5 * cid } })),
    EquipSoul: [0, 1].map((cid) => ({ id: 35000100, cid, quality: 3, name: '火' })),
    EquipFlame: [{ id: 35100100, quality: 4, skill_id: [70000500] }],
    EquipTreasure: [
      {
        id: 32000100,
        name: '钟',
        quality: 4,
        attribute_1: { [ATTACK]: 100 },
        attribute_2: { [HP]: 10 },
        skill_id: [70000100, 70000200],
      },
      { id: 32000200, quality: 5 },
      { id: 32000300, quality: 6 },
    ],
    EquipRelic: [{ id: 36000100, quality: 4 }],
    EquipTreasureStar: starRows,
    EquipRelicStar: starRows,
    EquipTreasureUpgrade: [
      { id: 1, level: 1 },
      { id: 2, level: 2, break_limit: 0 },
      { id: 3, level: 2, break_limit: 1 },
    ],
    EquipSpirit: [
      { id: 37000100, cid: 1, hole_type: 1, name: '风', attribute: { [HP]: 4 } },
      { id: 37000200, cid: 1, hole_type: 2 },
    ],
    ...essences,
    EquipRelicEssence: [],
    Config: {
      quench_unlock: 2,
      soul_slot: 2,
      awake_limit: [3, 4],
      relic_awake_limit: [3, 4],
      dog_food: [],
      lv_limit: [1, 2, 3],
    },
  },
}

/**
 * Kept outside the hook because the test of the wrong hole reads the lines reported during its
 * run.
 */
let stage: Stage
beforeEach(() => {
  stage = enterGame(tables)
})

test('slots are numbered as in the tables, and a caller can change the lists that he gets', () => {
  expect([EquipEnum.getAllParts(), EquipEnum.getAllIndexes(), EquipEnum.getAllHoles()]).toEqual([
    [1, 2],
    [1, 2],
    [1, 2],
  ])
  // The push reaches only the returned list, as the next call still gives two entries.
  EquipEnum.getAllBeasts().push(9)
  expect(EquipEnum.getAllBeasts()).toEqual([1, 2])
})

test('tempering needs a level, and counts every line', () => {
  const lines = [2, 3].map((value) => ({ key: ATTACK, value: String(value), quality: 1, is_lock: 0 }))
  const sword = new EquipVO({ code: 31011000, level: 1, break_level: 1, attribute_list: lines })
  const attack = (options?: { noQuench?: boolean; all?: boolean }) => sword.getAttributes(options).getValue(ATTACK)
  // Level 1 gives 10 and break level 1 gives 100. The lines worth 2 and 3 stay out, because
  // quench_unlock is 2.
  expect([attack(), sword.quality, sword.getSuitCfgs()?.keys]).toEqual(['110', 1, ['2', '4']])
  sword.update({ level: 2 }, true)
  // At level 2 the sum is 20 + 100 + 2 + 3 = 125. With noQuench the 5 from the lines is left out,
  // but all brings it back even when both options are set.
  expect([attack(), attack({ noQuench: true }), attack({ noQuench: true, all: true })]).toEqual(['125', '120', '125'])
  // The preview is a separate object, so the sword stays at level 2. Level 3 is the last upgrade
  // row, hence null for the one after it.
  expect([sword.getTempByLv(1).level, sword.level, new EquipVO({ level: 3 }).getLvCfg(1)]).toEqual([3, 2, null])
})

test('a life case continues with the next code, up to the last one', () => {
  const core = new LifeCaseVO({ code: 33000100, level: 0, attribute: 5 })
  expect(core.getNextLvCfg()).toMatchObject({ id: 33000100, cid: 1 })
  core.update({ level: 1 }, true)
  // The first code has rows for cid 0 and 1 only, so after level 1 the next step is row 0 of the
  // following code.
  expect(core.getNextLvCfg()).toMatchObject({ id: 33000200, cid: 0 })
  // HP is 2 because level 1 reads attribute_1 of the row with id 5 and cid 1.
  expect([core.getNextAttrCfg()?.cid, core.getAttributes().getValue(HP), core.isFullLv()]).toEqual([2, '2', false])
  expect(new LifeCaseVO({ code: 33000200 }).isFullLv()).toBe(true)
})

test('an empty plaid slot knows its number, a full one its highest level', () => {
  const slot = new PlaidVO({ code: 34000300 })
  expect([slot.slot, slot.getValid(), slot.isReal, slot.quality]).toEqual([3, null, false, 0])
  slot.update({ code: 34000300, level: 2, plaid_id: 9 })
  // Level 2 picks the row with cid 2, whose HP is 5 * 2 = 10.
  expect([slot.quality, slot.getTempByLevel(1).getValid(), slot.getAttributes().getValue(HP)]).toEqual([2, null, '10'])
})

test('a soul keeps its flame', () => {
  // The wearer and the list refer to each other. This works because getSouls reads slots only when
  // it is called; a call from the constructor of SoulVO would come before slots has its value and
  // throw.
  const wearer = { code: 12000100, name: '', owner: null, getSouls: (): SoulVO[] => slots }
  const slots: SoulVO[] = [new SoulVO({}, wearer), new SoulVO({}, wearer)]
  const [, soul] = slots as [SoulVO, SoulVO]
  soul.update({
    code: 35000100,
    star: 1,
    soul_id: 4,
    skills: [{ key: 70000100, value: 2 }],
    soul_fire: { uid: 8, code: 35100100, new_code: 0 },
  })
  // The index is the place among the wearer's souls, counted from 1, and -1 for a soul without a
  // wearer.
  expect([soul.index, soul.star, new SoulVO({ code: 35000100 }).index]).toEqual([2, 1, -1])
  // The soul's own skills come first, followed by the skill of its flame at level 1.
  expect(soul.getSkills()).toEqual([
    [70000100, 2],
    [70000500, 1],
  ])
  expect(soul.clone().getFlame()?.uid).toBe(8)
  // A merge that doesn't mention soul_fire keeps the flame, while the full update below drops it.
  soul.update({ star: 0 }, true)
  expect(soul.getFlame()?.uid).toBe(8)
  soul.update({})
  expect([soul.getFlame(), soul.getSkills(), soul.getValid()]).toEqual([null, [], null])
})

test('how far an artifact can go depends on its quality', () => {
  const at = (code: number, star: number) => new TreasuredVO({ code, star })
  // Qualities 4, 5 and 6 are full at star 2, 3 and 4. The star table ends at 4, and a copy one
  // star beyond it reports star 0.
  expect([at(32000100, 1).isFullStar, at(32000100, 2).isFullStar, at(32000100, 2).maxStar]).toEqual([false, true, 3])
  expect([at(32000200, 2).isFullStar, at(32000200, 3).isFullStar]).toEqual([false, true])
  expect([at(32000300, 3).isFullStar, at(32000300, 4).isFullStar, at(32000300, 4).getTempByStar(1).star]).toEqual([
    false,
    true,
    0,
  ])
  expect([at(32000300, 2).awake, at(32000300, 1).awake]).toEqual([true, false])
  // Level 2 has two upgrade rows, with break limits 0 and 1, so a break lies between them.
  expect([new TreasuredVO({ level: 2 }).canBreak, new TreasuredVO({ level: 1 }).nextBreak]).toEqual([true, 1])
})

test('an artifact adds its own attributes, and those of its spirits and its essence', () => {
  const wind = { pos: 1, spirit: { code: 37000100, level: 1, spirit_id: 5 } }
  const essence = {
    essence_id: 1,
    level: 2,
    break_level: 0,
    skills: [
      { key: 1, value: 2 },
      { key: 2, value: 0 },
    ],
  }
  const bell = new TreasuredVO({ code: 32000100, star: 2, spirits: [wind], essence })
  expect(bell.getAttributes().toJSON(true)).toEqual({ [ATTACK]: '200', [HP]: '12' })
  // Compared with the line above, the essence adds 2 attack and the spirit adds 4 HP.
  expect(bell.getAttributes(true).toJSON(true)).toEqual({ [ATTACK]: '202', [HP]: '16' })
  expect(bell.getSkills()).toEqual([[70000100, 1]])
  // The full list also holds skills of level 0 and the essence's choices, which carry their place
  // as third entry. Key 1 with value 2 picks the second id of skill_id_1, and key 2 with value 0
  // is an empty choice.
  expect(bell.getSkills(true, true)).toEqual([
    [70000100, 1],
    [70000200, 0],
    [70000200, 1, 1],
    [0, 0, 2],
  ])
  // An empty hole gives null, or with true an empty spirit that knows its hole.
  expect([bell.getEssence()?.canBreak, bell.getSpirit(2), bell.getSpirit(2, true)?.hole]).toEqual([true, null, 2])
  bell.update({ star: 1 }, true)
  expect([bell.getSpirit(1)?.spirit_id, bell.getEssence()?.level]).toEqual([5, 2])
  // Copied before the full update, to show that clearing the original leaves the copy's spirits
  // alone.
  const copy = bell.clone()
  bell.update({ code: 32000100, star: 1 })
  expect([bell.getSpirits(false, false), bell.getEssence(), copy.getSpirit(1)?.spirit_id]).toEqual([[], null, 5])
})

test('a spirit in the wrong hole is reported and left out', () => {
  const spirit = (pos: number, code: number) => ({ pos, spirit: { code, level: 1, spirit_id: pos } })
  // The first spirit belongs in hole 1 and the second has no row in the table, so both are
  // reported. The third fits hole 2 and stays.
  const relic = new RelicVO({
    code: 36000100,
    spirits: [spirit(2, 37000100), spirit(2, 37000900), spirit(2, 37000200)],
  })
  expect(relic.getSpirits(false, false).map(({ code }) => code)).toEqual([37000200])
  expect(stage.lines).toHaveLength(2)
  expect(stage.lines[0]).toMatch(/RelicVO-Error => spirit .*set into wrong hole 2/)
})

test('a piece that breaks never takes the bonus of a suit from its partner', () => {
  // Weighs a step mainly by its number of pieces and then by the suit's id. For breaks 2, 2, 1, 1
  // the steps are worth 22 and 41, so 63.
  const worth = (breaks: readonly number[]) =>
    suitSteps(breaks).reduce((sum, { cid, id = 0 }) => sum + 10 * cid + id, 0)
  // Each pair raises one more piece from break level 1 to 2, and the worth must not fall on the
  // way.
  for (const [before, after] of [
    [
      [1, 1, 1, 1],
      [2, 1, 1, 1],
    ],
    [
      [2, 1, 1, 1],
      [2, 2, 1, 1],
    ],
    [
      [2, 2, 1, 1],
      [2, 2, 2, 1],
    ],
    [
      [2, 2, 2, 1],
      [2, 2, 2, 2],
    ],
  ] as const) {
    expect(worth(after)).toBeGreaterThanOrEqual(worth(before))
  }
  // Two pieces at level 2 fill the first step of suit 2, and all four count towards the larger
  // step of suit 1.
  expect(suitSteps([2, 2, 1, 1]).map(({ id, cid }) => [id, cid])).toEqual([
    [2, 2],
    [1, 4],
  ])
})
