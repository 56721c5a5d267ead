import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import { storage } from '../../framework'

/** What a host was asked for and the game server hasn't delivered yet. */
interface Order {
  readonly charge: number
  /** how often the charge will have been bought when this one has come */
  readonly brings: number
  readonly time: number
}

/** The payment page may take the game's place: who comes back has still ordered it. */
const KEPT = 'Orders'
/** seconds after which nobody will pay any more */
const PATIENCE = 30 * MINUTE

const boughtOf = (charge: number): number => models.ChargeModel.getChargeData(charge) ?? 0

// a clock may have been put back since
const isOnItsWay = ({ charge, brings, time }: Order): boolean =>
  brings > boughtOf(charge) && Math.abs(zq.timer.getServerTime() - time) < PATIENCE

const kept = (): Order[] => storage.getJson<Order[]>(KEPT) ?? []
const onTheirWay = (): Order[] => kept().filter(isOnItsWay)
const countOf = (charge: number): number => onTheirWay().filter((order) => order.charge === charge).length

export function noteOrder(charge: number): void {
  const brings = boughtOf(charge) + countOf(charge) + 1
  storage.set(KEPT, [...onTheirWay(), { charge, brings, time: zq.timer.getServerTime() }])
}

/** The server has told counts: what has come is no order any more, also when its count begins anew. */
export function forgetArrived(): void {
  if (kept().length > 0) {
    storage.set(KEPT, onTheirWay())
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

/** He has as many as he can have. */
export const isSoldOut = ({ id, buy_time }: ChargeConfigRow): boolean => !!buy_time && boughtOf(id) >= buy_time

/** With what is on its way he has as many as he can have; of what has no limit one comes at a time. */
export function isOrdered({ id, buy_time }: ChargeConfigRow): boolean {
  const left = buy_time ? buy_time - boughtOf(id) : 1
  return countOf(id) >= Math.max(left, 1)
}
