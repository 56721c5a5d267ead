import type { GoodsRow } from '../src/app/cfg/rows'
import { shopOf } from '../src/app/items/ShopEnum'
import { cfg } from './config'
import { awardOf } from './events'
import { owns } from './handlers/wearing'
import { sell } from './ledger'
import { type Player, Tip, wholeCount } from './Player'
import { singleLooks } from './tables/role/looks'

const goodsOf = (id: number): GoodsRow | null | undefined => cfg.get('Shop').get('Goods').get(shopOf(id))?.get(id)

/** Sells goods of an event for things, counts the sale under the goods' id, and gives the price that was paid. */
export function exchange(player: Player, event: number, goodsId: number, times: string): number {
  const goods = goodsOf(goodsId) ?? player.refuse(Tip.unknownRequest)
  const { item, number = 1, cost = [0, 0], limit, explore, open_day } = goods
  const count = wholeCount(player, times)
  const offer = { limit: limit || undefined, stage: explore, openDays: open_day, costs: [cost], item }
  sell(player, { ...offer, counts: [[event, goodsId]] }, count)
  awardOf(player, event, [[item, number * count]])
  return cost[1] * count
}

/** Shows looks without stars as sold out to players who own them, also when the event comes again: a second one has no use. */
export function closeOwnedLooks(player: Player, event: number, goodsIds: readonly string[] = []): void {
  const owned = goodsIds.map(Number).flatMap((id) => {
    const { item = 0, limit = 0 } = goodsOf(id) ?? {}
    const look = singleLooks.get(item)
    return limit && look && owns(player, look.id) ? [[id, limit]] : []
  })
  if (owned.length > 0) {
    player.set(event, Object.fromEntries(owned))
  }
}
