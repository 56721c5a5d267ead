/*
 * Plays the digging event through its view and checks which requests are sent. The tests share one
 * visitor, so order matters: the first expects that no big prize is chosen and no dig sent yet.
 * The last one skips the view and sends its requests directly to check the rules of the prizes.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { tokenOf } from '../../../../world/tables/events/draws/pools'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { named, tap, textOf } from '../../../engine/testing'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { type TanBaoModel, TanBaoVal } from './TanBaoModel'
import { XueYuTBItem } from './XueYuTBItem'

const DIG = 200401
const TOKEN = tokenOf(4)
let playing: Playing
beforeAll(async () => {
  playing = await play({ event: DIG })
})
afterEach(() => {
  playing.isUnanswered = false
  zq.module.clear(true)
})
const model = () => models.YunModel.getModel<TanBaoModel>(DIG)
/**
 * Collects the `key` of the digs sent so far for this event, which is their count: one press of
 * `btnTen` adds 10. The list grows across tests.
 */
const digs = () =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === DIG && action === 2)
    .map(({ key }) => key)

test('the player chooses a big prize, light runs over the board, then the request is sent', async () => {
  await open('YunyingPage', { bigId: 2, actId: DIG })
  await press('btnTen', 3)
  // No big prize is chosen yet, so the press ends in a hint instead of a request.
  expect(digs()).toEqual([])
  tap(named('btnNode', named('bigItem') ?? undefined) ?? '')
  await pass(1)
  expect(zq.module.has(UIID.XueYuTBChooseWin)).toBe(true)
  tap(named('btnNode', named('listAward') ?? undefined) ?? '')
  await pass(0.3)
  await press('btnSure')
  expect(model().chosen?.cid).toBe(1)
  await press('btnTen', 1)
  // The light makes 11 flashes 0.2 s apart, about 2.2 s, so nothing has been sent after 1 s.
  expect(digs()).toEqual([])
  await pass(4)
  expect([digs(), zq.module.has(UIID.CommonGainWin)]).toEqual([[10], true])
})

test('a prize that is used up leaves a hole, and the big prize is named below the ice', async () => {
  const [, usual] = model().usualPrizes
  // Writes to the model directly: the second ordinary prize gets 0 left, under the key 10000 plus
  // its `cid`.
  model().setDatas({ [TanBaoVal.Keys.chosen]: 1, [TanBaoVal.Left.usual + (usual?.cid ?? 0)]: 0 })
  await open('YunyingPage', { bigId: 2, actId: DIG })
  const cells = named('listBoard')?.getComponentsInChildren(XueYuTBItem) ?? []
  // `named` finds only visible nodes
  const isThere = (part: string) => cells.slice(1, 3).map(({ node }) => named(part, node) !== null)
  expect([isThere('imgSoldOut'), isThere('BaseItem')]).toEqual([
    [true, false],
    [false, true],
  ])
  expect(textOf('labChoose')).toMatch(/\S x\d+$/)
})

test('a player with too few shovels is led to the shop', async () => {
  await open('YunyingPage', { bigId: 2, actId: DIG })
  const openShop = vi.spyOn(zq.display, 'openWayOrShop').mockImplementation(() => {})
  const before = digs().length
  const { player } = playing.visitor
  // Brings the number to exactly 3: a player with 490 is given -487.
  player.give([[TOKEN, 3 - player.count(TOKEN)]])
  await pass(0.5)
  // Acts as if the last dig had been of ten, so that 3 shovels fall short.
  Object.assign(model(), { againNum: 10 })
  zq.gms.dispatchEvent('ChouAgain', { type: DIG })
  await pass(0.5)
  expect([openShop.mock.calls, digs().length]).toEqual([[[TOKEN]], before])
  openShop.mockRestore()
})

test('each dig uses up a prize, and the big prize is at the latest the last one', async () => {
  const { visitor } = playing
  const { player } = visitor
  player.give([[TOKEN, 500]])
  const won = player.get(DIG, TanBaoVal.Keys.won)
  // At most 12 requests of 10 make 120 digs, for which the 500 tokens suffice. The loop ends once
  // a big prize is won.
  for (let round = 0; round < 12 && player.get(DIG, TanBaoVal.Keys.won) === won; round++) {
    visitor.ask(Ask.eventAction, { id: DIG, action: 2, key: 10 })
  }
  expect(player.get(DIG, TanBaoVal.Keys.won)).toBeGreaterThan(won)
  // a layer that isn't open yet
  visitor.ask(Ask.eventAction, { id: DIG, action: 1, key: 7 })
  expect([player.get(DIG, TanBaoVal.Keys.chosen) === 7, playing.faults]).toEqual([false, []])
})
