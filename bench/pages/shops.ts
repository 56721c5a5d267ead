/*
 * Adds seventeen shops with 1900 goods in all, each at a price of a billion jade. The tables and
 * `ids` both take their counts from `goodsOf`, so the reminders name exactly the goods that were
 * added.
 */
import { ShopEnum } from '../../src/app/items/ShopEnum'
import { JADE } from '../../src/app/items/things'
import { workOutBadges } from '../../src/app/testing'
import { ShopRemindModel } from '../../src/commerce/shops/ShopRemindModel'
import { table } from '../../world/table'
import { goodsFor } from '../../world/tables/commerce/shops'
import type { Plenty } from '.'

const TOO_DEAR = 10 ** 9
const ROUNDS = 10
const LARGEST = 9300
const shops = Array.from({ length: 17 }, (_, at) => LARGEST + at)
const goodsOf = (shop: number): number => (shop === LARGEST ? 300 : 100)
/**
 * The first shop has the ids 9300001 to 9300300, the last 9316001 to 9316100. A shop can hold up
 * to 1000 goods before its ids meet those of the next.
 */
const ids = shops.flatMap((shop) => Array.from({ length: goodsOf(shop) }, (_, at) => shop * 1000 + at + 1))

/** Measures reminders of a player who waits for all goods and can pay for none. */
function timeOfReminders(): number {
  const model = ShopRemindModel.ins
  // Sets a reminder for each of the goods before the clock starts, so only the badges are timed.
  model.setDatas(Object.fromEntries(ids.map((id) => [id, 1])))
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    workOutBadges(model)
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  tables: [
    table(
      'Shop',
      'Shop',
      shops.map((id) => ({
        id,
        name: `店${id}`,
        order: id,
        reset_type: 1,
        shop_type: ShopEnum.shopType.jifen,
        red_id: 70080301,
      })),
    ),
    ...shops.map((shop) =>
      goodsFor(
        shop,
        Array.from({ length: goodsOf(shop) }, () => [JADE, 1, [JADE, TOO_DEAR], { limit: 5, reset_type: 1 }] as const),
      ),
    ),
  ],
  pages: [
    { name: 'shop.open', view: 'ShopWin', data: { tabIdx: LARGEST }, also: { 'shop.reminders': timeOfReminders } },
  ],
}
