import { expect, test } from 'vitest'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { problems } from '../engine/problems'
import { open, pass, play } from '../playing'

test('whoever leaves a map in the moment in which it opens leaves nothing half done', async () => {
  const { faults } = await play()
  const failed: string[] = []
  const { report } = problems
  problems.report = (error, where) => void failed.push(`${where}: ${error}`)
  for (const view of ['RuinsLevelPage', 'WonderLandPage', 'MiningWin'] as const satisfies readonly ViewName[]) {
    await open(view)
    zq.module.clear()
    await pass(0.5)
    // now it is in memory, and comes at once
    zq.module.open(UIID[view], undefined)
    zq.module.clear()
    await pass(0.5)
  }
  problems.report = report
  expect([failed, faults]).toEqual([[], []])
})
