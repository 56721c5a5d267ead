import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { game } from '../../engine'
import { language } from '../../framework/language'
import type { TimerMgr } from '../TimerMgr'
import { zq } from '../zq'
import { DateUtils } from './DateUtils'
import { MathUtls } from './MathUtls'
import { StringUtils } from './StringUtils'

const NOON = new Date(2026, 0, 4, 12, 30, 5).getTime() / 1000

beforeEach(() => {
  vi.spyOn(language, 't').mockImplementation((key) => ({ w: '万', y: '亿', z: '兆', j: '京' })[key.slice(-1)] ?? key)
  zq.timer = { getServerTime: () => NOON } as TimerMgr
})

afterEach(() => {
  vi.restoreAllMocks()
})

test.each([
  [0, '0'],
  [undefined, '0'],
  [99999, '99999'],
  [99999.5, '10万'],
  [100000, '10万'],
  [123456, '12.35万'],
  [-123456, '-12.35万'],
  [12345678, '1235万'],
  [99999999, '1亿'],
  ['123456789012345678901', '12346京'],
  ['1000000000000', '1兆'],
  [1234567890, '12.35亿'],
])('the short form of %s is %s', (value, text) => {
  expect(MathUtls.toOneSimple(value)).toBe(text)
})

test('digit fonts have letters for units and point', () => {
  expect(MathUtls.toOneSimple(123456, true)).toBe('12p35w')
  expect(MathUtls.toOneSimple(-123456, true, { units: ['a', 'b', 'c', 'd'], point: ',', minus: '~' })).toBe('~12,35a')
})

test('numbers out of texts', () => {
  expect(['12abc', 3.9, '-7.5', 'abc', null, ''].map(MathUtls.toInt)).toEqual([12, 3, -7, 0, 0, 0])
  expect(MathUtls.toFloat('2.5%')).toBe(2.5)
})

test('rounding to places', () => {
  const { rounded } = MathUtls
  expect([rounded(1.005, 1), rounded(5, 2, true), rounded(1.5, 2, true), rounded(1.239, 2, false, 3)]).toEqual([
    1,
    '5.00',
    '1.50',
    1.23,
  ])
  expect([rounded(Number.NaN), rounded(1.231, 2, false, 2), rounded(0)]).toEqual(['', 1.24, 0])
  expect([MathUtls.pad(123, 2), MathUtls.pad(7, 3)]).toEqual(['23', '007'])
})

test('plane geometry', () => {
  const square = [0, 0, 4, 0, 4, 4, 0, 4] as const
  const [p1, p2, p3, p4] = [0, 2, 4, 6].map((at) => ({ x: square[at] ?? 0, y: square[at + 1] ?? 0 })) as never as [
    { x: number; y: number },
    { x: number; y: number },
    { x: number; y: number },
    { x: number; y: number },
  ]
  const inside = (x: number, y: number) => MathUtls.getPointInRect(p1, p2, p3, p4, { x, y })
  expect([inside(2, 2), inside(4, 2), inside(5, 2)]).toEqual([true, true, false])
  const turned = MathUtls.rotaVetor(0, 1, 90)
  expect([Math.round(turned.x), Math.round(turned.y)]).toEqual([1, 0])
  const box = (x: number) => ({ x, y: 0, width: 10, height: 10 })
  expect([MathUtls.isCross2Rectangle(box(0), box(10)), MathUtls.isCross2Rectangle(box(0), box(11))]).toEqual([
    true,
    false,
  ])
})

test('a draw by weight takes from the copy that it was given', () => {
  const list = [1, 2, 3]
  expect(MathUtls.getVariousRandomArray(list, 2)).toHaveLength(2)
  expect(list).toHaveLength(3)
  expect(MathUtls.getRandomArray(list).sort()).toEqual([1, 2, 3])
  expect(list).toHaveLength(0)
  vi.spyOn(game, 'chance').mockReturnValue(0.5)
  expect(MathUtls.getElementByRate(['a', 'b', 'c'], [1, 8, 1])).toBe('b')
})

