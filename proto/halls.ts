import { type Of, schema } from './schema'

/** Two halls that draw towards a wished prize: 189 and 201 speak alike. */
export const halls = schema(
  {
    Req_Hall_Plain: {},
    /** a partner's or a piece of gear's ladder of gifts */
    Req_Hall_Gift: { id: [1, 'int32'], cid: [2, 'int32'] },
    Res_Hall_End: { end_time: [1, 'int64'] },
  },
  {
    18901: 'Req_Times',
    18902: 'Req_Hall_Plain',
    18903: 'Req_Wish',
    18904: 'Req_Hall_Gift',
    20101: 'Req_Times',
    20102: 'Req_Hall_Plain',
    20103: 'Req_Wish',
    20104: 'Req_Hall_Gift',
    38901: 'Res_Hall_End',
    40101: 'Res_Hall_End',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof halls> {}
}
