/*
 * Plays the tree event against a test world, from the press of a button to the request and the
 * prizes. All tests share one session, so each one starts with 120 axes, and afterwards the skip
 * setting, the unanswered mode and the open windows are reset. Requests pile up over the whole
 * session; a test therefore notes the length of draws() first and looks only at what comes later.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { requests } from '../../../app/requests'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { named } from '../../../engine/testing'
import { storage } from '../../../framework'
import { inFront, open, type Playing, pass, play, press, sent } from '../../../playing'

const [LAUREL, TARGETS, SHOP] = [702001, 701401, 702201]
const AXE = tokenOf(20)
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: TARGETS })
})
beforeEach(() => hold(120))
afterEach(() => {
  playing.isUnanswered = false
  storage.set(StorageKey.FairyTreeJump, '')
  zq.module.clear(true)
})
const show = () => open('YunyingPage', { bigId: 7, actId: LAUREL })
const isShown = (name: string) => named(name)?.active === true
/**
 * Gives the number of draws in each request for the tree, oldest first. Requests for the target
 * event and the shop are left out by their id.
 */
const draws = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id }) => id === LAUREL)
    .map(({ key }) => key)

/** So many axes, neither more nor less. */
function hold(count: number): void {
  const { player } = playing.visitor
  player.attempt(() => {
    // Takes away all axes that are held. The filter drops the entry when there are none, so that
    // no payment of 0 is made.
    player.pay([[AXE, player.count(AXE)]].filter(([, held]) => held) as never)
    player.give([[AXE, count]])
  })
  playing.wait(0)
}

test('the axe hits, then the prizes are shown, and a repeated draw has no axe', async () => {
  await show()
  const { length } = draws()
  await press('btnChou1', 0.3)
  // After 0.3 seconds the axe is still moving: no request yet, and touches are blocked.
  expect([draws().length - length, isShown('imgTree'), isShown('blockNode')]).toEqual([0, true, true])
  await pass(2.5)
  expect([draws().slice(length), isShown('imgTree'), isShown('blockNode')]).toEqual([[1], false, false])
  expect(zq.module.has(UIID.FairyTreeGainWin)).toBe(true)
  await pass(1.5)
  await press('btnSure', 1)
  // The button in the prize window sends its request directly, so a second draw of 1 follows and
  // the window is there again.
  expect([draws().slice(length), zq.module.has(UIID.FairyTreeGainWin)]).toEqual([[1, 1], true])
})

test('without the animation a draw is requested at once and only once, and the buttons work again after a lost connection', async () => {
  storage.set(StorageKey.FairyTreeJump, '1')
  await show()
  const { length } = draws()
  playing.isUnanswered = true
  await press('btnChou2')
  // The first request has no answer yet, so this press must not send another 50.
  await press('btnChou2')
  expect(draws().slice(length)).toEqual([50])
  // Reports the connection as lost, which has to free the buttons although no answer came.
  requests.lost()
  await press('btnChou1')
  expect(draws().slice(length)).toEqual([50, 1])
})

test('the offered number of draws depends on the items in the bag', async () => {
  storage.set(StorageKey.FairyTreeJump, '1')
  const offered: unknown[] = []
  // With 35 axes, 10 are used and 25 remain, so 10 more are offered. With 17, 7 remain, which is
  // enough only for 1. With 10, none remain and the blank button takes the place of the offer.
  for (const held of [35, 17, 10]) {
    hold(held)
    await show()
    const { length } = draws()
    await press('btnChou2', 3)
    const isOffered = inFront('btnNode')?.active
    await press(isOffered ? 'btnSure' : 'btnBlank', 0.3)
    offered.push(draws().slice(length))
    zq.module.clear(true)
  }
  expect(offered).toEqual([[10, 10], [10, 1], [10]])
  // Without axes the press sends no request, and it opens no ItemGetWayWin either.
  hold(0)
  await show()
  const { length } = draws()
  await press('btnChou1')
  expect([draws().length - length, zq.module.has(UIID.ItemGetWayWin)]).toEqual([0, false])
})

test('each hit counts for the targets, and the shop takes the prizes', async () => {
  storage.set(StorageKey.FairyTreeJump, '1')
  await show()
  const { player } = playing.visitor
  const points = () => player.get(TARGETS, 1000)
  const before = points()
  await press('btnChou2', 1)
  // The target event counts draws and not presses, so one press for 50 adds 50 points.
  expect(points() - before).toBe(50)
  zq.module.remove(UIID.FairyTreeGainWin, true)
  await pass(0.5)
  await press('btnAwards', 1.5)
  expect(models.YunModel.checkDisplayAct(TARGETS)).toBe(true)
  await press('btnGet', 1)
  expect(player.get(TARGETS, 1)).toBe(1)
  zq.module.clear(true)
  await show()
  await press('btnShop', 1.5)
  expect(models.YunModel.checkDisplayAct(SHOP)).toBe(true)
  const told = playing.visitor.ask(Ask.eventAction, { id: SHOP, key: 932_001, value: '1' })
  expect(told.some(({ id }) => id === Tell.award)).toBe(true)
  expect(playing.faults).toEqual([])
})

test('a player who opens another event while the axe falls has drawn nothing, also after his return', async () => {
  await show()
  const { length } = draws()
  await press('btnChou1', 0.3)
  expect(draws().length - length).toBe(0)
  // Leaves the tree before the axe is back. The request must not go out later, neither behind the
  // other event nor on return, and the next press must draw exactly once.
  zq.gms.dispatchEvent('SelectedView', TARGETS)
  await pass(4)
  zq.gms.dispatchEvent('SelectedView', LAUREL)
  await pass(4)
  expect(draws().length - length).toBe(0)
  await press('btnChou1', 2)
  expect(draws().length - length).toBe(1)
})

test('a background is sold once: it is sold out for its owner, also in the next run of the event', async () => {
  const [TERRACE, OF_TERRACE, OF_PALACE] = [60_810_004, 932_008, 932_009]
  const { player } = playing.visitor
  // Reads the purchase counters of both goods from the client's model of the shop; a good without
  // a counter is 0.
  const bought = () => [OF_TERRACE, OF_PALACE].map((goods) => models.YunModel.getModel(SHOP)?.get(goods) ?? 0)
  player.attempt(() => player.give([[TERRACE, 1]]))
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${SHOP} day 1` })
  expect(bought()).toEqual([0, 0])
  // Moves on by one day of 86,400 seconds. Then the good of the owned background counts as bought
  // once, while the other one stays at 0.
  playing.wait(86_400)
  await pass(1)
  expect(bought()).toEqual([1, 0])
})
