/*
 * Loads the real prefab with the real tables and follows the label through the torch's states:
 * hidden, no torch, a running one and a lasting one.
 */
import '../../features'
import { expect, test } from 'vitest'
import { joinTables } from '../../../world/table'
import { allTables } from '../../../world/tables'
import { useTables } from '../../app/cfg/testing'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, instantiate, type Label, Prefab } from '../../engine'
import { resources } from '../../framework/resources'
import { ExploreVal } from '../../home/ExploreVal'
import { testScreens } from '../../ui/testing'
import { TorchTime } from './TorchTime'

const { Keys } = ExploreVal

test('the own hero shows how long its torch still burns', async () => {
  await testScreens()
  useTables(joinTables(allTables))
  const prefab = await resources.load('gui/fight/TorchTime', Prefab)
  const sign = game.root.addChild(instantiate(prefab)).getComponent(TorchTime) as TorchTime
  const model = models.ExploreModel
  // Redraws before reading, because changes to the flags or the model are not followed by a redraw
  // here; null stands for a hidden sign.
  const words = () => {
    sign.updataView()
    return sign.node.active ? sign.get('Label')?.getComponent<Label>('Label')?.text : null
  }
  expect(words()).toBe(null)
  Object.assign(sign, { isPlayer: true, hasOpen: true })
  expect(words()).toBe('')
  model.setData(Keys.torch_id, 1)
  model.setData(Keys.torch_start_time, Math.floor(zq.timer.getServerTime()))
  model.setData(Keys.torch_add_time, 100)
  // The torch started just now with 100 seconds, which is 1 minute 40.
  expect(words()).toBe('01:40')
  model.setData(Keys.forevent_zhufu, 1)
  // The start and the 100 seconds are still set: lasting must win over the countdown.
  expect(words()).toBe('永久')
})
