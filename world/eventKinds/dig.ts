/*
 * Runs a board of prizes with limited stock, on which the player first chooses a big prize and
 * then draws until it turns up. The stock, the choice and the number of wins are kept in the
 * player's values for the event. day fills the board once, choose sets the big prize, and dig
 * refuses to draw without that choice. When the big prize is found, the usual prizes are filled up
 * again and the win can open further big prizes.
 */
import { CHOOSE, UNEARTH } from '../../src/events/draws/dig/rules'
import { type DigConfig, TanBaoVal } from '../../src/events/draws/dig/TanBaoModel'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { awardDraws, DrawTip, drawAndPay, drawOne, drawPrizes, rewardOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { DIG } from '../tables/events/draws/dig'
import { tokenOf } from '../tables/events/draws/pools'

const { Keys, Left } = TanBaoVal
const SIZES: readonly number[] = [1, 10]
const TOKEN = tokenOf(4)
/** key of the server alone: the board was filled in this round */
const FILLED = 3

type Stocked = PrizeRow & { readonly cid: number; readonly left_num: number }
const prizesOf = (id: number, group: 1 | 2): readonly Stocked[] => eventTable(id, 'Treasure').get(group).values
/**
 * Builds the values for a full group. A big prize with cid 3 and a left_num of 2 becomes the value
 * 2 under Left.big + 3.
 */
const stock = (id: number, group: 1 | 2) =>
  Object.fromEntries(
    prizesOf(id, group).map(({ cid, left_num }) => [(group === 1 ? Left.big : Left.usual) + cid, left_num]),
  )

function choose(player: Player, id: number, cid: number): void {
  const layers: NonNullable<DigConfig['award_type']> = eventTable(id, 'Config').award_type
  const won = player.get(id, Keys.won)
  // Layers are keyed by the wins that they need: with 0: [1] and 2: [4], prize 4 can be chosen
  // from the second win on.
  const isOpen = Object.entries(layers).some(([from, cids]) => Number(from) <= won && cids.includes(cid))
  if (!isOpen) {
    player.refuse(Tip.notOpen)
  }
  if (player.get(id, Left.big + cid) <= 0) {
    player.refuse(Tip.soldOut)
  }
  player.set(id, { [Keys.chosen]: cid })
}

/** Draws prizes up to the big one. It comes last at the latest, and then the board is filled again. */
function dig(player: Player, id: number, size: number): void {
  // No choice is stored as 0, which is refused before anything is paid.
  const chosen = player.get(id, Keys.chosen) || player.refuse(DrawTip.noWish)
  if (!SIZES.includes(size)) {
    player.refuse(Tip.unknownRequest)
  }
  const big = prizesOf(id, 1).find(({ cid }) => cid === chosen) as Stocked
  const usual = prizesOf(id, 2)
  // Compares the row itself and not its cid, since a usual prize may have the same cid as the big
  // one.
  const keyOf = (row: Stocked) => (row === big ? Left.big : Left.usual) + row.cid
  const left = (row: Stocked) => player.get(id, keyOf(row))
  // Draws from the stored stock of the player and stops at the big prize, so a dig of 10 can bring
  // fewer than 10 prizes.
  const prizes = drawAndPay(player, [TOKEN, 1], size, (count) =>
    drawPrizes(player.world, [big, ...usual], count, { left, endsWith: (row) => row === big }),
  )
  const taken = (row: Stocked) => prizes.filter((one) => one === row).length
  const isFound = taken(big) > 0
  // After a find, only the usual prizes return to full stock; the big one stays reduced. If 1 was
  // left and 1 is taken, the choice becomes 0 and the player has to choose anew. If 2 were left,
  // the same prize stays chosen.
  const found = {
    ...stock(id, 2),
    [keyOf(big)]: left(big) - taken(big),
    [Keys.won]: player.get(id, Keys.won) + taken(big),
    [Keys.chosen]: left(big) > taken(big) ? chosen : 0,
  }
  // Without a find, just the usual prizes drawn are taken off the stock, and choice and wins stay
  // untouched.
  player.set(id, isFound ? found : Object.fromEntries(usual.map((row) => [keyOf(row), left(row) - taken(row)])))
  awardDraws(player, id, prizes, (row) => (row === big ? PrizeClass.biggest : PrizeClass.usual))
}

export const treasureDig: EventRules = {
  kind: 4,
  plans: [{ id: DIG, weight: 45, days: 7, since: 1 }],
  day(player, id) {
    tokensOfDay(TOKEN)(player)
    // The mark keeps later calls from refilling a board that is partly dug.
    if (!player.get(id, FILLED)) {
      player.set(id, { [FILLED]: 1, ...stock(id, 1), ...stock(id, 2) })
    }
  },
  act(player, id, { action, key = 0 }) {
    if (action === CHOOSE) {
      choose(player, id, key)
    } else if (action === UNEARTH) {
      dig(player, id, key)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  // Draws a single usual prize without touching a player's stock.
  wins: (world, id) => rewardOf(drawOne(world, prizesOf(id, 2))),
}
