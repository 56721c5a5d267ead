import { expect, test } from 'vitest'
import { fairyDesigns } from '../../world/tables/companions/designs/fairies'
import { matrixDesigns } from '../../world/tables/companions/designs/matrices'
import { powerDesigns } from '../../world/tables/companions/designs/powers'
import { roster } from '../../world/tables/partners/roster'
import { scenesOf } from './scenes'

test('some fight soon shows each skill', () => {
  const names = [...roster, ...fairyDesigns, ...matrixDesigns, ...powerDesigns].map(({ name }) => name)
  // a skill that no fight shows throws an error
  expect(names.flatMap(scenesOf).length).toBeGreaterThan(names.length)
})
