// Shops of events: one with other goods each week, and one with layers that open one after the other.
import { columnOf, type WeekExchangeRow, Yunying37Val } from '../../src/events/things/exchange/Yunying37Model'
import type { LayerGoods } from '../../src/events/things/exchange/Yunying58model'
import { tokensOfDay } from '../draws'
import { contentCycle, dayOfEvent, phaseOf, roundOf } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { closeOwnedLooks, exchange } from '../exchange'
import { type Player, Tip } from '../Player'
import { LAYER_SHOP, PEARL, WEEK_JADE, WEEK_SHOP } from '../tables/events/things/exchanges'

/**
 * Holds the day of the event on which day last ran for the player; act picks the column of goods
 * by it.
 */
const { jie } = Yunying37Val.Keys
const WEEK: EventPlan = { id: WEEK_SHOP, weight: 30, days: 7, since: 2, cycles: 2 }
const A_DAY = 20

export const weekShop: EventRules = {
  kind: 37,
  plans: [WEEK],
  day(player, id) {
    tokensOfDay(WEEK_JADE, A_DAY)(player)
    player.set(id, { [jie]: dayOfEvent(player, WEEK) })
  },
  act(player, id, { key, value = '' }) {
    const { world, state } = player
    const cycle = contentCycle(WEEK, roundOf(world, state.nid, WEEK).cycle)
    // Goods are found in three steps: the cycle picks the table, the key picks the row, and the
    // stored day picks the column. A gap in one of the steps ends in the refusal below, before
    // anything is exchanged.
    const place: WeekExchangeRow | null = eventTable(id, 'Exchange').get(cycle)?.get(key)
    const goods = place?.[columnOf(eventTable(id, 'Config'), player.get(id, jie))]
    exchange(player, id, goods ?? player.refuse(Tip.unknownRequest), value)
  },
}

const LAYERS: EventPlan = { id: LAYER_SHOP, weight: 40, days: 10, since: 2 }

/** Refuses goods of a layer before the player has spent enough in the layer below. */
function checkLayer(player: Player, id: number, phase: number, layer: number): void {
  // The prices count from 0 and the layers from 1. With prices [0, 100, 300], layer 2 needs 100
  // spent in layer 1, and layer 3 needs 300 in layer 2. A missing price counts as 0.
  const price = eventTable(id, 'Config')[`condition_${phase}`]?.[layer - 1] ?? 0
  if (player.get(id, layer - 1) < price) {
    player.refuse(Tip.notReached)
  }
}

export const layerShop: EventRules = {
  kind: 58,
  plans: [LAYERS],
  day(player, id) {
    tokensOfDay(PEARL, A_DAY)(player)
    // Writes the amount of the first layer back as it is, so the progress doesn't change.
    player.set(id, { 1: player.get(id, 1) })
    closeOwnedLooks(player, id, eventTable(id, `Exchange${phaseOf(player.world, player.state.nid, LAYERS)}`)?.keys)
  },
  act(player, id, { key, value = '' }) {
    const phase = phaseOf(player.world, player.state.nid, LAYERS)
    const goods: LayerGoods = eventTable(id, `Exchange${phase}`).get(key) ?? player.refuse(Tip.unknownRequest)
    // The layer is checked before the exchange, so a refusal costs nothing.
    checkLayer(player, id, phase, goods.layer)
    const paid = exchange(player, id, goods.id, value)
    // The layer's number is the key for what was spent in it, and checkLayer reads this for the
    // layer above. After 50, a payment of 60 makes 110, which opens a next layer with a price of
    // 100.
    player.set(id, { [goods.layer]: player.get(id, goods.layer) + paid })
  },
}
