// Where spirit energy is for sale beside the shops: at events that exchange their tokens, and at the auction.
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

/** The rows of an event that exchange its token for it, as they are asked for. */
function placesOf({ world, facts }: Player, event: number): readonly (readonly [key: number, goods: number])[] {
  if (event === LAYER_SHOP) {
    return eventTable(event, 'Exchange1').keys.map((key: string) => [Number(key), Number(key)])
  }
  const plan = plans.find(({ id }) => id === event)
  const cycle = plan ? contentCycle(plan, roundOf(world, facts.nid, plan).cycle) : 1
  return (eventTable(event, 'Exchange').get(cycle)?.values ?? []).map(({ cid, reward }: never) => [cid, reward])
}

/** Buys it with tokens, and tokens with jade; tells whether it was granted. */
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

/** What is up for sale there goes at once to whoever pays its price. */
function buyOut(player: Player, ask: Asking): boolean {
  ask(Ask.watchAuction, { action: 1 })
  return player.common('auction').sales.some(({ id, uniq_id }) => {
    const { item, fixed_price = [0, 0] } = cfg.get('Auction').get('Commodity').get(id) ?? {}
    return item?.[0] === HOUR && ask(Ask.bid, { uniq_id, price: fixed_price[1], is_one: 1 })
  })
}

/** He buys it wherever there is any, one after the other, as long as he has jade to spare. */
export function visitFairs(player: Player, ask: Asking): void {
  const ways = [
    () => exchange(player, ask, WEEK_SHOP, WEEK_JADE),
    () => exchange(player, ask, LAYER_SHOP, PEARL),
    () => buyOut(player, ask),
  ]
  repeat(() => ways.filter((way) => player.count(JADE) > SAVED && way()).length > 0)
}
