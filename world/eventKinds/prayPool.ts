/*
 * Draws prizes from a pool in which each prize can be won once per round. The module's values are
 * the shared state: drawNum counts the draws of the round and selects the next price, and a 1
 * under a row's id marks a prize as taken. The two actions depend on each other through these
 * values, as a refill needs the mark of the biggest prize and then clears them all.
 */
import { RESET } from '../../src/events/draws/prayPool/rules'
import { type PoolConfig, Yunying56Val } from '../../src/events/draws/prayPool/Yunying56Model'
import { DRAW } from '../../src/events/draws/rules'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { awardDraws, drawOne, drawPrizes, rewardOf, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { tokenOf } from '../tables/events/draws/pools'
import { POOL } from '../tables/events/draws/prayPool'

const { Keys } = Yunying56Val
const TOKEN = tokenOf(56)

const pool = (id: number): readonly PrizeRow[] => eventTable(id, 'Befall1').values

/** Draws one prize if `key` is 1, or all that are left if `key` is their whole price. */
function draw(player: Player, id: number, key: number): void {
  const drawn = player.get(id, Keys.drawNum)
  const { consume = [] }: PoolConfig = eventTable(id, 'Config')
  // Prices depend on the position of the draw. With prices 1, 2 and 3 and one draw made, 2 and 3
  // are left: key 1 pays 2 for one prize, and key 5 pays for both.
  const prices = consume.slice(drawn)
  const all = prices.reduce((sum, price) => sum + price, 0)
  if (prices.length === 0) {
    player.refuse(Tip.soldOut)
  }
  if (key !== 1 && key !== all) {
    player.refuse(Tip.unknownRequest)
  }
  const count = key === 1 ? 1 : prices.length
  player.pay([[TOKEN, key === 1 ? (prices[0] as number) : all]])
  // A marked prize has 0 left, so it can't be drawn again before a refill.
  const prizes = drawPrizes(player.world, pool(id), count, { left: (row) => (player.get(id, row.id) ? 0 : 1) })
  player.set(id, { [Keys.drawNum]: drawn + count, ...Object.fromEntries(prizes.map((row) => [row.id, 1])) })
  awardDraws(player, id, prizes)
}

function refill(player: Player, id: number): void {
  const big = pool(id).find(({ radio }) => radio === PrizeClass.biggest)
  if (!player.get(id, big?.id ?? 0)) {
    player.refuse(Tip.notReached)
  }
  // Marks and drawNum must go back together, otherwise the prices would no longer match the prizes
  // that are left.
  player.set(id, {
    ...Object.fromEntries(pool(id).map((row) => [row.id, 0])),
    [Keys.drawNum]: 0,
    [Keys.drawRound]: player.get(id, Keys.drawRound) + 1,
  })
}

export const prayPool: EventRules = {
  kind: 56,
  plans: [{ id: POOL, weight: 45, days: 7, since: 1 }],
  day: tokensOfDay(TOKEN),
  act(player, id, { action, key = 0 }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === RESET) {
      refill(player, id)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins: (world, id) => rewardOf(drawOne(world, pool(id))),
}
