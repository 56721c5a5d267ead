/*
 * Runs CommonModel against a small set of made-up game tables and checks what the player would
 * notice. Each test enters the game anew, feeds server messages into the model and then reads the
 * windows, events and toasts that the stage has recorded. Covered are the routing of awards, the
 * conversion of surplus partners into chips, the display of tips and the closing of features by
 * the server.
 */
import { expect, test, vi } from 'vitest'
import { itemKinds } from '../app/items/itemKinds'
import { LING_QI } from '../app/items/things'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { gaps } from '../engine/gaps'
import { advance } from '../engine/testing'
import { storage } from '../framework'
import { BAG_TYPE } from './BagEnum'
import { CommonModel, ResAwardType } from './CommonModel'
import type { Award } from './gain/award'
import { Options } from './gain/markers'
import { ItemVO } from './ItemVO'
import { enterGame } from './testing'

const BEAST = 12000103
const CHIPS = 22000100

// these tests need no value objects of partners
itemKinds({ 120: { make: ({ code, count }) => new ItemVO({ code, count: String(count) }) } })

/**
 * Both partners have quality 4, and with these rows one surplus copy is worth 60 chips; the
 * expected chip counts below rest on that.
 */
const tables = {
  Prop: {
    Prop: [
      { id: LING_QI, name: '灵气', mark: BAG_TYPE.COIN },
      { id: CHIPS, name: '麒麟碎片', mark: BAG_TYPE.PARTNER },
    ],
  },
  Partner: {
    Partner: [
      { id: 12000100, quality: 4 },
      { id: BEAST, quality: 4 },
    ],
    PartnerStar: [{ id: 3, reborn_fragment_return: 20 }],
    Config: { combine_debris: [20, 40, 60] },
  },
  Tips: {
    Tips: [
      { id: 900001, dec: '不足', tips_type: [1] },
      { id: 900100, dec: '登录已失效', tips_type: [1] },
      { id: 900136, dec: '稍后', tips_type: [1, 5] },
    ],
  },
}
/**
 * Builds an award that holds 5 of LING_QI. A field in `more` replaces the default field as a
 * whole, so a test that passes `data` must list the coins again if it wants them.
 */
const award = (type: number, more: Partial<Award> = {}): Award =>
  ({ type, data: [{ key: LING_QI, value: '5' }], params: [], trans: [], show: [], others: [], ...more }) as Award

test('every kind of award finds its window or its listeners', () => {
  const mining: unknown[] = []
  const stage = enterGame(tables, { MiningModel: { miningSucGetBack: (one: unknown) => mining.push(one) } })
  // Empties the recorded windows and events first, so that each call reports its own award alone.
  // Time is moved on by 0.2 before reading, which lets delayed openings arrive. Windows come
  // before events in the result, whatever their real order.
  const route = (type: number, more?: Partial<Award>) => {
    stage.opened.length = 0
    stage.events.length = 0
    CommonModel.ins.onResAward(award(type, more))
    advance(0.2)
    return [...stage.opened.map(([view]) => view), ...stage.events.map(([event]) => event)]
  }
  expect(route(ResAwardType.CommonWin)).toEqual(['CommonGainWin'])
  expect(route(ResAwardType.Matrix)).toEqual(['CommonGainWin'])
  expect(route(ResAwardType.Beauty)).toEqual([])
  expect(route(ResAwardType.IncubateAward)).toEqual(['IncubateGainWin'])
  expect(route(200410)).toEqual(['CommonGainWin'])
  // without a listener that shows the award, and with one
  expect(route(ResAwardType.XYTanBao)).toEqual(['CommonGainWin'])
  // A listener changes the outcome for the same award type: the event now counts as handled and
  // the common window stays shut. Being registered with `once`, it serves a single award.
  zq.gms.once('XYTanBaoAwardBack', () => {})
  expect(route(ResAwardType.XYTanBao)).toEqual(['XYTanBaoAwardBack'])
  expect(route(ResAwardType.FairyTreeGain)).toEqual(['FairyTreeGainWin'])
  expect(route(102901)).toEqual(['WeekPrayTreeGainWin'])
  expect(route(101001)).toEqual(['PrayTreeFlipWin'])
  // With this flag stored, type 101001 skips the flip window and goes straight to the gain window.
  storage.set(StorageKey.PrayTreeJump, true)
  expect(route(101001)).toEqual(['PrayTreeGainWin'])
  expect(route(102501)).toEqual(['RedPaperAward'])
  // `route` does not clear the toasts, so this one toast is the total for the awards up to here.
  expect(stage.toasts).toHaveLength(1)
  expect(route(ResAwardType.Mining)).toEqual([])
  expect(mining).toHaveLength(1)
  // A fight's award opens nothing at once. It is kept under battle type 101, taken from the fight
  // 10100203, until someone asks for it; type 102 has none and yields an empty object.
  expect(route(ResAwardType.Fight, { params: ['10100203'] })).toEqual([])
  expect(CommonModel.ins.getFightAward('101').params).toEqual(['10100203'])
  expect(CommonModel.ins.getFightAward('102')).toEqual({})
})

