/*
 * Fills the bag with 2000 weak pieces of gear and measures the equipment page with it. The badges
 * are measured separately, after the main team has put on better gear, so that the search goes
 * through the bag and finds nothing. All records take their ids from one counter, which keeps them
 * unique across kinds and partners.
 */
import { models } from '../../src/app/registry'
import { gearTag } from '../../src/equipment/page/partnerState'
import type { CardVO } from '../../src/partners/CardVO'
import { newPartner } from '../../world/handlers/partnerRecords'
import type { Plenty } from '.'

const ROUNDS = 10
const ADD = 1
let lastId = 1_000_000

/** Gives a partner the best gear, so that nothing in the bag is better or equal. */
function wearBest({ code }: CardVO): void {
  const slots = [1, 2, 3, 4]
  // A function, so that artifact and relic get spirits with different ids.
  const spirits = () =>
    slots.map((pos) => ({ pos, spirit: { spirit_id: ++lastId, code: 37000000 + pos * 100, level: 8 } }))
  // The new partner's defaults come first, so the gear below replaces them.
  const partner = {
    ...newPartner(code),
    level: 80,
    sub_equipments: slots.map((part) => ({ code: 31006000 + part * 10000, level: 200, break_level: 9 })),
    artifact: { equipment_id: ++lastId, code: 32000800, star: 15, spirits: spirits() },
    relic: { relic_id: ++lastId, code: 36000600, star: 15, spirits: spirits() },
    life_case: { code: 33000500, level: 9, attribute: 1 },
    plaid: slots.map((pos) => ({ pos, plaid: { plaid_id: ++lastId, code: 34000000 + pos * 100, level: 10 } })),
    souls: [1, 2].map((index) => ({ index, soul: { soul_id: ++lastId, code: 35000600, star: 5 } })),
    monster_souls: slots.map((pos) => ({
      pos,
      monster_soul: { uid: ++lastId, code: 38061000 + pos * 100, level: 20 },
    })),
  }
  models.CardModel.setOneCard({ action: ADD, partner: partner as never })
}

/** Measures the badges of gear when no partner can improve anything. */
function timeForBadges(): number {
  const team = models.FormModel.getMain().getMembers(true) as CardVO[]
  // The gear must be on before the first look, or the badges would find something better in the
  // bag.
  team.forEach(wearBest)
  const look = () => {
    // The check runs before the tags are read, so that they reflect the gear just put on.
    models.CardModel.checkEquipAllRed()
    return team.map((card) => gearTag(card))
  }
  const tags = look()
  // An empty team has no tags and would pass the second test, so it is ruled out separately. A tag
  // above zero means that the measured case isn't the intended one.
  if (team.length === 0 || tags.some((tag) => tag > 0)) {
    throw new Error(`something can be done after all: ${tags}`)
  }
  // The look for the check above isn't timed; the mean covers the ten that follow.
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    look()
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  own() {
    const { BagModel: bag } = models
    // Each entry holds a count, the update of the bag, and a maker of records. The maker is called
    // for every piece, so each gets its own id. Plaids and spirits share their codes with the worn
    // ones but have level 1 instead of 10 and 8.
    const kinds: readonly (readonly [count: number, tell: (record: never) => void, record: (at: number) => object])[] =
      [
        [
          500,
          (record) => bag.updatePlaid(record),
          (at) => ({ plaid_id: ++lastId, code: 34000100 + (at % 4) * 100, level: 1 }),
        ],
        [
          500,
          (record) => bag.updateSoul(record),
          () => ({ soul_id: ++lastId, code: 35000100, star: 0, skills: [], skills_wash: [] }),
        ],
        [
          400,
          (record) => bag.updateSpirit(record),
          (at) => ({ spirit_id: ++lastId, code: 37000100 + (at % 4) * 100, level: 1 }),
        ],
        [300, (record) => bag.updateTreasured(record), () => ({ equipment_id: ++lastId, code: 32000100, star: 1 })],
        [
          300,
          (record) => bag.updateBeast(record),
          (at) => ({ uid: ++lastId, code: 38031100 + (at % 4) * 100, level: 0, attributes: [] }),
        ],
      ]
    for (const [count, tell, record] of kinds) {
      for (let at = 0; at < count; at++) {
        // The cast is needed because each update takes a different record, and the list can only
        // give them the common type `never`.
        tell({ ...record(at), action: ADD } as never)
      }
    }
  },
  pages: [{ name: 'equip.page', view: 'EquipPage', also: { 'equip.badges': timeForBadges } }],
}
