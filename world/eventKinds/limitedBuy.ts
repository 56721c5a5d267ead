import type { LimitedMallRow } from '../../src/events/buy/LimitedBuyModel'
import { type EventRules, eventTable } from '../events'

/** Packs whose purchases are counted in the event's module, under the id of the pack. */
export const limitedBuy: EventRules = {
  kind: 1,
  plans: [
    { id: 200101, weight: 60, days: 7, since: 2 },
    { id: 200102, weight: 20, days: 5, since: 1 },
    { id: 100101, days: 10, since: 3 },
    { id: 100102, days: 3, isOver: true },
  ],
  sells(_, id) {
    const packs: readonly LimitedMallRow[] = eventTable(id, 'LimitedMall')?.values ?? []
    return Object.fromEntries(packs.map((pack) => [pack.id, { counts: [[id, pack.id] as const] }]))
  },
}
