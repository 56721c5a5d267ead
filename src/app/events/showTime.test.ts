/*
 * Checks `isReleased` against two rows, with the config store and the server's day replaced.
 */
import { expect, test, vi } from 'vitest'
import { models } from '../registry'
import { zq } from '../zq'
import '../../features'
import { isReleased, showActEnum } from './showTime'

test('resources named in rows are shown from the day of the row on, or with its event; all others always', () => {
  const rows = [
    { id: 1, cid: 1_002_301, resource: [7, 8], day: 30 },
    { id: 1, cid: 1_002_302, resource: [8], day: 12 },
  ]
  // Rows exist for list 1 alone, so `xiansu`, list 2, holds nothing back.
  zq.cfg = { get: () => ({ get: () => new Map([[1, { values: rows }]]) }) } as never
  const days = vi.spyOn(models.ServerModel, 'open_days', 'get').mockReturnValue(10)
  const shown = (opened = 0) => [7, 8, 9].map((thing) => isReleased(showActEnum.tujian, thing, (id) => id === opened))
  // Day 10 is too early for both rows; the first row's event brings 7 and 8, as that row names
  // both.
  expect([shown(), shown(1_002_301)]).toEqual([
    [false, false, true],
    [true, true, true],
  ])
  // The day itself counts: 8 comes with the second row, while 7 waits for day 30.
  days.mockReturnValue(12)
  expect([shown(), isReleased(showActEnum.xiansu, 7, () => false)]).toEqual([[false, true, true], true])
})
