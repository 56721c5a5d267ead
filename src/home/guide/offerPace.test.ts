import { expect, test, vi } from 'vitest'
import { newcomer } from '../../../world/testing'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { pay } from '../../net/host/pay'
import { open, pass, play } from '../../playing'
import { TopDuelStage } from '../../pvp/top_duel/TopDuelVal'
import { ExpEnterMgr } from '../awards/ExpEnterMgr'

test('what could wait comes one at a time, with a pause', async () => {
  const player = await play()
  zq.guide.init()
  ExpEnterMgr.ins.isAllPopDone = true
  await open('ExplorePage')
  await open('FairyDemonAdvWin')
  player.net.receive(38302, { stage: TopDuelStage.over, season: 12 } as never)
  zq.module.remove(UIID.FairyDemonAdvWin, true)
  const winnersAfter = async (seconds: number, step: number) => {
    await pass(seconds, step)
    zq.gms.dispatchEvent('GlobalPerSecond')
    await pass(1)
    return zq.module.has(UIID.TopDuelRankTopWin)
  }
  expect([await winnersAfter(3, 0.5), await winnersAfter(900, 60)]).toEqual([false, true])
  expect(player.faults).toEqual([])
})

test('a tap that was on its way when an offer came buys nothing, however slowly it came', async () => {
  await play(newcomer)
  zq.guide.init()
  const order = vi.spyOn(zq.proxy.test, 'reqGmCharge').mockReturnValue(undefined as never)
  const loading = vi.spyOn(zq.layerMgr, 'isOpening', 'get').mockReturnValue(true)
  const [pack] = zq.cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ money = 0 }) => money > 0)
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.LimitGiftWin, null])
  await pass(3, 3, 3)
  loading.mockRestore()
  // it is made and drawn within one long frame
  await pass(3, 3, 3)
  pay(pack?.id ?? 0)
  expect(order).not.toHaveBeenCalled()
  await pass(3)
  pay(pack?.id ?? 0)
  expect(order).toHaveBeenCalledOnce()
})
