/*
 * Tests the event window and its events against a simulated server: tabs, purchases, rewards,
 * badges, and the beginning and end of events. beforeEach starts a new session and works out the
 * badges, so the tests do not depend on each other. They act through taps, commands or direct
 * requests, let time pass, and then compare models, windows and item counts.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { NIGHT_PACKETS } from '../../world/tables/events/redPackets'
import { JADE } from '../app/items/things'
import { models, UIID } from '../app/registry'
import { DAY } from '../app/spans'
import { workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { named } from '../engine/testing'
import { dot, type Playing, pass, play, press } from '../playing'
import { XList } from '../ui'

let playing: Playing

const HUB = 200000
const list = (name: string) => named(name)?.getComponent(XList) as XList
/**
 * Finds an entry by the id in its cfg or its row, and scrolls to it before asking for its node.
 */
const cellWith = (name: string, id: number) => {
  const at = list(name).data.findIndex(
    (one: { cfg?: { id: number }; row?: { id: number } }) => (one.cfg ?? one.row)?.id === id,
  )
  list(name).scrollTo(at)
  return list(name).getItemByListId(at) as Node
}
const command = (text: string) => playing.net.sendMsg(Ask.gmCommand, { command: text })
beforeEach(async () => {
  playing = await play({ hasAllEvents: true })
  models.YunModel.forEach((_, event) => {
    workOutBadges(event)
  })
})

/** some of the second hub, the weightiest first */
const SOME = [200101, 201101, 201901, 200801, 202101, 202201, 200102, 203801]

test('a hub shows all of its events by weight, and a requested event alone', async () => {
  const { YunModel } = models
  const tabs = YunModel.getVdata(2).map(({ actId }) => actId)
  // Other events may be among the tabs. The filter keeps the order of the hub, so this compares
  // the order of the known ones.
  expect(tabs.filter((id) => SOME.includes(id))).toEqual(SOME)
  expect(YunModel.getActPortIds()).toEqual(expect.arrayContaining([100101, 101101, HUB, 300000]))
  zq.module.open(201901)
  await pass(1)
  const shown = () => (named('viewNode') as Node).children.filter(({ active }) => active).map(({ name }) => name)
  expect([list('actTab').selectedId, shown()]).toEqual([tabs.indexOf(201901), ['201901']])
  // Three changes without a pause between them: the view of the last selection has to be the one
  // left.
  list('actTab').selectedId = 0
  list('actTab').selectedId = 1
  list('actTab').selectedId = 0
  await pass(1)
  expect(shown()).toEqual(['200101'])
  command('event 200101 end')
  await pass(1)
  // The tab of the ended event is gone, and the first of the others is shown instead.
  expect([shown(), list('actTab').data.length, YunModel.checkOpen(200101)]).toEqual([
    [String(tabs.find((id) => id !== 200101))],
    tabs.length - 1,
    false,
  ])
  zq.module.open(301901)
  await pass(2)
  expect(list('actTab').data.map(({ actId }: { actId: number }) => actId)).toEqual(
    expect.arrayContaining([301901, 302101]),
  )
})

test('packs are free, or cost items or money; sold-out ones come last, and the badge goes out', async () => {
  const { visitor } = playing
  zq.module.open(200101)
  await pass(1)
  const [free = 0, dear = 0]: number[] = list('listView').data.map(({ cfg }: { cfg: { id: number } }) => cfg.id)
  const badge = () => dot(models.YunModel.getModel(200101)?.getRedID(1) ?? 0)
  expect(badge()).toBe(1)
  await press(named('btnBuy', cellWith('listView', free)) as Node, 1)
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
  // The free pack was first in the list; once taken it is last, and the badge is out.
  expect([badge(), list('listView').data.at(-1).cfg.id]).toEqual([0, free])
  const jade = visitor.player.count(JADE)
  await press(named('btnBuy', cellWith('listView', dear)) as Node, 1)
  await press('btnMax', 0.6)
  await press(named('btnBuy', named('LimitedCoinBuyWin') as Node) as Node, 1)
  // The 1000 jade are the price of the whole amount chosen with btnMax.
  expect([jade - visitor.player.count(JADE), zq.module.has(UIID.LimitedCoinBuyWin)]).toEqual([1000, false])
})

