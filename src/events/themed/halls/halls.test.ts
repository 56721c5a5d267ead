import { afterEach, beforeAll, expect, test } from 'vitest'
import { MONKEY_TOKEN } from '../../../../world/tables/events/halls/prizes'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Label } from '../../../engine'
import { tap } from '../../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../../playing'
import { XList } from '../../../ui'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'

const OPENS = 2.2
let playing: Playing
beforeAll(async () => {
  playing = await play()
})
afterEach(() => zq.module.clear(true))

const hall = () => DemonMonkeyFallModel.ins
const text = (name: string) => inFront(name)?.getComponent(Label)?.text
const press = async (name: string, seconds = 0.7) => {
  tap(inFront(name) ?? '')
  await pass(seconds)
}
const shown = () =>
  inFront('viewNode')
    ?.children.filter(({ active }) => active)
    .map(({ name }) => name)

test('a page opens at the tab that a link names, and shows one view at a time', async () => {
  await open('DemonMonkeyPage', { tabIdx: UIID.DemonMonkeyLimitBuyView })
  expect(shown()).toEqual(['DemonMonkeyLimitBuyView'])
  // nobody climbs without a wish
  const tabs = inFront('listTab')?.getComponent(XList)
  tap(tabs?.getItemByListId(1) ?? '')
  await pass(0.5)
  expect(shown()).toEqual(['DemonMonkeyLimitBuyView'])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyPage, null])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyAscendView, null])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.DemonMonkeyPage, null])
  await pass(0.5)
  expect(shown()).toEqual(['DemonMonkeyFallView'])
})

test('the player wishes, draws, and draws again from the award', async () => {
  await open('DemonMonkeyPage')
  await press('btnOne', OPENS)
  expect([sent(18901), inFront('img_tubiao') === null]).toEqual([[], false])
  await press('wishNode')
  await press('btnSure')
  expect([hall().bigAward, inFront('img_tubiao')]).toEqual([hall().wishes[0], null])
  await press('btnOne', OPENS)
  expect([sent(18901), hall().count, text('labBaodiNum')]).toEqual([[{ cnt: 1 }], 1, undefined])
  expect(zq.module.has(UIID.PrayTreeGainWin)).toBe(true)
  await press('btnSure', OPENS)
  expect([hall().count, zq.module.has(UIID.PrayTreeGainWin)]).toEqual([2, true])
  expect(models.Xunbao2Model.againItemId).toBe(MONKEY_TOKEN)
  expect(playing.faults).toEqual([])
})

test('the hall closes with its time', async () => {
  await open('FairyDemonPage')
  playing.net.receive(40101, { end_time: zq.timer.getServerTime() })
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.1)
  expect(zq.module.has(UIID.FairyDemonPage)).toBe(false)
})
