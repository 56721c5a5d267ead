// Measures the power of a line-up after a change of one partner, and its team for a fight.
import { models } from '../src/app/registry'
import { testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { BattleCtr } from '../src/battle/BattleCtr'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { cfg } from '../world/config'
import { newPartner } from '../world/handlers/partnerRecords'
import { dress } from '../world/handlers/partnerShow'

export const where = 'node'

const TIMES = 50
const TEAM = [12000100, 12000300, 12000500, 12000700, 12000800]

function fill(): void {
  // The counter is shared by all partners, so no id is given out twice; the first is 1.
  let lastId = 0
  for (const code of TEAM) {
    const partner = { ...newPartner(code), level: 200, break_level: 9, star: 20 }
    dress(partner, () => ++lastId)
    models.CardModel.setOneCard({ action: 1, partner: partner as never })
  }
  models.RoleModel.updateInfo({ info: { code: 12910001, level: 200, break_level: 9 } })
  const beauties = cfg.get('Beauty').get('Beauty').keys.slice(0, 5).map(Number)
  for (const code of beauties) {
    models.BeautyModel.setBeautyData({ couple: { code, level_id: 20, star: 3, rule_level: 5 } })
  }
  // Places count from 1, so the first code of TEAM becomes key 1 with value 12000100.
  const places = (codes: readonly number[]) => codes.map((value, at) => ({ key: at + 1, value }))
  const record = { formation_id: 1, role: 6, formation_data: places(TEAM), beauties_data: places(beauties) }
  // The line-up holds only codes, so the partners and beauties they stand for are put into the
  // models before it.
  models.FormModel.setOneNative(record)
}

function timeOf(work: () => void): number {
  // The first call isn't timed, so that one-time work doesn't weigh on the mean of the 50 that
  // follow.
  work()
  const start = performance.now()
  for (let count = 0; count < TIMES; count++) {
    work()
  }
  return (performance.now() - start) / TIMES
}

export async function run() {
  testGame()
  testFacade({ cfg })
  // Lines in the log and the console's timers would cost time within the measured work, so they
  // are silenced first.
  log.sink = () => {}
  console.time = () => {}
  console.timeEnd = () => {}
  fill()
  zq.battleMgr = BattleCtr.Ins
  const main = models.FormModel.getMain()
  // `power` is read for what the reading does; `void` drops its value.
  const power = timeOf(() => void main.power)
  const side = timeOf(() => {
    // Marked anew in each round, so that every team is made after a change of power. The marking
    // counts in the time.
    models.CombatModel.markPowerChanged()
    zq.battleMgr.MakeUserTeam()
  })
  return [
    { name: 'formation.power', value: power, unit: 'ms' },
    { name: 'formation.side', value: side, unit: 'ms' },
  ]
}
