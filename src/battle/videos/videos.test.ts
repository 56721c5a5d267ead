import { expect, test } from 'vitest'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, Label, type Node } from '../../engine'
import { tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { VideoModel } from '../VideoModel'

const TOWER = 10200101
const named = (name: string, from: Node = game.root): Node | null =>
  from.name === name && from.activeInHierarchy
    ? from
    : from.children.reduce<Node | null>((found, child) => found ?? named(name, child), null)
const words = (name: string): string | undefined => named(name)?.getComponent(Label)?.text
const press = async (name: string): Promise<void> => {
  tap(named(name) as Node)
  await pass(0.5)
}

test('the player praises, keeps and shares a battle that he has fought', async () => {
  const { visitor, net, faults } = await play()
  const [owner] = visitor.world.players.values()
  owner?.state.battles.push({ uuid: 'my-1', fight: { fight_id: TOWER } as never, time: 1_767_254_400 })
  await zq.module.openAsync(UIID.VideoWin)
  await pass(1)
  expect([words('labDianZan'), words('labZan')]).toEqual(['0', '今日还可点赞 10/10'])
  await press('btnDianZan')
  await press('btnDianZan')
  expect([words('labDianZan'), words('labZan')]).toEqual(['1', '今日还可点赞 9/10'])
  await press('btnSC')
  expect(VideoModel.ins.getVideo(1, 99).length).toBe(1)

  await press('btnShare')
  await press('btnGuild')
  expect(named('nodeShare')).not.toBeNull()
  models.GuildModel.guild_id = 7
  // the advice to join a guild lies over the choice for a while
  await pass(3)
  await press('btnGuild')
  expect(named('nodeShare')).toBeNull()
  const sent = net.sent.filter(([id]) => id > 17901 && id < 17906)
  expect(sent).toEqual([
    [17902, { uuid: 'my-1' }],
    [17903, { uuid: 'my-1', act: 1 }],
    [17904, { uuids: '["my-1"]', chat_type: 3 }],
  ])
  expect(faults).toEqual([])
})
