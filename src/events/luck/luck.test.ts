/*
 * Plays the luck events with one visitor for whom all events are open. The tests share this
 * visitor and run in order, so wishes, purchases and draws stay: the test of the steps relies on
 * the wish made in the first test. Actions are sent either by pressing buttons or directly as
 * messages, and each is followed by a wait so that the answer can arrive.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, shared, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, open, type Playing, pass, play, press, sent } from '../../playing'
import type { AscendModel } from './ascend/AscendModel'
import type { Yunying46Model } from './boss/Yunying46Model'
import type { LordFallModel } from './lordFall/LordFallModel'
import type { OneYuanGiftModel } from './luckyCode/OneYuanGiftModel'
import type { Yunying45Model } from './reels/Yunying45Model'

const [LORDS, GROWTH, REELS, BOSSES, CODES] = [1104201, 1104301, 1104501, 1104601, 101501]
const FOX = 12000500
let playing: Playing
beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
})
// Faults are checked after each test, so they show up at the test that caused them.
afterEach(() => {
  zq.module.clear(true)
  expect(playing.faults).toEqual([])
})
const modelOf = <Model>(id: number) => models.YunModel.getModel<Model>(id)
const show = (actId: number) => open('YunyingPage', { bigId: 11, actId })
const act = (id: number, more: object) => zq.proxy.yunProxy.reqAction({ id, ...more })
/**
 * Charges the pack by a message, without any payment. Callers pass more seconds when something has
 * to play out after the purchase.
 */
const buy = async (id: number, seconds = 0.3) => {
  zq.net.sendMsg(Ask.gmCharge, { id })
  await pass(seconds)
}

