/*
 * Fills one shop with 200 goods at a billion jade each and ties them to a single event by exchange
 * rows. `own` announces just this event; the badge measurement announces all planned events, works
 * out their badges once and then times how the client reacts to repeated bag updates.
 */
import { GlobalVar } from '../../src/app/GlobalVar'
import { JADE } from '../../src/app/items/things'
import { models } from '../../src/app/registry'
import { workOutBadges } from '../../src/app/testing'
import { zq } from '../../src/app/zq'
import { plans } from '../../world/eventKinds'
import { actTable, table } from '../../world/table'
import { goodsFor } from '../../world/tables/commerce/shops'
import type { Plenty } from '.'

const TOO_DEAR = 10 ** 9
const GOODS = 200
const SHOP = 9400
const HUB = 17
const EVENT = 1703701
/**
 * The result is the mean of this many updates.
 */
const ROUNDS = 20

const tell = (id: number): void =>
  models.YunModel.setActTotalData({
    id,
    status: 1,
    start_time: 0,
    end_time: 1e10,
    weight: 1,
    cycle: 1,
    act_open_days: 1,
    start_time_server_days: 1,
    custom_schedule: 0,
  })

/** Measures the badges while all events run and nothing in the large shop can be paid, so that all its goods are checked. */
function timeOfBadges(): number {
  // Runs before the clock starts, so that the first calculation of each model's badges is not part
  // of the figure.
  for (const { id } of plans) {
    tell(id)
    workOutBadges(models.YunModel.getModel(id))
  }
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    // The count goes from "0" to "19", a new one in each round and far below the price of any
    // goods in the large shop.
    zq.gms.dispatchEvent('BagMaterialUpdate', { code: JADE, count: String(round) })
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  tables: [
    table('ActivityTotal', 'Activity', [{ id: HUB, cid: EVENT, name1: '兑宝' }]),
    goodsFor(
      SHOP,
      Array.from({ length: GOODS }, () => [JADE, 1, [JADE, TOO_DEAR], { limit: 5, reset_type: 1 }] as const),
    ),
    actTable(
      EVENT,
      'Exchange',
      Array.from({ length: GOODS }, (_, at) => ({
        id: 1,
        cid: at + 1,
        order: at,
        reward: SHOP * 1000 + at + 1,
      })),
    ),
  ],
  own() {
    GlobalVar.isEnterGame = true
    tell(EVENT)
  },
  pages: [
    {
      name: 'events.shop',
      view: 'YunyingPage',
      data: { bigId: HUB, actId: EVENT },
      hasPanels: true,
      also: { 'events.badges': timeOfBadges },
    },
  ],
}
