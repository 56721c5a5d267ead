/*
 * Plays both events against a simulated server and checks the daily offer, claims, the kept
 * selection, the change of day and the closing of an ended event. Each test starts from a new
 * game, sets the storage mark that decides whether the offer appears, and then reads the lists or
 * the requests that were sent. Waiting on `pass` lets the page catch up before the next check.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { ModuleId, models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { Label } from '../../engine'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'

const list = (name: string) => named(name)?.getComponent(XList) as XList
const cell = (name: string, at: number) => list(name).getItemByListId(at) as Node

let playing: Playing

beforeEach(async () => {
  playing = await play({ event: 89 })
})

test('the pass is offered once a day, and a claim selects the next claimable goal', async () => {
  storage.set('NvWaBuTianBuyShow', 0)
  // a goal of the second tab
  playing.wait(60)
  // Makes progress outside the event, so that another tab has something to claim once the first
  // goal is done.
  playing.net.sendMsg(Ask.claimIdleIncome, { msg: 1 })
  await open('NvWaBuTianPage')
  expect(zq.module.has(UIID.NvWaBuTianOrderBuyWin)).toBe(true)
  // Both windows are closed so that the second opening starts afresh; only the stored mark can
  // then hold back the offer.
  zq.module.remove(UIID.NvWaBuTianOrderBuyWin, true)
  zq.module.remove(UIID.NvWaBuTianPage, true)
  await open('NvWaBuTianPage')
  expect(zq.module.has(UIID.NvWaBuTianOrderBuyWin)).toBe(false)
  // the first day has something to claim; the third is still to come
  expect([list('listBottom').selectedId, list('listTop').selectedId]).toEqual([0, 0])
  const claim = () => tap(named('btnGet', cell('listView', 0)) as Node)
  // Without an answer the first claim stays pending, so the second tap must not send another
  // request.
  playing.isUnanswered = true
  claim()
  claim()
  expect(sent(Ask.claimNvwaGoal)).toEqual([{ id: 101 }])
  // a claim that was lost can be made again
  playing.isUnanswered = false
  requests.lost()
  await pass(0.6)
  claim()
  await pass(1)
  // Counts the first request too: one that was lost and one that was repeated.
  expect(sent(Ask.claimNvwaGoal)).toHaveLength(2)
  expect(list('listTop').selectedId).not.toBe(0)
  // Index 4 is the fifth day, which is still locked, so the selection has to return to the first.
  tap(cell('listBottom', 4))
  await pass(0.5)
  expect(list('listBottom').selectedId).toBe(0)
})

test('the page keeps its day and tab while goals make progress', async () => {
  storage.set('NvWaBuTianBuyShow', 1)
  await open('NvWaBuTianPage')
  const { scrollView } = list('listView')
  const goOn = async (progress: number) => {
    // The progress stored under key 10101 is what the model reports for goal 101, as the check
    // below confirms.
    playing.visitor.player.set(ModuleId.NvWaBuTianModel, { 10101: progress })
    playing.wait(0)
    await pass(0.5)
    expect(models.NvWaBuTianModel.getTargetProgress(101)).toBe(progress)
  }
  // An offset other than 0 reveals whether a redraw jumps back to the top.
  scrollView.scrollTo({ y: 100 })
  await goOn(1)
  expect(scrollView.offset.y).toBe(100)
  tap(cell('listTop', 2))
  await goOn(2)
  expect(list('listTop').selectedId).toBe(2)
})

test('points reach levels, whose awards are claimed together', async () => {
  // he has 120 of everything
  workOutBadges(models.NvWaBuTianOrderModel)
  expect(dot(70201101)).toBe(1)
  await open('NvWaBuTianOrderWin')
  expect(named('labContent')?.getComponent(Label)?.text).toBe('Lv.2')
  // a player without the pass claims with a tap on the award
  tap(named('baseItem', cell('listView', 0)) as Node)
  await pass(1)
  expect(sent(Ask.claimNvwaPass)).toHaveLength(1)
  expect(models.NvWaBuTianOrderModel.getAllAward().canGet).toBe(false)
})

test('the next day opens at midnight, also while the page is open', async () => {
  storage.set('NvWaBuTianBuyShow', 1)
  await open('NvWaBuTianPage')
  // Index 1 of the list is day 2, the number that the model's methods expect.
  const isSecondLocked = () => (list('listBottom').data[1] as { isLocked: boolean }).isLocked
  expect([isSecondLocked(), models.NvWaBuTianModel.getWeeksRed(2)]).toEqual([true, false])
  // 86,400 seconds are 24 hours, so exactly one midnight is passed whatever the starting time.
  playing.wait(86_400)
  await pass(1)
  expect([isSecondLocked(), models.NvWaBuTianModel.getWeeksRed(2)]).toEqual([false, true])
})

test('the windows of an ended event close', async () => {
  await open('PanGuChuangShiPage')
  // The end lies one second in the past, and the event sent next stands in for the tick of the
  // clock that notices it.
  models.PanGuChuangShiModel.updateInfo({ day: 7, end_time: zq.timer.getServerTime() - 1 })
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.5)
  expect(zq.module.has(UIID.PanGuChuangShiPage)).toBe(false)
})
