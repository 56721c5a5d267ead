/*
 * Lets a player wish for one prize and pay tokens to draw from a pool whose wish slot gives that
 * prize. Requests reach act, which draws, claims targets or stores a wish. Choosing writes
 * wishIdx; drawing reads it, counts the wins of that place and sets it back to 0 once the wish is
 * used up, so that another one can follow.
 */
import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass } from '../../src/events/draws/tables'
import { BoardVal, type BubbleRow } from '../../src/events/draws/wishBoard/BoardModel'
import {
  isWishSlot,
  type WishConfig,
  type WishEntry,
  YunYing30Val,
} from '../../src/events/draws/wishBoard/YunYing30Model'
import {
  awardDraws,
  claimTargets,
  DrawTip,
  drawAndPay,
  drawOne,
  drawPrizes,
  leftBy,
  rewardOf,
  tallyOf,
  tokensOfDay,
} from '../draws'
import { type EventRules, eventTable } from '../events'
import { mergesOf } from '../openings'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { WISHES } from '../tables/events/draws/wishBoard'

const { wishIdx } = YunYing30Val.Keys
const { Keys, Place } = BoardVal
const TOKEN = tokenOf(30)
/**
 * The plan has one cycle of contents, so each round uses the same tables: for round 5, (5 - 1) % 1
 * + 1 = 1.
 */
const CYCLE = 1

const config = (id: number): WishConfig => eventTable(id, 'Config')
const wishes = (id: number): readonly WishEntry[] => config(id).wish ?? []
const pool = (id: number): readonly BubbleRow[] => eventTable(id, 'BumperYear').get(CYCLE).values

/** Draws prizes up to the last one of the player's wish; then he chooses another one. Once all wishes have come true, none is needed. */
function draw(player: Player, id: number, key?: number): void {
  const wonOf = (at: number) => player.get(id, Place.wish + at)
  const place = player.get(id, wishIdx)
  if (!place && wishes(id).some(([, , most], at) => wonOf(at + 1) < most)) {
    player.refuse(DrawTip.noWish)
  }
  // Places count from 1, so place 0, no wish, finds nothing at index -1 and most becomes 0: the
  // wish slot then has nothing left.
  const [award, award_num, most] = wishes(id)[place - 1] ?? [0, 0, 0]
  const { baodi = 1, baodi1 = baodi } = config(id)
  const luck = {
    value: player.get(id, Keys.sinceBig),
    most: mergesOf(player) > 0 ? baodi1 : baodi,
    isBig: isWishSlot,
    beginsAnew: true,
  }
  const left = (row: BubbleRow) =>
    isWishSlot(row) ? most - wonOf(place) : leftBy<BubbleRow>(({ cid }) => player.get(id, Place.big + cid))(row)
  const endsWith = (row: BubbleRow, isUsedUp: boolean) => isWishSlot(row) && isUsedUp
  const prizes = drawAndPay(player, [TOKEN, 1], key, (count) =>
    drawPrizes(player.world, pool(id), count, { left, endsWith, ...(place && { luck }) }),
  )
  const tally = tallyOf(player, id)
  tally.add(Keys.leiji_count, prizes.length)
  // drawPrizes got this same object, so its value is read after the draw.
  tally.set(Keys.sinceBig, luck.value)
  for (const prize of prizes.filter(({ radio }) => radio)) {
    tally.add(Place.big + prize.cid)
  }
  tally.add(Place.wish + place, prizes.filter(isWishSlot).length)
  // Asks the tally, because the player's own values change only at player.set below.
  if (tally.get(Place.wish + place) >= most) {
    tally.set(wishIdx, 0)
  }
  player.set(id, tally.changed)
  awardDraws(
    player,
    id,
    prizes.map((prize) => (isWishSlot(prize) ? { ...prize, award, award_num } : prize)),
  )
}

/**
 * Changes only wishIdx: the wins of each place and the count in sinceBig carry over to the new
 * wish. Place 0, which is also the default key, is refused as unknown.
 */
function choose(player: Player, id: number, place: number): void {
  const [, , most] = wishes(id)[place - 1] ?? player.refuse(Tip.unknownRequest)
  if (player.get(id, Place.wish + place) >= most) {
    player.refuse(Tip.soldOut)
  }
  player.set(id, { [wishIdx]: place })
}

export const wishBoard: EventRules = {
  kind: 30,
  plans: [{ id: WISHES, weight: 55, days: 7, since: 1, cycles: 1 }],
  day: tokensOfDay(TOKEN),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key = 0 }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, 'Reach').get(CYCLE).values)
    } else if (action === CHOOSE) {
      choose(player, id, key)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  // Rows of the class biggest are taken out before one is drawn, so the reward can't come from
  // them.
  wins: (world, id) =>
    rewardOf(
      drawOne(
        world,
        pool(id).filter(({ radio }) => radio !== PrizeClass.biggest),
      ),
    ),
}
