import { schema } from './schema'

/** Eggs that hatch on the home page. */
export const life = schema(
  {
    Req_Hatch_Setting: { quick: [1, 'int32'], auto: [2, 'int32'] },
    Req_Incubate: { type: [1, 'int32'], cnt: [2, 'int32'] },
    Res_Hatch_Bag: { data: [1, 'Int_String[]'] },
    /** `id`: rows of the table of results; `effect_lv`: the factor of each result */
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
    hatch: [10301, 'Msg'],
    upgradeHatchery: [10302, 'Msg'],
    takeHatched: [10304, 'Msg'],
    hatchByItself: [10305, 'Req_Hatch_Setting'],
    claimHatchScore: [10309, 'Msg'],
    incubate: [15201, 'Req_Incubate'],
    takeIncubated: [15202, 'Res_Done'],
  },
  {
    hatched: [30301, 'Res_Hatch_Bag'],
    hatching: [30302, 'Res_Hatch'],
  },
)

declare module './schema' {
  interface Parts {
    life: typeof life
  }
}
