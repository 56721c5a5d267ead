/*
 * Builds three events with one factory: each reads its charge ids from the named table of its
 * event and offers them with a purchase counter under the event's id.
 */
import type { EventPlan, EventRules } from '../events'
import { eventTable } from '../events'
import { ONE_SKIN, SKIN_LIST, SKINS } from '../tables/events/skins'

/** Makes an event that sells charges and counts them in its own module. */
const sale = (kind: number, plan: EventPlan, subTable: string): EventRules => ({
  kind,
  plans: [plan],
  sells(_, id) {
    // The table may hold one id or a list; `flat` makes a list of both.
    const charges: readonly number[] = [eventTable(id, subTable).recharge_id].flat()
    return Object.fromEntries(charges.map((charge) => [charge, { counts: [[id, charge] as const] }]))
  },
})

export const oneSkin = sale(12, { id: ONE_SKIN, days: 7, since: 1 }, 'Config')
export const skins = sale(18, { id: SKINS, days: 14, since: 2 }, 'Config')
export const skinList = sale(41, { id: SKIN_LIST, days: 7, since: 2 }, 'Explicit')
