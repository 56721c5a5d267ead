// What the auction's client and its world work out alike.
import type { CommodityRow } from './feature'

/** What the next one has to bid; the first bid is the price that is named. */
export const nextBid = (goods: CommodityRow | null | undefined, price: number, isFirst: boolean): number =>
  isFirst ? price : Math.floor(price + (goods?.price[1] ?? 0) * (goods?.price_add ?? 0))
