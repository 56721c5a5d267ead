// Measures a dig in the shaft: broken and uncovered cells, the fog, and the following window.
import { models } from '../src/app/registry'
import { testFacade } from '../src/app/testing'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { BOMB, DRILL, PICK } from '../src/life/mining/shaft'
import { cfg } from '../world/config'

/**
 * Digs 600 times in one shaft with a fixed cycle of tools, and finishes each dig with the map
 * update before the next begins. The mean time per dig is returned.
 */
export const where = 'node'

const DIGS = 600
const TOOLS = [PICK, PICK, DRILL, PICK, BOMB]

export async function run() {
  testGame()
  testFacade({ cfg })
  log.sink = () => {}
  const { MiningModel: model } = models
  model.clientInitData()
  const begun = model.mapCurDepth
  const start = performance.now()
  for (let dig = 0; dig < DIGS; dig++) {
    const tool = TOOLS[dig % TOOLS.length] as number
    // The touched cell moves through 31 to 36 and then starts again.
    const touched = 31 + (dig % 6)
    model.miningSelIndex(model.getItemRangeIndexList(tool, touched), touched, tool, true)
    model.updateMap()
    model.endUpdate()
  }
  const value = (performance.now() - start) / DIGS
  // Digs that break nothing would be quick and give a figure that means little, so a shaft without
  // progress is an error.
  if (model.mapCurDepth <= begun) {
    throw new Error('the shaft has got no deeper')
  }
  return [{ name: 'mining.dig', value, unit: 'ms' }]
}
