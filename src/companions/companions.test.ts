/*
 * Runs the companion models against small tables and checks growth, badges and attributes. Before
 * each test a new game is entered with those tables; a test then fills the bag with `hold`, feeds
 * records in through the models' own setters, and reads the results from the models or from what
 * the stage has recorded. The expected numbers follow from the tables, so a change there shifts
 * results in several tests.
 */
import { beforeEach, expect, test } from 'vitest'
import { LING_QI } from '../app/items/things'
import { models } from '../app/registry'
import { workOutBadges } from '../app/testing'
import { BAG_TYPE } from '../items/BagEnum'
import { BagModel } from '../items/BagModel'
import { enterGame, type Stage } from '../items/testing'
import '../role/feature'
import { BeastSoulVO } from '../equipment/BeastSoulVO'
import { BeautyModel, BeautyVal } from './BeautyModel'
import { BeautyShellVO } from './BeautyShellVO'
import { FairyModel } from './FairyModel'
import { PreciousModel } from './PreciousModel'

const HP = 1001
const ATTACK = 1002
const BEAUTY = 12100100
const FAIRY = 12200100
const TREASURE = 12400100

/**
 * Gives rows 0 to `last`, each level adding half of the base. lv_id changes from 0 to 1 at level
 * 4, which is where the fairy test expects a break.
 */
const levels = (last: number) =>
  Array.from({ length: last + 1 }, (_, id) => ({
    id,
    attribute_plus: id * 0.5,
    upgrade_cost5: [[LING_QI, 10]],
    lv_id: id > 3 ? 1 : 0,
  }))
/**
 * Star n costs n fragments, except star 0, which costs 1 because of the fallback.
 */
const stars = (last: number) =>
  Array.from({ length: last + 1 }, (_, id) => ({ id, star_attribute: id, fragment_cost5: id || 1 }))

/**
 * The treasure has two amounts in add_attribute but one entry in add_limit, so at star 2 the limit
 * comes from the last entry while the amount is the second.
 */
const tables = {
  Attribute: { Attribute: [HP, ATTACK].map((id) => ({ id, attribute_name: String(id) })), Config: {} },
  Prop: {
    Prop: [
      { id: LING_QI, mark: BAG_TYPE.COIN },
      { id: 22100100, mark: BAG_TYPE.BEAUTY, image: BEAUTY },
      { id: 22400100, mark: BAG_TYPE.PRECIOUS, image: TREASURE },
    ],
  },
  Beauty: {
    Beauty: [{ id: BEAUTY, name: '织霞', quality: 5, attribute: { [HP]: 100 }, attribute_rare: { [ATTACK]: 10 } }],
    BeautyLv: levels(20),
    BeautyStar: stars(12),
    LawLv: [0, 1, 2, 3].map((id) => ({ id, restrict: id, upgrade_cost5: [[LING_QI, 1]] })),
    fetter: [],
    Config: {
      unlock: { 5: 3 },
      max_lv: { 5: 15 },
      upgrade_number: [1, 5, 10],
      restrict: [8, 10],
      star_limit_5: { 5: 1, 10: 2 },
    },
  },
  Fairy: {
    Fairy: [{ id: FAIRY, quality: 5, skills: [42200101, 42200102], skill_help: 42200103 }],
    Lv: levels(9),
    BreakLv: [
      { id: 0, skill_level: [1, 1] },
      { id: 1, break_cost: [[LING_QI, 500]] },
    ],
    Star: stars(2).map((row) => ({ ...row, skill_up5: [2, 1], skill_help_up5: 1 })),
    Talent: [],
    Config: { skill_slots: [1, 2], unlock: {}, max_lv: { 5: 9 }, upgrade_number: [1, 5], restrict: [2] },
  },
  Precious: {
    Precious: [
      {
        id: TREASURE,
        quality: 5,
        task_num: 10,
        max: 50,
        att_id: HP,
        add_attribute: [3, 4],
        add_limit: [2],
        attribute_1: { [ATTACK]: 10 },
      },
    ],
    PreciousStar: [
      { id: 1, star_cost_5: 4 },
      { id: 2, star_cost_5: 5, attribute_1: 1 },
    ],
    PreciousUp: [{ id: 0 }, { id: 1, upgrade_cost_5: [[LING_QI, 1]], attribute_1: 0.5 }],
  },
}

let stage: Stage
let flyCnt = 0
const hold = (code: number, count: number) => BagModel.ins.updateItem({ code, count: String(count) })

