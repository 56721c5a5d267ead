/*
 * Plays the sweeps of three modes through their real pages and checks the requests sent, the
 * toasts and the player's faults. One player serves all tests, so views, toasts and faults are
 * reset before each; `pass5` then gives every ladder the progress that a sweep needs.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { tap } from '../engine/testing'
import { storage } from '../framework'
import { inFront, open, type Playing, pass, play, sent } from '../playing'

const toasts: unknown[] = []

let player: Playing
beforeAll(async () => {
  player = await play()
  // Replaces the real toast for the whole run, so the words can be compared instead of shown.
  zq.module.toast = (words: unknown) => void toasts.push(words)
})
// The arrays are emptied in place, since `toasts` is captured by the replaced function.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  toasts.length = 0
  player.faults.length = 0
})

/** Awards can be closed only after a moment. */
async function press(...buttons: readonly string[]): Promise<void> {
  for (const button of buttons) {
    tap(inFront(button) as Node)
    await pass(3)
  }
}
/** Five floors are passed on every ladder of a mode. */
function pass5(module: number, first: number, ladders: readonly number[]): void {
  // With `first` 20, ladder 2 is stored under key 22 as 20005. Other values of the module are kept
  // by the spread, and the result is both stored and pushed to the client.
  const { player: own } = player.visitor
  const passed = ladders.map((ladder) => [first + ladder, ladder * 10_000 + 5])
  const values = { ...own.state.modules[module], ...Object.fromEntries(passed) }
  own.state.modules[module] = values
  own.pushModule(module, values, 1)
  player.wait(0)
}

test.each([
  {
    page: 'TowerCampPage',
    module: 49,
    ladders: [1, 2, 3, 4],
    first: 20,
    pays: ['toggle', StorageKey.TowerCampCostSweep],
    request: Ask.sweepCamp,
    one: {},
  },
  {
    page: 'DemonPage',
    module: 65,
    ladders: [1, 2, 3, 4, 5, 6],
    first: 20,
    pays: ['checkBox2', StorageKey.DemonVelmoraSweep],
    request: Ask.sweepDemons,
    one: { type: 0 },
  },
] as const)('$page: all that costs nothing, then all at its price', async ({ page, pays, request, one, ...climb }) => {
  const [toggle, key] = pays
  storage.set(key, '')
  pass5(climb.module, climb.first, climb.ladders)
  await open(page)
  await press('btnSweep', 'btnBlank', 'btnSweep')
  // The first tap sweeps for free, `btnBlank` closes the awards, and the second tap finds nothing
  // free and only gives a toast.
  expect([sent(request), toasts]).toEqual([[{ ...one, one_key: 1 }], ['copy.mfsdcsxz']])
  await press(toggle, 'btnSweep', 'btnBlank', 'btnSweep')
  // `slice(1)` drops the free request already checked; just one paid request may follow.
  expect([sent(request).slice(1), player.faults]).toEqual([[{ ...one, one_key: 2 }], []])
})

test('the soul area: free tries, and tickets as many as the player wants', async () => {
  storage.set(StorageKey.BeastSoulCopyCostSweep, 0)
  pass5(257, 10, [1, 2, 3, 4, 5])
  await open('BeastSoulCopyPage')
  // The window's stepper begins at 1 and one tap on plus makes it 2, so 6 + 2 = 8 are sent.
  await press('toggle', 'btnSweep', 'btnJia', 'btnSweep')
  // a Tuesday; six tries are free
  expect([sent(Ask.sweepSoulArea), player.faults]).toEqual([[{ type: 2, num: 8 }], []])
})
