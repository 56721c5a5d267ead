/*
 * Draws prizes with a guarantee for the biggest one, and pays targets for the number of draws. The
 * two parts meet in the stored times, which each draw raises and each claim compares with the
 * schedules. Progress towards the guarantee is kept apart from it, so claims don't affect it.
 */
import { Claim } from '../../src/app/claims'
import { PrayTreeVal, type TreeTargetRow } from '../../src/events/draws/prayTree/PrayTreeModel'
import { CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { awardDraws, drawOne, drawPrizes, dueTargets, payDraws, rewardOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { together } from '../rewards'
import { tokenOf } from '../tables/events/draws/pools'
import { TREE } from '../tables/events/draws/prayTree'

const { Keys } = PrayTreeVal
const TOKEN = tokenOf(10)

const pool = (id: number): readonly PrizeRow[] => eventTable(id, 'Pool').values

function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const luck = {
    value: player.get(id, Keys.baodi),
    most: eventTable(id, 'Config').baodi as number,
    isBig: ({ radio }: PrizeRow) => radio === PrizeClass.biggest,
    beginsAnew: true,
  }
  const prizes = drawPrizes(player.world, pool(id), count, { luck })
  // The luck value is read back from the object that was handed to drawPrizes, so this line must
  // follow the draw. The remainder keeps it below most: with most at 80, a value of 80 is stored
  // as 0.
  player.set(id, { [Keys.times]: player.get(id, Keys.times) + count, [Keys.baodi]: luck.value % luck.most })
  awardDraws(player, id, prizes)
}

/** Claims all reached targets, in their order. */
function claim(player: Player, id: number): void {
  // One number stands for all claims: with 3 stored, the rows with ids 1 to 3 count as claimed.
  // This needs ids that rise in the order of the targets.
  const [times, claimed] = [player.get(id, Keys.times), player.get(id, Keys.targetId)]
  const rows: readonly TreeTargetRow[] = eventTable(id, 'Reach').values
  const due = dueTargets(player, rows, (row) =>
    row.id <= claimed ? Claim.claimed : row.schedule <= times ? Claim.ready : Claim.pending,
  )
  // The last due row has the highest id; with no due row the old value stays.
  player.set(id, { [Keys.targetId]: due.at(-1)?.id ?? claimed })
  player.award(0, together(due.flatMap(({ reward = [] }) => reward)))
}

export const prayTree: EventRules = {
  kind: 10,
  plans: [{ id: TREE, weight: 60, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claim(player, id)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
