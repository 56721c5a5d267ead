import { schema } from './schema'

/** Cards with privileges, watched ads, purchases and running events. */
export const activity = schema(
  {
    Req_Ad_Watched: { type: [1, 'int32'], params: [2, 'Int_Int[]'] },
    Res_Privilege_Card: {
      id: [1, 'int32'],
      /** 1: today's award can be claimed, 3: the card has ended */
      state: [2, 'int32'],
      /** days that are left; for a lifelong card those until its next extra award */
      days: [3, 'int32'],
      /** for a lifelong card, 1: the extra award of these days was claimed */
      param: [4, 'int32'],
    },
    Res_Advert: {
      watch_count: [1, 'int32'],
      last_watch_time: [2, 'int64'],
      award_state: [3, 'Int_Int[]'],
      gift_state: [4, 'Int_Int[]'],
    },
    /** buys for nothing, or for an item that the player has */
    Req_Buy: { recharge_id: [1, 'int32'], type: [2, 'int32'], amount: [3, 'int32'] },
    /** buys a charge with vouchers or coupons */
    Req_Charge: { id: [1, 'int32'], count: [2, 'int32'] },
    Res_Buy: { recharge_id: [1, 'int32'] },
    /** event -> server time at which it ends */
    Res_Loop_Events: {
      hd_list: [1, 'Int_Int[]'],
      stage: [2, 'int32'],
      new_cfg: [3, 'int32'],
      is_combine: [4, 'int32'],
    },
  },
  {
    payWithVouchers: [13101, 'Req_Charge'],
    payWithCoupons: [13103, 'Req_Charge'],
    noteWatchedAd: [14503, 'Req_Ad_Watched'],
    buyForThings: [14701, 'Req_Buy'],
  },
  {
    privilegeCard: [33201, 'Res_Privilege_Card'],
    adGifts: [34501, 'Res_Advert'],
    boughtForThings: [34701, 'Res_Buy'],
    loopEvents: [35399, 'Res_Loop_Events'],
  },
)

declare module './schema' {
  interface Parts {
    activity: typeof activity
  }
}
