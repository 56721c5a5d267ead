import { schema } from './schema'

/** Draws that are always open: bonds, spirits and lots. */
export const spirits = schema(
  {
    Res_Spirit_News: {},
    Res_Spirit_Shop: { goods: [1, 'Int_Int[]'] },
  },
  {
    findBaby: [13401, 'Req_Times'],
    drawSpirit: [14801, 'Req_Times'],
    claimSpiritTarget: [14802, 'Req_Claim_One'],
    drawLots: [17601, 'Req_Times'],
  },
  {
    spiritNews: [34801, 'Res_Spirit_News'],
    spiritShop: [34802, 'Res_Spirit_Shop'],
  },
)

declare module './schema' {
  interface Parts {
    spirits: typeof spirits
  }
}
