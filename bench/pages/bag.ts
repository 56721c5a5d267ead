/*
 * Adds 1000 items to the item table and puts all of them into the bag, with counts from 1 to 1000,
 * before the bag window is measured.
 */
import { BagModel } from '../../src/items/BagModel'
import { table } from '../../world/table'
import type { Plenty } from '.'

const FIRST = 20130001

const things = Array.from({ length: 1000 }, (_, at) => ({
  id: FIRST + at,
  name: `奇物${at}`,
  quality: 1 + (at % 6),
  mark: 1000 + (at % 4),
}))

export const plenty: Plenty = {
  tables: [table('Prop', 'Prop', things)],
  own() {
    for (const { id } of things) {
      BagModel.ins.updateItem({ code: id, count: String(id - FIRST + 1) })
    }
  },
  pages: [{ name: 'bag.open', view: 'BagWin' }],
}
