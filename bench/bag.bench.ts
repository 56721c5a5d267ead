// Measures the items of a rich player's login: three thousand messages, and the badges that follow them.
import { GlobalVar } from '../src/app/GlobalVar'
import { testFacade } from '../src/app/testing'
import { advance, testGame } from '../src/engine/testing'
import '../src/features'
import { log } from '../src/framework/log'
import { BagModel } from '../src/items/BagModel'
import { cfg } from '../world/config'

export const where = 'node'

const ITEMS = 3000

export async function run() {
  log.enabled = false
  testGame()
  testFacade({ cfg })
  GlobalVar.isEnterGame = true
  const codes = cfg.get('Prop').get('Prop').keys.map(Number)
  const bag = BagModel.ins
  const start = performance.now()
  for (let at = 0; at < ITEMS; at++) {
    // The count differs at each step, from "1" to "3000", so a code that comes round again still
    // brings a changed item.
    bag.updateItem({ code: codes[at % codes.length] as number, count: String(at + 1) })
  }
  const pushed = performance.now()
  // Moves the game's time on by 0.2 seconds, so that work waiting for a later frame runs now. It
  // counts towards the second figure, not towards the burst.
  advance(0.2)
  return [
    { name: 'bag.burst', value: pushed - start, unit: 'ms' },
    { name: 'bag.badges', value: performance.now() - pushed, unit: 'ms' },
  ]
}