test.each([
  [0, '零'],
  [10, '十'],
  [15, '十五'],
  [64, '六十四'],
  [110, '一百一十'],
  [1010, '一千零一十'],
  [10000, '一万'],
  [100010, '十万零一十'],
  [100000000, '一亿'],
  [-1203, '负一千二百零三'],
  ['007', '七'],
  ['', ''],
])('%s is written %s', (value, text) => {
  expect(StringUtils.translateNumber(value)).toBe(text)
})

test('texts', () => {
  const { substitute, formatNum, numberToWeek, parseString, strToObject, getStringLength } = StringUtils
  expect([
    substitute('{0}/{1}', [3, 5]),
    substitute('{0}/{1}', 3, 5),
    substitute('{0}/{1}', [3]),
    substitute('{0}', 7),
  ]).toEqual(['3/5', '3/5', '3/{1}', '7'])
  expect([formatNum(123456), formatNum(9999), numberToWeek(7), numberToWeek(0), numberToWeek(3)]).toEqual([
    '12.34万',
    '9999',
    '周日',
    '周日',
    '周三',
  ])
  expect([parseString('abcde'), parseString('abcd'), getStringLength('仙a')]).toEqual(['abcde...', 'abcd', 4])
  expect({ ...strToObject('a_1#b_2') }).toEqual({ a: '1', b: '2' })
  expect([StringUtils.sub('九天玄女', 2, true), StringUtils.sub('玄女', 2, true)]).toEqual(['九天...', '玄女'])
  expect([' a b ', ' a\nb '].map(StringUtils.trimSpace)).toEqual(['a b', ' a\nb '])
})

test('durations', () => {
  const duration = 2 * 86400 + 3 * 3600 + 4 * 60 + 5
  const { getFormatBySecond, getFormatBySecond1, getFormatBySecond3, getFormatBySecond3_2 } = DateUtils
  expect([getFormatBySecond(65), getFormatBySecond1(duration), getFormatBySecond3(duration)]).toEqual([
    '01:05',
    '51:04:05',
    '2天3小时',
  ])
  expect([getFormatBySecond3_2(duration), getFormatBySecond3_2(65), getFormatBySecond3(-5)]).toEqual([
    '2天03:04:05',
    '00:01:05',
    '0秒',
  ])
  expect([DateUtils.getFormatBySecond10(300), DateUtils.getFormatBySecond17(45000)]).toEqual(['5分钟', '12:30'])
})

test('moments', () => {
  expect(DateUtils.formatTime(NOON * 1000, 'MM/DD hh:mm ms')).toBe('01/04 12:30 0')
  expect(DateUtils.formatTime()).toBe('2026-01-04 12:30:05')
  expect([1, 2, 3, 4].map((mode) => DateUtils.getFormatBySecond5(NOON, mode))).toEqual([
    '2026-01-04  12:30:05',
    '01.04',
    '2026-01-04  12:30',
    undefined,
  ])
  expect([DateUtils.getFormatBySecond8(NOON, 3), DateUtils.getWeekDate()]).toEqual(['2026-01-04', '7'])
  expect(DateUtils.getDayZeroTime()).toBe(new Date(2026, 0, 4).getTime() / 1000)
  expect(['01:02:03', 10203, 203].map(DateUtils.getTimeByHHMMSS)).toEqual([3723, 3723, 123])
  expect([DateUtils.getTimeByLakh(93000, 1), DateUtils.getTimeByYearMonthDay(20260104)]).toEqual([
    '09:30',
    '2026-01-04',
  ])
})

test.each([
  [0, '在线'],
  [NOON + 5, ''],
  [NOON - 20, '1分钟前'],
  [NOON - 90, '1分钟前'],
  [NOON - 7300, '2小时前'],
  [NOON - 2 * 86400, '2天前'],
  [NOON - 5 * 86400, '3天前'],
  [NOON - 29 * 86400, '7天前'],
  [NOON - 40 * 86400, '1个月前'],
])('last seen at %s', (time, text) => {
  expect(DateUtils.getOffTimeDownStr(time)).toBe(text)
})
