import { schema } from './schema'

/** The offers of the welfare page and the home page. */
export const offers = schema(
  {
    Req_First_Days_Gift: { id: [1, 'int32'], cid: [2, 'int32'] },
    /** the picture that announces money back; empty for the client's own one */
    Res_Rebate: { img: [3, 'string'] },
  },
  {
    charges: [10008, 'Msg'],
    claimDayPack: [14202, 'Req_Claim_One'],
    claimFirstDaysGift: [14601, 'Req_First_Days_Gift'],
  },
  {
    rebate: [37201, 'Res_Rebate'],
    secondRebate: [37204, 'Res_Rebate'],
  },
)

declare module './schema' {
  interface Parts {
    offers: typeof offers
  }
}
