/*
 * Gives the player 100 treasures and 500 beast souls with varied levels and kinds, then names the
 * two pages that show them. The treasures need rows in the table, which are copies of existing
 * designs under new ids.
 */
import { models } from '../../src/app/registry'
import { table } from '../../world/table'
import { preciousDesigns } from '../../world/tables/companions/preciouses'
import { beastSoulCode } from '../../world/tables/gear/beasts'
import type { Plenty } from '.'

const [TREASURES, SOULS] = [100, 500]
const FIRST = 12_405_000
const ADD = 1
const ATTRIBUTES = [
  { key: 1001, value: '250' },
  { key: 2301, value: '0.0125' },
]

const treasures = Array.from({ length: TREASURES }, (_, at) => {
  const design = preciousDesigns[at % preciousDesigns.length] as (typeof preciousDesigns)[number]
  // Designs repeat when they run out, but ids stay unique in steps of 100: the third is
  // 12,405,200.
  return { ...design, id: FIRST + 100 * at }
})

export const plenty: Plenty = {
  tables: [table('Precious', 'Precious', treasures)],
  own() {
    for (const [at, { id }] of treasures.entries()) {
      const precious = { code: id, level: at % 30, star: 1 + (at % 9), tasks: at * 7, day_tasks: 0 }
      models.PreciousModel.setOnePrecious({ precious })
    }
    for (let at = 0; at < SOULS; at++) {
      // The remainders mix the kinds: soul 5 gets the arguments 4, 2 and 2.
      const code = beastSoulCode(3 + (at % 4), 1 + (at % 2), 1 + (at % 3 === 0 ? 0 : at % 4))
      const soul = { uid: 4_000_000 + at, code, level: at % 12, exp: 0, is_lock: 0, attributes: ATTRIBUTES }
      models.BagModel.updateBeast({ ...soul, action: ADD } as never)
    }
  },
  pages: [
    { name: 'precious.page', view: 'PreciousPage' },
    {
      name: 'beast.bag',
      view: 'BeastSoulBagWin',
      // A getter, because the cards exist only after the player's data is set up; a plain value
      // would be read while the module loads.
      get data() {
        return { vo: models.CardModel.getAllCards()[0], part: 1 }
      },
    },
  ],
}