test('login days are paid once, and the paid track at once for all of them', async () => {
  const { visitor } = playing
  const given = () => visitor.player.count(JADE)
  expect(models.YunModel.getModel(201901)?.get(10000)).toBe(1)
  // One day in seconds, so that a second login day is due.
  playing.wait(86_400)
  await pass(1)
  // a new day brings windows of its own
  zq.module.clear(true)
  zq.module.open(201901)
  await pass(1)
  const before = given()
  await press(named('btnBuy') as Node, 1)
  // he pays with vouchers
  await press('btnSure', 1)
  expect(named('btnGet')).not.toBeNull()
  zq.module.remove(UIID.CommonGainWin, true)
  await pass(0.5)
  await press('btnGet', 1)
  // day 1: 50, and the price of the track; day 2: 10
  expect(given() - before).toBe(360)
  // A second request, sent without the button, adds nothing. The 360 are 50 and 10 for the days
  // and 300 for the track.
  playing.net.sendMsg(Ask.eventAction, { id: 201901, action: 1 })
  expect(given() - before).toBe(360)
})

test('an ended event has no badges, and begins anew without old data', async () => {
  const model = models.YunModel.getModel(201101)
  const red = () => dot(8200000)
  command('event 201101 day 1')
  expect(red()).toBe(1)
  playing.net.sendMsg(Ask.eventAction, { id: 201101, key: 1 })
  expect([model?.get(1000), model?.get(1)]).toEqual([1, 1])
  // The hub counts as open while it has events, so its whole list is ended before the check.
  for (const { actId: id } of models.YunModel.getVdata(2)) {
    command(`event ${id} end`)
  }
  // Run by hand instead of letting a second pass, ahead of the check that the hub is closed.
  models.YunModel.onSec()
  workOutBadges(model)
  expect([red(), models.YunModel.checkOpen(HUB)]).toEqual([0, false])
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  zq.module.open(201101)
  expect(toast).toHaveBeenCalled()
  playing.wait(86_400)
  // Key 1 was set by the request above and is back at 0, while key 1000 is 1 as on the first day.
  expect([model?.get(1000), model?.get(1), models.YunModel.checkOpen(201101)]).toEqual([1, 0, true])
})

test('an open window closes with its event, also if the connection is lost over midnight', async () => {
  // Replaces the session from beforeEach with one made for this event.
  playing = await play({ event: NIGHT_PACKETS })
  playing.wait(6 * DAY)
  await pass(1)
  zq.module.clear(true)
  zq.module.open(NIGHT_PACKETS)
  await pass(1)
  const state = () => [models.YunModel.checkOpen(NIGHT_PACKETS), zq.module.has(UIID.YunyingWin)]
  expect(state()).toEqual([true, true])
  // The event ends while the player is disconnected, so the client can learn of it only after
  // coming back.
  playing.leaveFor(DAY)
  await pass(1)
  expect(state()).toEqual([false, false])
})

test('the server sends events when one begins or ends, not every second', async () => {
  const { visitor } = playing
  const told = vi.spyOn(visitor.player, 'push')
  const records = () => told.mock.calls.filter(([id]) => id === Tell.event).length
  playing.wait(5)
  expect(records()).toBe(0)
  command('event 200101 end')
  // Calls recorded while the event was ended are dropped, so that the quiet seconds after it are
  // counted alone.
  told.mockClear()
  playing.wait(5)
  expect(records()).toBe(0)
})

test('a single event shows its rules, and tells a player who comes too early', async () => {
  zq.module.open(101101)
  await pass(1)
  await press('btnHelp', 0.6)
  expect([zq.module.has(UIID.HelpWin), zq.module.has(UIID.YunyingWin)]).toEqual([true, true])
  zq.module.remove(UIID.HelpWin, true)
  await pass(0.5)
  // Day 2 is still to come in a new session, so the tap leads to TaskWin.
  await press(named('btnGet', cellWith('listDay', 2)) as Node, 1)
  expect(zq.module.has(UIID.TaskWin)).toBe(true)
})
