/*
 * Checks the lookups gathered in `CfgUtils` against a small set of made-up game tables. Before
 * each test the tables are set up again and the log is diverted into `lines`, so a test can also
 * assert which warnings a lookup gave, or that it gave none. Codes in the cases point into that
 * shared fixture, so changing a row there can change the expected values of several tests. The
 * offset test replaces the fixture with a table of its own.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { log } from '../../framework/log'
import { SystemType } from '../items/GameEnum'
import type { CfgTable } from './CfgTable'
import { CfgUtils } from './CfgUtils'
import type { SkillPair } from './rows'
import { useTables } from './testing'

/**
 * Kept so that the real sink can be put back after each test; the log object is shared.
 */
const sink = log.sink
let lines: string[] = []
/**
 * Camp numbers as the partner rows hold them; 4 is left out. Partners of camp 5 can fill up
 * another camp's count.
 */
const [HEAVEN, OCEAN, HAKKOU, WILD] = [1, 2, 3, 5]
/**
 * The default qualification 3 lies above the fixture's `fetter_limit` of 2, so a partner counts
 * for its camp unless a case passes less.
 */
const partner = (id: number, camp: number, qualification = 3) => ({ id, camp, qualification, quality: 4 })

beforeEach(() => {
  lines = []
  // The tag is dropped, so an entry reads as the level followed by the message parts.
  log.sink = (level, _tag, parts) => lines.push(`${level} ${parts.join(' ')}`)
  useTables({
    Prop: { Prop: [{ id: 20001002, icon: 77 }, { id: 20001003 }, { id: 20700001, image: 60200001 }] },
    Partner: {
      Partner: [
        ...[1, 2, 3, 4].map((n) => partner(12000000 + 100 * n, HEAVEN)),
        ...[1, 2, 3].map((n) => partner(12001000 + 100 * n, OCEAN)),
        partner(12002100, HAKKOU),
        ...[1, 2, 3].map((n) => partner(12005000 + 100 * n, WILD)),
        partner(12009900, HEAVEN, 1),
      ],
      Config: { fetter_limit: 2 },
      PartnerFetter: [101, 102, 103, 105].flatMap((id) =>
        [2, 3, 5].map((cid) => ({ id, cid, fetter_attribute: id === 105 && cid === 5 ? null : { 1001: cid } })),
      ),
    },
    Equip: {
      EquipPlaid: [1, 2, 3].map((cid) => ({ id: 34001000, cid, stage: 10 * cid })),
      EquipSoul: [0, 1].map((cid) => ({ id: 35001000, cid })),
    },
    Skill: {
      SkillConfig: [{ id: 40000001 }, { id: 40000002, common_id: 40000001 }, { id: 42000001 }, { id: 42100001 }],
      SkillEffect: [101, 201, 202, 301].map((cid) => ({ id: 40000001, cid })),
      PassivityAtt: [
        [101, 1],
        [102, 10],
        [201, 2],
        [301, 3],
      ].map(([cid, value]) => ({ id: 70000001, cid, attribute: { 1001: value } })),
    },
    Shop: {
      Goods: [
        { id: 9002, cid: 9002001, item: 20001002 },
        { id: 901, cid: 901001, item: 20001003 },
      ],
    },
    Image: { BackDecoration: [{ id: 60700001 }, { id: 60700002, condition: 20001002 }] },
    MonsterSoul: { MonsterSoul: [{ id: 38000100 }] },
    Resources: { ResourcesEffect: [{ id: 5, rate: 80 }], ResourcesAction: [{ id: 5, ride: 120 }] },
    Attribute: { Attribute: [{ id: 1001, attribute_name: '气血' }, { id: 2203 }] },
    Fight: { FightConfig: [{ id: 102001, level: 9, power: 50, formation: [[12000100, 3]] }] },
  })
})

afterEach(() => {
  log.sink = sink
})

test.each([
  [20001002, 200, 200],
  [20115001, 200, 201],
  [22000100, 200, 220],
  [42000001, 400, 420],
  [46200001, 400, 462],
  [9002001, 900, 900],
  [980001, 900, 980],
  [36000100, 360, 360],
  [224, 224, 224],
  [0, 0, 0],
])('%s is of kind %s, exactly %s', (code, kind, exact) => {
  // The same code goes in once as a number and once as a string: 20115001 gives the broad kind 200
  // by default and the exact 201 with `false`.
  expect([CfgUtils.getCodeType(code), CfgUtils.getCodeType(String(code), false)]).toEqual([kind, exact])
})

