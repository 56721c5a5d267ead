/*
 * Closes three views straight after opening them, first with the layout still to load and then
 * with it in memory, and expects neither a reported problem nor a fault.
 */
import { expect, test } from 'vitest'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { problems } from '../engine/problems'
import { open, pass, play } from '../playing'

test('a map that is closed while it opens leaves nothing behind', async () => {
  const { faults } = await play()
  const failed: string[] = []
  const { report } = problems
  problems.report = (error, where) => void failed.push(`${where}: ${error}`)
  for (const view of ['RuinsLevelPage', 'WonderLandPage', 'MiningWin'] as const satisfies readonly ViewName[]) {
    await open(view)
    zq.module.clear()
    await pass(0.5)
    // the layout is in memory now, so the view opens at once
    zq.module.open(UIID[view], undefined)
    zq.module.clear()
    await pass(0.5)
  }
  // Put back before the expectation, which throws when it fails and would skip this line.
  problems.report = report
  expect([failed, faults]).toEqual([[], []])
})
