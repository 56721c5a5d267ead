/*
 * Plays the treasure screens in a running game and checks what they show, what they send and how
 * the model changes. One game serves all tests, so an unlocked treasure or a raised level stays
 * for the tests that follow. That is why treasures are picked by their state or configuration and
 * not by fixed codes.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { CHIP } from '../../app/items/things'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { CostTipMgr, RdComp, XList } from '../../ui'
import { PreciousModel } from '../PreciousModel'
import type { PreciousVO } from '../PreciousVO'
import type { PreciousRow } from './PrecioussItem'

const [COMPOSE, LEVEL, STAR] = [Ask.composeThing, Ask.levelPrecious, Ask.starPrecious]
let player: Playing

beforeAll(async () => {
  player = await play()
  CostTipMgr.init()
})
// Closes what the last test left open and empties the log of requests, because the tests compare
// whole lists from `sent`. The log is emptied after the wait, so requests sent meanwhile don't
// count.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
})

const model = () => PreciousModel.ins
const rowsOf = (page: Parameters<typeof named>[1]) => named('listView', page)?.getComponent(XList) as XList<PreciousRow>

test('the page groups treasures by quality; a tap unlocks a treasure, which is announced once', async () => {
  const page = await open('PreciousPage')
  const list = rowsOf(page)
  // Each header becomes [quality, owned, all]; rows of treasures give an empty list, which
  // `flatMap` drops.
  const headers = list.data.flatMap((row) => (row.tag === 0 ? [[row.quality, row.actCnt, row.allCnt]] : []))
  expect(headers.map(([quality]) => quality)).toEqual([7, 6, 5, 4, 3])
  expect(headers.reduce((sum, [, own = 0]) => sum + own, 0)).toBe(model().getActPreciousNum())
  const entries = list.data.flatMap((row) => (row.tag === 1 ? row.vo : []))
  const ready = entries.find(({ code }) => model().checkComposeVo(code)) as PreciousVO
  const at = list.data.findIndex((row) => row.tag === 1 && row.vo.includes(ready))
  // The row is brought into view first, since the tap needs the cell that shows it.
  list.scrollTo(at)
  await pass(0.5)
  const place = (list.data[at] as Extract<PreciousRow, { tag: 1 }>).vo.indexOf(ready)
  // Slots are numbered from 1 but `place` from 0: the treasure at index 2 is in `slot3`.
  tap(named('btnSlot', named(`slot${place + 1}`, list.getItemByListId(at) ?? undefined) ?? undefined) ?? '')
  await pass(1.5)
  expect(sent(COMPOSE)).toEqual([{ code: ready.code + CHIP }])
  expect([model().getVoByCode(ready.code)?.star, inFront('effectNode')?.activeInHierarchy]).toEqual([1, true])
  expect(player.faults).toEqual([])
})

test("the window switches between the player's treasures, and sends only requests that he can pay", async () => {
  const own = model().sorted(model().getAllPreciouses())
  // Picks a treasure that lacks what the next star costs, so that one button has to send a request
  // and the other must not.
  const vo = own.find(
    (one) => one.getLevelCfg(1) && one.star > 1 && !model().checkUpStarRdByCode(one.code),
  ) as PreciousVO
  // Copied before the taps, because the answer changes `vo` itself.
  const { level, star } = vo
  const window = await open('PreciousInfoWin', vo)
  tap(named('btnUp', window) ?? '')
  tap(named('btnStar', window) ?? '')
  await pass(1)
  expect([sent(LEVEL), sent(STAR), vo.level, vo.star]).toEqual([[{ code: vo.code, count: 1 }], [], level + 1, star])
  zq.module.clear(true)
  const first = await open('PreciousInfoWin', own[0])
  const arrows = () => ['btnLeft', 'btnRight'].map((name) => named(name, first) !== null)
  expect(arrows()).toEqual([false, true])
  // One tap fewer than there are treasures leads from the first to the last: with 5 treasures, 4
  // taps.
  for (const _ of own.slice(1)) {
    tap(named('btnRight', first) ?? '')
    await pass(0.2)
  }
  expect(arrows()).toEqual([true, false])
})

test('the open window of a treasure follows new chips', async () => {
  const vo = model()
    .getAllPreciouses()
    .find((one) => one.getStarCfg(1) && !model().checkUpStarRdByCode(one.code)) as PreciousVO
  const window = await open('PreciousInfoWin', vo)
  const isLit = () => (named('btnStar', window) as Node).getComponentsInChildren(RdComp).some(({ times }) => times > 0)
  expect(isLit()).toBe(false)
  // The window stays open while the chips arrive, so the second check shows that it redraws by
  // itself.
  player.net.sendMsg(Ask.gmThings, { items: [{ key: vo.chip, value: 9999 }] })
  await pass(0.5)
  expect(isLit()).toBe(true)
})

test('a batch of tasks is announced for a moment, and counts up to the limit of the star', async () => {
  const watching = model()
    .getAllPreciouses()
    .find(({ cfg }) => cfg?.task_num === 5) as PreciousVO
  const batch = watching.cfg?.task_num ?? 0
  const limit = watching.cfg?.add_limit?.[watching.star - 1] ?? 0
  // Delivers the treasure as it is, with only the two task counts replaced.
  const told = (tasks: number, day_tasks = 0) =>
    player.net.receive(Tell.precious, { precious: { ...watching.toJSON(), tasks, day_tasks } })
  // With 5 tasks a batch and a limit of 10, the messages carry 45, 50 and 80 tasks. The first has
  // to stay silent, the second completes the last batch that counts, and the third is beyond the
  // limit.
  told(batch * (limit - 1), 999)
  await pass(0.3)
  expect(named('PreciousTaskTip')).toBeNull()
  told(batch * limit)
  await pass(0.5)
  expect(named('PreciousTaskTip')).not.toBeNull()
  // Outlasts the 3 seconds of the tip, so the next check can't find the old one.
  await pass(3)
  // further ones bring nothing more
  told(batch * (limit + 6))
  await pass(0.5)
  expect(named('PreciousTaskTip')).toBeNull()
  // The total has to stop at the limit although more batches were reported.
  const [gain] = Object.values(watching.getTaskAttributes() ?? {})
  expect(Number(gain)).toBe(limit * (watching.cfg?.add_attribute?.[watching.star - 1] ?? 0))
})