beforeEach(() => {
  flyCnt = 0
  const server = {
    // A getter, because the tests change flyCnt after the game is entered; a plain property would
    // stay at 0.
    get flyCnt() {
      return flyCnt
    },
  }
  stage = enterGame(tables, {
    ServerModel: server,
    BeautyModel: { getVoByCode: (code: number) => BeautyModel.ins.getVoByCode(code) },
  })
})

/**
 * Sends a whole record with zeros for what is not named: beauty({ level_id: 15 }) also sets star
 * and law level to 0. Calling it again updates the divine power that is already owned.
 */
const beauty = (more: object = {}) => {
  BeautyModel.ins.setBeautyData({ couple: { code: BEAUTY, level_id: 0, star: 0, rule_level: 0, ...more } })
  return BeautyModel.ins.getVoByCode(BEAUTY) as NonNullable<ReturnType<BeautyModel['getVoByCode']>>
}

test('a divine power grows in the largest batch that the bag covers', () => {
  beauty()
  const plan = (gold: number) => {
    hold(LING_QI, gold)
    const { upLevel, cost } = BeautyModel.ins.getCanUpLvByCode(BEAUTY)
    return [upLevel, cost[0]?.[1]]
  }
  // A level costs 10 and the batches are 1, 5 and 10. An empty bag still yields the smallest batch
  // with its price; 70 covers 5 levels for 50 but not 10 for 100, and 120 covers all 10.
  expect([plan(0), plan(70), plan(120)]).toEqual([
    [1, 10],
    [5, 50],
    [10, 100],
  ])
  // Level 15 is the maximum for quality 5, so even a full bag allows no further level.
  beauty({ level_id: 15 })
  expect(plan(500)[0]).toBe(0)
})

test('merges of the server raise the star cap', () => {
  const power = beauty({ star: 8 })
  // Without merges the cap is 8, the first entry of restrict. At the cap there is no next star
  // row, and the price is reported as -1.
  expect([power.getStarCfg(1), power.getNextStarChips()]).toEqual([null, -1])
  // One merge moves the cap to 10, so star 9 opens at a cost of 9.
  flyCnt = 1
  expect([power.getStarCfg(1)?.id, power.getNextStarChips(), BeautyModel.ins.maxStar]).toEqual([9, 9, 10])
  // A count beyond the two entries of restrict gives 8 again.
  flyCnt = 5
  expect(BeautyModel.ins.maxStar).toBe(8)
  // star_limit_5 adds 1 to the quality from star 5 and 2 from star 10, so star 9 still counts as
  // 6.
  expect([4, 5, 9, 10].map((star) => beauty({ star }).newQuality)).toEqual([5, 6, 6, 7])
})

test('law levels need stars', () => {
  hold(LING_QI, 9)
  beauty({ star: 1 })
  // Law level 1 requires one star, which is there, so no star is reported as lacking. The next
  // level requires two, and limitStar then names that number, although the bag could pay.
  expect(BeautyModel.ins.getRuleUpByCode(BEAUTY)).toMatchObject({ upLevel: 1, limitStar: 0, canUp: true })
  beauty({ star: 1, rule_level: 1 })
  expect(BeautyModel.ins.getRuleUpByCode(BEAUTY)).toMatchObject({ upLevel: 0, limitStar: 2, canUp: false })
})

test('level and star multiply each other, and a line-up sees the living object', () => {
  const power = beauty({ level_id: 2, star: 1 })
  // 100 × (1 + 1) × (1 + 1), and the rare part by the star alone
  expect(power.getAttributes().toJSON(true)).toEqual({ [HP]: '400', [ATTACK]: '20' })
  // The shell gets nothing but a code and reads level and star from the owned divine power, which
  // is why it follows the next record by itself.
  const shell = new BeautyShellVO(BEAUTY)
  expect([shell.level, shell.name, shell.getAttributes().getValue(HP)]).toEqual([2, '织霞', '400'])
  beauty({ level_id: 3, star: 1 })
  expect([power.level, shell.level, shell.getTempByStar(1).star]).toEqual([3, 3, 2])
  // A write to the shell is refused with a log line. Star 1 also shows that the preview at star 2
  // left the shell unchanged.
  shell.update({ star: 5 })
  expect([shell.star, stage.lines.at(-1)]).toEqual([1, 'BeautyShellVO-Error => this vo cannot be updated'])
  expect([new BeautyShellVO(0).code, new BeautyShellVO(0).getValid()]).toEqual([0, null])
})