test('the wished lord is drawn in the end, and packs for his growth open with the wish', async () => {
  const [lords, growth] = [modelOf<LordFallModel>(LORDS), modelOf<AscendModel>(GROWTH)]
  expect([lords.bigAward, growth.wish, growth.checkOpenTab()]).toEqual([undefined, undefined, false])
  await show(GROWTH)
  await press('btnWish')
  await press('btnOne')
  // Without a wish the button must not draw, so the history stays empty.
  expect(lords.history).toBe(0)
  // Action 3 sets the wish; its value is the partner's code as a string.
  act(LORDS, { action: 3, value: String(FOX) })
  await pass(0.5)
  await press('btnTen', 1)
  // One press of `btnTen` must take the history from 0 to 100 and bring the lord at least once.
  expect([lords.history, lords.gainCount >= 1, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([100, true, true])
  expect([growth.wish, growth.checkOpenTab()]).toEqual([FOX, true])
})

test('all due steps are paid once', async () => {
  const growth = modelOf<AscendModel>(GROWTH)
  await show(GROWTH)
  const states = () => growth.stepsOf(1).map((step) => growth.getFreeState(step))
  // State 2 is a step that can be collected, and 1 is one already paid. The single press must turn
  // every 2 into a 1.
  const due = states().filter((state) => state === 2).length
  expect(due).toBeGreaterThan(0)
  await press('btnFree')
  expect(states().filter((state) => state === 1).length).toBe(due)
  const asked = sent(Ask.eventAction).length
  // Asks again for what is already paid. The message does go out, hence one more than before, but
  // the count under 100 * 12000500 + 1 = 1200050001 must stay at `due`.
  act(GROWTH, { action: 1, key: FOX, value: '1' })
  await pass(0.3)
  expect([sent(Ask.eventAction).length, growth.get(100 * FOX + 1)]).toEqual([asked + 1, due])
})

test('reels show the value of the bought pack for each way of payment, and no award is lost', async () => {
  const reels = modelOf<Yunying45Model>(REELS)
  await show(REELS)
  const [gift, jade, bronze] = reels.packs
  const isLit = () => (dot(reels.getRedID(1)) ?? 0) > 0
  const shown = () =>
    [1, 2, 3].map((reel) => (named(`labReel${reel}`)?.getComponent('Label') as { text?: string })?.text)
  expect(shown()).toEqual(['w', 'w', 'w'])
  zq.proxy.activity.reqBuy(jade?.charge_id ?? 0, 1, 2)
  await pass(2)
  // After two seconds the reels are still blank, and the award must not be revealed before they
  // stop.
  expect([shown(), zq.module.has(UIID.CommonGainWin)]).toEqual([['', '', ''], false])
  await pass(2)
  // Each reel shows one part of the value: labels 1, 2 and 8 would join to 128, the number that
  // the model holds for the pack.
  expect([shown().join(''), zq.module.has(UIID.CommonGainWin)]).toEqual([String(reels.get(jade?.id ?? 0)), true])
  zq.module.remove(UIID.CommonGainWin, true)
  await buy(bronze?.charge_id ?? 0, 1)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(false)
  // Bought while the reels still turn for the one before. The earlier award must appear now
  // instead of being replaced.
  await buy(bronze?.charge_id ?? 0, 1)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
  // the last one waits until there is room for it
  zq.module.clear(true)
  await pass(1)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
  reels.onSetMetaDatas()
  // The dot is lit as long as the first pack isn't bought, and goes out with its purchase.
  expect(isLit()).toBe(true)
  await buy(gift?.charge_id ?? 0, 1)
  expect(isLit()).toBe(false)
  zq.module.clear(true)
  await pass(1)
})

test('each pack has a code; the list of winners opens by itself after the round', async () => {
  const pay = vi.fn()
  // A mock takes the place of the payment, so pressing the button only records the charge; `buy`
  // then delivers the pack.
  shared.SdkUtils = { ...shared.SdkUtils, pay } as never
  const codes = modelOf<OneYuanGiftModel>(CODES)
  const win = () => open('YunyingWin', { actId: CODES })
  await win()
  // that of the last round, whose winners nobody has seen
  zq.module.remove(UIID.OneYuanRecordWin, true)
  await pass(0.3)
  await press('btnBuy')
  await press('btnBuy')
  // Object keys that are whole numbers come in ascending order, so this is the pack with the
  // lowest charge id.
  const [first] = Object.keys(codes.getShopLst()).map(Number)
  expect(pay.mock.calls.map(([charge]) => charge)).toContain(first)
  await buy(first ?? 0)
  // Buying the same pack twice must still leave one code.
  await buy(first ?? 0)
  const round = codes.getNowLun()
  expect([codes.getNowCode().length, storage.getNumber(StorageKey.OneYuanLastBuy)]).toEqual([1, round])
  zq.module.clear(true)
  await win()
  expect(zq.module.has(UIID.OneYuanRecordWin)).toBe(false)
  const own = codes.getNowCode()
  // Goes 61 seconds past the end of the round. By then the next round must have begun and the
  // winners must have arrived.
  playing.wait(codes.getLeftTime() + 61)
  await pass(1)
  expect([codes.getNowLun(), zq.module.has(UIID.OneYuanRecordWin)]).toEqual([round + 1, true])
  const over = codes.getAllLst().find((one) => one.round === round)
  // The codes of the ended round now come from its records, while the new round starts with none.
  expect([over?.codes, (over?.winners.length ?? 0) > 3, codes.getNowCode()]).toEqual([own, true, []])
  // a new day knows nothing of it
  playing.wait(86_400)
  await pass(1)
  expect([codes.isOver(round + 1), storage.getNumber(StorageKey.OneYuanLastBuy)]).toEqual([false, 0])
  // the winners may be told last
  zq.module.clear(true)
  await win()
  expect(zq.module.has(UIID.OneYuanRecordWin)).toBe(false)
  // The flag 1001 is 1000 * 1 + 1: round 1, kind `winner`. It arrives while the window is already
  // open, so the record event alone must open the list.
  const winner = { id: CODES, server_id: 1, params: [], created_at: '1', flag: 1001 }
  playing.net.receive(Tell.eventRecord, winner as never)
  await pass(1)
  expect(zq.module.has(UIID.OneYuanRecordWin)).toBe(true)
})

test('three teams fight three bosses, and only better fights count', async () => {
  const bosses = modelOf<Yunying46Model>(BOSSES)
  const fight = vi.fn()
  const { battleMgr } = zq
  // Only the arguments of the fight matter here, so a mock takes the call.
  zq.battleMgr = { ...battleMgr, battleOneMuiTeam: fight } as never
  await show(BOSSES)
  await press('btnGo')
  // No team has a formation yet, so the button must not start a fight.
  expect(fight).not.toHaveBeenCalled()
  const partners = Object.keys(playing.visitor.player.state.partners).slice(0, 3)
  for (const [at, code] of partners.entries()) {
    const formation_data = [{ key: 1, value: Number(code) }]
    const empty = { beauty_data: [], fairy_data: [], matrix_data: [] }
    zq.net.sendMsg(Ask.saveWonderFormation, { formation_id: 101 + at, role: 6, formation_data, ...empty } as never)
  }
  await pass(0.5)
  await press('btnGo')
  expect(fight.mock.calls[0]?.slice(0, 2)).toEqual([
    [12800001, 12800002, 12800003],
    [101, 102, 103],
  ])
  // Swaps the formations of teams 1 and 3 and leaves team 2 alone: 101, 102, 103 become 103, 102,
  // 101.
  bosses.changeFormationIndex(1, 3)
  await pass(0.3)
  expect([1, 2, 3].map((key) => bosses.getFormationId(key))).toEqual([103, 102, 101])
  zq.battleMgr = battleMgr
})
