import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap, tapAtOnce } from '../../engine/testing'
import { dot, type Playing, pass, play, press } from '../../playing'
import { XList } from '../../ui'
import { ExploreModel, ExploreVal } from '../ExploreModel'
import { shownRows } from './ExplorePassAwardWin'
import { poolsOf } from './pools'

const LIST_RED = 701407
let playing: Playing
let toasts: unknown[]

const pools = () => named('content', named('ExpLotteryWin') as Node)?.children as Node[]
const counts = () => poolsOf().map(({ data }) => data.length)

/** awards lie above the window, and new partners above the awards; one award may lead to another */
async function closeAward(): Promise<void> {
  await pass(1)
  for (let [, ...above] = zq.layerMgr.popup.openList; above.length > 0; [, ...above] = zq.layerMgr.popup.openList) {
    for (const uiid of above) {
      zq.module.remove(uiid, true)
    }
    await pass(1)
  }
}
const hatch = async (at: number) => {
  await press(named('btnGet', pools()[at]) as Node, 3)
  zq.module.remove(UIID.ExpLotteryPreviewWin, true)
  await pass(0.5)
}

beforeEach(async () => {
  playing = await play()
  toasts = []
  vi.spyOn(zq.module, 'toast').mockImplementation((words) => void toasts.push(words))
})

test('eggs are hatched, one pool is taken, and the next lottery asks for a later stage', async () => {
  await zq.module.openAsync(UIID.ExpLotteryWin)
  await pass(0.5)
  await hatch(0)
  expect(counts()).toEqual([5, 0, 0])
  await press(named('btnGet', pools()[0]) as Node, 0.6)
  expect(zq.module.has(UIID.AlertWin)).toBe(true)
  await press('btnSure', 0.6)
  await closeAward()
  expect([ExploreModel.ins.lotterInfo?.id, counts()]).toEqual([2, [0, 0, 0]])
  playing.net.sendMsg(Ask.gmCommand, { command: 'stage 8' })
  await hatch(2)
  await press(named('btnGet', pools()[2]) as Node, 0.6)
  expect([ExploreModel.ins.lotterInfo?.id, toasts]).toEqual([2, ['通关第10关后方可领取']])
})

test('a finger that taps on while the contents are still loading chooses no pool', async () => {
  await zq.module.openAsync(UIID.ExpLotteryWin)
  await pass(1)
  const place = { ...(named('btnGet', pools()[0]) as Node).worldPosition }
  const open = vi.spyOn(zq.module, 'open').mockReturnValue(true)
  for (let taps = 0; taps < 8; taps++) {
    tapAtOnce(place)
    await pass(0.25, 0.25)
  }
  const opened = () => open.mock.calls.map(([uiid]) => uiid)
  expect(opened()).toEqual([UIID.ExpLotteryPreviewWin])
  await pass(2)
  tapAtOnce(place)
  await pass(0.25)
  expect(opened()).toEqual([UIID.ExpLotteryPreviewWin, UIID.AlertWin])
})

test('a refused hatch leaves the eggs alive', async () => {
  await zq.module.openAsync(UIID.ExpLotteryWin)
  await pass(0.5)
  playing.isUnanswered = true
  tap(named('btnGet', pools()[0]) as Node)
  playing.net.receive(Tell.tip, { id: 900002, params: [], req_id: Ask.hatchPassAward })
  playing.isUnanswered = false
  await hatch(1)
  expect(counts()).toEqual([0, 5, 0])
})

test('each passed stage pays once', async () => {
  playing.net.sendMsg(Ask.gmCommand, { command: 'stage 8' })
  const states = () => ExploreModel.ins.passAward.slice(0, 5)
  expect([states(), dot(LIST_RED)]).toEqual([[3, 3, 3, 2, 2], 1])
  await zq.module.openAsync(UIID.ExplorePassAwardWin)
  await pass(0.5)
  const list = named('listView', named('ExplorePassAwardWin') as Node)?.getComponent(XList)
  for (const _ of [1, 2, 3]) {
    const ready = list?.getItemByListId(states().indexOf(3)) as Node
    await press(named('btnGet', ready) as Node, 0.6)
    await closeAward()
  }
  expect([states(), dot(LIST_RED)]).toEqual([[1, 1, 1, 2, 2], 0])
  playing.net.sendMsg(Ask.claimStageAward, { msg: 1 })
  expect(ExploreModel.ins.get(ExploreVal.Keys.pass_awards)).toBe('1,2,3')
})

test.each([2, 3, 4])('a finger that taps %i times a second claims all awards, and stays on the list', async (pace) => {
  playing.net.sendMsg(Ask.gmCommand, { command: 'stage 8' })
  await pass(1)
  zq.module.clear(true)
  await zq.module.openAsync(UIID.ExplorePassAwardWin)
  await pass(1)
  const list = named('listView', named('ExplorePassAwardWin') as Node)?.getComponent(XList)
  const place = { ...(named('btnGet', list?.getItemByListId(0) as Node) as Node).worldPosition }
  for (let taps = 0; taps < 15 * pace; taps++) {
    tapAtOnce(place)
    await pass(1 / pace, 1 / pace)
  }
  expect(ExploreModel.ins.passAward.slice(0, 4)).toEqual([1, 1, 1, 2])
  expect(zq.module.has(UIID.ExplorePassAwardWin)).toBe(true)
})

test('the list of passed stages ends with the second great award ahead', () => {
  const rows = [4, 8, 12, 16, 20].map((explore, at) => ({ id: at + 1, explore, reward: [], big: at % 2 }))
  const shown = (passed: number) => shownRows(rows, passed).map(({ explore }) => explore)
  expect([shown(0), shown(8), shown(9)]).toEqual([
    [4, 8, 12, 16],
    [4, 8, 12, 16],
    [4, 8, 12, 16, 20],
  ])
})
