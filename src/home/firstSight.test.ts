import { expect, test } from 'vitest'
import { newcomer } from '../../world/testing'
import { addTabLayer } from '../app/homeLayers'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { advance, settled } from '../engine/testing'
import { play } from '../playing'
import { asked } from '../ui/testing'
import { loadFirstSight } from './firstSight'

test('the home page asks for no picture that has not come with its login', async () => {
  await play(() => newcomer())
  asked.clear()
  await loadFirstSight()
  const isThere = new Set(asked)
  expect(isThere.size).toBeGreaterThan(10)
  addTabLayer()
  zq.module.open(UIID.ExplorePage)
  for (let frame = 0; frame < 15; frame++) {
    advance(1 / 30)
    await settled()
  }
  const late = [...asked].filter((file) => file.startsWith('picture/') && !isThere.has(file))
  expect(late).toEqual([])
})
