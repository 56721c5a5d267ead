// The bag of a rich player: from the tap on its button to the end of its first frame.
import '../src/features'
import { CfgCache } from '../src/app/cfg/CfgCache'
import { tableInput } from '../src/app/cfg/tableInput'
import { GlobalVar } from '../src/app/GlobalVar'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance, settled } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { BagModel } from '../src/items/BagModel'
import { testScreens } from '../src/ui/testing'
import { joinTables, table } from '../world/table'
import { allTables } from '../world/tables'

export const where = 'node'

const ITEMS = 1000
const FIRST = 20130001
const ROUNDS = 20
const FRAME = 1 / 60

/**
 * Quality runs through 1 to 6 and mark through 1000 to 1003, so the pairs repeat after twelve
 * things.
 */
const things = Array.from({ length: ITEMS }, (_, at) => ({
  id: FIRST + at,
  name: `奇物${at}`,
  quality: 1 + (at % 6),
  mark: 1000 + (at % 4),
}))

/**
 * Moves the game on in steps of 0.1 seconds and lets promises settle after each. Rounding can add
 * a step: 0.5 takes six.
 */
async function wait(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.1) {
    advance(0.1)
    await settled()
  }
}

export async function run() {
  console.time = console.timeEnd = () => {}
  log.sink = () => {}
  await testScreens()
  zq.cfg = new CfgCache()
  zq.cfg.initData(tableInput(joinTables([...allTables, table('Prop', 'Prop', things)])), 'CFG')
  zq.cache.initAllModule()
  GlobalVar.isEnterGame = true
  // Each thing gets its own count, from "1" for the first to "1000" for the last.
  for (const { id } of things) {
    BagModel.ins.updateItem({ code: id, count: String(id - FIRST + 1) })
  }
  await wait(1)
  // This first opening loads the window and stays out of the measurement.
  await zq.module.openAsync(UIID.BagWin)
  await wait(0.5)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // its code and its prefab stay in memory
    zq.module.remove(UIID.BagWin, false)
    await wait(0.2)
    // Nothing is awaited until the clock is read again, so only the opening and two frames are
    // counted. Removing the window and waiting happen before the clock starts.
    const start = performance.now()
    zq.module.open(UIID.BagWin)
    advance(FRAME)
    advance(FRAME)
    spent += performance.now() - start
  }
  return [{ name: 'bag.open', value: spent / ROUNDS, unit: 'ms' }]
}
