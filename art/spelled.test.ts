import { expect, test } from 'vitest'
import { spelled } from './spelled'
import type { Texts } from './values'

test.each<{ pattern: RegExp; names: Texts; values?: readonly Texts[] }>([
  { pattern: /^tower1#roof_([01])$/, names: ['tower1#roof_0', 'tower1#roof_1'] },
  { pattern: /^a#(?:on|off_[xy])(_g)?/, names: ['a#on', 'a#on_g', 'a#off_x', 'a#off_x_g', 'a#off_y', 'a#off_y_g'] },
  { pattern: /^a\/img#sky_\d$/, names: Array.from({ length: 10 }, (_, digit) => `a/img#sky_${digit}`) },
  // each open part takes the next list
  { pattern: /^a#(\w+?)_[23]x(\d*)/, values: [['b', 'c'], ['7']], names: ['a#b_2x7', 'a#b_3x7', 'a#c_2x7', 'a#c_3x7'] },
  { pattern: /^a#(\d+)$/, names: [] },
  { pattern: /^a#.$/, names: [] },
])('the names of $pattern', ({ pattern, names, values = [] }) => {
  expect(spelled(pattern, ...values)).toEqual(names)
})
