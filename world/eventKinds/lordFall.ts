/*
 * Runs a draw whose biggest prize is replaced by the partner the player has wished for. The wish
 * has to be set before the first draw, and it is also what the growth event goes by. A draw
 * updates luck, the total and the wins by prize in one step, then pays and answers. The total of
 * draws is the progress for the targets.
 */
import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { LordFallVal, winsKey } from '../../src/events/luck/lordFall/LordFallModel'
import {
  answerDraw,
  awardDraws,
  claimNext,
  DrawTip,
  drawOne,
  drawPrizes,
  payDraws,
  rewardOf,
  tallyOf,
  tokensOfDay,
} from '../draws'
import { type EventRules, eventTable } from '../events'
import { settle } from '../handlers/dues'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { LORD_ADVERT, LORD_GROWTH, LORDS } from '../tables/events/luck/lordFall'

const { leiji_count, promise, targetId, wish } = LordFallVal.Keys
const TOKEN = tokenOf(42)

const pool = (id: number): readonly PrizeRow[] => eventTable(id, 'Befall1').values
const wishes = (id: number): readonly number[] => eventTable(id, 'Config').wish
const isBig = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest

function draw(player: Player, id: number, key?: number): void {
  // Comes before the payment, so a player without a wish loses no tokens.
  const award = player.get(id, wish) || player.refuse(DrawTip.noWish)
  const count = payDraws(player, TOKEN, key)
  // The draw changes value in this object, and the result is stored below for the next request.
  const luck = { value: player.get(id, promise), most: eventTable(id, 'Config').baodi as number, isBig }
  const prizes = drawPrizes(player.world, pool(id), count, { luck })
  // Collects all changes for a single update. A prize drawn twice adds to the same key twice.
  const tally = tallyOf(player, id)
  tally.add(leiji_count, count)
  tally.set(promise, luck.value)
  for (const prize of prizes) {
    tally.add(winsKey(prize.id))
  }
  player.set(id, tally.changed)
  // Only the award of a big prize is exchanged, in a copy; the answer still names prizes by their
  // ids in the table.
  awardDraws(
    player,
    id,
    prizes.map((prize) => (isBig(prize) ? { ...prize, award } : prize)),
  )
  answerDraw(
    player,
    id,
    prizes.map((prize) => prize.id),
  )
}

export const lordFall: EventRules = {
  kind: 42,
  plans: [{ id: LORDS, weight: 60, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key, value }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimNext(player, id, eventTable(id, 'Achieve1').values, {
        last: targetId,
        progress: player.get(id, leiji_count),
      })
    } else if (action === CHOOSE && wishes(id).includes(Number(value))) {
      // Choosing the same partner again settles nothing. For another one the settling must come
      // before the new wish is stored, because the growth event finds its gifts by the wish.
      if (player.get(id, wish) !== Number(value)) {
        // gifts for the growth of the lord before can't be claimed any more
        settle(player, LORD_GROWTH)
      }
      player.set(id, { [wish]: Number(value) })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins(world, id) {
    const prize = drawOne(world, pool(id))
    // No player is known here, so a big prize shows a random partner from the list.
    const wished = wishes(id)[Math.floor(world.random() * wishes(id).length)] ?? 0
    return prize && isBig(prize) ? [wished, 1] : rewardOf(prize)
  },
}

/** An icon that only leads to the main event. */
export const lordAdvert: EventRules = {
  kind: 44,
  plans: [{ id: LORD_ADVERT, days: 7, since: 1 }],
}
