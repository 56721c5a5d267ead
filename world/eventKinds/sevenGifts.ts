/*
 * Offers one charge for each row of the event's table and locks those whose day is still to come,
 * so packs of past days stay on sale.
 */
import type { SevenRow } from '../../src/events/themed/sevenGifts/SevenGiftModel'
import { dayOfEvent } from '../eventRounds'
import { type EventPlan, type EventRules, eventTable } from '../events'
import { SEVEN_GIFTS } from '../tables/events/sevenGifts'

const PLAN: EventPlan = { id: SEVEN_GIFTS, weight: 20, days: 7, since: 2 }

/** A pack for each day, which can't be bought earlier. */
export const sevenGifts: EventRules = {
  kind: 48,
  plans: [PLAN],
  sells(player, id) {
    const packs: readonly SevenRow[] = eventTable(id, 'Seven')?.values ?? []
    const today = dayOfEvent(player, PLAN)
    // On day 3, rows 1 to 3 are open and row 4 is locked.
    return Object.fromEntries(
      packs.map(({ id: day, recharge }) => [recharge, { counts: [[id, recharge] as const], isLocked: day > today }]),
    )
  },
}
