import { Ask, Tell } from '../../proto'
import type { ChargeConfigRow } from '../../src/app/cfg/rows'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { givesVouchers } from '../../src/app/items/vouchers'
import { couponPrice, isVoucherPack, MONEY_ONLY, voucherPrice } from '../../src/net/host/prices'
import { cfg } from '../config'
import { dayOf } from '../days'
import { type Offer, sell } from '../ledger'
import { ModuleId } from '../modules'
import { type Player, Refusal, type Reward, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { Period, purchasesOf, tally } from './counts'
import { doBeforeEnd, keep } from './dues'

declare module '../Player' {
  interface State {
    /** charges that were paid while he was away */
    ordered?: readonly Order[]
  }
}

interface Order {
  readonly charge: number
  /** when it was paid */
  readonly at: number
  /** when the player has ordered it */
  readonly ordered?: number
  /** his day had begun: the money has counted */
  readonly isCounted: boolean
}

/** How a charge is sold, where it differs from its row; mostly it doesn't. */
export interface Goods extends Omit<Offer, 'costs'> {
  /** contents of one; else what the row lists */
  readonly props?: readonly Reward[]
  /** what lies on top of them, however many are bought */
  readonly bonus?: readonly Reward[]
  /** type of the award that shows the contents */
  readonly award?: number
  /** what the purchase brings beside things */
  readonly deliver?: (times: number) => void
}

/** A charge that was sold, and how it was paid. */
export interface Sale {
  readonly row: ChargeConfigRow
  readonly times: number
  readonly payment: Payment
}

const CHARGES = ModuleId.ChargeModel
/** Whether the player has it, or has had it in this period. */
export const hasBought = (player: Player, chargeId: number): boolean => player.get(...purchasesOf(chargeId)) > 0
const Total = {
  todayAmount: 10002,
  todayFirst: 10006,
  today: 10007,
  ever: 10008,
  coupons: 10009,
  vouchers: 10010,
} as const
const CENTS = 100

/** rows whose price is paid like coupons */
const LIKE_COUPONS = 2

/** What one costs in things; undefined when it can't be paid so. */
const PRICES = {
  money: ({ currency }) => (currency ? undefined : []),
  vouchers(row) {
    return row.currency || givesVouchers(row) ? undefined : [[DadoZarAr, voucherPrice(row, cfg)]]
  },
  coupons(row) {
    const { currency, type } = row
    if (currency) {
      return type === LIKE_COUPONS ? [currency] : undefined
    }
    const isForMoney = type === MONEY_ONLY || isVoucherPack(row) || givesVouchers(row)
    return isForMoney ? undefined : [[ZhekouQuan, couponPrice(row, cfg)]]
  },
  things: ({ currency, money, type }) => (currency && type !== LIKE_COUPONS ? [currency] : money ? undefined : []),
} satisfies { readonly [payment: string]: (row: ChargeConfigRow) => readonly Reward[] | undefined }
export type Payment = keyof typeof PRICES

function offerOf(row: ChargeConfigRow, { counts = [], ...goods }: Goods, costs: readonly Reward[]): Offer {
  const { buy_time, recharge_limit_type, vip_limit, adventure_limit, open_day, open_module, system_id } = row
  const isFree = !row.money && !row.currency
  return {
    // nobody helps himself without end
    limit: buy_time ?? (isFree ? 0 : undefined),
    period: (recharge_limit_type as Period | undefined) ?? Period.ever,
    vip: vip_limit,
    stage: adventure_limit,
    openDays: open_day,
    systems: [open_module, system_id].filter((system) => system !== undefined),
    ...goods,
    counts: [purchasesOf(row.id), ...counts],
    costs,
  }
}

const moneyFor = (chargeId: number): number => cfg.get('Charge').get('ChargeConfig').get(chargeId)?.money ?? 0

/** Whatever becomes of the goods. `isToday`: else it was paid on an earlier day, on which he never came. */
function countMoney(player: Player, yuan: number, isToday = true): void {
  if (yuan === 0) {
    return
  }
  const cents = yuan * CENTS
  tally(player, [CHARGES, Total.ever], cents)
  if (isToday) {
    tally(player, [CHARGES, Total.today], cents, Period.day)
    tally(player, [CHARGES, Total.todayAmount], cents, Period.day)
  }
  if (isToday && !player.get(CHARGES, Total.todayFirst)) {
    tally(player, [CHARGES, Total.todayFirst], player.world.now(), Period.day)
  }
  for (const one of player.world.parts) {
    one.charged?.(player, yuan, isToday)
  }
}

/** Sells a charge of whatever part, or refuses: the one way in which charges are sold. */
export function charge(player: Player, chargeId: number, payment: Payment, times = 1): void {
  handOut(player, chargeId, payment, times)
  if (payment === 'money') {
    countMoney(player, moneyFor(chargeId) * times)
  }
}

function handOut(player: Player, chargeId: number, payment: Payment, times = 1): void {
  const row = cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? player.refuse(Tip.unknownRequest)
  const goods = player.world.parts.map((one) => one.sells?.(player, row)).find(Boolean) ?? player.refuse(Tip.notOnSale)
  const costs = PRICES[payment](row) ?? player.refuse(Tip.unknownRequest)
  sell(player, offerOf(row, goods, costs), times)
  const shownBefore = player.shown
  goods.deliver?.(times)
  const props = (goods.props ?? row.props ?? []).map(([code, count]): Reward => [code, count * times])
  const award = [...props, ...(goods.bonus ?? [])]
  if (award.length > 0) {
    player.award(goods.award ?? 0, award)
  }
  if (payment === 'money' && player.shown === shownBefore) {
    // no window opens, and he may have waited for a while
    player.push(Tell.tip, { tip_id: Tip.arrived, req_id: 0, params: [row.name ?? ''] })
  }
  for (const one of player.world.parts) {
    one.sold?.(player, { row, times, payment })
  }
}

/** Hands out a pack without a price. */
export function claimFree(player: Player, chargeId: number, isOffered: boolean): void {
  const { money, currency } = cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? {}
  if (!isOffered || money || currency) {
    player.refuse(Tip.unknownRequest)
  }
  charge(player, chargeId, 'things')
}

/** Gives the refusal that an act ends with, if it does. */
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

/** Does something as if he were there, or away. */
function whileOnline(player: Player, isOnline: boolean, act: () => void): void {
  const was = player.isOnline
  player.isOnline = isOnline
  try {
    act()
  } finally {
    player.isOnline = was
  }
}

/** Before any money is taken: refuses what couldn't be sold if he came now, and leaves everything as it was. */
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

// ---------------------------------------------------------------- what a host was paid for

const isDayBegun = ({ state, world }: Player): boolean => state.day === world.today()

/**
 * The money is there: this refuses nothing, whatever has ended or was sold out meanwhile. It counts as soon as his day has
 * begun. The thing, and the word about it, wait until he gives a sign of life: who leaves for the payment's own page may
 * have lost his line without anybody knowing. `ordered` is the time at which `checkSale` has found it for sale.
 */
export function takePaid(player: Player, chargeId: number, ordered = player.world.now()): void {
  const isCounted = isDayBegun(player)
  player.attempt(() => {
    const order = { charge: chargeId, at: player.world.now(), ordered, isCounted }
    player.state.ordered = [...(player.facts.ordered ?? []), order]
    countMoney(player, isCounted ? moneyFor(chargeId) : 0)
  })
  // his answer is such a sign
  player.push(Tell.heartbeat, { server_time: player.world.now() })
}

function takeOrders(player: Player, isTaken: (order: Order) => boolean = () => true): readonly Order[] {
  const orders = player.facts.ordered ?? []
  const left = orders.filter((one) => !isTaken(one))
  player.state.ordered = left.length > 0 ? left : undefined
  return orders.filter(isTaken)
}

/** Sells what was ordered before a pass or a season has ended: it brings what it would have brought then. */
function deliverBeforeEnd(player: Player, { charge: chargeId, at, ordered = at }: Order): boolean {
  const place = purchasesOf(chargeId)
  const bought = player.get(...place)
  const sellIt = () => player.world.clock.makeUp(ordered, () => handOut(player, chargeId, 'money'))
  const isDelivered = ordered < at && doBeforeEnd(player, ordered, sellIt)
  if (isDelivered) {
    // the next one can be bought as well
    player.set(place[0], { [place[1]]: bought })
  }
  return isDelivered
}

/** Goods that can't be had any more are worth what was paid: the player reads so, and gets it by letter. */
function deliver(player: Player, order: Order): void {
  const { charge: chargeId } = order
  if (deliverBeforeEnd(player, order) || !refusalOf(() => player.attempt(() => handOut(player, chargeId, 'money')))) {
    return
  }
  const row = cfg.get('Charge').get('ChargeConfig').get(chargeId)
  const name = row?.name ?? ''
  player.push(Tell.tip, { tip_id: Tip.paidBack, req_id: 0, params: [name] })
  keep(player, `「${name}」所付`, [[ZhekouQuan, couponPrice(row ?? {}, cfg)]], `「${name}」已不可购，所付折成的折扣券`)
}

/** Each day on which he has paid counts as one. */
function countOrdered(player: Player, orders: readonly Order[]): void {
  const left = orders.filter(({ isCounted }) => !isCounted)
  for (const day of new Set(left.map(({ at }) => dayOf(at)))) {
    const yuan = left.filter(({ at }) => dayOf(at) === day).reduce((sum, one) => sum + moneyFor(one.charge), 0)
    countMoney(player, yuan, day === player.world.today())
  }
}

function deliverOrdered(player: Player): void {
  const orders = takeOrders(player)
  countOrdered(player, orders)
  for (const order of orders) {
    const isOfToday = dayOf(order.at) === player.world.today()
    // an offer may have ended between the payment and the player's return
    isOfToday ? player.world.clock.makeUp(order.at, () => deliver(player, order)) : deliver(player, order)
  }
}

/** He hasn't come again on the day on which he has paid: it is sold as it was then, and comes by mail. */
function deliverOfOldDay(player: Player): void {
  for (const order of player.facts.ordered ? takeOrders(player, ({ isCounted }) => isCounted) : []) {
    whileOnline(player, false, () => player.world.clock.makeUp(order.at, () => deliver(player, order)))
  }
}

/** The purchase of charges, however they are paid. */
export const charges = part({
  name: 'charges',
  dayEnds: deliverOfOldDay,
  heard(player) {
    if (player.facts.ordered) {
      deliverOrdered(player)
    }
  },
  spent(player, costs) {
    for (const [code, count] of costs) {
      if (code === DadoZarAr || code === ZhekouQuan) {
        tally(player, [CHARGES, code === DadoZarAr ? Total.vouchers : Total.coupons], count)
      }
    }
  },
  requests: {
    /** How developers' clients pay: for nothing. No server with a payment of its own may answer this. */
    [Ask.gmCharge]: (player, { id }) => charge(player, id, 'money'),
    [Ask.payWithVouchers]: (player, { id, count }) => charge(player, id, 'vouchers', wholeCount(player, count)),
    [Ask.payWithCoupons]: (player, { id, count }) => charge(player, id, 'coupons', wholeCount(player, count)),
    [Ask.buyForThings](player, { recharge_id, amount }) {
      charge(player, recharge_id, 'things', wholeCount(player, amount))
      player.push(Tell.boughtForThings, { recharge_id })
    },
  },
  services: {
    /** A payment service: it asks whether this may be sold, takes the money, for which here everybody is good, and tells. */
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
