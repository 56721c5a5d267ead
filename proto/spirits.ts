import { type Of, schema } from './schema'

/** Draws that are always open: bonds, spirits and lots. */
export const spirits = schema(
  {
    Res_Spirit_News: {},
    Res_Spirit_Shop: { goods: [1, 'Int_Int[]'] },
  },
  {
    13401: 'Req_Times',
    14801: 'Req_Times',
    14802: 'Req_Claim_One',
    17601: 'Req_Times',
    34801: 'Res_Spirit_News',
    34802: 'Res_Spirit_Shop',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof spirits> {}
}
