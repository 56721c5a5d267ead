import { schema } from './schema'

/** Two halls whose draws lead to a wished prize: modules 189 and 201 have the same messages. */
export const halls = schema(
  {
    Req_Hall_Plain: {},
    /** the list of gifts for a partner or a piece of gear */
    Req_Hall_Gift: { id: [1, 'int32'], cid: [2, 'int32'] },
    Res_Hall_End: { end_time: [1, 'int64'] },
  },
  {
    drawFromMonkey: [18901, 'Req_Times'],
    claimMonkeyAwards: [18902, 'Req_Hall_Plain'],
    wishOfMonkey: [18903, 'Req_Wish'],
    claimMonkeyGift: [18904, 'Req_Hall_Gift'],
    drawFromFairy: [20101, 'Req_Times'],
    claimFairyAwards: [20102, 'Req_Hall_Plain'],
    wishOfFairy: [20103, 'Req_Wish'],
    claimFairyGift: [20104, 'Req_Hall_Gift'],
  },
  {
    monkeyHall: [38901, 'Res_Hall_End'],
    fairyHall: [40101, 'Res_Hall_End'],
  },
)

declare module './schema' {
  interface Parts {
    halls: typeof halls
  }
}
