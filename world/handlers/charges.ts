import { Ask, Tell } from '../../proto'
import type { ChargeConfigRow } from '../../src/app/cfg/rows'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { CENTS } from '../../src/app/items/things'
import { givesVouchers } from '../../src/app/items/vouchers'
import { ChargeKeys, purchasesKey } from '../../src/commerce/charge/rules'
import { bringsVouchers, couponPrice, MONEY_ONLY, voucherPrice } from '../../src/net/host/prices'
import { cfg } from '../config'
import { dayOf } from '../days'
import { type Offer, sell } from '../ledger'
import { ModuleId } from '../modules'
import { type Player, Refusal, type Reward, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { report } from '../report'
import { together } from '../rewards'
import { isPeriodOver, type PastPurchases, Period, pastOf, purchasesOf, tally } from './counts'
import { awardPaid, deliverAfterEnd, deliverBeforeEnd, keep } from './dues'

declare module '../Player' {
  interface State {
    /** charges that were paid while the player was away, or before he has answered */
    ordered?: readonly Order[]
  }
}

interface Order {
  readonly charge: number
  /** its name and its price at the time of the payment, which later tables may not have any more */
  readonly name?: string
  readonly yuan?: number
  readonly coupons?: number
  /** time of the payment */
  readonly at: number
  /** time at which the player has ordered the charge */
  readonly ordered?: number
  /** whether the money was counted at once, because the player's day had begun */
  readonly isCounted: boolean
}

/** Differences between the way a charge is sold and its row; most charges have none. */
export interface Goods extends Omit<Offer, 'costs'> {
  /** contents of one piece; the row's list when absent */
  readonly props?: readonly Reward[]
  /** additional goods, given once for each purchase */
  readonly bonus?: readonly Reward[]
  /** type of the award window that shows the contents */
  readonly award?: number
  /** effects of the purchase other than goods */
  readonly deliver?: (times: number) => void
}

/** A charge that was sold, with its way of payment. */
export interface Sale {
  readonly row: ChargeConfigRow
  readonly times: number
  readonly payment: Payment
}

const CHARGES = ModuleId.ChargeModel
/** Whether the player has bought the charge in this period. */
export const hasBought = (player: Player, chargeId: number): boolean => player.get(...purchasesOf(chargeId)) > 0

/** rows whose price is paid like coupons */
const LIKE_COUPONS = 2

/** The price of one piece in things, for each way of payment; undefined if the charge can't be paid in this way. */
const PRICES = {
  money: ({ currency }) => (currency ? undefined : []),
  vouchers(row) {
    return row.currency || givesVouchers(row) ? undefined : [[DadoZarAr, voucherPrice(row)]]
  },
  coupons(row) {
    const { currency, type } = row
    if (currency) {
      return type === LIKE_COUPONS ? [currency] : undefined
    }
    const isForMoney = type === MONEY_ONLY || bringsVouchers(row)
    return isForMoney ? undefined : [[ZhekouQuan, couponPrice(row, cfg)]]
  },
  things: ({ currency, money, type }) => (currency && type !== LIKE_COUPONS ? [currency] : money ? undefined : []),
} satisfies { readonly [payment: string]: (row: ChargeConfigRow) => readonly Reward[] | undefined }
export type Payment = keyof typeof PRICES

const periodOf = ({ recharge_limit_type }: ChargeConfigRow): Period =>
  (recharge_limit_type as Period | undefined) ?? Period.ever

function offerOf(row: ChargeConfigRow, { counts = [], ...goods }: Goods, costs: readonly Reward[]): Offer {
  const { buy_time, vip_limit, adventure_limit, open_day, open_module, system_id } = row
  const isFree = !row.money && !row.currency
  return {
    // free charges without a limit of their own can't be taken again
    limit: buy_time ?? (isFree ? 0 : undefined),
    period: periodOf(row),
    vip: vip_limit,
    stage: adventure_limit,
    openDays: open_day,
    systems: [open_module, system_id].filter((system) => system !== undefined),
    ...goods,
    counts: [purchasesOf(row.id), ...counts],
    costs,
  }
}

const rowOf = (chargeId: number) => cfg.get('Charge').get('ChargeConfig').get(chargeId)
const moneyFor = (chargeId: number): number => rowOf(chargeId)?.money ?? 0

/**
 * Counts the money for the totals of recharging. `isToday` is false for a payment of an earlier day on which the player never
 * logged in.
 */
function countMoney(player: Player, yuan: number, isToday = true): void {
  if (yuan === 0) {
    return
  }
  const cents = yuan * CENTS
  tally(player, [CHARGES, ChargeKeys.realCharge], cents)
  if (isToday) {
    tally(player, [CHARGES, ChargeKeys.dayRealRecharheMoney], cents, Period.day)
    tally(player, [CHARGES, ChargeKeys.dayRecharheMoney], cents, Period.day)
  }
  if (isToday && !player.get(CHARGES, ChargeKeys.dayFirstTime)) {
    tally(player, [CHARGES, ChargeKeys.dayFirstTime], player.world.now(), Period.day)
  }
  for (const one of player.world.parts) {
    one.charged?.(player, yuan, isToday)
  }
}

/** Sells a charge or refuses: the only function that sells charges. */
export function charge(player: Player, chargeId: number, payment: Payment, times = 1): void {
  handOut(player, chargeId, payment, times)
  if (payment === 'money') {
    countMoney(player, moneyFor(chargeId) * times)
  }
}

function handOut(player: Player, chargeId: number, payment: Payment, times = 1, ordered = player.world.now()): void {
  const row = cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? player.refuse(Tip.unknownRequest)
  const goods =
    player.world.parts.map((one) => one.sells?.(player, row, ordered)).find(Boolean) ?? player.refuse(Tip.notOnSale)
  const costs = PRICES[payment](row) ?? player.refuse(Tip.unknownRequest)
  const offer = offerOf(row, goods, costs)
  // an order of yesterday takes none of today's packs
  sell(player, isPeriodOver(player, periodOf(row), ordered) ? { ...offer, counts: [] } : offer, times)
  const shownBefore = player.shown
  goods.deliver?.(times)
  const props = (goods.props ?? row.props ?? []).map(([code, count]): Reward => [code, count * times])
  awardPaid(player, goods.award ?? 0, together([...props, ...(goods.bonus ?? [])]))
  if (payment === 'money' && player.shown === shownBefore) {
    // no window opens for it, and the player may have waited for some time
    player.push(Tell.tip, { tip_id: Tip.arrived, req_id: 0, params: [row.name ?? ''] })
  }
  for (const one of player.world.parts) {
    one.sold?.(player, { row, times, payment })
  }
}

/** Delivers a free pack. */
export function claimFree(player: Player, chargeId: number, isOffered: boolean): void {
  const { money, currency } = cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? {}
  if (!isOffered || money || currency) {
    player.refuse(Tip.unknownRequest)
  }
  charge(player, chargeId, 'things')
}

/** Runs an action, and gives the refusal with which it ends, if any. */
function refusalOf(act: () => void): Refusal | undefined {
  try {
    act()
    return undefined
  } catch (error) {
    if (!(error instanceof Refusal)) {
      throw error
    }
    return error
  }
}

/** Runs an action as if the player were online, or offline. */
function whileOnline(player: Player, isOnline: boolean, act: () => void): void {
  const was = player.isOnline
  player.isOnline = isOnline
  try {
    act()
  } finally {
    player.isOnline = was
  }
}

/** Refuses a charge that couldn't be sold now. Runs before the payment; nothing of the trial sale is kept. */
function checkSale(player: Player, chargeId: number): void {
  const tried = new Error('a trial')
  const tryIt = (): void => {
    player.world.begin(player)
    deliverOrdered(player)
    charge(player, chargeId, 'money')
    throw tried
  }
  try {
    whileOnline(player, true, () => player.attempt(tryIt))
  } catch (error) {
    if (error !== tried) {
      throw error
    }
  }
}

// ---------------------------------------------------------------- paid orders

const isDayBegun = ({ state, world }: Player): boolean => state.day === world.today()

/**
 * Accepts a payment, and refuses nothing, even if the offer has ended or is sold out. The money counts as soon as the player's
 * day has begun. The goods wait for the player's next sign of life, since his connection may have broken on the way to the
 * payment page. `ordered` is the time at which `checkSale` has accepted the order, and `yuan` the money that the player has paid:
 * an update may have removed the charge since.
 */
export function takePaid(
  player: Player,
  chargeId: number,
  ordered = player.world.now(),
  yuan = moneyFor(chargeId),
): void {
  const isCounted = isDayBegun(player)
  player.attempt(() => {
    const { name, ...row } = rowOf(chargeId) ?? { name: '礼包', money: yuan }
    const coupons = couponPrice(row, cfg)
    const order = { charge: chargeId, name, yuan, coupons, at: player.world.now(), ordered, isCounted }
    player.state.ordered = [...(player.facts.ordered ?? []), order]
    countMoney(player, isCounted ? yuan : 0)
  })
  // the client's answer is such a sign of life
  player.push(Tell.heartbeat, { server_time: player.world.now() })
}

function takeOrders(player: Player, isTaken: (order: Order) => boolean = () => true): readonly Order[] {
  const orders = player.facts.ordered ?? []
  const left = orders.filter((one) => !isTaken(one))
  player.state.ordered = left.length > 0 ? left : undefined
  return orders.filter(isTaken)
}

/** Sells the charge of an order, if it can still bring something. */
function isSold(player: Player, { charge: chargeId, at, ordered = at }: Order, past?: PastPurchases): boolean {
  const sellIt = () => handOut(player, chargeId, 'money', 1, ordered)
  const sellThen = () => player.world.clock.makeUp(ordered, sellIt)
  const [module, key] = purchasesOf(chargeId)
  const bought = player.get(module, key)
  const sellBeforeEnd = () => {
    player.set(module, { [key]: past?.count ?? bought })
    sellThen()
    // the new season's own charge can still be bought
    player.set(module, { [key]: bought })
  }
  return (
    (ordered < at && deliverBeforeEnd(player, ordered, sellBeforeEnd)) ||
    !refusalOf(() => player.attempt(sellIt)) ||
    // the offer has ended since, but maybe not yet the module that belongs to it
    (ordered < at && deliverAfterEnd(player, ordered, sellThen))
  )
}

/** Delivers an order, and returns whether the player has got its goods. */
function isDelivered(player: Player, order: Order): boolean {
  const { charge: chargeId, at, ordered = at } = order
  const row = rowOf(chargeId)
  const past = row ? pastOf(player, chargeId, periodOf(row), ordered) : undefined
  const wasSoldOut = past && past.count >= (row?.buy_time ?? Number.POSITIVE_INFINITY)
  if (wasSoldOut || !isSold(player, order, past)) {
    return false
  }
  if (past) {
    const count = past.count + 1
    player.state.pastPurchases = { ...player.facts.pastPurchases, [purchasesKey(chargeId)]: { ...past, count } }
  }
  return true
}

/** Sends the price of an order in coupons by mail, with a tip. */
function payBack(player: Player, order: Order): void {
  const row = rowOf(order.charge)
  const { name = row?.name ?? '礼包', coupons = couponPrice(row ?? {}, cfg) } = order
  player.push(Tell.tip, { tip_id: Tip.paidBack, req_id: 0, params: [name] })
  keep(player, `「${name}」所付`, [[ZhekouQuan, coupons]], `「${name}」已不可购，所付折成的折扣券`)
}

/**
 * Delivers an order, or pays it back if the goods can't be sold any more. A fault of the world must neither take the player's
 * money nor hold up his other orders.
 */
function deliver(player: Player, order: Order): void {
  const place = purchasesOf(order.charge)
  const before = player.get(...place)
  const seen = { isDelivered: false }
  try {
    player.attempt(() => {
      seen.isDelivered = isDelivered(player, order)
    })
  } catch (error) {
    report(`the delivery of charge ${order.charge} to ${player.facts.name}`, error)
  }
  if (!seen.isDelivered) {
    // the client goes on to warn of a second order, which would be paid back, too
    payBack(player, order)
  } else if (player.get(...place) === before) {
    tellArrived(player, order.charge)
  }
}

/**
 * Tells the client that an order has come which the number of purchases doesn't contain: it waits for that number to rise, and
 * warns of a second order until then.
 */
function tellArrived(player: Player, chargeId: number): void {
  const [module, key] = purchasesOf(chargeId)
  const bought = player.get(module, key)
  player.pushModule(module, { [key]: bought + 1 }, 0)
  player.pushModule(module, { [key]: bought }, 0)
}

/** Counts the money of orders by the day of their payment, since totals count days with a payment. */
function countOrdered(player: Player, orders: readonly Order[]): void {
  const left = orders.filter(({ isCounted }) => !isCounted)
  for (const day of new Set(left.map(({ at }) => dayOf(at)))) {
    const yuan = left
      .filter(({ at }) => dayOf(at) === day)
      .reduce((sum, one) => sum + (one.yuan ?? moneyFor(one.charge)), 0)
    countMoney(player, yuan, day === player.world.today())
  }
}

function deliverOrdered(player: Player): void {
  const orders = takeOrders(player)
  countOrdered(player, orders)
  for (const order of orders) {
    const isOfToday = dayOf(order.at) === player.world.today()
    // the offer may have ended between the payment and the player's return
    isOfToday ? player.world.clock.makeUp(order.at, () => deliver(player, order)) : deliver(player, order)
  }
}

/** Delivers orders without waiting for a sign of life, because something ends for which they count. */
export function deliverInTime(player: Player, isMeant: (charge: number) => boolean = () => true): void {
  const isTaken = ({ charge: id, isCounted }: Order) => isCounted && isMeant(id)
  for (const order of player.facts.ordered?.some(isTaken) ? takeOrders(player, isTaken) : []) {
    player.world.clock.makeUp(order.at, () => deliver(player, order))
  }
}

/** The purchase of charges, with every way of payment. */
export const charges = part({
  name: 'charges',
  // by mail, as the charges were sold on that day
  dayEnds: (player) => whileOnline(player, false, () => deliverInTime(player)),
  heard(player) {
    if (player.facts.ordered) {
      deliverOrdered(player)
    }
  },
  spent(player, costs) {
    for (const [code, count] of costs) {
      if (code === DadoZarAr || code === ZhekouQuan) {
        tally(player, [CHARGES, code === DadoZarAr ? ChargeKeys.usedVoucher : ChargeKeys.usedDiscount], count)
      }
    }
  },
  requests: {
    /** Developers' clients pay nothing. A server with a real payment service must not answer this request. */
    [Ask.gmCharge]: (player, { id }) => charge(player, id, 'money'),
    [Ask.payWithVouchers]: (player, { id, count }) => charge(player, id, 'vouchers', wholeCount(player, count)),
    [Ask.payWithCoupons]: (player, { id, count }) => charge(player, id, 'coupons', wholeCount(player, count)),
    [Ask.buyForThings](player, { recharge_id, amount }) {
      charge(player, recharge_id, 'things', wholeCount(player, amount))
      player.push(Tell.boughtForThings, { recharge_id })
    },
  },
  services: {
    /** Stands in for a payment service: asks whether the charge may be sold, and reports the payment. */
    pay(world, { body }) {
      const player = world.players.get(Number(body?.role?.role_id))
      const chargeId = Number(body?.product?.product_id)
      const refusal = player && refusalOf(() => checkSale(player, chargeId))
      if (refusal) {
        player.push(Tell.tip, { tip_id: refusal.tip, req_id: 0, params: [...refusal.params] })
      } else if (player) {
        takePaid(player, chargeId)
      }
      world.flush()
      return player && !refusal ? { code: 0 } : undefined
    },
  },
})
