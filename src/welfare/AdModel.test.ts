import { beforeEach, expect, test, vi } from 'vitest'
import { useTables } from '../app/cfg/testing'
import { idleService } from '../app/idleService'
import { models } from '../app/registry'
import { testFacade, workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import '../features'
import { SdkUtils } from '../net/host/SdkUtils'
import { AdModel, AdType, AdVal } from './AdModel'
import { WelfareModel } from './WelfareModel'
import { AD_FREE_CARD, WelfareVal } from './WelfareVal'

const NOW = 10_000
const { yuecard } = WelfareVal.ActId
let reds: { [id: number]: number }
let isOffered: boolean

const card = (id: number, state = 0) => ({ id, state, days: 10, param: 0 })
const told = (record: { [key: number]: number }) => AdModel.ins.setDatas(record, true, 0)

beforeEach(() => {
  reds = {}
  isOffered = true
  const setRdTimes = (id: number, count: number) => {
    reds[id] = count
  }
  testFacade({ rd: idleService({ setRdTimes }) })
  zq.timer = idleService({ getServerTime: () => NOW })
  useTables({
    Video: {
      Advertisement: [
        { id: 1, times: 5, red_id: AdVal.Red.Explore },
        { id: 6, times: 5, cd: 300, red_id: AdVal.Red.JuLing },
        { id: 7, times: 5, red_id: AdVal.Red.Movie },
      ],
      Config: { target_award: { 3: [[1, 1]] } },
      Gift: [{ id: 1 }],
    },
    Privilege: { lifelong: [{ id: 210104 }, { id: AD_FREE_CARD, unlock_up: 210104 }], Privilege: [], Config: {} },
  })
  models.RoleModel.vo.getPrivilege = (id) => (id === 11 ? 2 : 0)
  vi.spyOn(SdkUtils, 'adEnable').mockImplementation(() => isOffered)
})

test('the ads left today are counted for each place', () => {
  told({ 1: 6, 6: 1, 600: NOW - 100 })
  expect(AdModel.ins.getAdInfo(AdType.Explore)).toMatchObject({ totalTimes: 7, leftTimes: 1, canWatch: true })
  expect(AdModel.ins.getAdInfo(AdType.JuLing)).toMatchObject({ leftTimes: 4, countDownTime: 200, canWatch: false })
  told({ 1: 7, 600: NOW - 300 })
  expect(AdModel.ins.getAdInfo(AdType.Explore)).toMatchObject({ leftTimes: 0, canWatch: false })
  expect(AdModel.ins.getAdInfo(AdType.JuLing).canWatch).toBe(true)
  isOffered = false
  expect(AdModel.ins.getAdInfo(AdType.JuLing)).toMatchObject({ totalTimes: 5, leftTimes: 0, canWatch: false })
})

test('the counters begin anew when the stamp changes, but not with the first stamp', () => {
  told({ 1: 3, 100: 50, 1111: 7 })
  expect([AdModel.ins.getWatchTimes(1), AdModel.ins.getLastWatchTime(1)]).toEqual([3, 50])
  told({ 1111: 7 })
  expect(AdModel.ins.getWatchTimes(1)).toBe(3)
  told({ 1111: 8, 1200: 9 })
  expect(AdModel.ins.getDatas()).toMatchObject({ 1: 0, 100: 0, 1111: 8, 1200: 9 })
})

test('badges for ads light up only for players who get the rewards without ads', () => {
  told({ 1: 0 })
  expect(reds).toEqual({})
  WelfareModel.ins.setPrivilegeData(card(yuecard))
  workOutBadges(AdModel.ins)
  expect(reds).toMatchObject({ [AdVal.Red.Explore]: 1, [AdVal.Red.JuLing]: 1, [AdVal.Red.Movie]: 1 })
  told({ 1: 7 })
  workOutBadges(AdModel.ins)
  expect(reds[AdVal.Red.Explore]).toBe(0)

  const advert = { watch_count: 2, last_watch_time: 0, award_state: [], gift_state: [{ key: 1, value: 1 }] }
  WelfareModel.ins.advertData = advert
  workOutBadges(AdModel.ins)
  expect(reds[AdVal.Red.Movie]).toBe(0)
  WelfareModel.ins.advertData = { ...advert, watch_count: 3 }
  workOutBadges(AdModel.ins)
  expect(reds[AdVal.Red.Movie]).toBe(1)

  isOffered = false
  workOutBadges(AdModel.ins)
  expect(reds[AdVal.Red.NoAdMoie]).toBe(0)
  WelfareModel.ins.setPrivilegeData(card(AD_FREE_CARD))
  workOutBadges(AdModel.ins)
  expect(reds[AdVal.Red.NoAdMoie]).toBe(1)
})

test('a higher lifelong card replaces the lower one; a card is gone when its time is over', () => {
  const { ins } = WelfareModel
  expect([ins.lifeCardCode, ins.isLifeCardCharge]).toEqual([210104, false])
  ins.setPrivilegeData(card(210104, 1))
  expect(ins.nextLifeCard?.id).toBe(AD_FREE_CARD)
  ins.setPrivilegeData(card(AD_FREE_CARD, 1))
  expect([ins.lifeCardCode, ins.getPrivilegeData(210104), ins.nextLifeCard]).toEqual([
    AD_FREE_CARD,
    undefined,
    undefined,
  ])
  ins.checkPrivilegeCardRed()
  expect(reds[70200412]).toBe(1)
  ins.setPrivilegeData(card(AD_FREE_CARD, 3))
  ins.checkPrivilegeCardRed()
  expect([ins.lifeCardCode, ins.isLifeCardCharge, reds[70200412]]).toEqual([AD_FREE_CARD, false, 0])
})
