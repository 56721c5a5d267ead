/*
 * Plays the game with simulated time to check when the clock screen of power saving appears, what
 * holds it back, and what the settings store. Choice 0 means 300 seconds, so the tests stop just
 * short of that or step just past it. After a jump in time, an awaited pass gives the window time
 * to open before the check.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { fought } from '../../battle_view/samples'
import { Skeleton } from '../../engine'
import { advance, drag, named, tap, textOf } from '../../engine/testing'
import { storage } from '../../framework'
import { open, pass, play } from '../../playing'
import { SettingModel } from '../SettingModel'

const isResting = () => zq.module.has(UIID.PowerSavingWin)
const covers: boolean[] = []

beforeEach(async () => {
  await play()
  // One test stores 3 for never; without this reset a later test could start with power saving
  // switched off.
  storage.set(StorageKey.PowerSavingTimeSetting, 0)
  covers.length = 0
  zq.gms.on('ExploreCoverChange', (_, { is_cover }) => void covers.push(is_cover), covers)
})

test('the clock screen comes after the chosen time without a touch, and goes with a swipe', async () => {
  const model = SettingModel.ins
  model.setPsSchedule()
  advance(299, 1)
  // A new call starts the count again: 598 seconds have passed after the second advance, yet just
  // the last 299 count, and 3 more reach the limit.
  model.setPsSchedule()
  advance(299, 1)
  expect(isResting()).toBe(false)
  await pass(3)
  expect([isResting(), zq.layerMgr.ui.node.opacity, textOf('labelExplore')]).toEqual([true, 0, '正在闯荡第30关'])
  // A tap leaves the clock in place with its ring at idle; the swipe of 150 to the right below
  // closes it.
  tap('labTime')
  await pass(2)
  const ring = named('effect', named('PowerSavingWin') ?? undefined)?.getComponentInChildren(Skeleton)
  expect([isResting(), ring?.playing()]).toEqual([true, 'idle'])
  drag({ x: 300, y: 600 }, { x: 450, y: 600 })
  await pass(0.5)
  expect([isResting(), zq.layerMgr.ui.node.opacity]).toEqual([false, 255])
  expect(covers.slice(0, 2)).toEqual([true, false])
})

test("a player who watches a fight doesn't count as absent until five minutes after its end", async () => {
  SettingModel.ins.setPsSchedule()
  await open('FightSence')
  FightCtr.ins.battleing = true
  advance(301, 1)
  await pass(1)
  expect(isResting()).toBe(false)
  FightCtr.ins.battleing = false
  fought(1, BattleType.PATA)
  await open('ComSucWin', { fightType: BattleType.PATA })
  // behind the result the idle battle loses again and again
  const lost = Object.assign(fought(2, BattleType.PASS), { fightType: BattleType.PASS })
  // The result of the idle battle must not restart the count: 297 + 5 = 302 seconds reach the
  // limit, whereas a fresh start would have counted 5.
  advance(297, 1)
  zq.gms.dispatchEvent('BattleResultWinOpen', lost)
  expect(isResting()).toBe(false)
  advance(5, 1)
  await pass(1)
  expect(isResting()).toBe(true)
})

test('a quiz keeps the screen bright as long as it has no result', async () => {
  await open('QuestionPage')
  SettingModel.ins.setPsSchedule()
  advance(301, 1)
  await pass(1)
  expect(isResting()).toBe(false)
  // The result ends the quiz's hold on the screen, so the same 301 seconds now bring the clock.
  await open('QuestionResultWin', [false, 3, 1])
  advance(301, 1)
  await pass(1)
  expect(isResting()).toBe(true)
})

test('never means never', async () => {
  const model = SettingModel.ins
  model.setPsSchedule()
  await zq.module.openAsync(UIID.PowerSavingSettingWin)
  await pass(0.5)
  tap('toggleNode3')
  advance(301, 1)
  await pass(1)
  expect([isResting(), model.getStorage(StorageKey.PowerSavingTimeSetting)]).toEqual([false, 3])
})

test('settings are stored, and the server stores whether others see the VIP level', async () => {
  const toast = vi.spyOn(zq.module, 'toast')
  await zq.module.openAsync(UIID.SettingWin)
  await pass(0.5)
  // The order of the taps is the order of the expected tips: the second toggle has a tip of its
  // own, the other two share the usual one.
  for (const toggle of ['toggleMusic', 'togglejingj', 'toggleVip']) {
    tap(toggle)
  }
  await pass(0.2)
  expect(toast.mock.calls.map(([tip]) => tip)).toEqual([900119, 901407, 900119])
  expect([zq.sound.getVolume(0), storage.get(StorageKey.GuaJiSmipVuale), SettingModel.ins.get(8)]).toEqual([0, '1', 1])
  tap('toggleMusic')
  expect(zq.sound.getVolume(0)).toBe(1)
  expect(named('btnVipHelp')).not.toBeNull()
})
