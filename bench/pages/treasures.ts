/*
 * Fills the bag with 500 treasures, gives one partner a worn treasure and opens the page on it.
 * The measurement then plans rises over the whole bag. `lastId` is shared by bag and worn piece,
 * so no two of them have the same id.
 */
import { models } from '../../src/app/registry'
import { zq } from '../../src/app/zq'
import { planRises } from '../../src/treasures/forge/plan'
import { newPartner } from '../../world/handlers/partnerRecords'
import type { Plenty } from '.'

const ROUNDS = 10
const ADD = 1
const FOX = 12000500
const MANY = 500
let lastId = 3_000_000

/** Seven families and the plain material, most pieces with the first star. */
const artifact = (at: number) => ({
  equipment_id: ++lastId,
  code: at % 8 === 7 ? 32009300 + (at % 3) * 100 : 32000100 + (at % 8) * 100,
  star: at % 5 === 0 ? 2 + (at % 3) : 1,
  level: 1,
  spirits: [],
})

function timeForPlans(): number {
  const { one_key_star = [] } = zq.cfg.get('Equip').get('Config')
  const rows = zq.cfg.get('Equip').get('EquipTreasureStar').values
  const highest = one_key_star.at(-1) ?? 0
  // Reading the bag is part of each plan and so of the time.
  const plan = () => planRises(models.BagModel.getAllTreasure(true), highest, rows)
  // An empty plan would give a figure for hardly any work, so it counts as a failure.
  if (plan().length === 0) {
    throw new Error('nothing to plan')
  }
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    plan()
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  own() {
    // Piece 5, for example, has code 32000600 and star 4, piece 7 has 32009400 and star 1.
    for (let at = 0; at < MANY; at++) {
      models.BagModel.updateTreasured({ ...artifact(at), action: ADD } as never)
    }
    const worn = { equipment_id: ++lastId, code: 32000500, star: 4, level: 1, spirits: [] }
    models.CardModel.setOneCard({ action: ADD, partner: { ...newPartner(FOX), artifact: worn } as never })
  },
  pages: [
    {
      name: 'treasures.page',
      view: 'EquipArtifactMainWin',
      // A getter, because the card exists only after `own` has run; a plain value would be read
      // while the module loads.
      get data() {
        return { vo: models.CardModel.getCard(FOX)?.getTreasured() }
      },
      hasPanels: true,
      also: { 'treasures.plan': timeForPlans },
    },
  ],
}
