/*
 * Checks imagePath with short names, full paths, names with a bundle before the "@", a remote
 * address and the empty name.
 */
import { expect, test } from 'vitest'
import { imagePath } from './imagePath'

// Each row holds a name, which also titles its test, then the bundle and path expected.
test.each([
  ['common1#red_01', 'resources', 'gui/common/img/common1/red_01'],
  ['gui/common/img/common1_bg/tips3_g3', 'resources', 'gui/common/img/common1_bg/tips3_g3/spriteFrame'],
  ['gui/fight/img/battle#skip', 'resources', 'gui/fight/img/battle/skip'],
  ['picture@yunying/title/5', 'picture', 'yunying/title/5/spriteFrame'],
  ['@head/1', '', 'head/1/spriteFrame'],
  ['https://example.org/a.png', '', 'https://example.org/a.png'],
  ['', '', ''],
])('%s', (name, bundle, path) => {
  expect(imagePath(name)).toEqual({ bundle, path })
})
