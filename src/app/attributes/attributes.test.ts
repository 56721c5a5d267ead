/*
 * Exercises attribute sets against a small table of seven attributes and four sources that is
 * installed before each test. Log messages are collected in an array so that tests can compare
 * them, and the hook after each test puts back the sink, the formula flag and the report mode,
 * which would otherwise leak into the next test. The tests build sets, chain additions and read
 * the result; a read that passes false as its last argument keeps the set usable for the next one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { log } from '../../framework/log'
import { useTables } from '../cfg/testing'
import { GlobalVar } from '../GlobalVar'
import { AttrEnum } from './AttrEnum'
import { AttributesVO } from './AttributesVO'

const { Source, DescType } = AttrEnum
const sink = log.sink
let lines: string[] = []

beforeEach(() => {
  lines = []
  log.sink = (level, _tag, parts) => lines.push(`${level} ${parts.join(' ')}`)
  useTables({
    Attribute: {
      Attribute: [
        { id: 1001, attribute_name: '气血', common_id: 1001, attribute_sort: 1, attribute_coeff: 50 },
        { id: 1002, attribute_name: '攻击', common_id: 1002, attribute_sort: 2, attribute_coeff: 100 },
        { id: 2001, attribute_name: '气血加成', common_id: 2001 },
        { id: 2002, attribute_name: '攻击加成', common_id: 2002, attribute_sort: 9 },
        {
          id: 2203,
          attribute_name: '暴击',
          common_id: 2203,
          attribute_sort: 3,
          reference: 1001,
          attribute_coeff_rare: 2,
        },
        { id: 2204, attribute_name: '暴击', common_id: 2203, attribute_sort: 4 },
        { id: 2301, attribute_name: '暗伤', show: 1, attribute_sort: 5 },
      ],
      Source: [
        { id: 101, order: 2 },
        { id: 104, order: 1 },
        { id: 10401, parent: 104 },
        { id: 10402, parent: 104 },
      ],
    },
  })
})

afterEach(() => {
  log.sink = sink
  GlobalVar.formulaFlag = false
  AttributesVO.openReport(false)
})

const set = (values: { [id: string]: string | number }) => AttributesVO.create(values)

test('ids tell their type', () => {
  expect([AttrEnum.getAttrType(2203), AttrEnum.checkIsBasic(2203), AttrEnum.checkIsPercentage('2203')]).toEqual([
    2200,
    false,
    true,
  ])
  expect([AttrEnum.transerAttr(1003, 2000), Object.keys(AttrEnum.Attr).length, AttrEnum.getUnshowAttrs()]).toEqual([
    2003,
    74,
    [2301],
  ])
  // An id that was never set reads as '0', yet the map has no keys of its own, so loops over it
  // visit nothing.
  const map = AttrEnum.createMap()
  expect([map[1001], Object.keys(map)]).toEqual(['0', []])
})

test('contributions add up, with a bonus and down to nothing', () => {
  // The bonus scales only what is added: 200 + 100 × 1.5 = 350.
  const attributes = set({ 1001: '200' }).merge({ 1001: '100' }, 0.5)
  expect(attributes.getValue(1001, false)).toBe('350')
  // A bonus of NaN counts as none, so -350 arrives unscaled and cancels the 350. Zeros are then
  // left out of the result.
  expect(attributes.merge({ 1001: -350, 1002: 0 }, Number.NaN).toJSON(true, false, false)).toEqual({})
  expect(
    attributes
      .merge([{ key: 2203, value: 0.1 }])
      .merge([{ key: 2203, value: 0.2 }])
      .toJSON(true),
  ).toEqual({
    2203: '0.3',
  })
})

test('percentages of base values stack, unless the formulas say otherwise', () => {
  // Stacking gives 1.2 × 1.1 - 1 = 0.32. The special percentage below is simply added, and with
  // the flag set base percentages are added too.
  expect(set({ 2001: '0.2' }).commit({ 2001: '0.1' }).getValue(2001)).toBe('0.32')
  expect(set({ 2203: '0.2' }).commit({ 2203: '0.1' }).getValue(2203)).toBe('0.3')
  GlobalVar.formulaFlag = true
  expect(set({ 2001: '0.2' }).commit({ 2001: '0.1' }).getValue(2001)).toBe('0.3')
  // 5 × 2 × 1.5 = 15, while 1002, which the factors do not name, keeps its 3.
  expect(set({ 1001: 5, 1002: 3 }).mutiply({ 1001: 2 }, 0.5).toJSON()).toEqual({ 1001: 15, 1002: 3 })
})

test('final values hold percentages, attached and inserted values', () => {
  const attributes = set({ 1001: '1000', 2001: '0.5', 2203: 0.125 }).attach({ 1001: 10 }).insertValue(1000, '7.5')
  // The percentage boosts the set's own 1000 but not the attached 10: 1000 × 1.5 + 10 = 1510.
  expect(attributes.getBasicValue(1001, false)).toBe('1510')
  expect(attributes.toFinally(true, false, false)).toEqual({ 1000: '7.5', 1001: '1510', 2203: '0.125' })
  // With false first the results are numbers instead of texts, and whole-number attributes are
  // rounded, so 7.5 becomes 8. The base percentages stay out even when zeros are wanted, because
  // they are already part of the base values.
  expect(attributes.toFinally(false, true, false)).toEqual({
    1000: 8,
    1001: 1510,
    1002: 0,
    2203: 0.125,
    2204: 0,
    2301: 0,
  })
  expect(attributes.toBase(true, true, false)).toEqual({ 1001: '1510', 1002: '0' })
  expect(attributes.toSpecial(true, false, false)).toEqual({ 2203: '0.125' })
  // The plain sums include the attached 10 but neither apply the percentage nor show the inserted
  // value.
  expect(attributes.toJSON(true)).toEqual({ 1001: '1010', 2001: '0.5', 2203: '0.125' })
})

test('special ratings add a share of the power of their base attribute', () => {
  // 1000 points at 0.5 each are worth 500, and the rating adds 0.1 × 2 × 500 = 100.
  expect(set({ 1001: '1000', 2203: '0.1' }).getPower(0)).toBe('600')
  // The sum is too long for a plain number to hold exactly, so this fails if the power ever passes
  // through one.
  expect(set({ 1001: '1001', 1002: '98765432109876543210' }).getPower()).toBe('98765432109876543710.5')
})

test('a read gives the set back to the pool, unless it is told not to', () => {
  const first = set({ 1001: 1 })
  const second = set({ 1001: 2 })
  first.getValue(1001)
  second.setRecoverable(false).getValue(1001)
  second.setRecoverable(true).recover()
  second.recover()
  // A set that was given back is emptied, hence '0' instead of 2.
  expect(second.getValue(1001, false)).toBe('0')
  // others may have given theirs back before
  const next: AttributesVO[] = []
  // Draws sets until the second turns up; the limit ends the loop if it never does. The first must
  // have come out on the way, and no set may be handed out twice.
  while (next.at(-1) !== second && next.length < 100_000) {
    next.push(AttributesVO.create())
  }
  expect([next.includes(first), new Set(next).size]).toEqual([true, next.length])
  expect(`${set({ 1001: 5 })}`).toBe('{"1001":5}')
})

test('merging a set leaves it in use, unless it had attached values', () => {
  const plain = set({ 1001: 1 })
  const attached = set({ 1001: 1 }).attach({ 1001: 2 })
  // The attached set counts 1 + 2 = 3 each time, so the total is 1 + 3 + 3 = 7. The false keeps it
  // alive for the second merge, which then gives it back and leaves it reading '0'.
  const total = AttributesVO.create().merge(plain).merge(attached, 0, false).merge(attached)
  expect([plain.getValue(1001, false), attached.getValue(1001, false), total.getValue(1001)]).toEqual(['1', '0', '7'])
})

test('a copy leaves the original as it was', () => {
  const original = set({ 1001: 1 }).attach({ 1001: 2 })
  expect([original.clone().getValue(1001), original.getValue(1001)]).toEqual(['3', '3'])
})

test('ids that no table knows are reported and dropped', () => {
  expect(set({ 1000: 5, 9999: 5, 1001: 1 }).toJSON()).toEqual({ 1001: 1 })
  expect(set({}).getBasicValue(2001)).toBe('0')
  expect(lines).toEqual([
    'warn AttributesVO-Warning => attribute 1000 is an extra attributes',
    'error AttributesVO-Error => attribute 9999 is not legal',
    'error AttributesVO-Error => 2001 cannot get as a basic value attr',
  ])
})

test('panel lines', () => {
  // 1001 becomes 100.4 × 1.5 = 150.6, shown as 151. 2203 and 2204 share a common id, so their 0.1
  // and 0.02 make one line of 12%. The row of 2301 sets show, which keeps it out of panels.
  const values = { 1001: '100.4', 2001: '0.5', 1002: 10, 2002: '0.2', 2203: '0.1', 2204: '0.02', 2301: 1 }
  const shown = (kind: number, all = false) =>
    set(values)
      .toDescriptions(kind, all)
      .map((line) => `${line.key} ${line.showValue}`)
  // attack's percentage has a line of its own there, health's has none
  expect(shown(DescType.Filt)).toEqual(['1001 151', '1002 10', '2002 20%', '2203 12%'])
  // Here each base value includes its percentage, so 1002 is 10 × 1.2 = 12.
  expect(shown(DescType.BasicValue)).toEqual(['1001 151', '1002 12'])
  expect(shown(DescType.Special)).toEqual(['2203 12%'])
  expect(shown(DescType.Common)).toEqual(['1001 100', '1002 10', '2001 50%', '2002 20%', '2203 12%'])
})

test('a report lists the attributes from each group of sources', () => {
  AttributesVO.openReport(true)
  const own = set({ 1001: 100 }).setTag(Source.PartnerOwn)
  const skins = set({ 1001: 10, 2001: 0.1 }).setTag(Source.PartnerSkins)
  const all = set({ 2001: 0.1 }).setTag(Source.PartnerSkinsForAll)
  // The bonus of 1 doubles the skins to 20 and 0.2. Both skin tags belong to parent 104, whose
  // percentages stack to 1.2 × 1.1 - 1 = 0.32.
  const total = AttributesVO.create().merge(own).commit(skins, 1).commit(all)
  const unit = AttributesVO.create(total)
  expect(unit.toReport(1001)).toEqual([
    { cfg: expect.objectContaining({ id: 104 }), attrs: { 1001: '20', 2001: '0.32' } },
    { cfg: expect.objectContaining({ id: 101 }), attrs: { 1001: '100', 2001: '0' } },
  ])
  expect(own.getValue(1001)).toBe('100')
})
