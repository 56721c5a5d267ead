/*
 * Declares the auction's messages for `schema`: the fields of its types, then requests, then
 * pushes, each with an id and the name of its type. A name may stand in both directions, as
 * `auctionLog` does with 20304 and 40303. Prices are int32, so `Protocol` would wrap 3000000000 to
 * -1294967296.
 */
import { schema } from './schema'

export const auction = schema(
  {
    Req_Auction_Bidding: { uniq_id: [1, 'int32'], price: [2, 'int32'], is_one: [3, 'int32'] },
    Req_Auction_Action: { action: [1, 'int32'] },
    Req_Auction_Like: { uniq_id: [1, 'int32'] },
    Req_Auction_Log: { msg: [1, 'int32'] },
    Res_Auction_Data: {
      uniq_id: [1, 'int32'],
      id: [2, 'int32'],
      price: [3, 'int32'],
      /** the highest bidder's; empty if there is none */
      role_id: [4, 'string'],
      start_time: [5, 'int64'],
      end_time: [6, 'int64'],
      status: [7, 'int32'],
      like: [8, 'int32'],
    },
    Res_Auction_Fail: { ids: [1, 'int32[]'], return_items: [2, 'Int_String[]'] },
    Res_Auction_Log: {
      type: [1, 'int32'],
      role_id: [2, 'int64'],
      role_name: [3, 'name'],
      id: [4, 'int32'],
      price: [5, 'int32'],
    },
  },
  {
    bid: [20301, 'Req_Auction_Bidding'],
    watchAuction: [20302, 'Req_Auction_Action'],
    likeLot: [20303, 'Req_Auction_Like'],
    auctionLog: [20304, 'Req_Auction_Log'],
  },
  {
    lot: [40301, 'Res_Auction_Data'],
    outbid: [40302, 'Res_Auction_Fail'],
    auctionLog: [40303, 'Res_Auction_Log'],
  },
)

/**
 * Merges this part into `Parts`; an `auction` of another type there would not compile.
 */
declare module './schema' {
  interface Parts {
    auction: typeof auction
  }
}
