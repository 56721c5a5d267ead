/*
 * Plays the view on a bare node, as no page opens it, and shows it twice to check that the second
 * time repeats neither the message nor the banner.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { ModuleId, models } from '../../app/registry'
import { game, Node } from '../../engine'
import { named } from '../../engine/testing'
import { pass, play, sent } from '../../playing'
import { RankEnum } from '../../ranks/RankEnum'
import { TowerLogsView } from './TowerLogsView'

const { TowerLogs } = RankEnum.Type

async function show(): Promise<Node> {
  const node = game.root.addChild(new Node('tower'))
  node.setPosition(360, 640)
  node.addComponent(TowerLogsView).setData(undefined)
  await pass(1)
  return node
}

test('the ranking of the tower tells the player at most once in a while how his place has changed', async () => {
  const playing = await play()
  // The view compares places only for a value above 0, so the tower needs progress first.
  playing.visitor.player.attempt(() => playing.visitor.player.set(ModuleId.TrialTowerModel, { 1: 12 }))
  const first = await show()
  const place = models.RankModel.getRankDatas(RankEnum.Tag.RankMine, TowerLogs)?.index
  expect(place).toBeGreaterThan(0)
  expect([sent(Ask.noteSeenRank).at(-1), named('boxBanner', first)?.active]).toEqual([
    { type: TowerLogs, rank: place },
    true,
  ])
  // Outlasts the banner, which takes 2 + 0.4.
  await pass(3)
  first.destroy()
  const again = await show()
  // The count stays 1 because the last place already equals the present one.
  expect([sent(Ask.noteSeenRank).length, named('boxBanner', again)?.active ?? false]).toEqual([1, false])
  again.destroy()
  expect(playing.faults).toEqual([])
})
