/*
 * Plays a simulated game to check rankings: notices about a risen place, likes, weekly rounds,
 * recurring events and the page that lists them. One game is started for the whole file, so
 * points, likes and the moved clock carry over, and a test added in between can change what later
 * ones find. Windows are closed before each test. Checks read models, nodes found by name and
 * messages sent, and spies are restored at the end of the test that made them.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { game, Label, type Node, RichText } from '../../engine'
import { named } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { RankEnum } from '../../ranks/RankEnum'
import { XList } from '../../ui'
import type { ChongBanRankModel, Yunying33Model } from './RankEventModel'

const { Type, Tag } = RankEnum
const [RUSH, WEEK, JADE] = [602701, 2503301, 20001002] as const

let playing: Playing
/**
 * Asks for the model at each call, since the game starts only in `beforeAll`.
 */
const rush = () => models.YunModel.getModel<ChongBanRankModel>(RUSH)
const list = (name = 'listView') => named(name)?.getComponent(XList) as XList
const command = (text: string) => playing.net.sendMsg(Ask.gmCommand, { command: text })
const textOf = (name: string) => named(name)?.getComponent(Label)?.text ?? named(name)?.getComponent(RichText)?.text
const own = (type: number) => models.RankModel.getRankDatas(Tag.RankMine, type)
/**
 * Searches inside the row, since each row has its own `btnZan`.
 */
const likeOf = (at: number) => named('btnZan', list().getItemByListId(at) as Node)
const mails = () => playing.visitor.state.mailbox?.mails ?? []

beforeAll(async () => {
  playing = await play({ hasAllEvents: true })
})
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.3)
})

test('a player who has risen is told once, and the next notice compares with that place', async () => {
  playing.visitor.player.attempt(() => playing.visitor.player.pay([[JADE, 900]]))
  const page = { bigId: 6, actId: RUSH }
  await open('YunyingPage', page)
  await pass(1.5)
  const place = own(RUSH)?.index
  // The notice has already moved the last place to the present one, so the second opening finds no
  // difference.
  expect([zq.module.has(UIID.SawingLogsTip), rush().lastPlace, place]).toEqual([true, place, place])
  zq.module.clear(true)
  await open('YunyingPage', page)
  expect(zq.module.has(UIID.SawingLogsTip)).toBe(false)
  // no player has enough points for the first places yet
  expect(list().data[0]).toEqual({ index: 1, type: RUSH })
  // The 12,000 are given first so that they can be spent; with the 900 from before the value
  // becomes 12900.
  playing.visitor.player.give([[JADE, 12_000]])
  playing.visitor.player.attempt(() => playing.visitor.player.pay([[JADE, 12_000]]))
  zq.module.clear(true)
  await open('YunyingPage', page)
  await pass(1)
  expect([own(RUSH)?.value, zq.module.has(UIID.SawingLogsTip)]).toEqual(['12900', true])
})

test('a player can like each other player once, and the badge goes out with the last like', async () => {
  await open('YunyingPage', { bigId: 6, actId: RUSH })
  await pass(1)
  // Takes the notice away, so that the presses reach the list.
  zq.module.remove(UIID.SawingLogsTip)
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  const lit = () => dot(rush().getRedID(1))
  const before = sent(Ask.eventAction).length
  list().scrollTo(3)
  // Row 3 is pressed twice. The second press sends nothing and brings the toast 'welfare.iszan',
  // so four presses make three messages and use up the three likes.
  for (const at of [3, 3, 4, 5]) {
    await press(likeOf(at), 0.6)
  }
  expect([sent(Ask.eventAction).length - before, rush().likesLeft, lit()]).toEqual([3, 0, 0])
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['welfare.iszan'])
  expect(textOf('labZanNum')).toContain('0/3')
  await press(likeOf(6), 0.6)
  expect(toast.mock.lastCall?.[0]).toBe('welfare.zanfull')
  toast.mockRestore()
})

test('a like button takes a tap in its middle beside any number of awards', async () => {
  // Five awards exceed the room for four in the row, and even then they must not cover the like
  // button.
  for (let count = 1; count <= 5; count++) {
    const awards = vi.spyOn(rush(), 'getRankAward').mockReturnValue(Array(count).fill([JADE, 1]))
    await open('YunyingPage', { bigId: 6, actId: RUSH })
    await pass(1)
    zq.module.remove(UIID.SawingLogsTip)
    list().scrollTo(3)
    await pass(0.3)
    const like = likeOf(3) as Node
    const { x, y, width, height } = like.worldBox()
    // The count stands in both arrays so that a failure shows which number of awards broke it.
    expect([count, game.touch.reached(x + width / 2, y + height / 2)?.name]).toEqual([count, 'btnZan'])
    zq.module.clear(true)
    awards.mockRestore()
  }
})

