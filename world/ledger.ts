import { forget, type Period, type Place, tally } from './handlers/counts'
import { isOfUse, isOpen, openDaysOf, stageOf, vipOf } from './openings'
import { type Player, type Reward, Tip } from './Player'

/** The conditions of a sale: buyers, limit and price. */
export interface Offer {
  /** The places where sales are counted. The first one decides how many are left; the others are for other readers. */
  readonly counts?: readonly Place[]
  /** the number for sale in each period; unlimited when absent */
  readonly limit?: number
  readonly period?: Period
  /** the price of one; free when absent */
  readonly costs?: readonly Reward[]
  readonly vip?: number
  /** the stage of the idle battle that the player must have won */
  readonly stage?: number
  /** the number of days for which the server must have been open */
  readonly openDays?: number
  readonly systems?: readonly (number | string)[]
  /** the thing for sale, if another system needs it */
  readonly item?: number
  /** not for sale yet for another reason, such as a later day of the event */
  readonly isLocked?: boolean
}

export function leftOf(player: Player, { counts, limit }: Offer): number {
  const [first] = counts ?? []
  return limit === undefined ? Number.POSITIVE_INFINITY : limit - (first ? player.get(...first) : 0)
}

function checkOpen(player: Player, offer: Offer): void {
  const { vip = 0, stage = 0, openDays = 0, systems = [], item = 0, isLocked = false } = offer
  if (vipOf(player) < vip) {
    player.refuse(Tip.vipIsLow, vip)
  }
  const isReached = stage === 0 || stageOf(player) > stage
  const isUseful = systems.every((system) => isOpen(player, system)) && isOfUse(player, item)
  if (isLocked || !isReached || openDaysOf(player) < openDays || !isUseful) {
    player.refuse(Tip.notOpen)
  }
}

/**
 * Sells something: refuses a sale that is closed, sold out or too dear, takes the price and counts the sale. The caller gives
 * the goods.
 */
export function sell(player: Player, offer: Offer, times = 1): void {
  checkOpen(player, offer)
  if (leftOf(player, offer) < times) {
    player.refuse(Tip.soldOut)
  }
  const costs = offer.costs?.map(([code, count]): Reward => [code, count * times]) ?? []
  player.pay(costs.filter(([, count]) => count !== 0))
  for (const place of offer.counts ?? []) {
    tally(player, place, times, offer.period)
  }
}

/** Forgets the sales of this offer, so that all of it is for sale again. */
export const renew = (player: Player, { counts = [] }: Offer): void => forget(player, counts)
