import { schema } from './schema'

/** The first charge, free packs, and the player's choices for his packs. */
export const packs = schema(
  {
    Res_First_Charge: {
      /** charges that were bought */
      ids: [1, 'Int_Int[]'],
      /** day -> 1: its award was claimed */
      first_charge_award: [2, 'Int_Int[]'],
      /** days since the first charge, the day of the charge included */
      day: [3, 'int32'],
      first_charge_time: [4, 'int64'],
    },
    Req_Free_Pack: { charge_id: [1, 'int32'] },
    /** `key`: pack and place, `value`: the chosen thing for this place */
    Req_Pack_Choice: { key: [1, 'int32'], value: [2, 'int32'] },
  },
  {
    claimVipPack: [10809, 'Req_Free_Pack'],
    buyVipPack: [11801, 'Req_Claim_One'],
    claimFirstCharge: [13102, 'Req_Claim_Day'],
    claimDayGift: [13204, 'Req_Claim_One'],
    chooseMaterials: [14203, 'Req_Pack_Choice'],
  },
  {
    firstCharge: [33102, 'Res_First_Charge'],
  },
)

declare module './schema' {
  interface Parts {
    packs: typeof packs
  }
}
