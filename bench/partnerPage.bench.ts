// The partner page of somebody who has two hundred partners: from the tap on its tab to the end of its first frames.
import '../src/features'
import { CfgCache } from '../src/app/cfg/CfgCache'
import { tableInput } from '../src/app/cfg/tableInput'
import { GlobalVar } from '../src/app/GlobalVar'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance, settled } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { ExploreModel, ExploreVal } from '../src/home/ExploreModel'
import { CardModel } from '../src/partners/CardModel'
import { testScreens } from '../src/ui/testing'
import { cfg } from '../world/config'
import { newPartner } from '../world/handlers/partnerRecords'
import { joinTables, table } from '../world/table'
import { allTables } from '../world/tables'

export const where = 'node'

const PARTNERS = 200
const FIRST = 12090000
const ROUNDS = 10
const FRAME = 1 / 60
/** until the cards in sight have their frames, figures and power */
const FRAMES = 6

async function wait(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.1) {
    advance(0.1)
    await settled()
  }
}

/** As many partners as no table has: copies of the real ones under other codes. */
function manyPartners() {
  const rows = cfg.get('Partner').get('Partner').values
  return Array.from({ length: PARTNERS }, (_, at) => {
    const row = rows[at % rows.length] as { readonly id: number }
    return { ...row, id: FIRST + 100 * at }
  })
}

export async function run() {
  console.time = console.timeEnd = () => {}
  log.sink = () => {}
  const many = manyPartners()
  const template = newPartner(12000500)
  await testScreens()
  zq.cfg = new CfgCache()
  zq.cfg.initData(tableInput(joinTables([...allTables, table('Partner', 'Partner', many)])), 'CFG')
  zq.cache.initAllModule()
  for (const [at, { id }] of many.entries()) {
    const partner = { ...template, code: id, level: 1 + (at % 80), star: at % 12, dresses: [] }
    CardModel.ins.setOneCard({ action: 1, partner: partner as never })
  }
  ExploreModel.ins.setDatas({ [ExploreVal.Keys.guanka]: 30 }, false)
  GlobalVar.isEnterGame = true
  await wait(1)
  if (!(await zq.module.openAsync(UIID.PartnerPage))) {
    throw new Error('the partner page does not open')
  }
  await wait(0.5)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // its code and its prefab stay in memory
    zq.module.remove(UIID.PartnerPage, false)
    await wait(0.2)
    const start = performance.now()
    zq.module.open(UIID.PartnerPage)
    for (let frame = 0; frame < FRAMES; frame++) {
      advance(FRAME)
    }
    spent += performance.now() - start
  }
  return [{ name: 'partner.page', value: spent / ROUNDS, unit: 'ms' }]
}
