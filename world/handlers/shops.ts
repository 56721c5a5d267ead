/*
 * Sells goods from the config tables and runs a merchant whose offer is drawn anew each day, on
 * request or after an advertisement. Purchases by hand and automatic ones both go through take,
 * which checks the goods, charges through the ledger and returns a reward for the caller to hand
 * out. Counts of purchases lie in the shop module under the goods id, while the offer, the
 * refreshes and the automatic choice lie in the player's state. A new offer must be drawn before
 * it is told to the client, and told before anything is bought from it.
 */
import { Ask, Tell } from '../../proto'
import type { GoodsRow } from '../../src/app/cfg/rows'
import { AdType } from '../../src/app/items/AdVal'
import { neededOf, ShopEnum, shopOf } from '../../src/app/items/ShopEnum'
import { cfg } from '../config'
import { leftOf, type Offer, sell } from '../ledger'
import { standingOf } from '../measures'
import { ModuleId } from '../modules'
import { keeps, mergesOf, stageOf, vipOf } from '../openings'
import { type Player, Refusal, type Reward, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { forget, Period } from './counts'

/**
 * Adds the merchant to the shared State type by declaration merging. It stays absent until the
 * first call of change, so readers use merchantOf.
 */
declare module '../Player' {
  interface State {
    /** the wandering merchant: the goods on offer, the number of new offers today, and the automatic purchases */
    merchant?: { offer: number[]; refreshes: number; isAuto: boolean; auto: number[] }
  }
}

const SHOPS = ModuleId.ShopModel
const REMINDERS = ModuleId.ShopRemindModel
const MERCHANT = ShopEnum.ID.Yunyou
/**
 * The most goods that one offer can hold.
 */
const WARES = 9

type Merchant = NonNullable<Player['state']['merchant']>
/**
 * The default is a new object that isn't stored, so writing to it would be lost; changes go
 * through change.
 */
const merchantOf = ({ state }: Player): Merchant =>
  state.merchant ?? { offer: [], refreshes: 0, isAuto: false, auto: [] }

function change(player: Player, changes: Partial<Merchant>): void {
  player.state.merchant = { ...merchantOf(player), ...changes }
}

const rules = () => cfg.get('Shop').get('Yunyou')
/**
 * The shop is derived from the goods id itself. An unknown id gives null or undefined, which
 * callers have to handle.
 */
const goodsOf = (id: number): GoodsRow | null | undefined => cfg.get('Shop').get('Goods').get(shopOf(id))?.get(id)

// ---------------------------------------------------------------- messages

/** Refresh keys, counts of purchases, and the merchant's goods. */
function goodsList(player: Player): { key: number; value: number }[] {
  const { offer, refreshes } = merchantOf(player)
  const counted = Object.keys(player.state.modules[SHOPS] ?? {}).map(Number)
  // Counted goods of the merchant are dropped and the present offer is added instead, so that each
  // offered thing is listed once, even with a count of 0.
  const goods = [...counted.filter((id) => shopOf(id) !== MERCHANT), ...offer]
  return [
    { key: 1, value: 1 },
    { key: 2, value: 0 },
    { key: 3, value: refreshes },
    ...goods.map((key) => ({ key, value: player.get(SHOPS, key) })),
  ]
}

function tellAll(player: Player): void {
  const refresh_buy_times = [{ key: MERCHANT, value: merchantOf(player).refreshes }]
  player.push(Tell.shops, { goods_lists: goodsList(player), refresh_buy_times })
}

function tellAuto(player: Player): void {
  const { isAuto, auto } = merchantOf(player)
  player.push(Tell.autoBuy, { is_auto_buy: Number(isAuto), goods_id: auto })
}

// ---------------------------------------------------------------- buying

export const offerOf = ({ cid, item, cost, limit, reset_type, explore, open_day }: GoodsRow): Offer => ({
  counts: [[SHOPS, cid]],
  limit,
  period: (reset_type as Period | undefined) ?? Period.ever,
  costs: cost ? [cost] : [],
  stage: explore,
  openDays: open_day,
  item,
})

/** Sells goods and gives them as a reward that the caller hands out. */
function take(player: Player, goods: GoodsRow, times: number): Reward {
  // A row without once_limit takes the requested number as its limit, so the comparison below
  // can't refuse it.
  const { cid, item, number = 1, once_limit = times, open_equip = 0, open_fly = 0 } = goods
  const isOffered = shopOf(cid) !== MERCHANT || merchantOf(player).offer.includes(cid)
  if (!isOffered || times > once_limit || open_fly > mergesOf(player)) {
    player.refuse(Tip.unknownRequest)
  }
  // Stops a purchase that goes beyond what the player can still use. If 2 are needed, 3 are
  // refused as a whole instead of being cut to 2.
  if (times > neededOf(goods, player.count(item))) {
    player.refuse(Tip.trackIsTop)
  }
  // A player without a standing for gear counts as level 0, which passes for goods that ask for no
  // gear.
  if ((standingOf(player, 'gearLevel') ?? 0) < open_equip) {
    player.refuse(Tip.notOpen)
  }
  // a window can be older than the end of its event
  if (player.world.parts.some((part) => part.isInSeason?.(player, item) === false)) {
    player.refuse(Tip.eventIsOver)
  }
  // The stage of 0 is spread last so that it overrides the one from offerOf. When keeps is false,
  // nothing is spread and the stage condition stays.
  sell(player, { ...offerOf(goods), ...(keeps(player, item) && { stage: 0 }) }, times)
  // Sent after the sale, so that the client gets the count that includes it.
  player.push(Tell.shopGoods, { goods: { key: cid, value: player.get(SHOPS, cid) } })
  // A row can hand out several pieces per purchase: with a number of 10, buying 3 times gives 30.
  return [item, number * times]
}

function buy(player: Player, shop: number, id: number, num: number): void {
  const goods = goodsOf(id)
  // other goods are sold by events and by traders in dungeons
  const isShop = cfg.get('Shop').get('Shop').has(shop)
  // In a goods row, id is the shop and cid the goods. The client sends both, and they must agree.
  if (!goods || goods.id !== shop || !isShop) {
    player.refuse(Tip.unknownRequest)
  }
  // The argument is evaluated first, so a refusal in take ends the request before anything is
  // awarded.
  player.award(0, [take(player, goods, wholeCount(player, num))])
}

/** Buys a thing from another window, with the shop's price and count. */
export function buyThing(player: Player, code: number, num: number): void {
  // Here shop_id holds the id of goods, from which shopOf then finds the shop.
  const { shop_id: id = 0 } = cfg.get('Prop').get('Prop').get(code) ?? {}
  buy(player, shopOf(id), id, num)
}

// ---------------------------------------------------------------- the wandering merchant

function drawn<T>(player: Player, from: T[]): T {
  // Removes the drawn element from the caller's list, so repeated draws can't return it twice.
  // With 9 elements and a random value of 0.5, index 4 is taken. An empty list would give
  // undefined.
  const [one] = from.splice(Math.floor(player.world.random() * from.length), 1)
  return one as T
}

/** Draws the merchant's offer. Each thing comes once, with one of its prices. */
function newOffer(player: Player): number[] {
  const ofEvents = Object.values(rules().events_slot_1 ?? {}).flat()
  const stage = stageOf(player)
  // Groups the goods ids by item, since the merchant can have one item at several prices.
  const things = new Map<number, number[]>()
  for (const { cid, item, explore = 0 } of cfg.get('Shop').get('Goods').get(MERCHANT)?.values ?? []) {
    // The comparison is strict: goods with an explore of 30 appear from stage 31 on. Goods of
    // event slots are left out.
    if (!ofEvents.includes(cid) && explore < stage) {
      things.set(item, [...(things.get(item) ?? []), cid])
    }
  }
  const rest = [...things.values()]
  // The inner draw picks a thing and the outer one of its prices, so more prices don't make a
  // thing more likely. With 12 things the offer has 9 goods, with 5 it has 5.
  return Array.from({ length: Math.min(WARES, rest.length) }, () => drawn(player, drawn(player, rest)))
}

function bringNew(player: Player): void {
  const counted = Object.keys(player.state.modules[SHOPS] ?? {}).map(Number)
  // Old counts go before the draw; otherwise goods that are drawn again would still look sold out.
  forget(
    player,
    counted.filter((id) => shopOf(id) === MERCHANT).map((id) => [SHOPS, id]),
  )
  change(player, { offer: newOffer(player) })
}

/** Buys the goods that the player has marked for automatic purchase, as far as the player can pay. */
function buyAlone(player: Player): void {
  const { isAuto, auto, offer } = merchantOf(player)
  if (!isAuto || vipOf(player) < rules().automatic_vip) {
    return
  }
  // Goods are bought one piece at a time, and their rewards are handed out together in one award.
  const bought = offer.filter((id) => auto.includes(id)).flatMap((id): Reward[] => tryOne(player, id))
  if (bought.length > 0) {
    player.award(0, bought)
  }
}

/**
 * Tries one piece and returns an empty list if it can't be had, so that one refusal doesn't stop
 * the purchases after it.
 */
function tryOne(player: Player, id: number): Reward[] {
  const goods = goodsOf(id)
  if (!goods || leftOf(player, offerOf(goods)) < 1) {
    return []
  }
  try {
    let bought: Reward | undefined
    player.attempt(() => {
      bought = take(player, goods, 1)
    })
    return bought ? [bought] : []
  } catch (error) {
    if (error instanceof Refusal) {
      return []
    }
    // Errors other than a refusal are passed on instead of being taken for a purchase that failed.
    throw error
  }
}

function refresh(player: Player, shop: number): void {
  const { refreshes } = merchantOf(player)
  const { reset_num_free, reset_cost } = rules()
  // The VIP row adds paid refreshes to the free ones. With 2 free and 3 paid, the first two cost
  // nothing, the next three cost jade, and the sixth is refused.
  const paid = cfg.get('Vip').get('Vip').get(vipOf(player))?.shop ?? 0
  if (shop !== MERCHANT) {
    player.refuse(Tip.unknownRequest)
  }
  if (refreshes >= reset_num_free + paid) {
    player.refuse(Tip.soldOut)
  }
  if (refreshes >= reset_num_free) {
    player.pay(reset_cost.slice(0, 1))
  }
  // Counted after the payment and before the messages, so that a refused payment uses up no
  // refresh and the client sees the new number.
  change(player, { refreshes: refreshes + 1 })
  showNew(player)
}

function showNew(player: Player): void {
  bringNew(player)
  tellAll(player)
  buyAlone(player)
}

function checkVip(player: Player): void {
  const { automatic_vip } = rules()
  if (vipOf(player) < automatic_vip) {
    player.refuse(Tip.vipIsLow, automatic_vip)
  }
}

/**
 * Accepts only ids that lie in the merchant's range and have a row in the config.
 */
const isWare = ({ key }: { readonly key: number }): boolean => shopOf(key) === MERCHANT && !!goodsOf(key)

/** General shops and the wandering merchant. */
export const shops = part({
  name: 'shops',
  isOnlyShown: true,
  day(player) {
    // The refreshes are set to 0 before the list is built, because goodsList reports them.
    change(player, { refreshes: 0 })
    player.push(Tell.shopReset, { reset_type: Period.day })
    bringNew(player)
    player.push(Tell.shopList, { goods_list: goodsList(player) })
    buyAlone(player)
  },
  login(player) {
    tellAll(player)
    tellAuto(player)
  },
  did(player, { id, body }) {
    if (id === Ask.noteWatchedAd && body.type === AdType.ShopRefresh) {
      // A refresh for an advertisement skips the count and the price, so it uses up none of the
      // day's refreshes.
      showNew(player)
    }
  },
  requests: {
    [Ask.buyInShop]: (player, { shop_id, goods_id, num }) => buy(player, shop_id, goods_id, num),
    [Ask.refreshShop]: (player, { shop_id }) => refresh(player, shop_id),
    [Ask.saveAutoBuy](player, { goods_id }) {
      checkVip(player)
      // Replaces the earlier choice as a whole. Ids that aren't the merchant's are dropped without
      // a refusal.
      change(player, { auto: goods_id.filter(isWare).map(({ key }) => key) })
      tellAuto(player)
    },
    [Ask.autoBuyNow]: buyAlone,
    [Ask.toggleAutoBuy](player, { is_auto_buy }) {
      checkVip(player)
      change(player, { isAuto: is_auto_buy })
      tellAuto(player)
    },
    [Ask.saveShopReminders](player, { goods_id }) {
      // Builds a new map with 1 for each known id, so reminders that are missing from the request
      // are switched off.
      const chosen = Object.fromEntries(goods_id.filter(({ key }) => goodsOf(key)).map(({ key }) => [key, 1]))
      player.state.modules[REMINDERS] = chosen
      player.pushModule(REMINDERS, chosen, 1)
    },
  },
})
