import { type Of, schema } from './schema'

/** Eggs that hatch on the home page. */
export const life = schema(
  {
    Req_Hatch_Setting: { quick: [1, 'int32'], auto: [2, 'int32'] },
    Req_Incubate: { type: [1, 'int32'], cnt: [2, 'int32'] },
    Res_Hatch_Bag: { data: [1, 'Int_String[]'] },
    /** `id`: rows of the table of results; `effect_lv`: how much is made of each */
    Res_Hatch: {
      data: [1, 'Int_String[]'],
      trans: [2, 'Int_Int[]'],
      show: [3, 'Int_Int[]'],
      others: [4, 'Int_Ints[]'],
      effect_lv: [5, 'int32[]'],
      id: [6, 'int32[]'],
    },
  },
  {
    10301: 'Msg',
    10302: 'Msg',
    10304: 'Msg',
    10305: 'Req_Hatch_Setting',
    10309: 'Msg',
    15201: 'Req_Incubate',
    15202: 'Res_Done',
    30301: 'Res_Hatch_Bag',
    30302: 'Res_Hatch',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof life> {}
}
