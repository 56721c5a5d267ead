/*
 * Sells packs whose contents are multiplied by chance on delivery. `sells` offers a charge for
 * each row with no fixed props, and leaves the award to its `deliver` callback. That one draws a
 * multiple for each pack bought, stores the rounded average under the row's id and awards the
 * charge's props scaled by the sum.
 */
import type { VoucherRow } from '../../src/events/luck/reels/Yunying45Model'
import { cfg } from '../config'
import { drawOne } from '../draws'
import { type EventRules, eventTable } from '../events'
import type { Player } from '../Player'
import { REELS, WEIGHTS } from '../tables/events/luck/reels'

const ALL = 100

const packs = (id: number): readonly VoucherRow[] => eventTable(id, 'Runner').values

/** Draws a multiple for each pack and gives the awards. The client shows the average. */
function drawValues(player: Player, id: number, { id: row, charge_id, times }: VoucherRow, count: number): void {
  // A multiple past the end of `WEIGHTS` gets weight 0.
  const chances = times.map((value, at) => ({ value, weight: WEIGHTS[at] ?? 0 }))
  const values = Array.from({ length: count }, () => drawOne(player.world, chances)?.value ?? ALL)
  const share = values.reduce((sum, value) => sum + value, 0) / ALL
  const props = cfg.get('Charge').get('ChargeConfig').get(charge_id)?.props ?? []
  // For two packs with 120 and 180, `share` is 3: the row gets 150, and a prop of 10 is awarded as
  // 30.
  player.set(id, { [row]: Math.round((share * ALL) / count) })
  player.award(
    id,
    props.map(([code, worth]) => [code, Math.round(worth * share)]),
  )
}

/** Packs that pay back their price in vouchers, and more. */
export const reels: EventRules = {
  kind: 45,
  plans: [{ id: REELS, weight: 30, days: 7, since: 1 }],
  sells: (player, id) =>
    Object.fromEntries(
      packs(id).map((row) => [
        row.charge_id,
        { counts: [[id, row.charge_id] as const], props: [], deliver: (count) => drawValues(player, id, row, count) },
      ]),
    ),
}
