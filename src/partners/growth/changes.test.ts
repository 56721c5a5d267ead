/*
 * Opens each listed window with its samples and checks that the attribute list needs no scrolling
 * and that the lowest node lies on the screen. The windows are real ones in a running game, so the
 * whole run shares one started game of 720 by 1280.
 */
import { beforeAll, expect, test } from 'vitest'
import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node } from '../../engine'
import { inFront, open, pass, play } from '../../playing'
import { samplesOf } from '../../samples'
import { XList } from '../../ui'

beforeAll(async () => {
  await play()
  game.resize(720, 1280)
})

const isOnScreen = (node: Node): boolean => {
  const { y, height } = node.worldBox()
  // The lower edge may touch the border: y 1200 with height 80 gives 1280 and passes.
  return y >= 0 && y + height <= game.view.height
}

/** The special attribute is the last one. */
test.each<[ViewName, lowest: string, list?: string]>([
  ['GodtonUpStarWin', 'btnBreak'],
  ['BeautyStarBreakWin', 'btnBlank'],
  ['GodtonUnLockSucWin', 'btnBlank'],
  ['FairyUpStarWin', 'btnBreak'],
  ['FairyStarBreakWin', 'btnBlank'],
  ['FairyUnLockSucWin', 'btnBlank'],
  ['MatrixUpStarWin', 'btnBreak'],
  ['MatrixStarBreakWin', 'btnBlank'],
  ['MatrixUnLockSucWin', 'btnBlank'],
  ['EquipArtifactRefineSuccWin', 'btnBlank'],
  ['EquipArtifactBreakSuccWin', 'btnBlank'],
  ['EquipArtifactMainWin', 'listAttr'],
  ['EquipArtifactWin', 'btnRefine'],
  ['PartnerBreakUpLvWin', 'btnBreak'],
  ['PartnerBreakLvWin', 'btnBlank', 'listAward'],
])('%s shows all attributes that grow', async (view, lowest, name = 'listAttr') => {
  const shown = []
  for (const data of samplesOf(view)) {
    // The window of the sample before is cleared first, so that `inFront` can't find its nodes.
    zq.module.clear(true)
    await pass(0.5)
    await open(view, data as never)
    await pass(1)
    const list = inFront(name)?.getComponent(XList)
    // other tabs have none
    if (list) {
      // A greatest scroll of 0 means that the whole list fits.
      shown.push([list.getScrollMaxVal().y, isOnScreen(inFront(lowest) as Node)])
    }
  }
  expect(shown).toEqual(shown.map(() => [0, true]))
  // Without this the test would pass when no sample had a list, as two empty arrays are equal.
  expect(shown).not.toEqual([])
})
