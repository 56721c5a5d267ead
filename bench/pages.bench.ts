// Measures pages of a player who has much of everything: from the tap on their button to the end of their first frames.
import '../src/features'
import { CfgCache } from '../src/app/cfg/CfgCache'
import { tableInput } from '../src/app/cfg/tableInput'
import { GlobalVar } from '../src/app/GlobalVar'
import { checkSysOpen } from '../src/app/items/openLimit'
import { models, UIID, type ViewName } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance, settled } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { ExploreVal } from '../src/home/ExploreVal'
import { testScreens } from '../src/ui/testing'
import { joinTables, type TablePart } from '../world/table'
import { allTables, eventTables, isOfEvent } from '../world/tables'
import { all } from './pages'

export const where = 'node'
export const isLong = true

const ROUNDS = 10
const FRAME = 1 / 60
/** frames until all visible cells have their frames, figures and power */
const FRAMES = 6

async function wait(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.1) {
    advance(0.1)
    await settled()
  }
}

/** Brings the player behind the last stage at which a page opens. */
function comeFar(): void {
  const { values } = zq.cfg.get('Systemopen').get('SystemOpen')
  const stages = values.map(({ open_explore = 0 }) => open_explore)
  models.ExploreModel.setData(ExploreVal.Keys.guanka, Math.max(...stages) + 1)
}

/** Makes the client of a player who has all things that the files in `pages/` add. */
export async function haveMuch(): Promise<void> {
  await testScreens()
  zq.cfg = new CfgCache()
  const parts = [...allTables, ...eventTables, ...all.flatMap(({ tables = [] }) => tables)]
  for (const [set, isOwn] of [
    ['CFG', (one: TablePart) => !isOfEvent(one)],
    ['ACT', isOfEvent],
  ] as const) {
    zq.cfg.initData(tableInput(joinTables(parts.filter(isOwn))), set)
  }
  zq.cache.initAllModule()
  comeFar()
  for (const { own } of all) {
    own?.()
  }
  GlobalVar.isEnterGame = true
  await wait(1)
}

export async function openFirst(view: ViewName, data: unknown): Promise<void> {
  if (!(await zq.module.openAsync(UIID[view], data))) {
    throw new Error(`${view} does not open: ${checkSysOpen(UIID[view])}`)
  }
  await wait(0.5)
}

async function timeToOpen(view: ViewName, data: unknown, hasPanels = false): Promise<number> {
  const uiid = UIID[view]
  await openFirst(view, data)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // code and prefab stay in memory
    zq.module.remove(uiid, false)
    await wait(0.2)
    let start = performance.now()
    zq.module.open(uiid, data)
    for (let frame = 0; frame < FRAMES; frame++) {
      advance(FRAME)
      if (hasPanels) {
        // the time for loading files isn't counted
        spent += performance.now() - start
        await settled()
        start = performance.now()
      }
    }
    spent += performance.now() - start
    if (!zq.module.has(uiid)) {
      throw new Error(`${view} had to be loaded again`)
    }
  }
  return spent / ROUNDS
}

export async function run() {
  console.time = console.timeEnd = () => {}
  log.sink = () => {}
  await haveMuch()
  const figures: { name: string; value: number; unit: string }[] = []
  for (const { name, view, data = {}, hasPanels, also = {} } of all.flatMap(({ pages }) => pages)) {
    figures.push({ name, value: await timeToOpen(view, data, hasPanels), unit: 'ms' })
    for (const [more, measure] of Object.entries(also)) {
      figures.push({ name: more, value: measure(), unit: 'ms' })
    }
    zq.module.remove(UIID[view], false)
    await wait(0.3)
  }
  return figures
}
