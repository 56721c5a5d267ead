// For tests that go from a page into a real fight, and back.
import { afterAll, beforeAll, beforeEach, expect, vi } from 'vitest'
import { answerService } from '../../world/web'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { FightSence } from '../battle_view/scene/FightSence'
import { assets, type Node } from '../engine'
import { named, tap } from '../engine/testing'
import { inFront, type Playing, pass, play } from '../playing'

export const isOpen = (view: ViewName) => zq.layerMgr.openList.includes(UIID[view])

export async function until(isThere: () => unknown, limit = 60): Promise<void> {
  for (let seconds = 0; !isThere(); seconds += 0.5) {
    expect(seconds, String(isThere)).toBeLessThan(limit)
    await pass(0.5)
  }
}

export async function press(button: string): Promise<void> {
  tap(inFront(button) as Node)
  await pass(1)
}

/** Skips what has begun. */
export async function skipTo(result: ViewName): Promise<void> {
  await until(() => FightSence.ins?.pUnitMap.size)
  await pass(2)
  // one after the other, when there are several
  await until(() => {
    if (named('BtnJump') && !isOpen(result)) {
      tap('BtnJump')
    }
    return isOpen(result)
  })
  await pass(1)
}

/** what the battle-log service answers */
const stored = ({ visitor }: Playing, url: string) =>
  Response.json(
    answerService(visitor.world, {
      path: url.replace(/^.*(log\/[\w-]+).*$/, '$1'),
      query: new URLSearchParams(),
      host: '',
      body: undefined,
    }),
  )

/** A player whose fights are fought, and shown. */
export async function playWithFights(): Promise<Playing> {
  const player = await play()
  vi.stubGlobal('fetch', async (url: string) => stored(player, url))
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  zq.battleMgr.battleHttp = 'https://logs/'
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  return player
}

/** Who sets out on the expeditions of a test file, and what toasts have told him; each test begins with nothing open. */
export function setOut(prepare: () => void = () => undefined): { player: Playing; toasts: unknown[] } {
  const traveller = { player: undefined as unknown as Playing, toasts: [] as unknown[] }
  beforeAll(async () => {
    traveller.player = await playWithFights()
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
