/*
 * Tests the rankings in a running game: the store, the texts of the rows, the page and the answers
 * of the world. Before each test `play()` starts a new game. The tests then feed it messages
 * through `player.net.receive` or open views, and compare what the model, the nodes and the list
 * of sent requests hold. `rankRules` belongs to the module and not to a game, so changes to it
 * outlast a test.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { visit } from '../../world/testing'
import { rankRules, UIID } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { named } from '../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../playing'
import { XList } from '../ui'
import { askRank } from './askRank'
import { RankEnum } from './RankEnum'
import { RankModel } from './RankModel'
import { infoText } from './rankInfo'
import { thirdHead } from './rankValue'
import { boxText, figureText, listText } from './readings'

const { Type, Tag } = RankEnum

let player: Playing
beforeEach(async () => {
  player = await play()
})

describe('the store', () => {
  test('keeps every row at its place, and returns copies of its lists', () => {
    const model = RankModel.ins
    for (const index of [1, 5, 2, 0]) {
      player.net.receive(Tell.playerRank, { type: 8, index, name: `no ${index}` } as never)
    }
    player.net.receive(Tell.ownRank, { type: 8, index: 5 } as never)
    model.updateRank(Tag.RankYunYing, { type: 8, index: 9 })
    const rows = model.getRankDatas(Tag.Rank, 8) as unknown[]
    // The rows came in the order 1, 5, 2, 0. Each lies at its place less one, the row with place 0
    // is left out, and places 3 and 4 stay empty until their rows arrive.
    expect(rows.map((row) => (row as { index: number } | undefined)?.index)).toEqual([1, 2, undefined, undefined, 5])
    // Shortens the returned list; the store must still have five entries afterwards.
    rows.length = 3
    expect(model.getRankDatas(Tag.Rank, 8)).toHaveLength(5)
    player.net.receive(Tell.playerRank, { type: 5, index: 1 } as never)
    // The start of a ranking clears the rows and the own row of type 8, but neither the row under
    // `RankYunYing` nor the rows of type 5.
    player.net.receive(Tell.rankBegins, { type: 8 })
    expect([
      model.getRankDatas(Tag.Rank, 8),
      model.getRankDatas(Tag.RankMine, 8),
      model.getRankDatas(Tag.RankYunYing, 8)?.index,
      model.getRankDatas(Tag.Rank, 5).length,
    ]).toEqual([[], undefined, 9, 1])
  })

  test('takes rows and awards from features that keep these themselves', () => {
    // With `rows` in its rule a ranking needs no request, so `askRank` returns false and nothing
    // is sent.
    rankRules[Type.GuildBoss] = { rows: () => [{ type: 9, index: 1 }], own: () => ({ type: 9, index: 4 }) }
    rankRules[Type.TierMatch] ??= { awards: (place) => [[20001002, place]] }
    const model = RankModel.ins
    expect([askRank(Type.GuildBoss), sent(Ask.ranking)]).toEqual([false, []])
    expect([model.getRankDatas(Tag.Rank, 9).length, model.getRankDatas(Tag.RankMine, 9)?.index]).toEqual([1, 4])
    // `hasAwards` is false although `getAwards` finds awards for place 3, so one cannot stand in
    // for the other.
    expect([model.hasAwards(Type.TierMatch), model.getAwards({ type: Type.TierMatch, index: 3 }).length > 0]).toEqual([
      false,
      true,
    ])
    expect(model.getAwards({ type: Type.TierMatch, index: 0 })).toEqual([])
    // Left in place, the rule would keep later tests from requesting this ranking.
    delete rankRules[Type.GuildBoss]
  })
})

test('each ranking writes its values in its own way, and names of players are escaped', () => {
  // `more` is spread last and replaces the defaults. Values are strings here, as large numbers may
  // arrive that way.
  const row = (type: number, more: object = {}) => ({
    type,
    index: 2,
    value: '1000012',
    name: '<b>',
    power: '7',
    ...more,
  })
  // Pairs of the text that is written and the text that is wanted. For `Cuilian` the value counts
  // hundredths of a percent: 1250 becomes 12.5%.
  const cases: [string, string][] = [
    [listText(row(Type.TrialTower, { value: '12' })), '12层'],
    [listText(row(Type.TopDuel)), '12'],
    [listText(row(Type.GuildWar, { value: '3', second_value: 4 })), '3/4'],
    [listText(row(Type.TierMatch)), ''],
    [figureText(row(Type.Cuilian, { value: '1250' })), '淬炼加成12.5%'],
    [figureText(row(Type.Combat, { index: 0 })), ''],
    [boxText(row(Type.Combat, { value: '0' })), ''],
    [boxText(row(Type.TransPlayer, { value: '30' })), '30积分'],
    // the last column shows awards, unless a separate window lists them
    [thirdHead(Type.TierMatch), '奖励'],
    [thirdHead(Type.GuildFreePerson), '积分'],
  ]
  // Compares all pairs at once, so one failure shows every text that differs.
  expect(cases.map(([is]) => is)).toEqual(cases.map(([, wanted]) => wanted))
  // An invisible character after the bracket keeps the name from being read as a tag.
  expect(infoText(row(Type.Combat))).toContain('<\u2060b>')
  expect(infoText(row(Type.GuildRealms))).toContain('暂无宗门')
  expect(infoText(row(Type.TransPlayer, { index: 0 }))).not.toContain('积分')
})

test('the page shows a ranking behind each open tab, and requests each ranking once', async () => {
  await open('RankPage')
  const tabs = () => inFront('listTab')?.getComponent(XList)
  expect(tabs()?.data).toMatchObject([{ type: 1 }, { type: 5 }, { type: 70 }, { type: 1001 }])
  // Chooses the second tab twice; the list of requests below must still have type 5 just once.
  for (const selectedId of [1, 1]) {
    Object.assign(tabs() ?? {}, { selectedId })
  }
  await pass(0.5)
  expect(sent(Ask.ranking)).toEqual([{ type: 1 }, { type: 5 }])
  expect(inFront('listRank')?.getComponent(XList)?.data).toHaveLength(41)
  expect([!!inFront('myRank'), !!inFront('btnAwards')]).toEqual([true, false])
  expect(player.faults).toEqual([])
})

test('a page that is opened for one ranking shows no other', async () => {
  await open('RankPage', { tabIdx: 5 })
  // Without `ranks`, `tabIdx` is the type of the ranking. With `ranks`, as below, it is an index
  // into that list and may be a string: '1' picks `GuildCombatKuafu`.
  expect(sent(Ask.ranking)).toEqual([{ type: 5 }])
  zq.module.remove(UIID.RankPage)
  await open('RankPage', { ranks: [Type.TrialTower, Type.GuildCombatKuafu], tabIdx: '1' })
  expect(sent(Ask.guildRanking)).toEqual([{ type: Type.GuildCombatKuafu }])
  expect(inFront('myRank')).toBe(null)
  // without ranked players the free places are listed
  const list = inFront('listRank')?.getComponent(XList)
  expect(list?.data).toHaveLength(10)
  expect(named('labNull', list?.getItemByListId(0) as Node)?.active).toBe(true)
})

test('the world ranks the player among the players of the cast', () => {
  const visitor = visit()
  const rows = visitor.ask(Ask.ranking, { type: Type.Explore })
  const places = rows.filter(({ id }) => id === Tell.playerRank).map(({ body }) => [body.index, Number(body.value)])
  expect(places).toHaveLength(41)
  expect(places.every(([place], at) => place === at + 1)).toBe(true)
  // Sorts a copy, because `sort` changes its array. Equal values keep their order, so ties do not
  // fail the test.
  expect(places).toEqual([...places].sort(([, a = 0], [, b = 0]) => b - a))
  expect(rows.find(({ id }) => id === Tell.ownRank)?.body).toMatchObject({ name: '云游客', value: '1' })
  const none = visitor.ask(Ask.guildRanking, { type: Type.GuildCombatKuafu }).map(({ id }) => id)
  // A ranking without guilds still gets its begin and end, with no rows between them.
  expect(none.filter((id) => id > 31500 && id < 31600)).toEqual([Tell.rankBegins, Tell.rankEnds])
})
