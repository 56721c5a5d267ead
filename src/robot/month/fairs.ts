// Buys spirit energy outside the shops: at events that exchange tokens, and at the auction.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { plans } from '../../../world/eventKinds'
import { contentCycle, roundOf } from '../../../world/eventRounds'
import { eventTable } from '../../../world/events'
import type { Player } from '../../../world/Player'
import { DRAW_SHOP } from '../../../world/tables/events/draws/pools'
import { LAYER_SHOP, PEARL, WEEK_JADE, WEEK_SHOP } from '../../../world/tables/events/things/exchanges'
import { hours } from '../../../world/tables/items/hours'
import type { GoodsRow } from '../../app/cfg/rows'
import { shopOf } from '../../app/items/ShopEnum'
import { JADE, LING_QI } from '../../app/items/things'
import { type Asking, repeat, SAVED } from './gathering'

const [HOUR] = hours(LING_QI, 1)
const goodsOf = (id = 0): GoodsRow | null | undefined => cfg.get('Shop').get('Goods').get(shopOf(id))?.get(id)
const isEnergy = (id?: number): boolean => goodsOf(id)?.item === HOUR

/** Returns the event's rows that exchange its token for spirit energy, with their keys. */
function placesOf({ world, facts }: Player, event: number): readonly (readonly [key: number, goods: number])[] {
  if (event === LAYER_SHOP) {
    return eventTable(event, 'Exchange1').keys.map((key: string) => [Number(key), Number(key)])
  }
  const plan = plans.find(({ id }) => id === event)
  const cycle = plan ? contentCycle(plan, roundOf(world, facts.nid, plan).cycle) : 1
  return (eventTable(event, 'Exchange').get(cycle)?.values ?? []).map(({ cid, reward }: never) => [cid, reward])
}

/** Buys spirit energy with tokens, and tokens with jade; returns whether the server granted it. */
function exchange(player: Player, ask: Asking, event: number, token: number): boolean {
  const [place] = player.facts.events?.[event]?.isTold ? placesOf(player, event).filter(([, id]) => isEnergy(id)) : []
  if (!place) {
    return false
  }
  const [key, id] = place
  const lacks = (goodsOf(id)?.cost?.[1] ?? 0) - player.count(token)
  const goods_id = cfg.get('Prop').get('Prop').get(token)?.shop_id ?? 0
  if (lacks > 0 && !ask(Ask.buyInShop, { shop_id: DRAW_SHOP, goods_id, num: lacks })) {
    return false
  }
  return ask(Ask.eventAction, { id: event, key, value: '1' })
}

/** Buys the lots of the auction at once at their fixed price. */
function buyOut(player: Player, ask: Asking): boolean {
  ask(Ask.watchAuction, { action: 1 })
  return player.common('auction').sales.some(({ id, uniq_id }) => {
    const { item, fixed_price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
    return item?.[0] === HOUR && ask(Ask.bid, { uniq_id, price: fixed_price[1], is_one: 1 })
  })
}

/** Buys spirit energy at all these places in turn, as long as the player has jade to spare. */
export function visitFairs(player: Player, ask: Asking): void {
  const ways = [
    () => exchange(player, ask, WEEK_SHOP, WEEK_JADE),
    () => exchange(player, ask, LAYER_SHOP, PEARL),
    () => buyOut(player, ask),
  ]
  repeat(() => ways.filter((way) => player.count(JADE) > SAVED && way()).length > 0)
}
