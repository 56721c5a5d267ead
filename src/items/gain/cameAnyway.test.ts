import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { AdType } from '../../app/items/AdVal'
import { UIID } from '../../app/registry'
import { Tap } from '../../app/Tap'
import { zq } from '../../app/zq'
import { type Playing, pass, play, sent } from '../../playing'
import { AdModel } from '../../welfare/AdModel'

const SOME = 20110002
let player: Playing

beforeEach(async () => {
  player = await play()
})

/** Loses the connection after a request. `happens` changes the world meanwhile; the client learns of it at its return. */
async function lose(ask: () => void, happens = () => {}): Promise<void> {
  player.isUnanswered = true
  player.net.sent.length = 0
  ask()
  happens()
  player.visitor.take()
  zq.gms.dispatchEvent('GameServerDisConnect')
  player.isUnanswered = false
  player.leaveFor(3)
  await pass(1)
}

test('after a lost answer to a purchase the player is told which goods came, if any did', async () => {
  const toast = vi.spyOn(zq.module, 'toast')
  const words = () => toast.mock.calls.splice(0).map(([text]) => text)
  const buy = () => new Tap().run(() => zq.proxy.module.sendMsg(Ask.noteShare, { type: 1 }))
  await lose(buy)
  expect(words()).toEqual(['common.askedInVain'])
  await lose(buy, () => player.visitor.player.attempt(() => player.visitor.player.give([[SOME, 7]])))
  expect(words()).toEqual(['common.askedInVain', 'common.cameAnyway'])
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
})

test('an ad that ended without a connection counts after the next login, and an ad that the server knows counts once', async () => {
  const watch = () => AdModel.ins.watch(AdType.Explore)
  await lose(watch)
  expect([sent(Ask.noteWatchedAd).length, AdModel.ins.getWatchTimes(AdType.Explore)]).toEqual([2, 1])
  player.wait(3600)
  await lose(watch, () => player.visitor.ask(Ask.noteWatchedAd, { type: AdType.Explore, params: [] }))
  expect([sent(Ask.noteWatchedAd).length, AdModel.ins.getWatchTimes(AdType.Explore)]).toEqual([1, 2])
})
