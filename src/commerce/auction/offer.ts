// The price of the next bid for a listing.
import { models } from '../../app/registry'
import { AuctionModel, type Listing } from './AuctionModel'
import { nextBid } from './rules'

export interface Offer {
  readonly currency: number
  /** the next bid */
  readonly nextPrice: number
  readonly fixedPrice: number
  /** the next bid would reach the fixed price */
  readonly isOne: boolean
  /** the player bids most */
  readonly leads: boolean
}

export function offerOf(listing: Listing): Offer {
  const goods = AuctionModel.ins.goodsOf(listing)
  const [currency = 0] = goods?.price ?? []
  const fixedPrice = goods?.fixed_price[1] ?? 0
  const leads = listing.role_id === String(models.RoleModel.role_id)
  const nextPrice = nextBid(goods, listing.price, leads || listing.role_id === '')
  return { currency, nextPrice, fixedPrice, isOne: nextPrice >= fixedPrice, leads }
}
