import { type Of, schema } from './schema'

/** What the welfare page and the offers of the home page sell. */
export const offers = schema(
  {
    Req_First_Days_Gift: { id: [1, 'int32'], cid: [2, 'int32'] },
    /** picture that tells of money back; empty for the client's own one */
    Res_Rebate: { img: [3, 'string'] },
  },
  {
    10008: 'Msg',
    14202: 'Req_Claim_One',
    14601: 'Req_First_Days_Gift',
    37201: 'Res_Rebate',
    37204: 'Res_Rebate',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof offers> {}
}