test('records of codes', () => {
  const keyOf = (...args: Parameters<typeof CfgUtils.getCfgByCode>) => {
    const row = CfgUtils.getCfgByCode(...args)
    return row && [row.id, row.cid]
  }
  // Without a level, the last digits of the code choose the record: 34001002 gives cid 2, while
  // 34001000 has 0 there and is raised to the least level, 1. An explicit level 3 wins over the
  // digits, and offset 1 moves from cid 2 to 3.
  expect([keyOf(34001000), keyOf(34001002), keyOf(34001002, 3), keyOf(34001002, undefined, 1)]).toEqual([
    [34001000, 1],
    [34001000, 2],
    [34001000, 3],
    [34001000, 3],
  ])
  // Soul records start at 0, so a code ending in 00 finds cid 0 here instead of being raised to 1.
  // 38000107 is cut to its base 38000100 before the lookup.
  expect([keyOf(35001000), keyOf(35009900), keyOf(38000107), keyOf(50000001)]).toEqual([
    [35001000, 0],
    null,
    [38000100, undefined],
    null,
  ])
  // Goods are grouped by shop: 9002001 / 1000 rounded down is group 9002, and the full code is the
  // key inside it.
  expect([keyOf(9002001), keyOf(901001), keyOf(42000001), keyOf(70000001)]).toEqual([
    [9002, 9002001],
    [901, 901001],
    [42000001, undefined],
    [70000001, 101],
  ])
})

test.each([
  [20001002, 'picture@itemicon/77'],
  [20001003, 'picture@itemicon/20001003'],
  [20009999, 'picture@itemicon/20009999'],
  [9002001, 'picture@itemicon/77'],
  [34001002, 'picture@equipicon/34001020_e'],
  [35001001, 'picture@equipicon/35001000_e'],
  [38000107, 'picture@soul/38000100'],
  [60700002, 'picture@itemicon/77'],
  [60700001, ''],
])('icon of %s', (code, icon) => {
  // Goods 9002001 and decoration 60700002 both lead to item 20001002, hence its icon 77. An item
  // without an icon, or without a record, falls back to its own code.
  expect(CfgUtils.getIconByCode(code)).toBe(icon)
  expect(lines).toEqual([])
})

test('pictures and scales of looks', () => {
  expect([CfgUtils.getClothByCode(60100000, 2), CfgUtils.getClothByCode(20001002)]).toEqual([
    'picture@role/clothes/60100002',
    '',
  ])
  expect(['effect', 'ride', 'partner', 'none'].map((kind) => CfgUtils.getSpineScaleCfg(5, kind))).toEqual([
    0.8, 1.2, 1, 1,
  ])
  // The item's own code says nothing about the look; its `image` 60200001 decides the result.
  expect(CfgUtils.getAppearanceType(20700001)).toBe(5)
})

test('effects of a skill', () => {
  const cidOf = (level: number, strict?: boolean) => CfgUtils.getSkillEffByCode(40000001, level, strict)?.cid
  // The hundreds of a cid are the level: level 2 gives 201, the first of 201 and 202. Level 4 has
  // no record and falls back to 301, unless strict.
  expect([cidOf(2), cidOf(4), cidOf(4, true)]).toEqual([201, 301, undefined])
  expect(CfgUtils.getSkillEffByCode(40000001)?.keys).toHaveLength(4)
  expect(CfgUtils.getSkillEffByCode(20001002)).toBeNull()
})

test('skill lists keep the highest', () => {
  const skills: SkillPair[] = [
    [40000001, 2],
    [42000001, 1],
    [40000001, 3],
    [20001002, 1],
  ]
  // The list is changed in place and returned, so callers holding it see the shorter list.
  expect(CfgUtils.filtSimilarSkills(skills)).toBe(skills)
  expect(skills).toEqual([
    [42000001, 1],
    [40000001, 3],
  ])
  expect(lines).toEqual(['warn Filt-Similar-Skills-Warning => skill \u001b[32m40000001\u001b[0m has repeated 1 times'])
  const related: SkillPair[] = [
    [40000002, 1],
    [42000001, 1],
    [40000001, 9],
  ]
  // 40000002 names 40000001 as its `common_id`, and it stays at level 1 although the other has
  // level 9.
  expect(CfgUtils.filtHigherSkills(related)).toEqual([
    [40000002, 1],
    [42000001, 1],
  ])
})

test('companions bring skills of their own kind into a fight', () => {
  const skills: SkillPair[] = [
    [42100001, 1],
    [70000001, 1],
  ]
  expect(CfgUtils.filtSimilarSkills(skills, SystemType.Skill)).toEqual([[42100001, 1]])
  expect(CfgUtils.getSkillByCode(42100001)?.id).toBe(42100001)
  expect(CfgUtils.getIconByCode(42100001)).toBe('picture@skillicon/42100001')
})

test('a passive skill gives each of its records at the highest level reached', () => {
  const attributes = (level: number) => CfgUtils.getPassiveSkillsAttributes([[70000001, level]]).getValue(1001)
  // Records 101, 201 and 301 are levels of one bonus, 102 is a second bonus known at level 1
  // alone. Level 2 thus gives 2 + 10 = 12, and level 9 gives 3 + 10 = 13.
  expect([attributes(1), attributes(2), attributes(9)]).toEqual(['11', '12', '13'])
})

