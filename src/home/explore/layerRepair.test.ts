/*
 * Checks both sides of repairLayers: it must leave a layer alone while a dialog is loading, and
 * free an empty layer that still takes touches.
 */
import { expect, test } from 'vitest'
import { GameUtils } from '../../app/items/GameUtils'
import { LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { BlockInput } from '../../engine'
import '../../features'
import { testScreens } from '../../ui/testing'
import { repairLayers } from './layerRepair'

test('a loading dialog blocks touches; an empty layer that blocks them is repaired', async () => {
  await testScreens()
  const blockers = [LayerType.Dialog, LayerType.System].map(
    (layer) => zq.layerMgr.getLayer(layer).getComponent(BlockInput) as BlockInput,
  )
  const taken = () => blockers.map(({ enabled }) => enabled)
  GameUtils.openAlertWin({ content: '?' } as never)
  const before = taken()
  // At least one layer must be blocking here, otherwise the comparison after the repair would
  // prove nothing.
  expect(before).toContain(true)
  repairLayers()
  expect(taken()).toEqual(before)

  zq.module.clear(true)
  // With all windows cleared, switching the blockers on by hand creates the locked state.
  for (const blocker of blockers) {
    blocker.enabled = true
  }
  repairLayers()
  expect(taken()).toEqual([false, false])
})
