/*
 * Runs the home page inside a started game and checks three promises: a failing start step leaves
 * the other parts working, the battle's display stays paused while a page covers it, and a covered
 * page keeps quiet about the top bar. The tests open views through zq.module and let time go by
 * with pass() before they look.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { problems } from '../../engine'
import { named } from '../../engine/testing'
import { pass, play } from '../../playing'
import { GuaJiBattleView } from '../battle/GuaJiBattleView'
import { ExplorePage } from './ExplorePage'

// the game has one page, which ends with the test
afterEach(() => {
  // While ins is set, onLoad destroys a newly loaded page, so the next test would get none.
  ExplorePage.ins = null
})

test('an error in one part of the home page stops neither the battle nor the bag', async () => {
  await play()
  const reported = vi.spyOn(problems, 'report').mockReturnValue()
  // JSON.parse throws on this text, which makes the first step of initView fail; the later steps
  // must still run.
  shared.SdkUtils = { ...shared.SdkUtils, checkShareQuery: () => JSON.parse('{') } as typeof shared.SdkUtils
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
  expect(reported).toHaveBeenCalledTimes(1)
  expect(named('PlayView')?.getComponent(GuaJiBattleView)).toBeTruthy()
  expect(named('btnBag')?.active).toBe(true)
})

test("the battle's display pauses while any page covers it, also when the bag below that page has closed", async () => {
  await play()
  for (const view of ['ExplorePage', 'BagWin', 'EquipPage'] as const) {
    await zq.module.openAsync(UIID[view])
  }
  // EquipPage still lies in front here, so removing the page between must not resume the display.
  zq.module.remove(UIID.BagWin)
  await pass(0.5)
  expect(models.CommonModel.guajiIsPause).toBe(true)
  zq.module.remove(UIID.EquipPage)
  await pass(0.5)
  expect(models.CommonModel.guajiIsPause).toBe(false)
})

test('a covered page leaves the top bar to the page in front', async () => {
  await play()
  const told = vi.fn()
  await zq.module.openAsync(UIID.ShopWin)
  await pass(0.5)
  zq.gms.on('UpdateTopCurrency', told)
  zq.gms.dispatchEvent('CommonGainWinClose', { type: 0 } as never)
  expect(told).toHaveBeenCalledTimes(1)
  await zq.module.openAsync(UIID.XunBaoPage)
  await pass(0.5)
  told.mockClear()
  zq.gms.dispatchEvent('CommonGainWinClose', { type: 0 } as never)
  expect(told).not.toHaveBeenCalled()
})
