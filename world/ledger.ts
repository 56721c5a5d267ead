import { forget, type Period, type Place, tally } from './handlers/counts'
import { isOpen, openDaysOf, stageOf, vipOf } from './openings'
import { type Player, type Reward, Tip } from './Player'

/** What is on sale, to whom, how often and for what. */
export interface Offer {
  /** Where it is counted. The first place decides what is left, the others are for further readers. */
  readonly counts?: readonly Place[]
  /** how often a period; without it, as often as the player likes */
  readonly limit?: number
  readonly period?: Period
  /** price of one; free without any */
  readonly costs?: readonly Reward[]
  readonly vip?: number
  /** stage of the idle battle that must be behind the player */
  readonly stage?: number
  /** days that the server must be open */
  readonly openDays?: number
  readonly systems?: readonly (number | string)[]
  /** waits for something else, such as a day of its event */
  readonly isLocked?: boolean
}

export function leftOf(player: Player, { counts, limit }: Offer): number {
  const [first] = counts ?? []
  return limit === undefined ? Number.POSITIVE_INFINITY : limit - (first ? player.get(...first) : 0)
}

function checkOpen(player: Player, offer: Offer): void {
  const { vip = 0, stage = 0, openDays = 0, systems = [], isLocked = false } = offer
  if (vipOf(player) < vip) {
    player.refuse(Tip.vipIsLow, vip)
  }
  const isReached = stage === 0 || stageOf(player) > stage
  if (isLocked || !isReached || openDaysOf(player) < openDays || !systems.every((system) => isOpen(player, system))) {
    player.refuse(Tip.notOpen)
  }
}

/** Sells something: refuses what is closed, sold out or too dear, takes the price and counts. The goods are the caller's. */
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

/** Puts it on sale as if nobody had bought any. */
export const renew = (player: Player, { counts = [] }: Offer): void => forget(player, counts)
