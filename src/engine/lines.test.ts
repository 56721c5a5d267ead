/*
 * Compares the words on each line with those expected. The table goes through `filled`, which
 * makes runs of a text and joins the bits of each line again, so run borders don't show in the
 * result. The later tests ask that `breakLines` keeps all letters at several widths, and that a
 * long row of brackets ends in time.
 */
import { expect, test } from 'vitest'
import { fillLines, PICTURE, unbroken } from './lines'
import { breakLines, fixedRuler } from './text'

/**
 * The run number that `fillLines` also passes is ignored, so all runs are measured alike.
 */
const width = (words: string) => fixedRuler(words, '', false)
/** runs stand apart by "|" */
const filled = (text: string, room: number) =>
  fillLines(text.split('|'), width, room).map((bits) => bits.map(({ words }) => words).join(''))

// In the row about a letter left alone, 丰。 is too wide for what is left of the first line. Seven
// units stay above it, enough for `keepCompany`, which asks for four, to move 越 down as well.
test.each([
  ['a mark begins no line, also after a change of colour', '内有|天元|。', 4, ['内有天', '元。']],
  ['a closing bracket begins no line', '他说(你好|)吗', 4.8, ['他说(你', '好)吗']],
  ['an opening bracket ends no line', '使用《天书》', 3.2, ['使用', '《天', '书》']],
  ['a value stays with what it is called', '气血：120 速度：33', 8, ['气血：120', '速度：33']],
  ['so does what it gains', '攻击加成+6% 抗性+9%', 7, ['攻击加成+6%', '抗性+9%']],
  ['a share stays whole', '每日至多|10| / 次', 5.5, ['每日至多', '10 / 次']],
  ['what is won keeps its number', '得天元果|x3', 4.5, ['得天元', '果x3']],
  ['a number keeps what it counts', '折损300万兵', 4.3, ['折损', '300万兵']],
  ['a day keeps its number, and its month beside it', '封禁至7月1日', 5.2, ['封禁至', '7月1日']],
  ['no letter is left alone at the end', '场次越多|奖励越丰。\n好', 8, ['场次越多奖励', '越丰。', '好']],
  ['a name in brackets moves on as a whole', '夺下|【|白玉宝箱|】', 6.5, ['夺下', '【白玉宝箱】']],
  ['a picture keeps its amount', `花费仙玉|${PICTURE}|120`, 5, ['花费仙玉', `${PICTURE}120`]],
  ['what is too long for one line is cut, but keeps its marks', '速度：12345。', 3.9, ['速度：', '12345。']],
  ['a name moves on as a whole', `会心　|${unbroken('狐火迷心')}`, 5, ['会心', '狐火迷心']],
  ['a name that fits no line is cut', `会心　|${unbroken('狐火迷心')}`, 3, ['会心', '狐火迷', '心']],
  ['a word in brackets moves on as a whole', `狐火迷心|${unbroken('(重复)')}`, 5.5, ['狐火迷心', '(重复)']],
  ['letters of two halves stay whole', '好😀😀', 2, ['好😀', '😀']],
  ['spaces begin no line, but paragraphs', '  ab cd\n ef', 2.3, ['  ab', 'cd', ' ef']],
])('%s', (_, text, room, lines) => {
  expect(filled(text, room)).toEqual(lines)
})

test('no letter is lost, however narrow the column is', () => {
  const text = '（(“甲 」[乙]…… 7 / 30 次，x3)、( '
  for (const room of [0.5, 1, 2, 3, 5, 8, Number.POSITIVE_INFINITY]) {
    const letters = { font: '', bold: false, spacing: 0 }
    const lines = breakLines(text, letters, room).map(({ runs }) => runs.map(({ words }) => words).join(''))
    // Spaces are taken out on both sides, because a line may drop those where it ends.
    expect(lines.join('').replaceAll(' ', '')).toBe(text.replaceAll(' ', ''))
    expect(lines.filter((line) => /^[，。、」)\]…]/.test(line))).toEqual([])
  }
})

// a slow way to break lines compares each letter with all later ones, and takes half a minute here
test('a text of very many brackets is broken quickly, too', { timeout: 10_000 }, () => {
  // `OPENING` takes at most four signs, so the search at each bracket stays short.
  expect(filled('['.repeat(60_000), 20).join('')).toHaveLength(60_000)
})