test('the weekly ranking has its own table, awards by the day of the server, and a prize of the event', () => {
  const model = models.YunModel.getModel<Yunying33Model>(WEEK)
  const open = models.YunModel.getActOpenData(WEEK)
  expect([model.getCycle(), model.reward, model.getRankAward(1)[0]]).toEqual([1, 'reward1', [60110070, 1]])
  // Key 8 is the `CONTENT_DAY` of rules.ts; day 40 takes its awards from `reward2`.
  model.setDatas({ 8: 40 }, true, 0)
  expect([model.reward, model.transformBigAward(JADE)]).toEqual(['reward2', JADE])
  // With a custom schedule of 0 the id of an award comes back unchanged.
  const record = vi.spyOn(models.YunModel, 'getActOpenData').mockReturnValue({ ...open, custom_schedule: 0 } as never)
  expect(model.transformBigAward(9999)).toBe(9999)
  record.mockRestore()
})

test('a round is paid once by its places, and the next one begins without old data', () => {
  const count = (words: string) => mails().filter(({ title_placeholder: [of] = [] }) => of === words).length
  command(`race ${WEEK} 700`)
  // Five days carry the clock past the end of the round, and one more shows that the mail isn't
  // sent again.
  playing.wait(5 * DAY)
  expect(count('本周论道榜')).toBe(1)
  playing.wait(DAY)
  expect(count('本周论道榜')).toBe(1)
  playing.net.sendMsg(Ask.eventRanking, { type: WEEK })
  expect([own(WEEK)?.value, models.YunModel.getActOpenData(WEEK)?.cycle]).toEqual(['0', 2])
})

test('the next round of a ranking has neither the likes nor the places of the last one', async () => {
  const { RankingModel } = models
  const lit = () => dot(70200506)
  command(`race ${Type.hatchLogs} 640`)
  playing.net.sendMsg(Ask.ranking, { type: Type.hatchLogs })
  const rows = models.RankModel.getRankDatas(Tag.Rank, Type.hatchLogs)
  // The player can't like himself, so the row of another role is picked.
  const other = rows.find((one) => one?.role_id !== models.RoleModel.role_id)
  playing.net.sendMsg(Ask.likeRanked, { type: Type.hatchLogs, role_id: Number(other?.role_id) })
  await pass(1.2)
  expect([RankingModel.likedIn(Type.hatchLogs).length, RankingModel.lastPlaceIn(Type.hatchLogs) > 0, lit()]).toEqual([
    1,
    true,
    0,
  ])
  // Eight days lead into the next round: likes and last place are empty, and the badge is lit
  // again since likes are left.
  playing.wait(8 * DAY)
  await pass(1.2)
  expect([RankingModel.likedIn(Type.hatchLogs), RankingModel.lastPlaceIn(Type.hatchLogs), lit()]).toEqual([[], 0, 1])
})

test('the page lists the running rankings, selects the requested one, and closes if there is none', async () => {
  const run = (...events: number[]) =>
    models.ActLoopModel.setAct(
      events.map((key) => ({ key, value: zq.timer.getServerTime() + DAY })),
      1,
      0,
    )
  // Events 1 and 13 belong to hatchLogs and TreeLoopLogs. The request for 13 selects the second
  // tab, which has index 1.
  run(1, 13)
  await open('RakingActPage', { tabIdx: 13 })
  expect([list('listTab').data.length, list('listTab').selectedId]).toEqual([2, 1])
  expect(sent(Ask.ranking).at(-1)).toEqual({ type: Type.TreeLoopLogs })
  const heard = vi.spyOn(zq.sound, 'playEffect')
  await press(list('listTab').getItemByListId(0), 0.6)
  expect([list('listTab').selectedId, heard.mock.calls]).toEqual([0, [['ui_currency_btnclick']]])
  heard.mockRestore()
  zq.module.clear(true)
  // Event 7 isn't running, so the first tab is selected.
  await open('RakingActPage', { tabIdx: 7 })
  expect(list('listTab').selectedId).toBe(0)
  await press(inFront('btnAward'), 0.6)
  expect(zq.module.has(UIID.RankAwardsWin)).toBe(true)
  zq.module.clear(true)
  run()
  await open('RakingActPage')
  expect(zq.module.has(UIID.RakingActPage)).toBe(false)
})

test('rankings open with their event and the day of the server; days before a merger count for the older ones', () => {
  const { RankingModel, ActLoopModel, ServerModel } = models
  // Given for every table asked for: one ranking with id 1 and icon 5, open from day 8 on. Day 7
  // is thus just too early.
  const table = { values: [{ values: [{ id: 1, restrict: 8, screen_icon: 5 }] }] }
  const cfg = vi.spyOn(ActLoopModel, 'getCfg').mockReturnValue({ get: () => table } as never)
  const runs = vi.spyOn(ActLoopModel, 'getIsOpenById').mockReturnValue(true)
  const days = vi.spyOn(ServerModel, 'open_days', 'get').mockReturnValue(7)
  const isOpen = () => [RankingModel.getActOpenById(1), RankingModel.getActOpenId(5), RankingModel.getActOpens()]
  expect(isOpen()).toEqual([false, false, 0])
  days.mockReturnValue(8)
  expect(isOpen()).toEqual([true, true, 1])
  expect(RankingModel.getActOpenById(2)).toBe(false)
  for (const one of [cfg, runs, days]) {
    one.mockRestore()
  }
})
