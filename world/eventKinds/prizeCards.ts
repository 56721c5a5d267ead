/*
 * Draws prizes that lie behind cards, where the player chooses beforehand what the biggest prize
 * will be. The choice is stored as the wish, and a draw puts it in place of the biggest prize's
 * own award. After the awards the client gets the faces of the cards as a single number. Draws
 * also add to the history, which is the progress for the targets.
 */
import { PrizeDrawTargetVal } from '../../src/events/draws/cards/PrizeDrawTargetModel'
import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import {
  answerDraw,
  awardDraws,
  claimNext,
  DrawTip,
  drawOne,
  drawPrizes,
  payDraws,
  rewardOf,
  tokensOfDay,
} from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { CARDS, type HiddenPrize } from '../tables/events/draws/cards'
import { tokenOf } from '../tables/events/draws/pools'

const { Keys } = PrizeDrawTargetVal
const TOKEN = tokenOf(47)

const pool = (id: number): readonly HiddenPrize[] => eventTable(id, 'Pool').values
const wishes = (id: number): readonly number[] => eventTable(id, 'Config').wish
const isBig = ({ radio }: PrizeRow): boolean => radio === PrizeClass.biggest

/** A number with a digit for each card: 0 for a closed card, 1 for one with a prize, 2 for the wished prize. */
function facesOf(id: number, prizes: readonly HiddenPrize[]): number {
  const cards: readonly PrizeRow[] = eventTable(id, 'Befall1').values
  const faceOf = (card: PrizeRow) => {
    // Several prizes of one draw can share a card; the wished prize then decides its face.
    const won = prizes.filter((prize) => prize.card === card.id)
    return won.some(isBig) ? 2 : Number(won.length > 0)
  }
  // Faces 0, 1, 2 and 0 join to "0120" and become the number 120, so closed cards at the front
  // leave no digit.
  return Number(cards.map(faceOf).join(''))
}

function draw(player: Player, id: number, key?: number): void {
  // A wish of 0 means that none is chosen. This has to be refused before the payment, as the
  // biggest prize could not be awarded without it.
  const award = player.get(id, Keys.wish) || player.refuse(DrawTip.noWish)
  const count = payDraws(player, TOKEN, key)
  const luck = { value: player.get(id, Keys.prizeNum), most: eventTable(id, 'Config').baodi as number, isBig }
  const prizes = drawPrizes<HiddenPrize>(player.world, pool(id), count, { luck })
  // The luck value is taken from the object after drawPrizes has used it, so it must not be stored
  // earlier.
  player.set(id, { [Keys.history]: player.get(id, Keys.history) + count, [Keys.prizeNum]: luck.value })
  awardDraws(
    player,
    id,
    prizes.map((prize) => (isBig(prize) ? { ...prize, award } : prize)),
  )
  answerDraw(player, id, [facesOf(id, prizes)])
}

export const prizeCards: EventRules = {
  kind: 47,
  plans: [{ id: CARDS, weight: 60, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key = 0 }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimNext(player, id, eventTable(id, 'Achieve1').values, {
        last: Keys.reachSchedule,
        progress: player.get(id, Keys.history),
      })
    } else if (action === CHOOSE && wishes(id).includes(key)) {
      player.set(id, { [Keys.wish]: key })
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins(world, id) {
    const prize = drawOne(world, pool(id))
    const wished = wishes(id)[Math.floor(world.random() * wishes(id).length)] ?? 0
    // The biggest prize is shown as one piece of a random wish, since its row doesn't say what a
    // player chose.
    return prize && isBig(prize) ? [wished, 1] : rewardOf(prize)
  },
}
