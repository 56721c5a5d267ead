// A player who leaves a draw before its request is sent draws nothing, neither then nor after the return.

import { afterEach, beforeAll, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { eventTable } from '../../../world/events'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { tap } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { DrawPanel } from './DrawPanel'

let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
  // by day: some draw at certain hours only
  playing.wait(6 * 3600)
})
afterEach(() => zq.module.clear(true))

const press = async (name: string, seconds: number) => {
  tap(inFront(name) ?? '')
  await pass(seconds)
}

// Each row has a name, the page to open, the action number that counts as a draw there, and the
// wish to send beforehand, or null where none is sent.
test.each([
  ['cards', { bigId: 10, actId: 1004701 }, 1, { action: 3, key: eventTable(1004701, 'Config').wish[0] }],
  ['dig', { bigId: 2, actId: 200401 }, 2, { action: 1, key: 1 }],
  ['lanterns', { bigId: 9, actId: 902601 }, 1, { action: 3, key: 1, value: '1' }],
  ['grab', { bigId: 3, actId: 302901 }, 1, null],
])('%s', async (_, page, draw, wish) => {
  // Wishes and draws use the same request, so the action must be compared too: for the lanterns 3
  // is the wish and 1 the draw.
  const draws = () =>
    sent(Ask.eventAction).filter((body) => {
      const { id, action } = body as { id: number; action?: number }
      return id === page.actId && action === draw
    }).length
  if (wish) {
    playing.net.sendMsg(Ask.eventAction, { id: page.actId, ...wish } as never)
  }
  await open('YunyingPage', page)
  // Waits only 0.3 seconds, so that the page is left before the request goes out.
  await press('btnOne', 0.3)
  const [panel] = game.root.getComponentsInChildren(DrawPanel as never) as unknown as DrawPanel[]
  // Hides the panel, then shows it again, with four seconds each time for a late request to
  // appear.
  for (const isThere of [false, true]) {
    Object.assign(panel?.node ?? {}, { active: isThere })
    await pass(4)
    expect(draws()).toBe(0)
  }
  // A new press must draw once. This proves that the panel isn't stuck and that the zeros above
  // didn't come from a draw that was refused anyway.
  await press('btnOne', 4)
  expect([draws(), playing.faults]).toEqual([1, []])
})
