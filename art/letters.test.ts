/*
 * Checks that pictures can write every name in the world's tables. Names are gathered from nested
 * rows, joined and reduced to single letters, and each letter is measured alone, so a failure
 * lists all that are lacking.
 */
import { expect, test } from 'vitest'
import { allTables, eventTables } from '../world/tables'
import { lettersSize } from './letters'
import { title } from './signs'

/** Gives all texts of rows whose field says that they are names. */
function namesIn(value: unknown, field = ''): string[] {
  if (typeof value === 'string') {
    return /name/i.test(field) ? [value] : []
  }
  // Items of an array keep the array's field, since an index would never match /name/.
  return typeof value === 'object' && value !== null
    ? Object.entries(value).flatMap(([key, one]) => namesIn(one, Array.isArray(value) ? field : key))
    : []
}

test('pictures can write every name in the tables', () => {
  const names = [...allTables, ...eventTables].flatMap(({ rows }) => namesIn(rows))
  expect(names).toEqual(expect.arrayContaining(['梼杌', '琅嬛天', '幽灯鮟鱇', '凤皇·涅槃']))
  const letters = [...new Set(names.join(''))]
  const lacking = letters.filter((letter) => {
    try {
      return lettersSize(letter).width <= 0
    } catch {
      return true
    }
  })
  expect(lacking).toEqual([])
})

test('a picture with an unknown letter fails', () => {
  expect(() => title('龘', 44)).toThrow('lacks the letter "龘"')
})
