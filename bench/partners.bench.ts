// Measures the attributes of a fully grown partner with all his gear, which every label with his power and every battle
// needs.
import { testFacade } from '../src/app/testing'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { CardVO } from '../src/partners/CardVO'
import { cfg } from '../world/config'
import { newPartner } from '../world/handlers/partnerRecords'
import { dress } from '../world/handlers/partnerShow'

export const where = 'node'

const TIMES = 500

/**
 * Starts from a new partner's record and raises level, stars and the other grades. `dress` then
 * adds the gear to this same record, taking ids 1, 2, 3 and so on from the callback, so it must
 * run before the `CardVO` is made.
 */
function grownPartner(): CardVO {
  const record = { ...newPartner(12000500), level: 200, break_level: 9, star: 20, refining: 12, god_level: 6 }
  record.fetter_cids = [1, 2].map((key) => ({ key, value: 8 }))
  record.dresses = [61000501, 61000500, 61000502].map((key) => ({ key, value: 5 }))
  let lastId = 0
  dress(record, () => ++lastId)
  return new CardVO(record as object)
}

export async function run() {
  testGame()
  testFacade({ cfg })
  log.sink = () => {}
  const partner = grownPartner()
  // Fifty runs outside the clock let the engine compile the code first.
  for (let warm = 0; warm < 50; warm++) {
    partner.getAttributes().getPower(0)
  }
  const start = performance.now()
  for (let count = 0; count < TIMES; count++) {
    partner.getAttributes().getPower(0)
  }
  // Turns the time into a rate: 500 runs in 250 ms give 2000 a second, so higher is better here.
  const seconds = (performance.now() - start) / 1000
  return [{ name: 'partner.power', value: TIMES / seconds, unit: 'a second' }]
}
