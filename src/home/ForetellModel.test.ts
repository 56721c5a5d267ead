/*
 * Checks the order and the badge of ForetellModel against a made-up table, with the services
 * around the model replaced by fakes.
 */
import { expect, test, vi } from 'vitest'
import { idleService } from '../app/idleService'
import { GameUtils } from '../app/items/GameUtils'
import { testFacade, workOutBadges } from '../app/testing'
import { ForetellModel } from './ForetellModel'

test('claimable gifts come first and have a badge, then locked features, then claimed gifts', () => {
  const rows = [
    { id: 1, system: 10, name: '', sort: 1 },
    { id: 2, system: 99, name: '', sort: 3 },
    { id: 3, system: 98, name: '', sort: 2 },
    { id: 4, system: 20, name: '', sort: 9 },
  ]
  const badges = new Map<number, number>()
  const rd = idleService({ setRdTimes: (id: number, count: number) => badges.set(id, count) })
  testFacade({ cfg: { get: () => ({ get: () => ({ values: rows }) }) }, rd })
  // Systems below 50 count as open, so rows 1 and 4 are claimable and rows 2 and 3 are locked.
  vi.spyOn(GameUtils, 'checkOpenLimit').mockImplementation((system) => Number(system) < 50)
  const model = ForetellModel.ins
  const order = () => model.getCfgs().map(({ id }) => id)
  const dot = () => {
    workOutBadges(model)
    return badges.get(702501)
  }
  expect(order()).toEqual([1, 4, 3, 2])
  model.setDatas({ 1: 1 })
  // Gift 4 is still waiting, so the badge stays at 1.
  expect([order(), dot()]).toEqual([[4, 3, 2, 1], 1])
  model.setDatas({ 4: 1 })
  // Both claimed gifts tie until their sort, 1 against 9.
  expect([order(), dot()]).toEqual([[3, 2, 1, 4], 0])
})
