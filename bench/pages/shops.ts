import { models } from '../../src/app/registry'
import { table } from '../../world/table'
import type { Plenty } from '.'

const JADE = 20001002
const HERB = 20110002
/** a shop of 300 goods, and seventeen others of 100 */
const BIG = 9301
const SHOPS = 17
const GOODS = 100
const POINTS = 1
const FIRST_RED = 70080340
const ROUNDS = 20

const ids = Array.from({ length: SHOPS }, (_, at) => BIG + 1 + at)
const shop = (id: number, red_id?: number) => ({
  ...{ id, name: `${id}`, shop_type: POINTS, reset_type: 1, order: id },
  ...(red_id !== undefined && { red_id }),
})
const goods = (id: number, count: number) =>
  Array.from({ length: count }, (_, at) => ({
    ...{ id, cid: 1000 * id + at + 1, item: HERB, number: 1, order: at, reset_type: 1 },
    ...{ cost: [JADE, 1 + at] as const, limit: 5 },
  }))

/** The player wants to hear of every fifth thing. */
function timeForReminders(): number {
  const reminders = ids.flatMap((id) => goods(id, GOODS).filter((_, at) => at % 5 === 0))
  models.ShopRemindModel.setDatas(Object.fromEntries(reminders.map(({ cid }) => [cid, 1])))
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    models.ShopRemindModel.checkAllRed()
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  tables: [
    table('Shop', 'Shop', [shop(BIG), ...ids.map((id, at) => shop(id, FIRST_RED + at))]),
    table('Shop', 'Goods', [...goods(BIG, 3 * GOODS), ...ids.flatMap((id) => goods(id, GOODS))]),
    table(
      'RedDot',
      'RedDot',
      ids.map((_, at) => ({ id: FIRST_RED + at })),
    ),
  ],
  pages: [
    {
      name: 'shop.open',
      view: 'ShopWin',
      data: { tabIdx: BIG },
      also: { 'shop.reminders': timeForReminders },
    },
  ],
}
