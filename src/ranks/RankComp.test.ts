/*
 * Drives the ranking box and the ranking strip in a running game, and checks the requests they
 * send as well as the texts they show. `box` loads a component's prefab under the game's root and
 * returns it with its node; each test then sets the data, lets time pass for the answer and reads
 * the nodes by name. The player is kept in a variable that `box` fills anew, so `farthest` works
 * only after `box` has run.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { ModuleId, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { type Component, game, Label, type Node } from '../engine'
import { named, tap } from '../engine/testing'
import { resources } from '../framework/resources'
import { inFront, type Playing, pass, play, sent } from '../playing'
import { XList } from '../ui'
import { RankComp } from './RankComp'
import { RankEnum } from './RankEnum'
import { TopRankPanel } from './TopRankPanel'

const { Type } = RankEnum
let player: Playing

/** Shows the component alone, without the page of a feature. */
async function box<T extends Component>(type: new () => T): Promise<[T, Node]> {
  player = await play()
  let found: Node | null = null
  // The prefab is looked up by the class name, so a component's class and its prefab under
  // gui/rank must be named alike.
  resources.loadPrefabNode(`gui/rank/${type.name}`, (node) => {
    found = game.root.addChild(node)
    node.setPosition(360, 640)
  })
  await pass(0.2)
  expect(player.faults).toEqual([])
  // TypeScript does not follow the assignment inside the callback and still takes `found` for
  // null, hence the cast through unknown.
  const node = found as unknown as Node
  return [node.getComponent(type) as T, node]
}

/** the highest stage that a player has reached */
const farthest = (): number =>
  Math.max(
    ...[...player.visitor.world.players.values()].map(({ state }) =>
      Number(state.modules[ModuleId.ExploreModel]?.[1] ?? 0),
    ),
  )

test('a box shows the first three places, and its button opens the whole ranking', async () => {
  const [comp, node] = await box(RankComp)
  comp.setViewData({ ranks: [Type.Explore] })
  await pass(0.2)
  const rows = named('listView', node)?.getComponent(XList)?.data as { value: string }[]
  expect([sent(Ask.ranking), rows.length, rows[0]?.value]).toEqual([[{ type: 1 }], 3, `第${farthest()}关`])
  expect(named('labMyIndex', node)?.getComponent(Label)?.text).toMatch(/^我的排名：第\d+名$/)
  expect([named('nodeTabs', node), named('nodeAwards', node)]).toEqual([null, null])
  tap(named('btnCheck', node) as Node)
  await pass(1)
  expect(inFront('listTab')?.getComponent(XList)?.data).toMatchObject([{ type: 1 }])
})

test('a box with two rankings shows the ranking of players first', async () => {
  const [comp, node] = await box(RankComp)
  // The pair is given with the guilds first, and the box sorts it to 6, 1003; that is why type 6
  // is asked for first and the guild tab stands for 1003.
  comp.setViewData({ ranks: [Type.TransGuild, Type.TransPlayer] })
  await pass(0.2)
  tap(named('btnTabGuild', node) as Node)
  await pass(0.2)
  expect([sent(Ask.ranking), sent(Ask.guildRanking), comp.selTag]).toEqual([[{ type: 6 }], [{ type: 1003 }], 'guild'])
  expect(named('labMyIndex', node)?.getComponent(Label)?.text).toBe('宗门排名：未上榜')
  expect([!!named('nodeAwards', node), named('imgBothBg', node)?.scaleX]).toEqual([true, -1])
  comp.openRank()
  await pass(1)
  expect(zq.module.has(UIID.RankPage)).toBe(true)
  expect(inFront('listTab')?.getComponent(XList)?.selectedId).toBe(1)
  // With `isRank` the order stays 69, 68, so the request is for 69; sorted, it would have been for
  // 68.
  comp.setViewData({ ranks: [Type.GuildFreePerson, Type.GuildFreeGuild], isRank: true })
  expect(sent(Ask.ranking).at(-1)).toEqual({ type: Type.GuildFreePerson })
})

test("a strip names the first three players, and the player's own place", async () => {
  const [panel, node] = await box(TopRankPanel)
  panel.setRank(Type.Explore)
  await pass(0.2)
  const text = (name: string) => named(name, node)?.getComponent(Label)?.text
  expect([text('labTitle'), text('labMyRank'), text('labName1'), text('labExp1')]).toEqual([
    '闯关',
    expect.stringMatching(/^我的排名：第\d+名$/),
    '青崖白鹿',
    String(farthest()),
  ])
  panel.setRank(Type.GuildCombatKuafu)
  await pass(0.2)
  expect([text('labMyRank'), text('labName1'), named('awardNode', node)]).toEqual(['我的排名：未上榜', '暂无', null])
})
