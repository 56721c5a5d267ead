import { vi } from 'vitest'
import { answerService } from '../../../world/web'
import { zq } from '../../app/zq'
import { assets } from '../../engine'
import { type Playing, play } from '../../playing'
import { BattleCtr } from '../BattleCtr'
import { FightCache } from '../FightCache'

/**
 * A player whose fights are shown from their beginning to their result, and can be watched again. `logs` answers requests to
 * the battle-log service; without an answer the stored record is given.
 */
export async function playFights(logs?: (url: string) => Response | undefined): Promise<Playing> {
  const player = await play()
  const stored = (url: string) =>
    Response.json(
      answerService(player.visitor.world, {
        path: url.replace(/^.*(log\/[\w-]+).*$/, '$1'),
        query: new URLSearchParams(),
        host: '',
        body: undefined,
      }),
    )
  await assets.loadBundle('spine')
  zq.fightCache = FightCache.ins
  zq.battleMgr = BattleCtr.Ins
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
  vi.stubGlobal('fetch', async (url: string) => logs?.(url) ?? stored(url))
  zq.battleMgr.battleHttp = 'https://logs/'
  return player
}
