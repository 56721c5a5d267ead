/*
 * Plays both weekly grabs through their windows and checks points and rank, the timing of the
 * light, the label for a missing partner, skipped and unanswered draws, and the limits of prizes.
 * The tests share one game, which `beforeAll` starts, so wins and points carry over from test to
 * test. The last test uses up the board, so tests that draw from it must come before.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { BOARD_PRIZE } from '../../../../world/tables/events/draws/weekGrab'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { named, textOf } from '../../../engine/testing'
import { storage } from '../../../framework'
import { open, type Playing, pass, play, press, sent } from '../../../playing'
import { RankEnum } from '../../../ranks/RankEnum'
import { SkeletonComponet } from '../../../ui/widgets/SkeletonComponet'
import type { Yunying34Model } from '../../points/PointsModel'
import type { Yunying49Model } from './WeekGrabModels'

const [CHEST, BOARD, TARGETS, RANKING, TOKEN] = [2503201, 2504901, 2503401, 2503301, 20303049] as const
const WON = 100
let playing: Playing
beforeAll(async () => {
  playing = await play()
  // at night no draws are possible
  playing.wait(6 * 3600)
  await pass(2)
})
// These three outlive a test: a switch or window left over from one would change the next.
afterEach(() => {
  playing.isUnanswered = false
  storage.set(StorageKey.DuoBaoJump, '0')
  zq.module.clear(true)
})
const board = () => models.YunModel.getModel<Yunying49Model>(BOARD)
const points = () => models.YunModel.getModel<Yunying34Model>(TARGETS).points
/**
 * Gives the number of draws that each draw request asked for, taken from its `key`; a request for
 * ten gives 10.
 */
const draws = (act: number) =>
  sent(Ask.eventAction)
    .map((body) => body as { id: number; action?: number; key?: number })
    .filter(({ id, action }) => id === act && action === 1)
    .map(({ key }) => key)
const isWon = () => zq.module.has(UIID.CommonGainWin)
const shining = () =>
  Array.from({ length: 15 }, (_, at) => at + 1).filter((cell) =>
    named(`nodeLight${cell}`)?.getComponent(SkeletonComponet),
  )
const wins = () => board().getTreause.map(({ cid = 0 }) => board().getBigCntById(cid))

test('draws of the chest bring points for the week', async () => {
  const before = points()
  await open('YunyingPage', { bigId: 25, actId: CHEST })
  await press('btnTen', 1.2)
  expect([draws(CHEST).length, zq.module.has(UIID.WeekPrayTreeGainWin)]).toEqual([1, true])
  // Each draw brings 2 points, so a request with key 10 must add 20.
  expect(points() - before).toBe(2 * (draws(CHEST)[0] ?? 0))
  expect(models.RankModel.getRankDatas(RankEnum.Tag.RankMine, RANKING)?.index).toBeGreaterThan(0)
})

test('the award is shown with the last step of the light, and a won prize is used up', async () => {
  await open('YunyingPage', { bigId: 25, actId: BOARD })
  expect(board().transformBigAward(9999)).toBe(BOARD_PRIZE)
  await press('btnTen', 1.5)
  // This press falls while the light still runs, 1.8 seconds in all, so it must send nothing; the
  // award is due only after the last step.
  await press('btnTen', 0.1)
  expect([draws(BOARD).length, isWon()]).toEqual([1, false])
  await pass(0.5)
  expect(isWon()).toBe(true)
  const won = board().getTreause.reduce((sum, { cid = 0 }) => sum + board().getBigCntById(cid), 0)
  expect(won).toBe(draws(BOARD)[0])
})

test('a player reads beside the buttons that he lacks the partner of the best skin', async () => {
  await open('YunyingPage', { bigId: 25, actId: BOARD })
  expect(textOf('labWaits')).toBeUndefined()
  zq.module.clear(true)
  const card = vi.spyOn(models.CardModel, 'getCard').mockReturnValue(null)
  await open('YunyingPage', { bigId: 25, actId: BOARD })
  expect(textOf('labWaits')).toContain('凤皇')
  card.mockRestore()
})

test('without the animation the award is shown at once; without an answer the light ends, and no draw runs twice', async () => {
  storage.set(StorageKey.DuoBaoJump, '1')
  await open('YunyingPage', { bigId: 25, actId: BOARD })
  const [before, had] = [draws(BOARD).length, wins()]
  await press('btnOne', 0.4)
  expect([draws(BOARD).length - before, isWon()]).toEqual([1, true])
  // The row whose wins grew gives the cell: index 0 is cell 1, which fits the numbers from
  // `shining`.
  expect(shining()).toEqual([wins().findIndex((count, at) => count > (had[at] ?? 0)) + 1])
  zq.module.remove(UIID.CommonGainWin)
  playing.isUnanswered = true
  await pass(3)
  await press('btnOne', 4)
  await press('btnOne', 1)
  // One answered and one unanswered draw make 2; the last press must not send a third.
  expect([draws(BOARD).length - before, isWon()]).toEqual([2, false])
})

test('only prizes that are left are drawn and paid', () => {
  const { visitor } = playing
  const { player } = visitor
  const rows = board().getTreause
  const last = rows[1]?.cid ?? 0
  player.give([[TOKEN, 100]])
  // All prizes are set as used up, then 3 pieces of the second one are freed. The request for 10
  // can thus draw only 3 and costs 3 tokens, and the next request costs nothing.
  player.set(BOARD, Object.fromEntries(rows.map(({ cid = 0, left_num = 0 }) => [WON + cid, left_num])))
  player.set(BOARD, { [WON + last]: (rows[1]?.left_num ?? 0) - 3 })
  const tokens = player.count(TOKEN)
  visitor.ask(Ask.eventAction, { id: BOARD, action: 1, key: 10 })
  expect([player.count(TOKEN), player.get(BOARD, WON + last)]).toEqual([tokens - 3, rows[1]?.left_num])
  visitor.ask(Ask.eventAction, { id: BOARD, action: 1, key: 1 })
  expect(player.count(TOKEN)).toBe(tokens - 3)
  expect(playing.faults).toEqual([])
})
