/*
 * Checks when windows that nobody asked for may open, and when they may sell. Each test plays a
 * player, starts the guide and brings about an offer, by the notice of a finished duel or by
 * opening a window directly. Then it lets time pass and looks at which windows are open or how
 * many charge orders went out. After waiting for the winners' window, the tests dispatch
 * GlobalPerSecond themselves and let one more second pass before they look.
 */
import { expect, test, vi } from 'vitest'
import { Tell } from '../../../proto'
import { newcomer } from '../../../world/testing'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, Node, TouchEventName } from '../../engine'
import { tap } from '../../engine/testing'
import { pay } from '../../net/host/pay'
import { open, pass, play } from '../../playing'
import { TopDuelStage } from '../../pvp/top_duel/TopDuelVal'
import { ExpEnterMgr } from '../awards/ExpEnterMgr'

/** the event whose notice is the offer here */
const HALL = { event: 249 } as const

test('offers open one at a time, with a pause', async () => {
  const player = await play(HALL)
  zq.guide.init()
  ExpEnterMgr.ins.isAllPopDone = true
  await open('ExplorePage')
  await open('FairyDemonAdvWin')
  // The notice arrives while the first offer is still open, so the second one is already due when
  // the first is removed.
  player.net.receive(Tell.topDuelStage, { stage: TopDuelStage.over, season: 12 } as never)
  zq.module.remove(UIID.FairyDemonAdvWin, true)
  const winnersAfter = async (seconds: number, step: number) => {
    await pass(seconds, step)
    zq.gms.dispatchEvent('GlobalPerSecond')
    await pass(1)
    return zq.module.has(UIID.TopDuelRankTopWin)
  }
  // The awaits run in order on the same game: a few seconds after the first offer has closed
  // nothing may follow, about 900 seconds later the winners must be there. The exact pause isn't
  // fixed here.
  expect([await winnersAfter(3, 0.5), await winnersAfter(900, 60)]).toEqual([false, true])
  expect(player.faults).toEqual([])
})

test('an offer that opens by itself sells nothing until it was read, and tells so, however long it loads', async () => {
  await play(() => newcomer(HALL))
  zq.guide.init()
  const order = vi.spyOn(zq.proxy.test, 'reqGmCharge').mockReturnValue(undefined as never)
  const toast = vi.spyOn(zq.module, 'toast')
  // While this getter says that something is loading, the passing seconds must not count as
  // reading time.
  const loading = vi.spyOn(zq.layerMgr, 'isOpening', 'get').mockReturnValue(true)
  const [pack] = zq.cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ money = 0 }) => money > 0)
  const buys = () => {
    // Clearing first makes each result the number of orders from this one attempt.
    order.mockClear()
    pay(pack?.id ?? 0)
    return order.mock.calls.length
  }
  await open('FairyDemonAdvWin')
  await pass(3, 3, 3)
  loading.mockRestore()
  // the offer loads and appears within one long frame
  await pass(3, 3, 3)
  expect(buys()).toBe(0)
  expect(toast).toHaveBeenCalledWith('common.lookFirst', true)
  // the player opens another window above the offer
  await open('CustomHelpWin', { name: '', dec: '' })
  expect(buys()).toBe(1)
  zq.module.remove(UIID.CustomHelpWin, true)
  // Back on top, the offer is still unread, although a purchase went through above it; three more
  // seconds unlock it.
  expect(buys()).toBe(0)
  await pass(3)
  expect(buys()).toBe(1)
})

test('an offer that the player has opened sells at once', async () => {
  await play(HALL)
  zq.guide.init()
  await open('ExplorePage')
  const reads = () => zq.guide.logic.offers.isUnread
  const door = game.root.addChild(new Node('door'))
  door.setSize(100, 100)
  door.on(TouchEventName.Start, () => void zq.module.open(UIID.FairyDemonAdvWin))
  tap(door)
  await pass(0.1)
  // The check of the top window matters: isUnread could also be false because no offer had opened.
  expect([zq.layerMgr.getTopUI(), reads()]).toEqual([UIID.FairyDemonAdvWin, false])
})

test('an offer waits for the end of a tale, and then opens without another reason', async () => {
  const player = await play(HALL)
  zq.guide.init()
  ExpEnterMgr.ins.isAllPopDone = true
  vi.spyOn(zq.guide.logic, 'isInGuajiView').mockReturnValue(true)
  const tale = vi.spyOn(zq.guide, 'isLeading', 'get').mockReturnValue(true)
  player.net.receive(Tell.topDuelStage, { stage: TopDuelStage.over, season: 12 } as never)
  // Closing this window is an occasion for the offer that the tale makes it miss. After the tale
  // nothing is opened or closed, so time alone must bring the offer.
  await open('BagWin')
  zq.module.remove(UIID.BagWin, true)
  const isOffered = async () => {
    await pass(3)
    zq.gms.dispatchEvent('GlobalPerSecond')
    await pass(1)
    return zq.module.has(UIID.TopDuelRankTopWin)
  }
  expect(await isOffered()).toBe(false)
  tale.mockRestore()
  expect([await isOffered(), player.faults]).toEqual([true, []])
})
