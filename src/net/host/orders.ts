import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import type { Request } from '../../app/requests'
import { MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { ofClient } from '../../framework/client'

/** An order that went to the host and that the game server hasn't delivered yet. */
interface Order {
  readonly charge: number
  /** how often the charge had been bought when the server told it last */
  readonly bought: number
  /** how often the charge will have been bought when this one has come */
  readonly brings: number
  readonly time: number
}

/** Orders are stored, since the payment page may take the game's place. */
const KEPT = 'Orders'
/** seconds after which an order counts as not paid */
const PATIENCE = 30 * MINUTE

const boughtOf = (charge: number): number => models.ChargeModel.getChargeData(charge) ?? 0

/** A count that has fallen has begun anew, with its day or its event: so does the order's number. */
function followed(order: Order): Order {
  const bought = boughtOf(order.charge)
  return bought < order.bought ? { ...order, bought, brings: order.brings - order.bought } : { ...order, bought }
}

// a clock may have been put back since
const isOnItsWay = ({ bought, brings, time }: Order): boolean =>
  brings > bought && Math.abs(zq.timer.getServerTime() - time) < PATIENCE

const kept = (): Order[] => storage.getJson<Order[]>(KEPT) ?? []
const onTheirWay = (): Order[] => kept().map(followed).filter(isOnItsWay)
const countOf = (charge: number): number => onTheirWay().filter((order) => order.charge === charge).length

/** by charge: the host hasn't said yet whether it takes the order */
export const inProgress = ofClient(() => new Map<number, Request>())

export function noteOrder(charge: number): void {
  const bought = boughtOf(charge)
  const brings = bought + countOf(charge) + 1
  storage.set(KEPT, [...onTheirWay(), { charge, bought, brings, time: zq.timer.getServerTime() }])
}

/** The server has told counts: goods that have come are no orders any more, even if the host never answers. */
export function forgetArrived(): void {
  if (kept().length === 0) {
    return
  }
  storage.set(KEPT, onTheirWay())
  for (const [charge, request] of inProgress()) {
    if (countOf(charge) === 0) {
      inProgress().delete(charge)
      request.settle('done')
    }
  }
}

/** Nothing is paid for the latest one. */
export function withdrawOrder(charge: number): void {
  const orders = onTheirWay()
  const latest = orders.filter((order) => order.charge === charge).at(-1)
  storage.set(
    KEPT,
    orders.filter((order) => order !== latest),
  )
}

/** The player has bought it as often as he can. */
export const isSoldOut = ({ id, buy_time }: ChargeConfigRow): boolean => !!buy_time && boughtOf(id) >= buy_time

/** The host was asked for one that the game server hasn't delivered yet. */
export const isOrdered = ({ id }: ChargeConfigRow): boolean => countOf(id) > 0
