/*
 * Checks that the pictures of the home page load ahead of it, that a stuck load holds up the login
 * only for a while, and that the list of one visit serves the next. Each test starts play with a
 * newcomer. The first one compares the requests collected in `asked` before and after the page
 * opens.
 */
import { expect, test, vi } from 'vitest'
import { newcomer } from '../../world/testing'
import { addTabLayer } from '../app/homeLayers'
import { LoginLoadMgr } from '../app/LoginLoadMgr'
import { shared, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { advance, settled } from '../engine/testing'
import { resources, storage } from '../framework'
import { pass, play } from '../playing'
import { GameResPath } from '../ui'
import { asked } from '../ui/testing'
import { firstSight, loadFirstSight, loadLastSight } from './firstSight'

test('the home page needs only pictures that were loaded during the login', async () => {
  await play(() => newcomer())
  asked.clear()
  await loadFirstSight()
  // A copy, because `asked` goes on filling while the page opens.
  const isThere = new Set(asked)
  expect(isThere.size).toBeGreaterThan(10)
  addTabLayer()
  zq.module.open(UIID.ExplorePage)
  // 15 frames of 1/30 second give the page half a second to request its pictures.
  for (let frame = 0; frame < 15; frame++) {
    advance(1 / 30)
    await settled()
  }
  const late = [...asked].filter((file) => file.startsWith('picture/') && !isThere.has(file))
  expect(late).toEqual([])
})

test("a picture that never loads doesn't stop the login", async () => {
  await play(() => newcomer())
  vi.spyOn(shared, 'loadFirstSight').mockReturnValue(new Promise(() => {}))
  const entered = vi.fn()
  LoginLoadMgr.ins.startLoadRes().then(entered)
  // The login still waits after 5 and has gone on by 11.
  await pass(5)
  expect(entered).not.toHaveBeenCalled()
  await pass(6)
  expect(entered).toHaveBeenCalled()
})

test('for a returning player the pictures of the last visit load before the login', async () => {
  await play(() => newcomer())
  await loadFirstSight()
  const seen = firstSight().map((name) => GameResPath.getImgPath(name)[1])
  storage.setUser('')
  const load = vi.spyOn(resources, 'load')
  await loadLastSight()
  // The stored list holds each name once, in order of first appearance, as the Set does here.
  expect(load.mock.calls.map(([path]) => path)).toEqual([...new Set(seen)])
})
