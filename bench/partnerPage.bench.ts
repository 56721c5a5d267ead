// Pages of somebody who has two hundred partners: from the tap on their button to the end of their first frames; and how
// long the line-up page takes to show that two members have changed places.
import '../src/features'
import { CfgCache } from '../src/app/cfg/CfgCache'
import { tableInput } from '../src/app/cfg/tableInput'
import { GlobalVar } from '../src/app/GlobalVar'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { game } from '../src/engine'
import { advance, settled } from '../src/engine/testing'
import { FormModel } from '../src/formations/FormModel'
import { PartnerFormatPage } from '../src/formations/pages/PartnerFormatPage'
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
  const formation_data = many.slice(0, 5).map(({ id }, at) => ({ key: at + 1, value: id }))
  FormModel.ins.setOneNative({ formation_id: 1, role: 6, formation_data })
  const page = await timeToOpen(UIID.PartnerPage)
  const formation = await timeToOpen(UIID.PartnerFormatPage)
  return [
    { name: 'partner.page', value: page, unit: 'ms' },
    { name: 'formation.page', value: formation, unit: 'ms' },
    { name: 'formation.move', value: timeToMove(), unit: 'ms' },
  ]
}

async function timeToOpen(uiid: number): Promise<number> {
  if (!(await zq.module.openAsync(uiid, {}))) {
    throw new Error(`the page ${uiid} does not open`)
  }
  await wait(0.5)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // its code and its prefab stay in memory
    zq.module.remove(uiid, false)
    await wait(0.2)
    const start = performance.now()
    zq.module.open(uiid, {})
    for (let frame = 0; frame < FRAMES; frame++) {
      advance(FRAME)
    }
    spent += performance.now() - start
  }
  return spent / ROUNDS
}

/** The line-up page is open. */
function timeToMove(): number {
  const page = game.root.getComponentInChildren(PartnerFormatPage)
  if (!page) {
    throw new Error('the line-up page is not open')
  }
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    page.changeMemberIndex(1, 2 + (round % 4))
    advance(FRAME)
  }
  return (performance.now() - start) / ROUNDS
}
