/*
 * Checks which contents an event has on a given server day, before and after merges of the server.
 */
import { expect, test, vi } from 'vitest'
import { models } from '../app/registry'
import '../features'
import { phaseOf } from './phase'
import type { EventConfig } from './tables'

const own: EventConfig = {
  phase: [
    [1, 7],
    [8, 14],
  ],
}
const merged = (...keys: number[]): EventConfig => ({
  ...own,
  all_phase: Object.fromEntries(
    keys.map((key) => [
      key,
      [
        [1, 30],
        [31, 60],
      ],
    ]),
  ),
})

// One merge looks up key 10, and day 40 lies in the second range: 10 + 1 + 1 = 12. Two merges fall
// back from 20 to key 10, so day 5 gives 11. With keys 20 and 30 only, one merge finds nothing and
// the event's own ranges apply.
test.each([
  ['on a server that was never merged', own, 0, 9, 2],
  ['after all ranges', own, 0, 20, undefined],
  ['after one merge', merged(0, 10), 1, 40, 12],
  ['after two merges, which nothing is said about', merged(0, 10, 30), 2, 5, 11],
  ['after fewer merges than anything is said about', merged(20, 30), 1, 3, 1],
] as const)('contents of an event %s', (_, config, merges, day, phase) => {
  const { ServerModel } = models
  vi.spyOn(ServerModel, 'isFly', 'get').mockReturnValue(merges > 0)
  vi.spyOn(ServerModel, 'flyCnt', 'get').mockReturnValue(merges)
  expect(phaseOf(config, day)).toBe(phase)
})