test('enough chips to unlock a companion light the badge', () => {
  const lit = () => {
    // The checks have to be run before the count is read, as a change in the bag is not assumed to
    // do so by itself.
    workOutBadges(BeautyModel.ins)
    return stage.badges.get(BeautyVal.Red.unlock)?.count
  }
  hold(22100100, 2)
  expect(lit()).toBe(0)
  hold(22100100, 3)
  expect(lit()).toBe(1)
  // Once owned, the divine power can no longer be unlocked, so the same 3 chips put the badge out.
  beauty()
  expect(lit()).toBe(0)
})

test('a fairy needs a break before further levels, and its position decides its skills', () => {
  const fairy = (more: object) => {
    const record = {
      code: FAIRY,
      level: 0,
      break_level: 0,
      star: 0,
      talents: [],
      skills: [{ key: 2, value: 42200101 }],
      ...more,
    }
    FairyModel.ins.setOneFairy({ fairy: record })
    return FairyModel.ins.getCanUpLvByCode(FAIRY)
  }
  hold(LING_QI, 1000)
  // the fourth level lies beyond the break
  expect(fairy({ level: 0 })).toMatchObject({ upLevel: 1, isBreak: false })
  // At level 3 the next step is the break itself, paid with its own price of 500. With the break
  // done, the batch of 5 leads to level 8, still below the maximum of 9.
  expect(fairy({ level: 3 })).toMatchObject({ upLevel: 1, isBreak: true, cost: [[LING_QI, 500]] })
  expect(fairy({ level: 3, break_level: 1 })).toMatchObject({ upLevel: 5, isBreak: false })
  const vo = FairyModel.ins.getVoByCode(FAIRY)
  fairy({ level: 1 })
  // Place 1 shows both skill slots, the first empty because the record fills slot 2 alone. Place 2
  // offers just the helping skill, and place 9 none.
  expect([1, 2, 9].map((place) => vo?.getUseSkills(place))).toEqual([
    [
      [0, 0],
      [42200101, 2],
    ],
    [[42200103, 0]],
    [],
  ])
})

test('a treasure counts batches of tasks', () => {
  const treasure = (tasks: number, day_tasks = 0) =>
    PreciousModel.ins.setOnePrecious({ precious: { code: TREASURE, level: 1, star: 2, tasks, day_tasks } })
  // The first record unlocks the treasure; the batch it already contains is not announced.
  treasure(19)
  // Called for its effect, with the result dropped, so that the check below answers for the second
  // record and not for the unlock.
  models.CombatModel.checkPowerChanged(true)
  treasure(31)
  // a fight must count the new power, even if no view has asked for it
  expect(models.CombatModel.checkPowerChanged(true)).toBe(true)
  // Neither of these two records adds an event: both stay at the limit of 2 batches, and the last
  // one also exceeds the daily 50.
  treasure(39)
  treasure(61, 51)
  const told = stage.events.filter(([event]) => event.startsWith('Precious'))
  expect(told.map(([event]) => event)).toEqual(['PreciousUnLock', 'PreciousTask'])
  expect(told[1]?.[1]).toMatchObject({ changeCnt: 1 })
  const vo = PreciousModel.ins.getVoByCode(TREASURE)
  // 10 × 1.5 × 2; tasks: 4 for each of at most 2 batches
  expect(vo?.getAttributes().toJSON(true)).toEqual({ [ATTACK]: '30', [HP]: '8' })
})

test('a beast soul has a value as food, and a rate for its random attributes', () => {
  // Enters the game again, because the shared tables have no rows for beast souls.
  enterGame({
    ...tables,
    MonsterSoul: {
      MonsterSoul: [{ id: 38050100, quality: 5, hole: 3 }],
      MonsterSoulLv: [
        { id: 0, exp_all_5: 300 },
        { id: 1, extra_up: 4 },
      ],
      Extra: [{ id: 5, exp: 100 }],
      ExtraValue: [{ id: HP, extra_attribute: 10, addition_5: 1, extra_point: 2 }],
      Config: { exp_change: 0.5 },
    },
  })
  const soul = new BeastSoulVO({ code: 38050100, exp: 40 })
  // The own value is 300 + 100 + 40 = 440. As food it is 100 + (300 + 40) × 0.5 = 270, so the 100
  // of the quality row is not halved.
  expect([soul.selfExp, soul.damageExp, soul.beast]).toEqual([440, 270, 3])
  expect(soul.getAttrRate({ key: HP, value: '20' })).toBe(20)
  const scoreWith = (value: string) => soul.update({ attributes: [{ key: HP, value }] }, true).recoreScore
  // Each unit of the attribute is worth 2 points, as set by extra_point: 5 gives 10 and 9 gives
  // 18.
  expect([scoreWith('5'), scoreWith('9')]).toEqual([10, 18])
})
