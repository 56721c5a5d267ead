import { expect, test } from 'vitest'
import { knownNames } from './names'
import { spelled } from './spelled'

test.each<readonly [string, readonly string[]]>([
  ['tower1#roof_([01])', ['tower1#roof_0', 'tower1#roof_1']],
  ['a#(?:on|off_[xy])(_g)?', ['a#on', 'a#on_g', 'a#off_x', 'a#off_x_g', 'a#off_y', 'a#off_y_g']],
  ['a#sky_\\d', Array.from({ length: 10 }, (_, digit) => `a#sky_${digit}`)],
  // these patterns fit names of any length, or too many names
  ...['a#\\d+', 'a#(\\w+)', 'a#(b|c.*)', 'a#b*', 'a#\\d\\d', ''].map((open) => [open, []] as const),
])('the names of %s', (pattern, names) => {
  expect(spelled(pattern)).toEqual(names)
})

test('a release also has pictures that no view shows in its tests', () => {
  const rankings = ['rank1_zh#ssph', 'welfare_zh#icon_paihang53_1']
  // a female hero, a phone with a weak signal, the other tab
  const others = ['fusangtree2_bg#bg_treetop', 'role3#role_jiany2', 'explore7#xinhao_1', 'clear3#icon_jif2']
  expect(knownNames()).toEqual(expect.arrayContaining([...rankings, ...others]))
})
