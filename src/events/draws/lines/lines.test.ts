/*
 * Plays board 2804001 against the simulated world: a wish has to come first, lit cells complete
 * lines, and a full board is paid and then replaced. The tests share one session from beforeAll,
 * and afterEach resets no more than the windows and a stored setting, so their order matters. The
 * wish chosen in the first test allows the later draws, and the board filled in the third is the
 * one that the last test exchanges.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { RichText } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { storage } from '../../../framework'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { CELLS, type YunYing40Model, YunYing40Val } from './YunYing40Model'

const BOARD = 2804001
const { now_lun, wish, phase } = YunYing40Val.Keys
let playing: Playing
beforeAll(async () => {
  playing = await play()
})
afterEach(() => {
  storage.set(StorageKey.Yunying40Jump, '0')
  zq.module.clear(true)
})
const model = () => models.YunModel.getModel<YunYing40Model>(BOARD)
const show = () => open('YunyingPage', { bigId: 28, actId: BOARD })
/**
 * Gives the keys of the requests sent with this action for this board. An empty list means that no
 * such request was sent.
 */
const asked = (act: number) =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === BOARD && action === act)
    .map(({ key }) => key)
const isWon = () => zq.module.has(UIID.CommonGainWin)
/**
 * Writes the cells straight into the player's state, so no draws are needed to prepare a board:
 * [2, 3] becomes { 2: 1, 3: 1 }.
 */
const light = (cells: readonly number[]) =>
  playing.visitor.player.set(BOARD, Object.fromEntries(cells.map((cell) => [cell, 1])))

test('the player has to choose a wish before the first draw', async () => {
  await show()
  await press('btnOne')
  expect(asked(1)).toEqual([])
  await open('Yunying40ChooseWin', { actId: BOARD, items: model().wishes })
  await press('btnSure')
  // Confirming with nothing chosen sends no request and leaves the window open.
  expect([asked(4), zq.module.has(UIID.Yunying40ChooseWin)]).toEqual([[], true])
  tap(named('wish') ?? '')
  await pass(0.2)
  await press('btnSure')
  expect(model().wishes.map(([code]) => code)).toContain(model().wish)
})

test('the window of wishes closes without a question if nothing is chosen', async () => {
  await open('Yunying40ChooseWin', { actId: BOARD, items: model().wishes })
  tap(named('wish') ?? '')
  await pass(0.2)
  await press('btnCancel')
  expect([UIID.Yunying40ChooseWin, UIID.AlertWin].map((uiid) => zq.module.has(uiid))).toEqual([false, false])
})

test('cells light up one by one, a full line flashes, then the award is shown; unneeded draws are kept', async () => {
  // only the first cell is dark, and fire falls there
  light(Array.from({ length: CELLS - 1 }, (_, at) => at + 2))
  // The mock lasts until the press has been handled and is then restored, so that the last test
  // runs with real randomness.
  const chance = vi.spyOn(playing.visitor.player.world, 'random').mockReturnValue(0)
  await show()
  await pass(1)
  const before = model().lightLineCnt
  const tokens = () => playing.visitor.player.count(model().config.prop ?? 0)
  const held = tokens()
  await press('btnTen', 0.4)
  chance.mockRestore()
  // its row, its column, and from corner to corner
  const isTold = () =>
    named('recordPanel')
      ?.getComponentsInChildren(RichText)
      .some(({ text }) => text.includes(playing.visitor.state.name))
  // The model is already three lines ahead while the award and the record still wait for the
  // animation. The button for many draws costs one token here, because one cell was dark.
  expect([model().lightLineCnt - before, isWon(), isTold(), held - tokens()]).toEqual([3, false, false, 1])
  await pass(3.5)
  expect([isWon(), isTold(), model().isEnd]).toEqual([true, true, true])
})

test('a full board is paid once, and replaced by a dark one', async () => {
  const { player } = playing.visitor
  await show()
  await press('targetItem1')
  expect([asked(2), model().checkReawarlineById(1)]).toEqual([[1], 1])
  zq.module.clear(true)
  await show()
  await press('btnNext', 1)
  expect([asked(5).length, model().nowLun, model().lightLineCnt, model().get(7)]).toEqual([1, 2, 0, 0])
  expect([model().get(phase), player.get(BOARD, wish), named('btnNext')]).toEqual([player.get(BOARD, phase), 0, null])
  // Asks the world directly, without the button: the new board is not full, so the round has to
  // stay at 2.
  playing.visitor.ask(Ask.eventAction, { id: BOARD, action: 5 })
  expect(player.get(BOARD, now_lun)).toBe(2)
  expect(playing.faults).toEqual([])
})
