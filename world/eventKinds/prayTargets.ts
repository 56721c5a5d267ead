// Awards for the points that draws of other events give.
import { Tell } from '../../proto'
import { Claim } from '../../src/app/claims'
import { PrayTargetVal } from '../../src/events/draws/prayTargets/PrayTargetModel'
import type { PointsRow } from '../../src/events/points/PointsModel'
import { dueTargets } from '../draws'
import { type EventRules, eventTable } from '../events'
import type { Player } from '../Player'
import { together } from '../rewards'
import { DICE_TARGETS } from '../tables/events/dice'
import { GRAB_TARGETS } from '../tables/events/draws/grab'
import { LAUREL_TARGETS } from '../tables/events/fairyTree'

const { Keys } = PrayTargetVal
const rows = (id: number): readonly PointsRow[] => eventTable(id, 'Reach').values

/** Adds points, and sends the target that is reached, or the progress towards the next one. */
export function addPoints(player: Player, id: number, points: number): void {
  const now = player.get(id, Keys.pro) + points
  // The new total has to be stored before tellPoints runs, since its default for now reads this
  // value.
  player.set(id, { [Keys.pro]: now })
  tellPoints(player, id, rows(id), points)
}

/** Sends the progress after `points` were added to `now`. */
export function tellPoints(
  player: Player,
  id: number,
  targets: readonly { readonly schedule: number }[],
  points: number,
  now = player.get(id, Keys.pro),
): void {
  // Finds the targets that these points crossed. Going from 8 to 13 with 5 points crosses a target
  // of 10, but not one of 8, which was reached before.
  const reached = targets.filter(({ schedule }) => now - points < schedule && schedule <= now)
  const next = targets.find(({ schedule }) => schedule > now)
  // The last crossed target goes before the next open one, which relies on targets in rising
  // order. Past the final target, with none crossed, there is nothing to send.
  const target = reached.at(-1)?.schedule ?? next?.schedule
  if (target !== undefined) {
    // The value is capped: 13 points for a target of 10 are sent as 10 of 10.
    player.pushLast(Tell.eventQuest, { id, task_id: 1, value: Math.min(now, target), target })
  }
}

export const prayTargets: EventRules = {
  kind: 14,
  plans: [GRAB_TARGETS, DICE_TARGETS, LAUREL_TARGETS].map((id) => ({ id, weight: 40, days: 7, since: 1 })),
  unclaimed: () => [{}],
  act(player, id, { key }) {
    const points = player.get(id, Keys.pro)
    const stateOf = (row: PointsRow) =>
      player.get(id, row.id) ? Claim.claimed : row.schedule <= points ? Claim.ready : Claim.pending
    // A request with a key claims that row alone; without one, or with 0, no filter applies and
    // all ready rows are due.
    const due = dueTargets(player, rows(id), stateOf, key ? (row) => row.id === key : undefined)
    // Stores a mark under each row's id, which stateOf reads in later claims.
    player.set(id, Object.fromEntries(due.map((row) => [row.id, 1])))
    player.award(0, together(due.flatMap(({ reward1 = [] }) => reward1)))
  },
}
