import { vi } from 'vitest'
import { answerService } from '../../../world/web'
import { zq } from '../../app/zq'
import { assets } from '../../engine'
import { type Playing, play } from '../../playing'
import { BattleCtr } from '../BattleCtr'
import { FightCache } from '../FightCache'

/** seconds until a request is answered, and until clouds cover the screen */
const NONE = { answer: 0, clouds: 0 }
/** With these delays the page below a fight still hears how the fight has ended. */
export const USUAL_DELAYS = { answer: 0.1, clouds: 0.8 }

/**
 * A player whose fights are shown from their beginning to their result, and can be watched again. `logs` answers requests to
 * the battle-log service; without an answer the stored record is given.
 */
export async function playFights(logs?: (url: string) => Response | undefined, delays = NONE): Promise<Playing> {
  const player = await play()
  player.answersAfter = delays.answer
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
    const change = () => {
      cloud?.startHandler?.run()
      cloud?.middleHandler?.run()
    }
    if (delays.clouds > 0) {
      zq.timer.scheduleOnce(change, delays.clouds)
    } else {
      change()
    }
  })
  vi.stubGlobal('fetch', async (url: string) => logs?.(url) ?? stored(url))
  zq.battleMgr.battleHttp = 'https://logs/'
  return player
}
