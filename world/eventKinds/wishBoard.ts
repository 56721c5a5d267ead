import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass } from '../../src/events/draws/tables'
import { BoardVal, type BubbleRow } from '../../src/events/draws/wishBoard/BoardModel'
import {
  isWishSlot,
  type WishConfig,
  type WishEntry,
  YunYing30Val,
} from '../../src/events/draws/wishBoard/YunYing30Model'
import { awardDraws, claimTargets, drawInTurn, drawOne, payDraws, rewardOf, tallyOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { mergesOf } from '../openings'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { WISHES } from '../tables/events/draws/wishBoard'

const { wishIdx } = YunYing30Val.Keys
const { Keys, Place } = BoardVal
const TOKEN = tokenOf(30)
const CYCLE = 1

const config = (id: number): WishConfig => eventTable(id, 'Config')
const wishes = (id: number): readonly WishEntry[] => config(id).wish ?? []
const pool = (id: number): readonly BubbleRow[] => eventTable(id, 'BumperYear').get(CYCLE).values

/** Draws prizes. The counter towards the wished prize only runs with a wish that can still come true. */
function draw(player: Player, id: number, key?: number): void {
  const count = payDraws(player, TOKEN, key)
  const rows = pool(id)
  const { baodi = 1, baodi1 = baodi } = config(id)
  const sure = mergesOf(player) > 0 ? baodi1 : baodi
  const place = player.get(id, wishIdx)
  const [award, award_num, most] = wishes(id)[place - 1] ?? [0, 0, 0]
  const tally = tallyOf(player, id)
  const canWish = () => tally.get(Place.wish + place) < most
  const isThere = (row: BubbleRow) =>
    isWishSlot(row) ? canWish() : !row.left_num || tally.get(Place.big + row.cid) < row.left_num
  const look = () => ({
    there: rows.filter(isThere),
    isSure: (row: BubbleRow) => isWishSlot(row) && tally.get(Keys.sinceBig) + 1 >= sure,
  })
  const prizes = drawInTurn(player.world, count, look, (prize) => {
    const isWish = isWishSlot(prize)
    if (canWish()) {
      tally.set(Keys.sinceBig, isWish ? 0 : tally.get(Keys.sinceBig) + 1)
    }
    if (isWish) {
      tally.add(Place.wish + place)
    }
    if (prize.radio) {
      tally.add(Place.big + prize.cid)
    }
  })
  tally.add(Keys.leiji_count, count)
  if (!canWish()) {
    tally.set(wishIdx, 0)
  }
  player.set(id, tally.changed)
  awardDraws(
    player,
    id,
    prizes.map((prize) => (isWishSlot(prize) ? { ...prize, award, award_num } : prize)),
  )
}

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
  wins: (world, id) =>
    rewardOf(
      drawOne(
        world,
        pool(id).filter(({ radio }) => radio !== PrizeClass.biggest),
      ),
    ),
}
