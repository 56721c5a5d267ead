/*
 * Plays the recurring events and the wishing tree from the outside: tests set the running events
 * or send commands, tap nodes, and then look at lists, badges and the requests that were sent. A
 * new game starts before each test, so events and purchases of one test don't reach the next.
 * Where the page follows a change only later, `pass` lets time go by before the check. The last
 * test needs no page, as it calls `treePrizes` with rows of its own.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import type { LoopTab } from './ActLoopModel'
import { treePrizes } from './ActLoopTreeAwardWin'

let playing: Playing
const command = (text: string) => playing.net.sendMsg(Ask.gmCommand, { command: text })
const list = (name: string) => named(name)?.getComponent(XList) as XList
const shown = () => (list('iconList').selectedItem as LoopTab).type
/**
 * In seconds, on the clock of the server. It is a function because the clock is that of the game
 * which `beforeEach` has just started.
 */
const end = () => zq.timer.getServerTime() + 1000

beforeEach(async () => {
  playing = await play()
})

test('weekly events share a tab, and a link selects the tab of its event or of its group', async () => {
  const model = models.ActLoopModel
  // Neither the order nor the number of these events is that of the tabs: 1 and 3 share one, and 9
  // comes first.
  model.setAct(
    [3, 1, 9, 4].map((key) => ({ key, value: end() })),
    1,
    0,
  )
  expect(model.getTabInfo().map(({ type }) => type)).toEqual([9, 3, 4])
  // `tabIdx` is the number of an event here, not a position. Event 1 therefore opens the shared
  // tab, whose type is 3.
  await open('ActLoopPage', { tabIdx: 1 })
  expect(shown()).toBe(3)
  // its own part is chosen, not the first one
  expect((list('listTab').selectedItem as { id: number }).id).toBe(1)
  // The same message that `followLink` sends for a link to another event of the page.
  zq.gms.dispatchEvent('ActLoopUpdateTabSelect', 4)
  await pass(0.5)
  expect(shown()).toBe(4)
})

test('events begin and end while their page is open; the selected tab stays selected', async () => {
  // Each call gives the model the whole set of running events, so a call without arguments ends
  // them all.
  const run = async (...events: readonly (readonly [key: number, seconds: number])[]) => {
    const now = zq.timer.getServerTime()
    models.ActLoopModel.setAct(
      events.map(([key, seconds]) => ({ key, value: now + seconds })),
      1,
      0,
    )
    await pass(0.5)
  }
  await run([4, 1000])
  await open('ActLoopPage', { tabIdx: 4 })
  // Event 4 now has only 5 seconds left and a second tab appears, yet the selection must stay on
  // 4.
  await run([3, 1000], [4, 5])
  expect([list('iconList').data.length, shown()]).toEqual([2, 4])
  // Longer than the 5 seconds of event 4: its tab and its panel go, and the selection falls back
  // to event 3.
  await pass(8)
  expect([list('iconList').data.length, shown(), named('land')]).toEqual([1, 3, null])
  await run()
  expect(named('targets')).toBeNull()
  // The page has stayed open without events, and has to show a new one without being opened again.
  await run([4, 1000])
  expect([shown(), named('land')?.activeInHierarchy]).toEqual([4, true])
})

test('claimable awards and free packs light the badge, which then goes out', async () => {
  const model = models.ActLoopModel
  // 70201002 is the `redId` of the group at `GroupIndex.weekly`. The badge is lit at first because
  // of a free pack, which the purchase below uses up.
  const weekly = () => dot(70201002)
  workOutBadges(model)
  expect(weekly()).toBe(1)
  playing.net.sendMsg(Ask.buyForThings, { recharge_id: 740_101, type: 1, amount: 1 })
  // goods that cost jade light nothing
  expect(weekly()).toBe(0)
  command('loop 1 12')
  expect([weekly(), model.getRdFlagById(1, 0)]).toEqual([1, 1])
  playing.net.sendMsg(Ask.claimLoopQuest, { id: 1, cid: 1 })
  // One claim puts the badge out, so the command has made exactly one quest claimable.
  expect(weekly()).toBe(0)
})

test('the tree has a badge while the player has axes for ten chops', () => {
  const tree = () => dot(702601)
  workOutBadges(models.ActLoopModel)
  expect(tree()).toBe(1)
  // he has 120 of everything
  for (let at = 0; at < 12; at++) {
    playing.net.sendMsg(Ask.shakeTree, { cnt: 10 })
  }
  // The loop has asked for 12 × 10 = 120 chops, which leaves too few axes for ten more.
  expect(tree()).toBe(0)
})

test('two taps take a free pack once', async () => {
  await open('ActLoopPage', { tabIdx: 1, tabIdx2: 1 })
  // Without an answer the first request is still pending when the second tap comes.
  playing.isUnanswered = true
  const take = () => tap(named('btnBuy', list('listSale').getItemByListId(0) as Node) as Node)
  take()
  take()
  expect(sent(Ask.buyForThings)).toHaveLength(1)
})

test('a blessed land pays its award, and continues with the next round', async () => {
  await open('ActLoopPage', { tabIdx: 4 })
  command('loop 4 35')
  await pass(0.5)
  tap('btnGet')
  await pass(1)
  expect(sent(Ask.claimLoopQuest)).toEqual([{ id: 4, cid: 1 }])
  // The claim has ended round 1: the round is now 2 and its progress starts from 0 again.
  expect(models.ActLoopModel.getActDataById(4)).toMatchObject({ wheel: 2, list: [0] })
})

test('progress of a quest is announced, and the notice opens its event, also from a window over the page', async () => {
  const { CostTipMgr } = await import('../../ui/tips/CostTipMgr')
  CostTipMgr.ins.init()
  command('loop 1 5')
  await open('ActLoopPage')
  playing.net.sendMsg(Ask.incubate, { type: 1, cnt: 1 })
  // an earlier tap was meant for the view below
  await pass(1)
  tap(named('ActLoopTips') as Node)
  await pass(1)
  expect(zq.layerMgr.getTopUI()).toBe(UIID.ActLoopPage)
})

test('two taps chop once; without the animation the request is sent at once, and again after an answer', async () => {
  storage.set('ActTree', '0')
  await open('ActLoopTreePage')
  tap('btnOne')
  tap('btnOne')
  // With the animation on, the request waits for it. Nothing is sent right after the taps, and one
  // request for both of them 1.5 seconds later.
  expect(sent(Ask.shakeTree)).toEqual([])
  await pass(1.5)
  expect(sent(Ask.shakeTree)).toEqual([{ cnt: 1 }])
  zq.module.remove(UIID.CommonGainWin, true)
  tap('toggleSkip')
  tap('btnTen')
  expect([sent(Ask.shakeTree).length, storage.get('ActTree'), models.ActLoopModel.getIsOpenById(13)]).toEqual([
    2,
    '1',
    true,
  ])
})

// Up to day 21 `prob` counts, which gives 150 + 100 = 250 for award 7. From day 22 on it is
// `prob1`, where the second row has none: 400 + 0 = 400. Award 3 has a chance of 0 on both days
// and is left out.
test.each([
  [21, [7, 250]],
  [22, [7, 400]],
])('on day %i a prize shows the chances of all its rows together', (day, [code, chance]) => {
  const rows = [
    { id: 1, award: 7, prob: 150, prob1: 400 },
    { id: 2, award: 7, prob: 100 },
    { id: 3, award: 3, prob1: 0 },
  ]
  expect(treePrizes(rows, day as number)).toEqual([{ code, chance }])
})
