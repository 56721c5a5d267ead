import { expect, test } from 'vitest'
import { cfg } from '../../../world/config'
import { LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node } from '../../engine'
import { advance, settled } from '../../engine/testing'
import '../../features'
import { testScreens } from '../../ui/testing'
import { CostTipMgr } from '../../ui/tips/CostTipMgr'

const KINDS = 30

test('many chips at once cover no more than a third of the screen, and none is left out', async () => {
  await testScreens()
  zq.cfg = cfg
  zq.cache.initAllModule()
  CostTipMgr.init()
  const seen = new Set<Node>()
  let highest = 0
  const chip = cfg
    .get('Prop')
    .get('Prop')
    .values.find(({ image }) => String(image) === '12000100')
  for (let cur = 0; cur < KINDS; cur++) {
    zq.gms.dispatchEvent('ShowBloodTip', { code: chip?.id ?? 0, cur, pre: 0, max: 40 })
  }
  for (let turn = 0; turn < 100; turn++) {
    advance(0.1)
    await settled()
    const tips = zq.layerMgr.getLayer(LayerType.Notify).getChild('bloodTip')?.children ?? []
    highest = Math.max(
      highest,
      tips.reduce((sum, { height }) => sum + height, 0),
    )
    for (const tip of tips) {
      seen.add(tip)
    }
  }
  expect(seen.size).toBe(KINDS)
  expect(highest).toBeLessThanOrEqual(game.view.height / 3)
})
