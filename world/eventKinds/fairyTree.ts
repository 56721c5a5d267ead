/*
 * Sells draws from a single pool of prizes. A request pays first, and the number of draws that
 * comes back sets how many prizes are drawn, how many points the targets get and what the client
 * is told, so the three can't differ.
 */
import type { PrizeRow } from '../../src/events/draws/tables'
import { ResAwardType } from '../../src/items/gain/award'
import { drawPrizes, payDraws, rewardOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { tokenOf } from '../tables/events/draws/pools'
import { LAUREL, LAUREL_TARGETS } from '../tables/events/fairyTree'
import { addPoints } from './prayTargets'

const TOKEN = tokenOf(20)

/** A tree from which prizes fall; each draw gives a point for the event's targets. */
export const fairyTree: EventRules = {
  kind: 20,
  plans: [{ id: LAUREL, weight: 50, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  act(player, id, { key }) {
    // Paying comes before drawing, so a refused payment leaves points and prizes untouched.
    const count = payDraws(player, TOKEN, key)
    const prizes: readonly PrizeRow[] = drawPrizes(player.world, eventTable(id, 'Pool').values, count)
    addPoints(player, LAUREL_TARGETS, count)
    player.award(ResAwardType.FairyTreeGain, prizes.map(rewardOf), { params: [String(id), String(count)] })
  },
}
