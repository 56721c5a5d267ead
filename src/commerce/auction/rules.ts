// Rules that the client and the world share.
import type { CommodityRow } from './feature'

/** Gives the next bid. The first bid is the first price of the goods. */
export const nextBid = (goods: CommodityRow | null | undefined, price: number, isFirst: boolean): number =>
  isFirst ? price : Math.floor(price + (goods?.price[1] ?? 0) * (goods?.price_add ?? 0))