test('an attribute as it is shown', () => {
  expect(CfgUtils.getAttr(2203, 0.125)).toMatchObject({ type: 2200, value: '0.125', showValue: '12.5%' })
  expect(CfgUtils.getAttr('1001', 12.5)).toMatchObject({ key: 1001, name: '气血', value: '13', showRawValue: '13' })
  // `lines` holds a single entry, so the row of 2203, which has no name, logged nothing.
  expect([CfgUtils.getAttr(7, 1).name, lines]).toEqual(['', ['error Attribute ID 7 is not exist!']])
})

/**
 * Builds a list of owned partners from a count for each camp. Counts beyond the fixture's partners
 * are cut off by `slice`, at 4, 3, 3 and 1.
 */
const own = (heaven: number, ocean: number, wild: number, hakkou = 0): number[] => [
  ...[1, 2, 3, 4].slice(0, heaven).map((n) => 12000000 + 100 * n),
  ...[1, 2, 3].slice(0, ocean).map((n) => 12001000 + 100 * n),
  ...[1].slice(0, hakkou).map(() => 12002100),
  ...[1, 2, 3].slice(0, wild).map((n) => 12005000 + 100 * n),
]

// Expected steps read as id/cid, where cid is the number of partners needed. With 2 heaven, 1
// ocean and 2 wild, one wild card goes to each camp, giving 101/3 and 102/2. Step 105/5 is
// expected whenever a wild card is owned, though its `fetter_attribute` is null.
test.each([
  ['no wild cards', own(3, 2, 0), ['101/3', '102/2']],
  ['wild cards alone count for heaven', own(0, 0, 3), ['101/3', '105/5']],
  ['one camp takes them all', own(3, 0, 2), ['101/5', '105/5']],
  ['the second camp when the first has three', own(3, 1, 1), ['101/3', '102/2', '105/5']],
  ['one each', own(2, 1, 2), ['101/3', '102/2', '105/5']],
  ['three camps', own(2, 1, 1, 1), ['101/3', '105/5']],
  ['too few', own(1, 1, 0), []],
])('camp bonuses: %s', (_, codes, active) => {
  expect(CfgUtils.getHaloActiveCfgs(codes).map((step) => `${step.id}/${step.cid}`)).toEqual(active)
})

test('partners below the limit do not count for their camp', () => {
  // 12009900 has qualification 1, below the limit of 2, and 1 is no partner's code. Plain codes
  // and objects with a `code` may be mixed.
  expect({ ...CfgUtils.getHaloBrief([12009900, 12000100, { code: 12005100 }, 1]) }).toEqual({ 1: 1, 5: 1 })
})

test('offsets lead on across groups', () => {
  const cfg = useTables({ T: { S: [1, 2, 3].flatMap((id) => [1, 2].map((cid) => ({ id, cid }))) } })
  const table = (cfg.get('T' as never) as unknown as CfgTable).get('S')
  const at = (id: number, cid: number, offset: number) => {
    const row = CfgUtils.getCfgWithOffset<{ id: number; cid: number }>(table, id, cid, offset)
    return row && `${row.id}/${row.cid}`
  }
  // The groups act as one row: 1/1, 1/2, 2/1, 2/2, 3/1, 3/2. Four places after 1/1 is 3/1, and
  // four before 3/2 is 1/2.
  expect([at(1, 2, 1), at(1, 1, 4), at(3, 2, -4), at(2, 1, -1), at(2, 2, 0)]).toEqual([
    '2/1',
    '3/1',
    '1/2',
    '1/2',
    '2/2',
  ])
  // Stepping past either end gives null, as does an unknown group, even with offset 0.
  expect([at(1, 1, -1), at(3, 2, 1), at(9, 1, 0)]).toEqual([null, null, null])
  expect(CfgUtils.getCfgsByMap(table, { other: 1 })).toEqual([])
})

test('the monsters of a fight as a team', () => {
  const team = CfgUtils.getTeamInFightCfg(102001)
  expect(team.stance).toEqual([{ pos: 3, code: 12000100, level: 9, break_level: 0, star: 0 }])
  // Fight 102009 has no row, so its power defaults to 0, which is shown as an empty text.
  expect([team.power, team.lead?.role_id, CfgUtils.getTeamInFightCfg(102009).power]).toEqual(['50', '102001', ''])
})

test('texts and colours', () => {
  expect(String(CfgUtils.setDescColor('a<#ff0000>b', '00ff00'))).toBe('a<#00ff00>b')
  // Just the lengths are compared, with and without "#", so the theme's colours may change freely.
  expect([CfgUtils.getQualityColor(3), CfgUtils.getQualityColor2(3)].map((colour) => colour.length)).toEqual([7, 6])
  // The fixture has no `Basics` table, so names come from the built-in lists, and an index past
  // their end gives an empty text.
  expect([CfgUtils.getRaceName(9), CfgUtils.getJobName(1)]).toEqual(['', '战将'])
})