test('surplus partners are told as chips, however often the award is shown', () => {
  enterGame(tables)
  // Converts the same message twice and compares it with a deep copy taken before, because a
  // conversion that wrote into the message would give other numbers at the second showing. A
  // `trans` of 0 stands for an award without chips.
  const shown = (trans: number, count: number, convert = true) => {
    const message = award(0, {
      data: [
        { key: BEAST, value: String(count) },
        { key: LING_QI, value: '5' },
      ],
      trans: trans ? [{ key: CHIPS, value: trans }] : [],
    })
    const before = structuredClone(message)
    const lists = [1, 2].map(() =>
      CommonModel.ins.transferGainList(message, convert).map(({ code, count: own, options }) => [code, own, options]),
    )
    expect(message).toEqual(before)
    expect(lists[0]).toEqual(lists[1])
    return lists[0]
  }
  const coins = [LING_QI, 5, undefined]
  expect(shown(0, 1)).toEqual([[BEAST, 1, Options.NewPartner], coins])
  // one copy makes 60 chips
  expect(shown(120, 3)).toEqual([[BEAST, 1, undefined], [CHIPS, 120, Options.TransFragment], coins])
  // 180 chips at 60 each account for the three copies, so no partner is left to list; with 120
  // chips two copies are converted and one remains.
  expect(shown(180, 3)).toEqual([[CHIPS, 180, Options.TransFragment], coins])
  // With `convert` off the three copies stay together and the chips are not listed.
  expect(shown(120, 3, false)).toEqual([[BEAST, 3, undefined], coins])
})

test('tips go where their row says', () => {
  const stage = enterGame(tables)
  const tip = (tip_id: number, ...params: string[]) => CommonModel.ins.onResTip({ tip_id, req_id: 0, params })
  tip(900001, '灵气')
  // The spy also silences the report. Tip 123 has no row, and although it comes twice it is
  // reported once and shows no toast.
  const told = vi.spyOn(gaps, 'tell').mockReturnValue()
  tip(123)
  tip(123)
  expect(told.mock.calls.flat()).toEqual([expect.stringContaining('tip 123')])
  tip(900136, '61')
  expect(stage.toasts.map(([id]) => id)).toEqual([900001, 900136])
  // The parameter '61' is a number of seconds and is shown as 1 minute 1 second.
  expect(stage.toasts[1]?.[2]).toEqual(['1分1秒'])
  expect(stage.events.map(([event]) => event)).toEqual(['TransPopTip'])
})

test('an event that the server closed stays closed until the server opens it again', () => {
  const stage = enterGame(tables)
  const close = (id: string, action: number) => CommonModel.ins.onResCloseData({ type: 1, action, id })
  close('123', 1)
  // Closing twice does not stack: the single opening further down is enough to lift it.
  close('123', 1)
  expect([CommonModel.ins.isBeingBan(123), CommonModel.ins.isBeingBan(124)]).toEqual([true, false])
  close('102401', 1)
  close('123', 0)
  expect(CommonModel.ins.isBeingBan('123')).toBe(false)
  // 123 is too small to count as an activity, so its two closings send nothing. The closing of
  // 102401 sends the event, and so does the opening of 123, since 102401 is still closed then.
  expect(stage.events.filter(([event]) => event === 'ForceCloseYunYing')).toHaveLength(2)
})
