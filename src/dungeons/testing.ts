// For tests that start a real fight from a page, and return.
import { afterAll, beforeAll, beforeEach, vi } from 'vitest'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { playFights } from '../battle/testing/wholeFights'
import { FightSence } from '../battle_view/scene/FightSence'
import type { Node } from '../engine'
import { named, tap } from '../engine/testing'
import { inFront, type Playing, pass, until } from '../playing'

export const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])

export async function press(button: string): Promise<void> {
  tap(inFront(button) as Node)
  await pass(1)
}

/** Skips the running fight. */
export async function skipTo(result: ViewName): Promise<void> {
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  // several battles may follow each other
  await until(() => {
    if (named('BtnJump') && !isOpen(result)) {
      tap('BtnJump')
    }
    return isOpen(result)
  })
  await pass(1)
}

/** Starts a player for the tests of a file, and collects the toasts. All views are closed before each test. */
export function setOut(prepare: () => void = () => undefined): { player: Playing; toasts: unknown[] } {
  const traveller = { player: undefined as unknown as Playing, toasts: [] as unknown[] }
  beforeAll(async () => {
    traveller.player = await playFights()
    prepare()
  })
  afterAll(() => vi.unstubAllGlobals())
  beforeEach(async () => {
    zq.module.clear(true)
    await pass(0.5)
    traveller.player.faults.length = 0
    traveller.toasts.length = 0
    vi.spyOn(zq.module, 'toast').mockImplementation((words) => void traveller.toasts.push(words))
  })
  return traveller
}
