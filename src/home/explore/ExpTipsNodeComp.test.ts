/*
 * Checks that the hints beside the home page appear when their models change, and that a tap opens
 * the view with the data of its hint.
 */
import { expect, test, vi } from 'vitest'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { ExplorePage } from './ExplorePage'

test('icons announce an update and a lost place, and pass on their data', async () => {
  ExplorePage.ins = null
  await play()
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(0.5)
  expect(named('tipsIconList')).toBeNull()
  const notice = { desc: 'new' }
  models.ServerModel.setForceUpdateData(notice as never)
  models.DivinityModel.setLossPosition(3)
  await pass(0.2)
  const icons = named('tipsIconList')?.children.filter(({ active }) => active) ?? []
  // The icons follow the order of HINTS, so the first one is the update.
  expect(icons).toHaveLength(2)
  const open = vi.spyOn(zq.module, 'open').mockReturnValue(true)
  tap(icons[0] as never)
  expect(open.mock.calls[0]?.slice(0, 2)).toEqual([UIID.ForceUpdateWin, notice])
  // Takes both hints back, so that the models don't keep them after this test.
  models.ServerModel.setForceUpdateData(null)
  models.DivinityModel.setLossPosition(0)
})
