import { expect, test } from 'vitest'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { open, pass, play } from '../../../playing'
import { GiftState, type SuperValGroupBuyingModel } from './SuperValGroupBuyingModel'
import { shareOf } from './SuperValGroupBuyingWin'

const [GROUP, FIRST] = [405101, 250011] as const

test('each gift has the same part of the bar', () => {
  const shares = [0, 5, 10, 15, 40, 900].map((count) => shareOf([10, 20, 40], count))
  const expected = [0, 1 / 6, 1 / 3, 0.5, 1, 1]
  expect(shares.every((share, at) => Math.abs(share - (expected[at] ?? 0)) < 1e-9)).toBe(true)
})

test('who has bought a pack claims what all have earned; a badge calls on each new day', async () => {
  const playing = await play()
  zq.rd.init()
  const model = models.YunModel.getModel<SuperValGroupBuyingModel>(GROUP)
  const lit = () => zq.rd.checkRedTimes(model.getRedID(1))
  // a day that was kept in an earlier round
  storage.set(StorageKey.superValGroupBuying, '6')
  model.openedWinState = 0
  model.checkTime()
  expect([model.tabData.map(({ openState }) => Number(openState)).join(''), model.defaultIdx, lit()]).toEqual([
    '1110000',
    2,
    1,
  ])
  await open('YunyingPage', { bigId: 4, actId: GROUP })
  expect([storage.getNumber(StorageKey.superValGroupBuying), lit()]).toEqual([3, 0])
  expect(model.getCaluGiftState(1, 20)).toBe(GiftState.notBought)
  playing.net.sendMsg(10402, { id: FIRST } as never)
  await pass(0.6)
  expect([model.hasBuy(1), model.getCaluGiftState(1, 20), model.defaultIdx, lit()]).toEqual([
    true,
    GiftState.ready,
    0,
    1,
  ])
  const jade = models.BagModel.getItemCount(20001002)
  model.getGiftById(1)
  model.getGiftById(1)
  await pass(0.6)
  expect(models.BagModel.getItemCount(20001002)).toBe(jade + 30)
  expect([model.getCaluGiftState(1, 20), lit()]).toEqual([GiftState.claimed, 0])
  expect(playing.faults).toEqual([])
})
