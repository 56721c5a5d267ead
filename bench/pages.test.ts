/*
 * Opens each page of the bench with the same plentiful player, and removes it again before the
 * next one, so that a page that can't open fails here by name.
 */
import { expect, test } from 'vitest'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { all } from './pages'
import { haveMuch, openFirst } from './pages.bench'

test('every measured page opens for a player who has much of everything', async () => {
  await haveMuch()
  for (const { view, data = {} } of all.flatMap(({ pages }) => pages)) {
    await openFirst(view, data)
    expect(zq.module.has(UIID[view]), view).toBe(true)
    zq.module.remove(UIID[view], false)
  }
})
